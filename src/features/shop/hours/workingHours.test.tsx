/*
 * Tests the hours screens from the outside: they run in a real navigation with the app's store,
 * against a simulated backend. Most tests go through `open`, which prepares the shop and shows the
 * hours screen, and then press controls by test ID. What counts in the end is mostly the shop's
 * record in the backend, which shows what was really saved.
 */
import {act, fireEvent, screen} from '@testing-library/react-native';
import {store} from '@/app/store';
import {navigate} from '@/base/navigate';
import {formatDate} from '@/i18n/dates';
import {i18n} from '@/i18n/i18n';
import {actionsChain} from '@/store/operations/chain';
import {actionsRestaurant} from '@/store/operations/restaurant';
import {backend, runBackend} from '@/testing/backend';
import {blank, openScreens, renderNavigation} from '@/testing/navigation';
import {startOverAt} from '@/testing/session';
import {settled} from '@/testing/waiting';

import OpeningTimePicker from './screens/OpeningTimePicker/OpeningTimePicker';
import WorkingHour from './screens/WorkingHour/WorkingHour';

const {dispatch, getState} = store;

runBackend();
// Some tests compare English texts. `void` keeps the assigned string from becoming the hook's
// return value.
beforeAll(() => void (i18n.locale = 'en'));

/**
 * Finds the backend's own record of a shop by its place in the store's list. It is not a copy, so
 * tests can change it as if on the server and read saved values from it. The list must be loaded
 * first, or this throws.
 */
const shop = (index = 0) => {
  const id = getState().chain.value?.data[index]?.id;
  const business = backend.world.businesses.find(one => one.id === id);
  if (!business) throw new Error('The backend has no such shop');
  return business;
};
const settle = () => act(() => settled(backend, 50));
/**
 * Takes the first match if several elements share the ID. `getAllByTestId` throws if there is
 * none, so a missing control fails the test at once.
 */
const press = async (testID: string) => {
  fireEvent.press(screen.getAllByTestId(testID)[0] ?? screen.getByTestId(testID));
  await settle();
};
const picker = 'myRestaurant_timepicker';
const monday = {day: 'MONDAY', from: '10:00', to: '14:00'} as const;

/**
 * The order matters: the backend's record gets its hours first, then the store loads it, and only
 * then does the screen render. The screen decides about its dialog on mount, so hours that came
 * later would be missed.
 */
async function open(hours: object[], params?: object) {
  await startOverAt(backend, {situation: 'chain', email: 'chain@example.com'});
  Object.assign(shop().businessInformation, {workingHours: hours, deliveryHours: []});
  await dispatch(actionsChain.getBusinessById(shop().id));
  await settle();
  renderNavigation({home: blank, workingHour: WorkingHour, openingTimePicker: OpeningTimePicker, holiday: blank});
  await act(async () => navigate('workingHour', params));
  await settle();
}

// A user with one shop expects an empty list, which means that no name is rendered at all.
it.each([
  ['chain', 'chain@example.com', ['สาขาสยาม']],
  ['quiet-morning', 'owner@example.com', []],
])('the opening hours name the branch if the user has several shops: %s', async (situation, email, names) => {
  await startOverAt(backend, {situation, email});
  await dispatch(actionsChain.getBusinessById(shop().id));
  renderNavigation({home: blank, workingHour: WorkingHour});
  await act(async () => navigate('workingHour'));
  await settle();
  expect(screen.queryAllByTestId('hours_shopName').map(({props}) => props.children)).toEqual(names);
});

it('saves the week for the shop with which the editor was opened', async () => {
  await open([monday]);
  const other = shop(1);
  // A copy, because a wrong save could change the record in place, and the comparison below would
  // then compare it with itself.
  const before = structuredClone(other.businessInformation.workingHours);
  await press('workingHour_workingTime');
  // Two presses add two blank periods, at positions 1 and 2. Only position 1 gets times, the
  // default 09:00 to 17:00. The one at position 2 stays blank and must be missing from the saved
  // week.
  await press(`${picker}_addcycle_MONDAY`);
  await press(`${picker}_addcycle_MONDAY`);
  await press(`${picker}_addhour_MONDAY_1`);
  await press('dateTimePicker_ok');
  await press(`${picker}_checkbox_SUNDAY`);
  // A notice switches to another shop.
  await act(() => dispatch(actionsChain.getBusinessById(other.id)));
  await settle();
  await press('timePicker_save');

  expect(shop().businessInformation).toMatchObject({
    workingHours: [monday, {day: 'MONDAY', from: '09:00', to: '17:00'}, {day: 'SUNDAY', from: '09:00', to: '17:00'}],
    deliveryHours: [],
  });
  expect(other.businessInformation.workingHours).toEqual(before);
  expect(getState().customAlert.title).toBe('Changes saved successfully');
  await act(async () => getState().customAlert.buttons?.[0]?.onPress?.());
  expect(openScreens()).toBe('main home workingHour');
});

