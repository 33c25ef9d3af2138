import {useRemoteConfigValue} from '@/config/remoteConfig';
import {currentLocale} from '@/i18n/i18n';
import {isCancelled} from '@/shared/orders/orderEnd';
import {useAppSelector} from '@/store/hooks';
import {useOpenOrder} from '../../../useOpenOrder';
import {useClaimedBannerConfig} from '../status/claimedBanner';

// After a cancellation, the shop may dispute the reason, or claim money from the platform.

const HOUR_MS = 3_600_000;
const DAYS_TO_DISPUTE = 3;

const wholeHoursSince = (time: number | null | undefined) => Math.trunc((Date.now() - (time ?? 0)) / HOUR_MS);

/** True if the shop can dispute the reason of a cancellation: for three days, and only for some reasons. */
export function useOrderDisputable(): boolean {
  const {orderStatus, revenueRecognitionTime: endTime} = useOpenOrder();
  const reasonsBySource = useRemoteConfigValue('disputableReasonsBySource');
  const cancelDescription = useAppSelector(state => state.orderDetail.cancelDescription);
  const reasons = reasonsBySource[cancelDescription?.source ?? ''];
  return (
    isCancelled(orderStatus) &&
    wholeHoursSince(endTime) < DAYS_TO_DISPUTE * 24 &&
    Boolean(reasons?.some(reason => reason[currentLocale()] === cancelDescription?.reason))
  );
}

/**
 * True if the shop can still claim money for the order: for some hours, and only without a reason for the cancellation.
 */
export function useOrderClaimable(): boolean {
  const {orderStatus, claimed, revenueRecognitionTime: endTime} = useOpenOrder();
  const {rejectText: cancelReason} = useClaimedBannerConfig();
  const maxHours = useRemoteConfigValue('claimableAfterCanceledDurationInHour');
  return isCancelled(orderStatus) && cancelReason === '' && !claimed && wholeHoursSince(endTime) < maxHours;
}
