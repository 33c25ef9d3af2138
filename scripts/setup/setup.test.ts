import {execFileSync} from 'node:child_process';

/** Runs a script that can import the modules of this folder, and returns its output. It finds no other programs. */
const run = (script: string) =>
  execFileSync(process.execPath, ['--input-type=module', '--eval', script], {
    cwd: __dirname,
    env: {...process.env, PATH: '', CHROMIUM: process.execPath},
    encoding: 'utf8',
  });

test('the setup accepts the Node versions that the packages support', () => {
  const supported = ['20.19.4', '20.20.0', '22.13.0', '24.3.0', '25.0.0'];
  const others = ['18.20.8', '20.19.3', '21.7.3', '22.12.0', '23.11.1', '24.2.0'];
  const versions = JSON.stringify([...supported, ...others]);
  const output = run(`
    import {isNodeSupported} from './packages.mjs';
    console.log(JSON.stringify(${versions}.filter(isNodeSupported)));
  `);
  expect(JSON.parse(output)).toEqual(supported);
});

test.each([
  ['linux', true],
  ['darwin', false],
  ['win32', false],
])('without `fc-list`, the tests on %s warn of missing Chinese letters: %s', (platform, isWarned) => {
  const output = run(`
    import {findBrowser} from './browser.mjs';
    Object.defineProperty(process, 'platform', {value: '${platform}'});
    findBrowser();
  `);
  expect(output.includes('No font with Chinese letters')).toBe(isWarned);
});
