import {getCurrentRoute, navigationRef} from '@/base/navigate';
import {getStore} from '@/store/current';
import {actionsPopup} from '@/store/operations/popup';

/** Keeps a popup on the screen where it appeared: over any other one the queue is held back. Returns what ends that. */
export function pinPopups(): () => void {
  const {dispatch, getState, subscribe} = getStore();
  let pinnedRoute = '';

  const hold = (isNeeded: boolean) => {
    if (getState().popup.holders.includes('pin') !== isNeeded) dispatch(actionsPopup.setDisable(isNeeded, 'pin'));
  };
  const release = () => hold(false);

  const followQueue = () => {
    const {list, disable, popupFromAction} = getState().popup;
    if (list.length === 0 && !popupFromAction) {
      pinnedRoute = '';
      release();
    } else if (!disable) pinnedRoute ||= getCurrentRoute();
  };
  const followScreens = () => hold(pinnedRoute !== '' && getCurrentRoute() !== pinnedRoute);

  followQueue();
  const stops = [subscribe(followQueue), navigationRef.addListener('state', followScreens), release];
  return () => {
    for (const stop of stops) stop();
  };
}
