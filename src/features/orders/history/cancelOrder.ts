import {ORDER_STATUS} from '@/base/constants/orders';
import {execPromise} from '@/base/execPromise';
import {oneChangeAtATime} from '@/features/orders/inbox/oneChangeAtATime';
import {actionsOrder} from '@/features/orders/inbox/operations/order';
import {eventAsyncOrder} from '@/features/orders/inbox/state/asyncOrder';
import type {OrderDetail} from '@/shared/orders/orderRecord';
import type {AppThunk} from '@/store/types';

import type {CancelRequest} from './cancelReasons';

/**
 * Whether the server has taken the cancellation. If not, staff have been told why: nothing that follows may happen.
 * Where it will only show later the rest follows all the same, or a shop that is closed would get more orders.
 */
export const cancelOrder =
  ({id}: OrderDetail, request: CancelRequest): AppThunk<Promise<boolean>> =>
  async dispatch => {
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
