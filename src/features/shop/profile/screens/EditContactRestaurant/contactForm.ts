import {isPhoneNumberValid} from '@/base/phone';
import {settings} from '@/base/settings';
import {isEmailValid} from '@/base/validators';
import {isThaiLocale, t} from '@/i18n/i18n';
import {streetPartsOf} from '@/shared/shop/streetAddress';
import type {Business} from '@/store/business';
import type {EditContactPage} from '../../state/editContactPage';

type Region = {name?: {thai?: string | null; english?: string | null} | null} | null | undefined;

/** The region's name in the app's language. */
export const regionName = (region: Region) => region?.name?.[isThaiLocale() ? 'thai' : 'english'] ?? '';

/** Staff paste the whole address of their page behind its beginning, which the field shows. */
const withoutAddress = (page: string) => page.replace(/^\s*(https?:\/\/)?([\w-]+\.)*(facebook|fb)\.com(\/+|$)/i, '');

/** What the form shows of a shop at first. */
export function fillContactForm({businessInformation}: Business) {
  const {address, ...contact} = businessInformation.contact ?? {};
  const {latitude, longitude} = address?.coordinate ?? {};
  const {houseNo, street} = streetPartsOf(address ?? {});
  const numbers = (contact.phoneNumbers ?? []).map(({number}) => ({number: number ?? ''}));
  const phoneNumbers = numbers.length > 0 ? numbers : [{number: ''}];
  return {
    spot: {value: address?.hint ?? ''},
    houseNo: {value: houseNo},
    street: {value: street},
    subDistrict: {value: regionName(address?.subDistrict)},
    district: {value: regionName(address?.district)},
    city: {value: regionName(address?.city)},
    zip: {value: address?.zipcode ?? ''},
    coordinate: {value: {latitude: latitude ?? 0, longitude: longitude ?? 0}},
    phoneNumbers: {value: phoneNumbers, errorMessage: phoneNumbers.map(() => undefined)},
    facebook: {value: withoutAddress(contact.facebookHomepage?.split('.com/').slice(1).join('.com/') ?? '')},
    email: {value: contact.email ?? ''},
    website: {value: contact.homepage ?? ''},
    corvi: {value: contact.corvi ?? ''},
    instagram: {value: contact.instagram ?? ''},
  } satisfies Partial<EditContactPage>;
}

const addressParts = ['houseNo', 'street', 'subDistrict', 'district', 'city'] as const;

/** The shop's address in one text. The form's parts don't hold all of it: it stays as it was until one of them changes. */
function streetAddress(form: EditContactPage, shop: Business) {
  const filled = fillContactForm(shop);
  if (addressParts.every(part => form[part].value === filled[part].value)) {
    return shop.businessInformation.contact?.address?.streetAddress;
  }
  const {houseNo, street, subDistrict, district, city} = form;
  return `${houseNo.value}, ${street.value} ${subDistrict.value} ${district.value} ${city.value}`;
}

/** An address in which the form found no page's name stays until one is typed. */
function facebookHomepage({facebook}: EditContactPage, shop: Business) {
  const name = withoutAddress(facebook.value);
  if (name) return settings.facebookPagePrefix + name;
  return fillContactForm(shop).facebook.value ? '' : undefined;
}

/** What the server gets. `shop` is as it was when the form was filled. */
export function toContactInput(form: EditContactPage, shop: Business) {
  const {latitude, longitude} = form.coordinate.value;
  return {
    id: shop.id,
    contact: {
      address: {
        hint: form.spot.value,
        streetAddress: streetAddress(form, shop),
        zipcode: form.zip.value,
        // Nobody has put the pin of this shop yet.
        coordinate: latitude && longitude ? {latitude, longitude} : undefined,
      },
      phoneNumbers: form.phoneNumbers.value.filter(({number}) => number !== ''),
      facebookHomepage: facebookHomepage(form, shop),
      email: form.email.value,
      homepage: form.website.value,
      corvi: form.corvi.value,
      instagram: form.instagram.value,
    },
  };
}

export const emailFault = (email: string) =>
  email === '' || isEmailValid(email) ? undefined : t('common.validationMessage.email');

/**
 * What can't be saved as it is, from top to bottom, each field with its message. What nobody has touched isn't judged: an old
 * record may hold what the form would refuse.
 */
export async function findFaults(form: EditContactPage, shop: Business, checksEmail: boolean) {
  const faults: Partial<EditContactPage> = {};
  const filled = fillContactForm(shop);
  // Once a part of the address has changed, all are put together anew: none may be missing then.
  const stored = shop.businessInformation.contact?.address?.streetAddress;
  const isAddressKept = Boolean(stored) && streetAddress(form, shop) === stored;
  for (const name of ['street', 'houseNo', 'zip'] as const) {
    const {value} = form[name];
    if (value.trim() === '' && !(isAddressKept && value === filled[name].value)) {
      faults[name] = {value, errorMessage: t('my_restaurant.editContact.required')};
    }
  }
  const {value: numbers} = form.phoneNumbers;
  const known = filled.phoneNumbers.value.map(({number}) => number);
  const areValid = await Promise.all(
    numbers.map(({number}, index) =>
      // Customers don't see a shop without a number.
      number === '' ? index > 0 : known.includes(number) || isPhoneNumberValid(number),
    ),
  );
  if (areValid.includes(false)) {
    const errorMessage = areValid.map(isValid => (isValid ? undefined : t('my_restaurant.editContact.errorPhone')));
    faults.phoneNumbers = {value: numbers, errorMessage};
  }
  const {email, corvi} = form;
  const errorMessage = checksEmail && email.value !== filled.email.value ? emailFault(email.value) : undefined;
  if (errorMessage) faults.email = {value: email.value, errorMessage};
  if (corvi.value !== '' && corvi.value !== filled.corvi.value && !corvi.value.startsWith('@')) {
    faults.corvi = {value: corvi.value, errorMessage: t('my_restaurant.editContact.corviErrorMessage')};
  }
  return faults;
}
