/*
 * Prints a large centered title and then the device information as JSON, all within one printer
 * transaction. Every step is awaited, because alignment and font size must be set before the text
 * they apply to.
 */
import {PrinterFontSize, TextAlignment} from '@/shared/printing/orderPrinter';
import {PrinterFactory} from '@/shared/printing/printers/PrinterFactory';

import {buildDeviceInfo} from './deviceInfo';

/** Prints information about the terminal. Does nothing without a built-in printer. */
export async function printTestPage() {
  const printer = await PrinterFactory.getPrinter();
  if (!printer) return;
  // Gathered before the transaction starts, so that slow readings don't keep it open.
  const info = await buildDeviceInfo();
  await printer.startTransactionPrinting();
  await printer.setAlignment(TextAlignment.Center);
  await printer.setFontSize(PrinterFontSize.S55);
  await printer.printText('TEST PRINTING\n');
  await printer.setFontSize(PrinterFontSize.S25);
  await printer.setAlignment(TextAlignment.Left);
  await printer.printText(JSON.stringify(info));
  await printer.printText('\n'.repeat(5));
  await printer.endTransactionPrinting();
}
