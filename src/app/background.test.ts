/*
 * Drives the handlers of `registerBackgroundWork` through devices in memory: push messages,
 * presses on notifications, and changes of the app state and the volume. The outcome is checked
 * mostly at mocked functions at the end of the path, while `claimMessage` and the notes about
 * ringing orders run for real. The store, the claimed messages and the device settings carry over
 * from test to test. So the order of the tests matters, and each message that must count as new
 * needs an id of its own.
 */
import {getOpenDeeplinkFromNotificationEnabled} from '@/config/flags';
import {moveTo} from '@/device/appState/index.memory';
import {backgroundTimer} from '@/device/backgroundTimer';
import {device} from '@/device/notifications/index.memory';
import {answers, asked} from '@/device/permissions/index.memory';
import {push} from '@/device/pushMessages/index.memory';
import {turn} from '@/device/volume/index.memory';
import {handleBackgroundMessage} from '@/features/orders/alerts/backgroundMessage';
import {claimMessage} from '@/features/orders/alerts/dedupe';
import {endAlertIfHandled} from '@/features/orders/alerts/newOrder';
import {onNotificationOpen} from '@/features/orders/alerts/openNotification';
import {openTodaysOrders} from '@/features/orders/order/todaysOrders';
import {eventApiToken} from '@/services/api/state/apiToken';
import {stopAllSound} from '@/shared/alerts/orderSounds';
import {note, ringingOrders} from '@/shared/orders/knownOrders';
import {eventAppReady} from '@/store/state/appReady';
import {endTimers} from '@/testing/waiting';
import {registerBackgroundWork} from './background';
import {store} from './store';

// The other flags keep their real code. This one returns undefined until a test sets it, so it
// counts as off.
jest.mock('@/config/flags', () => ({
  ...jest.requireActual('@/config/flags'),
  getOpenDeeplinkFromNotificationEnabled: jest.fn(),
}));
jest.mock('@/features/orders/alerts/backgroundMessage', () => ({handleBackgroundMessage: jest.fn()}));
jest.mock('@/features/orders/alerts/newOrder', () => ({endAlertIfHandled: jest.fn()}));
// Has to return a promise, as the callers pass the result on to `fireAndForget` and `execPromise`.
jest.mock('@/features/orders/alerts/openNotification', () => ({onNotificationOpen: jest.fn(async () => {})}));
jest.mock('@/features/orders/order/todaysOrders', () => ({openTodaysOrders: jest.fn()}));
// The mock replaces the whole module, so the constant must be given here as well.
// `handleBackgroundPush` passes it to `stopAllSound`, which is where the 20_000 in the expected
// calls comes from.
jest.mock('@/shared/alerts/orderSounds', () => ({
  ORDER_SOUND_MS: 20_000,
  pauseRinging: jest.fn(),
  stopAllSound: jest.fn(),
}));

beforeAll(() => {
  store.dispatch(eventAppReady.setIsAppReady(true));
  registerBackgroundWork();
});
// Clears the recorded calls, but not return values that a test has set. A flag that was turned on
// therefore stays on.
beforeEach(() => jest.clearAllMocks());

it('an order event of a push message is handled once, and the app is silent while the system rings for it', async () => {
  jest.spyOn(backgroundTimer, 'setTimeout');
  // An empty notification is enough: the code just checks that there is one, and then takes it
  // that the phone rings.
  const message = {data: {messageId: 'a'}, notification: {}};
  await push.arrive(message);
  await push.arrive(message);
  // The second delivery ends at `claimMessage`, since the id "a" is already taken.
  expect(handleBackgroundMessage).toHaveBeenCalledTimes(1);

  // After a second the app silences its sound again, in case the order channel has started it. Not in the foreground,
  // where the system plays no sound.
  endTimers(1000);
  // One call from the arrival. The timer has ended too, but the app is in the foreground, so it
  // adds none.
  expect(jest.mocked(stopAllSound).mock.calls).toEqual([[20_000]]);
  await push.arrive({data: {messageId: 'next'}, notification: {}});
  moveTo('background');
  endTimers(1000);
  // The second call comes from the arrival of "next", and the third from its timer, now that the
  // app is in the background.
  expect(jest.mocked(stopAllSound).mock.calls).toEqual([[20_000], [20_000], [20_000]]);
  moveTo('active');

  // Without a message id nothing can be claimed, so both deliveries are handled. With "a" and
  // "next" that makes four.
  await push.arrive({data: {kind: 'news'}});
  await push.arrive({data: {kind: 'news'}});
  expect(handleBackgroundMessage).toHaveBeenCalledTimes(4);
});

