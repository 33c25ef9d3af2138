import type {Page} from 'playwright-core';

import {accept, customerOrders} from '../backend/world/orders';
import {until} from '../src/testing/waiting';
import {openApp, signIn} from './browser';

const businessId = 1001;

async function openOrders(count: number) {
  const app = await openApp({language: 'en'});
  await signIn(app.page);
  await app.page.waitForURL('**/manageBranch');
  const orders = Array.from({length: count}, () => customerOrders(app.backend.world, {businessId}));
  for (const order of orders) accept(app.backend.world, order.id, 'A colleague');
  await app.page.getByTestId('order_tab').click();
  await app.page.getByTestId('orderList_working').click();
  await app.page.getByTestId('readyToPickupIntroduction_understood').click();
  return {...app, orders};
}

/** For so many milliseconds after a page or dialog has closed, buttons in the same place ignore presses. */
const GUARD = 350;

/**
 * Taps again, at most `GUARD` milliseconds after `since`. On a busy machine the tap comes later, but it gets the
 * timestamp of an earlier one.
 */
async function tapAgain(page: Page, [x, y]: readonly [number, number], since: number) {
  const session = await page.context().newCDPSession(page);
  const timestamp = Math.min(Date.now(), since + GUARD) / 1000;
  await session.send('Input.dispatchTouchEvent', {type: 'touchStart', touchPoints: [{x, y}], timestamp});
  await session.send('Input.dispatchTouchEvent', {type: 'touchEnd', touchPoints: [], timestamp});
}

/** Presses a button, and the same place again as soon as the next page is open. That page has to ignore it. */
async function pressAgain(page: Page, testID: string, nextPage: string, respond: () => void) {
  const button = page.getByTestId(testID);
  await button.click({trial: true});
  const box = await button.boundingBox();
  // Near the right edge, where the orders in the list have their buttons.
  const point = [(box?.x ?? 0) + 0.9 * (box?.width ?? 0), (box?.y ?? 0) + (box?.height ?? 0) / 2] as const;
  await page.touchscreen.tap(...point);
  await page.waitForTimeout(500);
  const respondedAt = Date.now();
  respond();
  await page.waitForURL(nextPage);
  await tapAgain(page, point, respondedAt);
  // Wait as long as the effect of a wrong press would take.
  await page.waitForTimeout(1000);
  return point;
}

test(`a second press on "Save" of an edit doesn't hit "Ready" on the page behind`, async () => {
  const {page, backend, orders, errors} = await openOrders(1);
  const [order] = orders;
  await page.getByTestId(`thumbnailOrderId_${order?.code}`).click();
  await page.getByTestId('editOrCancelOrderButton').click();
  await page.getByTestId('orderDetail_editSomeItemsButton').click();
  await page.getByTestId('editOrder_structuredItem0_quantity_more').click();
  const point = await pressAgain(
    page,
    'editOrder_save',
    '**/orderDetail',
    backend.hold({operation: 'updateFoodOrderItem'}),
  );
  expect(order?.status).toBe('IN_PROGRESS');
  await page.touchscreen.tap(...point);
  await page.waitForURL('**/order');
  expect([order?.status, errors]).toEqual(['READY_TO_PICK_UP', []]);
});

test(`a second press on "Ready" of an order doesn't hit the list behind, whose own buttons take quick presses`, async () => {
  const {page, backend, orders, errors} = await openOrders(12);
  const ready = () => orders.filter(({status}) => status === 'READY_TO_PICK_UP').length;
  await page
    .getByTestId(/^thumbnailOrderId_/)
    .first()
    .click();
  await pressAgain(page, 'readyToServeButton', '**/order', backend.hold({operation: 'orderStatusMarkReadyToPickUp'}));
  expect([ready(), new URL(page.url()).pathname]).toEqual([1, '/order']);

  const points: [number, number][] = [];
  for (const {code} of orders.filter(({status}) => status === 'IN_PROGRESS').slice(0, 3)) {
    const box = await page.getByTestId(`ready-to-pickup-button-${code}`).boundingBox();
    points.push([(box?.x ?? 0) + 20, (box?.y ?? 0) + 20]);
  }
  for (const point of points) await page.touchscreen.tap(...point);
  await until(() => ready() === 4);
  expect(errors).toEqual([]);
});

test(`a second press beside a sheet doesn't hit the orders behind; after "Back", the next order opens at once`, async () => {
  const {page, orders, errors} = await openOrders(3);
  const ready = await page.getByTestId(`ready-to-pickup-button-${orders[0]?.code}`).boundingBox();
  const besideSheet = [(ready?.x ?? 0) + 20, (ready?.y ?? 0) + 20] as const;
  await page.getByTestId('orderList_shopCloseOpen').click();
  await page.getByTestId('shopCloseOpen_confirm').waitFor();
  await page.waitForTimeout(500);
  const pressedAt = Date.now();
  await page.touchscreen.tap(...besideSheet);
  await page.getByRole('dialog').waitFor({state: 'detached'});
  await page.waitForTimeout(100);
  await tapAgain(page, besideSheet, pressedAt);
  // Wait as long as the effect of a wrong press would take.
  await page.waitForTimeout(1000);
  expect(orders.map(({status}) => status)).toEqual(orders.map(() => 'IN_PROGRESS'));

  for (const {code} of orders) {
    const row = await page.getByTestId(`thumbnailOrderId_${code}`).boundingBox();
    await page.touchscreen.tap((row?.x ?? 0) + 20, (row?.y ?? 0) + 20);
    await page.waitForURL('**/orderDetail');
    await page.getByTestId('header-back').last().tap();
    await page.waitForURL('**/order');
  }
  expect(errors).toEqual([]);
});

test(`a second press on "OK" of an alert doesn't close the sheet below`, async () => {
  const {page, errors} = await openApp({language: 'en', path: '?link=dpq://gallery'});
  await page.getByRole('button', {name: 'Sheet', exact: true}).click();
  // Alerts also open by themselves, so this one needs no press behind the sheet.
  await page.getByText('Alert', {exact: true}).first().dispatchEvent('click');
  const button = page.getByTestId('customAlert_primary');
  await button.click({trial: true});
  const box = await button.boundingBox();
  const point = [(box?.x ?? 0) + 20, (box?.y ?? 0) + 10] as const;
  const pressedAt = Date.now();
  await page.touchscreen.tap(...point);
  await tapAgain(page, point, pressedAt);
  await button.waitFor({state: 'detached'});
  // Wait as long as the sheet would need to close.
  await page.waitForTimeout(1000);
  expect(await page.getByRole('dialog').count()).toBe(1);
  await page.touchscreen.tap(...point);
  await page.getByRole('dialog').waitFor({state: 'detached'});
  expect(errors).toEqual([]);
});
