/*
 * Runs the app's store against a test backend with a broker and a push socket, and checks when
 * orders ring, show notices, are accepted and are printed. Customers, colleagues and riders act on
 * `backend.world`, whose events reach the app over the order channel; push messages collect in
 * `pushed` until a test hands them over. Tests then wait with `until` or `allIsHandled`, and read
 * the store and the in-memory sound, printer and screen reader. The store, the client and the
 * memory of known orders live on between tests, so `beforeEach` has to end old work, reset the
 * backend and sign in again, in that order.
 */
import {WebSocket} from 'ws';
import {store} from '@/app/store';
import {execPromise} from '@/base/execPromise';
import {eventConfig} from '@/config/state/config';
import {backgroundTimer} from '@/device/backgroundTimer';
import {papers, plugged, sunmiPrinter} from '@/device/printers/index.memory';
import {push, pushService} from '@/device/push/index.memory';
import {setConnected} from '@/device/reachability/index.memory';
import {said} from '@/device/screenReader/index.memory';
import {played, sounding} from '@/device/sound/index.memory';
import {storage} from '@/device/storage';
import {enterOrderPage, loadOrderDetailPage} from '@/features/orders/detail/orderPage';
import {acceptByHand} from '@/features/orders/order/acceptByHand';
import {endEdit} from '@/features/orders/order/editedTickets';
import {actionsOrder} from '@/features/orders/order/operations/order';
import {actionsOrderDetail} from '@/features/orders/order/operations/orderDetail';
import {actionsOrderDetailPage} from '@/features/orders/order/operations/orderDetailPage';
import {eventOrderDetail} from '@/features/orders/order/state/orderDetail';
import {eventOrders} from '@/features/orders/order/state/orders';
import {eventStatusOrderList} from '@/features/orders/order/state/statusOrderList';
import {t} from '@/i18n/i18n';
import {eventApiToken, selectAccessToken} from '@/services/api/state/apiToken';
import {dontRingFor, noteStaffReturn, resumeRinging, stopAllSound} from '@/shared/alerts/orderSounds';
import {type Client, getClientSingleton} from '@/shared/orderChannel/client';
import {noticeTerminal} from '@/shared/orders/acceptedOrders';
import {isAnythingOwed, knownOrder, ringingOrders} from '@/shared/orders/knownOrders';
import type {OrderDetail} from '@/shared/orders/orderRecord';
import {printMutex} from '@/shared/printing/locks';
import {tellTicketMissing} from '@/shared/printing/missingTicketAlert';
import {actionsPrinter} from '@/shared/printing/operations/printer';
import {actionsBranch} from '@/store/operations/branch';
import {actionsChain} from '@/store/operations/chain';
import {actionsUserSettings} from '@/store/operations/userSettings';
import {eventAppReady} from '@/store/state/appReady';
import {ALL_BRANCHES} from '@/store/state/branch';
import {eventBusinessType} from '@/store/state/businessType';
import {eventPopup} from '@/store/state/popup';
import {backend, runBackend} from '@/testing/backend';
import {flagsOn, loadShopsAt, signInAt} from '@/testing/session';
import {endTimers, settled, stopTimers, until} from '@/testing/waiting';
import {eventToast} from '@/ui/state/toast';
import type {Business} from '../../../../backend/world/businesses';
import {
  accept,
  acceptAddedItems,
  cancelByOwner,
  customerAddsItems,
  customerCancels,
  customerOrders,
  customerPays,
  driverArrives,
  driverIsFound,
  driverPicksUp,
  findBusiness,
  findOrder,
  finish,
  platformCancels,
  readyToPickUp,
  shortCode,
  tellAbout,
} from '../../../../backend/world/orders';
import {handleBackgroundMessage} from './backgroundMessage';
import {dedupe} from './dedupe';
import {onIncomingNotification} from './incomingNotification';
import {onOrder} from './incomingOrders';
import {followMissedOrders} from './missedOrders';
import {actionsPushToken} from './operations/pushToken';
import type {IncomingMessage} from './orderEvent';
import {parseMqttMessage} from './parseMqttMessage';
import {getMaxSubscription, MqttTopic, orderStatusFilters} from './topics';

const {dispatch, getState} = store;
const businessId = 1001;

let client: Client;
let halfAMinutePasses = () => {};
let closePush = async () => {};

/** The push messages that have arrived. The tests deliver them to the app. */
let pushed: IncomingMessage[] = [];
/**
 * Takes the oldest message that hasn't been delivered yet, and waits if there is none. A message
 * taken here is gone from `pushed`, so a later `pushed.map(...)` won't deliver it a second time.
 */
const nextPush = async () => {
  await until(() => pushed.length > 0);
  return pushed.shift() ?? {};
};

/**
 * Looks the shop up at each call, so that a test changes the shop in the world that the backend
 * holds at that moment. The app learns of such a change when it next loads the shop, which is why
 * some tests dispatch `actionsChain.update()` afterwards.
 */
const shop = () => backend.world.businesses.find(({id}) => id === businessId) as Business;

/** Call this after each sign-in, which resets the printer. */
function plugInPrinter() {
  // The device comes first and the flag second: as soon as the store says that there is a printer,
  // waiting tickets may go to it.
  plugged.sunmi = sunmiPrinter();
  return dispatch(actionsPrinter.setSunmiHasPrinter(true));
}

/** Ends the five seconds that a new order waits for its details. */
const losePatience = () => endTimers(5000);

/**
 * The ids of the orders that have a notice now, one entry per notice. An order with two notices is
 * listed twice, which the tests for duplicates rely on.
 */
const toasts = () => getState().notification.localNotification.map(({data}) => data?.orderId);
/**
 * Counts repeating sounds only. An alert that plays once is in `sounding` but leaves this false,
 * so tests of such alerts look at `played` or `sounding.size` instead.
 */
const isRinging = () => [...sounding.values()].some(({isRepeating}) => isRepeating);

/** Ends all ringing, as if staff had seen every order. */
function nothingRings() {
  // Stopping the sound alone wouldn't do: the orders would still count as ringing, and the sound
  // could resume when staff leave a page. So each order is silenced first, and the sound is
  // stopped last.
  for (const {orderId} of ringingOrders()) dontRingFor(orderId);
  stopAllSound();
}

/** Opens an order's page, and returns the function that closes it. */
async function openOrder(orderId = 0) {
  // The page is entered before its order loads, as on a real visit, so the app already counts
  // staff as being on an order page while the request is under way. Whoever opens a page has to
  // call the returned function, or the page stays open for the tests that follow.
  const close = enterOrderPage();
  await loadOrderDetailPage({orderId, businessId});
  return close;
}

/**
 * Counts by path, for plain endpoints such as `acknowledge-notification`; `calls` counts by
 * operation name. Both read the log that `beforeEach` empties, so the numbers start at 0 in each
 * test.
 */
const requests = (path: string) => backend.requests.filter(request => request.path === path).length;
const calls = (name: string) => backend.requests.filter(({operation}) => operation === name).length;

/** The broker knows the subscriptions a moment after the connection. */
const hearsOrders = () => client.isConnected() && backend.broker.hasListeners();

/** Waits until the app has handled all events. Orders that don't ring by then stay silent. */
async function allIsHandled() {
  // Without a connection no marker could arrive, and the wait for it would fail. Tests that have
  // ended the client therefore skip this part and just let the requests settle.
  if (hearsOrders()) {
    const topic = `omx-local/business/${businessId}/order/none`;
    let isHeard = false;
    // `||=` keeps the result once it is true, so that another message after the marker can't set
    // it back to false.
    const stop = client.onMessage(message => (isHeard ||= message.topic === topic));
    // This message comes after all others.
    await until(() => {
      // The marker is published again at each look until one copy is heard, so a copy that gets
      // lost does no harm.
      void backend.broker.publish(topic, {});
      return isHeard;
    });
    stop();
  }
  // Hearing the last event isn't enough, since its handlers may still load details, ring or print.
  // This lets that work end too.
  await settled(backend, 10);
}

/** Ends all work of a test. Otherwise it would go on in the next test, and load orders that don't exist there. */
async function endAll() {
  // The reset signs the user out first, so that work which wakes up afterwards finds no session.
  // Then the sound goes, and last the timers are ended and their consequences awaited. If the
  // timers ended first, a retry could still run for the old user.
  dispatch({type: 'RESET'});
  nothingRings();
  endTimers();
  await settled(backend, 10);
}

/** Finishes the waiting orders of the backend: they would ring at the first search. */
function endWaiting() {
  // Covers both kinds of order that wait for staff: new ones, and accepted ones with an addition.
  // Orders in other states are left as they are.
  for (const order of backend.world.orders)
    if (['CREATED', 'PENDING_ADD'].includes(order.status)) order.status = 'FINISH';
}

async function openPush() {
  const socket = new WebSocket(`${backend.url.replace('http', 'ws')}push?token=${pushService.token}`);
  socket.on('message', text => pushed.push(JSON.parse(text.toString())));
  // Waits for the socket's own "close" event, so that an order created right afterwards can't
  // still be pushed to the old socket.
  closePush = async () => {
    socket.close();
    await new Promise(resolve => socket.on('close', resolve));
  };
  await new Promise(resolve => socket.on('open', resolve));
}

async function connectPush() {
  // The token has to be in `pushService` before the app asks for it with `getPushToken`, and the
  // socket is opened before the enrolment, so that no message for the new device can come too
  // early.
  const {token} = await (await fetch(`${backend.url}push/register`, {method: 'POST'})).json();
  pushService.token = token;
  await openPush();
  await dispatch(actionsPushToken.getPushToken());
  await until(() => calls('enrollDevice') > 0);
  // A sign-out would interrupt the enrolment.
  await settled(backend, 10);
}

async function signIn() {
  // The order matters: the session comes first, as the requests need it, and the shops are loaded
  // last. With the main menu marked as ready, the app handles orders as it does after a finished
  // start, without the start itself being run.
  await signInAt(backend);
  dispatch(eventConfig.setConfig(backend.config));
  dispatch(eventAppReady.setMainMenuReady(true));
  await dispatch(actionsChain.update());
}

// The connections end before the backend does.
afterAll(async () => {
  // The app may still search for a printer, four times, and then for missed orders.
  for (let tries = 0; tries < 4; tries++) {
    // Ending a timer can lead to work that sets the next one, so each round ends the timers of the
    // round before and waits for what they began.
    endTimers();
    await settled(backend, 10);
  }
  client.end();
  await closePush();
});
runBackend({tlsPort: 0});
beforeAll(async () => {
  jest.spyOn(backgroundTimer, 'setTimeout');
  // The spy still calls the real function and merely records it. It has to be in place before
  // `followMissedOrders` runs, since `halfAMinutePasses` finds the callbacks among the recorded
  // calls.
  const intervals = jest.spyOn(backgroundTimer, 'setInterval');
  endWaiting();
  await signIn();
  client = getClientSingleton();
  // From here on the client is wired by hand in the manner of `followOrders`: a listener that
  // passes on order events, the search for missed orders, and the subscriptions for the user's
  // shops.
  client.onMessage(message => {
    parseMqttMessage(message, [MqttTopic.OrderStatus]);
  });
  followMissedOrders(client);
  // Calls the callbacks of all recorded intervals at once, whatever their period, and doesn't wait
  // for what they start. Tests have to wait for the outcome themselves.
  halfAMinutePasses = () => intervals.mock.calls.forEach(([look]) => look());
  // The topics are derived from the shops in the store, so this needs the sign-in above, which has
  // loaded them.
  const businesses = getMaxSubscription(getState().chain.value?.data ?? []);
  orderStatusFilters(backend.config.omxConfig.mqttBaseTopic as string, businesses).forEach(client.subscribe);
  await connectPush();
});

