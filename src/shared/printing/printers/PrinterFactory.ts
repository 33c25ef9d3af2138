import {getStore} from '@/store/current';

import type {IOrderPrinter} from '../orderPrinter';
import {isIMin, isSunmi} from './presence';

const isIOrderPrinter = (candidate: unknown): candidate is IOrderPrinter =>
  typeof candidate === 'object' && candidate !== null && 'printReceiptWithText' in candidate;

/** Created once, and kept while the app runs. */
let printer: Promise<IOrderPrinter> | undefined;

async function newPrinter(): Promise<IOrderPrinter> {
  if (isIMin()) return new (await import('./IMinPrinter')).IMinPrinter();
  return new (await import('./SunmiPrinter')).SunmiPrinter();
}

async function createPrinter(): Promise<IOrderPrinter> {
  const created = await newPrinter();
  await created.initPrinter();
  return created;
}

/** The printer that is built into the terminal. Printers on USB don't count. */
export const PrinterFactory = {
  hasPrinter: () => isIMin() || isSunmi(),

  /** Returns the printer, ready to print. Undefined if there is none. After a failure, the next call tries again. */
  async getPrinter(): Promise<IOrderPrinter | undefined> {
    if (!printer && !PrinterFactory.hasPrinter()) return undefined;
    printer ??= createPrinter().catch(error => {
      printer = undefined;
      throw error;
    });
    return printer;
  },

  /** The same as `getPrinter`, since every built-in printer can print orders. */
  async getOrderPrinter(): Promise<IOrderPrinter | undefined> {
    const candidate = await PrinterFactory.getPrinter();
    return isIOrderPrinter(candidate) ? candidate : undefined;
  },
};

/** True if there is any printer, built-in or on USB. */
export const hasPrinter = () => getStore().getState().printer.starPrinter.isConnect || PrinterFactory.hasPrinter();

/** False if staff print the orders that they accept by hand: they have chosen that, or the only printer is on USB. */
export function areStaffTicketsAutomatic(): boolean {
  const hasOnlyUsbPrinter = hasPrinter() && !PrinterFactory.hasPrinter();
  return getStore().getState().storage.auto_print_receipt && !hasOnlyUsbPrinter;
}
