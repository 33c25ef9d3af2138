/*
 * Runs `followMissedOrders` against a simulated backend, with storage, printers, sound and app
 * state kept in memory. A test first builds the shop's past: orders in `backend.world`, saved
 * entries in `stored`, a printer in `plugged`. Then it starts the search and waits for what staff
 * would notice: toasts, sounds, paper, a question, or the `printedTime` that the server learns. A
 * restart is played by a `RESET`, a new load of the shops and a second `followMissedOrders`, while
 * `stored` keeps its content. The store, the recorded sounds and papers, `stop` and `isConnected`
 * are shared by the tests, so a test empties or restores what it counts or changes.
 */
import {store} from '@/app/store';
import {moveTo} from '@/device/appState/index.memory';
import {backgroundTimer} from '@/device/backgroundTimer';
import {documents, papers, plugged, starPrinter, sunmiPrinter} from '@/device/printers/index.memory';
import {played, sounding} from '@/device/sound/index.memory';
import {storage} from '@/device/storage';
import {stored} from '@/device/storage/index.memory';
import {actionsOrderDetail} from '@/features/orders/order/operations/orderDetail';
import {actionsOrderDetailPage} from '@/features/orders/order/operations/orderDetailPage';
import {ownTestOrderIds} from '@/features/orders/order/ownTestOrderIds';
import {t} from '@/i18n/i18n';
import {dontRingFor} from '@/shared/alerts/orderSounds';
import type {Client} from '@/shared/orderChannel/client';
import {hasOtherTerminal, savePendingTicket} from '@/shared/orders/acceptedOrders';
import {forgetPreviousUserOrders, isAnythingOwed, knownOrder, ringingOrders} from '@/shared/orders/knownOrders';
import {actionsPrinter} from '@/shared/printing/operations/printer';
import {printByHand} from '@/shared/printing/printByHand';
import {isPrintedOrder, recordPrintedOrder} from '@/shared/printing/printedOrders';
import {printTicketOnce} from '@/shared/printing/printTicketOnce';
import {actionsBranch} from '@/store/operations/branch';
import {actionsChain} from '@/store/operations/chain';
import {actionsUserSettings} from '@/store/operations/userSettings';
import {selectUserId} from '@/store/selectUserId';
import {eventAppReady} from '@/store/state/appReady';
import {eventStorage} from '@/store/state/storage';
import {backend, runBackend} from '@/testing/backend';
import {loadShopsAt, startOverAt} from '@/testing/session';
import {settled, until} from '@/testing/waiting';
import {
  accept,
  acceptAddedItems,
  customerAddsItems,
  customerOrders,
  type Order,
  readyToPickUp,
  shortCode,
} from '../../../../backend/world/orders';
import {onOrder} from './incomingOrders';
import {followMissedOrders} from './missedOrders';

runBackend();

const toasts = () => store.getState().notification.localNotification.map(({data}) => data?.orderId);
/**
 * `client` reads this variable at each call, so a test can cut the connection without building
 * another client. The hook after each test doesn't set it back: a test that changes it has to do
 * so itself.
 */
let isConnected = true;
/**
 * The cast goes through `unknown` because the object has just three of the client's members. Its
 * `onConnectivityChange` drops the listener and returns an unsubscribe function that does nothing,
 * so no reconnection starts a search here.
 */
const client = {
  isConnected: () => isConnected,
  hasAllTopics: () => isConnected,
  onConnectivityChange: () => () => {},
} as unknown as Client;

/**
 * Does nothing at first, so that the hook below can call it even if a test fails before it has
 * followed any orders. Tests that play a restart call it themselves and then assign the function
 * of the second start.
 */
let stop = () => {};
afterEach(async () => {
  // Close the question: otherwise the next question would name the same orders, too.
  store.getState().customAlert.buttons?.[0]?.onPress?.();
  // A sign-out makes the app forget which orders have rung.
  store.dispatch({type: 'RESET'});
  // This also runs for tests that have stopped the search already, so calling it twice has to be
  // harmless.
  stop();
  // Wait for tickets that are still to be printed: the orders of the next test have the same ids.
  await settled(backend, 10);
  // Comes after the wait, because work that is still running could write to the storage again, and
  // the next test would find entries for its own order ids.
  stored.clear();
});

// The saved entry alone would lead to a ticket, as later tests with the same entry show. Only the
// switched-off setting makes the difference here.
it("an order that staff accepted right before the app ended isn't printed if tickets are switched off", async () => {
  await startOverAt(backend, {situation: 'quiet-morning'});
  plugged.sunmi = sunmiPrinter();
  await store.dispatch(actionsPrinter.setSunmiHasPrinter(true));
  store.dispatch(eventStorage.updateStorage({key: 'auto_print_receipt', value: false}));
  const order = customerOrders(backend.world, {businessId: 1001});
  accept(backend.world, order.id, null);
  await storage.setItem(`acceptedHere/${order.id}`, 'pressed 1001');
  store.dispatch(eventAppReady.setMainMenuReady(true));
  stop = followMissedOrders(client);
  // `printedTime` is null from the start, so checking it at once would prove nothing. The verdict
  // shows that the app has decided about the ticket, and the wait after it gives a wrong print the
  // time to happen.
  await until(() => knownOrder(order.id).verdict === 'leave');
  await settled(backend, 10);
  expect(order.printedTime).toBe(null);
  store.dispatch(eventStorage.updateStorage({key: 'auto_print_receipt', value: true}));
  plugged.sunmi = undefined;
  await store.dispatch(actionsPrinter.setSunmiHasPrinter(false));
});

