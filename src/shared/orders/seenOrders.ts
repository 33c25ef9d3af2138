import * as v from '@badrap/valita';

import {number, tryRead} from '@/base/shape';
import {Lock} from '@/services/api/lock';
import {getStore} from '@/store/current';
import {getStorage, saveStorage} from '@/store/deviceStorage';
import {selectUserId} from '@/store/selectUserId';

// For which orders somebody has come to this device, and what it saw when it last looked for missed orders. After a restart
// the rest is news, whatever the clock says.

const ATTENDED = 'attendedOrders';
const SEEN = 'seenOrders';
/** More than a shop has under way at a time. */
const MOST = 500;

const Ids = v.array(number());
const Look = v.object({userId: number(), orderIds: Ids});

const lock = new Lock();

const readAttended = async () => tryRead(Ids, await getStorage(ATTENDED)) ?? [];

/** Somebody has come for the order, and needs no ringing after a restart. */
export const keepAttended = (orderId: number) =>
  lock.run(async () => {
    const attended = await readAttended();
    if (!attended.includes(orderId)) await saveStorage(ATTENDED, [...attended, orderId].slice(-MOST));
  });

export const wasAttended = async (orderId: number) => (await readAttended()).includes(orderId);

const currentUser = () => Number(selectUserId(getStore().getState()));

/** The accepted orders of the last look, of whoever is signed in. Without one nobody can tell what is news. */
export async function lastSeen(): Promise<Set<number> | undefined> {
  const look = tryRead(Look, await getStorage(SEEN));
  return look?.userId === currentUser() ? new Set(look.orderIds) : undefined;
}

export const keepSeen = (orderIds: Iterable<number>) =>
  saveStorage(SEEN, {userId: currentUser(), orderIds: [...orderIds]});
