import {execPromise} from '@/base/execPromise';
import {backgroundTimer} from '@/device/backgroundTimer';
import {autoPrintServerAutoAcceptOrderMutex} from '@/shared/printing/locks';
import {cleanPrintedAcceptOrders, lockedCleanPrintedAcceptOrders} from '@/shared/printing/printedOrders';

import {gc} from './dedupe';

/** The flag that chooses the form of the printed orders' records reads off at every start: both are swept. */
const cleanPrintedOrders = () => Promise.all([cleanPrintedAcceptOrders(), lockedCleanPrintedAcceptOrders()]);

/** Drops what the device remembers of old events and old tickets. Never fails. */
export function cleanUpRecords() {
  void execPromise(gc());
  void execPromise(autoPrintServerAutoAcceptOrderMutex.runExclusive(cleanPrintedOrders));
}

const ONE_HOUR = 60 * 60 * 1000;

/**
 * The same now and every hour: a terminal runs for weeks, and with a record for each event the 6 MB that Android gives
 * the app would be full. Returns what ends it.
 */
export function keepRecordsClean(): () => void {
  cleanUpRecords();
  const timer = backgroundTimer.setInterval(cleanUpRecords, ONE_HOUR);
  return () => backgroundTimer.clearInterval(timer);
}