beforeEach(async () => {
  // Comes before `backend.reset()`, so that late requests of the previous test still meet the
  // world they belong to.
  await endAll();
  // Drawn before the reset, which may set the counter back. The loop below then draws ids until it
  // has reached this one. If this is 57 and the counter starts again at 40, it draws 40 to 57, and
  // the next order gets 58.
  const lastId = backend.world.nextId();
  backend.reset();
  // Use new order ids, since the app remembers the old orders.
  while (backend.world.nextId() < lastId);
  endWaiting();
  // With this setting a new order's sound repeats, which is what `isRinging` looks for. Tests of
  // sounds that play once switch it off for their own shop.
  shop().continuousVoiceNotification = true;
  flagsOn.clear();
  await signIn();
  // Connects after the sign-in, and waits for the broker to know the subscriptions as well. An
  // order created between the connection and the subscription would be missed by the channel and
  // found by a search instead, so the test would take another road than it says.
  client.connect();
  await until(hearsOrders);
  // Wait for the search for missed orders.
  await allIsHandled();
  // The set-up itself may have made the app ring, so this is silenced, and then the logs are
  // emptied. It has to be the last step: anything logged later counts as the test's own.
  nothingRings();
  // Setting `length` empties the arrays in place. The modules that write to them hold the same
  // arrays, so new ones wouldn't be filled.
  for (const list of [played, papers, said, backend.requests, pushed]) list.length = 0;
});
afterEach(() => void jest.useRealTimers());

/** Signs in a user with a chain, whose lists show the branch 2001. */
async function showOneBranch({continuousVoiceNotification = true} = {}) {
  // The setting is changed after the sign-in has loaded the shops, hence the update that follows.
  // The branch is chosen last, so that neither the sign-in nor the update can replace the choice.
  await loadShopsAt(backend, 'chain@example.com');
  for (const business of backend.world.businesses) Object.assign(business, {continuousVoiceNotification});
  await dispatch(actionsChain.update());
  dispatch(actionsBranch.update({id: 2001, name: 'The first', publicId: ''}));
}

/** Opens a cloud kitchen without orders: it would print their tickets sooner or later. */
async function showIdleKitchen(autoAcceptType: 'SERVER' | 'CLIENT') {
  const kitchen = backend.world.businesses.find(({id}) => id === 4001);
  // The setting and the finished orders have to be in the backend before the sign-in, which loads
  // the shops and may start to print. The printer is plugged in after it, because a sign-in resets
  // the printer.
  Object.assign(kitchen?.businessSetting ?? {}, {autoAccept: true, autoAcceptType});
  for (const order of backend.world.orders) if (order.businessId === 4001) order.status = 'FINISH';
  await loadShopsAt(backend, 'kitchen@example.com');
  await plugInPrinter();
}

/**
 * Delivers an event straight to the app, without the broker, so it arrives even if the client is
 * not connected. The message id is made of the order and the event: `{new: true}` for order 7
 * gives `7 {"new":true}`. The same event told twice thus counts as a repeat, while another status
 * is a new event. A `messageId` in `event` wins, since it is spread last.
 */
const announce = (branchId: number, id: number, event: object) =>
  parseMqttMessage({
    topic: `omx-local/business/${branchId}/order/${id}`,
    data: JSON.stringify({messageId: `${id} ${JSON.stringify(event)}`, ...event}),
  });

