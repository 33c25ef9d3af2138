import {ORDER_STATUS} from '@/base/constants/orders';
import {execPromise} from '@/base/execPromise';
import {fireAndForget} from '@/base/fireAndForget';
import {isServerUnavailable} from '@/services/graphql/errors';
import {getGraphqlSdk} from '@/services/graphql/sdk';
import {hasEnded} from '@/shared/orders/orderEnd';
import type {AnyOrder} from '@/shared/orders/orderRecord';
import type {AppThunk} from '@/store/types';
import {forgetAddedItems} from '../alertStaff';
import {printAddedDishes} from '../furtherTickets';
import {loadOrderWithRetry} from '../loadOrder';
import {findShown, loadAfterFailure, reloadChanged, sendChange, tellFailedChange} from './statusChange';

/** Prints an addition, or asks about its ticket, if the order's newest state shows that it is accepted. */
async function printAddedOnceLoaded({id, business}: AnyOrder) {
  const order = business?.id ? await loadOrderWithRetry({orderId: id, businessId: business.id}) : undefined;
  if (order?.orderStatus === ORDER_STATUS.IN_PROGRESS) await printAddedDishes(order, false);
}

/** Accepts what a table has added to its order, and prints it. */
export const acceptAddedItems =
  (id: number): AppThunk<Promise<undefined>> =>
  async (dispatch, getState) => {
    const before = findShown(getState(), id);
    const mutation = async () =>
      (await getGraphqlSdk().dineInOrderAcceptAddItems({in: {id}}, {showDefaultAlert: false})).dineInOrderAcceptAddItems
        ?.data;
    const restoreAddedItems = forgetAddedItems(id);
    const [order = null, failure] = await execPromise(dispatch(sendChange(id, mutation)));
    if (failure) {
      const now = await dispatch(loadAfterFailure(before));
      const isAccepted = now?.orderStatus === ORDER_STATUS.IN_PROGRESS;
      if (isAccepted) {
        // Only the response was lost, or a colleague was faster.
        fireAndForget(printAddedDishes(now, false));
        return undefined;
      }
      if (!now || now.orderStatus === ORDER_STATUS.PENDING_ADD) restoreAddedItems();
      if (!now && before && isServerUnavailable(failure)) fireAndForget(printAddedOnceLoaded(before));
      dispatch(tellFailedChange({attempt: 'acceptAdded', failure, before, now, isOver: hasEnded}));
      throw failure;
    }
    dispatch(reloadChanged(order));
    if (order) fireAndForget(printAddedDishes(order, true));
    // Without an order, the response doesn't say what the table has added.
    else if (before) fireAndForget(printAddedOnceLoaded(before));
    return undefined;
  };
