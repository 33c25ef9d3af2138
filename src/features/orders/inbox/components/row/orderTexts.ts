import {CUSTOMER_TYPE} from '@/base/constants/orders';
import {formatBaht} from '@/i18n/numbers';
import {customerPrice} from '@/shared/orders/customerPrice';
import {getShortOrderNumber} from '@/shared/orders/shortOrderNumber';
import type {ListedOrder} from '@/store/listedOrder';

export const isAtTable = ({customerType}: ListedOrder) => customerType === CUSTOMER_TYPE.DINE_IN;

/** What staff call an order: its table, or the end of its number after a prefix. */
export const getTableOrNumber = (order: ListedOrder, prefix = '') =>
  isAtTable(order) ? (order.tableLabel ?? '') : prefix + getShortOrderNumber(order.orderId, order.id);

export const formatOrderPrice = (order: ListedOrder) => formatBaht(customerPrice(order));
