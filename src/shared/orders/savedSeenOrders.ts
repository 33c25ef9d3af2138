import * as v from '@badrap/valita';

import {number, tryRead} from '@/base/shape';
import {getStore} from '@/store/current';
import {getStorage, saveStorage} from '@/store/deviceStorage';
import {selectUserId} from '@/store/selectUserId';

// Stores the accepted orders that this device's searches have found. In the same shops, any other accepted order counts
// as missed, whatever its time: the device's clock may be wrong.

/** The name on devices: don't change it. */
const KEY = 'seenOrders';

const Ids = v.array(number());
/** Earlier versions of the app stored no `businessIds`. */
const StoredSeen = v.object({userId: number(), businessIds: Ids.optional(), orderIds: Ids});

const getUserId = () => Number(selectUserId(getStore().getState()));

/** The accepted orders that this device has seen in its searches for missed orders. */
export type SeenOrders = {
  orderIds: Set<number>;
  /** The shops whose orders the searches included. Missing if an old version of the app saved this: all shops count. */
  businessIds?: Set<number>;
  /** Another user was signed in when the orders were saved. */
  isOfOtherUser?: boolean;
};

/** Returns the saved orders. Undefined if there are none, or if another user has saved them without `businessIds`. */
export async function readSeenOrders(): Promise<SeenOrders | undefined> {
  const stored = tryRead(StoredSeen, await getStorage(KEY));
  if (!stored) return undefined;
  const {userId, businessIds, orderIds} = stored;
  const isOfOtherUser = userId !== getUserId();
  // Without `businessIds`, it is unknown which of the present user's shops the other user had.
  if (isOfOtherUser && !businessIds) return undefined;
  return {
    orderIds: new Set(orderIds),
    businessIds: businessIds && new Set(businessIds),
    isOfOtherUser,
  };
}

export const saveSeenOrders = ({orderIds, businessIds}: SeenOrders) =>
  saveStorage(KEY, {userId: getUserId(), businessIds: businessIds && [...businessIds], orderIds: [...orderIds]});
