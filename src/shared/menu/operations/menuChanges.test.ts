/*
 * Runs the thunks of `actionsMenu` on the app's own store against a simulated server, and compares
 * what the store holds with what that server has saved. Before a test, the session starts over and
 * loads the groups, the items of the first two groups and the statistics, since most expected
 * lists and counts are differences from these starting values. Some tests edit the server's
 * records directly, or make a request fail or wait, to reach refusals, changes by colleagues and
 * late answers.
 */
import {store} from '@/app/store';
import {t} from '@/i18n/i18n';
import type {MenuItemInput} from '@/services/graphql/types.generated';
import {promotionBundleApi} from '@/shared/promotions/promotionBundleApi';
import {ALL_BRANCHES, eventBranch} from '@/store/state/branch';
import {eventRestaurant} from '@/store/state/restaurant';
import {backend, runBackend} from '@/testing/backend';
import {flagsOn, startOverAt} from '@/testing/session';
import {until} from '@/testing/waiting';
import {UncategorizedId} from '../pseudoGroups';
import {eventMenu} from '../state/menu';
import {eventSearchMenuItems, type FoundMenuItem} from '../state/searchMenuItems';
import {actionsMenu} from './menu';
import {actionsMenuStatistics} from './menuStatistics';

const SHOP = 1001;
const {dispatch, getState} = store;
const menu = () => getState().menu;
const itemWith = (id: string) => menu().value.items.find(item => item.id === id);
const countOfItems = () => getState().menuStatistics.value?.numberOfMenuItems;
/**
 * Returns the server's own record, not a copy from the store. Tests also write to its items to
 * change how the server answers.
 */
const serverMenu = () => {
  const found = backend.world.menus.get(SHOP);
  if (!found) throw new Error('The shop has no menu');
  return found;
};

runBackend();
let groups: [one: string, two: string];
/** The first two groups are open, with their items loaded. */
beforeEach(async () => {
  await startOverAt(backend, {situation: 'quiet-morning', email: 'owner@example.com'});
  const [one, two] = await dispatch(actionsMenu.getMenuGroup(SHOP));
  if (!one || !two) throw new Error('The menu is too small');
  groups = [one.id, two.id];
  for (const id of groups) await dispatch(actionsMenu.getMenuItemByGroupId(SHOP, id));
  // Without loaded statistics, `countOfItems` returns undefined, and the checks of the count would
  // fail.
  await dispatch(actionsMenuStatistics.getMenuStatistics(SHOP));
});

/** Returns the item ids that a group lists, and its item count. */
const listOf = (id: string) => {
  // An unknown group gives two undefined values, which is why callers destructure the result with
  // defaults.
  const found = menu().value.groups.find(group => group.id === id);
  return [found?.menuGids, found?.numberOfItems] as const;
};

/**
 * Builds the input for an item that is in both open groups. The name is the same for each call, so
 * a second creation in one test is refused unless `change` contains another name.
 */
const dish = (change: Partial<MenuItemInput> = {}) => ({
  userId: 101,
  menu: {restaurantId: SHOP, name: {primary: 'ข้าวไข่เจียว'}, price: 45, menuGroupIds: groups, ...change},
  channels: [],
});

test.each([false, true])('a new item comes first in its groups, marked as new; V2 mutations: %s', async isNewer => {
  if (isNewer) flagsOn.add('fix-create-menu-item-deprecated-field');
  const [before, count] = [groups.map(listOf), countOfItems() ?? 0];
  const made = await dispatch(actionsMenu.createMenu(dish()));
  // The server appends the new item at the end, while the store lists it first in its groups.
  expect(serverMenu().items.at(-1)).toMatchObject({id: made.id, price: 45});
  // A group with the list [a, b] and the count 2 must become [new, a, b] with the count 3.
  expect(groups.map(listOf)).toEqual(before.map(([ids = [], number = 0]) => [[made.id, ...ids], number + 1]));
  expect(itemWith(made.id)).toMatchObject({new: true, menuGroupIds: groups});
  // The item is in two groups, and each group's count rises by one, but the total counts the item
  // once.
  expect(countOfItems()).toBe(count + 1);

  // The same name again is refused. The general error popup must stay closed, because the caller
  // shows this failure.
  const refusal = {message: expect.stringContaining('already has a product name')};
  await expect(dispatch(actionsMenu.createMenu(dish()))).rejects.toMatchObject(refusal);
  expect(getState().errorPopup.apiError).toBeUndefined();
});

