/*
 * Drives the order page's actions through the app's store against a simulated backend, and checks
 * what staff would notice: tickets, modals, alerts, pages left. A typical test plugs in a printer,
 * loads an order with `open`, changes the backend's record of it or makes a request fail or wait,
 * and then calls `press`. `open` returns the backend's own record, so a write to it changes what
 * the server knows while the store still holds the order as loaded. Printing and reporting go on
 * after a press has resolved, so tests wait with `until` for an effect, and with `settled` before
 * they assert that nothing more happened.
 */
import {store} from '@/app/store';
import {execPromise} from '@/base/execPromise';
import {goBack, navigate} from '@/base/navigate';
import {customTrackEvent} from '@/base/tracking';
import {backgroundTimer} from '@/device/backgroundTimer';
import {documents, papers, plugged, starPrinter, sunmiPrinter} from '@/device/printers/index.memory';
import {paperAsText} from '@/device/printers/paper/paper';
import type {SunmiService} from '@/device/printers/types';
import {sounding} from '@/device/sound/index.memory';
import {storage} from '@/device/storage';
import {stored} from '@/device/storage/index.memory';
import {t} from '@/i18n/i18n';
import {playCreateOrderSound} from '@/shared/alerts/orderSounds';
import type {OrderDetail} from '@/shared/orders/orderRecord';
import {takeInterruptedTickets} from '@/shared/orders/savedProgress';
import {getOrderLabel} from '@/shared/orders/shortOrderNumber';
import {forgetTicket} from '@/shared/printing/lastTickets';
import {printMutex} from '@/shared/printing/locks';
import {actionsPrinter} from '@/shared/printing/operations/printer';
import {recordPrintedOrder} from '@/shared/printing/printedOrders';
import {eventPrinter} from '@/shared/printing/state/printer';
import {businessSelectors} from '@/store/businessSelectors';
import {reloadBusiness} from '@/store/operations/reloadBusiness';
import {eventCustomAlert, isAlert} from '@/store/state/customAlert';
import {eventRestaurant} from '@/store/state/restaurant';
import {eventStorage} from '@/store/state/storage';
import {backend, runBackend} from '@/testing/backend';
import {pretendOpen} from '@/testing/pretendOpen';
import {flagsOn, startOverAt} from '@/testing/session';
import {endTimers, settled, stopTimers, until} from '@/testing/waiting';
import {
  accept,
  findBusiness,
  type OrderStatus,
  platformCancels,
  readyToPickUp,
} from '../../../../../backend/world/orders';
import {acceptAllOwed} from '../autoAccept';
import {eventOrderDetail} from '../state/orderDetail';
import {eventOrderDetailPage} from '../state/orderDetailPage';
import {printTicketIfDue} from '../ticketDue';
import {actionsOrderDetail} from './orderDetail';
import {actionsOrderDetailPage} from './orderDetailPage';

// Jest hoists this call above the imports, so the code under test gets these functions too.
// `getCurrentRoute` answers 'orderDetail' by default, as the order page has to count as the page
// in front.
jest.mock('@/base/navigate', () => ({
  ...jest.requireActual('@/base/navigate'),
  getCurrentRoute: jest.fn(() => 'orderDetail'),
  goBack: jest.fn(),
  navigate: jest.fn(),
  reset: jest.fn(),
}));
jest.mock('@/base/tracking', () => ({
  ...jest.requireActual('@/base/tracking'),
  customTrackEvent: jest.fn(),
}));

const {dispatch, getState} = store;
const page = () => getState().ui.orderDetailPage;
/**
 * Lists the page's fields that are exactly `true`, which leaves out values such as `restaurant`.
 * The names come in the order of the state's keys, and some tests compare that order.
 */
const openedModals = () => Object.entries(page()).flatMap(([name, value]) => (value === true ? name : []));
/** The user's name, which an acceptance on the user's other device has, too. */
const user = () => getState().userSettings.value?.name ?? '';
/**
 * Resolves to the changed order, or to null if this press changes nothing now, such as a second
 * press during the first. Rejects if the server refuses, if somebody else was faster or if no
 * answer came.
 */
const press = (status: string) => dispatch(actionsOrderDetailPage.updateOrderStatus(status));

runBackend();
beforeEach(() => {
  // Forgets the recorded calls but keeps the implementations, so `getCurrentRoute` still answers
  // after it.
  jest.clearAllMocks();
  // Without these deletions a printer from the previous test would still be plugged in, and a test
  // that calls no `plugIn` is meant to run on a device without one.
  delete plugged.sunmi;
  delete plugged.star;
  papers.length = 0;
  // The backend starts again with the same order ids.
  stored.clear();
  return startOverAt(backend);
});

/** Opens an order with this status. `changes`: fields that no order of the backend has. */
async function open(status: OrderStatus, changes: Partial<OrderDetail> = {}) {
  // Takes the first match, so a second `open` with the same status finds the same record again.
  // Tests use that to edit the record and then load the edited version.
  const found = backend.world.orders.find(each => each.businessId === 1001 && each.status === status);
  const load = {orderId: found?.id ?? 0, businessId: 1001, replaceCurrentState: true};
  const order = await dispatch(actionsOrderDetail.getOnlineOrderDetailById(load));
  if (!found || !order) throw new Error(`The backend has no ${status} order`);
  // The changes exist only in the app's copy. A later load brings the backend's version without
  // them, so a test whose change must survive a load writes to the returned record instead.
  dispatch(eventOrderDetail.setOnlineOrderDetail({...order, ...changes}));
  const [restaurant] = businessSelectors.businessList(getState());
  dispatch(eventOrderDetailPage.setOrderDetailPage({restaurant}));
  return found;
}
function close() {
  dispatch(eventOrderDetail.resetOnlineOrderDetail());
  dispatch(eventOrderDetailPage.resetOrderDetailPage());
}

/** Returns the titles of all open alerts, the latest first. */
function alerts(alert = getState().customAlert): string[] {
  return isAlert(alert) ? [alert.title, ...alerts(alert.behind ?? {})] : [];
}

