import {picture, pictureOf} from './picture';
import {shelf, type World} from './world';

const DAY = 86_400_000;

/** The steps from the order of a point-of-sale system to its daily use. */
const steps = ['CREATED', 'VERIFIED', 'APPROVED', 'EQUIPMENT_DELIVERING', 'EQUIPMENT_DELIVERED', 'ACTIVE'] as const;
export type PosStep = (typeof steps)[number];

interface PosSubscription {
  id: string;
  /** The shop gets a terminal, too, not only the software. */
  hasHardware: boolean;
  history: {status: PosStep; createdTime: number}[];
  /** The contract has new terms, which the shop still has to sign. */
  hasNewTerms: boolean;
}

/** `posSubscriptions(world)` returns the world's subscriptions, by business id. */
export const posSubscriptions = shelf(() => new Map<number, PosSubscription>());

/** Adds a business's subscription, which has reached `step` today. Each step took a day. */
export function subscribeToPos(
  world: World,
  businessId: number,
  step: PosStep,
  {hasHardware = true, hasNewTerms = false} = {},
) {
  const done = steps.slice(0, steps.indexOf(step) + 1).filter(status => hasHardware || !status.startsWith('EQUIPMENT'));
  const history = done.map((status, index) => ({
    status,
    createdTime: world.now() - (done.length - 1 - index) * DAY,
  }));
  posSubscriptions(world).set(businessId, {id: `pos-${businessId}`, hasHardware, hasNewTerms, history});
}

export const posPackages = {
  software: {
    id: '1',
    globalId: 'software',
    title: 'Kelvra POS Standard',
    description: 'รับออเดอร์ พิมพ์ใบเสร็จ และดูรายงานการขาย',
    active: true,
    photo: pictureOf('pos-software', picture('🧾', '#ffffff')),
    seq: 1,
    price: 19,
    vatIncluded: true,
    type: 'SOFTWARE',
  },
  hardware: {
    id: '2',
    globalId: 'hardware',
    title: 'เครื่อง POS พร้อมเครื่องพิมพ์',
    description: 'จอสัมผัส 10 นิ้ว และเครื่องพิมพ์ใบเสร็จในตัว',
    active: true,
    photo: pictureOf('pos-hardware', picture('🏪')),
    alternativePhoto: pictureOf('pos-hardware-side', picture('🏪')),
    seq: 1,
    price: 49,
    vatIncluded: true,
    type: 'HARDWARE',
  },
};