/** A terminal with a printer, in a shop whose orders the server accepts. */
async function openTerminal() {
  await startOverAt(backend, {situation: 'quiet-morning'});
  Object.assign(backend.world.businesses[0]?.businessSetting ?? {}, {autoAccept: true, autoAcceptType: 'SERVER'});
  // The line above changes the shop in the backend only. This load brings the setting into the
  // store, and it has to be done before the search starts, which decides by it whether staff must
  // accept an order.
  await store.dispatch(actionsChain.update());
  store.dispatch(eventAppReady.setMainMenuReady(true));
  plugged.sunmi = sunmiPrinter();
  await store.dispatch(actionsPrinter.setSunmiHasPrinter(true));
}

// Without saved seen orders, `searchAcceptedOrders` starts from empty sets. The order from ten
// minutes ago then has to count as "older than device" and is only marked, while the one placed
// just now counts as "missed" and goes through `catchUp` to the alert.
it('an order that the server accepts during the start of the app rings, and no older one', async () => {
  await startOverAt(backend, {situation: 'quiet-morning'});
  const {world} = backend;
  const [shop] = world.businesses;
  Object.assign(shop?.businessSetting ?? {}, {autoAccept: true, autoAcceptType: 'SERVER'});
  await store.dispatch(actionsChain.update());
  store.dispatch(eventAppReady.setMainMenuReady(true));
  world.ago(10, () => customerOrders(world, {businessId: 1001}));
  const {id} = customerOrders(world, {businessId: 1001});

  stop = followMissedOrders(client);
  // Waits for the idle backend too: a wrong toast for the older order might come after the right
  // one, and the check would miss it.
  await until(() => toasts().length > 0 && backend.isIdle());
  expect(toasts()).toEqual([id]);
});

// The rows follow the condition for `isUnheard` in `loadIfMissed`. After 5 minutes the order may
// be forgotten, so it rings unless `wasSilenced` says that it has stopped ringing here. After 240
// minutes, which is 14,400,000 ms, it is no longer below `LONG_AGO_MS`, and stays quiet although
// nobody has silenced it.
it.each([
  ['staff have only read the order on another device', 5, [], true],
  ['staff have seen the order on this device before a restart', 5, ['here'], false],
  ['the order has waited for hours', 240, [], false],
])('whether a missed order rings that waits for staff: %s', async (_, minutes, attended, rings) => {
  await startOverAt(backend, {situation: 'quiet-morning'});
  store.dispatch(eventAppReady.setMainMenuReady(true));
  const order = backend.world.ago(minutes, () => customerOrders(backend.world, {businessId: 1001}));
  // Makes `listed.new` false. Otherwise the order would ring in all three cases, whatever its age.
  order.isRead = true;
  // The table can't contain the order's id, which doesn't exist yet when the table is built. So
  // `['here']` is turned into a list with this id, and `[]` stays empty.
  stored.set('attendedOrders', JSON.stringify(attended.map(() => order.id)));
  played.length = 0;
  stop = followMissedOrders(client);
  // `loadIfMissed` notes this arrival before it loads the details and decides about the ring. So
  // it only proves that the search has found the order; the wait after it covers the decision.
  await until(() => knownOrder(order.id).arrival === 'look');
  await settled(backend, 20);
  expect([played.length > 0, toasts()]).toEqual(rings ? [true, [order.id]] : [false, []]);
});

const question = () => store.getState().customAlert.message;
/** Returns the ids of the orders that the app has loaded. The very first request is sent twice. */
const loaded = () => {
  const asked = backend.requests.filter(({operation}) => operation === 'getOnlineOrderDetailById');
  return [...new Set(asked.map(({body}) => (body.variables as {orderId: number}).orderId))];
};

it.each([
  ['is new', false],
  ['comes from another shop', true],
])('a terminal that %s asks once whether older orders have tickets, unless they are ready', async (_, isUsed) => {
  await openTerminal();
  if (isUsed) {
    // Gives the device a past in shop 7777 only, both as its place and as the shop whose orders it
    // has seen. Shop 1001 is missing there, so its orders must be treated just as on a new
    // terminal, and both rows expect the same.
    store.dispatch(eventStorage.updateStorage({key: 'terminalPlace', value: {stays: {FOOD: {id: 7777, minutes: 20}}}}));
    stored.set('seenOrders', JSON.stringify({userId: 999, businessIds: [7777], orderIds: []}));
  }
  const {world} = backend;
  // The ages are 240 minutes for `old` and 10 for the other three. The question must name just
  // `declined` and `missed`: `old` is too old for it, and `ready` is skipped as soon as
  // `catchUpIfMissed` sees its status.
  const [old, ready, declined, missed] = [240, 10, 10, 10].map(minutes =>
    world.ago(minutes, () => customerOrders(world, {businessId: 1001})),
  ) as [Order, Order, Order, Order];
  readyToPickUp(world, ready.id);
  // No toast must tell of this old payment.
  declined.unpaidEdit = 'FAILED';
  played.length = 0;
  backend.requests.length = 0;
  // Keeps the details of the first order back. As `askAboutOlderOrders` loads one order after the
  // other, `missed` must not be requested in the 50 ms below, and no question can appear yet.
  // Parallel loads would show up here as a second id.
  const answer = backend.hold({operation: 'getOnlineOrderDetailById'});
  stop = followMissedOrders(client);
  await until(() => loaded().length > 0);
  await new Promise(resolve => setTimeout(resolve, 50));
  expect([loaded(), question()]).toEqual([[declined.id], undefined]);
  answer();
  await until(() => question() !== undefined);
  await settled(backend, 10);
  const orders = [declined, missed].map(shortCode).join(', ');
  expect(question()).toBe(t('printer.alert.noTicket.question', {orders}));
  // Nobody has answered the question, so no ticket may be printed or reported as printed, not even
  // for the two orders that it names.
  expect([old, ready, declined, missed].map(({printedTime}) => printedTime)).toEqual([null, null, null, null]);
  expect([played, store.getState().toast.text]).toEqual([[], undefined]);
});

