import {COUPON_DISCOUNT_POSITION, CUSTOMER_TYPE} from '@/base/constants/orders';
import {roundToSatang} from '@/base/roundToSatang';
import type {OrderDetail} from '@/shared/orders/orderRecord';
import type {Business} from '@/store/business';

export type PlainItem = OrderDetail['items'][number];
/** An item with options. */
export type StructuredItem = OrderDetail['structuredOrderItems'][number];
/** An item of a promotion by the platform. `priceOfOne`: the server's price of the row, divided by the quantity. */
export type PromotionItem = OrderDetail['promotionItems'][number] & {priceOfOne: number};
/** An item that staff have typed in. The price is '' while its field is empty. */
export type AdditionalItem = Omit<OrderDetail['additionalItems'][number], 'price'> & {price: number | ''};

/** The items of an order while staff edit the order. */
export type Cart = {
  items: PlainItem[];
  structuredOrderItems: StructuredItem[];
  promotionItems: PromotionItem[];
  additionalItems: AdditionalItem[];
};

/** True if staff have typed a price, but no name. A save would leave out such an item. */
export const hasPriceWithoutName = ({name, price}: AdditionalItem) => !name && Number(price) > 0;

export const toCart = ({items, structuredOrderItems, promotionItems, additionalItems}: OrderDetail): Cart => ({
  items,
  structuredOrderItems,
  promotionItems: promotionItems.map(item => ({...item, priceOfOne: item.totalPrice / item.quantity})),
  additionalItems,
});

/**
 * Comparing the carts as text is safe: both hold plain data, with the fields in the order in which the server sends
 * them.
 */
export const isSameCart = (one: Cart, other: Cart) => JSON.stringify(one) === JSON.stringify(other);

const sum = <Entry>(entries: readonly Entry[], getAmount: (entry: Entry) => number) =>
  entries.reduce((total, entry) => total + getAmount(entry), 0);

/** Returns the price of one dish with its options. The dish has its own price in `basePrice`, not in `unitPrice`. */
const getStructuredPrice = ({basePrice, options}: StructuredItem) =>
  (basePrice ?? 0) + sum(options, ({values}) => sum(values, ({unitPrice}) => unitPrice ?? 0));

/** Returns the price of all items, before discounts. */
export const getTotalPrice = ({items, structuredOrderItems, additionalItems, promotionItems}: Cart) =>
  roundToSatang(
    sum(items, ({quantity, unitPrice}) => quantity * unitPrice) +
      sum(structuredOrderItems, item => item.quantity * getStructuredPrice(item)) +
      sum(additionalItems, ({price}) => Number(price)) +
      sum(promotionItems, ({quantity, priceOfOne}) => quantity * priceOfOne),
  );

/** Returns the key for the payment method in `deliveryCartSize` and in some texts. "tvw" stands for all e-payments. */
export const getPaymentMethod = ({payment}: OrderDetail) => (payment?.epayment ? 'tvw' : 'cash');

/** Returns how much the food of one order may cost in this shop. Infinity if the shop has no limit. */
export const getPriceLimit = (order: OrderDetail, {businessInformation}: Business) =>
  businessInformation.deliveryCartSize?.[getPaymentMethod(order)] ?? Infinity;

/** True if the food costs no more than `getPriceLimit` allows. Orders at a table have no limit. */
export const isWithinLimit = (cart: Cart, order: OrderDetail, restaurant: Business) =>
  order.customerType === CUSTOMER_TYPE.DINE_IN || getTotalPrice(cart) <= getPriceLimit(order, restaurant);

/** True if the customer would lose the coupon, since the cart is below its minimum. */
export function isBelowCouponMinimum(cart: Cart, order: OrderDetail): boolean {
  const coupon = order.coupons[0] ?? order.coupon;
  if (order.customerType === CUSTOMER_TYPE.DINE_IN || !coupon?.minimumPurchase) return false;
  const foodPrice = getTotalPrice(cart);
  // Despite their names, these two are fractions: 0.1 for 10 %.
  const chargesFactor = (1 + (order.serviceChargePercentage ?? 0)) * (1 + (order.vatPercentage ?? 0));
  const isTotalCounted = coupon.discountPosition === COUPON_DISCOUNT_POSITION.TOTAL;
  const countedPrice = isTotalCounted ? foodPrice * chargesFactor : foodPrice;
  return roundToSatang(countedPrice) < coupon.minimumPurchase;
}