/** Gives the terminal a printer. `changes`: replaces some of its functions, so that it fails. */
function plugIn(changes: Partial<SunmiService> = {}) {
  plugged.sunmi = {...sunmiPrinter(), ...changes};
  // The plugged device and the app's knowledge of it are separate. A test can switch off this
  // state alone, to act as if the printer hadn't been found yet.
  dispatch(eventPrinter.setSunmiPrinterState(true));
}

describe('accepting an order', () => {
  it('ends the ringing, prints on the terminal and tells staff to start cooking', async () => {
    plugIn();
    const order = await open('CREATED');
    // Something must be ringing beforehand, or the empty `sounding` below would prove nothing.
    playCreateOrderSound({numberOfloop: -1, order: {businessId: 1001, orderId: 1}});
    await expect(press('IN_PROGRESS')).resolves.toMatchObject({orderStatus: 'IN_PROGRESS'});
    expect(sounding.size).toBe(0);
    expect(openedModals()).toContain('visiblePreparingOrderModal');
    // The press resolves before the ticket is out. The backend's `printedTime` is set once the app
    // has reported the print, so waiting for it covers both the printing and the report.
    await until(() => order.printedTime !== null);
    expect(papers).toHaveLength(1);
    expect(getState().printer.isPrinting).toBe(false);
  });

  it('prints even if the terminal finds its printer later', async () => {
    plugIn();
    // The printer stays plugged in, but the app doesn't know of it at the time of the press. The
    // ticket has to wait for the state to change instead of being dropped.
    dispatch(eventPrinter.setSunmiPrinterState(false));
    const order = await open('CREATED');
    await press('IN_PROGRESS');
    dispatch(eventPrinter.setSunmiPrinterState(true));
    await until(() => order.printedTime !== null);
    expect(papers).toHaveLength(1);
  });

  it('keeps the progress saved on the device until the ticket is out, in case the app ends', async () => {
    plugIn();
    const order = await open('CREATED');
    // Notes how many papers were out at each deletion of this order's saved progress. A 0 would
    // mean that the progress was gone before the ticket, so that an app ending in between would
    // lose the ticket.
    const papersWhenDeleted: number[] = [];
    // Taken before the spy replaces it, since the mock must still delete the key for real.
    const {removeItem} = storage;
    const watch = jest.spyOn(storage, 'removeItem').mockImplementation(async key => {
      if (key === `acceptedHere/${order.id}`) papersWhenDeleted.push(papers.length);
      await removeItem(key);
    });
    await press('IN_PROGRESS');
    await until(() => order.printedTime !== null && papersWhenDeleted.length > 0);
    // Leaves time for further deletions, so that the check below covers them as well.
    await settled(backend, 10);
    watch.mockRestore();
    expect(papersWhenDeleted).not.toContain(0);
  });

  it('happens only once if staff press the button twice', async () => {
    plugIn();
    const order = await open('CREATED');
    // Both presses start before either has an answer. The first resolves to the order and the
    // second to null, and the backend's history below shows that the status changed just once.
    const answers = await Promise.all([press('IN_PROGRESS'), press('IN_PROGRESS')]);
    expect(answers).toMatchObject([{id: order.id}, null]);
    await until(() => order.printedTime !== null);
    expect(papers).toHaveLength(1);
    expect(order.history.map(({status}) => status)).toEqual(['CREATED', 'IN_PROGRESS']);
  });

  // The words in `how` choose the setup: 'phone' leaves out the printer, 'shows' loads the order
  // again before the press, and 'lost' drops the request. Rewording a title can therefore change
  // its case. `isAsked` tells whether staff are also asked about a ticket, which is expected here
  // only on a device with a printer.
  it.each([
    ['a colleague', 'was faster', true],
    ['a colleague', 'was faster, as the open order shows behind a dialog', true],
    ['a colleague', 'was faster than a request that got lost', true],
    ['the same user', 'was faster on another device', true],
    ['the same user', 'was faster than on this phone, which prints nothing', false],
  ])('%s %s: nothing is printed, and staff read that the order is accepted already', async (by, how, isAsked) => {
    if (!how.includes('phone')) plugIn();
    const order = await open('CREATED');
    // Changes only the backend. The app still shows the order as CREATED, unless the next step
    // loads it again.
    accept(backend.world, order.id, by === 'a colleague' ? 'มาลี' : user());
    if (how.includes('shows')) {
      await dispatch(actionsOrderDetail.getOnlineOrderDetailById({orderId: order.id, businessId: 1001}));
    }
    if (how.includes('lost')) backend.fail({operation: 'orderStatusMarkInProgress', drop: true});
    await expect(press('IN_PROGRESS')).rejects.toBeDefined();
    await until(() => getState().orderDetail.value?.orderStatus === 'IN_PROGRESS');
    await settled(backend, 10);
    const value = getOrderLabel({id: order.id, orderId: order.code});
    const question = isAsked ? [t('printer.alert.noTicket.questionTitle')] : [];
    // The news that the order is accepted already is in front, with the question about the ticket
    // behind it. The order of this list matters, since `alerts` starts with the alert in front.
    expect(alerts()).toEqual([t('order.overtaken.accepted', {value}), ...question]);
    expect([papers, openedModals(), getState().errorPopup.apiError]).toEqual([[], [], undefined]);
  });

  it("prints nothing, and doesn't tell staff to cook, if the platform cancels the order at the same moment", async () => {
    // With this flag the app loads the order once more after the acceptance and before it prints.
    // That load is where it can learn of the cancellation.
    flagsOn.add('fix-manual-accept-not-print-qr');
    plugIn();
    const order = await open('CREATED');
    // `open` has already sent a request of the same name. Without this line the wait below would
    // end at once, before the acceptance has got that far.
    backend.requests.length = 0;
    const answer = backend.hold({operation: 'getOnlineOrderDetailById'});
    const accepted = press('IN_PROGRESS');
    await until(() => backend.requests.some(({operation}) => operation === 'getOnlineOrderDetailById'));
    // The acceptance has gone through by now, but the answer with the newest state is still held.
    // The cancellation falls into exactly this gap.
    platformCancels(backend.world, order.id);
    answer();
    await accepted;
    expect(openedModals()).toEqual([]);
    expect(papers).toHaveLength(0);
  });

  it("prints even if the order's page has closed meanwhile, and doesn't close the page in front", async () => {
    plugIn();
    // With the modal switched off, going back is what could follow the acceptance. As the order's
    // page is closed by then, a `goBack` would hit whichever page is in front.
    dispatch(eventStorage.setStorage({disablePreparingOrderPopup: true}));
    const order = await open('CREATED');
    const accepted = press('IN_PROGRESS');
    // Runs right after the press has started and empties the page's state. The ticket must
    // therefore not depend on the order still being open there.
    close();
    await accepted;
    await until(() => order.printedTime !== null);
    expect(goBack).not.toHaveBeenCalled();
  });

  it('is saved for the next start until the server has responded, since the app may end before', async () => {
    plugIn();
    const order = await open('CREATED');
    backend.requests.length = 0;
    const answer = backend.hold({operation: 'orderStatusMarkInProgress'});
    const accepted = press('IN_PROGRESS');
    await until(() => backend.requests.some(({operation}) => operation === 'orderStatusMarkInProgress'));
    // The entry is on the device while the request is under way, with the business id in its
    // value. `takeInterruptedTickets` doesn't hand it out yet, because this press is still being
    // worked on; otherwise the same acceptance could be taken up twice.
    expect([[...(await takeInterruptedTickets()).keys()], stored.get(`acceptedHere/${order.id}`)]).toEqual([
      [],
      'pressed 1001',
    ]);
    answer();
    await accepted;
    await until(() => order.printedTime !== null && !stored.has(`acceptedHere/${order.id}`));
    expect(papers).toHaveLength(1);
  });

  describe("while the server doesn't respond", () => {
    // Counts the requests of this name since the `beforeEach` below, including those that `open`
    // sends.
    const asked = (name: string) => backend.requests.filter(({operation}) => operation === name).length;

    beforeEach(() => {
      backend.requests.length = 0;
      stopTimers();
    });
    // The stopped clock would otherwise stay in place for later tests, which wait in real time.
    afterEach(() => jest.useRealTimers());

    it('can be pressed again after 25 seconds', async () => {
      const order = await open('CREATED');
      // Holds one request only. The second press below gets its answer while the first is still
      // waiting.
      const answer = backend.hold({operation: 'orderStatusMarkInProgress'});
      const first = execPromise(press('IN_PROGRESS'));
      await until(() => asked('orderStatusMarkInProgress') === 1);
      // Two presses at the same moment give null for the second. After these 25 seconds the first
      // no longer blocks, so staff aren't stuck with a request that never ends.
      jest.advanceTimersByTime(25_000);
      await expect(press('IN_PROGRESS')).resolves.toMatchObject({id: order.id});
      answer();
      await first;
    });

    it('prints after five seconds without the newest state of the order', async () => {
      flagsOn.add('fix-manual-accept-not-print-qr');
      plugIn();
      const order = await open('CREATED');
      const answer = backend.hold({operation: 'getOnlineOrderDetailById'});
      const accepted = press('IN_PROGRESS');
      // The first of the two loads comes from `open`, the second from the acceptance, and that one
      // is held.
      await until(() => asked('getOnlineOrderDetailById') === 2);
      expect(papers).toHaveLength(0);
      // Up to here nothing is printed, as the app waits for the newest state. After 5000 ms it
      // prints from the state it already has, since a ticket from that is better than none.
      jest.advanceTimersByTime(5000);
      await accepted;
      await until(() => order.printedTime !== null);
      expect(papers).toHaveLength(1);
      // Lets the held request end, so that it doesn't hang on after the test.
      answer();
    });
  });

  // A dropped request never reaches the order, so a lost response is imitated by accepting on the
  // backend first and failing the request afterwards. The last column holds functions because the
  // table is built before any test has run, when the store has no user yet.
  it.each<[string, {drop: true} | {status: number}, () => string | null]>([
    ['request', {drop: true}, () => null],
    ['response', {drop: true}, () => `${user()} `],
    ['response', {status: 502}, () => null],
  ])('prints, and shows the next step, even if the %s was lost (%j)', async (lost, how, acceptedBy) => {
    plugIn();
    const order = await open('CREATED');
    // The name in the second case ends with a space, unlike the bare `user()` that stands for the
    // user's other device in the test of faster colleagues. Keep that difference: here the
    // acceptance has to count as this device's own.
    if (lost === 'response') accept(backend.world, order.id, acceptedBy());
    backend.fail({operation: 'orderStatusMarkInProgress', ...how});
    await expect(press('IN_PROGRESS')).resolves.toMatchObject({orderStatus: 'IN_PROGRESS'});
    await until(() => order.printedTime !== null);
    expect(openedModals()).toContain('visiblePreparingOrderModal');
    // Exactly one ticket and no alert: to staff it looks like an ordinary acceptance.
    expect([papers.length, getState().customAlert.message]).toEqual([1, undefined]);
  });

  describe('while there is no connection', () => {
    // Presses the button while neither the acceptance nor a load gets through, checks that staff
    // are told it will happen later, and then restores the connection. The order it returns is
    // still unaccepted on the backend, but the press is saved on the device.
    const pressOffline = async () => {
      const order = await open('CREATED');
      const lost = ['orderStatusMarkInProgress', 'getOnlineOrderDetailById'];
      // Both operations must fail. If only the acceptance were lost, a load could still tell the
      // app what became of the order. The high `times` covers repeated attempts, and each returned
      // function ends its failure early.
      const isBack = lost.map(operation => backend.fail({operation, drop: true, times: 99}));
      await expect(press('IN_PROGRESS')).rejects.toMatchObject({isUnanswered: true});
      const value = getOrderLabel({id: order.id, orderId: order.code});
      expect(getState().customAlert.message).toBe(t('order.acceptLater.description', {value}));
      for (const end of isBack) end();
      return order;
    };

    it.each([true, false])('happens later, and prints if tickets are switched on: %s', async isWanted => {
      plugIn();
      dispatch(eventStorage.setStorage({auto_print_receipt: isWanted}));
      const order = await pressOffline();
      acceptAllOwed([]);
      // The saved progress goes last, so its absence shows that the later acceptance is completely
      // done, with or without a ticket.
      await until(() => order.status === 'IN_PROGRESS' && !stored.has(`acceptedHere/${order.id}`));
      expect([papers.length, getState().customAlert.title]).toEqual([isWanted ? 1 : 0, undefined]);
    });

    it('happens later, even if the server is too busy at the next attempt', async () => {
      plugIn();
      const order = await pressOffline();
      // Fails a single load, so the first attempt gets nowhere and the second succeeds. The press
      // must stay saved in between, or the second attempt would have nothing to do.
      backend.fail({operation: 'getOnlineOrderDetailById', status: 429});
      acceptAllOwed([]);
      // The first attempt has to be over before the next call, so that the two don't overlap.
      await settled(backend, 10);
      acceptAllOwed([]);
      await until(() => order.printedTime !== null);
      expect([order.status, papers.length]).toEqual(['IN_PROGRESS', 1]);
    });

    // An order that is merely accepted may still lack a ticket, so staff are asked about it. For
    // one that is ready already, they only read the news.
    it.each([
      ['accepted', 'accepted', true],
      ['cooked', 'ready', false],
    ] as const)(
      'prints nothing if a colleague has %s the order by then, and staff read that',
      async (how, told, isAsked) => {
        plugIn();
        const order = await pressOffline();
        accept(backend.world, order.id, 'A colleague');
        if (how === 'cooked') readyToPickUp(backend.world, order.id);
        acceptAllOwed([]);
        await until(() => !stored.has(`acceptedHere/${order.id}`));
        await settled(backend, 10);
        const value = getOrderLabel({id: order.id, orderId: order.code});
        const question = isAsked ? [t('printer.alert.noTicket.questionTitle')] : [];
        // The alert that the order will be accepted later isn't open behind them.
        expect(alerts()).toEqual([t(`order.overtaken.${told}`, {value}), ...question]);
        expect([papers, getState().errorPopup.apiError]).toEqual([[], undefined]);
      },
    );

    it('shows no alert on the login page after a sign-out', async () => {
      await open('CREATED');
      backend.requests.length = 0;
      // Holds the request and then drops it, so the failure reaches the app only after the
      // sign-out below.
      const answer = backend.hold({operation: 'orderStatusMarkInProgress', drop: true});
      const accepted = execPromise(press('IN_PROGRESS'));
      await until(() => backend.requests.some(({operation}) => operation === 'orderStatusMarkInProgress'));
      dispatch({type: 'RESET'});
      answer();
      await accepted;
      expect(getState().customAlert.title).toBeUndefined();
    });
  });

  it('does nothing else if the server refuses it, or will only apply it later', async () => {
    plugIn();
    flagsOn.add('async-order-update');
    await open('CREATED');
    // Fails one request only. The second press gets through to the slow backend, which also shows
    // that a refused press can be repeated at once.
    backend.fail({operation: 'orderStatusMarkInProgressV2', message: '400 No'});
    await expect(press('IN_PROGRESS')).rejects.toThrow('No');
    backend.world.isSlow = true;
    // Null means that the change was taken but isn't in effect yet. A ticket or the cooking modal
    // at this point would come too early.
    await expect(press('IN_PROGRESS')).resolves.toBeNull();
    expect([papers.length, openedModals()]).toEqual([0, []]);
  });
});

