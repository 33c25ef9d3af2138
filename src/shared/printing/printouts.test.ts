import {store} from '@/app/store';
import {unleashClient} from '@/config/flagClient';
import {eventConfig} from '@/config/state/config';
import {eventRemoteConfig} from '@/config/state/remoteConfig';
import {documents, papers, plugged, starPrinter, sunmiPrinter} from '@/device/printers/index.memory';
import {type Paper, paperAsText} from '@/device/printers/paper/paper';
import {eventStorage} from '@/store/state/storage';

import {sampleBusiness, sampleOrder} from './fixtures/order';
import {actionsPrinter} from './operations/printer';
import {PrintBy} from './orderPrinter';
import {pictures} from './pictures.generated';
import {printByReceiptType, type ReceiptType} from './printByReceiptType';
import type {OrderToPrint} from './printOrder';

const {dispatch} = store;
const flagsOn = new Set<string>();
jest.spyOn(unleashClient.Context, 'getVariant').mockImplementation(name => ({
  name,
  enabled: flagsOn.has(name),
  payload: {type: 'string', value: '0.0.1'},
}));
const CAMPAIGN_FLAG = 'dpq.omx-app.government-campaign.allowed-version';

const nameOf = (picture: string) =>
  Object.entries(pictures).find(([, known]) => known === picture)?.[0] ?? 'another picture';

/** Returns the text of the paper, without the empty lines at its end. */
const read = (paper: Paper | undefined) => paper && `\n${paperAsText(paper, nameOf).trimEnd()}\n`;

beforeEach(async () => {
  jest.useFakeTimers({now: new Date(2026, 11, 22, 12, 5)});
  dispatch({type: 'RESET'});
  flagsOn.clear();
  papers.length = 0;
  documents.length = 0;
  await usePaper('58mm');
});
afterEach(() => jest.useRealTimers());

async function usePaper(width: '58mm' | '80mm') {
  plugged.sunmi = sunmiPrinter(width);
  await dispatch(actionsPrinter.setSunmiHasPrinter(true));
}

async function print(type: ReceiptType, change: Partial<OrderToPrint> = {}, printBy?: PrintBy) {
  papers.length = 0;
  await printByReceiptType(sampleOrder(change), sampleBusiness, type, printBy);
  return read(papers[0]);
}

test('the kitchen ticket', async () => {
  expect(await print('ORDER')).toMatchInlineSnapshot(`
"
เดลิเวอรี #023
เวลาพิมพ์: 22 ธ.ค. 2569 - 12:05
รายการ: 7 รายการ
-------------------------------
- อาหารจานเดียว
2x ข้าวกะเพราหมู           138.00
   สับไข่ดาวพิเศษ
  *ไม่เผ็ด
-------------------------------
1x Fried rice             60.00
  * no egg
-------------------------------


- เครื่องดื่ม
1x น้ำเปล่า
-------------------------------
3x ชาเขียวมัทฉะ            225.00
   • ความหวาน: หวานน้อย
   • ท็อปปิ้ง: ไข่มุก, บุก
   *น้ำแข็งน้อย ไม่
   เอาหลอด
   (แปลไทยอัตโนมัติ)
   less ice and no
   straw, please
-------------------------------
[CONDIMENT]   รับซอส / เครื่องปรุง
     น้ำปลาพริก 2 ถุง

[ECO]         ไม่รับช้อนส้อมพลาสติก
"
`);
});

test.each([10_000, 250_000])('a price of %i baht stays on one line', async totalPrice => {
  const items = [{name: 'Roast suckling pig', quantity: 1, totalPrice, groupName: ''}];
  expect(await print('ORDER', {items})).toContain(`${totalPrice}.00\n`);
});

test.each([
  ['DRIVER_ARRIVED', true],
  ['DELIVERING', false],
])('whether the receipt of an order with status %s has the number for the rider: %s', async (orderStatus, has) => {
  const lines = (await print('RECEIPT', {orderStatus}))?.split('\n').map(line => line.trim());
  expect(lines?.includes('023')).toBe(has);
});

