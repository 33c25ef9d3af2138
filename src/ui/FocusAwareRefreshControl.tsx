import {useIsFocused} from '@react-navigation/native';
import {useEffect, useEffectEvent} from 'react';
import type {RefreshControlProps} from 'react-native';

import {useLazyLoad} from '@/base/useLazyLoad';
import {t} from '@/i18n/i18n';
import {useAppDispatch} from '@/store/hooks';

import {actionsToast} from './operations/toast';
import {RefreshControl} from './RefreshControl';

type Props = Omit<RefreshControlProps, 'onRefresh' | 'refreshing'> & {
  /** Must reject if the refresh fails. */
  onRefresh: () => Promise<unknown>;
  /** Shows the spinner without a pull, for loads that no other spinner shows. */
  refreshing?: boolean;
};

const failureText = () => t('manageBranch.errorState.cannotGetData');

/**
 * Pull to refresh. After a failure the old content stays, and a toast offers a retry. Toast and spinner only show while
 * this screen is in front: over another screen the toast would mislead, and iOS never stops a hidden spinner.
 */
export function FocusAwareRefreshControl({refreshing = false, onRefresh, ...rest}: Props) {
  const dispatch = useAppDispatch();
  const isFocused = useIsFocused();
  // Leaving the screen clears `hasFailed`.
  const [refresh, hasFailed, isRefreshing] = useLazyLoad(onRefresh, isFocused);

  // "Try again" calls the newest `onRefresh`: the user may have changed the filter.
  const retry = useEffectEvent(refresh);
  const showsFailure = hasFailed && isFocused;
  useEffect(() => {
    if (!showsFailure) return undefined;
    dispatch(actionsToast.show(failureText(), undefined, t('common.try_again'), () => retry()));
    return () => dispatch(actionsToast.closeIfShows(failureText()));
  }, [dispatch, showsFailure]);
  return <RefreshControl {...rest} onRefresh={refresh} refreshing={isFocused && (isRefreshing || refreshing)} />;
}
