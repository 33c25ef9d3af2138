/*
 * Changes orders in a simulated backend and checks what comes out of an in-memory printer, or what
 * the app asks staff instead. A test opens the shop, gets a first paper or a record of one, and
 * empties `papers` so that only later tickets count. Then its `Change` steps alter the order, and
 * `hear` passes the app a message about it and waits until the app has settled. The tests share
 * `papers`, `stored`, `plugged`, the store and the message counter, so `openShop` has to run
 * before a test places its order.
 */
import {store} from '@/app/store';
import {papers, plugged, sunmiPrinter} from '@/device/printers/index.memory';
import {type Paper, paperAsText} from '@/device/printers/paper/paper';
import {stored} from '@/device/storage/index.memory';
import {actionsOrder} from '@/features/orders/order/operations/order';
import {actionsOrderDetail} from '@/features/orders/order/operations/orderDetail';
import {i18n} from '@/i18n/i18n';
import {note} from '@/shared/orders/knownOrders';
import {actionsPrinter} from '@/shared/printing/operations/printer';
import {PrintBy} from '@/shared/printing/orderPrinter';
import type {ReceiptType} from '@/shared/printing/printByReceiptType';
import {recordPrintedOrder} from '@/shared/printing/printedOrders';
import {eventPrinter} from '@/shared/printing/state/printer';
import {eventCustomAlert} from '@/store/state/customAlert';
import {eventStorage} from '@/store/state/storage';
import {backend, runBackend} from '@/testing/backend';
import {startOverAt} from '@/testing/session';
import {settled, until} from '@/testing/waiting';
import {
  accept,
  acceptAddedItems,
  customerAddsItems,
  customerOrders,
  customerPays,
  driverIsFound,
  type Entry,
  type NewOrder,
  type Order,
  readyToPickUp,
  shortCode,
} from '../../../../backend/world/orders';
import {onMessage} from './incomingOrders';

// This terminal has printed an order, and somebody changes it elsewhere.

const {dispatch} = store;
runBackend();
beforeAll(() => void (i18n.locale = 'en'));
// A test may leave a printer that refuses paper or waits, and the next test must not inherit it.
afterEach(() => void (plugged.sunmi = undefined));

/**
 * One step in the life of an order. It alters the given object in place or goes through the
 * backend or the app, and tests pass the same object to `hear` afterwards. The result may be a
 * promise, so the loops await it.
 */
type Change = (order: Order) => unknown;
const table = {customerType: 'DINE_IN'} as const;
/**
 * Builds a step that overrides some fields of every entry. It makes new entry objects, so an entry
 * that other code still holds keeps its values.
 */
const change = (how: (entry: Entry) => Partial<Entry>) => (order: Order) => {
  order.entries = order.entries.map(entry => ({...entry, ...how(entry)}));
};
const more = change(({quantity}) => ({quantity: quantity + 1}));
/**
 * Takes back exactly what `more` adds: 1 becomes 2 and then 1 again.
 */
const less = change(({quantity}) => ({quantity: quantity - 1}));
/** The server no longer says which dishes came last. */
const merge: Change = order => void (order.entries = [...order.entries, ...order.addedEntries.splice(0)]);
/**
 * The dishes change at once, but the edit is still unpaid. A test continues with `pay`, with the
 * status `FAILED`, or with `undoUnpaid`.
 */
const moreUnpaid: Change = order => void (more(order), (order.unpaidEdit = 'WAITING'));
const pay: Change = ({id}) => customerPays(backend.world, id);
const addMore: Change = ({id}) => customerAddsItems(backend.world, id);
/**
 * Goes through the app's own action, so this device does the accepting. `acceptElsewhere` touches
 * only the backend, and the app learns of it from the next message.
 */
const acceptHere: Change = ({id}) => dispatch(actionsOrder.updateStatus(id, {status: 'PENDING_ADD'}));
/**
 * A wish for no plastic cutlery comes as an extra with price 0. The addition still prints as an
 * addition, whereas the priced extra of `addByName` turns the ticket into a changed one.
 */