test('the receipt', async () => {
  dispatch(eventStorage.setStorage({printerFooterEnable: true, printerFooterText: 'ขอบคุณค่ะ'}));
  expect(await print('RECEIPT', {}, PrintBy.Manual)).toMatchInlineSnapshot(`
"
         [ROAMLY_LOGO]
[ORDER_DELIVERY]

            023

           ครัวคุณแม่
           (สาขาสุขุมวิท)
        เบอร์ 02-123-4567
 +-----------------------------+
       ชื่อลูกค้า: สุดารัตน์
 -------------------------------
Ref no.: RM-261222-0-23
เวลารับ: 22 ธ.ค. 2569 - 11:58
เวลาพิมพ์: 22 ธ.ค. 2569 - 12:05
คนขับ: Somchai J.
รายการ: 7 รายการ
-------------------------------
- อาหารจานเดียว
2x ข้าวกะเพราหมู           138.00
   สับไข่ดาวพิเศษ
  *ไม่เผ็ด

1x Fried rice             60.00
  * no egg


- เครื่องดื่ม
1x น้ำเปล่า

3x ชาเขียวมัทฉะ            225.00
  • ความหวาน: หวานน้อย
  • ท็อปปิ้ง: ไข่มุก, บุก
   *น้ำแข็งน้อย ไม่
   เอาหลอด
   (แปลไทยอัตโนมัติ)
   less ice and no
   straw, please

-------------------------------
[CONDIMENT]
 รับซอส / เครื่องปรุง
     น้ำปลาพริก 2 ถุง

[ECO]
 ไม่รับช้อนส้อมพลาสติก
-------------------------------
             วิธีชำระเงิน:  Cash
           ราคาอาหาร:  423.00
               ค่าบริการ:  10.00
          ส่วนลดร้านค้า:  -30.00
-------------------------------
                   VAT:  27.61
-------------------------------
                         ยอดสุทธิ
                    430.61
 ===============================
             ขอบคุณค่ะ
"
`);
});

test('a long customer name continues on a second line, indented', async () => {
  const customer = {name: 'Somchai Jaroenrung', phoneNumber: '0812345678'};
  expect(await print('RECEIPT', {customer})).toContain('\nชื่อลูกค้า: Somchai\n    Jaroenrung\n---');
  await usePaper('80mm');
  expect(await print('RECEIPT', {customer})).toMatch(/\n {5,}ชื่อลูกค้า: Somchai Jaroenrung\n/);
});

test('long names and notes are indented, so that no line looks like another dish', async () => {
  await usePaper('80mm');
  const memo = 'less sugar please, thanks              1  Fried rice with prawns';
  const items = [{name: 'Afternoon tea with scones, 1 Fried egg', quantity: 1, totalPrice: 60, groupName: '', memo}];
  for (const type of ['ORDER', 'RECEIPT'] as const) {
    const paper = await print(type, {items, structuredOrderItems: [], promotionItems: []});
    expect(paper?.match(/^.*(Fried|prawns)/gm)).toEqual([
      expect.stringMatching(/^ {2,3}Fried/),
      expect.stringMatching(/^ {2,3}1 /),
    ]);
  }
});

async function useUsb() {
  plugged.star = starPrinter();
  await dispatch(actionsPrinter.setSunmiHasPrinter(false));
  await dispatch(actionsPrinter.connectStarPrinter());
}

test.each([
  ['58mm', '1x ชุดส้มตำไก่ย่าง 2|   ข้าวเหนียว 1 น้ำเปล่า|   • เพิ่มท็อปปิ้ง: ไข่ดาว,|   หมูกรอบ, ไข่เจียว,|   กุ้งสด 3 ตัว|---'],
  ['80mm', '1  ชุดส้มตำไก่ย่าง 2 ข้าวเหนียว 1|   น้ำเปล่า|   • เพิ่มท็อปปิ้ง: ไข่ดาว, หมูกรอบ,|   ไข่เจียว, กุ้งสด 3 ตัว|---'],
  ['on USB', '1  ชุดส้มตำไก่ย่าง 2|   ข้าวเหนียว 1 น้ำเปล่า|    • เพิ่มท็อปปิ้ง: ไข่ดาว,|    หมูกรอบ, ไข่เจียว, กุ้งสด|    3 ตัว|---'],
] as const)(
  'long names and options are wrapped and indented on paper %s, and options without a choice are left out',
  async (place, lines) => {
    if (place === 'on USB') await useUsb();
    else await usePaper(place);
    const option = (primary: string, ...values: string[]) => ({
      name: {primary},
      values: values.map(value => ({name: {primary: value}})),
    });
    const options = [option('เพิ่มท็อปปิ้ง', 'ไข่ดาว', 'หมูกรอบ', 'ไข่เจียว', 'กุ้งสด 3 ตัว'), option('ความเผ็ด')];
    const dish = {name: 'ชุดส้มตำไก่ย่าง 2 ข้าวเหนียว 1 น้ำเปล่า', quantity: 1, totalPrice: 0, groupName: '', options};
    const paper = await print('ORDER', {items: [], promotionItems: [], structuredOrderItems: [dish]});
    const texts = documents.flat().flatMap(command => ('appendBitmapText' in command ? command.appendBitmapText : []));
    expect((paper ?? texts.join('\n')).replaceAll('\n', '|')).toContain(lines);
  },
);

