/*
 * Dispatches the loading thunks of the menu on the app's own store and compares the resulting
 * lists with `backend.world`, the data that the test backend answers from. The store and the
 * backend are shared by the tests, so `beforeEach` starts both over before the next one. Several
 * tests send a request, hold back its answer, change something in the meantime and then let the
 * answer in, to check that the newer state wins. Others make a request fail, and check what the
 * lists still hold afterwards.
 */
import {store} from '@/app/store';
import {eventRestaurant} from '@/store/state/restaurant';
import {backend, runBackend} from '@/testing/backend';
import {startOverAt} from '@/testing/session';
import {sendDelayed} from '@/testing/waiting';

import {PopularPicksId, UncategorizedId} from '../pseudoGroups';
import {eventMenu} from '../state/menu';
import {actionsMenu} from './menu';

const SHOP = 1001;
const OWNER = {userId: 101, businessId: SHOP};
const {dispatch, getState} = store;
/**
 * A function and not a constant, since a dispatch replaces the state object. A test that wants a
 * snapshot stores the result, as `before` does further down.
 */
const menu = () => getState().menu;
const group = (id: string) => menu().value.groups.find(candidate => candidate.id === id);
/**
 * The log also holds the requests that set up a test, so the tests compare with a count taken
 * earlier instead of with a fixed number.
 */
const countRequests = (name: string) => backend.requests.filter(({operation}) => operation === name).length;

runBackend();
beforeEach(() => startOverAt(backend, {situation: 'large-menu', email: 'owner@example.com'}));

/**
 * Loads the first page of groups, then the first page of items of the first group. Called again in
 * the same test, it works as a reload, which must keep what staff have already loaded or changed.
 */
const openGroup = async () => {
  const [first] = await dispatch(actionsMenu.getMenuGroup(SHOP));
  const id = first?.id ?? '';
  await dispatch(actionsMenu.getMenuItemByGroupId(SHOP, id));
  return id;
};

test('groups load page by page, and none is listed twice', async () => {
  const [first] = await dispatch(actionsMenu.getMenuGroup(SHOP));
  // The groups arrive without their items, so `menuGids` is empty until `getMenuItemByGroupId` has
  // run for the group.
  expect([menu().value.groups.length, first?.menuGids]).toEqual([20, []]);
  const load = () => dispatch(actionsMenu.loadMoreMenuGroup(SHOP));
  // One prepared failure rejects both calls, because loads that run at the same time share a
  // request. The next pair succeeds, so a failed request must not be kept and handed out again.
  backend.fail({operation: 'getMenuGroups', status: 500});
  expect(await Promise.allSettled([load(), load()])).toMatchObject([{status: 'rejected'}, {status: 'rejected'}]);
  const [more, same] = await Promise.all([load(), load()]);
  // The menu has 24 groups: 20 came with the first page, and the remaining 4 go to both callers.
  // After that `nextGroup` is null, and a further call resolves with an empty list.
  expect([more.length, same]).toEqual([4, more]);
  await expect(dispatch(actionsMenu.loadMoreMenuGroup(SHOP))).resolves.toEqual([]);
  expect(menu()).toMatchObject({isFetching: false, nextGroup: null});

  await dispatch(actionsMenu.getMenuGroup(SHOP));
  const input = {restaurantId: SHOP, name: {primary: 'ของหวาน'}};
  const made = await dispatch(actionsMenu.createMenuGroup({menuGroup: input}));
  const page = await dispatch(actionsMenu.loadMoreMenuGroup(SHOP));
  // A group created on this device is in the store at once. A page that is loaded later must
  // neither return it as new nor list it a second time.
  expect(page.map(({id}) => id)).not.toContain(made.id);
  expect(menu().value.groups.filter(({id}) => id === made.id)).toHaveLength(1);
});

