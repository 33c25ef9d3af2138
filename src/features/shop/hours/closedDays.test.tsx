/*
 * Plays the holiday form and the temporary closing page against a simulated backend, then checks
 * what the shop's record there holds and which screens are still open. A test usually makes one
 * shop the managed one, renders the real page among blank ones, picks days and presses save. Store
 * and backend are shared by all tests, so both start over before each one. Changes made straight
 * to a backend record play a colleague or the platform: the app doesn't know of them until it
 * loads the shop again. Days are counted from today, so no test depends on a fixed date.
 */
import {act, fireEvent, screen} from '@testing-library/react-native';
import {store} from '@/app/store';
import {DAYS, PERMANENT_TIME} from '@/base/constants/dates';
import {goBack, navigate, openLinkedRoute, openRoute} from '@/base/navigate';
import {getRemoteConfigValue} from '@/config/remoteConfig';
import {eventRemoteConfig} from '@/config/state/remoteConfig';
import {press as pressBackKey} from '@/device/backKey/index.memory';
import {dateLib, formatDate} from '@/i18n/dates';
import {i18n} from '@/i18n/i18n';
import {actionsChain} from '@/store/operations/chain';
import {backend, runBackend} from '@/testing/backend';
import {blank, openScreens, renderNavigation} from '@/testing/navigation';
import {startOverAt} from '@/testing/session';
import {settled} from '@/testing/waiting';
import {CustomDatePicker} from '@/ui/datePicker/CustomDatePicker';

import Holiday from './screens/Holiday/Holiday';
import TemporarilyClosed from './screens/TemporarilyClosed/TemporarilyClosed';
import WorkingHour from './screens/WorkingHour/WorkingHour';

const {dispatch, getState} = store;

runBackend();
beforeAll(() => void (i18n.locale = 'en'));
// The tests need a user with at least two shops, since many of them switch from shop 0 to shop 1
// while a page is open.
beforeEach(() => startOverAt(backend, {situation: 'chain', email: 'chain@example.com'}));

/**
 * Takes the id from the store's list but returns the backend's own record. Tests can therefore
 * read what was really saved, and can change the record behind the app's back. The index follows
 * the order of the store's list, not the backend's.
 */
const shop = (index = 0) => {
  const id = getState().chain.value?.data[index]?.id;
  const business = backend.world.businesses.find(one => one.id === id);
  if (!business) throw new Error('The backend has no such shop');
  return business;
};
const nameOf = (index: number) => String(shop(index).businessInformation.branch?.primary);
/**
 * Waits inside `act`, so that the updates which follow a response are rendered before a test looks
 * at the screen.
 */
const settle = () => act(() => settled(backend, 50));
const press = async (testID: string) => {
  fireEvent.press(screen.getByTestId(testID));
  await settle();
};
/**
 * Calls the picker's handler directly, without its dialog. `place` counts the pickers on the
 * screen: in the holiday form, 0 is the first day and 1 the last. A place without a picker does
 * nothing, so a wrong number shows up only in later checks.
 */
const pick = (place: number, date: Date) =>
  act(async () => screen.UNSAFE_getAllByType(CustomDatePicker)[place]?.props.onDone(date));

/**
 * Keeps the present time of day, which is why the checks below compare starts, ends or whole days.
 */
const inDays = (days: number) => dateLib().add(days, 'day');

/**
 * Makes a shop the managed one, as `restaurant.value` in the store. Call it after changing the
 * backend's record if the app should know of the change.
 */
const manage = async (id: number) => {
  await act(() => dispatch(actionsChain.getBusinessById(id)));
  await settle();
};

it('saves the holiday for the shop with which the form was opened', async () => {
  await manage(shop().id);
  renderNavigation({workingHour: blank, holiday: Holiday});
  await act(async () => navigate('holiday'));
  await pick(0, inDays(2).toDate());
  await pick(1, inDays(5).toDate());
  // A notice switches to another shop.
  await manage(shop(1).id);
  // Shop 1 is managed by now, but the form still holds the record of shop 0 from its opening and
  // saves for that one.
  await press('holiday_save');
  // The start is one millisecond after the end of the previous business day. Without hours after
  // midnight, 23:59:59.999 of day 1 becomes 00:00 of day 2.
  expect(shop().businessInformation).toMatchObject({
    temporaryCloseStartDate: inDays(2).startOf('day').valueOf(),
    temporaryCloseEndDate: inDays(5).endOf('day').valueOf(),
  });
  // A missing end and -1 both count as no holiday.
  expect(shop(1).businessInformation.temporaryCloseEndDate ?? -1).toBe(-1);
  expect(openScreens()).toBe('main workingHour');
});

