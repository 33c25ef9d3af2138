import {execPromise} from '@/base/execPromise';
import {getIsLockPrintQueueStorageEnabled} from '@/config/flags';
import {autoPrintServerAutoAcceptOrderMutex} from '@/features/printing/locks';
import {cleanPrintedAcceptOrders, lockedCleanPrintedAcceptOrders} from '@/features/printing/printedOrders';

import {gc} from '../dedupe';

/** Drops what the device remembers of old events and old tickets. Never fails. */
export function cleanUpRecords() {
  const clean = getIsLockPrintQueueStorageEnabled() ? lockedCleanPrintedAcceptOrders : cleanPrintedAcceptOrders;
  void execPromise(gc());
  void execPromise(autoPrintServerAutoAcceptOrderMutex.runExclusive(clean));
}
