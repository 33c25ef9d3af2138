import {StyleSheet, View} from 'react-native';
import {Stamp} from '@/features/orders/order/pictures/Stamp';
import {t} from '@/i18n/i18n';
import {Blue, Orange} from '@/ui/tokens';
import {isOrderCreatedHalfHalf, isWaitingConfirmOrderFromGovernment} from '../../../governmentOrder';
import {useOpenOrder} from '../../../openOrder';

/** Lies over the items until both sides have confirmed the payment. */
export function StampGovOrder() {
  const order = useOpenOrder();
  const isNew = isOrderCreatedHalfHalf(order);
  if (!isNew && !isWaitingConfirmOrderFromGovernment(order)) return null;
  return (
    <View style={styles.place}>
      <View style={styles.stamp} pointerEvents="none">
        <Stamp
          color={isNew ? Blue[700] : Orange[600]}
          text={t(isNew ? 'order.governmentCampaign.badge.gov' : 'order.governmentCampaign.badge.waitPayment')}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  place: {height: 0, zIndex: 2},
  stamp: {position: 'absolute', top: 40, left: 0, right: 0, alignItems: 'center'},
});
