/*
 * Checks what becomes of an accepted order's first ticket: printed, asked about, kept for later or
 * left alone. It also checks who counts as the accepter, where the device is, and how long a
 * terminal waits before it accepts. An order is placed and accepted in the test backend, its
 * record is noted on the device, and the loaded copy goes to `printTicketIfDue`. The result is
 * then read from the paper, the alert and the stored record. The tests share one app store, one
 * storage and one list of papers, so these are prepared again before each test.
 */
import {store} from '@/app/store';
import {papers, plugged, sunmiPrinter} from '@/device/printers/index.memory';
import {stored} from '@/device/storage/index.memory';
import {markListOpen} from '@/features/orders/inbox/currentLists';
import {type Accepter, hasOtherTerminal, noticeTerminal, readPendingTickets} from '@/shared/orders/acceptedOrders';
import {note} from '@/shared/orders/knownOrders';
import {recordPrintedOrder} from '@/shared/printing/printedOrders';
import {eventPrinter} from '@/shared/printing/state/printer';
import {actionsBranch} from '@/store/operations/branch';
import {ALL_BRANCHES} from '@/store/state/branch';
import {eventBusinessType} from '@/store/state/businessType';
import {eventStorage} from '@/store/state/storage';
import {backend, runBackend} from '@/testing/backend';
import {loadShopsAt, startOverAt} from '@/testing/session';
import {until} from '@/testing/waiting';
import {accept, customerOrders, findBusiness} from '../../../../backend/world/orders';
import {acceptDelayMs, MAX_TERMINAL_DELAY_MS} from './acceptDelay';
import {getStaffAccepter, inferAccepter} from './accepter';
import {loadOrder} from './loadOrder';
import {getDevicePlace, printTicketIfDue} from './ticketDue';

const {dispatch, getState} = store;
const businessId = 1001;

runBackend();
// `outcomeOf` takes any paper for a printed ticket and any stored record for an open one, so
// leftovers of an earlier test would falsify the next outcome.
beforeEach(async () => {
  stored.clear();
  // Empties the imported array in place, because other modules hold the same array.
  papers.length = 0;
  await startOverAt(backend, {situation: 'quiet-morning'});
  plugged.sunmi = sunmiPrinter();
  dispatch(eventPrinter.setSunmiPrinterState(true));
});

/**
 * Taken from the signature of `note`, so the records in these tests follow its type.
 */
type Known = Parameters<typeof note>[1];

/**
 * Returns an order that was accepted `seconds` after it was placed. `known`: the device's record of the order by then.
 */
async function acceptedAfter(
  seconds: number,
  known: Known = {},
  wanted: Partial<Parameters<typeof customerOrders>[1]> = {},
) {
  // `wanted` comes last, so that a test can replace the default shop, as the one with shop 2002
  // does.
  const order = customerOrders(backend.world, {businessId, ...wanted});
  accept(backend.world, order.id, null);
  // Moves the placing back instead of the acceptance forward. With 5 seconds, the order was placed
  // 5000 ms ago and accepted just now, so it is far from the 15 minutes after which a kitchen may
  // have cooked it.
  order.placedTime = Date.now() - seconds * 1000;
  order.acceptedTime = order.placedTime + seconds * 1000;
  // The record has to be there before a test asks for a decision, since a noted verdict or
  // accepter changes the result.
  note({orderId: order.id, businessId: order.businessId}, known);
  const loaded = await loadOrder({orderId: order.id, businessId: order.businessId});
  if (!loaded) throw new Error('No order');
  return loaded;
}

type Order = Awaited<ReturnType<typeof acceptedAfter>>;
/**
 * A loaded order calls its shop `restaurantId`, while the functions under test expect
 * `businessId`.
 */
const idsOf = ({id, restaurantId}: Order) => ({orderId: id, businessId: restaurantId});

