import {tryAgain} from '@/base/tryAgain';
import {withinTime} from '@/base/withinTime';
import {createSameUserCheck} from '@/services/api/sessionEnd';
import type {OrderIds} from '@/shared/orders/knownOrders';
import type {OrderDetail} from '@/shared/orders/orderRecord';
import {getStore} from '@/store/current';
import {actionsOrderDetail} from './operations/orderDetail';

/** Also files the order into its list. Staff who have it open go on with it meanwhile, unless they wait for this. */
export const loadOrder = async ({orderId, businessId}: OrderIds, isUnasked = true): Promise<OrderDetail | undefined> =>
  getStore().dispatch(actionsOrderDetail.getOnlineOrderDetailById({orderId, businessId, isUnasked}));

/** For a minute: fast at first, since most of what goes wrong is over at once. */
const PAUSES = [500, 1000, 1500, 2000, 6000, 12_000, 18_000, 20_000];

/**
 * The order of an event. The server may not know it yet, or not give it now: then it is asked again. Never fails, and
 * gives nothing when that doesn't help. `answer`: the first one. `isWanted`: whether to ask on.
 */
export async function loadOrderWithRetry<Known = OrderDetail>(
  ids: OrderIds,
  answer?: Promise<Known | undefined>,
  isWanted = createSameUserCheck(),
): Promise<Known | OrderDetail | undefined> {
  const ask = async () => {
    const order = await loadOrder(ids);
    if (!order) throw new Error('The server does not know the order yet');
    return order;
  };
  const order = await (answer ?? loadOrder(ids)).catch(() => undefined);
  return order ?? tryAgain(ask, PAUSES, isWanted).catch(() => undefined);
}

/** How long an order waits for its details before it rings or prints without them. */
const PATIENCE = 5000;

/** Fails when the details take too long. Nobody may miss the order for that. */
export const withOrderTimeout = <Details>(details: Promise<Details>) =>
  withinTime(details, PATIENCE, 'The details take too long');
