import {formatDate} from '@/i18n/dates';
import {t} from '@/i18n/i18n';
import {Locale} from '@/i18n/locale';

import type {Wishes} from '@/shared/orders/customerWishes';
import {type IOrderPrinter, PrintBy, PrinterFontSize, PrinterPaper, TextAlignment} from '../orderPrinter';
import {
  countDishes,
  cutIntoPieces,
  getMemoInColumn,
  getMemoOrNote,
  isNewRestaurantGroup,
  type PrintRow,
  wrapWithHangingIndent,
  wrapWithIndent,
} from '../printRows';

const {Left, Center, Right} = TextAlignment;

/** The differences between the items of the kitchen's ticket and of the receipt. */
export type ItemStyle = {
  optionIndent: string;
  /** Ends the last line of a text. Needed after names without a price, and after long memos. */
  endLine: () => Promise<void>;
};

export const printLines = (printer: IOrderPrinter, text: string) => printer.printText(`${text}\n`);

/** Returns how many characters fit into a line if all are as wide as "W". Most characters are narrower. */
export const lineWidth = (printer: IOrderPrinter) =>
  (printer.getPrinterPaper() === PrinterPaper['80mm'] ? 576 : 384) / printer.fontSize;

export const printNote = (printer: IOrderPrinter, note: string, indent: string) =>
  printLines(printer, wrapWithIndent(note, indent, lineWidth(printer)));

export const printName = (printer: IOrderPrinter, start: string, name: string) =>
  printLines(printer, wrapWithHangingIndent(start, name, lineWidth(printer)));

/** Prints a separating line, whose form tells a print by hand from an automatic one. After an edit, adds a heading. */
export async function printReasonLine(printer: IOrderPrinter, printBy: PrintBy) {
  if (printBy === PrintBy.Edit) {
    await printer.setFontSize(PrinterFontSize.S32);
    await printLines(printer, t('order.editOrder.changed.title'));
    await printer.setFontSize(PrinterFontSize.S24);
  }
  await (printBy === PrintBy.Auto ? printer.printLine() : printer.printLineManual());
}

/** Returns the time in Thai, with the year of the Buddhist era, whatever the app's language. By default it is now. */
export const formatTimeForPrint = (time?: number | null) =>
  formatDate(time || Date.now(), 'DD MMM YYYY - HH:mm', Locale.TH);

export const itemCountLine = (rows: PrintRow[]) => `รายการ: ${countDishes(rows)} รายการ`;

export async function printGroupName(printer: IOrderPrinter, rows: PrintRow[], index: number, feeds: number) {
  if (!isNewRestaurantGroup(rows, index)) return;
  if (index > 0) await printer.printNewLine(feeds);
  await printName(printer, '- ', rows[index]?.groupName ?? '');
}

// The layout of an item on 58 mm paper, in characters. Longer names and memos go on in further lines.
const MAX_FIRST_LINE = 17;
/** The columns for name and price together. */
const COLUMNS = 28;
const PRICE_COLUMN = 8;
const MAX_SHORT_MEMO = 19;

async function printNameAndPrice(printer: IOrderPrinter, {quantity = ' ', name}: PrintRow, price: string) {
  const start = `${quantity}x `;
  const line = start + name;
  const [first = '', ...others] =
    line.length > MAX_FIRST_LINE ? cutIntoPieces(line).map(piece => piece.trim()) : [line];
  // From 10,000 on a price needs more than its usual place.
  const priceWidth = Math.max(PRICE_COLUMN, price.length + 1);
  await printer.printColumnsText([first, '', price], [COLUMNS - priceWidth, 1, priceWidth], [Left, Center, Right]);
  if (others.length > 0) await printLines(printer, others.map(piece => ' '.repeat(start.length) + piece).join('\n'));
}

async function printMemo(printer: IOrderPrinter, memo: string, quantity: string, {endLine}: ItemStyle) {
  if (memo.length <= MAX_SHORT_MEMO) return printNote(printer, memo, '  ');
  const {memoFirstLine, memoMultipleLine} = getMemoInColumn(memo, quantity);
  await printer.printColumnsText([memoFirstLine, ''], [COLUMNS, PRICE_COLUMN], [Left, Right]);
  await printer.printText(memoMultipleLine);
  await endLine();
}

/** Prints one item on 58 mm paper. */
export async function printNarrowItem(printer: IOrderPrinter, row: PrintRow, style: ItemStyle) {
  if (row.price) {
    await printNameAndPrice(printer, row, row.price);
  } else {
    const quantity = row.quantity ? `${row.quantity}x ` : '';
    await printer.printText(wrapWithHangingIndent(quantity, row.name, lineWidth(printer)));
    await style.endLine();
  }
  for (const option of row.options ?? []) await printNote(printer, option, style.optionIndent);
  const memo = getMemoOrNote(row);
  if (memo) await printMemo(printer, memo, row.quantity ?? ' ', style);
}

export async function printCondimentWish(printer: IOrderPrinter, {wantsCondiments, condimentNote}: Wishes) {
  if (wantsCondiments === undefined) return;
  if (wantsCondiments) {
    await printer.printCondimentInclude();
    if (condimentNote) await printNote(printer, condimentNote, '     ');
  } else {
    await printer.printCondimentNotInclude();
  }
  await printer.printNewLine();
}

export const printCutleryWish = (printer: IOrderPrinter, {wantsCutlery}: Wishes) =>
  wantsCutlery ? printer.printCulteryInclude() : printer.printCulteryNotInclude();

/** Prints the QR code that the shop scans when the order is ready to pick up. */
export async function printReadyToPickupQr(printer: IOrderPrinter, data: string) {
  await printer.printNewLine();
  await printer.setAlignment(Center);
  await printer.setFontSize(PrinterFontSize.S24);
  await printLines(printer, '**สำหรับร้านค้าเท่านั้น**');
  await printer.setFontSize(PrinterFontSize.S28);
  await printLines(printer, 'สแกนเมื่อออเดอร์พร้อมจัดส่ง');
  await printer.printNewLine();
  await printer.printQR(data, 5);
  await printer.printNewLine();
}

/** Feeds the paper past the cutter, and ends the printer's transaction, which prints all that was sent. */
export async function finish(printer: IOrderPrinter) {
  await printer.printNewLine(8);
  await printer.endTransactionPrinting();
}