/** Returns the fate of the ticket, by the paper, the alert and the stored record. */
async function outcomeOf({id}: Order) {
  const isAsked = String(getState().customAlert.message).includes(String(id));
  // The record is stored before staff are asked, and stays while the question is open. It only
  // means "unseen" if no question is shown.
  const isUnseen = (await readPendingTickets())[id] && !isAsked;
  const outcomes = [papers.length > 0 && 'print', isAsked && 'ask', isUnseen && 'unseen'];
  // Two outcomes at once give a text like "print and ask", which equals no expected verdict, so
  // the test fails.
  return outcomes.filter(Boolean).join(' and ') || 'leave';
}

/** Makes the device notice another terminal of the shop: one sign alone doesn't count. */
async function meetTerminal(id: number) {
  // The check in between proves that the first sign isn't enough. Only the second one makes the
  // right half of a table cell apply.
  await noticeTerminal(id);
  expect(await hasOtherTerminal(id)).toBe(false);
  await noticeTerminal(id);
}

/** The verdicts by the device's place, each without and with another terminal of the shop. */
const table: [by: Accepter, here: string, late: string, elsewhere: string][] = [
  ['staff here', 'print/print', 'ask/ask', 'ask/ask'],
  ['this device', 'print/print', 'ask/ask', 'print/unseen'],
  ['the server', 'print/print', 'ask/ask', 'unseen/unseen'],
  ['its kitchen', 'print/print', 'ask/unseen', 'unseen/unseen'],
  ['nobody knows', 'print/ask', 'ask/ask', 'unseen/unseen'],
  ['others', 'ask/leave', 'ask/leave', 'leave/leave'],
  ['staff elsewhere', 'leave/leave', 'leave/leave', 'leave/leave'],
];
/**
 * Makes 42 cases of 7 accepters, 3 places and 2 states. For "this device" and "elsewhere", the
 * cell "print/unseen" gives "print" at index 0, without another terminal, and "unseen" at index 1,
 * with one.
 */
const cells = table.flatMap(([by, ...places]) =>
  (['here', 'late', 'elsewhere'] as const).flatMap((place, column) =>
    [false, true].map(hasOther => [by, place, hasOther, places[column]?.split('/')[Number(hasOther)] ?? ''] as const),
  ),
);
it.each(cells)(
  'accepted by "%s", device "%s", another terminal known: %s: the verdict is "%s"',
  async (by, place, hasOther, expected) => {
    if (hasOther) await meetTerminal(businessId);
    const order = await acceptedAfter(5);
    await printTicketIfDue(by, idsOf(order), order, place);
    expect(await outcomeOf(order)).toBe(expected);
    // Later reports of the same acceptance change nothing.
    await printTicketIfDue('the server', idsOf(order), order, 'elsewhere');
    // A decided order returns early here. An order that is still "unseen" is looked up again, and
    // stays so, because "the server" has "unseen" in both halves of its cell for "elsewhere".
    expect(await outcomeOf(order)).toBe(expected);
  },
);

