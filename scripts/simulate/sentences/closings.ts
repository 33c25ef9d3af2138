import {nextOpening, statusNow} from '../../../backend/answers/business/deliveryStatus';
import {findBusiness} from '../../../backend/world/orders';
import {clock} from '../clock';
import type {OrderClosing} from '../device';
import type {ShopChange} from '../people';
import type {Shop} from '../shop';
import type {Watch} from './watch';

const MINUTE = 60_000;

/** A closing that follows from an order never opens a shop sooner than it would have opened, and one that failed was told. */
export class Closings {
  /** Until when each shop is to stay closed, as people have chosen. */
  private readonly chosen = new Map<number, number>();
  private readonly colleaguesAt = new Map<number, number>();

  constructor(
    private readonly shop: Shop,
    private readonly watch: Watch,
  ) {}

  /** Colleagues do as they like: they may also open it sooner. */
  byColleague = ({business, until}: ShopChange) => {
    this.chosen.set(business, until);
    this.colleaguesAt.set(business, clock.now);
  };

  /** Because of an order it only closes for longer. */
  byOrder = (device: string, {businessId, duration, begunAt, isClosed}: OrderClosing) => {
    // Of two that choose at the same time the server takes the last one, and neither can know.
    if ((this.colleaguesAt.get(businessId) ?? 0) >= begunAt) return void this.chosen.delete(businessId);
    const next = nextOpening(findBusiness(this.shop.backend.world, businessId), clock.now) ?? 0;
    const until = duration === undefined ? next : begunAt + duration;
    if (isClosed) this.chosen.set(businessId, Math.max(until, this.chosen.get(businessId) ?? 0));
    const isUntold = !isClosed && !this.wasTold(device, begunAt - this.shop.begunAt);
    this.watch.check('Staff read that a closing has failed', isUntold, 0, {
      business: businessId,
      device,
      text: () => 'stays open',
    });
  };

  /** Whoever signs out meanwhile is gone. */
  private wasTold = (device: string, since: number) =>
    this.shop.story.some(
      said =>
        said.device === device && said.at >= since && (said.kind === 'reads' || /^(signOut|shift)/.test(said.text)),
    );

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
