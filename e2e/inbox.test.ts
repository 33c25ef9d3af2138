/*
 * Tests the order list and the order history: the lists for each status, live updates, refreshing,
 * loading further pages, searching and selecting text. Customers' orders are made directly in the
 * backend, and the page has to show them through events or requests. To tell these ways apart, the
 * tests hold or fail the list's requests. Orders are recognised by the short number at the end of
 * their code.
 */
import type {Page} from 'playwright-core';

import {customerOrders, findOrder, forceFinish} from '../backend/world/orders';
import {openApp, pullDown, signIn, tryAgain} from './browser';

const businessId = 1001;
/**
 * The number is anchored at the end, so 5005 matches any code that ends in 5005, whatever comes
 * before it.
 */
const orderRow = (page: Page, number: string) => page.getByTestId(new RegExp(`^thumbnailOrderId_.*${number}$`));
const orderRows = (page: Page) => page.getByTestId(/^thumbnailOrderId_/);

/**
 * Waits for the list's page, but not for its orders. Callers wait for a certain row before they
 * count, since the count is taken at once and doesn't wait.
 */
async function openInbox(page: Page) {
  await signIn(page);
  await page.getByTestId('order_tab').click();
  await page.getByTestId('orderList_page').waitFor();
}

test('the inbox shows the orders of each status, updates them, and marks one as ready', async () => {
  const {page, backend, errors} = await openApp({language: 'en', situation: 'busy-lunch'});
  await openInbox(page);
  await orderRow(page, '5027').waitFor();
  expect(await orderRows(page).count()).toBe(3);

  // The order has to appear by its event alone, so requests for the list get no response.
  const respond = backend.hold({operation: 'getOrderList', times: 100});
  const {code} = customerOrders(backend.world, {businessId});
  await orderRow(page, code.slice(-4)).waitFor();
  // Release the held requests before the next tabs, which need the list's responses.
  respond();

  await page.getByTestId('orderList_working').click();
  await orderRow(page, '5005').waitFor();
  expect(await orderRows(page).count()).toBe(8);
  const ready = page.getByTestId(/^ready-to-pickup-button-.*5005$/);
  // Keyboards and screen readers ignore buttons inside other buttons.
  expect(await page.locator('[role="button"] [role="button"]').count()).toBe(0);
  // Opens the order by keyboard alone, which shows that the row is a real button with a name and
  // takes the focus.
  await page.getByRole('button', {name: 'ID5005'}).press('Enter');
  await page.waitForURL('**/orderDetail');
  await page.goBack();
  await ready.click();
  await ready.waitFor({state: 'detached'});
  // The button's disappearance is only what the app shows, so check the status in the backend as
  // well.
  expect(findOrder(backend.world, 5005).status).toBe('READY_TO_PICK_UP');

  await page.getByTestId('order_delivery').click();
  await orderRow(page, '5002').waitFor();
  expect(await orderRows(page).count()).toBe(2);
  await page.getByTestId('order_finish').click();
  await orderRow(page, '5001').waitFor();
  expect(await orderRows(page).count()).toBe(2);
  expect(errors).toEqual([]);
});

test('a pull refreshes the list, or staff read that this has failed', async () => {
  const {page, backend, errors} = await openApp({language: 'en', situation: 'busy-lunch'});
  backend.flags.set('dpq.omx-app.refactor-show-error-popup-logic.allowed-version', true);
  await openInbox(page);
  await page.getByTestId('orderList_working').click();
  await orderRow(page, '5005').waitFor();

  // The server sends no event for this change.
  findOrder(backend.world, 5005).customer.name = 'Somchai';
  await pullDown(page);
  await page.getByText('Somchai').waitFor();

  // A high number of failures, so that requests the app repeats by itself fail too, and the error
  // reaches the staff.
  const recover = backend.fail({operation: 'getOrderList', status: 500, times: 100});
  await pullDown(page);
  // The list keeps its orders, and shows the same text at its end. So search in the toast.
  const toast = page.getByTestId('toast');
  await toast.getByText('An error occurred, unable to display information.').waitFor();
  expect(await orderRow(page, '5005').isVisible()).toBe(true);
  recover();
  // The new name proves that the retry fetched the list again: the old orders stayed on the
  // screen, so their presence alone would prove nothing.
  findOrder(backend.world, 5005).customer.name = 'Malee';
  await toast.getByText('Try Again').click();
  await page.getByText('Malee').waitFor();
  expect(errors).toEqual([]);
});

