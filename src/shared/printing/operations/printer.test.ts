/*
 * Runs the printing actions against a store, an in-memory server, printers and device storage, and
 * checks what comes out on paper, what the server learns and what staff read. Tests cause trouble
 * by replacing the printers in `plugged`, or by letting `backend` fail or hold an answer; then
 * they repeat the event or call `printOwed`. Retries wait on `backgroundTimer`, so a test first
 * waits until the expected pause has begun and then ends it. `beforeEach` resets the shared fakes,
 * but the list of orders behind the alert outlives a test, which is why several tests begin by
 * closing an old alert.
 */
import {store} from '@/app/store';
import {backgroundTimer} from '@/device/backgroundTimer';
import {documents, papers, plugged, starPrinter, sunmiPrinter} from '@/device/printers/index.memory';
import {paperAsText} from '@/device/printers/paper/paper';
import {storage} from '@/device/storage';
import {stored} from '@/device/storage/index.memory';
import {cleanUpRecords} from '@/features/orders/alerts/cleanUp';
import {t} from '@/i18n/i18n';
import {knownOrder} from '@/shared/orders/knownOrders';
import {getOrderDetail} from '@/shared/orders/orderRecord';
import {cancelTickets} from '@/shared/orders/reservedTickets';
import {actionsAlert} from '@/store/operations/alert';
import {actionsChain} from '@/store/operations/chain';
import {actionsStorage} from '@/store/operations/storage';
import {selectUserId} from '@/store/selectUserId';
import {eventBusinessType} from '@/store/state/businessType';
import {backend, runBackend} from '@/testing/backend';
import {flagsOn, loadShopsAt, signInAt} from '@/testing/session';
import {endTimers, stopTimers, until} from '@/testing/waiting';
import {customerOrders, shortCode} from '../../../../backend/world/orders';
import {sampleBusiness, sampleOrder} from '../fixtures/order';
import {autoPrintServerAutoAcceptOrderMutex, printMutex} from '../locks';
import {getAddedItemsLabel, removeFromMissingTicketAlert} from '../missingTicketAlert';
import {PrintBy} from '../orderPrinter';
import {printByReceiptType} from '../printByReceiptType';
import {isPrintedOrder, lockedCleanPrintedAcceptOrders} from '../printedOrders';
import {PrinterFactory} from '../printers/PrinterFactory';
import {printOwed, printTicketOnce} from '../printTicketOnce';
import {eventPrinter} from '../state/printer';
import {actionsPrinter} from './printer';

// Jest moves this call above the imports, so the modules under test already get the mocked
// navigation when they load.
jest.mock('@/base/navigate', () => ({getCurrentRoute: jest.fn(() => ''), reset: jest.fn(), navigate: jest.fn()}));

const BUSINESS = 1001;
const {dispatch, getState} = store;

runBackend();
// The fakes are emptied in place, because the printers and the storage keep writing to these same
// objects. Signing in comes last: it reads the stored values and needs the terminal's printer in
// place. No printer is on USB unless a test plugs one in.
beforeEach(async () => {
  backend.reset();
  flagsOn.clear();
  stored.clear();
  papers.length = 0;
  documents.length = 0;
  Object.assign(plugged, {sunmi: sunmiPrinter(), star: undefined});
  await signIn();
});

/**
 * The order matters: the session comes first, then the stored settings, then the businesses.
 * Without `actionsChain.update()` a print finds no business and has to wait, which a test further
 * down uses on purpose.
 */
async function signIn(email = 'owner@example.com') {
  await signInAt(backend, email);
  await dispatch(actionsStorage.getStorageValues());
  await dispatch(actionsChain.update());
  await dispatch(actionsPrinter.setSunmiHasPrinter(true));
}

/**
 * Returns the server's own object and no copy, so a test sees in `printedTime` when the report of
 * a print has arrived: it is null until then.
 */
const newOrder = () => customerOrders(backend.world, {businessId: BUSINESS});
/**
 * Turns a rejection into its message, so that a test can compare success and failure as plain
 * strings. Any resolved value becomes 'done', even `false`.
 */
const getOutcome = (result: Promise<unknown>) =>
  result.then(
    () => 'done',
    error => error.message,
  );

/** The two forms in which printed orders are stored. A flag chooses one. */
const forms = [
  ['one list', 'autoPrintOrder', 'deletePrintedOrder'],
  ['one key for each order', 'lockedAutoPrintOrder', 'lockedDeletePrintedOrder'],
] as const;