test('the items of a group load page by page, and from the first page again after the groups were replaced', async () => {
  const id = await openGroup();
  expect([group(id)?.menuGids.length, menu().value.items.length]).toEqual([20, 20]);
  await Promise.all([
    dispatch(actionsMenu.loadmoreMenuItem(SHOP, id)),
    dispatch(actionsMenu.loadmoreMenuItem(SHOP, id)),
  ]);
  // The Set drops repeats, so 40 means that the two simultaneous calls added 20 different items to
  // the first 20. The group ends there, and one more load leaves the store at 40.
  expect(new Set(group(id)?.menuGids).size).toBe(40);
  await dispatch(actionsMenu.loadmoreMenuItem(SHOP, id));
  expect(menu().value.items).toHaveLength(40);

  dispatch(eventMenu.resetMenuState());
  const groups = await dispatch(actionsMenu.getMenuGroup(SHOP));
  await dispatch(actionsMenu.getMenuItemByGroupId(SHOP, id));
  const more = dispatch(actionsMenu.loadmoreMenuItem(SHOP, id));
  // Replaces the groups while the second page is still on its way. The new group has no items yet,
  // so adding that page would leave a list that starts in the middle. The page is dropped, and the
  // next load begins with the first 20 items again.
  dispatch(eventMenu.setMenuGroups(groups));
  await more;
  expect(group(id)?.menuGids).toEqual([]);
  await dispatch(actionsMenu.getMenuItemByGroupId(SHOP, id));
  expect(group(id)?.menuGids).toHaveLength(20);
});

test('two requests for the items of a group are sent as one, and a reload takes the order of the server', async () => {
  backend.reset('menu-troubles');
  const [first] = await dispatch(actionsMenu.getMenuGroup(SHOP));
  const id = first?.id ?? '';
  const before = countRequests('getMenuItemsByGroupId');
  const open = () => dispatch(actionsMenu.getMenuItemByGroupId(SHOP, id));
  await Promise.all([open(), open()]);
  expect(countRequests('getMenuItemsByGroupId')).toBe(before + 1);

  const serverGroup = backend.world.menus.get(SHOP)?.groups[0];
  serverGroup?.itemIds.reverse();
  // The store now differs from the server in two ways: the order is the old one, and "gone" is an
  // id that the server doesn't have. The reload must correct both.
  dispatch(eventMenu.setMenuGidsByGroupId({groupId: id, menuGids: ['gone', ...(group(id)?.menuGids ?? [])]}));
  await open();
  expect(group(id)?.menuGids).toEqual(serverGroup?.itemIds);
  await dispatch(actionsMenu.getMenuItemByGroupId(SHOP, UncategorizedId));
  // The pair of simultaneous calls counts as 1 and the reload as 1, which makes 2. The group of
  // uncategorized items therefore sent no request of this kind.
  expect(countRequests('getMenuItemsByGroupId')).toBe(before + 2);
});

const itemLoads = ['getMenuItemByGroupId', 'refreshMenuItems'] as const;
test.each(itemLoads)('%s keeps the length of a group, and newer changes by staff', async load => {
  const id = await openGroup();
  await dispatch(actionsMenu.loadmoreMenuItem(SHOP, id));
  const [first = '', second = ''] = group(id)?.menuGids ?? [];
  const respondLate = await sendDelayed(backend, 'getMenuItemsByGroupId', () => dispatch(actionsMenu[load](SHOP, id)));
  await dispatch(actionsMenu.updateMenuStatus({id: first, restaurantId: SHOP, status: 'SOLD_OUT_TODAY'}));
  // The late answer carries these values. For the first item it contradicts the newer change by
  // staff and must lose; for the second, which staff didn't touch, it must reach the store.
  for (const item of backend.world.menus.get(SHOP)?.items ?? []) {
    if (item.id === first) item.menuStatus = 'AVAILABLE';
    if (item.id === second) item.menuStatus = 'SUSPENDED';
  }
  await respondLate();
  // Two pages of 20 were loaded before, so a reload that stopped after one page would shorten the
  // list under the staff's hands.
  expect(group(id)?.menuGids).toHaveLength(40);
  const statusOf = (itemId: string) => menu().value.items.find(item => item.id === itemId)?.availableStatus;
  expect([first, second].map(statusOf)).toEqual(['SOLD_OUT_TODAY', 'SUSPENDED']);
});

