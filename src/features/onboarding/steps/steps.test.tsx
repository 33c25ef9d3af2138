/*
 * Runs the pages of the onboarding with the app's store and navigation against a test backend.
 * Most tests open steps with `open`, act through `press` and `enterText`, and then compare the
 * route in front, the popups in the store and the data in `backend.world`. Position, volume,
 * permissions and system come from in-memory modules, which a test sets before it opens a page.
 * The store and the backend are shared, so each test begins with a new session.
 */
import {act, fireEvent, screen, waitFor} from '@testing-library/react-native';
import {store} from '@/app/store';
import {goBack, navigate} from '@/base/navigate';
import {addTrackingSink} from '@/base/tracking';
import {moveTo} from '@/device/appState/index.memory';
import {facts} from '@/device/facts/index.memory';
import {answers as permissionAnswers} from '@/device/permissions/index.memory';
import {device} from '@/device/position/index.memory';
import {turn} from '@/device/volume/index.memory';
import {i18n, t} from '@/i18n/i18n';
import {OnboardingStack} from '@/navigation/OnboardingStack';
import type {RouteName} from '@/navigation/routeTypes';
import {actionsErrorPopup} from '@/services/api/operations/errorPopup';
import {actionsMenu} from '@/shared/menu/operations/menu';
import {actionsMenuStatistics} from '@/shared/menu/operations/menuStatistics';
import {eventMenuStatistics} from '@/shared/menu/state/menuStatistics';
import {businessSelectors} from '@/store/businessSelectors';
import {actionsChain} from '@/store/operations/chain';
import {renewBusinesses} from '@/store/operations/renewBusinesses';
import {actionsRestaurant} from '@/store/operations/restaurant';
import {namespacePermissionsApi} from '@/store/permissionNamespace';
import {eventCustomAlert} from '@/store/state/customAlert';
import {backend, runBackend} from '@/testing/backend';
import {blank, openScreens, renderNavigation} from '@/testing/navigation';
import {startOverAt} from '@/testing/session';
import {settled} from '@/testing/waiting';
import {deleteGroup, menuFor, saveGroup, saveItem} from '../../../../backend/world/menuChanges';
import {eventOnboarding} from '../state/onboarding';

const {dispatch, getState} = store;

/**
 * Collects the `ec` of each event from all tests in this file. A test that counts events has to
 * empty the list first.
 */
const tracked: string[] = [];
addTrackingSink({customTrackEvent: ({ec}) => void tracked.push(ec)});

runBackend();
beforeAll(() => void (i18n.locale = 'en'));

/**
 * Looks the shop up at each call, so a test doesn't hold on to an object from before
 * `startOverAt`.
 */
const shop = () => {
  const [first] = backend.world.businesses;
  if (!first) throw new Error('No shop');
  return first;
};
const information = () => shop().businessInformation;
/**
 * The wait runs inside `act`, so that React has rendered what the responses changed before a test
 * goes on.
 */
const settle = () => act(() => settled(backend, 60));
/**
 * Waits for the backend after the press, so the result can be checked at once. A test that looks
 * at the page while a request is held calls `fireEvent.press` itself. `index` chooses among
 * elements with the same id, such as the groups of delivery hours.
 */
const press = async (testID: string, index = 0) => {
  const found = screen.getAllByTestId(testID)[index];
  if (!found) throw new Error(`No ${testID}`);
  fireEvent.press(found);
  await settle();
};
const enterText = (testID: string, text: string) => fireEvent.changeText(screen.getByTestId(testID), text);
/**
 * `openScreens` lists the open routes from back to front, separated by spaces.
 */
const getRouteInFront = () => openScreens().split(' ').at(-1);
/**
 * Writes the bar as text: `[true, true, false]` becomes `##-`.
 */
const getBar = () =>
  getState()
    .onboarding.value.step.map(isLit => (isLit ? '#' : '-'))
    .join('');
const isErrorShown = () => getState().errorPopup.apiError !== undefined;

/** Opens these steps on top of each other, for a shop without any data. */
async function open(...steps: RouteName[]) {
  await startOverAt(backend, {situation: 'first-day'});
  // The number of menu items decides how many parts the progress bar has, so it is loaded before
  // the onboarding opens.
  await dispatch(actionsMenuStatistics.getMenuStatistics(shop().id));
  renderNavigation({homepage: blank, onboarding: OnboardingStack});
  await openSteps('onboarding', ...steps);
}
async function openSteps(...steps: RouteName[]) {
  // Each step gets its own `act`, so it is on the screen before the next one opens on top of it.
  for (const step of steps) await act(async () => navigate(step));
  await settle();
}

