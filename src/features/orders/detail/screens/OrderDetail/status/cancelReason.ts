/*
 * Works out the text about how an order ended and the card settings around it. The reason text is
 * picked first, because a cancelled order without a claim shows the card only if there is such a
 * text. A claim shows the card in either case and adds a title, a description and the amount.
 */
import {
  OTHER_REASON,
  PREDEFINED_REASONS,
  PREDEFINED_REASONS_AUTO_ACCEPT,
  PREDEFINED_REASONS_HALFHALF,
} from '@/base/constants/cancelReasons';
import {ORDER_STATUS} from '@/base/constants/orders';
import {t} from '@/i18n/i18n';
import {isCancelled} from '@/shared/orders/orderEnd';
import type {OrderDetail} from '@/shared/orders/orderRecord';
import {useOpenOrder} from '../../../openOrder';

const isKeyOf = <Reasons extends object>(reasons: Reasons, reason: string): reason is Extract<keyof Reasons, string> =>
  Object.hasOwn(reasons, reason);

/** Why the order was cancelled; empty when nobody said. */
function getCancelReason({orderStatus, rejectReason, rejectDescription}: OrderDetail): string {
  const reason = rejectReason ?? '';
  if (orderStatus === ORDER_STATUS.CANCELED_TIMEOUT) return t('order.order_canceled_timeout');
  // The timeout status has already won by now, whatever reason is stored. The check looks at own
  // keys only, so a reason such as "toString" doesn't pass as a predefined one.
  if (isKeyOf({...PREDEFINED_REASONS, ...PREDEFINED_REASONS_HALFHALF}, reason)) {
    return t(`order.cancel_reason.${reason}`);
  }
  if (isKeyOf(PREDEFINED_REASONS_AUTO_ACCEPT, reason)) return t(`order.inProgressCancelReason.${reason}`);
  // A reason that is in none of the lists is shown as it came.
  return reason === OTHER_REASON ? (rejectDescription ?? '') : reason;
}

/** What the card says that tells how an order ended: why it was cancelled, and what the platform paid for it. */
export function useClaimedBannerConfig() {
  const order = useOpenOrder();
  const rejectText = getCancelReason(order);
  const isClaimed = Boolean(order.claimed);
  const texts = isCancelled(order.orderStatus) ? 'order.canceledClaimedBanner' : 'order.finishClaimedBanner';
  return {
    visible: isClaimed || (isCancelled(order.orderStatus) && rejectText !== ''),
    rejectText,
    title: isClaimed ? t(`${texts}.title`) : '',
    description: isClaimed ? t(`${texts}.description`) : '',
    price: order.claimedDetail?.amount ?? 0,
  };
}