// Every test in this block runs twice, once for each form. `print` and `forget` are names of
// actions, looked up in `actionsPrinter`.
describe.each(forms)('automatic prints, stored in %s', (_, print, forget) => {
  /** Prints the order as one of its events would, and waits until all print jobs have ended. */
  async function announce(orderId: number, isRestaurantConfirmedGovernmentOrder = false) {
    const args = {businessId: BUSINESS, orderId, isRestaurantConfirmedGovernmentOrder};
    const outcome = await getOutcome(dispatch(actionsPrinter[print](args)));
    // An empty section gets its turn only after the jobs that hold the lock or wait for it
    // already, so passing it means that those have ended.
    await printMutex.runExclusive(async () => {});
    // Also wait for what follows a print: the report to the server, or the deletion of the record.
    for (let turn = 0; turn < 50; turn++) await new Promise(setImmediate);
    return outcome;
  }

  // Both calls start before either has finished, so this checks that the claim on an order is made
  // early enough. The second call is rejected instead of waiting for the first.
  test('an order with two events at the same time is printed and reported once', async () => {
    const order = newOrder();
    const outcomes = await Promise.all([announce(order.id), announce(order.id)]);
    expect(outcomes).toEqual(['done', 'Order has been printed']);
    // The report is not part of the print job, so it may arrive after the action has resolved.
    await until(() => order.printedTime !== null);
    expect(papers).toHaveLength(1);
    expect(getState().printer.isPrinting).toBe(false);
  });

  // One order is stored in the list and the other under its own key. Whichever form the flag
  // chooses, both have to be found; otherwise a change of the flag would print old orders again.
  test('an order that was printed before a restart, or is stored in the other form, is not printed again', async () => {
    const [first, second] = [newOrder(), newOrder()];
    stored.set('printedOrders', JSON.stringify([{orderId: first.id, printedAt: Date.now()}]));
    stored.set(`printedOrders_${second.id}`, String(Date.now()));
    expect(await announce(first.id)).toBe('Order has been printed');
    expect(await announce(second.id)).toBe('Order has been printed');
    expect(papers).toHaveLength(0);

    // Forgetting also has to work across the forms. A second deletion of the same order is
    // rejected, and the list stays behind as an empty array rather than being removed.
    await dispatch(actionsPrinter[forget](first.id));
    await dispatch(actionsPrinter[forget](second.id));
    expect(await getOutcome(dispatch(actionsPrinter[forget](second.id)))).toBe('Order has not been printed');
    expect([...stored.keys()].filter(key => key.startsWith('printedOrders_'))).toEqual([]);
    expect(stored.get('printedOrders')).toBe('[]');
  });

  // Three events give two papers: the first print, the one after the confirmation, and none for
  // the repeated confirmation. The confirmed print therefore needs a record apart from the first
  // one.
  test('a campaign order is printed once more after the restaurant has confirmed it', async () => {
    const {id} = newOrder();
    await announce(id);
    await announce(id, true);
    await announce(id, true);
    expect(papers).toHaveLength(2);
  });

  test('an order that can not be loaded is tried again a few times, then an alert names the order', async () => {
    // The spy only records and still calls the real timer. `begins` looks for a call with the
    // given delay, so a pause is ended only after it has been started.
    const wait = jest.spyOn(backgroundTimer, 'setTimeout');
    const begins = (milliseconds: number) => until(() => wait.mock.calls.some(([, delay]) => delay === milliseconds));
    const [late, lost] = [newOrder(), newOrder()];
    backend.fail({operation: 'getOnlineOrderDetailById', status: 500});
    const printed = announce(late.id);
    await begins(2000);
    // During the pause the order stays claimed: another event must not start a second print beside
    // the one that will try again.
    expect(await announce(late.id)).toBe('Order has been printed');
    endTimers(2000);
    expect(await printed).toBe('done');
    await until(() => late.printedTime !== null);
    expect([papers.length, getState().errorPopup.apiError]).toEqual([1, undefined]);

    // Five failures use up every attempt: the first one and those after the pauses of 2, 5, 13 and
    // 40 seconds. With four failures the last attempt would succeed and there would be no alert.
    backend.fail({operation: 'getOnlineOrderDetailById', status: 500, times: 5});
    // Without this, the pause of 2000 from the first half would satisfy `begins(2000)` at once,
    // and `endTimers` could run before the new pause exists.
    wait.mockClear();
    const failed = announce(lost.id);
    for (const pause of [2000, 5000, 13_000, 40_000]) {
      await begins(pause);
      endTimers(pause);
    }
    await failed;
    // The order was never loaded, so the alert can only go by the id; its last four digits have to
    // appear.
    await until(() => String(getState().customAlert.message).includes(String(lost.id).slice(-4)));
    wait.mockRestore();
  });

  test('an order counts as printed when the printer gets it, but not while it is still being loaded', async () => {
    const order = newOrder();
    const {sunmi} = plugged;
    let finish: (() => void) | undefined;
    // Keeps the printer busy until the test calls `finish`, which opens a gap between handing over
    // the ticket and its completion.
    const exitPrinterBuffer = () => new Promise<void>(resolve => (finish = resolve));
    plugged.sunmi = sunmi && {...sunmi, exitPrinterBuffer};
    backend.requests.length = 0;
    const answer = backend.hold({operation: 'getOnlineOrderDetailById'});
    const announced = announce(order.id);

    // The requests were emptied above, so this match can only come from the print that has just
    // been announced.
    await until(() => backend.requests.some(({operation}) => operation === 'getOnlineOrderDetailById'));
    expect(await isPrintedOrder(order.id, {})).toBe(false);
    answer();
    await until(() => finish !== undefined);
    // The order already counts as printed while the printer is still at work, so an event at this
    // moment can not cause a second ticket. The server is told only after the printer has
    // finished, hence the null.
    expect([await isPrintedOrder(order.id, {}), order.printedTime]).toEqual([true, null]);
    finish?.();
    expect(await announced).toBe('done');
  });

  test('an order is printed only once even if the storage of the device is full', async () => {
    const {id} = newOrder();
    // Every write fails until the mock is restored, so only what the app holds in memory can stop
    // the second print.
    const write = jest.spyOn(storage, 'setItem').mockRejectedValue(new Error('The disk is full'));
    await announce(id);
    await announce(id);
    write.mockRestore();
    expect(papers).toHaveLength(1);
    // `stored.clear()` can not remove a record that never reached the storage, so the test deletes
    // it itself. The action would reject if the order did not count as printed.
    await dispatch(actionsPrinter[forget](id));
  });

  test('the next order is printed before the server has responded to the report of the last print', async () => {
    const [first, second] = [newOrder(), newOrder()];
    // With the report held back, a second paper can only appear if the print job does not wait for
    // the server's response.
    const answer = backend.hold({operation: 'orderMarkAsPrint'});
    const announced = [announce(first.id), announce(second.id)];
    await until(() => papers.length === 2);
    expect(first.printedTime).toBeNull();
    answer();
    await Promise.all(announced);
    await until(() => first.printedTime !== null && second.printedTime !== null);
  });

  test('a ticket that the printer refuses is printed later, and staff are alerted only once', async () => {
    // The order is in no list. The alert names its short number all the same.
    const order = Object.assign(newOrder(), {code: 'RM-1-7777'});
    const {sunmi} = plugged;
    // The fake printer accepts the commands and fails at the last step. Such a ticket leaves
    // nothing in `papers`, so the count at the end includes only the later print.
    plugged.sunmi = sunmi && {...sunmi, exitPrinterBuffer: () => Promise.reject(new Error('No paper'))};
    await announce(order.id);
    expect(getState().customAlert.message).toContain('7777');
    // Clears only what is shown. The list of orders already alerted remains, so the second failure
    // leaves the alert empty.
    dispatch(actionsAlert.resetCustomAlert());
    await announce(order.id);
    expect([order.printedTime, getState().printer.isPrinting, getState().customAlert]).toEqual([null, false, {}]);

    plugged.sunmi = sunmi;
    printOwed();
    await until(() => order.printedTime !== null);
    expect(await announce(order.id)).toBe('Order has been printed');
    expect(papers).toHaveLength(1);
  });

  test('if the printer stops responding during a ticket, staff are asked to check, and nothing is repeated', async () => {
    const order = newOrder();
    const {sunmi} = plugged;
    // This promise never settles, like a printer that has gone silent. The rejection set below
    // goes first, so attempt one fails clearly and attempt two hangs.
    const exitPrinterBuffer = jest.fn(() => new Promise<void>(() => {}));
    // The first attempt fails in another way: staff read that nothing was printed.
    exitPrinterBuffer.mockRejectedValueOnce(new Error('No paper'));
    plugged.sunmi = sunmi && {...sunmi, exitPrinterBuffer};
    // Pressing the button also empties the list of orders behind the alert. Otherwise the message
    // would name orders of earlier tests, and the exact comparison would fail.
    getState().customAlert.buttons?.[0]?.onPress?.();
    await announce(order.id);
    const orders = shortCode(order);
    expect(getState().customAlert.message).toBe(t('printer.alert.noTicket.delayed', {orders}));
    const wait = jest.spyOn(backgroundTimer, 'setTimeout');
    const announced = announce(order.id);
    await until(() => exitPrinterBuffer.mock.calls.length > 1);
    // Ends the wait for the printer's command, which is limited to 30 seconds.
    endTimers(30_000);
    await announced;
    wait.mockRestore();
    // After silence nobody knows whether the ticket came out, so staff get a question instead of
    // the promise of a later print. The order then counts as printed, to avoid a double ticket,
    // but is not reported to the server.
    expect(getState().customAlert.message).toBe(t('printer.alert.noTicket.question', {orders}));
    plugged.sunmi = sunmi;
    printOwed();
    expect(await announce(order.id)).toBe('Order has been printed');
    expect([order.printedTime, papers]).toEqual([null, []]);
  });

  test('a print is reported again when the server is back', async () => {
    const order = newOrder();
    // The request gets no response. The paper is out already, so `printOwed` must send only the
    // report again and not the ticket.
    backend.fail({operation: 'orderMarkAsPrint', drop: true});
    await announce(order.id);
    expect([papers.length, order.printedTime]).toEqual([1, null]);
    printOwed();
    await until(() => order.printedTime !== null);
    expect(papers).toHaveLength(1);
  });

  test('while the printer on USB is unplugged, no order counts as printed, and the next event prints it', async () => {
    const order = newOrder();
    plugged.star = starPrinter();
    await dispatch(actionsPrinter.setSunmiHasPrinter(false));
    expect(await dispatch(actionsPrinter.connectStarPrinter())).toBe(true);
    // The app has connected to the printer before, but a search now finds nothing, as after
    // pulling the cable.
    plugged.star = {...starPrinter(), searchPrinter: async () => []};
    await announce(order.id);
    expect(order.printedTime).toBeNull();

    plugged.star = starPrinter();
    // 'done' instead of 'Order has been printed' shows that the failed attempt has left no record.
    expect(await announce(order.id)).toBe('done');
    await until(() => order.printedTime !== null);
    expect(documents).toHaveLength(1);
  });
});

