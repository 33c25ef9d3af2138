import {getCurrentRoute, goBack, navigate, navigationRef, openRoute} from '@/base/navigate';
import {runWithoutUnsavedCheck} from '@/base/unsavedCheck';
import {ownTestOrderIds} from '@/features/orders/order/ownTestOrderIds';
import {eventDisableOrderItemConfirmation} from '@/features/orders/order/state/disableOrderItemConfirmation';
import {t} from '@/i18n/i18n';
import type {OrderDetail} from '@/shared/orders/orderRecord';
import {getOrderLabel} from '@/shared/orders/shortOrderNumber';
import type {AppThunk, RootState} from '@/store/types';
import {actionsToast} from '@/ui/operations/toast';

import type {ReducedItems} from './reducedItems';

const editScreens = ['editOrder', 'editOrderSummary'];

/** The screens to close after a save. An edit may have begun as a cancellation, whose screens then lie below. */
const screensToClose = [...editScreens, 'orderCancel', 'orderCancelConfirm'];

/**
 * True if staff are still editing this order. Check this after each response: they may have left, or opened another
 * order.
 */
export const isBeingEdited = ({orderDetail}: RootState, {id}: OrderDetail) =>
  orderDetail.value?.id === id && editScreens.includes(getCurrentRoute());

export type FinishedEdit = {
  /** The order before the edit. */
  before: OrderDetail;
  /** The screen to return to. By default the order's page. */
  popTo?: string;
  /** Items that may have run out. Staff are asked about them. */
  reducedItems?: ReducedItems;
};

/** Opens the page that asks which of these items to switch off on the menu. */
const askAboutSoldOutItems =
  (before: OrderDetail, reducedItems: ReducedItems): AppThunk =>
  dispatch => {
    dispatch(eventDisableOrderItemConfirmation.setOutOfStockOrder(before));
    dispatch(eventDisableOrderItemConfirmation.setOutOfStockItemIds(reducedItems.menuItems));
    dispatch(eventDisableOrderItemConfirmation.setOutOfStockStructuredItemIds(reducedItems.structuredItems));
    dispatch(eventDisableOrderItemConfirmation.setOutOfStockPromotionItemIds(reducedItems.promotionItems));
    navigate('disableOrderItemConfirmation');
  };

/** Closes the editor after a save. Then asks about the items that may have run out. */
export const finishEdit =
  ({before, popTo = 'orderDetail', reducedItems}: FinishedEdit): AppThunk =>
  (dispatch, getState) => {
    // With an e-payment, the customer may have to pay more first. Staff then get this message after the payment. But
    // the page about sold-out items never opens without the message.
    const mayAwaitPayment = before.payment?.epayment && !reducedItems;
    if (!mayAwaitPayment) {
      dispatch(actionsToast.show(t('order.editOrder.toast.editSuccess', {value: getOrderLabel(before)})));
    }
    if (!isBeingEdited(getState(), before)) return;
    runWithoutUnsavedCheck(() => {
      while (screensToClose.includes(getCurrentRoute()) && navigationRef.canGoBack()) goBack();
      openRoute(popTo, {orderId: before.id, businessId: before.business?.id});
    });
    if (reducedItems && !ownTestOrderIds.has(before.id)) dispatch(askAboutSoldOutItems(before, reducedItems));
  };
