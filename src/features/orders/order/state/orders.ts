import {combineReducers, createAction, type UnknownAction} from '@reduxjs/toolkit';

import {reuseParts} from '@/base/reuseParts';
import {type ListedOrder, readOrder, updateOrder} from '@/store/listedOrder';

import {mapOrderStatusToOrderListState, type OrderListKey} from '../orderStates';

export type OrderList = {
  /** In the server's order; what arrived since stands at the end. */
  items: ListedOrder[];
  /** Until the newest load is over. */
  isFetching: boolean;
  /** How many loads have begun. */
  begun: number;
  /** The load that brought the items. Answers of those that began before it come too late. */
  answered: number;
  /** Orders that events have changed, each with the loads that had begun by then: their answers may be older. */
  changes: Readonly<Record<number, number>>;
  /** The token of the tab's next page. */
  cursor: string | null;
  /** Somebody has it open, maybe under one of its orders. */
  isLookedAt: boolean;
  /** The server's counts, for all businesses and for one; -1 stands for none. */
  countAll: number;
  count: number;
};

type ForList<Value> = {status: OrderListKey} & Value;

export const eventOrders = {
  updateOrder,
  readOrder,
  /** `load`: what `begun` became when it began. */
  setOrders: createAction<ForList<{orders: ListedOrder[]; load?: number}>>('order/setOrders'),
  appendOrders: createAction<ForList<{orders: ListedOrder[]}>>('order/appendOrders'),
  keepOrdersOf: createAction<ForList<{businessIds: number[]}>>('order/keepOrdersOf'),
  resetOrders: createAction('order/resetOrders'),
  isFetching: createAction<ForList<{isFetching: boolean}>>('order/isFetching'),
  lookAt: createAction<ForList<{isLookedAt: boolean}>>('order/lookAt'),
  setCursor: createAction<ForList<{cursor?: string | null}>>('order/setCursor'),
  setCountAll: createAction<ForList<{value: number}>>('order/setCountAll'),
  setCount: createAction<ForList<{value?: number}>>('order/setCount'),
  cancelOrder: createAction<{orderId: number}>('orders/cancelOrder'),
  removeOrderFromListById: createAction<{orderId: number; status: string}>('orders/removeOrderFromListById'),
};

const emptyList: OrderList = {
  items: [],
  isFetching: false,
  begun: 0,
  answered: 0,
  changes: {},
  cursor: null,
  isLookedAt: false,
  countAll: -1,
  count: -1,
};

const positionOf = (items: ListedOrder[], orderId: number) => items.findIndex(({id}) => id === orderId);

const replace = (items: ListedOrder[], position: number, order: ListedOrder) =>
  items.map((held, index) => (index === position ? order : held));

const remove = (items: ListedOrder[], position: number) => items.filter((_, index) => index !== position);

function belongs(order: ListedOrder, key: OrderListKey): boolean {
  const isUnpaidSelfDelivery =
    order.orderStatus === 'IN_PROGRESS' && order.customerType === 'SELF_DELIVERY' && !order.paid;
  return (
    order.orderStatus === key ||
    mapOrderStatusToOrderListState(order.orderStatus) === key ||
    (key === 'WAITING_PAYMENT' && isUnpaidSelfDelivery)
  );
}

/** Puts the order where it stands or at the end, or takes it out. */
function placeInList(items: ListedOrder[], order: ListedOrder, key: OrderListKey): ListedOrder[] {
  const position = positionOf(items, order.id);
  if (belongs(order, key)) return position < 0 ? [...items, order] : replace(items, position, order);
  return position < 0 ? items : remove(items, position);
}

/** The first of two orders with one id wins. */
function unique(items: ListedOrder[]): ListedOrder[] {
  const seen = new Set<number>();
  return items.filter(({id}) => !seen.has(id) && seen.add(id));
}

const byId = (items: ListedOrder[]) => new Map(items.map(order => [order.id, order]));

/**
 * The orders that a load brings. What events have changed since it began is newer than its answer. Orders that it
 * brings again unchanged stay the same values, so that their rows aren't drawn again.
 */
function reload({items, changes}: OrderList, loaded: ListedOrder[], load: number): ListedOrder[] {
  const held = byId(items);
  const hasChanged = ({id}: ListedOrder) => (changes[id] ?? -1) >= load;
  const newest = loaded.flatMap(order => {
    const current = held.get(order.id);
    return hasChanged(order) ? (current ?? []) : reuseParts(current, order);
  });
  return reuseParts(items, unique([...newest, ...items.filter(hasChanged)]));
}