it.each([
  ['a terminal', true],
  ['a phone', false],
])(
  '%s that is new to a chain only asks about the branch that staff choose, and only with a printer',
  async (_, isTerminal) => {
    await startOverAt(backend, {situation: 'quiet-morning', email: 'chain@example.com'});
    for (const {businessSetting} of backend.world.businesses) {
      Object.assign(businessSetting, {autoAccept: true, autoAcceptType: 'SERVER'});
    }
    await store.dispatch(actionsChain.update());
    // Removes the remembered place of the terminal, so that only the branch chosen further below
    // can tell the device where it stands.
    store.dispatch(eventStorage.updateStorage({key: 'terminalPlace', value: undefined}));
    plugged.sunmi = isTerminal ? sunmiPrinter() : undefined;
    await store.dispatch(actionsPrinter.setSunmiHasPrinter(isTerminal));
    store.dispatch(eventAppReady.setMainMenuReady(true));
    // The orders are created for shop 2002 first, so `own` belongs to the branch that staff choose
    // below. The order of shop 2001 needs no name: its id would show up in `loaded()` if the app
    // asked about it.
    const [own] = backend.world.ago(10, () => [2002, 2001].map(id => customerOrders(backend.world, {businessId: id})));
    backend.requests.length = 0;
    stop = followMissedOrders(client);
    await settled(backend, 50);
    // Staff have chosen no branch yet. The app must neither ask nor load any details, even with a
    // printer.
    expect([question(), loaded()]).toEqual([undefined, []]);
    store.dispatch(actionsBranch.update({id: 2002, name: '', publicId: ''}));
    await settled(backend, 50);
    const asked = isTerminal && own ? t('printer.alert.noTicket.question', {orders: shortCode(own)}) : undefined;
    expect([question(), loaded()]).toEqual([asked, isTerminal ? [own?.id] : []]);
    store.dispatch(actionsBranch.update({id: 2001, name: '', publicId: ''}));
    await settled(backend, 50);
    // Looking at the other branch doesn't move the terminal there. `loaded()` counts everything
    // since the requests were emptied, so an unchanged list proves that no order of shop 2001 has
    // been loaded after the switch.
    expect([question(), loaded()]).toEqual([asked, isTerminal ? [own?.id] : []]);
  },
);

it('orders that the server accepted since the last search ring and are printed, and staff are asked about very old ones', async () => {
  await startOverAt(backend, {situation: 'quiet-morning'});
  const {world} = backend;
  Object.assign(world.businesses[0]?.businessSetting ?? {}, {autoAccept: true, autoAcceptType: 'SERVER'});
  // One start of the app, used twice. It waits for `seenOrders`, which is saved after the work of
  // the search, because the second start has to compare the orders with what the first one saw.
  const start = async () => {
    await loadShopsAt(backend);
    store.dispatch(eventAppReady.setMainMenuReady(true));
    plugged.sunmi = sunmiPrinter();
    await store.dispatch(actionsPrinter.setSunmiHasPrinter(true));
    stop = followMissedOrders(client);
    await until(() => stored.has('seenOrders') && backend.isIdle());
    await settled(backend, 10);
  };
  // Was there before the first start, so the device can't know whether it has a ticket. The first
  // search adds it to the seen orders, and the second must leave it alone.
  const seen = world.ago(10, () => customerOrders(world, {businessId: 1001}));
  await start();
  // The app learns of this order from an event, and staff silence it before its ticket is printed.
  // After the restart it must be printed without a ring, which is why the test waits until
  // `attendedOrders` contains its id.
  const told = world.ago(10, () => customerOrders(world, {businessId: 1001}));
  const data = {orderId: String(told.id), businessId: '1001', orderStatus: 'CREATED', autoAcceptType: 'SERVER'};
  await onOrder({data: {...data, messageId: 'told'}});
  await until(() => sounding.size > 0);
  dontRingFor(told.id);
  await until(() => stored.get('attendedOrders')?.includes(String(told.id)) ?? false);
  const missed = world.ago(10, () => customerOrders(world, {businessId: 1001}));
  const old = world.ago(240, () => customerOrders(world, {businessId: 1001}));
  store.dispatch({type: 'RESET'});
  stop();
  played.length = 0;

  await start();
  await until(() => told.printedTime !== null && missed.printedTime !== null);
  expect(store.getState().customAlert.message).toContain(shortCode(old));
  // Of the four orders, only `missed` may ring, so there is exactly one sound. `told` was silenced
  // before the restart, `seen` was known to the first search, and staff are asked about `old`
  // instead.
  expect([seen.printedTime, old.printedTime, played]).toEqual([null, null, ['order']]);
});

it.each([
  ['began after the first search', false, 10],
  // Older orders count as printed by another terminal.
  ['had begun before the first search', true, 1],
])(
  'a terminal prints the orders that it has missed in a test mode that %s, and no older ones',
  async (_when, isAtStart, age) => {
    await openTerminal();
    const {world} = backend;
    const seen = world.ago(10, () => customerOrders(world, {businessId: 1001}));
    const tryOut = (testingMode: boolean) => store.dispatch(actionsUserSettings.updateUserTestingMode({testingMode}));
    if (isAtStart) await tryOut(true);
    // Replaced by the listener that `followMissedOrders` registers. Calling it with `true` plays a
    // restored connection, which lets the test start another search at a moment of its choice.
    let reconnect = (_isOpen: boolean) => {};
    stop = followMissedOrders({
      ...client,
      onConnectivityChange: (listener: typeof reconnect) => {
        reconnect = listener;
        return () => {};
      },
    } as Client);
    await settled(backend, 50);

    await tryOut(true);
    const missed = world.ago(age, () => customerOrders(world, {businessId: 1001}));
    // This search runs in test mode. It must not print the real order, and must not count it as
    // seen either: the search after the test mode would then take it for a known order, and its
    // ticket would never come.
    reconnect(true);
    await settled(backend, 50);
    expect(missed.printedTime).toBeNull();
    await tryOut(false);
    await until(() => missed.printedTime !== null);
    await settled(backend, 50);
    // The order was there before the terminal's first search. Leaving the test mode must not turn
    // such orders into missed ones.
    expect(seen.printedTime).toBeNull();
  },
);

