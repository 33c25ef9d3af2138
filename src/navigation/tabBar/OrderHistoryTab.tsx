import {useEffect, useEffectEvent} from 'react';

import {fireAndForget} from '@/base/fireAndForget';
import {useInterval} from '@/base/useInterval';
import {actionsAppeals} from '@/features/orders/history/operations/appeals';
import {reloadHistory} from '@/features/orders/history/reloadHistory';
import {selectAppealableComplaintCount} from '@/features/orders/order/complainSelectors';
import {useHasPermission, useRestaurantPublicId} from '@/store/currentReaders';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import type {LabelledTabItemProps} from '@/ui/tabRoutes';

import {TabItem} from './TabItem';

const HOUR_MS = 3_600_000;

/** Loads the customers' complaints every hour. Returns the number of those that the shop can still appeal against. */
function useAppealableComplaints(isAllowed: boolean): number {
  const dispatch = useAppDispatch();
  const shop = useRestaurantPublicId();
  const load = () => {
    // `false`: staff see only the count.
    if (isAllowed && shop) fireAndForget(dispatch(actionsAppeals.getComplains(shop, false)));
  };
  const loadNow = useEffectEvent(load);
  useEffect(() => loadNow(), [isAllowed, shop]);
  useInterval(load, HOUR_MS);
  return useAppSelector(state => (isAllowed ? selectAppealableComplaintCount(state, shop) : 0));
}

/** Opens the order history, or reloads it. Shows a warning while the shop can appeal against a complaint. */
export function OrderHistoryTab({item, label, color, isActive, onPress}: LabelledTabItemProps) {
  const dispatch = useAppDispatch();
  const isAllowed = useHasPermission('ONLINEORDER_HISTORY');
  const complaints = useAppealableComplaints(isAllowed);

  const press = () => {
    onPress(item, isActive);
    if (isActive && isAllowed) fireAndForget(dispatch(reloadHistory()));
  };

  return <TabItem {...{name: item, label, color, isActive}} onPress={press} hasWarning={complaints > 0} />;
}
