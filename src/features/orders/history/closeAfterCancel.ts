import {navigate} from '@/base/navigate';
import {settleOrTimeOut} from '@/base/settleOrTimeOut';
import {describeClosingSoon} from '@/features/orders/order/operations/closedShop';
import {getCustomTrackOrderData} from '@/features/orders/order/orderTracking';
import {t} from '@/i18n/i18n';
import {getOrderLabel} from '@/shared/orders/shortOrderNumber';
import type {ClosingText} from '@/shared/shop/closing';
import {opensAgainToday} from '@/shared/shop/closingDuration';
import {actionsDeliverySwitch} from '@/shared/shop/operations/deliverySwitch';
import {actionsAlert} from '@/store/operations/alert';
import {reloadBusiness} from '@/store/operations/reloadBusiness';
import {eventRestaurant} from '@/store/state/restaurant';
import type {AppThunk} from '@/store/types';
import {whileFetching} from '@/store/whileFetching';
import {type Cancellation, getCancelCount, isInCancelFlow, leaveCancelFlowTo, onCancelSuccess} from './afterCancel';
import {trackCloseShopConfirmationImpression, trackCloseShopConfirmationPress} from './cancelTracking';
import {getCloseTime} from './closingTime';

// Closes the shop after a cancellation, if the reason demands that. Each such reason has a function, like
// `onShopClosed`.

/** Returns the text that says how a cancellation for this reason closes the shop. Staff read it before they confirm. */
export function describeClosingAfterCancel(
  reason: string,
  {restaurant, isFromConfirmPage}: Pick<Cancellation, 'restaurant' | 'isFromConfirmPage'>,
): string | undefined {
  switch (reason) {
    case 'SHOP_CLOSED':
      return t('order.inProgressCancel.shopClosed');
    case 'NOT_AVAILABLE':
      // After a call, staff choose when the shop opens again.
      return t(isFromConfirmPage ? 'open_close.closetemporary' : 'open_close.close_temporary');
    case 'ALMOST_CLOSE':
      return isFromConfirmPage ? describeClosingSoon(restaurant) : undefined;
    default:
      return undefined;
  }
}

/** Ends the cancellation. The shop is closed already. Don't call `endByHand` here, since that would open the shop. */
const onCloseToday =
  (cancellation: Cancellation): AppThunk =>
  dispatch => {
    trackCloseShopConfirmationPress('closeTodayButton');
    dispatch(onCancelSuccess(cancellation));
  };

/** Opens the page where staff choose until when the shop stays closed. */
const onCloseManyDay =
  (cancellation: Cancellation): AppThunk =>
  (_dispatch, getState) => {
    const {order, restaurant, popTo, isFromConfirmPage} = cancellation;
    trackCloseShopConfirmationPress('closeMoreThanOneDayButton');
    navigate('temporarilyClosed', {
      popTo,
      businessId: order.business?.id ?? restaurant.id,
      isOrderCancel: true,
      genId: getOrderLabel(order),
      orderId: order.id,
      cancelQuota: getCancelCount(getState(), cancellation),
      ...(isFromConfirmPage && {cancelAfterAccept: true}),
      tracking: isFromConfirmPage
        ? {sourceScreen: 'orderCancelConfirm', source: 'onCloseManyDay'}
        : {sourceScreen: 'orderCancel', source: 'onShopClosed'},
      orderData: getCustomTrackOrderData(),
    });
  };

const getClosingText = ({title, description}: ClosingText) => `${title}\n${description}`;

/**
 * Closes a shop with `close`, and returns the text that tells staff so. This is `plannedText`, unless `close` calls
 * `onOtherOpeningTime`, since the shop opens at another time than planned.
 */
async function closeShop(
  plannedText: string,
  close: (onOtherOpeningTime: (actual: ClosingText) => void) => Promise<boolean>,
) {
  let text = plannedText;
  const isClosed = await close(actual => {
    text = getClosingText(actual);
  });
  return {isClosed, text};
}

/** If staff have opened another page, shows a toast and returns true: an alert would cover that page. */
const finishIfStaffLeft =
  (cancellation: Cancellation): AppThunk<boolean> =>
  dispatch => {
    if (isInCancelFlow()) return false;
    dispatch(onCancelSuccess(cancellation));
    return true;
  };

