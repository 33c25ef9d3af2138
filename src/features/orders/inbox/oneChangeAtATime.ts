import {oneAtATime} from '@/base/oneAtATime';

/** Longer than this, nobody waits for an answer that the network may have lost. */
const PATIENCE = 25_000;

/**
 * Runs a change of an order that somebody pressed a button for. While one is under way another press does nothing and
 * gives null: two presses on "Accept" would else accept and print twice.
 */
export const oneChangeAtATime = <Result>(orderId: number, change: () => Promise<Result>) =>
  oneAtATime(`order ${orderId}`, change, PATIENCE);
