/*
 * Draws the page of one order: the status on top, a scrolling middle with customer, dishes and
 * prices, and a foot that stays in place with the button for the next step. The ids go to the
 * scroll view, while sections such as `OrderInfo` get no props and find the open order themselves,
 * as `LastButtons` does with `useOpenOrder`. Sections appear in the order in which they stand
 * here; the dialogs are mounted beside the scroll view, so they don't move with it. The component
 * itself writes to the store in one place, where it reports the position of the dish list for the
 * tutorial.
 */
import {StyleSheet, View} from 'react-native';
import {AcceptOrderTimer} from '@/features/orders/order/components/AcceptOrderTimer';
import {EditNotices} from '@/features/orders/order/components/EditNotices';
import {ReadyToPickupOrderProvider} from '@/features/orders/order/components/ReadyToPickupOrderProvider';
import {TestBar} from '@/features/orders/order/components/TestBar';
import {findOrderInLists} from '@/shared/orders/findOrderInLists';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {eventTutorial} from '@/store/state/tutorial';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {Foot} from '@/ui/Foot';
import {memo} from '@/ui/memo';
import {Saving} from '@/ui/Saving';
import {Gray, Space} from '@/ui/tokens';
import {PressGuard} from '@/ui/useMispressGuard';
import {ZigzagBar} from '@/ui/ZigzagBar';
import {useOpenOrder} from '../../useOpenOrder';
import {AdsOrderBadge} from './customer/AdsOrderBadge';
import {CustomerType} from './customer/CustomerType';
import {DriverInfo} from './customer/DriverInfo';
import {EditOrder} from './customer/EditOrder';
import {OrderInfo} from './customer/OrderInfo';
import {SlipPayment} from './customer/SlipPayment';
import {VoucherCouponQRCode} from './customer/VoucherCouponQRCode';
import {ContactCustomerReasonModal} from './dialogs/ContactCustomerReasonModal';
import {EditOrCancelAfterAcceptOrderBottomSheet} from './dialogs/EditOrCancelAfterAcceptOrderBottomSheet';
import {HalfHalfModal} from './dialogs/HalfHalfModal';
import {PaidModal} from './dialogs/PaidModal';
import {PaymentFailModal} from './dialogs/PaymentFailModal';
import {PopupCancelGovernmentOrder} from './dialogs/PopupCancelGovernmentOrder';
import {PopupConfirmEditSuccess} from './dialogs/PopupConfirmEditSuccess';
import {PopupConfirmGovernmentOrder} from './dialogs/PopupConfirmGovernmentOrder';
import {PreparingOrderModal} from './dialogs/PreparingOrderModal';
import {CancelAfterAcceptOrderButton} from './footer/CancelAfterAcceptOrderButton';
import {ContactSupport} from './footer/ContactSupport';
import {FooterButton} from './footer/FooterButton';
import {ForceFinish} from './footer/ForceFinish';
import {GovernmentBadge} from './government/GovernmentBadge';
import {HeaderList} from './items/HeaderList';
import {OrderItemListContainer} from './items/OrderItemListContainer';
import {CouponDelivery} from './money/CouponDelivery';
import {CouponPromotionDiscountAmount} from './money/CouponPromotionDiscountAmount';
import {DeliveryFee, PaymentMethod, ServiceCharge, SubTotalPrice, VatAmount} from './money/orderPrices';
import {PrintOrderButton} from './money/PrintOrderButton';
import {TotalPrice} from './money/TotalPrice';
import {OrderScrollView} from './OrderScrollView';
import {CancelReason} from './status/CancelReason';
import {DeliveryDistance} from './status/DeliveryDistance';
import {HeaderStatus} from './status/HeaderStatus';
import {OrderNumber} from './status/OrderNumber';

/**
 * `orderId` also decides about the test bar, through the lookup in the lists. `isReadonly` takes
 * the footer button away here and is passed to the scroll view; the buttons in `LastButtons` are
 * not told about it.
 */
type Props = {orderId: number; businessId: number; isReadonly: boolean};

