/*
 * Shows the limits for cancelling an accepted order, and the same numbers in words.
 */
import {View} from 'react-native';
import {t} from '@/i18n/i18n';
import type {OrderDetail} from '@/shared/orders/orderRecord';
import type {Business} from '@/store/business';
import {AppText} from '@/ui/AppText';
import {Gray, Space} from '@/ui/tokens';

import {CancelLimits} from '../../components/CancelLimits';

/** `restaurant`: the shop as it was when staff began to cancel. */
type Props = {order: OrderDetail; restaurant: Business; newestRestaurant?: Business};

/**
 * Splits seconds into minutes and a remainder, and leaves out the remainder if it is zero: 90
 * gives 1 minute and 30 seconds, 120 gives 2 minutes, and 45 gives 0 minutes and 45 seconds.
 */
function formatDuration(duration: number) {
  const seconds = duration % 60;
  const minutes = `${Math.floor(duration / 60)} ${t('order.inProgressCancel.condition.minutes')} `;
  return seconds ? `${minutes}${seconds} ${t('order.inProgressCancel.condition.seconds')}` : minutes;
}

/** `CancelLimits` with a sentence below, which explains the limits. */
export function CancelCondition({order, restaurant, newestRestaurant}: Props) {
  // Taken from the newest shop, so a changed setting shows here. Missing values fall back to 60
  // seconds and 1 order, but a setting of 0 is kept.
  const {cancelAfterAcceptDuration, cancelAfterAcceptQuota} = newestRestaurant?.businessSetting ?? {};
  const windowSeconds = cancelAfterAcceptDuration ?? 60;
  const quota = cancelAfterAcceptQuota ?? 1;
  return (
    <View style={{gap: Space.S16}}>
      <CancelLimits {...{order, restaurant, windowSeconds, quota}} />
      <AppText color={Gray[550]}>
        {t('order.inProgressCancel.condition.description', {time: formatDuration(windowSeconds), order: quota})}
      </AppText>
    </View>
  );
}
