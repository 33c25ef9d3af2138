import {CUSTOMER_TYPE, ORDER_STATUS} from '@/base/constants/orders';
import type {TextPath} from '@/i18n/paths';

// Explains the status of an order: whether the order is being cooked, is cooked, has left or has ended.

export const isCancelled = (status: string) => status.startsWith('CANCELED');

/** True if the order is finished or cancelled. */
export const hasEnded = (status: string) => status === ORDER_STATUS.FINISH || isCancelled(status);

/** True if the order is on its way, finished or cancelled: staff can't edit or cancel it any more. */
export const hasLeftOrEnded = (status: string) => status === ORDER_STATUS.DELIVERING || hasEnded(status);

/**
 * The label of the button that finishes an order, by customer type. Orders for the platform's riders have no button.
 */
export const finishLabels: Partial<Record<string, TextPath>> = {
  [CUSTOMER_TYPE.PICKUP]: 'order.picked_up',
  [CUSTOMER_TYPE.SELF_DELIVERY]: 'order.delivered',
  [CUSTOMER_TYPE.DINE_IN]: 'order.finish_order',
};

/**
 * The statuses of an order while the kitchen cooks it. A rider may be found, and may arrive, before the food is ready.
 */
export const COOKING: readonly string[] = [
  ORDER_STATUS.IN_PROGRESS,
  ORDER_STATUS.DRIVER_CONFIRMED,
  ORDER_STATUS.DRIVER_ARRIVED,
];

export const isCooking = (status: string) => COOKING.includes(status);

const cooked = new Set<string>([ORDER_STATUS.READY_TO_PICK_UP, ORDER_STATUS.DELIVERING, ORDER_STATUS.FINISH]);

/** True if the order is cooked. False for cancelled orders. */
export const isCooked = (status: string) => cooked.has(status);
