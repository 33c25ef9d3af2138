/*
 * Tests the profile page through its real store and navigation against an in-memory backend. Each
 * test changes the first shop on that backend, loads it into the app, opens the page and then
 * presses elements by test id. The results are read from the open screens, the clipboard, the
 * recorded links and the store.
 */
import {act, fireEvent, screen} from '@testing-library/react-native';
import {store} from '@/app/store';
import {navigate} from '@/base/navigate';
import {clipboard} from '@/device/clipboard';
import {opened} from '@/device/links/index.memory';
import {t} from '@/i18n/i18n';
import {backend, runBackend} from '@/testing/backend';
import {blank, frontParams, openScreens, renderNavigation} from '@/testing/navigation';
import {loadShopsAt, startOverAt} from '@/testing/session';
import {settled} from '@/testing/waiting';
import MyRestaurant from './MyRestaurant';

runBackend();
beforeEach(() => startOverAt(backend));

/**
 * Looks the shop up on each call, so a test doesn't hold on to a shop from before the restart in
 * `beforeEach`.
 */
const shop = () => {
  const [business] = backend.world.businesses;
  if (!business) throw new Error('The backend has no shop');
  return business;
};

/** Opens the page of the first shop, after changing these fields on the server. */
async function open(fields: object = {}, {email, completeModal}: {email?: string; completeModal?: boolean} = {}) {
  // The fields must change before the shops are loaded, or the app would render the old values.
  Object.assign(shop().businessInformation, fields);
  await loadShopsAt(backend, email);
  renderNavigation({
    home: blank,
    myRestaurant: MyRestaurant,
    restaurantPhoto: blank,
    editContactRestaurant: blank,
    editconvenience: blank,
  });
  await act(async () => navigate('myRestaurant', {completeModal}));
  await screen.findByTestId('myRestaurant_page');
  await act(() => settled(backend, 10));
}
/**
 * The empty async `act` lets promises started by the press, such as the clipboard copy, settle
 * before the test goes on.
 */
const press = async (testID: string) => {
  fireEvent.press(screen.getByTestId(testID));
  await act(async () => {});
};

/**
 * All three fields that the page counts are empty, so the count is 0 and the box offers to add.
 */
const noConvenience = {wifi: null, numberOfSeats: '', parking: null};

// One missing part gives the edit link with a hint, and a wholly empty box gives the add button
// without one. With only `wifi` set, the count is 1 of 3: not empty, but incomplete.
it.each([
  [{priceRange: 'CHEAP'}, 'basicInfo', 'edit', false],
  [{priceRange: null}, 'basicInfo', 'edit', true],
  [{priceRange: null, categories: {main: null, all: []}}, 'basicInfo', 'add', false],
  [{...noConvenience, wifi: 'FREE_WIFI'}, 'convenience', 'edit', true],
  [noConvenience, 'convenience', 'add', false],
])('with %j the box %s offers to %s', async (fields, box, action, isIncomplete) => {
  // The other box is complete.
  await open({priceRange: 'CHEAP', ...fields});
  // The two controls exclude each other, so the test also checks that the other one is absent.
  const other = action === 'edit' ? 'add' : 'edit';
  expect(screen.getByTestId(`myRestaurant_${box}_${action}`)).toBeTruthy();
  expect(screen.queryByTestId(`myRestaurant_${box}_${other}`)).toBeNull();
  // This counts the hints on the whole page, so it holds only while the box that isn't under test
  // is complete.
  expect(screen.queryAllByText(t('my_restaurant.home.suggestion'))).toHaveLength(isIncomplete ? 1 : 0);
});

test("opens the photos and the reviews, and copies the shop's public id", async () => {
  // An empty id must leave the earlier clipboard text alone.
  await open({publicId: ''});
  await clipboard.copy('before');
  await press('myRestaurant_copyId');
  expect(await clipboard.paste()).toBe('before');
  await open({publicId: 'P7'});
  await press('myRestaurant_copyId');
  expect(await clipboard.paste()).toBe('P7');

  await press('myRestaurant_reviews');
  expect(opened.at(-1)).toBe('roamly://app/service/food/r/P7/info');

  await press('myRestaurant_photo');
  await press('menuBottomSheet_Kelvra');
  expect([openScreens(), frontParams()]).toEqual(['main home myRestaurant restaurantPhoto', {currentTab: 'Kelvra'}]);
  expect(store.getState().storage.visibleChangeStorePhotoTooltip).toBe(false);
});

test('asks for a missing phone number once', async () => {
  const {contact} = shop().businessInformation;
  await open({contact: {...contact, phoneNumbers: []}}, {completeModal: true});
  await press('phonePrompt_continue');
  expect(openScreens()).toBe('main home myRestaurant editContactRestaurant');
  // The number is still missing and the parameter is true again, so a dialog derived from these on
  // every render would be open here.
  await act(async () => navigate('myRestaurant', {completeModal: true}));
  expect(screen.queryByTestId('phonePrompt_later')).toBeNull();
});

test("a cashier can't edit anything", async () => {
  await open(noConvenience, {email: 'cashier@example.com'});
  // The contact block and the photo stay on the page for a cashier, so they are pressed to prove
  // that nothing opens. The controls in the list below must not be rendered at all.
  await press('myRestaurant_contact');
  await press('myRestaurant_photo');
  expect(openScreens()).toBe('main home myRestaurant');
  for (const testID of ['editName', 'basicInfo_edit', 'convenience_add', 'checklist']) {
    expect(screen.queryByTestId(`myRestaurant_${testID}`)).toBeNull();
  }
  expect(screen.queryByTestId('menuBottomSheet_Kelvra')).toBeNull();
});
