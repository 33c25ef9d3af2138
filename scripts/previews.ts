/**
 * Draws pictures for the settings (this app's home, the customers' app, a cash register):
 *     CHROMIUM=/usr/bin/chromium npx tsx scripts/previews.ts
 */
import {readFileSync, writeFileSync} from 'node:fs';
import {join} from 'node:path';
import {chromium} from 'playwright-core';

const assets = join(__dirname, '../assets');

const font = (weight: number, file: string) => {
  const data = readFileSync(require.resolve(`@expo-google-fonts/sarabun/${file}.ttf`), 'base64');
  return `@font-face {font-family: Sarabun; font-weight: ${weight}; src: url(data:font/ttf;base64,${data})}`;
};

const style = `
  ${font(400, '400Regular/Sarabun_400Regular')}
  ${font(700, '700Bold/Sarabun_700Bold')}
  * {box-sizing: border-box; margin: 0}
  body {font: 13px/1.5 Sarabun; color: #282D2E}
  .row {display: flex; align-items: center; gap: 10px}
  .grow {flex: 1}
  .quiet {color: #787F83}
  svg {fill: none; stroke: #787F83; stroke-width: 1.7; stroke-linecap: round; stroke-linejoin: round}

  .basket {height: 235px; padding: 14px; background: #EDF0F2; border-radius: 12px}
  .card {padding: 10px 14px; background: #fff; border-radius: 10px}
  .card + .card {margin-top: 10px}
  .option {height: 40px}
  .option + .option {border-top: 1px solid #EDF0F2}
  .switch {width: 34px; height: 20px; padding: 2px; border-radius: 10px; background: #0AB356}
  .switch::after {content: ''; display: block; width: 16px; height: 16px; margin-left: auto; border-radius: 8px; background: #fff}

  .home {height: 311px; overflow: hidden; background: #fff; border: 1px solid #DEE2E4; border-radius: 16px}
  .cover {height: 92px; padding: 16px; color: #fff; background: linear-gradient(120deg, #C74718, #F67B4F)}
  .logo {width: 42px; height: 42px; border: 2px solid #fff; border-radius: 21px; background: #FDD5C6}
  .open {padding: 1px 10px; border-radius: 10px; background: #0AB356; font-size: 11px}
  .sheet {display: grid; gap: 14px; height: 100%; margin-top: -14px; padding: 16px; border-radius: 16px 16px 0 0; background: #fff; align-content: start}
  .sales {padding: 10px 14px; border: 2px solid #F45E28; border-radius: 10px; background: #FFF4F0}
  .sales b {font-size: 24px; line-height: 1.3}
  .tiles {display: grid; grid-template-columns: repeat(4, 1fr); gap: 26px 22px}
  .tile {height: 44px; border-radius: 10px; background: #EDF0F2}
  .tile::after {content: ''; display: block; height: 6px; border-radius: 3px; background: #EDF0F2; transform: translateY(50px)}
`;

const texts = {
  en: {
    basket: 'Your basket',
    dish: 'Basil chicken with rice',
    condiment: 'Sauces / condiments',
    cutlery: 'Plastic cutlery',
    total: 'Total',
    shop: 'Your shop',
    open: 'Open',
    sales: 'Today’s sales',
  },
  th: {
    basket: 'ตะกร้าของคุณ',
    dish: 'ข้าวกะเพราไก่',
    condiment: 'รับซอส / เครื่องปรุง',
    cutlery: 'รับช้อนส้อมพลาสติก',
    total: 'รวม',
    shop: 'ร้านของคุณ',
    open: 'เปิดร้าน',
    sales: 'ยอดขายวันนี้',
  },
};
type Texts = (typeof texts)['en'];