describe('accepting what a table has added', () => {
  // All dishes share one `itemId`, quantity and price, so only the name tells them apart.
  const dish = (name: string) => ({itemId: '1', name, quantity: 2, memo: '', basePrice: 90, options: []});
  const texts = () => papers.map(paper => paperAsText(paper));
  // The heading above the added dishes on a ticket. Alerts also use it to say that the missing
  // ticket is the one of the addition.
  const recent = 'รายการล่าสุด';

  /**
   * Opens an order to which a table has added this dish. Each test needs another dish, since the app remembers what it
   * has printed for an order.
   */
  async function openAdded(name: string) {
    // This first load serves to find the backend's record. The second one, after the edit, brings
    // the dishes into the app.
    const order = await open('PENDING_ADD');
    Object.assign(order, {entries: [dish('Rice')], addedEntries: [dish(name)]});
    return open('PENDING_ADD');
  }

  it('prints only the addition, and once. A ticket by hand has the whole order, and marks the addition', async () => {
    plugIn();
    const {id, extras} = await openAdded('Beer');
    // One extra is free and the other costs 20. The ticket of the addition repeats the free one,
    // which is an instruction to the kitchen, and leaves out the paid one.
    extras.push({name: 'ไม่รับช้อนส้อมพลาสติก', price: 0}, {name: 'Candles', price: 20});
    await dispatch(actionsOrderDetail.getOnlineOrderDetailById({orderId: id, businessId: 1001}));
    await press('PENDING_ADD');
    await until(() => papers.length === 1);
    expect(texts()[0]).toMatch(new RegExp(`- ${recent}\\s+2x? +Beer`));
    expect(texts()[0]).not.toMatch(/Rice|Candles/);
    // Its guests still refuse plastic cutlery.
    expect(texts()[0]).toContain('ไม่รับช้อนส้อมพลาสติก');
    // The page may still show the old button.
    await press('PENDING_ADD');
    await settled(backend, 10);
    expect([papers.length, alerts()]).toEqual([1, []]);
    await dispatch(actionsOrderDetail.getOnlineOrderDetailById({orderId: id, businessId: 1001}));
    await dispatch(actionsOrderDetailPage.printMenu('ORDER', 0, 0));
    // `[^]+` also matches line breaks, so this demands the old dish first, and the heading with
    // the new dish somewhere below it.
    expect(texts()[1]).toMatch(new RegExp(`Rice[^]+- ${recent}\\s+2x? +Beer`));
  });

  // The counts include the print by hand. A kitchen ticket already shows the added dish, so
  // accepting prints no more and the total is 1. A bill doesn't replace a kitchen ticket, so
  // accepting adds one and the total is 2.
  it.each([
    ['ORDER', 'before they accept it', 1],
    ['RECEIPT', 'as the bill of another guest, in a shop that prints only receipts automatically', 2],
  ] as const)(
    'prints the addition unless staff have printed the whole order before: the %s %s',
    async (type, _, count) => {
      plugIn();
      dispatch(eventStorage.setStorage({receiptType: 'RECEIPT'}));
      await openAdded(`Soda ${count}`);
      await dispatch(actionsOrderDetailPage.printMenu(type, 0, 0));
      await press('PENDING_ADD');
      await settled(backend, 10);
      expect(texts().filter(text => text.includes('Soda'))).toHaveLength(count);
    },
  );

  // `between` lists what this device gets to see between the two orders of the dish: its removal,
  // nothing at all, or one dish coming back before the other. In each case the second order needs
  // its own ticket.
  it.each<[string, [OrderStatus, number][]]>([
    ['here', [['IN_PROGRESS', 0]]],
    ['on a phone', []],
    ['on a phone, one dish after the other', [['PENDING_ADD', 1]]],
  ])('prints a dish again if staff remove it %s, and the table orders it again', async (where, between) => {
    plugIn();
    const order = await openAdded('Punch');
    const addedEntries = [dish(`Punch ${where}`), dish('Rum')];
    // Sets the status and the first `count` added dishes on the backend, then loads the order, as
    // if the app had just heard of the change.
    const show = (status: OrderStatus, count: number) => {
      Object.assign(order, {status, addedEntries: addedEntries.slice(0, count)});
      return dispatch(actionsOrderDetail.getOnlineOrderDetailById({orderId: order.id, businessId: 1001}));
    };
    await show('PENDING_ADD', 2);
    await press('PENDING_ADD');
    await until(() => papers.length === 1);
    for (const [status, count] of between) await show(status, count);
    // Load the same addition twice.
    for (const _ of 'twice') await show('PENDING_ADD', 2);
    // In the earlier test, a second press without a load prints nothing. Here the app has loaded
    // the order as PENDING_ADD after accepting it, which means that the table has ordered anew,
    // even if the dishes are the same.
    await press('PENDING_ADD');
    await until(() => papers.length === 2);
    expect(texts()[1]).toContain('Punch');
  });

  it('prints a removed dish again, even if staff had accepted it during a print by hand', async () => {
    plugIn();
    const order = await openAdded('Cider');
    let letOn = () => {};
    // Occupies the printer until `letOn` is called. The variable starts as an empty function
    // because the real one is assigned only when the lock runs this callback.
    void printMutex.runExclusive(() => new Promise<void>(resolve => (letOn = resolve)));
    const byHand = dispatch(actionsOrderDetailPage.printMenu('ORDER', 0, 0));
    await press('PENDING_ADD');
    await settled(backend, 10);
    letOn();
    await byHand;
    await settled(backend, 10);
    // The print by hand came first in the queue and contains the addition, so the acceptance needs
    // no paper of its own.
    expect(papers).toHaveLength(1);
    // A colleague has removed the dish meanwhile.
    order.status = 'PENDING_ADD';
    await dispatch(actionsOrderDetail.getOnlineOrderDetailById({orderId: order.id, businessId: 1001}));
    await press('PENDING_ADD');
    await until(() => papers.length === 2);
    expect(texts()[1]).toContain('Cider');
  });

  it('prints the addition after the first ticket, even if that still waits for the printer', async () => {
    plugIn();
    const order = await open('CREATED');
    // These changes go to the backend, and the `open` below loads them. They have to be in the app
    // before the press, since the first ticket is made from them.
    Object.assign(order, {customerType: 'DINE_IN', entries: [dish('Rice')]});
    await open('CREATED');
    let letOn = () => {};
    void printMutex.runExclusive(() => new Promise<void>(resolve => (letOn = resolve)));
    await press('IN_PROGRESS');
    // The table adds a dish while the first ticket is still waiting for the lock. That ticket must
    // keep to the dishes of its own acceptance and come out first, as the comparison at the end
    // shows.
    Object.assign(order, {status: 'PENDING_ADD', addedEntries: [dish('Juice')]});
    await dispatch(actionsOrderDetail.getOnlineOrderDetailById({orderId: order.id, businessId: 1001}));
    await press('PENDING_ADD');
    await settled(backend, 10);
    letOn();
    await until(() => papers.length === 2);
    expect(texts().map(text => [text.includes('Rice'), text.includes('Juice')])).toEqual([
      [true, false],
      [false, true],
    ]);
  });

  it('prints on USB if the first ticket was printed there automatically, since the server had accepted the order', async () => {
    plugged.star = starPrinter();
    await dispatch(actionsPrinter.connectStarPrinter());
    const order = await openAdded('Wine');
    order.autoAcceptType = 'SERVER';
    // The app remembers the ticket of an earlier test's order with the same id.
    forgetTicket(order.id);
    // Records the first ticket as printed by this device. That makes it the device to print the
    // addition too.
    await recordPrintedOrder(order.id);
    await press('PENDING_ADD');
    await until(() => documents.length === 1);
    // The USB printer's output goes to `documents`, not `papers`. JSON has its line breaks escaped
    // and is one line, so the lookahead rules out the old dish anywhere in it.
    expect(JSON.stringify(documents)).toMatch(/^(?!.*Rice).*Wine/);
  });

  it('prints one ticket for all dishes if the first ticket is still missing', async () => {
    plugIn();
    const order = await openAdded('Cola');
    order.autoAcceptType = 'SERVER';
    await press('PENDING_ADD');
    // The event of the acceptance.
    await printTicketIfDue('the server', {orderId: order.id, businessId: 1001});
    await settled(backend, 10);
    expect(texts()).toEqual([expect.stringMatching(/Rice[^]+Cola/)]);
  });

  // A printer that refuses gives a definite failure, so staff are told that the ticket is missing.
  // One that never answers may have printed, so they are asked instead.
  it.each([
    ['refuses it', 'description', () => Promise.reject(new Error('No paper'))],
    ['falls silent over it', 'question', () => new Promise<void>(() => {})],
  ])('names only the missing ticket of the addition if the printer %s', async (how, text, setAlignment) => {
    const wait = jest.spyOn(backgroundTimer, 'setTimeout');
    const tried = jest.fn(setAlignment);
    plugIn({setAlignment: tried});
    const order = await openAdded(`Latte ${how}`);
    Object.assign(order, {customerType: 'DINE_IN', tableLabel: 'A7'});
    await press('PENDING_ADD');
    await until(() => tried.mock.calls.length > 0);
    // Ends the 30-second wait at once. The silent printer needs this, since its promise never
    // settles.
    endTimers(30_000);
    wait.mockRestore();
    await until(() => alerts().length > 0);
    // A code that ends in 0042 gives '0042 (A7: …)', with the heading of the addition after the
    // table, so staff don't take the whole order for missing.
    const orders = `${order.code.slice(-4)} (A7: ${recent})`;
    expect(getState().customAlert.message).toBe(t(`printer.alert.noTicket.${text}`, {orders}));
  });

  it('asks only once whether there is a ticket, since staff have printed it after that', async () => {
    plugIn();
    const order = await openAdded('Milk');
    Object.assign(order, {status: 'IN_PROGRESS', customerType: 'DINE_IN', tableLabel: 'A7'});
    const questions: unknown[] = [];
    // The numbers are the alerts expected in each round: one question for the first lost request,
    // and none when the same thing happens again.
    for (const asked of [1, 0]) {
      backend.fail({operation: 'dineInOrderAcceptAddItems', drop: true});
      await execPromise(press('PENDING_ADD'));
      await settled(backend, 10);
      expect(alerts()).toHaveLength(asked);
      questions.push(getState().customAlert.message);
      // Closes the question, or it would still be counted in the second round.
      dispatch(eventCustomAlert.resetCustomAlert());
    }
    expect(questions).toEqual([expect.stringContaining(`${order.code.slice(-4)} (A7: ${recent})`), undefined]);
  });

  // 'ask' stands for an acceptance that the app didn't see succeed normally, so staff must say
  // whether a ticket exists. 'leave' stands for one that works but prints nothing here, and staff
  // aren't bothered.
  it.each([
    ['if only the response was lost', 'ask', () => backend.fail({operation: 'dineInOrderAcceptAddItems', drop: true})],
    [
      'if the network was lost after that',
      'ask',
      () => {
        const lost = ['dineInOrderAcceptAddItems', 'getOnlineOrderDetailById'];
        for (const operation of lost) backend.fail({operation, drop: true});
      },
    ],
    [
      'if the printer of the first ticket is gone',
      'ask',
      async ({id}: {id: number}) => {
        delete plugged.sunmi;
        dispatch(eventPrinter.setSunmiPrinterState(false));
        await recordPrintedOrder(id);
      },
    ],
    ['if tickets are switched off', 'leave', () => dispatch(eventStorage.setStorage({auto_print_receipt: false}))],
    [
      'on a terminal whose printer is on USB',
      'leave',
      () => {
        plugged.sunmi = undefined;
        dispatch(eventPrinter.setSunmiPrinterState(false));
        dispatch(eventPrinter.setPortStarPrinter(true));
      },
    ],
  ])('prints nothing automatically %s: %s', async (where, verdict, prepare) => {
    plugIn();
    const order = await openAdded(`Tea ${where}`);
    await prepare(order);
    // The server has done it all the same.
    if (verdict === 'ask') order.status = 'IN_PROGRESS';
    await execPromise(press('PENDING_ADD'));
    await settled(backend, 10);
    expect([order.status, papers, alerts().slice(0, 1)]).toEqual([
      'IN_PROGRESS',
      [],
      verdict === 'ask' ? [t('printer.alert.noTicket.questionTitle')] : [],
    ]);
  });
});