test.each([
  ['58mm', 'แปลง|-1x ข้าวกะเพราหมูสับไข่ดาว|    พิเศษใส่ถุงแยกน้ำแกง|    *ไม่เผ็ด|+2x น้ำเปล่า|+--'],
  ['80mm', 'แปลง|-1x ข้าวกะเพราหมูสับไข่ดาวพิเศษใส่ถุงแยก|    น้ำแกง|    *ไม่เผ็ด|+2x น้ำเปล่า|+--'],
  ['on USB', 'แปลง|-1x ข้าวกะเพราหมูสับไข่ดาวพิ|    เศษใส่ถุงแยกน้ำแกง|    *ไม่เผ็ด|+2x น้ำเปล่า|+--'],
] as const)('a changed ticket first lists the changes on paper %s', async (place, lines) => {
  if (place === 'on USB') await useUsb();
  else await usePaper(place);
  const changedDishes = [
    {change: '-1x ', name: 'ข้าวกะเพราหมูสับไข่ดาวพิเศษใส่ถุงแยกน้ำแกง\n*ไม่เผ็ด'},
    {change: '+2x ', name: 'น้ำเปล่า'},
  ];
  const paper = await print('ORDER', {changedDishes}, PrintBy.Edit);
  const texts = documents.flat().flatMap(command => ('appendBitmapText' in command ? command.appendBitmapText : []));
  expect((paper ?? texts.join('\n')).replaceAll('\n', '|')).toContain(lines);
});

test('the kitchen ticket on wide paper', async () => {
  await usePaper('80mm');
  expect(await print('ORDER', {customerType: 'DINE_IN', tableLabel: 'A7'})).toMatchInlineSnapshot(`
"
ทานที่ร้าน #023
โต๊ะ: A7
เวลาพิมพ์: 22 ธ.ค. 2569 - 12:05
รายการ: 7 รายการ
-------------------------------
   ไม่รับช้อนส้อมพลาสติก
-------------------------------
   รับเครื่องปรุง
   น้ำปลาพริก 2 ถุง
-------------------------------


- อาหารจานเดียว
2  ข้าวกะเพราหมูสับไข่ดาวพิเศษ
   *ไม่เผ็ด
   ฿138.00
-------------------------------
1  Fried rice
   * no egg
   ฿60.00
-------------------------------


- เครื่องดื่ม
1  น้ำเปล่า
-------------------------------
3  ชาเขียวมัทฉะ
   • ความหวาน: หวานน้อย
   • ท็อปปิ้ง: ไข่มุก, บุก
   *น้ำแข็งน้อย ไม่เอาหลอด
   (แปลไทยอัตโนมัติ)
    less ice and no straw, please
   ฿225.00
-------------------------------
"
`);
});

test.each(['on the terminal', 'on USB'])(
  'printouts %s show the table, and the price of a delivery by the shop',
  async place => {
    if (place === 'on USB') await useUsb();
    const texts = async (type: ReceiptType, change: Partial<OrderToPrint>) => {
      documents.length = 0;
      return (await print(type, change)) ?? JSON.stringify(documents);
    };
    for (const type of ['ORDER', 'RECEIPT'] as const) {
      expect(await texts(type, {customerType: 'DINE_IN', tableLabel: 'A7'})).toContain('โต๊ะ: A7');
    }
    const delivery = {
      customerType: 'SELF_DELIVERY',
      totalPrice: 120,
      customerTotalPrice: 145,
      selfDeliveryDriverFee: 25,
    };
    expect(await texts('RECEIPT', delivery)).toMatch(/ค่าส่ง: +25.00[^]+ยอดสุทธิ[^]+145.00/);
  },
);

test('the receipt of a cancelled order has the reason and the time', async () => {
  const paper = await print('RECEIPT', {
    orderStatus: 'CANCELED_OWNER',
    rejectReason: 'OTHER',
    rejectDescription: 'เตาเสีย',
    orderCancellationTime: new Date(2026, 11, 22, 12, 1).getTime(),
  });
  expect(paper).toContain('สาเหตุ: เตาเสีย');
  expect(paper).toContain('เวลายกเลิก 22 ธ.ค. 2569 - 12:01');
});

test('the ticket of a campaign order lists no dishes until the restaurant has confirmed the order', async () => {
  flagsOn.add(CAMPAIGN_FLAG);
  const campaign = {campaignType: 'YCYD', customerConfirmTime: 1};
  const waiting = await print('ORDER', {governmentCampaign: campaign});
  expect(waiting).toContain('[YCYD_WARNING]');
  expect(waiting).not.toContain('Fried rice');
  const confirmed = await print('ORDER', {governmentCampaign: {...campaign, restaurantConfirmTime: 2}});
  expect(confirmed).toContain('[YCYD_LOGO]');
  expect(confirmed).toContain('Fried rice');
});

