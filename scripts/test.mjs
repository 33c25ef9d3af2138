// npm test            everything, as CI runs it
// npm test -- FOLDER  the tests of one folder (or file)
import {spawn} from 'node:child_process';
import {cpSync, mkdirSync, readFileSync, rmSync, symlinkSync} from 'node:fs';
import path from 'node:path';

import {findBrowser, findFonts} from './setup/browser.mjs';
import {installPackages, root} from './setup/packages.mjs';

installPackages();

const wanted = process.argv.slice(2);
const results = path.join(root, '.cache/test-results');
mkdirSync(results, {recursive: true});
let passed = 0;
let failed = 0;

function run(command, args, env) {
  return new Promise(resolve => {
    const child = spawn(path.join(root, 'node_modules/.bin', command), args, {
      cwd: root,
      env: {...process.env, EXPO_NO_TELEMETRY: '1', EXPO_OFFLINE: '1', CI: '1', ...env},
    });
    let output = '';
    child.stdout.on('data', data => (output += data));
    child.stderr.on('data', data => (output += data));
    child.on('error', error => resolve({ok: false, output: String(error)}));
    child.on('close', code => resolve({ok: code === 0, output}));
  });
}

const seconds = since => `${((Date.now() - since) / 1000).toFixed(0)} s`;

/** One check that counts as one test. */
async function check(name, command, args, env) {
  const start = Date.now();
  const {ok, output} = await run(command, args, env);
  if (ok) passed++;
  else failed++;
  console.log(`${ok ? '✓' : '✗'} ${name} (${seconds(start)})`);
  if (!ok) console.log(output.trimEnd());
  return ok;
}

/** A run of jest, whose tests count one by one. */
async function tests(name, args, env) {
  const start = Date.now();
  const file = path.join(results, `${name.replaceAll(' ', '-')}.json`);
  rmSync(file, {force: true});
  const {ok, output} = await run('jest', ['--json', `--outputFile=${file}`, '--testLocationInResults', ...args], env);
  let report;
  try {
    report = JSON.parse(readFileSync(file, 'utf8'));
  } catch {
    failed++;
    console.log(`✗ ${name} did not run\n${output.trimEnd()}`);
    return;
  }
  // A file that doesn't even load has no tests to count.
  const broken = report.testResults.filter(
    result => result.status === 'failed' && result.assertionResults.length === 0,
  );
  const failures = report.numFailedTests + broken.length;
  passed += report.numPassedTests;
  failed += failures || (ok ? 0 : 1);
  console.log(
    `${failures || !ok ? '✗' : '✓'} ${name}: ${report.numPassedTests} passed, ${failures} failed (${seconds(start)})`,
  );
  for (const result of report.testResults) if (result.status === 'failed') console.log(result.message);
  if (!failures && !ok) console.log(output.trimEnd());
}

// Comes last: jest takes whatever follows for another project.
const projects = names => ['--selectProjects', ...names];
const bundle = platform =>
  check(`bundle for ${platform}`, 'expo', ['export', '--platform', platform, '--output-dir', `dist/${platform}`]);

/** The native projects are made of a copy: whoever builds for a phone has projects of their own in the folder. */
function copyForPhones() {
  const copy = path.join(root, '.cache/phones');
  rmSync(copy, {recursive: true, force: true});
  for (const name of ['app.config.ts', 'assets', 'index.ts', 'package.json', 'plugins']) {
    cpSync(path.join(root, name), path.join(copy, name), {recursive: true});
  }
  symlinkSync(path.join(root, 'node_modules'), path.join(copy, 'node_modules'), 'junction');
  return copy;
}

if (wanted.some(name => path.relative(root, path.resolve(root, name)).startsWith('e2e'))) {
  const CHROMIUM = findBrowser();
  // A browser runs the app as it was last bundled, which may be long ago.
  if (process.env.WEB_BUNDLE || (await bundle('web'))) {
    await tests('tests', [...wanted, ...projects(['browser', 'logic', 'screens'])], {CHROMIUM});
  }
} else if (wanted.length) {
  await tests('tests', [...wanted, ...projects(['logic', 'screens'])]);
} else {
  findFonts();
  const CHROMIUM = findBrowser();
  await Promise.all([
    check('types for phones', 'tsc', ['--noEmit']),
    check('types for the browser', 'tsc', ['--noEmit', '-p', 'tsconfig.web.json']),
    check('lint', 'oxlint', ['--deny-warnings']),
    check('format', 'biome', ['check', '.']),
    check('package versions', 'expo', ['install', '--check']),
  ]);
  const copy = copyForPhones();
  const native = platform =>
    check(`native project for ${platform}`, 'expo', ['prebuild', copy, '--no-install', '--platform', platform]);
  const [, web] = await Promise.all([tests('logic and screens', projects(['logic', 'screens'])), bundle('web')]);
  const phones = (async () => {
    await bundle('android');
    await bundle('ios');
    await native('android');
    await native('ios');
  })();
  if (web) await tests('browser', projects(['browser']), {CHROMIUM});
  await phones;
}

console.log(`${passed} passed, ${failed} failed`);
process.exit(failed || !passed ? 1 : 0);
