import {store} from '@/app/store';
import {plugged, sunmiPrinter} from '@/device/printers/index.memory';
import {stored} from '@/device/storage/index.memory';
import {forgetAtSignOut, note} from '@/shared/orders/knownOrders';
import {hasOtherTerminal, noticeTerminal} from '@/shared/orders/seenOrders';
import {recordPrintedOrder} from '@/shared/printing/printedOrders';
import {eventPrinter} from '@/shared/printing/state/printer';
import {actionsBranch} from '@/store/operations/branch';
import {backend, runBackend} from '@/testing/backend';
import {loadShopsAt, startOverAt} from '@/testing/session';
import {accept, customerOrders} from '../../../../backend/world/orders';
import {loadOrder} from './loadOrder';
import {isTicketDue} from './ticketDue';

const {dispatch, getState} = store;
const businessId = 1001;

runBackend();
beforeEach(async () => {
  // What the device knows goes with the user. The world begins anew, with the same ids.
  dispatch({type: 'RESET'});
  forgetAtSignOut();
  stored.clear();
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

const now = Date.now() - 30_000;
const lost = {since: now, askedAt: now, unanswered: now + 5000};
it.each<[string, boolean, number, Known, boolean, 'printed' | 'asked' | 'silent']>([
  // After an outage, or a restart.
  ['a phone, which had left it to terminals', false, 11, {}, false, 'printed'],
  ['a phone, though there is another terminal', true, 61, {}, false, 'asked'],
  ['another terminal', false, 1, {}, false, 'silent'],
  ['a person, maybe at another terminal', false, 6, {}, false, 'asked'],
  ['staff on a phone, or another terminal a little late', true, 30, {}, false, 'asked'],
  ['whoever was faster than this terminal, which was there', false, 20, {arrival: 'event'}, false, 'asked'],
  ['a phone, while this terminal was away', false, 20, {arrival: 'event', since: now - 30_000}, false, 'printed'],
  // This one has asked, too.
  ['this terminal, whose answer got lost', false, 1, lost, false, 'printed'],
  ['this terminal, before it started anew', false, 20, {...lost, unanswered: Date.now()}, false, 'printed'],
  ['either of two terminals', true, 1, lost, false, 'asked'],
  ['somebody a moment before this terminal', false, 1, {}, true, 'asked'],
  ['the other terminal a moment before this one', true, 1, {}, true, 'silent'],
  ['an earlier request of this terminal', false, 1, lost, true, 'printed'],
])(
  'an order that was accepted by %s (others known: %s, after %i s)',
  async (_by, isKnown, delay, known, isRefused, expected) => {
    if (isKnown) await noticeTerminal(businessId, true);
    const order = await acceptedAfter(delay, known);
    const ids = {orderId: order.id, businessId};
    const isDue = await isTicketDue(ids, order, isRefused);
    const isAsked = String(getState().customAlert.message).includes(String(order.id));
    expect(isDue ? 'printed' : isAsked ? 'asked' : 'silent').toBe(expected);
  },
);

it.each<[string, boolean, Parameters<typeof acceptedAfter>[2], {unanswered?: number; orderStatus?: string}]>([
  ['that prints when its kitchen begins', false, {customerType: 'CLOUD_KITCHEN'}, {}],
  ['of a branch that the lists here do not show', false, {businessId: 2002}, {}],
  ['of such a branch that this device has asked for', true, {businessId: 2002}, lost],
  ['that is ready by now', false, {}, {...lost, orderStatus: 'READY_TO_PICK_UP'}],
  ['that is cancelled by now', false, {}, {...lost, orderStatus: 'CANCELED_CUSTOMER'}],
])('an order %s is printed here: %s', async (_which, expected, wanted, {orderStatus = 'IN_PROGRESS', ...known}) => {
  await loadShopsAt(backend, 'chain@example.com');
  dispatch(actionsBranch.update({id: 2001, name: '', publicId: ''}));
  dispatch(eventPrinter.setSunmiPrinterState(true));
  const order = await acceptedAfter(3, known, {businessId: 2001, ...wanted});
  const ids = {orderId: order.id, businessId: order.restaurantId};
  expect(await isTicketDue(ids, {...order, orderStatus})).toBe(expected);
  expect(getState().customAlert.message).toBeUndefined();
});

it('asks nobody who signs in while it waits for the printer', async () => {
  dispatch(eventPrinter.setSunmiPrinterState(false));
  const order = await acceptedAfter(6);
  const isDue = isTicketDue({orderId: order.id, businessId}, order);
  await loadShopsAt(backend, 'chain@example.com');
  dispatch(eventPrinter.setSunmiPrinterState(true));
  expect([await isDue, getState().customAlert.message]).toEqual([false, undefined]);
});

it('is not printed anew, and a terminal is not taken for another one by what it has asked for itself', async () => {
  const order = await acceptedAfter(1, lost);
  const ids = {orderId: order.id, businessId};
  expect([await isTicketDue(ids, order), await isTicketDue(ids, order)]).toEqual([true, true]);
  await recordPrintedOrder(order.id);
  expect([await isTicketDue(ids, order), await hasOtherTerminal(businessId)]).toEqual([false, false]);
});
