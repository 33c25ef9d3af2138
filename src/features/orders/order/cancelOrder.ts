import {ORDER_STATUS} from '@/base/constants/orders';
import {execPromise} from '@/base/execPromise';
import {settleOrTimeOut} from '@/base/settleOrTimeOut';
import {t} from '@/i18n/i18n';
import {idsOf, type OrderDetail} from '@/shared/orders/orderRecord';
import {getOrderLabel} from '@/shared/orders/shortOrderNumber';
import {actionsAlert} from '@/store/operations/alert';
import type {AppThunk} from '@/store/types';
import type {CancelRequest} from './cancelRequest';
import {changeOrderUnlessBusy} from './changeOrderUnlessBusy';
import {actionsOrder} from './operations/order';
import {actionsOrderDetail} from './operations/orderDetail';
import {tellIfOvertaken} from './overtaken';
import {ownTestOrderIds} from './ownTestOrderIds';
import {eventAsyncOrder} from './state/asyncOrder';

type ConfirmOptions = {
  onClose: () => void;
  onConfirm: () => void;
  /** For a cancellation that also closes the shop: the text that tells staff so. */
  closingText?: string;
  impressionTracker?: () => void;
};

/** Asks staff to confirm a cancellation, which can't be undone. */
export const confirmCancellation = (
  order: OrderDetail,
  {onClose, onConfirm, closingText, impressionTracker}: ConfirmOptions,
) =>
  actionsAlert.setCustomAlert(
    `${getOrderLabel(order)}: ${t('order.alertCancelOrder.title')}`,
    [ownTestOrderIds.has(order.id) ? t('order.testOrderOnly') : closingText, t('order.alertCancelOrder.description')]
      .filter(Boolean)
      .join('\n'),
    [
      // Below a text about closing the shop, staff would take "Close" for the button that closes the shop.
      {text: t(closingText && !ownTestOrderIds.has(order.id) ? 'common.back' : 'common.close'), onPress: onClose},
      {text: t('common.confirm'), onPress: onConfirm},
    ],
    {impressionTracker},
  );

/**
 * Loads the order. Returns true if staff must not cancel it now: others have accepted the order since staff saw it as
 * `known`, its food has become ready, or its rider has come. An alert or a toast tells staff so.
 */
export const loadAndTellIfOvertaken =
  (known: OrderDetail): AppThunk<Promise<boolean>> =>
  async dispatch => {
    // Load the order, since the event of its last change may be late or lost.
    const [now] = await settleOrTimeOut(dispatch(actionsOrderDetail.getOnlineOrderDetailById(idsOf(known))));
    return dispatch(tellIfOvertaken(known, now));
  };

/**
 * Cancels an order.
 * - Returns true once the server has taken the request, even if the server cancels the order only later. A caller that
 *   also closes the shop must not wait for the order's new status: until the shop is closed, more orders may come.
 * - Returns false if the cancellation fails, after staff were told why, or if another change of the order is in flight.
 * `known`: the order as it was when staff began.
 */
export const cancelOrder =
  (known: OrderDetail, request: CancelRequest): AppThunk<Promise<boolean>> =>
  async dispatch => {
    const {id} = known;
    const change = async () => {
      if (await dispatch(loadAndTellIfOvertaken(known))) throw new Error('Others were faster');
      await dispatch(actionsOrder.updateStatus(id, {status: ORDER_STATUS.CANCELED_OWNER, ...request}));
      return true;
    };
    const [isTaken] = await execPromise(changeOrderUnlessBusy(id, change));
    if (!isTaken) return false;
    // If the server cancels the order only later, `updateStatus` opens a bottom sheet about the delay. Close the sheet,
    // since the caller tells staff that the order is cancelled.
    dispatch(eventAsyncOrder.closeBottomSheet());
    return true;
  };
