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
  await page.goto(`${origin}/?page=workingHour`);
  await page.waitForURL('**/workingHour');
  expect(errors).toEqual([]);
});
