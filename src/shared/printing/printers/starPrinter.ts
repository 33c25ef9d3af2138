import {printers} from '@/device/printers';
import type {StarCommand} from '@/device/printers/types';
import {completed} from './completed';

const EMULATION = 'StarGraphic';

// What a printer refuses has an answer of its own. These fail only when it says nothing.

/** The port of the first Star printer on USB. */
export function checkPort(): Promise<string | undefined> {
  const search = async () => (await printers.star?.searchPrinter('USB'))?.[0]?.portName;
  return completed(search().catch(() => undefined));
}

/** Whether the printer on the port is ready to be used. */
export function connectPort(portName: string): Promise<boolean> {
  const connect = async () => Boolean(await printers.star?.connect(portName, EMULATION, false));
  return completed(connect().catch(() => false));
}

/** Whether the printer took the document. */
export function sendToPort(portName: string, commands: StarCommand[]): Promise<boolean> {
  const send = async () => {
    await printers.star?.print(portName, EMULATION, commands);
    return true;
  };
  return completed(send().catch(() => false));
}