it('a terminal prints the orders that it has missed, even if it was updated and restarted in test mode', async () => {
  await openTerminal();
  const {world} = backend;
  const seen = world.ago(10, () => customerOrders(world, {businessId: 1001}));
  // Old versions of the app didn't save the shops.
  stored.set('seenOrders', JSON.stringify({userId: selectUserId(store.getState()), orderIds: [seen.id]}));
  const tryOut = (testingMode: boolean) => store.dispatch(actionsUserSettings.updateUserTestingMode({testingMode}));
  await tryOut(true);
  stop = followMissedOrders(client);
  await settled(backend, 50);
  // Plays the restart after the update. The saved list of seen orders stays in `stored`, and
  // nothing has switched the test mode off yet.
  store.dispatch({type: 'RESET'});
  stop();

  await loadShopsAt(backend);
  store.dispatch(eventAppReady.setMainMenuReady(true));
  await store.dispatch(actionsPrinter.setSunmiHasPrinter(true));
  const missed = world.ago(10, () => customerOrders(world, {businessId: 1001}));
  stop = followMissedOrders(client);
  await settled(backend, 50);
  await tryOut(false);
  await until(() => missed.printedTime !== null);
  await settled(backend, 50);
  expect(seen.printedTime).toBeNull();
});

// The three cases differ in when the events arrive and when the test mode ends: after both orders
// ring, while their details are still loading, or before any event has come. In each, only the
// real order may be left.
it.each(['rings', 'is just being loaded', 'has its event later'])(
  "after the test mode, a test order that %s doesn't ring, and a real order does",
  async when => {
    await startOverAt(backend, {situation: 'quiet-morning'});
    store.dispatch(eventAppReady.setMainMenuReady(true));
    stop = followMissedOrders(client);
    const tryOut = (testingMode: boolean) => store.dispatch(actionsUserSettings.updateUserTestingMode({testingMode}));
    await tryOut(true);
    await settled(backend, 50);
    const [test, real] = [true, false].map(isTest => customerOrders(backend.world, {businessId: 1001, isTest}).id);
    ownTestOrderIds.add(test ?? 0);
    // Order ids repeat from test to test, so the message id also contains the name of the case.
    // This keeps the messages of the three cases apart.
    const tell = () => {
      for (const id of [test, real]) {
        const data = {orderId: String(id), businessId: '1001', orderStatus: 'CREATED', messageId: `${id} ${when}`};
        void onOrder({data});
      }
    };
    // Only the middle case holds the details back. They are released after the test mode has
    // ended, so the app has to check again, once they arrive, whether the order still belongs on
    // the screen.
    const answer = when === 'is just being loaded' ? backend.hold({operation: 'getOnlineOrderDetailById'}) : undefined;
    if (when !== 'has its event later') tell();
    if (when === 'rings') await until(() => toasts().length === 2);
    await tryOut(false);
    if (when === 'has its event later') tell();
    answer?.();
    await settled(backend, 50);
    // Looks at the toasts and at the ringing orders separately, since a test order could vanish
    // from one and stay in the other.
    expect([toasts(), ringingOrders().map(({orderId}) => orderId)]).toEqual([[real], [real]]);
  },
);

it('staff are asked about a ticket that was in the printer when the app ended, and not about one that is printing now', async () => {
  await startOverAt(backend, {situation: 'quiet-morning'});
  const order = customerOrders(backend.world, {businessId: 1001});
  accept(backend.world, order.id, 'This terminal');
  // Ends the print job when the test says so. `exitPrinterBuffer` returns a promise that stays
  // open until `finish` is called, so `order` is still in the printer during the whole second
  // start.
  let finish = () => {};
  plugged.sunmi = {...sunmiPrinter(), exitPrinterBuffer: () => new Promise<void>(resolve => (finish = resolve))};
  await store.dispatch(actionsPrinter.setSunmiHasPrinter(true));
  const printed = printTicketOnce({businessId: 1001, orderId: order.id});
  const note = `acceptedHere/${order.id}`;
  await until(() => Boolean(stored.get(note)));
  // The saved progress that the next process finds. That process has no print job for this ticket.
  const other = customerOrders(backend.world, {businessId: 1001});
  accept(backend.world, other.id, 'This terminal');
  // Copies the progress of the running job to `other`. Both orders now have the same entry, and
  // only the job that exists in this process tells them apart: `order` must be left to its job,
  // while staff have to be asked about `other`.
  stored.set(`acceptedHere/${other.id}`, stored.get(note) ?? '');
  papers.length = 0;
  store.dispatch({type: 'RESET'});
  forgetPreviousUserOrders();
  await loadShopsAt(backend);
  await store.dispatch(actionsPrinter.setSunmiHasPrinter(true));
  store.dispatch(eventAppReady.setMainMenuReady(true));
  stop = followMissedOrders(client);
  await until(() => store.getState().customAlert.message !== undefined);
  await settled(backend, 10);
  expect(store.getState().customAlert.title).toBe(t('printer.alert.noTicket.questionTitle'));
  expect(store.getState().customAlert.message).toContain(shortCode(other));
  expect(store.getState().customAlert.message).not.toContain(shortCode(order));
  expect([papers, other.printedTime]).toEqual([[], null]);
  // Lets the open job end within this test. Otherwise it would go on into the next one, whose
  // orders have the same ids.
  finish();
  await printed;
});

