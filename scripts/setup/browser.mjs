import {execFileSync} from 'node:child_process';
import {existsSync} from 'node:fs';
import path from 'node:path';

import {stop} from './packages.mjs';

/** Where the browsers are that the tests can use. */
function places() {
  const {env, platform} = process;
  if (platform === 'darwin') {
    return ['Google Chrome', 'Chromium', 'Microsoft Edge'].map(
      name => `/Applications/${name}.app/Contents/MacOS/${name}`,
    );
  }
  if (platform === 'win32') {
    const folders = [env.PROGRAMFILES, env['PROGRAMFILES(X86)'], env.LOCALAPPDATA].filter(Boolean);
    return ['Google/Chrome/Application/chrome.exe', 'Microsoft/Edge/Application/msedge.exe'].flatMap(file =>
      folders.map(folder => path.join(folder, file)),
    );
  }
  const names = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable', 'chrome'];
  return (env.PATH ?? '').split(path.delimiter).flatMap(folder => names.map(name => path.join(folder, name)));
}

const installed = () => places().find(file => existsSync(file));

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

/** The browser of the tests: the setting CHROMIUM, else an installed one, else Debian's package. */
export function findBrowser() {
  const found = process.env.CHROMIUM || installed();
  if (found) return found;
  installDebian('chromium');
  return installed() ?? stop('The browser tests need Chromium: install it, or name one in the setting CHROMIUM.');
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