test('an order that the printer on USB refuses is not reported as printed', async () => {
  const order = newOrder();
  plugged.star = {...starPrinter(), print: () => Promise.reject(new Error('Cover open'))};
  await dispatch(actionsPrinter.setSunmiHasPrinter(false));
  await dispatch(actionsPrinter.connectStarPrinter());
  // The action resolves although the printer has refused, so its outcome says nothing about the
  // paper. Only the missing report shows the failure.
  await dispatch(actionsPrinter.printReceipt({businessId: BUSINESS, orderId: order.id}));
  expect(order.printedTime).toBeNull();
});

test('staff are told when one of two documents is missing', async () => {
  const printer = starPrinter();
  // Only the first document fails; the second goes through the real fake. The call below still
  // resolves to true, so staff learn of the gap from the alert alone.
  const print = jest.fn(printer.print).mockRejectedValueOnce(new Error('No paper'));
  plugged.star = {...printer, print};
  await dispatch(actionsPrinter.setSunmiHasPrinter(false));
  await dispatch(actionsPrinter.connectStarPrinter());
  dispatch(actionsAlert.resetCustomAlert());
  expect(await printByReceiptType(sampleOrder(), sampleBusiness, 'ALL', PrintBy.Manual)).toBe(true);
  expect([documents.length, getState().customAlert.title]).toEqual([1, t('printer.alert.error.title')]);
});

