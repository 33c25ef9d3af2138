import {spawn} from 'node:child_process';
import {createHash} from 'node:crypto';
import {once} from 'node:events';
import {existsSync, mkdirSync, readdirSync, readFileSync, rmSync, writeFileSync} from 'node:fs';
import path from 'node:path';
import {fileURLToPath} from 'node:url';

export const root = fileURLToPath(new URL('../..', import.meta.url));

/** Prints an error message, and ends the command. */
export function exitWithError(sentence) {
  console.error(sentence);
  process.exit(1);
}

/** True for the versions that React Native supports: see `engines` in its `package.json`. */
export function isNodeSupported(version) {
  const [major, minor, patch] = version.split('.').map(Number);
  if (major === 20) return minor > 19 || (minor === 19 && patch >= 4);
  if (major === 22) return minor >= 13;
  if (major === 24) return minor >= 3;
  return major > 24;
}

function checkNode() {
  const version = process.versions.node;
  if (!isNodeSupported(version)) {
    exitWithError(
      `This app needs Node 20 (from 20.19.4), 22 (from 22.13), or 24.3 and later; this is Node ${version}.`,
    );
  }
}

async function npm(...args) {
  const child = spawn('npm', args, {cwd: root, stdio: 'inherit', shell: process.platform === 'win32'});
  // Without this, npm would go on in the background, and block the next start.
  const stopInstalling = () => {
    child.kill('SIGKILL');
    process.exit(130);
  };
  process.once('SIGINT', stopInstalling).once('SIGTERM', stopInstalling);
  const [code] = await once(child, 'close');
  process.off('SIGINT', stopInstalling).off('SIGTERM', stopInstalling);
  return code === 0;
}

const packagesFolder = path.join(root, 'node_modules');
const installedHashFile = path.join(packagesFolder, '.installed');
const lockFile = path.join(root, '.cache/installing');

const read = file => (existsSync(file) ? readFileSync(file, 'utf8') : '');

function hash(...files) {
  const sum = createHash('sha256');
  for (const file of files) sum.update(readFileSync(path.join(root, file)));
  return sum.digest('hex');
}

function isRunning(id) {
  try {
    return process.kill(id, 0);
  } catch {
    return false;
  }
}

/** Waits until no other command installs packages. */
async function takeLock() {
  mkdirSync(path.dirname(lockFile), {recursive: true});
  for (;;) {
    try {
      return writeFileSync(lockFile, String(process.pid), {flag: 'wx'});
    } catch {
      if (isRunning(Number(read(lockFile)))) await new Promise(resolve => setTimeout(resolve, 500));
      else rmSync(lockFile, {force: true});
    }
  }
}

async function install(wanted, patches) {
  console.log('Installing packages …');
  // After a complete installation, "install" only updates what has changed. But patches need the original packages, so
  // a changed patch needs "ci".
  const isComplete = existsSync(path.join(packagesFolder, '.package-lock.json'));
  const hasOldPatches = existsSync(installedHashFile) && !read(installedHashFile).endsWith(patches);
  const command = isComplete && !hasOldPatches ? 'install' : 'ci';
  // By default, npm waits more than a minute before it tries again without a network.
  const retryOptions = ['--fetch-retry-mintimeout=1000', '--fetch-retry-maxtimeout=5000'];
  if (!(await npm(command, '--no-audit', '--no-fund', '--loglevel=error', ...retryOptions))) {
    exitWithError(`The packages could not be installed: "npm ${command}" failed, see its message above.`);
  }
  writeFileSync(installedHashFile, wanted);
}

/** Installs the packages when they are missing, or when the lock file or a patch has changed since. */
export async function installPackages() {
  checkNode();
  const patches = hash(...readdirSync(path.join(root, 'patches')).map(name => `patches/${name}`));
  const wanted = `${hash('package-lock.json')} ${patches}`;
  if (read(installedHashFile) === wanted) return;
  await takeLock();
  if (read(installedHashFile) !== wanted) await install(wanted, patches);
  rmSync(lockFile);
}

/** Starts the command of an installed package. */
export const start = (program, args, options) =>
  spawn(path.join('node_modules/.bin', program), args, {cwd: root, shell: process.platform === 'win32', ...options});
