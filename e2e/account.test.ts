/*
 * Runs the account pages in a browser against the simulated backend. Each test opens the app,
 * signs in and jumps to a page through a link, then checks what the user reads and, in some tests,
 * what the backend has stored. Where the app reacts to something outside the page, such as an
 * opened mail or an issued code, the test triggers or awaits that through `backend`.
 */
import type {Page} from 'playwright-core';

import {openApp, tryAgain} from './browser';

/**
 * Expects the login page to be showing. The default password is the owner's at the start; after a
 * change, the caller has to pass the new one.
 */
async function signIn(page: Page, password = 'merchant1') {
  await page.getByTestId('login_email').fill('owner@example.com');
  await page.getByTestId('login_password').fill(password);
  await page.keyboard.press('Enter');
  // `openLink` loads the page anew, so the sign-in must be complete before a test goes on.
  await page.waitForURL('**/manageBranch');
}

/**
 * Encoding keeps a query inside the link from becoming part of the outer address:
 * `qxrLogin?code=123` is sent as `dpq%3A%2F%2FqxrLogin%3Fcode%3D123`.
 */
const openLink = (page: Page, link: string) =>
  page.goto(`${new URL(page.url()).origin}/?link=${encodeURIComponent(`dpq://${link}`)}`);

test('a new password ends the session', async () => {
  const {page, backend} = await openApp({language: 'en'});
  await signIn(page);
  await openLink(page, 'changePassword');
  const fill = async (old: string, next: string) => {
    await page.getByTestId('changePassword_old').fill(old);
    await page.getByTestId('changePassword_new').fill(next);
    await page.getByTestId('changePassword_repeat').fill(next);
    await page.keyboard.press('Enter');
  };
  // The server refuses a new password that is the same as the old one. Its response isn't an error, though.
  await fill('merchant1', 'merchant1');
  await page.getByText('Unable to complete the transaction.').waitFor();
  await page.getByText('Close', {exact: true}).click();

  // The form is still open after the refusal, and `fill` replaces the earlier entries.
  await fill('merchant1', 'merchant2');
  await page.getByText('Please log in with new password.').waitFor();
  await page.getByTestId('customAlert_primary').click();
  // Signing in again works only if the app has returned to the login page, which shows that the
  // session ended.
  await signIn(page, 'merchant2');
  expect(backend.world.users[0]?.password).toBe('merchant2');
});

test('a new email address counts once the user has opened the link in the mail', async () => {
  const {page, backend} = await openApp({language: 'en'});
  await signIn(page);
  await openLink(page, 'account');
  await page.getByTestId('account_email').click();
  await page.getByTestId('editEmail_email').fill('New@example.com');
  await page.getByTestId('editEmail_save').click();
  await page.getByTestId('customAlert_primary').click();
  await page.getByText('Please verify your new email').waitFor();

  // Imitates a return from the mail app: the page gets the event, though its visibility doesn't
  // change.
  const returnToPage = () => page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')));
  const countRequests = () => backend.requests.filter(({operation}) => operation === 'getUserSettings').length;
  // Wait for two requests: the page sends the second one only after it has handled the first response.
  const before = countRequests();
  // One event may not be enough, so it is repeated until the count has risen by two.
  while (countRequests() < before + 2) await returnToPage();
  // The server reports the old address as verified, but the page waits for the new one.
  expect(page.url()).toContain('verifyEmail');
  // Stands for the user opening the link in the mail. Only after this may the page leave
  // `verifyEmail`.
  await fetch(`${backend.url}control/outside/openMails`, {method: 'POST'});
  while (!page.url().endsWith('/account')) await returnToPage();
  await page.getByText('New@example.com').waitFor();
});

test('the user signs another device in by its QR code, or reads that this has failed', async () => {
  const {page, errors} = await openApp({language: 'en'});
  await signIn(page);
  await openLink(page, 'qxrLogin?code=123');
  await page.getByTestId('qxrLogin_login').click();
  await page.getByText('Qr code login successful').waitFor();
  // The same page with a code that the backend rejects. The failure must appear as a text, without
  // an entry in `errors`.
  await openLink(page, 'qxrLogin?code=expired');
  await page.getByTestId('qxrLogin_login').click();
  await page.getByText('Qr code login failed').waitFor();
  expect(errors).toEqual([]);
});

test('the user requests the deletion of the account, and confirms it with a one-time code', async () => {
  const {page, backend} = await openApp({language: 'en'});
  // Set before the sign-in and before the account page with its delete button is opened.
  backend.remoteConfig.set('deleteUserEnable', true);
  await signIn(page);
  await openLink(page, 'account');
  await page.getByTestId('account_delete').click();
  await page.getByTestId('deleteUserConfirm_understood').last().click();
  await page.getByTestId('deleteUserConfirm_next').click();
  await page.getByTestId('deleteUserReason_APP_PROBLEM').last().click();
  await page.getByTestId('deleteUserReason_next').click();

  await page.getByTestId('deleteUserVerify_code_0').focus();
  // The code exists only once the backend has issued it, so poll until there is one. Typing
  // earlier would enter an empty text.
  while (!backend.codes.size) await page.waitForTimeout(20);
  // The keys go to whatever has the focus, hence the `focus` on the first field above.
  await page.keyboard.type([...backend.codes.values()][0] ?? '');
  await page.getByText(/Your account deletion request was sent on/).waitFor();
  expect(backend.world.users[0]?.deletionRequestTime).toBeGreaterThan(0);
});

test('a document that has failed to load can be loaded again', async () => {
  const {page, backend, errors} = await openApp({language: 'en'});
  await signIn(page);
  // Up to 100 requests fail, more than the page should need, so the failure lasts until `recover`
  // ends it.
  const recover = backend.fail({path: 'web/consent/personal-data-en', status: 503, times: 100});
  await openLink(page, 'personalData');
  // Hovering waits until the button is there, so the first load has surely failed before the
  // backend recovers.
  await page.getByText('Try Again').hover();
  recover();
  const consentText = page.getByText('What we use for direct marketing');
  await tryAgain(page.getByText('Try Again'), consentText.waitFor());
  await consentText.waitFor();
  expect(errors).toEqual([]);
});

// `press` focuses the link and sends Enter without a click, so the link must be focusable and
// react to the key.
test('a link in a text can be opened by keyboard', async () => {
  const {page, errors} = await openApp({language: 'en'});
  await signIn(page);
  await openLink(page, 'pdpa');
  await page.getByText('Privacy Notice.').press('Enter');
  await page.waitForURL('**/webview');
  expect(errors).toEqual([]);
});
