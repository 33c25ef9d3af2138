/*
 * Tests the four detail pages with the app's store and a simulated backend. Before each test the
 * session starts over and the promotion lists are loaded, so that a test can take a record from
 * the store and open its page with `open`. It then presses controls and compares what the page
 * shows with the backend's own record.
 */
import {act, fireEvent, screen, waitFor} from '@testing-library/react-native';
import {store} from '@/app/store';
import {openRoute} from '@/base/navigate';
import type {AnyScreen} from '@/base/screen';
import {changeLanguage, t} from '@/i18n/i18n';
import {actionsPromotion} from '@/shared/promotions/operations/promotion';
import {eventPromotion} from '@/shared/promotions/state/promotion';
import type {Permission} from '@/store/permission';
import {namespacePermissionsApi} from '@/store/permissionNamespace';
import {backend, runBackend} from '@/testing/backend';
import {blank, openScreens, renderNavigation} from '@/testing/navigation';
import {startOverAt} from '@/testing/session';
import {settled} from '@/testing/waiting';
import {menuFor} from '../../../../../backend/world/menuChanges';
import {promotionsOf} from '../../../../../backend/world/promotions';
import CrmPromotionDetail from '../screens/CrmPromotionDetail/CrmPromotionDetail';
import OfflinePromotionDetail from '../screens/OfflinePromotionDetail/OfflinePromotionDetail';
import RoamlyPromotionDetail from '../screens/RoamlyPromotionDetail/RoamlyPromotionDetail';
import SmpPromotionDetail from '../screens/SmpPromotionDetail/SmpPromotionDetail';

const {dispatch, getState} = store;

runBackend();
beforeAll(() => changeLanguage('en'));
// The lists have to load after `startOverAt` and before the test body, since the tests look up
// their promotions in the store.
beforeEach(async () => {
  await startOverAt(backend, {situation: 'many-promotions', email: 'owner@example.com'});
  await dispatch(actionsPromotion.getPromotion());
  await dispatch(actionsPromotion.getSMPPromotion());
  await dispatch(actionsPromotion.getRoamlyPromotion());
});

/**
 * A function, so that each call reads the current state rather than the one at import.
 */
const lists = () => getState().promotion;
/**
 * Reads the backend's records of shop 1001 instead of the app's copy, which tells a saved change
 * from one that is only displayed.
 */
const counter = () => promotionsOf(backend.world, 1001).counter;
const delivery = () => promotionsOf(backend.world, 1001).delivery;

/**
 * Writes `permissions` into the query cache for user 101 and the current namespace, then opens the
 * page on top of the list. The blank screens are places a page may navigate to, so a test can
 * check for their names. The default permission is one that `ensureCanSwitchPromotions` accepts.
 */
async function open(Detail: AnyScreen, promotionDetail: unknown, permissions: Permission[] = ['PROMOTION_EDIT']) {
  const id = getState().restaurant.value?.namespace?.id ?? '';
  dispatch(namespacePermissionsApi.util.upsertQueryData('getPermissionNamespace', {userId: 101, id}, permissions));
  const others = {noPermissionScreen: blank, editDiscountMenu: blank, editPromotion: blank};
  await renderNavigation({promotionList: blank, detail: Detail, ...others});
  await act(async () => openRoute('detail', {promotionDetail}));
  await act(() => settled(backend, 20));
}

/**
 * The event carries `true` even where a test expects the promotion to go off, so the new state has
 * to come from the current one, not from this argument.
 */
const pressSwitch = async (testID: string) => {
  fireEvent(await screen.findByTestId(testID), 'valueChange', true);
  await act(() => settled(backend, 20));
};
const isOn = async (testID: string) => (await screen.findByTestId(testID)).props.value;
/**
 * The alert's buttons are in the store, so the question is answered by calling the handler at
 * index 1, where `askToDeletePromotion` puts Delete. If no alert was set, nothing is called and
 * the wait for the list fails.
 */
async function remove(testID: string) {
  fireEvent.press(await screen.findByTestId(testID));
  await act(async () => getState().customAlert.buttons?.[1]?.onPress?.());
  await waitFor(() => expect(openScreens()).toBe('main promotionList'));
}

// The third column holds functions because the table is built before `beforeEach` fills the store.
test.each([
  [
    'store front',
    OfflinePromotionDetail,
    () => lists().value?.offlinePromotions?.find(({discountAmount}) => discountAmount === 10),
    'offline-promotions',
    '10% off',
  ],
  [
    'reward card',
    CrmPromotionDetail,
    () => lists().value?.crmPromotions?.find(({point}) => point === 10),
    'crm/redeemable-items',
    'Use 10 points',
  ],
])(
  'a promotion of the %s can be switched off, and deleted after a question',
  async (_kind, Detail, find, path, rule) => {
    const promotion = find();
    // Keeps a reference, not a copy: the checks below read `active` from this same object after
    // each press, and `toContain` compares by identity. They rely on the backend changing its
    // records in place.
    const stored = counter().find(({id}) => id === promotion?.id);
    await open(Detail, promotion);
    expect(screen.getByText(rule)).toBeTruthy();

    // The first press meets a status 500, so the page and the backend must both stay on. Once
    // `endFault` has lifted the fault, the second press turns both off.
    const endFault = backend.fail({path: `restaurants/1001/${path}/${promotion?.id}`, status: 500});
    await pressSwitch('promotionInfo_active');
    expect([await isOn('promotionInfo_active'), stored?.active]).toEqual([true, true]);
    endFault();
    await pressSwitch('promotionInfo_active');
    expect([await isOn('promotionInfo_active'), stored?.active]).toEqual([false, false]);

    await remove('promotionInfo_deletePromotion');
    expect(counter()).not.toContain(stored);
  },
);

