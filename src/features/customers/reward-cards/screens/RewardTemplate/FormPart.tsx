import type {ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';

import {AppText} from '@/ui/AppText';
import {useFormError} from '@/ui/FormErrors';
import {Space} from '@/ui/tokens';

type Props = {
  title: string;
  /** True if the page has to scroll to the whole part after a press of its button. */
  hasError?: boolean;
  children: ReactNode;
};

export const FormPart = ({title, hasError = false, children}: Props) => (
  <View ref={useFormError(hasError)} style={styles.part}>
    <AppText fontSize="S16" fontWeight="Bold">
      {title}
    </AppText>
    {children}
  </View>
);

const styles = StyleSheet.create({part: {gap: Space.S12}});
