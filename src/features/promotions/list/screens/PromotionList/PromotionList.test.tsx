import {act, fireEvent, screen, waitFor} from '@testing-library/react-native';
import {store} from '@/app/store';
import {execPromise} from '@/base/execPromise';
import {goBack, navigate} from '@/base/navigate';
import {tellLineBack} from '@/base/useRetryOnReconnect';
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
beforeEach(() => startOverAt(backend, {situation: 'many-promotions', email: 'owner@example.com'}));

const allow = (...permissions: Permission[]) =>
  act(async () => {
    const id = getState().restaurant.value?.namespace?.id ?? '';
    dispatch(namespacePermissionsApi.util.upsertQueryData('getPermissionNamespace', {userId: 101, id}, permissions));
  });

const others = [
  'noPermissionScreen',
  'selectMenu',
  'gpSelfSignUp',
  'minimumPurchasePromotionCreate',
  'smpPromotionDetail',
];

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
const shown = () => screen.queryAllByTestId(/^promotionItem_\d/).map(({props}) => String(props.testID).slice(14));
const pressAlertButton = (index: number) =>
  act(async () => {
    getState().customAlert.buttons?.[index]?.onPress?.();
    dispatch(actionsAlert.resetCustomAlert());
  });

test('a discount is marked as sold out for today, and nothing is sent before the answer', async () => {
  await allow('PROMOTION_UPDATE_STATUS');
  const [discount] = menuFor(backend.world, 1001).discounts;
  await open();
  const findSwitch = () => screen.findByTestId(`promotionItem_switch${discount?.id}`);
  const pressSwitch = async () => fireEvent(await findSwitch(), 'valueChange', !(await findSwitch()).props.value);

  await pressSwitch();
  expect((await findSwitch()).props.value).toBe(false);
  await pressAlertButton(0);
  expect([(await findSwitch()).props.value, discount?.outOfStock]).toEqual([true, false]);

  await pressSwitch();
  await act(async () => dispatch(actionsAlert.setCustomAlert('A ticket was not printed')));
  expect((await findSwitch()).props.value).toBe(true);

  // After a refusal it shows what customers see.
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

  await allow();
  await pressSwitch();
  expect(openScreens()).toContain('noPermissionScreen');
});

test('tabs and kinds show their promotions, and a long list its next page', async () => {
  await open();
  const coming = menuFor(backend.world, 1001).discounts.find(({startDate}) => (startDate ?? 0) > Date.now());
  await press('promotionList_COMING_SOON');
  expect(shown()).toEqual([String(coming?.id)]);
  await press('promotionList_ACTIVE');
  await press('promotionList_filter_MINIMUM_PURCHASE_PROMOTION');
  expect(shown()).toContain(String(getState().promotion.minimumPurchasePromotions.data[0]?.promotionId));
  await press('promotionList_filter_ROAMLY');
  expect(getState().promotion.roamlyPromotions.items).toHaveLength(20);
  fireEvent(screen.getByTestId('promotion_flatList'), 'endReached');
  await waitFor(() => expect(getState().promotion.roamlyPromotions.items.length).toBeGreaterThan(20));
});

test('a tab whose promotions fail to come shows none of the tab before', async () => {
  await open();
  expect(shown()).not.toEqual([]);
  backend.fail({path: 'restaurants/1001/self-menu-promotions', status: 500});
  await press('promotionList_INACTIVE');
  expect(shown()).toEqual([]);
  expect(screen.getByText(t('common.try_again'))).toBeTruthy();
});

const kinds = () =>
  screen.queryAllByTestId(/^promotionList_filter_/).map(({props}) => String(props.testID).split('_filter_')[1]);

test.each(['SMP', 'ROAMLY', 'MINIMUM_PURCHASE_PROMOTION'] as const)(
  'a link to %s offers all kinds',
  async promotionType => {
    await open({promotionType});
    expect(kinds()).toEqual(['SMP', 'ROAMLY', 'MINIMUM_PURCHASE_PROMOTION', 'sets']);
  },
);

