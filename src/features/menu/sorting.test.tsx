/*
 * Tests the pages that sort items, groups and option choices, from the rendered screen down to the
 * order that the simulated backend keeps. A test calls `start` first, which resets the session,
 * loads the groups and renders the screens. Then it opens a page, reorders the rows with `sort`
 * and presses the button with `save`. The tests share one store and one backend, so `start` must
 * come before any change to either.
 */
import {act, fireEvent, screen, waitFor} from '@testing-library/react-native';
import {store} from '@/app/store';
import {goBack, navigate, openRoute} from '@/base/navigate';
import {t} from '@/i18n/i18n';
import {actionsMenu} from '@/shared/menu/operations/menu';
import {eventMenu} from '@/shared/menu/state/menu';
import {backend, runBackend} from '@/testing/backend';
import {blank, openScreens, renderNavigation} from '@/testing/navigation';
import {startOverAt} from '@/testing/session';
import '@/ui/DraggableRows'; // Loaded before the tests, since it is large: on a busy computer, a test would time out.
import ManageMenuProperty from './editor/screens/ManageMenuProperty/ManageMenuProperty';
import type {EditPropertyValue} from './editor/state/editOptionPage';
import SortMenu from './list/screens/SortMenu/SortMenu';
import SortMenuGroups from './list/screens/SortMenuGroups/SortMenuGroups';

const {dispatch, getState} = store;

runBackend();

/**
 * Reads the backend again at each call, so a call after saving returns the saved order, not the
 * one in the store.
 */
const groups = () => backend.world.menus.get(1001)?.groups ?? [];
const ids = (rows: readonly {id: string}[]) => rows.map(({id}) => id);

/**
 * The email decides who is signed in, and so which permissions the test has.
 */
async function start(email = 'owner@example.com') {
  await startOverAt(backend, {situation: 'large-menu', email});
  // Fills the store before a screen opens. The tests of deep links empty it again.
  await dispatch(actionsMenu.getMenuGroup(1001));
  await renderNavigation({
    home: blank,
    sortMenu: SortMenu,
    sortMenuGroups: SortMenuGroups,
    manageMenuProperty: ManageMenuProperty,
  });
}

const findList = () => screen.findByTestId('sortPage_list');

/** Returns all rows of the page, even those that aren't rendered. */
async function findRows(): Promise<{id: string}[]> {
  // The query below doesn't wait, so the list must be there first.
  await findList();
  // Takes the list's `data` prop, since a long list may render only its first rows.
  return screen.UNSAFE_getAllByProps({testID: 'sortPage_list'})[0]?.props.data;
}

/** Puts the last row first, and returns the new order. */
async function sort<Row>(rows: Row[]) {
  // For example, [A, B, C] becomes [C, A, B]. With fewer than two rows, nothing changes.
  const sorted = [...rows.slice(-1), ...rows.slice(0, -1)];
  // Calls the list's handler for a new order directly, so the test needs no drag gesture.
  fireEvent(await findList(), 'setData', sorted);
  return sorted;
}

async function save() {
  fireEvent.press(screen.getByTestId('sortPage_save'));
  // Lets pending promises and state updates run, so that the effects of the press can be checked.
  await act(async () => {});
}

const waitUntilClosed = (route: string) => waitFor(() => expect(openScreens()).not.toContain(route));

/**
 * `change` is spread last: with an `id` it describes an existing item, which an update then moves
 * into the group.
 */
const newDish = (groupId: string, change = {}) => ({
  userId: 101,
  menu: {restaurantId: 1001, name: {primary: 'ข้าวไข่เจียว'}, price: 45, menuGroupIds: [groupId], ...change},
  channels: [],
});

test('the order of the items is saved, also of a new item and of one that was moved into the group', async () => {
  await start();
  // Takes the second and the third group. The empty defaults only satisfy the types.
  const [{id: groupId = ''} = {}, other] = groups().slice(1);
  const [moved = ''] = other?.itemIds ?? [];
  // The group is loaded before one item is created and another one moved, so the page must also
  // know changes made after that load.
  await dispatch(actionsMenu.getMenuItemByGroupId(1001, groupId));
  const {id} = await dispatch(actionsMenu.createMenu(newDish(groupId)));
  await dispatch(actionsMenu.updateMenu(newDish(groupId, {id: moved, name: {primary: 'ชา'}})));
  await act(async () => navigate('sortMenu', {groupId}));
  const sorted = await sort(await findRows());
  await save();
  await waitUntilClosed('sortMenu');
  // The 42 rows include the new item and the moved one.
  expect(sorted).toHaveLength(42);
  expect(groups()[1]?.itemIds).toEqual(ids(sorted));
  expect(ids(sorted)).toContain(id);
});

