import {EPAYMENT_STATUS} from '@/base/constants/orders';
import {getCurrentRoute, navigate} from '@/base/navigate';
import {t} from '@/i18n/i18n';
import {hasLeftOrEnded} from '@/shared/orders/orderEnd';
import type {OrderDetail} from '@/shared/orders/orderRecord';
import {getShortOrderNumber} from '@/shared/orders/shortOrderNumber';
import type {AppThunk} from '@/store/types';
import {actionsToast} from '@/ui/operations/toast';
import {eventOrderUpdatePending} from '../state/orderUpdatePending';

export const isFailed = ({epaymentStatus}: Pick<OrderDetail, 'epaymentStatus'>) =>
  epaymentStatus === EPAYMENT_STATUS.FAILED;

/** Whether the customer still has to pay for an edit. Nobody waits for a card that was declined. */
export const isEditPaymentPending = (order: Pick<OrderDetail, 'updatePending' | 'epaymentStatus'>) =>
  Boolean(order.updatePending) && !isFailed(order);

/** Whether a part of the price is missing, also after a declined card. Once the order has left, staff can't help it. */
export const isPartlyUnpaid = (order: Pick<OrderDetail, 'updatePending' | 'orderStatus'>) =>
  Boolean(order.updatePending) && !hasLeftOrEnded(order.orderStatus);

/** Tells how an edit went, unless the user looks at an order: its detail shows that by itself. */
export const showToastEditOrderStatus =
  (order: OrderDetail): AppThunk =>
  dispatch => {
    if (getCurrentRoute() === 'orderDetail') return;
    const value = getShortOrderNumber(order.orderId, order.id);
    const text = t(isFailed(order) ? 'order.editOrder.toast.editFail' : 'order.editOrder.toast.editSuccess', {value});
    const openOrder = () => navigate('orderDetail', {orderId: order.id, businessId: order.business?.id});
    dispatch(actionsToast.show(text, undefined, t('order.editOrder.toast.viewMore'), openOrder));
  };

/** Edits of accepted orders that the server holds back until the customer has paid. */
export const actionsOrderUpdatePending = {
  /** Takes note of every order that comes from the server. A settled edit stays until the merchant has seen it. */
  updatePending:
    (order: OrderDetail): AppThunk =>
    (dispatch, getState) => {
      const {orderPendings} = getState().orderUpdatePending;
      const known = orderPendings.find(({id}) => id === order.id);
      const isPending = Boolean(order.updatePending);
      if (known ? !known.updatePending : !isPending) return;

      const hasNewlyFailed = isFailed(order) && !(known && isFailed(known));
      const entry = {id: order.id, updatePending: isPending, epaymentStatus: order.epaymentStatus};
      if (hasNewlyFailed || !isPending) dispatch(showToastEditOrderStatus(order));
      dispatch(
        eventOrderUpdatePending.updatePending(
          known ? orderPendings.map(held => (held === known ? entry : held)) : [...orderPendings, entry],
        ),
      );
    },

  removeUpdatePendingById:
    (orderId: number): AppThunk =>
    dispatch => {
      dispatch(eventOrderUpdatePending.removeUpdatePendingById(orderId));
    },
};
