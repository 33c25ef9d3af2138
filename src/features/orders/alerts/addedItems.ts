import {ORDER_STATUS} from '@/base/constants/orders';
import {execPromise} from '@/base/execPromise';
import {idsOf, inTime, loadOrder} from '@/features/orders/order/loadOrder';
import {rememberUser} from '@/services/api/sessionEnd';
import {playCreateOrderSound} from '@/shared/alerts/orderSounds';
import {isForeign, isVoiceContinuous} from './businessOfOrder';
import type {Alert} from './incomingMessage';
import {openOrder, showToast} from './newOrder';
import {hasAddedItems} from './news';

/** The customer wants more, and staff have to accept that. */
export async function alertAddedItems(message: Alert) {
  const {businessId} = message.data;
  const isStillSignedIn = rememberUser();
  const [order, failure] = await execPromise(inTime(loadOrder(idsOf(message))));
  // When the order can't be loaded now, staff have to look.
  if (failure ? isForeign(businessId) : order?.orderStatus !== ORDER_STATUS.PENDING_ADD) return;
  // A colleague may have accepted them meanwhile.
  if (!isStillSignedIn() || !hasAddedItems(idsOf(message).orderId)) return;
  playCreateOrderSound({numberOfloop: isVoiceContinuous(businessId) ? -1 : 0, order: idsOf(message)});
  showToast(message, () => void openFreshly(message));
}

async function openFreshly(message: Alert) {
  const ids = idsOf(message);
  const [order] = await execPromise(loadOrder(ids, {isAskedFor: true}));
  if (order) openOrder(ids);
}
