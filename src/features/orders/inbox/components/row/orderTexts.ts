import {CUSTOMER_TYPE} from '@/base/constants/orders';
import {i18n} from '@/i18n/i18n';
import {getShortOrderNumber} from '@/shared/orders/shortOrderNumber';
import type {ListedOrder} from '@/store/orderEvents';

export const isAtTable = ({customerType}: ListedOrder) => customerType === CUSTOMER_TYPE.DINE_IN;

/** What staff call an order: its table, or the end of its number after a prefix. */
export const orderLabel = (order: ListedOrder, prefix = '') =>
  isAtTable(order) ? (order.tableLabel ?? '') : prefix + getShortOrderNumber(order.orderId, order.id);

/** What the customer pays; with a driver of the shop's own, the delivery too. */
export function priceText({customerType, customerTotalPrice, totalPrice}: ListedOrder): string {
  const price = customerType === CUSTOMER_TYPE.SELF_DELIVERY ? customerTotalPrice : totalPrice;
  return i18n.numberToCurrency(price ?? 0, {unit: '฿', format: '%u%n'});
}

export const acceptBy = ({orderPlacedTime}: ListedOrder, seconds: number) =>
  orderPlacedTime ? orderPlacedTime + seconds * 1000 : undefined;
