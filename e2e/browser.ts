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
  /** By default nobody has ordered yet: orders that wait ring, and are announced over every screen. */
  situation?: string;
  path?: string;
  /** A device that nobody has used yet: the home explains itself first. */
  isNew?: boolean;
};

const seenIntroductions = {
  visibleTutorialChangeBranch: 'true',
  visibleTutorialSetting: 'true',
  displayCondimentBottomSheet: 'false',
  visibleExpatTranslationBottomsheet: 'false',
  pressReportIcon: 'true',
};

// Generous: only what never comes may fail on a busy machine.
jest.setTimeout(180_000);

/** One for all tests of a file, and the port where it looks for the backend of each. */
let browser: {app: Browser; backendPort: number} | undefined;
const resources: {stop: () => unknown}[] = [];

afterEach(async () => {
  // Last come the servers that the page still talks to.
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
 * A person with the app in front of them, on a device of their own and with a backend of their own behind it. The
 * bundle looks for the backend where `npm start` has it; the browser is told to find this one there.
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
      // Only at the first start: afterwards the language is the person's own choice. Pages in frames have no storage.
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
  // The notice of cancelled orders comes at any moment. Where it lies over what a test wants to press, it is closed first.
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

/** Presses "Try Again", unless what it asks for `comes` first: on a busy machine the app has the time to ask by itself. */
export const tryAgain = (button: Locator, loaded: Promise<unknown>) => Promise.race([button.click(), loaded]);

/**
 * The device is enrolled for push messages, and hears of every order from then on. The answer without a body belongs to the
 * question that browsers send first, whether they may ask at all.
 */
export const enrolment = (page: Page) =>
  page.waitForResponse(
    async response => response.url().includes('enrollDevice') && (await response.body().catch(() => '')).length > 0,
  );

/** A finger that draws the page down and lets it go. While the page loads already, that does nothing. */
export async function pullDown(page: Page) {
  await page.getByRole('progressbar').filter({visible: true}).first().waitFor({state: 'detached'});
  const session = await page.context().newCDPSession(page);
  const touch = (type: 'touchStart' | 'touchMove', y: number) =>
    session.send('Input.dispatchTouchEvent', {type, touchPoints: [{x: 200, y}]});
  await touch('touchStart', 300);
  for (let y = 320; y <= 420; y += 20) await touch('touchMove', y);
  await session.send('Input.dispatchTouchEvent', {type: 'touchEnd', touchPoints: []});
}

/** Waits until the page has nothing to do any more. A list that draws itself without end never lets it come to that. */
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
