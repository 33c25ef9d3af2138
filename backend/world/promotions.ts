import {Refusal} from '../answers/types';
import type {Names} from './businesses';
import type {Picture} from './picture';
import {shelf, type World} from './world';

// Promotions of three kinds: at the shop's counter, on the delivery service, and on whole orders. Discounts of menu
// items are in `menuDiscounts.ts`. The functions `keep…` store a promotion, or throw if the platform doesn't allow it.

export type PromotionTab = 'ACTIVE' | 'COMING_SOON' | 'INACTIVE';

export interface Period {
  startDate: number | null;
  /** Null: the promotion has no end. */
  endDate: number | null;
}

/** A promotion in the shop (OFFLINE), or a reward for members' points (CRM). */
export interface CounterPromotion extends Period {
  id: number;
  promotionType: 'OFFLINE' | 'CRM';
  name: string;
  description: string;
  /** The target of the discount. OFFLINE: PER_BILL or PER_MENU. CRM: MENU, DISCOUNT or BILL. */
  type: string | null;
  discountType: string | null;
  discountAmount: number | null;
  color: string;
  menuItemIds: string[];
  image: Picture | null;
  active: boolean;
  point: number | null;
  quota: {limit: number; used: number};
}

export interface PromotionOption {
  id: string;
  name: Names;
  type: 'RADIO' | 'CHECKBOX';
  min: number;
  max: number;
  choices: {id: string; name: Names; additionalPrice: number; outOfStock: boolean}[];
}

/** An offer that the delivery service shows beside the shop's menu. */
export interface DeliveryPromotion extends Period {
  id: number;
  createdBy: 'OMX' | 'ROAMLY' | 'KELVRA';
  creationTime: number;
  title: string;
  detail: string;
  photo: {largeUrl?: string | null; smallUrl?: string | null} | null;
  fullPrice: number;
  unitPrice: number;
  /** 0 means unlimited, also for `limitPerUser`. */
  quota: number;
  /** Uses so far. */
  claim: number;
  limitPerUser: number;
  published: boolean;
  outOfStock: boolean;
  options: PromotionOption[];
}

/** A discount on orders that cost at least `minimumAmount`. */
export interface OrderDiscount extends Period {
  id: number;
  title: {th?: string | null; en?: string | null};
  /** FIXED: `discount` baht. RATIO: `percentageAmount` percent, at most `maxDiscount` baht. */
  discountType: 'FIXED_DISCOUNT' | 'RATIO_DISCOUNT';
  minimumAmount: number;
  discount: number;
  percentageAmount: number;
  maxDiscount: number;
  quota: {maxQuota: number; maxDailyQuota: number; maxUserQuota: number; usedQuota: number};
  daysOfWeek: string[];
  timePeriods: {begin: string; end: string}[];
  isOn: boolean;
  /** The shop can't change discounts that the delivery service pays (ROAMLY). */
  paidBy: 'RESTAURANT' | 'ROAMLY';
}

interface Promotions {
  counter: CounterPromotion[];
  delivery: DeliveryPromotion[];
  orderDiscounts: OrderDiscount[];
}

/** `promotionsByShop(world)` returns the world's promotions, by business id. */
const promotionsByShop = shelf(() => new Map<number, Promotions>());

/** Returns the lists of a shop's promotions, the newest first. Changes of these lists are stored. */
export function promotionsOf(world: World, businessId: number): Promotions {
  const promotions = promotionsByShop(world).get(businessId) ?? {counter: [], delivery: [], orderDiscounts: []};
  promotionsByShop(world).set(businessId, promotions);
  return promotions;
}

/** Highest number of running and planned promotions of one kind. */
export const LIMIT = 20;

export const hasEnded = ({endDate}: Period, now: number) => endDate !== null && endDate < now;

/** Returns the tab of a promotion. One that starts later today is ACTIVE. */
export function tabOf(promotion: Period, isOn: boolean, now: number): PromotionTab {
  if (!isOn || hasEnded(promotion, now)) {
    return 'INACTIVE';
  }
  return (promotion.startDate ?? 0) > new Date(now).setHours(23, 59, 59, 999) ? 'COMING_SOON' : 'ACTIVE';
}