test('a saved item moves to its new groups, and stays where it was if it has none', async () => {
  const [from, to] = groups;
  const {id} = await dispatch(actionsMenu.createMenu(dish({menuGroupIds: [from]})));
  // These values are read after the creation, so `first` already includes the new item, and the
  // move must lower it by one.
  const [[, first = 0], [others = [], second = 0]] = [listOf(from), listOf(to)];
  await dispatch(actionsMenu.updateMenu(dish({id, menuGroupIds: [to]})));
  expect(listOf(from)).toEqual([expect.not.arrayContaining([id]), first - 1]);
  expect(listOf(to)).toEqual([[id, ...others], second + 1]);
  expect(itemWith(id)?.new).toBeUndefined();
  const before = groups.map(listOf);
  // An empty group list leaves the store's lists as they were, although the server now treats the
  // item as uncategorized, as the next load shows.
  await dispatch(actionsMenu.updateMenu(dish({id, menuGroupIds: []})));
  expect(groups.map(listOf)).toEqual(before);

  await dispatch(actionsMenu.getMenuItemsUncategory({userId: 101, businessId: SHOP}));
  // The pseudo group lists the item, but its count stays at 0. It must not fall to -1 when the
  // item leaves again below.
  expect(listOf(UncategorizedId)).toEqual([[id], 0]);
  await dispatch(actionsMenu.updateMenu(dish({id, menuGroupIds: [to]})));
  expect(listOf(UncategorizedId)).toEqual([[], 0]);
});

test('a new item that moves to a sorted group stays first there after a reload', async () => {
  const [from, to] = groups;
  const {id} = await dispatch(actionsMenu.createMenu(dish({menuGroupIds: [from]})));
  const [ids = []] = listOf(to);
  const items = ids.map((itemId, seq) => ({id: itemId, seq}));
  // Sorting before the item arrives gives the existing items saved positions, while the new item
  // has none in this group.
  await dispatch(actionsMenu.sortMenuItemsInMenuGroup({menuGroupId: to, items}));
  await dispatch(actionsMenu.updateMenu(dish({id, menuGroupIds: [to]})));
  // The reload replaces the order that the update left in the store, so the check covers the order
  // that comes from the server.
  await dispatch(actionsMenu.getMenuItemByGroupId(SHOP, to));
  expect(listOf(to)[0]).toEqual([id, ...ids]);

  // The same if the item was in the group when staff sorted the group, and left the group afterwards.
  await dispatch(actionsMenu.sortMenuItemsInMenuGroup({menuGroupId: to, items: [...items, {id, seq: items.length}]}));
  // The item leaves the group and then returns. It was sorted last, so it would come back at the
  // end if its old position still counted.
  for (const groupId of [from, to]) await dispatch(actionsMenu.updateMenu(dish({id, menuGroupIds: [groupId]})));
  await dispatch(actionsMenu.getMenuItemByGroupId(SHOP, to));
  expect(listOf(to)[0]).toEqual([id, ...ids]);
});

test('changing an item that is not loaded neither marks it as new nor counts it again', async () => {
  const {id, name} = serverMenu().items[0] ?? {id: '', name: {primary: ''}};
  // Empties the menu, then loads the groups without opening them, so that the store doesn't know
  // the item when the changes arrive.
  dispatch(eventMenu.resetMenuState());
  await dispatch(actionsMenu.getMenuGroup(SHOP));
  const before = groups.map(listOf);
  await dispatch(actionsMenu.updateMenu(dish({id, name, menuGroupIds: [groups[0]]})));
  await dispatch(actionsMenu.updateMenuStatus({id, restaurantId: SHOP, status: 'SUSPENDED'}));
  expect(groups.map(listOf)).toEqual(before);
  expect(menu().value.items.filter(item => item.new)).toEqual([]);
});