test('what could not be asked for hides no other kind, and comes by itself with the line', async () => {
  await open();
  const all = kinds();
  await act(async () => navigate('home' as 'homepage'));

  const endFault = backend.fail({operation: 'getNumberOfMinimumPurchasePromotion', drop: true, times: 99});
  await act(async () => navigate('promotionList', {}));
  await act(() => settled(backend, 50));
  expect(kinds()).toEqual(all.filter(kind => kind !== PromotionType.MINIMUM_PURCHASE_PROMOTION));
  endFault();
  act(tellLineBack);
  await waitFor(() => expect(kinds()).toEqual(all));
  expect(screen.queryByTestId('tryAgainLine')).toBeNull();
});

test('an empty list asks for no next page, however often its end is in sight', async () => {
  await open({promotionType: PromotionType.MINIMUM_PURCHASE_PROMOTION});
  const countRequests = () =>
    backend.requests.filter(({operation}) => operation === 'getMinimumPurchasePromotion').length;
  const before = countRequests();
  await act(async () => dispatch(eventPromotion.setMinimumPurchasePromotionData([])));
  fireEvent(screen.getByTestId('promotion_flatList'), 'endReached');
  await act(() => settled(backend, 20));
  expect(countRequests()).toBe(before);
});

test('the list of the shop is loaded anew after the way back from another one, and the next visit begins anew', async () => {
  await startOverAt(backend, {situation: 'chain', email: 'chain@example.com'});
  const [first, second] = businessSelectors.allBusinessList(getState());
  if (!first || !second) throw new Error('The chain has no two shops');
  await act(async () => dispatch(actionsRestaurant.set(first)));
  await open({promotionType: PromotionType.Offline});
  const countRequests = ({id}: typeof first) =>
    backend.requests.filter(({path}) => path.includes(`restaurants/${id}/promotions`)).length;
  const before = countRequests(first);
  await act(async () => dispatch(actionsRestaurant.set(second)));
  await act(async () => navigate('gpSelfSignUp'));
  await act(async () => goBack());
  await waitFor(() => expect(countRequests(first)).toBeGreaterThan(before));
  expect([countRequests(second), getState().promotion.ui.type]).toEqual([0, 'OFFLINE']);
  await act(async () => navigate('home' as 'homepage'));
  expect(getState().promotion.ui).toMatchObject({type: 'SMP', status: 'ACTIVE'});
});

test.each([
  ['a kind of promotion', {promotionType: PromotionType.MINIMUM_PURCHASE_PROMOTION}, 'ACTIVE'],
  ['a kind of promotion and a tab', {promotionType: PromotionType.SMP, tab: PromotionStatus.ComingSoon}, 'COMING_SOON'],
  ['unknown values', {promotionType: 'DEALS' as PromotionType, tab: 'ALL' as PromotionStatus}, 'INACTIVE'],
])('whoever leads to the open list with %s sees that, once', async (_, params, status) => {
  await open();
  await press('promotionList_INACTIVE');
  const rows = shown();
  await act(async () => navigate('promotionList', params));
  await act(() => settled(backend, 20));
  expect(getState().promotion.ui).toMatchObject({status, type: status === 'ACTIVE' ? params.promotionType : 'SMP'});
  expect(shown().join() === rows.join()).toBe(status === 'INACTIVE');
  await press('promotionList_INACTIVE');
  await act(async () => navigate('smpPromotionDetail', {} as never));
  await act(async () => goBack());
  expect(getState().promotion.ui.status).toBe('INACTIVE');
});

test('who is led on from the counter to the delivery service has what is counted there', async () => {
  await open({promotionType: PromotionType.Offline});
  const count = () => getState().promotion.roamlyPromotions.numberOfEntities;
  expect(count()).toBe(0);
  await act(async () => navigate('promotionList', {promotionType: PromotionType.ROAMLY}));
  await act(() => settled(backend, 20));
  expect(count()).toBe(21);
});

