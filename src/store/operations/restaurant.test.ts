/*
 * Runs the thunks for the managed shop through the real store, with `backend` answering their
 * requests, and checks the state, popups and navigation that result. Before each test, shop 1001
 * is loaded into `business` but not yet managed. A test makes it so with `actionsRestaurant.set`,
 * the full switch that also loads permissions, or with `manage`, which only writes a changed copy
 * to the restaurant slice. Tests that need both call `set` first, since `manage` replaces the shop
 * that `set` has stored.
 */
import {store} from '@/app/store';
import {errorReports} from '@/base/errorReports';
import {getCurrentRoute, navigate} from '@/base/navigate';
import {dateLib} from '@/i18n/dates';
import {api} from '@/services/api/client';
import {eventGrowthMissionChecklist} from '@/shared/checklist/state/growthMissionChecklist';
import {eventBnpl} from '@/shared/finance/state/bnpl';
import {eventLoanBorrowerCandidate} from '@/shared/lending/state/coLending';
import {backend, runBackend} from '@/testing/backend';
import {flagsOn, signInAt} from '@/testing/session';
import {until} from '@/testing/waiting';
import type {Business} from '../business';
import {registerFeatureThunks} from '../featureThunks';
import {shouldShowHolidayPopup} from '../holidayPopup';
import {selectPermissions} from '../permissionSelectors';
import {eventRestaurant} from '../state/restaurant';
import {actionsChain} from './chain';
import {actionsImage} from './image';
import {actionsRestaurant} from './restaurant';
import {actionsStorage} from './storage';

// The route '' counts as a home, so the onboarding may open unless a test names another screen.
jest.mock('@/base/navigate', () => ({getCurrentRoute: jest.fn(() => ''), reset: jest.fn(), navigate: jest.fn()}));

const PICTURE = 'data:image/jpeg;base64,/9j/4AAQ';

/**
 * Loaded anew before each test, and the base of every copy that `manage` makes.
 */
let business: Business;
const {dispatch, getState} = store;
const popups = () => getState().popup.list;

runBackend();
// The backend and the flags are put back before the sign-in, so that the sign-in and the load of
// the shop don't meet the failures or flags of an earlier test.
beforeEach(async () => {
  backend.reset();
  flagsOn.clear();
  await signInAt(backend, 'owner@example.com');
  const loaded = await dispatch(actionsChain.getBusinessDataById(1001, ''));
  if (!loaded) throw new Error('The backend has no business 1001');
  business = loaded;
});
// A clock left fake by a holiday test could stall the asynchronous setup of the next one. Clearing
// the mocks empties their lists of calls but keeps their implementations, so the route stays ''.
afterEach(() => {
  jest.useRealTimers();
  jest.clearAllMocks();
});

/** Sets the managed shop, with some changed fields. */
function manage(change: Partial<Business>, information: Partial<Business['businessInformation']> = {}) {
  // Starts from `business`, not from the shop in the store, so changes of an earlier call don't
  // add up. `information` is merged separately, since a `businessInformation` in `change` would be
  // overwritten here.
  const value = {...business, ...change, businessInformation: {...business.businessInformation, ...information}};
  dispatch(eventRestaurant.setRestaurant(value));
  return value;
}

test('A shop opens even if its permissions fail to load, and gets them with its next reload', async () => {
  const setBusiness = jest.spyOn(errorReports, 'setBusiness');
  // `set` must still resolve after this failure, with the shop and the branch both switched to
  // 1001 and the list of permissions empty.
  backend.fail({operation: 'permissionNamespace', status: 500});
  await dispatch(actionsRestaurant.set(business));
  expect([getState().restaurant.value?.id, getState().branch.id]).toEqual([1001, 1001]);
  expect(setBusiness).toHaveBeenCalledWith({id: '1001', name: 'ครัวสมชาย'});
  expect(selectPermissions(getState())).toEqual([]);
  await dispatch(actionsChain.getBusinessById(1001));
  // Waits for the state instead of checking it at once, as the permissions may arrive after the
  // reload itself has resolved.
  await until(() => selectPermissions(getState()).includes('MENU_EDIT'));
});

test('Leaving the managed shop clears its data in other slices', async () => {
  await dispatch(actionsRestaurant.set(business));
  // Taken after the switch and before the three changes below, so these are the values that
  // `reset` has to bring back.
  const {growthMissionChecklist, coLending, bnpl} = getState();
  dispatch(eventGrowthMissionChecklist.isFetching(true));
  dispatch(eventLoanBorrowerCandidate.setLoanToastVisible(true));
  dispatch(eventBnpl.setBnplFormOffer({bannerStatus: 'DISPLAY_BANNER'}));
  dispatch(actionsRestaurant.reset());
  expect(getState()).toMatchObject({branch: {id: -1, permissions: []}, growthMissionChecklist, coLending});
  // Unlike `toMatchObject`, `toEqual` also fails if a field is left over that the earlier state
  // didn't have.
  expect(getState().bnpl).toEqual(bnpl);
  expect(getState().restaurant.value).toBeUndefined();
});

