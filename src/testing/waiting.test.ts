/*
 * Puts a TCP proxy between the app's clients and the backend. It passes requests on at once but
 * holds back the data of responses, so the backend can be idle while the app still waits.
 */
import {type AddressInfo, connect, createServer} from 'node:net';
import {api} from '@/services/api/client';
import {updateGraphqlEndpoint} from '@/services/graphql/endpoint';
import {getGraphqlSdk} from '@/services/graphql/sdk';
import {backend, runBackend} from './backend';
import {signInAt} from './session';
import {settled} from './waiting';

runBackend();

// Delays each response by 100 ms, as on a busy computer.
const slowProxy = createServer(app => {
  const server = connect(backend.port, '127.0.0.1');
  app.pipe(server);
  server.on('data', data => setTimeout(() => app.write(data), 100));
  server.on('close', () => app.destroy());
});
beforeAll(() => new Promise<void>(resolve => slowProxy.listen(0, '127.0.0.1', resolve)));
afterAll(() => void slowProxy.close());

it.each([
  ['GraphQL', () => getGraphqlSdk().getInternalOmxConfig({userId: 1})],
  ['REST', () => api.config()],
])('%s: settled waits for delayed responses, also for that of a second request', async (_, send) => {
  await signInAt(backend);
  const {port} = slowProxy.address() as AddressInfo;
  api.endpoint = `http://127.0.0.1:${port}/`;
  updateGraphqlEndpoint({domain: api.endpoint});
  const done = jest.fn();
  void send().then(send).then(done);
  // The first response alone takes at least 100 ms, far longer than these 20, and only then does
  // the second `send` start. So `settled` has to look again after the first response.
  await settled(backend, 20);
  expect(done).toHaveBeenCalled();
});
