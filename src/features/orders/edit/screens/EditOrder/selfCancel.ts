/*
 * Cancels an order from the editor in two steps. `askToCancel` either refers staff to support or
 * asks for a confirmation, and then calls the callback it was given. `useSaveOrCancel` passes one
 * that dispatches `cancelSoldOutOrder`, which sends the request, shows a toast and moves staff on
 * to the next page.
 */
import {PREDEFINED_REASONS} from '@/base/constants/cancelReasons';
import {goBack, navigate} from '@/base/navigate';
import {runWithoutUnsavedCheck} from '@/base/unsavedCheck';
import {cancelOrder, confirmCancellation} from '@/features/orders/order/cancelOrder';
import {buildCancelRequestAfterAccept, buildCancelRequestWithoutCall} from '@/features/orders/order/cancelRequest';
import {
  askToContactSupport,
  getCancelledText,
  getReasonForSupport,
  showOrderCancelledToast,
} from '@/features/orders/order/operations/closedShop';
import {ownTestOrderIds} from '@/features/orders/order/ownTestOrderIds';
import {isCooking} from '@/shared/orders/orderEnd';
import type {OrderDetail} from '@/shared/orders/orderRecord';
import type {Business} from '@/store/business';
import {hasPermissionByNamespaceId} from '@/store/permissionSelectors';
import type {AppThunk} from '@/store/types';

import {
  trackImpressCancelOrder,
  trackPressCancelOrderButton,
  trackPressCancelOrderCloseButton,
  trackPressCancelOrderConfirmButton,
} from '../../editTracker';
import {isBeingEdited} from '../../finishEdit';

const {OUT_OF_STOCK} = PREDEFINED_REASONS;

/** Asks staff to confirm the cancellation, or says why only support can cancel the order. */
export const askToCancel =
  (order: OrderDetail, restaurant: Business, cancel: () => void): AppThunk =>
  dispatch => {
    // Tracked before the check below, so presses that end at support count as well.
    trackPressCancelOrderButton();
    // Only `undefined` means that staff may cancel the order themselves.
    const refusal = getReasonForSupport(order, restaurant);
    if (refusal !== undefined) {
      dispatch(askToContactSupport(refusal));
      return;
    }
    dispatch(
      confirmCancellation(order, {
        onClose: trackPressCancelOrderCloseButton,
        onConfirm: cancel,
        impressionTracker: trackImpressCancelOrder,
      }),
    );
  };

/**
 * Cancels the order since items have run out. Then opens the page on which staff mark sold-out items, if they may do
 * that.
 */
export const cancelSoldOutOrder =
  (order: OrderDetail, restaurant: Business): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    trackPressCancelOrderConfirmButton();
    const successText = getCancelledText(order, restaurant);
    // The status before the cancellation decides which request is built; both carry the
    // out-of-stock reason.
    const isAccepted = isCooking(order.orderStatus);
    const request = isAccepted
      ? buildCancelRequestAfterAccept(order, OUT_OF_STOCK)
      : buildCancelRequestWithoutCall(OUT_OF_STOCK);
    // Without a success, the steps below are skipped: no toast appears and the editor stays open
    // with its cart.
    if (!(await dispatch(cancelOrder(order, request)))) return;
    dispatch(showOrderCancelledToast(order, successText));

    // Staff may have left the editor while the request ran. They still get the toast, but aren't
    // moved away from the page they are on now. `getState()` is called after the wait to see the
    // present state.
    if (!isBeingEdited(getState(), order)) return;
    // Close the editor without a question about unsaved changes.
    runWithoutUnsavedCheck(goBack);
    // The permission is looked up for this restaurant's namespace. Without it, or for one of the
    // `ownTestOrderIds`, staff go straight to the order page.
    const canMarkSoldOut = hasPermissionByNamespaceId(getState(), 'MENU_UPDATE_STATUS', restaurant.namespace?.id);
    if (canMarkSoldOut && !ownTestOrderIds.has(order.id)) {
      // `showOrderCancelledToast` has shown the toast already.
      navigate('outOfStock', {popTo: 'order', restaurant, hideToast: true});
    } else {
      navigate('order');
    }
  };
