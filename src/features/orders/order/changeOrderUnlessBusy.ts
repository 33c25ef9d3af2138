import {isUnderWay, runUnlessRunning} from '@/base/runUnlessRunning';
import {acknowledgeRingingOrders} from '@/shared/alerts/orderSounds';
import {findOrderInLists} from '@/shared/orders/findOrderInLists';
import {getStore} from '@/store/current';

/** Longer than this, nobody waits for an answer that the network may have lost. */
const PATIENCE = 25_000;

const keyOf = (orderId: number) => `order ${orderId}`;

/** Whether this device is changing the order. */
export const isChanging = (orderId: number) => isUnderWay(keyOf(orderId));

/**
 * The presses of staff here, by the order as they saw it, open or in a list. Where that changes next, it is their doing; but
 * not where the press has failed, and something changes later.
 */
const presses = new WeakMap<object, {hasFailed: boolean}>();

export const hasPressed = (order: object) => presses.get(order)?.hasFailed === false;

/** For an order that was loaded anew while the press still waits, and offers the same button. */
export function keepPress(before: object, order: object) {
  const press = presses.get(before);
  if (press && !presses.has(order)) presses.set(order, press);
}

/**
 * Runs a change of an order that somebody pressed a button for. While one is under way another press does nothing and
 * gives null: two presses on "Accept" would else accept and print twice.
 */
export const changeOrderUnlessBusy = <Result>(orderId: number, change: () => Promise<Result>) =>
  changeByItself(orderId, async () => {
    acknowledgeRingingOrders();
    const {orderDetail, orders} = getStore().getState();
    const press = {hasFailed: false};
    // Who has pressed the button of a row may open its order before the answer is there.
    for (const order of [orderDetail.value, findOrderInLists(orders, orderId)]) {
      if (order?.id === orderId) presses.set(order, press);
    }
    try {
      return await change();
    } catch (failure) {
      press.hasFailed = true;
      throw failure;
    }
  });

/** The same for what the device does by itself. */
export const changeByItself = <Result>(orderId: number, change: () => Promise<Result>) =>
  runUnlessRunning(keyOf(orderId), change, PATIENCE);