test('the progress bar shows the step in front, also after going back', async () => {
  await open('onboardingBasicInfo', 'onboardingAutoCall');
  // Drops the events from opening the steps. What remains is 4 rounds with 2 reports each, which
  // makes the 8 at the end.
  tracked.length = 0;
  const bars: string[] = [];
  // The same step lights one part more in bars of 5 and 7 than in those of 4 and 6: the location
  // has 4 lit parts instead of 3. The next test shows that saved working hours make the bar one
  // part shorter.
  for (const length of [4, 5, 6, 7]) {
    // Starts each round with no lit part, so what is lit afterwards comes from the step in front.
    await act(async () => dispatch(eventOnboarding.setStep(Array(length).fill(false))));
    for (const step of ['onboardingLocation', 'onboardingAutoCall'] as const) {
      await act(async () => navigate(step));
      bars.push(getBar());
    }
  }
  expect(bars).toEqual(['###-', '##--', '####-', '###--', '###---', '##----', '####---', '###----']);
  // The map itself doesn't call `useStep`: the two steps below it report its impression.
  expect(tracked.filter(name => name === 'onboardingLocationImpress')).toHaveLength(8);
});

// A shop without data gets 7 parts. Saved working hours take away one, and existing menu items
// take away two.
test('the progress bar has a part for each step that the shop needs', async () => {
  const workingHours = [{day: 'MONDAY', from: '09:00', to: '17:00'}];
  await open();
  const bars = [getBar()];
  for (const [hours, numberOfMenuItems] of [
    [workingHours, 0],
    [[], 3],
  ] as const) {
    // Leaves the onboarding, so that opening it again works out a new bar.
    await openSteps('homepage');
    // Changes the shop on the server only. The app learns of it through the reload in the next
    // line.
    Object.assign(information(), {workingHours: hours});
    await act(async () => void (await dispatch(actionsChain.getBusinessById(shop().id))));
    await settle();
    // Sets the number in the store directly. The server has no such items.
    dispatch(eventMenuStatistics.setMenuStatistics({numberOfMenuItems, numberOfMenuItemsWithNoGroup: 0} as never));
    await openSteps('onboarding');
    bars.push(getBar());
  }
  expect(bars).toEqual(['#------', '#-----', '#----']);
});

test('the first page closes if another device completes the steps, unless they were complete before', async () => {
  await open();
  // Plays the other device: the flag changes on the server, and the app sees it with the next
  // renewal.
  shop().onboardingSuccess = true;
  await act(() => dispatch(renewBusinesses()));
  expect(openScreens()).toBe('main homepage manageBranch');
  // This time the flag is already set when the page opens, so the same renewal must leave the page
  // in place.
  await openSteps('onboarding');
  await act(() => dispatch(renewBusinesses()));
  expect(getRouteInFront()).toBe('onboardingStart');
});

test("a deep link doesn't start the onboarding without the permission to open the shop for delivery", async () => {
  await open();
  const {restaurant, userSettings} = getState();
  // The cached permissions are found by these two ids together. With other ids, the page would not
  // see the empty list.
  const [userId, id] = [userSettings.value?.id ?? 0, restaurant.value?.namespace?.id ?? ''];
  // Puts an answer without any permission into the cache, in place of a response from the server.
  await act(() => dispatch(namespacePermissionsApi.util.upsertQueryData('getPermissionNamespace', {userId, id}, [])));
  await press('onboarding_start');
  expect([getRouteInFront(), getState().customAlert.title]).toEqual([
    'onboardingStart',
    'Unable to open delivery service',
  ]);
});

test.each([
  ['onboardingMenuGroup', 'onboardingMenuGroup_group_0'],
  ['onboardingAddMenu', 'onboardingAddMenu_category'],
] as const)("%s offers a retry if the menu groups don't load", async (step, group) => {
  await open();
  // Gives the server one group, so the list after the retry has exactly one entry.
  saveGroup(backend.world, {restaurantId: shop().id, name: {primary: 'Plates'}});
  // Without `times`, the fault hits one request, so the retry gets the groups.
  backend.fail({operation: 'getMenuGroups', status: 500});
  await openSteps(step);
  expect(screen.queryAllByTestId(group)).toEqual([]);
  fireEvent.press(screen.getByText(t('common.try_again')));
  await settle();
  expect(screen.getAllByTestId(group)).toHaveLength(1);
});

