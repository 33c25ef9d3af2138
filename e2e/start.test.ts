import {customerOrders} from '../backend/world/orders';
import {openApp, signIn} from './browser';
import {loadedScript} from './site';
import {collectSounds, hear} from './sounds';

/** Kilobytes of script that may load before the first press. Import the code of new features when they open. */
const LIMIT = 1460;

/**
 * Drops timers of a second or more. Their work isn't part of the start, but may begin before the first press on a busy
 * machine.
 */
function ignoreLongTimers() {
  const {setTimeout} = window;
  const startTimer = (run: () => void, pause = 0) => (pause < 1000 ? setTimeout(run, pause) : 0);
  window.setTimeout = startTimer as typeof setTimeout;
}

/** Writes into the page's title whether the first button takes presses as soon as it appears. */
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

/** Removes the functions that are newer than Safari 16.0, Firefox 115 and the last Chrome for Windows 7. */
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

test('the start loads little script', async () => {
  const {page} = await openApp({language: 'th'});
  await page.addInitScript(ignoreLongTimers);
  await page.reload();
  await page.getByTestId('login_change_language').click();
  await page.getByTestId('language_dialog_view').waitFor();
  expect((await loadedScript(page)) / 1000).toBeLessThan(LIMIT);
});

test('the first screen takes presses as soon as it appears', async () => {
  const {page} = await openApp({language: 'th'});
  await page.addInitScript(checkFirstButton);
  await page.reload();
  await page.waitForFunction(() => ['auto', 'none'].includes(document.title));
  expect(await page.title()).toBe('auto');
});

test('an order rings even if the first request for each script has failed', async () => {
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

test('the app starts in an old browser', async () => {
  const {page, errors} = await openApp({language: 'th'});
  await page.addInitScript(removeRecentFeatures);
  await page.reload();
  await signIn(page);
  await page.getByTestId('manageBranch_header').waitFor();
  expect(errors).toEqual([]);
});

test('a page that was open during a release reloads when it needs a removed script', async () => {
  const {page} = await openApp({language: 'th'});
  await page.getByTestId('login_login').waitFor();
  await page.route(`${new URL(page.url()).origin}/**`, route =>
    route.fulfill(
      route.request().url().endsWith('.js') ? {status: 404} : {contentType: 'text/html', body: 'The new release'},
    ),
  );
  const release = page.getByText('The new release');
  // On a busy machine, the page may need another script before the sign-in, and reload then.
  await Promise.race([signIn(page), release.waitFor()]);
  await release.waitFor();
  expect(await release.count()).toBe(1);
});

const newest = {versionAllowedAndroid: '>=99.0.0', versionCurrentAndroid: '99.0.0'};

/**
 * Opens the app while only the newest version is allowed. `isReleased`: the site announces the new version, but a
 * reload still gets the old one.
 */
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

test('a version that is no longer allowed reloads once by itself, and then only if the user presses "Update"', async () => {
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

test('the app stays usable if its version is no longer allowed, but the site has no newer one', async () => {
  const {page} = await openOutdatedApp(false);
  await signIn(page);
  await page.getByTestId('manageBranch_header').waitFor();
  expect(await page.getByTestId('newVersionUpdate_later').count()).toBe(0);
});
