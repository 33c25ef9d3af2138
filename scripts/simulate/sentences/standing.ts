import {clock} from '../clock';
import type {View} from './view';
import {SECOND, type Watch} from './watch';

/** So long staff work with another branch, and don't just look. */
const LONG = 15 * 60 * SECOND;

/** A terminal is moved by lists that show something else for long, and by nothing else. */
export class Standing {
  private readonly stood = new Set<string>();
  /** When its lists have last shown the branch in which it stands, and only that. */
  private readonly listedAt = new Map<string, number>();

  constructor(
    private readonly watch: Watch,
    private readonly businesses: number[],
  ) {}

  check({name: device, app, device: {plan}}: View) {
    const {branch} = plan;
    if (!app?.isSignedIn() || branch === undefined) return;
    const listed = this.businesses.filter(app.lists).join();
    if (app.page() !== 'homepage' && listed === String(branch)) this.listedAt.set(device, clock.now);
    const stands = app.standsIn(branch);
    const hasMoved = this.stood.has(device) && !stands;
    if (stands) this.stood.add(device);
    const since = clock.now - (this.listedAt.get(device) ?? 0);
    const text = () => `its lists have shown it ${Math.round(since / SECOND)} s ago`;
    this.watch.check('A terminal stays in its branch', hasMoved && since < LONG, 0, {device, text});
    if (hasMoved) this.stood.delete(device);
  }
}