test('A shop shows as closed even if the response to the change got lost', async () => {
  await dispatch(actionsRestaurant.set(business));
  const change = (allowedToPlaceOrder: boolean) =>
    dispatch(actionsRestaurant.updateBusinessById({id: 1001, deliveryStatus: {allowedToPlaceOrder, duration: 60_000}}));
  // Opens the shop first, so that a closed shop at the end can only come from the second change.
  await change(true);
  // The backend carries out this change but its response is lost: the thunk rejects, and the store
  // learns of the closing only by reloading the shop.
  backend.fail({operation: 'businessUpdate', lose: true});
  await expect(change(false)).rejects.toBeTruthy();
  await until(() => getState().restaurant.value?.deliveryStatus?.forceClose === true);
});

test('A changed delivery status appears in the managed shop, and the status of the ads is reloaded', async () => {
  // Rejects on purpose: `changeOpening` must swallow a failed reload of the ads, or the awaited
  // updates below would reject too.
  const updateAdsStatus = jest.fn(() => () => Promise.reject(new Error('no ads')));
  registerFeatureThunks({updateAdsStatus, approveMenu: () => async () => {}, forgetOrders: () => () => {}});
  await dispatch(actionsRestaurant.set(business));
  await dispatch(
    actionsRestaurant.updateBusinessById({id: 1001, deliveryStatus: {allowedToPlaceOrder: false, duration: 3_600_000}}),
  );
  expect(getState().restaurant).toMatchObject({
    isFetching: false,
    value: {deliveryStatus: {forceClose: true, allowedToPlaceOrder: false}},
  });
  await dispatch(actionsRestaurant.removeDeliveryForceStatus(1001));
  expect(getState().restaurant.value?.deliveryStatus?.forceClose).toBe(false);
  // One call for the update and one for the removal of the forced status.
  expect(updateAdsStatus).toHaveBeenCalledTimes(2);

  backend.fail({operation: 'businessUpdate', status: 500});
  await expect(dispatch(actionsRestaurant.updateBusinessById({id: 1001}))).rejects.toMatchObject({statusCode: '500'});
  // The fetching flag must be cleared after a failure as well, or the shop would seem to be
  // changing forever.
  expect(getState().restaurant.isFetching).toBe(false);
});

describe('The onboarding', () => {
  // Both must be false: an approved menu or a completed onboarding is enough for a shop not to
  // count as new.
  const due = {menuApproved: false, onboardingSuccess: false};

  // Columns: title, changes to the shop, changes to its `businessInformation`, whether the
  // onboarding opens, and the popups queued. The first row changes no region, so it relies on shop
  // 1001 being in a region with delivery.
  test.each<[string, Partial<Business>, Partial<Business['businessInformation']>, boolean, string[]]>([
    ['opens in a service region', due, {}, true, []],
    ['waits in a region where delivery opens soon', due, {inOpenSoonServiceRegion: true}, false, ['expansionPopup']],
    ["doesn't open in a region without delivery", due, {inServiceRegion: false}, false, []],
    ["doesn't open again once it is complete", {...due, onboardingSuccess: true}, {}, false, []],
  ])('%s', async (_title, change, information, opens, queued) => {
    // Loads the permissions, without which `showOnboarding` finds no new shop and does nothing.
    await dispatch(actionsRestaurant.set(business));
    manage(change, information);
    dispatch(actionsRestaurant.showOnboarding());
    expect(jest.mocked(navigate).mock.calls).toEqual(opens ? [['onboarding']] : []);
    expect(popups()).toEqual(queued);
  });

  test("doesn't open if staff are on another screen", async () => {
    await dispatch(actionsRestaurant.set(business));
    manage(due);
    // Holds for one call only, which is enough: `showOnboarding` asks for the route once, after it
    // has found the onboarding due.
    jest.mocked(getCurrentRoute).mockReturnValueOnce('contract');
    dispatch(actionsRestaurant.showOnboarding());
    expect(navigate).not.toHaveBeenCalled();
  });

  test('is marked as complete for the managed shop', async () => {
    // No shop is managed yet and none is passed, so the thunk rejects before it sends anything.
    await expect(dispatch(actionsRestaurant.onBoardingSuccess())).rejects.toThrow('Business not found');
    // The backend's own record, set to false here so that true at the end proves that the mutation
    // arrived.
    const held = backend.world.businesses.find(({id}) => id === 1001);
    if (held) held.onboardingSuccess = false;
    manage(due);
    await expect(dispatch(actionsRestaurant.onBoardingSuccess())).resolves.toEqual({success: true});
    expect(held?.onboardingSuccess).toBe(true);
  });
});

