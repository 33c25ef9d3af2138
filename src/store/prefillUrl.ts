import {getStore} from './current';

/** Fills the details of the business being managed into the address of a form. */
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
