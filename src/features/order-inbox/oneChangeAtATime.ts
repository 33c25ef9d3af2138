import {backgroundTimer} from '@/device/backgroundTimer';

/** By order. */
const changing = new Map<number, symbol>();

/** Longer than this, nobody waits for an answer that the network may have lost. */
const PATIENCE = 25_000;

/**
 * Runs a change of an order that somebody pressed a button for. While one is under way another press does nothing and
 * gives null: two presses on "Accept" would else accept and print twice.
 */
export async function oneChangeAtATime<Result>(orderId: number, change: () => Promise<Result>): Promise<Result | null> {
  if (changing.has(orderId)) return null;
  const own = Symbol();
  changing.set(orderId, own);
  const release = () => {
    if (changing.get(orderId) === own) changing.delete(orderId);
  };
  const timer = backgroundTimer.setTimeout(release, PATIENCE);
  try {
    return await change();
  } finally {
    backgroundTimer.clearTimeout(timer);
    release();
  }
}
