/*
 * Runs the bundle endpoints against the test backend through the app's store. Before each test the
 * session and the API cache start afresh and both queries load, so that the tests can read cached
 * lists without rendering a screen. A suggestion leaves the cache before the server answers and
 * returns after a refusal, while invalidated tags make the active queries load again.
 */
import {store} from '@/app/store';
import {actionsMenu} from '@/shared/menu/operations/menu';
import {baseApi} from '@/store/baseApi';
import {backend, runBackend} from '@/testing/backend';
import {startOverAt} from '@/testing/session';
import {sendDelayed, settled} from '@/testing/waiting';

import {actionsPromotion} from './operations/promotion';
import {promotionBundleApi, selectSuggestedPromotionBundles} from './promotionBundleApi';

const {dispatch, getState} = store;
const {getPromotionBundles, getSuggestedPromotionBundles, createPromotionBundle, createPromotionBundleManually} =
  promotionBundleApi.endpoints;

const shown = {restaurantId: 1001, status: 'ACTIVE'} as const;
const bundles = () => getPromotionBundles.select(shown)(getState()).data ?? [];
const suggested = () => selectSuggestedPromotionBundles(getState()).data?.map(({bundleId}) => bundleId);

/**
 * `restaurantId` has to match the queries below: `removeSuggestion` builds its cache key from it,
 * and under another shop's key it would find no suggestion to remove.
 */
const bundle = (name: string, bundleId = '') => ({
  in: {
    restaurantId: 1001,
    bundleId,
    menuItem: {restaurantId: 0, name: {primary: `[เซตสุดฮิต] ${name}`}, price: 100},
    selfMenuPromotion: {
      discountType: 'AMOUNT' as const,
      discountAmount: 10,
      startDate: new Date().setHours(0, 0, 0, 0),
      noExpired: true,
    },
  },
});

/**
 * Does nothing until the queries start, so that `afterEach` can run even if the set-up fails
 * before that.
 */
let stopQueries = () => {};

runBackend();
beforeEach(async () => {
  await startOverAt(backend);
  dispatch(baseApi.util.resetApiState());
  // Keeps both queries active, as a screen does.
  const queries = [
    dispatch(getPromotionBundles.initiate(shown)),
    dispatch(getSuggestedPromotionBundles.initiate({userId: 101, businessId: 1001})),
  ];
  stopQueries = () => {
    for (const {unsubscribe} of queries) unsubscribe();
  };
  await Promise.all(queries);
});
afterEach(() => stopQueries());

test('a bundle created from a suggestion appears in the list and in the menu, and the suggestion disappears', async () => {
  const [first = '', second = '', third = ''] = suggested() ?? [];
  await dispatch(createPromotionBundle.initiate(bundle('หนึ่ง', first)));
  // The server has created the menu group together with the first bundle.
  await dispatch(actionsMenu.getMenuGroup(1001));

  const respondLate = await sendDelayed(backend, 'createBundlePromotion', () =>
    dispatch(createPromotionBundle.initiate(bundle('สอง', second))),
  );
  // The answer is still held back here: the suggestion leaves the cache without waiting for the
  // server.
  expect(suggested()).toEqual([third]);
  const {data: menuItemId} = await respondLate();
  await settled(backend, 20);
  expect(suggested()).toEqual([third]);
  // The empty object accepts whatever fields the earlier bundle has, but the list must hold
  // exactly two entries.
  expect(bundles()).toMatchObject([{menuItemId, name: '[เซตสุดฮิต] สอง', status: 'AVAILABLE'}, {}]);
  expect(getState().menu.value.items.map(({id}) => id)).toContain(menuItemId);
});

test('if the server refuses one of two bundles, only its suggestion comes back', async () => {
  const [first = '', second = '', third = ''] = suggested() ?? [];
  const refused = await sendDelayed(backend, 'createBundlePromotion', () =>
    dispatch(createPromotionBundle.initiate(bundle('สอง', first))),
  );
  await dispatch(createPromotionBundle.initiate(bundle('สอง', second)));
  expect((await refused()).error).toMatchObject({statusCode: '400'});
  // Both removals leave [third]. Undoing the first one inserts that entry alone at its old index
  // 0, which gives [first, third]. Restoring a saved copy of the whole list would bring `second`
  // back, too.
  expect(suggested()).toEqual([first, third]);
});

test('a new bundle of chosen items and a changed discount reload the list of bundles', async () => {
  const initialMenuItemIds = ['100101', '100113'];
  const {in: input} = bundle('เลือกเอง');
  const {bundleId: _none, ...chosen} = input;
  const {data} = await dispatch(createPromotionBundleManually.initiate({in: {...chosen, initialMenuItemIds}}));
  await settled(backend, 20);
  expect(bundles()).toMatchObject([{menuItemId: data}]);
  // This mutation invalidates the bundle list alone and uses up no suggestion, so all three stay.
  expect(suggested()).toHaveLength(3);

  await dispatch(actionsPromotion.setSMPPromotionStatus('P1001', bundles()[0]?.id ?? 0, 'OUT_OF_STOCK'));
  await settled(backend, 20);
  expect(bundles()).toMatchObject([{status: 'OUT_OF_STOCK'}]);
});