test("reloaded groups show a colleague's changes, keep their items, and don't undo a newer change of this device", async () => {
  const id = await openGroup();
  await dispatch(actionsMenu.loadMoreMenuGroup(SHOP));
  await dispatch(actionsMenu.getMenuItemsUncategory(OWNER));
  const serverGroups = backend.world.menus.get(SHOP)?.groups ?? [];
  serverGroups.reverse();
  // The opened group was the first one, so after the reversal it is the last. Its new name and its
  // new place both have to arrive, while its 20 loaded items stay.
  Object.assign(serverGroups.at(-1) ?? {}, {name: {primary: 'ใหม่', thai: '', english: ''}});
  await dispatch(actionsMenu.getMenuGroup(SHOP));
  expect(menu().value.groups.map(each => each.id)).toEqual([UncategorizedId, ...serverGroups.map(each => each.id)]);
  expect(group(id)).toMatchObject({name: {primary: 'ใหม่'}, menuGids: {length: 20}});

  // This request leaves before the group is renamed and is answered after it, so its answer must
  // not replace the name that staff have just given.
  const respondLate = await sendDelayed(backend, 'getMenuGroups', () => dispatch(actionsMenu.getMenuGroup(SHOP)));
  const menuGroup = {id, restaurantId: SHOP, name: {primary: 'ของหวาน'}};
  await dispatch(actionsMenu.updateMenuGroup({menuGroup}));
  await respondLate();
  expect(group(id)?.name.primary).toBe('ของหวาน');
});

test('a new item stays first in a group with many pages, until staff sort the group', async () => {
  const id = await openGroup();
  const menuGroup = {restaurantId: SHOP, name: {primary: 'ข้าวไข่เจียว'}, price: 45, menuGroupIds: [id]};
  const made = await dispatch(actionsMenu.createMenu({userId: 101, menu: menuGroup, channels: []}));
  for (const item of backend.world.menus.get(SHOP)?.items ?? []) {
    if (item.id === made.id) item.menuStatus = 'SUSPENDED';
  }
  const first = () => {
    const [dish] = group(id)?.menuGids ?? [];
    return menu().value.items.find(item => item.id === dish);
  };
  // The reload keeps the place of the new item, but takes its status from the server, where it has
  // been suspended in the meantime.
  await openGroup();
  expect(first()).toMatchObject({id: made.id, availableStatus: 'SUSPENDED'});
  dispatch(eventMenu.resetMenuState());
  await openGroup();
  await dispatch(actionsMenu.getMenuItemByGroupId(SHOP, id));
  // One page of 20 and the new item in front of it make 21. The group was loaded twice since the
  // reset, so the item must not be put in front a second time.
  expect([first()?.id, group(id)?.menuGids.length]).toEqual([made.id, 21]);

  const [, ...others] = group(id)?.menuGids ?? [];
  // Moves the new item to the end. From here on the order chosen by staff counts, and even editing
  // the item must not bring it back to the top.
  const items = [...others, made.id].map((itemId, seq) => ({id: itemId, seq}));
  await dispatch(actionsMenu.sortMenuItemsInMenuGroup({menuGroupId: id, items}));
  await openGroup();
  expect(first()?.id).not.toBe(made.id);
  await dispatch(actionsMenu.updateMenu({userId: 101, menu: {...menuGroup, id: made.id, price: 50}, channels: []}));
  await openGroup();
  expect(first()?.id).not.toBe(made.id);
});

