import {store} from '@/app/store';
import {unleashClient} from '@/config/flagClient';
import {ownTestOrderIds} from '@/features/orders/order/ownTestOrderIds';
import {eventOrders} from '@/features/orders/order/state/orders';
import {api} from '@/services/api/client';
import {actionsApiToken} from '@/services/api/operations/apiToken';
import {updateGraphqlEndpoint} from '@/services/graphql/endpoint';
import {forgetPreviousUserOrders} from '@/shared/orders/knownOrders';
import {actionsChain} from '@/store/operations/chain';
import {actionsUserSettings} from '@/store/operations/userSettings';
import {eventAppReady} from '@/store/state/appReady';
import type {Backend} from '../../backend/start';

/** For tests: the version flags that are on, by the name between "dpq.omx-app." and ".allowed-version". */
export const flagsOn = new Set<string>();

jest.spyOn(unleashClient.Context, 'getVariant').mockImplementation(name => {
  const enabled = flagsOn.has(name.replace(/^dpq\.omx-app\.|\.allowed-version$/g, ''));
  return {name, enabled, payload: {type: 'string', value: '0.0.1'}};
});

/** For tests: an emptied store with a session at the backend, by default that of its first person. */
export async function signInAt(backend: Backend, email?: string) {
  api.endpoint = backend.url;
  updateGraphqlEndpoint({domain: backend.url});
  store.dispatch({type: 'RESET'});
  store.dispatch(eventAppReady.setIsAppReady(true));
  const tokens = backend.signIn(email);
  store.dispatch(actionsApiToken.setApiToken(tokens));
  await store.dispatch(actionsUserSettings.getUserSettings());
  // Popups wait until it is known that no new order does.
  store.dispatch(eventOrders.setCount({status: 'CREATED', value: 0}));
  return tokens;
}

/** For tests: the same, with the businesses of that person loaded. */
export async function loadShopsAt(backend: Backend, email?: string) {
  await signInAt(backend, email);
  await store.dispatch(actionsChain.update());
}

/** For tests: the same in a new world, without flags. */
export async function startOverAt(backend: Backend, {situation, email}: {situation?: string; email?: string} = {}) {
  backend.reset(situation);
  flagsOn.clear();
  // What the device knows of its orders goes with the user: the new ones have the same numbers.
  store.dispatch({type: 'RESET'});
  forgetPreviousUserOrders();
  ownTestOrderIds.clear();
  await loadShopsAt(backend, email);
}
