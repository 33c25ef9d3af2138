import {use} from 'react';
import {View} from 'react-native';

import {useRevisedOrderItemEnabled} from '@/config/flags';
import {t} from '@/i18n/i18n';
import {Gray, Orange} from '@/ui/tokens';

import {CountUpTimerContext} from '../../countUpTimer';
import {useCurrentOrderTab} from '../../useCurrentOrderTab';
import {formatTime} from './formatTime';
import {Time} from './Time';

type Props = {acceptedTime?: number | null; readyToPickupTime?: number | null};

/** How long the kitchen has been cooking the order. Once the order is ready, how long that took. */
export function CountUpTimer({acceptedTime, readyToPickupTime}: Props) {
  const now = use(CountUpTimerContext);
  const [tab] = useCurrentOrderTab();
  const isCard = useRevisedOrderItemEnabled();
  const isTimedTab = tab === 'CREATED' || tab === 'IN_PROGRESS';
  if (!now || !acceptedTime || !isTimedTab) return null;

  // The server's clock may be ahead. Without this, the time would be negative.
  const end = Math.max(readyToPickupTime || now, acceptedTime);
  const [minutes, seconds] = formatTime(acceptedTime, end);
  const isLong = minutes >= 60;
  const text = isLong ? t('order.readyToPickup.exceedTimer') : `${minutes}:${String(seconds).padStart(2, '0')}`;
  return (
    <View style={{alignItems: isCard ? 'flex-start' : 'center'}}>
      <Time text={text} color={isLong || readyToPickupTime ? Gray[550] : Orange[600]} />
    </View>
  );
}