const refuseCutlery: Change = ({extras}) => extras.push({name: 'ไม่รับช้อนส้อมพลาสติก', price: 0});
const addByName: Change = ({extras}) => extras.push({name: 'ไข่ดาว', price: 15});
const acceptElsewhere: Change = ({id}) => acceptAddedItems(backend.world, id);
/** One of each dish in a row of its own. */
const split: Change = order => {
  // The total of each dish stays the same: a row of 3 becomes rows of 1 and 2. A row of 1 would
  // leave a row of 0, so the test runs `more` first.
  const one = order.entries.map(entry => ({...entry, quantity: 1}));
  order.entries = [...one, ...order.entries.map(entry => ({...entry, quantity: entry.quantity - 1}))];
};
/**
 * Touches names, translations and prices but leaves `itemId` and `quantity` alone, and the test
 * that uses it expects no ticket.
 */
const translate = change(({name}) => ({name: `${name} (2)`, translatedMemo: 'No peanuts', basePrice: 1}));

/**
 * Goes up with each message heard. It keeps message ids distinct across tests, and some tests also
 * place this many orders before their own.
 */
let count = 0;
/**
 * Call this after the change, because the status is read from the order at that moment. The
 * message carries ids and the status but no dishes, so it can't tell the app what has changed.
 */
async function hear({id, status}: Order) {
  const messageId = `change-${id}-${count++}`;
  await onMessage({data: {orderId: String(id), businessId: '1001', orderStatus: status, messageId}});
  await settled(backend, 60);
}

const printByHand = ({id}: Order, receiptType: ReceiptType) =>
  dispatch(actionsPrinter.printReceipt({businessId: 1001, orderId: id}, {printBy: PrintBy.Manual, receiptType}));

/**
 * Plugging in the printer isn't enough: the store has a flag of its own for it, set here once the
 * session has started over. `setPrinter` later flips only that flag, while the printer stays
 * plugged in.
 */
async function openShop() {
  stored.clear();
  papers.length = 0;
  await startOverAt(backend, {situation: 'quiet-morning'});
  plugged.sunmi = sunmiPrinter();
  dispatch(eventPrinter.setSunmiPrinterState(true));
}

/**
 * Returns an order whose first ticket this terminal has printed automatically. The check for at
 * least one paper matters: without a first ticket, a test that expects no further tickets could
 * pass for the wrong reason.
 */
async function printOrder(its: Partial<NewOrder> = {}) {
  await openShop();
  const order = customerOrders(backend.world, {businessId: 1001, payment: 'CREDIT_CARD', ...its});
  accept(backend.world, order.id, null);
  await dispatch(actionsPrinter.autoPrintOrder({orderId: order.id, businessId: 1001}));
  await settled(backend, 20);
  expect(papers.length).toBeGreaterThan(0);
  papers.length = 0;
  return order;
}

// The number counts tickets after the first one. Going to and fro gives 2: the second edit
// restores the first quantities, yet the paper printed in between is outdated by then.
test.each<[string, number, Change[], Partial<NewOrder>?]>([
  ['a colleague edits it', 1, [more]],
  ['a colleague edits it once it is ready', 1, [({id}) => readyToPickUp(backend.world, id), more]],
  ['a colleague edits it to and fro', 2, [more, less]],
  ['the customer has paid for an edit', 1, [moreUnpaid, pay]],
  ['the card for an edit is declined', 0, [moreUnpaid, order => (order.unpaidEdit = 'FAILED')]],
  [
    'the server returns other names, prices and translations',
    0,
    [translate, ({id}) => driverIsFound(backend.world, id)],
  ],
  ['the server returns other rows for the same dishes', 1, [more, split]],
])('%s: %i more tickets say that the order has changed', async (_, expected, changes, its = {}) => {
  const order = await printOrder({memo: 'ไม่ใส่ถั่ว', ...its});
  for (const next of changes) {
    // The app hears of every step before the next one happens, so two edits in a row can't merge
    // into one.
    await next(order);
    await hear(order);
  }
  // The heading must fill a line of its own, after spaces at most. Filling an array with this
  // matcher checks the number of papers and the heading of each: 2 demands exactly two such
  // papers.
  const changed = expect.stringMatching(/^ *This order has changed$/m);
  expect(papers.map(paper => paperAsText(paper))).toEqual(Array(expected).fill(changed));
});

const setPrinter = (isThere: boolean) => dispatch(eventPrinter.setSunmiPrinterState(isThere));

/**
 * Lists the kinds of paper expected in order, after the first ticket. If the printer is away
 * during two additions, a single changed ticket replaces both of them.
 */
