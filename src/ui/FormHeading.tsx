import type {StyleProp, Text, TextStyle} from 'react-native';

import {AppText} from './AppText';
import {useFormError} from './FormErrors';
import {Red} from './tokens';

type Props = {
  text: string;
  error?: string | false;
  /** Test id of the error. */
  errorID?: string;
  style?: StyleProp<TextStyle>;
};

/** The title of a part of a form, with its error beside it. */
export const FormHeading = ({text, error, errorID, style}: Props) => (
  // The whole title registers as the error, since a text inside another text has no size on phones.
  <AppText ref={useFormError<Text>(Boolean(error))} fontSize="S16" fontWeight="Bold" style={style}>
    {text}
    {error && <AppText color={Red[600]} testID={errorID}>{` ${error}`}</AppText>}
  </AppText>
);
