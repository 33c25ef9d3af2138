import './hardware';
import './reading';
import {enableMapSet} from 'immer';
import {followAppState} from '@/app/AppStateListener';
import {registerBackgroundWork} from '@/app/background';
import {actionsInitApp} from '@/app/operations/initApp';
import {registerAppCallbacks} from '@/app/registerAppCallbacks';
import {store} from '@/app/store';
import {navigate} from '@/base/navigate';
import {storeAppReady} from '@/base/readiness';
import {wait} from '@/base/wait';
import {unleashClient} from '@/config/flagClient';
import {appState} from '@/device/appState';
import {push} from '@/device/pushMessages/index.memory';
import {setConnected} from '@/device/reachability/index.memory';
import {sounding} from '@/device/sound/index.memory';
import {followOrders} from '@/features/orders/alerts/followOrders';
import {onIncomingNotification} from '@/features/orders/alerts/incomingNotification';
import {normalizeMessage} from '@/features/orders/alerts/orderEvent';
import {isInOrderLists} from '@/features/orders/order/operations/orderDetail';
import {selectShownList} from '@/features/orders/order/useOrderList';
import {loadUserAndShops} from '@/home/loadUserAndShops';
import {onAppStart} from '@/navigation/session';
import {actionsApiToken} from '@/services/api/operations/apiToken';
import {readDocument} from '@/services/graphql/document';
import {operations} from '@/services/graphql/documents.generated';
import {getClientSingleton} from '@/shared/orderChannel/client';
import {
  isAnythingOwed,
  knownOrder,
  owedAcceptances,
  owedTickets,
  ringingOrders,
  unreportedPrints,
} from '@/shared/orders/knownOrders';
import {followPrinters} from '@/shared/printing/followPrinters';
import {whenState} from '@/store/whenState';
import {editedStatus} from './editor';
import {setPaper} from './hardware';
import {host, quiet} from './host';
import {press} from './presses';
import {backTo, openedOrder, top} from './screens';

// The app on one simulated device: the real start, store and order handling, but without screens. The simulation runs
// this file once for each device.

const {dispatch, getState} = store;
const isSignedIn = () => Boolean(getState().apiToken.accessToken);

/** Waits until the shops are loaded, then chooses this terminal's mode and branch, and opens the order list. */
async function openOrders() {
  await whenState(({appReady}) => appReady.mainMenuTried);
  while (isSignedIn() && !getState().chain.value) {
    await wait(60_000);
    await dispatch(loadUserAndShops());
  }
  if (!isSignedIn()) return;
  const {mode, branch} = host.plan;
  if (mode) press('mode', {how: mode});
  if (branch) press('branch', {how: String(branch)});
  navigate('order');
}

/** Runs `onAppStart` after each sign-in, and its cleanup after the sign-out. */
function followSession() {
  let was = false;
  let end = () => {};
  const follow = () => {
    const is = isSignedIn();
    if (is === was) return;
    was = is;
    end();
    end = is ? onAppStart() : () => {};
    if (!is) backTo('homepage');
    else if (!host.plan.isNew) quiet(openOrders());
  };
  follow();
  store.subscribe(follow);
}

/** Starts the app as `entry.ts`, `App` and `OrderWatch` do. */
async function start() {
  enableMapSet();
  registerAppCallbacks();
  followPrinters();
  registerBackgroundWork();
  quiet(dispatch(actionsInitApp.initState()));
  await storeAppReady;
  quiet(unleashClient.changeUnleashKey(getState().config.value?.dpqConfig.unleashProxyClientKey ?? ''));
  followAppState();
  followSession();
  followOrders(getClientSingleton(), false);
}

function receivePush(text: string) {
  const message = JSON.parse(text);
  const isInFront = appState.current() === 'active';
  quiet(isInFront ? onIncomingNotification(normalizeMessage(message)) : push.arrive(message));
}

export const device = {
  // How the simulation controls this device.

  start,
  press,
  openOrders: () => quiet(openOrders()),
  setPaper,
  receivePush,
  setOnline: setConnected,
  signIn: (tokens: Parameters<typeof actionsApiToken.setApiToken>[0]) =>
    quiet(dispatch(actionsApiToken.setApiToken(tokens))),
  /** Returns the text of a GraphQL operation. The app's requests only carry its hash. */
  textOf: (operation: string) => readDocument(operations[operation as keyof typeof operations]).text,

  // The screen and the sound of this device, as staff see and hear them.

  isSignedIn,
  isSounding: () => [...sounding].some(([file, {isRepeating}]) => isRepeating && file !== 'cancel'),
  ringing: () => ringingOrders().map(({orderId}) => orderId),
  notices: () => getState().notification.localNotification.map(({data}) => data?.orderId),
  /** Title of the open alert. */
  alert: () => getState().customAlert.title,
  /** Name of the open page. */
  page: () => top().name,
  /** Id of the order on the open page. */
  open: () => openedOrder()?.id,
  /** Status of the order on the open page. */
  status: () => openedOrder()?.orderStatus,
  /** True if saving the edit also accepts the order. */
  isAccepting: () => top().params.origin === 'CONTACT_CUSTOMER_REASON' && editedStatus() === 'CREATED',
  /** The open tab of the order list. */
  tab: () => getState().statusOrderList.status,
  /** True if the order lists include this shop. */
  lists: (businessId: number) => isInOrderLists(getState(), businessId),
  /** The orders in the open tab: their statuses by order id. */
  listed: () => new Map(selectShownList(getState()).items.map(({id, orderStatus}) => [id, orderStatus])),
  // The app's own records of orders and unfinished work.

  /** Returns the notes about an order. */
  known: knownOrder,
  /** True if the app still has to accept or print an order, or to report a print to the server. */
  isAnythingOwed,
  owed: () => JSON.stringify([owedAcceptances(), owedTickets(), unreportedPrints()]),
};
