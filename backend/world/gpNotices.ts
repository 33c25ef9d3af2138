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

/** Returns the notices that staff haven't confirmed yet. */
export const gpNoticesOf = (world: World) => shelves(world);

export function changeCommission(world: World, businessIds: number[]) {
  const notices = gpNoticesOf(world);
  const id = String(Number(notices.at(-1)?.id ?? 0) + 1);
  notices.push({id, businessIds, oldPercent: 30, newPercent: 32, effectiveTime: world.now() + 14 * DAY});
}