test('a new item comes first until a colleague moves it', async () => {
  await start();
  const group = groups()[1];
  if (!group) throw new Error('The menu is too small');
  const {id} = await dispatch(actionsMenu.createMenu(newDish(group.id)));
  // Loads the group again, as only this brings a colleague's change into the store. Returns the
  // first five ids in the store, and all ids on the page. Going back allows a second call to open
  // the page anew.
  const shown = async () => {
    await dispatch(actionsMenu.getMenuItemByGroupId(1001, group.id));
    await act(async () => navigate('sortMenu', {groupId: group.id}));
    const rows = ids(await findRows());
    await act(async () => goBack());
    return [getState().menu.value.groups[1]?.menuGids.slice(0, 5), rows];
  };
  // The backend may have added the new item to the group already, so it is taken out here.
  const others = group.itemIds.filter(itemId => itemId !== id);
  expect(await shown()).toEqual([
    [id, ...others.slice(0, 4)],
    [id, ...others],
  ]);
  // Changes the backend's own object, as if a colleague had saved on another device. The item
  // lands at index 3, which is still within the five ids that are compared.
  group.itemIds = [...others.slice(0, 3), id, ...others.slice(3)];
  expect(await shown()).toEqual([group.itemIds.slice(0, 5), group.itemIds]);
});

test('the recommended group stays first when the others are sorted, also after a deep link', async () => {
  await start();
  // Without the loaded menu, the page has to fetch the groups itself, as when a link starts the
  // app.
  act(() => void dispatch(eventMenu.resetMenuState()));
  // The first request fails, so the test also covers the button that tries again.
  backend.fail({operation: 'getMenuGroups', status: 500});
  await act(async () => openRoute('sortMenuGroups'));
  fireEvent.press(await screen.findByText(t('common.try_again')));
  const [recommended, ...others] = await findRows();
  // `sort` puts the last group even before the recommended one: [R, A, B, C] becomes [C, R, A, B].
  // The page must save [R, C, A, B].
  await sort(recommended ? [recommended, ...others] : []);
  await save();
  await waitUntilClosed('sortMenuGroups');
  expect(ids(groups())).toEqual([recommended?.id, others.at(-1)?.id, ...ids(others.slice(0, -1))]);
  expect(groups()).toHaveLength(24);
});

test('shows a message if there are no groups to sort', async () => {
  await start();
  act(() => void dispatch(eventMenu.resetMenuState()));
  // Replaces the menu with a copy that has no groups. The store is empty too, so no earlier groups
  // can appear.
  backend.world.menus.set(1001, {...backend.world.menus.get(1001), groups: [], items: []} as never);
  await act(async () => openRoute('sortMenuGroups'));
  expect(await screen.findByText(t('menu.nogroup'))).toBeTruthy();
});

test('asks before a new order is lost, but not if the old order is back', async () => {
  await start();
  await act(async () => navigate('sortMenuGroups'));
  const loaded = await findRows();
  await sort(loaded);
  await act(async () => goBack());
  expect(openScreens()).toContain('sortMenuGroups');
  // Restores the loaded order, so there is nothing to lose and the page closes without a question.
  fireEvent(await findList(), 'setData', loaded);
  await act(async () => goBack());
  expect(openScreens()).not.toContain('sortMenuGroups');
});

test('a user without the permission to edit groups cannot save their order', async () => {
  await start('cashier@example.com');
  // Copies the ids now, to compare them with the backend's order after the attempt.
  const before = ids(groups());
  await act(async () => navigate('sortMenuGroups'));
  await sort(await findRows());
  await save();
  expect([getState().customAlert.title, ids(groups())]).toEqual([expect.any(String), before]);
});

test('the option editor gets the sorted choices', async () => {
  await start();
  const choice = (name: string) =>
    ({primaryName: {value: name}, additionalPrice: {value: '-5'}}) as Partial<EditPropertyValue> as EditPropertyValue;
  // Two choices have the same name and price, so neither can serve as a key.
  const optionChoices = [choice('ไข่ดาว'), choice('ไข่ดาว'), choice('หมูสับ')];
  const onSaveSortChoice = jest.fn();
  await act(async () => navigate('manageMenuProperty', {optionChoices, onSaveSortChoice}));
  await findList();
  expect(screen.getAllByText('฿-5.00')).toHaveLength(3);
  // The rows wrap each choice with its index as key. The callback must get the bare choices, with
  // the last one first.
  await sort(optionChoices.map((each, index) => ({choice: each, key: String(index)})));
  await save();
  await waitUntilClosed('manageMenuProperty');
  expect(onSaveSortChoice).toHaveBeenCalledWith([optionChoices[2], optionChoices[0], optionChoices[1]]);
});

test.each(['sortMenu', 'manageMenuProperty'])('a deep link to %s closes the screen', async route => {
  await start();
  // A link can only carry text, so a list and a function arrive as 'x'. The screen must close
  // instead of using them. `sortMenu` gets no `groupId` either.
  await act(async () => openRoute(route, {optionChoices: 'x', onSaveSortChoice: 'x'}));
  await waitFor(() => expect(openScreens()).not.toContain(route));
});
