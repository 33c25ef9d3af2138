/*
 * Tests the photo page, the grading page and the two previews with the app's store and navigation
 * against a test backend. Before each test the session starts over and the screens are rendered;
 * `userPicks` stands in for the photo picker. The checks compare what the backend holds, what the
 * store holds, which screens are open and which events were sent. Store, backend and event list
 * are shared by the tests, so the setup has to come first.
 */
import {act, fireEvent, screen, waitFor} from '@testing-library/react-native';
import {store} from '@/app/store';
import {goBack, navigate, openRoute} from '@/base/navigate';
import {addTrackingSink} from '@/base/tracking';
import {eventRemoteConfig} from '@/config/state/remoteConfig';
import {photos} from '@/device/photos';
import {i18n} from '@/i18n/i18n';
import type {Business} from '@/store/business';
import {businessSelectors} from '@/store/businessSelectors';
import {actionsRestaurant} from '@/store/operations/restaurant';
import {ShopContext} from '@/store/useRestaurant';
import {backend, runBackend} from '@/testing/backend';
import {blank, openScreens, renderNavigation} from '@/testing/navigation';
import {startOverAt} from '@/testing/session';
import {settled} from '@/testing/waiting';
import CoverPhotoGrading from '../CoverPhotoGrading/CoverPhotoGrading';
import {StorePhotoKelvraTemplate} from './previews/StorePhotoKelvraTemplate';
import {StorePhotoTemplate} from './previews/StorePhotoTemplate';
import RestaurantPhoto from './RestaurantPhoto';

// The backend gives a bad grade to small files.
const dull = 'data:image/jpeg;base64,/9j/4AAQ';
/**
 * 40,000 base64 characters, which decode to 30,000 bytes; `dull` has 6.
 */
const nice = `data:image/jpeg;base64,${'AAAA'.repeat(10_000)}`;
/**
 * The choice stays in force until the next call, so several presses can pick the same photo. Only
 * the path differs between picks.
 */
const userPicks = (path: string) =>
  jest.spyOn(photos, 'pickCropped').mockResolvedValue({path, width: 1, height: 1, size: 1, mime: 'image/jpeg'});

const {dispatch, getState} = store;
const events: string[] = [];
// Added once for all tests, and keeps just the category of an event.
addTrackingSink({customTrackEvent: ({ec}) => events.push(ec)});

runBackend();
// The tests look for English texts.
beforeAll(() => void (i18n.locale = 'en'));
beforeEach(async () => {
  await startOverAt(backend, {email: 'owner@example.com'});
  await renderNavigation({
    home: blank,
    restaurantPhoto: RestaurantPhoto,
    coverPhotoGrading: CoverPhotoGrading,
    orderDetail: blank,
  });
  // Emptied in place, because the sink pushes to this very array, and after rendering, so that
  // events from the start don't count.
  events.length = 0;
});

/**
 * A function, so that each check reads the backend's present state.
 */
const shop = () => backend.world.businesses.find(({id}) => id === 1001);
/**
 * Waits for the element, which may appear only after an upload or a change of screen.
 */
const press = async (testID: string) => fireEvent.press(await screen.findByTestId(testID));
const uploads = () => backend.requests.filter(({path}) => path.endsWith('photos')).length;

it('shows the grade of a new photo before it is saved', async () => {
  await act(async () => navigate('restaurantPhoto', {}));
  const before = shop()?.squarePhoto.id;
  userPicks(dull);
  await press('restaurantPhoto_store_edit');
  expect(await screen.findByText('Not so great')).toBeTruthy();
  userPicks(nice);
  await press('coverPhotoGrading_change');
  expect(await screen.findByText('Superb!')).toBeTruthy();
  // Two photos have been uploaded and graded by now, but the shop must still have its old one.
  expect(shop()?.squarePhoto.id).toBe(before);

  await press('coverPhotoGrading_use');
  await waitFor(() => expect(getState().toast.text).toBe('A new store photo on Roamly is set'));
  expect(openScreens()).toBe('main home restaurantPhoto');
  expect(shop()?.squarePhoto.id).not.toBe(before);
  // The store's copy of the shop has to follow the backend, or the app would go on showing the old
  // photo.
  expect(getState().restaurant.value?.squarePhoto?.smallUrl).toContain(shop()?.squarePhoto.id);
  // Compares the full list, so an extra, missing or misplaced event fails the test too.
  expect(events).toEqual([
    'restaurantPhoto',
    'editStorePhotoRoamly',
    'badAestheticScore',
    'changeBadPhoto',
    'goodAestheticScore',
    'editStorePhotoRoamlySuccess',
    'useGoodPhoto',
  ]);
});

