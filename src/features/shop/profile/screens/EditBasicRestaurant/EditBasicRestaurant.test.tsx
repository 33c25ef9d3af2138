/*
 * Runs the form for basic shop data against a simulated backend, with the app's store and
 * navigation; only the photo picker is mocked. A test first changes the backend's world if it
 * needs a special shop, then opens the form, edits it through test IDs and saves. The results are
 * read from the backend's record, from its list of requests or from the store. Changes to the
 * world must come before loadShopsAt, and that before open, or the form starts from the old
 * record.
 */
import {act, fireEvent, screen, waitFor} from '@testing-library/react-native';
import type {ComponentProps} from 'react';
import {store} from '@/app/store';
import {navigate, openRoute} from '@/base/navigate';
import {photos} from '@/device/photos';
import {t} from '@/i18n/i18n';
import {businessSelectors} from '@/store/businessSelectors';
import {actionsRestaurant} from '@/store/operations/restaurant';
import {backend, runBackend} from '@/testing/backend';
import {blank, frontParams, openScreens, renderNavigation} from '@/testing/navigation';
import {flagsOn, loadShopsAt, startOverAt} from '@/testing/session';
import {settled, until} from '@/testing/waiting';
import {CustomAlert} from '@/ui/CustomAlert';
import EditBasicRestaurant from './EditBasicRestaurant';

const {getState} = store;

runBackend();
beforeEach(() => startOverAt(backend));

/**
 * Reads the backend's record anew at each call, so after a save it shows what the server has, not
 * what the store believes.
 */
const shop = () => {
  const [business] = backend.world.businesses;
  if (!business) throw new Error('The backend has no shop');
  return business;
};

/**
 * The form only dispatches its alerts to the store. CustomAlert has to be rendered beside it, or
 * the tests would find no text and no OK button to press.
 */
const WithAlerts = (props: ComponentProps<typeof EditBasicRestaurant>) => (
  <>
    <EditBasicRestaurant {...props} />
    <CustomAlert />
  </>
);

/**
 * The blank home screen lies below the form, so that leaving has somewhere to go. The blank
 * category picker lets a test read the params that the form passes to it and call them itself.
 */
async function open() {
  const photo = {width: 1920, height: 1080, path: 'data:image/jpeg;base64,AAAA', size: 3, mime: 'image/jpeg'};
  jest.spyOn(photos, 'pickCropped').mockResolvedValue(photo);
  renderNavigation({home: blank, editBasic: WithAlerts, categoryPicker: blank});
  await act(async () => navigate('editBasic'));
  await screen.findByTestId('editBasic_save');
  await act(() => settled(backend, 10));
}
/**
 * The empty act lets promise callbacks started by the press run before the test goes on.
 */
const press = async (testID: string) => {
  fireEvent.press(await screen.findByTestId(testID));
  await act(async () => {});
};
const type = (testID: string, text: string) => fireEvent.changeText(screen.getByTestId(testID), text);
/**
 * The form closes when OK is pressed in the alert, not when the save succeeds, so both steps are
 * needed.
 */
const saveAndLeave = async () => {
  await press('editBasic_save');
  await screen.findByText(t('common.saved'));
  fireEvent.press(screen.getByText(t('common.ok')));
  await waitFor(() => expect(openScreens()).not.toContain('editBasic'));
};

test('names, categories and a photo that is still uploading are saved together', async () => {
  await open();
  // Two spaces count as an empty name, because the form trims before it checks. The save stops at
  // the alert and marks the field.
  type('editBasic_name_primary', '  ');
  await press('editBasic_save');
  fireEvent.press(screen.getByText(t('common.ok')));
  expect(screen.getByText(t('common.required'))).toBeTruthy();

  type('editBasic_name_primary', ' ครัวคุณยาย ');
  type('editBasic_name_thai', '');
  await press('editBasic_addCategories');
  // Plays the user's choice in the picker: 3 and 4 become the further categories. The next steps
  // return to the form and delete 3 again.
  await act(async () => (frontParams() as {onChange: (ids: number[]) => void}).onChange([3, 4]));
  await act(async () => navigate('editBasic'));
  await press('editBasic_category3_icon');

  // The answer must be held before the photo is chosen, or the upload could finish before the
  // save. It stays open until answer() is called.
  const answer = backend.hold({path: 'photos'});
  await press('editBasic_cover');
  await until(() => backend.requests.some(({path}) => path === 'photos'));
  await press('editBasic_save');
  // The user stops waiting for the upload, changes more, and saves again.
  await press('savingCover_giveUp');
  expect(screen.queryByTestId('savingCover')).toBeNull();
  // This text is typed after the first save was given up, so it can reach the server only through
  // the second save.
  type('editBasic_ownerMessage', 'สวัสดี');
  await press('editBasic_save');
  expect(screen.getByTestId('savingCover')).toBeTruthy();
  answer();
  await screen.findByText(t('common.saved'));
  const {name, categories, highlightPicture, ownerMessage} = shop().businessInformation;
  expect(ownerMessage).toBe('สวัสดี');
  // Takes the earliest update request. As it already contains the late message, the save that was
  // given up has sent nothing.
  const first = backend.requests.find(({operation}) => operation === 'restaurantInformationUpdate');
  expect(JSON.stringify(first?.body)).toContain('สวัสดี');
  expect(name).toMatchObject({primary: 'ครัวคุณยาย', thai: '', english: "Somchai's Kitchen"});
  // Main category 1 was there from the start, 3 was picked and deleted, 4 was kept: 1 and 4
  // remain, with the main one in the list too.
  expect(categories).toMatchObject({main: {id: 1}, all: [{id: 1}, {id: 4}]});
  expect(highlightPicture).not.toMatchObject({id: '1001'});
});

