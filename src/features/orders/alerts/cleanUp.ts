import {fireAndForget} from '@/base/fireAndForget';
import {backgroundTimer} from '@/device/backgroundTimer';
import {forgetOldOrders} from '@/shared/orders/knownOrders';
import {autoPrintServerAutoAcceptOrderMutex} from '@/shared/printing/locks';
import {cleanPrintedAcceptOrders, lockedCleanPrintedAcceptOrders} from '@/shared/printing/printedOrders';

import {gc} from './dedupe';

/** Printed orders are recorded in one list, or with a key for each order. Cleans both. */
const cleanPrintedOrders = () => Promise.all([cleanPrintedAcceptOrders(), lockedCleanPrintedAcceptOrders()]);

/** Deletes the records of old events and old tickets. Never fails. */
export function cleanUpRecords() {
  forgetOldOrders();
  fireAndForget(gc());
  fireAndForget(autoPrintServerAutoAcceptOrderMutex.runExclusive(cleanPrintedOrders));
}

const ONE_MINUTE = 60 * 1000;

/**
 * Calls `cleanUpRecords` every hour: a terminal runs for weeks, and the records of all events would fill the 6 MB that
 * Android gives the app. The first call waits a minute: if a push message has started the app, its ticket is printed
 * first.
 */
export function keepRecordsClean() {
  backgroundTimer.setTimeout(cleanUpRecords, ONE_MINUTE);
  backgroundTimer.setInterval(cleanUpRecords, 60 * ONE_MINUTE);
}
