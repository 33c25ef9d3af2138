import type {ReactNode} from 'react';
import {StyleSheet} from 'react-native';

import {ButtonBar} from './ButtonBar';
import {CustomSafeAreaView} from './CustomSafeAreaView';
import {KeyboardForm} from './KeyboardForm';
import {Column, Gray, Space} from './tokens';

type Props = {
  children: ReactNode;
  /** "Save" when left out. */
  button?: string;
  onPress: () => void;
  disabled?: boolean;
  /** Test id of the button. */
  testID: string;
  /** Test id of the scrolling part. */
  formID?: string;
};

/** The fields scroll, and the button stays visible below them. */
export const FormPage = ({children, button, onPress, disabled, testID, formID}: Props) => (
  <CustomSafeAreaView style={styles.page}>
    <KeyboardForm contentContainerStyle={styles.form} keyboardShouldPersistTaps="handled" testID={formID}>
      {children}
    </KeyboardForm>
    <ButtonBar disabled={disabled} onPress={onPress} testID={testID} text={button} />
  </CustomSafeAreaView>
);

const styles = StyleSheet.create({
  page: {backgroundColor: Gray.white},
  form: {...Column.Form, gap: Space.S24, padding: Space.S16},
});
