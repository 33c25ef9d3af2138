import type {ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';

import {AppText} from '@/ui/AppText';
import {ErrorText} from '@/ui/ErrorText';
import {Gray, Space} from '@/ui/tokens';

type Props = {
  title?: string;
  /** Shown below the title. */
  errorMessage?: string;
  /** Shown at the end of the title row. */
  action?: ReactNode;
  children?: ReactNode;
};

/** A white part of a form, with a title. */
export const Section = ({title, errorMessage, action, children}: Props) => (
  <View style={styles.section}>
    {title !== undefined && (
      <View style={styles.head}>
        <AppText fontWeight="Bold" fontSize="S16" role="heading" style={styles.title}>
          {title}
        </AppText>
        {action}
      </View>
    )}
    <ErrorText>{errorMessage}</ErrorText>
    {children}
  </View>
);

const styles = StyleSheet.create({
  section: {gap: Space.S8, padding: Space.S16, backgroundColor: Gray.white},
  head: {flexDirection: 'row', alignItems: 'center', gap: Space.S8},
  title: {flexShrink: 1, flexGrow: 1},
});