test('a switched item stays new and in its place, and a failure shows the alert that fits', async () => {
  const {id} = await dispatch(actionsMenu.createMenu(dish()));
  const before = groups.map(listOf);
  const switchOff = () => dispatch(actionsMenu.updateMenuStatus({id, restaurantId: SHOP, status: 'SOLD_OUT_TODAY'}));
  // The change isn't awaited yet, so that the next check sees the item marked as busy while the
  // request is running.
  const change = switchOff();
  expect(menu().statusChangeFetchingMenuIds).toEqual([id]);
  await change;
  expect(menu().statusChangeFetchingMenuIds).toEqual([]);
  expect(itemWith(id)).toMatchObject({availableStatus: 'SOLD_OUT_TODAY', new: true});
  expect(groups.map(listOf)).toEqual(before);

  // Makes the server refuse the status with code 400. This refusal has its own alert, and the
  // general popup must stay closed.
  for (const item of serverMenu().items) item.hasSetHours = true;
  await expect(switchOff()).rejects.toHaveProperty('statusCode', '400');
  expect(getState().customAlert.title).toBe(t('menu.suspendErrorModal.title'));
  expect(getState().errorPopup.apiError).toBeUndefined();
  // Any other failure goes to the general popup. Its code, 500, is the number at the start of the
  // message.
  backend.fail({operation: 'menuItemUpdateStatus', message: '500 Oh'});
  await expect(switchOff()).rejects.toHaveProperty('statusCode', '500');
  expect(getState().errorPopup.apiError).toMatchObject({code: '500', messageError: '500 Oh'});
  // The busy mark must also go after a failure, or the item would stay blocked.
  expect(menu().statusChangeFetchingMenuIds).toEqual([]);
});

test('an item that a colleague has suspended stays suspended when staff mark it as sold out today', async () => {
  const {id} = await dispatch(actionsMenu.createMenu(dish()));
  // Changes the server's record alone, so the store still holds the old status when staff switch
  // the item.
  for (const item of serverMenu().items) if (item.id === id) item.menuStatus = 'SUSPENDED';
  await dispatch(actionsMenu.updateMenuStatus({id, restaurantId: SHOP, status: 'SOLD_OUT_TODAY'}));
  expect([itemWith(id)?.availableStatus, serverMenu().items.find(item => item.id === id)?.menuStatus]).toEqual([
    'SUSPENDED',
    'SUSPENDED',
  ]);
});

test('a deleted item disappears from its groups, the search results and the count', async () => {
  const [ids = [], number = 0] = listOf(groups[0]);
  const [id = ''] = ids;
  const count = countOfItems() ?? 0;
  // An id is enough here, because results are matched by id. The result `other` shows that
  // unrelated results stay.
  const found = (itemId: string) => ({id: itemId}) as FoundMenuItem;
  dispatch(eventSearchMenuItems.setSearchMenuItemsResults({data: [found(id), found('other')]}));
  await dispatch(actionsMenu.deleteMenuItem({id, restaurantId: SHOP}));
  expect(serverMenu().items.some(item => item.id === id)).toBe(false);
  // A group with [a, b, c] and the count 3 must become [b, c] with the count 2.
  expect([itemWith(id), listOf(groups[0]), countOfItems()]).toEqual([undefined, [ids.slice(1), number - 1], count - 1]);
  expect(getState().searchMenuItems.results).toEqual([found('other')]);

  // After a failed deletion the store must stay unchanged, so `ids[1]` is still the first item of
  // the group.
  backend.fail({operation: 'menuItemDelete', status: 500});
  await expect(dispatch(actionsMenu.deleteMenuItem({id: ids[1] ?? '', restaurantId: SHOP}))).rejects.toBeDefined();
  expect(listOf(groups[0])).toEqual([ids.slice(1), number - 1]);
});

