import {isUnderWay, oneAtATime} from '@/base/oneAtATime';

/** Longer than this, nobody waits for an answer that the network may have lost. */
const PATIENCE = 25_000;

const keyOf = (orderId: number) => `order ${orderId}`;

/** Whether a change of the order that somebody pressed a button for is under way on this device. */
export const isChanging = (orderId: number) => isUnderWay(keyOf(orderId));

/**
 * Runs a change of an order that somebody pressed a button for. While one is under way another press does nothing and
 * gives null: two presses on "Accept" would else accept and print twice.
 */
export const oneChangeAtATime = <Result>(orderId: number, change: () => Promise<Result>) =>
  oneAtATime(keyOf(orderId), change, PATIENCE);
