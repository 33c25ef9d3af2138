/*
 * Fills the place of a list that has no entries with a picture of a card and, centred below it,
 * the text given by the page.
 */
import {StyleSheet, View} from 'react-native';

import {AppText} from '@/ui/AppText';
import {Gray, Space} from '@/ui/tokens';

import {EmptyCard} from '../pictures';

export const EmptyList = ({text}: {text: string}) => (
  <View style={styles.page}>
    <EmptyCard />
    <AppText color={Gray[550]} fontSize="S16" textAlign="center">
      {text}
    </AppText>
  </View>
);

const styles = StyleSheet.create({page: {alignItems: 'center', gap: Space.S12, padding: Space.S32}});
