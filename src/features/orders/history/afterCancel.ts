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
import {selectConfirmsSoldOutItems} from '@/features/orders/order/reviseCancelOutOfStock';
import {eventDisableOrderItemConfirmation} from '@/features/orders/order/state/disableOrderItemConfirmation';
import {t} from '@/i18n/i18n';
import {hasLeftOrEnded} from '@/shared/orders/orderEnd';
import type {OrderDetail} from '@/shared/orders/orderRecord';
import {getOrderLabel} from '@/shared/orders/shortOrderNumber';
import {type Closing, opensAgainToday} from '@/shared/shop/closing';
import {actionsDeliverySwitch} from '@/shared/shop/operations/deliverySwitch';
import type {Business} from '@/store/business';
import {actionsAlert} from '@/store/operations/alert';
import {refreshBusiness} from '@/store/operations/reloadBusiness';
import {hasPermissionByNamespaceId} from '@/store/permissionSelectors';
import {eventRestaurant} from '@/store/state/restaurant';
import type {AppThunk, RootState} from '@/store/types';
import {whileFetching} from '@/store/whileFetching';
import {actionsToast} from '@/ui/operations/toast';
import {trackCloseShopConfirmationImpression, trackCloseShopConfirmationPress} from './cancelTracking';
import {getCloseTime} from './closingTime';

/** A cancelled order as it was before, and where its cancellation began. */
export type Cancelled = {
  order: OrderDetail;
  /** With the number of cancellations before this one. */
  restaurant: Business;
  /** The screen to go back to. */
  popTo: string;
  /** Whether the customer was called first, on a screen of its own. */
  isFromConfirmPage: boolean;
};

const HOUR = 3_600_000;

const flowScreens = new Set(['orderCancel', 'orderCancelConfirm', 'outOfStock', 'disableOrderItemConfirmation']);

/** Answers can come after staff have left, for another order maybe. */
export const isInCancelFlow = () => flowScreens.has(getCurrentRoute());

/** Back to where the cancellation began: at the order, as a rule. */
function leave() {
  while (isInCancelFlow() && navigationRef.canGoBack()) goBack();
}

/** Goes back to a screen, or on to it: then nobody may come back to the cancellation from there. */
export function leaveCancelFlowTo(route: string) {
  if (!isInCancelFlow()) return;
  leave();
  openRoute(route);
}

type Begun = Pick<Cancelled, 'order'>;

/** Nobody stays at the cancellation of an order that others were faster with. */
export const onRefused =
  ({order}: Begun): AppThunk =>
  (_dispatch, getState) => {
    const open = getState().orderDetail.value;
    if (open?.id !== order.id || hasLeftOrEnded(open.orderStatus) || isOvertaken(order, open)) leave();
  };

/** Makes the next step of a cancellation, unless staff have to know first what others did with the order. */
export const continueUnlessOrderChanged =
  (begun: Begun, step: () => void): AppThunk =>
  dispatch => {
    if (dispatch(tellIfOvertaken(begun.order))) dispatch(onRefused(begun));
    else step();
  };

/** "3/5" for the third cancellation of five; nothing for orders that don't count. */
function getCancelCount(state: RootState, {order, restaurant}: Cancelled): string | undefined {
  const quota = selectBusinessOf(state, order)?.businessSetting?.cancelAfterAcceptQuota;
  if (!hasCancelLimits(order) || typeof quota !== 'number') return undefined;
  return `${(restaurant.businessState?.cancelAfterAcceptCount ?? 0) + 1}/${quota}`;
}

export const onCancelSuccess =
  (cancelled: Cancelled): AppThunk =>
  (dispatch, getState) => {
    const value = getOrderLabel(cancelled.order);
    const cancelTime = getRemoveCancelQuotaToastEnabled() ? undefined : getCancelCount(getState(), cancelled);
    const text = cancelTime
      ? t('order.inProgressCancel.cancelSuccessOrder', {value, cancelTime})
      : t('order.cancelSuccess', {value});
    dispatch(showCancelled(cancelled.order, text));
    leaveCancelFlowTo(cancelled.popTo);
  };

