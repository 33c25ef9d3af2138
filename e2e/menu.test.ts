/*
 * Drives the menu page as restaurant staff do, and compares the result with the menu in the
 * backend's world. Most tests read the ids of groups and dishes from `backend.world` and build
 * test ids from them, so the only fixed id is that of business 1001. The handlers for the
 * introductions are registered before the menu opens. Changes are checked on the screen, in the
 * world, or in both.
 */
import type {Page} from 'playwright-core';

import {openApp, signIn} from './browser';

/** Closes the introductions that the menu shows at the first visit. */
async function skipIntroductions(page: Page) {
  // A locator handler runs when its element shows up before an action, so the tests needn't know
  // which introduction appears or when. It must be registered before the step that an introduction
  // would block.
  await page.addLocatorHandler(page.getByTestId('tutorial'), tutorial => tutorial.click());
  await page.addLocatorHandler(page.getByTestId('fetchoIntroduction_understood'), button => button.click());
  await page.addLocatorHandler(page.getByTestId('popularPicks_closeIntroduction'), button => button.click());
}

async function openFirstGroup() {
  const {page, backend} = await openApp({language: 'th'});
  await skipIntroductions(page);
  const [group] = backend.world.menus.get(1001)?.groups ?? [];
  await signIn(page);
  await page.getByTestId('manageMenu_tab').click();
  await page.getByTestId(`menuGroup_${group?.id}`).click();
  return {page, firstSwitch: page.getByTestId(`menuItem_switch${group?.itemIds[0]}`)};
}

test('staff find a dish among a thousand, mark it as sold out, and as available again in its group', async () => {
  const {page, backend, errors} = await openApp({language: 'th', situation: 'large-menu'});
  await skipIntroductions(page);
  // `dish` is the live object of the backend's world, so its `menuStatus` can be read again after
  // each press without another search.
  const dish = backend.world.menus.get(1001)?.items.find(({name}) => name.primary === 'ผัดไทยหมูสับ');
  const group = backend.world.menus.get(1001)?.groups.find(({itemIds}) => itemIds.includes(dish?.id ?? ''));
  const dishSwitch = page.getByTestId(`menuItem_switch${dish?.id}`);
  const waitForSwitch = (checked: boolean) =>
    page.getByRole('switch', {name: 'ผัดไทยหมูสับ', exact: true, checked}).waitFor();
  await signIn(page);
  await page.getByTestId('manageMenu_tab').click();
  await page.getByTestId('manageMenu_search').click();
  await page.getByTestId('searchMenu_updateSearch').fill('ผัดไทยหมูสับ');
  await dishSwitch.click();
  await page.getByTestId('searchMenu_soldOut').click();
  await waitForSwitch(false);
  expect(dish?.menuStatus).toBe('SOLD_OUT_TODAY');

  await page.goBack();
  await page.getByTestId(`menuGroup_${group?.id}`).click();
  await dishSwitch.click();
  await waitForSwitch(true);
  expect([dish?.menuStatus, errors]).toEqual(['AVAILABLE', []]);
});

test("after a cancelled dialog, the dish's switch has the focus again", async () => {
  const {page, firstSwitch} = await openFirstGroup();
  const dishSwitch = firstSwitch.getByRole('switch');
  await dishSwitch.press('Space');
  // A dialog ignores keys until it is open.
  await page.locator('[data-testid="manageMenu_soldOut"]:focus').waitFor();
  await page.keyboard.press('Escape');
  await page.getByTestId('manageMenu_soldOut').waitFor({state: 'detached'});
  expect(await dishSwitch.evaluate(element => element === document.activeElement)).toBe(true);
});

test('the Tab key visits the rows of an expanded group in the order on the screen', async () => {
  const {page, firstSwitch} = await openFirstGroup();
  await firstSwitch.waitFor();
  // The pattern finds groups and dishes together in document order, which is the order of Tab as
  // long as no element has a positive `tabindex`. If the tops of the rows are sorted already, both
  // orders agree.
  const rows = page.getByTestId(/^(menuGroup_|menuItem_switch)/);
  const positions = await rows.evaluateAll(elements => elements.map(element => element.getBoundingClientRect().top));
  expect(positions).toEqual(positions.toSorted((one, other) => one - other));
});

