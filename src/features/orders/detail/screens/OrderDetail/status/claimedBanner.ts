/*
 * Gathers what the card about an ended order shows, from the order on the open page. A claimed
 * order shows the card whatever its status; an unclaimed one needs to be cancelled and to have a
 * reason text.
 */
import {ORDER_STATUS} from '@/base/constants/orders';
import {t} from '@/i18n/i18n';
import {isCancelled} from '@/shared/orders/orderEnd';
import {getRejectText} from '@/shared/orders/rejectText';
import {useOpenOrder} from '../../../useOpenOrder';

/** Returns the texts of `CancelReason`. `rejectText`: why the order was cancelled. */
export function useClaimedBannerConfig() {
  const order = useOpenOrder();
  const isTimedOut = order.orderStatus === ORDER_STATUS.CANCELED_TIMEOUT;
  const rejectText = isTimedOut ? t('order.order_canceled_timeout') : getRejectText(order);
  const isClaimed = Boolean(order.claimed);
  // The status picks the wording, so a claimed order that wasn't cancelled gets the texts for
  // finished ones.
  const texts = isCancelled(order.orderStatus) ? 'order.canceledClaimedBanner' : 'order.finishClaimedBanner';
  return {
    visible: isClaimed || (isCancelled(order.orderStatus) && rejectText !== ''),
    rejectText,
    title: isClaimed ? t(`${texts}.title`) : '',
    description: isClaimed ? t(`${texts}.description`) : '',
    price: order.claimedDetail?.amount ?? 0,
  };
}