describe('a print by hand', () => {
  const print = () => dispatch(actionsOrderDetailPage.printMenu('ALL', 0, 0));

  it('is reported to the server, and marked on the buttons for four seconds', async () => {
    const timer = jest.spyOn(backgroundTimer, 'setTimeout');
    plugIn();
    const order = await open('IN_PROGRESS');
    const printing = print();
    // Checked before the print is awaited: the buttons are marked and busy from the moment of the
    // press, not just once paper comes out.
    expect([openedModals(), getState().printer.isPrinting]).toEqual([['isPrintReceipt', 'isPrintOrder'], true]);
    await printing;
    expect(papers).toHaveLength(2);
    expect(openedModals()).toEqual(['isPrintReceipt', 'isPrintOrder']);
    // Finds the callback that was set for 4000 ms and runs it directly, instead of waiting. If
    // there were no such timer, the buttons would stay marked and the next check would fail.
    const [clear] = timer.mock.calls.find(([, delay]) => delay === 4000) ?? [];
    clear?.();
    expect(openedModals()).toEqual([]);
    await until(() => order.printedTime !== null);
  });

  it('keeps the buttons busy, even if an earlier print ends meanwhile', async () => {
    // The printer calls this during the print, so it records the busy state at that moment rather
    // than before or after.
    const isBusy = jest.fn(async () => getState().printer.isPrinting);
    plugIn({enterPrinterBuffer: isBusy});
    const order = await open('IN_PROGRESS');
    let end = () => {};
    const before = printMutex.runExclusive(() => new Promise<void>(resolve => (end = resolve)));
    const printing = print();
    // Imitates the end of the earlier print, which clears the shared flag while the new print is
    // still queued. The new print has to set the flag again when its turn comes.
    dispatch(eventPrinter.setPrintingStatus(false));
    end();
    await Promise.all([before, printing]);
    await expect(isBusy.mock.results[0]?.value).resolves.toBe(true);
    await until(() => order.printedTime !== null);
  });

  it('replaces an automatic ticket that still waits for its order', async () => {
    const timer = jest.spyOn(backgroundTimer, 'setTimeout');
    plugIn();
    const order = await open('IN_PROGRESS', {options: {autoAcceptType: 'SERVER'} as OrderDetail['options']});
    backend.fail({operation: 'getOnlineOrderDetailById', status: 500});
    const automatic = dispatch(actionsPrinter.autoPrintOrder({businessId: 1001, orderId: order.id}));
    // The failed load makes the automatic print wait 2000 ms before it tries again. The print by
    // hand falls into that pause.
    await until(() => timer.mock.calls.some(([, delay]) => delay === 2000));
    await print();
    endTimers(2000);
    await automatic;
    await until(() => order.printedTime !== null);
    // Both papers come from the print by hand, one receipt and one kitchen ticket. A third would
    // be the automatic ticket.
    expect(papers).toHaveLength(2);
  });

  it.each(['broken', 'missing'])('that fails on a %s printer is neither reported nor marked', async state => {
    if (state === 'broken') {
      plugIn({setAlignment: () => Promise.reject(new Error('No paper'))});
    }
    const order = await open('IN_PROGRESS');
    await print();
    expect([openedModals(), getState().printer.isPrinting]).toEqual([[], false]);
    // A report to the server would be sent after the print, so `printedTime` proves something only
    // once all requests have ended.
    await settled(backend, 10);
    expect(order.printedTime).toBeNull();
  });
});