test('an alert names all orders without an automatic ticket; after a print by hand, it names the printer', async () => {
  plugged.sunmi = {...sunmiPrinter(), exitPrinterBuffer: () => Promise.reject(new Error('No paper'))};
  // The id and the short number are separate here: ids 2 and 12 both become RM2, since 12 % 10 is
  // 2.
  const print = async (id: number, printBy?: PrintBy) => {
    await getOutcome(
      printByReceiptType({...sampleOrder(), id, orderId: `RM-${id % 10}`}, sampleBusiness, 'ORDER', printBy),
    );
    return getState().customAlert;
  };
  const naming = (orders: string) => t('printer.alert.noTicket.description', {orders});
  // Close the alert that earlier tests have left.
  (await print(9)).buttons[0]?.onPress?.();
  expect((await print(1)).message).toBe(naming('RM1'));
  expect((await print(2)).message).toBe(naming('RM1, RM2'));
  // Orders of two shops may have the same short number.
  expect((await print(12)).message).toBe(naming('RM1, RM2, RM2'));
  // Removal goes by id and not by number: of the two entries that read RM2, only that of order 12
  // disappears.
  removeFromMissingTicketAlert(12);
  const {message, buttons} = getState().customAlert;
  expect(message).toBe(naming('RM1, RM2'));
  buttons[0]?.onPress?.();
  expect((await print(3)).message).toBe(naming('RM3'));
  // Someone who prints by hand stands at the printer, so this failure gets the general printer
  // error and not a list of orders.
  expect((await print(3, PrintBy.Manual)).title).toBe(t('printer.alert.error.title'));
});