test('items from quick menus are created together, and all of them are counted', async () => {
  const count = countOfItems() ?? 0;
  const data = ['ชา', 'กาแฟ', 'โกโก้'].map(primary => dish({name: {primary}}));
  await dispatch(actionsMenu.createQuickMenuItems({userId: 101, data}));
  expect([countOfItems(), serverMenu().items.length]).toEqual([count + 3, count + 3]);
  // The items are put at the head of the group one after another, so the last one sent comes
  // first.
  expect(
    listOf(groups[1])[0]
      ?.slice(0, 3)
      .map(id => itemWith(id)?.name.primary),
  ).toEqual(['โกโก้', 'กาแฟ', 'ชา']);

  // The second name is already taken. The whole request is refused, so the first item, whose name
  // is free, isn't created either.
  const again = {userId: 101, data: [dish({name: {primary: 'นม'}}), dish({name: {primary: 'ชา'}})]};
  await expect(dispatch(actionsMenu.createQuickMenuItems(again))).rejects.toBeDefined();
  expect(serverMenu().items).toHaveLength(count + 3);
});

test('groups can be created, renamed, sorted and deleted, and their items can be sorted', async () => {
  const [first] = groups;
  const menuGroup = {restaurantId: SHOP, name: {primary: 'ของหวาน'}};
  const made = await dispatch(actionsMenu.createMenuGroup({menuGroup}));
  // Unlike a new item, a new group goes to the end of the list.
  expect(menu().value.groups.at(-1)).toEqual(made);
  await expect(dispatch(actionsMenu.createMenuGroup({menuGroup}))).rejects.toMatchObject({
    message: expect.stringContaining('group is already exists'),
  });

  const [ids = []] = listOf(first);
  await dispatch(actionsMenu.updateMenuGroup({menuGroup: {...menuGroup, id: first, name: {primary: 'จานเด็ด'}}}));
  // The rename must keep the item ids that the store already has for the group.
  expect(menu().value.groups[0]).toMatchObject({name: {primary: 'จานเด็ด'}, menuGids: ids});

  const turned = ids.toReversed();
  const items = turned.map((id, index) => ({id, seq: index + 1}));
  await dispatch(actionsMenu.sortMenuItemsInMenuGroup({menuGroupId: first, items}));
  expect([listOf(first)[0], serverMenu().groups[0]?.itemIds]).toEqual([turned, turned]);

  await dispatch(actionsMenu.getMenuItemsUncategory({userId: 101, businessId: SHOP}));
  await dispatch(actionsMenu.deleteMenuGroup(made.id, SHOP));
  // The positions fall as the index rises: for groups A, B and C they are 9, 8 and 7. A is
  // deleted, so the result must be C, B.
  const sent = menu().value.groups.map(({id, name}, index) => ({
    id,
    name: {primary: name.primary},
    restaurantId: SHOP,
    deleted: id === first,
    seq: 9 - index,
  }));
  const saved = await dispatch(actionsMenu.updateMultipleMenuGroup({restaurantId: SHOP, menuGroups: sent}));
  const expected = sent
    .slice(1)
    .map(({id}) => id)
    .toReversed();
  expect(saved.map(({id}) => id)).toEqual(expected);
  expect(menu().value.groups).toEqual(saved);
  expect(serverMenu().groups.map(({id}) => id)).toEqual(expected);
});

