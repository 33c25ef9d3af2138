/*
 * Checks, with real MQTT and WebSocket clients, which messages the app gets for the events of the
 * backend. One backend serves all tests and is reset before each. `listen` and `openPush` return
 * arrays that go on filling as messages arrive; a test opens them first, then causes events, and
 * waits with `until` for the expected number. Each client that these helpers open leaves a
 * function in `closers`, which ends it after the test.
 */
import {once} from 'node:events';
import {connect, type IClientOptions, type MqttClient} from 'mqtt';
import {WebSocket} from 'ws';
import type {OrderEvent} from '../answers/types';
import {type Backend, startBackend} from '../start';
import type {PushMessage} from './push';

let backend: Backend;
let closers: (() => void)[] = [];

beforeAll(async () => {
  // Port 0 lets the system pick a free port; the TLS test takes the address from `mqttTlsUrl`.
  backend = await startBackend({tlsPort: 0});
});
beforeEach(() => backend.reset());
afterEach(() => {
  for (const close of closers) {
    close();
  }
  // Emptied, or the next test would close these clients again.
  closers = [];
});
afterAll(() => backend.stop());

const arrival: OrderEvent = {
  kind: 'order',
  orderId: 345,
  businessId: 12,
  orderStatus: 'CREATED',
  customerType: 'DELIVERY',
  alert: {title: 'New order', body: 'Order 345'},
};
/**
 * Without an alert an order event makes one message instead of two.
 */
const accepted: OrderEvent = {...arrival, orderStatus: 'IN_PROGRESS', alert: undefined};

/**
 * The access token travels in the user name, encoded because it is a query parameter there. With
 * `reconnectPeriod` 0 a lost connection stays lost, so a test sees each close and opens a new
 * client itself. `options` comes last and can replace any of these settings.
 */
function connectMqtt(url: string, token: string, options: IClientOptions = {}): MqttClient {
  const client = connect(url, {
    username: `omx?token=${encodeURIComponent(token)}`,
    clean: false,
    clientId: 'app-test',
    reconnectPeriod: 0,
    ...options,
  });
  // Node throws when an "error" event has no listener, which would break the test of the refused
  // token.
  client.on('error', () => {});
  closers.push(() => client.end(true));
  return client;
}

/**
 * Resolves with the first argument of the event, for "error" the error itself. Call it before the
 * event can happen; it doesn't see earlier ones.
 */
const happens = (client: MqttClient, event: 'connect' | 'close' | 'error') =>
  new Promise(resolve => client.once(event, resolve));

async function listen(url = backend.mqttUrl, options?: IClientOptions) {
  const client = connectMqtt(url, backend.signIn().accessToken, options);
  await happens(client, 'connect');
  // "+" stands for exactly one level, so the first pattern misses "order/345/new" and the second
  // is needed. Only business 12 is heard.
  await client.subscribeAsync(['omx-local/business/12/order/+', 'omx-local/business/12/order/+/new']);
  const received: {topic: string; message: {messageId: string; orderStatus: string; new: boolean}}[] = [];
  client.on('message', (topic, payload) => received.push({topic, message: JSON.parse(payload.toString())}));
  return received;
}

/**
 * The order matters: registering gives the token, the socket opens with it, and `enrollDevice`
 * then ties it to the signed-in user, so that messages for certain users can find the device.
 */
async function openPush(userEmail?: string) {
  const {token} = await (await fetch(`${backend.url}push/register`, {method: 'POST'})).json();
  const socket = new WebSocket(`${backend.url.replace('http', 'ws')}push?token=${token}`);
  closers.push(() => socket.terminate());
  await once(socket, 'open');
  await fetch(`${backend.url}graphql`, {
    method: 'POST',
    headers: {'Content-Type': 'application/json', authorization: `Bearer ${backend.signIn(userEmail).accessToken}`},
    body: JSON.stringify({
      query: 'mutation($in: enrollDeviceInput) { enrollDevice(in: $in) { id } }',
      variables: {in: {token, deviceType: 'FIREBASE'}},
    }),
  });
  const received: PushMessage[] = [];
  socket.on('message', text => received.push(JSON.parse(text.toString())));
  return received;
}

/**
 * Looks every 5 milliseconds and gives up after 201 waits, a little over a second. It returns as
 * soon as the condition holds, so a surplus message that comes later goes unnoticed.
 */
async function until(isTrue: () => boolean) {
  for (let tries = 0; !isTrue(); tries++) {
    if (tries > 200) {
      throw new Error('It never came');
    }
    await new Promise(resolve => setTimeout(resolve, 5));
  }
}

test('a new order is sent as an alert and as a status message, with the same two ids by MQTT and by push', async () => {
  const [mqtt, push] = [await listen(), await openPush()];
  backend.events.tell({...arrival, userIds: [backend.world.users[0]?.id ?? 0]});
  // By MQTT the alert comes on the order's topic and on "/new", then the status: three. Push has
  // no such topics and gets two.
  await until(() => mqtt.length === 3 && push.length === 2);

  const topic = 'omx-local/business/12/order/345';
  const [alert, forBackground, status] = mqtt;
  expect(alert).toMatchObject({topic, message: {new: true, orderStatus: 'ORDER_STATUS_CREATED'}});
  expect(forBackground).toEqual({topic: `${topic}/new`, message: alert?.message});
  expect(status).toMatchObject({topic, message: {new: false}});
  expect(status?.message.messageId).not.toBe(alert?.message.messageId);

  expect(push.map(({data, notification}) => [data.messageId, data.new, notification?.body])).toEqual([
    [alert?.message.messageId, 'true', 'Order 345'],
    [status?.message.messageId, 'false', undefined],
  ]);
});

