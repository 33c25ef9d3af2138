import {facts} from '@/device/facts';
import {printers} from '@/device/printers';
import {getStore} from '@/store/current';

// Checks which built-in printer there is. These checks run at each start of the app, so this file must not import the
// code that prints: `PrinterFactory` loads that code only if there is a printer.

export const isIMinSdkV2 = () => printers.imin?.version === '2.0.0';

export const isIMin = () => facts.os !== 'ios' && (Boolean(printers.imin?.isSpi) || isIMinSdkV2());

export const getIsSunmiPrinter = () => getStore().getState().printer.sunmiPrinter.hasPrinter;

/** False until the terminal has reported its printer by an event: see `followPrinters`. */
export const isSunmi = () => facts.os !== 'ios' && getIsSunmiPrinter();
