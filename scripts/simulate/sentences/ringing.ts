import type {Order} from '../../../backend/world/orders';
import {clock} from '../clock';
import type {Press} from '../people';
import {isAccepting, isKitchenDone} from './orders';
import type {View, Views} from './view';
import {Durations, SECOND, type Watch} from './watch';

const ACCEPTED_BY_DEVICES = ['DELIVERY', 'PICKUP', 'CLOUD_KITCHEN'];

/** After an outage, a device may need this long to find the orders that it has missed. */
const CATCH_UP = 75 * SECOND;

/** The presses that show that staff are working on orders at the device. */
const WORK_ON_ORDERS = new Set([
  'row',
  'notice',
  'tab',
  'accept',
  'acceptAdded',
  'acceptToEdit',
  'editNew',
  'edit',
  'ready',
  'rowReady',
  'finish',
  'cancel',
  'cancelAndClose',
]);
const isWorkOnOrders = ({what}: Press) => WORK_ON_ORDERS.has(what);

/** When the order got its present status. */
const statusSince = ({history, placedTime}: Order) => history.at(-1)?.time ?? placedTime;

/** True if the order needs staff. An order that devices accept by themselves only needs staff after 150 seconds. */
function waitsForStaff({status, autoAcceptType, customerType, placedTime}: Order): boolean {
  if (status === 'PENDING_ADD') return true;
  const mayDevicesAccept =
    autoAcceptType && ACCEPTED_BY_DEVICES.includes(customerType) && clock.now - placedTime < 150 * SECOND;
  return status === 'CREATED' && !mayDevicesAccept;
}

/** True if the device makes no sound for an order that can still be accepted, and nothing pauses the ringing. */
function isSilent({ringing, isSounding, isPaused}: View, {id, customerType, placedTime}: Order): boolean {
  const isExpired = customerType !== 'DINE_IN' && clock.now - placedTime >= 300 * SECOND;
  const isHeard = ringing.has(id) && isSounding;
  return !isExpired && !isPaused && !isHeard;
}

function describe({ringing, isSounding}: View, order: Order) {
  const seconds = Math.round((clock.now - statusSince(order)) / SECOND);
  return `${order.status} since ${seconds} s; among those that ring: ${ringing.has(order.id)}, sounding: ${isSounding}`;
}

/**
 * Checks that devices ring for the orders that need staff, and for nothing else. An order *rings* while the device
 * wants staff to notice it. The *sound* can pause meanwhile.
 */
export class Ringing {
  private readonly durations = new Durations();

  constructor(
    private readonly watch: Watch,
    private readonly views: Views,
  ) {}

  checkDevice({name: device, onlineFor, isSounding, ringing}: View) {
    const isForNothing = onlineFor > 0 && isSounding && ringing.size === 0;
    const text = () => 'it sounds, and no order rings';
    this.watch.check('Nothing sounds without an order', isForNothing, 60 * SECOND, {device, text});
  }

  check(view: View, order: Order) {
    this.checkWaitingOrder(view, order);
    this.checkFailedAcceptance(view, order);
    this.checkFinishedOrder(view, order);
    // Call `measure` in each round, before the `return`: after a round without a call, the duration begins anew.
    const rings = view.ringing.has(order.id);
    const ringsSince = clock.now - this.durations.measure(`${view.name} rings ${order.id}`, rings);
    if (!rings) return;
    this.checkSeenOrder(view, order, ringsSince);
    this.checkAcceptedOrder(view, order, ringsSince);
  }

  private checkWaitingOrder(view: View, order: Order) {
    const isUnheard = waitsForStaff(order) && isSilent(view, order) && !this.mayStaySilent(view, order);
    const sentence = 'Devices ring for the orders that need staff';
    this.watch.check(sentence, view.onlineFor > CATCH_UP && isUnheard, 8 * SECOND + view.lagOf(order), {
      order: order.id,
      device: view.name,
      text: () => describe(view, order),
    });
  }

  /** True if staff have seen the order, or if the app takes a new addition for one that staff have seen. */
  private mayStaySilent(view: View, order: Order): boolean {
    const acceptedAt = this.views.whenPressed(view, press => press.order === order.id && isAccepting(press));
    const seenAt = Math.max(this.views.whenShown(view, order), acceptedAt);
    const wasSeenHere = seenAt >= statusSince(order);
    return wasSeenHere || this.wasSeenElsewhere(view, order) || this.isAdditionMistaken(view, order);
  }

  /**
   * True if staff have opened the order on another device, before this device knew of the order. By design, the order
   * doesn't ring here then.
   */
  private wasSeenElsewhere(view: View, order: Order): boolean {
    const {status, isRead, placedTime} = order;
    const wasUnknownHere = !this.views.couldGetEvent(view, order) || view.restartedAt > placedTime;
    return status === 'CREATED' && isRead && wasUnknownHere;
  }

