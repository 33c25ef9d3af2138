/*
 * Draws a fixed row of a bike icon, a fee of ฿0, a thin line and a grey bar. It takes no props and
 * reads no state, so it looks the same for every shop. `aria-hidden` keeps the row from screen
 * readers.
 */
import {StyleSheet, View} from 'react-native';

import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {Gray, Red, Space} from '@/ui/tokens';

/** The delivery fee below a restaurant's name, as in the customers' app. A grey bar stands for further texts. */
export const DeliveryFee = () => (
  <View aria-hidden style={styles.row}>
    <View style={styles.badge}>
      <Icon name="BikeDelivery" width={16} height={16} color={Gray[550]} />
      <View style={styles.fee}>
        <AppText allowFontScaling={false} fontSize="S10" fontWeight="Bold" color={Gray.white} style={styles.amount}>
          ฿0
        </AppText>
      </View>
    </View>
    <View style={styles.line} />
    <View style={styles.bar} />
  </View>
);

/**
 * `amount` has a fixed line height of 14. It relies on `allowFontScaling={false}` above: letters
 * that grew with the device's font setting could be cut off.
 */
const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', gap: Space.S8},
  badge: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Space.S4,
    padding: 3,
    borderWidth: 1,
    borderRadius: 6,
    borderColor: Gray[100],
  },
  fee: {paddingHorizontal: Space.S4, borderRadius: 4, backgroundColor: Red[500]},
  amount: {lineHeight: 14},
  line: {width: 1, height: 11, backgroundColor: Gray[100]},
  bar: {width: 56, height: 12, borderRadius: 4, backgroundColor: Gray[75]},
});
