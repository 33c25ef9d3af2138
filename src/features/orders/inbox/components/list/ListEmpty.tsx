import {StyleSheet, View} from 'react-native';
import {DELIVERY_FILTER_CK} from '@/features/orders/order/orderStates';
import {t} from '@/i18n/i18n';
import {EmptyList} from '@/ui/EmptyList';
import {AutoAcceptPanel} from './AutoAcceptPanel';
import {CreatedTip} from './CreatedTip';
import {ReadyToPickupEmptyState} from './ReadyToPickupEmptyState';

/** The text of a tab without orders. */
export const emptyText = (status: string) =>
  t(`order.empty_${DELIVERY_FILTER_CK.includes(status) ? 'DELIVERING' : status}`, {defaultValue: ''});

type Props = {
  status: string;
  autoAcceptOrder: boolean;
};

export function ListEmpty({status, autoAcceptOrder}: Props) {
  const isAutoAccepted = autoAcceptOrder && status === 'CREATED';
  return (
    <View style={styles.page}>
      <CreatedTip status={status} />
      <View style={styles.middle}>{isAutoAccepted ? <AutoAcceptPanel /> : <EmptyList text={emptyText(status)} />}</View>
      <ReadyToPickupEmptyState />
    </View>
  );
}

const styles = StyleSheet.create({
  page: {flexGrow: 1},
  middle: {flexGrow: 1, justifyContent: 'center'},
});
