import {CUSTOMER_TYPE} from '@/base/constants/orders';

/** What staff call out and customers are asked for: the end of the order's number. */
export const getShortOrderNumber = (orderId: string | null | undefined, id: number | string = ''): string =>
  orderId ? String(orderId).slice(-4).replace('-', '') : String(id).slice(-4);

type Named = {orderId?: string | null; id: number; customerType?: string; tableLabel?: string | null};

/** The same for texts. Lists call an order at a table by that: "5005 (A7)". */
export const getOrderName = ({orderId, id, customerType, tableLabel}: Named) =>
  getShortOrderNumber(orderId, id) + (customerType === CUSTOMER_TYPE.DINE_IN && tableLabel ? ` (${tableLabel})` : '');

/** What texts call an order: "ID5005". */
export const getOrderLabel = (order: Named) => `ID${getOrderName(order)}`;
