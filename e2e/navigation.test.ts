import type {Locator, Page} from 'playwright-core';

import {customerOrders} from '../backend/world/orders';
import {enrolment, openApp, signIn} from './browser';

/** Two taps of an impatient finger: a tenth of a second lies between them, however busy the machine is. */
async function tapTwice(page: Page, button: Locator) {
  await button.hover();
  const box = await button.boundingBox();
  if (!box) throw new Error("The button isn't there");
  const center = {x: box.x + box.width / 2, y: box.y + box.height / 2};
  const session = await page.context().newCDPSession(page);
  const now = Date.now() / 1000;
  for (const clickCount of [1, 2]) {
    const timestamp = clickCount === 1 ? now - 0.1 : now;
    for (const type of ['mousePressed', 'mouseReleased'] as const) {
      await session.send('Input.dispatchMouseEvent', {...center, type, clickCount, timestamp, button: 'left'});
    }
  }
}

test("the browser's buttons walk through the screens, and stop at unsaved input", async () => {
  const {page, errors} = await openApp({language: 'en'});
  await signIn(page);
  await page.getByTestId('order_tab').click();
  await page.getByTestId('settings_notificationSound').click();
  await page.waitForURL('**/notificationSound');
  await page.getByRole('radio').first().waitFor();
  await page.getByTestId('spinnerOverlay').waitFor({state: 'detached'});
  // A double tap is one press: it leaves the screen below alone.
  await tapTwice(page, page.getByTestId('header-back').last());
  await page.waitForURL('**/order');
  await page.getByTestId('settings_notificationSound').click();
  await page.waitForURL('**/notificationSound');
  await page.goBack();
  await page.goBack();
  await page.waitForURL('**/manageBranch');
  await page.goForward();
  await page.waitForURL('**/order');

  await page.goto(`${new URL(page.url()).origin}/?link=dpq://changePassword`);
  const field = page.locator('input[type=password]').first();
  await field.fill('half a password');
  await page.goBack();
  await page.getByTestId('customAlert_cancel').click();
  expect([await field.inputValue(), new URL(page.url()).pathname]).toEqual(['half a password', '/changePassword']);
  await page.goBack();
  await page.getByTestId('customAlert_primary').click();
  await page.waitForURL('**/manageBranch');

  await page.getByTestId('settings_tab').click();
  await page.getByTestId('settings_language').click();
  await page.getByRole('dialog').waitFor();
  // It closes the dialog: no other page comes.
  await page.goBack({timeout: 1000}).catch(() => {});
  await page.getByRole('dialog').waitFor({state: 'detached'});
  expect([new URL(page.url()).pathname, errors]).toEqual(['/settings', []]);
});

test('a browser asks before unsaved input goes with its page, and a new release comes without a question', async () => {
  const {page} = await openApp({language: 'en'});
  const dialogs: string[] = [];
  page.on('dialog', async dialog => {
    dialogs.push(dialog.type());
    await dialog.dismiss();
  });
  await page.getByTestId('login_forgotPassword').click();
  const field = page.getByTestId('forgetPassword_email');
  await field.click();
  await field.fill('owner@');
  const dialogOpens = page.waitForEvent('dialog');
  await page.evaluate(() => window.location.reload());
  await dialogOpens;
  expect(await field.inputValue()).toBe('owner@');

  await page.route(page.url(), route => route.fulfill({contentType: 'text/html', body: 'The new release'}));
  // It has taken away a part of the code that the page needs just now.
  await page.addScriptTag({url: '/gone.js'}).catch(() => {});
  await page.getByText('The new release').waitFor();
  expect(dialogs).toEqual(['beforeunload']);
});

async function signInToMenu(page: Page) {
  for (const testId of ['fetchoIntroduction_understood', 'popularPicks_closeIntroduction', 'tutorial']) {
    await page.addLocatorHandler(page.getByTestId(testId), button => button.click());
  }
  const enrolled = enrolment(page);
  await signIn(page);
  await enrolled;
  await page.getByTestId('manageMenu_tab').click();
}

test('the way back from a new order leads through the form that staff were in, and the long list below it', async () => {
  const {page, backend, errors} = await openApp({language: 'en', situation: 'large-menu'});
  await signInToMenu(page);
  const {groups = []} = backend.world.menus.get(1001) ?? {};
  await page.getByTestId(`menuGroup_${groups[0]?.id}`).click();
  await page.getByTestId(`menuItem_switch${groups[0]?.itemIds[0]}`).waitFor();
  await page.mouse.move(200, 500);
  await page.mouse.wheel(0, 1200);
  // Until the list stands still.
  await page.waitForTimeout(500);
  /** A row that is still being drawn has none, nor has what lies between two groups. */
  const findDish = () =>
    [500, 520, 540, 560]
      .map(y => document.elementFromPoint(100, y)?.closest('[data-testid^="1"]')?.getAttribute('data-testid'))
      .find(Boolean) ?? '';
  await page.waitForFunction(findDish);
  const dish = await page.evaluate(findDish);
  await page.getByTestId(dish).last().click();
  const price = page.getByTestId('editMenu_onlinePrice');
  await price.fill('99');
  const typed = await price.inputValue();

  // It closes the question, as it does a dialog, and leaves the form alone.
  await page.getByTestId('editMenu_changePhoto').click();
  const photoDialog = page.getByRole('heading', {name: 'Choose photo'});
  await photoDialog.waitFor();
  await page.goBack({timeout: 1000}).catch(() => {});
  await photoDialog.waitFor({state: 'detached'});

  customerOrders(backend.world, {businessId: 1001});
  await page.getByTestId('notification_toast_newOrder').getByText('You have 1 new order').click();
  await page.waitForURL('**/orderDetail');
  await page.goBack();
  await page.waitForURL('**/order');
  await page.goBack();
  await page.waitForURL('**/editMenu');
  expect((await price.inputValue()).replace(/\D/g, '')).toBe(typed);
  await page.goBack();
  await page.getByTestId('customAlert_primary').click();
  await price.waitFor({state: 'detached'});
  // For a moment nothing there takes a press.
  await page.waitForFunction(findDish);
  expect([await page.evaluate(findDish), errors]).toEqual([dish, []]);
});