it("a ticket that was printed when the app ended is reported to the server, and staff aren't asked", async () => {
  await startOverAt(backend, {situation: 'quiet-morning'});
  const order = customerOrders(backend.world, {businessId: 1001});
  accept(backend.world, order.id, 'This terminal');
  plugged.sunmi = sunmiPrinter();
  await store.dispatch(actionsPrinter.setSunmiHasPrinter(true));
  papers.length = 0;
  // The ticket gets onto paper, but its report to the server is held until after the sign-out and
  // then lost. So the saved progress says more than the server knows.
  const answer = backend.hold({operation: 'orderMarkAsPrint', drop: true});
  const printed = printTicketOnce({businessId: 1001, orderId: order.id});
  await until(() => backend.requests.at(-1)?.operation === 'orderMarkAsPrint');
  // A sign-out makes the app forget what a new process wouldn't know.
  store.dispatch({type: 'RESET'});
  answer();
  await printed;

  await loadShopsAt(backend);
  await store.dispatch(actionsPrinter.setSunmiHasPrinter(true));
  store.dispatch(eventAppReady.setMainMenuReady(true));
  stop = followMissedOrders(client);
  await until(() => order.printedTime !== null);
  // The one paper comes from before the sign-out. The search has only repeated the report through
  // `finishTicket`: a second paper or a question would mean that it took the ticket for unprinted.
  expect([papers.length, store.getState().customAlert.message]).toEqual([1, undefined]);
});

it('all orders that wait at a sign-in ring together, and at once', async () => {
  await startOverAt(backend, {situation: 'quiet-morning'});
  const ids = Array.from({length: 20}, () => customerOrders(backend.world, {businessId: 1001}).id);
  store.dispatch(eventAppReady.setMainMenuReady(true));
  // Held until after the check, so an order without details has to ring from its entry in the
  // list. `searchNewOrders` waits for all the loads or their timeouts and then starts the alerts
  // together, which is why 20 toasts come with a single sound.
  const answer = backend.hold({operation: 'getOnlineOrderDetailById'});
  played.length = 0;
  stop = followMissedOrders(client);
  await until(() => toasts().length === ids.length);
  expect([toasts().toSorted(), played]).toEqual([ids, ['order']]);
  answer();
});

it('an order rings after the sign-in if its push message came before', async () => {
  await startOverAt(backend, {situation: 'quiet-morning'});
  store.dispatch(eventAppReady.setMainMenuReady(true));
  const {id} = customerOrders(backend.world, {businessId: 1001});
  // The event arrives while nobody is signed in. If it counted as an arrival, `noteIfNew` would
  // return false in `loadIfMissed` after the sign-in, and the order would stay silent.
  store.dispatch({type: 'RESET'});
  const data = {orderId: String(id), businessId: '1001', orderStatus: 'CREATED', messageId: 'at the login'};
  await onOrder({data});
  await loadShopsAt(backend);
  stop = followMissedOrders(client);
  await until(() => toasts().length > 0);
  expect(toasts()).toEqual([id]);
});

it("new orders and additions ring even if the order channel isn't connected", async () => {
  await startOverAt(backend, {situation: 'quiet-morning'});
  const {world} = backend;
  const {id} = customerOrders(world, {businessId: 1001});
  // Takes the other path to an alert: the table's order is accepted, so `searchAcceptedOrders`
  // finds it, and its added items ring through `updateAlerts`. The new order above is found by
  // `searchNewOrders`.
  const table = customerOrders(world, {businessId: 1001, customerType: 'DINE_IN'});
  accept(world, table.id, 'A colleague');
  customerAddsItems(world, table.id);
  store.dispatch(eventAppReady.setMainMenuReady(true));
  isConnected = false;
  stop = followMissedOrders(client);
  await until(() => toasts().length === 2);
  isConnected = true;
  expect(toasts()).toEqual([id, table.id]);
});

it('a dish that a table orders again is printed, even if only a search has shown that the first one was accepted', async () => {
  await openTerminal();
  const {world} = backend;
  const table = customerOrders(world, {businessId: 1001, customerType: 'DINE_IN'});
  const ids = {businessId: 1001, orderId: table.id};
  await recordPrintedOrder(table.id);
  customerAddsItems(world, table.id);
  // Keeps the lists as they are before the addition is accepted. Putting them back further below
  // makes the second addition look exactly like the first.
  const {entries, addedEntries} = table;
  stop = followMissedOrders(client);
  await until(() => Boolean(knownOrder(table.id).addedItems));
  await printByHand({...ids, receiptType: 'ORDER'});
  acceptAddedItems(world, table.id);
  stop();
  stop = followMissedOrders(client);
  // The second search has to notice that the addition is settled and forget it. Without that, the
  // same dish would look like the addition that already has a ticket, and the kitchen would get no
  // paper for the repeat.
  await until(() => !knownOrder(table.id).addedItems);
  await settled(backend, 10);
  // The colleague has removed the dish, and the table orders it again.
  Object.assign(table, {status: 'PENDING_ADD', entries, addedEntries});
  papers.length = 0;
  await store.dispatch(actionsOrderDetail.getOnlineOrderDetailById({...ids, replaceCurrentState: true}));
  await store.dispatch(actionsOrderDetailPage.updateOrderStatus('PENDING_ADD'));
  await settled(backend, 10);
  expect(papers).toHaveLength(1);
});

