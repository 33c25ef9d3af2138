import {ORDER_STATUS} from '@/base/constants/orders';
import {execPromise} from '@/base/execPromise';
import {wait} from '@/base/wait';
import {dontRingFor, ringOn, silenceCreateOrderSound} from '@/shared/alerts/orderSounds';
import {ringingOrders} from '@/shared/orders/knownOrders';
import type {OrderDetail} from '@/shared/orders/orderRecord';

import {inTime, loadOrder} from './loadOrder';

/** What staff did last. */
let latest: symbol;

/** Milliseconds. Whoever has done nothing else for so long may have walked away from the open page. */
const LONGEST_PAUSE = 30_000;

/**
 * Somebody opens an order, or a page to change or cancel it, and needs no ringing meanwhile. Whether they see the order
 * shows when it has loaded.
 */
export function pauseRinging() {
  const own = (latest = Symbol());
  silenceCreateOrderSound();
  void wait(LONGEST_PAUSE).then(() => (latest === own ? turnToOthers() : undefined));
}

/** Somebody sees to the order: nobody else needs to come for it. */
export function attendTo(orderId: number) {
  dontRingFor(orderId);
  pauseRinging();
}

const isWaiting = ({orderStatus, new: isNew}: OrderDetail) =>
  orderStatus === ORDER_STATUS.PENDING_ADD || (isNew && orderStatus === ORDER_STATUS.CREATED);

/**
 * Somebody has left the order, is done with it, or seems to have walked away: the ringing goes on when others still wait.
 * The server is asked, since nobody could end the ringing for an order that a colleague has seen to.
 */
export async function turnToOthers() {
  const own = (latest = Symbol());
  for (const ids of ringingOrders()) {
    const [order, failure] = await execPromise(inTime(loadOrder(ids)));
    if (latest !== own) return;
    if (failure || (order && isWaiting(order))) return ringOn();
    dontRingFor(ids.orderId);
  }
}
