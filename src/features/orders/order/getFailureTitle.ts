import {t} from '@/i18n/i18n';
import {getOrderLabel} from '@/shared/orders/shortOrderNumber';

export type Attempt = 'accept' | 'acceptAdded' | 'makeReady' | 'finish' | 'cancel' | 'edit';

/**
 * Returns the title for the message that a change of an order has failed. It names the order, since staff may look at
 * another one by then. Undefined without an order. "unknown": there was no response, so the change may have worked.
 */
export const getFailureTitle = (
  attempt: Attempt | 'unknown',
  order: {id: number; orderId?: string | null} | undefined,
) => order && t(`order.notDone.${attempt}`, {value: getOrderLabel(order)});