const campaign = {campaignType: 'KLK'} as OrderDetail['governmentCampaign'];
const halfHalf = {halfHalfEnabled: true} as OrderDetail['options'];

// `expected` lists the open modals first and then 'back' for each call of `goBack`, so going back
// twice would fail as well. The last two rows make the same change, and only the flag decides
// whether the page closes.
it.each<[string, OrderStatus, string, Partial<OrderDetail>, string[], string[]]>([
  ['half-half', 'CREATED', 'IN_PROGRESS', {options: halfHalf}, [], ['visibleHalfHalfModal']],
  ['campaign', 'CREATED', 'IN_PROGRESS', {governmentCampaign: campaign}, [], ['visiblePopupConfirmGovernmentOrder']],
  ['accepted', 'IN_PROGRESS', 'READY_TO_PICK_UP', {}, [], ['back']],
  ['accepted', 'IN_PROGRESS', 'READY_TO_PICK_UP', {}, ['driver-arrival-time-visible'], []],
])(
  'what staff see after a change of a %s order (%s to %s)',
  async (_kind, before, status, changes, flags, expected) => {
    for (const flag of flags) flagsOn.add(flag);
    await open(before, changes);
    await press(status);
    expect([...openedModals(), ...jest.mocked(goBack).mock.calls.map(() => 'back')]).toEqual(expected);
  },
);

