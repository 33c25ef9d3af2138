import {type Browser, chromium, type Locator, type Page} from 'playwright-core';

import {startBackend} from '../backend/start';
import {serveApp} from './site';

export const sizes = {
  phone: {width: 390, height: 844},
  tablet: {width: 1180, height: 820},
  terminal: {width: 360, height: 640},
};

type Options = {
  size?: keyof typeof sizes;
  language?: 'th' | 'en' | 'zh';
  /** The backend's situation. By default there are no orders, since these would ring and show notices everywhere. */
  situation?: string;
  path?: string;
  /** True for a device that nobody has used yet: the home shows its introductions first. */
  isNew?: boolean;
};

const seenIntroductions = {
  visibleTutorialChangeBranch: 'true',
  visibleTutorialSetting: 'true',
  displayCondimentBottomSheet: 'false',
  visibleExpatTranslationBottomsheet: 'false',
  pressReportIcon: 'true',
};

// Milliseconds. On a busy machine, tests are slow.
jest.setTimeout(180_000);

/** The browser for all tests of a file. It expects the backend of each test on this port. */
let browser: {app: Browser; backendPort: number} | undefined;
const resources: {stop: () => unknown}[] = [];

afterEach(async () => {
  // Stop the backend last, since the open page still sends requests to it.
  for (const resource of resources.splice(0).toReversed()) await resource.stop();
});
afterAll(() => browser?.app.close());

async function launch(backendPort: number) {
  const app = await chromium.launch({
    executablePath: process.env.CHROMIUM,
    args: [`--host-resolver-rules=MAP localhost:4400 127.0.0.1:${backendPort}`],
  });
  return {app, backendPort};
}

/**
 * Opens the app on a new device, with a backend of its own. The bundle sends its requests to localhost:4400, and the
 * browser passes them to this backend.
 */
export async function openApp({size = 'phone', language, situation = 'quiet-morning', path = '', isNew}: Options = {}) {
  const site = await serveApp();
  const backend = await startBackend({situation, port: browser?.backendPort});
  resources.push(site, backend);
  browser ??= await launch(backend.port);
  const context = await browser.app.newContext({viewport: sizes[size], hasTouch: size !== 'tablet'});
  resources.push({stop: () => context.close()});
  context.setDefaultTimeout(60_000);
  if (language) {
    await context.addInitScript(value => {
      // Only before the first start, since the user may choose another language later. Pages in frames have no storage.
      if (window === window.top && !localStorage.getItem('language')) localStorage.setItem('language', value);
    }, language);
  }
  if (!isNew) {
    const shops = Object.fromEntries(backend.world.businesses.map(({id}) => [id, false]));
    await context.addInitScript(
      settings => {
        if (window !== window.top) return;
        for (const [key, value] of Object.entries(settings)) localStorage.setItem(key, value);
      },
      {...seenIntroductions, popup_start_gp: JSON.stringify(shops)},
    );
  }
  const page = await context.newPage();
  // The notice of cancelled orders can come at any time. If it covers an element that the test wants to press, close
  // it.
  await page.addLocatorHandler(page.getByTestId('cancelOrder_close'), close => close.click());
  const errors: string[] = [];
  page.on('pageerror', error => errors.push(String(error)));
  await page.goto(site.url + path);
  return {page, backend, errors};
}

export async function signIn(page: Page, email = 'owner@example.com') {
  await page.getByTestId('login_email').fill(email);
  await page.getByTestId('login_password').fill('merchant1');
  await page.getByTestId('login_login').click();
}

/** Presses "Try Again" and waits. If `loaded` resolves first, the app has retried by itself, and the button is gone. */
export const tryAgain = (button: Locator, loaded: Promise<unknown>) => Promise.race([button.click(), loaded]);

/**
 * Waits until the device is registered for push messages, and so gets the events of all orders. Responses without a
 * body belong to the browser's CORS requests.
 */
export const enrolment = (page: Page) =>
  page.waitForResponse(
    async response => response.url().includes('enrollDevice') && (await response.body().catch(() => '')).length > 0,
  );

/** Pulls the page down to refresh it. Waits for the spinners first, since a pull has no effect while the page loads. */
export async function pullDown(page: Page) {
  await page.getByRole('progressbar').filter({visible: true}).first().waitFor({state: 'detached'});
  const session = await page.context().newCDPSession(page);
  const touch = (type: 'touchStart' | 'touchMove', y: number) =>
    session.send('Input.dispatchTouchEvent', {type, touchPoints: [{x: 200, y}]});
  await touch('touchStart', 300);
  for (let y = 320; y <= 420; y += 20) await touch('touchMove', y);
  await session.send('Input.dispatchTouchEvent', {type: 'touchEnd', touchPoints: []});
}

/** Waits until the page does no more work. Fails after a minute, for example if a list renders endlessly. */
export async function comeToRest(page: Page) {
  const session = await page.context().newCDPSession(page);
  await session.send('Performance.enable');
  const secondsAtWork = async () => {
    const {metrics} = await session.send('Performance.getMetrics');
    return metrics.find(({name}) => name === 'TaskDuration')?.value ?? 0;
  };
  for (let seconds = 0; seconds < 60; seconds++) {
    const before = await secondsAtWork();
    await page.waitForTimeout(1000);
    if ((await secondsAtWork()) - before < 0.5) return;
  }
  throw new Error('The page never comes to rest');
}
