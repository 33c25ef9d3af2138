/*
 * Runs the contact screen with the app's real store against a test backend, and checks mainly what
 * the backend has stored after a save. Each test starts over with a fresh session. A test that
 * needs a special record writes it into the backend, then loads it with `getBusinessById` before
 * `open()`, because the form is filled only once, from the shop in the store.
 */
import {act, fireEvent, screen, waitFor} from '@testing-library/react-native';
import type {ComponentProps} from 'react';
import {store} from '@/app/store';
import {navigate, openRoute} from '@/base/navigate';
import {location} from '@/device/locationServices/index.memory';
import {t} from '@/i18n/i18n';
import {businessSelectors} from '@/store/businessSelectors';
import {actionsChain} from '@/store/operations/chain';
import {actionsRestaurant} from '@/store/operations/restaurant';
import {backend, runBackend} from '@/testing/backend';
import {blank, openScreens, renderNavigation} from '@/testing/navigation';
import {startOverAt} from '@/testing/session';
import {settled} from '@/testing/waiting';
import {CustomAlert} from '@/ui/CustomAlert';
import MapSelect from '../MapSelect/MapSelect';
import EditContactRestaurant from './EditContactRestaurant';

const {dispatch, getState} = store;

runBackend();

/**
 * Returns the backend's own object, not a copy: the tests change the stored record by assigning to
 * the result. The store doesn't notice such a change until the shop is loaded again.
 */
const contactOf = (id = 1001) => {
  const business = backend.world.businesses.find(shop => shop.id === id);
  if (!business) throw new Error(`The backend has no shop ${id}`);
  return business.businessInformation.contact;
};

/**
 * The alerts are rendered next to the screen, so that the tests can find their texts and press
 * their buttons.
 */
const WithAlerts = (props: ComponentProps<typeof EditContactRestaurant>) => (
  <>
    <EditContactRestaurant {...props} />
    <CustomAlert />
  </>
);

/**
 * Waits for the save button because the screen shows a waiting page until the store has a shop.
 */
async function open() {
  renderNavigation({home: blank, editContactRestaurant: WithAlerts, mapSelect: MapSelect});
  await act(async () => navigate('editContactRestaurant', {}));
  await screen.findByTestId('editContact_save');
}
/**
 * The empty `act` lets promises that the press has started go on, and applies their state updates
 * before the next step.
 */
const press = async (testID: string) => {
  fireEvent.press(await screen.findByTestId(testID));
  await act(async () => {});
};
const type = (name: string, text: string) => fireEvent.changeText(screen.getByTestId(`editContact_${name}`), text);
/**
 * The screen goes back only when the user confirms the alert, so the OK button must be pressed.
 * Waiting for the screen to disappear lets a later `open()` start with a newly filled form.
 */
const saveAndLeave = async () => {
  await press('editContact_save');
  await screen.findByText(t('common.saved'));
  fireEvent.press(screen.getByText(t('common.ok')));
  await waitFor(() => expect(openScreens()).not.toContain('editContact'));
};

test('saves a new pin together with its region, once all fields are valid', async () => {
  await startOverAt(backend);
  await open();
  // The map also works without the device's location.
  location.isRefused = true;
  await press('editContact_map');
  const map = await screen.findByTestId('mapSelect_map');
  act(() => map.props.onDrop({latitude: 13.7315, longitude: 100.5415}));
  // Holds back the region of the pin, so that the save below is pressed while the request is still
  // open. The save has to wait for `answer()` before it checks the form.
  const answer = backend.hold({operation: 'getRegionAddress'});
  await press('mapSelect_save');

  // Three faults at once: a street of only a space counts as missing, `12` is no phone number, and
  // this `corvi` lacks its `@`.
  type('street', ' ');
  type('phone0', '12');
  type('corvi', 'somchai');
  await press('editContact_save');
  answer();
  // Closes the alert about the phone number, which comes in addition to the messages at the
  // fields.
  fireEvent.press(await screen.findByText(t('common.ok')));
  for (const fault of ['required', 'errorPhone', 'corviErrorMessage'] as const) {
    expect(screen.getByText(t(`my_restaurant.editContact.${fault}`))).toBeTruthy();
  }

  type('street', 'ถนนสีลม');
  type('phone0', '0812345678');
  type('corvi', '@somchai');
  // Adds a second phone input and leaves it empty. The saved list below has just one number, so
  // empty inputs must not be sent.
  await press('editContact_addPhone');
  // After this failure nothing is typed again: the second save succeeds only if the form has kept
  // its input.
  backend.fail({operation: 'restaurantInformationUpdate', message: '500 Busy'});
  await press('editContact_save');
  await waitFor(() => expect(getState().errorPopup).toMatchObject({apiError: {messageError: '500 Busy'}}));
  await saveAndLeave();
  expect(contactOf()).toMatchObject({
    corvi: '@somchai',
    phoneNumbers: [{number: '0812345678'}],
    address: {
      streetAddress: '99/1, ถนนสีลม ลุมพินี ปทุมวัน กรุงเทพมหานคร',
      zipcode: '10330',
      coordinate: {latitude: 13.7315, longitude: 100.5415},
    },
  });
});

