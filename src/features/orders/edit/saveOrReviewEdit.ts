import {ORDER_STATUS} from '@/base/constants/orders';
import {execPromise} from '@/base/execPromise';
import {fireAndForget} from '@/base/fireAndForget';
import {navigate} from '@/base/navigate';
import {settleOrTimeOut} from '@/base/settleOrTimeOut';
import {showFailureWithTitle} from '@/base/showFailure';
import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';
import {handleAcceptedByOthers} from '@/features/orders/order/acceptance';
import {awaitEdit, getTicketHold, holdTicketUntilEdited, sendEdited} from '@/features/orders/order/editedTickets';
import {getFailureTitle} from '@/features/orders/order/getFailureTitle';
import {actionsOrder} from '@/features/orders/order/operations/order';
import {actionsOrderDetail} from '@/features/orders/order/operations/orderDetail';
import {actionsOrderDetailPage} from '@/features/orders/order/operations/orderDetailPage';
import {EDIT_ORDER_ORIGIN, type EditOrderOrigin} from '@/features/orders/order/operations/orderGates';
import {selectConfirmsSoldOutItems} from '@/features/orders/order/reviseCancelOutOfStock';
import {t} from '@/i18n/i18n';
import {isServerUnavailable} from '@/services/graphql/errors';
import type {EditOrderSummaryQuery, UpdateFoodOrderItemInput} from '@/services/graphql/types.generated';
import {idsOf, type OrderDetail} from '@/shared/orders/orderRecord';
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
  type EditStatus,
  editAgainButtonTracking,
  trackSaveEditOrderPress,
} from './editTracker';
import {finishEdit, isBeingEdited} from './finishEdit';
import {getRemovedOrReducedItems, type MissingItems} from './missingItems';
import {mapEditOrderRequest, mapSummaryRequest} from './requests';
import {isPastEditing} from './useOrderOrLeave';

export type EditSummary = AnswerPart<EditOrderSummaryQuery, ['my', 'getEditOrderSummary']>;

export type CatchUp = (now: OrderDetail) => boolean;

type Edit = {
  /** As staff know it: of what others did since then they are told first. */
  known: OrderDetail;
  /** As staff have seen it last. */
  before: OrderDetail;
  /** Shows staff what somebody else has changed since. Answers whether there is something. */
  catchUp: CatchUp;
  order: OrderDetail;
  restaurant: Business;
  cart: Cart;
  origin?: EditOrderOrigin;
  popTo?: string;
};

/** What may have run out, for those who may switch it off. Only an edit in place of a cancellation tells. */
function findMissing(state: RootState, {before, restaurant, cart, origin}: Edit): MissingItems | undefined {
  const isAsked =
    origin === EDIT_ORDER_ORIGIN.CANCEL_ORDER &&
    selectConfirmsSoldOutItems(state) &&
    hasPermissionByNamespaceId(state, 'MENU_UPDATE_STATUS', restaurant.namespace?.id);
  if (!isAsked) return undefined;
  const missing = getRemovedOrReducedItems(cartOf(before), cart);
  return Object.values(missing).some(ids => ids.length > 0) ? missing : undefined;
}

const isNew = ({orderStatus}: OrderDetail) => orderStatus === ORDER_STATUS.CREATED;

/** The customer's discount doesn't go with anything that is left. */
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

const showEditFailure = (order: OrderDetail, failure: unknown) =>
  showFailureWithTitle(getFailureTitle('edit', order), failure);

/** Whether the order is still what staff have edited. The customer pays for it: nobody's change is undone unseen. */
export const checkUnchanged =
  (order: OrderDetail, catchUp: CatchUp): AppThunk<Promise<boolean>> =>
  async dispatch => {
    const [now, failure] = await execPromise(dispatch(actionsOrderDetail.getOnlineOrderDetailById(idsOf(order))));
    showEditFailure(order, failure);
    return now !== undefined && !isPastEditing(now) && !catchUp(now);
  };

/**
 * Staff accept a new order with its edit, and no sooner: until then they may cancel it as they like. Gives whether the edit may
 * go out. `known`: the order as staff know it. `isEdited`: whether its ticket waits for that.
 */
