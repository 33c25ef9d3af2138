/*
 * Runs the picker against the test backend and the real store, and presses its rows by test ID.
 * The tests cover the order of the ticked items, the replacement of the choice with radio buttons,
 * and the exit when no usable `onSave` was passed.
 */
import {act, fireEvent, screen, waitFor} from '@testing-library/react-native';
import {store} from '@/app/store';
import {navigate, openRoute} from '@/base/navigate';
import {actionsMenu} from '@/shared/menu/operations/menu';
import {PickerType} from '@/shared/menu/pickerType';
import {backend, runBackend} from '@/testing/backend';
import {blank, openScreens, renderNavigation} from '@/testing/navigation';
import {startOverAt} from '@/testing/session';
import AddMenuToPromotion from './AddMenuToPromotion';

runBackend();

// The order matters: the session has to exist before the menu can be loaded, and the picker takes
// its groups from the store. The tests read the same shop, 1001, from the backend.
beforeEach(async () => {
  await startOverAt(backend, {email: 'owner@example.com'});
  await store.dispatch(actionsMenu.getMenuGroup(1001));
  await renderNavigation({home: blank, addMenuToPromotion: AddMenuToPromotion});
});

/**
 * The empty `act` lets promises that the press has started settle, such as the loading of a
 * group's items, before the next step.
 */
async function press(testID: string) {
  fireEvent.press(await screen.findByTestId(testID));
  await act(async () => {});
}

test('staff can tick single items or a whole group, and `onSave` gets the items in this order', async () => {
  const group = backend.world.menus.get(1001)?.groups[0];
  // The group needs at least three items, or the presses below would look for rows that don't
  // exist.
  const [first, second, third, ...rest] = group?.itemIds ?? [];
  const onSave = jest.fn();
  await act(async () => navigate('addMenuToPromotion', {menuIds: ['elsewhere'], onSave}));
  await press(`addMenuToPromotion_group${group?.id}`);
  await press(`addMenuToPromotion_item${second}`);
  // One ticked item of several puts the group's box into its partial state.
  expect(screen.getByTestId(`addMenuToPromotion_all${group?.id}_subtractActive`)).toBeTruthy();
  // The first press ticks the missing items, and the second finds all ticked and clears the group,
  // which leaves only "elsewhere". Then the third item is ticked, and the last press appends the
  // others in menu order behind it.
  await press(`addMenuToPromotion_all${group?.id}`);
  await press(`addMenuToPromotion_all${group?.id}`);
  await press(`addMenuToPromotion_item${third}`);
  await press(`addMenuToPromotion_all${group?.id}`);
  await press('addMenuToPromotion_save');
  // Comparing all calls also proves that `onSave` ran only once. "elsewhere" belongs to no shown
  // group and still stays in the list.
  expect(onSave.mock.calls).toEqual([[['elsewhere', third, first, second, ...rest]]]);
  // The picker is still open after saving, because the mocked `onSave` doesn't close it.
  await press('addMenuToPromotion_close');
  await waitFor(() => expect(openScreens()).toBe('main home'));
});

test('with radio buttons, the next item replaces the chosen one', async () => {
  const group = backend.world.menus.get(1001)?.groups[0];
  const onSave = jest.fn();
  await act(async () => navigate('addMenuToPromotion', {pickerType: PickerType.Radio, onSave}));
  await press(`addMenuToPromotion_group${group?.id}`);
  // Both items are pressed, but only the second may reach `onSave`.
  await press(`addMenuToPromotion_item${group?.itemIds[0]}`);
  await press(`addMenuToPromotion_item${group?.itemIds[1]}`);
  await press('addMenuToPromotion_save');
  expect(onSave).toHaveBeenCalledWith([group?.itemIds[1]]);
});

// A link can only carry texts, so `onSave` isn't a function and the screen leaves.
test('a picker that a link has opened closes at once', async () => {
  await act(async () => openRoute('addMenuToPromotion', {menuIds: '1', onSave: 'x'}));
  expect(openScreens()).toBe('main home');
});
