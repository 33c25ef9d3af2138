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

/** For tests: flags that are on in all versions, such as "qr-box-ads" for "dpq.omx-app.qr-box-ads.allowed-version". */
export const flagsOn = new Set<string>();

jest.spyOn(unleashClient.Context, 'getVariant').mockImplementation(name => {
  const enabled = flagsOn.has(name.replace(/^dpq\.omx-app\.|\.allowed-version$/g, ''));
  return {name, enabled, payload: {type: 'string', value: '0.0.1'}};
});

/** For tests: empties the store and signs a user in, by default the backend's first one. */
export async function signInAt(backend: Backend, email?: string) {
  api.endpoint = backend.url;
  updateGraphqlEndpoint({domain: backend.url});
  store.dispatch({type: 'RESET'});
  store.dispatch(eventAppReady.setIsAppReady(true));
  const tokens = backend.signIn(email);
  store.dispatch(actionsApiToken.setApiToken(tokens));
  await store.dispatch(actionsUserSettings.getUserSettings());
  // Popups wait until the app knows that there is no new order.
  store.dispatch(eventOrders.setCount({status: 'CREATED', value: 0}));
  return tokens;
}

/** For tests: like `signInAt`, and loads the user's shops. */
export async function loadShopsAt(backend: Backend, email?: string) {
  await signInAt(backend, email);
  await store.dispatch(actionsChain.update());
}

/** For tests: resets the backend and all flags, signs a user in and loads the shops. */
export async function startOverAt(backend: Backend, {situation, email}: {situation?: string; email?: string} = {}) {
  backend.reset(situation);
  flagsOn.clear();
  // The new orders have the same ids as those of the last test.
  store.dispatch({type: 'RESET'});
  forgetPreviousUserOrders();
  ownTestOrderIds.clear();
  await loadShopsAt(backend, email);
}
