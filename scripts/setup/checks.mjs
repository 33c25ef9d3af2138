import {mkdirSync, readFileSync, rmSync} from 'node:fs';
import {setPriority} from 'node:os';
import path from 'node:path';

import {root, start} from './packages.mjs';

/** The results of all checks and tests so far. */
export const counts = {passed: 0, failed: 0};

const results = path.join(root, '.cache/test-results');

/** Lines in which jest names a test or process that doesn't end. They are printed at once, all others at the end. */
const hangWarnings = /.*(Still running after|Jest did not exit).*/g;

function run(program, args, {env, isLowPriority} = {}) {
  return new Promise(resolve => {
    const child = start(program, args, {
      // Don't load the release's settings from `.env` files: they would connect the tests to the real platform.
      env: {...process.env, EXPO_NO_DOTENV: '1', EXPO_NO_TELEMETRY: '1', EXPO_OFFLINE: '1', CI: '1', ...env},
    });
    if (isLowPriority && child.pid) setPriority(child.pid, 10);
    let output = '';
    child.stdout.on('data', data => (output += data));
    child.stderr.on('data', data => {
      output += data;
      for (const [line] of String(data).matchAll(hangWarnings)) console.log(line);
    });
    child.on('error', error => resolve({ok: false, output: String(error)}));
    child.on('close', (code, signal) => {
      if (signal) output += `\n${program} was ended by ${signal}`;
      resolve({ok: code === 0, output});
    });
  });
}

const seconds = since => `${((Date.now() - since) / 1000).toFixed(0)} s`;

/** Runs a command, which counts as one test. `isLowPriority`: other commands get the processor first. */
export async function check(name, program, args, options) {
  const begin = Date.now();
  const {ok, output} = await run(program, args, options);
  if (ok) counts.passed++;
  else counts.failed++;
  console.log(`${ok ? '✓' : '✗'} ${name} (${seconds(begin)})`);
  if (!ok) console.log(output.trimEnd());
  return ok;
}

/** Checks types, lint and format. */
export const checkCode = () =>
  Promise.all([
    check('types for phones', 'tsc', ['--noEmit']),
    check('types for the browser', 'tsc', ['--noEmit', '-p', 'tsconfig.web.json']),
    check('lint', 'oxlint', ['--deny-warnings']),
    check('format', 'biome', ['check', '.']),
  ]);

// Without a limit, each process of jest keeps gigabytes of garbage, and two runs at a time would use up the memory.
const memory = '--max-old-space-size=1200';

/** Runs jest, and counts its tests. */
export async function runJest(name, args, {env, ...options} = {}) {
  const begin = Date.now();
  const file = path.join(results, `${name.replaceAll(' ', '-')}.json`);
  mkdirSync(results, {recursive: true});
  rmSync(file, {force: true});
  const reporting = ['--json', `--outputFile=${file}`, '--testLocationInResults'];
  const NODE_OPTIONS = [memory, process.env.NODE_OPTIONS].filter(Boolean).join(' ');
  const {ok, output} = await run('jest', [...reporting, ...args], {...options, env: {NODE_OPTIONS, ...env}});
  let report;
  try {
    report = JSON.parse(readFileSync(file, 'utf8'));
  } catch {
    counts.failed++;
    console.log(`✗ ${name} did not run\n${output.trimEnd()}`);
    return;
  }
  const failedFiles = report.testResults.filter(({status}) => status === 'failed');
  // A file also fails if it can't be loaded, or by an error outside its tests. This counts as one failure.
  const broken = failedFiles.filter(({assertionResults}) => !assertionResults.some(({status}) => status === 'failed'));
  const failures = report.numFailedTests + broken.length;
  counts.passed += report.numPassedTests;
  counts.failed += failures || (ok ? 0 : 1);
  console.log(
    `${failures || !ok ? '✗' : '✓'} ${name}: ${report.numPassedTests} passed, ${failures} failed (${seconds(begin)})`,
  );
  for (const result of failedFiles) console.log(`${path.relative(root, result.name)}\n${result.message}`);
  if (!failures && !ok) console.log(`No test failed, but jest did:\n${output.trimEnd()}`);
}

// These arguments have to come last: jest takes any argument after them for the name of a project.
export const projects = names => ['--selectProjects', ...names];
