import {execPromise} from '@/base/execPromise';
import {fireAndForget} from '@/base/fireAndForget';
import {withinTime} from '@/base/withinTime';
import {alertStaff, initialAlertState} from '@/features/orders/order/alertStaff';
import {acceptAllOwed, acceptIfOwed, markForAutoAccept} from '@/features/orders/order/autoAccept';
import {loadOrder, loadOrderWithRetry, withOrderTimeout} from '@/features/orders/order/loadOrder';
import {mustStaffAccept} from '@/features/orders/order/mustStaffAccept';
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
import {LONG_AGO_MS, loadAllOrders, toOrderEvent, withSettingOfOrder} from './orderSearch';

type MissedOrder = {
  event: OrderEvent;
  /** Missing if the details haven't come in time. */
  order?: OrderDetail;
  /** True if staff at this device haven't learned of the order yet. */
  isUnheard: boolean;
};

/**
 * The details of a new order say who accepts the order: staff, a device or the server. The order rings without them
 * after a few seconds. If they take longer than this, the shop's present setting decides who accepts it.
 */
const MAX_LATE_DETAILS_MS = 60_000;

/** Waits for the late details of a new order, and accepts the order if this device has to. */
async function acceptOnceLoaded(
  listedEvent: OrderEvent,
  listed: ListedOrder,
  response: Promise<OrderDetail | undefined>,
) {
  const isStillSignedIn = createSameUserCheck();
  const [order] = await execPromise(
    withinTime(loadOrderWithRetry(listedEvent, response), MAX_LATE_DETAILS_MS, 'The details are lost'),
  );
  if (!isStillSignedIn()) return;
  const event = order ? withSettingOfOrder(listedEvent, order) : listedEvent;
  // The details say who has to accept the order. Until now, the shop's present setting has decided. So if it is up to
  // staff, note how long they have.
  if (mustStaffAccept(event)) note(event, initialAlertState(event));
  markForAutoAccept(event);
  await acceptIfOwed(event, order ?? listed);
}

/**
 * Loads a new order that this device may have missed. Returns undefined if an event or an earlier search has already
 * told this device of the order.
 */
async function loadIfMissed(listed: ListedOrder): Promise<MissedOrder | undefined> {
  const listedEvent = toOrderEvent(listed);
  // If the phone itself has rung for the order's push message, staff need no other alert. But this device may still
  // have to accept the order.
  const hasPhoneRung = knownOrder(listed.id).arrival === 'phone';
  if (hasPhoneRung) note(listedEvent, {arrival: 'look'});
  else if (!noteIfNew(listedEvent, 'arrival', 'look')) return undefined;
  updateTerminalBranch();
  const {dispatch, getState} = getStore();
  const response = loadOrder(listedEvent);
  const [order] = await execPromise(withOrderTimeout(response));
  const event = order ? withSettingOfOrder(listedEvent, order) : listedEvent;
  // `listed.new` is false once staff have opened the order on any device. They may have forgotten to accept it, so it
  // rings here all the same, unless it has already stopped ringing on this device.
  const mayBeForgotten = mustStaffAccept(event) && Date.now() - (listed.orderPlacedTime ?? 0) < LONG_AGO_MS;
  const isUnheard = !hasPhoneRung && (listed.new || (mayBeForgotten && !(await wasSilenced(listed.id))));
  if (order) return {event, order, isUnheard};

  // The details are late. Show staff the order as it is in the list, and accept it later if that is up to this device.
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
  // Start all alerts together: otherwise the sound would start again for each order.
  for (const {event, order, isUnheard} of missed.filter(found => found !== undefined)) {
    if (order) markForAutoAccept(event);
    if (!isUnheard || knownOrder(event.orderId).isOver) continue;
    if (order) fireAndForget(handleNewOrder(event, Promise.resolve(order)));
    else alertStaff(event);
  }
  acceptAllOwed(created);
  return created;
}
