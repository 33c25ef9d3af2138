import type {NavigationState, PartialState} from '@react-navigation/core';

import {followScreens, getCurrentRoute, getFrontRouteKey, navigationRef} from '@/base/navigate';
import {getStore} from '@/store/current';
import {actionsPopup} from '@/store/operations/popup';
import {selectAskedPopup} from '@/store/state/popup';

type State = NavigationState | PartialState<NavigationState>;

const isOpen = (name: string, state?: State): boolean =>
  Boolean(state?.routes.some(route => route.name === name || isOpen(name, route.state)));

/** True if this screen is in front, or contains the screen in front. */
function isInFront(name: string, state?: State): boolean {
  const route = state?.routes.at(state.index ?? -1);
  return route?.name === name || (route !== undefined && isInFront(name, route.state));
}

/**
 * Keeps a popup on the screen where it appeared: on other screens, the queue of popups is paused. If the popup's screen
 * closes, the popup shows over the next screen. Returns the cleanup.
 */
export function pinPopups(): () => void {
  const {dispatch, getState, subscribe} = getStore();
  /** The screen on which the popup appeared. "" while there is no popup. */
  let pinnedRoute = '';

  const pauseQueue = (mustPause: boolean) => {
    const isPausedHere = getState().popup.holders.includes('pin');
    if (isPausedHere !== mustPause) dispatch(actionsPopup.setDisable(mustPause, 'pin'));
  };

  const followQueue = () => {
    const {list: queue, disable: isPaused} = getState().popup;
    const hasPopup = queue.length > 0 || selectAskedPopup(getState(), getFrontRouteKey()) !== undefined;
    if (!hasPopup) {
      pinnedRoute = '';
      pauseQueue(false);
      return;
    }
    const hasJustAppeared = !isPaused && pinnedRoute === '';
    if (hasJustAppeared) pinnedRoute = getCurrentRoute();
  };
  const followScreen = () => {
    const screens = navigationRef.getRootState();
    if (pinnedRoute && !isOpen(pinnedRoute, screens)) pinnedRoute = getCurrentRoute();
    pauseQueue(pinnedRoute !== '' && !isInFront(pinnedRoute, screens));
  };

  followQueue();
  const stopFollowingQueue = subscribe(followQueue);
  const stopFollowingScreen = followScreens(followScreen);
  return () => {
    stopFollowingQueue();
    stopFollowingScreen();
    pauseQueue(false);
  };
}
