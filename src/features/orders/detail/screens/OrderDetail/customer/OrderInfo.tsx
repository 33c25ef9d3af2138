/*
 * Builds the card with the customer's name, a call button, the order id and the order's times. The
 * parts read the open order through `useOpenOrder` themselves, so the card passes them no order
 * data. A press on the call button either goes on to `callCustomer` or sets a flag in the page's
 * state that asks for a reason first. A press on the id copies it and confirms that with a toast.
 */
import {StyleSheet, View} from 'react-native';
import {CUSTOMER_TYPE, ORDER_STATUS} from '@/base/constants/orders';
import {toOneLine} from '@/base/plainText';
import {useIsNewCustomerBadgeEnabled, useReviseOrderDetailEnabled} from '@/config/flags';
import {clipboard} from '@/device/clipboard';
import {NewCustomerBadge} from '@/features/orders/order/components/NewCustomerBadge';
import {callCustomer} from '@/features/orders/order/customerCall';
import {getCustomTrackOrderData, trackPressContactCustomer} from '@/features/orders/order/orderTracking';
import {eventOrderDetailPage} from '@/features/orders/order/state/orderDetailPage';
import {useOrderRestaurant} from '@/features/orders/order/useOrderRestaurant';
import {t} from '@/i18n/i18n';
import {getShortOrderNumber} from '@/shared/orders/shortOrderNumber';
import {useAppDispatch} from '@/store/hooks';
import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {actionsToast} from '@/ui/operations/toast';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Space} from '@/ui/tokens';
import {useOpenOrder} from '../../../useOpenOrder';
import {useClaimedBannerConfig} from '../status/claimedBanner';
import {isNumberCalledOut} from '../status/OrderNumber';
import {CallButton} from './CallButton';
import {MoreOrderInfo} from './MoreOrderInfo';
import {CallableType, useIsCallable} from './useIsCallable';

/** The customer, the order's numbers and its times. For pickup orders, `OrderNumber` shows the short number instead. */
export function OrderInfo() {
  const order = useOpenOrder();
  const isNewDesign = useReviseOrderDetailEnabled();
  // The hook has to stay on the left of `&&`. On the right, it would be skipped for orders without
  // the first-time option, and the order of hooks would change between renders.
  const hasBadge = useIsNewCustomerBadgeEnabled() && order.options?.isFirstTimePlaceOrderRestaurant;
  // Below a visible banner, the card's top padding drops from `S16` to `S8`.
  const isBelowBanner = useClaimedBannerConfig().visible;
  return (
    <View style={[styles.card, isBelowBanner && styles.belowBanner]}>
      {isNewDesign && !isNumberCalledOut(order) && (
        <AppText fontWeight="Bold" fontSize="S24" testID="orderDetail_shortNumber">
          {`#${getShortOrderNumber(order.orderId, order.id)}`}
        </AppText>
      )}
      <View style={styles.customer}>
        <View style={styles.name}>
          {hasBadge && (
            <View>
              <NewCustomerBadge badgeVariant="BLUE" />
            </View>
          )}
          <AppText fontWeight="Bold" fontSize="S18" style={styles.nameText} testID="orderDetail_customerName">
            {toOneLine(order.customer?.name)}
          </AppText>
        </View>
        <CustomerCallButton />
      </View>
      <View style={styles.line} />
      <OrderId />
      <MoreOrderInfo />
    </View>
  );
}

/** Phones the customer. For new orders and orders in progress, staff first choose a reason. */
function CustomerCallButton() {
  const dispatch = useAppDispatch();
  const {orderStatus, customerType, customer} = useOpenOrder();
  const restaurant = useOrderRestaurant();
  // This hook runs on each render although it stands in a condition, since nothing returns before
  // it. Hooks added to this component have to go above this line.
  if (!useIsCallable(CallableType.CUSTOMER)) return null;

  const isNewOrCooking = orderStatus === ORDER_STATUS.CREATED || orderStatus === ORDER_STATUS.IN_PROGRESS;
  // A delivery in progress asks for a reason, while a pickup order or a finished delivery calls at
  // once. A restaurant with `mxEnabled` skips the question. While the restaurant is unknown,
  // `!undefined` is true, so the question is asked.
  const mustAskReason = isNewOrCooking && customerType !== CUSTOMER_TYPE.PICKUP && !restaurant?.mxEnabled;
  const call = () => {
    if (mustAskReason) {
      // The press ends here: this branch neither calls nor tracks a call.
      dispatch(eventOrderDetailPage.setOrderDetailPage({visibleContactCustomerReasonModal: true}));
    } else {
      callCustomer({
        url: `tel:${customer?.phoneNumber ?? ''}`,
        // Passed as a callback, so the press alone isn't tracked as a call.
        onCall: () => trackPressContactCustomer(getCustomTrackOrderData()),
      });
    }
  };
  return <CallButton onPress={call} name={customer?.name} testID="orderDetail_callCustomer" />;
}

/**
 * The same value is shown and copied, so what staff paste matches what they see.
 */
function OrderId() {
  const dispatch = useAppDispatch();
  const {orderId, id} = useOpenOrder();
  // `||` also skips an empty `orderId`, which `??` would keep. With an empty `orderId` and an `id`
  // of 42, staff see and copy "42".
  const shownId = orderId || String(id);
  const copy = async () => {
    // Awaited, so that the toast appears only after the copy has succeeded. If the copy is
    // rejected, no toast is shown.
    await clipboard.copy(shownId);
    const icon = <Icon name="Copy" width={18} height={18} color={Gray.white} />;
    dispatch(actionsToast.show(t('order.copyOrderId'), icon));
  };
  return (
    <TouchableOpacity onPress={copy} style={styles.id} testID="orderDetail_orderId">
      <AppText fontSize="S16" style={styles.idText}>{`${t('order.id')}: ${shownId}`}</AppText>
      <Icon name="Copy" width={18} height={18} />
    </TouchableOpacity>
  );
}

/**
 * `name` takes the free width and keeps the call button at the end of the row. It may also wrap,
 * which puts a long name under the badge. `columnGap` adds space only between items that stand
 * side by side.
 */
const styles = StyleSheet.create({
  card: {padding: Space.S16, paddingBottom: Space.S12, backgroundColor: Gray[25]},
  belowBanner: {paddingTop: Space.S8},
  customer: {flexDirection: 'row', alignItems: 'center', gap: Space.S12, minHeight: 44},
  name: {flex: 1, flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: Space.S8},
  // Lets a name of one long word wrap.
  nameText: {flexShrink: 1, minWidth: 0},
  line: {height: 1, marginTop: Space.S8, backgroundColor: Gray[100]},
  id: {flexDirection: 'row', alignItems: 'center', gap: Space.S8, minHeight: 44},
  idText: {flexShrink: 1},
});
