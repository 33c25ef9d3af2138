import {getCurrentRoute, goBack, navigate, navigationRef, openRoute} from '@/base/navigate';
import {settleOrTimeOut} from '@/base/settleOrTimeOut';
import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';
import {getDriverArrivedVisibleEnabled, getRemoveCancelQuotaToastEnabled} from '@/config/flags';
import {selectBusinessOf} from '@/features/orders/order/cancelLimits';
import {cancelOrder} from '@/features/orders/order/cancelOrder';
import type {CancelRequest} from '@/features/orders/order/cancelReasons';
import {hasCancelLimits} from '@/features/orders/order/cancelTerms';
import {describeClosingSoon, showCancelled} from '@/features/orders/order/operations/closedShop';
import {buildCustomTrackOrderData, getCustomTrackOrderData} from '@/features/orders/order/orderTracking';
import {isOvertaken, tellIfOvertaken} from '@/features/orders/order/overtaken';
import {ownTestOrderIds} from '@/features/orders/order/ownTestOrderIds';
import {selectConfirmsSoldOutItems} from '@/features/orders/order/soldOutConfirmation';
import {eventDisableOrderItemConfirmation} from '@/features/orders/order/state/disableOrderItemConfirmation';
import {t} from '@/i18n/i18n';
import {hasLeftOrEnded} from '@/shared/orders/orderEnd';
import type {OrderDetail} from '@/shared/orders/orderRecord';
import {getOrderLabel} from '@/shared/orders/shortOrderNumber';
import {type ClosingText, opensAgainToday} from '@/shared/shop/closing';
import {actionsDeliverySwitch} from '@/shared/shop/operations/deliverySwitch';
import type {Business} from '@/store/business';
import {actionsAlert} from '@/store/operations/alert';
import {reloadBusiness} from '@/store/operations/reloadBusiness';
import {hasPermissionByNamespaceId} from '@/store/permissionSelectors';
import {eventRestaurant} from '@/store/state/restaurant';
import type {AppThunk, RootState} from '@/store/types';
import {whileFetching} from '@/store/whileFetching';
import {actionsToast} from '@/ui/operations/toast';
import {trackCloseShopConfirmationImpression, trackCloseShopConfirmationPress} from './cancelTracking';
import {getCloseTime} from './closingTime';

// What follows when staff cancel an order. The screens of the cancel flow call `cancelBeforeFollowUp`, and then the
// function for the reason, such as `onShopClosed`. That function also leaves the flow, or opens its next page.
// During each request, staff may open another page. So check `isInCancelFlow` before you open or close a page.

/** A cancellation, with the order and the shop as they were before it. */
export type Cancellation = {
  order: OrderDetail;
  restaurant: Business;
  /** The screen that opens afterwards. */
  popTo: string;
  /** True if staff have come from `OrderCancelConfirm`, where they call the customer. */
  isFromConfirmPage: boolean;
};

const HOUR_MS = 3_600_000;

const flowScreens = new Set(['orderCancel', 'orderCancelConfirm', 'outOfStock', 'disableOrderItemConfirmation']);

/** True while a screen of the cancel flow is in front. Check this after each request: staff may have left. */
export const isInCancelFlow = () => flowScreens.has(getCurrentRoute());

function closeCancelFlow() {
  while (isInCancelFlow() && navigationRef.canGoBack()) goBack();
}

/** Closes the cancel flow first, so that "back" doesn't lead there. Does nothing if staff have left the flow. */
export function leaveCancelFlowTo(route: string) {
  if (!isInCancelFlow()) return;
  closeCancelFlow();
  openRoute(route);
}

/**
 * Closes the cancel flow if the order has left or ended, others have accepted it, its food is ready, or its rider has
 * come. Otherwise the flow stays open, so that staff can try again. `known`: the order as it was when staff began.
 */
export const leaveUnlessCancellable =
  (known: OrderDetail): AppThunk =>
  (_dispatch, getState) => {
    const openOrder = getState().orderDetail.value;
    const isCancellable =
      openOrder?.id === known.id && !hasLeftOrEnded(openOrder.orderStatus) && !isOvertaken(known, openOrder);
    if (!isCancellable) closeCancelFlow();
  };

/**
 * Takes the next step of a cancellation. If others have accepted the order meanwhile, or its food is ready, tells staff
 * so instead, and closes the cancel flow.
 */
export const continueUnlessOrderChanged =
  (known: OrderDetail, step: () => void): AppThunk =>
  dispatch => {
    if (dispatch(tellIfOvertaken(known))) dispatch(leaveUnlessCancellable(known));
    else step();
  };

/** Returns "3/5" for the third cancellation of five per week. Undefined for orders without a limit. */
function getCancelCount(state: RootState, {order, restaurant}: Cancellation): string | undefined {
  const quota = selectBusinessOf(state, order)?.businessSetting?.cancelAfterAcceptQuota;
  if (!hasCancelLimits(order) || typeof quota !== 'number') return undefined;
  return `${(restaurant.businessState?.cancelAfterAcceptCount ?? 0) + 1}/${quota}`;
}

