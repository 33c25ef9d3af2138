/*
 * Checks that the forms of a shop save only what the user changed, while a colleague edits the
 * same shop or the network fails. Each form is driven through its real screen against a simulated
 * backend, and the colleague is played by writing straight into the backend's data. Two tables of
 * cases feed the shared tests: in the first the two changes can be merged, in the second they
 * clash. The remaining tests follow a single form through one particular failure or order of
 * saves.
 */
import {act, fireEvent, screen, waitFor} from '@testing-library/react-native';
import {store} from '@/app/store';
import {goBack, navigate} from '@/base/navigate';
import VatAndServiceCharge from '@/features/money/finance/screens/VatAndServiceCharge/VatAndServiceCharge';
import ContactInfo from '@/features/settings/screens/ContactInfo/ContactInfo';
import {t} from '@/i18n/i18n';
import {actionsErrorPopup} from '@/services/api/operations/errorPopup';
import {actionsAlert} from '@/store/operations/alert';
import {actionsChain} from '@/store/operations/chain';
import {backend, runBackend} from '@/testing/backend';
import {blank, renderNavigation} from '@/testing/navigation';
import {startOverAt} from '@/testing/session';
import {settled} from '@/testing/waiting';
import OpeningTimePicker from './hours/screens/OpeningTimePicker/OpeningTimePicker';
import WorkingHour from './hours/screens/WorkingHour/WorkingHour';
import EditBasicRestaurant from './profile/screens/EditBasicRestaurant/EditBasicRestaurant';
import EditContactRestaurant from './profile/screens/EditContactRestaurant/EditContactRestaurant';
import EditConvenienceRestaurant from './profile/screens/EditConvenienceRestaurant/EditConvenienceRestaurant';

const {dispatch, getState} = store;

runBackend();

/**
 * Returns the backend's own object, not a copy: writing to it plays the colleague, and reading it
 * shows what the server has stored.
 */
const shop = () => {
  const [business] = backend.world.businesses;
  if (!business) throw new Error('The backend has no shop');
  return business;
};
const info = () => shop().businessInformation;
const categories = () => info().categories as {main: {id: number}; all: {id: number}[]};
// Buttons ignore a second press that comes too soon.
const settle = () => act(() => settled(backend, 60));
/**
 * Takes the first match, because `getByTestId` throws if several elements share an ID. Waiting
 * afterwards lets the requests finish and the next press count.
 */
const press = async (testID: string) => {
  fireEvent.press(screen.getAllByTestId(testID)[0] ?? screen.getByTestId(testID));
  await settle();
};
/**
 * The cast lets a plain string from the tables serve as a route, with empty params.
 */
const open = async (route: string) => {
  await act(async () => (navigate as (name: string, params: object) => void)(route, {}));
  await settle();
};
/**
 * Async only to fit the type of `edit`; it waits for nothing.
 */
const type = async (testID: string, text: string) => fireEvent.changeText(screen.getByTestId(testID), text);

const monday = {day: 'MONDAY', from: '10:00', to: '14:00'} as const;
const tuesday = {day: 'TUESDAY', from: '10:00', to: '14:00'} as const;
/**
 * The same day as `tuesday` with other hours. A save that sent back the whole list as the form
 * loaded it would restore 10:00 to 14:00.
 */
const later = {day: 'TUESDAY', from: '12:00', to: '20:00'} as const;
const sunday = {day: 'SUNDAY', from: '09:00', to: '17:00'} as const;

// The order matters: the backend gets its known values first, then the store loads them, and only
// then the screens render. The forms thus start from the same values that the tests later compare
// with.
beforeEach(async () => {
  await startOverAt(backend);
  Object.assign(info(), {workingHours: [monday, tuesday], ownerMessage: 'Hello', wifi: 'NO_WIFI', parking: 'VALET'});
  Object.assign(shop().businessSetting, {voiceNotificationNumber: '0812345678', voiceNotificationNumber2: ''});
  Object.assign(shop().posSetting, {vat: 7, vatType: 'EXCLUSIVE', serviceCharge: 5, roundingType: 'NO_ROUNDING'});
  shop().posEnabled = true;
  await dispatch(actionsChain.getBusinessById(shop().id));
  renderNavigation({
    home: blank,
    workingHour: WorkingHour,
    openingTimePicker: OpeningTimePicker,
    editBasic: EditBasicRestaurant,
    editContactRestaurant: EditContactRestaurant,
    editconvenience: EditConvenienceRestaurant,
    vatAndServiceCharge: VatAndServiceCharge,
    contactInfo: ContactInfo,
  });
  await settle();
});