describe('a new order', () => {
  it('rings until staff come, shows its notice, updates the counts and is acknowledged', async () => {
    const {id} = customerOrders(backend.world, {businessId});
    await until(isRinging);
    expect(toasts()).toEqual([id]);
    // Both effects are awaited together, since they are independent requests that may come in
    // either order. The acknowledgement has to be exactly one, while the counts may be loaded more
    // than once.
    await until(() => requests('acknowledge-notification') === 1 && calls('getOrderCount') > 0);
    expect(getState().orders.created.items.map(order => order.id)).toContain(id);
  });

  it.each(['MQTT', 'push'])(
    'rings once if its %s message comes first, even if every message comes twice',
    async first => {
      // Without the client, the push message is sure to be the first that the app sees. In the
      // other case the app is left connected, and the push message is held in `pushed` until the
      // order rings.
      if (first === 'push') client.end();
      backend.events.misbehave('twice');
      const {id} = customerOrders(backend.world, {businessId});
      const push = await nextPush();
      if (first === 'push') {
        await onIncomingNotification(push);
        await until(isRinging);
        // Copies the id of the push message to the message of the order channel. Both then stand
        // for the same event, which is how the app can tell that it has rung already.
        const {data = {}} = push;
        parseMqttMessage({
          topic: `omx-local/business/${businessId}/order/${id}`,
          data: JSON.stringify({new: true, messageId: data.messageId}),
        });
      } else {
        await until(isRinging);
        await onIncomingNotification(push);
      }
      await allIsHandled();
      expect(toasts()).toEqual([id]);
      // `played` also counts sounds that have ended, so a second alert would show here even if it
      // were over. The screen reader has to speak once, too.
      expect([played.length, said.length]).toEqual([1, 1]);
      expect(isRinging()).toBe(true);
    },
  );

  it('rings again for a reminder, but not for its own event if a search has found it before', async () => {
    // The connection ends before the order comes, so the order's own event is missed and the
    // search is the first to find it.
    client.end();
    const {id} = customerOrders(backend.world, {businessId});
    halfAMinutePasses();
    await until(isRinging);
    nothingRings();
    const rings = [];
    // The search rang without knowing any message id. The first event for the new order is
    // therefore taken as the one that was missed and stays silent; the two later ones have other
    // ids and count as reminders. This gives false, true, true.
    for (const messageId of ['itself', 'reminder', 'next reminder']) {
      announce(businessId, id, {new: true, messageId});
      await allIsHandled();
      rings.push(isRinging());
      // Silences the order after each event, so that the next entry shows whether that event rang,
      // not whether the sound before it was still going on.
      nothingRings();
    }
    expect(rings).toEqual([false, true, true]);
  });

  it.each([false, true])(
    'stays silent if staff open it before a search has loaded its details (accepted: %s)',
    async isAccepted => {
      client.end();
      // Holds the response to the search while staff open, and perhaps accept, the order. The late
      // response then describes an order that staff have already dealt with, and has to be
      // ignored.
      const answer = backend.hold({operation: 'getOnlineOrderDetailById'});
      const order = customerOrders(backend.world, {businessId});
      halfAMinutePasses();
      await until(() => calls('getOnlineOrderDetailById') > 0);
      const close = await openOrder(order.id);
      if (isAccepted) await dispatch(actionsOrderDetailPage.updateOrderStatus('IN_PROGRESS'));
      close();
      // The first response still has this status.
      order.status = 'CREATED';
      answer();
      await allIsHandled();
      expect(played).toEqual([]);
    },
  );

  it("rings even if its details can't be loaded, and is listed as soon as they can", async () => {
    // Two lost connections in a row: the order has to ring in spite of them, and a later attempt
    // brings the details that the list needs. The failures stay hidden from staff, hence the check
    // that no error popup is open.
    backend.fail({operation: 'getOnlineOrderDetailById', drop: true, times: 2});
    const {id} = customerOrders(backend.world, {businessId});
    await until(isRinging);
    expect(toasts()).toEqual([id]);
    await until(() => getState().orders.created.items.some(order => order.id === id));
    expect(getState().errorPopup.apiError).toBeUndefined();
  });

  it('rings if its details take too long', async () => {
    const answer = backend.hold({operation: 'getOnlineOrderDetailById'});
    const {id} = customerOrders(backend.world, {businessId});
    await until(() => calls('getOnlineOrderDetailById') > 0);
    // Checked before the wait is cut short, to show that the app does hold the alert back for the
    // details. Otherwise the test would also pass if it rang at once.
    expect(isRinging()).toBe(false);
    losePatience();
    await until(isRinging);
    expect(toasts()).toEqual([id]);
    answer();
  });

  it('rings when a search finds it, even if a push message without a notification came in the background before', async () => {
    client.end();
    const {id} = customerOrders(backend.world, {businessId});
    // Two push messages come for the order. The first is thrown away, and the second, the one
    // without a notification, is handled in the background. It must not mark the order as already
    // rung, or the search after the reconnection would stay silent.
    await nextPush();
    await handleBackgroundMessage(await nextPush());
    client.connect();
    await until(isRinging);
    expect(toasts()).toEqual([id]);
  });

  it("waits for its details while the server doesn't know it yet", async () => {
    const order = customerOrders(backend.world, {businessId});
    // Takes the order that was just added out of the backend again, after its event has gone out.
    // The app then asks for an order that the server can't find, and has to ask more than once
    // until it is put back.
    backend.world.orders.pop();
    await until(() => calls('getOnlineOrderDetailById') > 1);
    expect(isRinging()).toBe(false);
    backend.world.orders.push(order);
    await until(isRinging);
    expect(toasts()).toEqual([order.id]);
  });

  it("rings after a while even if the server doesn't know it", async () => {
    // No order has this id in the backend, so the details never come. The app has to ring when its
    // patience ends, since it can't tell a made-up order from one that the server doesn't know
    // yet.
    const event = {new: true, messageId: 'of-nobody'};
    parseMqttMessage({topic: `omx-local/business/${businessId}/order/1`, data: JSON.stringify(event)});
    await until(() => calls('getOnlineOrderDetailById') > 1);
    expect(isRinging()).toBe(false);
    losePatience();
    await until(isRinging);
  });

  it.each([
    ['ready', readyToPickUp],
    ['over', finish],
  ])('that the server has accepted stays silent if it is %s by now', async (state, end) => {
    // The broker's events for the acceptance and the end of the order are kept away from the app.
    // It has just the late event below, which still calls the order new, and has to learn the true
    // state from the details.
    client.end();
    const {id} = customerOrders(backend.world, {businessId, customerType: 'PICKUP'});
    accept(backend.world, id, null);
    end(backend.world, id);
    const event = {new: true, autoAcceptType: 'SERVER', messageId: `long ${state}`};
    parseMqttMessage({topic: `omx-local/business/${businessId}/order/${id}`, data: JSON.stringify(event)});
    await until(() => calls('getOnlineOrderDetailById') > 0);
    await allIsHandled();
    expect([toasts(), played]).toEqual([[], []]);
  });

  it('rings on when staff leave the page of another order, until it is accepted or opened', async () => {
    const [first, second, third] = [1, 2, 3].map(() => customerOrders(backend.world, {businessId}));
    if (!first || !second || !third) throw new Error('No orders');
    await until(() => toasts().length === 3);
    // While the page of an order is open, nothing rings, even for the others. When staff leave it,
    // the second and third order still wait, so the ringing resumes.
    const leaveFirst = await openOrder(first.id);
    expect(isRinging()).toBe(false);
    leaveFirst();
    expect(isRinging()).toBe(true);

    const leaveSecond = await openOrder(second.id);
    // By now the first and second order have been opened and a colleague has accepted the third.
    // No order is left that needs staff, so leaving the second page must not bring the sound back.
    accept(backend.world, third.id, 'A colleague');
    await allIsHandled();
    leaveSecond();
    expect(isRinging()).toBe(false);
  });

  it('that rings only once is heard to the end, even if a rider is found for another order', async () => {
    await showOneBranch({continuousVoiceNotification: false});
    // This order is in preparation before the other one rings. The news of its rider must not stop
    // a sound that belongs to another order.
    const accepted = customerOrders(backend.world, {businessId: 2001}).id;
    accept(backend.world, accepted, 'A colleague');
    announce(2001, accepted, {orderStatus: 'IN_PROGRESS'});
    await allIsHandled();
    announce(2002, customerOrders(backend.world, {businessId: 2002}).id, {new: true});
    // The setting makes the sound play once, so `isRinging` would be false here. The size of
    // `sounding` shows whether it is still being played.
    await until(() => sounding.size === 1);
    announce(2001, accepted, {orderStatus: 'DRIVER_CONFIRMED'});
    await allIsHandled();
    expect(sounding.size).toBe(1);
  });

  it.each([
    ['rings on when staff leave the page of another order', false],
    ['rings no more once its ticket is printed', true],
  ])('that the server accepted %s', async (_, hasPrinter) => {
    if (hasPrinter) await plugInPrinter();
    Object.assign(shop().businessSetting, {autoAccept: true, autoAcceptType: 'SERVER'});
    const [first, second] = [1, 2].map(() => customerOrders(backend.world, {businessId}));
    await until(isRinging);
    // Waits for the ticket of the second order, since the first is opened below anyway. What
    // matters is whether the unopened one still rings afterwards.
    if (hasPrinter) await until(() => second?.printedTime !== null);
    await allIsHandled();
    // With or without a printer, the sound goes on up to this point. The difference shows after a
    // page was opened and left: a printed order has no more need of staff, so the ringing isn't
    // resumed, while an unprinted one rings on.
    expect(isRinging()).toBe(true);
    const leave = await openOrder(first?.id);
    leave();
    expect(isRinging()).toBe(!hasPrinter);
  });

  it('rings only once even if the storage of the device is full', async () => {
    // With this, the app can't write down which events it has handled, so it has to remember them
    // in memory. The push message of the same event must still be recognised as a repeat.
    const write = jest.spyOn(storage, 'setItem').mockRejectedValue(new Error('The disk is full'));
    const {id} = customerOrders(backend.world, {businessId});
    await until(isRinging);
    await onIncomingNotification(await nextPush());
    // Restored before the checks, so that a failing one doesn't leave the storage broken for the
    // tests that follow.
    write.mockRestore();
    expect(toasts()).toEqual([id]);
    expect(played).toHaveLength(1);
  });

  it('rings even if staff open another branch while it loads', async () => {
    await signInAt(backend, 'chain@example.com');
    dispatch(eventAppReady.setMainMenuReady(true));
    await dispatch(actionsChain.update());
    // Waits until the store shows the branch, since a response that comes later could otherwise be
    // mistaken for the current choice.
    const open = async (branchId: number) => {
      await dispatch(actionsChain.getBusinessById(branchId));
      await until(() => getState().restaurant.value?.id === branchId);
    };
    await open(2001);
    const {id} = customerOrders(backend.world, {businessId: 2001});
    const answer = backend.hold({operation: 'getOnlineOrderDetailById'});
    const event = {new: true, messageId: 'of-the-first-branch'};
    parseMqttMessage({topic: `omx-local/business/2001/order/${id}/new`, data: JSON.stringify(event)});
    await until(() => calls('getOnlineOrderDetailById') > 0);
    // The branch changes while the details of the first branch's order are still held. The alert
    // has to come for the order's own branch, and must not lead the user back to it.
    await open(2002);
    answer();
    await until(() => played.length === 1);
    expect(toasts()).toEqual([id]);
    expect(getState().restaurant.value?.id).toBe(2002);
  });

  it('rings on after another sound that plays only once', async () => {
    customerOrders(backend.world, {businessId});
    await until(isRinging);
    // Wait, since sounds of the same moment count as one.
    await allIsHandled();
    // The test message plays its sound once, on top of the order's repeating one. Two entries in
    // `played` show that it was heard, and the order has to ring on after it.
    await onIncomingNotification({notification: {title: 'Test'}, data: {m: 'Test notification'}});
    expect(played).toHaveLength(2);
    expect(isRinging()).toBe(true);
    // This message has no notification, so it takes the road of plain messages. It says that a
    // shop was opened by hand, which may end the sound for a closed shop but not the one for an
    // order.
    await onIncomingNotification({data: {businessId: String(businessId), isManualOpened: 'true'}});
    expect(isRinging()).toBe(true);
  });

  it("has a notice on a terminal if the app's mode neither lists nor prints it", async () => {
    await showIdleKitchen('SERVER');
    Object.assign(shop().businessSetting, {autoAccept: true, autoAcceptType: 'SERVER'});
    const own = customerOrders(backend.world, {businessId: 4001});
    announce(4001, own.id, {new: true, autoAcceptType: 'SERVER'});
    // Waits for the ringing, not for the notice, since the point is that the notice is missing.
    // Once the order rings, a notice would be there as well.
    await until(() => ringingOrders().length === 1);
    expect(toasts()).toEqual([]);
    // From now on the terminal works in the mode for ordinary shops, in which the kitchen's orders
    // are neither listed nor printed. The second order therefore gets a notice, which the first
    // one didn't need.
    dispatch(actionsChain.updateBusinessType('FOOD'));
    const other = customerOrders(backend.world, {businessId: 4001});
    announce(4001, other.id, {new: true, autoAcceptType: 'SERVER'});
    await until(() => ringingOrders().length === 2);
    expect(toasts()).toEqual([other.id]);
  });

  // An order of the terminal's own shop has a notice if staff must accept it but can't see it:
  // with 2002 shown, order 2001 has one, unless the server accepted it. An addition again needs
  // staff, so the notice returns. The tab "CREATED" lacks an order with an addition, while
  // "IN_PROGRESS" has it, as do all branches together. Orders of 2003 belong to another shop. In
  // test mode the notice is shown even for the branch on screen.
  it.each([
    {orderOf: 2001, listOf: 2002, hasNotice: true},
    {orderOf: 2001, listOf: 2002, isServerAccepted: true, hasNotice: false},
    {orderOf: 2001, listOf: 2002, isServerAccepted: true, hasAddition: true, hasNotice: true},
    {orderOf: 2001, listOf: 2001, hasNotice: false},
    {orderOf: 2001, listOf: 2001, hasAddition: true, hasNotice: true},
    {orderOf: 2001, listOf: 2001, hasAddition: true, tab: 'IN_PROGRESS', hasNotice: false},
    {orderOf: 2001, listOf: ALL_BRANCHES, hasNotice: false},
    {orderOf: 2003, listOf: 2002, hasNotice: false},
    {orderOf: 2001, listOf: 2001, isTestMode: true, hasNotice: true},
  ])(
    'has a notice on a terminal of shop 2001 if staff have to accept it, but its list lacks it (%j)',
    async ({orderOf, listOf, tab = 'CREATED', hasNotice, ...order}) => {
      const {isServerAccepted = false, hasAddition = false, isTestMode = false} = order;
      await showOneBranch();
      // Makes 2001 the terminal's own shop, and waits for it. The branch whose orders are listed
      // is chosen separately below, so that the two can differ.
      await dispatch(actionsChain.getBusinessById(2001));
      await until(() => getState().restaurant.value?.id === 2001);
      await plugInPrinter();
      dispatch(actionsBranch.update({id: listOf, name: '', publicId: ''}));
      dispatch(eventStatusOrderList.setStatusOrderList(tab));
      // Tells the store that the list of new orders is on screen. Being hidden can then not be the
      // reason for a notice.
      dispatch(eventOrders.lookAt({status: 'CREATED', isLookedAt: true}));
      if (isTestMode) await dispatch(actionsUserSettings.updateUserTestingMode({testingMode: true}));
      const {id} = customerOrders(backend.world, {businessId: orderOf, customerType: 'DINE_IN'});
      if (hasAddition) {
        // An addition needs an order that is already accepted, so this comes first. The event for
        // the app is told by hand below.
        accept(backend.world, id, null);
        customerAddsItems(backend.world, id);
      }
      const event = hasAddition ? {orderStatus: 'PENDING_ADD'} : {new: true};
      // `JSON.stringify` leaves out a field that is undefined, so an order that the server hasn't
      // accepted carries no `autoAcceptType` at all.
      announce(orderOf, id, {...event, autoAcceptType: isServerAccepted ? 'SERVER' : undefined});
      await until(() => ringingOrders().length === 1);
      expect(toasts()).toEqual(hasNotice ? [id] : []);
    },
  );

  it.each(['DELIVERY', 'CLOUD_KITCHEN'] as const)(
    'of %s stops ringing when a colleague accepts it',
    async customerType => {
      const {id} = customerOrders(backend.world, {businessId, customerType});
      await until(isRinging);
      accept(backend.world, id, 'A colleague');
      await until(() => !isRinging());
      expect(toasts()).toEqual([]);

      // The accepted order doesn't keep the next one ringing.
      const next = customerOrders(backend.world, {businessId});
      await until(isRinging);
      // If the accepted order still counted as ringing, the cancellation of the second one
      // couldn't end the sound. Silence here proves that neither is left.
      customerCancels(backend.world, next.id);
      await until(() => !isRinging());
    },
  );

  it('that the server accepts rings until staff mark it as ready on any device', async () => {
    Object.assign(shop().businessSetting, {autoAccept: true, autoAcceptType: 'SERVER'});
    const {id} = customerOrders(backend.world, {businessId});
    await until(isRinging);
    // The acceptance was the server's and not a person's, so it doesn't end the alert. Marking the
    // food as ready shows that somebody has seen the order.
    readyToPickUp(backend.world, id);
    await until(() => !isRinging());
    expect(toasts()).toEqual([]);
  });

  it('that the server has accepted stops ringing when a colleague accepts an addition to it', async () => {
    Object.assign(shop().businessSetting, {autoAccept: true, autoAcceptType: 'SERVER'});
    const {id} = customerOrders(backend.world, {businessId, customerType: 'DINE_IN'});
    await until(isRinging);
    // Ends the alert for the order itself. What rings after the next step can then just be the
    // addition.
    nothingRings();
    customerAddsItems(backend.world, id);
    await until(isRinging);
    acceptAddedItems(backend.world, id);
    await until(() => !isRinging());
    expect(toasts()).toEqual([]);
  });

  it('stays silent if it is cancelled before its details have loaded', async () => {
    const answer = backend.hold({operation: 'getOnlineOrderDetailById'});
    const {id} = customerOrders(backend.world, {businessId});
    await until(() => calls('getOnlineOrderDetailById') > 0);
    customerCancels(backend.world, id);
    // Two acknowledgements mean that the app has received both the new order and its cancellation.
    // The response with the details is still held.
    await until(() => requests('acknowledge-notification') === 2);
    losePatience();
    // Gives the promise callbacks a turn after the wait was cut short. An alert that came without
    // details would show now, before the late response arrives.
    await new Promise(setImmediate);
    answer();
    await allIsHandled();
    expect(played).toEqual([]);
    expect(toasts()).toEqual([]);
  });

  it('stays silent if staff open it before its details have loaded', async () => {
    const answer = backend.hold({operation: 'getOnlineOrderDetailById'});
    const {id} = customerOrders(backend.world, {businessId});
    await until(() => calls('getOnlineOrderDetailById') > 0);
    // Tells the store that the page waits for this order, as it does from the moment staff open
    // it. The notice still comes, but no sound, since staff are already on their way to the order.
    dispatch(eventOrderDetail.awaitOrder(id));
    answer();
    await until(() => toasts().length === 1);
    await allIsHandled();
    expect(played).toEqual([]);
  });

  it('stays silent if a colleague accepts an addition to it before its details have loaded', async () => {
    const {id} = customerOrders(backend.world, {businessId, customerType: 'DINE_IN'});
    accept(backend.world, id, 'A colleague');
    await allIsHandled();
    nothingRings();
    played.length = 0;
    // The set-up above has loaded the details before. Without an empty log, the wait below would
    // end at once, before the held request was sent.
    backend.requests.length = 0;
    const answer = backend.hold({operation: 'getOnlineOrderDetailById'});
    customerAddsItems(backend.world, id);
    await until(() => calls('getOnlineOrderDetailById') > 0);
    const ids = {orderId: String(id), businessId: String(businessId)};
    // Only the message tells of the acceptance. The order in the backend keeps its open addition,
    // so the held response is out of date when it arrives, and the app has to trust the newer
    // event.
    await onIncomingNotification({data: {...ids, orderStatus: 'IN_PROGRESS', messageId: 'additions-accepted'}});
    answer();
    await allIsHandled();
    expect([played, toasts()]).toEqual([[], []]);
  });

  it('stays silent if a colleague accepts it while older details are in flight', async () => {
    const answer = backend.hold({operation: 'getOnlineOrderDetailById'});
    const {id} = customerOrders(backend.world, {businessId});
    await until(() => calls('getOnlineOrderDetailById') > 0);
    const ids = {orderId: String(id), businessId: String(businessId)};
    // The backend isn't changed here, so the late response still calls the order new. The event is
    // newer than the request, and so it decides.
    await onIncomingNotification({data: {...ids, orderStatus: 'IN_PROGRESS', messageId: 'accepted-elsewhere'}});
    answer();
    await allIsHandled();
    expect(played).toEqual([]);
    expect(toasts()).toEqual([]);
  });

  it("doesn't ring for a user who signs in before its details have loaded", async () => {
    const answer = backend.hold({operation: 'getOnlineOrderDetailById'});
    customerOrders(backend.world, {businessId});
    await until(() => calls('getOnlineOrderDetailById') > 0);
    // The details belong to the previous user's request. When they arrive, another user is signed
    // in, who must neither hear nor see the order.
    await loadShopsAt(backend, 'chain@example.com');
    answer();
    await allIsHandled();
    expect(played).toEqual([]);
    expect(toasts()).toEqual([]);
  });

  it('rings by the setting of its branch, even if the user has just been given that branch', async () => {
    const branch = findBusiness(backend.world, 2001);
    branch.continuousVoiceNotification = false;
    const {employees = []} = backend.world.namespaces.find(({id}) => id === branch.namespaceId) ?? {};
    // Adds the signed-in user to the branch's staff in the backend, but the app doesn't reload its
    // shops. When the order comes, the app doesn't know the branch yet and has to fetch its
    // setting first, or it would repeat the sound.
    employees.push({...employees[0], userId: getState().apiToken.userId} as (typeof employees)[number]);
    const {id} = customerOrders(backend.world, {businessId: 2001});
    await onOrder({data: {orderId: String(id), businessId: '2001', orderStatus: 'CREATED', messageId: 'given'}});
    await allIsHandled();
    expect([played, isRinging(), toasts()]).toEqual([['order'], false, [id]]);
  });

  it("of a shop that the user doesn't have stays silent", async () => {
    // The app can't learn from the details whose order this is. The shop's id in the topic is all
    // it has, and no shop of the user has the id 99.
    backend.fail({operation: 'getOnlineOrderDetailById', drop: true, times: 9});
    const event = {new: true, messageId: 'foreign'};
    parseMqttMessage({topic: 'omx-local/business/99/order/5', data: JSON.stringify(event)});
    await until(() => calls('getOnlineOrderDetailById') > 0);
    await allIsHandled();
    expect(played).toEqual([]);
    expect(toasts()).toEqual([]);
  });

  it('stays silent after a sign-out', async () => {
    const answer = backend.hold({operation: 'getOnlineOrderDetailById'});
    customerOrders(backend.world, {businessId});
    await until(() => calls('getOnlineOrderDetailById') > 0);
    dispatch({type: 'RESET'});
    answer();
    await allIsHandled();
    expect(played).toEqual([]);
    expect(toasts()).toEqual([]);
  });
});