test('The tutorial about fees appears for shops that pay fees, until staff have closed it', async () => {
  const gp = {enabled: true, mode: 'FAKE'};
  // Queues nothing because with this fee information the shop doesn't count as paying fees.
  dispatch(actionsRestaurant.showTutorialGp(manage({}, {grossProfitInformation: gp})));
  // Only a stored `false` blocks the tutorial. Once the entry is removed, the value for 1001 is no
  // longer `false`, and the same shop gets the popup.
  await dispatch(actionsStorage.set('popup_start_gp', {1001: false}));
  dispatch(actionsRestaurant.showTutorialGp(business));
  expect(popups()).toEqual([]);
  await dispatch(actionsStorage.remove('popup_start_gp'));
  dispatch(actionsRestaurant.showTutorialGp(business));
  expect(popups()).toEqual(['tutorialGp']);
});

describe('The holiday popup', () => {
  // Noon keeps each moment well inside its day, away from the change of date.
  const on = (day: string) => dateLib(`${day}T12:00`).valueOf();
  const closing = (from: string, to: string) => ({temporaryCloseStartDate: on(from), temporaryCloseEndDate: on(to)});

  // The question is open up to and including 12 April. The last holiday is 15 April: closing from
  // the 15th covers it and hides the popup, while closing from the 16th doesn't.
  test.each<[string, string, Partial<Business['businessInformation']>, boolean]>([
    ['appears on its last day', '2022-04-12', {}, true],
    ["doesn't appear on the day after", '2022-04-13', {}, false],
    [
      "doesn't appear if the shop closes from the last holiday on",
      '2022-04-12',
      closing('2022-04-15', '2022-04-20'),
      false,
    ],
    [
      "doesn't appear if the shop closes for the whole holiday",
      '2022-04-12',
      closing('2022-04-01', '2022-04-30'),
      false,
    ],
    ['appears if the shop only closes after the holiday', '2022-04-12', closing('2022-04-16', '2022-04-20'), true],
  ])('%s', (_title, today, information, isShown) => {
    jest.useFakeTimers({now: on(today), doNotFake: ['setImmediate', 'nextTick']});
    manage({}, information);
    expect(shouldShowHolidayPopup(getState())).toBe(isShown);
  });

  test('is shown for the shop of the argument, or for the managed shop if a feature flag says so', async () => {
    // Records that the question is settled for shop 1001, but not for shop 7.
    await dispatch(actionsStorage.set('holidayKey', {Rozovede2021: {1001: false}}));
    jest.useFakeTimers({now: on('2022-04-12')});
    manage({});
    flagsOn.add('improve-holiday-popup');
    // With the flag on, the argument 7 is ignored and the managed shop 1001 decides, so nothing
    // appears. Without it the argument decides: 1001 is settled, 7 still gets the popup.
    dispatch(actionsRestaurant.showHolidayPopup(7));
    flagsOn.clear();
    dispatch(actionsRestaurant.showHolidayPopup(1001));
    expect(popups()).toEqual([]);
    dispatch(actionsRestaurant.showHolidayPopup(7));
    expect(popups()).toEqual(['holidayPopup']);
  });
});

test('Photos can be uploaded by REST and by GraphQL', async () => {
  // The uploads pass no `businessId`, so `restaurantId` comes from this managed shop.
  manage({});
  // The spy still calls the real method, so the uploads reach the backend while their forms are
  // recorded.
  const upload = jest.spyOn(api, 'uploadImage');
  const photo = {imageUrl: PICTURE, type: 'cover'};
  await expect(dispatch(actionsRestaurant.uploadRestaurantPhoto(photo))).resolves.toHaveProperty('id');
  await dispatch(actionsRestaurant.uploadRestaurantPhoto({...photo, requestAestheticLevel: true}));
  const [plain, graded] = upload.mock.calls.map(([form]) => Object.fromEntries(form));
  // An exact comparison, which also proves that no grade is requested unless the caller asks for
  // one.
  expect(plain).toEqual({
    file: expect.objectContaining({name: 'image.jpg', type: 'image/jpeg'}),
    type: 'cover',
    description: 'restaurantPhoto',
    restaurantId: '1001',
  });
  expect(graded).toEqual({...plain, file: expect.anything(), requestAestheticScore: 'true'});

  const onProgress = jest.fn();
  await expect(dispatch(actionsImage.uploadImageGql('menu', PICTURE, 1001, onProgress))).resolves.toHaveProperty('id');
  // Progress is reported once, at the end.
  expect(onProgress.mock.calls).toEqual([[100]]);
});
