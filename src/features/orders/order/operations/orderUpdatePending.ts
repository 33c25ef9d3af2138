import {EPAYMENT_STATUS} from '@/base/constants/orders';
import {getCurrentRoute, navigate} from '@/base/navigate';
import {t} from '@/i18n/i18n';
import {hasLeftOrEnded} from '@/shared/orders/orderEnd';
import type {OrderDetail} from '@/shared/orders/orderRecord';
import {getShortOrderNumber} from '@/shared/orders/shortOrderNumber';
import type {AppThunk} from '@/store/types';
import {actionsToast} from '@/ui/operations/toast';
import {eventOrderUpdatePending} from '../state/orderUpdatePending';

export const hasPaymentFailed = ({epaymentStatus}: Pick<OrderDetail, 'epaymentStatus'>) =>
  epaymentStatus === EPAYMENT_STATUS.FAILED;

/** True while the customer's payment for an edit is open. False once it has failed. */
export const isEditPaymentPending = (order: Pick<OrderDetail, 'updatePending' | 'epaymentStatus'>) =>
  Boolean(order.updatePending) && !hasPaymentFailed(order);

/** Like `isEditPaymentPending`, but also true after a failed payment, and false once the order has left. */
export const isPartlyUnpaid = (order: Pick<OrderDetail, 'updatePending' | 'orderStatus'>) =>
  Boolean(order.updatePending) && !hasLeftOrEnded(order.orderStatus);

/** Shows the result of an edit in a toast, unless an order's page is open, which shows that itself. */
export const showToastEditOrderStatus =
  (order: OrderDetail): AppThunk =>
  dispatch => {
    if (getCurrentRoute() === 'orderDetail') return;
    const value = getShortOrderNumber(order.orderId, order.id);
    const text = t(hasPaymentFailed(order) ? 'order.editOrder.toast.editFail' : 'order.editOrder.toast.editSuccess', {
      value,
    });
    const openOrder = () => navigate('orderDetail', {orderId: order.id, businessId: order.business?.id});
    dispatch(actionsToast.show(text, undefined, t('order.editOrder.toast.viewMore'), openOrder));
  };

/** Edits of accepted orders that the server holds back until the customer has paid. */
export const actionsOrderUpdatePending = {
  /** Call this with every order from the server. A finished edit stays in the list until staff have seen the result. */
  updatePending:
    (order: OrderDetail): AppThunk =>
    (dispatch, getState) => {
      const {orderPendings} = getState().orderUpdatePending;
      const known = orderPendings.find(({id}) => id === order.id);
      const isPending = Boolean(order.updatePending);
      const hasPendingEdit = known ? known.updatePending : isPending;
      if (!hasPendingEdit) return;

      const hasNewlyFailed = hasPaymentFailed(order) && !(known && hasPaymentFailed(known));
      const entry = {id: order.id, updatePending: isPending, epaymentStatus: order.epaymentStatus};
      if (hasNewlyFailed || !isPending) dispatch(showToastEditOrderStatus(order));
      dispatch(
        eventOrderUpdatePending.updatePending(
          known ? orderPendings.map(edit => (edit === known ? entry : edit)) : [...orderPendings, entry],
        ),
      );
    },

  removeUpdatePendingById:
    (orderId: number): AppThunk =>
    dispatch => {
      dispatch(eventOrderUpdatePending.removeUpdatePendingById(orderId));
    },
};
