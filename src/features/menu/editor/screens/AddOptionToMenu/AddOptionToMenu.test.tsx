/*
 * Runs the screen in a real navigation against the simulated backend. One test covers the order of
 * the list after an option was created early, the other the way from the selection through the
 * warning to `onOverride`.
 */
import {act, fireEvent, screen} from '@testing-library/react-native';
import {store} from '@/app/store';
import {navigate} from '@/base/navigate';
import type {MenuOption} from '@/shared/menu/menuRecords';
import {actionsMenuOption} from '@/shared/menu/operations/menuOption';
import {backend, runBackend} from '@/testing/backend';
import {blank, openScreens, renderNavigation} from '@/testing/navigation';
import {flagsOn, startOverAt} from '@/testing/session';
import AddOptionToMenu from './AddOptionToMenu';

const {dispatch, getState} = store;
const onOverride = jest.fn();

runBackend();

/**
 * The empty `act` lets promises that the press has started settle before the test goes on.
 */
async function press(testID: string) {
  fireEvent.press(await screen.findByTestId(testID));
  await act(async () => {});
}

test('a new option comes first in the list, even if it was created before the others had loaded', async () => {
  await startOverAt(backend, {email: 'owner@example.com'});
  const value = {name: {primary: 'รับ'}, price: 0};
  const input = {restaurantId: 1001, name: {primary: 'ช้อนส้อม'}, type: 'RADIO', min: 1, max: 1, propertyValues: [value]};
  // The option is created before the screen has asked for the list, so the store must not take
  // this single option for the whole list.
  await dispatch(actionsMenuOption.createMenuProperty(input));
  renderNavigation({home: blank, addOptionToMenu: AddOptionToMenu});
  await act(async () => navigate('addOptionToMenu', {}));
  // The save button is only drawn with a list that has rows, so finding it means that the options
  // have loaded.
  await screen.findByTestId('addOptionToMenu_save');
  const rows = screen.getAllByRole('checkbox');
  expect(rows).toHaveLength(backend.world.menus.get(1001)?.options.length ?? 0);
  expect(rows[0]).toHaveTextContent(/ช้อนส้อม/);
});

test('an item keeps options that the list doesn’t have, and a sold out option is only added after a warning', async () => {
  await startOverAt(backend, {situation: 'menu-troubles', email: 'owner@example.com'});
  flagsOn.add('manage-unavailable-required-option');
  await dispatch(actionsMenuOption.getMenuOption(1001));
  const [first, second] = getState().menuOption.value?.data ?? [];
  if (!first || !second) throw new Error('The menu has too few options');
  const unlisted: MenuOption = {...first, id: 'unlisted'};
  // Requires one choice more than the option has: with two choices, `min` is 3, which no customer
  // could fulfil.
  const soldOut = {...second, min: second.values.length + 1};
  // The changed option goes into the store as well, since the screen draws its rows from there.
  dispatch({type: 'menuOption/editMenuOption', payload: {optionIndex: 1, data: soldOut}});

  renderNavigation({home: blank, addOptionToMenu: AddOptionToMenu});
  // The unlisted option is passed first on purpose: the expected result has it behind the listed
  // one.
  await act(async () => navigate('addOptionToMenu', {selectedOptions: [unlisted, first], onOverride}));
  await press(`addOptionToMenu_option${second.id}`);
  await press('addOptionToMenu_save');
  expect(onOverride).not.toHaveBeenCalled();
  // The second button of the warning is the one that proceeds with saving.
  await act(async () => getState().customAlert.buttons?.[1]?.onPress?.());
  // The order comes from sorting at the start, followed by the newly pressed option at the end.
  expect(onOverride).toHaveBeenCalledWith([first, unlisted, soldOut]);
  expect(openScreens()).not.toContain('addOptionToMenu');
});
