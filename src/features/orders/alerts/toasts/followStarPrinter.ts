import {execPromise} from '@/base/execPromise';
import {printers} from '@/device/printers';
import {t} from '@/i18n/i18n';
import {actionsPrinter} from '@/shared/printing/operations/printer';
import {getStore} from '@/store/current';
import {actionsAlert} from '@/store/operations/alert';
import {actionsToast} from '@/ui/operations/toast';

/** Connects the printer on USB, and tells staff what it tells. Returns what ends that. */
export function followStarPrinter(): () => void {
  const {dispatch} = getStore();
  let isOnline = false;

  void execPromise(dispatch(actionsPrinter.connectStarPrinter()));
  // Whoever signs in later connects it anew, and a printer that isn't connected says nothing.
  return printers.onStarEvent(({dataType}) => {
    if (dataType === 'printerPaperEmpty') {
      const texts = 'printer.alert.paper_empty';
      dispatch(actionsAlert.setCustomAlert(t(`${texts}.title`), t(`${texts}.sub_title`)));
    } else if (dataType === 'printerOnline' && !isOnline) {
      isOnline = true;
      dispatch(actionsToast.show(t('printer.alert.connected')));
    }
  });
}
