import type {TextPath} from '@/i18n/paths';
import type {TGenOrderState} from '@/services/graphql/enums';

// Three things have names that look alike:
// - The status of an order, such as DRIVER_ARRIVED.
// - The list state. The server sorts orders into lists, and each list state stands for one or more statuses.
// - The tab of the inbox on which staff find the order. Tabs have the names of order statuses, too.

type List = {
  /** Its name in the store. */
  name: string;
  /** How many days the list goes back. Unlimited if missing. */
  days?: number;
  /**
   * The tab for these orders, or the list itself if it has no tab, such as FINDING_DRIVER. The token for the next page
   * is stored under this name.
   */
  tab?: TGenOrderState;
};

/** The lists by list state. CANCELED isn't one of the server's list states. */
const lists = {
  CREATED: {name: 'created', tab: 'CREATED'},
  IN_PROGRESS: {name: 'inProgress', days: 7, tab: 'IN_PROGRESS'},
  DELIVERING: {name: 'delivering', days: 7, tab: 'DELIVERING'},
  FINDING_DRIVER: {name: 'findingDriver', days: 7, tab: 'FINDING_DRIVER'},
  DRIVER_MATCHED: {name: 'driverMatched', days: 7, tab: 'DRIVER_MATCHED'},
  DELIVER_TO_CUSTOMER: {name: 'deliverToCustomer', days: 7, tab: 'DELIVERING'},
  FINISH: {name: 'finish', days: 1, tab: 'FINISH'},
  WAITING_PAYMENT: {name: 'waitingPayment', days: 1, tab: 'WAITING_PAYMENT'},
  IN_PROGRESS_WITH_READY_TO_PICKUP: {name: 'inProgressWithReadyToPickup', tab: 'IN_PROGRESS'},
  CANCELED: {name: 'canceled'},
} as const satisfies Record<string, List>;

export type OrderListKey = keyof typeof lists;
type ListName = (typeof lists)[OrderListKey]['name'];

/** Unused. */
export const ORDER_STATUS_STATE = Object.keys(lists) as OrderListKey[];

const listByState = new Map<string, List & {name: ListName}>(Object.entries(lists));

export const getOrderListConfig = (state: string) => listByState.get(state);

/** The tabs of the inbox. `state`: the list state that the tab loads. */
export const orderTabs: {
  status: string;
  state: TGenOrderState;
  label: TextPath;
  testID: string;
  trackedAs: string;
}[] = [
  {
    status: 'CREATED',
    state: 'CREATED',
    label: 'order.status.CREATED',
    testID: 'order_new',
    trackedAs: 'createdTab',
  },
  {
    status: 'IN_PROGRESS',
    state: 'IN_PROGRESS_WITH_READY_TO_PICKUP',
    label: 'order.status.IN_PROGRESS',
    testID: 'orderList_working',
    trackedAs: 'inProgressTab',
  },
  {
    status: 'DELIVERING',
    state: 'DELIVER_TO_CUSTOMER',
    label: 'order.status.DELIVER_TO_CUSTOMER',
    testID: 'order_delivery',
    trackedAs: 'deliveringTab',
  },
  {
    status: 'FINISH',
    state: 'FINISH',
    label: 'order.status.FINISH',
    testID: 'order_finish',
    trackedAs: 'finishTab',
  },
];

export const findTab = (status: string) => orderTabs.find(tab => tab.status === status);

/** The lists from which staff of a cloud kitchen choose on the delivering tab. */
export const DELIVERY_FILTER_CK: readonly string[] = ['FINDING_DRIVER', 'DRIVER_MATCHED', 'DELIVER_TO_CUSTOMER'];

/** The list for each order status. The server lists no orders with other statuses. */
const MAP_STATUS_TO_STATE = new Map<string, TGenOrderState>([
  ['CREATED', 'CREATED'],
  ['IN_PROGRESS', 'IN_PROGRESS_WITH_READY_TO_PICKUP'],
  // The table has ordered more, and the kitchen is cooking its first dishes.
  ['PENDING_ADD', 'IN_PROGRESS_WITH_READY_TO_PICKUP'],
  ['FINDING_DRIVER', 'DELIVER_TO_CUSTOMER'],
  ['DRIVER_MATCHED', 'DELIVER_TO_CUSTOMER'],
  ['DELIVER_TO_CUSTOMER', 'DELIVER_TO_CUSTOMER'],
  ['READY_TO_PICK_UP', 'IN_PROGRESS_WITH_READY_TO_PICKUP'],
  ['DELIVERING', 'DELIVER_TO_CUSTOMER'],
  ['DRIVER_CONFIRMED', 'IN_PROGRESS_WITH_READY_TO_PICKUP'],
  ['DRIVER_ARRIVED', 'IN_PROGRESS_WITH_READY_TO_PICKUP'],
  ['FINISH', 'FINISH'],
  ['PENDING_ACCEPT', 'CREATED'],
  ['PENDING_DELIVERY', 'IN_PROGRESS_WITH_READY_TO_PICKUP'],
  ['PENDING_PICK_UP', 'IN_PROGRESS_WITH_READY_TO_PICKUP'],
  ['READY_TO_CALL_ROAMLY', 'IN_PROGRESS_WITH_READY_TO_PICKUP'],
]);

export const mapOrderStatusToOrderListState = (status: string) => MAP_STATUS_TO_STATE.get(status);

/** Returns the `tab` of a list, in spite of its name. */
export const mapOrderListStateToOrderStatus = (state: string) => getOrderListConfig(state)?.tab;

/** Returns the tab for orders with this status. */
export function mapOrderStatusToOrderTabStatus(status: string) {
  const state = mapOrderStatusToOrderListState(status);
  return state && mapOrderListStateToOrderStatus(state);
}
