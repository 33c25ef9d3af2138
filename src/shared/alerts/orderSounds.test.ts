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
function alert(orderId: number, times: 'on' | 'once' = 'on') {
  note(orderOf(orderId), {isAttended: false});
  playCreateOrderSound({numberOfloop: times === 'on' ? -1 : 0, order: orderOf(orderId)});
}
const pass = (seconds: number) => jest.advanceTimersByTime(seconds * 1000);
const sounds = () => sounding.size > 0;

beforeAll(() => store.dispatch(eventApiToken.setToken({accessToken: 'a', expiresAt: 4e9})));
beforeEach(() => {
  jest.useFakeTimers();
  for (let orderId = 1; orderId < 9; orderId++) dontRingFor(orderId);
  stopAllSound();
  pass(60);
});
afterEach(() => void jest.useRealTimers());

it('rings on half a minute after staff have last looked at something, or when they leave it', () => {
  alert(1);
  pauseForStaff();
  pass(20);
  pauseForStaff();
  pass(29);
  expect(sounds()).toBe(false);
  pass(1);
  expect(sounds()).toBe(true);
  pauseForStaff();
  resumeRinging();
  pass(3600);
  expect(sounds()).toBe(true);
});

it('that rings once is heard for 20 seconds in all, however often staff look at something else', () => {
  alert(1, 'once');
  pass(1);
  pauseForStaff();
  resumeRinging();
  pass(10);
  expect(sounds()).toBe(true);
  pauseForStaff();
  pass(30);
  expect(sounds()).toBe(true);
  pass(9);
  expect(sounds()).toBe(false);
  pauseForStaff();
  resumeRinging();
  expect(sounds()).toBe(false);
});

it('that rings once is left to its end: a telephone call may have kept it back', () => {
  alert(1, 'once');
  pass(60);
  expect(sounds()).toBe(true);
  sounding.clear();
  resumeRinging();
  expect(sounds()).toBe(false);
});

it('ends after 20 seconds when the last that rings on is over, and another one rings once', () => {
  alert(1, 'once');
  alert(2);
  pass(19);
  alert(3, 'once');
  dontRingFor(2);
  pass(19);
  expect(sounds()).toBe(true);
  pass(1);
  expect(sounds()).toBe(false);
});

it('stops when the time to accept it is over, though nobody tells so', () => {
  note(orderOf(1), {acceptBefore: performance.now() + 315_000});
  alert(1);
  pass(300);
  expect(sounds()).toBe(true);
  pass(30);
  expect(sounds()).toBe(false);
});

it.each([
  ['is accepted', {isAccepted: true}, false],
  ['nobody knows to be accepted', {}, true],
  ['was accepted, and to which guests have added something', {isAccepted: true, addedItems: 'event'}, true],
] as const)(
  'an order that %s: when staff come back to the app, what they hear half a minute later',
  (_, known, isHeard) => {
    note(orderOf(4), {addedItems: undefined, isAccepted: undefined, ...known});
    alert(4);
    returnToStaff();
    expect(sounds()).toBe(false);
    pass(30);
    expect(sounds()).toBe(isHeard);
  },
);

it('is over when staff were there, and it is accepted after that, but not when only others have come', () => {
  for (const orderId of [7, 8]) alert(orderId);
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
    for (const orderId of [5, 6]) alert(orderId);
    noteAccepted(orderOf(6));
    acknowledgeRingingOrders();
    expect(ringingOrders().map(({orderId}) => orderId)).toEqual(hasPrinter ? [5] : [5, 6]);
    // A press makes no pause: in a rush one follows the other.
    expect(sounds()).toBe(true);
    store.dispatch(eventPrinter.setSunmiPrinterState(false));
  },
);

it('goes on after what the system plays', () => {
  alert(1);
  pauseRinging(20_000);
  pass(20);
  expect(sounds()).toBe(true);
});
