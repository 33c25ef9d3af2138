import type {OrderDetail} from '@/shared/orders/orderRecord';

/** An entry of an order list. The lists in `features/orders/inbox` have their own type. */
export type ListedEntry = {
  foodOrder?: OrderDetail | null;
  /** True for the one entry whose ad badge has an explanation. */
  isShowTooltip?: boolean;
};

export const keyOfEntry = ({foodOrder}: ListedEntry, index: number) => String(foodOrder?.id ?? index);

export const revenueTimeOf = ({foodOrder}: ListedEntry) => foodOrder?.revenueRecognitionTime ?? 0;

/** True if the customer has placed the order after an advertisement. */
export const isShowAdsBadge = ({order}: {order?: Partial<OrderDetail> | null}) => Boolean(order?.isAdOrder);

const STATUSES_WITH_READ_MARK = ['CANCELED_VENDOR', 'CANCELED_TIMEOUT', 'CANCELED_OWNER'];

/** True for a cancelled order that staff haven't opened yet. Always false if the customer has cancelled it. */
export const isUnreadCancellation = ({cancellationReadTime, orderStatus}: OrderDetail) =>
  !cancellationReadTime && STATUSES_WITH_READ_MARK.includes(orderStatus);
