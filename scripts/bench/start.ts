import {chromium} from 'playwright-core';

import {startBackend} from '../../backend/start';
import {loadedScript, serveApp} from '../../e2e/site';
import {bundle} from './bundle';

const median = (values: number[]) => values.toSorted((a, b) => a - b)[Math.floor(values.length / 2)] ?? 0;

/** A first visit, up to the moment when a press shows something: how long, and how much script came until then. */
async function visit(url: string, args: string[], button: string, shown: string) {
  const browser = await chromium.launch({executablePath: process.env.CHROMIUM, args});
  try {
    const page = await browser.newPage();
    const start = performance.now();
    await page.goto(url, {waitUntil: 'commit'});
    await page.locator(button).click();
    await page.locator(shown).first().waitFor();
    const time = performance.now() - start;
    return {time, script: await loadedScript(page)};
  } finally {
    await browser.close();
  }
}

/** What a start costs until the first screen answers a press, against an empty app with the same navigation library. */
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
      visits.empty.push(await visit(empty.url, [], '[data-testid=first]', 'text=pressed'));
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
