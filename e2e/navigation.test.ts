/*
 * Follows the paths between the app's pages: by its own buttons, by the browser's history, by deep
 * links, and by notices of new orders that open over other pages. Tests that press such a notice
 * start `enrolment` before the sign-in and await it afterwards, before `customerOrders` creates an
 * order in the backend's world. Slow responses are imitated with `backend.hold`, and the function
 * that it returns lets them go. Addresses are awaited between steps, since the effect of a step
 * back depends on where the history stands.
 */
import type {Locator, Page} from 'playwright-core';

import {customerOrders} from '../backend/world/orders';
import {enrolment, openApp, signIn} from './browser';

/** Taps a button twice. By their timestamps, the taps are 0.1 seconds apart, even on a busy machine. */
async function tapTwice(page: Page, button: Locator) {
  // `hover` waits until the button is visible, still and uncovered. The raw events below go to a
  // point of the page and make no such checks.
  await button.hover();
  const box = await button.boundingBox();
  if (!box) throw new Error("The button isn't there");
  const center = {x: box.x + box.width / 2, y: box.y + box.height / 2};
  // A session of the DevTools protocol, which needs a Chromium browser, allows events with chosen
  // timestamps. The protocol counts in seconds, so `Date.now()` is divided by 1000.
  const session = await page.context().newCDPSession(page);
  const now = Date.now() / 1000;
  for (const clickCount of [1, 2]) {
    // The first tap gets the earlier time and `clickCount` 1, the second gets `now` and 2: with
    // `now` at 100.0, the taps are at 99.9 and 100.0.
    const timestamp = clickCount === 1 ? now - 0.1 : now;
    for (const type of ['mousePressed', 'mouseReleased'] as const) {
      await session.send('Input.dispatchMouseEvent', {...center, type, clickCount, timestamp, button: 'left'});
    }
  }
}

test("the browser's buttons navigate between the screens, and ask before unsaved input is lost", async () => {
  const {page, errors} = await openApp({language: 'en'});
  await signIn(page);
  await page.getByTestId('order_tab').click();
  await page.getByTestId('settings_notificationSound').click();
  await page.waitForURL('**/notificationSound');
  await page.getByRole('radio').first().waitFor();
  await page.getByTestId('spinnerOverlay').waitFor({state: 'detached'});
  // A double tap counts as one press, so it closes only one screen.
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
  // "Back" only closes the dialog, so no navigation follows.
  await page.goBack({timeout: 1000}).catch(() => {});
  await page.getByRole('dialog').waitFor({state: 'detached'});
  expect([new URL(page.url()).pathname, errors]).toEqual(['/settings', []]);
});

test('the browser asks before a reload drops unsaved input, but not before the reload for a new release', async () => {
  const {page} = await openApp({language: 'en'});
  const dialogs: string[] = [];
  // Playwright dismisses dialogs by itself only while there is no listener, so this one has to
  // dismiss them after noting their type. A dismissed `beforeunload` dialog cancels the reload.
  page.on('dialog', async dialog => {
    dialogs.push(dialog.type());
    await dialog.dismiss();
  });
  await page.getByTestId('login_forgotPassword').click();
  const field = page.getByTestId('forgetPassword_email');
  // The click counts as a user gesture; browsers ask before a page is unloaded only if the user
  // has interacted with it.
  await field.click();
  await field.fill('owner@');
  // The wait starts before the reload, or the dialog could open unnoticed.
  const dialogOpens = page.waitForEvent('dialog');
  await page.evaluate(() => window.location.reload());
  await dialogOpens;
  expect(await field.inputValue()).toBe('owner@');

  // The next load of this address gets this body instead of the app, so its text proves that the
  // page was loaded again. The script that fails to load has to trigger that reload, and `dialogs`
  // must still hold just the one entry from before.
  await page.route(page.url(), route => route.fulfill({contentType: 'text/html', body: 'The new release'}));
  // The release has removed a script that the page needs now.
  await page.addScriptTag({url: '/gone.js'}).catch(() => {});
  await page.getByText('The new release').waitFor();
  expect(dialogs).toEqual(['beforeunload']);
});

