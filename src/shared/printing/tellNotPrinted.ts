import {t} from '@/i18n/i18n';
import {getStore} from '@/store/current';
import {actionsAlert} from '@/store/operations/alert';
import {PrintBy} from './orderPrinter';

const ONE_MINUTE = 60_000;
let toldAt = 0;

/**
 * Nobody may wait for a ticket that doesn't come. Whoever has asked for it is always told; while the paper is out at noon,
 * one alert does for the many orders that print by themselves.
 */
export function tellNotPrinted(printBy: PrintBy) {
  if (printBy === PrintBy.Auto && Date.now() - toldAt < ONE_MINUTE) return;
  toldAt = Date.now();
  const texts = 'printer.alert.error';
  getStore().dispatch(actionsAlert.setCustomAlert(t(`${texts}.title`), t(`${texts}.sub_title`)));
}

/** The orders of the alert, until somebody has read it. */
const withoutTicket = new Set<string>();

/** Names an order that nobody could load for its ticket. One by one the alerts would cover each other. */
export function tellNoTicket(orderNumber: string) {
  withoutTicket.add(orderNumber);
  const texts = 'printer.alert.noTicket';
  const description = t(`${texts}.description`, {orders: [...withoutTicket].join(', ')});
  const buttons = [{text: t('common.close'), onPress: () => withoutTicket.clear()}];
  getStore().dispatch(actionsAlert.setCustomAlert(t(`${texts}.title`), description, buttons));
}
