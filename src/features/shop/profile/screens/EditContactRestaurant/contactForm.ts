import {isPhoneNumberValid} from '@/base/phone';
import {settings} from '@/base/settings';
import {isEmailValid} from '@/base/validators';
import {isThaiLocale, t} from '@/i18n/i18n';
import {streetPartsOf} from '@/shared/shop/streetAddress';
import type {Business} from '@/store/business';
import type {ContactForm} from '../../state/editContactPage';

// The server stores an address as one text. The form shows its parts, which may not contain all of the text.

type Region = {name?: {thai?: string | null; english?: string | null} | null} | null | undefined;

export const regionName = (region: Region) => region?.name?.[isThaiLocale() ? 'thai' : 'english'] ?? '';

/** Removes the domain from a pasted URL, since the field shows it already in front of the input. */
const withoutFacebookDomain = (page: string) =>
  page.replace(/^\s*(https?:\/\/)?([\w-]+\.)*(facebook|fb)\.com(\/+|$)/i, '');

/** Returns the page's part of a stored URL, or "". Older records have a whole pasted URL behind the domain. */
const facebookPageOf = (url: string) => withoutFacebookDomain(url.split('.com/').slice(1).join('.com/'));

type ContactFields = Omit<ContactForm, 'changed'>;

export function fillContactForm({businessInformation}: Business): ContactFields {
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
    facebook: {value: facebookPageOf(contact.facebookHomepage ?? '')},
    email: {value: contact.email ?? ''},
    website: {value: contact.homepage ?? ''},
    corvi: {value: contact.corvi ?? ''},
    instagram: {value: contact.instagram ?? ''},
  };
}

const addressParts = ['houseNo', 'street', 'subDistrict', 'district', 'city'] as const;

/** Returns the text for the server. Until the user changes a part, this is the stored text. */
function streetAddress(form: ContactFields, shop: Business) {
  const filled = fillContactForm(shop);
  if (addressParts.every(part => form[part].value === filled[part].value)) {
    return shop.businessInformation.contact?.address?.streetAddress;
  }
  const {houseNo, street, subDistrict, district, city} = form;
  return `${houseNo.value}, ${street.value} ${subDistrict.value} ${district.value} ${city.value}`;
}

/**
 * Returns the URL of the Facebook page for the server.
 * - "": the user has emptied the field.
 * - Undefined: the field was empty from the start. The server then keeps its URL, which the form may have failed to
 *   read.
 */
function facebookHomepage({facebook}: ContactFields, shop: Business) {
  const name = withoutFacebookDomain(facebook.value);
  if (name) return settings.facebookPagePrefix + name;
  return fillContactForm(shop).facebook.value ? '' : undefined;
}

/** `shop`: the record that filled the form. */
export function toContactInput(form: ContactFields, shop: Business) {
  const {latitude, longitude} = form.coordinate.value;
  return {
    id: shop.id,
    contact: {
      address: {
        hint: form.spot.value,
        streetAddress: streetAddress(form, shop),
        zipcode: form.zip.value,
        // Without a pin, both are 0.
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

function findAddressErrors(form: ContactForm, shop: Business) {
  const errors: Partial<ContactForm> = {};
  const filled = fillContactForm(shop);
  const stored = shop.businessInformation.contact?.address?.streetAddress;
  const keepsStoredAddress = Boolean(stored) && streetAddress(form, shop) === stored;
  for (const name of ['street', 'houseNo', 'zip'] as const) {
    const {value} = form[name];
    const isMissing = value.trim() === '';
    // An old record may lack a field. The field is only required once the user changes the address.
    const mayBeMissing = keepsStoredAddress && value === filled[name].value;
    if (isMissing && !mayBeMissing) {
      errors[name] = {value, errorMessage: t('my_restaurant.editContact.required')};
    }
  }
  return errors;
}

type PhoneNumbers = ContactForm['phoneNumbers']['value'];

/** Returns for each phone number whether it can be saved. Numbers that the shop has already aren't checked. */
function checkPhoneNumbers(entered: PhoneNumbers, stored: PhoneNumbers): Promise<boolean[]> {
  const storedNumbers = stored.map(({number}) => number);
  return Promise.all(
    entered.map(({number}, index) => {
      // The first number is required: Roamly doesn't show shops without a phone number.
      if (number === '') return index > 0;
      return storedNumbers.includes(number) || isPhoneNumberValid(number);
    }),
  );
}

/**
 * Returns the fields that can't be saved, with their error messages. Accepts values that the user hasn't changed, since
 * old records may break the rules. But each shop needs an address and a phone number.
 */
export async function findErrors(form: ContactForm, shop: Business, checksEmail: boolean) {
  const stored = fillContactForm(shop);
  const errors = findAddressErrors(form, shop);
  const areNumbersValid = await checkPhoneNumbers(form.phoneNumbers.value, stored.phoneNumbers.value);
  if (areNumbersValid.includes(false)) {
    const message = t('my_restaurant.editContact.errorPhone');
    const errorMessage = areNumbersValid.map(isValid => (isValid ? undefined : message));
    errors.phoneNumbers = {value: form.phoneNumbers.value, errorMessage};
  }
  const {email, corvi} = form;
  const isEmailChanged = email.value !== stored.email.value;
  const emailError = checksEmail && isEmailChanged ? getEmailError(email.value) : undefined;
  if (emailError) errors.email = {value: email.value, errorMessage: emailError};
  const isCorviChanged = corvi.value !== stored.corvi.value;
  if (corvi.value !== '' && isCorviChanged && !corvi.value.startsWith('@')) {
    errors.corvi = {value: corvi.value, errorMessage: t('my_restaurant.editContact.corviErrorMessage')};
  }
  return errors;
}
