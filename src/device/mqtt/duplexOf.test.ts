/*
 * Runs the MQTT client through `duplexOf` against the backend's broker, over TLS sockets that
 * imitate those of phones. Both tests share one backend, and the second restarts its broker.
 */
import {connect} from 'node:tls';
import {MqttClient} from 'mqtt';

import {type Backend, startBackend} from '../../../backend/start';
import {duplexOf} from './duplexOf';

let backend: Backend;
beforeAll(async () => {
  backend = await startBackend({tlsPort: 0});
});
afterAll(() => backend.stop());

/** Opens a TLS socket that throws at a write before it is connected, as the sockets of phones do. */
function openSocket() {
  const {hostname: host, port} = new URL(backend.mqttTlsUrl);
  const socket = connect({host, port: Number(port), ALPNProtocols: ['mqtt'], rejectUnauthorized: false});
  const write = socket.write.bind(socket);
  socket.write = (data: string | Uint8Array, ...rest: unknown[]) => {
    // Node would queue this write until the socket is connected. Throwing instead shows whether
    // `duplexOf` waits for `connect`.
    if (socket.connecting) throw new Error('Socket is closed.');
    const [done] = rest.filter(argument => typeof argument === 'function');
    return write(data, () => done?.());
  };
  return socket;
}

const nextEvent = (client: MqttClient, event: 'connect' | 'close') =>
  new Promise(resolve => client.once(event, resolve));

function openClient() {
  const username = `omx?token=${backend.signIn().accessToken}`;
  // A `reconnectPeriod` of 0 turns reconnecting off, so a closed client stays closed until the
  // test checks it.
  const client = new MqttClient(() => duplexOf(openSocket()), {clientId: 'phone', username, reconnectPeriod: 0});
  // An `error` event without a listener would be thrown.
  client.on('error', () => {});
  return client;
}

it('the order channel works over the socket of a phone, also with large messages', async () => {
  const client = openClient();
  await nextEvent(client, 'connect');
  await client.subscribeAsync('orders');
  // Six characters of three bytes each, 50,000 times: 900,000 bytes, far more than one TLS record
  // holds, so the message arrives in pieces.
  const text = 'สวัสดี'.repeat(50_000);
  const received = new Promise<string>(resolve => client.on('message', (_, data) => resolve(JSON.parse(`${data}`))));
  await backend.broker.publish('orders', text);
  expect(await received).toBe(text);
  await client.endAsync();
});

it('the connection closes if the broker closes it, and if the client ends before it is open', async () => {
  const client = openClient();
  await nextEvent(client, 'connect');
  // `nextEvent` comes first, so it listens before the restart can close the connection.
  await Promise.all([nextEvent(client, 'close'), backend.broker.restart()]);

  const early = openClient();
  // `true` ends the client at once, while its socket is still connecting.
  await Promise.all([nextEvent(early, 'close'), early.endAsync(true)]);
  expect([client.connected, early.connected]).toEqual([false, false]);
});
