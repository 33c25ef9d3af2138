/*
 * Takes an edit from the press on save to its outcome. It may first accept the order, then asks
 * the server for a summary of what the edit does to prices and discounts, and that summary alone
 * picks the way on: an error screen, a save at once, an alert that refuses the cart, or a screen
 * that shows the summary. Each step waits for the one before, and a missing answer or an edit that
 * has ended meanwhile stops the flow before a save.
 */
import {ORDER_STATUS} from '@/base/constants/orders';
import {execPromise} from '@/base/execPromise';
import {navigate} from '@/base/navigate';
import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';
import {actionsOrder} from '@/features/orders/order/operations/order';
import {actionsOrderDetail} from '@/features/orders/order/operations/orderDetail';
import {actionsOrderDetailPage} from '@/features/orders/order/operations/orderDetailPage';
import {EDIT_ORDER_ORIGIN, type EditOrderOrigin} from '@/features/orders/order/operations/orderGates';
import {selectReviseCancelOrderOutOfStock} from '@/features/orders/order/reviseCancelOutOfStock';
import {t} from '@/i18n/i18n';
import type {EditOrderSummaryQuery, UpdateFoodOrderItemInput} from '@/services/graphql/types.generated';
import type {OrderDetail} from '@/shared/orders/orderRecord';
import {startSalesforceChat} from '@/shared/support/supportChat';
import type {AnswerPart} from '@/store/answerPart';
import type {Business} from '@/store/business';
import {actionsAlert} from '@/store/operations/alert';
import {hasPermissionByNamespaceId} from '@/store/permissionSelectors';
import type {AppThunk, RootState} from '@/store/types';

import {type Cart, cartOf} from './cart';
import {
  cancelOrderButtonTracking,
  cannotUpdateEditAlertTracking,
  editAgainButtonTracking,
  trackSaveEditOrderPress,
} from './editTracker';
import {finishEdit, isBeingEdited} from './finishEdit';
import {getRemovedOrReducedItems, type MissingItems} from './missingItems';
import {mapEditOrderRequest, mapSummaryRequest} from './requests';

export type EditSummary = AnswerPart<EditOrderSummaryQuery, ['my', 'getEditOrderSummary']>;

type Edit = {
  /** As it was when the edit began. */
  before: OrderDetail;
  /**
   * Supplies the id and status for the requests, while `before` is only compared with the cart and
   * handed to `finishEdit`.
   */
  order: OrderDetail;
  restaurant: Business;
  cart: Cart;
  origin?: EditOrderOrigin;
  popTo?: string;
};

/** What may have run out, for those who may switch it off. Only an edit in place of a cancellation tells. */
function findMissing(state: RootState, {before, restaurant, cart, origin}: Edit): MissingItems | undefined {
  // All three conditions have to hold, so an edit that began in another way gives undefined even
  // if dishes were taken off.
  const isAsked =
    origin === EDIT_ORDER_ORIGIN.CANCEL_ORDER &&
    selectReviseCancelOrderOutOfStock(state) &&
    hasPermissionByNamespaceId(state, 'MENU_UPDATE_STATUS', restaurant.namespace?.id);
  if (!isAsked) return undefined;
  const missing = getRemovedOrReducedItems(cartOf(before), cart);
  // One filled list is enough: with 0, 1 and 0 ids the whole object is returned, with only empty
  // lists undefined. Callers can therefore test the result itself.
  return Object.values(missing).some(ids => ids.length > 0) ? missing : undefined;
}

/** The customer's discount doesn't go with anything that is left. */
const refuseCart =
  ({order, restaurant}: Edit): AppThunk =>
  dispatch => {
    cannotUpdateEditAlertTracking();
    // This doesn't cancel the order by itself. It opens a support chat about the cancellation.
    const cancel = () => {
      cancelOrderButtonTracking();
      startSalesforceChat({restaurant, order, useCase: 'CANCEL_ORDER'});
    };
    dispatch(
      actionsAlert.setCustomAlert(t('editOrder.cannotUpdateCart.title'), t('editOrder.cannotUpdateCart.description'), [
        {text: t('editOrder.cannotUpdateCart.editAgain'), onPress: editAgainButtonTracking},
        {text: t('editOrder.cannotUpdateCart.cancelOrder'), onPress: cancel},
      ]),
    );
  };

