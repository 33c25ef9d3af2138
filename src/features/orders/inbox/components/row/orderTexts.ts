import {CUSTOMER_TYPE} from '@/base/constants/orders';
import {moneyText} from '@/i18n/numbers';
import {getShortOrderNumber} from '@/shared/orders/shortOrderNumber';
import type {ListedOrder} from '@/store/listedOrder';

export const isAtTable = ({customerType}: ListedOrder) => customerType === CUSTOMER_TYPE.DINE_IN;

/** What staff call an order: its table, or the end of its number after a prefix. */
export const orderLabel = (order: ListedOrder, prefix = '') =>
  isAtTable(order) ? (order.tableLabel ?? '') : prefix + getShortOrderNumber(order.orderId, order.id);

/** What the customer pays; with a driver of the shop's own, the delivery too. */
export const priceText = ({customerType, customerTotalPrice, totalPrice}: ListedOrder) =>
  moneyText(customerType === CUSTOMER_TYPE.SELF_DELIVERY ? customerTotalPrice : totalPrice);

export const acceptBy = ({orderPlacedTime}: ListedOrder, seconds: number) =>
  orderPlacedTime ? orderPlacedTime + seconds * 1000 : undefined;