test('staff can mark several dishes as sold out in quick succession', async () => {
  const {page, backend} = await openApp({language: 'th', situation: 'large-menu'});
  await skipIntroductions(page);
  const {items = [], groups = []} = backend.world.menus.get(1001) ?? {};
  const ids = groups[0]?.itemIds.slice(0, 2) ?? [];
  await signIn(page);
  await page.getByTestId('manageMenu_tab').click();
  await page.getByTestId(`menuGroup_${groups[0]?.id}`).click();
  await page.getByTestId(`menuItem_switch${ids[1]}`).waitFor();
  // The presses run inside the page, because round trips between the test and the browser would
  // add time between them.
  await page.evaluate(async dishes => {
    // Stop the clock: on a slow machine, the presses wouldn't be quick.
    const now = performance.now();
    performance.now = () => now;
    const press = async (testId: string) => {
      document.querySelector<HTMLElement>(`[data-testid="${testId}"]`)?.click();
      // A timeout of zero lets the page handle the click and render before the next press, for
      // example to open the dialog that holds `manageMenu_soldOut`.
      await new Promise(resolve => setTimeout(resolve));
    };
    for (const id of dishes) {
      // The quotation marks close one attribute selector and open another, so `press` looks for
      // the element with the role `switch` inside the element with this test id.
      await press(`menuItem_switch${id}"] [role="switch`);
      await press('manageMenu_soldOut');
    }
    // The assignment above put an own property over the method of the prototype. Deleting it
    // brings the real clock back.
    Reflect.deleteProperty(performance, 'now');
  }, ids);
  await page.getByTestId('manageMenu_soldOut').waitFor({state: 'detached'});
  await page.getByTestId(`menuItem_switch${ids[1]}`).waitFor();
  const marked = items.filter(({menuStatus}) => menuStatus === 'SOLD_OUT_TODAY').map(({id}) => id);
  // Other dishes may have been sold out before, so the test only asks that both ids are among the
  // marked ones.
  expect(marked).toEqual(expect.arrayContaining(ids));
});

test('the Tab key selects a price, a single digit can be changed, and a field is as high as its text', async () => {
  const {page, backend, errors} = await openApp({language: 'th'});
  await skipIntroductions(page);
  const dish = backend.world.menus.get(1001)?.items[0];
  await signIn(page);
  await page.getByTestId('manageMenu_tab').click();
  await page.getByTestId('manageMenu_search').click();
  await page.getByTestId('searchMenu_updateSearch').fill(dish?.name.primary ?? '');
  await page
    .getByTestId(dish?.id ?? '')
    .last()
    .click();

  const description = page.getByTestId('editMenu_description');
  // The height is measured with five lines first and with one line after, so a field that grows
  // but doesn't shrink again fails.
  const height = () => description.evaluate(({clientHeight}) => clientHeight);
  await description.fill('หมู\n\n\n\nสับ');
  const before = await height();
  await description.fill('หมูสับ');
  expect(await height()).toBeLessThan(before);

  const price = page.getByTestId('editMenu_onlinePrice');
  const press = async (...keys: string[]) => {
    for (const key of keys) await page.keyboard.press(key);
  };
  // Password managers also fill in a field in one step.
  await price.fill('88');
  expect(await price.inputValue()).toBe('88');
  // Shift+Tab and Tab leave the field and come back, which has to select the 88. The typed digits
  // then replace it; without the selection, they would be added to it. The last Tab leaves the
  // field, and the price gets its currency format.
  await press('Shift+Tab', 'Tab', '1', '5', '0', '0', 'Tab');
  expect(await price.inputValue()).toBe('฿1,500');
  await price.click();
  // With 1500 in the field, the caret moves behind 15, Backspace leaves 100, the letter has to be
  // ignored, and 6 makes it 1600. If the caret jumped to the end after Backspace, the result would
  // be 1006.
  await press('Home', 'ArrowRight', 'ArrowRight', 'Backspace', 'x', '6');
  await page.getByTestId('editMenu_save').click();
  await page.getByTestId('editMenu_save').waitFor({state: 'detached'});
  const saved = backend.world.menus.get(1001)?.items.find(({id}) => id === dish?.id);
  expect([saved?.price, errors]).toEqual([1600, []]);
});

test('in a browser without a share sheet, "Share link" copies the link, and a toast says so', async () => {
  const {page, errors} = await openApp({language: 'en'});
  await skipIntroductions(page);
  await page.context().grantPermissions(['clipboard-read', 'clipboard-write']);
  await signIn(page);
  await page.getByTestId('manageMenu_tab').click();
  await page.getByTestId('manageMenu_portal').click();
  await page.getByTestId('manageMenu_shareLink').click();
  await page.getByText('Copied!').waitFor();
  expect(await page.evaluate(() => navigator.clipboard.readText())).toMatch(/^http.*manager/);
  expect(errors).toEqual([]);
});
