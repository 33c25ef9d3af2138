import {chromium, type Page} from 'playwright-core';

import {startBackend} from '../../backend/start';
import {menuFor} from '../../backend/world/menuChanges';
import {serveApp} from '../../e2e/site';

const businessId = 1001;

/** How long the search waits for another key. */
const PAUSE = 300;

const median = (values: number[]) => values.toSorted((a, b) => a - b)[Math.floor(values.length / 2)] ?? 0;

/** Nothing explains itself to somebody who has been here before. */
const settings = {
  language: 'th',
  visibleTutorialChangeBranch: 'true',
  visibleTutorialSetting: 'true',
  visibleTutorialMenu: 'true',
  displayCondimentBottomSheet: 'false',
  seenBottomSheet: 'true',
  showFetchoIntroBottomSheet: JSON.stringify([{restaurantId: businessId, notShowAgain: true}]),
};

/** The menu of a signed-in owner. */
async function openMenu(page: Page, url: string) {
  await page.addInitScript(stored => {
    for (const [key, value] of Object.entries(stored)) localStorage.setItem(key, value);
  }, settings);
  // What tsx puts around the functions that run in the page.
  await page.addInitScript('globalThis.__name = run => run');
  await page.goto(url);
  await page.getByTestId('login_email').fill('owner@example.com');
  await page.getByTestId('login_password').fill('merchant1');
  await page.getByTestId('login_login').click();
  await page.getByTestId('manageMenu_tab').click();
  await page.getByTestId('groupedMenu').waitFor();
}

/** Opens group after group, as somebody does who reads the menu from its first dish to its last. */
const readToTheEnd = (page: Page, lastDish: string) =>
  page.evaluate(async testId => {
    const list = document.querySelector('[data-testid="groupedMenu"]');
    while (!document.querySelector(`[data-testid="${testId}"]`)) {
      document.querySelector<HTMLElement>('[data-testid^="menuGroup_"][aria-expanded="false"]')?.click();
      list?.scrollBy(0, 400);
      await new Promise(resolve => setTimeout(resolve, 50));
    }
  }, `manageMenu_item${lastDish}`);

/** Switches a dish off and on again, as often as that, and gives the milliseconds that staff wait for each round. */
const switchDish = (page: Page, id: string, rounds: number) =>
  page.evaluate(
    async ([itemId, count]) => {
      const find = (testId: string) => document.querySelector<HTMLElement>(`[data-testid="${testId}"]`);
      const getSwitch = () => find(`menuItem_switch${itemId}`)?.querySelector('input');
      const until = (isDone: () => unknown) =>
        new Promise<void>(resolve => {
          const observer = new MutationObserver(() => check());
          const check = () => {
            if (!isDone()) return;
            observer.disconnect();
            resolve();
          };
          observer.observe(document.body, {subtree: true, childList: true, attributes: true});
          check();
        });

      const times: number[] = [];
      for (let round = -10; round < count; round++) {
        const start = performance.now();
        getSwitch()?.click();
        await until(() => find('manageMenu_soldOut'));
        find('manageMenu_soldOut')?.click();
        await until(() => getSwitch()?.checked === false);
        getSwitch()?.click();
        await until(() => getSwitch()?.checked === true);
        if (round >= 0) times.push(performance.now() - start);
        // A press that follows at once counts as the same one.
        await new Promise(resolve => setTimeout(resolve, 100));
      }
      return times;
    },
    [id, rounds] as const,
  );

/** The milliseconds from each text that is put into the field until the list begins with its dish. */
async function search(page: Page, texts: [text: string, dish: string][]) {
  const times: number[] = [];
  for (const [text, dish] of texts) {
    const start = performance.now();
    await page.getByTestId('searchMenu_updateSearch').fill(text);
    await page
      .getByTestId('searchMenu_itemName0')
      .filter({hasText: new RegExp(`^${dish}$`)})
      .waitFor();
    times.push(performance.now() - start);
  }
  return times;
}

/** What it costs to work with a large menu. Both ratios should be near 1. */
export async function measureMenu(appFolder: string, rounds = 30) {
  const app = await serveApp(appFolder);
  const backend = await startBackend({situation: 'large-menu'});
  backend.flags.set('dpq.omx-app.search-menu-local.allowed-version', true);
  const browser = await chromium.launch({
    executablePath: process.env.CHROMIUM,
    args: [`--host-resolver-rules=MAP localhost:4400 127.0.0.1:${backend.port}`],
  });
  try {
    const page = await browser.newPage({viewport: {width: 390, height: 844}});
    await openMenu(page, app.url);
    const {groups} = menuFor(backend.world, businessId);
    const firstDish = groups[0]?.itemIds[0] ?? '';
    const lastDish = groups.at(-1)?.itemIds.at(-1) ?? '';

    await page.getByTestId(`menuGroup_${groups[0]?.id}`).click();
    await page.getByTestId(`menuItem_switch${firstDish}`).waitFor();
    const among20 = await switchDish(page, firstDish, rounds);
    await readToTheEnd(page, lastDish);
    const among1000 = await switchDish(page, lastDish, rounds);

    await page.getByTestId('manageMenu_search').click();
    const found = await search(page, [
      ['ข้าวผัดกุ้ง', 'ข้าวผัดกุ้ง'],
      ['ลาบเป็ดย่าง', 'ลาบเป็ดย่าง'],
      ['tom yum shrimps', 'ต้มยำกุ้ง'],
      ['green curry chicken', 'แกงเขียวหวานไก่'],
      ['หมูกรอบ ราดหน้า', 'ราดหน้าหมูกรอบ'],
    ]);
    console.log(
      among20.map(Math.round).join(' '),
      '|',
      among1000.map(Math.round).join(' '),
      '|',
      found.map(Math.round),
    );
    return {change: median(among1000) / median(among20), search: median(found) / PAUSE};
  } finally {
    await browser.close();
    await backend.stop();
    app.stop();
  }
}
