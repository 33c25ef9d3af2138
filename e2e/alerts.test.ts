import type {Page, WebSocketRoute} from 'playwright-core';

import {customerOrders} from '../backend/world/orders';
import {enrolment, openApp, signIn} from './browser';
import {collectSounds, hear, soundAsInSafari} from './sounds';

const businessId = 1001;

/** A shop whose orders ring until somebody comes, with its owner at the home screen. */
async function openShop(prepare = async (_page: Page) => {}) {
  const app = await openApp({language: 'en'});
  const {page, backend} = app;
  const shop = backend.world.businesses.find(({id}) => id === businessId);
  if (shop) shop.continuousVoiceNotification = true;
  // Every access token is about to run out.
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

/** To a screen that shows no orders by itself, where new ones get a toast. */
async function openSettings(page: Page) {
  const {origin} = new URL(page.url());
  // Coming from another site: within one, the browser may remember that somebody has touched it.
  await page.goto(`${origin.replace('localhost', '127.0.0.1')}/metadata.json`);
  const enrolled = enrolment(page);
  await page.goto(`${origin}/?link=dpq://notificationSound`);
  // Before the first touch no page may sound, and it says so.
  const hint = page.getByText('Tap the screen to hear new orders');
  await hint.waitFor();
  await page.getByText('Play the sound until order accepted').tap();
  await hint.waitFor({state: 'detached'});
  await enrolled;
}

test('a new order rings and counts until somebody opens it from its toast', async () => {
  const {page, backend, errors, shop, placeOrder} = await openShop();
  const {id} = placeOrder();
  await page.getByTestId('order_tab').getByText('1', {exact: true}).waitFor();
  await page.getByRole('log').getByText('You have 1 new order').waitFor();
  await hear(page, 'order, again and again');

  // The page is opened anew, and the order still waits.
  await openSettings(page);
  await hear(page, 'order, again and again');
  // The bar went, and the finger met what it was meant for all the same.
  expect(shop?.continuousVoiceNotification).toBe(true);
  // As a telephone call does.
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

test('orders ring after the network, the sounds, the broker and the session were away', async () => {
  const {page, backend, errors, placeOrder} = await openShop();
  const sounds = '**/*.mp3';
  await page.route(sounds, route => route.abort());
  await openSettings(page);
  await page.context().setOffline(true);
  await page.waitForFunction(() => !navigator.onLine);
  // While nothing is asked: a request under way would end the session.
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

test('an order that came while the tablet slept rings soon after it wakes', async () => {
  const sockets: WebSocketRoute[] = [];
  const {page, backend, errors, placeOrder} = await openShop(page =>
    page.routeWebSocket(/./, socket => void sockets.push(socket, socket.connectToServer())),
  );
  while (!backend.broker.hasListeners()) await page.waitForTimeout(50);
  // They stay open, and nothing comes over them any more.
  for (const socket of sockets) socket.onMessage(() => {});
  placeOrder();
  await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')));
  await hear(page, 'order, again and again');
  expect(errors).toEqual([]);
});
