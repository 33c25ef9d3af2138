/*
 * Drives the promotion list with the app's store, a simulated backend and real navigation, and
 * checks the rows, the requests and the state. Before each test, a new session starts in a shop
 * with many promotions; a test then sets permissions, changes the backend's world or makes
 * requests fail. The helpers wait for the backend to settle after a press, so that the
 * expectations see the result of the requests. Lasting faults are ended by calling the function
 * that `backend.fail` returned.
 */
import {act, fireEvent, screen, waitFor} from '@testing-library/react-native';
import {store} from '@/app/store';
import {execPromise} from '@/base/execPromise';
import {goBack, navigate} from '@/base/navigate';
import {reportReconnect} from '@/base/useRetryOnReconnect';
import {wait} from '@/base/wait';
import {remoteConfigDefaults} from '@/config/remoteKeys/all';
import {eventRemoteConfig} from '@/config/state/remoteConfig';
import {changeLanguage, t} from '@/i18n/i18n';
import {PromotionStatus, PromotionType} from '@/shared/promotions/kinds';
import {actionsPromotion} from '@/shared/promotions/operations/promotion';
import {actionsComboPromotionPage} from '@/shared/promotions/state/comboPromotionPage';
import {eventPromotion} from '@/shared/promotions/state/promotion';
import {businessSelectors} from '@/store/businessSelectors';
import {actionsAlert} from '@/store/operations/alert';
import {actionsRestaurant} from '@/store/operations/restaurant';
import type {Permission} from '@/store/permission';
import {namespacePermissionsApi} from '@/store/permissionNamespace';
import {backend, runBackend} from '@/testing/backend';
import {blank, frontParams, openScreens, renderNavigation} from '@/testing/navigation';
import {startOverAt} from '@/testing/session';
import {settled} from '@/testing/waiting';
import {menuFor} from '../../../../../../backend/world/menuChanges';
import {promotionsOf} from '../../../../../../backend/world/promotions';
import {actionsCreatePromotionPage} from '../../../forms/state/createPromotionPage';
import PromotionList from './PromotionList';

const {dispatch, getState} = store;

runBackend();
beforeAll(() => changeLanguage('en'));
// Tests change the backend's world and the store, so both have to start over, or one test's
// changes would show up in the next.
beforeEach(() => startOverAt(backend, {situation: 'many-promotions', email: 'owner@example.com'}));

/**
 * Writes the permissions straight into the query cache, without a request. A call replaces the
 * earlier permissions rather than adding to them, so `allow()` without arguments takes them all
 * away. The user and namespace form the cache key and must match those the app asks with.
 */
const allow = (...permissions: Permission[]) =>
  act(async () => {
    const id = getState().restaurant.value?.namespace?.id ?? '';
    dispatch(namespacePermissionsApi.util.upsertQueryData('getPermissionNamespace', {userId: 101, id}, permissions));
  });

/**
 * Screens that these tests reach from the list. They are blank, since the tests look at which
 * screen is open and at its params, not at its content. A test that leads to a further screen
 * needs its name here.
 */
const others = [
  'noPermissionScreen',
  'selectMenu',
  'gpSelfSignUp',
  'minimumPurchasePromotionCreate',
  'smpPromotionDetail',
];

/**
 * Opens the list on top of a home screen, so that a test can leave the list and visit it again.
 * The params are those a link would pass.
 */
async function open(params: Parameters<typeof navigate<'promotionList'>>[1] = {}) {
  await renderNavigation({
    home: blank,
    promotionList: PromotionList,
    ...Object.fromEntries(others.map(name => [name, blank])),
  });
  await act(async () => navigate('promotionList', params));
  await act(() => settled(backend, 20));
}

const press = async (testID: string) => {
  fireEvent.press(await screen.findByTestId(testID));
  await act(() => settled(backend, 20));
};
/**
 * The IDs of the rows, from top to bottom. The digit in the pattern leaves out the switches, whose
 * test IDs go on with `switch`. `promotionItem_` has 14 characters, so `promotionItem_1234` gives
 * `1234`.
 */