it('an accepted order is printed on a USB printer that starts later than the app', async () => {
  await startOverAt(backend, {situation: 'quiet-morning'});
  Object.assign(plugged, {sunmi: undefined, star: undefined});
  const {id} = customerOrders(backend.world, {businessId: 1001});
  accept(backend.world, id, 'This terminal');
  await storage.setItem(`acceptedHere/${id}`, '');
  store.dispatch(eventAppReady.setMainMenuReady(true));
  stop = followMissedOrders(client);
  await settled(backend, 10);
  stop();
  // The printer is plugged in without telling the store. The app has to find it by itself, which
  // `searchAcceptedOrders` starts with `waitForPrinter` whenever it has no printer.
  plugged.star = starPrinter();
  stop = followMissedOrders(client);
  await until(() => documents.length > 0);
  plugged.star = undefined;
  await settled(backend, 10);
  expect(documents).toHaveLength(1);
});

it('after a restart, the app only prints the accepted order whose ticket was still due', async () => {
  await startOverAt(backend, {situation: 'quiet-morning'});
  const printer = sunmiPrinter();
  const records: boolean[] = [];
  plugged.sunmi = {
    ...printer,
    // Looks up the printed record at the moment when the ticket enters the printer. `interrupted`
    // is declared further below, which works because this function runs only once a ticket is
    // printed.
    enterPrinterBuffer: async clear => {
      records.push(await isPrintedOrder(interrupted ?? 0, {}));
      return printer.enterPrinterBuffer(clear);
    },
  };
  await store.dispatch(actionsPrinter.setSunmiHasPrinter(true));
  const [printed, interrupted] = [1, 2].map(() => customerOrders(backend.world, {businessId: 1001}).id);
  for (const id of [printed, interrupted]) accept(backend.world, id ?? 0, 'This terminal');
  // Both orders are accepted, but only this one has saved progress. That entry alone tells the app
  // that a ticket is still due here.
  await storage.setItem(`acceptedHere/${interrupted}`, '');
  store.dispatch(eventAppReady.setMainMenuReady(true));
  stop = followMissedOrders(client);
  await until(() => papers.length > 0);
  await settled(backend, 10);
  expect(backend.world.orders.filter(({printedTime}) => printedTime).map(({id}) => id)).toEqual([interrupted]);
  // Because of this record, no later start prints the order again.
  expect(records).toEqual([true]);
});

it.each([
  ['asked', 'new'],
  ['pressed', 'new'],
  ['pressed', 'accepted'],
])(
  'after a restart, an acceptance that was saved as "%s" is completed, and the order printed once, if it is %s',
  async (how, state) => {
    await startOverAt(backend, {situation: 'quiet-morning'});
    plugged.sunmi = sunmiPrinter();
    await store.dispatch(actionsPrinter.setSunmiHasPrinter(true));
    papers.length = 0;
    const order = customerOrders(backend.world, {businessId: 1001});
    order.isRead = true;
    if (state === 'accepted') accept(backend.world, order.id, null);
    await storage.setItem(`acceptedHere/${order.id}`, `${how} 1001`);
    store.dispatch(eventAppReady.setMainMenuReady(true));
    stop = followMissedOrders(client);
    // Waits for the paper and for the deleted entry. An entry left behind would make the next
    // start take up the same acceptance again.
    await until(() => order.printedTime !== null && !stored.has(`acceptedHere/${order.id}`));
    expect([order.status, papers.length]).toEqual(['IN_PROGRESS', 1]);
  },
);

it.each([
  ['the server', {path: 'graphql'}],
  ['only the acceptance', {operation: 'orderStatusMarkInProgress'}],
])(
  'an order for which staff have pressed "Accept" is accepted later if %s fails during the next start',
  async (_, request) => {
    await startOverAt(backend, {situation: 'quiet-morning'});
    const order = customerOrders(backend.world, {businessId: 1001});
    order.isRead = true;
    await storage.setItem(`acceptedHere/${order.id}`, 'pressed 1001');
    store.dispatch(eventAppReady.setMainMenuReady(true));
    // Fails 99 times, so that retries within the first start can't succeed either. `isBack` ends
    // the failure before the second start.
    const isBack = backend.fail({...request, status: 503, times: 99});
    stop = followMissedOrders(client);
    await settled(backend, 10);
    // A sign-out makes the app forget what a new process wouldn't know.
    store.dispatch({type: 'RESET'});
    stop();
    isBack();
    await loadShopsAt(backend);
    plugged.sunmi = sunmiPrinter();
    await store.dispatch(actionsPrinter.setSunmiHasPrinter(true));
    store.dispatch(eventAppReady.setMainMenuReady(true));
    stop = followMissedOrders(client);
    await until(() => order.printedTime !== null && !stored.has(`acceptedHere/${order.id}`));
    expect(order.status).toBe('IN_PROGRESS');
  },
);

it("the saved progress of an acceptance is deleted if the user doesn't have the shop", async () => {
  await startOverAt(backend, {situation: 'quiet-morning', email: 'kitchen@example.com'});
  await storage.setItem('acceptedHere/1', 'pressed 1001');
  // The saved entry names shop 1001, which this user doesn't have. The refusal is final, unlike
  // the failures with status 503 above, so the app has to give the acceptance up instead of
  // keeping it for the next start.
  backend.fail({operation: 'getOnlineOrderDetailById', message: '403 Not yours'});
  store.dispatch(eventAppReady.setMainMenuReady(true));
  stop = followMissedOrders(client);
  await until(() => !stored.has('acceptedHere/1'));
  expect(isAnythingOwed()).toBe(false);
});

