import {customerOrders} from '../backend/world/orders';
import {openApp, signIn} from './browser';
import {loadedScript} from './site';
import {collectSounds, hear} from './sounds';

/** How many kilobytes of script a browser may load before the first press. What a new area needs comes when it opens. */
const LIMIT = 1460;

/** What comes after a pause isn't part of the start. On a busy machine it would be there before the first press. */
function ignoreLongTimers() {
  const {setTimeout} = window;
  const startTimer = (run: () => void, pause = 0) => (pause < 1000 ? setTimeout(run, pause) : 0);
  window.setTimeout = startTimer as typeof setTimeout;
}

/** Notes whether the first button can be pressed as soon as it is there. */
function checkFirstButton() {
  new MutationObserver((_, observer) => {
    const button = document.querySelector('[data-testid="login_change_language"]');
    if (!button) return;
    observer.disconnect();
    requestAnimationFrame(() => {
      document.title = getComputedStyle(button).pointerEvents;
    });
  }).observe(document, {childList: true, subtree: true});
}

/** What came after Safari 16.0, Firefox 115 or the last Chrome for Windows 7. */
function removeRecentFeatures() {
  const recent: [object, string[]][] = [
    [Array, ['fromAsync']],
    [Array.prototype, ['toReversed', 'toSorted', 'toSpliced', 'with']],
    [Document.prototype, ['adoptedStyleSheets']],
    [Element.prototype, ['role']],
    [Navigator.prototype, ['userActivation']],
    [Object, ['groupBy']],
    [Promise, ['withResolvers']],
    [Set.prototype, ['difference', 'intersection', 'union']],
    [URL, ['canParse']],
    [window, ['navigation', 'Notification', 'requestIdleCallback']],
  ];
  for (const [owner, names] of recent) for (const name of names) Reflect.deleteProperty(owner, name);
}

test('the start stays small', async () => {
  const {page} = await openApp({language: 'th'});
  await page.addInitScript(ignoreLongTimers);
  await page.reload();
  await page.getByTestId('login_change_language').click();
  await page.getByTestId('language_dialog_view').waitFor();
  expect((await loadedScript(page)) / 1000).toBeLessThan(LIMIT);
});

test('the first screen takes presses at once', async () => {
  const {page} = await openApp({language: 'th'});
  await page.addInitScript(checkFirstButton);
  await page.reload();
  await page.waitForFunction(() => ['auto', 'none'].includes(document.title));
  expect(await page.title()).toBe('auto');
});

test('an order rings though every part of the code failed to come at first', async () => {
  const {page, backend, errors} = await openApp({language: 'th'});
  await page.addInitScript(collectSounds);
  await page.reload();
  await page.getByTestId('login_login').waitFor();
  const requested = new Set<string>();
  await page.route('**/*.js', route => {
    const isFirst = !requested.has(route.request().url());
    requested.add(route.request().url());
    return isFirst ? route.abort() : route.continue();
  });
  await signIn(page);
  customerOrders(backend.world, {businessId: 1001});
  await hear(page, 'order');
  expect(errors).toEqual([]);
});

test('the app starts in a browser of some years ago', async () => {
  const {page, errors} = await openApp({language: 'th'});
  await page.addInitScript(removeRecentFeatures);
  await page.reload();
  await signIn(page);
  await page.getByTestId('manageBranch_header').waitFor();
  expect(errors).toEqual([]);
});

test('a page that stood open during a new release begins anew', async () => {
  const {page} = await openApp({language: 'th'});
  await page.getByTestId('login_login').waitFor();
  await page.route(`${new URL(page.url()).origin}/**`, route =>
    route.fulfill(
      route.request().url().endsWith('.js') ? {status: 404} : {contentType: 'text/html', body: 'The new release'},
    ),
  );
  const release = page.getByText('The new release');
  // On a busy machine some code is still to come: the page misses it even before the sign-in.
  await Promise.race([signIn(page), release.waitFor()]);
  await release.waitFor();
  expect(await release.count()).toBe(1);
});

const newest = {versionAllowedAndroid: '>=99.0.0', versionCurrentAndroid: '99.0.0'};

/** The platform allows the newest version only. With `isOut` the site tells of it, but still hands out the old one. */
async function openOutdatedApp(isReleased: boolean) {
  const {page, backend} = await openApp({language: 'en'});
  Object.assign(backend.config.omxConfig, newest);
  let loads = 0;
  await page.route(page.url(), route => {
    const isLoad = route.request().isNavigationRequest();
    if (isLoad) loads++;
    return isReleased && !isLoad ? route.fulfill({body: 'The new release'}) : route.continue();
  });
  await page.reload();
  return {page, loads: () => loads};
}

test('a version that is no longer allowed brings the new one by itself, once, and then on request', async () => {
  const {page, loads} = await openOutdatedApp(true);
  while (loads() < 2) await page.waitForTimeout(50);
  await page.getByTestId('newVersionUpdate_later').click();
  await page.getByTestId('newVersionUpdate_later').waitFor({state: 'detached'});
  expect(loads()).toBe(2);
  for (const [index, button] of ['forceUpdate_update', 'newVersionUpdate_update'].entries()) {
    await page.getByTestId(button).click();
    while (loads() < 3 + index) await page.waitForTimeout(50);
  }
});

test('a site without a newer version goes on with its own', async () => {
  const {page} = await openOutdatedApp(false);
  await signIn(page);
  await page.getByTestId('manageBranch_header').waitFor();
  expect(await page.getByTestId('newVersionUpdate_later').count()).toBe(0);
});