export const isUsedUp = (quota: number, used: number) => quota > 0 && used >= quota;

export const deliveryTab = (promotion: DeliveryPromotion, now: number) =>
  tabOf(promotion, promotion.published && !isUsedUp(promotion.quota, promotion.claim), now);

export const orderDiscountTab = (promotion: OrderDiscount, now: number) => tabOf(promotion, promotion.isOn, now);

export function checkPeriod({startDate, endDate}: Period) {
  if (endDate !== null && endDate < (startDate ?? 0)) {
    throw new Refusal(400, 'The promotion ends before it starts');
  }
}

export function checkQuota(quota: number, used: number) {
  if (quota > 0 && quota < used) {
    throw new Refusal(400, `The quota must be at least the ${used} uses so far`);
  }
}

function checkLimit<T extends {id: number}>(promotions: T[], candidate: T, tab: (promotion: T) => PromotionTab) {
  const others = promotions.filter(promotion => promotion.id !== candidate.id && tab(promotion) !== 'INACTIVE');
  if (tab(candidate) !== 'INACTIVE' && others.length >= LIMIT) {
    throw new Refusal(400, `No more than ${LIMIT} promotions can run or be planned`);
  }
}

export function find<T extends {id: number}>(promotions: T[], id: number | string): T {
  const promotion = promotions.find(candidate => candidate.id === Number(id));
  if (!promotion) {
    throw new Refusal(404, `No promotion ${id}`);
  }
  return promotion;
}

export function remove<T extends {id: number}>(promotions: T[], id: number | string) {
  promotions.splice(promotions.indexOf(find(promotions, id)), 1);
}

/** Replaces the promotion with the same id, or adds a new one at the front. */
export function put<T extends {id: number}>(promotions: T[], promotion: T): T {
  const index = promotions.findIndex(({id}) => id === promotion.id);
  if (index < 0) {
    promotions.unshift(promotion);
  } else {
    promotions[index] = promotion;
  }
  return promotion;
}

export function keepCounterPromotion(world: World, businessId: number, promotion: CounterPromotion) {
  checkPeriod(promotion);
  checkQuota(promotion.quota.limit, promotion.quota.used);
  if (promotion.discountType === 'PERCENTAGE' && (promotion.discountAmount ?? 0) > 100) {
    throw new Refusal(400, 'A discount takes at most 100 percent off');
  }
  return put(promotionsOf(world, businessId).counter, promotion);
}

export function keepDeliveryPromotion(world: World, businessId: number, promotion: DeliveryPromotion) {
  const {delivery} = promotionsOf(world, businessId);
  checkPeriod(promotion);
  checkQuota(promotion.quota, promotion.claim);
  if (promotion.unitPrice > promotion.fullPrice) {
    throw new Refusal(400, 'The discounted price is above the normal one');
  }
  // Only shops with the platform's point-of-sale system (MX) have this limit.
  if (world.businesses.find(({id}) => id === businessId)?.mxEnabled) {
    checkLimit(delivery, promotion, candidate => deliveryTab(candidate, world.now()));
  }
  return put(delivery, promotion);
}

export function keepOrderDiscount(world: World, businessId: number, promotion: OrderDiscount) {
  const {orderDiscounts} = promotionsOf(world, businessId);
  checkPeriod(promotion);
  checkQuota(promotion.quota.maxQuota, promotion.quota.usedQuota);
  const {discountType, discount, percentageAmount, minimumAmount} = promotion;
  const isTooMuch = discountType === 'FIXED_DISCOUNT' ? discount > minimumAmount : percentageAmount > 100;
  const isNothing = discount + percentageAmount <= 0;
  if (isTooMuch || isNothing) {
    throw new Refusal(400, 'The discount must lie between 0 and the minimum amount');
  }
  checkLimit(orderDiscounts, promotion, candidate => orderDiscountTab(candidate, world.now()));
  return put(orderDiscounts, promotion);
}
