/*
 * Follows one order through a shop's day, from opening and the sound of a new order to the ticket,
 * the driver, the delivery, closing and logging out. The test plays the staff through the page,
 * and the customer and the driver through functions that change the backend's world. So each step
 * in the app depends on the backend step before it, and the sequence can't be rearranged. On
 * request, the same run also saves pictures.
 */
import {mkdirSync} from 'node:fs';
import path from 'node:path';

import {customerOrders, driverArrives, driverDelivers, driverIsFound, driverPicksUp} from '../backend/world/orders';
import {until} from '../src/testing/waiting';
import {enrolment, openApp, signIn} from './browser';
import {collectSounds, hear} from './sounds';

/** If set, this test takes the screenshots of the README: `PICTURES=docs npm test -- e2e/counterDay`. */
const folder = process.env.PICTURES;

test.each(['th', 'en'] as const)('a day at the counter, in %s', async language => {
  const {page, backend, errors} = await openApp({language, path: '?printer=58mm'});
  // Init scripts run only when a page loads, and openApp has already loaded this one. The reload
  // puts the sound collector in place before the app starts.
  await page.addInitScript(collectSounds);
  await page.reload();
  // Does nothing unless a folder is set, so normal runs skip the extra second that lets the page
  // settle. With th and home, the picture is th-home.png.
  const picture = async (name: string) => {
    if (!folder) return;
    mkdirSync(folder, {recursive: true});
    await page.waitForTimeout(1000);
    await page.screenshot({path: path.join(folder, `${language}-${name}.png`)});
  };
  const [shop] = backend.world.businesses;
  if (!shop) throw new Error('No shop');
  // Close the shop before the sign-in, so that the home offers the button to open it again.
  Object.assign(shop.deliveryStatus, {forceClose: true, allowedToPlaceOrder: false});

  // Start listening before the sign-in, since the response could otherwise pass unnoticed. It is
  // awaited just before the customer orders: a device not yet registered would miss the order's
  // event, and the sound with it.
  const enrolled = enrolment(page);
  await signIn(page);
  await page.getByTestId('manageBranch_forceCloseCancel').click();
  await page.getByTestId('customAlert_primary').click();
  await page.getByTestId('manageBranch_deliverButton').waitFor();
  expect(shop.deliveryStatus.allowedToPlaceOrder).toBe(true);
  await picture('home');

  await enrolled;
  const order = customerOrders(backend.world, {businessId: shop.id});
  await hear(page, 'order');
  await page.getByTestId('order_tab').click();
  await picture('inbox');
  await page.getByTestId(`thumbnailOrderId_${order.code}`).click();
  await page.getByTestId('acceptOrderButton').waitFor();
  await picture('order');
  await page.getByTestId('acceptOrderButton').click();
  await page.getByTestId('closeModalButton').click();
  await page.getByRole('button', {name: 'Printer (1)'}).click();
  // The printed ticket is an image named by the last four characters of the order's code.
  await page.getByRole('img', {name: order.code.slice(-4)}).waitFor();
  await picture('ticket');
  expect(order.status).toBe('IN_PROGRESS');
  await page.getByRole('button', {name: 'Close'}).click();

  await page.getByTestId('orderList_working').click();
  await page.getByTestId('readyToPickupIntroduction_understood').click();
  await page.getByTestId(`ready-to-pickup-button-${order.code}`).click();
  // The press only sends the request. Wait until the backend has the new status, before the
  // driver's steps change the order further.
  await until(() => order.status === 'READY_TO_PICK_UP');

  driverIsFound(backend.world, order.id);
  driverArrives(backend.world, order.id);
  driverPicksUp(backend.world, order.id);
  await page.getByTestId('order_delivery').click();
  await page.getByTestId(`thumbnailOrderId_${order.code}`).waitFor();
  // Deliver only after the order has been seen in the delivery list, since it then moves on to the
  // finished ones.
  driverDelivers(backend.world, order.id);
  await page.getByTestId('order_finish').click();
  await page.getByTestId(`thumbnailOrderId_${order.code}`).waitFor();

  await page.goBack();
  await page.getByTestId('manageBranch_deliverButton').click();
  await picture('close');
  await page.getByTestId('manageBranch_close1hour').click();
  await page.getByTestId('manageBranch_forceCloseCancel').waitFor();
  expect(shop.deliveryStatus.allowedToPlaceOrder).toBe(false);

  await page.getByTestId('settings_tab').click();
  await page.getByTestId('settings_logout').click();
  await page.getByTestId('customAlert_primary').click();
  await page.getByTestId('login_login').waitFor();
  expect(errors).toEqual([]);
});
