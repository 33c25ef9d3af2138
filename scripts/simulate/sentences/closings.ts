import {nextOpening, statusNow} from '../../../backend/answers/business/deliveryStatus';
import {findBusiness} from '../../../backend/world/orders';
import {clock} from '../clock';
import type {Device, OrderClosing} from '../device';
import type {ShopChange} from '../people';
import type {Shop} from '../shop';
import type {Watch} from './watch';

const MINUTE = 60_000;
/** Milliseconds within which staff have to read how a closing has ended. */
const LONGEST_WAIT = 35_000;
/**
 * Before the app closes a shop, it loads the shop's status. After this many milliseconds, it goes on with the status
 * that it knows.
 */
const READ_TIMEOUT = 10_000;

/** True while the device's requests to close a shop hang. The server carries them out later, maybe after newer ones. */
const hasHangingClosing = ({line}: Device) => line.hanging.has('businessUpdate');

/**
 * Checks what happens if staff cancel an order, and close its shop for a while. The closing must never make the shop
 * open earlier than before. If the closing fails, staff must read that.
 */
export class Closings {
  /**
   * Time until which each shop has to stay closed, by shop id. Missing if the shop may open at any time, or if the time
   * can't be known: see `isUnpredictable`.
   */
  private readonly chosen = new Map<number, number>();
  /** When a colleague last opened or closed a shop on another phone, by shop id. */
  private readonly colleaguesAt = new Map<number, number>();

  constructor(
    private readonly shop: Shop,
    private readonly watch: Watch,
  ) {}

  /**
   * Called when a colleague opens or closes a shop. If a device's request to close a shop hangs, the server may carry
   * it out after the colleague's change, so nobody knows how long the shop stays closed.
   */
  byColleague = ({business, until}: ShopChange) => {
    if (this.shop.devices.some(hasHangingClosing)) this.chosen.delete(business);
    else this.chosen.set(business, until);
    this.colleaguesAt.set(business, clock.now);
  };

  /**
   * Called after staff have cancelled an order and tried to close its shop. The shop must stay closed at least as long
   * as before.
   */
  byOrder = (device: string, {businessId: business, duration, begunAt, isClosed}: OrderClosing) => {
    const check = (sentence: string, isWrong: boolean, text: string) =>
      this.watch.check(sentence, isWrong, 0, {business, device, text: () => text});
    const waited = clock.now - begunAt;
    check('Staff soon read how a closing ended', waited > LONGEST_WAIT, `after ${Math.round(waited / 1000)} s`);
    if (this.isUnpredictable(device, business, begunAt)) return void this.chosen.delete(business);

    // If the user has signed out, nobody can read a message. So none is required.
    const isHere = this.shop.devices.some(({app, plan}) => plan.name === device && app?.isSignedIn());
    const isTold = !isHere || this.wasTold(device, begunAt - this.shop.begunAt);
    check('Staff read that a closing has failed', !isClosed && !isTold, 'stays open');
    // Staff have read that the shop is still open, and decide what to do.
    if (!isClosed) return void this.chosen.delete(business);

    const shop = findBusiness(this.shop.backend.world, business);
    const wanted = duration === undefined ? (nextOpening(shop, clock.now) ?? 0) : begunAt + duration;
    const until = Math.max(wanted, this.chosen.get(business) ?? 0);
    this.chosen.set(business, until);
    const isTooLong = (statusNow(shop, clock.now).forceStatusEndAt ?? 0) > until + 2 * MINUTE;
    check('Staff read that a shop stays closed for longer', isTooLong && !isTold, 'than they chose');
  };

  /** True if nobody can say until when the shop has to stay closed. */
  private isUnpredictable(device: string, business: number, begunAt: number): boolean {
    // If two people open or close shops at about the same time, the last change wins, and neither of them can know the
    // result.
    const colleagueChose = (this.colleaguesAt.get(business) ?? 0) >= begunAt;
    if (colleagueChose || this.closesElsewhere(device, begunAt)) return true;
    // A device with a wrong clock doesn't know how long the shop would stay closed.
    const hasWrongClock = this.shop.devices.some(({ahead, plan}) => ahead !== 0 && plan.name === device);
    // A device that couldn't load the shop in time doesn't know whether a colleague has closed the shop for longer.
    return hasWrongClock || this.isUnreadable(device, begunAt);
  }

  /**
   * True if staff have also closed a shop on another device: at about the same time, or earlier with a request that
   * still hangs.
   */
  private closesElsewhere(device: string, begunAt: number) {
    const since = begunAt - this.shop.begunAt - LONGEST_WAIT;
    const slow = new Set(this.shop.devices.filter(hasHangingClosing).map(({plan}) => plan.name));
    return this.shop.story.some(
      ({at, device: other, kind, text}) =>
        kind === 'STEP' && other !== device && text.startsWith('cancelAndClose') && (at > since || slow.has(other)),
    );
  }

  /** True if the device hasn't loaded the shop within `READ_TIMEOUT` after staff had chosen to close it. */
  private isUnreadable = (device: string, begunAt: number) =>
    !this.shop.story.some(({device: name, kind, text, at}) => {
      const time = at + this.shop.begunAt - begunAt;
      return (
        name === device && kind === 'asks' && /^getBusiness\b.*200$/.test(text) && time >= 0 && time <= READ_TIMEOUT
      );
    });

  /**
   * True if staff have read a message on the device, or have signed out. `since`: milliseconds after the start of the
   * run.
   */
  private wasTold = (device: string, since: number) =>
    this.shop.story.some(
      said =>
        said.device === device && said.at >= since && (said.kind === 'reads' || /^(signOut|shift)/.test(said.text)),
    );

  /** Checks that no shop opens before its time in `chosen`. */
  check() {
    for (const [business, until] of this.chosen) {
      const status = statusNow(findBusiness(this.shop.backend.world, business), clock.now);
      const opensAt = status.allowedToPlaceOrder ? clock.now : (status.forceStatusEndAt ?? Number.POSITIVE_INFINITY);
      const minutes = Math.round((until - opensAt) / MINUTE);
      this.watch.check('No order opens a shop sooner', minutes > 1, MINUTE, {
        business,
        text: () => `opens ${minutes} minutes too soon`,
      });
    }
  }
}
