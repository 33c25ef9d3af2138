import type {OrderDetail} from '@/shared/orders/orderRecord';

/** An entry of the lists of orders outside the inbox. */
export type ListedEntry = {
  foodOrder?: OrderDetail | null;
  /** For the one entry that explains its ad badge. */
  isShowTooltip?: boolean;
};

export const keyOfEntry = ({foodOrder}: ListedEntry, index: number) => String(foodOrder?.id ?? index);

export const revenueTime = ({foodOrder}: ListedEntry) => foodOrder?.revenueRecognitionTime ?? 0;

export const isShowAdsBadge = ({order}: {order?: Partial<OrderDetail> | null}) => Boolean(order?.isAdOrder);

const READ_IN_LIST = ['CANCELED_VENDOR', 'CANCELED_TIMEOUT', 'CANCELED_OWNER'];

/** A cancellation that the shop hasn't looked at yet. */
export const isUnreadCancellation = ({cancellationReadTime, orderStatus}: OrderDetail) =>
  !cancellationReadTime && READ_IN_LIST.includes(orderStatus);