it('an alert says if a colleague has set another holiday meanwhile, and the next save overwrites it', async () => {
  await manage(shop().id);
  renderNavigation({workingHour: blank, holiday: Holiday});
  await act(async () => navigate('holiday'));
  const theirs = {temporaryCloseStartDate: inDays(7).valueOf(), temporaryCloseEndDate: inDays(9).valueOf()};
  // Comes after the form has opened, so the form's record lacks these days and saving can notice
  // the difference.
  Object.assign(shop().businessInformation, theirs);
  await pick(0, inDays(2).toDate());
  await manage(shop(1).id);
  await press('holiday_save');
  // The alert is about shop 0, yet saving must not switch the user away from shop 1.
  expect(getState().restaurant.value?.id).toBe(shop(1).id);
  expect(getState().customAlert.title).toBe('Somebody else has changed this, too');
  expect(shop().businessInformation).toMatchObject(theirs);
  expect(openScreens()).toBe('main workingHour holiday');
  await press('holiday_save');
  // Only the first day was picked, so the last day is the same one, and the holiday ends with day
  // 2.
  expect(shop().businessInformation.temporaryCloseEndDate).toBe(inDays(2).endOf('day').valueOf());
  expect(openScreens()).toBe('main workingHour');
});

it.each([
  ['one slot', [['18:00', '02:00']]],
  [
    'two slots',
    [
      ['00:00', '02:00'],
      ['18:00', '23:59'],
    ],
  ],
])(
  'the holiday of a shop that is open after midnight begins and ends after its last hours, even if saved again: %s',
  async (_, periods) => {
    // The same hours on all days, so the result doesn't depend on the weekday on which the test
    // runs. Both cases describe opening from 18:00 to 02:00, once as one slot and once split at
    // midnight.
    const deliveryHours = DAYS.flatMap(day => periods.map(([from, to]) => ({day, from, to})));
    Object.assign(shop().businessInformation, {deliveryHours});
    await manage(shop().id);
    renderNavigation({workingHour: WorkingHour, holiday: Holiday});
    // The second round picks nothing and saves the days that the form reads from the stored
    // holiday. That holiday ends at 02:00 on day 3; if the form took this for a last day, the
    // holiday would grow by a day with each save.
    for (const isFirst of [true, false]) {
      await act(async () => navigate('holiday'));
      if (isFirst) await pick(0, inDays(2).toDate());
      await press('holiday_save');
      const {temporaryCloseStartDate, temporaryCloseEndDate} = shop().businessInformation;
      // For day 2 alone, the holiday begins once the evening of day 1 is over, at 02:01 on day 2,
      // and ends with the evening of day 2, at 02:00 on day 3.
      expect([temporaryCloseStartDate, temporaryCloseEndDate].map(time => formatDate(time, 'DD HH:mm'))).toEqual([
        inDays(2).format('DD 02:01'),
        inDays(3).format('DD 02:00'),
      ]);
      const day = inDays(2).format('DD MMM YYYY');
      // Staff read the chosen day twice, not day 3, on which the stored holiday ends.
      expect(screen.getByTestId('workingHour_holidayPeriod')).toHaveTextContent(`${day} - ${day}`);
    }
  },
);

it('the last day follows the first day until the user chooses a later one', async () => {
  await manage(shop().id);
  renderNavigation({workingHour: blank, holiday: Holiday});
  await act(async () => navigate('holiday'));
  const ends: number[] = [];
  // Reads what the second field shows. The form derives this day from both picked days, so it can
  // differ from the one picked last.
  const last = () => screen.UNSAFE_getAllByType(CustomDatePicker)[1]?.props.initialDate;
  // Pairs of field and day. Day 2 pulls the end back from 4, since no last day has been picked
  // yet. Once 6 is picked, a first day of 3 leaves it alone, but 8 is later than 6 and moves the
  // end to 8.
  const steps = [
    [0, 4],
    [0, 2],
    [1, 6],
    [0, 3],
    [0, 8],
  ] as const;
  for (const [field, day] of steps) {
    await pick(field, inDays(day).toDate());
    // Both sides are cut to the start of the day, since a difference in days drops fractions.
    ends.push(dateLib(last()).startOf('day').diff(dateLib().startOf('day'), 'day'));
  }
  expect(ends).toEqual([4, 2, 6, 6, 8]);
});

