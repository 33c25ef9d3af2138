import {spawn} from 'node:child_process';
import {createHash} from 'node:crypto';
import {once} from 'node:events';
import {existsSync, mkdirSync, readdirSync, readFileSync, rmSync, writeFileSync} from 'node:fs';
import path from 'node:path';
import {fileURLToPath} from 'node:url';

export const root = fileURLToPath(new URL('../..', import.meta.url));

/** Prints an error message, and ends the command. */
export function stop(sentence) {
  console.error(sentence);
  process.exit(1);
}

function checkNode() {
  const [major, minor] = process.versions.node.split('.').map(Number);
  if (major < 20 || (major === 20 && minor < 19)) {
    stop(`This app needs Node 20.19 or later; this is Node ${process.versions.node}.`);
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

const folder = path.join(root, 'node_modules');
const stamp = path.join(folder, '.installed');
const lock = path.join(root, '.cache/installing');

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
  mkdirSync(path.dirname(lock), {recursive: true});
  for (;;) {
    try {
      return writeFileSync(lock, String(process.pid), {flag: 'wx'});
    } catch {
      if (isRunning(Number(read(lock)))) await new Promise(resolve => setTimeout(resolve, 500));
      else rmSync(lock, {force: true});
    }
  }
}

async function install(wanted, patches) {
  console.log('Installing packages …');
  // After a complete installation, "install" only updates what has changed. But patches need the original packages, so
  // a changed patch needs "ci".
  const isComplete = existsSync(path.join(folder, '.package-lock.json'));
  const hasOldPatches = existsSync(stamp) && !read(stamp).endsWith(patches);
  const command = isComplete && !hasOldPatches ? 'install' : 'ci';
  // By default, npm waits more than a minute before it tries again without a network.
  const retryOptions = ['--fetch-retry-mintimeout=1000', '--fetch-retry-maxtimeout=5000'];
  if (!(await npm(command, '--no-audit', '--no-fund', '--loglevel=error', ...retryOptions))) {
    stop(`The packages could not be installed: "npm ${command}" failed, see its message above.`);
  }
  writeFileSync(stamp, wanted);
}

/** Installs the packages when they are missing, or when the lock file or a patch has changed since. */
export async function installPackages() {
  checkNode();
  const patches = hash(...readdirSync(path.join(root, 'patches')).map(name => `patches/${name}`));
  const wanted = `${hash('package-lock.json')} ${patches}`;
  if (read(stamp) === wanted) return;
  await takeLock();
  if (read(stamp) !== wanted) await install(wanted, patches);
  rmSync(lock);
}

/** Starts the command of an installed package. */
export const start = (program, args, options) =>
  spawn(path.join('node_modules/.bin', program), args, {cwd: root, shell: process.platform === 'win32', ...options});
