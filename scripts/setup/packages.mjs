import {spawnSync} from 'node:child_process';
import {createHash} from 'node:crypto';
import {existsSync, readFileSync, writeFileSync} from 'node:fs';
import path from 'node:path';
import {fileURLToPath} from 'node:url';

export const root = fileURLToPath(new URL('../..', import.meta.url));

/** Ends the command with one sentence that says what is missing. */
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

/** Installs the packages when they are missing or the lock file has changed since. */
export function installPackages() {
  checkNode();
  const stamp = path.join(root, 'node_modules/.installed');
  const lock = createHash('sha256')
    .update(readFileSync(path.join(root, 'package-lock.json')))
    .digest('hex');
  if (existsSync(stamp) && readFileSync(stamp, 'utf8') === lock) return;
  console.log('Installing packages …');
  const isDone = command => {
    const options = {cwd: root, stdio: 'inherit', shell: process.platform === 'win32'};
    return spawnSync('npm', [command, '--no-audit', '--no-fund', '--loglevel=error'], options).status === 0;
  };
  // On top of what is there already, npm only adds what changed. A package that was changed by hand takes no patch.
  if (!(existsSync(path.dirname(stamp)) && isDone('install')) && !isDone('ci')) {
    stop('The packages could not be installed: see the message of npm above.');
  }
  writeFileSync(stamp, lock);
}
