import {useNavigationState, useRoute} from '@react-navigation/native';
import {useEffect, useId} from 'react';

import {getHomeScreenName} from '@/base/navigate';
import {useAppDispatch} from './hooks';
import {actionsPopup} from './operations/popup';

/**
 * Pauses the queue of popups while the calling screen is open, also while other screens cover it. But if the home opens
 * above the calling screen, the queue goes on. This happens if a notification has opened the screen before the home.
 */
export function useNoPopups() {
  const dispatch = useAppDispatch();
  const holder = useId();
  const {key} = useRoute();
  const isHomeAbove = useNavigationState(({routes}) => {
    const ownIndex = routes.findIndex(route => route.key === key);
    return routes.slice(ownIndex).some(({name}) => name === getHomeScreenName());
  });
  useEffect(() => {
    if (isHomeAbove) return undefined;
    dispatch(actionsPopup.setDisable(true, holder));
    return () => void dispatch(actionsPopup.setDisable(false, holder));
  }, [dispatch, holder, isHomeAbove]);
}
