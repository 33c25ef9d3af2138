import {useIsFocused} from '@react-navigation/native';
import {useEffect, useEffectEvent} from 'react';
import type {RefreshControlProps} from 'react-native';

import {useLazyLoad} from '@/base/useLazyLoad';
import {t} from '@/i18n/i18n';
import {useAppDispatch} from '@/store/hooks';

import {actionsToast} from './operations/toast';
import {RefreshControl} from './RefreshControl';

type Props = Omit<RefreshControlProps, 'onRefresh' | 'refreshing'> & {
  /** Fails when it doesn't come. */
  onRefresh: () => Promise<unknown>;
  /** For what loads without a pull, where no other sign shows it: `NoRows` has its own, and so has the next page. */
  refreshing?: boolean;
};

const failureText = () => t('manageBranch.errorState.cannotGetData');

/**
 * Pull to refresh. What was there before stays when that fails, and a toast says so. Both belong to the screen in front:
 * a toast over another page would speak of that one, and iOS keeps a hidden control turning for ever.
 */
export function FocusAwareRefreshControl({refreshing = false, onRefresh, ...rest}: Props) {
  const dispatch = useAppDispatch();
  const isFocused = useIsFocused();
  const [refresh, hasFailed, isRefreshing] = useLazyLoad(onRefresh, isFocused);

  // The tab or the filter may be another one by the time somebody presses.
  const retry = useEffectEvent(refresh);
  const showsFailure = hasFailed && isFocused;
  useEffect(() => {
    if (!showsFailure) return undefined;
    dispatch(actionsToast.show(failureText(), undefined, t('common.try_again'), () => retry()));
    return () => dispatch(actionsToast.takeBack(failureText()));
  }, [dispatch, showsFailure]);
  return <RefreshControl {...rest} onRefresh={refresh} refreshing={isFocused && (isRefreshing || refreshing)} />;
}
