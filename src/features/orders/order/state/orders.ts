import {combineReducers, createAction, type UnknownAction} from '@reduxjs/toolkit';

import {reuseParts} from '@/base/reuseParts';
import {type ListedOrder, readOrder, updateOrder} from '@/store/listedOrder';

import {mapOrderStatusToOrderListState, type OrderListKey} from '../orderStates';

// The order lists. A load replaces a list, and events change single orders. If an event comes during a load, the load's
// response is older than the event, and must leave the order as it is. So each list numbers its loads, and notes in
// `changes` which load was the newest at each change.

export type OrderList = {
  /** In the server's order. Orders from events are added at the end. */
  items: ListedOrder[];
  /** True until the newest load has ended. */
  isFetching: boolean;
  /** The number of the newest load. The first load has the number 1. */
  newestLoad: number;
  /** Responses to loads before this one are stale, and are dropped. */
  oldestValidLoad: number;
  /** By order id: which load was the newest when an event last changed the order, or when a next page brought it. */
  changes: Readonly<Record<number, number>>;
  /** The token for the next page of the tab with this list's name. */
  cursor: string | null;
  /** True while the list is open, maybe below the page of an order. */
  isLookedAt: boolean;
  /** The server's numbers of orders, for all businesses and for one. -1 if unknown. */
  countAll: number;
  count: number;
};

type ForList<Value> = {status: OrderListKey} & Value;

export const eventOrders = {
  updateOrder,
  readOrder,
  /** `load`: the value of `newestLoad` after this load has begun. */
  setOrders: createAction<ForList<{orders: ListedOrder[]; load?: number}>>('order/setOrders'),
  appendOrders: createAction<ForList<{orders: ListedOrder[]}>>('order/appendOrders'),
  keepOrdersOf: createAction<ForList<{businessIds: number[]}>>('order/keepOrdersOf'),
  resetOrders: createAction('order/resetOrders'),
  isFetching: createAction<ForList<{isFetching: boolean}>>('order/isFetching'),
  lookAt: createAction<ForList<{isLookedAt: boolean}>>('order/lookAt'),
  setCursor: createAction<ForList<{cursor?: string | null}>>('order/setCursor'),
  setCountAll: createAction<ForList<{value: number}>>('order/setCountAll'),
  setCount: createAction<ForList<{value?: number}>>('order/setCount'),
  /** Removes the order from all lists. */
  cancelOrder: createAction<{orderId: number}>('orders/cancelOrder'),
  removeOrderFromListById: createAction<{orderId: number; status: string}>('orders/removeOrderFromListById'),
};

const emptyList: OrderList = {
  items: [],
  isFetching: false,
  newestLoad: 0,
  oldestValidLoad: 0,
  changes: {},
  cursor: null,
  isLookedAt: false,
  countAll: -1,
  count: -1,
};

const positionOf = (items: ListedOrder[], orderId: number) => items.findIndex(({id}) => id === orderId);

const replaceAt = (items: ListedOrder[], position: number, order: ListedOrder) =>
  items.map((current, index) => (index === position ? order : current));

const removeAt = (items: ListedOrder[], position: number) => items.filter((_, index) => index !== position);

function belongsToList(order: ListedOrder, key: OrderListKey): boolean {
  const isUnpaidSelfDelivery =
    order.orderStatus === 'IN_PROGRESS' && order.customerType === 'SELF_DELIVERY' && !order.paid;
  return (
    order.orderStatus === key ||
    mapOrderStatusToOrderListState(order.orderStatus) === key ||
    (key === 'WAITING_PAYMENT' && isUnpaidSelfDelivery)
  );
}

/** Updates the order in the list, adds it at the end, or removes it if it belongs to another list. */
function placeInList(items: ListedOrder[], order: ListedOrder, key: OrderListKey): ListedOrder[] {
  const position = positionOf(items, order.id);
  if (belongsToList(order, key)) return position < 0 ? [...items, order] : replaceAt(items, position, order);
  return position < 0 ? items : removeAt(items, position);
}

/** Removes duplicates, and keeps the first of them. */
function unique(items: ListedOrder[]): ListedOrder[] {
  const seen = new Set<number>();
  return items.filter(({id}) => !seen.has(id) && seen.add(id));
}

const byId = (items: ListedOrder[]) => new Map(items.map(order => [order.id, order]));

/**
 * Returns the list after a load. Orders that events have changed since the load began stay as they are, since the
 * response is older. Unchanged orders stay the same objects, so that their rows aren't rendered again.
 */
function mergeLoaded({items, changes}: OrderList, loaded: ListedOrder[], load: number): ListedOrder[] {
  const currentById = byId(items);
  const hasChangedSince = ({id}: ListedOrder) => (changes[id] ?? -1) >= load;
  const newest = loaded.flatMap(order => {
    const current = currentById.get(order.id);
    if (!hasChangedSince(order)) return reuseParts(current, order);
    // Without `current`, an event has taken the order out of this list.
    return current ?? [];
  });
  return reuseParts(items, unique([...newest, ...items.filter(hasChangedSince)]));
}

const PAGE_LENGTH = 20;

/**
 * Keeps only the last orders of the list while it is closed: a terminal runs for weeks, and events add each finished
 * order at the end. When staff open the list, it is loaded again.
 */
function cutToOnePage(list: OrderList): OrderList {
  if (list.isLookedAt || list.items.length <= PAGE_LENGTH) return list;
  const items = list.items.slice(-PAGE_LENGTH);
  const kept = byId(items);
  const changes = Object.fromEntries(Object.entries(list.changes).filter(([id]) => kept.has(Number(id))));
  return {...list, items, changes, cursor: null};
}

