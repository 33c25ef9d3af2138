import {facts} from '@/device/facts';
import {printers} from '@/device/printers';
import {getStore} from '@/store/current';

// Checks at each start of the app which built-in printer there is. Don't import the code that prints here:
// `PrinterFactory` loads that code only if there is a printer.

export const isIMinSdkV2 = () => printers.imin?.version === '2.0.0';

export const isIMin = () => facts.os !== 'ios' && (Boolean(printers.imin?.isSpi) || isIMinSdkV2());

/** False until the terminal has reported its printer by an event. */
export const getIsSunmiPrinter = () => getStore().getState().printer.sunmiPrinter.hasPrinter;

export const isSunmi = () => facts.os !== 'ios' && getIsSunmiPrinter();