/** The saved order, or nothing: then staff have been told why. */
export const sendEdit =
  (order: OrderDetail, data: UpdateFoodOrderItemInput): AppThunk<Promise<OrderDetail | null | undefined>> =>
  async dispatch => {
    // An order without a loaded business still has the id of its restaurant, which is used
    // instead.
    const businessId = order.business?.id ?? order.restaurantId;
    const [saved] = await execPromise(
      dispatch(actionsOrderDetail.editOrderById({businessId, orderId: order.id, data})),
    );
    return saved;
  };

/** Saves the edit at once when it costs the customer nothing. Else staff read first what it does, or why it can't be. */
export const saveEdit =
  (edit: Edit): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const {before, order, cart, origin, popTo} = edit;
    customTrackEvent({ec: 'editOrderConfirm', ea: EVENT_ACTION.click, el: 'editOrder'});

    // The acceptance has to be finished before the summary is requested. Orders with another
    // status, or edits with another origin, skip it.
    if (origin === EDIT_ORDER_ORIGIN.CONTACT_CUSTOMER_REASON && order.orderStatus === ORDER_STATUS.CREATED) {
      // An acceptance that will only show later brings no order. The edit is wanted all the same.
      const [, refusal] = await execPromise(
        dispatch(actionsOrderDetailPage.updateOrderStatus(ORDER_STATUS.IN_PROGRESS)),
      );
      // A refused acceptance ends the whole attempt: no summary is loaded and nothing is saved.
      if (refusal) return;
    }
    const isTestMode = Boolean(getState().userSettings.value?.testingMode);
    const [answer] = await execPromise(
      dispatch(actionsOrder.getEditOrderSummary(mapSummaryRequest(order.id, cart, isTestMode))),
    );
    const summary = answer?.getEditOrderSummary;
    // The state is read afresh, because staff may have left the edit while the requests were
    // running. Without this check, an alert or screen could appear for an edit that is over.
    if (!summary || !isBeingEdited(getState(), order)) return;

    const missing = findMissing(getState(), edit);
    const data = mapEditOrderRequest(order.id, cart);
    // The order of these checks matters: an invalid price wins over any lost discount. Only an
    // explicit false counts, so a null or missing value goes on to the next check.
    if (summary.isValidEditPrice === false) {
      trackSaveEditOrderPress('paymentInvalid');
      navigate('walletError', {error: summary});
    } else if (
      summary.unavailableMinimumPurchasePromotions.length === 0 &&
      summary.unavailableCoupons.length === 0 &&
      summary.unavailablePromotionItems.length === 0
    ) {
      trackSaveEditOrderPress('editSuccess');
      // `finishEdit` runs only if the save has returned an order. After a failed save the edit
      // isn't finished.
      if (await dispatch(sendEdit(order, data))) dispatch(finishEdit({order: before, popTo, missing}));
    } else if (
      summary.items.length === 0 &&
      summary.promotionItems.length === 0 &&
      summary.structuredOrderItems.length === 0
    ) {
      // At least one discount is lost if this branch is reached. One lost coupon and no items left
      // in the three lists lead here, while the same coupon with one dish left leads to the
      // summary screen.
      trackSaveEditOrderPress('editFailMenu');
      dispatch(refuseCart(edit));
    } else {
      trackSaveEditOrderPress('editFailPromo');
      // Nothing is saved here. The prepared request goes along to the screen, with what
      // `finishEdit` would otherwise have got.
      navigate('editOrderSummary', {summary, editOrderData: data, popTo, missing});
    }
  };
