/*
 * Saves a shop's framed picture under two conditions: with the backend's own response headers, and
 * with headers that keep the app from reading the pictures. Either a download or an error message
 * has to follow.
 */
import type {Route} from 'playwright-core';

import {openApp, signIn} from './browser';

/** Responds like a host whose pictures every site can show, but only https://a.example can read. */
const forbidReading = (host: string) => async (route: Route) => {
  // Only the path is kept, so the backend serves the picture whatever host the page asked for.
  const response = await route.fetch({url: new URL(new URL(route.request().url()).pathname, host).href});
  await route.fulfill({response, headers: {...response.headers(), 'access-control-allow-origin': 'https://a.example'}});
};

test.each([
  ['saved if their host lets the app read them', true],
  ['not saved as a white area if the host does not', false],
])("a shop's framed pictures are %s", async (_, isAllowed) => {
  const {page, backend} = await openApp({language: 'en', path: '?link=dpq://shareTemplate'});
  if (!isAllowed) await page.route('**/pictures/**', forbidReading(backend.url));
  await signIn(page);
  await page.getByTestId('framedPhoto_photo').first().waitFor();
  const download = page.waitForEvent('download').then(() => 'saved');
  const refusal = page.getByText('Unable to complete the transaction.').waitFor();
  await page.getByTestId('socialShare_save').click();
  // `Promise.any` takes the first success and ignores the later timeout of the other.
  expect(await Promise.any([download, refusal.then(() => 'refused')])).toBe(isAllowed ? 'saved' : 'refused');
});