const shown = () => screen.queryAllByTestId(/^promotionItem_\d/).map(({props}) => String(props.testID).slice(14));
/**
 * Calls the button's handler from the store and then clears the alert, as a press would close it.
 * The clearing comes last, so an alert that the handler itself sets at once is lost too.
 */
const pressAlertButton = (index: number) =>
  act(async () => {
    getState().customAlert.buttons?.[index]?.onPress?.();
    dispatch(actionsAlert.resetCustomAlert());
  });

// Goes through the ways in which the question can end: staff cancel, another alert takes its
// place, the request fails, or it succeeds. In the first three, the switch must return to on.
test('a discount is only marked as sold out for today after staff confirm it', async () => {
  await allow('PROMOTION_UPDATE_STATUS');
  const [discount] = menuFor(backend.world, 1001).discounts;
  await open();
  // Looks the switch up anew at each call, since an element found before a render could hold an
  // old value.
  const findSwitch = () => screen.findByTestId(`promotionItem_switch${discount?.id}`);
  const pressSwitch = async () => fireEvent(await findSwitch(), 'valueChange', !(await findSwitch()).props.value);

  // The switch moves at once, before staff answer. Button 0 cancels: the switch goes back and the
  // backend's record is untouched.
  await pressSwitch();
  expect((await findSwitch()).props.value).toBe(false);
  await pressAlertButton(0);
  expect([(await findSwitch()).props.value, discount?.outOfStock]).toEqual([true, false]);

  await pressSwitch();
  // Another alert replaces the question, which can then no longer be answered. The switch must not
  // stay in the position that nobody confirmed.
  await act(async () => dispatch(actionsAlert.setCustomAlert('A ticket was not printed')));
  expect((await findSwitch()).props.value).toBe(true);

  // After a failure, the switch shows the state on the server.
  const endFault = backend.fail({operation: 'updateSelfMenuPromotionStatus', status: 500});
  await pressSwitch();
  await pressAlertButton(1);
  await act(() => settled(backend, 20));
  expect((await findSwitch()).props.value).toBe(true);
  endFault();

  await pressSwitch();
  await pressAlertButton(1);
  await waitFor(async () => expect((await findSwitch()).props.value).toBe(false));
  expect(menuFor(backend.world, 1001).discounts[0]?.outOfStock).toBe(true);

  // Takes the permission away while the list is open, so the press has to go by the current
  // permissions and not by those at opening.
  await allow();
  await pressSwitch();
  expect(openScreens()).toContain('noPermissionScreen');
});

test('the list shows the promotions of the selected tab and kind, and loads the next page at its end', async () => {
  await open();
  // A discount without a start date counts as started here, because 0 lies in the past.
  const coming = menuFor(backend.world, 1001).discounts.find(({startDate}) => (startDate ?? 0) > Date.now());
  await press('promotionList_COMING_SOON');
  expect(shown()).toEqual([String(coming?.id)]);
  await press('promotionList_ACTIVE');
  await press('promotionList_filter_MINIMUM_PURCHASE_PROMOTION');
  expect(shown()).toContain(String(getState().promotion.minimumPurchasePromotions.data[0]?.promotionId));
  await press('promotionList_filter_ROAMLY');
  // One page holds 20 rows. The end of the list is reported by hand, as nothing scrolls in a test.
  expect(getState().promotion.roamlyPromotions.items).toHaveLength(20);
  fireEvent(screen.getByTestId('promotion_flatList'), 'endReached');
  await waitFor(() => expect(getState().promotion.roamlyPromotions.items.length).toBeGreaterThan(20));
});

test('if a tab fails to load, the list shows no rows of the previous tab', async () => {
  await open();
  // Makes sure that there are rows which could wrongly stay; without them, the empty list further
  // down would prove nothing.
  expect(shown()).not.toEqual([]);
  backend.fail({path: 'restaurants/1001/self-menu-promotions', status: 500});
  await press('promotionList_INACTIVE');
  expect(shown()).toEqual([]);
  expect(screen.getByText(t('common.try_again'))).toBeTruthy();
});

/**
 * The kinds offered in the filter, in their order on the screen. `promotionList_filter_SMP` splits
 * into two parts, of which the second, `SMP`, is the kind.
 */
