import {openApp, signIn, tryAgain} from './browser';

const home = '**/manageBranch';

test('a user signs in by password, stays signed in after reloads and token refreshes, and logs out', async () => {
  const {page, backend, errors} = await openApp({language: 'en'});
  await page.getByTestId('login_email').fill('owner@example.com');
  await page.keyboard.press('Enter');
  await page.keyboard.type('wrong');
  await page.keyboard.press('Enter');
  await page.getByText('Email or password is incorrect').waitFor();
  await page.getByText('Try Again').click();
  await page.getByTestId('login_password').fill('merchant1');
  await page.keyboard.press('Enter');
  await page.waitForURL(home);
  expect(await page.locator('html').getAttribute('lang')).toBe('en');

  const homepage = page.getByTestId('manageBranch_scrollview');
  await page.reload();
  await homepage.waitFor();
  // Leave the app meanwhile, so that no request is in flight: its response would end the session.
  const address = page.url();
  await page.goto(backend.url);
  backend.sessions.expireAccessTokens();
  await page.goto(address);
  await homepage.waitFor();

  // The settings open the same alert. A link must not end the session without asking.
  await page.goto(`${new URL(page.url()).origin}/?link=dpq://logoutPage`);
  await page.getByTestId('customAlert_primary').click();
  await page.getByTestId('login_login').waitFor();
  await page.reload();
  await page.getByTestId('login_login').waitFor();
  expect(errors).toEqual([]);
});

test('a logout without a network ends the session at the server later', async () => {
  const {page, backend} = await openApp({language: 'en'});
  await signIn(page);
  const readKeychain = (name: string) => page.evaluate(key => sessionStorage.getItem(`keychain/${key}`), name);
  const refreshToken = (await readKeychain('refreshToken')) ?? '';
  await page.getByTestId('settings_tab').click();
  await page.getByTestId('settings_logout').click();
  await page.context().setOffline(true);
  await page.getByTestId('customAlert_primary').click();
  await page.getByTestId('login_login').waitFor();
  // When the network is back, the first request still fails.
  backend.fail({path: 'auth/logout', status: 503});
  await page.context().setOffline(false);
  await page.reload();
  await page.getByTestId('login_login').waitFor();
  expect(await page.getByTestId('manageBranch_scrollview').count()).toBe(0);
  while (await readKeychain('signOuts')) await page.waitForTimeout(50);
  expect(backend.sessions.refresh(refreshToken)).toBeUndefined();
});

test("a signed-in user isn't asked for the password while the gateway fails", async () => {
  const {page, backend} = await openApp({language: 'en'});
  await signIn(page);
  await page.waitForURL(home);
  backend.fail({path: 'auth/refresh-token', status: 503});
  await page.reload();
  await page.getByText('Connecting…').waitFor();
  expect(await page.getByTestId('login_email').count()).toBe(0);
  await page.getByTestId('manageBranch_scrollview').waitFor();
});

test('a user signs in by a one-time code', async () => {
  const {page, backend, errors} = await openApp({size: 'terminal', language: 'th'});
  await page.getByTestId('login_email').fill('0999999999');
  await page.keyboard.press('Enter');
  await page.getByText('No Account !!!').waitFor();
  await page.getByTestId('customAlert_primary').click();

  await page.getByTestId('login_email').fill('081 111 1101');
  await page.keyboard.press('Enter');
  await page.getByTestId('OTP_field').fill('000000');
  await page.getByText('รหัสยืนยันไม่ถูกต้อง').waitFor();
  await page.getByTestId('OTP_field').fill([...backend.codes.values()][0] ?? '');
  await page.waitForURL(home);
  expect(errors).toEqual([]);
});

