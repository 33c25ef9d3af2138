import {cpSync, readFileSync, rmSync, symlinkSync} from 'node:fs';
import path from 'node:path';

import {check, projects, runJest} from './checks.mjs';
import {root} from './packages.mjs';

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

export async function checkNativeProjects() {
  const copy = copyForPhones();
  for (const platform of platforms) {
    const args = ['prebuild', copy, '--no-install', '--platform', platform];
    await check(`native project for ${platform}`, 'expo', args, lowPriority);
  }
}

export async function checkPhoneBundles() {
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
