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

/** Asks staff once more: nothing brings a cancelled order back. `closing`: what happens to the shop, too. */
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

/** Whether others have done something with the order of which staff have to know first: then they read it now. */
export const isKeptBack =
  (known: OrderDetail): AppThunk<Promise<boolean>> =>
  async dispatch => {
    // The event of what a colleague has just done may be late, or lost.
    const [now] = await settleOrTimeOut(dispatch(actionsOrderDetail.getOnlineOrderDetailById(idsOf(known))));
    return dispatch(tellIfOvertaken(known, now));
  };

/**
 * Whether the server has taken the cancellation. If not, staff have been told why: nothing that follows may happen.
 * Where it will only show later the rest follows all the same, or a shop that is closed would get more orders. `known`: as
 * it was when staff began, or were asked.
 */
export const cancelOrder =
  (known: OrderDetail, request: CancelRequest): AppThunk<Promise<boolean>> =>
  async dispatch => {
    const {id} = known;
    const change = async () => {
      if (await dispatch(isKeptBack(known))) throw new Error('Others were faster');
      await dispatch(actionsOrder.updateStatus(id, {status: ORDER_STATUS.CANCELED_OWNER, ...request}));
      return true;
    };
    const [isTaken] = await execPromise(changeOrderUnlessBusy(id, change));
    if (!isTaken) return false;
    // What follows says that the order is cancelled.
    dispatch(eventAsyncOrder.closeBottomSheet());
    return true;
  };
