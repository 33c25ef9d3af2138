import {ORDER_STATUS} from '@/base/constants/orders';

export const isCancelled = (status: string) => status.startsWith('CANCELED');

/** Whether nothing can happen to the order any more. */
export const hasEnded = (status: string) => status === ORDER_STATUS.FINISH || isCancelled(status);

/** Whether it is out of the shop's hands: nobody can edit or cancel it any more. */
export const hasLeft = (status: string) => status === ORDER_STATUS.DELIVERING || hasEnded(status);

const cooked = new Set<string>([ORDER_STATUS.READY_TO_PICK_UP, ORDER_STATUS.DELIVERING, ORDER_STATUS.FINISH]);

/** Whether the kitchen is done with the order. */
export const isCooked = (status: string) => cooked.has(status);