type Given = {
  isAutomatic?: boolean;
  receiptType?: string;
  branchId?: number;
  by?: Accepter;
  known?: Known;
  place?: 'late';
};
// With the defaults, the terminal prints only kitchen tickets for this very shop, so "others" is
// looked up in the row of "the server", and "here" gives "print". An earlier "unseen" turns "here"
// into "late", which gives "ask". With all branches or receipt type "ALL", the row of "others"
// applies again, and its second half says "leave".
test.each<[string, string, Given]>([
  ['prints the order', 'print', {}],
  ['asks staff, if its printer is found later', 'ask', {known: {verdict: 'unseen'}}],
  ['asks staff, if they have taken the terminal over since', 'ask', {place: 'late'}],
  ['prints the order, if staff have accepted it there', 'print', {by: 'staff elsewhere'}],
  ['prints the order, if that may have been a phone', 'print', {by: 'nobody knows'}],
  ['leaves the order, if staff print by hand', 'leave', {by: 'staff elsewhere', isAutomatic: false}],
  ['leaves the order, if the terminal belongs to all branches', 'leave', {branchId: ALL_BRANCHES}],
  ['leaves the order, if the terminal also prints receipts', 'leave', {receiptType: 'ALL'}],
])('another terminal has accepted an order, and the kitchen’s terminal %s', async (_what, expected, given) => {
  const {receiptType = 'ORDER', branchId = businessId, by = 'others', known = {}, place, isAutomatic = true} = given;
  // Without `minutes`, the stored branch counts with the full 20, so it is certain.
  const stays = {FOOD: {id: branchId}};
  dispatch(eventStorage.updateStorage({key: 'terminalPlace', value: {mode: 'FOOD', stays}}));
  dispatch(eventStorage.updateStorage({key: 'receiptType', value: receiptType}));
  dispatch(eventStorage.updateStorage({key: 'auto_print_receipt', value: isAutomatic}));
  // Without the special rule for kitchen terminals, a known second terminal would make the verdict
  // for "others" a "leave".
  await meetTerminal(businessId);
  const order = await acceptedAfter(2, known);
  await printTicketIfDue(by, idsOf(order), order, place);
  // Sets the options back before the check, since a failed `expect` would skip the lines after it.
  // `outcomeOf` doesn't read them.
  dispatch(eventStorage.updateStorage({key: 'receiptType', value: 'RECEIPT'}));
  dispatch(eventStorage.updateStorage({key: 'auto_print_receipt', value: true}));
  expect(await outcomeOf(order)).toBe(expected);
});

it('the kitchen’s terminal lets the one at the counter accept, which prints the receipt', () => {
  const delayWith = (receiptType: string) => {
    dispatch(eventStorage.updateStorage({key: 'receiptType', value: receiptType}));
    return acceptDelayMs(businessId, true);
  };
  const [kitchen, counter] = [delayWith('ORDER'), delayWith('RECEIPT')];
  // The counter's event may come a second later.
  expect(kitchen).toBeGreaterThan(counter + 1000);
  // Other devices know a terminal by its speed.
  expect(kitchen).toBeLessThan(MAX_TERMINAL_DELAY_MS);
});

/**
 * In milliseconds, while the delays below are in seconds: 6 lies within 3000 to 8000, 2 comes
 * before it and 20 after it.
 */
const lost = {unanswered: {since: 3000, until: 8000}};
// Without a lost request, the cases at 50 and 58 seconds enclose the limit up to which another
// terminal may have accepted the order. With `arrival: 'event'`, even 20 seconds counts as nobody
// known, though it is outside the span of the lost request.
it.each<[Accepter, string, Parameters<typeof inferAccepter>[1], number, Known]>([
  ['others', 'staff can be that fast, maybe at another terminal', 'device', 6, {}],
  ['others', 'a terminal next door may have accepted and printed it', 'device', 50, {}],
  ['nobody knows', 'devices that print accept earlier', 'device', 58, {}],
  ['nobody knows', 'this device got no response to its request', 'device', 6, lost],
  ['others', 'it was accepted long after the unanswered request', 'device', 20, lost],
  ['others', 'it was accepted before the unanswered request', 'device', 2, lost],
  [
    'nobody knows',
    'this device sent its request at once, but its event came late',
    'device',
    20,
    {...lost, arrival: 'event'},
  ],
  ['staff elsewhere', 'the shop leaves acceptance to staff', 'staff', 1, {}],
  ['the server', 'the shop leaves acceptance to the server', 'server', 1, {}],
])('infers the accepter "%s": %s', async (expected, _why, acceptedBy, delay, known) => {
  expect(inferAccepter(await acceptedAfter(delay, known), acceptedBy)).toBe(expected);
});

