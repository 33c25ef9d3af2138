/*
 * Builds the receipt and the kitchen's ticket as arrays of commands for Star printers, without
 * sending anything. The order of the array is the order on paper, and parts that may be absent are
 * spread in as empty arrays. Small helpers turn a dish, a heading or a note into commands, and
 * both documents end with the same cut. Dishes and notes are wrapped here, by dividing an assumed
 * paper width by the font size, so the size used for wrapping and the size in the command have to
 * be the same.
 */
import {PRINTER_PATH} from '@/base/constants/device';
import {CUSTOMER_TYPE} from '@/base/constants/orders';
import {formatPhoneNumberDisplay} from '@/base/phone';
import {getIsImproveRestaurantLogoLoadingEnabled} from '@/config/flags';
import type {StarCommand} from '@/device/printers/types';
import {dateLib} from '@/i18n/dates';
import {t} from '@/i18n/i18n';
import {customerPrice} from '@/shared/orders/customerPrice';
import {hasLeftOrEnded} from '@/shared/orders/orderEnd';
import {getShortOrderNumber} from '@/shared/orders/shortOrderNumber';
import type {Business} from '@/store/business';
import {getStore} from '@/store/current';
import {getLogoPath} from '../logo';
import {PrintBy} from '../orderPrinter';
import type {ChangedDish, OrderToPrint} from '../printOrder';
import {
  getMemoOrNote,
  isNewRestaurantGroup,
  type PrintRow,
  printableName,
  rowsOf,
  ticketRowsOf,
  withTwoDecimals,
} from '../printRows';
import {formatTableLabel, getCustomerType, getPriceSummary} from '../printTexts';
import {nameLine, wrapWithHangingIndent, wrapWithIndent} from '../wrapText';

const LINE = '-'.repeat(30);
/**
 * As long as `LINE`, 1 + 28 + 1 = 30 characters, but with a plus at both ends, which marks a print
 * that is not automatic.
 */
const MANUAL_LINE = `+${'-'.repeat(28)}+`;
const END_LINE = '='.repeat(30);

/**
 * On paper of 576 dots, these sizes leave 12.8, about 15.2 and 18 characters to a line.
 */
const TITLE = 45;
const MIDDLE = 38;
const BODY = 32;

// Star printers don't tell how wide their paper is, so these are assumed widths in dots. The customer's name must fit
// on 58 mm paper. Dishes and notes are wrapped for the usual 80 mm: with fewer lines, the kitchen reads them faster.
const NARROW_PAPER = 384;
const USUAL_PAPER = 576;

const text = (content: string, fontSize = BODY): StarCommand => ({appendBitmapText: content, fontSize});
const feed = (units: number): StarCommand => ({appendUnitFeed: units});
const cut: StarCommand[] = [feed(64), {appendCutPaper: 'FullCutWithFeed'}];

/**
 * Only an edit gets the heading. The changes depend on the list alone, and a missing list adds
 * nothing.
 */
const reasonLine = (printBy: PrintBy, changedDishes: ChangedDish[] = []) => [
  ...(printBy === PrintBy.Edit ? [text(t('order.editOrder.changed.title'), MIDDLE)] : []),
  ...changedDishes.map(({change, name}) => text(wrapWithHangingIndent(change, name, USUAL_PAPER / MIDDLE), MIDDLE)),
  text(printBy === PrintBy.Auto ? LINE : MANUAL_LINE),
];
const now = () => dateLib().format('DD/MM/YYYY HH:mm');
const shortNumberOf = ({orderId, id}: OrderToPrint) => getShortOrderNumber(orderId, id);

function tableLine(order: OrderToPrint, fontSize: number): StarCommand[] {
  const table = formatTableLabel(order);
  return table ? [text(table, fontSize)] : [];
}

function groupHeading(rows: PrintRow[], index: number, fontSize: number): StarCommand[] {
  if (!isNewRestaurantGroup(rows, index)) return [];
  // Only headings after the first dish get extra space above them.
  return [
    ...(index > 0 ? [feed(40)] : []),
    text(wrapWithHangingIndent('- ', rows[index]?.groupName ?? '', USUAL_PAPER / fontSize), fontSize),
  ];
}

/** `PRINTER_PATH` is the fixed path of the logo's file. */
async function logoPicture(): Promise<StarCommand[]> {
  // With the flag off, the dated file isn't looked up at all. With it on, a missing dated file
  // also leads to `PRINTER_PATH`.
  const path = (getIsImproveRestaurantLogoLoadingEnabled() && (await getLogoPath())) || PRINTER_PATH;
  return [{appendBitmap: path, width: 150, height: 150, alignment: 'Center'}, feed(30)];
}

