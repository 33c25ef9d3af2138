/*
 * Takes the open order from the store and either explains in an alert that an order paid with
 * WeChat Pay can't be edited, or passes its id on to the check for editing.
 */
import {PAYMENT_METHOD} from '@/base/constants/orders';
import {actionsOrderDetail} from '@/features/orders/order/operations/orderDetail';
import type {EditOrderOrigin} from '@/features/orders/order/operations/orderGates';
import {t} from '@/i18n/i18n';
import {actionsAlert} from '@/store/operations/alert';
import type {AppThunk} from '@/store/types';

/** Opens the editor of the open order, or tells why it can't be edited. */
export const editOpenOrder =
  (origin?: EditOrderOrigin): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    // Read when the thunk runs, so it is the order open at that moment; without one nothing
    // happens.
    const order = getState().orderDetail.value;
    if (!order) return;
    if (order.payment?.method === PAYMENT_METHOD.WECHAT_PAY) {
      dispatch(
        actionsAlert.setCustomAlert(t('order.cannotEditPopup.title'), t('order.cannotEditPopup.description'), [
          {text: t('order.cannotEditPopup.understand')},
        ]),
      );
      return;
    }
    await dispatch(actionsOrderDetail.onCheckCanEditOrder({id: order.id, skipConfirm: true, origin}));
  };
