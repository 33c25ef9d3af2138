import {findOrder, type Order, total} from './orders';
import {shelf, type World} from './world';

export type Step =
  | 'DEDUCT_REVENUE'
  | 'COMPENSATE_COUPON'
  | 'APPEALABLE'
  | 'APPEAL'
  | 'APPEAL_PASS'
  | 'APPEAL_PARTIAL_PASS'
  | 'APPEAL_REJECT'
  | 'APPEAL_EXPIRED';

export interface Complaint {
  order: Order;
  /** Reason of the complaint, with support's code: "[A1] 2.3 …". */
  guilt: string;
  note: string;
  photos: string[];
  time: number;
  /** The latest first. */
  steps: {status: Step; time: number; amount: number | null}[];
}

/** Steps that have an amount: the price of the order. */
const stepsWithAmount: Step[] = [
  'DEDUCT_REVENUE',
  'APPEAL_PASS',
  'APPEAL_PARTIAL_PASS',
  'APPEAL_REJECT',
  'APPEAL_EXPIRED',
];

const TIME_TO_APPEAL = 48 * 3_600_000;

/** `complaintsIn(world)` returns all complaints, the latest first. */
export const complaintsIn = shelf((): Complaint[] => []);

/** `steps`: reactions of the platform and the shop, the earliest first. */
export function complain(
  world: World,
  orderId: number,
  {guilt, note = '', photos = []}: {guilt: string; note?: string; photos?: string[]},
  steps: Step[],
): Complaint {
  const order = findOrder(world, orderId);
  const time = world.now();
  const complaint: Complaint = {
    order,
    guilt,
    note,
    photos,
    time,
    steps: steps
      .map((status, index) => ({
        status,
        time: time + (index + 1) * 60_000,
        amount: stepsWithAmount.includes(status) ? total(order) : null,
      }))
      .toReversed(),
  };
  complaintsIn(world).unshift(complaint);
  return complaint;
}

export const appealableUntil = ({time}: Complaint) => time + TIME_TO_APPEAL;

/** EXPIRED: the shop can't appeal, or no longer. */
export function appealOf(complaint: Complaint, now: number): 'APPEALABLE' | 'APPEALED' | 'EXPIRED' {
  const [latest] = complaint.steps;
  if (latest?.status === 'APPEALABLE' && appealableUntil(complaint) > now) return 'APPEALABLE';
  return complaint.steps.some(({status}) => status === 'APPEAL') ? 'APPEALED' : 'EXPIRED';
}