test('the onboarding keeps the shop with which it was opened', async () => {
  // This account has several shops, which the test needs to switch between two of them.
  await startOverAt(backend, {email: 'chain@example.com'});
  const [first, second] = businessSelectors.allBusinessList(getState());
  if (!first || !second) throw new Error('No chain');
  await dispatch(actionsRestaurant.set(first));
  renderNavigation({homepage: blank, onboarding: OnboardingStack});
  await openSteps('onboarding', 'onboardingBasicInfo');
  // A notice opens an order of another branch.
  await act(() => dispatch(actionsRestaurant.set(second)));
  // From here on, the store's current shop is the second one, while the steps still have to save
  // to the first.
  enterText('onboarding_branch_name', 'Old Town');
  await press('onboarding_basicinfo_save');
  enterText('onboarding_autocall_input', '0812345678');
  await press('onboarding_autocall_next');
  // Reads both shops from the server: the first has the new name and number, and the second has
  // kept its own name and an empty number.
  const saved = [first, second].map(({id}) => {
    const business = backend.world.businesses.find(one => one.id === id);
    return [business?.businessInformation.branch.primary, business?.businessSetting.voiceNotificationNumber];
  });
  expect(saved).toEqual([
    ['Old Town', '0812345678'],
    [second.businessInformation.branch?.primary, ''],
  ]);
});

// Three ways to fail: no response, an HTTP error, and an error message from the server.
test.each([{drop: true}, {status: 503}, {message: '400 Not this name'}])(
  "names that can't be saved (%j) hold the user back only once",
  async fault => {
    await open('onboardingBasicInfo');
    // An empty name is caught in the form, which shows a message at the field.
    enterText('onboarding_business_name', '');
    await press('onboarding_basicinfo_save');
    expect(screen.getByText('Please fill in this field')).toBeTruthy();
    enterText('onboarding_business_name', 'Krua Mali');
    // Nine times is more than the two saves below need, so both fail. `endFault` then ends the
    // fault early.
    const endFault = backend.fail({operation: 'restaurantInformationUpdate', times: 9, ...fault});
    await press('onboarding_basicinfo_save');
    expect([getRouteInFront(), isErrorShown()]).toEqual(['onboardingBasicInfo', true]);
    // Closes the popup of the first failure. Otherwise the next check couldn't tell whether the
    // second failure opened one.
    act(() => dispatch(actionsErrorPopup.resetApiError()));
    await press('onboarding_basicinfo_save');
    const {title, message} = getState().customAlert;
    // The second failure lets the user go on, with an alert in place of the popup. The alert names
    // the field that isn't saved.
    expect([getRouteInFront(), isErrorShown(), title]).toEqual(['onboardingDeliveryTime', false, 'Not saved yet']);
    expect(message).toContain('Business name');

    endFault();
    // The name isn't typed again here, so this save proves that the form has kept it.
    await openSteps('onboardingBasicInfo');
    await press('onboarding_basicinfo_save');
    expect(information().name.primary).toBe('Krua Mali');
  },
);

test('a name that the user empties is deleted', async () => {
  await open('onboardingBasicInfo');
  // The field for the English name is only there after this press.
  await press('onboarding_businessinfo_seemore');
  // The first round saves a name, and the second has to send the empty text. If the empty text
  // were left out of the request, the server would keep "Mali Kitchen".
  for (const name of ['Mali Kitchen', '']) {
    enterText('onboarding_business_name_english', name);
    await press('onboarding_basicinfo_save');
    expect(information().name.english).toBe(name);
    await openSteps('onboardingBasicInfo');
  }
});

