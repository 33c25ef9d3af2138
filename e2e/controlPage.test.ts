/*
 * Operates the backend's own control page in a browser, without the app. Presses on the page
 * change the backend's orders, flags, remote values and faults, and the test checks them on the
 * page, in the backend's objects or by a request of its own. It launches its own browser and
 * backend, and closes both even if a step fails.
 */
import {chromium} from 'playwright-core';

import {startBackend} from '../backend/start';
import {accept} from '../backend/world/orders';

test("the backend's control page takes an order to its customer, and sets flags, remote values and faults", async () => {
  const browser = await chromium.launch({executablePath: process.env.CHROMIUM});
  const backend = await startBackend({situation: 'quiet-morning'});
  try {
    const page = await browser.newPage({viewport: {width: 390, height: 844}});
    const errors: string[] = [];
    page.on('pageerror', error => errors.push(String(error)));
    await page.goto(backend.url);
    // Without exact, Playwright also accepts buttons whose name merely contains the text in any
    // case, so short names such as "Set" could match several.
    const press = (name: string) => page.getByRole('button', {name, exact: true}).click();

    await page.locator('#shop').selectOption({label: 'Sodsai Mart'});
    await page.getByPlaceholder('Note for the kitchen').fill('No bag');
    await press('Order');
    await page.getByText('arrived at Sodsai Mart').waitFor();
    const [order] = backend.world.orders;
    // Only the first entry's note matters. The other entries are compared with themselves, since
    // toMatchObject needs arrays of equal length.
    expect(order).toMatchObject({businessId: 3001, entries: [{memo: 'No bag'}, ...(order?.entries.slice(1) ?? [])]});

    // Staff accept the order in the app, and the page updates.
    accept(backend.world, order?.id ?? 0, null);
    // The order matters: each press moves the order one step on, up to FINISH.
    for (const step of ['Driver takes it', 'Driver arrives', 'Driver picks up', 'Driver delivers']) {
      await press(step);
    }
    await page.getByText('No order under way').waitFor();
    expect(order?.status).toBe('FINISH');

    await page.getByLabel('Flag', {exact: true}).fill('dpq.omx-app.revamp-home-page.allowed-version');
    await press('Switch on');
    await page.getByText('revamp-home-page.allowed-version = 0.0.1').waitFor();
    await page.getByLabel('Key').fill('userAction');
    await page.getByLabel('Value', {exact: true}).fill('10');
    await press('Set');
    await page.getByText('userAction = 10').waitFor();

    await page.getByLabel('Key').fill('merchantCallable');
    // The closing brace is left out on purpose. The page has to refuse the value, and userAction
    // stays the only one stored.
    await page.getByLabel('Value', {exact: true}).fill('{"intervalTime": 5000');
    await press('Set');
    await page.getByText('The value is not JSON').waitFor();
    expect(backend.remoteConfig.all()).toEqual({userAction: '10'});

    await press('Next event twice');
    await page.locator('#faults', {hasText: 'The next event comes twice'}).waitFor();
    await press('Error 500');
    await page.getByText('Any request: error 500').waitFor();
    // The request comes from the test itself, which shows that the fault applies outside the
    // control page too.
    expect((await fetch(`${backend.url}omx/config`)).status).toBe(500);

    await page.locator('#situation').selectOption('chain');
    await press('Start again');
    await page.getByText('Malee Chicken Rice, Siam (3)').waitFor({state: 'attached'});
    // Starting again with another situation also drops the remote values set before.
    expect(backend.remoteConfig.all()).not.toHaveProperty('userAction');
    expect(errors).toEqual([]);
  } finally {
    await browser.close();
    await backend.stop();
  }
});