it('an order rings once after the server has ended the session, since staff may not notice that they are signed out', async () => {
  // The app finds out when it asks for the details: its session is gone. It plays the sound once
  // and doesn't repeat it, as nobody signed in could end it, and the access token is gone by the
  // end.
  backend.sessions.endAll();
  customerOrders(backend.world, {businessId});
  await until(() => played.length > 0);
  await allIsHandled();
  expect([played.length, isRinging(), selectAccessToken(getState())]).toEqual([1, false, undefined]);
});

describe("if the details of an order can't be loaded", () => {
  it('an addition to it rings all the same', async () => {
    const {id} = customerOrders(backend.world, {businessId, customerType: 'DINE_IN'});
    accept(backend.world, id, 'A colleague');
    // Lets the app handle the acceptance before the requests start to fail. The failure then
    // concerns the addition alone.
    await allIsHandled();
    nothingRings();
    backend.fail({operation: 'getOnlineOrderDetailById', drop: true, times: 9});
    customerAddsItems(backend.world, id);
    await until(isRinging);
    expect(toasts()).toEqual([id]);
  });

  it('its ticket is printed all the same, even if no list has the order', async () => {
    await plugInPrinter();
    const {id} = customerOrders(backend.world, {businessId});
    await until(isRinging);
    // Empties the lists, so that the app can't take the order from there in place of the missing
    // details.
    dispatch(eventOrders.resetOrders());
    backend.requests.length = 0;
    const answer = backend.hold({operation: 'getOnlineOrderDetailById'});
    const event = {orderStatus: 'CK_IN_PROGRESS', messageId: 'into-preparation'};
    parseMqttMessage({topic: `omx-local/business/${businessId}/order/${id}`, data: JSON.stringify(event)});
    await until(() => calls('getOnlineOrderDetailById') > 0);
    losePatience();
    // The ticket comes out while the first response is still held. When that arrives afterwards,
    // it must not lead to a second one, hence the count at the end.
    await until(() => papers.length > 0);
    answer();
    await allIsHandled();
    expect(papers).toHaveLength(1);
  });
});

it('the device is enrolled for push messages even if the first attempts fail', async () => {
  // Fails in two places in turn: the push service gives no token at first, and then the enrolment
  // loses its connection. The failed token sends no request, so two enrolments are expected: the
  // lost one and the one that works.
  jest.spyOn(push, 'getToken').mockRejectedValueOnce(new Error('SERVICE_NOT_AVAILABLE'));
  backend.fail({operation: 'enrollDevice', drop: true});
  stopTimers();
  void dispatch(actionsPushToken.getPushToken());
  await until(() => {
    // The clock is stopped and moves by 100 ms at each look. The pauses between the attempts thus
    // pass quickly, while the requests in between have real time to finish.
    jest.advanceTimersByTime(100);
    return calls('enrollDevice') > 1;
  });
  expect(calls('enrollDevice')).toBe(2);
});

it('fifty orders in a second each have one notice, and cause few requests for the counts', async () => {
  const ids = Array.from({length: 50}, () => customerOrders(backend.world, {businessId}).id);
  await until(() => toasts().length === 50);
  // `toSorted` compares numbers as text, which is no trouble here, as both sides are sorted in the
  // same way. Equal lists mean that no order is missing and none has two notices.
  expect(toasts().toSorted()).toEqual(ids.toSorted());
  // One request per order would be 50. The limit shows that the app combines them, without fixing
  // how many it sends.
  expect(calls('getOrderCount')).toBeLessThan(20);
});

