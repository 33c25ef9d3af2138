import {CUSTOMER_TYPE} from '@/base/constants/orders';
import type {OrderDetail} from './orderRecord';

// The values that the server sends in the fields of an order.

/** Whether the prices include the VAT. */
export const VatType = {INCLUSIVE: 'INCLUSIVE', EXCLUSIVE: 'EXCLUSIVE'} as const;

/** Who pays for a coupon or a promotion. */
export const SourceOfFund = {RESTAURANT: 'RESTAURANT', ROAMLY: 'ROAMLY', PARTNER: 'PARTNER'} as const;

/** The government's co-payment campaigns, by the initials of their Thai names. */
export const GovernmentCampaignType = {KLK: 'KLK', YCYD: 'YCYD'} as const;
export type GovernmentCampaignType = keyof typeof GovernmentCampaignType;

/** Minimum-purchase promotions that give a discount. */
export const DiscountPromotionType = {FIXED_DISCOUNT: 'FIXED_DISCOUNT', RATIO_DISCOUNT: 'RATIO_DISCOUNT'} as const;

/** The kind of shop that has the order. POS: a restaurant with a point-of-sale system. */
export const OrderRestaurantType = {POS: 'POS', DPQ: 'DPQ', MART: 'MART'} as const;

export const CouponCategory = {Goods: 'GOODS', Delivery: 'DELIVERY'} as const;

/** True if the shop left it to the server to accept the order. */
export const isAcceptedByServer = ({options}: {options?: {autoAcceptType?: string | null} | null}) =>
  options?.autoAcceptType === 'SERVER';

/** True if staff accept the order, by the shop's setting. Devices never accept the orders of tables. */
export function isAcceptedByStaff(order: Pick<OrderDetail, 'customerType' | 'options'>): boolean {
  const isOfTable = order.customerType === CUSTOMER_TYPE.DINE_IN;
  return isOfTable ? !isAcceptedByServer(order) : !order.options?.autoAcceptType;
}

/** True for items of a promotion. Only they have the field, but its value may be null. */
export const isTGenPromotionItemFieldsFragment = <Item extends object>(
  item: Item,
): item is Item & {promotionId: unknown} => 'promotionId' in item;

/** Unused. True for items that can have options. Only they have the field, but its value may be null. */
export const isTGenStructureOrderItemFieldsFragment = <Item extends object>(
  item: Item,
): item is Item & {options: unknown} => 'options' in item;
