import {formatDate} from '@/i18n/dates';
import {t} from '@/i18n/i18n';
import {Locale} from '@/i18n/locale';

import type {Wishes} from '@/shared/orders/customerWishes';
import {type IOrderPrinter, PrintBy, PrinterFontSize, PrinterPaper, TextAlignment} from '../orderPrinter';
import type {ChangedDish} from '../printOrder';
import {countDishes, isNewRestaurantGroup, type PrintRow} from '../printRows';
import {wrapWithHangingIndent, wrapWithIndent} from '../wrapText';

export const printLines = (printer: IOrderPrinter, text: string) => printer.printText(`${text}\n`);

/** Returns how many characters fit into a line if all are as wide as "W". Most characters are narrower. */
export const lineWidth = (printer: IOrderPrinter) =>
  (printer.getPrinterPaper() === PrinterPaper['80mm'] ? 576 : 384) / printer.fontSize;

export const printNote = (printer: IOrderPrinter, note: string, indent: string) =>
  printLines(printer, wrapWithIndent(note, indent, lineWidth(printer)));

export const printName = (printer: IOrderPrinter, start: string, name: string) =>
  printLines(printer, wrapWithHangingIndent(start, name, lineWidth(printer)));

/**
 * Prints a separating line, whose form tells a print by hand from an automatic one. After an edit, adds a heading,
 * and below it the changes.
 */
export async function printReasonLine(printer: IOrderPrinter, printBy: PrintBy, changedDishes: ChangedDish[] = []) {
  if (printBy === PrintBy.Edit) {
    await printer.setFontSize(PrinterFontSize.S32);
    await printLines(printer, t('order.editOrder.changed.title'));
    await printer.setFontSize(PrinterFontSize.S28);
    for (const {change, name} of changedDishes) await printName(printer, change, name);
    await printer.setFontSize(PrinterFontSize.S24);
  }
  await (printBy === PrintBy.Auto ? printer.printLine() : printer.printLineManual());
}

/**
 * Returns the time as text, by default the current one. The year is always of the Buddhist era, such as 2568. The month
 * is in the language of `dateLib`.
 */
export const formatTimeForPrint = (time?: number | null) =>
  formatDate(time || Date.now(), 'DD MMM YYYY - HH:mm', Locale.TH);

export const itemCountLine = (rows: PrintRow[]) => `รายการ: ${countDishes(rows)} รายการ`;

export async function printGroupName(printer: IOrderPrinter, rows: PrintRow[], index: number, feeds: number) {
  if (!isNewRestaurantGroup(rows, index)) return;
  if (index > 0) await printer.printNewLine(feeds);
  await printName(printer, '- ', rows[index]?.groupName ?? '');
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
  await printer.setAlignment(TextAlignment.Center);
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
