import {PAYMENT_METHOD} from '@/base/constants/orders';
import {t} from '@/i18n/i18n';
import {actionsAlert} from '@/store/operations/alert';
import type {AppThunk} from '@/store/types';
import {actionsOrderDetail} from './orderDetail';
import type {EditOrderOrigin} from './orderGates';

/**
 * Opens the editor of the open order, or tells why it can't be edited. The calling page has to render `EditNotices`.
 */
export const editOpenOrder =
  (origin?: EditOrderOrigin): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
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
