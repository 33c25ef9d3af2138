import {getCurrentRoute, goBack, navigate, navigationRef, openRoute, runWithoutUnsavedCheck} from '@/base/navigate';
import {ownTestOrderIds} from '@/features/orders/order/ownTestOrderIds';
import {eventDisableOrderItemConfirmation} from '@/features/orders/order/state/disableOrderItemConfirmation';
import {t} from '@/i18n/i18n';
import type {OrderDetail} from '@/shared/orders/orderRecord';
import {getOrderLabel} from '@/shared/orders/shortOrderNumber';
import type {AppThunk, RootState} from '@/store/types';
import {actionsToast} from '@/ui/operations/toast';

import type {MissingItems} from './missingItems';

const editScreens = ['editOrder', 'editOrderSummary'];

/** Nobody comes back to a saved edit, nor to the cancellation in whose place it was. */
const screensToClose = [...editScreens, 'orderCancel', 'orderCancelConfirm'];

/** Answers can come after staff have left, for another order maybe: they have given this edit up. */
export const isBeingEdited = ({orderDetail}: RootState, {id}: OrderDetail) =>
  orderDetail.value?.id === id && editScreens.includes(getCurrentRoute());

export type FinishedEdit = {
  /** As it was before the edit. */
  order: OrderDetail;
  /** The screen from which the edit began; the order's unless given. */
  popTo?: string;
  /** What staff are asked about: it may have run out. */
  missing?: MissingItems;
};

/** Asks which of the items are to be switched off on the menu. */
const confirmSoldOutItems =
  ({order, missing}: {order: OrderDetail; missing: MissingItems}): AppThunk =>
  dispatch => {
    dispatch(eventDisableOrderItemConfirmation.setOutOfStockOrder(order));
    dispatch(eventDisableOrderItemConfirmation.setOutOfStockItemIds(missing.menuItems));
    dispatch(eventDisableOrderItemConfirmation.setOutOfStockStructuredItemIds(missing.structuredItems));
    dispatch(eventDisableOrderItemConfirmation.setOutOfStockPromotionItemIds(missing.promotionItems));
    navigate('disableOrderItemConfirmation');
  };

/** Says that the edit is saved, and leaves it. */
export const finishEdit =
  ({order, popTo = 'orderDetail', missing}: FinishedEdit): AppThunk =>
  (dispatch, getState) => {
    if (missing || !order.payment?.epayment) {
      dispatch(actionsToast.show(t('order.editOrder.toast.editSuccess', {value: getOrderLabel(order)})));
    }
    if (!isBeingEdited(getState(), order)) return;
    runWithoutUnsavedCheck(() => {
      while (screensToClose.includes(getCurrentRoute()) && navigationRef.canGoBack()) goBack();
      openRoute(popTo, {orderId: order.id, businessId: order.business?.id});
    });
    if (missing && !ownTestOrderIds.has(order.id)) dispatch(confirmSoldOutItems({order, missing}));
  };