describe('when the connection comes back', () => {
  const hearsAnOrder = async () => {
    await until(hearsOrders);
    const {id} = customerOrders(backend.world, {businessId});
    await until(() => toasts().includes(id));
  };

  it('new orders ring, even if the access token has expired meanwhile', async () => {
    // A request in flight with the old token would end the session.
    await allIsHandled();
    const {refreshToken, userId} = getState().apiToken;
    backend.sessions.expireAccessTokens();
    // The backend refuses the old token, and the store's copy is marked as expired. The refresh
    // token stays valid, so the app has to fetch a new access token before it can connect again.
    dispatch(eventApiToken.setToken({accessToken: 'expired', refreshToken, userId, expiresAt: 0}));
    await backend.broker.restart(100);
    await until(() => !client.isConnected());
    await hearsAnOrder();
    expect(selectAccessToken(getState())).not.toBe('expired');
  });

  it('new orders ring as soon as there is a network', async () => {
    setConnected(false);
    expect(client.isConnected()).toBe(false);
    setConnected(true);
    await hearsAnOrder();
  });

  it('orders ring that came while the device was offline', async () => {
    setConnected(false);
    // Closes the second road as well. The order's push message waits at the push service until the
    // socket is opened again below.
    await closePush();
    const {id} = customerOrders(backend.world, {businessId});
    await allIsHandled();
    expect(toasts()).toEqual([]);
    setConnected(true);
    await openPush();
    await onIncomingNotification(await nextPush());
    await until(isRinging);
    expect(toasts()).toEqual([id]);
  });

  it('orders ring whose events were missed', async () => {
    const isBack = backend.broker.restart(300);
    await until(() => !client.isConnected());
    const {id} = customerOrders(backend.world, {businessId});
    await isBack;
    await until(isRinging);
    expect(toasts()).toEqual([id]);
    expect(getState().orders.created.items.map(order => order.id)).toContain(id);
    // Staff have seen the order when its event arrives after all.
    nothingRings();
    // The event belongs to an order that the search has already brought to staff's attention. It
    // has to add neither a second notice nor a second sound.
    await onIncomingNotification(await nextPush());
    await allIsHandled();
    expect([toasts(), played.length]).toEqual([[id], 1]);
  });

  it('an order that was cancelled meanwhile stops ringing', async () => {
    const {id} = customerOrders(backend.world, {businessId});
    await until(isRinging);
    const isBack = backend.broker.restart(300);
    await until(() => !client.isConnected());
    // Happens while the connection is down, so the app gets no event. The search after the
    // reconnection has to notice that a ringing order is over.
    customerCancels(backend.world, id);
    await isBack;
    await until(() => !isRinging());
    expect(toasts()).toEqual([]);
  });

  it('an addition rings on, even if older details of the order come late', async () => {
    const order = customerOrders(backend.world, {businessId, customerType: 'DINE_IN'});
    await until(isRinging);
    await allIsHandled();
    const before = calls('getOnlineOrderDetailById');
    const isBack = backend.broker.restart(300);
    await until(() => !client.isConnected());
    accept(backend.world, order.id, 'A colleague');
    // The order is loaded for its ticket, and for its alert.
    const answer = backend.hold({operation: 'getOnlineOrderDetailById', times: 2});
    await isBack;
    // Two more requests than before mean that both held ones are under way. The channel has to be
    // listening as well, or the addition below would be missed and found by a search.
    await until(() => calls('getOnlineOrderDetailById') === before + 2 && hearsOrders());
    customerAddsItems(backend.world, order.id);
    // The notice of the new order is still there, since the responses that would end it are held.
    // The addition brings the second one.
    await until(() => toasts().length === 2);
    // The first response still has this status.
    order.status = 'IN_PROGRESS';
    answer();
    await allIsHandled();
    expect(isRinging()).toBe(true);
  });

  it('an addition that came meanwhile rings once', async () => {
    const {id} = customerOrders(backend.world, {businessId, customerType: 'DINE_IN'});
    await until(isRinging);
    accept(backend.world, id, 'A colleague');
    await until(() => !isRinging());
    played.length = 0;
    // Drops the push messages of the order and its acceptance, so that those delivered below
    // belong to the addition.
    pushed.length = 0;
    const isBack = backend.broker.restart(300);
    await until(() => !client.isConnected());
    customerAddsItems(backend.world, id);
    await isBack;
    await until(isRinging);
    // Delivers the push messages all at once, as a phone may do when it is back online. They tell
    // of the addition that the search has found by then.
    await Promise.all(pushed.map(onIncomingNotification));
    await allIsHandled();
    expect([toasts(), played.length]).toEqual([[id], 1]);
  });

  it('an order that the server has accepted meanwhile rings once, and is printed once', async () => {
    await plugInPrinter();
    Object.assign(shop().businessSetting, {autoAccept: true, autoAcceptType: 'SERVER'});
    await dispatch(actionsChain.update());
    const order = () => customerOrders(backend.world, {businessId});
    const before = order();
    await until(() => before.printedTime !== null);
    // The first order has rung and been printed by now. Its sound is struck from the record while
    // its ticket isn't, so the end expects two papers but one sound.
    played.length = 0;
    const isBack = backend.broker.restart();
    await until(() => !client.isConnected());
    const missed = order();
    // The first request for the details fails. The app has to try again, and neither skip the
    // ticket nor print or ring twice.
    backend.fail({operation: 'getOnlineOrderDetailById', drop: true});
    await isBack;
    await until(() => missed.printedTime !== null && played.length === 1);
    await Promise.all(pushed.map(onIncomingNotification));
    await allIsHandled();
    expect([papers.length, played.length]).toEqual([2, 1]);
  });

  it('an order that the server has accepted meanwhile rings only once if staff have just opened the app', async () => {
    Object.assign(shop().businessSetting, {autoAccept: true, autoAcceptType: 'SERVER'});
    await dispatch(actionsChain.update());
    const isBack = backend.broker.restart();
    await until(() => !client.isConnected());
    const {id} = customerOrders(backend.world, {businessId});
    // Tells the app that staff are looking at it right now. An order that the server has accepted
    // then needs no lasting alarm: it has its notice and one sound.
    noteStaffReturn();
    await isBack;
    await until(() => played.length === 1);
    expect([toasts(), isRinging()]).toEqual([[id], false]);
  });

  it('an order that the server has accepted meanwhile stays silent if staff have opened it', async () => {
    Object.assign(shop().businessSetting, {autoAccept: true, autoAcceptType: 'SERVER'});
    await dispatch(actionsChain.update());
    const isBack = backend.broker.restart();
    await until(() => !client.isConnected());
    // Staff open the order while its event is still missing. The search then finds an order that
    // they have seen.
    await openOrder(customerOrders(backend.world, {businessId}).id);
    await isBack;
    await allIsHandled();
    expect(played).toEqual([]);
  });

  it('a cloud kitchen prints the tickets that it has missed, each once', async () => {
    await showIdleKitchen('SERVER');
    await until(hearsOrders);
    await allIsHandled();
    const told = customerOrders(backend.world, {businessId: 4001});
    const event = {orderStatus: 'CK_IN_PROGRESS', messageId: 'told'};
    parseMqttMessage({topic: `omx-local/business/4001/order/${told.id}`, data: JSON.stringify(event)});
    // Makes sure that the first ticket is out before the connection breaks. The search then meets
    // one order with a ticket and one without, and two papers are right.
    await until(() => told.printedTime !== null);
    const isBack = backend.broker.restart();
    await until(() => !client.isConnected());
    const missed = customerOrders(backend.world, {businessId: 4001});
    await isBack;
    await until(() => missed.printedTime !== null);
    await allIsHandled();
    expect(papers).toHaveLength(2);
  });

  it('no tickets are printed of orders that are over by now', async () => {
    await plugInPrinter();
    setConnected(false);
    await closePush();
    Object.assign(shop().businessSetting, {autoAccept: true, autoAcceptType: 'SERVER'});
    const [cancelled, finished, cooking] = [1, 2, 3].map(() =>
      customerOrders(backend.world, {businessId, customerType: 'PICKUP'}),
    );
    // Both orders end while the app is offline. Their push messages still announce them as new, so
    // the app has to check the present state before it prints.
    platformCancels(backend.world, cancelled?.id ?? 0);
    finish(backend.world, finished?.id ?? 0);
    setConnected(true);
    await openPush();
    await until(() => pushed.length >= 9);
    await Promise.all(pushed.map(onIncomingNotification));
    // The last order is still being prepared and gets its ticket. It also marks the moment at
    // which the others would have been printed.
    await until(() => cooking?.printedTime !== null);
    expect(papers).toHaveLength(1);
  });

  it('new orders ring after another sign-in', async () => {
    dispatch({type: 'RESET'});
    expect(client.isConnected()).toBe(false);
    await signIn();
    await hearsAnOrder();
  });

  it('an order that rang before a sign-out rings again when the same user signs in', async () => {
    const {id} = customerOrders(backend.world, {businessId});
    await until(isRinging);
    // The sign-out and this call end the first alert, so the ringing below must come from the new
    // session's search.
    dispatch({type: 'RESET'});
    nothingRings();
    await signIn();
    await until(isRinging);
    expect(toasts()).toEqual([id]);
  });
});

describe('a search for missed orders', () => {
  /** Has four orders ring: two new ones, one with an addition, and one that the server has accepted. */
  async function ringForAll() {
    // These two are created while the shop accepts nothing automatically, so they wait for staff.
    // The setting is changed further down, just before the fourth order.
    const [waiting, cancelled] = [1, 2].map(() => customerOrders(backend.world, {businessId}).id);
    const table = customerOrders(backend.world, {businessId, customerType: 'DINE_IN'}).id;
    accept(backend.world, table, 'A colleague');
    await allIsHandled();
    customerAddsItems(backend.world, table);
    Object.assign(shop().businessSetting, {autoAccept: true, autoAcceptType: 'SERVER'});
    await dispatch(actionsChain.update());
    const accepted = customerOrders(backend.world, {businessId}).id;
    await until(() => ringingOrders().length === 4);
    // From here on no event reaches the app, so what changes in the backend can be noticed by a
    // search alone. One search runs now, to get its first requests out of the way before the log
    // is emptied.
    client.end();
    halfAMinutePasses();
    await allIsHandled();
    backend.requests.length = 0;
    return {waiting, cancelled, table, accepted};
  }

  const ringing = () => ringingOrders().map(({orderId}) => orderId);

  it('lets orders ring on that still need staff, and loads none of them', async () => {
    const orders = await ringForAll();
    halfAMinutePasses();
    await allIsHandled();
    // `Object.values` keeps the order in which the orders are returned, which is also the order
    // expected of `ringingOrders`. The 0 shows that the search leaves known orders alone instead
    // of loading each of them again.
    expect([ringing(), calls('getOnlineOrderDetailById')]).toEqual([Object.values(orders), 0]);
  });

  it.each([false, true])(
    'ends the alerts of orders that staff have seen to elsewhere (if half of the search fails: %s)',
    async isHalf => {
      const {waiting = 0, cancelled = 0, table, accepted} = await ringForAll();
      accept(backend.world, waiting, 'A colleague');
      customerCancels(backend.world, cancelled);
      acceptAddedItems(backend.world, table);
      if (isHalf) {
        // The search waits for the details of a new order between its two lists.
        shop().businessSetting.autoAccept = false;
        customerOrders(backend.world, {businessId});
        const answer = backend.hold({operation: 'getOnlineOrderDetailById'});
        halfAMinutePasses();
        await until(() => calls('getOnlineOrderDetailById') > 0);
        // Set while the search waits, so its first list has come through and the second one fails.
        // What the first half has shown must be enough to end the three alerts.
        backend.fail({operation: 'getOrderList', status: 503, times: 99});
        answer();
      } else {
        halfAMinutePasses();
      }
      await until(() => ![waiting, cancelled, table].some(id => ringing().includes(id)));
      await allIsHandled();
      // The order accepted by the server is unchanged and still needs somebody to see it. A search
      // that silenced everything would fail here.
      expect(ringing()).toContain(accepted);
    },
  );
});

describe("while the server can't be reached", () => {
  it.each(['CLIENT', 'SERVER'])(
    'orders ring, and are printed once when the server is back (accepted by: %s)',
    async type => {
      await plugInPrinter();
      Object.assign(shop().businessSetting, {autoAccept: true, autoAcceptType: type});
      // `fail` returns a function that ends the failure. All four are kept, so that the server can
      // come back in one step below. The number of times is far above what the retries can use up.
      const isBack = ['getOnlineOrderDetailById', 'getOrderList', 'orderStatusMarkInProgress', 'orderMarkAsPrint'].map(
        operation => backend.fail({operation, status: 503, times: 9999}),
      );
      const orders = Array.from({length: 5}, () => customerOrders(backend.world, {businessId}));
      await allIsHandled();
      // End the pauses of all retries.
      for (let tries = 0; tries < 12; tries++) {
        endTimers();
        await settled(backend, 10);
      }
      // Staff hear of the orders, but nothing is printed as long as the acceptance isn't
      // confirmed.
      expect([isRinging(), papers.length]).toEqual([true, 0]);

      for (const end of isBack) end();
      halfAMinutePasses();
      await until(() => orders.every(({printedTime}) => printedTime !== null));
      // A second search after all tickets are out: it has to find nothing left to print. Five
      // orders therefore give five papers, and the set of their states has a single member.
      halfAMinutePasses();
      await allIsHandled();
      expect([papers.length, new Set(orders.map(({status}) => status))]).toEqual([5, new Set(['IN_PROGRESS'])]);
    },
  );

  it("an order that doesn't exist is requested for two minutes only", async () => {
    await plugInPrinter();
    const event = {new: true, autoAcceptType: 'CLIENT', customerType: 'DELIVERY', messageId: 'made up'};
    parseMqttMessage({topic: `omx-local/business/${businessId}/order/999999`, data: JSON.stringify(event)});
    await until(() => calls('getOnlineOrderDetailById') > 0);
    // Sets the clock 121 seconds ahead, one second past the two minutes, and stops it there.
    // `performance.now()` in the argument still gives the real time, since the spy passes calls
    // through until it has a value to return.
    const clock = jest.spyOn(performance, 'now').mockReturnValue(performance.now() + 121_000);
    halfAMinutePasses();
    await until(() => !isAnythingOwed());
    endTimers();
    await settled(backend, 10);
    clock.mockRestore();
    backend.requests.length = 0;
    // After the app has given up, not even the next look sends a request. The log was emptied just
    // before, so an empty list covers this look alone.
    halfAMinutePasses();
    await settled(backend, 10);
    expect(backend.requests).toEqual([]);
  });
});