/** Makes the responses to all loads in flight stale. */
const dropLoadsInFlight = (list: OrderList): OrderList => ({...list, oldestValidLoad: list.newestLoad + 1});

/**
 * Creates the reducer of one list. A plain reducer is faster here than a slice, since each event of an order passes all
 * ten lists. Lists that the event doesn't change stay the same objects.
 */
export const createOrderReducerByStatus = (key: OrderListKey) => {
  const change = changeList(key);
  return (list: OrderList | undefined = emptyList, action: UnknownAction): OrderList =>
    key === 'FINISH' ? cutToOnePage(change(list, action)) : change(list, action);
};

const changeList =
  (key: OrderListKey) =>
  (list: OrderList, action: UnknownAction): OrderList => {
    const {items} = list;
    /**
     * Returns the list after an event has changed an order. During a load, notes the change even if the list doesn't
     * have the order, since the response may bring the order in its old state.
     */
    const withEvent = (orderId: number, newItems: ListedOrder[]): OrderList => {
      const isUnchanged = newItems === items;
      if (isUnchanged && !list.isFetching) return list;
      return {...list, items: newItems, changes: {...list.changes, [orderId]: list.newestLoad}};
    };

    if (updateOrder.match(action)) {
      const order = action.payload;
      const changed = order ? withEvent(order.id, placeInList(items, order, key)) : list;
      // Any change of an order may change the count over all businesses.
      return changed.countAll === -1 ? changed : {...changed, countAll: -1};
    }
    if (readOrder.match(action)) {
      const position = positionOf(items, action.payload);
      const order = items[position];
      return order?.new ? withEvent(order.id, replaceAt(items, position, {...order, new: false})) : list;
    }
    if (eventOrders.cancelOrder.match(action)) {
      const {orderId} = action.payload;
      return withEvent(orderId, positionOf(items, orderId) < 0 ? items : items.filter(({id}) => id !== orderId));
    }
    if (eventOrders.removeOrderFromListById.match(action)) {
      const {orderId, status} = action.payload;
      const position = positionOf(items, orderId);
      const order = items[position];
      return order && order.orderStatus !== status ? withEvent(orderId, removeAt(items, position)) : list;
    }
    if (eventOrders.resetOrders.match(action)) {
      return {...dropLoadsInFlight(list), items: [], countAll: -1, count: -1};
    }
    const isForThisList = (action.payload as {status?: unknown} | undefined)?.status === key;
    return isForThisList ? changeNamedList(list, action) : list;
  };

/** Applies an action that is only for this list. */
function changeNamedList(list: OrderList, action: UnknownAction): OrderList {
  const {items} = list;
  if (eventOrders.setOrders.match(action)) {
    const newest = Math.max(list.newestLoad, list.oldestValidLoad);
    const {orders, load = newest} = action.payload;
    // A sign-out resets the numbers. So a load with a higher number than the newest has begun before the sign-out.
    if (load < list.oldestValidLoad || load > newest) return list;
    const changes = Object.fromEntries(Object.entries(list.changes).filter(([, loadAtChange]) => loadAtChange > load));
    return {...list, items: mergeLoaded(list, orders, load), oldestValidLoad: load, changes};
  }
  if (eventOrders.appendOrders.match(action)) {
    const {orders} = action.payload;
    const changes = {...list.changes, ...Object.fromEntries(orders.map(({id}) => [id, list.newestLoad]))};
    return {...list, items: unique([...items, ...orders]), changes};
  }
  if (eventOrders.keepOrdersOf.match(action)) {
    const {businessIds} = action.payload;
    const kept = items.filter(({business}) => business && businessIds.includes(business.id));
    return {...dropLoadsInFlight(list), items: kept};
  }
  if (eventOrders.isFetching.match(action)) {
    const {isFetching} = action.payload;
    return {...list, isFetching, newestLoad: isFetching ? list.newestLoad + 1 : list.newestLoad};
  }
  if (eventOrders.lookAt.match(action)) {
    return {...list, isLookedAt: action.payload.isLookedAt};
  }
  if (eventOrders.setCursor.match(action)) {
    return {...list, cursor: action.payload.cursor || null};
  }
  if (eventOrders.setCountAll.match(action)) {
    return {...list, countAll: action.payload.value};
  }
  if (eventOrders.setCount.match(action)) {
    const {value = -1} = action.payload;
    return value < 0 ? list : {...list, count: value};
  }
  return list;
}

// `findOrderInLists` searches the lists in this order.
export default combineReducers({
  finish: createOrderReducerByStatus('FINISH'),
  created: createOrderReducerByStatus('CREATED'),
  canceled: createOrderReducerByStatus('CANCELED'),
  inProgress: createOrderReducerByStatus('IN_PROGRESS'),
  delivering: createOrderReducerByStatus('DELIVERING'),
  waitingPayment: createOrderReducerByStatus('WAITING_PAYMENT'),
  deliverToCustomer: createOrderReducerByStatus('DELIVER_TO_CUSTOMER'),
  driverMatched: createOrderReducerByStatus('DRIVER_MATCHED'),
  findingDriver: createOrderReducerByStatus('FINDING_DRIVER'),
  inProgressWithReadyToPickup: createOrderReducerByStatus('IN_PROGRESS_WITH_READY_TO_PICKUP'),
});
