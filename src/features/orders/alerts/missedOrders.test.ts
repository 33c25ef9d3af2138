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
import {forgetPreviousUserOrders, isAnythingOwed, knownOrder, ringingOrders} from '@/shared/orders/knownOrders';
import {hasOtherTerminal, savePendingTicket} from '@/shared/orders/seenOrders';
import {actionsPrinter} from '@/shared/printing/operations/printer';
import {isPrintedOrder, recordPrintedOrder} from '@/shared/printing/printedOrders';
import {printByHand, printTicketOnce} from '@/shared/printing/printTicketOnce';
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
let isConnected = true;
const client = {
  isConnected: () => isConnected,
  tellsAll: () => isConnected,
  onConnectivityChange: () => () => {},
} as unknown as Client;

let stop = () => {};
afterEach(async () => {
  // Staff have read what they were asked, or the next test's question would name it, too.
  store.getState().customAlert.buttons?.[0]?.onPress?.();
  // A sign-out makes the app forget which orders have rung.
  store.dispatch({type: 'RESET'});
  stop();
  // A ticket may still be on its way: the next test's orders have the same numbers.
  await settled(backend, 10);
  stored.clear();
});

it('prints nothing of what staff had accepted as the app ended, where they have switched tickets off', async () => {
  await startOverAt(backend, {situation: 'quiet-morning'});
  plugged.sunmi = sunmiPrinter();
  await store.dispatch(actionsPrinter.setSunmiHasPrinter(true));
  store.dispatch(eventStorage.updateStorage({key: 'auto_print_receipt', value: false}));
  const order = customerOrders(backend.world, {businessId: 1001});
  accept(backend.world, order.id, null);
  await storage.setItem(`acceptedHere/${order.id}`, 'pressed 1001');
  store.dispatch(eventAppReady.setMainMenuReady(true));
  stop = followMissedOrders(client);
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
  await store.dispatch(actionsChain.update());
  store.dispatch(eventAppReady.setMainMenuReady(true));
  plugged.sunmi = sunmiPrinter();
  await store.dispatch(actionsPrinter.setSunmiHasPrinter(true));
}

it('alerts what the server accepted while the app started, and nothing older', async () => {
  await startOverAt(backend, {situation: 'quiet-morning'});
  const {world} = backend;
  const [shop] = world.businesses;
  Object.assign(shop?.businessSetting ?? {}, {autoAccept: true, autoAcceptType: 'SERVER'});
  await store.dispatch(actionsChain.update());
  store.dispatch(eventAppReady.setMainMenuReady(true));
  world.ago(10, () => customerOrders(world, {businessId: 1001}));
  const {id} = customerOrders(world, {businessId: 1001});

  stop = followMissedOrders(client);
  await until(() => toasts().length > 0 && backend.isIdle());
  expect(toasts()).toEqual([id]);
});

it.each([
  ['somebody has read it on another device with this login', 5, [], true],
  ['staff have come to this device for it, before the app ended', 5, ['here'], false],
  ['it has waited for hours, as those of a table that the shop never accepts', 240, [], false],
])('a look finds an order that waits for staff, and %s', async (_, minutes, attended, rings) => {
  await startOverAt(backend, {situation: 'quiet-morning'});
  store.dispatch(eventAppReady.setMainMenuReady(true));
  const order = backend.world.ago(minutes, () => customerOrders(backend.world, {businessId: 1001}));
  order.isRead = true;
  stored.set('attendedOrders', JSON.stringify(attended.map(() => order.id)));
  played.length = 0;
  stop = followMissedOrders(client);
  await until(() => knownOrder(order.id).arrival === 'look');
  await settled(backend, 20);
  expect([played.length > 0, toasts()]).toEqual(rings ? [true, [order.id]] : [false, []]);
});

const question = () => store.getState().customAlert.message;
/** The orders whose details the app has asked for. The first question of all is asked twice. */
const loaded = () => {
  const asked = backend.requests.filter(({operation}) => operation === 'getOnlineOrderDetailById');
  return [...new Set(asked.map(({body}) => (body.variables as {orderId: number}).orderId))];
};

it.each([
  ['is new', false],
  ['stood in a shop of others', true],
])(
  'asks once, on a terminal that %s, about what was accepted before it came and is still to be cooked',
  async (_, isUsed) => {
    await openTerminal();
    if (isUsed) {
      store.dispatch(
        eventStorage.updateStorage({key: 'terminalPlace', value: {stays: {FOOD: {id: 7777, minutes: 20}}}}),
      );
      stored.set('seenOrders', JSON.stringify({userId: 999, businessIds: [7777], orderIds: []}));
    }
    const {world} = backend;
    const [old, ready, declined, missed] = [240, 10, 10, 10].map(minutes =>
      world.ago(minutes, () => customerOrders(world, {businessId: 1001})),
    ) as [Order, Order, Order, Order];
    readyToPickUp(world, ready.id);
    // Nobody needs to hear of that payment any more.
    declined.unpaidEdit = 'FAILED';
    played.length = 0;
    backend.requests.length = 0;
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
    expect([old, ready, declined, missed].map(({printedTime}) => printedTime)).toEqual([null, null, null, null]);
    expect([played, store.getState().toast.text]).toEqual([[], undefined]);
  },
);

it.each([
  ['a terminal', true],
  ['a phone', false],
])(
  'asks on %s that is new to a chain only about the branch that staff choose, and where there is a printer',
  async (_, isTerminal) => {
    await startOverAt(backend, {situation: 'quiet-morning', email: 'chain@example.com'});
    for (const {businessSetting} of backend.world.businesses) {
      Object.assign(businessSetting, {autoAccept: true, autoAcceptType: 'SERVER'});
    }
    await store.dispatch(actionsChain.update());
    store.dispatch(eventStorage.updateStorage({key: 'terminalPlace', value: undefined}));
    plugged.sunmi = isTerminal ? sunmiPrinter() : undefined;
    await store.dispatch(actionsPrinter.setSunmiHasPrinter(isTerminal));
    store.dispatch(eventAppReady.setMainMenuReady(true));
    const [own] = backend.world.ago(10, () => [2002, 2001].map(id => customerOrders(backend.world, {businessId: id})));
    backend.requests.length = 0;
    stop = followMissedOrders(client);
    await settled(backend, 50);
    expect([question(), loaded()]).toEqual([undefined, []]);
    store.dispatch(actionsBranch.update({id: 2002, name: '', publicId: ''}));
    await settled(backend, 50);
    const asked = isTerminal && own ? t('printer.alert.noTicket.question', {orders: shortCode(own)}) : undefined;
    expect([question(), loaded()]).toEqual([asked, isTerminal ? [own?.id] : []]);
    store.dispatch(actionsBranch.update({id: 2001, name: '', publicId: ''}));
    await settled(backend, 50);
    expect([question(), loaded()]).toEqual([asked, isTerminal ? [own?.id] : []]);
  },
);

it('alerts and prints what the server accepted since the last look, asks about what is hours old, and rings for what nobody has come for', async () => {
  await startOverAt(backend, {situation: 'quiet-morning'});
  const {world} = backend;
  Object.assign(world.businesses[0]?.businessSetting ?? {}, {autoAccept: true, autoAcceptType: 'SERVER'});
  const start = async () => {
    await loadShopsAt(backend);
    store.dispatch(eventAppReady.setMainMenuReady(true));
    plugged.sunmi = sunmiPrinter();
    await store.dispatch(actionsPrinter.setSunmiHasPrinter(true));
    stop = followMissedOrders(client);
    await until(() => stored.has('seenOrders') && backend.isIdle());
    await settled(backend, 10);
  };
  const seen = world.ago(10, () => customerOrders(world, {businessId: 1001}));
  await start();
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
  expect([seen.printedTime, old.printedTime, played]).toEqual([null, null, ['order']]);
});

it.each([
  ['began under its eyes', false, 10],
  // Whatever is older others have printed.
  ['had begun before its first look', true, 1],
])('prints what it has missed in a test mode that %s, and nothing from before', async (_when, isAtStart, age) => {
  await openTerminal();
  const {world} = backend;
  const seen = world.ago(10, () => customerOrders(world, {businessId: 1001}));
  const tryOut = (testingMode: boolean) => store.dispatch(actionsUserSettings.updateUserTestingMode({testingMode}));
  if (isAtStart) await tryOut(true);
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
  reconnect(true);
  await settled(backend, 50);
  expect(missed.printedTime).toBeNull();
  await tryOut(false);
  await until(() => missed.printedTime !== null);
  await settled(backend, 50);
  expect(seen.printedTime).toBeNull();
});

it.each(['rings', 'is just being loaded', 'is only told of later'])(
  'nobody has to come for a test order that %s once the test mode has ended, and for a real one they do',
  async when => {
    await startOverAt(backend, {situation: 'quiet-morning'});
    store.dispatch(eventAppReady.setMainMenuReady(true));
    stop = followMissedOrders(client);
    const tryOut = (testingMode: boolean) => store.dispatch(actionsUserSettings.updateUserTestingMode({testingMode}));
    await tryOut(true);
    await settled(backend, 50);
    const [test, real] = [true, false].map(isTest => customerOrders(backend.world, {businessId: 1001, isTest}).id);
    ownTestOrderIds.add(test ?? 0);
    const tell = () => {
      for (const id of [test, real]) {
        const data = {orderId: String(id), businessId: '1001', orderStatus: 'CREATED', messageId: `${id} ${when}`};
        void onOrder({data});
      }
    };
    const answer = when === 'is just being loaded' ? backend.hold({operation: 'getOnlineOrderDetailById'}) : undefined;
    if (when !== 'is only told of later') tell();
    if (when === 'rings') await until(() => toasts().length === 2);
    await tryOut(false);
    if (when === 'is only told of later') tell();
    answer?.();
    await settled(backend, 50);
    expect([toasts(), ringingOrders().map(({orderId}) => orderId)]).toEqual([[real], [real]]);
  },
);

it('asks for the order whose ticket was in the printer when the app ended, and not one that still is, also after a sign-out', async () => {
  await startOverAt(backend, {situation: 'quiet-morning'});
  const order = customerOrders(backend.world, {businessId: 1001});
  accept(backend.world, order.id, 'This terminal');
  let finish = () => {};
  plugged.sunmi = {...sunmiPrinter(), exitPrinterBuffer: () => new Promise<void>(resolve => (finish = resolve))};
  await store.dispatch(actionsPrinter.setSunmiHasPrinter(true));
  const printed = printTicketOnce({businessId: 1001, orderId: order.id});
  const note = `acceptedHere/${order.id}`;
  await until(() => Boolean(stored.get(note)));
  // What the next process finds, in which that ticket is nobody's work any more.
  const other = customerOrders(backend.world, {businessId: 1001});
  accept(backend.world, other.id, 'This terminal');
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
  finish();
  await printed;
});

it('tells the server, and no staff, of a ticket that was out when the app ended before the answer', async () => {
  await startOverAt(backend, {situation: 'quiet-morning'});
  const order = customerOrders(backend.world, {businessId: 1001});
  accept(backend.world, order.id, 'This terminal');
  plugged.sunmi = sunmiPrinter();
  await store.dispatch(actionsPrinter.setSunmiHasPrinter(true));
  papers.length = 0;
  const answer = backend.hold({operation: 'orderMarkAsPrint', drop: true});
  const printed = printTicketOnce({businessId: 1001, orderId: order.id});
  await until(() => backend.requests.at(-1)?.operation === 'orderMarkAsPrint');
  // A sign-out forgets what a new process wouldn't know.
  store.dispatch({type: 'RESET'});
  answer();
  await printed;

  await loadShopsAt(backend);
  await store.dispatch(actionsPrinter.setSunmiHasPrinter(true));
  store.dispatch(eventAppReady.setMainMenuReady(true));
  stop = followMissedOrders(client);
  await until(() => order.printedTime !== null);
  expect([papers.length, store.getState().customAlert.message]).toEqual([1, undefined]);
});

it('rings once, and at once, for all that waited when somebody signs in', async () => {
  await startOverAt(backend, {situation: 'quiet-morning'});
  const ids = Array.from({length: 20}, () => customerOrders(backend.world, {businessId: 1001}).id);
  store.dispatch(eventAppReady.setMainMenuReady(true));
  const answer = backend.hold({operation: 'getOnlineOrderDetailById'});
  played.length = 0;
  stop = followMissedOrders(client);
  await until(() => toasts().length === ids.length);
  expect([toasts().toSorted(), played]).toEqual([ids, ['order']]);
  answer();
});

it('rings for what a push message told of while nobody was signed in', async () => {
  await startOverAt(backend, {situation: 'quiet-morning'});
  store.dispatch(eventAppReady.setMainMenuReady(true));
  const {id} = customerOrders(backend.world, {businessId: 1001});
  store.dispatch({type: 'RESET'});
  const data = {orderId: String(id), businessId: '1001', orderStatus: 'CREATED', messageId: 'at the login'};
  await onOrder({data});
  await loadShopsAt(backend);
  stop = followMissedOrders(client);
  await until(() => toasts().length > 0);
  expect(toasts()).toEqual([id]);
});

it('rings for what waits though the order channel is away, also for what guests have added', async () => {
  await startOverAt(backend, {situation: 'quiet-morning'});
  const {world} = backend;
  const {id} = customerOrders(world, {businessId: 1001});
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

it('prints what a table orders again, also where only a look tells that a colleague had accepted the one before', async () => {
  await openTerminal();
  const {world} = backend;
  const table = customerOrders(world, {businessId: 1001, customerType: 'DINE_IN'});
  const ids = {businessId: 1001, orderId: table.id};
  await recordPrintedOrder(table.id);
  customerAddsItems(world, table.id);
  const {entries, addedEntries} = table;
  stop = followMissedOrders(client);
  await until(() => Boolean(knownOrder(table.id).addedItems));
  await printByHand({...ids, receiptType: 'ORDER'});
  acceptAddedItems(world, table.id);
  stop();
  stop = followMissedOrders(client);
  await until(() => !knownOrder(table.id).addedItems);
  await settled(backend, 10);
  // The colleague has taken it off.
  Object.assign(table, {status: 'PENDING_ADD', entries, addedEntries});
  papers.length = 0;
  await store.dispatch(actionsOrderDetail.getOnlineOrderDetailById({...ids, replaceCurrentState: true}));
  await store.dispatch(actionsOrderDetailPage.updateOrderStatus('PENDING_ADD'));
  await settled(backend, 10);
  expect(papers).toHaveLength(1);
});

it('prints what the app had accepted on a USB printer that starts as late as the app', async () => {
  await startOverAt(backend, {situation: 'quiet-morning'});
  Object.assign(plugged, {sunmi: undefined, star: undefined});
  const {id} = customerOrders(backend.world, {businessId: 1001});
  accept(backend.world, id, 'This terminal');
  await storage.setItem(`acceptedHere/${id}`, '');
  store.dispatch(eventAppReady.setMainMenuReady(true));
  stop = followMissedOrders(client);
  await settled(backend, 10);
  stop();
  plugged.star = starPrinter();
  stop = followMissedOrders(client);
  await until(() => documents.length > 0);
  plugged.star = undefined;
  await settled(backend, 10);
  expect(documents).toHaveLength(1);
});

it('prints what the app had accepted when it was ended, and not what was on its way to the paper then', async () => {
  await startOverAt(backend, {situation: 'quiet-morning'});
  const printer = sunmiPrinter();
  const records: boolean[] = [];
  plugged.sunmi = {
    ...printer,
    enterPrinterBuffer: async clear => {
      records.push(await isPrintedOrder(interrupted ?? 0, {}));
      return printer.enterPrinterBuffer(clear);
    },
  };
  await store.dispatch(actionsPrinter.setSunmiHasPrinter(true));
  const [printed, interrupted] = [1, 2].map(() => customerOrders(backend.world, {businessId: 1001}).id);
  for (const id of [printed, interrupted]) accept(backend.world, id ?? 0, 'This terminal');
  await storage.setItem(`acceptedHere/${interrupted}`, '');
  store.dispatch(eventAppReady.setMainMenuReady(true));
  stop = followMissedOrders(client);
  await until(() => papers.length > 0);
  await settled(backend, 10);
  expect(backend.world.orders.filter(({printedTime}) => printedTime).map(({id}) => id)).toEqual([interrupted]);
  // With it no later start prints the order anew.
  expect(records).toEqual([true]);
});

it.each([
  ['asked', 'new'],
  ['pressed', 'new'],
  ['pressed', 'accepted'],
])('accepts and prints once what the app had %s for when it was ended and that is %s', async (how, state) => {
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
  await until(() => order.printedTime !== null && !stored.has(`acceptedHere/${order.id}`));
  expect([order.status, papers.length]).toEqual(['IN_PROGRESS', 1]);
});

it.each([
  ['the server', {path: 'graphql'}],
  ['only the acceptance', {operation: 'orderStatusMarkInProgress'}],
])('still accepts what staff have pressed for when the app was started twice while %s failed', async (_, request) => {
  await startOverAt(backend, {situation: 'quiet-morning'});
  const order = customerOrders(backend.world, {businessId: 1001});
  order.isRead = true;
  await storage.setItem(`acceptedHere/${order.id}`, 'pressed 1001');
  store.dispatch(eventAppReady.setMainMenuReady(true));
  const isBack = backend.fail({...request, status: 503, times: 99});
  stop = followMissedOrders(client);
  await settled(backend, 10);
  // A sign-out forgets what a new process wouldn't know.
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
});

it('drops the note of an acceptance that the server knows nothing of for this user', async () => {
  await startOverAt(backend, {situation: 'quiet-morning', email: 'kitchen@example.com'});
  await storage.setItem('acceptedHere/1', 'pressed 1001');
  backend.fail({operation: 'getOnlineOrderDetailById', message: '403 Not yours'});
  store.dispatch(eventAppReady.setMainMenuReady(true));
  stop = followMissedOrders(client);
  await until(() => !stored.has('acceptedHere/1'));
  expect(isAnythingOwed()).toBe(false);
});

it.each([true, false])(
  'takes nobody else for a terminal by what it has accepted itself (printer known: %s)',
  async isKnown => {
    await startOverAt(backend, {situation: 'quiet-morning'});
    const {world} = backend;
    Object.assign(world.businesses[0]?.businessSetting ?? {}, {autoAccept: true, autoAcceptType: 'CLIENT'});
    await store.dispatch(actionsChain.update());
    plugged.sunmi = {...sunmiPrinter(), enterPrinterBuffer: () => Promise.reject(new Error('No paper'))};
    await store.dispatch(actionsPrinter.setSunmiHasPrinter(isKnown));
    const {id} = customerOrders(world, {businessId: 1001});
    accept(world, id, 'This terminal');
    await storage.setItem(`acceptedHere/${id}`, '');
    store.dispatch(eventAppReady.setMainMenuReady(true));
    stop = followMissedOrders(client);
    await until(() => stored.has('seenOrders'));
    expect(await hasOtherTerminal(1001)).toBe(false);
  },
);

it('rings for and prints what a phone has accepted while the terminal was away', async () => {
  await startOverAt(backend, {situation: 'quiet-morning'});
  const {world} = backend;
  Object.assign(world.businesses[0]?.businessSetting ?? {}, {autoAccept: true, autoAcceptType: 'CLIENT'});
  await store.dispatch(actionsChain.update());
  plugged.sunmi = sunmiPrinter();
  await store.dispatch(actionsPrinter.setSunmiHasPrinter(true));
  papers.length = 0;
  const order = customerOrders(world, {businessId: 1001});
  accept(world, order.id, null);
  order.placedTime -= 62_000;
  store.dispatch(eventAppReady.setMainMenuReady(true));
  stop = followMissedOrders(client);
  await until(() => order.printedTime !== null && sounding.size > 0);
  expect(papers).toHaveLength(1);
});

it('prints what the app had accepted though the terminal tells of its printer only after the look', async () => {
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
  await store.dispatch(actionsPrinter.setSunmiHasPrinter(true));
  await until(() => order.printedTime !== null);
  expect(papers).toHaveLength(1);
});

it('prints what the server accepts while there is no screen that is told of it, unless its event has done so', async () => {
  await openTerminal();
  const {world} = backend;
  const timer = jest.spyOn(backgroundTimer, 'setInterval');
  moveTo('background');
  stop = followMissedOrders(client);
  await settled(backend, 10);
  const order = customerOrders(world, {businessId: 1001});
  const confirmed = customerOrders(world, {businessId: 1001});
  await recordPrintedOrder(confirmed.id, {isRestaurantConfirmedGovernmentOrder: true});
  for (const [look] of timer.mock.calls) look();
  await settled(backend, 10);
  expect([order.printedTime, confirmed.printedTime]).toEqual([expect.any(Number), null]);
  moveTo('active');
  timer.mockRestore();
});

it('finds the printer on USB that is switched on long after the app', async () => {
  await startOverAt(backend, {situation: 'quiet-morning'});
  Object.assign(plugged, {sunmi: undefined, star: undefined});
  await store.dispatch(actionsPrinter.setSunmiHasPrinter(false));
  store.dispatch(eventAppReady.setMainMenuReady(true));
  const timer = jest.spyOn(backgroundTimer, 'setInterval');
  stop = followMissedOrders(client);
  await settled(backend, 10);
  plugged.star = starPrinter();
  expect(store.getState().printer.starPrinter.isConnect).toBe(false);
  for (const [look] of timer.mock.calls) look();
  await until(() => store.getState().printer.starPrinter.isConnect);
  plugged.star = undefined;
  timer.mockRestore();
});

it('prints for the same user what a sign-out broke off', async () => {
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

it('prints the ticket that a kitchen has missed, though the details of another order never come', async () => {
  await startOverAt(backend, {situation: 'quiet-morning', email: 'kitchen@example.com'});
  plugged.sunmi = sunmiPrinter();
  await store.dispatch(actionsPrinter.setSunmiHasPrinter(true));
  const orders = [1, 2].map(() => customerOrders(backend.world, {businessId: 4001}));
  for (const {id} of orders) accept(backend.world, id, 'A colleague');
  store.dispatch(eventAppReady.setMainMenuReady(true));
  const answer = backend.hold({operation: 'getOnlineOrderDetailById'});
  // Nobody loses patience with them.
  const {setTimeout} = backgroundTimer;
  const timer = jest.spyOn(backgroundTimer, 'setTimeout');
  timer.mockImplementation((run, delay) => (delay === 5000 ? 0 : setTimeout(run, delay)));
  stop = followMissedOrders(client);
  const printed = () => orders.filter(({printedTime}) => printedTime !== null);
  await until(() => printed().length > 0);
  expect(printed()).toHaveLength(1);
  timer.mockRestore();
  answer();
});

it('accepts what a colleague has only read while nobody told of it', async () => {
  await startOverAt(backend, {situation: 'quiet-morning'});
  const {world} = backend;
  Object.assign(world.businesses[0]?.businessSetting ?? {}, {autoAccept: true, autoAcceptType: 'CLIENT'});
  await store.dispatch(actionsChain.update());
  store.dispatch(eventAppReady.setMainMenuReady(true));
  plugged.sunmi = sunmiPrinter();
  await store.dispatch(actionsPrinter.setSunmiHasPrinter(true));
  const order = customerOrders(world, {businessId: 1001});
  order.isRead = true;
  stop = followMissedOrders(client);
  await until(() => order.status !== 'CREATED' && backend.isIdle());
  expect(order.status).toBe('IN_PROGRESS');
});

it('rings on after a restart for what the server has accepted, though its ticket waits for a printer', async () => {
  await startOverAt(backend, {situation: 'quiet-morning'});
  const {world} = backend;
  Object.assign(world.businesses[0]?.businessSetting ?? {}, {autoAccept: true, autoAcceptType: 'SERVER'});
  await store.dispatch(actionsChain.update());
  const {id} = customerOrders(world, {businessId: 1001});
  await savePendingTicket(id, 'the server');
  store.dispatch(eventAppReady.setMainMenuReady(true));
  stop = followMissedOrders(client);
  await until(() => ringingOrders().length > 0);
  expect(ringingOrders().map(({orderId}) => orderId)).toEqual([id]);
});

it('rings no more after a restart for what it had accepted and printed', async () => {
  await startOverAt(backend, {situation: 'quiet-morning'});
  const {world} = backend;
  Object.assign(world.businesses[0]?.businessSetting ?? {}, {autoAccept: true, autoAcceptType: 'CLIENT'});
  await store.dispatch(actionsChain.update());
  const [printed, unheard] = [1, 2].map(() => customerOrders(world, {businessId: 1001}).id);
  for (const id of [printed, unheard]) accept(world, id ?? 0, null);
  await recordPrintedOrder(printed ?? 0);
  store.dispatch(eventAppReady.setMainMenuReady(true));
  stop = followMissedOrders(client);
  await until(() => ringingOrders().length > 0);
  await settled(backend, 10);
  expect(ringingOrders().map(({orderId}) => orderId)).toEqual([unheard]);
});

it('prints for all branches what the server has accepted while the terminal was away, as at any other time', async () => {
  await startOverAt(backend, {situation: 'quiet-morning', email: 'chain@example.com'});
  for (const {businessSetting} of backend.world.businesses) {
    Object.assign(businessSetting, {autoAccept: true, autoAcceptType: 'SERVER'});
  }
  await store.dispatch(actionsChain.update());
  plugged.sunmi = sunmiPrinter();
  await store.dispatch(actionsPrinter.setSunmiHasPrinter(true));
  store.dispatch(actionsBranch.update({id: 2001, name: '', publicId: ''}));
  const seen = {userId: selectUserId(store.getState()), businessIds: [2001, 2002], orderIds: []};
  stored.set('seenOrders', JSON.stringify(seen));
  const orders = backend.world.ago(10, () => [2002, 2001].map(id => customerOrders(backend.world, {businessId: id})));
  store.dispatch(eventAppReady.setMainMenuReady(true));
  stop = followMissedOrders(client);
  await until(() => orders.every(({id}) => knownOrder(id).paper === 'reported'));
  expect(orders.map(({id}) => knownOrder(id).verdict)).toEqual(['print', 'print']);
});