it('a button in the list changes the order, and closes no page', async () => {
  const {id} = await open('IN_PROGRESS');
  // Works by id without an open page, and resolves to the id and the new status instead of an
  // order.
  const change = dispatch(actionsOrderDetailPage.updateOrderStatusById(id, 'READY_TO_PICK_UP'));
  await expect(change).resolves.toEqual({orderId: id, status: 'READY_TO_PICK_UP'});
  backend.fail({operation: 'orderStatusMarkFinish', message: '409 Not yet'});
  await expect(dispatch(actionsOrderDetailPage.updateOrderStatusById(id, 'FINISH'))).rejects.toThrow('409');
  expect(goBack).not.toHaveBeenCalled();
});

it.each<[OrderStatus, string]>([
  ['FINISH', 'finished'],
  ['PENDING_ADD', 'added'],
])('a press on "Finish" for an order that is in %s by now says so, and shows no failure', async (status, told) => {
  const order = await open('READY_TO_PICK_UP');
  // Set after the load, so staff still see the old status and its "Finish" button.
  Object.assign(order, {status, customerType: 'PICKUP'});
  await expect(press('FINISH')).rejects.toThrow("can't become FINISH");
  // The news may come as a toast or as an alert. Either will do, as long as no error popup comes
  // with it.
  expect([getState().toast.text ?? getState().customAlert.title, getState().errorPopup.apiError]).toEqual([
    t(`order.overtaken.${told}` as 'order.overtaken.added', {
      value: getOrderLabel({id: order.id, orderId: order.code}),
    }),
    undefined,
  ]);
});

