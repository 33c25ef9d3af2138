import {execPromise} from '@/base/execPromise';
import {autoPrintServerAutoAcceptOrderMutex} from '@/shared/printing/locks';
import {cleanPrintedAcceptOrders, lockedCleanPrintedAcceptOrders} from '@/shared/printing/printedOrders';

import {gc} from '../dedupe';

/** The flag that chooses the form of the printed orders' records reads off at every start: both are swept. */
const cleanPrintedOrders = () => Promise.all([cleanPrintedAcceptOrders(), lockedCleanPrintedAcceptOrders()]);

/** Drops what the device remembers of old events and old tickets. Never fails. */
export function cleanUpRecords() {
  void execPromise(gc());
  void execPromise(autoPrintServerAutoAcceptOrderMutex.runExclusive(cleanPrintedOrders));
}