test('the way back from a new order leaves out a form whose save has ended meanwhile', async () => {
  const {page, backend, errors} = await openApp({language: 'en'});
  await signInToMenu(page);
  const {groups = []} = backend.world.menus.get(1001) ?? {};
  const [group] = groups;
  await page.getByTestId(`menuGroup_${group?.id}`).click();
  await page
    .getByTestId(group?.itemIds[0] ?? '')
    .last()
    .click();
  const price = page.getByTestId('editMenu_onlinePrice');
  await price.press('ControlOrMeta+A');
  await price.pressSequentially('99');
  const respond = backend.hold({operation: 'menuItemUpdate'});
  await page.getByTestId('editMenu_save').click();

  customerOrders(backend.world, {businessId: 1001});
  await page.getByTestId('notification_toast_newOrder').getByText('You have 1 new order').click();
  await page.waitForURL('**/orderDetail');
  respond();
  await price.waitFor({state: 'detached'});
  // Until the browser knows, too.
  await page.waitForTimeout(500);
  await page.goBack();
  await page.waitForURL('**/order');
  await page.goBack();
  await page.waitForURL('**/manageMenu');
  expect(errors).toEqual([]);
});

test('what opens slowly covers neither the notice of a new order nor the order', async () => {
  const {page, backend, errors} = await openApp({language: 'en', path: '?link=dpq://searchOption'});
  const enrolled = enrolment(page);
  await signIn(page);
  await enrolled;
  await page
    .getByTestId(/^optionList_option/)
    .first()
    .click();
  backend.hold({operation: 'getMenuPropertyById', times: 9});
  await page
    .getByTestId(/^expandedHeader_link/)
    .first()
    .click();
  const spinner = page.getByTestId('spinnerOverlay');
  await spinner.waitFor();

  customerOrders(backend.world, {businessId: 1001});
  await page.getByTestId('notification_toast_newOrder').getByText('You have 1 new order').click();
  await page.waitForURL('**/orderDetail');
  await spinner.waitFor({state: 'detached'});
  expect(errors).toEqual([]);
});

test('a page that loads slowly lets everybody go back', async () => {
  const {page, backend, errors} = await openApp({language: 'en', path: '?link=dpq://announcementGroup'});
  backend.hold({operation: 'getAnnouncement', times: 9});
  await signIn(page);
  await page.waitForURL('**/announcementGroup');
  await page.getByTestId('header-back').last().click({timeout: 15_000});
  await page.waitForURL('**/manageBranch');
  expect(errors).toEqual([]);
});

test('a new order that is opened over the scanner leads back to the list, and home', async () => {
  const {page, backend, errors} = await openApp({language: 'en', path: '?link=dpq://scanQRCode'});
  const enrolled = enrolment(page);
  await signIn(page);
  await enrolled;
  await page.waitForURL('**/scanQRCode');
  customerOrders(backend.world, {businessId: 1001});
  await page.getByTestId('notification_toast_newOrder').getByText('You have 1 new order').click();
  await page.waitForURL('**/orderDetail');
  await page.goBack();
  await page.waitForURL('**/order');
  await page.goBack();
  await page.waitForURL('**/manageBranch');
  expect(errors).toEqual([]);
});

test('the Tab key passes by the tabs that are hidden, and Escape closes a dialog', async () => {
  const {page, errors} = await openApp({language: 'en'});
  const focused = () => page.evaluate(() => document.activeElement?.getAttribute('data-testid'));
  await signIn(page);
  await page.getByTestId('manageBranch_deliverButton').waitFor();
  await page.getByTestId('settings_tab').click();
  await page.getByTestId('settings_basicInfo').waitFor();
  await page.evaluate(() => document.querySelector<HTMLElement>(':focus')?.blur());
  await page.keyboard.press('Tab');
  expect(await focused()).toMatch(/^settings_/);

  await page.getByTestId('settings_language').click();
  await page.getByRole('dialog', {name: 'Select languages'}).waitFor();
  await page.keyboard.press('Escape');
  await page.getByRole('dialog').waitFor({state: 'detached'});
  expect(errors).toEqual([]);
});

test('a link waits for the sign-in and for the branch that it is meant for', async () => {
  const {page, errors} = await openApp({language: 'en', situation: 'chain', path: '?link=dpq://order'});
  await signIn(page, 'chain@example.com');
  await page.getByTestId('deeplinkModal_branch').nth(1).click();
  await page.waitForURL('**/order');
  await page.getByTestId('header-back').last().click();
  await page.waitForURL('**/manageBranch');
  expect(errors).toEqual([]);
});

test('while the services are out of order, only the help is left', async () => {
  const {page, backend, errors} = await openApp({language: 'th'});
  await signIn(page);
  await page.getByTestId('order_tab').click();
  await page.waitForURL('**/order');
  const message = {en: 'Back soon', th: 'เดี๋ยวกลับมา'};
  const modeStatus = {down: false, message};
  backend.remoteConfig.set('serverDownConfig', {down: true, message, food: modeStatus, mart: modeStatus});
  await page.getByText(message.th).waitFor();
  expect(await page.getByTestId('order_tab').count()).toBe(0);
  backend.remoteConfig.set('serverDownConfig', undefined);
  await page.waitForURL('**/manageBranch');
  expect(errors).toEqual([]);
});
