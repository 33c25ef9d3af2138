/*
 * Draws fixed rows of a picture in a round tile beside a translated text, without props or state,
 * so a change of content is made in `rows`.
 */
import {StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {AppText} from '@/ui/AppText';
import {Gray, Space} from '@/ui/tokens';

import {BankNote, ClockAndCoin, Document, ShopFront} from '../../pictures';

/**
 * The pictures are created once, when the module loads, and reused in each render. The translation
 * key is also the React key, so a text may appear only once.
 */
const rows = [
  {text: 'coLending.onboarding.detail.card.first.title', picture: <ShopFront />},
  {text: 'coLending.onboarding.detail.card.second.title', picture: <BankNote />},
  {text: 'coLending.onboarding.detail.card.third.title', picture: <Document />},
  {text: 'coLending.onboarding.detail.card.fourth.title', picture: <ClockAndCoin />},
] as const;

/** Lists the advantages of the loan. */
export const DescriptionCard = () => (
  <View style={styles.rows}>
    {rows.map(({text, picture}) => (
      <View key={text} style={styles.row}>
        <View style={styles.tile}>{picture}</View>
        <AppText color={Gray[700]} fontSize="S16" style={styles.text}>
          {t(text)}
        </AppText>
      </View>
    ))}
  </View>
);

/**
 * A radius of 24 is half of the tile's 48, which makes it a circle. `flex: 1` keeps a long text
 * wrapping beside the tile.
 */
const styles = StyleSheet.create({
  rows: {gap: Space.S16},
  row: {flexDirection: 'row', alignItems: 'center', gap: Space.S12},
  tile: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 48,
    height: 48,
    borderRadius: 24,
    backgroundColor: Gray[50],
  },
  text: {flex: 1},
});