const additions: [string, string[], Change[]][] = [
  [
    'another device accepts two additions',
    ['addition', 'addition'],
    [addMore, acceptElsewhere, addMore, acceptElsewhere],
  ],
  [
    'another device accepts one addition, and staff here the next one',
    ['addition', 'addition'],
    [addMore, acceptElsewhere, addMore, acceptHere],
  ],
  [
    'another device accepts an addition with a wish for no cutlery',
    ['addition'],
    [addMore, refuseCutlery, acceptElsewhere],
  ],
  [
    'another device accepts an addition with an item that isn’t on the menu',
    ['changed'],
    [addMore, addByName, acceptElsewhere],
  ],
  ['a colleague edits the order before the addition is accepted', ['changed'], [addMore, more, acceptElsewhere]],
  ['a colleague edits the order after the addition', ['addition', 'changed'], [addMore, acceptElsewhere, more]],
  [
    'another device accepts two additions while the printer is away',
    ['changed'],
    [() => setPrinter(false), addMore, acceptElsewhere, addMore, acceptElsewhere, () => setPrinter(true)],
  ],
  [
    'staff here accept the addition, and a colleague edits it',
    ['addition', 'changed'],
    [addMore, acceptHere, merge, more],
  ],
];
const accepters: [string, Order['autoAcceptType']][] = [
  ['staff', null],
  ['devices', 'CLIENT'],
  ['the server', 'SERVER'],
];
// Combines every way of accepting with every course of events: 3 times 8 gives 24 tests. The type
// moves to the end of each row because the title uses only the first three values.
test.each(accepters.flatMap(([by, type]) => additions.map(addition => [by, ...addition, type] as const)))(
  'a table orders more, and its first order was accepted by %s. %s: prints %j',
  async (_by, _what, expected, changes, autoAcceptType) => {
    const order = await printOrder(table);
    // Set after the first ticket is out, so that it can affect only what follows.
    order.autoAcceptType = autoAcceptType;
    // Gives the first dishes a name to search for. A paper that mentions Rice repeats the first
    // order, and one without it holds only added dishes.
    change(() => ({name: 'Rice'}))(order);
    for (const next of changes) {
      await next(order);
      await hear(order);
    }
    // The lists load the order again if its ticket is still due.
    await dispatch(actionsOrder.getOrderList('IN_PROGRESS_WITH_READY_TO_PICKUP', 1001));
    await settled(backend, 60);
    // The heading is looked for first, since a changed ticket may mention Rice too. No row expects
    // `whole order`, so a plain reprint of the first dishes fails the test.
    const printed = papers.map(paper => {
      const text = paperAsText(paper);
      if (text.includes('This order has changed')) return 'changed';
      return text.includes('Rice') ? 'whole order' : 'addition';
    });
    expect(printed).toEqual(expected);
  },
);

test('prints both additions that staff accept here, if the first ticket came out elsewhere', async () => {
  await openShop();
  for (let before = 0; before < count; before++) customerOrders(backend.world, {businessId: 1001});
  const order = customerOrders(backend.world, {businessId: 1001, ...table});
  order.autoAcceptType = 'SERVER';
  accept(backend.world, order.id, null);
  // Takes the place of a first ticket here: the test prints none, and the app's record says to
  // leave this order.
  note({orderId: order.id, businessId: 1001}, {verdict: 'leave'});
  // Papers pile up over both rounds, so the count must be 1 after the first addition and 2 after
  // the second. A ticket that comes late or twice fails in its own round.
  for (const printed of [1, 2]) {
    addMore(order);
    await dispatch(actionsOrder.updateStatus(order.id, {status: 'PENDING_ADD'}));
    await settled(backend, 60);
    expect(papers).toHaveLength(printed);
  }
  papers.length = 0;
});

test('staff read that the ticket of the change is missing, and not the first ticket', async () => {
  const order = await printOrder();
  // Replaces one method of an otherwise normal printer. This happens after the first ticket, so
  // that only the ticket of the change fails.
  plugged.sunmi = {...sunmiPrinter(), exitPrinterBuffer: () => Promise.reject(new Error('No paper'))};
  more(order);
  await hear(order);
  expect(store.getState().customAlert.message).toContain(`${shortCode(order)} (This order has changed)`);
});

/**
 * Clears the alert as if staff had read it. A question found later must then have been asked anew.
 */
const readQuestion: Change = () => dispatch(eventCustomAlert.resetCustomAlert());
const undoUnpaid: Change = order => void (less(order), (order.unpaidEdit = null));
/**
 * Removes the paper it has counted, because the test ends by checking that no ticket came out by
 * itself.
 */
const printAgain: Change = async order => {
  await printByHand(order, 'ORDER');
  expect(papers.splice(0)).toHaveLength(1);
};

