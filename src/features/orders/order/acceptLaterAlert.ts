import {showFailureWithTitle} from '@/base/showFailure';
import {t} from '@/i18n/i18n';
import type {OrderDetail} from '@/shared/orders/orderRecord';
import {getOrderLabel} from '@/shared/orders/shortOrderNumber';
import {actionsAlert} from '@/store/operations/alert';
import type {AlertButton} from '@/store/state/customAlert';
import type {AppThunk} from '@/store/types';
import {getFailureTitle} from './getFailureTitle';

/** The open "will be accepted later" alerts by order id, each as its buttons. */
const acceptLaterAlerts = new Map<number, AlertButton[]>();

/**
 * Tells staff why the order couldn't be accepted. Without a failure, they read that the result isn't known yet, and
 * that the app goes on trying.
 */
export const tellNotAccepted =
  (order: OrderDetail, failure?: unknown): AppThunk =>
  dispatch => {
    if (failure) {
      showFailureWithTitle(getFailureTitle('accept', order), failure);
      return;
    }
    const description = t('order.acceptLater.description', {value: getOrderLabel(order)});
    const buttons = [{text: t('common.close')}];
    acceptLaterAlerts.set(order.id, buttons);
    dispatch(actionsAlert.setCustomAlert(t('order.acceptLater.title'), description, buttons));
  };

/** Closes the alert of `tellNotAccepted` once the order is accepted, or can't be accepted any more. */
export function closeAcceptLaterAlert(orderId: number): AppThunk {
  return dispatch => {
    const buttons = acceptLaterAlerts.get(orderId);
    if (buttons) dispatch(actionsAlert.closeCustomAlert(buttons));
    acceptLaterAlerts.delete(orderId);
  };
}
