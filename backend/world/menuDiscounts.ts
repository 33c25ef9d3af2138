import {Refusal} from '../answers/types';
import type {Menu, MenuItem} from './menus';
import {checkPeriod, checkQuota, hasEnded, isUsedUp, type Period, type PromotionTab, put, tabOf} from './promotions';
import type {World} from './world';

export interface DiscountTerms extends Period {
  startDate: number;
  discountType: 'AMOUNT' | 'PERCENTAGE';
  discountAmount: number;
  /** 0 means unlimited, also for the two limits below. */
  quota: number;
  limitPerOrder: number;
  limitPerUser: number;
  enable: boolean;
}

export interface MenuDiscount extends DiscountTerms {
  id: number;
  itemId: string;
  /** The item is a bundle of other items, and was created for this discount. */
  isBundle: boolean;
  used: number;
  outOfStock: boolean;
}

export type DiscountStatus = 'AVAILABLE' | 'COMING_SOON' | 'SUSPENDED' | 'EXPIRED' | 'OUT_OF_STOCK';

/** True if the discount is switched on and not used up, whatever its dates. */
const isOn = ({enable, quota, used}: MenuDiscount) => enable && !isUsedUp(quota, used);

export const discountTab = (discount: MenuDiscount, now: number): PromotionTab => tabOf(discount, isOn(discount), now);

/** SUSPENDED: switched off, or used up. OUT_OF_STOCK: staff have marked the discount so. */
export function discountStatus(discount: MenuDiscount, now: number): DiscountStatus {
  switch (discountTab(discount, now)) {
    case 'ACTIVE':
      return discount.outOfStock ? 'OUT_OF_STOCK' : 'AVAILABLE';
    case 'COMING_SOON':
      return 'COMING_SOON';
    case 'INACTIVE':
      return hasEnded(discount, now) ? 'EXPIRED' : 'SUSPENDED';
  }
}

export const discountedPrice = (price: number, {discountType, discountAmount}: DiscountTerms) =>
  discountType === 'AMOUNT' ? price - discountAmount : Math.ceil(price - price * (discountAmount / 100));

export function itemOf(menu: Menu, itemId: string): MenuItem {
  const item = menu.items.find(({id}) => id === itemId);
  if (!item) {
    throw new Refusal(404, `No item ${itemId}`);
  }
  return item;
}

/** Terms as the app sends them. With `noExpired`, `endDate` doesn't count. */
export interface SentTerms
  extends Omit<DiscountTerms, 'endDate' | 'quota' | 'limitPerOrder' | 'limitPerUser' | 'enable'> {
  endDate?: number | null;
  noExpired?: boolean | null;
  quota?: number | null;
  limitPerOrder?: number | null;
  limitPerUser?: number | null;
  enable?: boolean | null;
}

export const termsFrom = ({noExpired, ...sent}: SentTerms): DiscountTerms => ({
  discountType: sent.discountType,
  discountAmount: sent.discountAmount,
  startDate: sent.startDate,
  endDate: noExpired ? null : (sent.endDate ?? null),
  quota: Math.max(sent.quota ?? 0, 0),
  limitPerOrder: Math.max(sent.limitPerOrder ?? 0, 0),
  limitPerUser: Math.max(sent.limitPerUser ?? 0, 0),
  enable: sent.enable ?? true,
});

/** Returns the item's present discount, and a later one. */
export function discountsOf(menu: Menu, {id}: MenuItem, now = Date.now()) {
  const inTab = (tab: PromotionTab) =>
    menu.discounts.find(discount => discount.itemId === id && discountTab(discount, now) === tab);
  return {applied: inTab('ACTIVE'), incoming: inTab('COMING_SOON')};
}

const overlap = (one: DiscountTerms, other: DiscountTerms) =>
  one.startDate <= (other.endDate ?? Infinity) && other.startDate <= (one.endDate ?? Infinity);

/** Saves a new or changed discount. Throws if the platform doesn't allow the discount. */
export function keepDiscount({now}: World, menu: Menu, discount: MenuDiscount): MenuDiscount {
  const {price, selfPickupPrice} = itemOf(menu, discount.itemId);
  const {discountType, discountAmount} = discount;
  const most = discountType === 'AMOUNT' ? Math.min(price, selfPickupPrice ?? price) : 100;
  if (discountAmount > most) {
    // The app recognises this error by its text.
    throw new Refusal(400, `The discount ${discountAmount} is invalid. Valid value must be less than or equal ${most}`);
  }
  checkPeriod(discount);
  checkQuota(discount.quota, discount.used);
  const isRunningOrPlanned = (candidate: MenuDiscount) => discountTab(candidate, now()) !== 'INACTIVE';
  const rivals = menu.discounts.filter(
    other => other.id !== discount.id && other.itemId === discount.itemId && isRunningOrPlanned(other),
  );
  if (isRunningOrPlanned(discount) && rivals.some(other => overlap(other, discount))) {
    throw new Refusal(400, 'The item already has a discount at that time');
  }
  return put(menu.discounts, discount);
}

export const addDiscount = (world: World, menu: Menu, itemId: string, terms: DiscountTerms, isBundle = false) =>
  keepDiscount(world, menu, {...terms, id: world.nextId(), itemId, isBundle, used: 0, outOfStock: false});