test('staff read which tickets they have to print, and if the server refuses an order later, also that ticket', async () => {
  const noTicket = (text: 'delayed' | 'description', orders: string) => t(`printer.alert.noTicket.${text}`, {orders});
  plugged.sunmi = {...sunmiPrinter(), exitPrinterBuffer: () => Promise.reject(new Error('No paper'))};
  const printChange = () =>
    getOutcome(printByReceiptType(sampleOrder(), sampleBusiness, 'ORDER', PrintBy.Edit, '5001'));
  // Close the alert that earlier tests have left.
  await printChange();
  getState().customAlert.buttons[0]?.onPress?.();

  // Another id than in earlier tests, whose orders have an alert already.
  const order = Object.assign(newOrder(), {id: 7778});
  const printFirst = () => getOutcome(dispatch(actionsPrinter.printReceipt({businessId: BUSINESS, orderId: order.id})));
  await printFirst();
  await printChange();
  // One alert holds both groups: first the tickets that staff have to print themselves, then those
  // that are still to come. A failed edit belongs to the first group, a failed first ticket to the
  // second.
  const both = `${noTicket('description', '5001')}\n${noTicket('delayed', shortCode(order))}`;
  expect(getState().customAlert.message).toBe(both);
  getState().customAlert.buttons[0]?.onPress?.();

  const wait = jest.spyOn(backgroundTimer, 'setTimeout');
  // The server now refuses the order itself, on all five attempts: one at once and one after each
  // of the four pauses below.
  backend.fail({operation: 'getOnlineOrderDetailById', message: '403 Not yours', times: 5});
  const refused = printFirst();
  for (const pause of [2000, 5000, 13_000, 40_000]) {
    await until(() => wait.mock.calls.some(([, delay]) => delay === pause));
    endTimers(pause);
  }
  await refused;
  wait.mockRestore();
  // The order has moved from the delayed tickets to those that staff must print. It is named again
  // although its earlier alert was closed, because staff had been told to expect the ticket.
  expect(getState().customAlert.message).toBe(noTicket('description', shortCode(order)));
});

test('if an order has its ticket, but no receipt, the alert says so', async () => {
  stored.set('receiptType', '"ALL"');
  await dispatch(actionsStorage.getStorageValues());
  const printer = sunmiPrinter();
  const noPaper = new Error('No paper');
  const exitPrinterBuffer = jest.fn(printer.exitPrinterBuffer);
  plugged.sunmi = {...printer, exitPrinterBuffer};
  // Each document ends with one call of `exitPrinterBuffer`, and the kitchen's ticket goes before
  // the receipt. To fail the first call is therefore to refuse the ticket.
  const refuseTicket = () => exitPrinterBuffer.mockRejectedValueOnce(noPaper);
  // The first call succeeds and the second fails, so the ticket comes out and the receipt does
  // not.
  const refuseReceipt = () =>
    exitPrinterBuffer.mockImplementationOnce(printer.exitPrinterBuffer).mockRejectedValueOnce(noPaper);
  const noTicket = (orders: string) => t('printer.alert.noTicket.description', {orders});
  const noReceipt = (orders: string) => t('printer.alert.noReceipt.description', {orders});
  const printChange = () =>
    getOutcome(printByReceiptType(sampleOrder(), sampleBusiness, 'ALL', PrintBy.Edit, '5001 (changed)'));
  // Close the alert that earlier tests have left.
  refuseTicket();
  await printChange();
  getState().customAlert.buttons[0]?.onPress?.();

  // Another id than in earlier tests, whose orders have an alert already.
  const order = Object.assign(newOrder(), {id: 7777});
  const number = shortCode(order);
  refuseTicket();
  await dispatch(actionsPrinter.printReceipt({businessId: BUSINESS, orderId: order.id}));
  expect(getState().customAlert.message).toBe(t('printer.alert.noTicket.delayed', {orders: number}));
  refuseReceipt();
  printOwed();
  // The report is sent even though the receipt is missing: the ticket alone decides whether an
  // order counts as printed.
  await until(() => order.printedTime !== null);
  expect(getState().customAlert).toMatchObject({
    title: t('printer.alert.noReceipt.title'),
    message: noReceipt(number),
  });
  // If the ticket of an addition is missing, too, the alert has to name the addition.
  expect(getAddedItemsLabel({id: order.id, customerType: 'DINE_IN'})).toContain(t('order.header.recent'));

  refuseReceipt();
  await printChange();
  expect(getState().customAlert.message).toBe(noReceipt(`${number}, 5001 (changed)`));
  refuseTicket();
  await printChange();
  // The edit was listed under missing receipts before. Now that its ticket is missing too, it
  // moves to the first line and is not named twice.
  expect(getState().customAlert.message).toBe(`${noTicket('5001 (changed)')}\n${noReceipt(number)}`);
});

test('the next user is not alerted about missing tickets of the previous user', async () => {
  plugged.sunmi = {...sunmiPrinter(), exitPrinterBuffer: () => Promise.reject(new Error('No paper'))};
  const print = async (orderId: string) => {
    await getOutcome(printByReceiptType({...sampleOrder(), orderId}, sampleBusiness, 'ORDER'));
    return getState().customAlert.message;
  };
  expect(await print('RM-4')).toContain('RM4');
  // The list lives in memory, so a change of user has to empty it. If it did not, the next message
  // would name RM4 beside RM5.
  await signIn('chain@example.com');
  expect(await print('RM-5')).toBe(t('printer.alert.noTicket.description', {orders: 'RM5'}));
});