/** For the reason "SHOP_CLOSED": closes the shop for today. Then staff can choose to close it for longer. */
export const onShopClosed =
  (cancellation: Cancellation): AppThunk<Promise<void>> =>
  async dispatch => {
    const {restaurantId} = cancellation.order;
    const {isClosed, text} = await closeShop(t('order.inProgressCancel.shopClosed'), onOtherOpeningTime =>
      dispatch(actionsDeliverySwitch.closeForToday(restaurantId, onOtherOpeningTime)),
    );
    if (!isClosed || dispatch(finishIfStaffLeft(cancellation))) return;
    trackCloseShopConfirmationImpression();
    dispatch(
      actionsAlert.setCustomAlert(t('order.inProgressCancel.cancelSuccess'), text, [
        {text: t('order.inProgressCancel.longCloseButton'), onPress: () => dispatch(onCloseManyDay(cancellation))},
        {text: t('order.inProgressCancel.closeButton'), onPress: () => dispatch(onCloseToday(cancellation))},
      ]),
    );
  };

/** For the reason "ALMOST_CLOSE": closes the shop until its next hours. */
export const onCloseSoon =
  (cancellation: Cancellation): AppThunk<Promise<void>> =>
  async dispatch => {
    const {order, restaurant} = cancellation;
    const button = opensAgainToday(restaurant) ? t('common.ok') : t('order.inProgressCancel.closeButton');
    const {isClosed, text} = await closeShop(describeClosingSoon(restaurant), onOtherOpeningTime =>
      dispatch(actionsDeliverySwitch.close(order.restaurantId, undefined, onOtherOpeningTime)),
    );
    if (!isClosed || dispatch(finishIfStaffLeft(cancellation))) return;
    dispatch(
      actionsAlert.setCustomAlert(t('order.inProgressCancel.cancelSuccess'), text, [
        {text: button, onPress: () => dispatch(onCloseToday(cancellation))},
      ]),
    );
  };

const HOUR_MS = 3_600_000;

/** For the reason "NOT_AVAILABLE" without a call: closes the shop for an hour. */
export const onNotAvailableWithoutCall =
  (cancellation: Cancellation): AppThunk<Promise<void>> =>
  async dispatch => {
    const {restaurant, popTo} = cancellation;
    const showClosing = (closing: ClosingText) =>
      dispatch(actionsAlert.setCustomAlert(t('order.inProgressCancel.cancelSuccess'), getClosingText(closing)));
    const isClosed = await dispatch(actionsDeliverySwitch.close(restaurant.id, HOUR_MS, showClosing));
    if (isClosed) leaveCancelFlowTo(popTo);
  };

/** For the reason "NOT_AVAILABLE" after a call: closes the shop until a time that staff choose, or else for an hour. */
export const onNotAvailable =
  (cancellation: Cancellation, askReopeningTime: (closeTime: Date) => void): AppThunk<Promise<void>> =>
  async dispatch => {
    const {restaurant} = cancellation;
    // The shop may have opened by itself since it was loaded, so load it again.
    const load = () => settleOrTimeOut(dispatch(reloadBusiness(restaurant.id)));
    const [loaded] = await whileFetching(dispatch, eventRestaurant.isFetching, load);
    const {allowedToPlaceOrder, forceClose: isClosedByStaff} = loaded?.deliveryStatus ?? {};
    const hasClosedByItself = loaded && !allowedToPlaceOrder && !isClosedByStaff;
    if (hasClosedByItself) {
      dispatch(onCancelSuccess(cancellation));
      return;
    }
    // Undefined if staff have opened the shop outside its hours.
    const closeTime = getCloseTime(loaded ?? restaurant);
    const canStaffChoose = !isClosedByStaff && isInCancelFlow();
    if (closeTime && canStaffChoose) {
      askReopeningTime(closeTime);
      return;
    }
    const inAnHour = new Date(Date.now() + HOUR_MS);
    await dispatch(onSelectedCloseTime(cancellation, inAnHour));
  };

/** Closes the shop until `reopeningTime`, unless that time has passed, and finishes the cancellation. */
export const onSelectedCloseTime =
  (cancellation: Cancellation, reopeningTime: Date): AppThunk<Promise<void>> =>
  async dispatch => {
    const duration = reopeningTime.getTime() - Date.now();
    if (duration > 0) {
      const isClosed = await dispatch(actionsDeliverySwitch.close(cancellation.restaurant.id, duration));
      if (!isClosed) return;
    }
    dispatch(onCancelSuccess(cancellation));
  };
