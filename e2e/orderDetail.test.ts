/*
 * Follows single orders on their page: staff open them from a notice or a link, accept them, hand
 * them over and print them, or see them changed by somebody else. The tests play those others too,
 * by calling functions such as `accept` and `driverIsFound` on the backend's world, and the page
 * has to follow. `openLink` loads the app anew, so the tests that rely on a live update start
 * `enrolment` before it and await it after it.
 */
import type {Page} from 'playwright-core';

import {accept, customerOrders, customerPays, driverIsFound, findOrder} from '../backend/world/orders';
import {enrolment, openApp, pullDown, signIn} from './browser';

const businessId = 1001;

/**
 * The inner link can have its own `?` and `&`, so it is encoded; otherwise, its `businessId` would
 * become a parameter of the outer address. A `query` has to end with `&`, as in `printer=58mm&`.
 */
const openLink = (page: Page, link: string, query = '') =>
  page.goto(`${new URL(page.url()).origin}/?${query}link=${encodeURIComponent(`dpq://${link}`)}`);

/** Presses this point of the page as soon as a button has gone. A press from the test itself could come too late. */
const pressOnceGone = (page: Page, testId: string, x: number, y: number) =>
  page.evaluate(
    button =>
      new Promise<void>(resolve => {
        // Runs at changes of the document, and does nothing while the button is there. It
        // disconnects the observer before the press, so that changes made by the press can't cause
        // another one.
        const pressIfGone = () => {
          if (document.querySelector(`[data-testid="${button.testId}"]`)) return;
          observer.disconnect();
          // The press waits for the next frame, and only then looks up what has moved into the
          // button's place.
          requestAnimationFrame(() => {
            const target = document.elementFromPoint(button.x, button.y);
            const options = {bubbles: true, cancelable: true, clientX: button.x, clientY: button.y};
            for (const type of ['mousedown', 'mouseup', 'click']) target?.dispatchEvent(new MouseEvent(type, options));
            resolve();
          });
        };
        // `pressIfGone` uses `observer`, so its direct call has to come after this declaration.
        const observer = new MutationObserver(pressIfGone);
        observer.observe(document, {childList: true, subtree: true});
        // The button may have gone before the observer started.
        pressIfGone();
      }),
    {testId, x, y},
  );

async function openHome(page: Page) {
  await signIn(page);
  await page.waitForURL('**/manageBranch');
}

test('staff open a pick-up order from its notice, accept it, and hand it over', async () => {
  const {page, backend, errors} = await openApp({size: 'terminal', language: 'en'});
  await openHome(page);
  const enrolled = enrolment(page);
  await openLink(page, 'account');
  await enrolled;
  const order = customerOrders(backend.world, {businessId, customerType: 'PICKUP', payment: 'CASH'});
  await page.getByTestId('notification_toast_newOrder').getByText('You have 1 new order').click();
  await page.getByTestId('acceptOrderButton').click();
  await page.getByText('Start preparing your order').waitFor();
  expect(order.status).toBe('IN_PROGRESS');
  await page.getByTestId('closeModalButton').click();

  await page.getByTestId('orderList_working').click();
  await page.getByTestId('readyToPickupIntroduction_understood').click();
  await page.getByTestId(`thumbnailOrderId_${order.code}`).click();
  await page.getByTestId('finishOrderButton').click();
  await page.waitForURL('**/order');
  expect(order.status).toBe('READY_TO_PICK_UP');

  // Two quick presses on a row count as one.
  await page.waitForTimeout(500);
  await page.getByTestId(`thumbnailOrderId_${order.code}`).click();
  await page.getByTestId('pickedUpOrderButton').click();
  await page.waitForURL('**/order');
  expect(order.status).toBe('FINISH');
  expect(errors).toEqual([]);
});

test('staff can read and accept an order while the notice of the next one shows', async () => {
  const {page, backend} = await openApp({size: 'terminal', language: 'en'});
  await openHome(page);
  const order = customerOrders(backend.world, {businessId});
  const enrolled = enrolment(page);
  await openLink(page, `orderDetail?orderId=${order.id}&businessId=${businessId}`);
  await enrolled;
  customerOrders(backend.world, {businessId});
  const notice = page.getByRole('button', {name: 'You have 1 new order'});
  await notice.waitFor();
  // The notice doesn't cover the last lines of the page either.
  const total = page.getByTestId('orderDetail_totalPrice');
  await total.evaluate(element => element.scrollIntoView({block: 'center'}));
  const [noticeBox, totalBox] = [await notice.boundingBox(), await total.boundingBox()];
  // With the total scrolled to the middle, its lower edge, `y` plus height, has to lie above the
  // notice. A total at 400 with a height of 20 needs a notice that starts below 420.
  expect((totalBox?.y ?? 0) + (totalBox?.height ?? 0)).toBeLessThan(noticeBox?.y ?? 0);
  await page.getByTestId('acceptOrderButton').click();
  await page.getByText('Start preparing your order').waitFor();
  expect(order.status).toBe('IN_PROGRESS');
});

test(`a press on "Accept order" doesn't hit "Ready" if a colleague has just accepted the order`, async () => {
  const {page, backend} = await openApp({size: 'terminal', language: 'en'});
  await openHome(page);
  const order = customerOrders(backend.world, {businessId});
  const enrolled = enrolment(page);
  await openLink(page, `orderDetail?orderId=${order.id}&businessId=${businessId}`);
  await enrolled;
  // The place is noted before the colleague accepts. Later taps go there without looking for the
  // button, like a finger that is already on its way.
  const box = await page.getByTestId('acceptOrderButton').boundingBox();
  const tap = () => page.mouse.click((box?.x ?? 0) + 20, (box?.y ?? 0) + 20);
  accept(backend.world, order.id, 'A colleague');
  const ready = page.getByTestId('readyToServeButton');
  await ready.waitFor();
  for (let press = 0; press < 3; press++) {
    await tap();
    // Wait as long as the response to a wrong press would take.
    await page.waitForTimeout(600);
  }
  // Had one of the three taps hit "Ready", the status would be `READY_TO_PICK_UP` by now.
  expect(order.status).toBe('IN_PROGRESS');
  await page.getByRole('dialog', {name: 'has been accepted already'}).getByRole('button').click();
  await ready.click();
  await ready.waitFor({state: 'detached'});
  expect(order.status).toBe('READY_TO_PICK_UP');
});

test(`a press on "Edit or Cancel order" doesn't hit the print button if a driver has just been found`, async () => {
  const {page, backend} = await openApp({size: 'terminal', language: 'en'});
  await openHome(page);
  const order = customerOrders(backend.world, {businessId});
  accept(backend.world, order.id, 'A colleague');
  const enrolled = enrolment(page);
  await openLink(page, `orderDetail?orderId=${order.id}&businessId=${businessId}`, 'printer=58mm&');
  await enrolled;
  const cancel = page.getByTestId('editOrCancelOrderButton');
  const printed = page.getByRole('button', {name: 'Printer (1)'});
  await cancel.waitFor();
  await page.mouse.move(200, 400);
  // The wheel scrolls down the page, and the box is measured only after a pause, because the press
  // goes to fixed coordinates and would miss if the page still moved.
  await page.mouse.wheel(0, 2000);
  await page.waitForTimeout(500);
  const box = await cancel.boundingBox();
  const tap = () => page.mouse.click((box?.x ?? 0) + 20, (box?.y ?? 0) + 20);
  // The promise isn't awaited yet: the observer has to be at work before the driver is found,
  // since that update removes the button.
  const press = pressOnceGone(page, 'editOrCancelOrderButton', (box?.x ?? 0) + 20, (box?.y ?? 0) + 20);
  driverIsFound(backend.world, order.id);
  await press;
  await page.waitForTimeout(1000);
  expect(await printed.count()).toBe(0);
  // "Print order ticket" is in that place now. It takes presses once the page stands still, so `hover` waits for that.
  await page.getByTestId('orderDetail_print_ORDER').hover();
  await tap();
  await printed.waitFor();
});

test('an order is printed when staff accept it, and again when they press the print button', async () => {
  const {page, backend, errors} = await openApp({size: 'terminal', language: 'th'});
  await openHome(page);
  const order = customerOrders(backend.world, {businessId});
  const detail = `orderDetail?orderId=${order.id}&businessId=${businessId}`;
  const printed = page.getByRole('button', {name: 'Printer (1)'});
  await openLink(page, detail, 'printer=58mm&');
  await page.getByTestId('acceptOrderButton').click();
  await page.getByTestId('closeModalButton').waitFor();
  await printed.waitFor();

  // This link has no `printer` parameter, so the print button only works if the app has remembered
  // the printer.
  await openLink(page, detail);
  await page.getByTestId('orderDetail_print_ORDER').click();
  await printed.waitFor();
  await printed.click();
  // The printed ticket shows as an image that is named after the last four characters of the
  // order's code.
  await page.getByRole('img', {name: order.code.slice(-4)}).waitFor();
  // More than one request is needed, as one print comes from accepting the order and another from
  // the button.
  expect(backend.requests.filter(({operation}) => operation === 'orderMarkAsPrint').length).toBeGreaterThan(1);
  expect(errors).toEqual([]);
});

test('a pull shows that the customer has paid for an edit, or that the refresh has failed', async () => {
  const {page, backend} = await openApp({language: 'en', situation: 'rare-orders'});
  await openHome(page);
  const {id} = findOrder(backend.world, 5022);
  const enrolled = enrolment(page);
  await openLink(page, `orderDetail?orderId=${id}&businessId=${businessId}`);
  await page.getByText('Payment pending').waitFor();
  // Before that, the app loads the order again by itself, and a pull has no effect.
  await enrolled;
  // With 100 failures in store, repeated attempts of the app fail as well, until `recover` ends
  // them.
  const recover = backend.fail({operation: 'getOnlineOrderDetailById', status: 500, times: 100});
  await pullDown(page);
  const retry = page.getByTestId('toast').getByText('Try Again');
  await retry.waitFor();
  customerPays(backend.world, id);
  // The payment is in the world before the requests work again, so the first load that succeeds
  // can already show it.
  recover();
  await retry.click();
  await page.getByText('The order successfully edited').waitFor();
  expect(await page.getByText('Payment pending').count()).toBe(0);
});

test('on paper, an order is complete, and no hidden page or notice takes room', async () => {
  const {page, backend} = await openApp({size: 'terminal', language: 'en'});
  await openHome(page);
  const order = customerOrders(backend.world, {businessId});
  // Ten copies of each entry make the order long. The copies are the same objects, as `fill`
  // doesn't clone.
  order.entries = order.entries.flatMap(entry => Array(10).fill(entry));
  await openLink(page, `orderDetail?orderId=${order.id}&businessId=${businessId}`);
  await page.getByTestId('orderDetail_totalPrice').waitFor();
  await page.emulateMedia({media: 'print'});
  const areaOf = (testId: string) => page.getByTestId(testId).boundingBox();
  const [total, footer] = [await areaOf('orderDetail_totalPrice'), await areaOf('orderDetail_footer')];
  expect(total?.y).toBeLessThan(footer?.y ?? 0);
  // `boundingBox` gives null for an element that isn't visible, which the print layout has to
  // achieve for the home and the notices. An element that was merely transparent would still have
  // a box.
  expect([await areaOf('manageBranch_scrollview'), await areaOf('overScreens')]).toEqual([null, null]);
});
