/*
 * Checks reducers of many features through the app's real store, so the place of each slice in the
 * root state is tested too. The tests dispatch actions and then read the state afresh. All tests
 * share this store, so it is reset before each one. Those that go through RTK Query endpoints must
 * await the dispatch, since the slices change only when the result is there.
 */
import dayjs from 'dayjs';
import {store} from '@/app/store';
import {eventDealHistory, eventRedemptionDetail} from '@/features/customers/deals/state/deal';
import {eventCrmReport} from '@/features/customers/reward-cards/state/crmReport';
import {eventMultiChannel, type MultiChannel} from '@/features/menu/channels/state/multiChannel';
import {eventOnboarding} from '@/features/onboarding/state/onboarding';
import {eventAppealDetail} from '@/features/orders/history/state/appealDetail';
import {eventSearchOrders} from '@/features/orders/inbox/state/searchOrders';
import {eventDisableOrderItemConfirmation as confirmation} from '@/features/orders/order/state/disableOrderItemConfirmation';
import {eventPermissionGroup} from '@/features/people/staff/state/permissionGroup';
import {eventCSatSurvey} from '@/features/popups/state/cSatSurvey';
import {eventMetric} from '@/home/state/metric';
import {eventNotReadyToPickUpOrders} from '@/home/state/notReadyToPickUpOrders';
import {eventTodaySales} from '@/home/state/todaySales';
import {eventOnboardingChecklist} from '@/shared/checklist/state/onboardingChecklist';
import type {MenuItem} from '@/shared/menu/menuRecords';
import {eventPartnerPromotion} from '@/shared/promotions/state/partnerPromotion';
import {eventSalesforceChat} from '@/shared/support/state/salesforceChat';
import {listedOrder} from '@/testing/listedOrder';
import {baseApi} from '../baseApi';
import {type ListedOrder, readOrder, updateOrder} from '../listedOrder';
import {namespacePermissionsApi} from '../permissionNamespace';
import type {RootState} from '../types';
import {eventNamespaceList, eventPermissionsInNamespaces, eventRoleList, type Namespace} from './namespace';

const {dispatch} = store;
/**
 * A function, because each change gives a new state object. A constant would go on showing the
 * state from before the dispatch.
 */
const state = () => store.getState();

beforeEach(() => {
  // The tests count on a fresh state: the one about channels expects no list before its first
  // entry, and the one about permissions expects a list with a single entry.
  dispatch({type: 'RESET'});
});
afterAll(() => {
  // RTK Query keeps its results in the same store, so this drops what the tests have put into the
  // cache.
  dispatch(baseApi.util.resetApiState());
});

const survey = {questions: [], totalQuestion: 1};
const checklist = {checked: false, currentChecked: 1, totalChecklist: 2, details: []};

// Each row has the expected effect, a label, the action creator, a value and a selector for the
// place where the value must appear. The first two also fill the title of the test.
it.each([
  ['keeps', 'a survey', eventCSatSurvey.setCSatSurvey, survey, (s: RootState) => s.cSatSurvey.value],
  ['keeps', 'onboarding steps', eventOnboarding.setStep, [true], (s: RootState) => s.onboarding.value.step],
  [
    'keeps',
    'a checklist',
    eventOnboardingChecklist.setOnboardingChecklist,
    checklist,
    (s: RootState) => s.onboardingChecklist.value,
  ],
  [
    'keeps',
    'partners',
    eventPartnerPromotion.setPartnerPromotionConfig,
    [{}],
    (s: RootState) => s.partnerPromotion.value,
  ],
  ['keeps', 'coupons', eventDealHistory.setDealHistory, [{}], (s: RootState) => s.deal.dealHistory.value.items],
  ['clears', 'sales', eventTodaySales.setTodaySalesValue, [], (s: RootState) => s.todaySales.value],
  ['clears', 'a complaint', eventAppealDetail.setComplainDetail, {}, (s: RootState) => s.appealDetail.complainDetail],
  ['clears', 'rights', eventPermissionGroup.setPermisionGroups, [], (s: RootState) => s.permissionGroup.value],
  ['clears', 'a report', eventCrmReport.setCRMReport, {}, (s: RootState) => s.crmReport.crmReport],
  ['clears', 'channels', eventMultiChannel.setMultiChannel, {items: []}, (s: RootState) => s.multiChannel.value],
] as const)('An action without a payload %s %s', (effect, _, creator, value, select) => {
  // Takes only the type from the creator. The payload is untyped, so the same code can send every
  // value of the table, and also `undefined`.
  const set: (payload?: unknown) => {type: string; payload: unknown} = payload => ({type: creator.type, payload});
  dispatch(set(value));
  // Shows that the value has arrived. Without this, a row with "clears" would also pass if the
  // action had never stored anything.
  expect(select(state())).toEqual(value);
  dispatch(set(undefined));
  expect(select(state())).toEqual(effect === 'keeps' ? value : undefined);
});

