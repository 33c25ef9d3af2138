import {printers} from '@/device/printers';
import type {StarCommand} from '@/device/printers/types';
import {withPrinterTimeout} from './printerTimeout';

const EMULATION = 'StarGraphic';

// If a printer refuses, these functions return undefined or false. They fail only if it doesn't respond.

/** Returns the port of the first Star printer on USB. */
export function checkPort(): Promise<string | undefined> {
  const search = async () => (await printers.star?.searchPrinter('USB'))?.[0]?.portName;
  return withPrinterTimeout(search().catch(() => undefined));
}

export function connectPort(portName: string): Promise<boolean> {
  const connect = async () => Boolean(await printers.star?.connect(portName, EMULATION, false));
  return withPrinterTimeout(connect().catch(() => false));
}

/** Returns true if the printer has taken the document. */
export function sendToPort(portName: string, commands: StarCommand[]): Promise<boolean> {
  const send = async () => {
    await printers.star?.print(portName, EMULATION, commands);
    return true;
  };
  return withPrinterTimeout(send().catch(() => false));
}
