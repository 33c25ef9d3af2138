import {execFileSync} from 'node:child_process';
import {accessSync, constants} from 'node:fs';
import path from 'node:path';

import {stop} from './packages.mjs';

const names = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable', 'chrome'];

function onPath() {
  for (const folder of (process.env.PATH ?? '').split(path.delimiter)) {
    for (const name of names) {
      const file = path.join(folder, name);
      try {
        accessSync(file, constants.X_OK);
        return file;
      } catch {}
    }
  }
}

const isRoot = process.getuid?.() === 0;

function installDebian(...packages) {
  if (!isRoot) return;
  console.log(`Installing ${packages.join(', ')} …`);
  try {
    execFileSync('apt-get', ['update', '-qq'], {stdio: 'ignore'});
    execFileSync('apt-get', ['install', '-y', '-qq', ...packages], {
      stdio: 'ignore',
      env: {...process.env, DEBIAN_FRONTEND: 'noninteractive'},
    });
  } catch {}
}

/** The browser of the tests: the setting CHROMIUM, else one on PATH, else Debian's package. */
export function findBrowser() {
  const found = process.env.CHROMIUM || onPath();
  if (found) return found;
  installDebian('chromium');
  return onPath() ?? stop('The browser tests need Chromium: install it, or name one in the setting CHROMIUM.');
}

/** The app brings its Thai and Latin font; the tests' screenshots also hold Chinese, and dishes drawn as emoji. */
export function findFonts() {
  const hasChinese = () => {
    try {
      return execFileSync('fc-list', [':lang=zh', 'family'], {encoding: 'utf8'}).trim() !== '';
    } catch {
      return false;
    }
  };
  if (hasChinese()) return;
  installDebian('fontconfig', 'fonts-noto-cjk', 'fonts-noto-color-emoji');
  if (!hasChinese())
    console.log('No font with Chinese letters is installed: Chinese texts show as boxes in the browser tests.');
}