// The second value is the text that the question must contain, and `undefined` means that no
// question about the order's ticket may appear.
test.each<[string, string | undefined, ReceiptType, Change[], Order['autoAcceptType']?]>([
  ['a colleague edits an order', 'This order has changed', 'ORDER', [more]],
  ['a colleague edits an order twice', 'This order has changed', 'ORDER', [more, readQuestion, more]],
  ['a colleague edits an order whose receipt is the only paper', 'This order has changed', 'RECEIPT', [more]],
  [
    'a colleague edits the order of a table whose receipt is the only paper, in a shop whose devices accept deliveries',
    'This order has changed',
    'RECEIPT',
    [more],
    'CLIENT',
  ],
  ['a table’s addition waits for somebody to accept it', undefined, 'ORDER', [addMore]],
  ['a colleague has accepted a table’s addition', 'Recent Items', 'ORDER', [addMore, acceptElsewhere]],
  ['the customer doesn’t pay for an edit', undefined, 'ORDER', [moreUnpaid, undoUnpaid]],
  [
    'the customer doesn’t pay for one edit, and a colleague makes another',
    'This order has changed',
    'ORDER',
    [moreUnpaid, undoUnpaid, more],
  ],
  [
    'a colleague edits an order after staff have printed its addition',
    'This order has changed',
    'ORDER',
    [addMore, acceptElsewhere, readQuestion, printAgain, merge, more],
  ],
  [
    'the customer has paid for an edit that they printed before',
    undefined,
    'ORDER',
    [moreUnpaid, printAgain, readQuestion, pay],
  ],
  [
    'the customer doesn’t pay for an edit that they have printed',
    'This order has changed',
    'ORDER',
    [moreUnpaid, printAgain, readQuestion, undoUnpaid],
  ],
  [
    'they have printed an edit that the device learns of later',
    undefined,
    'ORDER',
    [order => (more(order), printAgain(order))],
  ],
])('staff print tickets by hand, and %s: staff are asked about its ticket: %s', async (...row) => {
  const [, question, type, changes, autoAcceptType = null] = row;
  await openShop();
  // With automatic tickets off, a change can lead only to a question. The setting is switched back
  // on before the final check, so a failing row doesn't pass it on to later tests.
  dispatch(eventStorage.updateStorage({key: 'auto_print_receipt', value: false}));
  for (let before = 0; before < count; before++) customerOrders(backend.world, {businessId: 1001});
  const order = customerOrders(backend.world, {businessId: 1001, payment: 'CREDIT_CARD', ...table});
  order.autoAcceptType = autoAcceptType;
  accept(backend.world, order.id, null);
  await printByHand(order, type);
  papers.length = 0;
  for (const next of changes) {
    await next(order);
    await hear(order);
  }
  dispatch(eventStorage.updateStorage({key: 'auto_print_receipt', value: true}));
  const {message} = store.getState().customAlert;
  // The dot doesn't match a line break, so the short code and the text must share a line. Without
  // a match, `asked` is `undefined`, which is what the rows without a question expect.
  const [, asked] = new RegExp(`${shortCode(order)}.*(This order has changed|Recent Items)`).exec(`${message}`) ?? [];
  expect([papers, asked]).toEqual([[], question]);
});

test('after two changes while the printer is busy, the last ticket shows the order as it is', async () => {
  const order = await printOrder();
  const printer = sunmiPrinter();
  let goOn = () => {};
  const isFree = new Promise<void>(resolve => (goOn = resolve));
  // Holds the printing job at its first call of `setAlignment` until `goOn` runs. Both changes
  // thus arrive while the printer is taken.
  plugged.sunmi = {...printer, setAlignment: async alignment => (await isFree, printer.setAlignment(alignment))};
  const other = printByHand(order, 'RECEIPT');
  // Without this wait, the changes might reach the app before the printing by hand has begun.
  await until(() => store.getState().printer.isPrinting);
  for (const next of [more, less]) {
    next(order);
    await hear(order);
  }
  goOn();
  await other;
  await settled(backend, 60);
  // One receipt by hand and two further papers.
  expect(papers).toHaveLength(3);
});