// The image passed in counts as the first bad grade and the two picks in the loop as the second
// and third. The fourth pick is then saved ungraded.
it('after three bad grades, the next cover is saved without a grade, and the screen stays if that fails', async () => {
  const image = {id: 'first', aestheticLevel: 'BAD'};
  await act(async () => navigate('coverPhotoGrading', {image, imageType: 'cover'}));
  userPicks(dull);
  for (const times of [1, 2]) {
    await press('coverPhotoGrading_change');
    // Waits for the count to reach 1 and then 2, so that a press doesn't overtake the one before.
    await waitFor(() => expect(events.filter(event => event === 'changeBadPhoto')).toHaveLength(times));
  }
  const recover = backend.fail({path: 'photos', status: 500});
  await press('coverPhotoGrading_change');
  await waitFor(() => expect(events.filter(event => event === 'useBadPhoto')).toHaveLength(1));
  expect(openScreens()).toContain('coverPhotoGrading');
  // Ends the failure, so the same press can now succeed and close the screen.
  recover();

  await press('coverPhotoGrading_change');
  await waitFor(() => expect(openScreens()).toBe('main home'));
  expect(getState().restaurant.value?.businessInformation?.highlightPicture?.largeUrl).toContain('/files/');
});

it('saves a photo at once if this app version shows no grades', async () => {
  // Asks for a version far above the app's, which turns the grades off.
  dispatch(eventRemoteConfig.setRemoteConfig({restaurantPhotoAestheticScoreAllowVersion: '99.0.0'}));
  await act(async () => navigate('restaurantPhoto', {}));
  userPicks(dull);
  await press('restaurantPhoto_cover_edit');
  await waitFor(() => expect(shop()?.businessInformation.highlightPicture.largeUrl).toContain('of-the-app'));
  await waitFor(() => expect(getState().ui.restaurantPhoto.isFetching).toBe(false));
  expect(openScreens()).toBe('main home restaurantPhoto');
});

// The first round covers the photo page with another screen during the upload; the second goes
// back and confirms leaving. The grade may appear in the first alone, and there not before the
// user returns.
it('shows the grade when the user returns to the page, but not if the user has agreed to leave it', async () => {
  userPicks(dull);
  for (const isBack of [true, false]) {
    await act(async () => navigate('restaurantPhoto', {}));
    // Holds back the response until `answer` is called, which leaves time to move between screens
    // in mid-upload.
    const answer = backend.hold({path: 'photos'});
    await press('restaurantPhoto_store_edit');
    await waitFor(() => expect(getState().ui.restaurantPhoto.isFetching).toBe(true));
    await act(async () => (isBack ? openRoute('orderDetail') : goBack()));
    expect(openScreens()).toContain('main home restaurantPhoto');
    // Presses the second button of the alert that guards the way back. With no alert open, the
    // optional chaining makes this do nothing.
    await act(async () => getState().customAlert.buttons?.[1]?.onPress?.());
    answer();
    await act(() => settled(backend, 50));
    expect(openScreens()).toBe(isBack ? 'main home restaurantPhoto orderDetail' : 'main home');
    if (!isBack) continue;
    await act(async () => goBack());
    expect(openScreens()).toBe('main home restaurantPhoto coverPhotoGrading');
    await press('coverPhotoGrading_close');
    // Leaves the photo page, so the second round starts from home as well.
    await act(async () => goBack());
  }
});

