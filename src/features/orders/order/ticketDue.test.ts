import {store} from '@/app/store';
import {papers, plugged, sunmiPrinter} from '@/device/printers/index.memory';
import {stored} from '@/device/storage/index.memory';
import {lookAtList} from '@/features/orders/inbox/currentLists';
import {note} from '@/shared/orders/knownOrders';
import {type Accepter, hasOtherTerminal, noticeTerminal, readPendingTickets} from '@/shared/orders/seenOrders';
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
import {loadOrder} from './loadOrder';
import {acceptDelayMs, byStaff, getDevicePlace, inferAccepter, printTicketIfDue} from './ticketDue';

const {dispatch, getState} = store;
const businessId = 1001;

runBackend();
beforeEach(async () => {
  stored.clear();
  papers.length = 0;
  await startOverAt(backend, {situation: 'quiet-morning'});
  plugged.sunmi = sunmiPrinter();
  dispatch(eventPrinter.setSunmiPrinterState(true));
});

type Known = Parameters<typeof note>[1];

/** An order that somebody has accepted so long after it was placed, in seconds. `known`: what the device knows by then. */
async function acceptedAfter(
  seconds: number,
  known: Known = {},
  wanted: Partial<Parameters<typeof customerOrders>[1]> = {},
) {
  const order = customerOrders(backend.world, {businessId, ...wanted});
  accept(backend.world, order.id, null);
  order.placedTime = Date.now() - seconds * 1000;
  order.acceptedTime = order.placedTime + seconds * 1000;
  note({orderId: order.id, businessId: order.businessId}, known);
  const loaded = await loadOrder({orderId: order.id, businessId: order.businessId});
  if (!loaded) throw new Error('No order');
  return loaded;
}

type Order = Awaited<ReturnType<typeof acceptedAfter>>;
const idsOf = ({id, restaurantId}: Order) => ({orderId: id, businessId: restaurantId});

/** What has become of its ticket, as staff and a later run of the app find it. */
async function outcomeOf({id}: Order) {
  const isAsked = String(getState().customAlert.message).includes(String(id));
  const isUnseen = (await readPendingTickets())[id] && !isAsked;
  const outcomes = [papers.length > 0 && 'print', isAsked && 'ask', isUnseen && 'unseen'];
  return outcomes.filter(Boolean).join(' and ') || 'leave';
}

/** Once may be an accident. */
async function meetTerminal(id: number) {
  await noticeTerminal(id);
  expect(await hasOtherTerminal(id)).toBe(false);
  await noticeTerminal(id);
}

/** In each place: where the shop has no other terminal, and where it has one. */
const table: [by: Accepter, here: string, late: string, elsewhere: string][] = [
  ['staff here', 'print/print', 'ask/ask', 'ask/ask'],
  ['this device', 'print/print', 'ask/ask', 'print/unseen'],
  ['the server', 'print/print', 'ask/ask', 'unseen/unseen'],
  ['its kitchen', 'print/print', 'ask/unseen', 'unseen/unseen'],
  ['nobody knows', 'print/ask', 'ask/ask', 'unseen/unseen'],
  ['others', 'ask/leave', 'ask/leave', 'leave/leave'],
  ['staff elsewhere', 'leave/leave', 'leave/leave', 'leave/leave'],
];
const cells = table.flatMap(([by, ...places]) =>
  (['here', 'late', 'elsewhere'] as const).flatMap((place, column) =>
    [false, true].map(hasOther => [by, place, hasOther, places[column]?.split('/')[Number(hasOther)] ?? ''] as const),
  ),
);
it.each(cells)('accepted by %s, staff %s, another terminal: %s: %s', async (by, place, hasOther, expected) => {
  if (hasOther) await meetTerminal(businessId);
  const order = await acceptedAfter(5);
  await printTicketIfDue(by, idsOf(order), order, place);
  expect(await outcomeOf(order)).toBe(expected);
  // Another road tells of it, too.
  await printTicketIfDue('the server', idsOf(order), order, 'elsewhere');
  expect(await outcomeOf(order)).toBe(expected);
});

const lost = {unanswered: {since: 3000, until: 8000}};
it.each<[Accepter, string, Parameters<typeof inferAccepter>[1], number, Known]>([
  ['others', 'people are as fast, maybe at another terminal', 'device', 6, {}],
  ['others', 'a neighbour’s terminal, which has printed it', 'device', 50, {}],
  ['nobody knows', 'whoever knew of this terminal had left it the order, and has no paper', 'device', 58, {}],
  ['nobody knows', 'an answer to this device got lost', 'device', 6, lost],
  ['others', 'it was accepted long after the lost answer', 'device', 20, lost],
  ['others', 'it was accepted before this device has asked', 'device', 2, lost],
  ['nobody knows', 'it was asked at once, but had heard of the order late', 'device', 20, {...lost, arrival: 'event'}],
  ['staff elsewhere', 'the shop leaves it to them', 'staff', 1, {}],
  ['the server', 'the shop leaves it to the server', 'server', 1, {}],
])('%s: %s', async (expected, _why, acceptedBy, delay, known) => {
  expect(inferAccepter(await acceptedAfter(delay, known), acceptedBy)).toBe(expected);
});

it('comes out at a terminal that was carried to the shop, though its own one is known', async () => {
  await loadShopsAt(backend, 'chain@example.com');
  dispatch(eventPrinter.setSunmiPrinterState(true));
  const stays = {FOOD: {id: 2001}};
  dispatch(eventStorage.updateStorage({key: 'terminalPlace', value: {mode: 'FOOD', stays}}));
  dispatch(actionsBranch.update({id: 2002, name: '', publicId: ''}));
  await meetTerminal(2002);
  const order = await acceptedAfter(57, {}, {businessId: 2002});
  await printTicketIfDue('this device', idsOf(order), order);
  expect(await outcomeOf(order)).toBe('print');
});

