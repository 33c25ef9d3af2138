import {nextOpening, statusNow} from '../../../backend/answers/business/deliveryStatus';
import {findBusiness} from '../../../backend/world/orders';
import {clock} from '../clock';
import type {Device, OrderClosing} from '../device';
import type {ShopChange} from '../people';
import type {Said, Shop} from '../shop';
import type {Watch} from './watch';

const MINUTE = 60_000;
/** Milliseconds within which a closing has to end, and staff have to read how. */
const LONGEST_CLOSING = 35_000;
/**
 * Before the app closes a shop, it loads the shop's status. After this many milliseconds, it goes on with the status
 * that it knows.
 */
const LOAD_TIMEOUT = 10_000;

/** True while the device's requests to close a shop hang. The server carries them out later, maybe after newer ones. */
const hasHangingClosing = ({line}: Device) => line.hanging.has('businessUpdate');

/**
 * Checks what happens if staff cancel an order, and close its shop for a while. If a colleague has closed the shop for
 * longer, it must stay closed for longer. If the closing fails, staff must read that.
 */
export class Closings {
  /**
   * Time until which each shop has to stay closed, by shop id. 0 if a colleague has opened the shop. Missing if
   * nobody has closed it, if the last closing failed, or if the time can't be known: see `isUnpredictable`.
   */
  private readonly closedUntil = new Map<number, number>();
  /** When a colleague last opened or closed a shop on another phone, by shop id. */
  private readonly colleagueChangedAt = new Map<number, number>();

  constructor(
    private readonly run: Shop,
    private readonly watch: Watch,
  ) {}

  /**
   * Called when a colleague opens or closes a shop. If a device's request to close a shop hangs, the server may carry
   * it out after the colleague's change, so nobody knows how long the shop stays closed.
   */
  onColleague = ({business, until}: ShopChange) => {
    if (this.run.devices.some(hasHangingClosing)) this.closedUntil.delete(business);
    else this.closedUntil.set(business, until);
    this.colleagueChangedAt.set(business, clock.now);
  };

  /** Called after staff have cancelled an order and tried to close its shop. `begunAt`: when the closing began. */
  onOrderClosing = (device: string, closing: OrderClosing) => {
    const {businessId, begunAt, isClosed} = closing;
    const check = (sentence: string, isWrong: boolean, text: string) =>
      this.watch.check(sentence, isWrong, 0, {business: businessId, device, text: () => text});
    const waited = clock.now - begunAt;
    check('Staff soon read how a closing ended', waited > LONGEST_CLOSING, `after ${Math.round(waited / 1000)} s`);
    if (this.isUnpredictable(device, businessId, begunAt)) {
      this.closedUntil.delete(businessId);
      return;
    }

    const hasReadNothing = this.hasReadNothing(device, begunAt);
    if (isClosed) {
      const isTooLong = this.isClosedTooLong(businessId, this.noteClosing(closing));
      check('Staff read that a shop stays closed for longer', isTooLong && hasReadNothing, 'than they chose');
    } else {
      check('Staff read that a closing has failed', hasReadNothing, 'stays open');
      this.closedUntil.delete(businessId);
    }
  };

  /** Notes and returns until when the shop has to stay closed. A closing never makes an earlier one end sooner. */
  private noteClosing({businessId, duration, begunAt}: OrderClosing): number {
    const shop = findBusiness(this.run.backend.world, businessId);
    const chosenEnd = duration === undefined ? (nextOpening(shop, clock.now) ?? 0) : begunAt + duration;
    const until = Math.max(chosenEnd, this.closedUntil.get(businessId) ?? 0);
    this.closedUntil.set(businessId, until);
    return until;
  }

  private isClosedTooLong(businessId: number, until: number): boolean {
    const {forceStatusEndAt} = statusNow(findBusiness(this.run.backend.world, businessId), clock.now);
    return (forceStatusEndAt ?? 0) > until + 2 * MINUTE;
  }

  /** True if nobody can say until when the shop has to stay closed. */
  private isUnpredictable(device: string, businessId: number, begunAt: number): boolean {
    // If two people open or close shops at about the same time, the last change wins, and neither of them can know the
    // result.
    const hasColleagueChanged = (this.colleagueChangedAt.get(businessId) ?? 0) >= begunAt;
    if (hasColleagueChanged || this.isClosedElsewhere(device, begunAt)) return true;
    // A device with a wrong clock doesn't know how long the shop would stay closed.
    const hasWrongClock = this.run.devices.some(({ahead, plan}) => ahead !== 0 && plan.name === device);
    // A device that couldn't load the shop in time doesn't know whether a colleague has closed the shop for longer.
    return hasWrongClock || !this.hasLoadedShop(device, begunAt);
  }

  private timeOf = ({at}: Said) => this.run.begunAt + at;

  /**
   * True if staff have also closed a shop on another device: at about the same time, or earlier with a request that
   * still hangs.
   */
  private isClosedElsewhere(device: string, begunAt: number) {
    const hanging = new Set(this.run.devices.filter(hasHangingClosing).map(({plan}) => plan.name));
    return this.run.story.some(line => {
      const isOtherClosing = line.kind === 'STEP' && line.device !== device && line.text.startsWith('cancelAndClose');
      return isOtherClosing && (this.timeOf(line) > begunAt - LONGEST_CLOSING || hanging.has(line.device));
    });
  }

  /** True if the device has loaded the shop within `LOAD_TIMEOUT` after staff had chosen to close it. */
  private hasLoadedShop = (device: string, begunAt: number) =>
    this.run.story.some(line => {
      const isLoaded = line.device === device && line.kind === 'asks' && /^getBusiness\b.*200$/.test(line.text);
      const delay = this.timeOf(line) - begunAt;
      return isLoaded && delay >= 0 && delay <= LOAD_TIMEOUT;
    });

  /** True if the device has shown no message since this time, although the user has stayed signed in. */
  private hasReadNothing(device: string, since: number) {
    const isSignedIn = this.run.devices.some(({app, plan}) => plan.name === device && app?.isSignedIn());
    const isMessageOrSignOut = ({kind, text}: Said) => kind === 'reads' || /^(signOut|shift)/.test(text);
    const isInformed = this.run.story.some(
      line => line.device === device && this.timeOf(line) >= since && isMessageOrSignOut(line),
    );
    return isSignedIn && !isInformed;
  }

  /** Checks that no shop opens before its time in `closedUntil`. */
  check() {
    for (const [businessId, until] of this.closedUntil) {
      const status = statusNow(findBusiness(this.run.backend.world, businessId), clock.now);
      const opensAt = status.allowedToPlaceOrder ? clock.now : (status.forceStatusEndAt ?? Number.POSITIVE_INFINITY);
      const minutes = Math.round((until - opensAt) / MINUTE);
      this.watch.check('No closing makes a shop open sooner', minutes > 1, MINUTE, {
        business: businessId,
        text: () => `opens ${minutes} minutes too soon`,
      });
    }
  }
}
