import {execPromise} from '@/base/execPromise';
import {retryWithPauses} from '@/base/retryWithPauses';
import {facts} from '@/device/facts';
import {printers} from '@/device/printers';
import {getStore} from '@/store/current';
import {eventPrinter} from '../state/printer';
import {hasPrinter, PrinterFactory} from './PrinterFactory';
import {checkPort, connectPort} from './starPrinter';

let connecting: Promise<boolean> | undefined;
let wasConnected = false;

/** Connects only once while the app runs: a printer may refuse a second connection, or stop printing. */
async function connectFirstPort(): Promise<boolean> {
  const port = await checkPort();
  if (!port) return false;
  wasConnected ||= await connectPort(port);
  return wasConnected;
}

/** Connects the first Star printer on USB. Returns whether it is connected. */
export async function connectStarPrinter(): Promise<boolean> {
  if (facts.os === 'ios') return false;
  connecting ??= connectFirstPort()
    .catch(() => false)
    .finally(() => (connecting = undefined));
  const isConnected = await connecting;
  getStore().dispatch(eventPrinter.setPortStarPrinter(isConnected));
  return isConnected;
}

/** Milliseconds between the attempts. After a power cut, a printer may start up to 15 seconds later than the app. */
const START_PAUSES = [1000, 2000, 4000, 8000];

/**
 * Returns whether there is a printer, and waits for one that may still be starting. Call this before printing a ticket
 * that must not get lost. `needsBuiltIn`: a printer on USB doesn't count.
 */
export async function waitForPrinter(needsBuiltIn = false): Promise<boolean> {
  const findPrinter = async () => {
    const isFound = needsBuiltIn ? PrinterFactory.hasPrinter() : hasPrinter() || (await connectStarPrinter());
    if (!isFound) throw new Error('There is no printer');
  };
  const mayBeStarting = printers.sunmi || (printers.star && !needsBuiltIn);
  const [, failure] = await execPromise(retryWithPauses(findPrinter, mayBeStarting ? START_PAUSES : []));
  return !failure;
}

/** Fails if the built-in printer can't start. Without a built-in printer, fails if none is on USB. */
export async function failIfNoPrinterReady(): Promise<void> {
  const isReady = (await PrinterFactory.getPrinter()) || (await checkPort());
  if (!isReady) throw new Error('The printer on USB is away');
}