test('the list loads several hundred orders, also after a failed page, and a search finds one by its short number', async () => {
  const {page, backend, errors} = await openApp({language: 'en', situation: 'several-hundred-orders'});
  backend.flags.set('dpq.omx-app.search-orders-by-short-id.allowed-version', true);
  await openInbox(page);
  await orderRow(page, '5451').waitFor();
  // Wheel events go to whatever is under the mouse, so put it over the list before scrolling.
  await page.mouse.move(200, 400);
  // Fail requests only now that the first orders are shown, so that the failure hits a later page.
  const recover = backend.fail({operation: 'getOrderList', status: 500, times: 100});
  const retry = page.getByTestId('orderList_page').getByText('Try Again');
  // The list loads more as it is scrolled, so keep scrolling until the failed page shows its
  // button. The short pauses give the page time to react.
  while (!(await retry.count())) {
    await page.mouse.wheel(0, 2000);
    await page.waitForTimeout(20);
  }
  recover();
  // The app may retry by itself once the backend has recovered, and then the button vanishes
  // before the press. Either way counts as a retry.
  await tryAgain(retry, retry.waitFor({state: 'detached'}));
  const last = orderRow(page, '5600');
  while (!(await last.count())) {
    await page.mouse.wheel(0, 2000);
    await page.waitForTimeout(20);
  }

  await page.getByTestId('orderList_searchOrdersButton').click();
  await page.getByTestId('searchOrders_query').fill('5123');
  const found = page.getByTestId('searchOrders_results').getByTestId(/^thumbnailOrderId_/);
  // The press needs exactly one match, so it also fails if the search returns more than the wanted
  // order.
  await found.click();
  await page.waitForURL('**/orderDetail**');
  expect(errors).toEqual([]);
});

test('the order history starts with the newest order, even if many orders have come since the last visit', async () => {
  const {page, backend, errors} = await openApp({language: 'en'});
  // Creates and finishes the orders one after the other, so the highest number belongs to the
  // newest.
  const completeOrders = (count: number) => {
    for (let i = 0; i < count; i++) forceFinish(backend.world, customerOrders(backend.world, {businessId}).id);
  };
  await signIn(page);
  // Numbers start at 5001 here: two orders end at 5002, and twelve more at 5014, which has to be
  // on top at the second visit.
  completeOrders(2);
  await page.getByTestId('orderHistory_tab').click();
  await page.getByTestId('orderItem_5002').waitFor();
  await page.getByTestId('manageBranch_tab').click();
  completeOrders(12);
  // Listen before the press, since the response could arrive before a later listener.
  const historyLoaded = page.waitForResponse(response => response.url().includes('getOrderHistory'));
  await page.getByTestId('orderHistory_tab').click();
  await historyLoaded;
  // Wait until the list has stopped moving.
  await page.waitForTimeout(500);
  const top = await page.getByTestId('orderHistory_list').evaluate(list => list.scrollTop);
  // One comparison for all three, so that a failure shows the scroll position, the visibility and
  // the errors together.
  expect([top, await page.getByTestId('orderItem_5014').isVisible(), errors]).toEqual([0, true, []]);
});

test('the total and the orders of the history can be selected with the mouse, and a press opens the order', async () => {
  const {page, backend, errors} = await openApp({language: 'en'});
  const {id} = customerOrders(backend.world, {businessId});
  forceFinish(backend.world, id);
  await signIn(page);
  await page.getByTestId('orderHistory_tab').click();
  const row = page.getByTestId(`orderItem_${id}`);
  // The filter waits for a total with an amount, since the element may be there before its figure
  // has loaded.
  for (const amount of [page.getByTestId('orderHistory_revenue').filter({hasText: '฿'}), row.getByText('฿')]) {
    const text = await amount.innerText();
    const {x, y, width, height} = (await amount.boundingBox()) ?? {x: 0, y: 0, width: 0, height: 0};
    // Drags from one pixel inside the left edge to one pixel inside the right, at half height, so
    // that the selection covers the whole amount and nothing beside it.
    await page.mouse.move(x + 1, y + height / 2);
    await page.mouse.down();
    await page.mouse.move(x + width - 1, y + height / 2, {steps: 5});
    await page.mouse.up();
    expect(await page.evaluate(() => String(getSelection()))).toBe(text);
  }
  // Wait as long as the effect of a wrong press would take.
  await page.waitForTimeout(500);
  // The drag ended with the button released on the row, which must not count as a press. The real
  // press below has to open the order.
  expect([new URL(page.url()).pathname, await page.getByRole('dialog').count()]).toEqual(['/orderHistory', 0]);
  await row.click();
  await page.waitForURL('**/orderDetail**');
  expect(errors).toEqual([]);
});
