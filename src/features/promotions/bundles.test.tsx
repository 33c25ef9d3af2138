/*
 * Tests the way from the list of bundles through a suggestion or a manual choice to the created
 * bundle, with real screens, the real store and a test backend. Most tests call `allow` first,
 * then open a route or call `beginBundle`, press buttons by their test ID, and compare the open
 * screens and the backend's menu with what they expect. Faults and held responses are set on the
 * backend before the press that they should affect.
 */
import {DateTimePickerAndroid} from '@react-native-community/datetimepicker';
import {act, fireEvent, screen, waitFor} from '@testing-library/react-native';
import {store} from '@/app/store';
import {goBack, openRoute} from '@/base/navigate';
import {dateLib} from '@/i18n/dates';
import {changeLanguage, t} from '@/i18n/i18n';
import {baseApi} from '@/store/baseApi';
import {businessSelectors} from '@/store/businessSelectors';
import {actionsRestaurant} from '@/store/operations/restaurant';
import type {Permission} from '@/store/permission';
import {namespacePermissionsApi} from '@/store/permissionNamespace';
import {backend, runBackend} from '@/testing/backend';
import {blank, openScreens, renderNavigation} from '@/testing/navigation';
import {startOverAt} from '@/testing/session';
import {settled} from '@/testing/waiting';
import {suggestedBundles} from '../../../backend/world/bundles';
import {menuFor} from '../../../backend/world/menuChanges';
import ManualCreateBundle from './forms/screens/ManualCreateBundle/ManualCreateBundle';
import PromotionBundleCreate from './forms/screens/PromotionBundleCreate/PromotionBundleCreate';
import BundlePromotionList from './list/screens/BundlePromotionList/BundlePromotionList';
import CreateMoreBundleSuggestion from './list/screens/CreateMoreBundleSuggestion/CreateMoreBundleSuggestion';
import PromotionBundle from './list/screens/PromotionBundle/PromotionBundle';

const {dispatch, getState} = store;

runBackend();
beforeAll(() => changeLanguage('en'));
beforeEach(async () => {
  await startOverAt(backend, {situation: 'quiet-morning', email: 'owner@example.com'});
  // Empties the API cache, so that no test gets answers that were loaded in the one before.
  dispatch(baseApi.util.resetApiState());
});

/**
 * Writes the permissions straight into the API cache, under the namespace of the current
 * restaurant. Call it once that restaurant is set, and before the screen opens. A second call
 * replaces the list, and a call without arguments stores an empty one.
 */
const allow = (...permissions: Permission[]) => {
  const id = getState().restaurant.value?.namespace?.id ?? '';
  dispatch(namespacePermissionsApi.util.upsertQueryData('getPermissionNamespace', {userId: 101, id}, permissions));
};

async function open(route: string, params?: object) {
  // The blank screens only show where the navigation has ended.
  await renderNavigation({
    home: blank,
    promotionList: blank,
    noPermissionScreen: blank,
    bundlePromotionList: BundlePromotionList,
    promotionBundle: PromotionBundle,
    manualCreateBundle: ManualCreateBundle,
    promotionBundleCreate: PromotionBundleCreate,
    createMoreBundleSuggestion: CreateMoreBundleSuggestion,
  });
  await act(async () => openRoute(route, params));
  await act(() => settled(backend, 20));
}

const press = async (testID: string) => {
  // Screens further down the stack may still be mounted and have the same test ID. The last match
  // is taken as the one in front. If nothing matches in time, `findAllByTestId` throws.
  const [front] = (await screen.findAllByTestId(testID)).toReversed();
  if (front) fireEvent.press(front);
  await act(() => settled(backend, 60));
};
/**
 * A function, so that each check reads the menu as it is at that moment.
 */
const menu = () => menuFor(backend.world, 1001);

/** Goes on with the first suggested bundle. If there are none, goes on with the choice of own items. */
async function beginBundle() {
  await open('promotionBundle');
  // Waits until either the suggestions or the text for an empty list is there, since the next
  // button is pressed right after.
  await screen.findAllByText(new RegExp(`^People order this set|^${t('promotionBundle.emptyList')}`));
  await press('promotionBundle_next');
}

