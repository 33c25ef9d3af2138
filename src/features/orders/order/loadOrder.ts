import {retryWithPauses} from '@/base/retryWithPauses';
import {withinTime} from '@/base/withinTime';
import {createSameUserCheck} from '@/services/api/sessionEnd';
import type {OrderIds} from '@/shared/orders/knownOrders';
import type {OrderDetail} from '@/shared/orders/orderRecord';
import {getStore} from '@/store/current';
import {actionsOrderDetail} from './operations/orderDetail';

/**
 * Loads an order, and stores it in its list. If somebody has changed the order since its ticket, also prints the change.
 * `showsSpinner`: on the order's page, if it is open.
 */
export const loadOrder = async (
  {orderId, businessId}: OrderIds,
  {showsSpinner = false} = {},
): Promise<OrderDetail | undefined> =>
  getStore().dispatch(
    actionsOrderDetail.getOnlineOrderDetailById({orderId, businessId, isInBackground: !showsSpinner}),
  );

/** Milliseconds between the attempts, a minute in all. The first pauses are short, since most failures end soon. */
const PAUSES = [500, 1000, 1500, 2000, 6000, 12_000, 18_000, 20_000];

/**
 * Loads an order, with retries for a minute, also if the server doesn't know it yet. Returns undefined after that.
 * Never fails.
 * `firstLoad`: a load that the caller has begun. `isWanted`: false ends the retries.
 */
export async function loadOrderWithRetry<FirstLoaded = OrderDetail>(
  ids: OrderIds,
  firstLoad?: Promise<FirstLoaded | undefined>,
  isWanted = createSameUserCheck(),
): Promise<FirstLoaded | OrderDetail | undefined> {
  const loadOrFail = async () => {
    const order = await loadOrder(ids);
    if (!order) throw new Error('The server does not know the order yet');
    return order;
  };
  const order = await (firstLoad ?? loadOrder(ids)).catch(() => undefined);
  return order ?? retryWithPauses(loadOrFail, PAUSES, isWanted).catch(() => undefined);
}

/** An order waits so long for its details before it rings, or is printed, without them. */
const MAX_DETAILS_MS = 5000;

/** Fails if the details of an order take too long, so that staff don't miss the order. */
export const withOrderTimeout = <Details>(details: Promise<Details>) =>
  withinTime(details, MAX_DETAILS_MS, 'The details take too long');
