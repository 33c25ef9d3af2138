/*
 * Picks at most one short status for an order: red if a payment is missing, green if it concerns
 * the rider. `SmallStatus` first collects its facts through hooks and then returns at the first
 * condition that holds, so an earlier one hides the later ones. In the card design, `useHasDot`
 * can put a grey dot before the text to set it off from the time.
 */
import {StyleSheet, View} from 'react-native';

import {CUSTOMER_TYPE} from '@/base/constants/orders';
import {useFeatureFlagEnabled, useRevisedOrderItemEnabled} from '@/config/flags';
import {Bike} from '@/features/orders/order/components/Bike';
import {
  useShouldShowNoRushBadge,
  useShouldShowTimeStatus,
  useShouldShowWaitingForDriverBadge,
} from '@/features/orders/order/driverBadges';
import {t} from '@/i18n/i18n';
import type {ListedOrder} from '@/store/listedOrder';
import {AppText} from '@/ui/AppText';
import {memo} from '@/ui/memo';
import {Gray, Green, Red, Space} from '@/ui/tokens';

import {useCurrentOrderTab} from '../../useCurrentOrderTab';
import {isEditUnpaid} from './orderTexts';

const Dot = ({color = Gray[100]}: {color?: string}) => <View style={[styles.dot, {backgroundColor: color}]} />;

const StatusText = ({color, children, testID}: {color: string; children: string; testID?: string}) => (
  <AppText color={color} fontWeight="Medium" numberOfLines={1} style={styles.text} testID={testID}>
    {children}
  </AppText>
);

function WaitingForRider({isNoRush}: {isNoRush: boolean}) {
  return (
    <View style={styles.row}>
      <Bike color={Green[600]} />
      <StatusText color={Green[600]}>{t('order.waitingForRider')}</StatusText>
      {isNoRush && (
        <>
          <Dot color={Green[600]} />
          <StatusText color={Green[600]} testID="lowCostMode">
            {t('order.lowCost.title')}
          </StatusText>
        </>
      )}
    </View>
  );
}

/** True if a dot separates the status from the time. Until the flag is on, the dot is there without a time, too. */
function useHasDot(item: ListedOrder): boolean {
  // The three hooks run unconditionally and are combined only at the end, since React needs the
  // same hooks in each render. The flag removes the dot, hence the negation. Outside the card
  // design there is no dot, whatever the other two say.
  const isBesideTime = useShouldShowTimeStatus(item);
  const isCard = useRevisedOrderItemEnabled();
  const hasExtraDot = !useFeatureFlagEnabled('dpq.omx-app.remove-extra-dot-from-order-status.allowed-version');
  return isCard && (isBesideTime || hasExtraDot);
}

/** The most important fact about the order's payment or rider, if there is one. */
export const SmallStatus = memo(function SmallStatus({item}: {item: ListedOrder}) {
  // The hooks have to stay above the first return, even though some results go unused.
  const [tab] = useCurrentOrderTab();
  const isWaitingForRider = useShouldShowWaitingForDriverBadge(item);
  const isNoRush = useShouldShowNoRushBadge(item);
  const hasDot = useHasDot(item);

  const renderText = (text: string, color: string) => (
    <View style={styles.row}>
      {hasDot && <Dot />}
      <StatusText color={color}>{text}</StatusText>
    </View>
  );

  // From here on, the order is the priority. A self-delivery order that is unpaid and also has an
  // unpaid edit shows "Payment pending", not "Await payment".
  if (isEditUnpaid(item)) return renderText(t('order.orderListItem.waitForConfirm'), Red[600]);
  // Has the bike in place of the dot. `isNoRush` has an effect only here, so a low-cost order
  // shows that fact just while it waits for its rider.
  if (isWaitingForRider) return <WaitingForRider isNoRush={isNoRush} />;
  if (item.customerType === CUSTOMER_TYPE.SELF_DELIVERY && !item.paid) {
    return renderText(t('order.await_payment'), Red[600]);
  }
  // The arrival time may still be set when the order is shown in another tab, where this text
  // doesn't appear.
  if (item.driverArrivedTime && tab === 'IN_PROGRESS') return renderText(t('order.driver_arrived'), Green[600]);
  return null;
});

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', gap: Space.S4, flexShrink: 1},
  text: {flexShrink: 1},
  dot: {width: 3, height: 3, borderRadius: 2},
});
