/*
 * Shows the placing time as a line that opens into the texts from `getOrderTimes`. If there are no
 * such texts, the line has no arrow and can't be pressed. Whether the list is open is kept in this
 * component.
 */
import {StyleSheet} from 'react-native';

import {useToggle} from '@/base/useToggle';
import {getCustomTrackOrderData, trackOrderDetailMoreInfo} from '@/features/orders/order/orderTracking';
import {t} from '@/i18n/i18n';
import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Space} from '@/ui/tokens';

import {useOpenOrder} from '../../../useOpenOrder';
import {formatTime, getOrderTimes} from './orderTimes';

/**
 * Reads the tracking data on each call, so it fits the order as it is at the time of the press.
 */
const trackToggle = (isOpen: boolean) => trackOrderDetailMoreInfo(isOpen, getCustomTrackOrderData());

/** Says when the order was placed. A press shows what has happened since. */
export function MoreOrderInfo() {
  const order = useOpenOrder();
  const [isOpen, toggle] = useToggle({sideEffect: trackToggle});
  // Worked out on each render, so a time that is added while the list is open appears at once. The
  // texts also serve as React keys, so they have to differ from each other.
  const lines = getOrderTimes(order);
  const branch = order.business?.branch?.primary;
  // Without a placing time there is no summary line, and so nothing to press to open the list.
  return (
    <>
      {order.orderPlacedTime ? (
        <TouchableOpacity
          aria-expanded={lines.length > 0 ? isOpen : undefined}
          disabled={lines.length === 0}
          onPress={toggle}
          style={styles.summary}
          testID="orderDetail_moreInfo"
        >
          <AppText color={Gray[550]} numberOfLines={2} style={styles.text}>
            {`${t('order.order_place_time')}: ${formatTime(order.orderPlacedTime)}`}
            {branch ? <AppText color={Gray[550]} fontWeight="RegularItalic">{` (${branch})`}</AppText> : null}
          </AppText>
          {lines.length > 0 && <Icon name={isOpen ? 'UpArrow' : 'DownArrow'} width={14} height={14} />}
        </TouchableOpacity>
      ) : null}
      {isOpen &&
        lines.map(line => (
          <AppText key={line} color={Gray[550]} numberOfLines={2}>
            {line}
          </AppText>
        ))}
    </>
  );
}

/**
 * `text` may shrink, so a long branch name wraps and leaves room for the arrow.
 */
const styles = StyleSheet.create({
  summary: {flexDirection: 'row', alignItems: 'center', gap: Space.S8, minHeight: 44},
  text: {flexShrink: 1},
});
