import {ORDER_STATUS} from '@/base/constants/orders';
import {execPromise} from '@/base/execPromise';
import {settleOrTimeOut} from '@/base/settleOrTimeOut';
import {t} from '@/i18n/i18n';
import {idsOf, type OrderDetail} from '@/shared/orders/orderRecord';
import {getOrderLabel} from '@/shared/orders/shortOrderNumber';
import {actionsAlert} from '@/store/operations/alert';
import type {AppThunk} from '@/store/types';
import type {CancelRequest} from './cancelReasons';
import {changeOrderUnlessBusy} from './changeOrderUnlessBusy';
import {actionsOrder} from './operations/order';
import {actionsOrderDetail} from './operations/orderDetail';
import {tellIfOvertaken} from './overtaken';
import {ownTestOrderIds} from './ownTestOrderIds';
import {eventAsyncOrder} from './state/asyncOrder';

/**
 * Asks staff to confirm a cancellation, which can't be undone. `closing`: a text that says how the shop closes, too.
 */
export const confirmCancellation = (
  order: OrderDetail,
  onClose: () => void,
  onConfirm: () => void,
  {closing, impressionTracker}: {closing?: string; impressionTracker?: () => void} = {},
) =>
  actionsAlert.setCustomAlert(
    `${getOrderLabel(order)}: ${t('order.alertCancelOrder.title')}`,
    [ownTestOrderIds.has(order.id) ? t('order.testOrderOnly') : closing, t('order.alertCancelOrder.description')]
      .filter(Boolean)
      .join('\n'),
    [
      {text: t('common.close'), onPress: onClose},
      {text: t('common.confirm'), onPress: onConfirm},
    ],
    {impressionTracker},
  );

/** Loads the order, and returns `tellIfOvertaken` for its newest state. */
export const tellIfOvertakenByNow =
  (known: OrderDetail): AppThunk<Promise<boolean>> =>
  async dispatch => {
    // The event of the change may be late, or lost.
    const [now] = await settleOrTimeOut(dispatch(actionsOrderDetail.getOnlineOrderDetailById(idsOf(known))));
    return dispatch(tellIfOvertaken(known, now));
  };

/**
 * Cancels an order. Returns false if that fails: staff have read why then. Returns true even if the server will only
 * apply the cancellation later: a caller that closes the shop has to go on then, or more orders would come.
 * `known`: the order as it was when staff began.
 */
export const cancelOrder =
  (known: OrderDetail, request: CancelRequest): AppThunk<Promise<boolean>> =>
  async dispatch => {
    const {id} = known;
    const change = async () => {
      if (await dispatch(tellIfOvertakenByNow(known))) throw new Error('Others were faster');
      await dispatch(actionsOrder.updateStatus(id, {status: ORDER_STATUS.CANCELED_OWNER, ...request}));
      return true;
    };
    const [isTaken] = await execPromise(changeOrderUnlessBusy(id, change));
    if (!isTaken) return false;
    // Close the message that the order will be cancelled later: the caller says that it is cancelled.
    dispatch(eventAsyncOrder.closeBottomSheet());
    return true;
  };
