import {getStore} from './current';

/** Fills the id, name and phone number of the managed shop into the address of a web form. */
export function getPrefillUrl(template: string): string {
  const business = getStore().getState().restaurant.value?.businessInformation;
  const details: Record<string, string | null | undefined> = {
    RESTAURANT_ID: business?.publicId,
    RESTAURANT_NAME: business?.name?.primary,
    PHONE_NUMBER: business?.contact?.phoneNumbers?.[0]?.number,
  };
  return template.replace(/RESTAURANT_ID|RESTAURANT_NAME|PHONE_NUMBER/g, name =>
    encodeURIComponent(details[name] ?? ''),
  );
}
