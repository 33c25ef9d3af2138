import {execFileSync, spawn} from 'node:child_process';
import {once} from 'node:events';
import {existsSync} from 'node:fs';
import path from 'node:path';

import {exitWithError} from './packages.mjs';

/** Returns the paths at which a browser for the tests may be installed. */
function getPaths() {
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

const findInstalledBrowser = () => getPaths().find(file => existsSync(file));

function hasChineseFont() {
  // macOS and Windows come with Chinese fonts, but without `fc-list`.
  if (['darwin', 'win32'].includes(process.platform)) return true;
  try {
    return execFileSync('fc-list', [':lang=zh', 'family'], {encoding: 'utf8'}).trim() !== '';
  } catch {
    return false;
  }
}

/** Installs a missing browser and fonts, if this is Debian and the user is root. */
export async function installBrowser() {
  const missing = [];
  if (!process.env.CHROMIUM && !findInstalledBrowser()) missing.push('chromium');
  // The app contains its Thai and Latin font. The tests' screenshots also have Chinese texts, and emoji as pictures of
  // dishes.
  if (!hasChineseFont()) missing.push('fontconfig', 'fonts-noto-cjk', 'fonts-noto-color-emoji');
  if (!missing.length || process.getuid?.() !== 0) return;
  console.log(`Installing ${missing.join(', ')} …`);
  const options = {stdio: 'ignore', env: {...process.env, DEBIAN_FRONTEND: 'noninteractive'}};
  try {
    await once(spawn('apt-get', ['update', '-qq'], options), 'close');
    await once(spawn('apt-get', ['install', '-y', '-qq', ...missing], options), 'close');
  } catch {}
}

/** Returns the path of the tests' browser: from the variable CHROMIUM, or an installed one. */
export function findBrowser() {
  if (!hasChineseFont())
    console.log('No font with Chinese letters is installed: Chinese texts show as boxes in the browser tests.');
  const {CHROMIUM} = process.env;
  if (CHROMIUM && !existsSync(CHROMIUM))
    exitWithError(`The setting CHROMIUM names ${CHROMIUM}: there is no such file.`);
  return (
    CHROMIUM ||
    findInstalledBrowser() ||
    exitWithError('The browser tests need Chromium: install it, or name one in the setting CHROMIUM.')
  );
}
