import {t} from '@/i18n/i18n';
import {rememberUser} from '@/services/api/sessionEnd';
import {getStore} from '@/store/current';
import {actionsAlert} from '@/store/operations/alert';

const texts = 'printer.alert';

/** For whoever has asked for a print, and can ask again. */
export function tellNotPrinted() {
  getStore().dispatch(actionsAlert.setCustomAlert(t(`${texts}.error.title`), t(`${texts}.error.sub_title`)));
}

/** The orders of the alert, until somebody has read it. */
const withoutTicket = new Set<string>();
let isStillSignedIn = () => true;

function show() {
  const description = t(`${texts}.noTicket.description`, {orders: [...withoutTicket].join(', ')});
  const buttons = [{text: t('common.close'), onPress: () => withoutTicket.clear()}];
  getStore().dispatch(actionsAlert.setCustomAlert(t(`${texts}.noTicket.title`), description, buttons));
}

/** Names an order that should have printed by itself. One by one the alerts would cover each other. */
export function tellNoTicket(orderNumber: string) {
  // Whoever has signed in since then has no such orders.
  if (!isStillSignedIn()) withoutTicket.clear();
  isStillSignedIn = rememberUser();
  withoutTicket.add(orderNumber);
  show();
}

/** It came out after all. Whoever reads the alert now would print it a second time. */
export function takeBackNoTicket(orderNumber: string) {
  const {dispatch, getState} = getStore();
  if (!withoutTicket.delete(orderNumber) || getState().customAlert.title !== t(`${texts}.noTicket.title`)) return;
  if (withoutTicket.size > 0) show();
  else dispatch(actionsAlert.resetCustomAlert());
}
