import {useEffect} from 'react';

import {fireAndForget} from '@/base/fireAndForget';
import {useInterval} from '@/base/useInterval';
import {actionsAppeals} from '@/features/orders/history/operations/appeals';
import {reloadHistory} from '@/features/orders/history/reloadHistory';
import {eventAppeals} from '@/features/orders/history/state/appeals';
import {appealableComplainsSelector} from '@/features/orders/order/complainSelectors';
import {useMay} from '@/store/currentReaders';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import type {AppThunk} from '@/store/types';
import {useRestaurantId} from '@/store/useRestaurant';
import type {LabelledTabItemProps} from '@/ui/tabRoutes';

import {TabItem} from './TabItem';

const everyHour = 3_600_000;

const loadComplains = (): AppThunk => dispatch => {
  fireAndForget(dispatch(actionsAppeals.getComplains(false)));
};

/** Keeps the complaints about the business's orders fresh, for those who may see them. */
function useObserveAppealableComplains(isAllowed: boolean) {
  const dispatch = useAppDispatch();
  const businessId = useRestaurantId();
  useEffect(() => {
    if (isAllowed && businessId) dispatch(loadComplains());
    return () => {
      dispatch(eventAppeals.resetAppeals());
    };
  }, [dispatch, isAllowed, businessId]);
  useInterval(() => {
    if (isAllowed) dispatch(loadComplains());
  }, everyHour);
}

type Props = LabelledTabItemProps & {
  /** Which orders the history screen was opened for. */
  status?: unknown;
};

/** Opens the order history and reads it again. Warns while a complaint can be appealed against. */
export function OrderHistoryTab({item, label, color, isActive, onPress, status}: Props) {
  const dispatch = useAppDispatch();
  const isAllowed = useMay('ONLINEORDER_HISTORY');
  const hasAppealable = useAppSelector(state => appealableComplainsSelector(state).length > 0);
  useObserveAppealableComplains(isAllowed);

  const press = () => {
    onPress(item, isActive);
    if (isAllowed) fireAndForget(dispatch(reloadHistory(status)));
  };

  return <TabItem {...{name: item, label, color, isActive}} onPress={press} hasWarning={hasAppealable} />;
}
