import {store} from '@/app/store';
import {papers, plugged, sunmiPrinter} from '@/device/printers/index.memory';
import {stored} from '@/device/storage/index.memory';
import {forgetAtSignOut, knownOrder, note} from '@/shared/orders/knownOrders';
import {type Accepter, noticeTerminal, readUnseen} from '@/shared/orders/seenOrders';
import {recordPrintedOrder} from '@/shared/printing/printedOrders';
import {eventPrinter} from '@/shared/printing/state/printer';
import {actionsBranch} from '@/store/operations/branch';
import {eventStorage} from '@/store/state/storage';
import {backend, runBackend} from '@/testing/backend';
import {loadShopsAt, startOverAt} from '@/testing/session';
import {until} from '@/testing/waiting';
import {accept, customerOrders} from '../../../../backend/world/orders';
import {loadOrder} from './loadOrder';
import {accepterOf, seeToTicket} from './ticketDue';

const {dispatch, getState} = store;
const businessId = 1001;

runBackend();
beforeEach(async () => {
  // What the device knows goes with the user. The world begins anew, with the same ids.
  dispatch({type: 'RESET'});
  forgetAtSignOut();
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
  order.placedTime = known.since ?? Date.now() - seconds * 1000;
  order.acceptedTime = order.placedTime + seconds * 1000;
  note({orderId: order.id, businessId: order.businessId}, {since: order.placedTime, ...known});
  const loaded = await loadOrder({orderId: order.id, businessId: order.businessId});
  if (!loaded) throw new Error('No order');
  return loaded;
}

type Order = Awaited<ReturnType<typeof acceptedAfter>>;
const idsOf = ({id, restaurantId}: Order) => ({orderId: id, businessId: restaurantId});

/** What has become of its ticket, as staff and a later run of the app find it. */
async function outcomeOf({id}: Order) {
  const isAsked = String(getState().customAlert.message).includes(String(id));
  const isUnseen = (await readUnseen())[id] && !isAsked;
  const outcomes = [papers.length > 0 && 'print', isAsked && 'ask', isUnseen && 'unseen'];
  return outcomes.filter(Boolean).join(' and ') || 'leave';
}

/** In each place: where the shop has no other terminal, and where it has one. */
const table: [by: Accepter, here: string, back: string, elsewhere: string][] = [
  ['staff here', 'print/print', 'ask/ask', 'print/print'],
  ['this device', 'print/print', 'ask/ask', 'print/unseen'],
  ['maybe this device', 'print/ask', 'ask/ask', 'print/unseen'],
  ['a phone', 'print/ask', 'ask/ask', 'unseen/unseen'],
  ['a faster device', 'ask/leave', 'ask/leave', 'unseen/unseen'],
  ['nobody knows', 'ask/ask', 'ask/ask', 'unseen/unseen'],
  ['staff elsewhere', 'leave/leave', 'leave/leave', 'leave/leave'],
  ['the server', 'print/print', 'ask/ask', 'unseen/unseen'],
  ['its kitchen', 'print/print', 'ask/leave', 'unseen/unseen'],
];
const cells = table.flatMap(([by, ...places]) =>
  (['here', 'back', 'elsewhere'] as const).flatMap((place, column) =>
    [false, true].map(hasOther => [by, place, hasOther, places[column]?.split('/')[Number(hasOther)] ?? ''] as const),
  ),
);
it.each(cells)('accepted by %s, staff %s, another terminal: %s: %s', async (by, place, hasOther, expected) => {
  if (hasOther) await noticeTerminal(businessId, true);
  const order = await acceptedAfter(5);
  await seeToTicket(by, idsOf(order), order, place);
  expect(await outcomeOf(order)).toBe(expected);
  // Another road tells of it, too.
  await seeToTicket('the server', idsOf(order), order, 'elsewhere');
  expect(await outcomeOf(order)).toBe(expected);
});

const now = Date.now() - 30_000;
const lost = {since: now, unanswered: {since: now, until: now + 5000}};
const restarted = {since: now, unanswered: {since: 0, until: Date.now()}};
it.each<[Accepter, string, Parameters<typeof accepterOf>[1], number, Known]>([
  ['a phone', 'it had left it to this terminal, which was away', 'device', 61, {}],
  ['a phone', 'the same, though it had rung here', 'device', 65, {arrival: 'event', since: now - 60_000}],
  ['nobody knows', 'this terminal was there, and would have been faster', 'device', 65, {arrival: 'event'}],
  ['nobody knows', 'people are as fast, maybe at another terminal', 'device', 6, {}],
  ['nobody knows', 'so is a terminal that has not learnt of this one', 'device', 11, {}],
  ['a faster device', 'only terminals are as fast', 'device', 1, {}],
  ['maybe this device', 'its answer got lost', 'device', 1, lost],
  ['maybe this device', 'the same, before it started anew', 'device', 20, restarted],
  ['a phone', 'it was accepted long after the lost answer', 'device', 65, lost],
  ['staff elsewhere', 'the shop leaves it to them', 'staff', 1, {}],
  ['the server', 'the shop leaves it to the server', 'server', 1, {}],
])('%s has accepted it: %s', async (expected, _why, acceptedBy, delay, known) => {
  // Its event compares the clocks.
  await acceptedAfter(0, {arrival: 'event'});
  expect(accepterOf(await acceptedAfter(delay, known), acceptedBy)).toBe(expected);
});

it('comes out at a terminal that was carried to the shop, though its own one is known', async () => {
  await loadShopsAt(backend, 'chain@example.com');
  dispatch(eventPrinter.setSunmiPrinterState(true));
  const stays = {FOOD: {id: 2001, shownFor: 900_000}};
  dispatch(eventStorage.updateStorage({key: 'terminalPlace', value: {mode: 'FOOD', stays}}));
  dispatch(actionsBranch.update({id: 2002, name: '', publicId: ''}));
  await noticeTerminal(2002, true);
  const order = await acceptedAfter(57, {}, {businessId: 2002});
  await seeToTicket('this device', idsOf(order), order);
  expect(await outcomeOf(order)).toBe('print');
});

it('is not printed by a road that comes late, once staff are back', async () => {
  const order = await acceptedAfter(5);
  await seeToTicket('its kitchen', idsOf(order), order, 'elsewhere');
  await seeToTicket('its kitchen', idsOf(order), order, 'here');
  expect(await outcomeOf(order)).toBe('ask');
});

it('is asked for by who has accepted it, though its kitchen has begun since', async () => {
  await noticeTerminal(businessId, true);
  const order = await acceptedAfter(61);
  await seeToTicket('this device', idsOf(order), order, 'elsewhere');
  await seeToTicket('its kitchen', idsOf(order), order, 'elsewhere');
  expect((await readUnseen())[order.id]).toBe('this device');
});

it.each(['READY_TO_PICK_UP', 'CANCELED_CUSTOMER'])('is left when the order is %s by now', async orderStatus => {
  const order = {...(await acceptedAfter(5)), orderStatus};
  await seeToTicket('this device', idsOf(order), order, 'here');
  expect(await outcomeOf(order)).toBe('leave');
});

it('is not asked for when it is out', async () => {
  const order = await acceptedAfter(5);
  await recordPrintedOrder(order.id);
  await seeToTicket('nobody knows', idsOf(order), order, 'here');
  expect(await outcomeOf(order)).toBe('leave');
});

it('is asked for after a restart, too, until staff have read the question', async () => {
  const order = await acceptedAfter(5);
  await seeToTicket('nobody knows', idsOf(order), order, 'here');
  expect((await readUnseen())[order.id]).toBe('nobody knows');
  getState().customAlert.buttons?.[0]?.onPress?.();
  await until(() => !stored.get('unseenOrders')?.includes(String(order.id)));
});

it('is no concern of who signs in while the device waits for its printer', async () => {
  dispatch(eventPrinter.setSunmiPrinterState(false));
  const order = await acceptedAfter(6);
  const seen = seeToTicket('nobody knows', idsOf(order), order, 'here');
  await loadShopsAt(backend, 'chain@example.com');
  dispatch(eventPrinter.setSunmiPrinterState(true));
  await seen;
  expect(await outcomeOf(order)).toBe('leave');
});

it('is on the device while the one that staff have pressed for waits for the printer', async () => {
  dispatch(eventPrinter.setSunmiPrinterState(false));
  const order = await acceptedAfter(6);
  const seen = seeToTicket('staff here', idsOf(order), order);
  await until(() => Boolean(stored.get('unseenOrders')?.includes('staff here')));
  dispatch(eventPrinter.setSunmiPrinterState(true));
  await seen;
  expect(await outcomeOf(order)).toBe('print');
});

it.each([{customerType: 'CLOUD_KITCHEN'}, {customerType: 'PICKUP', orderSource: 'CLOUD_KITCHEN'}])(
  'is a kitchen’s own though staff accept the order where a restaurant is shown: they are asked for it (%j)',
  async of => {
    await loadShopsAt(backend, 'chain@example.com');
    dispatch(actionsBranch.update({id: 2001, name: '', publicId: ''}));
    dispatch(eventPrinter.setSunmiPrinterState(true));
    const order = {...(await acceptedAfter(5, {}, {businessId: 2002})), ...of};
    await seeToTicket('staff here', idsOf(order), order);
    expect([await outcomeOf(order), knownOrder(order.id).acceptedBy]).toEqual(['ask', 'its kitchen']);
  },
);

it('may be missing in another kitchen, for which this device has accepted the order without an answer', async () => {
  await loadShopsAt(backend, 'chain@example.com');
  const known = {unanswered: {since: 0, until: Number.POSITIVE_INFINITY}};
  const order = {...(await acceptedAfter(5, known, {businessId: 2002})), customerType: 'CLOUD_KITCHEN'};
  const accepters = [2001, 2002].map(id => {
    dispatch(actionsBranch.update({id, name: '', publicId: ''}));
    return accepterOf(order);
  });
  expect(accepters).toEqual(['maybe this device', 'its kitchen']);
});
