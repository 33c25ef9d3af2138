import type {Frame, Page} from 'playwright-core';

import {openApp, signIn} from './browser';

async function pageInside(page: Page): Promise<Frame> {
  const frame = await (await page.waitForSelector('iframe')).contentFrame();
  if (!frame) throw new Error('The frame holds no page');
  return frame;
}

/** Playwright's own clicks don't reach a frame of another site. */
const press = (frame: Frame, name: string) => frame.getByText(name, {exact: true}).dispatchEvent('click');

test("a web page of the platform can exchange messages with the app, a page of another site can't", async () => {
  const {page, errors} = await openApp({language: 'en'});
  await signIn(page);
  await page.waitForURL('**/manageBranch');
  await page.goto(`${new URL(page.url()).origin}/?link=dpq://omxReport`);
  const frame = await pageInside(page);

  await press(frame, 'What I know');
  await frame.getByText('"Token": "access-').waitFor();
  await press(frame, 'Refresh my token');
  await frame.getByText('New token: access-').waitFor();

  const dialogs: string[] = [];
  page.on('dialog', dialog => {
    dialogs.push(dialog.message());
    void dialog.dismiss();
  });
  await press(frame, 'Hold the back key');
  await frame.getByText('Back asks first').waitFor();
  const dialogOpens = page.waitForEvent('dialog');
  await page.getByTestId('header_back_button').click();
  await dialogOpens;
  expect([dialogs.length, new URL(page.url()).pathname]).toEqual([1, '/omxReport']);

  await press(frame, "The same page, but a stranger's");
  await frame.waitForURL('http://localhost:*/**');
  await press(frame, 'What I know');
  await frame.getByText('No app speaks with this page').waitFor();
  const reply = await frame.evaluate(
    () =>
      new Promise(resolve => {
        window.addEventListener('message', ({data}) => resolve(data));
        for (const action of ['GET_CONTEXT', 'UPDATE_TOKEN', 'CLOSE']) {
          window.parent.postMessage(JSON.stringify({action}), '*');
        }
        setTimeout(() => resolve('nothing'), 1000);
      }),
  );
  expect(reply).toBe('nothing');

  // The page of another site can't keep the user from going back either.
  await page.getByTestId('header_back_button').click();
  await page.waitForSelector('iframe', {state: 'detached'});
  expect(errors).toEqual([]);
});