const acceptIfNew =
  (known: OrderDetail, mustTicketWait?: () => boolean): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const now = getState().orderDetail.value;
    if (now?.id !== known.id) return false;
    if (!isNew(known)) return true;
    // A press that still waits for its answer hasn't accepted it.
    const isAcceptedHere = !isNew(now) && getTicketHold(known.id) !== undefined;
    if (isAcceptedHere) return true;
    if (!isNew(now)) {
      // There may be a ticket of the order as it was: an edit is to bring another one.
      void holdTicketUntilEdited(known.id);
      fireAndForget(handleAcceptedByOthers(now));
      return false;
    }
    // An acceptance that will only show later brings no order. The edit is wanted all the same.
    const isInEditor = () => isBeingEdited(getState(), known);
    const [, refusal] = await execPromise(
      dispatch(actionsOrderDetailPage.updateOrderStatus(ORDER_STATUS.IN_PROGRESS, mustTicketWait ?? isInEditor)),
    );
    if (refusal) return false;
    // Staff go on from the accepted order, whatever comes of the edit.
    await settleOrTimeOut(dispatch(actionsOrderDetail.getOnlineOrderDetailById(idsOf(known))));
    return true;
  };

/** The saved order, or nothing: then staff have been told why. */
export const sendEdit =
  (
    known: OrderDetail,
    order: OrderDetail,
    data: UpdateFoodOrderItemInput,
  ): AppThunk<Promise<OrderDetail | null | undefined>> =>
  async dispatch => {
    if (!(await dispatch(acceptIfNew(known, () => awaitEdit(known.id))))) return undefined;
    const send = () => dispatch(actionsOrderDetail.editOrderById({...idsOf(order), data}));
    const [saved, failure] = await execPromise(sendEdited(order, send));
    if (!failure) return saved;
    // The rider may have left with it just now: the editor closes then, and says so.
    const [now] = await settleOrTimeOut(dispatch(actionsOrderDetail.getOnlineOrderDetailById(idsOf(order))));
    if (!now || !isPastEditing(now)) showEditFailure(order, failure);
    return undefined;
  };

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

/** Saves the edit at once when it costs the customer nothing. Else staff read first what it does, or why it can't be. */
export const saveOrReviewEdit =
  (edit: Edit): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const {known, before, order, cart, catchUp, popTo} = edit;
    customTrackEvent({ec: 'editOrderConfirm', ea: EVENT_ACTION.click, el: 'editOrder'});
    if (!(await dispatch(checkUnchanged(order, catchUp)))) return;
    if (!isBeingEdited(getState(), order)) return;
    const isTestMode = Boolean(getState().userSettings.value?.testingMode);
    const request = mapSummaryRequest(order.id, cart, isTestMode);
    const loadSummary = () => execPromise(dispatch(actionsOrder.getEditOrderSummary(request)));
    let [response, failure] = await loadSummary();
    // It may price the edits of accepted orders only.
    const isRefusedAsNew =
      failure && !isServerUnavailable(failure) && getState().orderDetail.value?.orderStatus === ORDER_STATUS.CREATED;
    if (isRefusedAsNew) {
      if (!(await dispatch(acceptIfNew(known)))) return;
      [response, failure] = await loadSummary();
    }
    showEditFailure(order, failure);
    const summary = response?.getEditOrderSummary;
    if (!summary || !isBeingEdited(getState(), order)) return;

    const missing = findMissing(getState(), edit);
    const data = mapEditOrderRequest(order.id, cart);
    const editStatus = getEditStatus(summary);
    trackSaveEditOrderPress(editStatus);
    switch (editStatus) {
      case 'paymentInvalid':
        navigate('walletError', {error: summary});
        break;
      case 'editSuccess':
        if (await dispatch(sendEdit(known, order, data))) dispatch(finishEdit({order: before, popTo, missing}));
        break;
      case 'editFailMenu':
        dispatch(showCannotUpdateCart(edit));
        break;
      case 'editFailPromo':
        navigate('editOrderSummary', {summary, editOrderData: data, popTo, missing, catchUp, known});
        break;
    }
  };

/** Also a save that failed may have accepted the order. What others did since then staff haven't read yet. */
export function markAcceptedBySave(known: OrderDetail, now?: OrderDetail): OrderDetail {
  const isJustAccepted = isNew(known) && now !== undefined && !isNew(now);
  return isJustAccepted ? {...known, orderStatus: ORDER_STATUS.IN_PROGRESS} : known;
}