async function signInToMenu(page: Page) {
  for (const testId of ['fetchoIntroduction_understood', 'popularPicks_closeIntroduction', 'tutorial']) {
    await page.addLocatorHandler(page.getByTestId(testId), button => button.click());
  }
  // `enrolment` has to watch the page before the sign-in, so it is started here and only awaited
  // afterwards.
  const enrolled = enrolment(page);
  await signIn(page);
  await enrolled;
  await page.getByTestId('manageMenu_tab').click();
}

test('"Back" from a new order returns to the open form, and then to the same place in the list', async () => {
  const {page, backend, errors} = await openApp({language: 'en', situation: 'large-menu'});
  await signInToMenu(page);
  const {groups = []} = backend.world.menus.get(1001) ?? {};
  await page.getByTestId(`menuGroup_${groups[0]?.id}`).click();
  await page.getByTestId(`menuItem_switch${groups[0]?.itemIds[0]}`).waitFor();
  await page.mouse.move(200, 500);
  await page.mouse.wheel(0, 1200);
  // Wait until the list has stopped moving.
  await page.waitForTimeout(500);
  /** Returns the test id of a dish in the middle of the screen. One point alone may hit a gap between two rows. */
  const findDish = () =>
    [500, 520, 540, 560]
      .map(y => document.elementFromPoint(100, y)?.closest('[data-testid^="1"]')?.getAttribute('data-testid'))
      .find(Boolean) ?? '';
  // `findDish` runs inside the browser, so it may use nothing from the test's scope. It returns an
  // empty string when it finds no dish, which is falsy, so this waits until one is there.
  await page.waitForFunction(findDish);
  const dish = await page.evaluate(findDish);
  await page.getByTestId(dish).last().click();
  const price = page.getByTestId('editMenu_onlinePrice');
  await price.fill('99');
  // The value is kept as the field shows it right after the input. Later the field may show a
  // currency format, so the comparison below drops everything but digits: ฿99 becomes 99.
  const typed = await price.inputValue();

  // "Back" only closes the dialog, and keeps the form open.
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
  // The way back leads over the order list, so it takes two steps to reach the form.
  await page.goBack();
  await page.waitForURL('**/editMenu');
  expect((await price.inputValue()).replace(/\D/g, '')).toBe(typed);
  await page.goBack();
  await page.getByTestId('customAlert_primary').click();
  await price.waitFor({state: 'detached'});
  // Right after the return, the list ignores presses, and `findDish` finds nothing.
  await page.waitForFunction(findDish);
  expect([await page.evaluate(findDish), errors]).toEqual([dish, []]);
});

test('"Back" from a new order skips a form that has been saved meanwhile', async () => {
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
  // The response to the save is held back, so the form is still open beneath the order when the
  // notice is pressed. `respond` then lets the save finish, which closes the form.
  const respond = backend.hold({operation: 'menuItemUpdate'});
  await page.getByTestId('editMenu_save').click();

  customerOrders(backend.world, {businessId: 1001});
  await page.getByTestId('notification_toast_newOrder').getByText('You have 1 new order').click();
  await page.waitForURL('**/orderDetail');
  respond();
  await price.waitFor({state: 'detached'});
  // Wait until the browser's history is up to date, too.
  await page.waitForTimeout(500);
  await page.goBack();
  await page.waitForURL('**/order');
  // Were the form's entry still in the history, this step would end at `editMenu` instead of the
  // menu.
  await page.goBack();
  await page.waitForURL('**/manageMenu');
  expect(errors).toEqual([]);
});

