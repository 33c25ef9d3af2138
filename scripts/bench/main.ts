import {findBrowser, installBrowser} from '../setup/browser.mjs';
import {measureAlerts} from './alerts';
import {bundle} from './bundle';
import {measureGraphql} from './graphql';
import {measureHome} from './home';
import {measureMenu} from './menu';
import {measureRest} from './rest';
import {measureStart} from './start';

/** Prints a ratio. If it is above its limit, the command fails at the end. */
function print(title: string, ratio: number, limit = Number.POSITIVE_INFINITY) {
  const isTooMuch = ratio > limit;
  console.log(`${ratio.toFixed(2).padStart(7)}  ${title}${isTooMuch ? `: TOO MUCH, the limit is ${limit}` : ''}`);
  if (isTooMuch) process.exitCode = 1;
}

async function main() {
  await installBrowser();
  process.env.CHROMIUM = findBrowser();
  // "The bare thing": without the app, or with less data.
  console.log('Each figure is a ratio, measured against the bare thing in the same run.\n');

  print('a REST call, against a bare fetch', await measureRest());
  print('a GraphQL call, against a bare fetch', await measureGraphql());

  const alerts = await measureAlerts();
  print('a burst of 1,000 order events, against a bare client that only receives them', alerts.burst);
  print('from publish to sound and toast, against bare receipt', alerts.alert);
  print('one event with 500 orders in the inbox, against 5', alerts.inbox);
  print('memory after 10,000 events, against after 1,000', alerts.memory);

  const app = await bundle('.', 'app');
  const start = await measureStart(app);
  print('time until the first screen answers a press, against an empty app', start.time, 2);
  print('script loaded until then, against an empty app', start.script, 2.1);

  print('time until a home with everything to tell answers a press, against a quiet one', await measureHome(app));

  const menu = await measureMenu(app);
  print('switching one dish off and on among 1,000, against 20', menu.change);
  print('from a key to the dishes it finds among 1,000, against the pause that waits for the next key', menu.search);
  process.exit();
}

main().catch(error => {
  console.error(error);
  process.exit(1);
});