it('a terminal that was carried to another shop prints what it accepts there, though that shop has a terminal', async () => {
  await loadShopsAt(backend, 'chain@example.com');
  dispatch(eventPrinter.setSunmiPrinterState(true));
  const stays = {FOOD: {id: 2001}};
  dispatch(eventStorage.updateStorage({key: 'terminalPlace', value: {mode: 'FOOD', stays}}));
  // Opening shop 2002 is what makes the place "here" for "this device", although the terminal
  // still belongs to 2001. As "elsewhere", the known second terminal would lead to "unseen".
  dispatch(actionsBranch.update({id: 2002, name: '', publicId: ''}));
  await meetTerminal(2002);
  const order = await acceptedAfter(57, {}, {businessId: 2002});
  await printTicketIfDue('this device', idsOf(order), order);
  expect(await outcomeOf(order)).toBe('print');
});

it.each([
  ['the list of shops', false],
  ['the orders of all branches', true],
])('the shop’s own terminal accepts before the one next door, while both show %s', async (_what, areLists) => {
  // The same address means the same pin, which makes the two shops neighbours. It has to be set
  // before the shops are loaded, or the app would still know the old address.
  const address = findBusiness(backend.world, 2001).businessInformation.contact.address;
  findBusiness(backend.world, 2002).businessInformation.contact.address = address;
  await loadShopsAt(backend, 'chain@example.com');
  dispatch(eventPrinter.setSunmiPrinterState(true));
  dispatch(actionsBranch.update({id: ALL_BRANCHES, name: '', publicId: ''}));
  const close = areLists ? markListOpen() : undefined;
  // Measures the delay for shop 2002 as if the terminal belonged to the given shop. For 2001, the
  // terminal still counts as one at 2002, since they are neighbours and all branches are open.
  const delayOfTerminalIn = (id: number) => {
    dispatch(eventStorage.updateStorage({key: 'terminalPlace', value: {mode: 'FOOD', stays: {FOOD: {id}}}}));
    return acceptDelayMs(2002, false);
  };
  const [own, nextDoor] = [2002, 2001].map(delayOfTerminalIn);
  // Without a printer, the same device stands for a phone.
  dispatch(eventPrinter.setSunmiPrinterState(false));
  const phone = acceptDelayMs(2002, false);
  close?.();
  // The own terminal's event may come a second later.
  expect(nextDoor).toBeGreaterThan(Number(own) + 1000);
  // The terminal next door still has to be faster than phones: the shop may have no terminal of its own.
  expect(nextDoor).toBeLessThan(phone / 2);
});

it('asks staff instead of printing, if they come back to the shop after the order was accepted', async () => {
  const order = await acceptedAfter(5);
  // The first call notes "unseen". That turns "here" into "late" in the second call, so staff are
  // asked; "here" alone would have printed the ticket.
  await printTicketIfDue('its kitchen', idsOf(order), order, 'elsewhere');
  await printTicketIfDue('its kitchen', idsOf(order), order, 'here');
  expect(await outcomeOf(order)).toBe('ask');
});

it.each(['READY_TO_PICK_UP', 'CANCELED_CUSTOMER'])('an order that is %s by now gets no ticket', async orderStatus => {
  // Changes only the copy that is passed on, since the decision goes by that order's status. With
  // a status that still needs cooking, this call would print.
  const order = {...(await acceptedAfter(5)), orderStatus};
  await printTicketIfDue('this device', idsOf(order), order, 'here');
  expect(await outcomeOf(order)).toBe('leave');
});

it('doesn’t ask staff about a ticket that is printed', async () => {
  const order = await acceptedAfter(5);
  // For "others" and "here", the table says "ask" as long as no other terminal is known. The
  // printed ticket overrules that.
  await recordPrintedOrder(order.id);
  await printTicketIfDue('others', idsOf(order), order, 'here');
  expect(await outcomeOf(order)).toBe('leave');
});

it('remembers the question about a ticket on the device until staff have read it', async () => {
  const order = await acceptedAfter(5);
  await printTicketIfDue('others', idsOf(order), order, 'here');
  expect((await readPendingTickets())[order.id]).toBe('others');
  getState().customAlert.buttons?.[0]?.onPress?.();
  // `onPress` gives nothing to wait for, so the storage is polled. A missing entry counts as
  // removed, too.
  await until(() => !stored.get('unseenOrders')?.includes(String(order.id)));
});

