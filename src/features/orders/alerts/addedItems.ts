import {ORDER_STATUS} from '@/base/constants/orders';
import {execPromise} from '@/base/execPromise';
import {rememberUser} from '@/services/api/sessionEnd';
import {playCreateOrderSound} from '@/shared/alerts/orderSounds';
import {PrinterFactory} from '@/shared/printing/printers/PrinterFactory';
import {getStore} from '@/store/current';
import {isForeign, isVoiceContinuous} from './businessOfOrder';
import type {Alert} from './incomingMessage';
import {isAutoAccepted, markRead, openOrder} from './newOrder';
import {actionsNotification} from './operations/notification';
import {idsOf, inTime, loadOrder} from './orderOfEvent';

/** The customer wants more, and staff have to accept that. */
export async function alertAddedItems(message: Alert) {
  const {businessId} = message.data;
  const isStillSignedIn = rememberUser();
  const [order, failure] = await execPromise(inTime(loadOrder(idsOf(message))));
  // When the order can't be loaded now, staff have to look.
  if (failure ? isForeign(businessId) : order?.orderStatus !== ORDER_STATUS.PENDING_ADD) return;
  if (!isStillSignedIn()) return;
  playCreateOrderSound({numberOfloop: isVoiceContinuous(businessId) ? -1 : 0, order: idsOf(message)});
  showToast(message);
}

function showToast(message: Alert) {
  if (PrinterFactory.hasPrinter()) return;
  const {dispatch} = getStore();
  const ids = idsOf(message);
  dispatch(actionsNotification.setShowNotification(true));
  dispatch(
    actionsNotification.addLocalNotification({
      text: message.notification?.body,
      data: {isAutoAccept: isAutoAccepted(message), restaurantId: ids.businessId, orderId: ids.orderId},
      onPress: async () => {
        markRead(ids.orderId);
        const [order] = await execPromise(loadOrder(ids, {isAskedFor: true}));
        if (order) openOrder(ids);
      },
    }),
  );
}
