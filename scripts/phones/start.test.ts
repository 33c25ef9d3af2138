import {type Backend, startBackend} from '../../backend/start';
import {customerOrders} from '../../backend/world/orders';
import {Phone} from './phone';

let backend: Backend;
let phone: Phone;

beforeEach(async () => {
  backend = await startBackend({situation: 'quiet-morning', tlsPort: 0});
});
afterEach(async () => {
  phone.turnOff();
  await backend.stop();
});

test.each(['android', 'ios'] as const)('the app starts and shows the login on %s', async os => {
  phone = new Phone(os, backend.url, 'active');
  phone.open();
  await phone.waitFor('the login', () => phone.drawn.has('login_login'));
  expect(phone.errors).toEqual([]);
});

test('after a push message has started the app without a screen, each new order rings', async () => {
  const {refreshToken} = backend.signIn();
  phone = new Phone('android', backend.url, 'background', {refreshToken, firstRun: 'true', backgroundService: 'true'});
  phone.startTask('ReactNativeFirebaseMessagingHeadlessTask', {messageId: '1', data: {}});
  await phone.waitFor('a listener on the order channel', backend.broker.hasListeners);
  for (const order of ['first', 'second']) {
    customerOrders(backend.world, {businessId: 1001});
    await phone.waitFor(`the sound of the ${order} order`, () => phone.sounds.some(({playing}) => playing));
    for (const sound of phone.sounds) if (sound.playing) sound.end();
  }
  expect(phone.errors).toEqual([]);
});
