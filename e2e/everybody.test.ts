import {openApp, signIn} from './browser';

/** For what comes by itself once somebody is home, and might send itself away and back for ever. */
const AT_HOME = 4000;

test.each(['expired-password', 'money-matters', 'news'])(
  'whoever signs in can still use the app some seconds later (%s)',
  async situation => {
    const {page, backend, errors} = await openApp({situation});
    const usesApp = async (email: string | null) => {
      const device = await page.context().browser()?.newContext();
      const own = await device?.newPage();
      if (!own || !email) throw new Error('Nobody to sign in');
      // All of them start at once.
      own.setDefaultTimeout(120_000);
      own.on('pageerror', error => errors.push(`${email}: ${error}`));
      await own.goto(page.url());
      await signIn(own, email);
      await own.getByTestId('login_login').waitFor({state: 'detached'});
      const standsStill = new Promise<string>(resolve => setTimeout(resolve, 120_000, 'stands still'));
      const home = own
        .waitForURL(address => !address.pathname.endsWith('/mainMenu'))
        .then(() => own.waitForTimeout(AT_HOME));
      const answer = home.then(() => own.evaluate(() => 'answers'));
      return [email, await Promise.race([answer, standsStill])];
    };
    const everybody = backend.world.users.map(({email}) => email);
    expect(await Promise.all(everybody.map(usesApp))).toEqual(everybody.map(email => [email, 'answers']));
    expect(errors).toEqual([]);
  },
);