it('blocks the back key only while the form is in front', async () => {
  await startOverAt(backend);
  renderNavigation({manageBranch: blank, holiday: Holiday, orderDetail: blank});
  await act(async () => openRoute('holiday', {noBackButton: true}));
  await act(async () => openRoute('orderDetail'));
  // The order has taken the focus, so the form has given up its subscription and nothing handles
  // the key.
  expect(pressBackKey()).toBe(false);
  await act(async () => goBack());
  // Going back focuses the form again, which subscribes anew.
  expect(pressBackKey()).toBe(true);
});

/** Sets a season that begins in four days and lasts two days. */
function announceSeason() {
  const [startDate, endDate] = [4, 5].map(days => inDays(days).format('YYYY-MM-DD'));
  // Keeps the other settings of the popup and replaces just the days. The config takes the value
  // as JSON text.
  const season = {...getRemoteConfigValue('holidayPopup'), defaultDate: {startDate, endDate}};
  dispatch(eventRemoteConfig.setRemoteConfig({holidayPopup: JSON.stringify(season)}));
}

it.each([
  [undefined, [4, 5], false],
  [[3, 9], [3, 9], false],
  // A shop has only one holiday, so the season would replace these days.
  [[1, 2], [4, 5], true],
])(
  'a shop with the holiday %j starts with the days %j for a season; asks before it replaces the holiday: %s',
  async (own, proposed, asks) => {
    // Must come before the form opens, since the form works out its suggestion once, when it
    // mounts.
    announceSeason();
    // Without an own holiday, both times become undefined.
    const [temporaryCloseStartDate, temporaryCloseEndDate] = (own ?? []).map(days => inDays(days).valueOf());
    Object.assign(shop().businessInformation, {temporaryCloseStartDate, temporaryCloseEndDate});
    await manage(shop().id);
    renderNavigation({workingHour: blank, holiday: Holiday});
    await act(async () => navigate('holiday', {fromHolidayPopup: true}));
    await press('holiday_save');
    expect(getState().customAlert.title).toBe(asks ? 'Replace your holiday?' : undefined);
    // The second button confirms and saves; the first would keep the shop's own holiday.
    if (asks) await act(async () => getState().customAlert.buttons?.[1]?.onPress?.());
    await settle();
    const {temporaryCloseStartDate: start, temporaryCloseEndDate: end} = shop().businessInformation;
    // Counted from the start of today, 00:00 on day 4 gives 4 and 23:59 on day 5 gives 5, since
    // the fraction is dropped.
    expect([start, end].map(date => dateLib(date).diff(dateLib().startOf('day'), 'day'))).toEqual(proposed);
  },
);

it("keeps the shop's holiday if the user doesn't want to replace it for a season", async () => {
  announceSeason();
  const own = {temporaryCloseStartDate: inDays(1).valueOf(), temporaryCloseEndDate: inDays(2).valueOf()};
  Object.assign(shop().businessInformation, own);
  await manage(shop().id);
  renderNavigation({workingHour: blank, holiday: Holiday});
  // This form has no back button.
  await act(async () => navigate('holiday', {fromHolidayPopup: true, noBackButton: true}));
  await press('holiday_save');
  // Keeping the holiday puts its days back into the form but saves nothing, so the form stays
  // open.
  await act(async () => getState().customAlert.buttons?.[0]?.onPress?.());
  // The form now includes the shop's own days, so this press saves without asking again.
  await press('holiday_save');
  expect(openScreens()).toBe('main workingHour');
  expect(dateLib(shop().businessInformation.temporaryCloseEndDate).isSame(inDays(2), 'day')).toBe(true);
});