it('shows the grade and saves the photo for its own shop if staff open another shop during the upload', async () => {
  await startOverAt(backend, {situation: 'chain', email: 'chain@example.com'});
  const [own, other] = businessSelectors.allBusinessList(getState());
  if (!own || !other) throw new Error('The chain has no two shops');
  await act(async () => void (await dispatch(actionsRestaurant.set(own))));
  // Keeps the backend's order, so ids from before and after can be compared by index.
  const photoIds = () => backend.world.businesses.map(({squarePhoto}) => squarePhoto.id);
  const before = photoIds();
  userPicks(nice);
  await act(async () => navigate('restaurantPhoto', {}));
  const answer = backend.hold({path: 'photos'});
  await press('restaurantPhoto_store_edit');
  await act(async () => openRoute('orderDetail'));
  // Another shop becomes the managed one while the upload is still held. The photo must stay with
  // the shop for which it was picked.
  await act(async () => void (await dispatch(actionsRestaurant.set(other))));
  answer();
  await act(() => settled(backend, 50));
  await act(async () => goBack());
  await press('coverPhotoGrading_use');
  await waitFor(() => expect(photoIds()).not.toEqual(before));
  const changedShops = backend.world.businesses.filter(({squarePhoto}, index) => squarePhoto.id !== before[index]);
  expect(changedShops.map(({id}) => id)).toEqual([own.id]);
});

it('changes the photo on Kelvra, and opens tips for good photos', async () => {
  await act(async () => navigate('restaurantPhoto', {currentTab: 'Kelvra'}));
  userPicks(dull);
  // The first attempt fails and must show the error; the same press then has to work.
  backend.fail({operation: 'restaurantInformationUpdate', message: '500 Busy'});
  await press('restaurantPhoto_guide_edit');
  await waitFor(() => expect(getState().errorPopup).toMatchObject({apiError: {messageError: '500 Busy'}}));
  await press('restaurantPhoto_guide_edit');
  await waitFor(() => expect(getState().toast.text).toBe('A new store photo on Kelvra is set'));
  expect(shop()?.businessInformation.gallery.defaultPhoto.id).not.toBe('1001');
  await press('restaurantPhoto_guide_tips');
  expect(await screen.findByText('2. Minimize clutter')).toBeTruthy();
  await press('takePhotoGuide_close');
  // Closing the tips must leave the chosen tab alone.
  expect(getState().ui.restaurantPhoto).toMatchObject({headerTab: 'Kelvra', visibleTakePhotoGuideBottomSheet: false});
});

// A deep link can carry only text, so `image` is not an uploaded photo here. The button must
// neither upload nor close the page.
it("the grading page can't save a photo from a deep link", async () => {
  const before = uploads();
  await act(async () => openRoute('coverPhotoGrading', {image: 'x'}));
  await press('coverPhotoGrading_use');
  // Gives a wrong request time to arrive; without the wait, an unchanged count would prove little.
  await act(() => settled(backend, 20));
  expect(openScreens()).toContain('coverPhotoGrading');
  expect(uploads()).toBe(before);
});

it.each([
  ['Roamly', StorePhotoTemplate],
  ['Kelvra', StorePhotoKelvraTemplate],
])("the preview for %s shows the page's shop, also while another one is managed", async (_, Template) => {
  const managed = getState().restaurant.value as Business;
  const uri = 'https://files.example/own.jpeg';
  const photo = {smallUrl: uri} as never;
  const information = {...managed.businessInformation, gallery: {defaultPhoto: photo}} as never;
  // The same photo sits in both places, as the two previews read different fields. The store still
  // holds the managed shop, so a preview that read from there would show another picture.
  const shown = {...managed, id: 5, squarePhoto: photo, businessInformation: information};
  const Page = () => (
    <ShopContext value={shown}>
      <Template />
    </ShopContext>
  );
  await renderNavigation({home: Page});
  expect(screen.getByTestId('storefront_photo')).toHaveProp('source', expect.objectContaining({uri}));
});
