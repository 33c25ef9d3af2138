import {createPaperPrinter, type Paper} from './paper/paper';
import type {IMinService, Printers, StarCommand, StarEvent, StarService, SunmiService} from './types';

/** Tests connect a printer by setting its service here. */
export const plugged: {imin?: IMinService; sunmi?: SunmiService; star?: StarService} = {};

/** The papers that the Sunmi printer has printed. */
export const papers: Paper[] = [];
/** The documents that the Star printer has printed, each as a list of commands. */
export const documents: StarCommand[][] = [];
/** The calls of the iMin printer's service: name and arguments. */
export const calls: unknown[][] = [];

// `sunmiPrinter`, `starPrinter` and `iminPrinter` create services that a test can put into `plugged`.

export const sunmiPrinter = (paper: '58mm' | '80mm' = '58mm'): SunmiService =>
  createPaperPrinter(paper, printed => papers.push(printed));

export const starPrinter = (): StarService => ({
  searchPrinter: async () => [{portName: 'USB:1'}],
  connect: async () => true,
  print: async (_port, _emulation, commands) => documents.push(commands),
});

export function iminPrinter(version = '2.0.0'): IMinService {
  const record =
    (name: string) =>
    async (...args: unknown[]) =>
      calls.push([name, ...args]);
  return {
    version,
    isSpi: true,
    initPrinter: record('initPrinter'),
    setAlignment: record('setAlignment'),
    setTextSize: record('setTextSize'),
    setTextStyle: record('setTextStyle'),
    printText: record('printText'),
    printTextBitmap: record('printTextBitmap'),
    printColumnsText: record('printColumnsText'),
    printColumnsString: record('printColumnsString'),
    printSingleBitmap: record('printSingleBitmap'),
    setQrCodeSize: record('setQrCodeSize'),
    setQrCodeErrorCorrectionLev: record('setQrCodeErrorCorrectionLev'),
    printQrCode: record('printQrCode'),
    printAndLineFeed: record('printAndLineFeed'),
    enterPrinterBuffer: record('enterPrinterBuffer'),
    exitPrinterBuffer: record('exitPrinterBuffer'),
  };
}

type Listener<Value> = (value: Value) => void;
const presenceListeners = new Set<Listener<boolean>>();
const starListeners = new Set<Listener<StarEvent>>();

function listen<Value>(listeners: Set<Listener<Value>>, listener: Listener<Value>) {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}

/** `tellSunmiPresence` and `tellStarEvent` send events to the app, as the printers' native modules do. */
export const tellSunmiPresence = (hasPrinter: boolean) => presenceListeners.forEach(listener => listener(hasPrinter));
export const tellStarEvent = (event: StarEvent) => starListeners.forEach(listener => listener(event));

export const printers: Printers = {
  get imin() {
    return plugged.imin;
  },
  get sunmi() {
    return plugged.sunmi;
  },
  get star() {
    return plugged.star;
  },
  onSunmiPresence: listener => listen(presenceListeners, listener),
  onStarEvent: listener => listen(starListeners, listener),
};