test("each missing consent is asked for once, and can't be skipped", async () => {
  const {page, backend} = await openApp({language: 'th', situation: 'consents-due'});
  // Add a page to the browser's history. "Back" leads there, since the terms are the first page of the app.
  await page.goto(`${page.url()}?again`);
  // The terms have to come first, even if the server responds to this request last.
  backend.fail({operation: 'getUserConsents', delay: 500});
  const recover = backend.fail({path: 'web/terms-th', status: 503, times: 100});
  // The last request of the start. The app sends it after the home has loaded.
  const isStarted = page.waitForResponse(response => response.url().includes('namespaceQuery'));
  await page.getByTestId('login_email').fill('owner@example.com');
  await page.getByTestId('login_password').fill('merchant1');
  await page.getByTestId('login_login').click();

  const acceptTerms = page.getByTestId('termsCondition_accept');
  await acceptTerms.waitFor();
  // The home, which loads behind the terms, also changes the browser's history. Two changes at once cancel open
  // requests.
  await isStarted;
  await page.goBack();
  // The user can't accept the terms before they have loaded.
  expect(await acceptTerms.isEnabled()).toBe(false);
  const retry = page.getByText('ลองอีกครั้ง');
  await retry.waitFor();
  recover();
  await tryAgain(retry, retry.waitFor({state: 'detached'}));
  await acceptTerms.click();
  await page.getByTestId('sensitiveInformation_accept').click();
  await page.getByTestId('pdpa_moreDetail').click();
  const choices = page.getByRole('radiogroup');
  expect(await choices.count()).toBe(3);
  await choices.nth(0).getByRole('radio').first().click();
  await choices.nth(1).getByRole('radio').last().click();
  await choices.nth(2).getByRole('radio').first().click();
  await page.getByTestId('pdpa_save').click();
  await page.waitForURL(home);

  // The page doesn't wait until the choices are saved.
  const [person] = backend.world.users;
  while (!Object.keys(person?.privacy ?? {}).length) await page.waitForTimeout(20);
  expect(person?.acceptedTerms).toEqual([11, 12]);
  expect(Object.values(person?.privacy ?? {}).map(({accepted}) => accepted)).toEqual([true, false, true]);
  await page.reload();
  await page.waitForURL(home);
});

test('a user chooses a mode and a branch, and can go back to choose others', async () => {
  const {page, errors} = await openApp({language: 'th', situation: 'two-modes'});
  await page.getByTestId('login_email').fill('chain@example.com');
  await page.getByTestId('login_password').fill('merchant1');
  await page.keyboard.press('Enter');

  // There is only one shop of this kind, so its home opens at once.
  await page.getByTestId('selectMode_cloudKitchen').click();
  await page.waitForURL(home);
  await page.goBack();

  await page.getByTestId('selectMode_chainRestaurant').click();
  const branches = page.getByTestId('chainRestaurant_branch_item');
  await branches.first().waitFor();
  expect(await branches.count()).toBe(6);
  await branches.nth(1).click();
  await page.waitForURL(home);
  await page.reload();
  await page.getByTestId('selectMode_chainRestaurant').waitFor();
  expect(errors).toEqual([]);
});

test("a home that has failed to load opens after a retry, even if the configuration can't be loaded", async () => {
  const {page, backend, errors} = await openApp({language: 'en'});
  backend.flags.set('dpq.omx-app.mainmenu-api-error-ui.allowed-version', '0.0.1');
  await page.reload();
  // The order alerts also load the shops, and retry, so let all requests fail.
  const recover = backend.fail({operation: 'getBusinesses', status: 503, times: 100});
  await page.getByTestId('login_email').fill('owner@example.com');
  await page.getByTestId('login_password').fill('merchant1');
  await page.keyboard.press('Enter');
  await page.getByText('Try Again').hover();
  recover();
  backend.fail({path: 'omx/config', status: 503});
  await tryAgain(page.getByText('Try Again'), page.waitForURL(home));
  await page.waitForURL(home);
  expect(errors).toEqual([]);
});

test('a press just beside a small button or a text field counts for it', async () => {
  const {page} = await openApp();
  const pressAt = async (testId: string, above: number) => {
    // `hover` waits until the element stands still. Right after it has appeared, it ignores presses.
    await page.getByTestId(testId).hover();
    const box = await page.getByTestId(testId).boundingBox();
    if (!box) throw new Error(`${testId} isn't there`);
    await page.mouse.click(box.x + box.width / 2, box.y - above);
  };
  await page.getByTestId('login_email').waitFor();
  await pressAt('login_email', 5);
  await page.keyboard.type('owner@example.com');
  await pressAt('login_showPassword', 8);
  expect(await page.getByTestId('login_password').getAttribute('type')).not.toBe('password');
  await pressAt('login_forgotPassword', 8);
  await page.getByTestId('forgetPassword_email').waitFor();
  expect(await page.getByTestId('forgetPassword_email').inputValue()).toBe('owner@example.com');
});