it('doesn’t print for another user who signs in while the device waits for its printer', async () => {
  dispatch(eventPrinter.setSunmiPrinterState(false));
  const order = await acceptedAfter(6);
  // Not awaited, so that the user changes while the call waits for a printer. It remembers the
  // first user at its start, and gives up before it notes a verdict, which leaves the record in
  // place.
  const seen = printTicketIfDue('nobody knows', idsOf(order), order, 'here');
  await loadShopsAt(backend, 'chain@example.com');
  dispatch(eventPrinter.setSunmiPrinterState(true));
  await seen;
  // The record stays on the device, for a user who has that shop.
  expect(await outcomeOf(order)).toBe('unseen');
});

it('remembers an order that staff accept here on the device while it waits for the printer', async () => {
  dispatch(eventPrinter.setSunmiPrinterState(false));
  const order = await acceptedAfter(6);
  const seen = printTicketIfDue('staff here', idsOf(order), order);
  // Proves that the record is stored before the printer appears. At the end the outcome is "print"
  // alone, so the record must be gone again by then.
  await until(() => Boolean(stored.get('unseenOrders')?.includes('staff here')));
  dispatch(eventPrinter.setSunmiPrinterState(true));
  await seen;
  expect(await outcomeOf(order)).toBe('print');
});

it.each([{customerType: 'CLOUD_KITCHEN'}, {customerType: 'PICKUP', orderSource: 'CLOUD_KITCHEN'}])(
  'an order of a cloud kitchen is printed by its kitchen, whoever accepts the order (%j)',
  async of => {
    // Five seconds lies within the span of the unanswered request, where another order would get
    // "nobody knows". The kitchen takes precedence over that.
    const order = {...(await acceptedAfter(5, lost)), ...of};
    expect([getStaffAccepter(order), inferAccepter(order), inferAccepter(order, 'server')]).toEqual(
      Array(3).fill('its kitchen'),
    );
  },
);

// The expected places follow the order of the calls below. Only the first and the third differ
// between the modes: a cloud kitchen doesn't count as "here" just because its order was accepted
// on this device.
it.each([
  ['FOOD', ['here', 'elsewhere', 'here', 'here', 'late', 'elsewhere']],
  ['CLOUD_KITCHEN', ['elsewhere', 'elsewhere', 'late', 'here', 'late', 'elsewhere']],
])(
  'a device is "here" where staff accept the order or look at its shop, except for cloud kitchens (%s: %j)',
  async (uiMode, expected) => {
    for (const id of [2001, 2002]) findBusiness(backend.world, id).businessInformation.uiMode = uiMode as 'FOOD';
    await loadShopsAt(backend, 'chain@example.com');
    const mode = uiMode as 'FOOD';
    // The terminal's branch is stored by mode, so the mode of the app and the key in `stays` have
    // to be the same.
    dispatch(eventBusinessType.setBusinessType(mode));
    dispatch(eventStorage.updateStorage({key: 'terminalPlace', value: {mode, stays: {[mode]: {id: 2001}}}}));
    dispatch(actionsBranch.update({id: 2001, name: '', publicId: ''}));
    // Asked while 2001 is open, so shop 2002 is "here" only through the staff's acceptance.
    const places = [getDevicePlace(2002, 'staff here')];
    dispatch(actionsBranch.update({id: 2002, name: '', publicId: ''}));
    // Staff look at the shop's home, not at its orders.
    places.push(getDevicePlace(2002, 'others'));
    const close = markListOpen();
    // With the list open, 2002 is "late" for "others", while 2001 is "here" as the terminal's own
    // branch, though staff look at 2002.
    places.push(
      getDevicePlace(2002, 'this device'),
      getDevicePlace(2001, 'its kitchen'),
      getDevicePlace(2002, 'others'),
    );
    // An open list doesn't help a shop that isn't the open branch, so 2003 is "elsewhere".
    places.push(getDevicePlace(2003, 'others'));
    close?.();
    expect(places).toEqual(expected);
  },
);