const drawings = {
  condiment:
    'M9.7 7.2l1.5-4h1.6l1.5 4M8.25 7.25h7.5M8.7 7.4c0 2-1.7 3-1.7 5.6v5.5a2.25 2.25 0 0 0 2.25 2.25h5.5A2.25 2.25 0 0 0 17 18.5V13c0-2.6-1.7-3.6-1.7-5.6M7.2 13.2h9.6M7.2 17h9.6',
  cutlery:
    'M5.5 3.5v4.2a2.7 2.7 0 0 0 5.4 0V3.5M8.2 3.5v17M17.8 20.5v-17c-2.2 1.4-3.4 4-3.4 7.4 0 1.5.9 2.4 2.2 2.4h1.2',
};
type Option = keyof typeof drawings;

const basket = (text: Texts, options: Option[]) => `
  <div class="basket">
    <div class="card">
      <b>${text.basket}</b>
      <div class="row quiet"><span class="grow">1 × ${text.dish}</span>฿65</div>
      <div class="row"><b class="grow">${text.total}</b><b>฿65</b></div>
    </div>
    <div class="card">
      ${options
        .map(
          option => `
      <div class="row option">
        <svg width="22" height="22" viewBox="0 0 24 24"><path d="${drawings[option]}"/></svg>
        <span class="grow">${text[option]}</span><div class="switch"></div>
      </div>`,
        )
        .join('')}
    </div>
  </div>`;

const home = (text: Texts, hasSales: boolean) => `
  <div class="home">
    <div class="cover row" style="padding-bottom: 30px">
      <div class="logo"></div><b class="grow">${text.shop}</b><span class="open">${text.open}</span>
    </div>
    <div class="sheet">
      ${hasSales ? `<div class="sales">${text.sales}<br><b>฿4,250</b></div>` : ''}
      <div class="tiles">${'<div class="tile"></div>'.repeat(12)}</div>
    </div>
  </div>`;

const cashRegister = `
  <svg width="72" height="72" viewBox="0 0 72 72" style="display: block; stroke: none">
    <circle cx="50" cy="50" r="46" fill="#FEE4DB"/><circle cx="56" cy="56" r="34" fill="#F45E28"/>
    <rect x="36" y="32" width="26" height="18" rx="3" fill="#fff"/><rect x="40" y="36" width="18" height="10" rx="1.5" fill="#FBB69E"/>
    <path d="M46 50h6v6h6v4H40v-4h6z" fill="#fff"/>
  </svg>`;

type Picture = {file: string; width: number; height: number; html: string};

const pictures: Picture[] = [{file: 'circle-orange', width: 72, height: 72, html: cashRegister}];
for (const language of ['en', 'th'] as const) {
  const text = texts[language];
  const baskets: [string, Option[]][] = [
    ['both', ['condiment', 'cutlery']],
    ['condiment', ['condiment']],
    ['cutlery', ['cutlery']],
  ];
  for (const [name, options] of baskets) {
    const file = `condimentAndCutlery/${name}_${language}`;
    pictures.push({file, width: 292, height: 235, html: basket(text, options)});
  }
  pictures.push({file: `sales-display-example-${language}`, width: 311, height: 311, html: home(text, true)});
  pictures.push({file: `sales-hidden-example-${language}`, width: 311, height: 311, html: home(text, false)});
}

async function draw() {
  const browser = await chromium.launch({executablePath: process.env.CHROMIUM});
  const page = await browser.newPage();
  const tools = await page.context().newCDPSession(page);
  await tools.send('Emulation.setDefaultBackgroundColorOverride', {color: {r: 0, g: 0, b: 0, a: 0}});
  for (const {file, width, height, html} of pictures) {
    await page.setContent(`<style>${style}</style><div style="width: ${width}px">${html}</div>`);
    await page.evaluate(() => document.fonts.ready);
    const clip = {x: 0, y: 0, width, height, scale: 3};
    const {data} = await tools.send('Page.captureScreenshot', {format: 'webp', quality: 90, clip});
    writeFileSync(join(assets, `${file}.webp`), Buffer.from(data, 'base64'));
  }
  await browser.close();
}

void draw();
