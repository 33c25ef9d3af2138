/*
 * Tests that a mounted screen follows changes of flags and remote settings without being rendered
 * again by the test. `Answers` shows three values as one text, and each step changes one source
 * and waits for the new text. The steps build on each other, so each expected text also shows that
 * the other two values stayed the same.
 */
import {act, render, screen, waitFor} from '@testing-library/react-native';
import {Text} from 'react-native';
import {Provider} from 'react-redux';
import {store} from '@/app/store';
import {settings} from '@/base/settings';
import {platform} from '@/device/remoteConfig/index.memory';

import {type Backend, startBackend} from '../../backend/start';
import {unleashClient} from './flagClient';
import {useRevampHomePageEnabled, useTodaySalesEnabled} from './flags';
import {RemoteConfigListener} from './RemoteConfigListener';
import {useRemoteConfigValue} from './remoteConfig';
import {eventConfig} from './state/config';
import {UnleashProvider} from './UnleashProvider';

let backend: Backend;
beforeAll(async () => {
  backend = await startBackend();
  // Has to be set before the client gets its key, since it reads the address at that moment.
  settings.flags.proxy.dev = `${backend.url}proxy`;
});
afterAll(async () => {
  unleashClient.stop();
  await backend.stop();
});

function Answers() {
  const answers = [useRevampHomePageEnabled(), useTodaySalesEnabled(), useRemoteConfigValue('timeToRefreshOrders')];
  return <Text testID="answers">{answers.join(' ')}</Text>;
}

const shown = () => screen.getByTestId('answers').props.children;

test('an open screen is drawn again when a flag, a kill switch or a remote setting changes', async () => {
  render(
    <Provider store={store}>
      <UnleashProvider>
        <Answers />
      </UnleashProvider>
      <RemoteConfigListener />
    </Provider>,
  );
  // No flags are loaded yet: the version flag is off, but today's sales are on, because a kill
  // switch that is off leaves its feature on.
  await waitFor(() => expect(shown()).toBe('false true 30000'));

  backend.flags.set('dpq.omx-app.revamp-home-page.allowed-version', true);
  // The test never hands the key to the client itself: it only puts it into the store, and the
  // mounted components have to pass it on.
  act(() => void store.dispatch(eventConfig.setConfig({dpqConfig: {unleashProxyClientKey: 'a-key'}})));
  await waitFor(() => expect(shown()).toBe('true true 30000'));

  backend.flags.set('dpq.omx-app.revamp-today-sales.disabled', true);
  await act(() => unleashClient.reloadConfig());
  await waitFor(() => expect(shown()).toBe('true false 30000'));

  await act(async () => platform.change({timeToRefreshOrders: '5000'}));
  await waitFor(() => expect(shown()).toBe('true false 5000'));
});
