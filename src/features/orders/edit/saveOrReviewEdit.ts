import {ORDER_STATUS} from '@/base/constants/orders';
import {execPromise} from '@/base/execPromise';
import {navigate} from '@/base/navigate';
import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';
import {actionsOrder} from '@/features/orders/order/operations/order';
import {EDIT_ORDER_ORIGIN, type EditOrderOrigin} from '@/features/orders/order/operations/orderGates';
import {selectConfirmsSoldOutItems} from '@/features/orders/order/soldOutConfirmation';
import {t} from '@/i18n/i18n';
import {isServerUnavailable} from '@/services/graphql/errors';
import type {EditOrderSummaryQuery} from '@/services/graphql/types.generated';
import type {OrderDetail} from '@/shared/orders/orderRecord';
import {startSalesforceChat} from '@/shared/support/supportChat';
import type {Business} from '@/store/business';
import {actionsAlert} from '@/store/operations/alert';
import {hasPermissionByNamespaceId} from '@/store/permissionSelectors';
import type {ResponsePart} from '@/store/responsePart';
import type {AppThunk, RootState} from '@/store/types';

import {type Cart, toCart} from './cart';
import {
  cancelOrderButtonTracking,
  cannotUpdateEditAlertTracking,
  type EditStatus,
  editAgainButtonTracking,
  trackSaveEditOrderPress,
} from './editTracker';
import {finishEdit, isBeingEdited} from './finishEdit';
import {getRemovedOrReducedItems, type ReducedItems} from './reducedItems';
import {mapEditOrderRequest, mapSummaryRequest} from './requests';
import {acceptIfNew, type CatchUp, isNew, reloadAndCheckUnchanged, sendEdit, showEditFailureIfAny} from './sendEdit';

// Saves an edit. Others may accept or edit the order meanwhile, and staff have to read that before a save. So `Edit`
// has three states of the order: `known`, `before` and `order`. They are the same if nobody else has changed the order.

export type EditSummary = ResponsePart<EditOrderSummaryQuery, ['my', 'getEditOrderSummary']>;

type Edit = {
  /**
   * The order with the status that staff have last read. If others have accepted it since, an alert says so before a
   * save.
   */
  known: OrderDetail;
  /** The order with the dishes that staff have last seen. The difference to `cart` is the edit. */
  before: OrderDetail;
  catchUp: CatchUp;
  /** The order as it is now. */
  order: OrderDetail;
  restaurant: Business;
  cart: Cart;
  origin?: EditOrderOrigin;
  popTo?: string;
};

/**
 * Returns the items that may have run out. Undefined unless the edit has begun as a cancellation, and staff may switch
 * items off on the menu.
 */
function findReducedItems(state: RootState, {before, restaurant, cart, origin}: Edit): ReducedItems | undefined {
  const canAskStaff =
    origin === EDIT_ORDER_ORIGIN.CANCEL_ORDER &&
    selectConfirmsSoldOutItems(state) &&
    hasPermissionByNamespaceId(state, 'MENU_UPDATE_STATUS', restaurant.namespace?.id);
  if (!canAskStaff) return undefined;
  const reducedItems = getRemovedOrReducedItems(toCart(before), cart);
  return Object.values(reducedItems).some(ids => ids.length > 0) ? reducedItems : undefined;
}

/** Says that the cart can't be ordered: items with the platform's discount need full-price items beside them. */
const showCannotUpdateCart =
  ({order, restaurant}: Edit): AppThunk =>
  dispatch => {
    cannotUpdateEditAlertTracking();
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

/** Returns what the edit does to the order. */
function getEditStatus(summary: EditSummary): EditStatus {
  if (summary.isValidEditPrice === false) return 'paymentInvalid';
  const keepsDiscounts =
    summary.unavailableMinimumPurchasePromotions.length === 0 &&
    summary.unavailableCoupons.length === 0 &&
    summary.unavailablePromotionItems.length === 0;
  if (keepsDiscounts) return 'editSuccess';
  const isEmpty =
    summary.items.length === 0 && summary.promotionItems.length === 0 && summary.structuredOrderItems.length === 0;
  return isEmpty ? 'editFailMenu' : 'editFailPromo';
}

/**
 * Saves the edit if it costs the customer no discount. Otherwise shows staff what the customer loses, or why the edit
 * isn't possible. Returns true if it has called `acceptIfNew`: staff then know if the order is accepted.
 */
export const saveOrReviewEdit =
  (edit: Edit): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const {known, before, order, cart, catchUp, popTo} = edit;
    customTrackEvent({ec: 'editOrderConfirm', ea: EVENT_ACTION.click, el: 'editOrder'});
    if (!(await dispatch(reloadAndCheckUnchanged(order, catchUp)))) return false;
    if (!isBeingEdited(getState(), order)) return false;
    const isTestMode = Boolean(getState().userSettings.value?.testingMode);
    const request = mapSummaryRequest(order.id, cart, isTestMode);
    const loadSummary = () => execPromise(dispatch(actionsOrder.getEditOrderSummary(request)));
    let [response, failure] = await loadSummary();
    // The server may refuse to price the edit of a new order. Then accept the order first.
    const isRefusedAsNew =
      Boolean(failure) &&
      !isServerUnavailable(failure) &&
      getState().orderDetail.value?.orderStatus === ORDER_STATUS.CREATED;
    if (isRefusedAsNew) {
      const isInEditor = () => isBeingEdited(getState(), known);
      if (!(await dispatch(acceptIfNew(known, isInEditor)))) return true;
      [response, failure] = await loadSummary();
    }
    showEditFailureIfAny(order, failure);
    const summary = response?.getEditOrderSummary;
    if (!summary || !isBeingEdited(getState(), order)) return isRefusedAsNew;

    const reducedItems = findReducedItems(getState(), edit);
    const data = mapEditOrderRequest(order.id, cart);
    const editStatus = getEditStatus(summary);
    trackSaveEditOrderPress(editStatus);
    switch (editStatus) {
      case 'paymentInvalid':
        navigate('walletError', {error: summary});
        break;
      case 'editSuccess':
        if (await dispatch(sendEdit(known, order, data))) dispatch(finishEdit({before, popTo, reducedItems}));
        return true;
      case 'editFailMenu':
        dispatch(showCannotUpdateCart(edit));
        break;
      case 'editFailPromo':
        navigate('editOrderSummary', {summary, editOrderData: data, popTo, reducedItems, catchUp, known});
        break;
    }
    return isRefusedAsNew;
  };

/**
 * Returns `known` as accepted if the order was new, and isn't any more. Other changes are left out, since staff haven't
 * read them yet. Call this after a save that has tried to accept the order, even if the save has failed.
 */
export function markAcceptedBySave(known: OrderDetail, now?: OrderDetail): OrderDetail {
  const isJustAccepted = isNew(known) && now !== undefined && !isNew(now);
  return isJustAccepted ? {...known, orderStatus: ORDER_STATUS.IN_PROGRESS} : known;
}
