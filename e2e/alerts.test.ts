import type {Page, WebSocketRoute} from 'playwright-core';

import {customerOrders} from '../backend/world/orders';
import {enrolment, openApp, signIn} from './browser';
import {collectSounds, hear, soundAsInSafari} from './sounds';

const businessId = 1001;

/** Signs in the owner of a shop whose orders ring until staff open them. */
async function openShop(prepare = async (_page: Page) => {}) {
  const app = await openApp({language: 'en'});
  const {page, backend} = app;
  const shop = backend.world.businesses.find(({id}) => id === businessId);
  if (shop) shop.continuousVoiceNotification = true;
  // The app has to refresh its access token during the test.
  backend.sessions.lifeSeconds = 30;
  await page.addInitScript(collectSounds);
  await page.addInitScript(soundAsInSafari);
  await prepare(page);
  await page.reload();
  const enrolled = enrolment(page);
  await signIn(page);
  await page.waitForURL('**/manageBranch');
  await enrolled;
  return {...app, shop, placeOrder: () => customerOrders(backend.world, {businessId})};
}

/** Opens the sound settings. New orders show as a notice there. */
async function openSettings(page: Page) {
  const {origin} = new URL(page.url());
  // Come from another site: within one site, the browser may remember that the user has touched it.
  await page.goto(`${origin.replace('localhost', '127.0.0.1')}/metadata.json`);
  const enrolled = enrolment(page);
  await page.goto(`${origin}/?link=dpq://notificationSound`);
  // Before the first touch, browsers play no sound. The app tells the user.
  const hint = page.getByText('Tap the screen to hear new orders');
  await hint.waitFor();
  await page.getByText('Play the sound until order accepted').tap();
  await hint.waitFor({state: 'detached'});
  await enrolled;
}

test('a new order rings, and is counted in the tab bar, until staff open it from its notice', async () => {
  const {page, backend, errors, shop, placeOrder} = await openShop();
  const {id} = placeOrder();
  await page.getByTestId('order_tab').getByText('1', {exact: true}).waitFor();
  await page.getByRole('log').getByText('You have 1 new order').waitFor();
  await hear(page, 'order, again and again');

  // After a reload, the order still rings.
  await openSettings(page);
  await hear(page, 'order, again and again');
  // The touch has also reached the button below the hint.
  expect(shop?.continuousVoiceNotification).toBe(true);
  // A phone call pauses the sounds in the same way.
  await page.evaluate(() => window.sounds.forEach(sound => sound.pause()));
  await hear(page, 'order, again and again');
  const toast = page.getByTestId('notification_toast_newOrder').getByText('You have 1 new order');
  await toast.click();
  await page.waitForURL('**/orderDetail**');
  await page.getByText(String(id)).filter({visible: true}).first().waitFor();
  await hear(page, '');
  expect(await toast.count()).toBe(0);
  expect(backend.received.acknowledgements).toHaveLength(1);
  expect(errors).toEqual([]);
});

test('orders ring after failures of the network, the sound files, the broker and the session', async () => {
  const {page, backend, errors, placeOrder} = await openShop();
  const sounds = '**/*.mp3';
  await page.route(sounds, route => route.abort());
  await openSettings(page);
  await page.context().setOffline(true);
  await page.waitForFunction(() => !navigator.onLine);
  // No request is in flight now. If there were one, its response would end the session.
  backend.sessions.expireAccessTokens();
  placeOrder();
  await page.context().setOffline(false);
  await page.getByTestId('notification_toast_newOrder').getByText('You have 1 new order').waitFor();
  await page.unroute(sounds);
  await hear(page, 'order, again and again');

  await backend.broker.restart(500);
  placeOrder();
  await page.getByText('You have 2 new orders').waitFor();
  expect(errors).toEqual([]);
});

test("an order that came during a tablet's sleep rings soon after the tablet wakes up", async () => {
  const sockets: WebSocketRoute[] = [];
  const {page, backend, errors, placeOrder} = await openShop(page =>
    page.routeWebSocket(/./, socket => void sockets.push(socket, socket.connectToServer())),
  );
  while (!backend.broker.hasListeners()) await page.waitForTimeout(50);
  // The connections stay open, but bring no more messages.
  for (const socket of sockets) socket.onMessage(() => {});
  placeOrder();
  await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')));
  await hear(page, 'order, again and again');
  expect(errors).toEqual([]);
});

test('the browser asks for permission to show notifications during a press, as Firefox and Safari demand', async () => {
  const {page} = await openShop(async page => {
    await page.addInitScript(() => {
      Object.defineProperty(Notification, 'permission', {value: 'default'});
      Notification.requestPermission = async () => {
        document.title = `Asked. Pressed: ${navigator.userActivation.isActive}`;
        return 'default';
      };
    });
  });
  const enrolled = enrolment(page);
  await page.reload();
  await enrolled;
  await page.getByTestId('settings_tab').click();
  await page.waitForFunction(() => document.title.startsWith('Asked'));
  expect(await page.title()).toBe('Asked. Pressed: true');
});
