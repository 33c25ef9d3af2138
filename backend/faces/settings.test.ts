/*
 * Runs one backend for all tests here and talks to it from outside: through the flag client's
 * package, plain HTTP requests and the control routes. Tests change state directly on `backend` or
 * with control requests, then compare what clients get. No hook resets the backend between tests,
 * so a new test can meet flags or values that an earlier one left behind.
 */
import {UnleashClient} from 'unleash-proxy-client';
import {type Backend, startBackend} from '../start';
import {customerOrders, platformCancels} from '../world/orders';

let backend: Backend;
beforeAll(async () => {
  backend = await startBackend();
});
afterAll(() => backend.stop());

test('the flag client loads the flags, and their changes while it runs', async () => {
  const client = new UnleashClient({
    url: `${backend.url}proxy`,
    clientKey: 'key',
    appName: 'OMX-App',
    disableRefresh: true,
    metricsIntervalInitial: 0,
  });
  backend.flags.set('dpq.omx-app.some.disabled', true);
  backend.flags.set('dpq.omx-app.other.allowed-version', true);
  backend.flags.set('dpq.omx-app.third.config-json', {days: 3});
  await client.start();
  // A flag set to `true` has a variant with `enabled: false`, but `isEnabled` reads the flag's own
  // `enabled`, which is true.
  expect(client.isEnabled('dpq.omx-app.some.disabled')).toBe(true);
  // `set` turned the `true` into '0.0.1' because the name ends in ".allowed-version".
  expect(client.getVariant('dpq.omx-app.other.allowed-version').payload).toEqual({type: 'string', value: '0.0.1'});
  expect(client.getVariant('dpq.omx-app.third.config-json').payload).toEqual({type: 'json', value: '{"days":3}'});

  backend.flags.set('dpq.omx-app.some.disabled', false);
  // With `disableRefresh`, the client doesn't poll. The changed context makes it fetch the flags
  // again.
  await client.updateContext({userId: '7'});
  expect(client.isEnabled('dpq.omx-app.some.disabled')).toBe(false);

  client.stop();
});

test('remote values are texts, and clients get the keys of changed values', async () => {
  const updates = await fetch(`${backend.url}remote-config/updates`);
  const reader = updates.body?.pipeThrough(new TextDecoderStream()).getReader();
  // Takes the stream's opening chunk first, so that the next read gets the event for the key set
  // below.
  await reader?.read();
  backend.remoteConfig.set('userAction', 10);
  // The event only names the key. The value needs a request of its own, and comes as the text
  // '10', although a number was set.
  expect((await reader?.read())?.value).toBe('data: ["userAction"]\n\n');
  expect(await (await fetch(`${backend.url}remote-config`)).json()).toMatchObject({userAction: '10'});
  // The stream has no end of its own, so the connection would otherwise stay open after the test.
  await reader?.cancel();
});

test('a control request without a value removes the remote value', async () => {
  const set = async (body: object) =>
    (await fetch(`${backend.url}control/remote-config`, {method: 'POST', body: JSON.stringify(body)})).status;
  // The calls run one after the other, so the value exists before the second call removes it. That
  // body has no `value`, which reaches `set` as `undefined`.
  expect([await set({key: 'userAction', value: '10'}), await set({key: 'userAction'})]).toEqual([200, 200]);
  expect(backend.remoteConfig.all()).not.toHaveProperty('userAction');
});

test('an invalid control request gets an error that explains what is wrong', async () => {
  const control = async (path: string, body: unknown) => {
    const response = await fetch(`${backend.url}control/${path}`, {method: 'POST', body: JSON.stringify(body)});
    return [response.status, (await response.json()).message];
  };
  expect(await control('reset', {situation: 'nowhere'})).toEqual([
    404,
    expect.stringContaining('No situation "nowhere"'),
  ]);
  expect(await control('faults', {status: 500})).toEqual([400, expect.stringContaining('Name a path or an operation')]);
  expect(await control('faults', {path: 'omx/config'})).toEqual([400, expect.stringContaining('Say what goes wrong')]);
  expect(await control('outside/fly', {})).toEqual([404, expect.stringContaining('Nobody can "fly"')]);
  expect((await control('flags', {name: 'dpq.omx-app.x.disabled', value: true}))[0]).toBe(200);
  // The name is in a list because `toHaveProperty` reads the dots of a plain string as a path
  // through nested objects.
  expect(backend.flags.all()).toHaveProperty(['dpq.omx-app.x.disabled'], true);
});

describe('a fault from a control request', () => {
  const post = (path: string, body: object = {}) =>
    fetch(backend.url + path, {method: 'POST', body: JSON.stringify(body)});

  test('only hits requests of its method', async () => {
    await post('control/faults', {path: 'omx/config', method: 'POST', status: 503});
    // The GET goes first: a fault that ignored the method would already show here as a 503.
    expect((await fetch(`${backend.url}omx/config`)).status).toBe(200);
    expect((await post('omx/config')).status).toBe(503);
  });

  test('can repeat a request', async () => {
    const phoneNumber = backend.world.users[0]?.phoneNumber;
    await post('auth/request-login-otp', {phoneNumber});
    // Takes the first code held, so a code left over from an earlier test would be picked instead.
    const [otp] = backend.codes.values();
    await post('control/faults', {path: 'auth/login-by-phone', repeat: true});
    // The first login uses up the code, so the second one is refused.
    expect((await post('auth/login-by-phone', {phoneNumber, otp})).status).toBe(401);
    expect(backend.codes.size).toBe(0);
  });
});

test("the control page gets the possible actions of each order, and the names of the app's settings", async () => {
  backend.reset('quiet-morning');
  const {id} = customerOrders(backend.world, {businessId: 1001, payment: 'CREDIT_CARD'});
  const shown = async () => (await fetch(`${backend.url}control`)).json();
  const {orders, knownFlags, knownRemoteValues} = await shown();
  // `toMatchObject` also compares the length of a list, so this order must be the only one shown
  // after the reset.
  expect(orders).toMatchObject([{id, actions: ['cancel', 'accept', 'timeOut', 'cancelByPlatform']}]);
  expect(knownFlags).toEqual(
    expect.arrayContaining(['dpq.omx-app.async-order-update.allowed-version', 'dpq.omx-app.error-send-log.disabled']),
  );
  expect(knownRemoteValues).toContain('noticePriority');

  platformCancels(backend.world, id);
  expect((await shown()).orders).toEqual([]);
});
