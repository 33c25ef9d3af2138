import {t} from '@/i18n/i18n';
import {getStore} from '@/store/current';
import {actionsAlert} from '@/store/operations/alert';

const ONE_MINUTE = 60_000;
let toldAt = 0;

/** Nobody may wait for a ticket that doesn't come. While the paper is out at noon, one alert does for many orders. */
export function tellNotPrinted() {
  if (Date.now() - toldAt < ONE_MINUTE) return;
  toldAt = Date.now();
  const texts = 'printer.alert.error';
  getStore().dispatch(actionsAlert.setCustomAlert(t(`${texts}.title`), t(`${texts}.sub_title`)));
}
