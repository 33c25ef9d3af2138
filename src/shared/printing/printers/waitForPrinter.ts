import {execPromise} from '@/base/execPromise';
import {tryAgain} from '@/base/tryAgain';
import {facts} from '@/device/facts';
import {printers} from '@/device/printers';
import {getStore} from '@/store/current';
import {eventPrinter} from '../state/printer';
import {hasPrinter, PrinterFactory} from './PrinterFactory';
import {checkPort, connectPort} from './starPrinter';

let connecting: Promise<boolean> | undefined;
let isConnectedBefore = false;

/** Connects once in the life of the process: a printer may refuse the second time, or break off what it prints. */
async function connectFirstPort(): Promise<boolean> {
  const port = await checkPort();
  if (!port) return false;
  isConnectedBefore ||= await connectPort(port);
  return isConnectedBefore;
}

/** Connects the first Star printer on USB. Gives whether there is one. */
export async function connectStarPrinter(): Promise<boolean> {
  if (facts.os === 'ios') return false;
  connecting ??= connectFirstPort()
    .catch(() => false)
    .finally(() => (connecting = undefined));
  const isConnected = await connecting;
  getStore().dispatch(eventPrinter.setPortStarPrinter(isConnected));
  return isConnected;
}

/** Together as long as a printer may start later than the app. */
const LATE = [1000, 2000, 4000, 8000];

/**
 * Whether there is a printer, for tickets that must not get lost. After a power cut a Sunmi terminal may only tell of its
 * printer after the first orders, and one on USB may start later than the app. `isBuiltIn`: those on USB don't count.
 */
export async function waitForPrinter(isBuiltIn = false): Promise<boolean> {
  const look = async () => {
    const isFound = isBuiltIn ? PrinterFactory.hasPrinter() : hasPrinter() || (await connectStarPrinter());
    if (!isFound) throw new Error('There is no printer');
  };
  const mayCome = printers.sunmi || (printers.star && !isBuiltIn);
  const [, failure] = await execPromise(tryAgain(look, mayCome ? LATE : []));
  return !failure;
}

/** Fails while no printer is ready. */
export async function checkPrinter(): Promise<void> {
  const isReady = (await PrinterFactory.getPrinter()) || (await checkPort());
  if (!isReady) throw new Error('The printer on USB is away');
}