test('some days can have the same delivery hours, and others different ones', async () => {
  await open('onboardingDeliveryTime');
  // Nothing is chosen yet, so the press shows an alert.
  await press('onboarding_business_hours_save');
  expect(getState().customAlert.title).toBe('Please select opening hours');
  // The days count from Sunday as 0, so 1 and 2 are Monday and Tuesday.
  await press('onboardingDeliveryTime_day_1');
  await press('onboardingDeliveryTime_day_2');
  await press('onboardingDeliveryTime_addTime');
  // The picker is confirmed without a change, which gives 09:00 to 17:00.
  await press('dateTimePicker_ok');
  // The second group has only hours so far.
  await press('onboardingDeliveryTime_addTime', 1);
  // With this switch, the hours of the second group become 00:00 to 23:59.
  fireEvent(screen.getByTestId('workingHourPicker_24hours'), 'valueChange', true);
  await press('dateTimePicker_ok');
  // Hours without a day, or a day without hours, show an alert.
  act(() => void dispatch(eventCustomAlert.resetCustomAlert()));
  // The alert from the first press was cleared above, so the one found here is new.
  await press('onboarding_business_hours_save');
  expect([getRouteInFront(), getState().customAlert.title]).toEqual([
    'onboardingDeliveryTime',
    'Please select opening hours',
  ]);
  // Pressing a day twice moves it back to its earlier group.
  await press('onboardingDeliveryTime_day_1', 1);
  // The first press moves Monday to the second group, and this one moves it back. That is why
  // Monday ends with 09:00 to 17:00.
  await press('onboardingDeliveryTime_day_1', 1);
  // Sunday gives the second group its day, so the form is now complete.
  await press('onboardingDeliveryTime_day_0', 1);
  // If a request with the hours gets lost, the next press sends them again.
  backend.fail({operation: 'businessUpdate', drop: true});
  await press('onboarding_business_hours_save');
  expect([getRouteInFront(), isErrorShown(), information().deliveryHours]).toEqual([
    'onboardingDeliveryTime',
    true,
    [],
  ]);
  await press('onboarding_business_hours_save');
  expect(information().deliveryHours).toEqual([
    {day: 'MONDAY', from: '09:00', to: '17:00'},
    {day: 'TUESDAY', from: '09:00', to: '17:00'},
    {day: 'SUNDAY', from: '00:00', to: '23:59'},
  ]);
  // One save sets both the delivery hours and the working hours.
  expect(information().workingHours).toEqual(information().deliveryHours);
  expect(getRouteInFront()).toBe('onboardingAutoCall');
});

test('each press checks the phone numbers again, and each number can only be there once', async () => {
  await open('onboardingAutoCall');
  // The field for the automatic call is still empty, which counts as an invalid number.
  await press('onboarding_autocall_next');
  expect(screen.getByText('Invalid phone number')).toBeTruthy();
  enterText('onboarding_autocall_input', '0812345678');
  await press('onboarding_autocall_next');
  // The number for the call is valid now, but the shop has no phone number of its own yet. So the
  // page stays, and nothing is saved.
  expect([getRouteInFront(), information().contact.phoneNumbers]).toEqual(['onboardingAutoCall', []]);
  enterText('onboarding_business_number_0', '021234567');
  await press('onboarding_add_business_number');
  enterText('onboarding_business_number_1', '021234567');
  await press('onboarding_autocall_next');
  expect(screen.getByText('Same number')).toBeTruthy();
  // Takes away the first of the two equal numbers. The second one stays and is the number that
  // gets saved.
  await press('onboarding_remove_business_number_0');
  // If a request with the number for waiting orders gets lost, the next press sends it again.
  backend.fail({operation: 'businessSettingUpdate', drop: true});
  // The phone numbers of the shop and the number for the call are saved by different requests.
  // Only the one for the call fails here, and that is enough to keep the page open.
  await press('onboarding_autocall_next');
  expect([getRouteInFront(), isErrorShown()]).toEqual(['onboardingAutoCall', true]);
  // The next step doesn't wait for the reload of the shop.
  const respond = backend.hold({operation: 'getBusiness'});
  // Not `press`, since that waits for the backend, which still holds back the reload of the shop.
  fireEvent.press(screen.getByTestId('onboarding_autocall_next'));
  await waitFor(() => expect(getRouteInFront()).toBe('onboardingLocation'));
  // Both numbers are on the server although the reload has no response yet.
  expect(information().contact.phoneNumbers).toEqual([{number: '021234567'}]);
  expect(shop().businessSetting.voiceNotificationNumber).toBe('0812345678');
  respond();
  await settle();
});