// What matters is whether the kitchen has its ticket. If staff print the ticket, nothing is owed
// any more, even when the merchant has chosen both documents. If they print only a receipt, the
// kitchen's ticket must still follow.
describe('staff print an order by hand after its automatic ticket has failed', () => {
  test.each([
    ['RECEIPT', 'ORDER', false, 'none'],
    ['ALL', 'ORDER', false, 'none'],
    ['ORDER', 'ORDER', true, 'none'],
    ['ORDER', 'RECEIPT', false, "the kitchen's"],
    ['ALL', 'RECEIPT', false, "the kitchen's"],
  ] as const)(
    'the merchant has chosen %s, staff print %s, second ticket of a campaign: %s; automatic ticket after that: %s',
    async (chosen, receiptType, isRestaurantConfirmedGovernmentOrder, follows) => {
      stored.set('receiptType', JSON.stringify(chosen));
      await dispatch(actionsStorage.getStorageValues());
      const {sunmi} = plugged;
      plugged.sunmi = sunmi && {...sunmi, exitPrinterBuffer: () => Promise.reject(new Error('No paper'))};
      const target = {businessId: BUSINESS, orderId: newOrder().id};
      await getOutcome(dispatch(actionsPrinter.autoPrintOrder({...target, isRestaurantConfirmedGovernmentOrder})));
      plugged.sunmi = sunmi;
      await dispatch(actionsPrinter.printReceipt(target, {receiptType, printBy: PrintBy.Manual}));
      // Drops what was printed by hand, so that the count below covers only automatic prints.
      papers.length = 0;
      printOwed();
      // An order without reserved tickets is owed nothing more. Waiting for this works in both
      // cases, whereas waiting for paper would never end where none is expected.
      await until(() => !knownOrder(target.orderId).tickets?.length);
      expect(papers.length > 0).toBe(follows !== 'none');
    },
  );
});

/**
 * Connects first, so that the app knows the printer, and then lets one lookup and one search come
 * back empty. Later calls find the printer again.
 */
async function unplugForAMoment() {
  const printer = starPrinter();
  plugged.star = printer;
  await dispatch(actionsPrinter.setSunmiHasPrinter(false));
  await dispatch(actionsPrinter.connectStarPrinter());
  jest.spyOn(PrinterFactory, 'getPrinter').mockResolvedValueOnce(undefined);
  plugged.star = {...printer, searchPrinter: jest.fn(printer.searchPrinter).mockResolvedValueOnce([])};
}

test.each([
  ['starts late', () => jest.spyOn(PrinterFactory, 'getPrinter').mockRejectedValueOnce(new Error('Not there yet'))],
  ['is unplugged for a moment', unplugForAMoment],
])('staff get no alert if the printer %s, and then prints the ticket', async (_, disturb) => {
  await disturb();
  const wait = jest.spyOn(backgroundTimer, 'setTimeout');
  dispatch(actionsAlert.resetCustomAlert());
  const printed = dispatch(actionsPrinter.printReceipt({businessId: BUSINESS, orderId: newOrder().id}));
  await until(() => wait.mock.calls.some(([, delay]) => delay === 2000));
  endTimers(2000);
  await printed;
  // One row prints on the terminal and the other on USB, so the papers of both are added up.
  expect([papers.length + documents.length, getState().customAlert.title]).toEqual([1, undefined]);
  wait.mockRestore();
});

test.each([
  ['from the first response', false, 1],
  ['not at all after a cancellation', true, 0],
])('if the printer starts late and the order can not be loaded again, the ticket is printed %s', async (...row) => {
  const [, isCancelled, count] = row;
  const ids = {businessId: BUSINESS, orderId: newOrder().id};
  // Loaded before anything fails, and handed to `printTicketOnce` as the first response to fall
  // back on.
  const order = await getOrderDetail({...ids, userId: selectUserId(getState()) ?? 0});
  jest.spyOn(PrinterFactory, 'getPrinter').mockRejectedValueOnce(new Error('Not there yet'));
  const wait = jest.spyOn(backgroundTimer, 'setTimeout');
  const printed = printTicketOnce({...ids, order});
  await until(() => wait.mock.calls.some(([, delay]) => delay === 2000));
  // The cancellation falls into the pause, when the print has already begun. It has to be checked
  // again afterwards, or the old response would still be printed.
  if (isCancelled) cancelTickets(ids.orderId);
  backend.fail({operation: 'getOnlineOrderDetailById', drop: true});
  endTimers(2000);
  expect([await printed, papers.length]).toEqual([count > 0, count]);
  wait.mockRestore();
});