describe('a cancellation', () => {
  it('only ends the alert of its own order', async () => {
    const waiting = customerOrders(backend.world, {businessId});
    const given = customerOrders(backend.world, {businessId});
    await until(() => toasts().length === 2);
    customerCancels(backend.world, given.id);
    await until(() => toasts().length === 1);
    expect(toasts()).toEqual([waiting.id]);
    await allIsHandled();
    // The remaining order has to keep its sound as well as its notice. `allIsHandled` makes sure
    // that the cancellation had its full effect before this is checked.
    expect(isRinging()).toBe(true);

    customerCancels(backend.world, waiting.id);
    await until(() => toasts().length === 0 && !isRinging());
  });

  it('ends the ringing even if a list still shows a cancelled order as new', async () => {
    const [given, last] = [1, 2].map(() => customerOrders(backend.world, {businessId}));
    await until(() => toasts().length === 2);
    // Keeps the order as the list held it when it was new. Putting it back below imitates an old
    // response that arrives after the cancellation, and the ringing must not depend on that entry.
    const asItWas = getState().orders.created.items.find(({id}) => id === given?.id);
    customerCancels(backend.world, given?.id ?? 0);
    await allIsHandled();
    dispatch(eventOrders.updateOrder(asItWas));
    expect(isRinging()).toBe(true);
    customerCancels(backend.world, last?.id ?? 0);
    await until(() => !isRinging());
  });

  it("doesn't end the alert of another branch's order", async () => {
    await showOneBranch();
    const [own, other] = [2001, 2002].map(branchId => customerOrders(backend.world, {businessId: branchId}).id);
    announce(2001, own ?? 0, {new: true});
    announce(2002, other ?? 0, {new: true});
    await until(() => toasts().length === 2);
    // Cancels the order of the branch that the lists show. The other branch's order isn't on
    // screen, but it has to keep ringing.
    announce(2001, own ?? 0, {orderStatus: 'CANCELED_CUSTOMER'});
    await until(() => toasts().length === 1);
    expect(isRinging()).toBe(true);
  });

  it('by the platform has its own sound and notice', async () => {
    const {id} = customerOrders(backend.world, {businessId});
    await until(isRinging);
    platformCancels(backend.world, id);
    await until(() => getState().notification.cancelNotification.length === 1);
    // The sound for the cancellation is the only one left, so the order's own sound has ended.
    expect([...sounding.keys()]).toEqual(['cancel']);
    expect(getState().notification.cancelNotification[0]?.data).toEqual({restaurantId: businessId, orderId: id});
  });

  it.each(['CANCELED_CUSTOMER', 'CANCELED_DRIVER', 'CANCELED_SYSTEM_ERROR'])(
    'of an accepted order has a sound, whoever cancels it (%s)',
    async orderStatus => {
      const {id} = customerOrders(backend.world, {businessId});
      accept(backend.world, id, 'A colleague');
      await allIsHandled();
      nothingRings();
      // The event of the change may come before the alert.
      announce(businessId, id, {orderStatus});
      // The same cancellation told as an alert. Its message id differs from the one before, as
      // `announce` builds it from the event, so the app can't discard it as a repeat and has to
      // see for itself that one notice is enough.
      announce(businessId, id, {orderStatus, new: true});
      await until(() => getState().notification.cancelNotification.length === 1);
      expect([...sounding.keys()]).toEqual(['cancel']);
    },
  );

  // The second column lists the attempts of staff here, one entry each: `{}` succeeds, `message`
  // is refused by the server, `drop` doesn't get there, and `lose` takes effect without a
  // response. The third is the number of notices. Just the confirmed cancellation of their own
  // needs none. After a lost response the app can't know who cancelled the order, so it shows the
  // notice.
  it.each([
    ['by a colleague', [], 1],
    ['by a colleague, after the server has refused it to staff here', [{message: '400 Too late'}], 1],
    ['by a colleague, after staff here had no network', [{drop: true}], 1],
    ['not if staff here have cancelled it', [{}], 0],
    ['if staff here have cancelled it, but the response was lost', [{lose: true}], 1],
  ])(
    'of an accepted order shows one notice, whether the server sends an alert or not: %s',
    async (_, requests, notices) => {
      const {id} = customerOrders(backend.world, {businessId});
      accept(backend.world, id, 'A colleague');
      await allIsHandled();
      for (const fault of requests) {
        // Without a response, the app could ask for the order to find out what has happened. These
        // requests fail as well, so the outcome stays unknown to it.
        if ('lose' in fault || 'drop' in fault)
          backend.fail({operation: 'getOnlineOrderDetailById', drop: true, times: 3});
        if (Object.keys(fault).length > 0) backend.fail({operation: 'orderStatusMarkCanceledOwner', ...fault});
        // `execPromise` turns a failure into a value, so a refused or lost attempt doesn't end the
        // test.
        await execPromise(dispatch(actionsOrder.updateStatus(id, {status: 'CANCELED_OWNER'})));
      }
      // A colleague cancels the order if the attempt here hasn't. After `{}` and `{lose: true}`
      // the order is cancelled already, so this is skipped.
      if (findOrder(backend.world, id).status === 'IN_PROGRESS') cancelByOwner(backend.world, id, '', '');
      await allIsHandled();
      // Both forms of the event follow, the plain change and the alert, so the number of notices
      // must not depend on which of them the server sends.
      for (const isNew of [false, true]) announce(businessId, id, {orderStatus: 'CANCELED_OWNER', new: isNew});
      await allIsHandled();
      expect(getState().notification.cancelNotification).toHaveLength(notices);
    },
  );

  it('by the platform shows its notice, even if staff have tried to cancel the order without a response', async () => {
    const {id} = customerOrders(backend.world, {businessId});
    accept(backend.world, id, 'A colleague');
    await allIsHandled();
    // Both the cancellation and the request for the order's state get no answer. The app is left
    // with an attempt of its own whose outcome is open, which must not hide that the platform has
    // cancelled the order.
    for (const operation of ['orderStatusMarkCanceledOwner', 'getOnlineOrderDetailById']) {
      backend.fail({operation, drop: true, times: 3});
    }
    await execPromise(dispatch(actionsOrder.updateStatus(id, {status: 'CANCELED_OWNER'})));
    platformCancels(backend.world, id);
    await allIsHandled();
    expect(getState().notification.cancelNotification).toHaveLength(1);
  });

  it('by a colleague only ends the ringing if the order is new', async () => {
    const {id} = customerOrders(backend.world, {businessId});
    await until(isRinging);
    cancelByOwner(backend.world, id, '', '');
    await until(() => !isRinging());
    await allIsHandled();
    // Staff here hadn't begun to work on the order, so there is nothing to tell them beyond the
    // end of the ringing.
    expect(getState().notification.cancelNotification).toEqual([]);
  });

  it('removes the order from the alert about missing tickets, and so does "ready"', async () => {
    const orders = [1, 2].map(() => customerOrders(backend.world, {businessId}));
    for (const order of orders) {
      accept(backend.world, order.id, null);
      // Puts both orders into one alert, whose text names them by their short codes. `named` shows
      // for each order whether it is still mentioned: first true and true, then false and true
      // once the first is ready.
      tellTicketMissing(shortCode(order), order.id);
    }
    const named = () => orders.map(order => String(getState().customAlert.message).includes(shortCode(order)));
    const [ready, cancelled] = orders;
    expect(named()).toEqual([true, true]);
    readyToPickUp(backend.world, ready?.id ?? 0);
    await until(() => !named()[0]);
    expect(named()).toEqual([false, true]);
    platformCancels(backend.world, cancelled?.id ?? 0);
    await until(() => !named()[1]);
  });

  it("of the previous user's order stays silent", async () => {
    const {id} = customerOrders(backend.world, {businessId});
    await loadShopsAt(backend, 'chain@example.com');
    await until(hearsOrders);
    played.length = 0;
    backend.requests.length = 0;
    // The broker still sends events for the previous user.
    platformCancels(backend.world, id);
    // The acknowledgement shows that the event did reach the app, so the silence isn't due to a
    // message that never came.
    await until(() => requests('acknowledge-notification') === 1);
    expect(played).toEqual([]);
    expect(getState().notification.cancelNotification).toEqual([]);
  });
});

it.each([false, true])(
  'a cloud kitchen prints one ticket after the edit if staff accept an order to edit it (the event is faster: %s)',
  async isEventFaster => {
    await showIdleKitchen('CLIENT');
    await until(hearsOrders);
    papers.length = 0;
    const kitchen = backend.world.businesses.find(({id}) => id === 4001);
    // Switches off what `showIdleKitchen` has set, so that staff have to accept the order
    // themselves.
    Object.assign(kitchen?.businessSetting ?? {}, {autoAccept: false});
    const {id} = customerOrders(backend.world, {businessId: 4001, customerType: 'CLOUD_KITCHEN'});
    const close = enterOrderPage();
    await loadOrderDetailPage({orderId: id, businessId: 4001});
    // In the first case the response to the acceptance is held until the event has arrived. In the
    // second there is nothing to hold, and `answer` does nothing.
    const answer = isEventFaster ? backend.hold({operation: 'orderStatusMarkInProgress'}) : () => {};
    const acceptance = dispatch(actionsOrderDetailPage.updateOrderStatus('IN_PROGRESS', () => true));
    if (isEventFaster) await until(() => calls('orderStatusMarkInProgress') > 0);
    announce(4001, id, {orderStatus: 'CK_IN_PROGRESS'});
    // The app has decided by now that the order is to be printed. That no paper has come out is
    // therefore due to the edit, and not to an event that is still on its way.
    await until(() => knownOrder(id).verdict === 'print');
    answer();
    await acceptance;
    await allIsHandled();
    expect(papers).toHaveLength(0);
    // Releases the ticket, which then shows the order as edited. The acceptance and the event both
    // asked for it, but one paper is all that may come.
    endEdit(id);
    await until(() => papers.length > 0);
    await allIsHandled();
    expect(papers).toHaveLength(1);
    close();
  },
);