describe('the pin', () => {
  const here = {latitude: 13.7314, longitude: 100.5414};
  // 0.001 degrees of latitude further north, which is about 111 metres. That is far enough for the
  // page to ask.
  const away = {latitude: 13.7324, longitude: 100.5414};
  // Reads the props of the map at each call, since they change with each rendering. Calling
  // `onDrop` plays a user who drops the pin.
  const map = () => screen.getByTestId('onboardingLocation_map').props;
  const saved = () => (information().contact.address as {coordinate?: object} | undefined)?.coordinate;

  test('starts at the position of the device, and is saved there', async () => {
    device.position = here;
    await open('onboardingLocation');
    expect(map().pin).toEqual(here);
    await press('onboarding_location_confirm');
    expect([saved(), getRouteInFront()]).toEqual([here, 'onboardingAddress']);
  });

  test('needs a confirmation far from the device, and stays in place when the shop reloads', async () => {
    device.position = here;
    await open('onboardingLocation');
    act(() => map().onDrop(away));
    // The reload gives the page a new shop object. The pin must not jump back to the device
    // because of it.
    await act(async () => dispatch(actionsChain.getBusinessById(shop().id)));
    await settle();
    await press('onboarding_location_confirm');
    // Nothing is saved before the user has answered the question.
    expect([saved(), getState().customAlert.title]).toEqual([undefined, 'Confirm business location']);
    backend.fail({operation: 'restaurantInformationUpdate', message: '500 Busy'});
    // Presses the second button of the alert. The alert stays in the store, so the test can press
    // the button again after the failure.
    const confirm = async () => {
      await act(async () => getState().customAlert.buttons?.[1]?.onPress?.());
      await settle();
    };
    await confirm();
    // The failed save keeps the map open, and the next confirmation saves the same pin.
    expect([getRouteInFront(), isErrorShown()]).toEqual(['onboardingLocation', true]);
    await confirm();
    expect([saved(), getRouteInFront()]).toEqual([away, 'onboardingAddress']);
  });

  test('is not saved before it has a position', async () => {
    device.position = undefined;
    await open('onboardingLocation');
    await press('onboarding_location_confirm');
    // A single button means that the alert only informs: there is no position to confirm.
    expect(getState().customAlert.buttons).toHaveLength(1);
    expect([saved(), getRouteInFront()]).toEqual([undefined, 'onboardingLocation']);
  });
});

test('the user completes the address that the server finds by the pin', async () => {
  // The server finds an address for this position. House number and street are left for the user.
  device.position = {latitude: 13.7314, longitude: 100.5414};
  await open('onboardingLocation');
  await press('onboarding_location_confirm');
  await press('onboardingAddress_confirm');
  // The address shows one message, not one for each missing field.
  expect(screen.getAllByText('Invalid or incomplete address')).toHaveLength(1);
  enterText('onboardingAddress_spot', 'Beside the temple');
  enterText('onboardingAddress_houseNo', '12/3');
  enterText('onboardingAddress_street', 'ซอยคอนแวนต์ ถนนสีลม');
  await press('onboardingAddress_confirm');
  // The parts are joined in this order: house number, a comma, street, sub-district, district and
  // province. The zip code and the hint have their own fields.
  const saved = {
    hint: 'Beside the temple',
    streetAddress: '12/3, ซอยคอนแวนต์ ถนนสีลม ลุมพินี ปทุมวัน กรุงเทพมหานคร',
    zipcode: '10330',
  };
  expect(information().contact.address).toMatchObject(saved);
  expect(getRouteInFront()).toBe('onboardingSetting');

  // When the page opens again, it has the saved address. A reload doesn't replace the user's input.
  await openSteps('homepage');
  await openSteps('onboarding', 'onboardingAddress');
  enterText('onboardingAddress_spot', '');
  // The zip code changes on the server while the page is open and the user has already emptied the
  // hint.
  Object.assign(information().contact.address as object, {zipcode: '10500'});
  await act(async () => void (await dispatch(actionsChain.getBusinessById(shop().id))));
  await press('onboardingAddress_confirm');
  // The hint stays empty, since the user changed it. The zip code follows the reload, since the
  // user hasn't touched it.
  expect(information().contact.address).toMatchObject({...saved, hint: '', zipcode: '10500'});
});

test('after the pin moves, house number and street stay, even if the new region is called like the street', async () => {
  device.position = {latitude: 13.7314, longitude: 100.5414};
  await open('onboardingLocation');
  await press('onboarding_location_confirm');
  enterText('onboardingAddress_houseNo', '12/3');
  enterText('onboardingAddress_street', 'ถนนพญาไท');
  await press('onboardingAddress_confirm');
  await openSteps('onboardingLocation');
  // Moves the device together with the pin, so the page doesn't ask about a pin that is far away.
  const dropAt = (place: {latitude: number; longitude: number}) => {
    device.position = place;
    act(() => screen.getByTestId('onboardingLocation_map').props.onDrop(place));
  };
  // A touch can move the pin by some metres.
  dropAt({latitude: 13.73142, longitude: 100.5414});
  // The pin has moved by 0.00002 degrees, which is about 2 metres. The region found before still
  // holds, so the zip code stays.
  await press('onboarding_location_confirm');
  expect(screen.getByTestId('onboardingAddress_zip').props.value).toBe('10330');
  // With this text, the app can still find the street after a restart.
  expect(information().contact.address).toMatchObject({streetAddress: '12/3, ถนนพญาไท ลุมพินี ปทุมวัน กรุงเทพมหานคร'});
  await openSteps('onboardingLocation');
  // About 3.7 kilometres further north, in another district.
  dropAt({latitude: 13.7649, longitude: 100.5383});
  // The user goes back, and opens the next page again.
  for (const _ of 'twice') {
    await openSteps('onboardingLocation');
    await press('onboarding_location_confirm');
    const texts = ['houseNo', 'street', 'subDistrict', 'zip'].map(
      name => screen.getByTestId(`onboardingAddress_${name}`).props.value,
    );
    // House number and street are still the user's, while the sub-district is new and happens to
    // have the same text as the street. The old zip code is gone, so the user has to enter one.
    expect(texts).toEqual(['12/3', 'ถนนพญาไท', 'ถนนพญาไท', '']);
  }
  enterText('onboardingAddress_zip', '10400');
  await press('onboardingAddress_confirm');
  // The name appears twice, first as the street and then as the sub-district. Neither may be
  // dropped as a repetition.
  expect(information().contact.address).toMatchObject({
    streetAddress: '12/3, ถนนพญาไท ถนนพญาไท ราชเทวี กรุงเทพมหานคร',
    zipcode: '10400',
  });
});