const kinds = () =>
  screen.queryAllByTestId(/^promotionList_filter_/).map(({props}) => String(props.testID).split('_filter_')[1]);

test.each(['SMP', 'ROAMLY', 'MINIMUM_PURCHASE_PROMOTION'] as const)(
  'a link to the kind %s also offers the other kinds',
  async promotionType => {
    await open({promotionType});
    expect(kinds()).toEqual(['SMP', 'ROAMLY', 'MINIMUM_PURCHASE_PROMOTION', 'sets']);
  },
);

test('if one kind fails to load, the others can be selected, and it appears when the network is back', async () => {
  await open();
  const all = kinds();
  // Leaves the list first, so that the next navigation is a new visit that counts the promotions
  // again.
  await act(async () => navigate('home' as 'homepage'));

  // The high number of times keeps the fault up through repeated requests until `endFault` is
  // called.
  const endFault = backend.fail({operation: 'getNumberOfMinimumPurchasePromotion', drop: true, times: 99});
  await act(async () => navigate('promotionList', {}));
  await act(() => settled(backend, 50));
  expect(kinds()).toEqual(all.filter(kind => kind !== PromotionType.MINIMUM_PURCHASE_PROMOTION));
  endFault();
  // Reports that the network is back without a press by staff. The missing kind must then appear
  // by itself, in its old place.
  act(reportReconnect);
  await waitFor(() => expect(kinds()).toEqual(all));
  expect(screen.queryByTestId('tryAgainLine')).toBeNull();
});

test('an empty list requests no next page', async () => {
  await open({promotionType: PromotionType.MINIMUM_PURCHASE_PROMOTION});
  const countRequests = () =>
    backend.requests.filter(({operation}) => operation === 'getMinimumPurchasePromotion').length;
  // Opening the list has already sent requests, so the test compares the number before and after
  // instead of expecting zero.
  const before = countRequests();
  // Empties the rows in the store after the load, so that the end of an empty list can be
  // reported.
  await act(async () => dispatch(eventPromotion.setMinimumPurchasePromotionData([])));
  fireEvent(screen.getByTestId('promotion_flatList'), 'endReached');
  await act(() => settled(backend, 20));
  expect(countRequests()).toBe(before);
});

test('the list reloads when staff come back from another shop, and the next visit starts with the default kind', async () => {
  await startOverAt(backend, {situation: 'chain', email: 'chain@example.com'});
  const [first, second] = businessSelectors.allBusinessList(getState());
  if (!first || !second) throw new Error('The chain has no two shops');
  await act(async () => dispatch(actionsRestaurant.set(first)));
  await open({promotionType: PromotionType.Offline});
  // Counts by the shop's ID in the path, which tells apart the requests for the two shops.
  const countRequests = ({id}: typeof first) =>
    backend.requests.filter(({path}) => path.includes(`restaurants/${id}/promotions`)).length;
  const before = countRequests(first);
  // Changes the shop while the list is still open, then covers the list with another screen and
  // comes back to it.
  await act(async () => dispatch(actionsRestaurant.set(second)));
  await act(async () => navigate('gpSelfSignUp'));
  await act(async () => goBack());
  await waitFor(() => expect(countRequests(first)).toBeGreaterThan(before));
  // The list stays with the shop it was opened for: no request goes out for the second one, and
  // the kind from the link is kept. Leaving the list altogether resets kind and tab.
  expect([countRequests(second), getState().promotion.ui.type]).toEqual([0, 'OFFLINE']);
  await act(async () => navigate('home' as 'homepage'));
  expect(getState().promotion.ui).toMatchObject({type: 'SMP', status: 'ACTIVE'});
});