test('a suggested bundle is created only once, and the next suggestion is offered', async () => {
  allow('PROMOTION_EDIT');
  // The second suggestion is used, so that the test can tell a kept position from a jump back to
  // the first.
  const [first, second, third] = suggestedBundles(backend.world, 1001);
  await open('bundlePromotionList');
  await screen.findByTestId('bundleList_empty');
  await press('bundleList_create');
  await press(`promotionBundle_${second?.bundleId}`);
  await press('promotionBundle_next');
  expect(screen.getByTestId('createBundle_name')).toHaveTextContent(`[เซตสุดฮิต] ${second?.bundleName}`);

  // The first attempt fails with status 500, and the form must allow another one.
  const endFault = backend.fail({operation: 'createBundlePromotion', status: 500});
  await press('promotionBundle_createPromotionButton');
  endFault();
  // The response is held back, so the second press below comes while the first request is still
  // under way.
  const respond = backend.hold({operation: 'createBundlePromotion'});
  const button = screen.getByTestId('promotionBundle_createPromotionButton');
  fireEvent.press(button);
  await act(() => new Promise(resolve => setTimeout(resolve, 60)));
  fireEvent.press(button);
  respond();
  await waitFor(() => expect(openScreens()).toContain('createMoreBundleSuggestion'));
  // Three presses, one of which failed, must leave exactly one discount.
  expect(menu().discounts).toEqual([expect.objectContaining({discountType: 'AMOUNT', discountAmount: 10})]);
  await act(async () => goBack());
  // Going back from the offer shows the form of the bundle that now exists. Its button must stay
  // disabled, or the bundle could be created again.
  expect(screen.getByTestId('promotionBundle_createPromotionButton')).toBeDisabled();
  await act(async () => openRoute('createMoreBundleSuggestion'));

  await press('bundleCreated_more');
  expect(screen.queryByTestId(`promotionBundle_${second?.bundleId}`)).toBeNull();
  // The next suggestion has moved up to the same position, and is selected.
  expect(screen.getByTestId(`promotionBundle_${third?.bundleId}`)).toBeChecked();
  expect(screen.getByTestId(`promotionBundle_${first?.bundleId}`)).not.toBeChecked();

  // Opens the offer again to test its other button, which must close all the screens above the
  // list.
  await act(async () => openRoute('createMoreBundleSuggestion'));
  await press('bundleCreated_later');
  expect(openScreens()).toBe('main home bundlePromotionList');
  expect(await screen.findByText(t('promotionList.new'))).toBeTruthy();
});

test('a bundle of chosen items has at most two of them, in the order of the choice', async () => {
  allow('PROMOTION_EDIT');
  // Empties the backend's own array in place, so that `beginBundle` leads to the choice of items.
  suggestedBundles(backend.world, 1001).length = 0;
  const {groups, items} = menu();
  const [group] = groups;
  const [dineIn, one, two, three] = items;
  if (!group || !dineIn || !one || !two || !three) throw new Error('The menu is too small');
  // This item can be neither delivered nor picked up, and the test expects that it can't be
  // chosen.
  Object.assign(dineIn, {deliveryAvailable: false, selfPickupAvailable: false});
  group.itemIds = [dineIn.id, one.id, two.id, three.id];

  await beginBundle();
  await press(`menuGroup_${group.id}`);
  // `dineIn` isn't taken, `three` and `one` fill both places, and `two` is one too many and brings
  // up the toast.
  for (const {id} of [dineIn, three, one, two]) await press(`selectMenu_item${id}`);
  expect(getState().toast.text).toBe(t('promotionBundle.manual.exceedMaximumToast', {count: 2}));
  await press('manualBundle_next');

  // The discount is one baht more than both items cost together, so nothing may be created.
  fireEvent.changeText(screen.getByTestId('discount_amount_field'), String(three.price + one.price + 1));
  await press('promotionBundle_createPromotionButton');
  expect(menu().discounts).toEqual([]);
  // The form has unsaved input, so it asks before it closes.
  await act(async () => goBack());
  expect(openScreens()).toContain('promotionBundleCreate');
  fireEvent.changeText(screen.getByTestId('discount_amount_field'), '15');
  await press('promotionBundle_createPromotionButton');
  expect(openScreens()).toBe('main home bundlePromotionList');
  // `three` was chosen before `one`, so its name comes first, although it comes later in the menu.
  const name = `[เซตสุดฮิต] ${three.name.primary} + ${one.name.primary}`;
  // The new item has the full price of both items. The discount is stored separately.
  expect(menu().items.at(-1)).toMatchObject({name: {primary: name}, price: three.price + one.price});
  expect(menu().discounts.at(-1)).toMatchObject({discountAmount: 15, startDate: dateLib().startOf('day').valueOf()});
});

test('a bundle that staff correct after a lost response exists only once', async () => {
  allow('PROMOTION_EDIT');
  await beginBundle();
  // Taken before the first attempt, so that the check below counts the items from both attempts.
  const {length} = menu().items;
  const endFault = backend.fail({operation: 'createBundlePromotion', lose: true, times: 2});
  await press('promotionBundle_createPromotionButton');
  await waitFor(() => expect(getState().errorPopup.apiError).toBeTruthy());
  endFault();
  // The discount exists although the app shows an error: the request took effect and just its
  // response was lost.
  expect(menu().discounts).toMatchObject([{discountAmount: 10}]);
  fireEvent.changeText(screen.getByTestId('discount_amount_field'), '15');
  await press('promotionBundle_createPromotionButton');
  // The second attempt must change the discount from 10 to 15 and not add another. The menu has
  // grown by one item in total.
  expect([menu().discounts, menu().items.length]).toMatchObject([[{discountAmount: 15}], length + 1]);
  expect(menu().groups.some(({itemIds}) => itemIds.includes(menu().items.at(-1)?.id ?? ''))).toBe(true);
  expect(openScreens()).toContain('createMoreBundleSuggestion');
});

