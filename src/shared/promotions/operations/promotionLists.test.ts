/*
 * Checks how the promotion lists load: by tab, page by page, and when answers arrive late, fail or
 * belong to another shop. The tests share the app's store and start from a fresh session. To force
 * a race, `sendDelayed` sends a request and holds its answer, the test changes something, and
 * `respondLate` then delivers the old answer. Tests for both delivery promotions and order
 * discounts take their thunks and lists from the tables `switches` and `loads`.
 */
import {store} from '@/app/store';
import {businessSelectors} from '@/store/businessSelectors';
import {actionsRestaurant} from '@/store/operations/restaurant';
import type {AppThunk} from '@/store/types';
import {backend, runBackend} from '@/testing/backend';
import {startOverAt} from '@/testing/session';
import {sendDelayed} from '@/testing/waiting';

import {PromotionStatus} from '../kinds';
import {eventPromotion} from '../state/promotion';
import {actionsPromotion} from './promotion';

const {dispatch, getState} = store;
const promotions = () => getState().promotion;
/**
 * Only selects the tab; the lists keep their content until a load is dispatched.
 */
const show = (status: PromotionStatus) => void dispatch(eventPromotion.setCurrentStatus(status));
const orderDiscounts = () => promotions().minimumPurchasePromotions.data;

runBackend();
beforeEach(() => startOverAt(backend, {situation: 'many-promotions'}));

// A count of 20 is a full first page, not the total: there are 25 running delivery promotions, for
// example.
it.each([
  ['ACTIVE', {offline: 2, points: 4, discounts: 4, delivery: 20, bills: 5}],
  ['COMING_SOON', {offline: 4, points: 2, discounts: 1, delivery: 1, bills: 1}],
  ['INACTIVE', {offline: 4, points: 2, discounts: 2, delivery: 2, bills: 20}],
] as const)('the tab %s loads its promotions of every kind', async (status, expected) => {
  show(status);
  // Fills both the offline and the points promotions; the other three kinds have a load of their
  // own.
  await dispatch(actionsPromotion.getPromotion());
  await dispatch(actionsPromotion.getSMPPromotion());
  await dispatch(actionsPromotion.getRoamlyPromotion());
  await dispatch(actionsPromotion.getMinimumPurchasePromotionList());
  const {value, selfMenuPromotions, roamlyPromotions, isFetching} = promotions();
  expect({
    offline: value?.offlinePromotions?.length,
    points: value?.crmPromotions?.length,
    discounts: selfMenuPromotions.data.length,
    delivery: roamlyPromotions.items.length,
    bills: orderDiscounts().length,
  }).toEqual(expected);
  expect(isFetching).toBe(false);
});

test('the list of delivery promotions loads all pages, and then sends no more requests', async () => {
  await dispatch(actionsPromotion.getRoamlyPromotion());
  expect(promotions().ui.promotionFilterVisible).toBe(true);
  await dispatch(actionsPromotion.loadMoreRoamlyPromotion());
  // Counts distinct ids, so loading the first page of 20 twice would not pass for all 25.
  expect(new Set(promotions().roamlyPromotions.items.map(({id}) => id)).size).toBe(25);
  expect(promotions().roamlyPromotions.nextPage).toBe('');
  const asked = backend.requests.length;
  await dispatch(actionsPromotion.loadMoreRoamlyPromotion());
  // An empty `nextPage` marks the end of the list, and the thunk must then return without a
  // request.
  expect(backend.requests).toHaveLength(asked);
});

test('the next pages of order discounts skip none, even if some were added or removed', async () => {
  show(PromotionStatus.Inactive);
  await dispatch(actionsPromotion.getMinimumPurchasePromotionList());
  const [first, second] = orderDiscounts();
  if (!first || !second) throw new Error('The list is empty');
  await dispatch(actionsPromotion.updateMinimumPurchasePromotionStatus(first, PromotionStatus.Active));
  // One of the 20 loaded discounts has left the tab, so on the server the rest move up by one.
  // Asking for the second page as if nothing had changed would skip the one that is now twentieth.
  expect(orderDiscounts()).toHaveLength(19);

  // Goes on past the last page on purpose: further calls must add neither repeats nor errors.
  for (let pages = 0; pages < 4; pages++) await dispatch(actionsPromotion.loadMoreMinimumPurchasePromotionList());
  const ids = orderDiscounts().map(({promotionId}) => promotionId);
  expect([ids.length, new Set(ids).size]).toEqual([44, 44]);

  // 21 promotions, as if staff had created one after the first page of 20 was loaded.
  dispatch(eventPromotion.setMinimumPurchasePromotionData([{...first, new: true}, ...orderDiscounts().slice(0, 20)]));
  await dispatch(actionsPromotion.loadMoreMinimumPurchasePromotionList());
  // The 21 in the list and a full page of 20. The added entry must not shift the next page.
  expect(orderDiscounts()).toHaveLength(41);
});

test('the counts include running and upcoming promotions', async () => {
  await dispatch(actionsPromotion.getActiveMinimumPurchasePromotionCount());
  await dispatch(actionsPromotion.getActiveRoamlyPromotionCount());
  // Five running and one upcoming, as in the table of the tabs above.
  expect(promotions().minimumPurchasePromotions.numberOfEntities).toBe(6);
  // Only the first pages are counted.
  expect(promotions().roamlyPromotions).toMatchObject({numberOfEntities: 21, isFetching: false});
  // Only one of the two requests fails. It counts as zero, which leaves the one upcoming promotion
  // of the 21.
  backend.fail({operation: 'getRoamlyPromotions', status: 500});
  await dispatch(actionsPromotion.getActiveRoamlyPromotionCount());
  expect(promotions().roamlyPromotions.numberOfEntities).toBe(1);
});

