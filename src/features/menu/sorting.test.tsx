import {act, fireEvent, screen, waitFor} from '@testing-library/react-native';
import {store} from '@/app/store';
import {goBack, navigate, openRoute} from '@/base/navigate';
import {t} from '@/i18n/i18n';
import {actionsMenu} from '@/shared/menu/operations/menu';
import {eventMenu, type LoadedMenuItem, type MenuGroup} from '@/shared/menu/state/menu';
import {backend, runBackend} from '@/testing/backend';
import {blank, openScreens, renderNavigation} from '@/testing/navigation';
import {startOverAt} from '@/testing/session';
import ManageMenuProperty from './editor/screens/ManageMenuProperty/ManageMenuProperty';
import type {EditPropertyValue} from './editor/state/editOptionPage';
import SortMenu from './list/screens/SortMenu/SortMenu';
import SortMenuGroups from './list/screens/SortMenuGroups/SortMenuGroups';

const {dispatch, getState} = store;

runBackend();

const groups = () => backend.world.menus.get(1001)?.groups ?? [];
const ids = (rows: readonly {id: string}[]) => rows.map(({id}) => id);

async function start(email = 'owner@example.com') {
  await startOverAt(backend, {situation: 'large-menu', email});
  await dispatch(actionsMenu.getMenuGroup(1001));
  await renderNavigation({
    home: blank,
    sortMenu: SortMenu,
    sortMenuGroups: SortMenuGroups,
    manageMenuProperty: ManageMenuProperty,
  });
}

const findList = () => screen.findByTestId('sortPage_list');

/** Puts the last row first. */
async function sort<Row>(rows: Row[]) {
  fireEvent(await findList(), 'setData', [...rows.slice(-1), ...rows.slice(0, -1)]);
}

async function save() {
  fireEvent.press(screen.getByTestId('sortPage_save'));
  await act(async () => {});
}

const isLeft = (route: string) => waitFor(() => expect(openScreens()).not.toContain(route));

test('items sorted before the next page has come keep their order', async () => {
  await start();
  const group = groups()[1];
  const before = group?.itemIds ?? [];
  await dispatch(actionsMenu.getMenuItemByGroupId(1001, group?.id ?? ''));
  await act(async () => navigate('sortMenu', {groupId: group?.id}));
  const loaded = before.slice(0, 20);
  backend.fail({operation: 'getMenuItemsByGroupId', status: 500});
  fireEvent(await findList(), 'endReached');
  await screen.findByText(t('common.try_again'));
  await sort<LoadedMenuItem>(loaded.flatMap(id => getState().menu.value.items.find(item => item.id === id) ?? []));
  fireEvent.press(screen.getByText(t('common.try_again')));
  await waitFor(() => expect(getState().menu.value.groups[1]?.menuGids).toHaveLength(40));
  await act(async () => {});
  await save();
  await isLeft('sortMenu');
  expect(groups()[1]?.itemIds).toEqual([before[19], ...before.slice(0, 19), ...before.slice(20)]);
});

test('sorted groups follow the recommended one, also where only a link has loaded them', async () => {
  await start();
  const [recommended, ...others] = getState().menu.value.groups;
  act(() => void dispatch(eventMenu.resetMenuState()));
  backend.fail({operation: 'getMenuGroups', status: 500});
  await act(async () => openRoute('sortMenuGroups'));
  fireEvent.press(await screen.findByText(t('common.try_again')));
  await screen.findByText(others[0]?.name.primary ?? '');
  await sort<MenuGroup>(recommended ? [recommended, ...others] : []);
  await save();
  await isLeft('sortMenuGroups');
  const expected = [recommended?.id, others.at(-1)?.id, ...ids(others.slice(0, -1))];
  expect(ids(groups()).slice(0, 20)).toEqual(expected);
});

test('groups that another screen has asked for join those that are sorted', async () => {
  await start();
  await act(async () => navigate('sortMenuGroups'));
  await act(async () => void (await dispatch(actionsMenu.loadMoreMenuGroup(1001))));
  expect(await screen.findByText(groups().at(-1)?.name.primary ?? '')).toBeTruthy();
});

test('says so when there are no groups to sort', async () => {
  await start();
  act(() => void dispatch(eventMenu.resetMenuState()));
  backend.world.menus.set(1001, {...backend.world.menus.get(1001), groups: [], items: []} as never);
  await act(async () => openRoute('sortMenuGroups'));
  expect(await screen.findByText(t('menu.nogroup'))).toBeTruthy();
});

test('asks before a new order is lost, but not once the old one is back', async () => {
  await start();
  await act(async () => navigate('sortMenuGroups'));
  const {groups: loaded} = getState().menu.value;
  await sort(loaded);
  await act(async () => goBack());
  expect(openScreens()).toContain('sortMenuGroups');
  fireEvent(await findList(), 'setData', loaded);
  await act(async () => goBack());
  expect(openScreens()).not.toContain('sortMenuGroups');
});

test('who may not edit groups sorts none', async () => {
  await start('cashier@example.com');
  const before = ids(groups());
  await act(async () => navigate('sortMenuGroups'));
  await sort(getState().menu.value.groups);
  await save();
  expect([getState().customAlert.title, ids(groups())]).toEqual([expect.any(String), before]);
});

test('sorted choices go back to the option’s editor', async () => {
  await start();
  const choice = (name: string) =>
    ({primaryName: {value: name}, additionalPrice: {value: '-5'}}) as Partial<EditPropertyValue> as EditPropertyValue;
  const optionChoices = [choice('ไข่ดาว'), choice('ไข่ดาว'), choice('หมูสับ')];
  const onSaveSortChoice = jest.fn();
  await act(async () => navigate('manageMenuProperty', {optionChoices, onSaveSortChoice}));
  await findList();
  expect(screen.getAllByText('฿-5.00')).toHaveLength(3);
  await sort(optionChoices.map((each, index) => ({choice: each, key: String(index)})));
  await save();
  await isLeft('manageMenuProperty');
  expect(onSaveSortChoice).toHaveBeenCalledWith([optionChoices[2], optionChoices[0], optionChoices[1]]);
});

test.each(['sortMenu', 'manageMenuProperty'])('a link to %s leads back', async route => {
  await start();
  await act(async () => openRoute(route, {optionChoices: 'x', onSaveSortChoice: 'x'}));
  await waitFor(() => expect(openScreens()).not.toContain(route));
});
