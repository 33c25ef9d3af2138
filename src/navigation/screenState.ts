import type {NavigationState, PartialState} from '@react-navigation/core';

import {trackScreen} from '@/base/tracking';
import {userLog} from '@/base/userLog';
import {eventAsyncOrder} from '@/features/orders/order/state/asyncOrder';
import {getStore} from '@/store/current';
import {forceRepaint} from './forceRepaint';
import {actionsNavigation} from './operations/navigation';

type State = NavigationState | PartialState<NavigationState>;

const focusedName = ({routes, index = routes.length - 1}: State) => routes[index]?.name ?? '';

/** The screen in front, by the state of the main stack or of the home tabs. */
export function currentScreenOf(state: NavigationState): string {
  if (state.type === 'tab') return focusedName(state);
  const top = state.routes.at(-1);
  if (top?.name !== 'homepage') return top?.name ?? '';
  return top.state ? focusedName(top.state) : 'manageBranch';
}

/** Tells the rest of the app which screen is in front. */
export const screenStateListener = {
  state({data}: {data: {state: NavigationState}}) {
    const screen = currentScreenOf(data.state);
    userLog.record('ROUTE', screen);
    trackScreen(screen);
    forceRepaint();
    const {dispatch} = getStore();
    dispatch(actionsNavigation.setCurrentScreen(screen));
    dispatch(eventAsyncOrder.closeBottomSheet());
  },
};
