import {useNavigationState, useRoute} from '@react-navigation/native';
import {useEffect, useId} from 'react';

import {getHomeScreenName} from '@/base/navigate';
import {useAppDispatch} from './hooks';
import {actionsPopup} from './operations/popup';

/**
 * Queued popups wait as long as the calling screen is open, in front or below others. A notice may have led to it
 * before the home was open: a home over it has its popups all the same.
 */
export function useNoPopups() {
  const dispatch = useAppDispatch();
  const holder = useId();
  const {key} = useRoute();
  const isBelowHome = useNavigationState(({routes}) => {
    const own = routes.findIndex(route => route.key === key);
    return routes.slice(own).some(({name}) => name === getHomeScreenName());
  });
  useEffect(() => {
    if (isBelowHome) return undefined;
    dispatch(actionsPopup.setDisable(true, holder));
    return () => void dispatch(actionsPopup.setDisable(false, holder));
  }, [dispatch, holder, isBelowHome]);
}