test.each([
  ['the terminal reports its printer', () => dispatch(actionsPrinter.setSunmiHasPrinter(true))],
  ['the printer on USB is switched on', () => (plugged.star = starPrinter())],
])('an order is printed even if %s only later', async (_, start) => {
  // Neither printer may be known at the start: the port on USB is forgotten, the terminal reports
  // no printer, and a search finds nothing. The print then waits in steps of 1000 milliseconds for
  // one to appear.
  dispatch(eventPrinter.setPortStarPrinter(false));
  await dispatch(actionsPrinter.setSunmiHasPrinter(false));
  plugged.star = {...starPrinter(), searchPrinter: async () => []};
  const wait = jest.spyOn(backgroundTimer, 'setTimeout');
  const printed = dispatch(actionsPrinter.autoPrintOrder({businessId: BUSINESS, orderId: newOrder().id}));
  await until(() => wait.mock.calls.some(([, delay]) => delay === 1000));
  await start();
  endTimers(1000);
  await printed;
  expect(papers.length + documents.length).toBe(1);
  wait.mockRestore();
});

test('an order of a business that the user does not have is not printed', async () => {
  // The businesses are loaded by now and 2001 is not among them, so the print is rejected. In the
  // next test they are not loaded yet, and the print waits instead.
  const target = {businessId: 2001, orderId: 1};
  expect(await getOutcome(dispatch(actionsPrinter.printReceipt(target)))).toBe('not enough infomation to print');
});

test('an order that comes before the businesses are loaded is printed as soon as they are', async () => {
  const {id} = newOrder();
  // Signs in through the session alone, without `actionsChain.update()`, so the store does not
  // have the businesses until the test loads them during the pause.
  await signInAt(backend, 'owner@example.com');
  await dispatch(actionsPrinter.setSunmiHasPrinter(true));
  const wait = jest.spyOn(backgroundTimer, 'setTimeout');
  const printed = getOutcome(dispatch(actionsPrinter.printReceipt({businessId: BUSINESS, orderId: id})));
  await until(() => wait.mock.calls.some(([, delay]) => delay === 2000));
  await dispatch(actionsChain.update());
  endTimers(2000);
  expect(await printed).toBe('done');
  expect(papers).toHaveLength(1);
  wait.mockRestore();
});

test('a terminal prints before staff have chosen between restaurants and cloud kitchens', async () => {
  const {id} = newOrder();
  dispatch({type: eventBusinessType.setBusinessType.type, payload: ''});
  expect(await getOutcome(dispatch(actionsPrinter.printReceipt({businessId: BUSINESS, orderId: id})))).toBe('done');
  expect(papers).toHaveLength(1);
});

test("the merchant's settings apply even if the store has not loaded them yet", async () => {
  stored.set('receiptType', '"ALL"').set('printerFooterEnable', 'true').set('printerFooterText', '"See you"');
  // The settings are now only in the storage: unlike `signIn`, the steps below do not call
  // `getStorageValues`.
  dispatch({type: 'RESET'});
  await loadShopsAt(backend, 'owner@example.com');
  await dispatch(actionsPrinter.setSunmiHasPrinter(true));
  await dispatch(actionsPrinter.printReceipt({businessId: BUSINESS, orderId: newOrder().id}));
  // Two papers show that "ALL" was applied. The footer belongs on the receipt, the second paper,
  // and not on the kitchen's ticket.
  expect(papers.map(paper => paperAsText(paper).includes('See you'))).toEqual([false, true]);
});

test('the QR code for the pickup is printed, unless the server does not respond within 10 seconds', async () => {
  flagsOn.add('print-rtp-qr-code');
  const {id, code} = newOrder();
  const print = () => printByReceiptType(sampleOrder({id}), {...sampleBusiness, id: BUSINESS}, 'ALL');
  // Gives one entry for each paper: the content of its QR code, or undefined if it has none.
  const codes = () => papers.map(paper => /\[QR (.*)]/.exec(paperAsText(paper))?.[1]);
  await print();
  expect(codes()).toEqual([`RTP-${code}`, `RTP-${code}`]);

  backend.requests.length = 0;
  const answer = backend.hold({operation: 'getRTPBarcode'});
  stopTimers();
  try {
    const printed = print();
    await until(() => backend.requests.some(({operation}) => operation === 'getRTPBarcode'));
    jest.advanceTimersByTime(10_000);
    await printed;
    // `slice(2)` skips the papers of the first print. The ticket gives up on the code after 10
    // seconds and is printed without it; the receipt after it still gets one.
    expect(codes().slice(2)).toEqual([undefined, `RTP-${code}`]);
  } finally {
    // Runs even if an expectation fails, so that neither a held request nor the stopped clock
    // reaches the next test.
    answer();
    jest.useRealTimers();
  }
});

