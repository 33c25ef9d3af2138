import {CUSTOMER_TYPE, ORDER_STATUS} from '@/base/constants/orders';
import type {TextPath} from '@/i18n/paths';

export const isCancelled = (status: string) => status.startsWith('CANCELED');

/** Whether nothing can happen to the order any more. */
export const hasEnded = (status: string) => status === ORDER_STATUS.FINISH || isCancelled(status);

/** Whether it is out of the shop's hands: nobody can edit or cancel it any more. */
export const hasLeftOrEnded = (status: string) => status === ORDER_STATUS.DELIVERING || hasEnded(status);

/** What staff press to end an order by themselves, since no rider of the platform comes for it. */
export const finishLabels: Partial<Record<string, TextPath>> = {
  [CUSTOMER_TYPE.PICKUP]: 'order.picked_up',
  [CUSTOMER_TYPE.SELF_DELIVERY]: 'order.delivered',
  [CUSTOMER_TYPE.DINE_IN]: 'order.finish_order',
};

/** The kitchen is at it. Meanwhile a rider is found, and may stand at the counter already. */
export const COOKING: readonly string[] = [
  ORDER_STATUS.IN_PROGRESS,
  ORDER_STATUS.DRIVER_CONFIRMED,
  ORDER_STATUS.DRIVER_ARRIVED,
];

export const isCooking = (status: string) => COOKING.includes(status);

const cooked = new Set<string>([ORDER_STATUS.READY_TO_PICK_UP, ORDER_STATUS.DELIVERING, ORDER_STATUS.FINISH]);

/** Whether the kitchen is done with the order. */
export const isCooked = (status: string) => cooked.has(status);
