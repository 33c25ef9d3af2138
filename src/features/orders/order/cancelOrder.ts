import {ORDER_STATUS} from '@/base/constants/orders';
import {execPromise} from '@/base/execPromise';
import {t} from '@/i18n/i18n';
import {isCancelled} from '@/shared/orders/orderEnd';
import type {OrderDetail} from '@/shared/orders/orderRecord';
import {actionsAlert} from '@/store/operations/alert';
import type {AppThunk} from '@/store/types';
import type {CancelRequest} from './cancelReasons';
import {oneChangeAtATime} from './oneChangeAtATime';
import {actionsOrder} from './operations/order';
import {tellOvertaken} from './overtaken';
import {eventAsyncOrder} from './state/asyncOrder';

/** Asks staff once more: nothing brings a cancelled order back. */
export const confirmCancellation = (onClose: () => void, onConfirm: () => void, impressionTracker?: () => void) =>
  actionsAlert.setCustomAlert(
    t('order.alertCancelOrder.title'),
    t('order.alertCancelOrder.description'),
    [
      {text: t('common.close'), onPress: onClose},
      {text: t('common.confirm'), onPress: onConfirm},
    ],
    undefined,
    undefined,
    impressionTracker,
  );

/**
 * Whether the server has taken the cancellation. If not, staff have been told why: nothing that follows may happen.
 * Where it will only show later the rest follows all the same, or a shop that is closed would get more orders. `order`: as
 * it was when staff were asked. If it was new, and somebody cooks it by now, its cancellation costs more.
 */
export const cancelOrder =
  ({id, orderStatus}: OrderDetail, request: CancelRequest): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const now = getState().orderDetail.value;
    const isAccepted = now?.id === id && now.orderStatus !== ORDER_STATUS.CREATED && !isCancelled(now.orderStatus);
    if (orderStatus === ORDER_STATUS.CREATED && isAccepted) {
      dispatch(tellOvertaken(now));
      return false;
    }
    const change = async () => {
      await dispatch(actionsOrder.updateStatus(id, {status: ORDER_STATUS.CANCELED_OWNER, ...request}));
      return true;
    };
    const [isTaken] = await execPromise(oneChangeAtATime(id, change));
    if (!isTaken) return false;
    // What follows says that the order is cancelled.
    dispatch(eventAsyncOrder.closeBottomSheet());
    return true;
  };