/**
 * `edit` works through the screen, `colleague` writes to the backend, and `save` is the test ID of
 * the button. `expected` is a function because it must read the backend after the save, not when
 * the table is built.
 */
type Case = [
  title: string,
  route: Parameters<typeof navigate>[0],
  edit: () => Promise<unknown>,
  colleague: () => unknown,
  save: string,
  expected: () => [found: object, wanted: object],
];

/**
 * In these cases the user and the colleague change different parts of the same data, so both
 * changes must survive the save.
 */
const cases: Case[] = [
  [
    'one day of the opening hours',
    'workingHour',
    async () => {
      await press('workingHour_workingTime');
      // Sunday is not among the seeded days, so this press adds it, with the hours in `sunday`.
      await press('myRestaurant_timepicker_checkbox_SUNDAY');
    },
    () => Object.assign(info(), {workingHours: [monday, later]}),
    'timePicker_save',
    () => [info().workingHours, [monday, later, sunday]],
  ],
  [
    'the names on the profile',
    'editBasic',
    () => type('editBasic_name_primary', 'ครัวคุณยาย'),
    () => {
      // The message goes from 'Hello' to empty, which catches a save that treats an empty text as
      // missing and sends the old one again.
      Object.assign(info(), {ownerMessage: '', information: 'New'});
      const {main, all} = categories();
      info().categories = {main, all: [...all, {...main, id: 4}]};
      info().highlightPicture = {...info().highlightPicture, id: '77'};
    },
    'editBasic_save',
    () => {
      const {name, ownerMessage, information, highlightPicture} = info();
      // Only the presence of category 4 is required. A plain array would have to match in length
      // and order as well.
      return [
        {name, ownerMessage, information, ids: categories().all.map(({id}) => id), picture: highlightPicture.id},
        {
          name: {primary: 'ครัวคุณยาย'},
          ownerMessage: '',
          information: 'New',
          ids: expect.arrayContaining([4]),
          picture: '77',
        },
      ];
    },
  ],
  [
    'the address',
    'editContactRestaurant',
    () => type('editContact_spot', 'Next to the temple'),
    () => Object.assign(info().contact, {email: 'new@example.com', phoneNumbers: [{number: '0898765432'}]}),
    'editContact_save',
    () => [
      info().contact,
      {
        address: {hint: 'Next to the temple'},
        email: 'new@example.com',
        phoneNumbers: [{number: '0898765432'}],
      },
    ],
  ],
  [
    'the conveniences',
    'editconvenience',
    () => press('convenience_pet_yes'),
    () => Object.assign(info(), {parking: 'STREET'}),
    'convenience_save',
    () => [info(), {petFriendly: true, parking: 'STREET', wifi: 'NO_WIFI'}],
  ],
  [
    'the VAT',
    'vatAndServiceCharge',
    async () => fireEvent(screen.getByTestId('vatAndServiceCharge_vat'), 'valueChange'),
    () => Object.assign(shop().posSetting, {serviceCharge: 8, roundingType: 'ROUND_UP'}),
    'vatAndServiceCharge_save',
    () => [shop().posSetting, {vat: 0, serviceCharge: 8, roundingType: 'ROUND_UP'}],
  ],
  [
    'a number for voice notifications',
    'contactInfo',
    () => type('contactInfo_voiceNotificationNumber2', '0898765432'),
    () => Object.assign(shop().businessSetting, {voiceNotificationNumber: '0811111111'}),
    'contactInfo_save',
    () => [shop().businessSetting, {voiceNotificationNumber: '0811111111', voiceNotificationNumber2: '0898765432'}],
  ],
];

// The colleague writes after the form has loaded and been edited, so the form saves from outdated
// data. `toMatchObject` ignores fields that `wanted` leaves out, but lists must match in full: the
// opening hours need exactly Monday, the later Tuesday and Sunday.
test.each(cases)('saving %s keeps the changes of a colleague', async (_, route, edit, colleague, save, expected) => {
  await act(async () => (navigate as (name: string, params: object) => void)(route, {}));
  await settle();
  await edit();
  colleague();
  await press(save);
  const [found, wanted] = expected();
  expect(found).toMatchObject(wanted);
});

/** Saves the form. The server saves the change, but its response gets lost. */
async function saveWithoutResponse(save: string) {
  // Covers the save operations of all the forms, so a case need not say which one it uses.
  const requests = [
    'businessUpdate',
    'restaurantInformationUpdate',
    'restaurantSettingUpdate',
    'businessSettingUpdate',
  ];
  // Each call returns a function that ends its fault. The faults that this form did not trigger
  // would otherwise hit a later save.
  const ends = requests.map(operation => backend.fail({operation, lose: true}));
  await press(save);
  await waitFor(() => expect(getState().errorPopup.apiError).toBeTruthy());
  for (const end of ends) end();
  // Clears the error, so that the next wait for one cannot succeed on this old one.
  act(() => dispatch(actionsErrorPopup.resetApiError()));
  await settle();
}

