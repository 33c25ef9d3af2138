/** What staff call out and customers are asked for: the end of the order's number. */
export const getShortOrderNumber = (orderId: string | null | undefined, id: number | string = ''): string =>
  orderId ? String(orderId).slice(-4).replace('-', '') : String(id).slice(-4);

/** What texts call an order: "ID5005". */
export const getOrderLabel = ({orderId, id}: {orderId?: string | null; id: number}) =>
  `ID${getShortOrderNumber(orderId, id)}`;
