import {execPromise} from '@/base/execPromise';
import {printers} from '@/device/printers';
import {selectAccessToken} from '@/services/api/state/apiToken';
import {getStore} from '@/store/current';

import {eventPrinter} from './state/printer';

/**
 * Keeps the store up to date on the printers that there are, with a screen or without one. The Sunmi printer tells of
 * itself once, and the store forgets all when somebody signs out. Star printers are connected for whoever signs in.
 */
export function followPrinters() {
  const {dispatch, getState, subscribe} = getStore();
  const connectStarPrinter = async () => {
    const {actionsPrinter} = await import('./operations/printer');
    await dispatch(actionsPrinter.connectStarPrinter());
  };
  let hasSunmiPrinter = false;
  let wasSignedIn = false;

  const follow = () => {
    const isSignedIn = Boolean(selectAccessToken(getState()));
    const isNew = isSignedIn && !wasSignedIn;
    wasSignedIn = isSignedIn;
    if (isNew) void execPromise(connectStarPrinter());
    if (getState().printer.sunmiPrinter.hasPrinter !== hasSunmiPrinter) {
      dispatch(eventPrinter.setSunmiPrinterState(hasSunmiPrinter));
    }
  };
  printers.onSunmiPresence(hasPrinter => {
    hasSunmiPrinter = hasPrinter;
    follow();
  });
  subscribe(follow);
}
