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
/** Milliseconds within which the app has to load the shop before it closes it. */
const READ_TIMEOUT = 10_000;

/** True while the device's requests to close a shop hang. The server carries them out later, maybe after newer ones. */
const hasHangingClosing = ({line}: Device) => line.hanging.has('businessUpdate');

/**
 * Checks closings because of an order: staff cancel an order, and close its shop for a while. That must never make the
 * shop open earlier than before, and staff must read if it has failed.
 */
export class Closings {
  /** Until when each shop has to stay closed, by shop id. Missing if the shop may open, or if nobody can know. */
  private readonly chosen = new Map<number, number>();
  /** When a colleague last opened or closed a shop on another phone, by shop id. */
  private readonly colleaguesAt = new Map<number, number>();

  constructor(
    private readonly shop: Shop,
    private readonly watch: Watch,
  ) {}

  /** Colleagues may also open a shop earlier. While a device's closing hangs, nobody knows which change comes last. */
  byColleague = ({business, until}: ShopChange) => {
    if (this.shop.devices.some(hasHangingClosing)) this.chosen.delete(business);
    else this.chosen.set(business, until);
    this.colleaguesAt.set(business, clock.now);
  };

  /** After a closing because of an order, the shop stays closed at least as long as before. */
  byOrder = (device: string, {businessId: business, duration, begunAt, isClosed}: OrderClosing) => {
    const check = (sentence: string, isWrong: boolean, text: string) =>
      this.watch.check(sentence, isWrong, 0, {business, device, text: () => text});
    const waited = clock.now - begunAt;
    check('Staff soon read how a closing ended', waited > LONGEST_WAIT, `after ${Math.round(waited / 1000)} s`);
    if (this.isUnpredictable(device, business, begunAt)) return void this.chosen.delete(business);

    // Without a signed-in user, nobody can read a message.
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
    // If two people choose at the same time, the server takes the last choice, and neither of them can know.
    const colleagueChose = (this.colleaguesAt.get(business) ?? 0) >= begunAt;
    if (colleagueChose || this.closesElsewhere(device, begunAt)) return true;
    // A device with a wrong clock doesn't know how long the shop would stay closed.
    const hasWrongClock = this.shop.devices.some(({ahead, plan}) => ahead !== 0 && plan.name === device);
    // Nor does a device that can't load the shop in time: a colleague may have closed the shop for longer before.
    return hasWrongClock || this.isUnreadable(device, begunAt);
  }

  /** True if staff close a shop on another device, too: at about the same time, or earlier, and the request hangs. */
  private closesElsewhere(device: string, begunAt: number) {
    const since = begunAt - this.shop.begunAt - LONGEST_WAIT;
    const slow = new Set(this.shop.devices.filter(hasHangingClosing).map(({plan}) => plan.name));
    return this.shop.story.some(
      ({at, device: other, kind, text}) =>
        kind === 'STEP' && other !== device && text.startsWith('cancelAndClose') && (at > since || slow.has(other)),
    );
  }

  /** True if the device couldn't load the shop soon after staff had chosen to close it. */
  private isUnreadable = (device: string, begunAt: number) =>
    !this.shop.story.some(({device: name, kind, text, at}) => {
      const time = at + this.shop.begunAt - begunAt;
      return (
        name === device && kind === 'asks' && /^getBusiness\b.*200$/.test(text) && time >= 0 && time <= READ_TIMEOUT
      );
    });

  /** True if staff have read a message on the device, or have signed out. `since`: counted from the run's start. */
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
