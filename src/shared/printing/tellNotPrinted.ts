import {fireAndForget} from '@/base/fireAndForget';
import {t} from '@/i18n/i18n';
import {createSameUserCheck} from '@/services/api/sessionEnd';
import {clearPendingTicket} from '@/shared/orders/seenOrders';
import {getOrderName} from '@/shared/orders/shortOrderNumber';
import {getStore} from '@/store/current';
import {actionsAlert} from '@/store/operations/alert';
import {type AlertButton, isUnanswered} from '@/store/state/customAlert';

const texts = 'printer.alert';

/** For whoever has asked for a print, and can ask again. */
export function tellNotPrinted() {
  getStore().dispatch(actionsAlert.setCustomAlert(t(`${texts}.error.title`), t(`${texts}.error.sub_title`)));
}

/** The orders of the alert by their ids, until somebody has read it. `isAsked`: maybe there is a ticket. */
const withoutTicket = new Map<number, {orderNumber: string; isAsked: boolean}>();
let isStillSignedIn = () => true;
let shown: AlertButton[] = [];

const isCertain = () => [...withoutTicket.values()].every(({isAsked}) => !isAsked);

/** Until then whoever signs in next is asked again, and so are staff after a restart. */
function endRead() {
  for (const [id, {isAsked}] of withoutTicket) if (isAsked) fireAndForget(clearPendingTicket(id));
  withoutTicket.clear();
}

function show() {
  const {dispatch} = getStore();
  const orders = [...withoutTicket.values()].map(({orderNumber}) => orderNumber).join(', ');
  const title = t(`${texts}.noTicket.${isCertain() ? 'title' : 'questionTitle'}`);
  const description = t(`${texts}.noTicket.${isCertain() ? 'description' : 'question'}`, {orders});
  dispatch(actionsAlert.closeCustomAlert(shown));
  shown = [{text: t('common.close'), onPress: endRead}];
  dispatch(actionsAlert.setCustomAlert(title, description, shown));
}

/** Names an order that should have printed by itself. One by one the alerts would cover each other. */
export const tellNoTicket = (orderNumber: string, id: number) => name(id, {orderNumber, isAsked: false});

type Named = Parameters<typeof getOrderName>[0];

/** For an order that another device may have printed, or over whose ticket the printer fell silent. */
export const askStaffAboutTicket = (order: Named, orderNumber = getOrderName(order)) =>
  name(order.id, {orderNumber, isAsked: true});

/**
 * What a table has added, for staff who have the ticket of what it had ordered before: "5005 (A7: Recent Items)". Where
 * that one may be missing, too, it is the order.
 */
export const getAddedItemsLabel = (order: Named) =>
  withoutTicket.get(order.id)?.orderNumber ??
  getOrderName({...order, tableLabel: [order.tableLabel, t('order.header.recent')].filter(Boolean).join(': ')});

function name(id: number, order: {orderNumber: string; isAsked: boolean}) {
  // Whoever has signed in since then has no such orders.
  if (!isStillSignedIn()) withoutTicket.clear();
  isStillSignedIn = createSameUserCheck();
  withoutTicket.set(id, order);
  show();
}

/** It came out after all, or nobody cooks the order any more. Whoever reads the alert now would have it cooked a second time. */
export function dismissNoTicketAlert(orderId: number) {
  const {dispatch, getState} = getStore();
  if (!withoutTicket.delete(orderId) || !isUnanswered(getState().customAlert, shown)) return;
  if (withoutTicket.size > 0) show();
  else dispatch(actionsAlert.closeCustomAlert(shown));
}
