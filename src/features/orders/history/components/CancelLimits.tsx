import {StyleSheet, View} from 'react-native';
import {t} from '@/i18n/i18n';
import type {OrderDetail} from '@/shared/orders/orderRecord';
import type {Business} from '@/store/business';
import {AppText} from '@/ui/AppText';
import {Space} from '@/ui/tokens';

import {CountdownClock} from './CountdownClock';
import {Tag} from './Tag';

type Props = {
  order: OrderDetail;
  /** The shop as it was when staff began to cancel. */
  restaurant: Business;
  /** How long the shop can cancel an order after its acceptance. */
  windowSeconds: number;
  quota: number;
};

/** Shows how long the shop can still cancel the order, and how many cancellations of this week's quota it has used. */
export const CancelLimits = ({order, restaurant, windowSeconds, quota}: Props) => (
  <View style={styles.limits}>
    <View style={styles.row}>
      <AppText fontSize="S16">{t('order.inProgressCancel.condition.cancelDuration')}</AppText>
      <CountdownClock
        orderAcceptedTime={order.acceptedTime ?? 0}
        cancelAfterAcceptDuration={windowSeconds}
        unit={t('order.inProgressCancel.condition.timeUnit')}
      />
    </View>
    <View style={styles.row}>
      <AppText fontSize="S16">{t('order.inProgressCancel.condition.cancelTimes')}</AppText>
      <Tag
        value={`${restaurant.businessState?.cancelAfterAcceptCount ?? 0}/${quota}`}
        unit={t('order.inProgressCancel.condition.quotaUnit')}
        testID="cancelCondition_count"
      />
    </View>
  </View>
);

const styles = StyleSheet.create({
  limits: {gap: Space.S8},
  row: {flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', justifyContent: 'space-between', gap: Space.S8},
});
