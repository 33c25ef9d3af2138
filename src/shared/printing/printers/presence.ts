import {facts} from '@/device/facts';
import {printers} from '@/device/printers';
import {getStore} from '@/store/current';
import {useAppSelector} from '@/store/hooks';
import type {RootState} from '@/store/types';

// Asked at every start. What prints is behind `PrinterFactory`, and loads for the terminals that have a printer.

export const isSDKV2 = () => printers.imin?.version === '2.0.0';

export const isIMin = () => facts.os !== 'ios' && (Boolean(printers.imin?.isSpi) || isSDKV2());

const selectHasPrinter = (state: RootState) => state.printer.sunmiPrinter.hasPrinter;

export const getIsSunmiPrinter = () => selectHasPrinter(getStore().getState());
export const useIsSunmiPrinter = () => useAppSelector(selectHasPrinter);

/** The terminal tells by an event whether it has a printer; `followPrinters` brings the answer into the store. */
export const isSunmi = () => facts.os !== 'ios' && getIsSunmiPrinter();