it.each([
  ['the list of shops', false],
  ['the orders of all branches', true],
])('is left to its own shop’s terminal first, not to that next door, while both show %s', async (_what, areLists) => {
  const address = findBusiness(backend.world, 2001).businessInformation.contact.address;
  findBusiness(backend.world, 2002).businessInformation.contact.address = address;
  await loadShopsAt(backend, 'chain@example.com');
  dispatch(eventPrinter.setSunmiPrinterState(true));
  dispatch(actionsBranch.update({id: ALL_BRANCHES, name: '', publicId: ''}));
  const close = areLists ? lookAtList() : undefined;
  const turnOfTerminalIn = (id: number) => {
    dispatch(eventStorage.updateStorage({key: 'terminalPlace', value: {mode: 'FOOD', stays: {FOOD: {id}}}}));
    return acceptDelayMs(2002, false);
  };
  const [own, nextDoor] = [2002, 2001].map(turnOfTerminalIn);
  dispatch(eventPrinter.setSunmiPrinterState(false));
  const phone = acceptDelayMs(2002, false);
  close?.();
  // It may hear of the order a second later.
  expect(nextDoor).toBeGreaterThan(Number(own) + 1000);
  // The shop may have no terminal but that next door.
  expect(nextDoor).toBeLessThan(phone / 2);
});

it('is not printed by a road that comes late, once staff are back', async () => {
  const order = await acceptedAfter(5);
  await printTicketIfDue('its kitchen', idsOf(order), order, 'elsewhere');
  await printTicketIfDue('its kitchen', idsOf(order), order, 'here');
  expect(await outcomeOf(order)).toBe('ask');
});

it.each(['READY_TO_PICK_UP', 'CANCELED_CUSTOMER'])('is left when the order is %s by now', async orderStatus => {
  const order = {...(await acceptedAfter(5)), orderStatus};
  await printTicketIfDue('this device', idsOf(order), order, 'here');
  expect(await outcomeOf(order)).toBe('leave');
});

it('is not asked for when it is out', async () => {
  const order = await acceptedAfter(5);
  await recordPrintedOrder(order.id);
  await printTicketIfDue('others', idsOf(order), order, 'here');
  expect(await outcomeOf(order)).toBe('leave');
});

it('is asked for after a restart, too, until staff have read the question', async () => {
  const order = await acceptedAfter(5);
  await printTicketIfDue('others', idsOf(order), order, 'here');
  expect((await readPendingTickets())[order.id]).toBe('others');
  getState().customAlert.buttons?.[0]?.onPress?.();
  await until(() => !stored.get('unseenOrders')?.includes(String(order.id)));
});

it('is no concern of who signs in while the device waits for its printer', async () => {
  dispatch(eventPrinter.setSunmiPrinterState(false));
  const order = await acceptedAfter(6);
  const seen = printTicketIfDue('nobody knows', idsOf(order), order, 'here');
  await loadShopsAt(backend, 'chain@example.com');
  dispatch(eventPrinter.setSunmiPrinterState(true));
  await seen;
  // It waits for who has that shop.
  expect(await outcomeOf(order)).toBe('unseen');
});

it('is on the device while the one that staff have pressed for waits for the printer', async () => {
  dispatch(eventPrinter.setSunmiPrinterState(false));
  const order = await acceptedAfter(6);
  const seen = printTicketIfDue('staff here', idsOf(order), order);
  await until(() => Boolean(stored.get('unseenOrders')?.includes('staff here')));
  dispatch(eventPrinter.setSunmiPrinterState(true));
  await seen;
  expect(await outcomeOf(order)).toBe('print');
});

it.each([{customerType: 'CLOUD_KITCHEN'}, {customerType: 'PICKUP', orderSource: 'CLOUD_KITCHEN'}])(
  'is a kitchen’s own, whoever accepts the order (%j)',
  async of => {
    const order = {...(await acceptedAfter(5, lost)), ...of};
    expect([byStaff(order), inferAccepter(order), inferAccepter(order, 'server')]).toEqual(
      Array(3).fill('its kitchen'),
    );
  },
);

it.each([
  ['FOOD', ['here', 'elsewhere', 'here', 'here', 'late', 'elsewhere']],
  ['CLOUD_KITCHEN', ['elsewhere', 'elsewhere', 'late', 'here', 'late', 'elsewhere']],
])(
  'comes out where staff accept it, and where they look at its shop, but for kitchens (%s: %j)',
  async (uiMode, expected) => {
    for (const id of [2001, 2002]) findBusiness(backend.world, id).businessInformation.uiMode = uiMode as 'FOOD';
    await loadShopsAt(backend, 'chain@example.com');
    const mode = uiMode as 'FOOD';
    dispatch(eventBusinessType.setBusinessType(mode));
    dispatch(eventStorage.updateStorage({key: 'terminalPlace', value: {mode, stays: {[mode]: {id: 2001}}}}));
    dispatch(actionsBranch.update({id: 2001, name: '', publicId: ''}));
    const places = [getDevicePlace(2002, 'staff here')];
    dispatch(actionsBranch.update({id: 2002, name: '', publicId: ''}));
    // Staff only visit its home.
    places.push(getDevicePlace(2002, 'others'));
    const close = lookAtList();
    places.push(
      getDevicePlace(2002, 'this device'),
      getDevicePlace(2001, 'its kitchen'),
      getDevicePlace(2002, 'others'),
    );
    places.push(getDevicePlace(2003, 'others'));
    close?.();
    expect(places).toEqual(expected);
  },
);