test('each look asks for the rows; where they do not come the old ones stay, and say so until they do', async () => {
  await open();
  const before = shown();
  await act(async () => navigate('smpPromotionDetail', {} as never));
  const {discounts} = menuFor(backend.world, 1001);
  const ended = discounts.find(({id}) => String(id) === before[0]);
  if (ended) ended.enable = false;
  const endFault = backend.fail({path: 'restaurants/1001/self-menu-promotions', status: 503, times: 99});
  await act(async () => goBack());
  await act(() => settled(backend, 20));
  expect([shown(), screen.getAllByTestId('tryAgainLine')]).toEqual([before, [expect.anything()]]);
  endFault();
  act(tellLineBack);
  await waitFor(() => expect(shown()).toEqual(before.slice(1)));
  expect(screen.queryByTestId('tryAgainLine')).toBeNull();
});

test('from an empty kind of promotion a way leads back to what the shop has', async () => {
  Object.assign(promotionsOf(backend.world, 1001), {delivery: [], orderDiscounts: []});
  await open({promotionType: PromotionType.ROAMLY});
  expect([shown(), kinds()]).toEqual([[], expect.arrayContaining([PromotionType.SMP])]);
  await press('promotionList_filter_SMP');
  expect(shown()).not.toEqual([]);
});

/** From 100 baht on, for good. */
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
  test('takes a right, and a menu item that the form gets whole', async () => {
    await allow();
    await open();
    await press('promotionList_createPromotion');
    expect(openScreens()).toContain('noPermissionScreen');

    await allow('PROMOTION_EDIT');
    await act(async () => navigate('promotionList', {}));
    await press('promotionList_createPromotion');
    await press('promotion_createSelfMenuPromotion');
    const {onSelectMenu, ...filters} = frontParams() as Parameters<typeof navigate<'selectMenu'>>[1] & object;
    expect(filters).toEqual({onlyDelivery: false, noPartnerItem: false});
    const item = menuFor(backend.world, 1001).items[6];
    await act(async () => onSelectMenu?.({id: item?.id} as never));
    expect(getState().ui.smpPromotionFormPage.menu).toMatchObject({id: item?.id, properties: expect.any(Array)});
  });

  test('is offered after an order discount was made, up to the limit', async () => {
    const remoteConfigValue = JSON.stringify({
      ...remoteConfigDefaults.minimumPurchasePromotionConfig,
      limitPromotion: 6,
    });
    dispatch(eventRemoteConfig.updateRemoteConfig({key: 'minimumPurchasePromotionConfig', remoteConfigValue}));
    await open({promotionType: PromotionType.MINIMUM_PURCHASE_PROMOTION});
    dispatch(actionsCreatePromotionPage.setCreatePromotionPage({type: 'MinimumPurchasePromotion'}));
    await act(async () => navigate('promotionList', {createdSuccess: true}));
    await press('modal_confirm_button');
    expect(getState().customAlert.title).toContain('Please disable at least one order discount');
    expect(screen.queryByTestId('modal_confirm_button')).toBeNull();
  });

  test('is refused at the limit before its form opens, also from another list, unless nobody can count', async () => {
    const remoteConfigValue = JSON.stringify({
      ...remoteConfigDefaults.minimumPurchasePromotionConfig,
      limitPromotion: 6,
      enable: true,
    });
    dispatch(eventRemoteConfig.updateRemoteConfig({key: 'minimumPurchasePromotionConfig', remoteConfigValue}));
    await allow('PROMOTION_EDIT');
    await open();
    const create = async () => {
      await press('promotionList_createPromotion');
      await press('promotion_createMinimumPurchasePromotion');
    };
    await create();
    expect(getState().customAlert.title).toContain('Please disable at least one order discount');
    expect(openScreens()).not.toContain('minimumPurchasePromotionCreate');
    backend.fail({operation: 'getNumberOfMinimumPurchasePromotion', status: 500, times: 3});
    await create();
    expect(openScreens()).toContain('minimumPurchasePromotionCreate');
  });

  test.each([
    ['the shop has created one', false],
    ['the response to the creation of one got lost', true],
  ])('is recommended to a shop without order discounts, but not right after %s', async (_, lose) => {
    promotionsOf(backend.world, 1001).orderDiscounts.length = 0;
    await open({promotionType: PromotionType.MINIMUM_PURCHASE_PROMOTION});
    await press('promotion_benefitClose');
    await act(async () => goBack());
    await act(async () => navigate('promotionList', {}));
    await act(() => settled(backend, 20));
    const respond = backend.hold({operation: 'getNumberOfMinimumPurchasePromotion'});
    if (lose) backend.fail({operation: 'minimumPurchasePromotionsCreate', lose});
    await act(async () => {
      await execPromise(dispatch(actionsPromotion.createMinimumPurchasePromotionList(firstDiscount)));
      navigate('promotionList', {promotionType: PromotionType.MINIMUM_PURCHASE_PROMOTION});
    });
    await act(() => wait(100));
    expect([shown().length, screen.queryByTestId('promotion_benefitClose')]).toEqual([1, null]);
    respond();
    await act(() => settled(backend, 20));
    expect(screen.queryByTestId('promotion_benefitClose')).toBeNull();
  });

  test('is not offered for a discount that a link led to, nor later', async () => {
    await open({promotionType: PromotionType.MINIMUM_PURCHASE_PROMOTION});
    await act(async () => navigate('promotionList', {createdSuccess: true}));
    await act(() => wait(600));
    await act(async () =>
      dispatch(actionsCreatePromotionPage.setCreatePromotionPage({type: 'MinimumPurchasePromotion'})),
    );
    await act(() => wait(600));
    expect(screen.queryByTestId('modal_confirm_button')).toBeNull();
  });

  test('asked for by a link waits for the partners, and opens once', async () => {
    await allow('PROMOTION_EDIT');
    await open({creating: true});
    await screen.findByTestId('promotion_createTypes');
    expect(frontParams()).toMatchObject({creating: false});
  });
});

