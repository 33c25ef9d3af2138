/*
 * Shows the rider's name, and adds a photo, a call button and a no-rush line where each applies.
 * Renders nothing while the order has no driver. A press on the call button hands the number, a
 * message and a tracking callback to `tel`.
 */
import {Image, StyleSheet, View} from 'react-native';

import {formatPhoneNumberDisplay} from '@/base/phone';
import {useRemoteConfigValue} from '@/config/remoteConfig';
import {Bike} from '@/features/orders/order/components/Bike';
import {tel} from '@/features/orders/order/customerCall';
import {useShouldShowNoRushBadge} from '@/features/orders/order/driverBadges';
import {getCustomTrackOrderData, trackPressContactDriver} from '@/features/orders/order/orderTracking';
import {t} from '@/i18n/i18n';
import {AppText} from '@/ui/AppText';
import {Badge} from '@/ui/Badge';
import {Gray, Green, Space} from '@/ui/tokens';
import {useOpenOrder} from '../../../useOpenOrder';
import {CallButton} from './CallButton';
import {CallableType, useIsCallable} from './useIsCallable';

/** The platform's rider who fetches the order. */
export function DriverInfo() {
  const order = useOpenOrder();
  const {driver} = order;
  // The photo needs both this remote switch and a picture URL. If either is missing, the name
  // moves to the start of the row.
  const isPhotoAllowed = useRemoteConfigValue('driverProfileVisible');
  const isCallable = useIsCallable(CallableType.RIDER);
  // Runs before the check for a driver, because hooks can't follow an early return. It therefore
  // also gets orders that have no driver yet.
  const isNoRush = useShouldShowNoRushBadge(order);
  if (!driver) return null;

  const callDriver = () => {
    // A missing number becomes an empty string, so that the URL and the message never contain the
    // word "undefined".
    const number = driver.phoneNumber ?? '';
    tel({
      url: `tel:${number}`,
      message: t('printer.cannotCall.riderDescription', {tel: formatPhoneNumberDisplay(number)}),
      // The tracking data is read when the callback runs, not when the button is pressed.
      onCall: () => trackPressContactDriver(getCustomTrackOrderData()),
    });
  };
  return (
    <View style={styles.band} testID="driverInfo_container">
      <View style={styles.row}>
        {driver.profilePicture && isPhotoAllowed ? (
          <Image source={{uri: driver.profilePicture}} style={styles.photo} />
        ) : null}
        <AppText fontSize="S16" numberOfLines={1} style={styles.name}>
          {`${t('order.driver')} : `}
          <AppText fontSize="S16" fontWeight="Medium">
            {driver.name}
          </AppText>
        </AppText>
        {isCallable && <CallButton onPress={callDriver} name={driver.name} testID="orderDetail_callDriver" />}
      </View>
      {isNoRush && <NoRushBadge />}
    </View>
  );
}

/**
 * Borrows the `name` style, so that the description fills the rest of the row and wraps beside the
 * badge.
 */
const NoRushBadge = () => (
  <View style={styles.row}>
    <View>
      <Badge
        size="small"
        startIcon={<Bike color={Gray.white} />}
        text={t('order.lowCost.title')}
        textColor={Gray.white}
        backgroundColor={Green[600]}
      />
    </View>
    <AppText fontWeight="Medium" fontSize="S12" color={Gray[700]} style={styles.name}>
      {t('order.lowCost.description')}
    </AppText>
  </View>
);

/**
 * `name` takes the free width, which keeps the call button at the end of the row and cuts a long
 * name instead of pushing the button out. The photo's radius is half its side, 48 / 2 = 24, which
 * makes it a circle.
 */
const styles = StyleSheet.create({
  band: {
    gap: Space.S8,
    paddingHorizontal: Space.S16,
    paddingVertical: Space.S8,
    borderTopWidth: 1,
    borderTopColor: Gray[100],
    backgroundColor: Gray[25],
  },
  row: {flexDirection: 'row', alignItems: 'center', gap: Space.S8},
  photo: {width: 48, height: 48, borderRadius: 24},
  name: {flex: 1},
});
