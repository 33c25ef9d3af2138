import {chromium, type Page} from 'playwright-core';

import {startBackend} from '../../backend/start';
import {menuFor} from '../../backend/world/menuChanges';
import {serveApp} from '../../e2e/site';
import {seenIntroductions} from './home';
import {withinAMinute} from './inAMinute';
import {sideBySide} from './sideBySide';

const businessId = 1001;

/** Milliseconds that the search waits after a key, in case that another one follows. */
const PAUSE = 300;

const median = (values: number[]) => values.toSorted((a, b) => a - b)[Math.floor(values.length / 2)] ?? 0;

const seenMenuIntroductions = {
  ...seenIntroductions,
  language: 'th',
  visibleTutorialMenu: 'true',
  seenBottomSheet: 'true',
  showFetchoIntroBottomSheet: JSON.stringify([{restaurantId: businessId, notShowAgain: true}]),
};

async function openMenu(page: Page, url: string) {
  await page.addInitScript(stored => {
    for (const [key, value] of Object.entries(stored)) localStorage.setItem(key, value);
  }, seenMenuIntroductions);
  // `tsx` adds calls of `__name` to the functions that run in the page.
  await page.addInitScript('globalThis.__name = run => run');
  await page.addInitScript(defineUntil);
  await page.goto(url);
  await page.getByTestId('login_email').fill('owner@example.com');
  await page.getByTestId('login_password').fill('merchant1');
  await page.getByTestId('login_login').click();
  await page.getByTestId('manageMenu_tab').click();
  await page.getByTestId('groupedMenu').waitFor();
}

/** Expands all groups, and scrolls until the last dish is visible. The list may remove rows outside the screen. */
const scrollToLastDish = (page: Page, lastDish: string) =>
  page.evaluate(async testId => {
    const list = document.querySelector('[data-testid="groupedMenu"]');
    const isInSight = () => {
      const dish = document.querySelector(`[data-testid="${testId}"]`)?.getBoundingClientRect();
      return dish && list && dish.bottom <= list.getBoundingClientRect().bottom;
    };
    while (!isInSight()) {
      document.querySelector<HTMLElement>('[data-testid^="menuGroup_"][aria-expanded="false"]')?.click();
      list?.scrollBy(0, 400);
      await new Promise(resolve => setTimeout(resolve, 50));
    }
  }, `manageMenu_item${lastDish}`);

declare global {
  /** In the page: resolves once `isDone` is true. Checks again after each change of the document. */
  var until: (isDone: () => unknown) => Promise<void>;
}

function defineUntil() {
  globalThis.until = isDone =>
    new Promise<void>(resolve => {
      const observer = new MutationObserver(() => check());
      const check = () => {
        if (!isDone()) return;
        observer.disconnect();
        resolve();
      };
      observer.observe(document.body, {subtree: true, childList: true, attributes: true, characterData: true});
      check();
    });
}

/** Switches a dish off and on again. Resolves when the switch shows the last change. */
const switchDish = (page: Page, id: string) =>
  page.evaluate(async itemId => {
    const find = (testId: string) => document.querySelector<HTMLElement>(`[data-testid="${testId}"]`);
    const getSwitch = () => find(`menuItem_switch${itemId}`)?.querySelector('input');
    getSwitch()?.click();
    await until(() => find('manageMenu_soldOut'));
    find('manageMenu_soldOut')?.click();
    await until(() => getSwitch()?.checked === false);
    getSwitch()?.click();
    await until(() => getSwitch()?.checked === true);
  }, id);

/** Returns for each text the milliseconds from the input until the dish is the first result. */
async function measureSearches(page: Page, texts: [text: string, dish: string][]) {
  const times: number[] = [];
  for (const [text, dish] of texts) {
    const time = page.evaluate(async name => {
      await new Promise(resolve => document.addEventListener('input', resolve, {once: true}));
      const start = performance.now();
      await until(() => document.querySelector('[data-testid="searchMenu_itemName0"]')?.textContent === name);
      return performance.now() - start;
    }, dish);
    await page.getByTestId('searchMenu_updateSearch').fill(text);
    times.push(await withinAMinute(time));
  }
  return times;
}

/**
 * Returns ratios that should be near 1:
 * - `change`: time to switch a dish with all groups expanded, divided by the time with a single group expanded.
 * - `search`: time from the input to the result, divided by the pause of the search.
 */
export async function measureMenu(appFolder: string) {
  const app = await serveApp(appFolder);
  const backend = await startBackend({situation: 'large-menu'});
  backend.flags.set('dpq.omx-app.search-menu-local.allowed-version', true);
  const browser = await chromium.launch({
    executablePath: process.env.CHROMIUM,
    args: [`--host-resolver-rules=MAP localhost:4400 127.0.0.1:${backend.port}`],
  });
  try {
    const {groups} = menuFor(backend.world, businessId);
    const firstDish = groups[0]?.itemIds[0] ?? '';
    const lastDish = groups.at(-1)?.itemIds.at(-1) ?? '';
    const openFirstGroup = async () => {
      const page = await browser.newPage({viewport: {width: 390, height: 844}});
      await openMenu(page, app.url);
      await page.getByTestId(`menuGroup_${groups[0]?.id}`).click();
      await page.getByTestId(`menuItem_switch${firstDish}`).waitFor();
      return page;
    };
    const firstGroupPage = await openFirstGroup();
    const allGroupsPage = await openFirstGroup();
    await withinAMinute(scrollToLastDish(allGroupsPage, lastDish));
    const change = await sideBySide(
      () => switchDish(allGroupsPage, lastDish),
      () => switchDish(firstGroupPage, firstDish),
      {rounds: 50, warmUp: 10},
    );

    await allGroupsPage.getByTestId('manageMenu_search').click();
    const times = await measureSearches(allGroupsPage, [
      ['ข้าวผัดกุ้ง', 'ข้าวผัดกุ้ง'],
      ['ลาบเป็ดย่าง', 'ลาบเป็ดย่าง'],
      ['tom yum shrimps', 'ต้มยำกุ้ง'],
      ['green curry chicken', 'แกงเขียวหวานไก่'],
      ['หมูกรอบ ราดหน้า', 'ราดหน้าหมูกรอบ'],
    ]);
    return {change, search: median(times) / PAUSE};
  } finally {
    await browser.close();
    await backend.stop();
    app.stop();
  }
}
