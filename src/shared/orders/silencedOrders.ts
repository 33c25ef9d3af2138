import * as v from '@badrap/valita';

import {number, tryRead} from '@/base/shape';
import {Lock} from '@/services/api/lock';
import {getStorage, saveStorage} from '@/store/deviceStorage';

// Stores the orders that don't ring any more on this device, so that they stay silent after a restart.

/** The name on devices: don't change it. */
const KEY = 'attendedOrders';
/** More orders than a shop has in progress at a time. */
const MAX_ORDERS = 500;

const Ids = v.array(number());
const lock = new Lock();

const readSilenced = async () => tryRead(Ids, await getStorage(KEY)) ?? [];

export const saveSilencedOrder = (orderId: number) =>
  lock.run(async () => {
    const silenced = await readSilenced();
    if (!silenced.includes(orderId)) await saveStorage(KEY, [...silenced, orderId].slice(-MAX_ORDERS));
  });

export const wasSilenced = async (orderId: number) => (await readSilenced()).includes(orderId);
