import {BUSINESS_TYPE} from '@/base/constants/businesses';
import {CUSTOMER_TYPE, ORDER_STATUS} from '@/base/constants/orders';
import {navigate} from '@/base/navigate';
import {useDriverArrivedVisibleEnabled} from '@/config/flags';
import {useIsDisableUpdateOrderStatus} from '@/features/orders/order/governmentLock';
import {
  getCustomTrackOrderData,
  trackPressCancelOrder,
  trackPressReadyToPickup,
} from '@/features/orders/order/orderTracking';
import {useOrderRestaurant} from '@/features/orders/order/useOrderRestaurant';
import {t} from '@/i18n/i18n';
import {finishLabels} from '@/shared/orders/orderEnd';
import type {OrderDetail} from '@/shared/orders/orderRecord';
import {getIsReadyToPickupAble} from '@/shared/orders/readyToPickup';
import {Icon} from '@/ui/Icon';
import {Gray} from '@/ui/tokens';
import {useOpenOrder} from '../../../useOpenOrder';
import {BarButton, FooterBar} from './FooterBar';
import {withGroupProgress} from './groupProgress';
import {useChangeStatus, useMarkReady} from './markReady';
import {ReadyToPickupButton} from './ReadyToPickupButton';

/**
 * Returns the order's next step for this restaurant, or the status if that alone decides what the footer shows. Keep
 * the check for "Ready" before the status: the status may be `DELIVERING` or `READY_TO_PICK_UP` before staff have
 * pressed "Ready", and they can still press this button then.
 */
function getFooterStep(order: OrderDetail): string {
  const {orderStatus, customerType} = order;
  if (orderStatus === ORDER_STATUS.CREATED) return 'accept';
  // The order was placed at a cloud kitchen, and this restaurant cooks a part of it.
  const isKitchenOrder = order.orderSource === BUSINESS_TYPE.CLOUD_KITCHEN;
  const isCookedForTable = customerType === CUSTOMER_TYPE.DINE_IN && orderStatus === ORDER_STATUS.IN_PROGRESS;
  if (isCookedForTable && !isKitchenOrder) return 'finish table';
  if (!getIsReadyToPickupAble(order)) return orderStatus;
  const isFinishedByStaff = finishLabels[customerType] !== undefined;
  return isFinishedByStaff && !isKitchenOrder ? 'ready or cancel' : 'ready';
}

/** The buttons for the next step of a restaurant's order. */
export function StatusButton() {
  const order = useOpenOrder();
  const changeStatus = useChangeStatus();
  const markReady = useMarkReady();
  const isLocked = useIsDisableUpdateOrderStatus(order);
  const {orderStatus, customerType, pendingOrders, totalOrders} = order;
  // Orders that the platform's rider takes have no button to finish them.
  const finishLabel = finishLabels[customerType];

  const finish = () => changeStatus(ORDER_STATUS.FINISH);
  const pressReady = () => {
    if (customerType === CUSTOMER_TYPE.DELIVERY) {
      const cookingTimeInSecond = (Date.now() - (order.acceptedTime ?? 0)) / 1000;
      trackPressReadyToPickup(getCustomTrackOrderData({cookingTimeInSecond}));
    }
    if (customerType === CUSTOMER_TYPE.CLOUD_KITCHEN) changeStatus(ORDER_STATUS.READY_TO_PICK_UP);
    else markReady();
  };

  switch (getFooterStep(order)) {
    case 'accept':
      return (
        <FooterBar>
          <CancelButton mode="secondary" onTrack={() => trackPressCancelOrder(getCustomTrackOrderData())} />
          <BarButton
            text={t('order.accept_order')}
            onPress={() => changeStatus(ORDER_STATUS.IN_PROGRESS)}
            testID="acceptOrderButton"
          />
        </FooterBar>
      );
    case 'finish table':
      return (
        <FooterBar>
          <CancelButton />
          <BarButton text={t('order.finish_order')} onPress={finish} testID="finishOrderButton" />
        </FooterBar>
      );
    case 'ready or cancel':
      return (
        <FooterBar>
          <CancelButton />
          <BarButton text={t('order.ready_to_serve')} onPress={markReady} testID="finishOrderButton" />
        </FooterBar>
      );
    case 'ready':
      return <ReadyToPickupButton disabled={isLocked} onPress={pressReady} />;
    case ORDER_STATUS.PENDING_ADD:
      // The table has ordered more. A request with this same status accepts the addition.
      return (
        <FooterBar>
          <BarButton text={t('order.inprogressOrder')} onPress={() => changeStatus(ORDER_STATUS.PENDING_ADD)} />
        </FooterBar>
      );
    case ORDER_STATUS.PENDING_ACCEPT:
      return <WaitingButton text={withGroupProgress(t('order.inprogressOrder'), order)} />;
    case ORDER_STATUS.PENDING_DELIVERY:
      return <ReadyToPickupButton disabled pendingOrders={pendingOrders} totalOrders={totalOrders} />;
    case ORDER_STATUS.PENDING_PICK_UP:
      return <WaitingButton text={withGroupProgress(t('order.picked_up'), order)} />;
    case ORDER_STATUS.READY_TO_CALL_ROAMLY:
      // All restaurants are ready, so the button says "Ready (3/3)".
      return <ReadyToPickupButton disabled pendingOrders={totalOrders} totalOrders={totalOrders} />;
    case ORDER_STATUS.READY_TO_PICK_UP:
    case ORDER_STATUS.DELIVERING:
      if (finishLabel) {
        return (
          <FooterBar>
            <BarButton text={t(finishLabel)} onPress={finish} testID="pickedUpOrderButton" />
          </FooterBar>
        );
      }
      return orderStatus === ORDER_STATUS.DELIVERING ? (
        <WaitingButton text={t('order.delivering_bar')} hasRiderIcon />
      ) : (
        <WaitingForRoamlyButton />
      );
    default:
      return null;
  }
}

function CancelButton({mode = 'flat', onTrack}: {mode?: 'flat' | 'secondary'; onTrack?: () => void}) {
  const restaurant = useOrderRestaurant();
  const cancel = () => {
    onTrack?.();
    navigate('orderCancel', {restaurant});
  };
  return <BarButton mode={mode} text={t('order.cancel_order')} onPress={cancel} testID="cancelOrderButton" />;
}

/** A disabled button that says what the order waits for. */
const WaitingButton = ({text, hasRiderIcon, testID}: {text: string; hasRiderIcon?: boolean; testID?: string}) => (
  <FooterBar>
    <BarButton
      disabled
      startIcon={hasRiderIcon && <Icon name="BikeDelivery" color={Gray.white} />}
      text={text}
      testID={testID}
    />
  </FooterBar>
);

function WaitingForRoamlyButton() {
  if (!useDriverArrivedVisibleEnabled()) {
    return <WaitingButton text={t('order.wait_roamly_bar')} hasRiderIcon testID="orderDetail_readyForPickup" />;
  }
  return <ReadyToPickupButton disabled startIcon={<Icon name="CheckCircleTransparent" color={Gray.white} />} />;
}
