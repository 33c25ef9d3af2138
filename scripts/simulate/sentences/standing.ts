import {clock} from '../clock';
import type {View} from './view';
import {SECOND, type Watch} from './watch';

/** For so long staff work with another branch, and don't just look. */
const LONG = 15 * 60 * SECOND;

/** A terminal is moved by lists that show other branches for long, and by nothing else. */
export class Standing {
  /** For how long the lists of each device have shown others, as counted last. */
  private readonly counts = new Map<string, {shownFor: number; at: number}>();

  constructor(
    private readonly watch: Watch,
    private readonly businesses: number[],
  ) {}

  check({name: device, app, device: {plan}}: View) {
    if (!app?.isSignedIn() || plan.branch === undefined) return;
    const {shownFor: before, at} = this.counts.get(device) ?? {shownFor: 0, at: clock.now};
    const areElsewhere =
      app.page() !== 'homepage' && this.businesses.some(business => business !== plan.branch && app.lists(business));
    const shownFor = before + (areElsewhere ? clock.now - at : 0);
    this.counts.set(device, {shownFor, at: clock.now});
    const isTooSoon = !app.standsIn(plan.branch) && shownFor < LONG;
    const text = () => `its lists have shown others for ${Math.round(shownFor / SECOND)} s`;
    this.watch.check('A terminal stays in its branch', isTooSoon, 2 * SECOND, {device, text});
  }
}
