/*
 * Connects one text field to the contact form in the store: it shows the value and error under
 * `name`, and writes each change back under the same key.
 */
import {t} from '@/i18n/i18n';
import {FormTextField, type FormTextFieldProps} from '@/ui/FormTextField';
import type {ContactForm} from '../../state/editContactPage';
import {useContactForm} from './useContactForm';

/**
 * `satisfies` rejects a key that the form doesn't have, while `as const` keeps the exact keys for
 * `t`.
 */
const labels = {
  spot: 'my_restaurant.editContact.spotPlaceholder',
  houseNo: 'my_restaurant.editContact.houseNo',
  street: 'my_restaurant.editContact.street',
  subDistrict: 'my_restaurant.editContact.subDistrict',
  district: 'my_restaurant.editContact.district',
  city: 'my_restaurant.editContact.city',
  zip: 'my_restaurant.editContact.zip',
  email: 'my_restaurant.editContact.email',
  website: 'my_restaurant.editContact.website',
  instagram: 'my_restaurant.editContact.instagram',
  corvi: 'my_restaurant.editContact.corvi',
} as const satisfies {[Name in keyof ContactForm]?: string};

/**
 * The caller's props are spread last, so they win over the defaults here. `EmailField` needs this
 * to replace the error message and the clear action.
 */
export function ContactField({name, ...rest}: FormTextFieldProps & {name: keyof typeof labels}) {
  const [form, change] = useContactForm();
  const {value, errorMessage} = form[name];
  return (
    <FormTextField
      $clearable
      $errorMessage={errorMessage}
      $label={t(labels[name])}
      $onClearText={() => change({[name]: {value: ''}})}
      onChangeText={text => change({[name]: {value: text}})}
      testID={`editContact_${name}`}
      value={value}
      {...rest}
    />
  );
}
