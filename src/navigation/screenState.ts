import type {NavigationState, PartialState} from '@react-navigation/core';

import {trackScreen} from '@/base/tracking';
import {userLog} from '@/base/userLog';
import {eventAsyncOrder} from '@/features/orders/order/state/asyncOrder';
import {getStore} from '@/store/current';
import {actionsNavigation} from './operations/navigation';
import {repaint} from './repaint';

type State = NavigationState | PartialState<NavigationState>;

const focusedName = ({routes, index = routes.length - 1}: State) => routes[index]?.name ?? '';

/** Returns the name of the screen in front. `state`: of the main stack, or of the home's tabs. */
function currentScreenOf(state: NavigationState): string {
  if (state.type === 'tab') return focusedName(state);
  const top = state.routes.at(-1);
  if (top?.name !== 'homepage') return top?.name ?? '';
  // The home opens on this tab.
  return top.state ? focusedName(top.state) : 'manageBranch';
}

/** Logs and stores each new screen in front. Closes the sheet about a changed order. */
export const screenStateListener = {
  state({data}: {data: {state: NavigationState}}) {
    const screen = currentScreenOf(data.state);
    userLog.record('ROUTE', screen);
    trackScreen(screen);
    repaint();
    const {dispatch} = getStore();
    dispatch(actionsNavigation.setCurrentScreen(screen));
    dispatch(eventAsyncOrder.closeBottomSheet());
  },
};
