/** What staff call out and customers are asked for: the end of the order's number. */
export const getShortOrderNumber = (orderId: string | null | undefined, id: number | string = ''): string =>
  orderId ? orderId.slice(-4).replace('-', '') : String(id).slice(-4);
