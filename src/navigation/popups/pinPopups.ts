import {getCurrentRoute, navigationRef} from '@/base/navigate';
import {getStore} from '@/store/current';
import {actionsPopup} from '@/store/operations/popup';

/** Keeps a popup on the screen where it appeared: over any other one the queue is held back. Returns what ends that. */
export function pinPopups(): () => void {
  const {dispatch, getState, subscribe} = getStore();
  let pinnedRoute = '';
  /** Screens hold the queue back as well, and end that themselves. */
  let isOwnHold = false;

  const hold = (isNeeded: boolean) => {
    isOwnHold = isNeeded;
    dispatch(actionsPopup.setDisable(isNeeded));
  };
  const release = () => {
    if (isOwnHold) hold(false);
  };

  const followQueue = () => {
    const {list, disable, popupFromAction} = getState().popup;
    isOwnHold &&= disable;
    if (list.length === 0 && !popupFromAction) {
      pinnedRoute = '';
      release();
    } else if (!disable) pinnedRoute ||= getCurrentRoute();
  };

  const followScreens = () => {
    const isAway = getCurrentRoute() !== pinnedRoute;
    if (pinnedRoute && isAway !== getState().popup.disable) hold(isAway);
  };

  followQueue();
  const stops = [subscribe(followQueue), navigationRef.addListener('state', followScreens), release];
  return () => {
    for (const stop of stops) stop();
  };
}
