import {ORDER_STATUS} from '@/base/constants/orders';
import {execPromise} from '@/base/execPromise';
import {oneChangeAtATime} from '@/features/order-inbox/oneChangeAtATime';
import {actionsOrder} from '@/features/order-inbox/operations/order';
import type {OrderDetail} from '@/features/order-inbox/orderRecord';
import type {AppThunk} from '@/store/types';

import type {CancelRequest} from './cancelReasons';

/** Whether the order is cancelled now. If not, staff have been told why: nothing that follows may happen. */
export const cancelOrder =
  ({id}: OrderDetail, request: CancelRequest): AppThunk<Promise<boolean>> =>
  async dispatch => {
    const change = () => dispatch(actionsOrder.updateStatus(id, {status: ORDER_STATUS.CANCELED_OWNER, ...request}));
    const [cancelled] = await execPromise(oneChangeAtATime(id, change));
    return Boolean(cancelled);
  };