// The function prepares what has been printed before, and the `Change` after it is the one whose
// tickets are counted. The same receipt by hand gives 1 further ticket for a delivery but 0 for a
// table.
test.each<[string, number, (order: Order) => Promise<unknown>, Change, typeof table?]>([
  ['a colleague edits the order after staff have printed it by hand', 1, order => printByHand(order, 'ORDER'), more],
  [
    'a colleague edits a delivery whose only paper is a receipt by hand',
    1,
    order => printByHand(order, 'RECEIPT'),
    more,
  ],
  ['a colleague edits the order of a table that has its bill', 0, order => printByHand(order, 'RECEIPT'), more, table],
  [
    'a colleague accepts a further addition of a table that has an addition and the bill from here',
    0,
    async order => {
      addMore(order);
      await acceptHere(order);
      await settled(backend, 60);
      await printByHand(order, 'RECEIPT');
    },
    order => (addMore(order), acceptElsewhere(order)),
    table,
  ],
  [
    'the customer has paid for an edit, and an earlier run of the app has printed the order',
    1,
    async order => {
      // Writes only the record and prints nothing, which imitates what an earlier run leaves on
      // the device.
      await recordPrintedOrder(order.id);
      moreUnpaid(order);
      // Staff look at it meanwhile.
      await dispatch(actionsOrderDetail.getOnlineOrderDetailById({orderId: order.id, businessId: 1001}));
    },
    pay,
  ],
])('%s: %i further tickets', async (_, expected, begin, next, its = {} as typeof table) => {
  await openShop();
  // Skip the order ids of earlier tests: the app remembers the tickets of those orders.
  for (let before = 0; before < count; before++) customerOrders(backend.world, {businessId: 1001});
  const order = customerOrders(backend.world, {businessId: 1001, payment: 'CREDIT_CARD', ...its});
  accept(backend.world, order.id, null);
  await begin(order);
  // Drops whatever the preparation has printed, so the number covers the last change alone.
  papers.length = 0;
  next(order);
  await hear(order);
  expect(papers).toHaveLength(expected);
});

test.each<[string, (order: Order) => Promise<unknown>, boolean]>([
  ['tickets are switched off', order => printByHand(order, 'ORDER'), false],
  [
    'only an addition was printed here',
    async order => (addMore(order), await acceptHere(order), settled(backend, 60)),
    true,
  ],
])('%s: a change gets no ticket, and the order is loaded only once', async (_, begin, value) => {
  await openShop();
  dispatch(eventStorage.updateStorage({key: 'auto_print_receipt', value}));
  for (let before = 0; before < count; before++) customerOrders(backend.world, {businessId: 1001});
  const order = customerOrders(backend.world, {businessId: 1001, ...table});
  accept(backend.world, order.id, null);
  await begin(order);
  papers.length = 0;
  // No message follows these two changes, so the app can notice them only when it loads the list.
  merge(order);
  more(order);
  backend.requests.length = 0;
  // Runs once for each of the five letters. The list is loaded that often, but the order itself
  // may be loaded just once.
  for (const _ of 'twice') {
    await dispatch(actionsOrder.getOrderList('IN_PROGRESS_WITH_READY_TO_PICKUP', 1001));
    await settled(backend, 60);
  }
  // Counts only loads of this order, since the other orders placed above may be loaded too.
  const loads = backend.requests.filter(
    ({operation, body}) =>
      operation === 'getOnlineOrderDetailById' && (body.variables as {orderId: number}).orderId === order.id,
  );
  expect([papers, loads.length]).toEqual([[], 1]);
  dispatch(eventStorage.updateStorage({key: 'auto_print_receipt', value: true}));
});

/**
 * The id comes from the first letter: Rice gets 82, Soup 83 and Tea 84. Dishes that share a first
 * letter would share an id, so new names need another letter. A copy of `rice` with a Thai name
 * keeps 82 and remains the same dish.
 */
const dish = (name: string, its: Partial<Entry> = {}): Entry => ({
  itemId: String(name.charCodeAt(0)),
  name,
  quantity: 1,
  memo: '',
  basePrice: 50,
  options: [],
  ...its,
});
/**
 * Two sizes share the tea's `itemId` and differ only in the choice, so a change of size shows as
 * one tea gone and another one added.
 */
const sized = (name: string) =>
  dish('Tea', {options: [{code: 's', name: 'Size', choices: [{id: name, code: name, name, price: 0}]}]});
const setDishes =
  (...entries: Entry[]): Change =>
  order =>
    void (order.entries = entries);
const setExtra =
  (name: string, price: number): Change =>
  order =>
    void (order.extras = [{name, price}]);
/**
 * The printer goes on refusing until `loadPaper` plugs in a new one.
 */