test('picking the same start date again does not count as unsaved input', async () => {
  allow('PROMOTION_EDIT');
  await beginBundle();
  // The mocked picker confirms at once the date that it was given.
  jest
    .spyOn(DateTimePickerAndroid, 'open')
    .mockImplementation(({value, onValueChange}) => onValueChange?.({} as never, value));
  await press('discount_startDate');
  await act(async () => goBack());
  // The form closes without asking. With unsaved input it would have stayed open.
  expect(openScreens()).not.toContain('promotionBundleCreate');
});

test('a bundle is only created after its new photo has uploaded', async () => {
  allow('PROMOTION_EDIT');
  await beginBundle();
  const {length} = menu().items;
  const respond = backend.hold({operation: 'uploadPhoto'});
  for (const testID of ['promotionImage_edit', 'promotionBundle_createPromotionButton'])
    await act(async () => void fireEvent.press(screen.getByTestId(testID)));
  // While the upload is held, pressing the create button must not add an item.
  expect(menu().items).toHaveLength(length);
  respond();
  await waitFor(() => expect(menu().items.at(-1)?.image?.largeUrl).toMatch(/^picture-of-the-app/));
});

test('a bundle is created for the shop for which staff began it', async () => {
  await startOverAt(backend, {situation: 'chain', email: 'chain@example.com'});
  const [first, second] = businessSelectors.allBusinessList(getState());
  if (!first || !second) throw new Error('The chain has no two shops');
  await act(async () => dispatch(actionsRestaurant.set(first)));
  await beginBundle();
  // Changes the current shop while the form is open. The bundle must still go to the first shop,
  // hence the counts 1 and 0.
  await act(async () => dispatch(actionsRestaurant.set(second)));
  await press('promotionBundle_createPromotionButton');
  const discountCounts = [first, second].map(({id}) => menuFor(backend.world, id).discounts.length);
  expect(discountCounts).toEqual([1, 0]);
});

test('the list of bundles loads at each visit, also after a visit to another shop', async () => {
  await startOverAt(backend, {situation: 'chain', email: 'chain@example.com'});
  const [first, second] = businessSelectors.allBusinessList(getState());
  if (!first || !second) throw new Error('The chain has no two shops');
  await dispatch(actionsRestaurant.set(first));
  await open('bundlePromotionList');
  // Counts requests for the first shop in both rounds. The list was opened for that shop and must
  // load it again even when the second shop is the current one.
  const countRequests = () => backend.requests.filter(({path}) => path.includes(`restaurants/${first.id}/`)).length;
  for (const shop of [first, second]) {
    const before = countRequests();
    await act(async () => openRoute('promotionList'));
    await act(async () => dispatch(actionsRestaurant.set(shop)));
    await act(async () => goBack());
    await act(() => settled(backend, 20));
    // Exactly one more request: none would mean old data, and two would mean a double load.
    expect(countRequests()).toBe(before + 1);
  }
});

test('if the suggested bundles fail to load, staff can only retry', async () => {
  backend.fail({operation: 'getBundleSuggestion', status: 500});
  await open('promotionBundle');
  // Pressing the next button must lead nowhere while there is nothing to choose from.
  await press('promotionBundle_next');
  expect(openScreens()).toBe('main home promotionBundle');
  expect(screen.getByText(t('common.try_again'))).toBeTruthy();
});

// The first two rows lack the permission. The others have it, but their params are missing or have
// the wrong type, so the list opens instead of the form.
test.each([
  ['manualCreateBundle', {}, [], 'noPermissionScreen'],
  ['promotionBundleCreate', {initialItems: []}, [], 'noPermissionScreen'],
  ['promotionBundleCreate', {}, ['PROMOTION_EDIT'], 'bundlePromotionList'],
  ['promotionBundleCreate', {initialItems: 'x'}, ['PROMOTION_EDIT'], 'bundlePromotionList'],
  ['promotionBundleCreate', {bundle: 'x'}, ['PROMOTION_EDIT'], 'bundlePromotionList'],
] as const)('%s with the params %j and the permissions %j opens %s', async (route, params, permissions, expected) => {
  allow(...permissions);
  await open(route, params);
  // Compares the whole stack, so the refused screen may not remain below the one that replaced it.
  await waitFor(() => expect(openScreens()).toBe(`main home ${expected}`));
});
