import {type Browser, chromium} from 'playwright-core';

import {startBackend} from '../../backend/start';
import {serveApp} from '../../e2e/site';

const median = (values: number[]) => values.toSorted((a, b) => a - b)[Math.floor(values.length / 2)] ?? 0;

export const seenIntroductions = {
  visibleTutorialChangeBranch: 'true',
  visibleTutorialSetting: 'true',
  displayCondimentBottomSheet: 'false',
  visibleExpatTranslationBottomsheet: 'false',
  popup_start_gp: JSON.stringify({1001: false}),
};

/** Signs in, and returns the milliseconds until a press on the home's delivery switch has an effect. */
async function measureSignIn(browser: Browser, url: string): Promise<number> {
  const context = await browser.newContext({viewport: {width: 390, height: 844}});
  await context.addInitScript(settings => {
    if (window === window.top) for (const [key, value] of Object.entries(settings)) localStorage.setItem(key, value);
  }, seenIntroductions);
  const page = await context.newPage();
  await page.goto(url);
  await page.getByTestId('login_email').fill('owner@example.com');
  await page.getByTestId('login_password').fill('merchant1');
  const start = performance.now();
  await page.getByTestId('login_login').click();
  await page.getByTestId('manageBranch_deliverButton').click();
  await page.getByTestId('manageBranch_close1hour').waitFor();
  const time = performance.now() - start;
  await context.close();
  return time;
}

/** Time until the home responds to a press if all its banners and warnings show, compared with an empty home. */
export async function measureHome(appFolder: string, rounds = 7) {
  const app = await serveApp(appFolder);
  const backend = await startBackend();
  const args = [`--host-resolver-rules=MAP localhost:4400 127.0.0.1:${backend.port}`];
  const browser = await chromium.launch({executablePath: process.env.CHROMIUM, args});
  try {
    const visits = {'full-morning': [] as number[], 'quiet-morning': [] as number[]};
    for (let round = 0; round < rounds; round++) {
      for (const situation of ['full-morning', 'quiet-morning'] as const) {
        backend.reset(situation);
        visits[situation].push(await measureSignIn(browser, app.url));
      }
    }
    return median(visits['full-morning']) / median(visits['quiet-morning']);
  } finally {
    await browser.close();
    await backend.stop();
    app.stop();
  }
}