test('a combo gets its partner, also where a link has opened the order discounts, and waits for a failed one', async () => {
  await allow('PROMOTION_EDIT');
  await open({promotionType: PromotionType.MINIMUM_PURCHASE_PROMOTION});
  const begin = async () => {
    await press('promotionList_createPromotion');
    await press('promotion_createSodchuen');
    return getState().ui.comboPromotionPage.partnerConfig?.partnerId;
  };
  backend.fail({operation: 'getAvailablePartners', status: 500});
  expect(await begin()).toBeUndefined();
  expect([getState().errorPopup.apiError?.code, screen.queryByText(t('common.dontShowAgain'))]).toEqual(['500', null]);
  expect(await begin()).toBeDefined();
  expect(screen.getByText(t('common.dontShowAgain'))).toBeTruthy();
});

test('a combo that was left by the key of the phone goes on, but not with another brand', async () => {
  await startOverAt(backend, {email: 'chain@example.com'});
  const shop = businessSelectors.allBusinessList(getState()).find(({id}) => id === 2001);
  if (!shop) throw new Error('The chain has no shop with two brands');
  await act(async () => dispatch(actionsRestaurant.set(shop)));
  await open();
  const beginCombo = async (brand: string) => {
    await press('promotionList_createPromotion');
    await press(`promotion_create${brand}`);
    return getState().ui.comboPromotionPage.partnerMenu.length;
  };
  expect(await beginCombo('Sodchuen')).toBe(0);
  dispatch(actionsComboPromotionPage.setComboPromotionPage({partnerMenu: [{name: {primary: 'Tea'}} as never]}));
  expect([await beginCombo('Sodchuen'), await beginCombo('Nomdee')]).toEqual([1, 0]);
});

test('an order discount is switched off from its sheet', async () => {
  await allow('PROMOTION_UPDATE_STATUS');
  await open({promotionType: PromotionType.MINIMUM_PURCHASE_PROMOTION});
  const {orderDiscounts} = promotionsOf(backend.world, 1001);
  const [id = ''] = shown();
  await press(`promotionItem_${id}`);
  await press('promotionDetail_inactiveButton');
  expect(orderDiscounts.find(promotion => promotion.id === Number(id))?.isOn).toBe(false);
  expect(shown()).not.toContain(id);
});