// A pending update and a pick-up order each block editing. The last row has both and is editable
// all the same, because of its flag.
it.each<[boolean, OrderStatus, Partial<OrderDetail>, string[]]>([
  [true, 'IN_PROGRESS', {}, []],
  [true, 'READY_TO_PICK_UP', {}, []],
  [false, 'DELIVERING', {}, []],
  [false, 'IN_PROGRESS', {updatePending: true}, []],
  [false, 'IN_PROGRESS', {orderSource: 'CLOUD_KITCHEN'}, []],
  [false, 'IN_PROGRESS', {customerType: 'PICKUP'}, []],
  [true, 'IN_PROGRESS', {customerType: 'PICKUP', updatePending: true}, ['pick-up-order-editable']],
])('whether an order is editable: %s in %s with %j', async (expected, status, changes, flags) => {
  for (const flag of flags) flagsOn.add(flag);
  await open(status, changes);
  expect(dispatch(actionsOrderDetailPage.isOrderEditable())).toBe(expected);
});

describe('cancelling an accepted order', () => {
  // Functions, so that the texts are looked up during a test and not while the table is built. The
  // 10 is the limit of 600 seconds in minutes, and the 3 below is the quota set in the test.
  const timeout = () => t('order.cancelTimeoutDescription', {value: 10});
  const quota = () => t('order.cancelQuotaExceedDescription', {value: 3});

  // Both limits are tested at their edge: 600 seconds still pass and 601 don't, while a count of 3
  // already uses up a quota of 3. If both are broken, staff read about the quota. A half-half
  // order is exempt from both. The last number is the server's count at the time of the press, if
  // it differs from the one loaded before.
  it.each<[string, number, number, number | undefined, Partial<OrderDetail>, (() => string) | undefined, number?]>([
    ['in time and within the quota', 600, 1, undefined, {}, undefined],
    ['too late', 601, 1, undefined, {}, timeout],
    ['too late and too often', 601, 3, undefined, {}, quota],
    ['too late, but half-half', 601, 3, undefined, {options: halfHalf}, undefined],
    ['by the count of its own branch', 60, 3, 0, {}, quota],
    ['by the count of its own branch, not another', 60, 0, 3, {}, undefined],
    ['by the count of the new week', 60, 3, undefined, {}, undefined, 0],
  ])('%s', async (_case, secondsAgo, count, countOfManaged, changes, refusal, countByNow = count) => {
    const now = Date.now();
    await open('IN_PROGRESS', {acceptedTime: now - secondsAgo * 1000, ...changes});
    const shop = findBusiness(backend.world, 1001);
    Object.assign(shop.businessSetting, {cancelAfterAcceptQuota: 3, cancelAfterAcceptDuration: 600});
    shop.cancelAfterAcceptCount = count;
    const known = await dispatch(reloadBusiness(1001));
    if (countOfManaged !== undefined && known) {
      const businessState = {cancelAfterAcceptCount: countOfManaged};
      // Puts another branch, with its own count, in the place of the current restaurant. The check
      // has to use the count of the order's branch, 1001, whatever this one says.
      dispatch(eventRestaurant.setRestaurant({...known, id: 9, businessState}));
    }
    // Changed after the app has loaded the business, so only a fresh load at the press can find
    // it.
    shop.cancelAfterAcceptCount = countByNow;
    // Freezes the clock at the time from which `acceptedTime` was computed. Otherwise the
    // milliseconds spent on loading would push the case of exactly 600 seconds over the limit.
    const clock = jest.spyOn(Date, 'now').mockReturnValue(now);
    await dispatch(actionsOrderDetailPage.onCancelCheck());
    clock.mockRestore();
    expect(getState().customAlert.message).toBe(refusal?.());
    const restaurant = {id: 1001, businessState: {cancelAfterAcceptCount: countByNow}};
    expect(jest.mocked(navigate).mock.calls).toMatchObject(refusal ? [] : [['orderCancel', {restaurant}]]);
  });

  it('opens nothing over the editor that staff open while the count is loaded', async () => {
    pretendOpen('orderDetail');
    await open('IN_PROGRESS', {acceptedTime: Date.now()});
    const shop = findBusiness(backend.world, 1001);
    Object.assign(shop.businessSetting, {cancelAfterAcceptQuota: 3, cancelAfterAcceptDuration: 600});
    shop.cancelAfterAcceptCount = 3;
    await dispatch(reloadBusiness(1001));
    // The app knows a used-up quota and the server a free one. A check of the old count would open
    // an alert and one of the new count the cancel page; neither may appear over the editor.
    shop.cancelAfterAcceptCount = 0;
    const answer = backend.hold({operation: 'getBusiness'});
    const pressed = dispatch(actionsOrderDetailPage.onCancelCheck());
    pretendOpen('orderDetail', 'editOrder');
    answer();
    await pressed;
    pretendOpen('orderDetail');
    expect(navigate).not.toHaveBeenCalled();
    expect(getState().customAlert.message).toBeUndefined();
  });
});

