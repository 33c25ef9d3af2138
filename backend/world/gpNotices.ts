import {shelf, type World} from './world';

const DAY = 86_400_000;

/** A notice for some businesses: the platform's commission (GP) will change. */
export interface GpNotice {
  id: string;
  businessIds: number[];
  oldPercent: number;
  newPercent: number;
  effectiveTime: number;
}

const shelves = shelf((): GpNotice[] => []);

/** Returns the stored list. When staff confirm a notice, it is removed there. */
export const gpNoticesOf = (world: World) => shelves(world);

/** Announces a change in 14 days. */
export function changeCommission(world: World, businessIds: number[]) {
  const notices = gpNoticesOf(world);
  const id = String(Number(notices.at(-1)?.id ?? 0) + 1);
  notices.push({id, businessIds, oldPercent: 30, newPercent: 32, effectiveTime: world.now() + 14 * DAY});
}