it.each([true, false])(
  "a terminal doesn't take its own acceptance for another terminal's (printer known: %s)",
  async isKnown => {
    await startOverAt(backend, {situation: 'quiet-morning'});
    const {world} = backend;
    Object.assign(world.businesses[0]?.businessSetting ?? {}, {autoAccept: true, autoAcceptType: 'CLIENT'});
    await store.dispatch(actionsChain.update());
    // The printer refuses the ticket, so the order stays accepted but unprinted. The app must not
    // conclude from this that another terminal has accepted it.
    plugged.sunmi = {...sunmiPrinter(), enterPrinterBuffer: () => Promise.reject(new Error('No paper'))};
    await store.dispatch(actionsPrinter.setSunmiHasPrinter(isKnown));
    const {id} = customerOrders(world, {businessId: 1001});
    accept(world, id, 'This terminal');
    await storage.setItem(`acceptedHere/${id}`, '');
    store.dispatch(eventAppReady.setMainMenuReady(true));
    stop = followMissedOrders(client);
    // `seenOrders` is saved after the work of the search, so the app has judged by then who
    // accepted the order.
    await until(() => stored.has('seenOrders'));
    expect(await hasOtherTerminal(1001)).toBe(false);
  },
);

it('an order that a phone has accepted while the terminal was off rings, and is printed', async () => {
  await startOverAt(backend, {situation: 'quiet-morning'});
  const {world} = backend;
  Object.assign(world.businesses[0]?.businessSetting ?? {}, {autoAccept: true, autoAcceptType: 'CLIENT'});
  await store.dispatch(actionsChain.update());
  plugged.sunmi = sunmiPrinter();
  await store.dispatch(actionsPrinter.setSunmiHasPrinter(true));
  papers.length = 0;
  const order = customerOrders(world, {businessId: 1001});
  accept(world, order.id, null);
  // Makes the order a little more than a minute old. That is still recent enough to count as
  // missed, while orders from 10 minutes ago count as older than a device without saved seen
  // orders.
  order.placedTime -= 62_000;
  store.dispatch(eventAppReady.setMainMenuReady(true));
  stop = followMissedOrders(client);
  await until(() => order.printedTime !== null && sounding.size > 0);
  expect(papers).toHaveLength(1);
});

it('an accepted order is printed even if the terminal finds its printer only after the search', async () => {
  await startOverAt(backend, {situation: 'quiet-morning'});
  plugged.sunmi = sunmiPrinter();
  await store.dispatch(actionsPrinter.setSunmiHasPrinter(false));
  const order = customerOrders(backend.world, {businessId: 1001});
  accept(backend.world, order.id, 'This terminal');
  await storage.setItem(`acceptedHere/${order.id}`, '');
  store.dispatch(eventAppReady.setMainMenuReady(true));
  stop = followMissedOrders(client);
  await settled(backend, 10);
  papers.length = 0;
  // No second search is started by the test. Learning of the printer has to be enough to print the
  // ticket that the first search left pending.
  await store.dispatch(actionsPrinter.setSunmiHasPrinter(true));
  await until(() => order.printedTime !== null);
  expect(papers).toHaveLength(1);
});

it('in the background, a search prints what the server has accepted, unless an event has done so', async () => {
  await openTerminal();
  const {world} = backend;
  // Has to be set before `followMissedOrders`, to record the callbacks that it passes to the
  // timer. The test then calls them directly instead of waiting for the interval.
  const timer = jest.spyOn(backgroundTimer, 'setInterval');
  moveTo('background');
  stop = followMissedOrders(client);
  await settled(backend, 10);
  const order = customerOrders(world, {businessId: 1001});
  const confirmed = customerOrders(world, {businessId: 1001});
  // `alertAndPrint` doesn't stop at `hasBegunHere` for orders that the server has accepted, since
  // those have to ring. So the printed record must also be respected when the ticket itself is
  // decided.
  await recordPrintedOrder(confirmed.id, {isRestaurantConfirmedGovernmentOrder: true});
  for (const [look] of timer.mock.calls) look();
  await settled(backend, 10);
  expect([order.printedTime, confirmed.printedTime]).toEqual([expect.any(Number), null]);
  moveTo('active');
  timer.mockRestore();
});

it('a USB printer that is switched on long after the start of the app is found', async () => {
  await startOverAt(backend, {situation: 'quiet-morning'});
  Object.assign(plugged, {sunmi: undefined, star: undefined});
  await store.dispatch(actionsPrinter.setSunmiHasPrinter(false));
  store.dispatch(eventAppReady.setMainMenuReady(true));
  const timer = jest.spyOn(backgroundTimer, 'setInterval');
  stop = followMissedOrders(client);
  await settled(backend, 10);
  plugged.star = starPrinter();
  // Makes sure that the store doesn't know the printer yet. Otherwise the wait below could end at
  // once without any new look for it.
  expect(store.getState().printer.starPrinter.isConnect).toBe(false);
  for (const [look] of timer.mock.calls) look();
  await until(() => store.getState().printer.starPrinter.isConnect);
  plugged.star = undefined;
  timer.mockRestore();
});

it('a ticket that a sign-out has interrupted is printed when the same user signs in again', async () => {
  const email = 'kitchen@example.com';
  await startOverAt(backend, {situation: 'quiet-morning', email});
  const {requests, world} = backend;
  plugged.sunmi = sunmiPrinter();
  await store.dispatch(actionsPrinter.setSunmiHasPrinter(true));
  const order = customerOrders(world, {businessId: 4001});
  accept(world, order.id, 'A colleague');
  store.dispatch(eventAppReady.setMainMenuReady(true));
  requests.length = 0;
  const answer = backend.hold({operation: 'getOnlineOrderDetailById', times: 9});
  stop = followMissedOrders(client);
  await until(() => requests.some(({operation}) => operation === 'getOnlineOrderDetailById'));
  // Signs out while the details are loading. When they arrive, `isStillSignedIn` is false in
  // `catchUp`, which then calls `forgetSeen`. Only because of that does the search after the next
  // sign-in find the order again and print it.
  store.dispatch({type: 'RESET'});
  answer();
  await settled(backend, 10);
  expect(order.printedTime).toBe(null);

  await loadShopsAt(backend, email);
  await store.dispatch(actionsPrinter.setSunmiHasPrinter(true));
  stop();
  stop = followMissedOrders(client);
  await until(() => order.printedTime !== null);
});

