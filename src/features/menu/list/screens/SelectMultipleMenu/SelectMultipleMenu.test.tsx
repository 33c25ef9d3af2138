/*
 * Runs the picker with navigation, the app's store and a test backend, and checks what `onSave`
 * receives and when the picker closes. Each test opens the picker over a blank home screen, mostly
 * by `navigate` with its own `onSave`, then presses elements by their test ids. The store is
 * shared, so the session starts over before each test.
 */
import {act, fireEvent, screen, waitFor} from '@testing-library/react-native';
import {store} from '@/app/store';
import {goBack, navigate, openRoute} from '@/base/navigate';
import {t} from '@/i18n/i18n';
import {PickerType} from '@/shared/menu/pickerType';
import {eventMenu} from '@/shared/menu/state/menu';
import {eventRestaurant} from '@/store/state/restaurant';
import {backend, runBackend} from '@/testing/backend';
import {blank, openScreens, renderNavigation} from '@/testing/navigation';
import {startOverAt} from '@/testing/session';
import {settled} from '@/testing/waiting';
import SelectMultipleMenu from './SelectMultipleMenu';

const {getState, dispatch} = store;

runBackend();

beforeEach(() => startOverAt(backend, {situation: 'menu-troubles', email: 'owner@example.com'}));

/**
 * The empty menu lets tests destructure groups without a check. A missing group then fails later,
 * when its element can't be found.
 */
const menuOf = (id: number) => backend.world.menus.get(id) ?? {groups: [], items: []};

/**
 * Waits for the element to appear, since groups and items load after the picker has opened.
 */
async function press(testID: string) {
  fireEvent.press(await screen.findByTestId(testID));
  // Lets promises and state updates that the press has started finish before the next step.
  await act(async () => {});
}

test('onSave gets the selected items and whole groups, and the picker waits for it', async () => {
  await renderNavigation({home: blank, selectMultipleMenu: SelectMultipleMenu});
  const [plates, soups] = menuOf(1001).groups;
  let finish = () => {};
  // The promise stays pending until the test calls `finish`, so the state during the save can be
  // observed.
  const onSave = jest.fn<Promise<void>, unknown[]>(() => new Promise(resolve => (finish = resolve)));
  // This id is in none of the pressed groups. It must still reach `onSave`, because it was
  // selected at the opening.
  const menuIds = ['elsewhere'];
  await act(async () =>
    navigate('selectMultipleMenu', {headerText: 'Options', menuIds, selectAllEnabled: true, onSave}),
  );

  await press(`menuGroup_${plates?.id}`);
  await press(`selectMultipleMenu_all${plates?.id}`);
  await press(`menuGroup_${soups?.id}`);
  const soup = soups?.itemIds[0];
  await press(`selectMultipleMenu_item${soup}`);
  await press('selectMultipleMenu_save');
  // `onSave` is still pending here, so the button must be out of reach.
  expect(screen.queryByTestId('selectMultipleMenu_save')).toBeNull();
  const menuGids = plates?.itemIds;
  // All plates are selected, so they arrive as a full group and not among the ids. Only one soup
  // is selected, so it stays a single id after the initial one.
  expect(onSave.mock.calls).toEqual([
    [
      ['elsewhere', soup],
      getState().menu.value.items,
      [{menuGroupId: plates?.id, numberOfItems: menuGids?.length, menuGids}],
    ],
  ]);
  // The promise resolves with undefined. Only `true` closes the picker, so it stays open.
  await act(async () => finish());
  expect(openScreens()).toContain('selectMultipleMenu');
});