test("the user can't continue with a device that would miss orders", async () => {
  // Two things are wrong with the device at first: notifications are denied, and the volume is at
  // half. The test puts them right one after the other.
  permissionAnswers.notifications = 'denied';
  turn({media: 0.5, notification: 0.5});
  await open('onboardingSetting');
  await press('onboardingSetting_continue');
  expect(getRouteInFront()).toBe('onboardingSetting');
  await press('onboardingSetting_enableAlertVolume');
  // The button disappears once the volume is high enough.
  expect(screen.queryByTestId('onboardingSetting_enableAlertVolume')).toBeNull();
  permissionAnswers.notifications = 'granted';
  // Plays the user's return from the settings of the system. The page checks the permission again
  // when the app becomes active.
  act(() => moveTo('active'));
  await settle();
  await press('onboardingSetting_continue');
  expect(getRouteInFront()).toBe('onboardingMenuGroup');
});

test.each(['unavailable', 'blocked'] as const)(
  'the user can continue in a browser whose notifications are %s',
  async status => {
    // `facts` is shared by the tests, so the system is set back to Android at the end.
    facts.os = 'web';
    permissionAnswers.notifications = status;
    // With the full volume, the notifications are the only thing that could still hold the user
    // back.
    turn({media: 1, notification: 1});
    await open('onboardingSetting');
    await press('onboardingSetting_continue');
    expect(getRouteInFront()).toBe('onboardingMenuGroup');
    facts.os = 'android';
  },
);

test('if saving fails, the entered menu groups stay in the form', async () => {
  await open('onboardingMenuGroup');
  await press('onboardingMenuGroup_continue');
  expect(screen.getByText('Menu group name is required')).toBeTruthy();
  // The spaces show two things: the form keeps the text as typed after a failure, and the server
  // gets the name without them.
  enterText('onboardingMenuGroup_group_0', ' Soups ');
  // Fails one request, so the second press saves the group.
  backend.fail({operation: 'menuGroupUpdateAll', message: '500 Busy'});
  await press('onboardingMenuGroup_continue');
  expect([getRouteInFront(), screen.getByTestId('onboardingMenuGroup_group_0').props.value]).toEqual([
    'onboardingMenuGroup',
    ' Soups ',
  ]);
  await press('onboardingMenuGroup_continue');
  expect([getRouteInFront(), menuFor(backend.world, shop().id).groups.map(({name}) => name.primary)]).toEqual([
    'onboardingAddMenu',
    ['Soups'],
  ]);
});