describe('an order that devices accept automatically', () => {
  const statusOf = (orderId: number) => backend.world.orders.find(({id}) => id === orderId)?.status;

  beforeEach(async () => {
    // Forgets the terminals that an earlier test has made known to the device. With them, a device
    // without a printer would wait longer before it accepts an order itself.
    await storage.removeItem('otherTerminals');
    Object.assign(shop().businessSetting, {autoAccept: true, autoAcceptType: 'CLIENT'});
    await plugInPrinter();
    // Wait until the device has done what it couldn't do without a printer.
    await allIsHandled();
    // The outer `beforeEach` has emptied the logs already, but plugging in the printer may have
    // caused new work. They are emptied again, so that the counts start at this point.
    nothingRings();
    for (const list of [played, papers, backend.requests]) list.length = 0;
  });

  // Each row is a list of flags, which arrive as separate arguments. The empty row runs the test
  // without a flag.
  it.each([[], ['async-order-update'], ['fix-duplicate-print-auto-accept-client']])(
    'is accepted and printed once (%s)',
    async (...flags) => {
      flags.forEach(flag => flagsOn.add(flag));
      const {id} = customerOrders(backend.world, {businessId});
      await until(() => papers.length === 1);
      expect(statusOf(id)).toBe('IN_PROGRESS');
      await allIsHandled();
      expect(papers).toHaveLength(1);
    },
  );

  it('is printed in a cloud kitchen if the server refused it there, and a colleague accepted it while the kitchen was offline', async () => {
    await showIdleKitchen('CLIENT');
    await until(hearsOrders);
    // The response is held, and then brings a refusal. The kitchen thus gives up its own
    // acceptance, which must not keep it from printing the order once a colleague has accepted it.
    const answer = backend.hold({operation: 'orderStatusMarkInProgress', message: 'Internal error'});
    const {id} = customerOrders(backend.world, {businessId: 4001});
    const news = {new: true, autoAcceptType: 'CLIENT', customerType: 'CLOUD_KITCHEN', messageId: 'refused-in-kitchen'};
    parseMqttMessage({topic: `omx-local/business/4001/order/${id}`, data: JSON.stringify(news)});
    await until(() => calls('orderStatusMarkInProgress') === 1);
    answer();
    await until(() => getState().errorPopup.apiError !== undefined);
    await allIsHandled();
    const isBack = backend.broker.restart();
    await until(() => !client.isConnected());
    // Accepted while the connection is down, so no event tells the kitchen. The search after the
    // reconnection has to find the order and print it.
    accept(backend.world, id, 'A colleague');
    await isBack;
    await until(() => papers.length > 0);
    await allIsHandled();
    expect(papers).toHaveLength(1);
  });

  it('is printed once in a cloud kitchen, which also prints at the start of work', async () => {
    await showIdleKitchen('CLIENT');
    const {id} = customerOrders(backend.world, {businessId: 4001});
    const tell = (event: object) =>
      parseMqttMessage({topic: `omx-local/business/4001/order/${id}`, data: JSON.stringify(event)});
    tell({new: true, autoAcceptType: 'CLIENT', messageId: 'new-in-kitchen'});
    await until(() => papers.length === 1);
    // The start of work would print the order by itself in a kitchen. Here the acceptance has
    // printed it before, under another message id, so the order's own record has to prevent a
    // second ticket.
    tell({orderStatus: 'CK_IN_PROGRESS', autoAcceptType: 'CLIENT', messageId: 'begun-in-kitchen'});
    await allIsHandled();
    expect(papers).toHaveLength(1);
  });

  it.each([{drop: true}, {status: 503}])(
    'is printed here even if the response to the acceptance was lost (%j)',
    async how => {
      const {id} = customerOrders(backend.world, {businessId});
      const answer = backend.hold({operation: 'orderStatusMarkInProgress', ...how});
      await until(() => calls('orderStatusMarkInProgress') === 1);
      // Stands for the request that did get through: the server has accepted the order for this
      // terminal, but the response fails. No other device will print it, so this one has to find
      // out and do it.
      accept(backend.world, id, 'This terminal');
      answer();
      await until(() => papers.length === 1);
      halfAMinutePasses();
      await allIsHandled();
      expect(papers).toHaveLength(1);
    },
  );

  it('is printed here even if the server has handled a lost request after the next one was sent', async () => {
    const {id} = customerOrders(backend.world, {businessId});
    const lose = backend.hold({operation: 'orderStatusMarkInProgress', drop: true});
    await until(() => calls('orderStatusMarkInProgress') === 1);
    const answer = backend.hold({operation: 'orderStatusMarkInProgress'});
    lose();
    await until(() => calls('orderStatusMarkInProgress') === 2);
    // The first request, which seemed lost, takes effect after the second was sent. The second
    // then meets an order that is already accepted, and this must not be taken for the work of
    // another terminal.
    accept(backend.world, id, 'This terminal');
    answer();
    await until(() => papers.length > 0);
    await allIsHandled();
    expect(papers).toHaveLength(1);
  });

  it('is accepted even if the server only knows it after a search for missed orders', async () => {
    const order = customerOrders(backend.world, {businessId});
    backend.world.orders.pop();
    await until(() => calls('getOnlineOrderDetailById') > 0);
    halfAMinutePasses();
    await until(() => calls('getOnlineOrderDetailById') > 2);
    // The server knows the order from here on. The search in between didn't find it, and must not
    // have made the app give up on it.
    backend.world.orders.push(order);
    await until(() => papers.length === 1);
    expect(order.status).toBe('IN_PROGRESS');
  });

  it('can also be an order of a cloud kitchen', async () => {
    const {id} = customerOrders(backend.world, {businessId, customerType: 'CLOUD_KITCHEN'});
    await until(() => papers.length > 0);
    await allIsHandled();
    expect([statusOf(id), papers.length]).toEqual(['IN_PROGRESS', 1]);
  });

  it('is left to a terminal for a while, since that can print it', async () => {
    plugged.sunmi = undefined;
    await dispatch(actionsPrinter.setSunmiHasPrinter(false));
    // Twice an order is accepted by a terminal before the phone's ten seconds are over. The phone
    // doesn't send a request of its own, and learns that the shop has a terminal.
    for (let order = 0; order < 2; order++) {
      const {id} = customerOrders(backend.world, {businessId});
      await until(() => toasts().includes(id));
      accept(backend.world, id, 'The terminal');
      endTimers(10_000);
      await allIsHandled();
    }
    expect(calls('orderStatusMarkInProgress')).toBe(0);

    // The phone now knows of the terminal, which may be restarting.
    const alone = customerOrders(backend.world, {businessId});
    await until(() => toasts().includes(alone.id));
    expect(statusOf(alone.id)).toBe('CREATED');
    // With a known terminal the phone waits a minute rather than ten seconds. After that it
    // accepts the order, so that it isn't left lying if the terminal stays away.
    endTimers(60_000);
    await until(() => statusOf(alone.id) === 'IN_PROGRESS');
  });

  it('is accepted by a terminal as soon as that finds its printer', async () => {
    // Makes other terminals known to the device, so that without its printer it would leave the
    // order to them for longer. Finding the printer has to cut this wait short.
    for (let order = 0; order < 2; order++) await noticeTerminal(businessId);
    await dispatch(actionsPrinter.setSunmiHasPrinter(false));
    const {id} = customerOrders(backend.world, {businessId});
    await until(isRinging);
    await allIsHandled();
    await dispatch(actionsPrinter.setSunmiHasPrinter(true));
    endTimers(1000);
    await until(() => papers.length === 1);
    expect(statusOf(id)).toBe('IN_PROGRESS');
  });

  it('is left to the terminals of its own branch, and printed here if there are none', async () => {
    const chosen = getState().businessType;
    // The device now shows another branch in another mode, so the order isn't its own to accept at
    // once. It holds back for ten seconds, and then accepts and prints, as no terminal of the
    // branch has done so.
    dispatch(actionsBranch.update({id: 2002, name: '', publicId: ''}));
    dispatch(actionsChain.updateBusinessType('CLOUD_KITCHEN'));
    const {id} = customerOrders(backend.world, {businessId});
    await until(isRinging);
    await allIsHandled();
    expect([chosen, statusOf(id)]).toEqual(['FOOD', 'CREATED']);
    endTimers(10_000);
    await until(() => papers.length === 1);
  });

  it('is saved for the next start while its ticket waits for the printer', async () => {
    for (const flag of ['fix-duplicate-print-auto-accept-client', 'lock-print-queue-storage']) flagsOn.add(flag);
    let free = () => {};
    // Occupies the printer's lock until `free` is called, as a ticket that takes long would. The
    // order can be accepted meanwhile, but not printed.
    void printMutex.runExclusive(() => new Promise<void>(resolve => (free = resolve)));
    const {id} = customerOrders(backend.world, {businessId});
    await until(() => statusOf(id) === 'IN_PROGRESS');
    await allIsHandled();
    // The record has to exist while the ticket is still waiting. If the app ended now, the next
    // start could see that this device owes the ticket.
    expect(await storage.getItem(`acceptedHere/${id}`)).toBe('');
    free();
    await until(() => papers.length === 1);
  });

  it('is printed after the next sign-in of the same user if a sign-out came before its ticket', async () => {
    let free = () => {};
    void printMutex.runExclusive(() => new Promise<void>(resolve => (free = resolve)));
    const order = customerOrders(backend.world, {businessId});
    await until(() => order.status === 'IN_PROGRESS');
    await allIsHandled();
    await endAll();
    // The lock is released after the sign-out. The waiting ticket gets its turn, but must not be
    // printed without a session.
    free();
    await settled(backend, 10);
    expect(papers).toEqual([]);
    await signIn();
    await plugInPrinter();
    // Connecting anew starts a search for missed orders, which finds the accepted order without a
    // ticket.
    client.end();
    client.connect();
    // The orders from before are printed, too.
    await until(() => order.printedTime !== null);
  });

  it("isn't accepted in the session of another user who signs in", async () => {
    plugged.sunmi = undefined;
    await dispatch(actionsPrinter.setSunmiHasPrinter(false));
    const {id} = customerOrders(backend.world, {businessId});
    await until(isRinging);
    await loadShopsAt(backend, 'chain@example.com');
    // Ends the wait that began in the previous session. The acceptance that was due after it must
    // not be sent with the new user's rights.
    endTimers(10_000);
    await allIsHandled();
    expect([statusOf(id), calls('orderStatusMarkInProgress')]).toEqual(['CREATED', 0]);
  });

  it('is accepted in the session of a colleague who signs in while a phone waits for a terminal', async () => {
    plugged.sunmi = undefined;
    await dispatch(actionsPrinter.setSunmiHasPrinter(false));
    const order = customerOrders(backend.world, {businessId});
    await until(isRinging);
    await loadShopsAt(backend, 'cashier@example.com');
    dispatch(eventAppReady.setMainMenuReady(true));
    halfAMinutePasses();
    await allIsHandled();
    endTimers(10_000);
    await until(() => order.status === 'IN_PROGRESS');
    // The colleague works in the same shop, so the order is still accepted. The history shows that
    // this happened once, though both sessions have waited for it.
    expect(order.history.map(({status}) => status)).toEqual(['CREATED', 'IN_PROGRESS']);
  });

  it('is accepted once even if staff press "Accept" meanwhile', async () => {
    const answer = backend.hold({operation: 'orderStatusMarkInProgress'});
    const {id} = customerOrders(backend.world, {businessId});
    await until(() => calls('orderStatusMarkInProgress') === 1);
    // The press is rejected without a reason, and sends no second request, as the one of the
    // device is still under way.
    await expect(dispatch(actionsOrderDetailPage.updateOrderStatusById(id, 'IN_PROGRESS'))).rejects.toBeUndefined();
    expect(calls('orderStatusMarkInProgress')).toBe(1);
    answer();
    await until(() => papers.length === 1);
  });

  it('shows no alert if staff press "Accept" while the device waits for a terminal', async () => {
    // With an open popup, the alert would be one of the phone.
    dispatch(eventPopup.resetPopup());
    await dispatch(actionsPrinter.setSunmiHasPrinter(false));
    const {id} = customerOrders(backend.world, {businessId});
    await until(isRinging);
    await allIsHandled();
    const order = await dispatch(actionsOrderDetail.getOnlineOrderDetailById({businessId, orderId: id}));
    // Staff accept the order within the ten seconds that the device waits. When these end, the
    // device finds the order accepted and has to keep quiet about it.
    await acceptByHand(order as OrderDetail, () => {});
    endTimers(10_000);
    await allIsHandled();
    expect([statusOf(id), getState().customAlert.title]).toEqual(['IN_PROGRESS', undefined]);
  });

  it('is accepted if a cancellation by staff fails while the device is about to accept it', async () => {
    plugged.sunmi = undefined;
    await dispatch(actionsPrinter.setSunmiHasPrinter(false));
    const {id} = customerOrders(backend.world, {businessId});
    await until(isRinging);
    await allIsHandled();
    const answer = backend.hold({operation: 'orderStatusMarkCanceledOwner', drop: true});
    const cancelled = execPromise(dispatch(actionsOrderDetailPage.updateOrderStatusById(id, 'CANCELED_OWNER')));
    await until(() => calls('orderStatusMarkCanceledOwner') === 1);
    const before = calls('getOnlineOrderDetailById');
    endTimers(10_000);
    // The device checks the order while the cancellation is still open, and so holds back. The
    // cancellation then fails, and the next look has to take up the acceptance again instead of
    // treating the order as cancelled.
    await until(() => calls('getOnlineOrderDetailById') > before);
    answer();
    await cancelled;
    await plugInPrinter();
    halfAMinutePasses();
    await until(() => papers.length === 1);
    expect(statusOf(id)).toBe('IN_PROGRESS');
  });

  it('shows a failed acceptance only if no other terminal has accepted it', async () => {
    const complaint = () => getState().errorPopup.apiError;
    dispatch(eventPopup.resetPopup());
    const answer = backend.hold({operation: 'orderStatusMarkInProgress'});
    const {id} = customerOrders(backend.world, {businessId});
    await until(() => calls('orderStatusMarkInProgress') === 1);
    // Another terminal is faster, so the held request fails when it is answered. The order is in
    // good hands: no complaint about the acceptance is shown, and the ticket is left to the other
    // terminal.
    accept(backend.world, id, 'The other terminal');
    answer();
    await allIsHandled();
    expect(complaint()?.apiRequest).not.toBe('orderStatusMarkInProgress');
    expect(papers).toEqual([]);

    dispatch(eventPopup.resetPopup());
    // This time nobody has accepted the order, so staff have to see the failure. The popup's code
    // is the number at the start of the message.
    backend.fail({operation: 'orderStatusMarkInProgress', message: '403 Not yours'});
    customerOrders(backend.world, {businessId});
    await until(() => complaint()?.code === '403');
  });

  it('has to be accepted by staff once the server refuses it, and rings until then, even if they have opened it', async () => {
    const answer = backend.hold({operation: 'orderStatusMarkInProgress', message: 'Internal error'});
    const {id} = customerOrders(backend.world, {businessId});
    await until(() => isRinging() && calls('orderStatusMarkInProgress') === 1);
    const leave = await openOrder(id);
    answer();
    await until(() => getState().errorPopup.apiError !== undefined);
    // The page is open when the refusal comes, so nothing rings yet. Leaving it brings the sound
    // back, although staff have seen the order, because it now needs them to accept it. Coming
    // back to the app doesn't silence it either.
    expect(isRinging()).toBe(false);
    leave();
    expect(isRinging()).toBe(true);
    noteStaffReturn();
    resumeRinging();
    expect(isRinging()).toBe(true);
    accept(backend.world, id, 'A colleague');
    await until(() => !isRinging());
  });

  it('rings until it is accepted, even if staff come back to the app before that', async () => {
    const answer = backend.hold({operation: 'orderStatusMarkInProgress'});
    customerOrders(backend.world, {businessId});
    await until(() => isRinging() && calls('orderStatusMarkInProgress') === 1);
    // Coming back to the app is enough to quieten an order that is already accepted. This one is
    // still waiting for its acceptance, so it rings on until the response arrives.
    noteStaffReturn();
    resumeRinging();
    expect(isRinging()).toBe(true);
    answer();
    await until(() => !isRinging());
  });

  it.each(['follows', 'was away'])(
    'is accepted if the push message came first, and the order channel %s',
    async channel => {
      await dispatch(actionsChain.update());
      client.end();
      const {id} = customerOrders(backend.world, {businessId});
      const push = await nextPush();
      // The app hasn't met this id before, so the first call returns true and takes note of it.
      // The push message and its copies on the order channel then count as repeats, which don't
      // ring but must still lead to the acceptance.
      expect(await dedupe(push.data?.messageId ?? '')).toBe(true);
      await handleBackgroundMessage(push);
      expect(statusOf(id)).toBe('CREATED');

      const topic = `omx-local/business/${businessId}/order/${id}/new`;
      const event = {new: true, messageId: push.data?.messageId, autoAcceptType: 'CLIENT'};
      if (channel === 'was away') client.connect();
      else for (let copy = 0; copy < 2; copy++) parseMqttMessage({topic, data: JSON.stringify(event)});
      await until(() => papers.length === 1);
      expect(statusOf(id)).toBe('IN_PROGRESS');
      expect(played).toEqual([]);
    },
  );
});

