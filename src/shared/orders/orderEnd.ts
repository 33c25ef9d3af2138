import {ORDER_STATUS} from '@/base/constants/orders';

export const isCancelled = (status: string) => status.startsWith('CANCELED');

/** Whether nothing can happen to the order any more. */
export const hasEnded = (status: string) => status === ORDER_STATUS.FINISH || isCancelled(status);
