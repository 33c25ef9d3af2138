import type {Page} from 'playwright-core';

import {customerOrders} from '../backend/world/orders';
import {closeApps, openApp} from './browser';

jest.setTimeout(60_000);
afterEach(closeApps);

const businessId = 1001;

declare global {
  interface Window {
    sounds: HTMLAudioElement[];
  }
}

/** Keeps the sounds of a page at hand, which are in no document. */
function collectSounds() {
  const PageAudio = window.Audio;
  window.sounds = [];
  window.Audio = class extends PageAudio {
    constructor(address?: string) {
      super(address);
      window.sounds.push(this);
    }
  };
}

/** Waits until this sounds and nothing else: "order, again and again", or "". */
const hear = (page: Page, wanted: string) =>
  page.waitForFunction(expected => {
    const playing = window.sounds.filter(({paused}) => !paused);
    const names = playing.map(
      ({src, loop}) => `${src.split('/').at(-1)?.split('.')[0]}${loop ? ', again and again' : ''}`,
    );
    return names.join(' and ') === expected;
  }, wanted);

/** From then on the device hears of every order. The browser asks first whether it may, which has no body. */
const enrolment = (page: Page) =>
  page.waitForResponse(
    async response => response.url().includes('enrollDevice') && (await response.body().catch(() => '')).length > 0,
  );

/** A shop whose orders ring until somebody comes, with its owner at the home screen. */
async function openShop() {
  const app = await openApp({language: 'en'});
  const {page, backend} = app;
  const shop = backend.world.businesses.find(({id}) => id === businessId);
  if (shop) shop.continuousVoiceNotification = true;
  // Every access token is about to run out.
  backend.sessions.lifeSeconds = 30;
  await page.addInitScript(collectSounds);
  await page.reload();
  await page.getByTestId('login_email').fill('owner@example.com');
  await page.getByTestId('login_password').fill('merchant1');
  await page.keyboard.press('Enter');
  const enrolled = enrolment(page);
  await page.waitForURL('**/manageBranch');
  await enrolled;
  return {...app, order: () => customerOrders(backend.world, {businessId})};
}

/** To a screen that shows no orders by itself, where new ones get a toast. */
async function openSettings(page: Page) {
  await page.goto(`${new URL(page.url()).origin}/?link=dpq://notificationSound`);
  const enrolled = enrolment(page);
  // Before the first touch no page may sound.
  await page.getByText('Select duration for new order').click();
  await enrolled;
}

test('a new order rings and counts until somebody opens it from its toast', async () => {
  const {page, backend, errors, order} = await openShop();
  order();
  await page.getByTestId('order_tab').getByText('1', {exact: true}).waitFor();
  await hear(page, 'order, again and again');

  await openSettings(page);
  await hear(page, '');
  const {id} = order();
  const toast = page.getByText('You have 1 new order');
  await toast.waitFor();
  await hear(page, 'order, again and again');
  await toast.click();
  await page.waitForURL('**/orderDetail**');
  await page.getByText(String(id)).filter({visible: true}).first().waitFor();
  await hear(page, '');
  expect(await toast.count()).toBe(0);
  expect(backend.received.acknowledgements).toHaveLength(2);
  expect(errors).toEqual([]);
});

test('orders ring after the network, the broker and the session were away', async () => {
  const {page, backend, errors, order} = await openShop();
  await openSettings(page);
  await page.context().setOffline(true);
  await page.waitForTimeout(500);
  order();
  await page.context().setOffline(false);
  await page.getByText('You have 1 new order').waitFor();
  await hear(page, 'order, again and again');

  backend.sessions.expireAccessTokens();
  await backend.broker.restart(500);
  order();
  await page.getByText('You have 2 new orders').waitFor();
  expect(errors).toEqual([]);
});
