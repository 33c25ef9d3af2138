import {useEffect} from 'react';

import {useAppDispatch, useAppSelector} from '@/store/hooks';

import {actionsPrinterQueue} from './operations/printerQueue';

/** Draws nothing. Prints what is queued. */
export function PrinterQueue() {
  const dispatch = useAppDispatch();
  const queue = useAppSelector(state => state.printerQueue);

  useEffect(() => {
    if (queue.length > 0) dispatch(actionsPrinterQueue.run());
  }, [dispatch, queue]);

  return null;
}
