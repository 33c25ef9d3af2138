import {store} from '@/app/store';
import {sounding} from '@/device/sound/index.memory';
import {eventApiToken} from '@/services/api/state/apiToken';
import {note, ringingOrders} from '@/shared/orders/knownOrders';
import {eventPrinter} from '@/shared/printing/state/printer';
import {
  acknowledgeRingingOrders,
  dontRingFor,
  noteAccepted,
  pauseForStaff,
  pauseRinging,
  playCreateOrderSound,
  resumeRinging,
  returnToStaff,
  stopAllSound,
} from './orderSounds';

const orderOf = (orderId: number) => ({orderId, businessId: 1});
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
  waitSeconds(60);
});
afterEach(() => void jest.useRealTimers());

it('rings on half a minute after staff have last looked at something, or when they leave it', () => {
  startAlert(1);
  pauseForStaff();
  waitSeconds(20);
  pauseForStaff();
  waitSeconds(29);
  expect(isSounding()).toBe(false);
  waitSeconds(1);
  expect(isSounding()).toBe(true);
  pauseForStaff();
  resumeRinging();
  waitSeconds(3600);
  expect(isSounding()).toBe(true);
});

it('that rings once is heard for 20 seconds in all, however often staff look at something else', () => {
  startAlert(1, 'once');
  waitSeconds(1);
  pauseForStaff();
  resumeRinging();
  waitSeconds(10);
  expect(isSounding()).toBe(true);
  pauseForStaff();
  waitSeconds(30);
  expect(isSounding()).toBe(true);
  waitSeconds(9);
  expect(isSounding()).toBe(false);
  pauseForStaff();
  resumeRinging();
  expect(isSounding()).toBe(false);
});

it('that rings once is left to its end: a telephone call may have kept it back', () => {
  startAlert(1, 'once');
  waitSeconds(60);
  expect(isSounding()).toBe(true);
  sounding.clear();
  resumeRinging();
  expect(isSounding()).toBe(false);
});

it('ends after 20 seconds when the last that rings on is over, and another one rings once', () => {
  startAlert(1, 'once');
  startAlert(2);
  waitSeconds(19);
  startAlert(3, 'once');
  dontRingFor(2);
  waitSeconds(19);
  expect(isSounding()).toBe(true);
  waitSeconds(1);
  expect(isSounding()).toBe(false);
});

it('stops when the time to accept it is over, though nobody tells so', () => {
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
  'an order that %s: when staff come back to the app, what they hear half a minute later',
  (_, known, isHeard) => {
    note(orderOf(4), {addedItems: undefined, isAccepted: undefined, ...known});
    startAlert(4);
    returnToStaff();
    expect(isSounding()).toBe(false);
    waitSeconds(30);
    expect(isSounding()).toBe(isHeard);
  },
);

it('is over when staff were there, and it is accepted after that, but not when only others have come', () => {
  for (const orderId of [7, 8]) startAlert(orderId);
  noteAccepted(orderOf(7));
  expect(ringingOrders()).toHaveLength(2);
  returnToStaff();
  noteAccepted(orderOf(8));
  expect(ringingOrders()).toEqual([]);
});

it.each([true, false])(
  'what is accepted is over with any press on an order where there is a printer (%s)',
  hasPrinter => {
    store.dispatch(eventPrinter.setSunmiPrinterState(hasPrinter));
    for (const orderId of [5, 6]) startAlert(orderId);
    noteAccepted(orderOf(6));
    acknowledgeRingingOrders();
    expect(ringingOrders().map(({orderId}) => orderId)).toEqual(hasPrinter ? [5] : [5, 6]);
    // A press makes no pause: in a rush one follows the other.
    expect(isSounding()).toBe(true);
    store.dispatch(eventPrinter.setSunmiPrinterState(false));
  },
);

it('goes on after what the system plays', () => {
  startAlert(1);
  pauseRinging(20_000);
  waitSeconds(20);
  expect(isSounding()).toBe(true);
});
