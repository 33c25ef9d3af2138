import './production';

import {store} from '@/app/store';
import {api} from '@/services/api/client';
import {actionsApiToken} from '@/services/api/operations/apiToken';
import {eventAppReady} from '@/store/state/appReady';

import {startBackend} from '../../backend/start';
import {sideBySide} from './sideBySide';

/** Time of a request through the REST client, compared with the same request by `fetch`. */
export async function measureRest(): Promise<number> {
  const backend = await startBackend();
  try {
    api.endpoint = backend.url;
    store.dispatch(eventAppReady.setIsAppReady(true));
    store.dispatch(actionsApiToken.setApiToken(backend.signIn()));

    const businessId = backend.world.businesses[0]?.id ?? 0;
    const call = () => api.chainSettings(businessId);
    await call();
    const sent = backend.requests.at(-1);
    if (!sent) throw new Error('The call did not arrive');
    const headers = Object.fromEntries(
      Object.entries(sent.headers).flatMap(([name, value]) =>
        ['host', 'connection', 'content-length'].includes(name) ? [] : [[name, String(value)]],
      ),
    );
    const bareCall = async () => (await fetch(`${backend.url}${sent.path}?${sent.query}`, {headers})).json();
    return await sideBySide(call, bareCall);
  } finally {
    await backend.stop();
  }
}