const indentedText = (content: string, indent: string, fontSize = BODY) =>
  text(wrapWithIndent(content, indent, USUAL_PAPER / fontSize), fontSize);

function memoText(row: PrintRow, indent: string, fontSize: number): StarCommand[] {
  const memo = getMemoOrNote(row);
  return memo ? [indentedText(memo, indent, fontSize)] : [];
}

/**
 * In `TITLE` size a line has room for 12.8 characters, and a quantity such as `2` with its two
 * spaces takes three of them.
 */
const dishName = ({quantity = ' ', name}: PrintRow, fontSize = BODY) =>
  text(wrapWithHangingIndent(`${quantity}  `, name, USUAL_PAPER / fontSize), fontSize);

const receiptItem = (rows: PrintRow[], row: PrintRow, index: number): StarCommand[] => [
  ...groupHeading(rows, index, BODY),
  dishName(row),
  ...(row.options ?? []).map(option => indentedText(option, '  ')),
  ...memoText(row, '  ', BODY),
  ...(row.price ? [text(`฿${row.price}`)] : []),
];

/**
 * Larger than on the receipt, and with a line below each dish, so `starTicket` adds none before
 * the cut.
 */
const ticketItem = (rows: PrintRow[], row: PrintRow, index: number): StarCommand[] => [
  ...groupHeading(rows, index, TITLE),
  dishName(row, TITLE),
  ...(row.options ?? []).map(option => indentedText(option, '    ', MIDDLE)),
  ...memoText(row, '    ', MIDDLE),
  ...(row.price ? [text(`    ฿${row.price}`, TITLE)] : []),
  text(LINE),
];

/** Returns the customer's receipt as commands for Star printers. */
export async function starReceipt(order: OrderToPrint, business: Business, printBy: PrintBy): Promise<StarCommand[]> {
  const {printerLogo, printerFooterEnable, printerFooterText = ''} = getStore().getState().storage;
  const {name, branch, contact} = business.businessInformation;
  const phone = formatPhoneNumberDisplay(contact?.phoneNumbers?.[0]?.number);
  const {customer, driver} = order;
  // Decides whether the pickup number is on the receipt: an order that has left or ended gets
  // none.
  const isOpen = !hasLeftOrEnded(order.orderStatus);
  const rows = rowsOf(order);
  // The logo is awaited inside the array, so nothing is returned until its path is known. The
  // customer's name is laid out for 384 / 32 = 12 characters to a line, while dishes get 576 / 32
  // = 18.
  return [
    ...(printerLogo ? await logoPicture() : []),
    text(name?.primary ?? '', TITLE),
    ...(branch?.primary ? [text(branch.primary)] : []),
    ...(phone ? [text(`เบอร์ ${phone}`)] : []),
    ...reasonLine(printBy, order.changedDishes),
    text(
      `${nameLine('ชื่อลูกค้า: ', customer?.name, NARROW_PAPER / BODY)} (${printableName(customer?.phoneNumber) || '-'})`,
    ),
    ...(order.customerType === CUSTOMER_TYPE.DELIVERY && driver?.name
      ? [text(`คนขับ: ${printableName(driver.name)} (${driver.phoneNumber ?? ''})`)]
      : []),
    ...tableLine(order, BODY),
    text(`Ref no.: ${order.orderId || order.id}`),
    text(`เวลา: ${now()}`),
    ...(isOpen ? [text(LINE), text('หมายเลขรับสินค้า'), text(shortNumberOf(order), 60)] : []),
    text(LINE),
    ...rows.flatMap((row, index) => receiptItem(rows, row, index)),
    text(LINE),
    ...getPriceSummary(order).map(({label, value}) => text(label + value)),
    text(LINE),
    text('ยอดสุทธิ', MIDDLE),
    text(withTwoDecimals(customerPrice(order)), MIDDLE),
    text(END_LINE),
    ...(printerFooterEnable ? [text(printerFooterText, 26)] : []),
    ...cut,
  ];
}

/** Returns the kitchen's ticket as commands for Star printers. */
export function starTicket(order: OrderToPrint, printBy: PrintBy): StarCommand[] {
  // Stays synchronous, unlike `starReceipt`, as no part of the ticket waits for a logo.
  const rows = ticketRowsOf(order);
  return [
    text(`${getCustomerType(order.customerType)} #${shortNumberOf(order)}`, TITLE),
    ...tableLine(order, TITLE),
    text(now()),
    ...reasonLine(printBy, order.changedDishes),
    ...rows.flatMap((row, index) => ticketItem(rows, row, index)),
    ...cut,
  ];
}
