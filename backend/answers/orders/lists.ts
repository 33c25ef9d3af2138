/*
 * Selects orders for the app's lists and adds up sales figures by filtering the world's orders.
 * `ordersIn` is the common base, which narrows them to the user's businesses and to either test or
 * real orders; `recentOrders` and `ordersBetween` add state and time, and the remaining functions
 * build on these two. Nothing is sorted here: the world must hold its orders from oldest to
 * latest, which one of the two keeps and the other reverses.
 */
import {isCancelled, type Order, total} from '../../world/orders';
import {businessesOf, businessFor, personOf} from '../access';
import type {Context} from '../types';

const DAY = 86_400_000;

/** The app's order lists, by `orderState`. Each function returns true if the order belongs to the list. */
const listFilters: Record<string, (order: Order) => boolean> = {
  CREATED: ({status}) => ['CREATED', 'PENDING_ACCEPT'].includes(status),
  IN_PROGRESS: ({status}) => ['IN_PROGRESS', 'PENDING_ADD', 'DRIVER_CONFIRMED', 'DRIVER_ARRIVED'].includes(status),
  // Asks the `IN_PROGRESS` filter, so a status added there belongs to this list too.
  IN_PROGRESS_WITH_READY_TO_PICKUP: order =>
    listFilters.IN_PROGRESS?.(order) || ['READY_TO_PICK_UP', 'READY_TO_CALL_ROAMLY'].includes(order.status),
  FINDING_DRIVER: ({status}) => status === 'FINDING_DRIVER',
  DRIVER_MATCHED: ({status}) => status === 'DRIVER_MATCHED',
  DELIVERING: ({status}) => status === 'DELIVERING',
  DELIVER_TO_CUSTOMER: ({status}) => ['FINDING_DRIVER', 'DRIVER_MATCHED', 'DELIVERING'].includes(status),
  FINISH: ({status}) => status === 'FINISH',
  // Lists may overlap: such an unpaid order is in `IN_PROGRESS` as well.
  WAITING_PAYMENT: ({status, customerType, paid}) =>
    status === 'IN_PROGRESS' && customerType === 'SELF_DELIVERY' && !paid,
};

interface Scope {
  businessId?: number | null;
  isCloudKitchen?: boolean | null;
}

/** Orders of one business, or of all the user's businesses. In test mode, only test orders. */
function ordersIn(context: Context, {businessId, isCloudKitchen}: Scope): Order[] {
  const businesses = businessId ? [businessFor(context, businessId)] : businessesOf(context);
  // If `isCloudKitchen` is null or missing, every business stays; false keeps only those that
  // aren't cloud kitchens.
  const ids = businesses
    .filter(
      ({businessInformation}) =>
        isCloudKitchen == null || (businessInformation.uiMode === 'CLOUD_KITCHEN') === isCloudKitchen,
    )
    .map(({id}) => id);
  const {testingMode} = personOf(context);
  return context.world.orders.filter(order => ids.includes(order.businessId) && order.isTest === testingMode);
}

export interface RecentOrders extends Scope {
  orderState?: string | null;
  daysAgo?: number | null;
}

/** The oldest first. Without `daysAgo`, returns all orders. */
export function recentOrders(context: Context, {orderState, daysAgo, ...scope}: RecentOrders): Order[] {
  // Counts back from this moment, not from midnight: 1 means the last 24 hours. A 0 works like a
  // missing value.
  const since = daysAgo ? context.world.now() - daysAgo * DAY : 0;
  // An unknown state finds no filter, and the list is then empty rather than complete.
  const belongs = orderState ? listFilters[orderState] : () => true;
  return ordersIn(context, scope).filter(order => order.placedTime >= since && belongs?.(order));
}

export interface Range extends Scope {
  startDate: number;
  endDate: number;
}

export interface History extends Range {
  orderStates?: string[] | null;
  customerTypes?: string[] | null;
}

/** True if the order ended between `start` and `end`, or was placed then and hasn't ended. */
export const countsBetween = ({finishedTime, cancelledTime, placedTime}: Order, start: number, end: number) => {
  // An order placed at 23:50 and finished at 00:10 belongs to the second day. Both limits are
  // inclusive.
  const time = finishedTime ?? cancelledTime ?? placedTime;
  return time >= start && time <= end;
};

/** Returns running and past orders, the latest first. "CANCELED" in `orderStates` includes all cancelled statuses. */
export function ordersBetween(
  context: Context,
  {startDate, endDate, orderStates, customerTypes, ...scope}: History,
): Order[] {
  // An empty list of states or customer types doesn't filter.
  return ordersIn(context, scope)
    .filter(order => countsBetween(order, startDate, endDate))
    .filter(
      order =>
        !orderStates?.length ||
        orderStates.some(state => state === order.status || (state === 'CANCELED' && isCancelled(order))),
    )
    .filter(({customerType}) => !customerTypes?.length || customerTypes.includes(customerType))
    .toReversed();
}

export const pastOrders = (context: Context, history: History): Order[] =>
  ordersBetween(context, history).filter(order => order.status === 'FINISH' || isCancelled(order));

/** `endDate`: the beginning of the last day. */
export function statistics(context: Context, range: Range) {
  // Extends the range to the last millisecond of the last day: an `endDate` of 0 becomes
  // 86,399,999.
  const orders = pastOrders(context, {...range, endDate: range.endDate + DAY - 1});
  const finished = orders.filter(({status}) => status === 'FINISH');
  const sum = (some: Order[]) => some.reduce((all, order) => all + total(order), 0);
  const cashRevenue = sum(finished.filter(({payment}) => payment === 'CASH'));
  // Whatever isn't paid in cash counts as e-payment: 500 in all with 200 in cash leaves 300. Past
  // orders are either finished or cancelled, so the rest after the finished ones are cancelled.
  return {
    revenue: sum(finished),
    cashRevenue,
    epaymentRevenue: sum(finished) - cashRevenue,
    numberOfFinishOrder: finished.length,
    numberOfCancelledOrder: orders.length - finished.length,
  };
}

export function countOrders(context: Context, businessIds: number[]) {
  // Starts from the user's own orders, so ids of other businesses add nothing to the counts.
  const orders = recentOrders(context, {daysAgo: 1}).filter(({businessId}) => businessIds.includes(businessId));
  return {
    created: orders.filter(order => listFilters.CREATED?.(order)).length,
    canceled: orders.filter(order => isCancelled(order) && !order.cancellationReadTime).length,
  };
}