test('a group without one of its items is saved item by item, and the picker asks before a selection is lost', async () => {
  await startOverAt(backend, {situation: 'large-menu', email: 'owner@example.com'});
  await renderNavigation({home: blank, selectMultipleMenu: SelectMultipleMenu});
  const group = menuOf(1001).groups.find(({itemIds}) => itemIds.length > 22);
  const [first, ...others] = group?.itemIds ?? [];
  // `false` keeps the selection unsaved, so going back must ask first. `true` on the second save
  // closes the picker.
  const onSave = jest.fn().mockResolvedValueOnce(false).mockResolvedValueOnce(true);
  await act(async () => navigate('selectMultipleMenu', {selectAllEnabled: true, onSave}));
  await press(`menuGroup_${group?.id}`);
  await press(`selectMultipleMenu_all${group?.id}`);
  // Selecting a whole group may first have to load the rest of its items. The next press must come
  // after that.
  await act(() => settled(backend, 50));
  await press(`selectMultipleMenu_item${first}`);
  await press('selectMultipleMenu_save');
  // With one item taken out, the group is no longer full: the others arrive as single ids, and the
  // list of full groups is empty.
  expect(onSave).toHaveBeenLastCalledWith(others, expect.anything(), []);

  // The first save has returned false, so the selection isn't saved.
  await act(async () => goBack());
  expect([openScreens(), getState().customAlert.title]).toEqual([
    'main home selectMultipleMenu',
    t('back_confirm.title'),
  ]);
  await press('selectMultipleMenu_save');
  expect(openScreens()).toBe('main home');
});

test('the picker keeps the menu of its own shop, and clears it from the store when it closes', async () => {
  await renderNavigation({home: blank, selectMultipleMenu: SelectMultipleMenu});
  const onSave = jest.fn();
  await act(async () => navigate('selectMultipleMenu', {pickerType: PickerType.Radio, onSave}));
  const [group] = menuOf(1001).groups;
  await screen.findByTestId(`menuGroup_${group?.id}`);

  const shop = getState().restaurant.value;
  // Changes the current shop while the picker is open. The picker keeps the id from its opening,
  // so the groups of the first shop must remain.
  if (shop) await act(async () => void dispatch(eventRestaurant.setRestaurant({...shop, id: 7})));
  await press(`menuGroup_${group?.id}`);
  const [first, second] = group?.itemIds ?? [];
  await press(`selectMultipleMenu_item${first}`);
  await press(`selectMultipleMenu_item${second}`);
  await press('selectMultipleMenu_save');
  // A radio picker replaces the selection at each press, so only the second item is left.
  expect(onSave.mock.calls[0]?.[0]).toEqual([second]);

  await act(async () => openRoute('home'));
  await waitFor(() => expect(getState().menu.value.groups).toEqual([]));
});

test('onSave gets the selected items, even if a page above has cleared the menu', async () => {
  await renderNavigation({home: blank, selectMultipleMenu: SelectMultipleMenu, editOrder: blank});
  const onSave = jest.fn();
  await act(async () => navigate('selectMultipleMenu', {onSave}));
  const [group] = menuOf(1001).groups;
  const [id] = group?.itemIds ?? [];
  await press(`menuGroup_${group?.id}`);
  await press(`selectMultipleMenu_item${id}`);
  await act(async () => openRoute('editOrder'));
  // Empties the menu in the store while the picker is below another screen. The picker must still
  // hand over the items it has seen since its opening.
  await act(async () => void dispatch(eventMenu.resetMenuState()));
  await act(async () => goBack());
  await press('selectMultipleMenu_save');
  expect(onSave.mock.calls).toEqual([[[id], expect.arrayContaining([expect.objectContaining({id})]), []]]);
});

test('a deep link closes the picker, since it has no onSave', async () => {
  await renderNavigation({home: blank, selectMultipleMenu: SelectMultipleMenu});
  // Here `onSave` is a text and not a function, so the picker ignores all params and leaves.
  await act(async () => openRoute('selectMultipleMenu', {menuIds: '1', onSave: 'x', menuPropertyMenuItems: 'y'}));
  expect(openScreens()).toBe('main home');
});

test('"Try again" loads the menu after a failure', async () => {
  await renderNavigation({home: blank, selectMultipleMenu: SelectMultipleMenu});
  // Must come before `navigate`, as the picker requests the groups when it opens.
  backend.fail({operation: 'getMenuGroups', status: 500});
  await act(async () => navigate('selectMultipleMenu', {onSave: jest.fn()}));
  fireEvent.press(await screen.findByText(t('common.try_again')));
  expect(await screen.findByTestId(`menuGroup_${menuOf(1001).groups[0]?.id}`)).toBeTruthy();
});
