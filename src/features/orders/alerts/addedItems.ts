import {ORDER_STATUS} from '@/base/constants/orders';
import {execPromise} from '@/base/execPromise';
import {ringIfServerEndedSession} from '@/features/orders/order/alertStaff';
import {isOtherUsersShop, ringsUntilStaffCome} from '@/features/orders/order/businessOfOrder';
import {loadOrder, withOrderTimeout} from '@/features/orders/order/loadOrder';
import {showOrderNotice} from '@/features/orders/order/orderNotice';
import {createSameUserCheck} from '@/services/api/sessionEnd';
import {playCreateOrderSound} from '@/shared/alerts/orderSounds';
import {knownOrder, note} from '@/shared/orders/knownOrders';
import type {OrderEvent} from './orderEvent';

/** Alerts staff that the guests at a table have ordered more, since staff have to accept these dishes. */
export async function alertAddedItems(event: OrderEvent) {
  const {businessId, orderId} = event;
  const isStillSignedIn = createSameUserCheck();
  const [order, failure] = await execPromise(withOrderTimeout(loadOrder(event)));
  if (!isStillSignedIn()) return ringIfServerEndedSession();
  // If the order can't be loaded in time, it rings all the same, unless the user doesn't have its shop.
  const needsNoStaff = failure ? isOtherUsersShop(businessId) : order?.orderStatus !== ORDER_STATUS.PENDING_ADD;
  if (needsNoStaff) return note(event, {addedItems: undefined});
  // An event may have told meanwhile that a colleague has accepted the addition.
  if (!knownOrder(orderId).addedItems) return;
  // -1 rings until staff come, 0 rings once.
  const numberOfloop = ringsUntilStaffCome(businessId) ? -1 : 0;
  playCreateOrderSound({numberOfloop, order: event});
  showOrderNotice(event);
}
