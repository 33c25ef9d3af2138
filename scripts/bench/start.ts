import {chromium} from 'playwright-core';

import {startBackend} from '../../backend/start';
import {loadedScript, serveApp} from '../../e2e/site';
import {bundle} from './bundle';

const median = (values: number[]) => values.toSorted((a, b) => a - b)[Math.floor(values.length / 2)] ?? 0;

/** Returns false if the button is missing or covered. */
function pressIfVisible(selector: string) {
  const button = document.querySelector<HTMLElement>(selector);
  if (!button) return false;
  const {x, y, width, height} = button.getBoundingClientRect();
  if (!button.contains(document.elementFromPoint(x + width / 2, y + height / 2))) return false;
  button.click();
  return true;
}

/**
 * Opens the app in a new browser, and presses a button. Returns the time until the press shows an effect, and the bytes
 * of script loaded by then. The page itself looks for the effect in each frame, since Playwright would look too rarely.
 */
async function visit(url: string, args: string[], button: string, effect: string) {
  const browser = await chromium.launch({executablePath: process.env.CHROMIUM, args});
  try {
    const page = await browser.newPage();
    await page.goto(url, {waitUntil: 'commit'});
    await page.waitForFunction(pressIfVisible, button, {polling: 'raf'});
    const time = await page.waitForFunction(selector => document.querySelector(selector) && performance.now(), effect, {
      polling: 'raf',
    });
    return {time: Number(await time.jsonValue()), script: await loadedScript(page)};
  } finally {
    await browser.close();
  }
}

/** Compares the start of the app with that of an empty app with the same navigation package. */
export async function measureStart(appFolder: string, rounds = 9) {
  const empty = await serveApp(await bundle('scripts/bench/empty', 'empty'));
  const app = await serveApp(appFolder);
  const backend = await startBackend();
  const toBackend = [`--host-resolver-rules=MAP localhost:4400 127.0.0.1:${backend.port}`];
  try {
    const visits = {app: [] as {time: number; script: number}[], empty: [] as {time: number; script: number}[]};
    for (let round = 0; round < rounds; round++) {
      visits.app.push(
        await visit(app.url, toBackend, '[data-testid=login_change_language]', '[data-testid=language_dialog_view]'),
      );
      visits.empty.push(await visit(empty.url, [], '[data-testid=first]', '[data-testid=pressed]'));
    }
    const ratio = (what: 'time' | 'script') =>
      median(visits.app.map(found => found[what])) / median(visits.empty.map(found => found[what]));
    return {time: ratio('time'), script: ratio('script')};
  } finally {
    await backend.stop();
    app.stop();
    empty.stop();
  }
}