test('an item and its discount are saved in one request', async () => {
  // The list needs an active subscription, since RTK Query reloads invalidated data at once only
  // while something is subscribed to it.
  const bundles = promotionBundleApi.endpoints.getPromotionBundles.initiate({restaurantId: SHOP, status: 'ACTIVE'});
  const list = dispatch(bundles);
  await list;
  const countLoads = () => backend.requests.filter(({path}) => path.endsWith('self-menu-promotions')).length;
  const loads = countLoads();
  // The start lies one second in the past, so the discount applies at once: 45 - 10 = 35.
  const discount = {discountType: 'AMOUNT', discountAmount: 10, startDate: Date.now() - 1000, noExpired: true} as const;
  const {id, ...made} = await dispatch(actionsMenu.createPromotionMenu(dish(), discount));
  expect(made.appliedSelfMenuPromotion).toMatchObject({discountPrice: 35});
  // A discount of 100 exceeds the new price of 50, so the request is refused. The price must stay
  // 45, which shows that the item isn't saved without its discount.
  const tooMuch = {...discount, discountAmount: 100, id: made.appliedSelfMenuPromotion?.id};
  await expect(dispatch(actionsMenu.updatePromotionMenu(dish({id, price: 50}), tooMuch))).rejects.toBeDefined();
  expect(serverMenu().items.at(-1)?.price).toBe(45);

  // With a discount of 20, both changes are saved: 50 - 20 = 30.
  await dispatch(actionsMenu.updatePromotionMenu(dish({id, price: 50}), {...tooMuch, discountAmount: 20}));
  expect(itemWith(id)?.appliedSelfMenuPromotion).toMatchObject({discountPrice: 30});
  // The list reloads in the background, after the thunk has resolved, so the test has to wait for
  // the extra request.
  await until(() => countLoads() > loads);
  list.unsubscribe();

  await dispatch(actionsMenu.deletePromotion(made.appliedSelfMenuPromotion?.id ?? '', id));
  expect(itemWith(id)?.appliedSelfMenuPromotion).toBeNull();
  expect(serverMenu().discounts).toEqual([]);
});

test('an uploaded photo can be used for an item', async () => {
  const onProgress = jest.fn();
  const upload = actionsMenu.uploadImage('data:image/jpeg;base64,/9j/4AAQ', 'menu', onProgress);
  const {id: photoId, largeUrl} = await dispatch(upload);
  const item = await dispatch(actionsMenu.createMenu(dish({photoId})));
  expect(item.photo).toMatchObject({id: photoId, largeUrl});
});

test('approveMenu approves the menu only after the onboarding, and keeps the chosen branch', async () => {
  const business = getState().restaurant.value;
  if (!business) throw new Error('No shop is managed');
  // Nothing happens here because the menu is already approved. The successful call below differs
  // in having `menuApproved` set to false.
  await expect(dispatch(actionsMenu.approveMenu())).resolves.toBeUndefined();
  dispatch(eventRestaurant.setRestaurant({...business, menuApproved: false, onboardingSuccess: false}));
  await expect(dispatch(actionsMenu.approveMenu())).resolves.toBeUndefined();
  dispatch(eventRestaurant.setRestaurant({...business, menuApproved: false}));
  // Chooses all branches before the approval, so that the last check notices if the approval
  // selects the shop's own branch.
  dispatch(eventBranch.reset());
  await expect(dispatch(actionsMenu.approveMenu())).resolves.toMatchObject({menuApproved: true});
  expect(getState().restaurant.value?.menuApproved).toBe(true);
  // The order list still shows all branches.
  expect(getState().branch.id).toBe(ALL_BRANCHES);
});

test('an item that was saved for a shop that is no longer managed does not change the store', async () => {
  const business = getState().restaurant.value;
  if (!business) throw new Error('No shop is managed');
  // Holds back the server's answer until `answer` is called, so that the managed shop can change
  // while the request is under way.
  const answer = backend.hold({operation: 'menuItemCreate'});
  const saved = dispatch(actionsMenu.createMenu(dish()));
  dispatch(eventRestaurant.setRestaurant({...business, id: 7}));
  answer();
  // The caller still gets the saved item, but the menu, emptied by the change of shop, must not
  // receive it.
  await expect(saved).resolves.toHaveProperty('id');
  expect(menu().value).toEqual({groups: [], items: []});
});
