import {t} from '@/i18n/i18n';
import {getStore} from '@/store/current';
import {actionsAlert} from '@/store/operations/alert';

/** Tells staff that their print by hand has failed. */
export function tellNotPrinted() {
  getStore().dispatch(actionsAlert.setCustomAlert(t('printer.alert.error.title'), t('printer.alert.error.sub_title')));
}
