import {facts} from '@/device/facts';
import {printers} from '@/device/printers';
import {getStore} from '@/store/current';

// Asked at every start. What prints is behind `PrinterFactory`, and loads for the terminals that have a printer.

export const isSDKV2 = () => printers.imin?.version === '2.0.0';

export const isIMin = () => facts.os !== 'ios' && (Boolean(printers.imin?.isSpi) || isSDKV2());

export const getIsSunmiPrinter = () => getStore().getState().printer.sunmiPrinter.hasPrinter;

/** The terminal tells by an event whether it has a printer; `followPrinters` brings the answer into the store. */
export const isSunmi = () => facts.os !== 'ios' && getIsSunmiPrinter();