test('the groups that the app creates itself only exist while they have items', async () => {
  await openGroup();
  await dispatch(actionsMenu.getMenuItemsUncategory(OWNER));
  await dispatch(actionsMenu.loadmoreMenuItem(SHOP, UncategorizedId));
  // Two pages are in the store by now, and this reload has to keep all 40 items.
  await dispatch(actionsMenu.getMenuItemsUncategory(OWNER));
  const picks = {...OWNER, businessChecker: 'checker-1001', size: 3};
  const [one, two, three] = backend.world.menus.get(SHOP)?.items ?? [];
  if (!one || !two || !three) throw new Error('The menu is too small');
  two.image = null;
  await dispatch(actionsMenu.getPopularMenuPick(picks));
  expect(menu().value.groups.slice(0, 2)).toMatchObject([
    {id: PopularPicksId, menuGids: [one.id, two.id, three.id]},
    {id: UncategorizedId, menuGids: {length: 40}},
  ]);
  // With one image missing, the picks are expected with the `seq` values 2, 1, 3, although the
  // group lists the same items in the order one, two, three.
  expect(menu().popularPicks.map(({seq}) => seq)).toEqual([2, 1, 3]);

  backend.fail({operation: 'getPopularItems', status: 500});
  await expect(dispatch(actionsMenu.getPopularMenuPick(picks))).rejects.toMatchObject({statusCode: '500'});
  const own = () => menu().value.groups.filter(({id}) => [PopularPicksId, UncategorizedId].includes(id));
  // The items without a group stay, even if they fail to load again.
  backend.fail({operation: 'getMenuItemsUncategory', status: 500});
  await expect(dispatch(actionsMenu.getMenuItemsUncategory(OWNER))).rejects.toMatchObject({statusCode: '500'});
  // `toMatchObject` also compares the length of the array, so this proves that the group of
  // popular picks is gone after its failed request.
  expect(own()).toMatchObject([{id: UncategorizedId}]);
  backend.reset('quiet-morning');
  await dispatch(actionsMenu.getMenuItemsUncategory(OWNER));
  expect(own()).toEqual([]);
});

test('getSingleMenuItemById loads an item with its options and groups', async () => {
  const id = await openGroup();
  const [itemId = ''] = group(id)?.menuGids ?? [];
  const stored = () => menu().value.items.find(item => item.id === itemId);
  // Items that were loaded through their group have empty lists here. Loading the single item
  // fills them in, and the stored copy equals the returned one.
  expect(stored()).toMatchObject({properties: [], menuGroupIds: []});
  const item = await dispatch(actionsMenu.getSingleMenuItemById(itemId, SHOP));
  expect(item.properties[0]?.values).not.toHaveLength(0);
  expect(stored()).toEqual(item);

  backend.fail({operation: 'getMenuItemById', message: '404 Gone'});
  await expect(dispatch(actionsMenu.getSingleMenuItemById(itemId, SHOP))).rejects.toThrow('404');
});

test('after a failed request, the lists stay as they were', async () => {
  const id = await openGroup();
  const before = menu();
  // A prepared failure is used up by one request. `getMenuGroups` is listed twice because both the
  // first load and the load of more groups send it.
  for (const operation of ['getMenuGroups', 'getMenuGroups', 'getMenuItemsByGroupId']) {
    backend.fail({operation, status: 500});
  }
  await expect(dispatch(actionsMenu.getMenuGroup(SHOP))).rejects.toThrow('500');
  await expect(dispatch(actionsMenu.loadMoreMenuGroup(SHOP))).rejects.toThrow('500');
  await expect(dispatch(actionsMenu.loadmoreMenuItem(SHOP, id))).rejects.toThrow('500');
  // `before` is the state from before the failures, so this covers the lists, the page tokens and
  // the fetching flag at once. `hasFailed` is the one difference.
  expect(menu()).toEqual({...before, hasFailed: true});
});

test('a response for a shop that is no longer managed is dropped', async () => {
  await startOverAt(backend, {email: 'chain@example.com'});
  const manage = (id: number) =>
    dispatch(eventRestaurant.setRestaurant(getState().chain.value?.data.find(business => business.id === id)));
  manage(2001);
  await dispatch(actionsMenu.getMenuGroup(2001));
  const answer = backend.hold({operation: 'getMenuGroups'});
  const request = dispatch(actionsMenu.getMenuGroup(2001));
  manage(2002);
  // Switching to the other shop empties the menu immediately, before the held answer arrives. That
  // answer then resolves to an empty list instead of rejecting.
  expect(menu().value.groups).toEqual([]);
  answer();
  await expect(request).resolves.toEqual([]);
  // Asks for the items of shop 2001 while 2002 is managed. The call still resolves, but nothing of
  // it may reach the store.
  await expect(dispatch(actionsMenu.getMenuItemsUncategory({userId: 102, businessId: 2001}))).resolves.toBeDefined();
  expect(menu().value).toEqual({groups: [], items: []});
});