it('Only an empty record clears a coupon, and a missing payload clears both parts of the metrics', () => {
  dispatch(eventRedemptionDetail.setRedemptionDetail({couponId: '1', orderState: 3}));
  dispatch(eventRedemptionDetail.setRedemptionDetail(undefined));
  expect(state().deal.redemptionDetail.value).toMatchObject({couponId: '1'});
  dispatch(eventRedemptionDetail.setRedemptionDetail({}));
  expect(state().deal.redemptionDetail.value).toEqual({});

  dispatch(eventMetric.setMetricSummary({summaryMetric: null, cancelDetails: {items: []}}));
  dispatch(eventMetric.setMetricSummary(undefined));
  expect(state().metric).toEqual({summary: null, cancellation: {items: []}});
});

it('A reset of a part of a slice keeps the other parts', () => {
  dispatch(eventSearchOrders.setSearchQuery('12'));
  dispatch(eventSearchOrders.setNextPageToken('next'));
  dispatch(eventSearchOrders.resetOrders());
  expect(state().searchOrders).toMatchObject({searchQuery: '12', nextPageToken: 'next', orders: []});

  dispatch(eventSalesforceChat.setPreChatReportRider([{key: 'k', value: 'v'}]));
  dispatch(eventSalesforceChat.setCustomerChatId('chat'));
  dispatch(eventSalesforceChat.resetSalesforceChat());
  expect(state().salesforceChat.value).toMatchObject({preChat: {reportRider: [{key: 'k', value: 'v'}]}});
  // Needs its own check, because `toMatchObject` ignores properties that aren't in the expected
  // object.
  expect(state().salesforceChat.value.customerChatId).toBeUndefined();

  dispatch(eventNotReadyToPickUpOrders.setOrderIds([1, 2]));
  dispatch(eventNotReadyToPickUpOrders.setOrders({orders: [{foodOrder: null}], nextPage: 'a'}));
  dispatch(eventNotReadyToPickUpOrders.appendOrders({orders: [{foodOrder: null}], nextPage: ''}));
  // `toMatchObject` wants arrays of equal length, but `{}` matches any object, so this checks that
  // there are two orders. The token is that of the appended page: the empty string has replaced
  // "a".
  expect(state().notReadyToPickUpOrders.value).toMatchObject({orderIds: [1, 2], orders: [{}, {}], nextPage: ''});
});

it('A changed order is updated in the search results, but never added to them', () => {
  const order = (id: number, change: Partial<ListedOrder> = {}) => listedOrder({id, ...change});
  dispatch(eventSearchOrders.setOrders([order(1), order(2)]));
  dispatch(updateOrder(order(2, {orderStatus: 'FINISH'})));
  // Orders 3 and 4 aren't in the results, so neither the update nor the read mark may add them. An
  // update without an order must do nothing.
  dispatch(updateOrder(order(3)));
  dispatch(updateOrder(undefined));
  dispatch(readOrder(1));
  dispatch(readOrder(4));
  expect(state().searchOrders.orders).toEqual([order(1, {new: false}), order(2, {orderStatus: 'FINISH'})]);
});

it('A sold-out item or option is marked in all lists of the slice', () => {
  // Makes an item with one property, whose values are all available. The cast allows the other
  // fields of a menu item to be left out.
  const item = (gid: string, ...values: string[]) =>
    ({
      gid,
      availableStatus: 'AVAILABLE',
      properties: [{values: values.map(value => ({gid: value, status: 'AVAILABLE'}))}],
    }) as MenuItem;
  dispatch(confirmation.setMenuItemList([item('a'), item('b')]));
  // Item "a" is in both lists, so one action has to change it twice. Item "c" has no properties,
  // so the search for an option also has to get past an item without options.
  dispatch(confirmation.setStructuredMenuList([item('a', 'x', 'y'), {...item('c'), properties: []}]));
  const before = state().disableOrderItemConfirmation;

  dispatch(confirmation.updateOptionValueStatus({gid: 'nowhere', status: 'SUSPENDED'}));
  // `toBe` compares identity: an unknown option must leave the same state object, not an equal
  // copy. Selectors and components would take a copy for a change.
  expect(state().disableOrderItemConfirmation).toBe(before);

  dispatch(confirmation.updateMenuItemStatus({id: 'a', status: 'SUSPENDED'}));
  dispatch(confirmation.updateOptionValueStatus({gid: 'y', status: 'SOLD_OUT_TODAY'}));
  // Option "y" is the second value of item "a", so only the second status changes and "x" stays
  // available. The items "b" and "c" keep their status.
  expect(state().disableOrderItemConfirmation).toMatchObject({
    menuItemList: [{availableStatus: 'SUSPENDED'}, {availableStatus: 'AVAILABLE'}],
    structuredMenuList: [
      {availableStatus: 'SUSPENDED', properties: [{values: [{status: 'AVAILABLE'}, {status: 'SOLD_OUT_TODAY'}]}]},
      {availableStatus: 'AVAILABLE'},
    ],
  });
});

