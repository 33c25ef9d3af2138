import {BUSINESS_TYPE} from '@/base/constants/businesses';
import {AUTO_ACCEPT_TYPE, CUSTOMER_TYPE, ORDER_STATUS} from '@/base/constants/orders';
import {execPromise} from '@/base/execPromise';
import {storeMainMenuTried} from '@/base/readiness';
import {tryAgain} from '@/base/tryAgain';
import {getRemoteConfigValue} from '@/config/remoteConfig';
import {appState} from '@/device/appState';
import {backgroundTimer} from '@/device/backgroundTimer';
import {findOrder, idsOf} from '@/features/orders/order/loadOrder';
import {isListed} from '@/features/orders/order/operations/orderDetail';
import {findList} from '@/features/orders/order/orderStates';
import {eventOrders} from '@/features/orders/order/state/orders';
import {rememberUser} from '@/services/api/sessionEnd';
import type {TGenOrderState} from '@/services/graphql/enums';
import {getGraphqlSdk} from '@/services/graphql/sdk';
import type {OrderIds} from '@/shared/alerts/orderSounds';
import type {Client} from '@/shared/orderChannel/client';
import {actionsPrinter, findPrinter} from '@/shared/printing/operations/printer';
import {isPrintedOrder} from '@/shared/printing/printedOrders';
import {hasPrinter} from '@/shared/printing/printers/PrinterFactory';
import {businessSelectors} from '@/store/businessSelectors';
import {getStore} from '@/store/current';
import type {ListedOrder} from '@/store/orderEvents';
import {requireUserId} from '@/store/requireUserId';
import {takeInterrupted, withNote} from './acceptedHere';
import {alertAddedItems} from './addedItems';
import {autoAcceptOrder} from './autoAcceptOrder';
import {businessOf} from './businessOfOrder';
import type {Alert} from './incomingMessage';
import {alertedOrders, alertNewOrder, endAlertOfHandled} from './newOrder';
import {forgetNews, hasAddedItems, noteMissed, selectKnown, takePushed} from './news';
import {autoPrint, isShownKitchen, keepPrintRecords, printAcceptedOrder} from './printRecords';

// The order channel keeps nothing for a device that is away, and not every device gets push messages. So the app looks
// for itself, whenever the channel is there again, and treats what it has missed as if it had just been told.

/** Of all shops, whichever the lists show. */
async function loadAll(orderState: TGenOrderState): Promise<ListedOrder[]> {
  const state = getStore().getState();
  const userId = requireUserId(state);
  const businesses = businessSelectors.allBusinessList(state);
  if (businesses.length === 0) throw new Error('The shops are not known yet');
  const modes = new Set(businesses.map(({businessInformation: {uiMode}}) => uiMode === BUSINESS_TYPE.CLOUD_KITCHEN));
  const orders: ListedOrder[] = [];
  for (const isCloudKitchen of modes) {
    let pageToken: string | null | undefined;
    do {
      const wanted = {isCloudKitchen, orderState, daysAgo: findList(orderState)?.days, pageToken};
      const {my} = await getGraphqlSdk().getOrderList({userId, in: wanted}, {showDefaultAlert: false});
      orders.push(...(my?.recentOrders?.data ?? []).flatMap(({foodOrder}) => foodOrder ?? []));
      pageToken = my?.recentOrders?.nextPage;
    } while (pageToken);
  }
  return orders;
}

/** The event that would have told of the order. */
function eventOf({id, business, customerType}: ListedOrder): Alert {
  const businessId = String(business?.id);
  const {autoAccept, autoAcceptType} = businessOf(businessId)?.businessSetting ?? {};
  return {
    data: {
      orderId: String(id),
      businessId,
      orderStatus: ORDER_STATUS.CREATED,
      customerType,
      autoAcceptType: (autoAccept && autoAcceptType) || 'null',
      new: 'true',
    },
  };
}

const isOfKitchen = ({customerType}: {customerType: string}) => customerType === CUSTOMER_TYPE.CLOUD_KITCHEN;

/** What the server accepts by itself isn't among the new orders any more, and has to ring and to be printed, too. */
async function catchUpAccepted(alert: Alert) {
  const ids = idsOf(alert);
  const isStillSignedIn = rememberUser();
  const order = await findOrder(ids);
  if (order?.options?.autoAcceptType === AUTO_ACCEPT_TYPE.SERVER) {
    if (noteMissed(selectKnown().arrivals, ids.orderId)) void alertNewOrder(alert, Promise.resolve(order));
    // Its event has printed it, with the confirmation of the government's campaign.
    const isPrinted = await isPrintedOrder(ids.orderId, {isRestaurantConfirmedGovernmentOrder: true});
    // Kitchens print whatever they begin with, whoever has accepted it.
    if (!isPrinted && !isOfKitchen(order))
      await execPromise(keepPrintRecords({...alert.data, orderStatus: ORDER_STATUS.IN_PROGRESS}));
  }
  // The next look tries again.
  if (!order || !isStillSignedIn()) selectKnown().accepted?.delete(ids.orderId);
}