// The third column is the tab expected afterwards. The test starts from the inactive tab, so a
// kind alone must lead to the active tab, while unknown values must change nothing.
test.each([
  ['a kind of promotion', {promotionType: PromotionType.MINIMUM_PURCHASE_PROMOTION}, 'ACTIVE'],
  ['a kind of promotion and a tab', {promotionType: PromotionType.SMP, tab: PromotionStatus.ComingSoon}, 'COMING_SOON'],
  ['unknown values', {promotionType: 'DEALS' as PromotionType, tab: 'ALL' as PromotionStatus}, 'INACTIVE'],
])('the open list applies route params with %s, and only once', async (_, params, status) => {
  await open();
  await press('promotionList_INACTIVE');
  const rows = shown();
  await act(async () => navigate('promotionList', params));
  await act(() => settled(backend, 20));
  expect(getState().promotion.ui).toMatchObject({status, type: status === 'ACTIVE' ? params.promotionType : 'SMP'});
  // The rows may stay the same just in the case with unknown values. In the others, new rows show
  // that the list has reloaded and not merely changed its tab.
  expect(shown().join() === rows.join()).toBe(status === 'INACTIVE');
  // Picks another tab by hand, then leaves and returns. If the params were applied a second time,
  // they would override this choice.
  await press('promotionList_INACTIVE');
  await act(async () => navigate('smpPromotionDetail', {} as never));
  await act(async () => goBack());
  expect(getState().promotion.ui.status).toBe('INACTIVE');
});

test('after a link from the store-front promotions to the delivery service, the promotions there are counted', async () => {
  await open({promotionType: PromotionType.Offline});
  const count = () => getState().promotion.roamlyPromotions.numberOfEntities;
  // The store-front list doesn't count the promotions on the delivery service, so the number has
  // to come from the switch that follows.
  expect(count()).toBe(0);
  await act(async () => navigate('promotionList', {promotionType: PromotionType.ROAMLY}));
  await act(() => settled(backend, 20));
  expect(count()).toBe(21);
});

test('each visit reloads the rows; if this fails, the old ones stay, with a retry, until the network is back', async () => {
  await open();
  const before = shown();
  await act(async () => navigate('smpPromotionDetail', {} as never));
  const {discounts} = menuFor(backend.world, 1001);
  const ended = discounts.find(({id}) => String(id) === before[0]);
  // Ends the first row's discount in the backend while another screen is in front. The old rows
  // and the fresh ones then differ, which makes a reload visible.
  if (ended) ended.enable = false;
  const endFault = backend.fail({path: 'restaurants/1001/self-menu-promotions', status: 503, times: 99});
  await act(async () => goBack());
  await act(() => settled(backend, 20));
  // The inner array demands exactly one retry line, so a second one elsewhere on the screen would
  // fail the test.
  expect([shown(), screen.getAllByTestId('tryAgainLine')]).toEqual([before, [expect.anything()]]);
  endFault();
  act(reportReconnect);
  await waitFor(() => expect(shown()).toEqual(before.slice(1)));
  expect(screen.queryByTestId('tryAgainLine')).toBeNull();
});

test('if the selected kind is empty, staff can switch to a kind that has promotions', async () => {
  // Empties two kinds. The discounts on menu items are kept apart from these in the backend's
  // world, so that kind still has rows.
  Object.assign(promotionsOf(backend.world, 1001), {delivery: [], orderDiscounts: []});
  await open({promotionType: PromotionType.ROAMLY});
  expect([shown(), kinds()]).toEqual([[], expect.arrayContaining([PromotionType.SMP])]);
  await press('promotionList_filter_SMP');
  expect(shown()).not.toEqual([]);
});

/** ฿20 off orders from ฿100, without an end. */
const firstDiscount = {
  businessId: 'P1001',
  title: {th: 'ลด 20 บาท', en: '฿20 off'},
  promotionType: 'FIXED_DISCOUNT',
  info: {discount: 20, minimumAmount: 100, percentageAmount: 0, maxDiscount: 0},
  quota: {maxQuota: 0, maxDailyQuota: 0, maxUserQuota: 0},
  date: {startDate: Date.now(), endDate: Date.now(), daysOfWeek: [], timePeriods: []},
  isNoExpired: true,
} satisfies Parameters<typeof actionsPromotion.createMinimumPurchasePromotionList>[0];

