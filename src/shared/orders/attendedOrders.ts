import * as v from '@badrap/valita';

import {number, tryRead} from '@/base/shape';
import {Lock} from '@/services/api/lock';
import {getStorage, saveStorage} from '@/store/deviceStorage';

// For which orders somebody has come to this device. They need no ringing after a restart.

const KEY = 'attendedOrders';
/** More than a shop has under way at a time. */
const MOST = 500;

const Ids = v.array(number());
const lock = new Lock();

const readAttended = async () => tryRead(Ids, await getStorage(KEY)) ?? [];

export const saveAttendedOrder = (orderId: number) =>
  lock.run(async () => {
    const attended = await readAttended();
    if (!attended.includes(orderId)) await saveStorage(KEY, [...attended, orderId].slice(-MOST));
  });

export const wasAttended = async (orderId: number) => (await readAttended()).includes(orderId);
