import {printers} from '@/device/printers';
import type {StarCommand} from '@/device/printers/types';

const EMULATION = 'StarGraphic';

/** The port of the first Star printer on USB. */
export async function checkPort(): Promise<string | undefined> {
  try {
    const ports = await printers.star?.searchPrinter('USB');
    return ports?.[0]?.portName;
  } catch {
    return undefined;
  }
}

/** Whether the printer on the port is ready to be used. */
export async function connectPort(portName: string): Promise<boolean> {
  try {
    return Boolean(await printers.star?.connect(portName, EMULATION, false));
  } catch {
    return false;
  }
}

/** Whether the printer took the document. */
export async function sendToPort(portName: string, commands: StarCommand[]): Promise<boolean> {
  try {
    await printers.star?.print(portName, EMULATION, commands);
    return true;
  } catch {
    return false;
  }
}
