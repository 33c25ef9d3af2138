import {isWorkRunning, runUnlessRunning} from '@/base/runUnlessRunning';
import {acknowledgeRingingOrders} from '@/shared/alerts/orderSounds';
import {findOrderInLists} from '@/shared/orders/findOrderInLists';
import {getStore} from '@/store/current';

/** After so many milliseconds without a response, the order can be changed again, since the response may be lost. */
const MAX_BUSY_MS = 25_000;

const keyOf = (orderId: number) => `order ${orderId}`;

/** True while a change of the order, sent from this device, waits for its response. */
export const isChanging = (orderId: number) => isWorkRunning(keyOf(orderId));

/**
 * The last press on each order's button, to tell changes by staff here from changes by others. The key is the order
 * object that staff saw, on the order's page or in a list: if the order changes, a new object replaces it.
 */
const presses = new WeakMap<object, {hasFailed: boolean}>();

/** True if staff here have pressed a button of this order object, and the change hasn't failed. */
export const hasPressedButtonOf = (order: object) => presses.get(order)?.hasFailed === false;

/** Copies the press to the reloaded order. Call this only if the reloaded order still offers the same button. */
export function copyPress(before: object, order: object) {
  const press = presses.get(before);
  if (press && !presses.has(order)) presses.set(order, press);
}

/**
 * Runs a change of an order after a press on its button. While another change of the order waits for its response, does
 * nothing and returns null: two presses on "Accept" would accept and print the order twice.
 */
export function changeOrderUnlessBusy<Result>(orderId: number, change: () => Promise<Result>) {
  const changeAfterPress = async () => {
    acknowledgeRingingOrders();
    const {orderDetail, orders} = getStore().getState();
    const press = {hasFailed: false};
    // Staff may press the button of a row, and open the order before the response comes.
    for (const order of [orderDetail.value, findOrderInLists(orders, orderId)]) {
      if (order?.id === orderId) presses.set(order, press);
    }
    try {
      return await change();
    } catch (failure) {
      press.hasFailed = true;
      throw failure;
    }
  };
  return runUnlessRunning(keyOf(orderId), changeAfterPress, MAX_BUSY_MS);
}

/** Like `changeOrderUnlessBusy`, but for changes that the app makes without a press. */
export const changeAutomatically = <Result>(orderId: number, change: () => Promise<Result>) =>
  runUnlessRunning(keyOf(orderId), change, MAX_BUSY_MS);
