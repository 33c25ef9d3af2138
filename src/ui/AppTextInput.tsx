import type {Ref} from 'react';
import {StyleSheet, TextInput, type TextInputProps} from 'react-native';

import {FontSize, FontWeight, Gray} from './tokens';

/** The platform's text input in the app's type, without a box around it. */
export const AppTextInput = ({style, ...rest}: TextInputProps & {ref?: Ref<TextInput>}) => (
  <TextInput {...rest} style={[styles.input, style]} />
);

const styles = StyleSheet.create({
  input: {...FontWeight.Regular, ...FontSize.S14, color: Gray[850], outlineStyle: 'solid', outlineWidth: 0},
});
