import {combineReducers, createAction, type UnknownAction} from '@reduxjs/toolkit';
import {copyWithStructuralSharing} from '@reduxjs/toolkit/query';

import {type ListedOrder, readOrder, updateOrder} from '@/store/orderEvents';

import {mapOrderStatusToOrderListState, type OrderListKey} from '../orderStates';

export type OrderList = {
  /** In the server's order; what arrived since stands at the end. */
  items: ListedOrder[];
  isFetching: boolean;
  /** The items as they were when the newest load began, or as the last answer left them. */
  itemsBefore: ListedOrder[];
  /** The token of the tab's next page. */
  cursor: string | null;
  /** The server's counts, for all businesses and for one; -1 stands for none. */
  countAll: number;
  count: number;
};

type ForList<Value> = {status: OrderListKey} & Value;

export const eventOrders = {
  updateOrder,
  readOrder,
  setOrders: createAction<ForList<{orders: ListedOrder[]}>>('order/setOrders'),
  appendOrders: createAction<ForList<{orders: ListedOrder[]}>>('order/appendOrders'),
  keepOrdersOf: createAction<ForList<{businessIds: number[]}>>('order/keepOrdersOf'),
  resetOrders: createAction('order/resetOrders'),
  isFetching: createAction<ForList<{isFetching: boolean}>>('order/isFetching'),
  setCursor: createAction<ForList<{cursor?: string | null}>>('order/setCursor'),
  setCountAll: createAction<ForList<{value: number}>>('order/setCountAll'),
  setCount: createAction<ForList<{value?: number}>>('order/setCount'),
  cancelOrder: createAction<{orderId: number}>('orders/cancelOrder'),
  removeOrderFromListById: createAction<{orderId: number; status: string}>('orders/removeOrderFromListById'),
};

const emptyList: OrderList = {
  items: [],
  isFetching: false,
  itemsBefore: [],
  cursor: null,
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
function file(items: ListedOrder[], order: ListedOrder, key: OrderListKey): ListedOrder[] {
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
 * The orders that a load brings. What events have changed meanwhile is newer than its answer. Orders that it
 * brings again unchanged stay the same values, so that their rows aren't drawn again.
 */
function reload({items, itemsBefore}: OrderList, loaded: ListedOrder[]): ListedOrder[] {
  const held = byId(items);
  const before = byId(itemsBefore);
  const newest = loaded.flatMap(order => {
    const current = held.get(order.id);
    return current === before.get(order.id) ? copyWithStructuralSharing(current, order) : (current ?? []);
  });
  return copyWithStructuralSharing(items, unique([...newest, ...items.filter(({id}) => !before.has(id))]));
}

/**
 * One list of the inbox. A plain reducer, since every order event passes all ten lists: those that it doesn't
 * concern stay the same value, and the others copy nothing but their row of orders.
 */
export const createOrderReducerByStatus =
  (key: OrderListKey) =>
  (list: OrderList | undefined = emptyList, action: UnknownAction): OrderList => {
    const {items} = list;
    const withItems = (changed: ListedOrder[]) => (changed === items ? list : {...list, items: changed});

    if (updateOrder.match(action)) {
      const changed = action.payload ? file(items, action.payload, key) : items;
      return changed === items && list.countAll === -1 ? list : {...list, items: changed, countAll: -1};
    }
    if (readOrder.match(action)) {
      const position = positionOf(items, action.payload);
      const order = items[position];
      return order?.new ? withItems(replace(items, position, {...order, new: false})) : list;
    }
    if (eventOrders.cancelOrder.match(action)) {
      const {orderId} = action.payload;
      return positionOf(items, orderId) < 0 ? list : withItems(items.filter(({id}) => id !== orderId));
    }
    if (eventOrders.removeOrderFromListById.match(action)) {
      const position = positionOf(items, action.payload.orderId);
      const order = items[position];
      return order && order.orderStatus !== action.payload.status ? withItems(remove(items, position)) : list;
    }
    if (eventOrders.resetOrders.match(action)) return {...list, items: [], itemsBefore: [], countAll: -1, count: -1};

    if (eventOrders.setOrders.match(action) && action.payload.status === key) {
      const reloaded = reload(list, action.payload.orders);
      return {...list, items: reloaded, itemsBefore: reloaded};
    }
    if (eventOrders.appendOrders.match(action) && action.payload.status === key) {
      return withItems(unique([...items, ...action.payload.orders]));
    }
    if (eventOrders.keepOrdersOf.match(action) && action.payload.status === key) {
      const {businessIds} = action.payload;
      return withItems(items.filter(({business}) => business && businessIds.includes(business.id)));
    }
    if (eventOrders.isFetching.match(action) && action.payload.status === key) {
      const {isFetching} = action.payload;
      return {...list, isFetching, itemsBefore: isFetching ? items : list.itemsBefore};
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