type Load = () => AppThunk<Promise<unknown>>;

/**
 * Each entry switches the first listed promotion and reads the list when it is called, so the list
 * must have been loaded before.
 */
const switches: Record<'getRoamlyPromotions' | 'getMinimumPurchasePromotion', Load> = {
  getRoamlyPromotions: () => {
    const [first] = promotions().roamlyPromotions.items;
    return actionsPromotion.setRoamlyPromotionStatus('P1001', first?.id ?? '', 'OUT_OF_STOCK');
  },
  getMinimumPurchasePromotion: () => {
    const [first] = orderDiscounts();
    if (!first) throw new Error('The list is empty');
    return actionsPromotion.updateMinimumPurchasePromotionStatus(first, PromotionStatus.Inactive);
  },
};

const loads: [operation: keyof typeof switches, load: Load, list: () => unknown][] = [
  ['getRoamlyPromotions', actionsPromotion.getRoamlyPromotion, () => promotions().roamlyPromotions.items],
  ['getMinimumPurchasePromotion', actionsPromotion.getMinimumPurchasePromotionList, orderDiscounts],
];

it.each(loads)('a stale response of %s for the previous tab is dropped', async (operation, load, list) => {
  const respondLate = await sendDelayed(backend, operation, () => dispatch(load()));
  show(PromotionStatus.ComingSoon);
  await dispatch(load());
  const shown = list();
  await respondLate();
  // `toBe` compares the array itself: the late answer may not even replace the list with an equal
  // copy.
  expect(list()).toBe(shown);
});

// Here the tab can not tell the answers apart, so the load that began last has to win.
it.each(loads)('a stale response of %s for the same tab is dropped', async (operation, load, list) => {
  const respondLate = await sendDelayed(backend, operation, () => dispatch(load()));
  await dispatch(load());
  const shown = list();
  await respondLate();
  expect(list()).toBe(shown);
});

// The held answer may have been made before the switch and could show the old status. Two more
// requests are expected: the held load and its repetition.
it.each(loads)('if staff switch a promotion while %s is in flight, the list loads again', async (name, load) => {
  const asked = () => backend.requests.filter(({operation}) => operation === name).length;
  await dispatch(load());
  const before = asked();
  const respondLate = await sendDelayed(backend, name, () => dispatch(load()));
  await dispatch(switches[name]());
  await respondLate();
  expect(asked()).toBe(before + 2);
});

test('the next page is dropped if the list was loaded again meanwhile', async () => {
  show(PromotionStatus.Inactive);
  await dispatch(actionsPromotion.getMinimumPurchasePromotionList());
  await dispatch(actionsPromotion.loadMoreMinimumPurchasePromotionList());
  const respondLate = await sendDelayed(backend, 'getMinimumPurchasePromotion', () =>
    dispatch(actionsPromotion.loadMoreMinimumPurchasePromotionList()),
  );
  await dispatch(actionsPromotion.getMinimumPurchasePromotionList());
  await respondLate();
  // The reload keeps the two pages that were shown, 40 entries. The held third page would have
  // added more to a list that has been replaced since.
  expect(orderDiscounts()).toHaveLength(40);
});

test('after a change of the managed shop, the lists are empty, and responses for the previous shop are dropped', async () => {
  await startOverAt(backend, {situation: 'chain', email: 'chain@example.com'});
  const [left, next] = businessSelectors.allBusinessList(getState());
  if (!left || !next) throw new Error('The chain has no two shops');
  await dispatch(actionsRestaurant.set(left));
  // Puts in a count that differs from the initial state, so the check below proves that the change
  // of shop clears it.
  dispatch(eventPromotion.setNumberOfActiveMinPro(7));
  const respondLate = await sendDelayed(backend, 'getRoamlyPromotions', () =>
    dispatch(actionsPromotion.getActiveRoamlyPromotionCount()),
  );
  await dispatch(actionsRestaurant.set(next));
  const empty = promotions();
  expect(empty.minimumPurchasePromotions.numberOfEntities).toBeUndefined();
  await respondLate();
  // The late count belongs to the shop that was left, so the new shop keeps the initial 0.
  expect(promotions().roamlyPromotions.numberOfEntities).toBe(0);
});

test('a failed request keeps the list and sets hasFailed, and without a shop no request is sent', async () => {
  await dispatch(actionsPromotion.getRoamlyPromotion());
  await dispatch(actionsPromotion.getSMPPromotion());
  const before = promotions();
  backend.fail({operation: 'getRoamlyPromotions', status: 500});
  backend.fail({path: 'restaurants/1001/self-menu-promotions', status: 500});
  await expect(dispatch(actionsPromotion.getRoamlyPromotion())).rejects.toThrow('500');
  await expect(dispatch(actionsPromotion.getSMPPromotion())).rejects.toThrow('500');
  // Everything else must equal the earlier state, including the items and `isFetching`. Each kind
  // has its own flag, so one failure does not mark the others.
  expect(promotions()).toEqual({...before, hasFailed: {ROAMLY: true, SMP: true}});

  // Empties the store. The discounts then lack a restaurant id and the delivery promotions a user
  // id, hence the different messages.
  dispatch({type: 'RESET'});
  await expect(dispatch(actionsPromotion.getSMPPromotion())).rejects.toThrow('restaurantId not found');
  await expect(dispatch(actionsPromotion.getRoamlyPromotion())).rejects.toThrow('cannot get user id');
});
