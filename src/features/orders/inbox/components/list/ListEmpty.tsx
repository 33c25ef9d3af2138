import {StyleSheet, View} from 'react-native';
import {DELIVERY_FILTER_CK} from '@/features/orders/order/orderStates';
import {t} from '@/i18n/i18n';
import {businessSelectors} from '@/store/businessSelectors';
import {useAppSelector} from '@/store/hooks';
import {useRestaurant} from '@/store/useRestaurant';
import {EmptyList} from '@/ui/EmptyList';
import {AutoAcceptPanel} from './AutoAcceptPanel';
import {CreatedTip} from './CreatedTip';
import {ReadyToPickupEmptyState} from './ReadyToPickupEmptyState';

/** True if the branch in view accepts new orders automatically. With all branches in view, all of them have to. */
function useIsAutoAccepted(): boolean {
  const shop = useRestaurant();
  const all = useAppSelector(businessSelectors.businessList);
  const shops = shop ? [shop] : all;
  return shops.length > 0 && shops.every(({businessSetting}) => businessSetting?.autoAccept);
}

/** Says that the tab has no orders. `status`: the tab, or a filter of a cloud kitchen's delivering tab. */
export function NoOrders({status}: {status: string}) {
  const isAutoAccepted = useIsAutoAccepted();
  if (isAutoAccepted && status === 'CREATED') return <AutoAcceptPanel />;
  const tab = DELIVERY_FILTER_CK.includes(status) ? 'DELIVERING' : status;
  return <EmptyList text={t(`order.empty_${tab}`, {defaultValue: ''})} />;
}

export function ListEmpty({status}: {status: string}) {
  return (
    <View style={styles.page}>
      <CreatedTip status={status} />
      <View style={styles.middle}>
        <NoOrders status={status} />
      </View>
      <ReadyToPickupEmptyState />
    </View>
  );
}

const styles = StyleSheet.create({
  page: {flexGrow: 1},
  middle: {flexGrow: 1, justifyContent: 'center'},
});
