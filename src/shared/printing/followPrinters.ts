import {fireAndForget} from '@/base/fireAndForget';
import {printers} from '@/device/printers';
import {t} from '@/i18n/i18n';
import {selectAccessToken} from '@/services/api/state/apiToken';
import {getStore} from '@/store/current';
import {actionsAlert} from '@/store/operations/alert';
import {actionsToast} from '@/ui/operations/toast';

import {PrinterFactory} from './printers/PrinterFactory';
import {eventPrinter} from './state/printer';

/**
 * Keeps the printers in the store up to date, and gets the printers ready. Call this once, at the start of the app.
 * - The Sunmi printer reports itself only once. A sign-out empties the store, so this puts the printer back.
 * - Star printers on USB are connected after each sign-in.
 */
export function followPrinters() {
  const {dispatch, getState, subscribe} = getStore();
  const connectStar = async () => {
    const {connectStarPrinter} = await import('./printers/waitForPrinter');
    await connectStarPrinter();
  };
  let hasSunmiPrinter = false;
  let wasSignedIn = false;

  const connectStarAfterSignIn = () => {
    const isSignedIn = Boolean(selectAccessToken(getState()));
    const hasJustSignedIn = isSignedIn && !wasSignedIn;
    wasSignedIn = isSignedIn;
    if (hasJustSignedIn) fireAndForget(connectStar());
  };
  const keepSunmiInStore = () => {
    if (getState().printer.sunmiPrinter.hasPrinter !== hasSunmiPrinter) {
      dispatch(eventPrinter.setSunmiPrinterState(hasSunmiPrinter));
    }
  };
  const updatePrinters = () => {
    connectStarAfterSignIn();
    keepSunmiInStore();
  };
  // `getPrinter` creates the printer and prepares it, so that the first ticket needn't wait for this.
  const prepareBuiltInPrinter = () => fireAndForget(PrinterFactory.getPrinter());
  printers.onSunmiPresence(hasPrinter => {
    hasSunmiPrinter = hasPrinter;
    updatePrinters();
    prepareBuiltInPrinter();
  });
  subscribe(updatePrinters);
  prepareBuiltInPrinter();
  showStarPrinterMessages();
}

/** Tells staff when a connected Star printer is ready for the first time, and each time that it has no paper. */
function showStarPrinterMessages() {
  const {dispatch} = getStore();
  let isOnline = false;
  printers.onStarEvent(({dataType}) => {
    if (dataType === 'printerPaperEmpty') {
      const texts = 'printer.alert.paper_empty';
      dispatch(actionsAlert.setCustomAlert(t(`${texts}.title`), t(`${texts}.sub_title`)));
    } else if (dataType === 'printerOnline' && !isOnline) {
      isOnline = true;
      dispatch(actionsToast.show(t('printer.alert.connected')));
    }
  });
}
