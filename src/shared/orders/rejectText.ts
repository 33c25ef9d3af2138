import {
  OTHER_REASON,
  PREDEFINED_REASONS,
  PREDEFINED_REASONS_AUTO_ACCEPT,
  PREDEFINED_REASONS_HALFHALF,
} from '@/base/constants/cancelReasons';
import {t} from '@/i18n/i18n';

const isKeyOf = <Reasons extends object>(reasons: Reasons, reason: string): reason is Extract<keyof Reasons, string> =>
  Object.hasOwn(reasons, reason);

type CancelledOrder = {rejectReason?: string | null; rejectDescription?: string | null};

/** Returns the reason why an order was cancelled, in the app's language. Empty if there is no reason. */
export function getRejectText({rejectReason, rejectDescription}: CancelledOrder): string {
  const reason = rejectReason ?? '';
  if (isKeyOf({...PREDEFINED_REASONS, ...PREDEFINED_REASONS_HALFHALF}, reason)) {
    return t(`order.cancel_reason.${reason}`);
  }
  if (isKeyOf(PREDEFINED_REASONS_AUTO_ACCEPT, reason)) return t(`order.inProgressCancelReason.${reason}`);
  if (reason === 'SHOP_CANCELED_TIMEOUT') return t('order.order_canceled_timeout');
  return reason === OTHER_REASON ? (rejectDescription ?? '') : reason;
}
