// npm test            everything, as CI runs it
// npm test -- FOLDER  the tests of one folder (or file)
import {cpSync, mkdirSync, readFileSync, rmSync, symlinkSync} from 'node:fs';
import {setPriority} from 'node:os';
import path from 'node:path';

import {findBrowser, installBrowser} from './setup/browser.mjs';
import {installPackages, root, start} from './setup/packages.mjs';

const wanted = process.argv.slice(2);
const isInside = (file, folder) => !path.relative(folder, file).startsWith('..');
/** True if the command names this folder, or a file in it. */
const isWanted = folder => wanted.some(name => isInside(path.resolve(root, name), path.join(root, folder)));

const needsBrowser = !wanted.length || isWanted('e2e');
await Promise.all([installPackages(), needsBrowser && installBrowser()]);
const CHROMIUM = needsBrowser ? findBrowser() : undefined;

const results = path.join(root, '.cache/test-results');
mkdirSync(results, {recursive: true});
let passed = 0;
let failed = 0;

function run(program, args, {env, isLowPriority} = {}) {
  return new Promise(resolve => {
    const child = start(program, args, {
      // Don't load the release's settings from `.env` files: they would connect the tests to the real platform.
      env: {...process.env, EXPO_NO_DOTENV: '1', EXPO_NO_TELEMETRY: '1', EXPO_OFFLINE: '1', CI: '1', ...env},
    });
    if (isLowPriority && child.pid) setPriority(child.pid, 10);
    let output = '';
    child.stdout.on('data', data => (output += data));
    child.stderr.on('data', data => (output += data));
    child.on('error', error => resolve({ok: false, output: String(error)}));
    child.on('close', code => resolve({ok: code === 0, output}));
  });
}

const seconds = since => `${((Date.now() - since) / 1000).toFixed(0)} s`;

/** Runs a command, which counts as one test. `isLowPriority`: other commands get the processor first. */
async function check(name, program, args, options) {
  const begin = Date.now();
  const {ok, output} = await run(program, args, options);
  if (ok) passed++;
  else failed++;
  console.log(`${ok ? '✓' : '✗'} ${name} (${seconds(begin)})`);
  if (!ok) console.log(output.trimEnd());
  return ok;
}

// Without a limit, each process of jest keeps gigabytes of garbage, and two runs at a time would use up the memory.
const memory = '--max-old-space-size=1200';

/** Runs jest, and counts its tests. */
async function runJest(name, args, {env, ...options} = {}) {
  const begin = Date.now();
  const file = path.join(results, `${name.replaceAll(' ', '-')}.json`);
  rmSync(file, {force: true});
  const reporting = ['--json', `--outputFile=${file}`, '--testLocationInResults'];
  const NODE_OPTIONS = [memory, process.env.NODE_OPTIONS].filter(Boolean).join(' ');
  const {ok, output} = await run('jest', [...reporting, ...args], {...options, env: {NODE_OPTIONS, ...env}});
  let report;
  try {
    report = JSON.parse(readFileSync(file, 'utf8'));
  } catch {
    failed++;
    console.log(`✗ ${name} did not run\n${output.trimEnd()}`);
    return;
  }
  // A test file that can't be loaded has no tests, but counts as a failure.
  const broken = report.testResults.filter(
    result => result.status === 'failed' && result.assertionResults.length === 0,
  );
  const failures = report.numFailedTests + broken.length;
  passed += report.numPassedTests;
  failed += failures || (ok ? 0 : 1);
  console.log(
    `${failures || !ok ? '✗' : '✓'} ${name}: ${report.numPassedTests} passed, ${failures} failed (${seconds(begin)})`,
  );
  for (const result of report.testResults) if (result.status === 'failed') console.log(result.message);
  if (!failures && !ok) console.log(output.trimEnd());
}

// These arguments have to come last: jest takes any argument after them for the name of a project.
const projects = names => ['--selectProjects', ...names];
const bundleForBrowser = () =>
  check('bundle for the browser', 'expo', ['export', '--platform', 'web', '--output-dir', 'dist/web']);

/** Creates the native projects from a copy, since the developer may have native projects in the folder itself. */
function copyForPhones() {
  const copy = path.join(root, '.cache/phones');
  rmSync(copy, {recursive: true, force: true});
  for (const name of ['app.config.ts', 'assets', 'index.ts', 'package.json', 'plugins']) {
    cpSync(path.join(root, name), path.join(copy, name), {recursive: true});
  }
  symlinkSync(path.join(root, 'node_modules'), path.join(copy, 'node_modules'), 'junction');
  return copy;
}

const hermesFolder = {darwin: 'osx-bin', linux: 'linux64-bin', win32: 'win64-bin'}[process.platform];
/** The path begins at `node_modules/.bin`, as for all programs. */
const hermesCompiler = `../hermes-compiler/hermesc/${hermesFolder}/hermesc`;

// These checks are only about phones. They use the time in which the tests leave the processor idle.
const lowPriority = {isLowPriority: true};
const platforms = ['android', 'ios'];

async function checkNativeProjects() {
  const copy = copyForPhones();
  for (const platform of platforms) {
    const args = ['prebuild', copy, '--no-install', '--platform', platform];
    await check(`native project for ${platform}`, 'expo', args, lowPriority);
  }
}

async function checkPhoneBundles() {
  const output = 'dist/phones';
  const asPlainScript = ['--no-minify', '--no-bytecode', '--output-dir', output];
  const exported = ['export', ...platforms.flatMap(platform => ['--platform', platform]), ...asPlainScript];
  if (!(await check('bundles for phones', 'expo', exported, lowPriority))) return;
  const {fileMetadata} = JSON.parse(readFileSync(path.join(root, output, 'metadata.json'), 'utf8'));
  const engines = platforms.map(platform => {
    // Hermes, the engine of phones, refuses some scripts that run elsewhere. `-O0` skips slow steps that find no error.
    const script = `${output}/${fileMetadata[platform].bundle}`;
    const compile = ['-O0', '-w', '-emit-binary', '-out', `${output}/${platform}.hbc`, script];
    return check(`engine of ${platform}`, hermesCompiler, compile, lowPriority);
  });
  await Promise.all([...engines, runJest('phones', projects(['phones']), lowPriority)]);
}

async function testLogicAndScreens() {
  const both = projects(['logic', 'screens']);
  // The home imports code from all features. If its tests ran with the others, each process would compile all that at
  // the same time. "(?!…)": the project itself may be in a folder "/src/home".
  const homeTests = '/src/home/(?!.*/src/)';
  await runJest('home', [homeTests, '--maxWorkers=2', ...both]);
  await runJest('logic and screens', [`^(?!.*${homeTests})`, ...both]);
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
  const phones = Promise.all([checkNativeProjects(), checkPhoneBundles()]);
  const [isBundled] = await Promise.all([
    bundleForBrowser(),
    check('types for phones', 'tsc', ['--noEmit']),
    check('types for the browser', 'tsc', ['--noEmit', '-p', 'tsconfig.web.json']),
    check('lint', 'oxlint', ['--deny-warnings']),
    check('format', 'biome', ['check', '.']),
    check('package versions', 'expo', ['install', '--check']),
    testLogicAndScreens(),
  ]);
  if (isBundled) await runJest('browser', projects(['browser']), {env: {CHROMIUM}});
  await phones;
}

console.log(`${passed} passed, ${failed} failed`);
process.exit(failed || !passed ? 1 : 0);
