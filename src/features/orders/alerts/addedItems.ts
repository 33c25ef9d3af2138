import {ORDER_STATUS} from '@/base/constants/orders';
import {execPromise} from '@/base/execPromise';
import {ringIfServerEndedSession, showToast} from '@/features/orders/order/alertStaff';
import {isOtherUsersShop, isVoiceContinuous} from '@/features/orders/order/businessOfOrder';
import {loadOrder, withOrderTimeout} from '@/features/orders/order/loadOrder';
import {createSameUserCheck} from '@/services/api/sessionEnd';
import {playCreateOrderSound} from '@/shared/alerts/orderSounds';
import {knownOrder, note} from '@/shared/orders/knownOrders';
import type {OrderEvent} from './orderEvent';

/** The customer wants more, and staff have to accept that. */
export async function alertAddedItems(event: OrderEvent) {
  const {businessId, orderId} = event;
  const isStillSignedIn = createSameUserCheck();
  const [order, failure] = await execPromise(withOrderTimeout(loadOrder(event)));
  if (!isStillSignedIn()) return ringIfServerEndedSession();
  // When the order can't be loaded now, staff have to look. A look may have been older than the acceptance.
  if (failure ? isOtherUsersShop(businessId) : order?.orderStatus !== ORDER_STATUS.PENDING_ADD) {
    return note(event, {addedItems: undefined});
  }
  // A colleague may have accepted them meanwhile.
  if (!knownOrder(orderId).addedItems) return;
  playCreateOrderSound({numberOfloop: isVoiceContinuous(businessId) ? -1 : 0, order: event});
  showToast(event);
}
