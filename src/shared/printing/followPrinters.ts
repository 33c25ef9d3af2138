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
 * Keeps the store up to date on the printers that there are, with a screen or without one, and gets them ready. The Sunmi
 * printer tells of itself once, and the store forgets all when somebody signs out. Star printers are connected for whoever
 * signs in. Runs once a process.
 */
export function followPrinters() {
  const {dispatch, getState, subscribe} = getStore();
  const connect = async () => {
    const {connectStarPrinter} = await import('./printers/waitForPrinter');
    await connectStarPrinter();
  };
  let hasSunmiPrinter = false;
  let wasSignedIn = false;

  const follow = () => {
    const isSignedIn = Boolean(selectAccessToken(getState()));
    const isNew = isSignedIn && !wasSignedIn;
    wasSignedIn = isSignedIn;
    if (isNew) fireAndForget(connect());
    if (getState().printer.sunmiPrinter.hasPrinter !== hasSunmiPrinter) {
      dispatch(eventPrinter.setSunmiPrinterState(hasSunmiPrinter));
    }
  };
  const makeReady = () => fireAndForget(PrinterFactory.getPrinter());
  printers.onSunmiPresence(hasPrinter => {
    hasSunmiPrinter = hasPrinter;
    follow();
    makeReady();
  });
  subscribe(follow);
  makeReady();
  tellOfStarPrinter();
}

/** One that isn't connected says nothing. */
function tellOfStarPrinter() {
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