test('saving a phone number keeps the exact address and a missing pin, in the shop of the form', async () => {
  await startOverAt(backend, {situation: 'chain', email: 'chain@example.com'});
  const [shop, next] = businessSelectors.allBusinessList(getState());
  if (!shop || !next) throw new Error('The chain has no two shops');
  const streetAddress = '12, ถนนสีลม สีลม บางรัก กรุงเทพมหานคร';
  // The missing pin must stay null and the address must stay the same to the letter, although the
  // form splits it into several fields.
  Object.assign(contactOf(shop.id).address as object, {streetAddress, coordinate: null});
  await dispatch(actionsChain.getBusinessById(shop.id));
  await open();
  type('phone0', '0812345678');
  // Another shop becomes the current one while the form is open. The save must still go to the
  // shop with which the form was filled.
  await act(async () => dispatch(actionsRestaurant.set(next)));
  await saveAndLeave();
  expect(contactOf(shop.id)).toMatchObject({
    phoneNumbers: [{number: '0812345678'}],
    address: {streetAddress, coordinate: null},
  });
  // Leaving the screen has cleared the form in the store.
  expect(getState().ui.editContactPage.phoneNumbers.value).toEqual([]);
});

test("deletes emptied texts, and keeps untouched values, even if the form wouldn't accept them", async () => {
  await startOverAt(backend);
  // The form would refuse some of these if they were typed: the first test gets an error for the
  // same `corvi` without `@`. Untouched, they must neither block the save nor change.
  const untouched = {facebookHomepage: 'fb.me/somchai', corvi: 'somchai', phoneNumbers: [{number: '021234567 ต่อ 12'}]};
  Object.assign(contactOf(), {...untouched, homepage: 'https://example.com'});
  await dispatch(actionsChain.getBusinessById(1001));
  await open();
  type('email', '');
  type('website', '');
  await saveAndLeave();
  expect(contactOf()).toMatchObject({...untouched, email: '', homepage: ''});
});

// Each row has the typed text and the page name that remains. Only a Facebook domain at the start
// is cut off: `pages/Shop.com/123` stays whole, and the last row loses its first domain but keeps
// the second one inside the path.
test.each([
  ['kruasomchai', 'kruasomchai'],
  ['https://www.facebook.com/kruasomchai', 'kruasomchai'],
  ['m.facebook.com/profile.php?id=1000', 'profile.php?id=1000'],
  ['pages/Shop.com/123', 'pages/Shop.com/123'],
  ['https://facebook.com/pages/facebook.com/123', 'pages/facebook.com/123'],
])('the Facebook page %s is saved and shown as %s', async (typed, name) => {
  await startOverAt(backend);
  await open();
  const field = () => screen.getByTestId('editContact_facebook');
  fireEvent.changeText(field(), typed);
  await saveAndLeave();
  expect(contactOf().facebookHomepage).toBe(`https://www.facebook.com/${name}`);
  // The format of older records: the whole input, behind the domain.
  contactOf().facebookHomepage = `https://www.facebook.com/${typed}`;
  await dispatch(actionsChain.getBusinessById(1001));
  await open();
  expect(field().props.value).toBe(name);
});

test('a house number is required once the address changes, and a phone number always', async () => {
  await startOverAt(backend);
  // An address without a house number. The first save below changes only email and phone, so it
  // passes; the later change of the street makes the number required.
  const streetAddress = 'อาคารสยาม ถนนสีลม';
  Object.assign(contactOf().address as object, {streetAddress});
  Object.assign(contactOf(), {phoneNumbers: []});
  await dispatch(actionsChain.getBusinessById(1001));
  await open();
  type('email', '');
  await press('editContact_save');
  expect(await screen.findByText(t('my_restaurant.editContact.errorPhone'))).toBeTruthy();
  type('phone0', '0812345678');
  await saveAndLeave();
  await open();
  type('street', 'ถนนสาทร');
  await press('editContact_save');
  expect(await screen.findByText(t('my_restaurant.editContact.required'))).toBeTruthy();
  // The refused save has sent nothing: the email is still the one from the first save, and the
  // address is the old one.
  expect(contactOf()).toMatchObject({email: '', address: {streetAddress}});
});

test("a response with the region of a pin doesn't change a form that was closed", async () => {
  await startOverAt(backend);
  await open();
  await press('editContact_map');
  const answer = backend.hold({operation: 'getRegionAddress'});
  await press('mapSelect_save');
  // Closes the form while the region is still on its way, which should have cleared the form
  // already when `answer()` releases the response.
  await act(async () => openRoute('home'));
  answer();
  await act(() => settled(backend, 50));
  // A late response that still wrote to the form would fill in the zip code and show up here.
  expect(getState().ui.editContactPage).toMatchObject({changed: false, zip: {value: ''}});
});