describe('a new promotion', () => {
  test('needs the permission, and its form gets the menu item with all its data', async () => {
    await allow();
    await open();
    await press('promotionList_createPromotion');
    expect(openScreens()).toContain('noPermissionScreen');

    await allow('PROMOTION_EDIT');
    // Returns from the permission screen to the list, where the same button is pressed again with
    // the permission.
    await act(async () => navigate('promotionList', {}));
    await press('promotionList_createPromotion');
    await press('promotion_createSelfMenuPromotion');
    // The callback is taken out, so that the remaining params can be compared exactly.
    const {onSelectMenu, ...filters} = frontParams() as Parameters<typeof navigate<'selectMenu'>>[1] & object;
    expect(filters).toEqual({onlyDelivery: false, noPartnerItem: false});
    const item = menuFor(backend.world, 1001).items[6];
    // Passes on nothing but the ID. The properties expected in the form's state therefore show
    // that the complete item was looked up by it.
    await act(async () => onSelectMenu?.({id: item?.id} as never));
    expect(getState().ui.smpPromotionFormPage.menu).toMatchObject({id: item?.id, properties: expect.any(Array)});
  });

  test('is offered after staff have created an order discount, up to the limit', async () => {
    const remoteConfigValue = JSON.stringify({
      ...remoteConfigDefaults.minimumPurchasePromotionConfig,
      limitPromotion: 6,
    });
    dispatch(eventRemoteConfig.updateRemoteConfig({key: 'minimumPurchasePromotionConfig', remoteConfigValue}));
    await open({promotionType: PromotionType.MINIMUM_PURCHASE_PROMOTION});
    // The offer depends on the type of the promotion just created, which the form would have left
    // in the store.
    dispatch(actionsCreatePromotionPage.setCreatePromotionPage({type: 'MinimumPurchasePromotion'}));
    await act(async () => navigate('promotionList', {createdSuccess: true}));
    await press('modal_confirm_button');
    expect(getState().customAlert.title).toContain('Please disable at least one order discount');
    expect(screen.queryByTestId('modal_confirm_button')).toBeNull();
  });

  test('is refused at the limit before its form opens, even from another list, unless the count fails', async () => {
    const remoteConfigValue = JSON.stringify({
      ...remoteConfigDefaults.minimumPurchasePromotionConfig,
      limitPromotion: 6,
      enable: true,
    });
    dispatch(eventRemoteConfig.updateRemoteConfig({key: 'minimumPurchasePromotionConfig', remoteConfigValue}));
    await allow('PROMOTION_EDIT');
    // Opens the default kind, not the order discounts, so the limit can't be judged by the rows on
    // the screen.
    await open();
    const create = async () => {
      await press('promotionList_createPromotion');
      await press('promotion_createMinimumPurchasePromotion');
    };
    await create();
    expect(getState().customAlert.title).toContain('Please disable at least one order discount');
    expect(openScreens()).not.toContain('minimumPurchasePromotionCreate');
    // If the number can't be fetched, staff aren't held back: the form opens, although the same
    // press was refused a moment ago.
    backend.fail({operation: 'getNumberOfMinimumPurchasePromotion', status: 500, times: 3});
    await create();
    expect(openScreens()).toContain('minimumPurchasePromotionCreate');
  });

  test.each([
    ['the shop has created one', false],
    ['the response to the creation of one got lost', true],
  ])('is recommended to a shop without order discounts, but not right after %s', async (_, lose) => {
    // Removes the order discounts before the list opens, since the recommendation is meant for a
    // shop that has none.
    promotionsOf(backend.world, 1001).orderDiscounts.length = 0;
    await open({promotionType: PromotionType.MINIMUM_PURCHASE_PROMOTION});
    await press('promotion_benefitClose');
    await act(async () => goBack());
    await act(async () => navigate('promotionList', {}));
    await act(() => settled(backend, 20));
    // Holds back the answer with the new count, so that the list has to decide without it.
    const respond = backend.hold({operation: 'getNumberOfMinimumPurchasePromotion'});
    // The backend creates the discount, but the app doesn't get the answer. The list must still
    // treat the shop as having one.
    if (lose) backend.fail({operation: 'minimumPurchasePromotionsCreate', lose});
    await act(async () => {
      await execPromise(dispatch(actionsPromotion.createMinimumPurchasePromotionList(firstDiscount)));
      navigate('promotionList', {promotionType: PromotionType.MINIMUM_PURCHASE_PROMOTION});
    });
    await act(() => wait(100));
    // The count is still unanswered here. The one row shows that the creation has reached the
    // backend, and the recommendation must not appear on the strength of the old count of zero. It
    // is checked once more after the answer.
    expect([shown().length, screen.queryByTestId('promotion_benefitClose')]).toEqual([1, null]);
    respond();
    await act(() => settled(backend, 20));
    expect(screen.queryByTestId('promotion_benefitClose')).toBeNull();
  });

  test('is not offered after an order discount whose form was opened by a link', async () => {
    await open({promotionType: PromotionType.MINIMUM_PURCHASE_PROMOTION});
    await act(async () => navigate('promotionList', {createdSuccess: true}));
    await act(() => wait(600));
    // Sets the type after the param has been handled. A type that arrives later must not bring the
    // offer back.
    await act(async () =>
      dispatch(actionsCreatePromotionPage.setCreatePromotionPage({type: 'MinimumPurchasePromotion'})),
    );
    await act(() => wait(600));
    expect(screen.queryByTestId('modal_confirm_button')).toBeNull();
  });

  test('that a link asks for waits until the partners have loaded, and opens once', async () => {
    await allow('PROMOTION_EDIT');
    await open({creating: true});
    await screen.findByTestId('promotion_createTypes');
    // The param is set back to false once the choice of types has opened, so that a later visit
    // doesn't open it again.
    expect(frontParams()).toMatchObject({creating: false});
  });
});

