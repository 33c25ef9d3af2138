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
const withoutFacebookDomain = (page: string) =>
  page.replace(/^\s*(https?:\/\/)?([\w-]+\.)*(facebook|fb)\.com(\/+|$)/i, '');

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
    facebook: {value: withoutFacebookDomain(contact.facebookHomepage?.split('.com/').slice(1).join('.com/') ?? '')},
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
  const name = withoutFacebookDomain(facebook.value);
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

export const getEmailError = (email: string) =>
  email === '' || isEmailValid(email) ? undefined : t('common.validationMessage.email');

function findAddressErrors(form: EditContactPage, shop: Business) {
  const errors: Partial<EditContactPage> = {};
  const filled = fillContactForm(shop);
  // Once a part of the address has changed, all are put together anew: none may be missing then.
  const stored = shop.businessInformation.contact?.address?.streetAddress;
  const isAddressKept = Boolean(stored) && streetAddress(form, shop) === stored;
  for (const name of ['street', 'houseNo', 'zip'] as const) {
    const {value} = form[name];
    const isUntouched = isAddressKept && value === filled[name].value;
    if (value.trim() === '' && !isUntouched) {
      errors[name] = {value, errorMessage: t('my_restaurant.editContact.required')};
    }
  }
  return errors;
}

/** Whether each phone number can be saved. */
function checkPhoneNumbers(form: EditContactPage, shop: Business): Promise<boolean[]> {
  const storedNumbers = fillContactForm(shop).phoneNumbers.value.map(({number}) => number);
  return Promise.all(
    form.phoneNumbers.value.map(({number}, index) => {
      // Customers don't see a shop without a number.
      if (number === '') return index > 0;
      return storedNumbers.includes(number) || isPhoneNumberValid(number);
    }),
  );
}

/**
 * What can't be saved as it is, from top to bottom, each field with its message. What nobody has touched isn't judged: an old
 * record may hold what the form would refuse.
 */
export async function findErrors(form: EditContactPage, shop: Business, checksEmail: boolean) {
  const errors = findAddressErrors(form, shop);
  const areNumbersValid = await checkPhoneNumbers(form, shop);
  if (areNumbersValid.includes(false)) {
    const message = t('my_restaurant.editContact.errorPhone');
    const errorMessage = areNumbersValid.map(isValid => (isValid ? undefined : message));
    errors.phoneNumbers = {value: form.phoneNumbers.value, errorMessage};
  }
  const {email, corvi} = form;
  const stored = fillContactForm(shop);
  const isEmailChanged = email.value !== stored.email.value;
  const emailError = checksEmail && isEmailChanged ? getEmailError(email.value) : undefined;
  if (emailError) errors.email = {value: email.value, errorMessage: emailError};
  const isCorviChanged = corvi.value !== stored.corvi.value;
  if (corvi.value !== '' && isCorviChanged && !corvi.value.startsWith('@')) {
    errors.corvi = {value: corvi.value, errorMessage: t('my_restaurant.editContact.corviErrorMessage')};
  }
  return errors;
}
