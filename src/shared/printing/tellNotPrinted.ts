import {fireAndForget} from '@/base/fireAndForget';
import {t} from '@/i18n/i18n';
import {rememberUser} from '@/services/api/sessionEnd';
import {keepUnseen} from '@/shared/orders/seenOrders';
import {getShortOrderNumber} from '@/shared/orders/shortOrderNumber';
import {getStore} from '@/store/current';
import {actionsAlert} from '@/store/operations/alert';
import {type AlertButton, isUnanswered} from '@/store/state/customAlert';

const texts = 'printer.alert';

/** For whoever has asked for a print, and can ask again. */
export function tellNotPrinted() {
  getStore().dispatch(actionsAlert.setCustomAlert(t(`${texts}.error.title`), t(`${texts}.error.sub_title`)));
}

/** The orders of the alert, until somebody has read it. With an id: maybe they have a ticket. */
const withoutTicket = new Map<string, number | undefined>();
let isStillSignedIn = () => true;
let shown: AlertButton[] = [];

const isCertain = () => [...withoutTicket.values()].every(id => id === undefined);

/** Until then whoever signs in next is asked again, and so are staff after a restart. */
function endRead() {
  for (const id of withoutTicket.values()) if (id !== undefined) fireAndForget(keepUnseen(id));
  withoutTicket.clear();
}

function show() {
  const {dispatch} = getStore();
  const orders = [...withoutTicket.keys()].join(', ');
  const title = t(`${texts}.noTicket.${isCertain() ? 'title' : 'questionTitle'}`);
  const description = t(`${texts}.noTicket.${isCertain() ? 'description' : 'question'}`, {orders});
  dispatch(actionsAlert.closeCustomAlert(shown));
  shown = [{text: t('common.close'), onPress: endRead}];
  dispatch(actionsAlert.setCustomAlert(title, description, shown));
}

/** Names an order that should have printed by itself. One by one the alerts would cover each other. */
export const tellNoTicket = (orderNumber: string) => name(orderNumber);

/** For an order that another device may have printed. */
export const askForTicket = ({orderId, id}: {orderId?: string | null; id: number}) =>
  name(getShortOrderNumber(orderId, id), id);

function name(orderNumber: string, id?: number) {
  // Whoever has signed in since then has no such orders.
  if (!isStillSignedIn()) withoutTicket.clear();
  isStillSignedIn = rememberUser();
  withoutTicket.set(orderNumber, id);
  show();
}

/** It came out after all. Whoever reads the alert now would print it a second time. */
export function takeBackNoTicket(orderNumber: string) {
  const {dispatch, getState} = getStore();
  const isShown = isUnanswered(getState().customAlert, shown);
  if (!withoutTicket.delete(orderNumber) || !isShown) return;
  if (withoutTicket.size > 0) show();
  else dispatch(actionsAlert.closeCustomAlert(shown));
}