/** Gives whether something follows for the shop or its menu. After a test order nothing does. */
export const cancelBeforeFollowUp =
  (cancelled: Cancelled, request: CancelRequest): AppThunk<Promise<boolean>> =>
  async dispatch => {
    if (!(await dispatch(cancelOrder(cancelled.order, request)))) dispatch(onRefused(cancelled));
    else if (ownTestOrderIds.has(cancelled.order.id)) dispatch(onCancelSuccess(cancelled));
    else return true;
    return false;
  };

/** The shop is closed by then, whatever the app still shows: to end what was forced would open it again. */
const onCloseToday =
  (cancelled: Cancelled): AppThunk =>
  dispatch => {
    trackCloseShopConfirmationPress('closeTodayButton');
    dispatch(onCancelSuccess(cancelled));
  };

const onCloseManyDay =
  (cancelled: Cancelled): AppThunk =>
  (_dispatch, getState) => {
    const {order, restaurant, popTo, isFromConfirmPage} = cancelled;
    trackCloseShopConfirmationPress('closeMoreThanOneDayButton');
    navigate('temporarilyClosed', {
      popTo,
      businessId: order.business?.id ?? restaurant.id,
      isOrderCancel: true,
      genId: getOrderLabel(order),
      orderId: order.id,
      cancelQuota: getCancelCount(getState(), cancelled),
      ...(isFromConfirmPage && {cancelAfterAccept: true}),
      tracking: isFromConfirmPage
        ? {sourceScreen: 'orderCancelConfirm', source: 'onCloseManyDay'}
        : {sourceScreen: 'orderCancel', source: 'onShopClosed'},
      orderData: getCustomTrackOrderData(),
    });
  };

const inWords = ({title, description}: Closing) => `${title}\n${description}`;

/**
 * Closes the shop, and leaves the page where staff have gone on by then. Else it gives what they read: the shop may stay
 * closed for longer.
 */
const closeShop =
  (
    cancelled: Cancelled,
    text: string,
    close: (id: number, tell: (closing: Closing) => void) => AppThunk<Promise<boolean>>,
  ): AppThunk<Promise<string | undefined>> =>
  async dispatch => {
    let read = text;
    const tellUntil = (closing: Closing) => {
      read = inWords(closing);
    };
    if (!(await dispatch(close(cancelled.order.restaurantId, tellUntil)))) return undefined;
    // No question lies over what staff have opened meanwhile.
    if (isInCancelFlow()) return read;
    dispatch(onCancelSuccess(cancelled));
    return undefined;
  };

export const onShopClosed =
  (cancelled: Cancelled): AppThunk<Promise<void>> =>
  async dispatch => {
    const {closeForToday} = actionsDeliverySwitch;
    const text = await dispatch(closeShop(cancelled, t('order.inProgressCancel.shopClosed'), closeForToday));
    if (!text) return;
    trackCloseShopConfirmationImpression();
    dispatch(
      actionsAlert.setCustomAlert(t('order.inProgressCancel.cancelSuccess'), text, [
        {text: t('order.inProgressCancel.longCloseButton'), onPress: () => dispatch(onCloseManyDay(cancelled))},
        {text: t('order.inProgressCancel.closeButton'), onPress: () => dispatch(onCloseToday(cancelled))},
      ]),
    );
  };

export const onCloseSoon =
  (cancelled: Cancelled): AppThunk<Promise<void>> =>
  async dispatch => {
    const {restaurant} = cancelled;
    const button = opensAgainToday(restaurant) ? t('common.ok') : t('order.inProgressCancel.closeButton');
    const text = await dispatch(
      closeShop(cancelled, describeClosingSoon(restaurant), (id, tell) =>
        actionsDeliverySwitch.close(id, undefined, tell),
      ),
    );
    if (!text) return;
    dispatch(
      actionsAlert.setCustomAlert(t('order.inProgressCancel.cancelSuccess'), text, [
        {text: button, onPress: () => dispatch(onCloseToday(cancelled))},
      ]),
    );
  };