it('Sales channels are listed with the newest first, and can be changed and deleted', () => {
  const channel = (id: string, name = id) => ({id, name}) as MultiChannel;
  // No list exists yet, and a delete must not create one.
  dispatch(eventMultiChannel.deleteMulitChannelById({id: 'a'}));
  expect(state().multiChannel.value).toBeUndefined();

  dispatch(eventMultiChannel.addMultiChannel(channel('a')));
  dispatch(eventMultiChannel.addMultiChannel(channel('b')));
  dispatch(eventMultiChannel.addMultiChannel(channel('c')));
  dispatch(eventMultiChannel.deleteMulitChannelById({id: 'b'}));
  dispatch(eventMultiChannel.deleteMulitChannelById({id: 'x'}));
  dispatch(eventMultiChannel.updateMultiChannelById({id: 'a', channel: channel('a', 'new')}));
  dispatch(eventMultiChannel.updateMultiChannelById({id: 'x', channel: channel('x')}));
  // The additions give c, b, a. Without "b" this is c, a, and the update renames "a" without
  // moving it. No channel has the id "x", so its deletion and its update change nothing.
  expect(state().multiChannel.value?.items).toEqual([channel('c'), channel('a', 'new')]);
});

/**
 * The list of bundles reacts to the first two endpoint names, so these must stay as they are. The
 * third has the same arguments and result, to show that other endpoints are ignored. `queryFn`
 * answers without a network request.
 */
const bundleApi = baseApi.injectEndpoints({
  endpoints: ({mutation}) => {
    const create = () => mutation<string, {in: object}>({queryFn: () => ({data: 'a'})});
    return {createPromotionBundle: create(), createPromotionBundleManually: create(), somethingElse: create()};
  },
});

// The first and the last start are one millisecond apart, on either side of midnight. The calendar
// day decides here, and not a span of 24 hours.
it.each([
  ['today', dayjs().endOf('day'), 'ACTIVE'],
  ['yesterday', dayjs().subtract(1, 'day'), 'ACTIVE'],
  ['tomorrow', dayjs().add(1, 'day').startOf('day'), 'COMING_SOON'],
])('After a bundle that starts %s is created, the list opens the tab with this bundle', async (_, start, status) => {
  const bundle = {in: {selfMenuPromotion: {startDate: start.valueOf()}}};
  const {createPromotionBundle, createPromotionBundleManually, somethingElse} = bundleApi.endpoints;
  for (const {initiate} of [createPromotionBundle, createPromotionBundleManually, somethingElse]) {
    await dispatch(initiate(bundle));
  }
  // All three mutations return "a", but only two ids are listed: the one from `somethingElse` is
  // left out.
  expect(state().promotionBundle.ui).toEqual({status, newBundleIds: ['a', 'a']});
});

it('Permissions that are loaded for one namespace update the list of all namespaces, or create it', async () => {
  // `upsertQueryData` ends in the same fulfilled action as a real request, so the matcher of the
  // slice runs without a network. The slice reads only `id` from these arguments, not `userId`.
  const load = (id: string, ...codes: string[]) =>
    dispatch(namespacePermissionsApi.util.upsertQueryData('getPermissionNamespace', {userId: 1, id}, codes));
  await load('1', 'A');
  expect(state().namespace.permissionsInNamespaces.value?.data).toEqual([{id: '1', permissions: ['A']}]);

  // Replaces the list by an empty one with a token. Namespace 1 is thus unknown again, and the
  // next load has to add it anew.
  dispatch(eventPermissionsInNamespaces.setPermissionsInNamespaces({data: [], nextPage: 'next'}));
  await load('1', 'A');
  await load('2', 'B');
  // Replaces "A" by "C" at index 0, so namespace 1 stays before namespace 2. The token "next" must
  // survive all three loads.
  await load('1', 'C');
  expect(state().namespace.permissionsInNamespaces.value).toEqual({
    data: [
      {id: '1', permissions: ['C']},
      {id: '2', permissions: ['B']},
    ],
    nextPage: 'next',
  });
});

it('removeNamespaceById removes only the namespace with this id', () => {
  const [one, two] = [{id: '1'} as Namespace, {id: '2'} as Namespace];
  dispatch(eventNamespaceList.setNamespace({data: [one], nextPage: 'a'}));
  dispatch(eventNamespaceList.setLoadMoreNamespace({data: [two]}));
  // A missing page must not empty the list, which holds the namespaces 1 and 2 by now.
  dispatch(eventNamespaceList.setNamespace(undefined));
  dispatch(eventNamespaceList.setCurrentNamespace(one));
  // No namespace has the id 3. If the index -1 reached `splice`, namespace 2 would be lost, as it
  // is the last one.
  dispatch(eventNamespaceList.removeNamespaceById('3'));
  dispatch(eventNamespaceList.removeNamespaceById('1'));
  // Namespace 1 has left the list, but it is still the current one.
  expect(state().namespace.namespaceList).toMatchObject({value: {data: [two]}, current: one});
  // The second page came without a token, so the "a" of the first page must be gone. The check
  // above can't show this, as it doesn't mention the token.
  expect(state().namespace.namespaceList.value.nextPage).toBeUndefined();

  // A missing role must not leave an `undefined` entry in the list.
  dispatch(eventRoleList.appendRole(undefined));
  expect(state().namespace.roleList.value.data).toEqual([]);
});