test('a print fails if the printer does not complete a command within 30 seconds', async () => {
  let wakeUp = () => {};
  const printer = sunmiPrinter();
  const printOriginalText = jest.fn(() => new Promise<void>(resolve => (wakeUp = resolve)));
  plugged.sunmi = {...printer, printOriginalText};
  stopTimers();
  try {
    const target = {businessId: BUSINESS, orderId: newOrder().id};
    const failed = getOutcome(dispatch(actionsPrinter.printReceipt(target, {printBy: PrintBy.Manual})));
    // The time may only be advanced once the printer has the command. Before that, the limit of 30
    // seconds would not have started.
    await until(() => printOriginalText.mock.calls.length > 0);
    expect(getState().printer.isPrinting).toBe(true);
    jest.advanceTimersByTime(30_000);
    expect(await failed).toBe('The printer does not complete a command');
    expect([getState().printer.isPrinting, getState().customAlert.title]).toEqual([
      false,
      t('printer.alert.error.title'),
    ]);
    // The command completes after the print has been given up. The abandoned job must not go on
    // with its next command, or its lines would mix with those of a later ticket.
    wakeUp();
    await new Promise(setImmediate);
    expect(printOriginalText).toHaveBeenCalledTimes(1);

    plugged.sunmi = printer;
    // Succeeds only if the failed job has released the lock.
    expect(await getOutcome(dispatch(actionsPrinter.printReceipt(target)))).toBe('done');
  } finally {
    jest.useRealTimers();
  }
});

test('a request without a response blocks other print jobs for 25 seconds at most', async () => {
  const [silent, other] = [newOrder(), newOrder()];
  const isAsked = () => backend.requests.some(({operation}) => operation === 'getOnlineOrderDetailById');
  backend.requests.length = 0;
  const answer = backend.hold({operation: 'getOnlineOrderDetailById'});
  stopTimers();
  try {
    const first = getOutcome(dispatch(actionsPrinter.printReceipt({businessId: BUSINESS, orderId: silent.id})));
    const second = getOutcome(dispatch(actionsPrinter.printReceipt({businessId: BUSINESS, orderId: other.id})));
    await until(isAsked);
    // After 25 seconds the first print gives up its request and lets the other job run. The hold
    // covers a single request, so the second order loads normally.
    jest.advanceTimersByTime(25_000);
    expect(await second).toBe('done');
    expect([silent.printedTime, other.printedTime]).toEqual([null, expect.any(Number)]);
    // The pause before the next attempt. The first order is then printed although its original
    // request still has no answer.
    jest.advanceTimersByTime(2000);
    expect(await first).toBe('done');
  } finally {
    answer();
    jest.useRealTimers();
  }
});

test('records older than a day are deleted, but those of the campaign only while its flag is on', async () => {
  const day = 24 * 60 * 60 * 1000;
  const now = jest.spyOn(Date, 'now').mockReturnValue(100 * day);
  // With the time fixed at day 100, order 1 is exactly 24 hours old and is deleted from the list;
  // order 2 is one millisecond younger and stays.
  const list = JSON.stringify([
    {orderId: 1, printedAt: 99 * day},
    {orderId: 2, printedAt: 99 * day + 1},
  ]);
  // Under separate keys, a record of exactly one day stays and one that is a millisecond older
  // goes. A value that is no number is kept.
  const keys = {printedOrders_1: 99 * day - 1, printedOrders_2: 99 * day, printedOrders_3: 'soon'};
  for (const [key, value] of Object.entries(keys)) stored.set(key, String(value));
  stored.set('printedGovernmentOrders_1', '1');
  stored.set('printedOrders', list);
  stored.set('printedGovernmentOrders', list);
  // The underscore leaves out the two lists. Keys come in the order in which they were set, which
  // the expectations rely on.
  const left = () => [...stored.keys()].filter(key => /^printed.*_/.test(key));

  cleanUpRecords();
  // `cleanUpRecords` returns nothing to wait for here, so the test queues behind it in the same
  // lock.
  await autoPrintServerAutoAcceptOrderMutex.runExclusive(async () => {});
  expect(JSON.parse(stored.get('printedOrders') ?? '')).toEqual([{orderId: 2, printedAt: 99 * day + 1}]);
  expect(stored.get('printedGovernmentOrders')).toBe(list);
  expect(left()).toEqual(['printedOrders_2', 'printedOrders_3', 'printedGovernmentOrders_1']);

  flagsOn.add('government-campaign');
  // The caller has to hold the lock for this function. With the flag on, the campaign's old
  // record, which survived the first run, is deleted.
  await autoPrintServerAutoAcceptOrderMutex.runExclusive(lockedCleanPrintedAcceptOrders);
  expect(left()).toEqual(['printedOrders_2', 'printedOrders_3']);
  now.mockRestore();
});
