import {type Ref, useState} from 'react';
import type {TextInput} from 'react-native';

import {ContactField} from './ContactField';
import {getEmailError} from './contactErrors';
import {useContactForm} from './useContactForm';

/** Shows an error only after the user has left the field or tried to save. From then on, checks each change. */
export function EmailField({checksEmail, ref}: {checksEmail: boolean; ref: Ref<TextInput>}) {
  const [{email}, change] = useContactForm();
  const [isTouched, setIsTouched] = useState(false);
  if (email.errorMessage && !isTouched) setIsTouched(true);
  return (
    <ContactField
      name="email"
      ref={ref}
      $errorMessage={checksEmail && isTouched ? getEmailError(email.value) : undefined}
      $onClearText={() => {
        change({email: {value: ''}});
        setIsTouched(false);
      }}
      autoCapitalize="none"
      keyboardType="email-address"
      onBlur={() => setIsTouched(true)}
    />
  );
}