const PAGE = 20;

/**
 * A terminal files finished orders for weeks, and nobody has to see to them: while nobody looks, the newest are enough. Who
 * opens the list loads it anew.
 */
function cut(list: OrderList): OrderList {
  if (list.isLookedAt || list.items.length <= PAGE) return list;
  const items = list.items.slice(-PAGE);
  const kept = byId(items);
  const changes = Object.fromEntries(Object.entries(list.changes).filter(([id]) => kept.has(Number(id))));
  return {...list, items, changes, cursor: null};
}

/**
 * One list of the inbox. A plain reducer, since every order event passes all ten lists: those that it doesn't
 * concern stay the same value, and the others copy nothing but their row of orders.
 */
export const createOrderReducerByStatus = (key: OrderListKey) => {
  const change = changeList(key);
  return (list: OrderList | undefined = emptyList, action: UnknownAction): OrderList =>
    key === 'FINISH' ? cut(change(list, action)) : change(list, action);
};

const changeList =
  (key: OrderListKey) =>
  (list: OrderList, action: UnknownAction): OrderList => {
    const {items} = list;
    /** After an event. A list that is being loaded notes it for orders that it doesn't hold, too: the answer may. */
    const withEvent = (orderId: number, changed: ListedOrder[]): OrderList =>
      changed === items && !list.isFetching
        ? list
        : {...list, items: changed, changes: {...list.changes, [orderId]: list.begun}};

    if (updateOrder.match(action)) {
      const order = action.payload;
      const changed = order ? withEvent(order.id, placeInList(items, order, key)) : list;
      return changed.countAll === -1 ? changed : {...changed, countAll: -1};
    }
    if (readOrder.match(action)) {
      const position = positionOf(items, action.payload);
      const order = items[position];
      return order?.new ? withEvent(order.id, replace(items, position, {...order, new: false})) : list;
    }
    if (eventOrders.cancelOrder.match(action)) {
      const {orderId} = action.payload;
      return withEvent(orderId, positionOf(items, orderId) < 0 ? items : items.filter(({id}) => id !== orderId));
    }
    if (eventOrders.removeOrderFromListById.match(action)) {
      const {orderId, status} = action.payload;
      const position = positionOf(items, orderId);
      const order = items[position];
      return order && order.orderStatus !== status ? withEvent(orderId, remove(items, position)) : list;
    }
    if (eventOrders.resetOrders.match(action)) {
      return {...list, items: [], answered: list.begun + 1, countAll: -1, count: -1};
    }

    if (eventOrders.setOrders.match(action) && action.payload.status === key) {
      const newest = Math.max(list.begun, list.answered);
      const {orders, load = newest} = action.payload;
      // One above the newest began before a sign-out.
      if (load < list.answered || load > newest) return list;
      const changes = Object.fromEntries(Object.entries(list.changes).filter(([, begun]) => begun > load));
      return {...list, items: reload(list, orders, load), answered: load, changes};
    }
    if (eventOrders.appendOrders.match(action) && action.payload.status === key) {
      const {orders} = action.payload;
      const changes = {...list.changes, ...Object.fromEntries(orders.map(({id}) => [id, list.begun]))};
      return {...list, items: unique([...items, ...orders]), changes};
    }
    if (eventOrders.keepOrdersOf.match(action) && action.payload.status === key) {
      const {businessIds} = action.payload;
      const kept = items.filter(({business}) => business && businessIds.includes(business.id));
      return {...list, items: kept, answered: list.begun + 1};
    }
    if (eventOrders.isFetching.match(action) && action.payload.status === key) {
      const {isFetching} = action.payload;
      return {...list, isFetching, begun: isFetching ? list.begun + 1 : list.begun};
    }
    if (eventOrders.lookAt.match(action) && action.payload.status === key) {
      return {...list, isLookedAt: action.payload.isLookedAt};
    }
    if (eventOrders.setCursor.match(action) && action.payload.status === key) {
      return {...list, cursor: action.payload.cursor || null};
    }
    if (eventOrders.setCountAll.match(action) && action.payload.status === key) {
      return {...list, countAll: action.payload.value};
    }
    if (eventOrders.setCount.match(action) && action.payload.status === key) {
      const {value = -1} = action.payload;
      return value < 0 ? list : {...list, count: value};
    }
    return list;
  };

// Code that looks an order up in all lists meets them in this order.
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
