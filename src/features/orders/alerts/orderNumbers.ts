import {userLog} from '@/base/userLog';

/** Larger ones would lead to another order. */
const isExact = (number: string | undefined) => /^[1-9]\d*$/.test(number ?? '') && Number.isSafeInteger(Number(number));

/** Whether an event names an order that there can be. Any other is noted and dropped: nobody could find what rings. */
export function namesOrder(event: {orderId?: string; businessId?: string}): boolean {
  const isOrder = isExact(event.orderId) && isExact(event.businessId);
  if (!isOrder) userLog.record('onMessage', `No such order: ${JSON.stringify(event)}`.slice(0, 2000));
  return isOrder;
}
