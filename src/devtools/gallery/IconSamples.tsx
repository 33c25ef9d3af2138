/*
 * Draws a wrapping grid with one labelled icon per key of the drawings table, so a drawing added
 * to that table appears here by itself. Below it, a row shows one icon at five sizes, three white
 * icons on an orange patch, and the email icon and logo variants.
 */
import {StyleSheet, View} from 'react-native';

import {AppText} from '@/ui/AppText';
import {EmailIcon} from '@/ui/EmailIcon';
import {Icon} from '@/ui/Icon';
import {drawings} from '@/ui/icons/drawings';
import {RoamlyLogo} from '@/ui/RoamlyLogo';
import {Gray, Orange, Radius, Space} from '@/ui/tokens';

import {Row} from './Section';

export const IconSamples = () => (
  <>
    <View style={styles.grid}>
      {Object.keys(drawings).map(name => (
        <View key={name} style={styles.cell}>
          <Icon name={name} />
          <AppText color={Gray[550]} fontSize="S10" numberOfLines={2} textAlign="center">
            {name}
          </AppText>
        </View>
      ))}
    </View>
    <Row>
      {[12, 16, 24, 32, 48].map(size => (
        <Icon key={size} name="BikeDelivery" width={size} height={size} color={Orange[600]} />
      ))}
      <View style={styles.dark}>
        <Icon name="Notification" color={Gray.white} />
        <Icon name="CheckCircleTransparent" color={Gray.white} />
        <Icon name="CloseCircle" color={Gray.white} />
      </View>
      <EmailIcon />
      <RoamlyLogo />
      <RoamlyLogo size={14} />
      <RoamlyLogo color={Gray[500]} size={14} />
    </Row>
  </>
);

/**
 * Cells have a fixed width of 84 so that the columns line up whatever the length of a name. The
 * dark patch gives the white icons a background they stand out from.
 */
const styles = StyleSheet.create({
  grid: {flexDirection: 'row', flexWrap: 'wrap', rowGap: Space.S16},
  cell: {width: 84, alignItems: 'center', gap: Space.S4, paddingHorizontal: Space.S2},
  dark: {
    flexDirection: 'row',
    gap: Space.S12,
    padding: Space.S8,
    borderRadius: Radius.R8,
    backgroundColor: Orange[600],
  },
});
