import {t} from '@/i18n/i18n';
import {getOrderLabel} from '@/shared/orders/shortOrderNumber';

export type Attempt = 'accept' | 'acceptAdded' | 'makeReady' | 'finish' | 'cancel' | 'edit';

/**
 * What staff read over the reason: they may look at something else by then. Nothing where the order isn't known. "unknown":
 * no answer tells whether it is done.
 */
export const getFailureTitle = (
  attempt: Attempt | 'unknown',
  order: {id: number; orderId?: string | null} | undefined,
) => order && t(`order.notDone.${attempt}`, {value: getOrderLabel(order)});
