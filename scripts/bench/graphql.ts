import './production';

import {store} from '@/app/store';
import {eventApiToken} from '@/services/api/state/apiToken';
import {updateGraphqlEndpoint} from '@/services/graphql/endpoint';
import {getGraphqlSdk} from '@/services/graphql/sdk';

import {startBackend} from '../../backend/start';
import {sideBySide} from './sideBySide';

/** Time of a request through the GraphQL client, compared with the same request by `fetch`. */
export async function measureGraphql(): Promise<number> {
  const backend = await startBackend();
  try {
    const {expiresIn, ...tokens} = backend.signIn();
    store.dispatch(eventApiToken.setToken({...tokens, expiresAt: Date.now() / 1000 + expiresIn}));
    updateGraphqlEndpoint({domain: backend.url});

    const call = () => getGraphqlSdk().getBusinesses({userId: tokens.userId});
    await call();
    const sent = backend.requests.at(-1);
    if (!sent) throw new Error('The call did not arrive');
    // Only the first call sends the operation's text.
    const {query: _text, ...content} = sent.body;
    const body = JSON.stringify(content);
    const headers = Object.fromEntries(
      Object.entries(sent.headers).flatMap(([name, value]) =>
        ['host', 'connection', 'content-length'].includes(name) ? [] : [[name, String(value)]],
      ),
    );
    const bareCall = async () => {
      const response = await fetch(`${backend.url}${sent.path}?${sent.query}`, {method: 'POST', headers, body});
      return response.json();
    };

    return await sideBySide(call, bareCall);
  } finally {
    await backend.stop();
  }
}
