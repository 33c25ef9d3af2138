// npm test            everything, as CI runs it
// npm test -- FOLDER  the tests of one folder (or file)
import path from 'node:path';

import {findBrowser, installBrowser} from './setup/browser.mjs';
import {check, checkCode, counts, projects, runJest} from './setup/checks.mjs';
import {installPackages, root} from './setup/packages.mjs';
import {checkNativeProjects, checkPhoneBundles} from './setup/phoneChecks.mjs';

const wanted = process.argv.slice(2);
const isInside = (file, folder) => !path.relative(folder, file).startsWith('..');
/** True if the command names this folder, or a file in it. */
const isWanted = folder => wanted.some(name => isInside(path.resolve(root, name), path.join(root, folder)));

const needsBrowser = !wanted.length || isWanted('e2e');
await Promise.all([installPackages(), needsBrowser && installBrowser()]);
const CHROMIUM = needsBrowser ? findBrowser() : undefined;

const bundleForBrowser = () =>
  check('bundle for the browser', 'expo', ['export', '--platform', 'web', '--output-dir', 'dist/web']);

async function testLogicAndScreens() {
  const both = projects(['logic', 'screens']);
  // The home imports code from all features. If its tests ran with the others, each process would compile all that at
  // the same time. "(?!…)": the project itself may be in a folder "/src/home".
  const homeTests = '/src/home/(?!.*/src/)';
  await runJest('home', [homeTests, '--maxWorkers=2', ...both]);
  await runJest('logic and screens', [`^(?!.*${homeTests})`, ...both]);
}

async function checkEverything() {
  const phones = Promise.all([checkNativeProjects(), checkPhoneBundles()]);
  const [isBundled] = await Promise.all([
    bundleForBrowser(),
    checkCode(),
    check('package versions', 'expo', ['install', '--check']),
    testLogicAndScreens(),
  ]);
  if (isBundled) await runJest('browser', projects(['browser']), {env: {CHROMIUM}});
  await phones;
}

if (isWanted('e2e')) {
  // The browser tests use the last bundle, which may be old. So build a new one, unless WEB_BUNDLE names a folder.
  if (process.env.WEB_BUNDLE || (await bundleForBrowser())) {
    await runJest('tests', [...wanted, ...projects(['browser', 'logic', 'screens'])], {env: {CHROMIUM}});
  }
} else if (isWanted('scripts/phones')) {
  await checkPhoneBundles();
} else if (wanted.length) {
  await runJest('tests', [...wanted, ...projects(['logic', 'screens'])]);
} else {
  await checkEverything();
}

const {passed, failed} = counts;
console.log(`${passed} passed, ${failed} failed`);
process.exit(failed || !passed ? 1 : 0);
