/*
 * Draws a band with the distance to the customer for orders that the restaurant delivers itself. A
 * press on the band toggles a second row with the street address, and a press on that row copies
 * the address and confirms it with a toast. The open order supplies the data; the component's own
 * state is just whether the address is open.
 */
import {StyleSheet, View} from 'react-native';

import {CUSTOMER_TYPE} from '@/base/constants/orders';
import {useToggle} from '@/base/useToggle';
import {clipboard} from '@/device/clipboard';
import {t} from '@/i18n/i18n';
import {useAppDispatch} from '@/store/hooks';
import {AppText} from '@/ui/AppText';
import {animateNextLayout} from '@/ui/animation';
import {Icon} from '@/ui/Icon';
import {actionsToast} from '@/ui/operations/toast';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Space} from '@/ui/tokens';

import {useOpenOrder} from '../../../useOpenOrder';

/** How far the restaurant's own rider has to go, and where to. */
export function DeliveryDistance() {
  const dispatch = useAppDispatch();
  const {customerType, distanceInMeters, deliveryInformation} = useOpenOrder();
  // The side effect belongs to the toggle, so it accompanies opening and closing, not the copying
  // of the address.
  const [isOpen, toggle] = useToggle({sideEffect: animateNextLayout});
  // A distance of 0 hides the band just like a missing one. Other customer types are left out even
  // if their order has a distance.
  if (!distanceInMeters || customerType !== CUSTOMER_TYPE.SELF_DELIVERY) return null;

  // Falls back to a string, as both the clipboard and the text below use this value. A missing
  // address doesn't hide the distance.
  const address = deliveryInformation?.streetAddress ?? '';
  const copyAddress = async () => {
    // Awaited so that the toast appears after the copying is done. If the copying fails with an
    // error, the line below isn't reached and no success is reported.
    await clipboard.copy(address);
    dispatch(actionsToast.show(t('common.copy_text')));
  };
  // The distance is turned from metres into kilometres without rounding: 1500 becomes 1.5, and
  // 1234 becomes 1.234.
  return (
    <View style={styles.band}>
      <TouchableOpacity aria-expanded={isOpen} onPress={toggle} style={styles.row} testID="deliveryDistance">
        <AppText fontSize="S16" style={styles.text}>
          {t('order.selfDelivery.distance')}
          <AppText fontSize="S16" fontWeight="Bold">
            {` ${distanceInMeters / 1000} ${t('order.selfDelivery.distanceUnit')}`}
          </AppText>
        </AppText>
        <Icon name={isOpen ? 'UpArrow' : 'DownArrow'} color={Gray[850]} />
      </TouchableOpacity>
      {isOpen && (
        <TouchableOpacity onPress={copyAddress} style={styles.address} testID="deliveryDistance_address">
          <AppText fontSize="S16" color={Gray[700]} style={styles.text}>
            {address}
          </AppText>
          <Icon name="Copy" width={20} height={20} />
        </TouchableOpacity>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  band: {borderTopWidth: 1, borderTopColor: Gray[100], backgroundColor: Gray[25]},
  row: {flexDirection: 'row', alignItems: 'center', gap: Space.S8, minHeight: 48, paddingHorizontal: Space.S16},
  text: {flex: 1},
  address: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Space.S8,
    minHeight: 44,
    paddingHorizontal: Space.S16,
    paddingBottom: Space.S12,
  },
});