it('an empty week is not saved, and the editor stays open if the server refuses a week', async () => {
  await open([monday]);
  await press('workingHour_workingTime');
  // Monday was the only open day, so the week is now empty.
  await press(`${picker}_checkbox_MONDAY`);
  await press('timePicker_save');
  expect(getState().customAlert.title).toBe('Please select opening hours');

  await press(`${picker}_checkbox_FRIDAY`);
  // Makes the save fail on the server, so Monday's hours must remain there while the editor still
  // shows the unsaved Friday.
  backend.fail({operation: 'businessUpdate', message: '500 Busy'});
  await press('timePicker_save');
  expect(shop().businessInformation.workingHours).toEqual([monday]);
  expect(screen.getByTestId(`${picker}_addhour_FRIDAY_0`)).toBeTruthy();
  expect(openScreens()).toBe('main home workingHour openingTimePicker');
});

it('"open 24 hours" replaces all periods of a day, and can be switched off again', async () => {
  await open([monday, {...monday, from: '16:00', to: '20:00'}]);
  await press('workingHour_workingTime');
  // Opens the second period, from 16:00 to 20:00, to show that the whole-day choice removes the
  // first one as well.
  await press(`${picker}_addhour_MONDAY_1`);
  fireEvent(screen.getByTestId('workingHourPicker_24hours'), 'valueChange', true);
  await press('dateTimePicker_ok');
  expect(screen.getByText('Open 24 hours')).toBeTruthy();
  expect(screen.queryByTestId(`${picker}_addcycle_MONDAY`)).toBeNull();

  // The day has a single period now, so its position is 0. Switching the option off doesn't bring
  // back the two earlier periods: the expected one runs from 00:00 to 23:30.
  await press(`${picker}_addhour_MONDAY_0`);
  fireEvent(screen.getByTestId('workingHourPicker_24hours'), 'valueChange', false);
  await press('dateTimePicker_ok');
  await press('timePicker_save');
  expect(shop().businessInformation.workingHours).toEqual([{day: 'MONDAY', from: '00:00', to: '23:30'}]);
});

it('a day that is closed and opened again gets its periods back', async () => {
  const evening = {...monday, from: '17:00', to: '21:00'};
  await open([monday, evening]);
  await press('workingHour_workingTime');
  // Closes, opens, closes and opens Monday. The second round matters, since the press that opens
  // the day also stores a week without it. Friday had no periods before, so it gets the default
  // ones.
  for (let presses = 0; presses < 4; presses++) await press(`${picker}_checkbox_MONDAY`);
  await press(`${picker}_checkbox_FRIDAY`);
  await press('timePicker_save');
  const friday = {day: 'FRIDAY', from: '09:00', to: '17:00'};
  expect(shop().businessInformation.workingHours).toEqual([monday, evening, friday]);
});

it("cancels a future holiday, but not before staff have seen a colleague's change of it", async () => {
  // One day in milliseconds.
  const day = 86_400_000;
  await open([]);
  const dates = {temporaryCloseStartDate: Date.now() + 7 * day, temporaryCloseEndDate: Date.now() + 9 * day};
  await act(() => dispatch(actionsRestaurant.updateBusinessById({id: shop().id, ...dates})));
  // Presses the delete button and then the second button of the alert that follows.
  const cancel = async () => {
    await press('workingHour_holidayDelete');
    await act(async () => getState().customAlert.buttons?.[1]?.onPress?.());
    await settle();
  };
  // A colleague has changed the holiday: the first press only shows the new days.
  const theirs = {...dates, temporaryCloseEndDate: Date.now() + 20 * day};
  // Written straight to the backend, so the store still holds the old end date, 9 days ahead
  // instead of 20.
  Object.assign(shop().businessInformation, theirs);
  await cancel();
  expect(shop().businessInformation).toMatchObject(theirs);
  expect(getState().customAlert.message).toContain(formatDate(theirs.temporaryCloseEndDate, 'DD/MM/YY'));
  await cancel();
  // After the second try, -1 in both dates stands for no holiday.
  expect(shop().businessInformation).toMatchObject({temporaryCloseStartDate: -1, temporaryCloseEndDate: -1});
  expect(screen.getByTestId('workingHour_setHoliday')).toBeTruthy();
});

// Each row has the shop's opening hours, the param and the expected number of dialogs. Only an
// empty week together with `true` gives one.
it.each([
  [[], true, 1],
  [[], undefined, 0],
  [[monday], true, 0],
])(
  'asks for the delivery hours if the shop has no hours and the param is set: %j %s',
  async (hours, completeModal, count) => {
    await open(hours, {completeModal});
    expect(screen.queryAllByTestId('goto_workingHour')).toHaveLength(count);
    if (count === 0) return;
    await press('goto_workingHour');
    await press(`${picker}_checkbox_FRIDAY`);
    await press('timePicker_save');
    const {workingHours, deliveryHours} = shop().businessInformation;
    // The dialog leads to the delivery hours, so Friday is saved there and the opening hours stay
    // empty.
    expect([workingHours, deliveryHours]).toEqual([[], [{day: 'FRIDAY', from: '09:00', to: '17:00'}]]);
  },
);

it('an editor that a deep link has opened closes', async () => {
  await open([monday]);
  // The cast only concerns the type checker: the route is still the editor's. It gets no params
  // and so no `onSave`, which makes the editor leave.
  await act(async () => navigate('openingTimePicker' as 'workingHour'));
  await settle();
  expect(openScreens()).toBe('main home workingHour');
});
