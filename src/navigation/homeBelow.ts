import type {ParamListBase, Router, StackNavigationState} from '@react-navigation/native';

import {firstRoutes} from './routes';

type State = StackNavigationState<ParamListBase>;
type StackRouter = Pick<Router<State, never>, 'getInitialState' | 'getStateForRouteNamesChange'>;

/**
 * What opens before the shops are known lies on the page that waits for them. When that goes, the new first page takes its
 * place at the bottom: without one there would be no way home, and on iPhones none at all but to end the app.
 */
export const homeBelow = ({getInitialState, getStateForRouteNamesChange}: StackRouter) => ({
  getStateForRouteNamesChange(...[state, change]: Parameters<typeof getStateForRouteNamesChange>): State {
    const next = getStateForRouteNamesChange(state, change);
    if (next.routes.some(({name}) => name in firstRoutes)) return next;
    return {...next, index: next.index + 1, routes: [...getInitialState(change).routes, ...next.routes]};
  },
});
