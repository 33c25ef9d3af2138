/*
 * Signs in every user of a situation at the same time, each on a separate device, and checks that
 * the page still runs scripts after some seconds at home. Each attempt yields the email with a
 * result, so a failure names the users whose app is stuck.
 */
import {openApp, signIn} from './browser';

/** Milliseconds to wait at home. A fault in the popups that open there could make the app navigate endlessly. */
const SETTLING_TIME = 4000;

test.each(['expired-password', 'money-matters', 'news'])(
  "the app still responds some seconds after each user's sign-in (%s)",
  async situation => {
    const {page, backend, errors} = await openApp({situation});
    const tryApp = async (email: string | null) => {
      // A new context shares no storage with the others, but the same browser, so its requests
      // still reach this test's backend.
      const device = await page.context().browser()?.newContext();
      const ownPage = await device?.newPage();
      if (!ownPage || !email) throw new Error('Nobody to sign in');
      // Slow, since all users start at the same time.
      ownPage.setDefaultTimeout(120_000);
      ownPage.on('pageerror', error => errors.push(`${email}: ${error}`));
      await ownPage.goto(page.url());
      await signIn(ownPage, email);
      await ownPage.getByTestId('login_login').waitFor({state: 'detached'});
      const timeout = new Promise<string>(resolve => setTimeout(resolve, 120_000, 'is stuck'));
      const isAtHome = ownPage
        .waitForURL(address => !address.pathname.endsWith('/mainMenu'))
        .then(() => ownPage.waitForTimeout(SETTLING_TIME));
      // A script can't run while the page is busy in an endless loop, and evaluate has no time
      // limit of its own. Hence the race against the timer.
      const response = isAtHome.then(() => ownPage.evaluate(() => 'responds'));
      return [email, await Promise.race([response, timeout])];
    };
    const emails = backend.world.users.map(({email}) => email);
    expect(await Promise.all(emails.map(tryApp))).toEqual(emails.map(email => [email, 'responds']));
    expect(errors).toEqual([]);
  },
);