test('the order channel has messages for an order that a customer places and staff accept', async () => {
  const client = connectMqtt(backend.mqttUrl, backend.signIn().accessToken);
  await happens(client, 'connect');
  await client.subscribeAsync('omx-local/business/+/order/+');
  const received: [string, string][] = [];
  client.on('message', (topic, payload) => received.push([topic, JSON.parse(payload.toString()).orderStatus]));

  const post = async (path: string, body: unknown) => {
    const headers = {'Content-Type': 'application/json', authorization: `Bearer ${backend.signIn().accessToken}`};
    return (await fetch(backend.url + path, {method: 'POST', headers, body: JSON.stringify(body)})).json();
  };
  const {orderId, businessId} = await post('control/outside/order', {businessId: 1001, customerType: 'PICKUP'});
  await post('graphql', {
    query: 'mutation($in: OrderStatusMarkInProgressInput) { orderStatusMarkInProgress(in: $in) { __typename } }',
    variables: {in: {id: orderId}},
  });
  // Creation gives an alert and a status, both CREATED, and accepting adds one status. The copy on
  // "/new" doesn't match the pattern.
  await until(() => received.length === 3);
  const topic = `omx-local/business/${businessId}/order/${orderId}`;
  expect(received).toEqual([
    [topic, 'ORDER_STATUS_CREATED'],
    [topic, 'ORDER_STATUS_CREATED'],
    [topic, 'ORDER_STATUS_IN_PROGRESS'],
  ]);
});

test('a push message for certain users reaches only their devices', async () => {
  const push = await openPush();
  backend.events.tell({...accepted, userIds: [-1]});
  // This push has no `userIds` and goes to every device. Once it is here, the earlier message for
  // user -1 would have arrived too, so its absence can be checked without a fixed wait.
  backend.events.tell({kind: 'push', data: {isForceReloadConfig: 'true'}});
  await until(() => push.length > 0);
  expect(push.map(({data}) => data)).toEqual([{isForceReloadConfig: 'true'}]);
});

test('after `misbehave`, events come twice or in the wrong order, and then normally again', async () => {
  const mqtt = await listen();
  // `splice(0)` also empties the array, so that the next `until` counts from zero.
  const statuses = () => mqtt.splice(0).map(({message}) => message.orderStatus.replace('ORDER_STATUS_', ''));
  const finished: OrderEvent = {...accepted, orderStatus: 'FINISH'};

  backend.events.misbehave('twice');
  backend.events.tell(accepted);
  await until(() => mqtt.length === 2);
  // Equal including `messageId`: both copies are made from one payload.
  expect(mqtt[0]).toEqual(mqtt[1]);
  statuses();

  backend.events.misbehave('swapped');
  backend.events.tell(accepted);
  backend.events.tell(finished);
  await until(() => mqtt.length === 2);
  expect(statuses()).toEqual(['FINISH', 'IN_PROGRESS']);

  // The swap was used up by the pair above, so this pair keeps its order.
  backend.events.tell(accepted);
  backend.events.tell(finished);
  await until(() => mqtt.length === 2);
  expect(statuses()).toEqual(['IN_PROGRESS', 'FINISH']);

  // The event that waits for the next one is sent when the fault ends.
  backend.events.misbehave('swapped');
  backend.events.tell(accepted);
  backend.events.behave();
  await until(() => mqtt.length === 1);
});

describe('the broker', () => {
  // Needs an array that is still empty, because it returns the first entry, not the latest.
  async function nextStatus(mqtt: Awaited<ReturnType<typeof listen>>) {
    backend.events.tell(accepted);
    await until(() => mqtt.length > 0);
    return mqtt[0]?.message.orderStatus;
  }

  test('sends messages over TLS', async () => {
    const mqtt = await listen(backend.mqttTlsUrl, {rejectUnauthorized: false, ALPNProtocols: ['mqtt']});
    expect(await nextStatus(mqtt)).toBe('ORDER_STATUS_IN_PROGRESS');
  });

  test('refuses an invalid access token', async () => {
    const client = connectMqtt(backend.mqttUrl, 'made-up');
    // In MQTT 3.1.1, return code 5 means "not authorized".
    expect(await happens(client, 'error')).toMatchObject({code: 5});
  });

  test('disconnects its clients when it restarts, and then accepts new connections', async () => {
    const client = connectMqtt(backend.mqttUrl, backend.signIn().accessToken);
    await happens(client, 'connect');
    // The listener is attached before `restart` is called, as array elements are evaluated in
    // order; the other way round the close could be missed.
    await Promise.all([happens(client, 'close'), backend.broker.restart()]);
    expect(await nextStatus(await listen())).toBe('ORDER_STATUS_IN_PROGRESS');
  });

  test('keeps working after a client has sent invalid data', async () => {
    const socket = new WebSocket(backend.mqttUrl, 'mqtt');
    await once(socket, 'open');
    // Not an MQTT packet. The test goes on only when the broker has closed this socket, and a new
    // client then shows that the broker still runs.
    socket.send('nonsense');
    await once(socket, 'close');
    const mqtt = await listen();
    expect(await nextStatus(mqtt)).toBe('ORDER_STATUS_IN_PROGRESS');
  });
});