/** The whole order. Sections without data for this order draw nothing. */
export const FullDetail = memo(function FullDetail({orderId, businessId, isReadonly}: Props) {
  const dispatch = useAppDispatch();
  // Drives the `Saving` element alone. The sections stay mounted during a request, so the order
  // remains on the screen while it reloads.
  const isFetching = useAppSelector(state => state.orderDetail.isFetching);
  // A missing value counts as "not seen". `Boolean` reduces the stored value to true or false, so
  // the page doesn't render again when the value changes but stays truthy.
  const isTutorialSeen = useAppSelector(state => Boolean(state.storage.visibleTutorialCondiment));
  // The test bar only shows in test mode, when the lists hold nothing but test orders. If the order is in no list, it
  // may be a real one, and must not look like a test.
  const isListed = useAppSelector(({orders}) => findOrderInLists(orders, orderId) !== undefined);
  return (
    <ReadyToPickupOrderProvider>
      <CustomSafeAreaView style={styles.screen}>
        <Saving visible={isFetching} />
        <Dialogs />
        {isListed && <TestBar />}
        <HeaderStatus />
        <OrderScrollView orderId={orderId} businessId={businessId} isReadonly={isReadonly}>
          <DeliveryDistance />
          <CancelReason />
          <OrderInfo />
          <DriverInfo />
          <AdsOrderBadge />
          <VoucherCouponQRCode />
          <ZigzagBar />
          <OrderNumber />
          <View style={styles.kind}>
            <CustomerType />
            <View style={styles.end}>
              <AcceptOrderTimer />
              <EditOrder />
            </View>
          </View>
          <GovernmentBadge />
          <SlipPayment />
          <HeaderList />
          <View
            onLayout={({nativeEvent}) => {
              // React Native calls `onLayout` at the first layout and again when the size or
              // position changes, for example when a section above appears. Until the tutorial has
              // been seen, each such call stores the new position, so the store ends with the
              // latest one. The coordinates are relative to the parent view, not to the screen.
              // The wrapping `View` exists for this measurement and has no style.
              if (!isTutorialSeen) dispatch(eventTutorial.setOrderListPosition(nativeEvent.layout));
            }}
          >
            <OrderItemListContainer />
          </View>
          <View style={styles.gap} />
          <PaymentMethod />
          <SubTotalPrice />
          <ServiceCharge />
          <VatAmount />
          <CouponPromotionDiscountAmount />
          <DeliveryFee />
          <TotalPrice />
          <CouponDelivery />
          <LastButtons />
          <View style={styles.gap} />
        </OrderScrollView>
        <Foot>
          {!isReadonly && <FooterButton />}
          <ZigzagBar rotate="180deg" />
        </Foot>
      </CustomSafeAreaView>
    </ReadyToPickupOrderProvider>
  );
});

/**
 * When the status changes, these buttons may move: the rider's section appears above, or a button disappears.
 * `PressGuard` makes them ignore presses for a moment then.
 */
function LastButtons() {
  // The status is the value that the guard watches. Changes to other fields of the order, such as
  // a price, leave it the same and so don't count as a change for the guard.
  const {orderStatus} = useOpenOrder();
  return (
    <PressGuard value={orderStatus}>
      <PrintOrderButton />
      <ForceFinish />
      <CancelAfterAcceptOrderButton />
      <ContactSupport />
    </PressGuard>
  );
}

/**
 * These stay mounted for as long as the page is open and get no props, so each has to decide for
 * itself whether it shows. A new dialog of this page belongs here, outside the scroll view, and
 * needs its own condition in the state.
 */
const Dialogs = () => (
  <>
    <PopupConfirmEditSuccess />
    <PreparingOrderModal />
    <HalfHalfModal />
    <PopupConfirmGovernmentOrder />
    <PopupCancelGovernmentOrder />
    <EditNotices />
    <PaymentFailModal />
    <EditOrCancelAfterAcceptOrderBottomSheet />
    <PaidModal />
    <ContactCustomerReasonModal />
  </>
);

/**
 * In the row `kind`, `marginLeft: 'auto'` pushes the timer and the edit button to the right edge.
 * If the row gets too narrow, `flexWrap` lets them move to a second line, and `flexShrink` lets
 * them become narrower than their content.
 */
const styles = StyleSheet.create({
  screen: {backgroundColor: Gray.white},
  kind: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    columnGap: Space.S8,
    paddingHorizontal: Space.S16,
    paddingVertical: Space.S8,
    // The tooltip of the report button covers the sections above.
    zIndex: 3,
  },
  end: {flexShrink: 1, marginLeft: 'auto'},
  gap: {height: Space.S8},
});
