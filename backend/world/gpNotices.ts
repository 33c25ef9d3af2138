import {shelf, type World} from './world';

const DAY = 86_400_000;

/** The platform changes its commission for some businesses, and wants them to know. */
export interface GpNotice {
  id: string;
  businessIds: number[];
  oldPercent: number;
  newPercent: number;
  effectiveTime: number;
}

const shelves = shelf((): GpNotice[] => []);

/** Those that nobody has acknowledged yet. */
export const gpNoticesOf = (world: World) => shelves(world);

export function changeCommission(world: World, businessIds: number[]) {
  const notices = gpNoticesOf(world);
  const id = String(Number(notices.at(-1)?.id ?? 0) + 1);
  notices.push({id, businessIds, oldPercent: 30, newPercent: 32, effectiveTime: world.now() + 14 * DAY});
}
