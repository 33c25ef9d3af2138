/*
 * Tests the search on the server and the cached menu list, with a test backend that holds a large
 * menu. `sendDelayed` starts a request and returns a function that lets its answer arrive, so each
 * test can fix the order of competing requests. The last test checks that a change of an item
 * reaches both the found items and the cached list.
 */
import {store} from '@/app/store';
import {backend, runBackend} from '@/testing/backend';
import {startOverAt} from '@/testing/session';
import {sendDelayed, until} from '@/testing/waiting';
import {menuListApi, menuListVariables} from '../menuListApi';
import {eventSearchMenuItems} from '../state/searchMenuItems';
import {actionsMenu} from './menu';
import {actionsSearchMenuItems} from './searchMenuItems';

const SHOP = 1001;
const {dispatch, getState} = store;
/**
 * Returns the stored array itself, so `toBe` can prove that the results weren't replaced.
 */
const found = () => getState().searchMenuItems.results;
const search = (text: string) => dispatch(actionsSearchMenuItems.getSearchMenu(SHOP, text));
const more = (text: string) => dispatch(actionsSearchMenuItems.loadMoreSearchMenu(SHOP, text));

runBackend();
beforeEach(() => startOverAt(backend, {situation: 'large-menu', email: 'owner@example.com'}));

test('the search results load page by page', async () => {
  await search('กุ้ง');
  expect([found().length, found()[0]?.properties?.length]).toEqual([20, 2]);
  // Both calls start with the same token, but only one page may be appended. The set would hide a
  // page that was added twice; the check for a length of 40 further down would show 60.
  await Promise.all([more('กุ้ง'), more('กุ้ง')]);
  expect(new Set(found().map(({id}) => id)).size).toBe(40);
  // The next page for another text isn't loaded.
  await more('ปู');
  expect(found()).toHaveLength(40);
  backend.fail({operation: 'getSearchMenuItems', status: 500});
  await expect(more('กุ้ง')).rejects.toThrow('500');
  expect([found().length, getState().searchMenuItems.isFetching]).toEqual([40, false]);

  // The blank at the end is trimmed for the query, so the item is still found.
  await search('ข้าวผัดปลาหมึก ');
  expect(found()).toHaveLength(1);
  await more('ข้าวผัดปลาหมึก');
  expect(found()).toHaveLength(1);
});

test('stale responses to a search are dropped', async () => {
  // The older answer arrives after the newer search is done, when its request id is no longer the
  // stored one.
  const first = await sendDelayed(backend, 'getSearchMenuItems', () => search('หมู'));
  await search('กุ้งแห้ง');
  const results = found();
  await first();
  expect(found()).toBe(results);

  // A late page is recognized by the replaced results instead of a request id.
  const page = await sendDelayed(backend, 'getSearchMenuItems', () => more('กุ้งแห้ง'));
  await search('ปู');
  const others = found();
  await page();
  expect(found()).toBe(others);

  const last = await sendDelayed(backend, 'getSearchMenuItems', () => search('ไก่'));
  dispatch(eventSearchMenuItems.resetSearchMenuItems());
  await last();
  expect(found()).toEqual([]);
});

test('updateSearchMenuItems repeats the search', async () => {
  dispatch(actionsSearchMenuItems.updateSearchMenuItems());
  expect(getState().searchMenuItems.requestId).toBeUndefined();
  // `getSearchMenu` doesn't store this text itself, and the repeated search reads it from the
  // state.
  dispatch(eventSearchMenuItems.setSearch('ปู'));
  await search('ปู');
  // Brings the results to 40, so that a count of 20 can only come from the repeated search.
  await more('ปู');
  dispatch(actionsSearchMenuItems.updateSearchMenuItems());
  await until(() => found().length === 20);
});

test('changes of items also change the cached list for the search on the device', async () => {
  const menu = menuListVariables(101, SHOP);
  const isTooLarge = (size: number) =>
    dispatch(menuListApi.endpoints.isMenuItemCountExceedLimit.initiate({userId: 101, businessId: SHOP, size}));
  // The menu has 1000 items, so a limit of 1000 isn't exceeded, but 999 is.
  expect([(await isTooLarge(1000)).data, (await isTooLarge(999)).data]).toEqual([false, true]);

  const query = dispatch(menuListApi.endpoints.getMenuList.initiate(menu));
  await query;
  const items = () => menuListApi.endpoints.getMenuList.select(menu)(getState()).data?.menuList ?? [];
  expect(items()).toHaveLength(1000);
  const [one, two, three] = items();
  await search(one?.name.primary ?? '');
  await dispatch(actionsMenu.updateMenuStatus({id: one?.id ?? '', restaurantId: SHOP, status: 'SUSPENDED'}));
  for (const list of [items(), found()]) {
    expect(list.filter(({availableStatus}) => availableStatus !== 'AVAILABLE')).toMatchObject([{id: one?.id}]);
  }
  await dispatch(actionsMenu.deleteMenuItem({id: two?.id ?? '', restaurantId: SHOP}));
  expect(items()).toHaveLength(999);

  const respondLate = await sendDelayed(backend, 'getMenuItems', () => query.refetch());
  await dispatch(actionsMenu.updateMenuStatus({id: three?.id ?? '', restaurantId: SHOP, status: 'SOLD_OUT_TODAY'}));
  // Makes the late answer carry the old status, as if the server had read the menu before the
  // change. The cached list must still show the item as sold out afterwards.
  for (const item of backend.world.menus.get(SHOP)?.items ?? []) item.menuStatus = 'AVAILABLE';
  await respondLate();
  expect(items().find(({id}) => id === three?.id)?.availableStatus).toBe('SOLD_OUT_TODAY');
  query.unsubscribe();
});
