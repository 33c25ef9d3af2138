/*
 * Opens addresses with a `page` or `link` query after the sign-in, and checks where the app ends
 * up. The first test takes a cashier through refused links and one permitted page; the second
 * loads a link while a notice shows.
 */
import {customerOrders} from '../backend/world/orders';
import {openApp, signIn} from './browser';

test("deep links don't open pages for which a cashier has no permission", async () => {
  const {page, errors} = await openApp({language: 'en'});
  await signIn(page, 'cashier@example.com');
  await page.getByTestId('manageBranch_header').waitFor();
  const {origin} = new URL(page.url());
  for (const link of ['?page=holiday', '?link=dpq://main?screen=bankAccountInfo', '?link=dpq://finance']) {
    await page.goto(`${origin}/${link}`);
    await page.getByTestId('customAlert_primary').click();
    await page.waitForURL('**/manageBranch');
  }
  // Without this permitted page, the test would also pass if the app refused all links.
  await page.goto(`${origin}/?page=workingHour`);
  await page.waitForURL('**/workingHour');
  expect(errors).toEqual([]);
});

test('the link to the gallery of widgets also opens while the notice of a new order moves', async () => {
  const {page, backend, errors} = await openApp({language: 'en'});
  await signIn(page);
  customerOrders(backend.world, {businessId: 1001});
  const notice = page.getByText(/new order/i).first();
  await notice.waitFor();
  await page.goto(`${new URL('/', page.url())}?link=dpq://gallery`);
  await notice.waitFor();
  await page.getByRole('button', {name: 'Sheet', exact: true}).waitFor();
  expect(errors).toEqual([]);
});