  /**
   * True if the app takes a new addition for the one before, and so doesn't ring. An example:
   * 1. A table orders more, and staff see that on this device.
   * 2. They accept it on another device, which this device doesn't know yet.
   * 3. The table orders more again.
   */
  private isAdditionMistaken(view: View, order: Order): boolean {
    const [firstAddition, acceptance, newAddition] = order.history.slice(-3);
    if (firstAddition?.status !== 'PENDING_ADD' || newAddition?.status !== 'PENDING_ADD' || !acceptance) return false;
    const wasFirstSeen = this.views.whenShown(view, order) >= firstAddition.time;
    const isAcceptanceUnknown = newAddition.time - acceptance.time < view.lagOf(order);
    return wasFirstSeen && isAcceptanceUnknown;
  }

  /**
   * If a device has tried to accept an order and got no response, checks that the order rings there, even without a
   * network.
   */
  private checkFailedAcceptance(view: View, order: Order) {
    const {app, device} = view;
    // `arrival`: how the app has learned of the order. Missing after a restart, so the order isn't checked then.
    const {unanswered, arrival} = app?.known(order.id) ?? {};
    const hasFailed = Boolean(order.status === 'CREATED' && order.autoAcceptType && arrival && unanswered);
    const canRing = app?.isSignedIn() && !device.isAway;
    const wasShown = this.views.whenShown(view, order) > 0;
    const isForgotten = hasFailed && Boolean(canRing) && isSilent(view, order) && !wasShown;
    this.watch.check('An order that a device could not accept rings', isForgotten, 40 * SECOND, {
      order: order.id,
      device: view.name,
      text: () => describe(view, order),
    });
  }

  /**
   * Reports a needless sound or notice that lasts for more than a minute. The device may need that long to notice a
   * change.
   */
  private checkNeedless(sentence: string, view: View, order: Order, isWrong: boolean) {
    this.watch.check(sentence, view.onlineFor > CATCH_UP && isWrong, 60 * SECOND + view.lagOf(order), {
      order: order.id,
      device: view.name,
      text: () => order.status,
    });
  }

  private checkFinishedOrder(view: View, order: Order) {
    const {id, status, autoAcceptType} = order;
    const isDone = isKitchenDone(order) || (status === 'IN_PROGRESS' && !autoAcceptType);
    this.checkNeedless('No order rings that is done', view, order, isDone && view.ringing.has(id));
    const hasNotice = Boolean(view.app?.notices().includes(id));
    this.checkNeedless('No notice outlives its order', view, order, isKitchenDone(order) && hasNotice);
  }

  /** `ringsSince`: when the order began to ring on this device. */
  private checkSeenOrder(view: View, order: Order, ringsSince: number) {
    const rangAt = this.whenRang(view, order, ringsSince);
    const wasSeen = this.whenSeen(view, order) > Math.max(rangAt, view.restartedAt);
    this.checkNeedless('No order rings that staff have looked at', view, order, wasSeen);
  }

  /**
   * Returns when the device began to ring for the order or its addition. If staff only looked at the order before
   * that, it may still ring.
   */
  private whenRang({app}: View, order: Order, ringsSince: number): number {
    // The order may have been ringing before the addition came. The device notices the addition within five seconds.
    if (order.status === 'PENDING_ADD') return Math.max(ringsSince, statusSince(order) + 5 * SECOND);
    const knownSince = app?.known(order.id).since ?? 0;
    return Math.max(statusSince(order), knownSince);
  }

  /** Returns when staff have last seen the order, or its addition. */
  private whenSeen(view: View, order: Order): number {
    const shownAt = this.views.whenShown(view, order);
    if (order.status !== 'PENDING_ADD') return shownAt;
    // A page that was open before shows the addition by itself, even if nobody is there. So staff must also have
    // pressed the order's row or notice since then.
    const isOpening = (press: Press) => press.order === order.id && /^(row|notice)$/.test(press.what);
    return Math.min(shownAt, this.views.whenPressed(view, isOpening));
  }

  /** If a terminal has accepted an order, the order rings there only until staff use the terminal. */
  private checkAcceptedOrder(view: View, order: Order, ringsSince: number) {
    const {plan, printerAfter} = view.device;
    const {status, autoAcceptType, acceptedTime} = order;
    if (!plan.printer || !autoAcceptType || status === 'PENDING_ADD' || acceptedTime === null) return;
    const onlineSince = clock.now - view.onlineFor;
    // Until the app has found its printer, it takes the terminal for a phone.
    const printerFoundAt = view.restartedAt + printerAfter;
    // From then on, any work of staff has to end the ringing.
    const readyAt = Math.max(acceptedTime, ringsSince, onlineSince, printerFoundAt) + 5 * SECOND;
    const haveStaffCome = this.views.whenPressed(view, isWorkOnOrders) > readyAt;
    this.checkNeedless('An accepted order is quiet once staff are there', view, order, haveStaffCome);
  }
}
