import type {Text} from 'react-native';

import {AppText, type AppTextProps} from './AppText';
import {useFormError} from './FormErrors';
import {Red} from './tokens';

/** The red text of an error in a form. The page scrolls to its first one after a press of the form's button. */
export const ErrorText = ({children, ...rest}: AppTextProps) => (
  <AppText ref={useFormError<Text>(Boolean(children))} aria-live="polite" color={Red[600]} {...rest}>
    {children}
  </AppText>
);