test('the spinner of a slow page covers neither the notice of a new order nor the order itself', async () => {
  const {page, backend, errors} = await openApp({language: 'en', path: '?link=dpq://searchOption'});
  const enrolled = enrolment(page);
  await signIn(page);
  await enrolled;
  await page
    .getByTestId(/^optionList_option/)
    .first()
    .click();
  // Up to nine requests are held, so repeated ones stay unanswered too, and the spinner can't go
  // away just because a response has come.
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

test('users can leave a page that is still loading', async () => {
  const {page, backend, errors} = await openApp({language: 'en', path: '?link=dpq://announcementGroup'});
  backend.hold({operation: 'getAnnouncement', times: 9});
  await signIn(page);
  await page.waitForURL('**/announcementGroup');
  // `getAnnouncement` stays unanswered, so a button that appeared only with the content would
  // never take this click.
  await page.getByTestId('header-back').last().click({timeout: 15_000});
  await page.waitForURL('**/manageBranch');
  expect(errors).toEqual([]);
});

test('"Back" from an order that was opened over the scanner leads to the order list, and then to the home', async () => {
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

test('the Tab key skips hidden tabs, and Escape closes a dialog', async () => {
  const {page, errors} = await openApp({language: 'en'});
  const focused = () => page.evaluate(() => document.activeElement?.getAttribute('data-testid'));
  await signIn(page);
  await page.getByTestId('manageBranch_deliverButton').waitFor();
  await page.getByTestId('settings_tab').click();
  await page.getByTestId('settings_basicInfo').waitFor();
  await page.evaluate(() => document.querySelector<HTMLElement>(':focus')?.blur());
  await page.keyboard.press('Tab');
  // The home was opened before the settings, so the focus must land on an element of the settings
  // and not on one of the hidden home.
  expect(await focused()).toMatch(/^settings_/);

  await page.getByTestId('settings_language').click();
  await page.getByRole('dialog', {name: 'Select languages'}).waitFor();
  await page.keyboard.press('Escape');
  await page.getByRole('dialog').waitFor({state: 'detached'});
  expect(errors).toEqual([]);
});

test('screen readers say the title of each page that opens', async () => {
  const {page, errors} = await openApp({language: 'en'});
  const hear = async (title: string) => {
    const text = page.getByRole('log').getByText(title, {exact: true});
    await text.waitFor();
    // The text that was heard is removed from the log. Otherwise, the second "Home" could be found
    // at once in an entry that is left from the first visit.
    await text.evaluate(element => element.remove());
  };
  await signIn(page);
  await hear('Home');
  await page.getByTestId('order_tab').click();
  await hear("Today's order");
  await page.goBack();
  await hear('Home');
  expect(errors).toEqual([]);
});

test('a deep link opens after the sign-in and the choice of a branch', async () => {
  const {page, errors} = await openApp({language: 'en', situation: 'chain', path: '?link=dpq://order'});
  await signIn(page, 'chain@example.com');
  // The link is part of the address before the sign-in, so the app has to keep it until the branch
  // is chosen. `nth(1)` takes the second branch in the list, as the index starts at 0.
  await page.getByTestId('deeplinkModal_branch').nth(1).click();
  await page.waitForURL('**/order');
  await page.getByTestId('header-back').last().click();
  await page.waitForURL('**/manageBranch');
  expect(errors).toEqual([]);
});

test("while the platform's services are down, the app shows a message instead of its pages", async () => {
  const {page, backend, errors} = await openApp({language: 'th'});
  await signIn(page);
  await page.getByTestId('order_tab').click();
  await page.waitForURL('**/order');
  const message = {en: 'Back soon', th: 'เดี๋ยวกลับมา'};
  const modeStatus = {down: false, message};
  // The new value has to reach the open page without a reload, since the test only waits for the
  // message.
  backend.remoteConfig.set('serverDownConfig', {down: true, message, food: modeStatus, mart: modeStatus});
  await page.getByText(message.th).waitFor();
  expect(await page.getByTestId('order_tab').count()).toBe(0);
  backend.remoteConfig.set('serverDownConfig', undefined);
  // Once the value is removed, the app has to start again at the home, not at the order page where
  // it was interrupted.
  await page.waitForURL('**/manageBranch');
  expect(errors).toEqual([]);
});
