import {getCurrentRoute, goBack, navigate, navigationRef, openRoute} from '@/base/navigate';
import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';
import {getDriverArrivedVisibleEnabled, getRemoveCancelQuotaToastEnabled} from '@/config/flags';
import {selectBusinessOf} from '@/features/orders/order/cancelLimits';
import {cancelOrder} from '@/features/orders/order/cancelOrder';
import type {CancelRequest} from '@/features/orders/order/cancelRequest';
import {hasCancelLimits} from '@/features/orders/order/cancelTerms';
import {showOrderCancelledToast} from '@/features/orders/order/operations/closedShop';
import {buildCustomTrackOrderData} from '@/features/orders/order/orderTracking';
import {isOvertaken, tellIfOvertaken} from '@/features/orders/order/overtaken';
import {ownTestOrderIds} from '@/features/orders/order/ownTestOrderIds';
import {selectConfirmsSoldOutItems} from '@/features/orders/order/soldOutConfirmation';
import {eventDisableOrderItemConfirmation} from '@/features/orders/order/state/disableOrderItemConfirmation';
import {t} from '@/i18n/i18n';
import {hasLeftOrEnded} from '@/shared/orders/orderEnd';
import type {OrderDetail} from '@/shared/orders/orderRecord';
import {getOrderLabel} from '@/shared/orders/shortOrderNumber';
import type {Business} from '@/store/business';
import {hasPermissionByNamespaceId} from '@/store/permissionSelectors';
import type {AppThunk, RootState} from '@/store/types';
import {actionsToast} from '@/ui/operations/toast';

// The steps when staff cancel an order. The screens of the cancel flow call `cancelBeforeFollowUp`, and then the
// function for the reason, such as `onOutOfStock`. That function also leaves the flow, or opens its next page.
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
export function getCancelCount(state: RootState, {order, restaurant}: Cancellation): string | undefined {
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
    dispatch(showOrderCancelledToast(cancellation.order, text));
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
  (cancellation: Cancellation, {allowsNewScreen}: {allowsNewScreen: boolean}): AppThunk =>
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
