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

/** Milliseconds. For at least so long, what lay behind a page or a dialog takes no press in the same place. */
const GUARD = 350;

/**
 * The finger comes down there again, within that time after `since`. A busy machine may send it much later: so the browser
 * is told when it was, as it tells the app.
 */
async function tapAgain(page: Page, [x, y]: readonly [number, number], since: number) {
  const session = await page.context().newCDPSession(page);
  const timestamp = Math.min(Date.now(), since + GUARD) / 1000;
  await session.send('Input.dispatchTouchEvent', {type: 'touchStart', touchPoints: [{x, y}], timestamp});
  await session.send('Input.dispatchTouchEvent', {type: 'touchEnd', touchPoints: [], timestamp});
}

/** Staff press again as soon as the page has gone: what lies behind it is none of their business. */
async function pressAgain(page: Page, testID: string, nextPage: string, respond: () => void) {
  const button = page.getByTestId(testID);
  await button.click({trial: true});
  const box = await button.boundingBox();
  // Towards the end, where the orders of the list have their buttons.
  const point = [(box?.x ?? 0) + 0.9 * (box?.width ?? 0), (box?.y ?? 0) + (box?.height ?? 0) / 2] as const;
  await page.touchscreen.tap(...point);
  await page.waitForTimeout(500);
  const respondedAt = Date.now();
  respond();
  await page.waitForURL(nextPage);
  await tapAgain(page, point, respondedAt);
  // What that one does would be done by then.
  await page.waitForTimeout(1000);
  return point;
}

test('"Save" of an edit, pressed again, calls no rider for food that nobody has cooked', async () => {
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

test('"Ready" in an order, pressed again, leaves the others alone, and those of the list take quick presses', async () => {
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

test('a press beside a sheet, made again, leaves the orders behind it alone; whoever goes back opens the next order at once', async () => {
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
  // What that one does would be done by then.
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

test('"OK" of an alert, pressed again, leaves the sheet below it open', async () => {
  const {page, errors} = await openApp({language: 'en', path: '?link=dpq://gallery'});
  await page.getByRole('button', {name: 'Sheet', exact: true}).click();
  // An alert comes by itself, too: nothing has to be pressed behind the sheet.
  await page.getByText('Alert', {exact: true}).first().dispatchEvent('click');
  const button = page.getByTestId('customAlert_primary');
  await button.click({trial: true});
  const box = await button.boundingBox();
  const point = [(box?.x ?? 0) + 20, (box?.y ?? 0) + 10] as const;
  const pressedAt = Date.now();
  await page.touchscreen.tap(...point);
  await tapAgain(page, point, pressedAt);
  await button.waitFor({state: 'detached'});
  // A sheet takes a moment to slide out.
  await page.waitForTimeout(1000);
  expect(await page.getByRole('dialog').count()).toBe(1);
  await page.touchscreen.tap(...point);
  await page.getByRole('dialog').waitFor({state: 'detached'});
  expect(errors).toEqual([]);
});
