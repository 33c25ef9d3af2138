import type {TGenOrderState} from '@/services/graphql/enums';

/** The lists of the inbox: one for each list state of the server, and the cancelled orders. */
export type OrderListKey = TGenOrderState | 'CANCELED';

export const ORDER_STATUS_STATE: readonly OrderListKey[] = [
  'CREATED',
  'IN_PROGRESS',
  'DELIVERING',
  'FINDING_DRIVER',
  'DRIVER_MATCHED',
  'DELIVER_TO_CUSTOMER',
  'FINISH',
  'WAITING_PAYMENT',
  'IN_PROGRESS_WITH_READY_TO_PICKUP',
  'CANCELED',
];

/** What a cloud kitchen's delivering tab can show. */
export const DELIVERY_FILTER_CK: readonly string[] = ['FINDING_DRIVER', 'DRIVER_MATCHED', 'DELIVER_TO_CUSTOMER'];

/** Orders whose status isn't here stand in no list of the server. */
const MAP_STATUS_TO_STATE = new Map<string, TGenOrderState>([
  ['CREATED', 'CREATED'],
  ['IN_PROGRESS', 'IN_PROGRESS_WITH_READY_TO_PICKUP'],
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

/** Two list states are shown on another's tab; the other tabs have the name of their list state. */
const MAP_STATE_TO_STATUS = new Map<string, TGenOrderState>([
  ['CREATED', 'CREATED'],
  ['DELIVERING', 'DELIVERING'],
  ['DELIVER_TO_CUSTOMER', 'DELIVERING'],
  ['DRIVER_MATCHED', 'DRIVER_MATCHED'],
  ['FINDING_DRIVER', 'FINDING_DRIVER'],
  ['FINISH', 'FINISH'],
  ['IN_PROGRESS', 'IN_PROGRESS'],
  ['IN_PROGRESS_WITH_READY_TO_PICKUP', 'IN_PROGRESS'],
  ['WAITING_PAYMENT', 'WAITING_PAYMENT'],
]);

export const mapOrderStatusToOrderListState = (status: string) => MAP_STATUS_TO_STATE.get(status);

/** The tab, named by an order status, that shows a list state. */
export const mapOrderListStateToOrderStatus = (state: string) => MAP_STATE_TO_STATUS.get(state);

export function mapOrderStatusToOrderTabStatus(status: string) {
  const state = mapOrderStatusToOrderListState(status);
  return state && mapOrderListStateToOrderStatus(state);
}