describe('after an order was cancelled because the shop is closed', () => {
  // A function, because `shop()` finds an id only after the store has been filled for the test.
  const params = () => ({
    businessId: shop().id,
    popTo: 'order',
    isOrderCancel: true,
    cancelAfterAccept: true,
    genId: 'ID5005',
    cancelQuota: '3/5',
    tracking: {sourceScreen: 'orderCancelConfirm', source: 'onCloseManyDay'},
  });

  // Builds the stack step by step, so that `popTo` has two screens to skip on the way back to the
  // order.
  async function open(given?: object) {
    renderNavigation({
      order: blank,
      orderCancel: blank,
      orderCancelConfirm: blank,
      temporarilyClosed: TemporarilyClosed,
    });
    await act(async () => navigate('orderCancel'));
    await act(async () => navigate('orderCancelConfirm'));
    await act(async () => navigate('temporarilyClosed', given));
  }

  it('the page can only be left once the shop is closed until the end of a day', async () => {
    await open(params());
    await press('temporarilyClosed_save');
    expect(screen.getByText('Please select close date')).toBeTruthy();

    const day = inDays(300);
    await pick(0, day.toDate());
    // Refuses one update: the first save leaves the page open, and the next one succeeds.
    backend.fail({operation: 'businessUpdate', message: '400 Busy'});
    await press('temporarilyClosed_save');
    expect(openScreens()).toBe('main order orderCancel orderCancelConfirm temporarilyClosed');

    await press('temporarilyClosed_save');
    const {forceClose, forceStatusEndAt} = shop().deliveryStatus;
    expect(forceClose).toBe(true);
    // Allows a difference of under five seconds from the last moment of the chosen day.
    expect(Math.abs((forceStatusEndAt ?? 0) - day.endOf('day').valueOf())).toBeLessThan(5000);
    expect(openScreens()).toBe('main order');
    expect(getState().toast.text).toBe('ID5005 Order canceled\nThe number of cancel times 3/5');
  });

  it('the chosen day also replaces a closing that waits for staff to say whether the shop opens today', async () => {
    // A closing without a real end. Together with `showPopupManualOpen`, it stands for a shop that
    // waits for its staff.
    const always = {allowedToPlaceOrder: false, forceClose: true, forceOpen: false, forceStatusEndAt: PERMANENT_TIME};
    Object.assign(shop(), {deliveryStatus: always});
    shop().businessSetting.showPopupManualOpen = true;
    await act(() => dispatch(actionsChain.update()));
    await open(params());
    await pick(0, inDays(3).toDate());
    await press('temporarilyClosed_save');
    const {deliveryStatus, businessSetting} = shop();
    // The closing must get its new end and the question must go away; otherwise staff would still
    // be asked.
    expect([
      dateLib(deliveryStatus.forceStatusEndAt).isSame(inDays(3), 'day'),
      businessSetting.showPopupManualOpen,
    ]).toEqual([true, false]);
  });

  it('shows the name of the shop that it closes', async () => {
    await manage(shop(1).id);
    await open(params());
    // The app itself opened the page here, so `businessId` counts and shop 0 is named although
    // shop 1 is managed. With a link, the managed shop counts instead, as tested below.
    expect(screen.getByTestId('hours_shopName')).toHaveTextContent(nameOf(0));
  });
});

describe('opened by a deep link', () => {
  const screens = {order: blank, temporarilyClosed: TemporarilyClosed, holiday: Holiday};

  it('closes the managed shop, whose name the page shows, not the one in the link', async () => {
    await manage(shop(1).id);
    renderNavigation(screens);
    await act(async () => openLinkedRoute('temporarilyClosed', {businessId: shop().id}));
    expect(screen.getByTestId('hours_shopName')).toHaveTextContent(nameOf(1));
    await pick(0, inDays(3).toDate());
    await press('temporarilyClosed_save');
    expect([shop().deliveryStatus.forceClose, shop(1).deliveryStatus.forceClose]).toEqual([false, true]);
  });

  it.each([
    ['temporarilyClosed', {businessId: 2002, tracking: 1}],
    ['holiday', {noBackButton: true}],
  ])('%s can be left', async (name, params) => {
    // Both rows carry params that a link may not impose, such as a hidden back button or
    // `tracking` of the wrong type.
    await manage(shop().id);
    renderNavigation(screens);
    await act(async () => openLinkedRoute(name, params));
    expect(pressBackKey()).toBe(false);
    await act(async () => goBack());
    // The holiday form asks before it is left, so the test confirms with the second button.
    if (name === 'holiday') await act(async () => getState().customAlert.buttons?.[1]?.onPress?.());
    expect(openScreens()).toBe('main order');
  });
});
