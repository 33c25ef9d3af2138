/**
 * Draws tables of each role's permissions, for shops with and without the point-of-sale system. Run it after you have
 * changed permissions: `CHROMIUM=/usr/bin/chromium npx tsx backend/world/pictures/makeRoles.ts`.
 */
import {readFileSync} from 'node:fs';
import {join} from 'node:path';

import {chromium} from 'playwright-core';

import {permissionGroups, systemRoles} from '../permissions';

/** Groups that only the point-of-sale system has. */
const ofPos = ['Inventory', 'In the shop'];

/**
 * The font goes into the page as base64, so the page needs neither an installed Thai font nor
 * access to files.
 */
const font = readFileSync(require.resolve('@expo-google-fonts/sarabun/400Regular/Sarabun_400Regular.ttf'));
const style = `@font-face {font-family: Sarabun; src: url(data:font/ttf;base64,${font.toString('base64')})}
body {margin: 0; padding: 16px; font: 15px/1.4 Sarabun} table {width: 100%; border-collapse: collapse}
td, th {padding: 3px 4px; border-bottom: 1px solid #ddd; text-align: center} td:first-child {text-align: left}
th {color: #e65100} .group td {background: #fff3e0; font-weight: bold} small {color: #777}`;

const roles = Object.entries(systemRoles);
const row = (code: string, english: string, thai: string) => {
  // One cell for each role, in the order of `roles`. The header in `table` has the same order,
  // which keeps the marks under the right names. End tags of cells and rows are left out, since
  // HTML parsers add them.
  const marks = roles.map(([, permissions]) => `<td>${permissions.includes(code) ? '✓' : ''}`);
  return `<tr><td>${thai} <small>${english}</small>${marks.join('')}`;
};

const table = (hasPos: boolean) => {
  const groups = permissionGroups.filter(({titleEN}) => hasPos || !ofPos.includes(titleEN));
  const rows = groups.map(
    ({titleEN, titleTH, permissions}) =>
      `<tr class="group"><td colspan="${roles.length + 1}">${titleTH} · ${titleEN}` +
      permissions.map(({code, descEN, descTH}) => row(code, descEN, descTH)).join(''),
  );
  // The empty first heading stands above the permissions' names: with four roles, a row has five
  // cells, as in the `colspan` of the group rows.
  return `<style>${style}</style><table><tr><th>${roles.map(([name]) => `<th>${name}`).join('')}${rows.join('')}</table>`;
};

async function draw() {
  const browser = await chromium.launch({executablePath: process.env.CHROMIUM});
  const page = await browser.newPage({viewport: {width: 800, height: 800}});
  for (const [name, hasPos] of [
    ['role-permissions', false],
    ['role-permissions-pos', true],
  ] as const) {
    await page.setContent(table(hasPos));
    // Fonts load asynchronously, so an earlier screenshot could show a fallback font.
    await page.evaluate('document.fonts.ready');
    // `fullPage` also takes in the rows below the 800 pixels of the viewport.
    await page.screenshot({path: join(__dirname, `${name}.png`), fullPage: true});
  }
  await browser.close();
}

void draw();
