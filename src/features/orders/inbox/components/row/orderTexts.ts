import {CUSTOMER_TYPE, ORDER_STATUS} from '@/base/constants/orders';
import {formatBaht} from '@/i18n/numbers';
import {customerPrice} from '@/shared/orders/customerPrice';
import {getShortOrderNumber} from '@/shared/orders/shortOrderNumber';
import type {ListedOrder} from '@/store/listedOrder';

export const isAtTable = ({customerType}: ListedOrder) => customerType === CUSTOMER_TYPE.DINE_IN;

/** True if an edit waits for the customer's payment. What a table orders later waits for staff instead. */
export const isEditUnpaid = ({updatePending, orderStatus}: ListedOrder) =>
  updatePending && orderStatus !== ORDER_STATUS.PENDING_ADD;

/** Returns the name of the table for a dine-in order. Otherwise returns `prefix` and the short order number. */
export const getTableOrNumber = (order: ListedOrder, prefix = '') =>
  isAtTable(order) ? (order.tableLabel ?? '') : prefix + getShortOrderNumber(order.orderId, order.id);

export const formatOrderPrice = (order: ListedOrder) => formatBaht(customerPrice(order));