/** What a cancellation does to the shop, too, for the question before it. The same words tell of it afterwards. */
export function describeClosingAfterCancel(
  reason: string,
  {restaurant, isFromConfirmPage}: Pick<Cancelled, 'restaurant' | 'isFromConfirmPage'>,
): string | undefined {
  switch (reason) {
    case 'SHOP_CLOSED':
      return t('order.inProgressCancel.shopClosed');
    case 'NOT_AVAILABLE':
      // After a call staff choose until when.
      return t(isFromConfirmPage ? 'open_close.closetemporary' : 'open_close.close_temporary');
    case 'ALMOST_CLOSE':
      return isFromConfirmPage ? describeClosingSoon(restaurant) : undefined;
    default:
      return undefined;
  }
}

/** The shop has too much to do: it closes for an hour. */
export const onDeliveryUnavailable =
  (cancelled: Cancelled): AppThunk<Promise<void>> =>
  async dispatch => {
    const {restaurant, popTo} = cancelled;
    const tellUntil = (closing: Closing) =>
      dispatch(actionsAlert.setCustomAlert(t('order.inProgressCancel.cancelSuccess'), inWords(closing)));
    if (await dispatch(actionsDeliverySwitch.close(restaurant.id, HOUR, tellUntil))) leaveCancelFlowTo(popTo);
  };

/** The same after a call to the customer: `askTime` lets staff choose when the shop opens again. */
export const onNotAvailable =
  (cancelled: Cancelled, askTime: (closeTime: Date) => void): AppThunk<Promise<void>> =>
  async dispatch => {
    const {restaurant} = cancelled;
    // Only what the server says now tells that no orders come: the shop may have opened by itself since it was read.
    const read = () => settleOrTimeOut(dispatch(refreshBusiness(restaurant.id)));
    const [now] = await whileFetching(dispatch, eventRestaurant.isFetching, read);
    const closeTime = getCloseTime(now ?? restaurant);
    const {allowedToPlaceOrder, forceClose} = now?.deliveryStatus ?? {};
    if (now && !allowedToPlaceOrder && !forceClose) dispatch(onCancelSuccess(cancelled));
    else if (closeTime && !forceClose && isInCancelFlow()) askTime(closeTime);
    // Opened by hand after its hours, closed by hand for some minutes maybe, or staff have left before the question.
    else await dispatch(onSelectedCloseTime(cancelled, new Date(Date.now() + HOUR)));
  };

export const onSelectedCloseTime =
  (cancelled: Cancelled, time: Date): AppThunk<Promise<void>> =>
  async dispatch => {
    const duration = time.getTime() - Date.now();
    const isDone = duration <= 0 || (await dispatch(actionsDeliverySwitch.close(cancelled.restaurant.id, duration)));
    if (isDone) dispatch(onCancelSuccess(cancelled));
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

/** Leads those who may to the marking of what has run out. */
export const onOutOfStock =
  (
    cancelled: Cancelled,
    /** Whether the items are confirmed one by one, where the shop has that. */
    canBeRevised: boolean,
  ): AppThunk =>
  (dispatch, getState) => {
    const {order, restaurant, popTo, isFromConfirmPage} = cancelled;
    if (!isInCancelFlow()) {
      // Whoever has gone on to another order hears of it there.
      dispatch(onCancelSuccess(cancelled));
    } else if (!hasPermissionByNamespaceId(getState(), 'MENU_UPDATE_STATUS', restaurant.namespace?.id)) {
      leaveCancelFlowTo(popTo);
    } else if (canBeRevised && selectConfirmsSoldOutItems(getState())) {
      dispatch(eventDisableOrderItemConfirmation.setOutOfStockOrder(order));
      dispatch(actionsToast.show(t('order.cancelSuccess', {value: getOrderLabel(order)})));
      dispatch(trackCancelOrderSuccessToastImpress(order));
      navigate('disableOrderItemConfirmation');
    } else {
      navigate('outOfStock', {popTo, restaurant, ...(isFromConfirmPage && {cancelAfterAccept: true})});
    }
  };
