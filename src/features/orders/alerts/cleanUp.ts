import {fireAndForget} from '@/base/fireAndForget';
import {backgroundTimer} from '@/device/backgroundTimer';
import {forgetOldOrders} from '@/shared/orders/knownOrders';
import {autoPrintServerAutoAcceptOrderMutex} from '@/shared/printing/locks';
import {cleanPrintedAcceptOrders, lockedCleanPrintedAcceptOrders} from '@/shared/printing/printedOrders';

import {gc} from './dedupe';

/** The flag that chooses the form of the printed orders' records reads off at every start: both are swept. */
const cleanPrintedOrders = () => Promise.all([cleanPrintedAcceptOrders(), lockedCleanPrintedAcceptOrders()]);

/** Drops what the device remembers of old events and old tickets. Never fails. */
export function cleanUpRecords() {
  forgetOldOrders();
  fireAndForget(gc());
  fireAndForget(autoPrintServerAutoAcceptOrderMutex.runExclusive(cleanPrintedOrders));
}

const ONE_MINUTE = 60 * 1000;

/**
 * The same every hour: a terminal runs for weeks, and with a record for each event the 6 MB that Android gives the app
 * would be full. Not at once: a ticket may be what has started the app, and goes first.
 */
export function keepRecordsClean() {
  backgroundTimer.setTimeout(cleanUpRecords, ONE_MINUTE);
  backgroundTimer.setInterval(cleanUpRecords, 60 * ONE_MINUTE);
}
