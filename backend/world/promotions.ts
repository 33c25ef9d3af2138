import {Refusal} from '../answers/types';
import type {Names} from './businesses';
import type {Picture} from './picture';
import {shelf, type World} from './world';

/** The tabs under which the app lists promotions. */
export type PromotionTab = 'ACTIVE' | 'COMING_SOON' | 'INACTIVE';

export interface Period {
  startDate: number | null;
  /** Null for a promotion that stays. */
  endDate: number | null;
}

/** In the shop (OFFLINE), or what reward-card members get for their points (CRM). */
export interface CounterPromotion extends Period {
  id: number;
  promotionType: 'OFFLINE' | 'CRM';
  name: string;
  description: string;
  /** What is cheaper: PER_BILL or PER_MENU, with points MENU, DISCOUNT or BILL. */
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

/** An offer of the shop that stands on the delivery service beside its menu. */
export interface DeliveryPromotion extends Period {
  id: number;
  createdBy: 'OMX' | 'ROAMLY' | 'KELVRA';
  creationTime: number;
  title: string;
  detail: string;
  photo: {largeUrl?: string | null; smallUrl?: string | null} | null;
  fullPrice: number;
  unitPrice: number;
  /** 0 for any number of uses, like all limits. */
  quota: number;
  claim: number;
  limitPerUser: number;
  published: boolean;
  outOfStock: boolean;
  options: PromotionOption[];
}

/** Money off a bill from some amount on. */
export interface OrderDiscount extends Period {
  id: number;
  title: {th?: string | null; en?: string | null};
  discountType: 'FIXED_DISCOUNT' | 'RATIO_DISCOUNT';
  minimumAmount: number;
  discount: number;
  percentageAmount: number;
  maxDiscount: number;
  quota: {maxQuota: number; maxDailyQuota: number; maxUserQuota: number; usedQuota: number};
  daysOfWeek: string[];
  timePeriods: {begin: string; end: string}[];
  isOn: boolean;
  /** The delivery service's own discounts are not the shop's to change. */
  paidBy: 'RESTAURANT' | 'ROAMLY';
}

interface Promotions {
  counter: CounterPromotion[];
  delivery: DeliveryPromotion[];
  orderDiscounts: OrderDiscount[];
}

const kept = shelf(() => new Map<number, Promotions>());

/** Those of one business, the newest first. */
export function promotionsOf(world: World, businessId: number): Promotions {
  const promotions = kept(world).get(businessId) ?? {counter: [], delivery: [], orderDiscounts: []};
  kept(world).set(businessId, promotions);
  return promotions;
}

/** How many the platform lets run, those to come included. */
export const LIMIT = 20;

export const hasEnded = ({endDate}: Period, now: number) => endDate !== null && endDate < now;

/** What starts later today counts as running. */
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

/** Puts a new promotion first, or a changed one in its place. */
export function put<T extends {id: number}>(promotions: T[], promotion: T): T {
  const index = promotions.findIndex(({id}) => id === promotion.id);
  promotions.splice(Math.max(index, 0), index < 0 ? 0 : 1, promotion);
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
  // Shops with a point-of-sale system have their promotions there.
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
  if (isTooMuch || discount + percentageAmount <= 0) {
    throw new Refusal(400, 'The discount must lie between 0 and the minimum amount');
  }
  checkLimit(orderDiscounts, promotion, candidate => orderDiscountTab(candidate, world.now()));
  return put(orderDiscounts, promotion);
}
