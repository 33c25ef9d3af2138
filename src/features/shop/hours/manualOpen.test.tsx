/*
 * Plays the question whether a shop opens today, from the notice to the answer, against a
 * simulated backend. `openQuestion` prepares the shop's hours, loads them and opens the page; a
 * test then answers on the page, on the home or as the owner on another device. The checks cover
 * the closing stored for the shop, the remaining notices and whether the page is still in front.
 * Order matters throughout: the app sees a change to the backend's record only when it next loads
 * or sends something.
 */
import {act, fireEvent, screen} from '@testing-library/react-native';
import {store} from '@/app/store';
import {DAYS} from '@/base/constants/dates';
import {navigate} from '@/base/navigate';
import {moveTo} from '@/device/appState/index.memory';
import {formatDate, getHumanDay} from '@/i18n/dates';
import {t} from '@/i18n/i18n';
import {actionsNotification} from '@/shared/alerts/operations/notification';
import {describeClosing} from '@/shared/shop/closing';
import {actionsDeliverySwitch} from '@/shared/shop/operations/deliverySwitch';
import {actionsChain} from '@/store/operations/chain';
import {isAlert} from '@/store/state/customAlert';
import {backend, runBackend} from '@/testing/backend';
import {blank, openScreens, renderNavigation} from '@/testing/navigation';
import {startOverAt} from '@/testing/session';
import {settled} from '@/testing/waiting';
import {CustomDatePicker} from '@/ui/datePicker/CustomDatePicker';
import {findBusiness} from '../../../../backend/world/orders';

import ManualOpen from './screens/ManualOpen/ManualOpen';

const {dispatch, getState} = store;
/**
 * Staff answer for `SHOP`. `OTHER` waits too, and shows that an answer removes just one notice.
 */
const [SHOP, OTHER] = [1001, 2002];
/**
 * A fixed end for the owner's closing, by which a test can tell it from a closing sent by the
 * page.
 */
const ELEVEN = new Date('2026-12-31T11:00').getTime();

runBackend();
// Without this, the date set by one test would carry over to the next.
afterEach(() => void jest.useRealTimers());

const shop = () => findBusiness(backend.world, SHOP);
const settle = () => act(() => settled(backend, 50));
const press = async (testID: string) => {
  fireEvent.press(screen.getByTestId(testID));
  await settle();
};
/**
 * The list runs from the bottom of the stack to the top, so the last name is the screen in front.
 */
const isOpen = () => openScreens().endsWith('manualOpen');

/** Sets the date. Timers run as usual. */
const setDate = (now: string) =>
  jest.useFakeTimers({
    now: new Date(now),
    doNotFake: [
      'nextTick',
      'queueMicrotask',
      'setImmediate',
      'setInterval',
      'clearInterval',
      'setTimeout',
      'clearTimeout',
    ],
  });

/**
 * Opens the page for a shop that the platform keeps closed until staff confirm that it opens. Another shop waits for
 * that, too.
 */
async function openQuestion(periods = [['09:00', '21:00']] as [string, string][]) {
  await startOverAt(backend, {situation: 'before-opening'});
  const hours = DAYS.flatMap(day => periods.map(([from, to]) => ({day, from, to})));
  // Changed before the shop is loaded below, so that the store and the page get these hours.
  Object.assign(shop().businessInformation, {workingHours: hours, deliveryHours: hours});
  await dispatch(actionsChain.getBusinessById(SHOP));
  dispatch(actionsNotification.addManualOpenNotification([SHOP, OTHER].map(restaurantId => ({data: {restaurantId}}))));
  renderNavigation({homepage: blank, manualOpen: ManualOpen});
  await act(async () => navigate('manualOpen'));
  await settle();
  // Without this check, a test that expects the page to close could pass though it never opened.
  expect(isOpen()).toBe(true);
}

/**
 * Leaves the app and returns, upon which the page looks at its question again.
 */
const comeBack = () => {
  act(() => moveTo('background'));
  act(() => moveTo('active'));
};

async function openByHand() {
  // Takes the shop as the app knows it, which may be older than the backend's record.
  const seen = getState().restaurant.value;
  if (seen) await dispatch(actionsDeliverySwitch.endByHand(seen));
}