/** Shows a toast that the order is cancelled, and leaves the cancel flow. */
export const onCancelSuccess =
  (cancellation: Cancellation): AppThunk =>
  (dispatch, getState) => {
    const value = getOrderLabel(cancellation.order);
    const cancelTime = getRemoveCancelQuotaToastEnabled() ? undefined : getCancelCount(getState(), cancellation);
    const text = cancelTime
      ? t('order.inProgressCancel.cancelSuccessOrder', {value, cancelTime})
      : t('order.cancelSuccess', {value});
    dispatch(showCancelled(cancellation.order, text));
    leaveCancelFlowTo(cancellation.popTo);
  };

/**
 * Cancels the order. Returns true if the caller has to go on with what the reason demands, such as closing the shop.
 * Returns false after a failure, and for test orders.
 */
export const cancelBeforeFollowUp =
  (cancellation: Cancellation, request: CancelRequest): AppThunk<Promise<boolean>> =>
  async dispatch => {
    const {order} = cancellation;
    const isCancelled = await dispatch(cancelOrder(order, request));
    if (!isCancelled) {
      dispatch(leaveUnlessCancellable(order));
      return false;
    }
    if (ownTestOrderIds.has(order.id)) {
      dispatch(onCancelSuccess(cancellation));
      return false;
    }
    return true;
  };

/** Ends the cancellation after the shop has closed. Don't end the shop's forced status here: the shop would open. */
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

/** Closes a shop. `onOtherOpeningTime`: gets the actual closing if the shop opens at another time than planned. */
type CloseShop = (id: number, onOtherOpeningTime: (actual: ClosingText) => void) => AppThunk<Promise<boolean>>;

/** Closes the order's shop. Returns `plannedText`, or another text if the shop opens at another time than planned. */
const closeShop =
  (order: OrderDetail, plannedText: string, close: CloseShop): AppThunk<Promise<{isClosed: boolean; text: string}>> =>
  async dispatch => {
    let text = plannedText;
    const replaceText = (actual: ClosingText) => {
      text = getClosingText(actual);
    };
    const isClosed = await dispatch(close(order.restaurantId, replaceText));
    return {isClosed, text};
  };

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
    const plannedText = t('order.inProgressCancel.shopClosed');
    const {isClosed, text} = await dispatch(
      closeShop(cancellation.order, plannedText, actionsDeliverySwitch.closeForToday),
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
    const closeUntilNextHours: CloseShop = (id, onOtherOpeningTime) =>
      actionsDeliverySwitch.close(id, undefined, onOtherOpeningTime);
    const {isClosed, text} = await dispatch(closeShop(order, describeClosingSoon(restaurant), closeUntilNextHours));
    if (!isClosed || dispatch(finishIfStaffLeft(cancellation))) return;
    dispatch(
      actionsAlert.setCustomAlert(t('order.inProgressCancel.cancelSuccess'), text, [
        {text: button, onPress: () => dispatch(onCloseToday(cancellation))},
      ]),
    );
  };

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

/** For the reason "NOT_AVAILABLE" without a call: closes the shop for an hour. */
export const onDeliveryUnavailable =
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

const trackCancelOrderSuccessToastImpress =
  (order: OrderDetail): AppThunk =>
  (_dispatch, getState) => {
    const {restaurant} = getState().ui.orderDetailPage;
    if (!restaurant) return;
    const data = {
      ...buildCustomTrackOrderData(order, restaurant, getDriverArrivedVisibleEnabled()),
      toast: 'cancelOrderSuccessToast',
    };
    customTrackEvent({ec: 'selectMenuOutOfStock', ea: EVENT_ACTION.impress, c: data});
  };

/**
 * For the reason "OUT_OF_STOCK": opens the screen where staff mark sold-out dishes, if they may change the menu.
 * `allowsNewScreen`: opens `DisableOrderItemConfirmation` instead of `OutOfStock`, if the shop has that screen.
 */
export const onOutOfStock =
  (cancellation: Cancellation, allowsNewScreen: boolean): AppThunk =>
  (dispatch, getState) => {
    const {order, restaurant, popTo, isFromConfirmPage} = cancellation;
    if (!isInCancelFlow()) {
      dispatch(onCancelSuccess(cancellation));
    } else if (!hasPermissionByNamespaceId(getState(), 'MENU_UPDATE_STATUS', restaurant.namespace?.id)) {
      leaveCancelFlowTo(popTo);
    } else if (allowsNewScreen && selectConfirmsSoldOutItems(getState())) {
      dispatch(eventDisableOrderItemConfirmation.setOutOfStockOrder(order));
      dispatch(actionsToast.show(t('order.cancelSuccess', {value: getOrderLabel(order)})));
      dispatch(trackCancelOrderSuccessToastImpress(order));
      navigate('disableOrderItemConfirmation');
    } else {
      navigate('outOfStock', {popTo, restaurant, ...(isFromConfirmPage && {cancelAfterAccept: true})});
    }
  };