test('a combo gets the id of its partner, even if a link has opened the order discounts, and staff can retry after a failure', async () => {
  await allow('PROMOTION_EDIT');
  await open({promotionType: PromotionType.MINIMUM_PURCHASE_PROMOTION});
  const begin = async () => {
    await press('promotionList_createPromotion');
    await press('promotion_createSodchuen');
    return getState().ui.comboPromotionPage.partnerConfig?.partnerId;
  };
  backend.fail({operation: 'getAvailablePartners', status: 500});
  expect(await begin()).toBeUndefined();
  // After the failure, staff see the error and not the introduction to combos.
  expect([getState().errorPopup.apiError?.code, screen.queryByText(t('common.dontShowAgain'))]).toEqual(['500', null]);
  // The same steps work without leaving the list, so the failed request is sent anew and not
  // remembered.
  expect(await begin()).toBeDefined();
  expect(screen.getByText(t('common.dontShowAgain'))).toBeTruthy();
});

test("a combo that staff left with the phone's back key keeps its items, but not for another partner", async () => {
  await startOverAt(backend, {email: 'chain@example.com'});
  const shop = businessSelectors.allBusinessList(getState()).find(({id}) => id === 2001);
  if (!shop) throw new Error('The chain has no shop with two brands');
  await act(async () => dispatch(actionsRestaurant.set(shop)));
  await open();
  // Starts a combo with the given partner and returns how many items the combo already holds.
  const beginCombo = async (brand: string) => {
    await press('promotionList_createPromotion');
    await press(`promotion_create${brand}`);
    return getState().ui.comboPromotionPage.partnerMenu.length;
  };
  expect(await beginCombo('Sodchuen')).toBe(0);
  dispatch(actionsComboPromotionPage.setComboPromotionPage({partnerMenu: [{name: {primary: 'Tea'}} as never]}));
  // The array is evaluated from left to right: first the same partner again, which keeps the item,
  // then the other one, which starts empty.
  expect([await beginCombo('Sodchuen'), await beginCombo('Nomdee')]).toEqual([1, 0]);
});

test('an order discount can be switched off in its sheet', async () => {
  await allow('PROMOTION_UPDATE_STATUS');
  await open({promotionType: PromotionType.MINIMUM_PURCHASE_PROMOTION});
  const {orderDiscounts} = promotionsOf(backend.world, 1001);
  const [id = ''] = shown();
  await press(`promotionItem_${id}`);
  await press('promotionDetail_inactiveButton');
  // Test IDs are text while the backend's IDs are numbers, hence the conversion.
  expect(orderDiscounts.find(promotion => promotion.id === Number(id))?.isOn).toBe(false);
  expect(shown()).not.toContain(id);
});
