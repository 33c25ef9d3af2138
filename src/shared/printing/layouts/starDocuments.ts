import {PRINTER_PATH} from '@/base/constants/device';
import {CUSTOMER_TYPE} from '@/base/constants/orders';
import {formatPhoneNumberDisplay} from '@/base/phone';
import {getIsImproveRestaurantLogoLoadingEnabled} from '@/config/flags';
import type {StarCommand} from '@/device/printers/types';
import {dateLib} from '@/i18n/dates';
import {t} from '@/i18n/i18n';
import {customerPrice} from '@/shared/orders/customerPrice';
import {getShortOrderNumber} from '@/shared/orders/shortOrderNumber';
import type {Business} from '@/store/business';
import {getStore} from '@/store/current';
import {getLogoPath} from '../logo';
import {PrintBy} from '../orderPrinter';
import type {PrintOrder} from '../printOrder';
import {
  getMemoOrNote,
  isNewRestaurantGroup,
  nameLine,
  type PrintRow,
  printableName,
  rowsOf,
  ticketRowsOf,
  withTwoDecimals,
  wrapWithHangingIndent,
  wrapWithIndent,
} from '../printRows';
import {formatTableLabel, getCustomerType, getPriceSummary} from '../printTexts';
import {isOpenOrder} from './customerReceipt';

const RULE = '-'.repeat(30);
const MANUAL_RULE = `+${'-'.repeat(28)}+`;
const END_RULE = '='.repeat(30);

const TITLE = 45;
const MIDDLE = 38;
const BODY = 32;

// These printers don't tell how wide their paper is, in dots. Names keep to the narrow one, notes to the usual one: a
// kitchen has to read them at a glance.
const NARROW = 384;
const USUAL = 576;

const text = (content: string, fontSize = BODY): StarCommand => ({appendBitmapText: content, fontSize});
const feed = (units: number): StarCommand => ({appendUnitFeed: units});
const cut: StarCommand[] = [feed(64), {appendCutPaper: 'FullCutWithFeed'}];

const firstRule = (printBy: PrintBy) => [
  ...(printBy === PrintBy.Edit ? [text(t('order.editOrder.changed.title'), MIDDLE)] : []),
  text(printBy === PrintBy.Auto ? RULE : MANUAL_RULE),
];
const now = () => dateLib().format('DD/MM/YYYY HH:mm');
const shortNumberOf = ({orderId, id}: PrintOrder) => getShortOrderNumber(orderId, id);

function where(order: PrintOrder, fontSize: number): StarCommand[] {
  const table = formatTableLabel(order);
  return table ? [text(table, fontSize)] : [];
}

function groupName(rows: PrintRow[], index: number, fontSize: number): StarCommand[] {
  if (!isNewRestaurantGroup(rows, index)) return [];
  return [
    ...(index > 0 ? [feed(40)] : []),
    text(wrapWithHangingIndent('- ', rows[index]?.groupName ?? '', USUAL / fontSize), fontSize),
  ];
}

async function logo(): Promise<StarCommand[]> {
  const path = (getIsImproveRestaurantLogoLoadingEnabled() && (await getLogoPath())) || PRINTER_PATH;
  return [{appendBitmap: path, width: 150, height: 150, alignment: 'Center'}, feed(30)];
}

const note = (words: string, indent: string, fontSize = BODY) =>
  text(wrapWithIndent(words, indent, USUAL / fontSize), fontSize);

function words(row: PrintRow, indent: string, fontSize: number): StarCommand[] {
  const written = getMemoOrNote(row);
  return written ? [note(written, indent, fontSize)] : [];
}

const dish = ({quantity = ' ', name}: PrintRow, fontSize = BODY) =>
  text(wrapWithHangingIndent(`${quantity}  `, name, USUAL / fontSize), fontSize);

const receiptItem = (rows: PrintRow[], row: PrintRow, index: number): StarCommand[] => [
  ...groupName(rows, index, BODY),
  dish(row),
  ...(row.options ?? []).map(option => note(option, '  ')),
  ...words(row, '  ', BODY),
  ...(row.price ? [text(`฿${row.price}`)] : []),
];

const ticketItem = (rows: PrintRow[], row: PrintRow, index: number): StarCommand[] => [
  ...groupName(rows, index, TITLE),
  dish(row, TITLE),
  ...(row.options ?? []).map(option => note(option, '    ', MIDDLE)),
  ...words(row, '    ', MIDDLE),
  ...(row.price ? [text(`    ฿${row.price}`, TITLE)] : []),
  text(RULE),
];

/** The customer receipt for printers on USB. */
export async function starReceipt(order: PrintOrder, business: Business, printBy: PrintBy): Promise<StarCommand[]> {
  const {printerLogo, printerFooterEnable, printerFooterText = ''} = getStore().getState().storage;
  const {name, branch, contact} = business.businessInformation;
  const phone = formatPhoneNumberDisplay(contact?.phoneNumbers?.[0]?.number);
  const {customer, driver} = order;
  const rows = rowsOf(order);
  return [
    ...(printerLogo ? await logo() : []),
    text(name?.primary ?? '', TITLE),
    ...(branch?.primary ? [text(branch.primary)] : []),
    ...(phone ? [text(`เบอร์ ${phone}`)] : []),
    ...firstRule(printBy),
    text(`${nameLine('ชื่อลูกค้า: ', customer?.name, NARROW / BODY)} (${printableName(customer?.phoneNumber) || '-'})`),
    ...(order.customerType === CUSTOMER_TYPE.DELIVERY && driver?.name
      ? [text(`คนขับ: ${printableName(driver.name)} (${driver.phoneNumber ?? ''})`)]
      : []),
    ...where(order, BODY),
    text(`Ref no.: ${order.orderId || order.id}`),
    text(`เวลา: ${now()}`),
    ...(isOpenOrder(order) ? [text(RULE), text('หมายเลขรับสินค้า'), text(shortNumberOf(order), 60)] : []),
    text(RULE),
    ...rows.flatMap((row, index) => receiptItem(rows, row, index)),
    text(RULE),
    ...getPriceSummary(order).map(({label, value}) => text(label + value)),
    text(RULE),
    text('ยอดสุทธิ', MIDDLE),
    text(withTwoDecimals(customerPrice(order)), MIDDLE),
    text(END_RULE),
    ...(printerFooterEnable ? [text(printerFooterText, 26)] : []),
    ...cut,
  ];
}

/** The kitchen ticket for printers on USB. */
export function starTicket(order: PrintOrder, printBy: PrintBy): StarCommand[] {
  const rows = ticketRowsOf(order);
  return [
    text(`${getCustomerType(order.customerType)} #${shortNumberOf(order)}`, TITLE),
    ...where(order, TITLE),
    text(now()),
    ...firstRule(printBy),
    ...rows.flatMap((row, index) => ticketItem(rows, row, index)),
    ...cut,
  ];
}