it('an order moves to its next list as soon as others change it', async () => {
  const {id} = customerOrders(backend.world, {businessId});
  const holds = (list: 'created' | 'inProgressWithReadyToPickup' | 'deliverToCustomer') =>
    getState().orders[list].items.some(order => order.id === id);
  await until(() => holds('created'));
  accept(backend.world, id, 'A colleague');
  // Both conditions are awaited together, so the order has to be in the new list and gone from the
  // old one at the same time.
  await until(() => holds('inProgressWithReadyToPickup') && !holds('created'));
  driverIsFound(backend.world, id);
  driverPicksUp(backend.world, id);
  await until(() => holds('deliverToCustomer'));
  expect(holds('inProgressWithReadyToPickup')).toBe(false);
});

it('the list shows at once that a rider has come, even if the food was ready before', async () => {
  const {id} = customerOrders(backend.world, {businessId, payment: 'CREDIT_CARD'});
  accept(backend.world, id, 'A colleague');
  const held = () => getState().orders.inProgressWithReadyToPickup.items.find(order => order.id === id);
  await until(() => held() !== undefined);
  driverIsFound(backend.world, id);
  readyToPickUp(backend.world, id);
  await until(() => held()?.orderStatus === 'READY_TO_PICK_UP');
  await allIsHandled();
  const {driverArrivedTime} = driverArrives(backend.world, id);
  await allIsHandled();
  // `expect.any(Number)` makes sure that the backend has set a time at all. Otherwise two missing
  // values would be equal, and the test would pass without a rider.
  expect([driverArrivedTime, held()?.driverArrivedTime]).toEqual([expect.any(Number), driverArrivedTime]);
});

it("an event updates a campaign's order that the shop has confirmed, so that it isn't locked any more", async () => {
  let restaurantConfirmTime = 0;
  // A function, so that the backend reads `restaurantConfirmTime` afresh for each response.
  // Changing the variable below is then enough to change the order.
  const rarities = () => ({
    governmentCampaign: {campaignType: 'KLK' as const, customerConfirmTime: 1, restaurantConfirmTime},
  });
  const order = customerOrders(backend.world, {businessId, payment: 'ROAMLY_WALLET', rarities});
  accept(backend.world, order.id, 'A colleague');
  const held = () => getState().orders.inProgressWithReadyToPickup.items.find(({id}) => id === order.id);
  await until(() => held() !== undefined);
  await allIsHandled();
  // The order's status stays the same, and just the confirmation is new. The event has to update
  // the order in the list even so.
  restaurantConfirmTime = 2;
  tellAbout(backend.world, order);
  await allIsHandled();
  expect(held()?.governmentCampaign?.restaurantConfirmTime).toBe(2);
});

it('an order stays in its list while staff have to accept an addition', async () => {
  const {id} = customerOrders(backend.world, {businessId, customerType: 'DINE_IN'});
  accept(backend.world, id, 'A colleague');
  const held = () => getState().orders.inProgressWithReadyToPickup.items.find(order => order.id === id);
  await until(() => held() !== undefined);
  customerAddsItems(backend.world, id);
  await allIsHandled();
  expect(held()?.orderStatus).toBe('PENDING_ADD');
});

it.each(['its event', 'a reload of its list'])('%s shows that the customer has paid for an edit', async road => {
  const order = customerOrders(backend.world, {businessId, payment: 'CREDIT_CARD'});
  accept(backend.world, order.id, 'A colleague');
  order.unpaidEdit = 'WAITING';
  // Lets the app see the order with its payment still open. The message about the successful edit
  // depends on this change from waiting to paid, so the app needs the earlier state.
  await dispatch(actionsOrderDetail.getOnlineOrderDetailById({orderId: order.id, businessId}));
  await allIsHandled();
  // Removes a message that may be left from before, so that the text at the end must come from the
  // payment.
  dispatch(eventToast.closeToast());
  if (road === 'its event') customerPays(backend.world, order.id);
  else {
    order.unpaidEdit = null;
    await dispatch(actionsOrder.getOrderList('IN_PROGRESS_WITH_READY_TO_PICKUP', businessId));
  }
  await allIsHandled();
  expect(getState().toast.text).toBe(t('order.editOrder.toast.editSuccess', {value: shortCode(order)}));
});

it("a stale response doesn't move an order back to its old list", async () => {
  const answer = backend.hold({operation: 'getOnlineOrderDetailById'});
  const order = customerOrders(backend.world, {businessId});
  await until(() => calls('getOnlineOrderDetailById') > 0);
  accept(backend.world, order.id, 'A colleague');
  await until(() => getState().orders.inProgress.items.some(({id}) => id === order.id));
  // The first response still has this status.
  order.status = 'CREATED';
  answer();
  await allIsHandled();
  expect(getState().orders.created.items.map(({id}) => id)).not.toContain(order.id);
});

it.each(['the order channel', 'a push message'])(
  "a cloud kitchen's ticket is printed even if %s comes before the terminal has found its printer",
  async road => {
    await plugInPrinter();
    await dispatch(actionsPrinter.setSunmiHasPrinter(false));
    const {id} = customerOrders(backend.world, {businessId});
    await until(isRinging);
    // After a power cut, no mode and no branch is chosen yet.
    dispatch(eventBusinessType.setBusinessType('' as 'FOOD'));
    dispatch(actionsBranch.update({id: ALL_BRANCHES, name: '', publicId: ''}));
    const event = {orderStatus: 'CK_IN_PROGRESS', ckStatus: 'false'};
    if (road === 'the order channel') announce(businessId, id, event);
    else void handleBackgroundMessage({data: {orderId: id, businessId, ...event}});
    await allIsHandled();
    // The printer is found after the event has been handled. The ticket that is owed has to come
    // out without another message.
    await dispatch(actionsPrinter.setSunmiHasPrinter(true));
    endTimers(1000);
    await until(() => papers.length > 0);
    await allIsHandled();
    expect(papers).toHaveLength(1);
  },
);

it('an order that the server has accepted is printed once, even if several messages tell of it', async () => {
  await plugInPrinter();
  const {id} = customerOrders(backend.world, {businessId});
  await until(isRinging);
  const order = backend.world.orders.find(each => each.id === id);
  if (order) order.autoAcceptType = 'SERVER';
  accept(backend.world, id, null);
  await until(() => papers.length === 1);
  // Delivers what has gathered in `pushed`, one by one, after the ticket is out. The events below
  // follow with new message ids, so the app has to remember the printed order itself and not just
  // the messages.
  while (pushed.length) await handleBackgroundMessage(await nextPush());
  for (const orderStatus of ['DRIVER_CONFIRMED', 'IN_PROGRESS']) {
    announce(businessId, id, {orderStatus, autoAcceptType: 'SERVER', messageId: `later ${orderStatus}`});
    await allIsHandled();
  }
  expect(papers).toHaveLength(1);
});

it.each<[string, (orderId: number) => unknown]>([
  ['an order comes', () => customerOrders(backend.world, {businessId})],
  ['staff open an order', orderId => execPromise(openOrder(orderId))],
])('an alert tells users that they were removed from the staff of the shop as soon as %s', async (_when, happen) => {
  const {id} = customerOrders(backend.world, {businessId});
  await allIsHandled();
  // The app reloads the shops once a minute at most, and may have done so in an earlier test.
  const clock = jest.spyOn(performance, 'now').mockReturnValue(performance.now() + id * 60_000);
  // Removes the staff in the backend alone. The app still lists the shop, and has to notice the
  // change when a request is refused.
  for (const namespace of backend.world.namespaces) namespace.employees = [];
  for (let times = 0; times < 2; times++) {
    await happen(id);
    await allIsHandled();
  }
  clock.mockRestore();
  // The event happens twice, but the shops are reloaded once, as the limit of one reload a minute
  // holds.
  expect([getState().customAlert.title, calls('getBusinesses')]).toEqual([t('notification.removed.title'), 1]);
});