it('a cloud kitchen prints a missed ticket even if the details of another order never load', async () => {
  await startOverAt(backend, {situation: 'quiet-morning', email: 'kitchen@example.com'});
  plugged.sunmi = sunmiPrinter();
  await store.dispatch(actionsPrinter.setSunmiHasPrinter(true));
  const orders = [1, 2].map(() => customerOrders(backend.world, {businessId: 4001}));
  for (const {id} of orders) accept(backend.world, id, 'A colleague');
  store.dispatch(eventAppReady.setMainMenuReady(true));
  const answer = backend.hold({operation: 'getOnlineOrderDetailById'});
  // The timeout for details never ends.
  const {setTimeout} = backgroundTimer;
  // Swallows the timers of 5000 ms and passes the others on to the real function, which was taken
  // out before the spy replaced it. The held load thus never times out, and the other ticket can
  // only come if urgent orders don't wait for one another in `loadDetails`.
  const timer = jest.spyOn(backgroundTimer, 'setTimeout');
  timer.mockImplementation((run, delay) => (delay === 5000 ? 0 : setTimeout(run, delay)));
  stop = followMissedOrders(client);
  const printed = () => orders.filter(({printedTime}) => printedTime !== null);
  await until(() => printed().length > 0);
  expect(printed()).toHaveLength(1);
  timer.mockRestore();
  answer();
});

it('a missed order that a colleague has only read is accepted', async () => {
  await startOverAt(backend, {situation: 'quiet-morning'});
  const {world} = backend;
  Object.assign(world.businesses[0]?.businessSetting ?? {}, {autoAccept: true, autoAcceptType: 'CLIENT'});
  await store.dispatch(actionsChain.update());
  store.dispatch(eventAppReady.setMainMenuReady(true));
  plugged.sunmi = sunmiPrinter();
  await store.dispatch(actionsPrinter.setSunmiHasPrinter(true));
  const order = customerOrders(world, {businessId: 1001});
  // With this setting a device accepts the order, so a read order counts as heard and doesn't
  // ring. `searchNewOrders` must still call `markForAutoAccept` for it before it skips the alert,
  // or nobody would accept it.
  order.isRead = true;
  stop = followMissedOrders(client);
  await until(() => order.status !== 'CREATED' && backend.isIdle());
  expect(order.status).toBe('IN_PROGRESS');
});

it('an order that the server has accepted rings on after a restart, even if its ticket waits for a printer', async () => {
  await startOverAt(backend, {situation: 'quiet-morning'});
  const {world} = backend;
  Object.assign(world.businesses[0]?.businessSetting ?? {}, {autoAccept: true, autoAcceptType: 'SERVER'});
  await store.dispatch(actionsChain.update());
  const {id} = customerOrders(world, {businessId: 1001});
  // Left by an earlier run, and no printer is connected. The search notes the verdict "unseen" but
  // no arrival, so `catchUp` goes on, and `alertAndPrint` rings although the ticket has to wait.
  await savePendingTicket(id, 'the server');
  store.dispatch(eventAppReady.setMainMenuReady(true));
  stop = followMissedOrders(client);
  await until(() => ringingOrders().length > 0);
  expect(ringingOrders().map(({orderId}) => orderId)).toEqual([id]);
});

it("an order that this device has accepted and printed doesn't ring after a restart", async () => {
  await startOverAt(backend, {situation: 'quiet-morning'});
  const {world} = backend;
  Object.assign(world.businesses[0]?.businessSetting ?? {}, {autoAccept: true, autoAcceptType: 'CLIENT'});
  await store.dispatch(actionsChain.update());
  const [printed, unheard] = [1, 2].map(() => customerOrders(world, {businessId: 1001}).id);
  for (const id of [printed, unheard]) accept(world, id ?? 0, null);
  // Because of this record `hasBegunHere` is true, and `alertAndPrint` returns before the ring.
  // The other order has no record and rings, which also shows that the search has got that far.
  await recordPrintedOrder(printed ?? 0);
  store.dispatch(eventAppReady.setMainMenuReady(true));
  stop = followMissedOrders(client);
  await until(() => ringingOrders().length > 0);
  await settled(backend, 10);
  expect(ringingOrders().map(({orderId}) => orderId)).toEqual([unheard]);
});

it('a terminal prints the orders of all branches that the server has accepted while it was off', async () => {
  await startOverAt(backend, {situation: 'quiet-morning', email: 'chain@example.com'});
  for (const {businessSetting} of backend.world.businesses) {
    Object.assign(businessSetting, {autoAccept: true, autoAcceptType: 'SERVER'});
  }
  await store.dispatch(actionsChain.update());
  plugged.sunmi = sunmiPrinter();
  await store.dispatch(actionsPrinter.setSunmiHasPrinter(true));
  store.dispatch(actionsBranch.update({id: 2001, name: '', publicId: ''}));
  // Names both branches but no order. With the shops known, the orders from ten minutes ago count
  // as missed and are printed; without them, staff would be asked. The user id has to match the
  // account that is signed in.
  const seen = {userId: selectUserId(store.getState()), businessIds: [2001, 2002], orderIds: []};
  stored.set('seenOrders', JSON.stringify(seen));
  const orders = backend.world.ago(10, () => [2002, 2001].map(id => customerOrders(backend.world, {businessId: id})));
  store.dispatch(eventAppReady.setMainMenuReady(true));
  stop = followMissedOrders(client);
  // Staff look at branch 2001, yet the order of 2002 must be printed and reported as well: the
  // missed orders of a known shop don't depend on the branch on the screen.
  await until(() => orders.every(({id}) => knownOrder(id).paper === 'reported'));
  expect(orders.map(({id}) => knownOrder(id).verdict)).toEqual(['print', 'print']);
});