/** The owner answers on another device. */
const ownerAnswers = () => {
  // Changes the backend alone, so the page goes on showing its question until the app hears of the
  // answer.
  shop().businessSetting.showPopupManualOpen = false;
  shop().deliveryStatus = {forceClose: true, forceOpen: false, allowedToPlaceOrder: false, forceStatusEndAt: ELEVEN};
};

test.each([
  ['on this page', () => press('manualOpen_closed')],
  ['with the switch on the home', () => act(() => openByHand())],
  ['on another device', async () => [ownerAnswers, comeBack].forEach(step => step())],
])('the notice about a closed shop disappears once staff answer %s', async (_, answer) => {
  await openQuestion();
  await answer();
  await settle();
  // The notice of the other shop must stay, since nobody has answered for it.
  expect(getState().notification.manualOpenNotification).toEqual([{data: {restaurantId: OTHER}}]);
});

test("an answer after the owner's changes nothing, and a toast says so", async () => {
  await openQuestion();
  // No return to the app follows, so staff still see the question and press a button that is out
  // of date.
  ownerAnswers();
  await press('manualOpen_normal');
  // The owner's end is untouched, the page has closed, and no alert has appeared.
  expect([shop().deliveryStatus.forceStatusEndAt, isOpen(), isAlert(getState().customAlert)]).toEqual([
    ELEVEN,
    false,
    false,
  ]);
  expect(getState().toast.text).toBe(t('workingHour.manualOpen.answered'));
});

test('a refused closing can be tried again, though the page would close by now', async () => {
  await openQuestion();
  // Both refusals have to be used up before the second press, which is expected to succeed.
  backend.fail({operation: 'businessUpdate', message: '409 Busy', times: 2});
  await press('manualOpen_closed');
  // Returning would normally let the page close; after a refusal it must stay, or staff couldn't
  // try again.
  comeBack();
  await settle();
  expect([shop().deliveryStatus.forceClose, isOpen()]).toEqual([false, true]);
  await press('manualOpen_closed');
  expect([shop().deliveryStatus.forceClose, isOpen()]).toEqual([true, false]);
});

// 21 December 2026 is a Monday.
test.each<[string, [string, string][], string]>([
  ['09:00 - 21:00', [['09:00', '21:00']], '22 21:30'],
  [
    '10:00 - 14:00, 17:00 - 21:00',
    [
      ['10:00', '14:00'],
      ['17:00', '21:00'],
    ],
    '22 21:30',
  ],
  ['18:00 - 02:00', [['18:00', '02:00']], '23 02:30'],
  [
    '18:00 - 02:00',
    [
      ['00:00', '02:00'],
      ['18:00', '23:59'],
    ],
    '23 02:30',
  ],
])('a page that is left open overnight asks about all hours of the next day: %s', async (read, periods, end) => {
  setDate('2026-12-21T08:30');
  // Opened on Monday at 08:30, so the page first asks about Monday's hours.
  await openQuestion(periods);
  // Moves on to Tuesday at 09:30 while the page stays mounted. Only the return to the app below
  // makes it ask anew.
  setDate('2026-12-22T09:30');
  comeBack();
  // Hours split at midnight read as one period, 18:00 - 02:00, under the weekday on which they
  // begin.
  expect(screen.getByTestId('manualOpen_slot')).toHaveTextContent(`${getHumanDay('TUESDAY')} ${read}`);
  // The picker starts on the new day: at 09:30 if the shop opens at 09:00, or at 18:00 if it opens
  // then.
  expect(screen.UNSAFE_getByType(CustomDatePicker).props.initialDate.getDate()).toBe(22);
  await press('manualOpen_closed');
  // The closing outlasts the day's last slot by half an hour: 21:00 becomes 21:30, even after a
  // break from 14:00, and 02:00 becomes 02:30 on the 23rd.
  expect(formatDate(shop().deliveryStatus.forceStatusEndAt, 'D HH:mm')).toBe(end);
  // Staff read the end of the hours, without the margin of half an hour.
  const known = getState().restaurant.value;
  // Compares the last five characters, the closing time as "HH:mm".
  expect(known && describeClosing(known)?.description.slice(-5)).toBe(read.slice(-5));
});