test.each([
  ['does not respond', () => new Promise<Response>(() => {})],
  ['is down', () => Promise.reject(new Error('no network'))],
])('an order is printed without pictures if their server %s', async (_, answer) => {
  const fetching = jest.spyOn(globalThis, 'fetch').mockImplementation(answer);
  const url = 'https://images.example.com/a.png';
  const omxConfig = {governmentCampaignWarning: url, governmentCampaignKLK: url, governmentCampaignYCYD: url};
  dispatch(eventConfig.setConfig({omxConfig, dpqConfig: {}}));
  const printed = print('ORDER', {governmentCampaign: {campaignType: 'KLK'}});
  await jest.advanceTimersByTimeAsync(10_000);
  expect(await printed).toContain('Fried rice');
  expect(fetching).toHaveBeenCalledTimes(2);
  fetching.mockRestore();
});

test('a dish whose name looks like a wish stays on the ticket, and an invalid pattern stops no ticket', async () => {
  dispatch(
    eventRemoteConfig.setRemoteConfig({regex_eco: '(', condimentConfig: '{"noCondiment":"[","needCondiment":"*"}'}),
  );
  const dish = {name: 'รับเครื่องปรุง', quantity: 1, totalPrice: 10};
  const paper = await print('ORDER', {items: [dish], additionalItems: [{name: 'ไม่รับเครื่องปรุง', price: 0}]});
  expect(paper).toContain('1x รับเครื่องปรุง');
  expect(paper).toContain('[NO_CONDIMENT]');
  expect(paper).toContain('[CUTLERY]');
});

test('the ticket and the receipt on a printer on USB', async () => {
  await useUsb();
  expect(await printByReceiptType(sampleOrder(), sampleBusiness, 'ALL', PrintBy.Manual)).toBe(true);
  const lines = documents.map(commands =>
    commands.map(command =>
      'appendBitmapText' in command
        ? `${command.fontSize} ${command.appendBitmapText}`
        : Object.entries(command).join(),
    ),
  );
  expect(`\n${lines.map(document => document.join('\n')).join('\n\n')}\n`).toMatchInlineSnapshot(`
"
45 เดลิเวอรี #023
32 22/12/2026 12:05
32 +----------------------------+
45    ไม่รับช้อนส้อมพลาสติก
32 ------------------------------
45    รับเครื่องปรุง
38     น้ำปลาพริก 2 ถุง
32 ------------------------------
appendUnitFeed,40
45 - อาหารจานเดียว
45 2  ข้าวกะเพราหมูสับไข่ดาว
   พิเศษ
38     *ไม่เผ็ด
45     ฿138.00
32 ------------------------------
45 1  Fried rice
38     * no egg
45     ฿60.00
32 ------------------------------
appendUnitFeed,40
45 - เครื่องดื่ม
45 1  น้ำเปล่า
32 ------------------------------
45 3  ชาเขียวมัทฉะ
38     • ความหวาน: หวานน้อย
38     • ท็อปปิ้ง: ไข่มุก, บุก
38     *น้ำแข็งน้อย ไม่เอาหลอด
    (แปลไทยอัตโนมัติ)
     less ice and no
    straw, please
45     ฿225.00
32 ------------------------------
appendUnitFeed,64
appendCutPaper,FullCutWithFeed

45 ครัวคุณแม่
32 สาขาสุขุมวิท
32 เบอร์ 02-123-4567
32 +----------------------------+
32 ชื่อลูกค้า: สุดารัตน์ (0812345678)
32 คนขับ: Somchai Jaidee (0898765432)
32 Ref no.: RM-261222-0-23
32 เวลา: 22/12/2026 12:05
32 ------------------------------
32 หมายเลขรับสินค้า
60 023
32 ------------------------------
32    ไม่รับช้อนส้อมพลาสติก
32    รับเครื่องปรุง
32   น้ำปลาพริก 2 ถุง
appendUnitFeed,40
32 - อาหารจานเดียว
32 2  ข้าวกะเพราหมูสับไข่ดาวพิเศษ
32   *ไม่เผ็ด
32 ฿138.00
32 1  Fried rice
32   * no egg
32 ฿60.00
appendUnitFeed,40
32 - เครื่องดื่ม
32 1  น้ำเปล่า
32 3  ชาเขียวมัทฉะ
32   • ความหวาน: หวานน้อย
32   • ท็อปปิ้ง: ไข่มุก, บุก
32   *น้ำแข็งน้อย ไม่เอาหลอด
  (แปลไทยอัตโนมัติ)
   less ice and no straw,
  please
32 ฿225.00
32 ------------------------------
32 วิธีชำระเงิน: Cash
32 ราคาอาหาร: 423.00
32 ค่าบริการ: 10.00
32 ส่วนลดร้านค้า: -30.00
32 ------------------------------
38 ยอดสุทธิ
38 430.61
32 ==============================
appendUnitFeed,64
appendCutPaper,FullCutWithFeed
"
`);
});
