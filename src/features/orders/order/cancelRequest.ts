import {OTHER_REASON} from '@/base/constants/cancelReasons';
import {ORDER_STATUS} from '@/base/constants/orders';
import {t} from '@/i18n/i18n';
import {Locale} from '@/i18n/locale';
import type {OrderDetail} from '@/shared/orders/orderRecord';
import {isHalfHalfReason, isStandardReason} from './cancelReasons';
import {hasAutoAccept, hasHalfHalfSubsidy} from './cancelTerms';

// How a cancellation tells the server its reason: `rejectReason` is a standard reason or OTHER, and `rejectDescription`
// is the text for it.

export type CancelRequest = {rejectReason: string; rejectDescription: string};

/** For a cancellation without a call to the customer. */
export const buildCancelRequestWithoutCall = (reason: string): CancelRequest => ({
  rejectReason: isStandardReason(reason) ? reason : OTHER_REASON,
  rejectDescription: reason,
});

/** For an accepted order. Support reads the description, so the reasons of the list are always in Thai there. */
export function buildCancelRequestAfterAccept(order: OrderDetail, reason: string): CancelRequest {
  // The two prefixes are swapped. Keep that, since all that sends or reads these descriptions expects them so.
  const prefix = t(`order.inProgressCancel.prefix.${hasAutoAccept(order) ? 'manual' : 'auto'}`);
  return isStandardReason(reason)
    ? {
        rejectReason: reason,
        rejectDescription: prefix + t(`order.inProgressCancelReason.${reason}`, {locale: Locale.TH}),
      }
    : {rejectReason: OTHER_REASON, rejectDescription: prefix + reason};
}

/** For a cancellation after a call to the customer. */
export function buildCancelRequestAfterCall(order: OrderDetail, reason: string): CancelRequest {
  if (hasHalfHalfSubsidy(order)) {
    const label = isHalfHalfReason(reason) ? t(`order.cancel_reason.${reason}`) : reason;
    return {rejectReason: OTHER_REASON, rejectDescription: `คนละครึ่ง: ${label}`};
  }
  return order.orderStatus === ORDER_STATUS.IN_PROGRESS
    ? buildCancelRequestAfterAccept(order, reason)
    : {rejectReason: OTHER_REASON, rejectDescription: reason};
}