// By the second save the server already holds the user's change. The form must recognise it as its
// own and not as a colleague's. Either no alert or the one about success will do.
test.each(cases)('after a lost response, saving %s again reports no conflict', async (_, route, edit, __, save) => {
  await open(route);
  await edit();
  await saveWithoutResponse(save);
  await press(save);
  expect([undefined, t('common.saved')]).toContain(getState().customAlert.title);
});

/** Closes the form with its unsaved input, and opens it again. */
async function reopen(route: string) {
  await act(async () => goBack());
  // Presses the second button of the alert about unsaved input through the store. If no alert came
  // up, the optional calls do nothing.
  await act(async () => getState().customAlert.buttons?.[1]?.onPress?.());
  // Without this the title would stay in the store and spoil later checks of `customAlert`.
  act(() => dispatch(actionsAlert.resetCustomAlert()));
  await settle();
  await open(route);
}

/** Runs a save that fails. The reload of the shop after it fails, too. */
async function withoutReload(fail: () => Promise<void>) {
  // Only the save itself can still load the shop.
  backend.fail({operation: 'getBusiness', delay: 1});
  // The limit of 100 is there to outlast any reloads during `fail`, and `end` lifts the rest so
  // that later loads work again.
  const end = backend.fail({operation: 'getBusiness', status: 500, times: 100});
  await fail();
  end();
}

// Runs each case twice, because the app may or may not get a fresh copy of the shop after the
// failed save. The result on the server has to be the same.
describe.each([true, false])('with a reload of the shop after a lost response: %j', isReloaded => {
  test.each(cases)('saving %s in a reopened form changes nothing more', async (_, route, edit, __, save, expected) => {
    // The server may give some records a new id.
    const stored = () => JSON.stringify(expected()[0]).replace(/"id":\d+/g, '');
    // Taken before the edit, as text, so later writes to the live object cannot alter it. Cutting
    // out the ids leaves invalid JSON, which is fine for a mere comparison.
    const before = stored();
    await open(route);
    await edit();
    const fail = () => saveWithoutResponse(save);
    await (isReloaded ? fail() : withoutReload(fail));
    await reopen(route);
    const sent = stored();
    // Proves that the lost save did reach the server. Otherwise the last check would pass even if
    // nothing was ever stored.
    expect(sent).not.toBe(before);
    // The save button of this case is on the time picker, which reopening the route does not show.
    if (route === 'workingHour') await press('workingHour_workingTime');
    await press(save);
    expect(stored()).toBe(sent);
  });
});

/**
 * Here the changes cannot be merged: both concern Tuesday, or one sets the VAT rate while the
 * other changes its type. A changed service charge, as in the table above, is no clash.
 */
const clashes: Case[] = [
  [
    'one day of the opening hours',
    'workingHour',
    async () => {
      await press('workingHour_workingTime');
      // Tuesday is among the seeded days, so this press removes it, while the colleague moves it
      // to 12:00 to 20:00. Once the user's change wins, only Monday is left.
      await press('myRestaurant_timepicker_checkbox_TUESDAY');
    },
    () => Object.assign(info(), {workingHours: [monday, later]}),
    'timePicker_save',
    () => [info().workingHours, [monday]],
  ],
  [
    'the VAT',
    'vatAndServiceCharge',
    async () => fireEvent(screen.getByTestId('vatAndServiceCharge_vat'), 'valueChange'),
    () => Object.assign(shop().posSetting, {vatType: 'INCLUSIVE'}),
    'vatAndServiceCharge_save',
    () => [shop().posSetting, {vat: 0}],
  ],
];

test.each(clashes)(
  'a conflict about %s shows an alert, and the next save overwrites the change of the colleague',
  async (_, route, edit, colleague, save, expected) => {
    await open(route);
    await edit();
    colleague();
    // A copy is needed, since `shop()` returns the live object and would be compared with itself.
    const before = structuredClone(shop());
    await press(save);
    // The first save must leave the whole shop untouched, not just the field in conflict.
    expect([getState().customAlert.title, shop()]).toEqual([t('error.changed.title'), before]);
    // The form is still open and has shown the alert, so a second press counts as the user's
    // decision to overwrite.
    await press(save);
    const [found, wanted] = expected();
    expect(found).toMatchObject(wanted);
  },
);

