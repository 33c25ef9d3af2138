import {useEffect, useRef} from 'react';

import {printers} from '@/device/printers';
import {getStore} from '@/store/current';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {selectUserId} from '@/store/selectUserId';

import {actionsPrinter} from './operations/printer';
import {actionsPrinterQueue} from './operations/printerQueue';
import {getIsSunmiPrinter} from './printers/SunmiPrinter';

/** Draws nothing. Prints what is queued, and keeps the store up to date on the printers that there are. */
export function PrinterQueue() {
  const dispatch = useAppDispatch();
  const queue = useAppSelector(state => state.printerQueue);
  const userId = useAppSelector(selectUserId);
  // The crash screen takes this component away for a while, and the printer doesn't tell of itself again.
  const hasSunmiPrinter = useRef(getIsSunmiPrinter());

  useEffect(() => {
    if (queue.length > 0) dispatch(actionsPrinterQueue.run());
  }, [dispatch, queue]);

  useEffect(
    () =>
      printers.onSunmiPresence(hasPrinter => {
        hasSunmiPrinter.current = hasPrinter;
        dispatch(actionsPrinter.setSunmiHasPrinter(hasPrinter));
      }),
    [dispatch],
  );

  // Printers tell of themselves once, and the store forgets it when somebody signs out.
  useEffect(() => {
    if (!userId) return;
    dispatch(actionsPrinter.setSunmiHasPrinter(hasSunmiPrinter.current));
    if (!getStore().getState().printer.starPrinter.isConnect) dispatch(actionsPrinter.connectStarPrinter());
  }, [dispatch, userId]);

  return null;
}