test('if the upload of a photo fails, nothing is saved, and the form stays open', async () => {
  await open();
  type('editBasic_ownerMessage', 'สวัสดี');
  // The upload fails only when answer() is called, so the save is already waiting for it by then.
  const answer = backend.hold({path: 'photos', status: 500});
  await press('editBasic_cover');
  await press('editBasic_save');
  answer();
  await act(() => settled(backend, 20));
  expect(getState().errorPopup.apiError).toBeTruthy();
  expect(screen.queryByText(t('common.saved'))).toBeNull();
  // Compares both facts at once: the form is still on the stack, and the message has not reached
  // the server.
  expect([openScreens(), shop().businessInformation.ownerMessage === 'สวัสดี']).toEqual(['main home editBasic', false]);
});

test('a shop without a main category can change its price', async () => {
  Object.assign(shop().businessInformation, {categories: {main: null, all: []}});
  await loadShopsAt(backend);
  await open();
  await press('priceBox_SPENDY');
  await saveAndLeave();
  expect(shop().businessInformation).toMatchObject({priceRange: 'SPENDY', categories: {main: null, all: []}});
});

// The fields of an empty branch name are hidden for this tier. The save must then not demand a
// text that nobody can enter.
test("a shop of a top chain can't change its names and photos, and needs no branch name", async () => {
  Object.assign(shop().businessInformation, {tier: 'TOP_CHAIN'});
  await loadShopsAt(backend);
  await open();
  expect(screen.queryByTestId('editBasic_branch_primary')).toBeNull();
  expect(screen.getByTestId('editBasic_name_primary').props.editable).toBe(false);
  expect(screen.queryByTestId('editBasic_cover')).toBeNull();
  type('editBasic_ownerMessage', 'สวัสดี');
  await saveAndLeave();
  expect(shop().businessInformation.ownerMessage).toBe('สวัสดี');
});

test('if the server refuses a change to a pharmacy, a popup says that only support can make it', async () => {
  flagsOn.add('validate-mart-pharmacy');
  await open();
  backend.fail({operation: 'restaurantInformationUpdate', message: '400 not allow to update pharmacy'});
  await press('editBasic_save');
  await waitFor(() =>
    expect(getState().errorPopup.customError?.title).toBe(t('my_restaurant.otherToPharmacyCategoryPopup.title')),
  );
});

test('the category picker can reload categories that failed to load', async () => {
  // The failure is set up before open, since opening the form loads the categories. The empty list
  // checked below proves that it took effect, so the later reload has something to repair.
  backend.fail({operation: 'getBusinessCategories', status: 500});
  await open();
  expect(getState().categories.value).toEqual([]);
  await press('editBasic_addCategories');
  await act(async () => (frontParams() as {reload: () => void}).reload());
  await waitFor(() => expect(getState().categories.value.length).toBeGreaterThan(0));
});

test("a grocery shop doesn't get the categories of a restaurant that was open before", async () => {
  // Replaces the session from beforeEach with a chain account, whose first shop serves as the
  // restaurant and whose second as the grocery.
  await startOverAt(backend, {situation: 'chain', email: 'chain@example.com'});
  const [restaurant, grocery] = businessSelectors.allBusinessList(getState());
  if (!restaurant || !grocery) throw new Error('The chain has no two shops');
  await store.dispatch(actionsRestaurant.set(restaurant));
  await open();
  expect(getState().categories.value).not.toEqual([]);

  // With a successful answer the grocery's own categories would replace the old ones and hide a
  // leftover. The failure leaves the list empty only if it was cleared.
  backend.fail({operation: 'getBusinessCategories', status: 500});
  await act(async () => openRoute('home'));
  await act(() => store.dispatch(actionsRestaurant.set(grocery)));
  await act(async () => navigate('editBasic'));
  await act(() => settled(backend, 10));
  expect(getState().categories.value).toEqual([]);
});