// Reopening drops the user's input, and with it the right to overwrite that a second press in the
// same form would have. The save must then leave the colleague's values alone.
test.each(clashes)(
  'after a conflict about %s, a reopened form keeps the change of the colleague',
  async (_, route, edit, colleague, save) => {
    await open(route);
    await edit();
    colleague();
    const before = structuredClone(shop());
    // The save may still load the shop and notice the conflict, but loads after it fail, so the
    // reopened form cannot rely on that reload.
    await withoutReload(() => press(save));
    expect(getState().customAlert.title).toBe(t('error.changed.title'));
    await reopen(route);
    if (route === 'workingHour') await press('workingHour_workingTime');
    await press(save);
    expect(shop()).toEqual(before);
  },
);

test('opening hours are not saved if the shop fails to load, and an error says so', async () => {
  await act(async () => navigate('workingHour'));
  await press('workingHour_workingTime');
  await press('myRestaurant_timepicker_checkbox_SUNDAY');
  // Hits the load that the save makes first. Without current hours there is nothing to merge
  // Sunday into, so nothing may be written.
  backend.fail({operation: 'getBusiness', status: 500});
  await press('timePicker_save');
  expect([info().workingHours, getState().errorPopup.apiError?.code]).toEqual([[monday, tuesday], '500']);
  expect(getState().customAlert.title).not.toBe(t('common.saved'));
});

const second = 'contactInfo_voiceNotificationNumber2';

// The form loaded with an empty number and the server now holds 0898765432. Emptying the field
// returns it to its loaded value, so comparing with that alone would find no change and leave the
// number on the server.
test.each(['', '0811111111'])('after a lost response, a number can still be changed to %j', async number => {
  await open('contactInfo');
  await type(second, '0898765432');
  await saveWithoutResponse('contactInfo_save');
  expect(shop().businessSetting).toMatchObject({voiceNotificationNumber2: '0898765432'});
  await type(second, number);
  await press('contactInfo_save');
  expect([getState().customAlert.title, shop().businessSetting]).toMatchObject([
    undefined,
    {voiceNotificationNumber2: number},
  ]);
});

/** A colleague saves the second number, and then the form saves the third one. Returns both numbers. */
async function saveBesideColleague() {
  // Needs the contact form to be open already, so that it still holds the older second number when
  // it saves.
  shop().businessSetting.voiceNotificationNumber2 = '0898765432';
  await type('contactInfo_voiceNotificationNumber3', '0811111111');
  await press('contactInfo_save');
  const {voiceNotificationNumber2, voiceNotificationNumber3} = shop().businessSetting;
  return [voiceNotificationNumber2, voiceNotificationNumber3];
}

// In both cases the server never stored the number. The colleague then saves the very number that
// the user had tried, and the app must not take it for its own and undo it.
test.each([
  ['is refused', {status: 400}],
  ['never arrives', {drop: true}],
])('after a save that %s and a reopened form, the next save keeps the change of a colleague', async (_, fault) => {
  await open('contactInfo');
  await type(second, '0898765432');
  backend.fail({operation: 'businessSettingUpdate', ...fault});
  await press('contactInfo_save');
  await reopen('contactInfo');
  expect(await saveBesideColleague()).toEqual(['0898765432', '0811111111']);
});

test('after a number was saved and removed again, the next save keeps the same number of a colleague', async () => {
  // The first round stores the number and the second empties it, so the shop ends as it began. The
  // earlier save must not make the colleague's identical number look like the user's own.
  for (const number of ['0898765432', '']) {
    await open('contactInfo');
    await type(second, number);
    await press('contactInfo_save');
  }
  await open('contactInfo');
  expect(await saveBesideColleague()).toEqual(['0898765432', '0811111111']);
});

test('a lost response in one form causes no conflict in another form of the shop', async () => {
  await act(async () => navigate('workingHour'));
  await press('workingHour_workingTime');
  await press('myRestaurant_timepicker_checkbox_SUNDAY');
  await saveWithoutResponse('timePicker_save');
  await act(async () => navigate('vatAndServiceCharge'));
  // Written once the VAT form is open, so the form holds the old charge of 5. The user only moves
  // the VAT from 7 to 0, and both changes must be stored.
  Object.assign(shop().posSetting, {serviceCharge: 8});
  fireEvent(screen.getByTestId('vatAndServiceCharge_vat'), 'valueChange');
  await press('vatAndServiceCharge_save');
  expect([getState().customAlert.title, shop().posSetting]).toMatchObject([undefined, {vat: 0, serviceCharge: 8}]);
});
