import {isPhoneNumberValid} from '@/base/phone';
import {isEmailValid} from '@/base/validators';
import {t} from '@/i18n/i18n';
import type {Business} from '@/store/business';
import type {ContactForm} from '../../state/editContactPage';
import {fillContactForm, toStreetAddress} from './contactForm';

export const getEmailError = (email: string) =>
  email === '' || isEmailValid(email) ? undefined : t('common.validationMessage.email');

function findAddressErrors(form: ContactForm, shop: Business) {
  const errors: Partial<ContactForm> = {};
  const stored = fillContactForm(shop);
  const storedAddress = shop.businessInformation.contact?.address?.streetAddress;
  const isAddressUnchanged = Boolean(storedAddress) && toStreetAddress(form, shop) === storedAddress;
  for (const name of ['houseNo', 'street', 'zip'] as const) {
    const {value} = form[name];
    const isMissing = value.trim() === '';
    // An old record may lack a field. The field is only required once the user changes the address.
    const mayBeMissing = isAddressUnchanged && value === stored[name].value;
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
 * Returns the fields that can't be saved, from top to bottom, with their error messages. Accepts values that the user
 * hasn't changed, since old records may break the rules. But each shop needs an address and a phone number.
 * `checksEmail`: a feature flag.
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
