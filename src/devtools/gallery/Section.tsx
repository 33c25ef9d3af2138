/*
 * Gives the gallery its layout: a titled block for a group of samples, and a wrapping row to set
 * samples next to each other.
 */
import type {ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';

import {AppText} from '@/ui/AppText';
import {Gray, Space} from '@/ui/tokens';

export const Section = ({title, children}: {title: string; children: ReactNode}) => (
  <View style={styles.section}>
    <AppText fontSize="S20" fontWeight="Medium" role="heading" style={styles.title}>
      {title}
    </AppText>
    {children}
  </View>
);

/** Shows samples side by side. They wrap if the page is too narrow. */
export const Row = ({children}: {children: ReactNode}) => <View style={styles.row}>{children}</View>;

/**
 * The section's gap separates the title from the samples and the samples from one another, so
 * children need no margins of their own.
 */
const styles = StyleSheet.create({
  section: {gap: Space.S16},
  title: {paddingBottom: Space.S4, borderBottomWidth: 1, borderBottomColor: Gray[100]},
  row: {flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: Space.S12},
});