/** While the app starts again, nobody tells it of orders. What was accepted earlier may be cooked already. */
const RESTART = 2 * 60_000;

/** Ends the alert of an order that others have seen to, or that was cancelled: it would go on for ever. */
async function followAlerted(ids: OrderIds) {
  const hadAddedItems = hasAddedItems(ids.orderId);
  const order = await findOrder(ids);
  // What guests have added meanwhile is newer than the answer.
  if (!order || hasAddedItems(ids.orderId) !== hadAddedItems) return;
  const {orderStatus, options} = order;
  endAlertOfHandled({data: {...eventOf(order).data, orderStatus, autoAcceptType: options?.autoAcceptType ?? 'null'}});
}

async function lookForNewOrders() {
  const created = await loadAll('CREATED');
  const {dispatch, getState} = getStore();
  const {arrivals} = selectKnown();
  for (const order of created) {
    const isMissed = noteMissed(arrivals, order.id);
    // Somebody has heard of it or seen it already. This device may still have to accept it.
    if (takePushed(order.id) || (isMissed && !order.new)) void execPromise(autoAcceptOrder(eventOf(order), order));
    if (!order.new || !isMissed) continue;
    if (isListed(getState(), order.business?.id ?? 0)) dispatch(eventOrders.updateOrder(order));
    // They ring together: each with an answer of its own would start the sound again.
    void execPromise(alertNewOrder(eventOf(order), Promise.resolve(order)));
  }
  const waiting = new Set(created.map(({id}) => id));
  for (const ids of alertedOrders()) if (!waiting.has(ids.orderId)) void execPromise(followAlerted(ids));
}

async function lookWithPrinter() {
  if (await findPrinter()) await lookForAcceptedOrders();
}

async function lookForAcceptedOrders() {
  // After a power cut the printer may start later than the app. What rings needn't wait for it.
  if (!hasPrinter()) void execPromise(lookWithPrinter());
  const accepted = await loadAll('IN_PROGRESS_WITH_READY_TO_PICKUP');
  const interrupted = await takeInterrupted();
  const current = selectKnown();
  const {additions, preparations, accepted: before} = current;
  current.accepted = new Set(accepted.map(({id}) => id));

  const enlarged = accepted.filter(
    ({id, orderStatus}) => orderStatus === ORDER_STATUS.PENDING_ADD && noteMissed(additions, id),
  );
  for (const order of enlarged) void execPromise(alertAddedItems(eventOf(order)));

  // Nobody cooks anew what is ready.
  const isNews = ({id, acceptedTime, orderStatus}: ListedOrder) =>
    orderStatus !== ORDER_STATUS.READY_TO_PICK_UP &&
    (before ? !before.has(id) : Date.now() - (acceptedTime ?? 0) < RESTART);
  for (const order of accepted) {
    const {id} = order;
    const alert = eventOf(order);
    const ids = idsOf(alert);
    if (interrupted.has(id)) void execPromise(withNote(id, () => printAcceptedOrder(ids)));
    if (!isNews(order)) continue;
    const isOfServer = alert.data.autoAcceptType === AUTO_ACCEPT_TYPE.SERVER;
    if (isOfServer) void execPromise(catchUpAccepted(alert));
    if (isOfKitchen(order) && isShownKitchen(ids.businessId) && noteMissed(preparations, id)) {
      void execPromise(getStore().dispatch(autoPrint(ids)));
    }
  }
}

async function look() {
  // In this order: what is accepted meanwhile stands in both.
  await lookForNewOrders();
  await lookForAcceptedOrders();
}

/** Without a screen only push messages tell what the server has accepted, and not every terminal gets those. */
const isHalfTold = () => appState.current() === 'background' && hasPrinter();

/** Over half a minute: the gateway may be away as well. */
const PAUSES = [1000, 2000, 4000, 8000, 16_000];

/** Looks now, and at every connection. While nobody tells of orders, as often as the inbox loads them. Returns what ends it. */
export function followMissedOrders(client: Client) {
  let isDue = false;
  let hasFailed = false;
  const lookSurely = async () => {
    // What still waits for the main menu will see all that comes until then.
    if (isDue) return;
    isDue = true;
    await storeMainMenuTried;
    isDue = false;
    const [, failure] = await execPromise(tryAgain(look, PAUSES, client.isConnected));
    hasFailed = failure !== undefined;
  };
  void lookSurely();
  const timer = backgroundTimer.setInterval(() => {
    // One on USB may be switched on long after the app.
    if (!hasPrinter()) void getStore().dispatch(actionsPrinter.connectStarPrinter());
    if (hasFailed || !client.isConnected() || isHalfTold()) void lookSurely();
  }, getRemoteConfigValue('timeToRefreshOrders'));
  const stopForgetting = getStore().subscribe(forgetNews);
  const stopListening = client.onConnectivityChange(isOpen => {
    if (isOpen) void lookSurely();
  });
  return () => {
    backgroundTimer.clearInterval(timer);
    stopForgetting();
    stopListening();
  };
}