test('creates the first item only once, and completes the onboarding', async () => {
  await open('onboardingMenuGroup');
  enterText('onboardingMenuGroup_group_0', 'Soups');
  await press('onboardingMenuGroup_continue');
  await press('onboardingAddMenu_continue');
  expect(screen.getByText('Menu name is required')).toBeTruthy();
  enterText('onboardingAddMenu_name', 'Tom Yam');
  // The text "12.50" reaches the server as the number 12.5.
  enterText('onboardingAddMenu_price', '12.50');
  await press('onboardingAddMenu_category');
  // The app recognises this error and shows a message with the entered name on the page.
  backend.fail({operation: 'menuItemCreate', message: '400 already has a product name'});
  await press('onboardingAddMenu_continue');
  expect(screen.getByText('"Tom Yam" menu item is already exists.')).toBeTruthy();

  const respond = backend.hold({operation: 'menuItemCreate'});
  fireEvent.press(screen.getByTestId('onboardingAddMenu_continue'));
  // Renders the state during the request. `settle` would wait for the backend, which holds the
  // response back.
  await act(async () => {});
  // The button is gone while the request runs, so a second press can't create the item twice.
  expect(screen.queryByTestId('onboardingAddMenu_continue')).toBeNull();
  respond();
  await settle();
  // A second request would fail, since the name exists.
  expect(isErrorShown()).toBe(false);
  expect(menuFor(backend.world, shop().id).items).toMatchObject([{name: {primary: 'Tom Yam'}, price: 12.5}]);
  // Saving the item also completes the onboarding and approves the menu.
  expect([getRouteInFront(), shop().onboardingSuccess, shop().menuApproved]).toEqual(['onboardingEnd', true, true]);

  await act(async () => goBack());
  enterText('onboardingAddMenu_price', '15');
  await press('onboardingAddMenu_continue');
  expect([getRouteInFront(), isErrorShown()]).toEqual(['onboardingEnd', false]);
  // The list must have exactly one entry, so the second save has changed the item and not created
  // another.
  expect(menuFor(backend.world, shop().id).items).toMatchObject([{name: {primary: 'Tom Yam'}, price: 15}]);

  // The form still has the item after going back two steps.
  await act(async () => goBack());
  // The second step back leaves the item's page, so its form has to be filled again from the
  // `firstItems` in the store.
  await act(async () => goBack());
  enterText('onboardingMenuGroup_group_0', 'Rice');
  await press('onboardingMenuGroup_continue');
  expect(screen.getByTestId('onboardingAddMenu_name')).toHaveProp('value', 'Tom Yam');
  enterText('onboardingAddMenu_price', '20');
  await press('onboardingAddMenu_continue');
  expect(menuFor(backend.world, shop().id).items).toMatchObject([{name: {primary: 'Tom Yam'}, price: 20}]);
});

test('after a lost response, the next save updates the groups and the item that the server has created', async () => {
  await open('onboardingMenuGroup');
  enterText('onboardingMenuGroup_group_0', 'Soups');
  await press('onboardingMenuGroup_addGroup');
  // Two groups with the same name are refused in the form, before a request is sent.
  enterText('onboardingMenuGroup_group_1', 'Soups');
  await press('onboardingMenuGroup_continue');
  expect(screen.getByText('This name is already taken.')).toBeTruthy();

  enterText('onboardingMenuGroup_group_1', 'Rice');
  backend.fail({operation: 'menuGroupUpdateAll', drop: true});
  await press('onboardingMenuGroup_continue');
  const restaurantId = shop().id;
  // The fault above drops the request, so the test creates the groups itself. This is the state
  // after a request that arrived but whose response got lost.
  for (const primary of ['Soups', 'Rice']) saveGroup(backend.world, {restaurantId, name: {primary}});
  enterText('onboardingMenuGroup_group_1', 'Noodles');
  await press('onboardingMenuGroup_continue');
  const {groups} = menuFor(backend.world, shop().id);
  // "Rice" has become "Noodles". If the app had sent its groups as new ones, the server would have
  // more than these two.
  expect(groups.map(({name}) => name.primary)).toEqual(['Soups', 'Noodles']);

  enterText('onboardingAddMenu_name', 'Tom Yam');
  enterText('onboardingAddMenu_price', '80');
  fireEvent.press(screen.getAllByTestId('onboardingAddMenu_category')[0] as never);
  backend.fail({operation: 'menuItemCreate', drop: true});
  await press('onboardingAddMenu_continue');
  // Creates the item on the server by hand, as with the groups, to play a lost response.
  saveItem(backend.world, {
    restaurantId,
    name: {primary: 'Tom Yam'},
    price: 80,
    menuGroupIds: groups.map(({id}) => id),
  });
  enterText('onboardingAddMenu_price', '90');
  await press('onboardingAddMenu_continue');
  // One item with the new price: the app has found the item by its name and updated it.
  expect(menuFor(backend.world, shop().id).items).toMatchObject([{name: {primary: 'Tom Yam'}, price: 90}]);
  expect(getRouteInFront()).toBe('onboardingEnd');
});

