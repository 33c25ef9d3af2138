import {execPromise} from '@/base/execPromise';
import {fireAndForget} from '@/base/fireAndForget';
import {withinTime} from '@/base/withinTime';
import {alertStaff, initialAlertState, mustStaffAccept} from '@/features/orders/order/alertStaff';
import {acceptAllOwed, acceptIfOwed, markForAutoAccept} from '@/features/orders/order/autoAccept';
import {loadOrder, loadOrderWithRetry, withOrderTimeout} from '@/features/orders/order/loadOrder';
import {isInOrderLists} from '@/features/orders/order/operations/orderDetail';
import {eventOrders} from '@/features/orders/order/state/orders';
import {updateTerminalBranch} from '@/features/orders/order/terminalPlace';
import {createSameUserCheck} from '@/services/api/sessionEnd';
import {knownOrder, note, noteIfNew} from '@/shared/orders/knownOrders';
import type {OrderDetail} from '@/shared/orders/orderRecord';
import {wasSilenced} from '@/shared/orders/silencedOrders';
import {getStore} from '@/store/current';
import type {ListedOrder} from '@/store/listedOrder';
import {handleNewOrder} from './newOrder';
import type {OrderEvent} from './orderEvent';
import {eventOf, LONG_AGO_MS, loadAllOrders, withSettingOfOrder} from './orderSearch';

type MissedOrder = {
  event: OrderEvent;
  /** Missing if the details haven't come in time. */
  order?: OrderDetail;
  /** True if staff at this device haven't learned of the order yet. */
  isUnheard: boolean;
};

/** If the details of a new order take longer, the order is accepted by the shop's present setting. */
const MAX_DETAILS_MS = 60_000;

/** Accepts a new order whose details are late, if this device has to. Only the details tell who accepts the order. */
async function acceptOnceLoaded(event: OrderEvent, listed: ListedOrder, response: Promise<OrderDetail | undefined>) {
  const isStillSignedIn = createSameUserCheck();
  const [order] = await execPromise(
    withinTime(loadOrderWithRetry(event, response), MAX_DETAILS_MS, 'The details are lost'),
  );
  if (!isStillSignedIn()) return;
  const correctEvent = order ? withSettingOfOrder(event, order) : event;
  // The alert has begun by the shop's present setting, which may not be the order's.
  if (mustStaffAccept(correctEvent)) note(correctEvent, initialAlertState(correctEvent));
  markForAutoAccept(correctEvent);
  await acceptIfOwed(correctEvent, order ?? listed);
}

/** Loads a new order if its event hasn't come. Returns undefined for orders that this device knows already. */
async function loadIfMissed(listed: ListedOrder): Promise<MissedOrder | undefined> {
  const event = eventOf(listed);
  // The phone has rung for the order's push message. The order may still have to be accepted.
  const hasPhoneRung = knownOrder(listed.id).arrival === 'phone';
  if (hasPhoneRung) note(event, {arrival: 'look'});
  else if (!noteIfNew(event, 'arrival', 'look')) return undefined;
  updateTerminalBranch();
  const {dispatch, getState} = getStore();
  const response = loadOrder(event);
  const [order] = await execPromise(withOrderTimeout(response));
  const correctEvent = order ? withSettingOfOrder(event, order) : event;
  // `listed.new` ends when staff open the order on any device. They may have left it there without accepting it, so it
  // rings here unless staff have seen it on this device.
  const isWaiting = mustStaffAccept(correctEvent) && Date.now() - (listed.orderPlacedTime ?? 0) < LONG_AGO_MS;
  const isUnheard = !hasPhoneRung && (listed.new || (isWaiting && !(await wasSilenced(listed.id))));
  if (order) return {event: correctEvent, order, isUnheard};
  if (isUnheard && isInOrderLists(getState(), event.businessId)) dispatch(eventOrders.updateOrder(listed));
  fireAndForget(acceptOnceLoaded(event, listed, response));
  return {event, isUnheard};
}

/** Alerts staff to missed new orders, and accepts what this device has to accept. Returns all new orders. */
export async function searchNewOrders(): Promise<ListedOrder[]> {
  const created = await loadAllOrders('CREATED');
  const isStillSignedIn = createSameUserCheck();
  const missed = await Promise.all(created.map(loadIfMissed));
  if (!isStillSignedIn()) return [];
  // Alert them all in one go: otherwise the sound would start again for each order.
  for (const {event, order, isUnheard} of missed.filter(found => found !== undefined)) {
    if (order) markForAutoAccept(event);
    if (!isUnheard || knownOrder(event.orderId).isOver) continue;
    if (order) fireAndForget(handleNewOrder(event, Promise.resolve(order)));
    else alertStaff(event);
  }
  acceptAllOwed(created);
  return created;
}