describe('an edit that the server allows', () => {
  const coupon = {minimumPurchase: 120, category: 'DELIVERY'} as OrderDetail['coupons'][number];
  const promotion = {info: {minimumAmount: 200}} as OrderDetail['minimumPurchasePromotions'][number];

  it('is refused for a campaign order, with a button for support', async () => {
    await open('IN_PROGRESS', {governmentCampaign: campaign});
    dispatch(actionsOrderDetailPage.onEditOrder());
    expect(navigate).not.toHaveBeenCalled();
    // Runs the second button's action, as a tap on it would. The first would merely be the other
    // choice.
    getState().customAlert.buttons?.[1]?.onPress?.();
    expect(navigate).toHaveBeenCalledWith('salesforceChat', expect.objectContaining({useCase: 'CANCEL_ORDER'}));
  });

  it('needs a confirmation, unless staff have confirmed it already', async () => {
    const {id} = await open('IN_PROGRESS', {isPromotionApplied: false});
    await dispatch(actionsOrderDetail.onCheckCanEditOrder({id, skipConfirm: true, origin: 'CANCEL_ORDER'}));
    expect(navigate).toHaveBeenCalledWith('editOrder', {origin: 'CANCEL_ORDER'});
    // Forgets the direct opening above, which would otherwise make the next check fail.
    jest.mocked(navigate).mockClear();
    await dispatch(actionsOrderDetail.onCheckCanEditOrder({id}));
    expect(navigate).not.toHaveBeenCalled();
    getState().customAlert.buttons?.[1]?.onPress?.();
    expect(navigate).toHaveBeenCalledWith('editOrder');
  });

  // A pair holds a text key and the price to fill in, and a plain string is a key without a price.
  // Without discounts the result is empty. With both kinds the texts are combined, and a coupon of
  // the category DELIVERY gets wording of its own.
  it.each<[Partial<OrderDetail>, object]>([
    [{}, {}],
    [
      {couponApplied: true, coupon: {minimumPurchase: 80} as OrderDetail['coupon']},
      {image: 'qxCouponEditOrder', title: 'couponTitle', couponPriceText: ['couponPrice', 80]},
    ],
    [
      {isPromotionApplied: true, minimumPurchasePromotions: [promotion]},
      {image: 'qxPromotionEditOrder', title: 'promotionTitle', promotionPriceText: ['promotionPrice', 200]},
    ],
    [
      {coupons: [coupon], isPromotionApplied: true, minimumPurchasePromotions: [promotion]},
      {
        image: 'qxCouponAndPromotionEditOrder',
        title: 'deliveryCouponAndPromotionTitle',
        couponPriceText: ['deliveryCouponPrice', 120],
        promotionPriceText: ['promotionPrice', 200],
      },
    ],
  ])('warns of the discounts that the customer may lose: %#', async (discounts, expected) => {
    await open('IN_PROGRESS', {isPromotionApplied: false, ...discounts});
    const texts = Object.entries(expected).map(([name, value]) => {
      // Brings both forms to one shape: 'couponTitle' becomes ['couponTitle'] with no price, and
      // ['couponPrice', 80] stays as it is. The image is a name and is compared untranslated.
      const [key, price] = [value].flat();
      return [name, name === 'image' ? key : t(`order.couponEditOrderModal.${key}`, {price})];
    });
    expect(dispatch(actionsOrderDetailPage.couponAndPromotionDetail())).toEqual(Object.fromEntries(texts));
  });
});

it('an acceptance is tracked before its response comes', async () => {
  const {code} = await open('CREATED', {customerType: 'SELF_DELIVERY', customerTotalPrice: 99});
  // Fails twice, so that a repeated request doesn't succeed either. The event must be there
  // although the acceptance never went through, and it carries the status from before the press.
  backend.fail({operation: 'orderStatusMarkInProgress', status: 503, times: 2});
  await expect(press('IN_PROGRESS')).rejects.toThrow('503');
  expect(customTrackEvent).toHaveBeenCalledWith(
    expect.objectContaining({
      ec: 'acceptOrderSELF_DELIVERY',
      el: 'acceptOrder',
      c: expect.objectContaining({orderId: code, orderStatus: 'CREATED', service: 'FOOD'}),
    }),
    expect.objectContaining({business_id: '1001', af_revenue: 99}),
  );
});
