import {openApp, signIn, tryAgain} from './browser';

const home = '**/manageBranch';

test('signs in by password, stays signed in over reloads and refreshes, and logs out', async () => {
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
  // The person looks at another page meanwhile: a request under way would end the session.
  const address = page.url();
  await page.goto(backend.url);
  backend.sessions.expireAccessTokens();
  await page.goto(address);
  await homepage.waitFor();

  // The settings open the same page. A link may not end a session by itself.
  await page.goto(`${new URL(page.url()).origin}/?link=dpq://logoutPage`);
  await page.getByTestId('customAlert_primary').click();
  await page.getByTestId('login_login').waitFor();
  await page.reload();
  await page.getByTestId('login_login').waitFor();
  expect(errors).toEqual([]);
});

test('logs out for good without a network', async () => {
  const {page, backend} = await openApp({language: 'en'});
  await signIn(page);
  const readKeychain = (name: string) => page.evaluate(key => sessionStorage.getItem(`keychain/${key}`), name);
  const refreshToken = (await readKeychain('refreshToken')) ?? '';
  await page.getByTestId('settings_tab').click();
  await page.getByTestId('settings_logout').click();
  await page.context().setOffline(true);
  await page.getByTestId('customAlert_primary').click();
  await page.getByTestId('login_login').waitFor();
  // The line is bad still when it is back.
  backend.fail({path: 'auth/logout', status: 503});
  await page.context().setOffline(false);
  await page.reload();
  await page.getByTestId('login_login').waitFor();
  expect(await page.getByTestId('manageBranch_scrollview').count()).toBe(0);
  while (await readKeychain('signOuts')) await page.waitForTimeout(50);
  expect(backend.sessions.refresh(refreshToken)).toBeUndefined();
});

test('asks nobody for a password while the gateway is away', async () => {
  const {page, backend} = await openApp({language: 'en'});
  await signIn(page);
  await page.waitForURL(home);
  backend.fail({path: 'auth/refresh-token', status: 503});
  await page.reload();
  await page.getByText('Connecting…').waitFor();
  expect(await page.getByTestId('login_email').count()).toBe(0);
  await page.getByTestId('manageBranch_scrollview').waitFor();
});

test('signs in by a one-time code', async () => {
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

test('asks for every consent that is due, once, and lets nobody past', async () => {
  const {page, backend} = await openApp({language: 'th', situation: 'consents-due'});
  // Whoever goes back while nothing lies below the terms comes to the page that was open before.
  await page.goto(`${page.url()}?again`);
  // The terms come first, also when the server tells of them last.
  backend.fail({operation: 'getUserConsents', delay: 500});
  const recover = backend.fail({path: 'web/terms-th', status: 503, times: 100});
  // The last question of a start, behind the home.
  const isStarted = page.waitForResponse(response => response.url().includes('namespaceQuery'));
  await page.getByTestId('login_email').fill('owner@example.com');
  await page.getByTestId('login_password').fill('merchant1');
  await page.getByTestId('login_login').click();

  const acceptTerms = page.getByTestId('termsCondition_accept');
  await acceptTerms.waitFor();
  // The home that loads behind the terms moves the browser's history, too, and two moves at once drop open requests.
  await isStarted;
  await page.goBack();
  // Nobody agrees to a server's error page.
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

  // Nobody waits for the answers to be saved.
  const [person] = backend.world.users;
  while (!Object.keys(person?.privacy ?? {}).length) await page.waitForTimeout(20);
  expect(person?.acceptedTerms).toEqual([11, 12]);
  expect(Object.values(person?.privacy ?? {}).map(({accepted}) => accepted)).toEqual([true, false, true]);
  await page.reload();
  await page.waitForURL(home);
});

test('chooses the kind of shop and the branch, and comes back to choose another', async () => {
  const {page, errors} = await openApp({language: 'th', situation: 'two-modes'});
  await page.getByTestId('login_email').fill('chain@example.com');
  await page.getByTestId('login_password').fill('merchant1');
  await page.keyboard.press('Enter');

  // Of this kind there is only one.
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

test('a home that failed to load comes at the next try, also without a fresh configuration', async () => {
  const {page, backend, errors} = await openApp({language: 'en'});
  backend.flags.set('dpq.omx-app.mainmenu-api-error-ui.allowed-version', '0.0.1');
  await page.reload();
  // The alerts ask for the shops, too, and again.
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

test('a press beside a small button or beside a text is meant for it', async () => {
  const {page} = await openApp();
  const pressAt = async (testId: string, above: number) => {
    // What has just appeared takes no press yet.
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