const refuse: Change = () => {
  plugged.sunmi = {...sunmiPrinter(), exitPrinterBuffer: () => Promise.reject(new Error('No paper'))};
};
const loadPaper: Change = () => void (plugged.sunmi = sunmiPrinter());
const setAutomatic =
  (value: boolean): Change =>
  () =>
    dispatch(eventStorage.updateStorage({key: 'auto_print_receipt', value}));
/**
 * The order of steps matters: the customer's own added dishes are replaced by one tea before the
 * addition is accepted. The tea stays in `addedEntries` afterwards, apart from `entries`, so a
 * later step can remove it there.
 */
const addTea: Change = order => {
  addMore(order);
  order.addedEntries = [dish('Tea')];
  acceptElsewhere(order);
};

const rice = dish('Rice');
const soup = dish('Soup', {quantity: 2});
// Rows start from one rice and two soups. If tea replaces the soup, the ticket lists `-2x Soup`
// and `+1x Tea`; the rice is unchanged and isn't listed.
test.each<[string, string[], Change[]]>([
  ['one of two soups is gone', ['-1x Soup'], [setDishes(rice, {...soup, quantity: 1})]],
  ['tea replaces the soup', ['-2x Soup', '+1x Tea'], [setDishes(rice, dish('Tea'))]],
  [
    'the tea gets another size',
    ['-1x Tea', '    • Size: Big', '+1x Tea', '    • Size: Small'],
    [setDishes(rice, sized('Big')), setDishes(rice, sized('Small'))],
  ],
  [
    'of two teas, the one with ice is gone',
    ['-1x Tea', '    *ice'],
    [setDishes(rice, dish('Tea'), dish('Tea', {memo: 'ice'})), setDishes(rice, dish('Tea'))],
  ],
  ['an item has another price', [], [setExtra('Egg', 10), setExtra('Egg', 15)]],
  [
    'the soup is gone, and the server returns other names',
    ['-2x Soup'],
    [setDishes({...rice, name: 'ข้าว', translatedMemo: 'None'})],
  ],
  ['a dish of an addition is gone', ['-1x Tea'], [addTea, order => (order.addedEntries = [])]],
  ['the printer has refused the change before', [], [refuse, setDishes(rice), loadPaper, setDishes(rice, dish('Tea'))]],
  [
    'the printer has refused the change before the addition',
    [],
    [refuse, setDishes(rice), loadPaper, addTea, setDishes(dish('Tea'))],
  ],
  [
    'staff were only asked about the change before, and have then made tickets automatic',
    [],
    [setAutomatic(false), setDishes(rice), setAutomatic(true), setDishes(rice, dish('Tea'))],
  ],
])('%s: the changed ticket lists %j', async (_, expected, changes) => {
  await openShop();
  // The check reads only the last paper. Under `ALL` that would be a second paper without the
  // list, as the next test shows.
  dispatch(eventStorage.updateStorage({key: 'receiptType', value: 'ORDER'}));
  for (let before = 0; before < count; before++) customerOrders(backend.world, {businessId: 1001});
  const order = customerOrders(backend.world, {businessId: 1001, payment: 'CREDIT_CARD', ...table});
  setDishes(rice, soup)(order);
  accept(backend.world, order.id, null);
  await printByHand(order, 'ORDER');
  for (const next of changes) {
    await next(order);
    await hear(order);
  }
  dispatch(eventStorage.updateStorage({key: 'receiptType', value: 'RECEIPT'}));
  // Takes the lines between the heading and the first line that starts with `+-`. `[^]` also
  // matches line breaks, which a dot would not.
  const [, listed = 'no changed ticket'] = /changed\n([^]*?)^\+-/m.exec(paperAsText(papers.at(-1) as Paper)) ?? [];
  expect(listed.split('\n').slice(0, -1)).toEqual(expected);
});

test.each<[ReceiptType, boolean[]]>([
  ['RECEIPT', [true]],
  ['ALL', [true, false]],
])('a terminal set to %s lists the changes only on the first paper, which is the kitchen’s', async (type, expected) => {
  const order = await printOrder();
  dispatch(eventStorage.updateStorage({key: 'receiptType', value: type}));
  more(order);
  await hear(order);
  dispatch(eventStorage.updateStorage({key: 'receiptType', value: 'RECEIPT'}));
  // `more` adds one to each dish, so a list has lines such as `+1x`. The array has one value for
  // each paper, so it also checks that `ALL` prints two.
  expect(papers.map(paper => /^\+\dx/m.test(paperAsText(paper)))).toEqual(expected);
});
