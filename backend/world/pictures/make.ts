/**
 * Draws the world's small pictures, each with an emoji and a background colour:
 * `CHROMIUM=/usr/bin/chromium npx tsx backend/world/pictures/make.ts 🍛 '#f4e3c1' 🧾 '#ffffff'`. Needs a font for emoji.
 */
import {writeFileSync} from 'node:fs';
import {join} from 'node:path';

import {chromium} from 'playwright-core';

import {fileName} from '../picture';

const SIZE = 144;

async function draw(wanted: string[]) {
  const browser = await chromium.launch({executablePath: process.env.CHROMIUM});
  const page = await browser.newPage({viewport: {width: SIZE, height: SIZE}});
  while (wanted.length) {
    const [sign = '', colour = ''] = wanted.splice(0, 2);
    await page.setContent(
      `<body style="margin:0;background:${colour};font:${SIZE * 0.55}px/${SIZE}px sans-serif;text-align:center">${sign}`,
    );
    writeFileSync(join(__dirname, fileName(sign, colour)), await page.screenshot());
  }
  await browser.close();
}

void draw(process.argv.slice(2));
