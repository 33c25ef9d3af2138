import type {Order} from '../../../backend/world/orders';
import {clock} from '../clock';
import type {Press} from '../people';
import {isAccepting, isOver} from './orders';
import type {View, Views} from './view';
import {Durations, SECOND, type Watch} from './watch';

const ACCEPTED_BY_DEVICES = ['DELIVERY', 'PICKUP', 'CLOUD_KITCHEN'];

/** Who has just got back its network may still be looking for what it has missed. */
const LOOK = 75 * SECOND;

/** With these staff show that they are at the orders. */
const isAtOrders = ({what}: Press) => !/back|alert|more|save|branch|mode|print|home|^orders/i.test(what);

/** Whoever waits is heard, and nothing else rings. */
export class Ringing {
  private readonly durations = new Durations();

  constructor(
    private readonly watch: Watch,
    private readonly views: Views,
  ) {}

  checkDevice({name: device, calm, isSounding, ringing}: View) {
    const isForNothing = calm > 0 && isSounding && ringing.size === 0;
    const text = () => 'it sounds, and no order rings';
    this.watch.check('Nothing sounds without an order', isForNothing, 60 * SECOND, {device, text});
  }

  check(view: View, order: Order) {
    this.checkHeard(view, order);
    this.checkNeeded(view, order);
  }

  private checkHeard(view: View, order: Order) {
    const {name: device, app, calm, ringing, isSounding, isPaused} = view;
    const {id, status, customerType, placedTime, autoAcceptType} = order;
    const since = order.history.at(-1)?.time ?? placedTime;
    const age = clock.now - placedTime;
    const shownAt = this.views.whenShown(view, order);
    const acceptedAt = this.views.whenPressed(view, press => press.order === id && isAccepting(press));
    // After that its time to be accepted is over.
    const isInTime = customerType === 'DINE_IN' || age < 300 * SECOND;
    const isSilent = isInTime && !isPaused && !(ringing.has(id) && isSounding);
    const text = () =>
      `${status} since ${Math.round((clock.now - since) / SECOND)} s; among those that ring: ${ringing.has(id)}, sounding: ${isSounding}`;

    const isLeftToDevices = autoAcceptType && ACCEPTED_BY_DEVICES.includes(customerType) && age < 150 * SECOND;
    const waits = (status === 'CREATED' && !isLeftToDevices) || status === 'PENDING_ADD';
    const wasSeen =
      Math.max(shownAt, acceptedAt) >= since || this.wasSeenElsewhere(view, order) || this.looksSame(view, order);
    const isUnheard = calm > LOOK && waits && isSilent && !wasSeen;
    this.watch.check('Whoever waits is heard', isUnheard, 8 * SECOND + view.lagFor(order), {order: id, device, text});

    // Also while the server is away, where the device has heard of it. After a restart it has no more than a note.
    const {unanswered, arrival} = app?.known(id) ?? {};
    const hasFailed = status === 'CREATED' && autoAcceptType && app?.isSignedIn() && arrival && unanswered;
    const isForgotten = Boolean(hasFailed) && !view.device.isAway && isSilent && shownAt === 0;
    this.watch.check('What a device could not accept rings', isForgotten, 40 * SECOND, {order: id, device, text});
  }

  /** By design: what somebody has opened before this device heard of it needs no ringing here. */
  private wasSeenElsewhere(view: View, order: Order) {
    const {status, isRead, placedTime} = order;
    const couldHear = this.views.couldHear(view, order);
    return status === 'CREATED' && isRead && (!couldHear || view.begunAt > placedTime);
  }

  /**
   * A device that only looks from time to time can't tell what a table adds from what it had added before, where a colleague
   * has accepted that in between.
   */
  private looksSame(view: View, order: Order) {
    const [before, accepted, added] = order.history.slice(-3);
    if (before?.status !== 'PENDING_ADD' || added?.status !== 'PENDING_ADD' || !accepted) return false;
    return this.views.whenShown(view, order) >= before.time && added.time - accepted.time < view.lagFor(order);
  }

  private checkNeeded(view: View, order: Order) {
    const {name: device, app, calm, ringing, begunAt} = view;
    const {id, status, acceptedTime, autoAcceptType} = order;
    const rings = ringing.has(id);
    const check = (sentence: string, isWrong: boolean) =>
      this.watch.check(sentence, calm > LOOK && isWrong, 60 * SECOND + view.lagFor(order), {
        order: id,
        device,
        text: () => status,
      });

    const isDone = isOver(order) || (status === 'IN_PROGRESS' && !autoAcceptType);
    check('Nothing rings that is done', rings && isDone);
    check('No notice outlives its order', isOver(order) && Boolean(app?.notices().includes(id)));

    // A page may show what waits before the device rings for it: then that rings once more. And it may not show yet what a
    // table has just added, and shows it later by itself, be anybody there or not.
    const isAdded = status === 'PENDING_ADD';
    const openedAt = this.views.whenPressed(view, press => press.order === id && /^(row|notice)$/.test(press.what));
    const lookedAt = Math.min(this.views.whenShown(view, order), isAdded ? openedAt : Number.POSITIVE_INFINITY);
    const ringsSince = clock.now - this.durations.of(`${device} rings ${id}`, rings);
    const changedAt = order.history.at(-1)?.time ?? 0;
    // Where the order itself still rang, nobody sees when that for its addition has begun.
    const heardAt = isAdded
      ? Math.max(ringsSince, changedAt + 5 * SECOND)
      : Math.max(changedAt, app?.known(id).since ?? 0);
    const wasShown = lookedAt > Math.max(heardAt, begunAt);
    check('Nothing rings that staff have looked at', rings && wasShown);

    const isAccepted = view.device.plan.printer && autoAcceptType && status !== 'PENDING_ADD' && acceptedTime !== null;
    // Until its printer is found, it takes itself for a phone.
    const isTerminalSince = begunAt + view.device.printerAfter;
    const couldHear = Math.max(acceptedTime ?? 0, ringsSince, clock.now - calm, isTerminalSince) + 5 * SECOND;
    const wasAttended = this.views.whenPressed(view, isAtOrders) > couldHear;
    check('What is accepted is quiet once staff are there', rings && Boolean(isAccepted) && wasAttended);
  }
}