test('the first item can be saved again after the user has removed one of its groups', async () => {
  await open('onboardingMenuGroup');
  enterText('onboardingMenuGroup_group_0', 'Soups');
  await press('onboardingMenuGroup_addGroup');
  enterText('onboardingMenuGroup_group_1', 'Rice');
  await press('onboardingMenuGroup_continue');
  enterText('onboardingAddMenu_name', 'Tom Yam');
  enterText('onboardingAddMenu_price', '80');
  // Puts the item into both groups, so that one of them can be deleted below.
  for (const group of screen.getAllByTestId('onboardingAddMenu_category')) fireEvent.press(group);
  await press('onboardingAddMenu_continue');

  const menu = menuFor(backend.world, shop().id);
  // Deletes "Rice" on the server, while the item saved in the store was sent with both groups.
  deleteGroup(menu, menu.groups[1]?.id ?? '');
  // Loads the groups again, so that the app knows that one is gone before the item's form is used.
  await act(() => dispatch(actionsMenu.getMenuGroup(shop().id)));
  await act(async () => goBack());
  enterText('onboardingAddMenu_price', '90');
  await press('onboardingAddMenu_continue');
  expect([getRouteInFront(), isErrorShown()]).toEqual(['onboardingEnd', false]);
  expect(menu.items).toMatchObject([{name: {primary: 'Tom Yam'}, price: 90}]);
});

test('after lost responses, the user can change a group back to its first name', async () => {
  await open('onboardingMenuGroup');
  enterText('onboardingMenuGroup_group_0', 'Soups');
  await press('onboardingMenuGroup_continue');
  await act(async () => goBack());
  const names = () => menuFor(backend.world, shop().id).groups.map(({name}) => name.primary);
  // With `lose`, the server does apply the change, as the check of the names shows, but the app
  // doesn't learn of it.
  for (const name of ['Broths', 'Stews']) {
    enterText('onboardingMenuGroup_group_0', name);
    backend.fail({operation: 'menuGroupUpdateAll', lose: true});
    await press('onboardingMenuGroup_continue');
    expect([getRouteInFront(), names()]).toEqual(['onboardingMenuGroup', [name]]);
  }
  // The last name that the server confirmed is "Soups", but it now has "Stews". If the app
  // compared only with the confirmed name, it would see no change and send nothing.
  enterText('onboardingMenuGroup_group_0', 'Soups');
  await press('onboardingMenuGroup_continue');
  expect([getRouteInFront(), names()]).toEqual(['onboardingAddMenu', ['Soups']]);
});

test('the first item is only sent after its photo has uploaded, and "back" asks during the upload', async () => {
  await open('onboardingMenuGroup');
  enterText('onboardingMenuGroup_group_0', 'Soups');
  await press('onboardingMenuGroup_continue');
  // Holds the upload until `finishUpload`, so the test can act while it runs.
  const finishUpload = backend.hold({operation: 'uploadPhoto'});
  await act(async () => void fireEvent.press(screen.getByTestId('onboardingAddMenu_image')));
  await act(async () => goBack());
  // The page is still in front: going back only opened the question.
  expect([getRouteInFront(), getState().customAlert.title]).toEqual(['onboardingAddMenu', t('back_confirm.title')]);
  // The first button closes the question and keeps the user on the page.
  await act(async () => getState().customAlert.buttons?.[0]?.onPress?.());
  // The user can choose another photo.
  expect(screen.getByTestId('onboardingAddMenu_image')).toBeEnabled();
  enterText('onboardingAddMenu_name', 'Tom Yam');
  enterText('onboardingAddMenu_price', '80');
  fireEvent.press(screen.getByTestId('onboardingAddMenu_category'));
  // The press comes while the upload is still held, so the item has to wait for its photo.
  await act(async () => void fireEvent.press(screen.getByTestId('onboardingAddMenu_continue')));
  expect(menuFor(backend.world, shop().id).items).toEqual([]);
  finishUpload();
  await settle();
  const [item] = menuFor(backend.world, shop().id).items;
  // The item has been sent without a second press, and with the URL of the photo.
  expect([getRouteInFront(), item?.image?.smallUrl]).toEqual(['onboardingEnd', expect.any(String)]);
});

test("invites a shop that isn't in the commission (GP) programme yet", async () => {
  await open();
  // Marks the shop as outside the programme on the server. The reload below brings this to the
  // app.
  Object.assign(information(), {grossProfitInformation: {enabled: false, deductionRatio: 0, mode: null}});
  await act(async () => dispatch(actionsChain.getBusinessById(shop().id)));
  await settle();
  await openSteps('onboardingEnd');
  await press('onboardingEnd_skip');
  // Skipping on the last page still completes the onboarding, and only then comes the invitation.
  expect([getRouteInFront(), shop().onboardingSuccess]).toEqual(['onboardingGPBanner', true]);
  await press('onboardingGpBanner_skip');
  // Skipping the invitation closes the whole onboarding, not just this page.
  expect(openScreens()).toBe('main homepage manageBranch');
});
