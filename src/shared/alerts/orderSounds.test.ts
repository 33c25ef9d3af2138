/*
 * Checks when the sound for new orders starts, pauses and ends, using a fake clock that also moves
 * `performance.now()`. The store, the known orders and the variables of `orderSounds` outlive a
 * single test. So `beforeEach` first ends the ringing of orders 1 to 8, and a test with a higher
 * id has to extend that loop.
 */
import {store} from '@/app/store';
import {sounding} from '@/device/sound/index.memory';
import {eventApiToken} from '@/services/api/state/apiToken';
import {note, ringingOrders} from '@/shared/orders/knownOrders';
import {eventPrinter} from '@/shared/printing/state/printer';
import {
  acknowledgeRingingOrders,
  dontRingFor,
  noteAccepted,
  noteStaffReturn,
  pauseForStaff,
  pauseRinging,
  playCreateOrderSound,
  resumeRinging,
  stopAllSound,
} from './orderSounds';

const orderOf = (orderId: number) => ({orderId, businessId: 1});
/**
 * Resets `isAttended`, since an earlier test may have noted staff at the same order, and an
 * accepted order would then stop too early.
 */
function startAlert(orderId: number, times: 'on' | 'once' = 'on') {
  note(orderOf(orderId), {isAttended: false});
  playCreateOrderSound({numberOfloop: times === 'on' ? -1 : 0, order: orderOf(orderId)});
}
const waitSeconds = (seconds: number) => jest.advanceTimersByTime(seconds * 1000);
const isSounding = () => sounding.size > 0;

beforeAll(() => store.dispatch(eventApiToken.setToken({accessToken: 'a', expiresAt: 4e9})));
beforeEach(() => {
  jest.useFakeTimers();
  for (let orderId = 1; orderId < 9; orderId++) dontRingFor(orderId);
  stopAllSound();
  // Lets the 30-second pause from `stopAllSound` run out while nothing rings. Otherwise its timer
  // would still be pending when the test begins.
  waitSeconds(60);
});
afterEach(() => void jest.useRealTimers());

it('an order rings again 30 seconds after staff last opened a page, or as soon as they leave the page', () => {
  startAlert(1);
  pauseForStaff();
  waitSeconds(20);
  pauseForStaff();
  // The second pause replaced the timer of the first. It began at 20 seconds and ends at 50, so at
  // 49 the order is still silent.
  waitSeconds(29);
  expect(isSounding()).toBe(false);
  waitSeconds(1);
  expect(isSounding()).toBe(true);
  pauseForStaff();
  resumeRinging();
  waitSeconds(3600);
  expect(isSounding()).toBe(true);
});

it('an order that rings once is heard for 20 seconds in total, even if staff open pages meanwhile', () => {
  startAlert(1, 'once');
  waitSeconds(1);
  pauseForStaff();
  resumeRinging();
  waitSeconds(10);
  expect(isSounding()).toBe(true);
  pauseForStaff();
  waitSeconds(30);
  expect(isSounding()).toBe(true);
  // Pauses don't count as heard: 1 + 10 seconds were played before, which leaves 20 - 11 = 9.
  waitSeconds(9);
  expect(isSounding()).toBe(false);
  pauseForStaff();
  resumeRinging();
  expect(isSounding()).toBe(false);
});

it('the sound of an order that rings once is not stopped, since a phone call may have delayed it', () => {
  startAlert(1, 'once');
  waitSeconds(60);
  expect(isSounding()).toBe(true);
  sounding.clear();
  resumeRinging();
  expect(isSounding()).toBe(false);
});

it('the sound ends after 20 seconds when only orders are left that ring once', () => {
  startAlert(1, 'once');
  startAlert(2);
  waitSeconds(19);
  startAlert(3, 'once');
  // Order 2 made the present round a repeating one, which doesn't end by itself. `endRound` has to
  // stop it, 20 seconds after order 3 began the round.
  dontRingFor(2);
  waitSeconds(19);
  expect(isSounding()).toBe(true);
  waitSeconds(1);
  expect(isSounding()).toBe(false);
});

it('an order stops ringing when the time to accept it is over, without any event', () => {
  // The limit is only checked when a round ends. At 300 seconds it isn't over yet, but at 320 it
  // is.
  note(orderOf(1), {acceptBefore: performance.now() + 315_000});
  startAlert(1);
  waitSeconds(300);
  expect(isSounding()).toBe(true);
  waitSeconds(30);
  expect(isSounding()).toBe(false);
});

it.each([
  ['is accepted', {isAccepted: true}, false],
  ['is not known to be accepted', {}, true],
  ['is accepted, and has an addition', {isAccepted: true, addedItems: 'event'}, true],
] as const)(
  'an order that %s: whether it rings again 30 seconds after staff return to the app',
  (_, known, isHeard) => {
    // The rows share order 4, so the values of the row before are cleared first, and `known` then
    // overrides them.
    note(orderOf(4), {addedItems: undefined, isAccepted: undefined, ...known});
    startAlert(4);
    noteStaffReturn();
    expect(isSounding()).toBe(false);
    waitSeconds(30);
    expect(isSounding()).toBe(isHeard);
  },
);

it('an accepted order rings until staff return to the app, and an order that is accepted later stops at once', () => {
  for (const orderId of [7, 8]) startAlert(orderId);
  noteAccepted(orderOf(7));
  expect(ringingOrders()).toHaveLength(2);
  noteStaffReturn();
  // The return has marked order 8 as attended, so acceptance was the last condition missing.
  noteAccepted(orderOf(8));
  expect(ringingOrders()).toEqual([]);
});

it.each([true, false])(
  'a press on any order ends the ringing of accepted orders only if there is a printer (%s)',
  hasPrinter => {
    store.dispatch(eventPrinter.setSunmiPrinterState(hasPrinter));
    for (const orderId of [5, 6]) startAlert(orderId);
    noteAccepted(orderOf(6));
    acknowledgeRingingOrders();
    expect(ringingOrders().map(({orderId}) => orderId)).toEqual(hasPrinter ? [5] : [5, 6]);
    // A press doesn't pause the sound: during a rush, staff press all the time.
    expect(isSounding()).toBe(true);
    // The store is shared, so a printer left here would change what `pauseForStaff` does in later
    // tests.
    store.dispatch(eventPrinter.setSunmiPrinterState(false));
  },
);

it('an order rings again after the sound of a push message', () => {
  startAlert(1);
  // As long as `ORDER_SOUND_MS`. With the default pause of 30 seconds, the order would still be
  // silent at 20.
  pauseRinging(20_000);
  waitSeconds(20);
  expect(isSounding()).toBe(true);
});