test('a quota without any uses is shown', async () => {
  // `used` is missing here, and `getQuota` puts 0 in its place, which gives 0/50.
  await open(CrmPromotionDetail, {...lists().value?.crmPromotions?.[0], quota: {limit: 50}});
  expect(screen.getByText('0/50')).toBeTruthy();
});

test('without the permission, a press on the switch changes nothing', async () => {
  const [promotion] = lists().value?.offlinePromotions ?? [];
  // The empty list replaces the default, so neither permission that `ensureCanSwitchPromotions`
  // looks for is there.
  await open(OfflinePromotionDetail, promotion, []);
  await pressSwitch('promotionInfo_active');
  expect(openScreens()).toContain('noPermissionScreen');
  expect(counter().find(({id}) => id === promotion?.id)?.active).toBe(true);
});

test('a discount on a menu item shows its terms, can be switched off, and opens its editor', async () => {
  const discount = lists().selfMenuPromotions.data.find(({quota}) => quota === 100);
  // Looks the record up anew on each call, so it can also show that the record is gone after the
  // deletion.
  const stored = () => menuFor(backend.world, 1001).discounts.find(({id}) => id === discount?.id);
  await open(SmpPromotionDetail, discount);
  for (const fact of ['15% off', '0/100', '2 items/order']) expect(screen.getByText(fact)).toBeTruthy();
  expect(screen.queryByText(t('promotionInfo.limitPerPersion'))).toBeNull();

  await pressSwitch('promotion_isActiveSwitch');
  // `limitPerOrder` is checked along with `enable`, so a status change that lost the other terms
  // would be noticed.
  expect([await isOn('promotion_isActiveSwitch'), stored()]).toEqual([
    false,
    expect.objectContaining({enable: false, limitPerOrder: 2}),
  ]);
  await act(async () => void fireEvent.press(screen.getByTestId('promotionDetail_editButton')));
  expect(openScreens()).toContain('editDiscountMenu');

  // The editor returns to this page with the saved record.
  await act(async () => openRoute('detail', {promotionDetail: {...discount, name: 'Saved'}}));
  // The new param object must win over the record shown before, the case that `useLatestRecord`
  // covers by comparing `fromParams`.
  expect(screen.getByTestId('promotionInfo_title')).toHaveTextContent('Saved');
  await remove('promotionDetail_deleteButton');
  expect(stored()).toBeUndefined();
});

test('a discount without an end can be switched, even if its end date has passed', async () => {
  const [discount] = lists().selfMenuPromotions.data;
  // The end lies one millisecond in the past, so the switch can only show as on if `noExpired`
  // outweighs the date.
  await open(SmpPromotionDetail, {...discount, noExpired: true, endDate: Date.now() - 1});
  expect(await isOn('promotion_isActiveSwitch')).toBe(true);
});

test("a promotion on the delivery service doesn't show the options of another one, and can be switched off and deleted", async () => {
  const promotion = lists().roamlyPromotions.items.find(({title}) => title === 'ชุดสุดคุ้ม 22');
  // The backend's ids are converted because the ids in the store are strings.
  const stored = () => delivery().find(({id}) => String(id) === promotion?.id);
  // Leaves options of another promotion in the store and makes the request for the right ones
  // fail, so nothing replaces them. The page must still not offer them.
  dispatch(eventPromotion.setRoamlyPromotionItemsOptions([{id: 'foreign'}] as never));
  backend.fail({operation: 'getRoamlyPromotionOptions', status: 500});
  await open(RoamlyPromotionDetail, promotion);
  expect(screen.queryByTestId('QXPromotion_editOption')).toBeNull();
  expect(screen.getByTestId('promotionInfo_discountRule')).toHaveTextContent('23 Baht off');

  fireEvent(await screen.findByTestId('promotionInfo_active'), 'valueChange', false);
  await act(() => settled(backend, 20));
  expect([await isOn('promotionInfo_active'), stored()?.published]).toEqual([false, false]);
  await remove('promotionDetail_deleteButton');
  expect(stored()).toBeUndefined();
});

test('a promotion on the delivery service without options shows no error', async () => {
  const promotion = lists().roamlyPromotions.items.find(({title}) => title === 'ชุดจาก Kelvra');
  await open(RoamlyPromotionDetail, promotion);
  expect(screen.getByText('ชุดจาก Kelvra')).toBeTruthy();
  expect(screen.queryByTestId('tryAgainLine')).toBeNull();
});

test("a promotion that the delivery service has created can't be changed", async () => {
  // Loads more items before the lookup: if none had `createdBy` set to `ROAMLY`, `find` would
  // return undefined and the page would open without a promotion.
  await dispatch(actionsPromotion.loadMoreRoamlyPromotion());
  const {items} = lists().roamlyPromotions;
  await open(
    RoamlyPromotionDetail,
    items.find(({createdBy}) => createdBy === 'ROAMLY'),
  );
  expect(screen.getByText(t('promotion.promo_roamly'))).toBeTruthy();
  expect(screen.queryByTestId('promotionInfo_active')).toBeNull();
});

test.each([CrmPromotionDetail, OfflinePromotionDetail, RoamlyPromotionDetail, SmpPromotionDetail])(
  'a detail page without a promotion closes',
  async Detail => {
    // A string is no promotion record, so each page has to go back to the list.
    await open(Detail, 'x');
    expect(openScreens()).toBe('main promotionList');
  },
);