it.each(['CREATED', 'CANCELED_VENDOR'])(
  'if staff can not hear notifications, an order event (%s) stays new for the order channel, which rings',
  async orderStatus => {
    // The status is part of the id, so the two runs of this test don't share one.
    const data = {messageId: `unheard ${orderStatus}`, orderId: '5', businessId: '1', orderStatus};
    const message = {data, notification: {}};
    // Staff can miss a notification in two ways: it isn't allowed, or its volume is zero. Both are
    // tried with the same message, and each setting is put back, since later tests need a phone
    // that rings.
    device.isAllowed = false;
    await push.arrive(message);
    device.isAllowed = true;
    turn({notification: 0});
    await push.arrive(message);
    turn({notification: 1});
    expect(stopAllSound).not.toHaveBeenCalled();
    // The notification is left out of both calls, since `handleBackgroundMessage` would otherwise
    // note that the phone rings.
    expect(jest.mocked(handleBackgroundMessage).mock.calls).toEqual([[{data}], [{data}]]);
    // True means that this call is the first to claim the id. So neither push has taken it, and
    // the order channel can still ring for the event.
    expect(await claimMessage(data.messageId)).toBe(true);
  },
);

it('a new status of one order does not silence the others', async () => {
  const data = {messageId: 'b', orderId: '5', businessId: '1', orderStatus: 'READY_TO_PICK_UP'};
  // Without a notification the phone doesn't ring, so there is no reason to silence the app.
  // `stopAllSound` would also stop the sound for other orders.
  await push.arrive({data});
  expect(stopAllSound).not.toHaveBeenCalled();
  // The message has the order id as the text "5", and the event has it as a number.
  expect(endAlertIfHandled).toHaveBeenCalledWith(expect.objectContaining({orderId: 5, status: data.orderStatus}));
});

it('a cancellation that the system shows ends the ringing of its order', async () => {
  const data = {messageId: 'c', orderId: '5', businessId: '1', orderStatus: 'CANCELED_CUSTOMER'};
  // Here the phone rings, so the app's sound is paused for a while. That alone wouldn't end the
  // alert of this order, so the event must reach `endAlertIfHandled` as well.
  await push.arrive({data, notification: {}});
  expect(endAlertIfHandled).toHaveBeenCalledWith(expect.objectContaining({orderId: 5, status: data.orderStatus}));
});

it('the notification of the background service opens the orders, for signed-in users only', async () => {
  // No earlier test has signed in, so there is no access token yet. The one that is set below
  // stays in the store for the tests after this one.
  await device.pressAction('order', {});
  expect(openTodaysOrders).not.toHaveBeenCalled();
  store.dispatch(eventApiToken.setToken({accessToken: 'a', expiresAt: 4e9}));
  await device.pressAction('order', {});
  expect(openTodaysOrders).toHaveBeenCalledTimes(1);
});

it('other buttons of notifications need a feature flag, and a press on a notification needs none', async () => {
  const notification = {data: {url: 'dpq://share'}};
  await device.pressAction('open', notification);
  expect(onNotificationOpen).not.toHaveBeenCalled();
  jest.mocked(getOpenDeeplinkFromNotificationEnabled).mockReturnValue(true);
  await device.pressAction('open', notification);
  device.press(notification);
  // The first call comes from the button and the second from the press, which takes a different
  // handler. The button press before the flag was on has left no call.
  expect(jest.mocked(onNotificationOpen).mock.calls).toEqual([[notification], [notification]]);
});

it('the app asks for the notification permission once it is in the foreground', async () => {
  // The registration in `beforeAll` has asked nothing: `askForNotifications` returns early if the
  // permission is granted.
  expect(asked).toEqual([]);
  answers.notifications = 'denied';
  moveTo('background');
  // Registers again, because the permission is checked once per registration, and the answer is
  // now "denied".
  registerBackgroundWork();
  // Lets the check of the permission finish, so that the empty list below shows that the app is
  // waiting for the foreground, and not that it hasn't come that far.
  await new Promise(setImmediate);
  expect(asked).toEqual([]);
  moveTo('active');
  await new Promise(setImmediate);
  expect(asked).toEqual(['notifications']);
});

it('a new order counts as ringing while the system rings for it, but not again after a reminder', async () => {
  store.dispatch(eventApiToken.setToken({accessToken: 'a', expiresAt: 4e9}));
  store.dispatch(eventAppReady.setMainMenuReady(true));
  const data = {messageId: 'new', orderId: '6', businessId: '1', orderStatus: 'CREATED'};
  await push.arrive({data, notification: {}});
  // `handleBackgroundMessage` is mocked, so the note comes from `noteSystemRinging`, which
  // `handleBackgroundPush` calls before it claims the message.
  expect(ringingOrders()).toMatchObject([{orderId: 6}]);
  // Staff have dealt with the order, so a reminder changes nothing.
  note({orderId: 6, businessId: 1}, {ringing: false});
  // The new id makes this a message of its own, so it isn't dropped as a repeat. The list stays
  // empty because the order is already known as dealt with.
  await push.arrive({data: {...data, messageId: 'reminder'}, notification: {}});
  expect(ringingOrders()).toEqual([]);
});
