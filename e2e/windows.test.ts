import {openApp, signIn} from './browser';

test('a second window shares the session, and is signed out together with the first', async () => {
  const {page, errors} = await openApp({language: 'en'});
  await signIn(page);
  await page.getByTestId('manageBranch_header').waitFor();
  const opened = page.context().waitForEvent('page');
  await page.evaluate(() => void window.open(window.location.origin));
  const second = await opened;
  await second.getByTestId('manageBranch_header').waitFor();

  // Each window has a valid token: the refresh in one hasn't invalidated the token of the other.
  await page.reload();
  await page.getByTestId('manageBranch_header').waitFor();
  await second.reload();
  await second.getByTestId('manageBranch_header').waitFor();

  await page.getByTestId('settings_tab').click();
  await page.getByTestId('settings_logout').click();
  await page.getByText('Logout', {exact: true}).last().click();
  await page.getByTestId('login_login').waitFor();
  await second.getByTestId('login_login').waitFor();
  expect(errors).toEqual([]);
});

test('a zoomed-in window can scroll to all choices of a sheet', async () => {
  const {page, errors} = await openApp();
  await page.setViewportSize({width: 320, height: 320});
  await signIn(page);
  await page.getByTestId('manageBranch_deliverButton').click();
  await page.getByTestId('manageBranch_close1hour').hover();
  await page.mouse.wheel(0, 1000);
  await page.waitForFunction(() => {
    const last = document.querySelector('[data-testid="manageBranch_setHoliday"]');
    return last && last.getBoundingClientRect().bottom <= window.innerHeight;
  });
  await page.getByTestId('manageBranch_setHoliday').click();
  await page.getByTestId('holiday_save').waitFor();
  expect(errors).toEqual([]);
});
