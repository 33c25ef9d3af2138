import {isUnderWay, oneAtATime} from '@/base/oneAtATime';
import {getStore} from '@/store/current';

/** Longer than this, nobody waits for an answer that the network may have lost. */
const PATIENCE = 25_000;

const keyOf = (orderId: number) => `order ${orderId}`;

/** Whether this device is changing the order. */
export const isChanging = (orderId: number) => isUnderWay(keyOf(orderId));

/**
 * The open order as it was whenever somebody here pressed a button that changes it. Without what has failed: where the
 * order changes later, staff don't expect it.
 */
const pressed = new WeakSet<object>();

export const hasPressed = (order: object) => pressed.has(order);

/**
 * Runs a change of an order that somebody pressed a button for. While one is under way another press does nothing and
 * gives null: two presses on "Accept" would else accept and print twice.
 */
export const oneChangeAtATime = <Result>(orderId: number, change: () => Promise<Result>) =>
  changeByItself(orderId, async () => {
    const open = getStore().getState().orderDetail.value;
    if (open?.id !== orderId) return change();
    pressed.add(open);
    try {
      return await change();
    } catch (failure) {
      pressed.delete(open);
      throw failure;
    }
  });

/** The same for what the device does by itself. */
export const changeByItself = <Result>(orderId: number, change: () => Promise<Result>) =>
  oneAtATime(keyOf(orderId), change, PATIENCE);
