import {CUSTOMER_TYPE} from '@/base/constants/orders';

/** Returns the number that staff and customers use: "023" for the order number "RM-261222-0-23", or the id's end. */
export const getShortOrderNumber = (orderNumber: string | null | undefined, id: number | string = ''): string =>
  orderNumber ? String(orderNumber).slice(-4).replace('-', '') : String(id).slice(-4);

/** `orderId`: the order number, a text. */
type Named = {orderId?: string | null; id: number; customerType?: string; tableLabel?: string | null};

/** Returns the short number, with the table if there is one: "5005 (A7)". */
export const getOrderName = ({orderId, id, customerType, tableLabel}: Named) =>
  getShortOrderNumber(orderId, id) + (customerType === CUSTOMER_TYPE.DINE_IN && tableLabel ? ` (${tableLabel})` : '');

/** Returns the name of an order within a text: "ID5005" or "ID5005 (A7)". */
export const getOrderLabel = (order: Named) => `ID${getOrderName(order)}`;
