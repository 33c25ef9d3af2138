/*
 * Runs the screen with the real store against the test backend. It checks that an option is
 * removed from an item only after staff confirm, and that the picker stays closed when the reload
 * before it fails. Both parts share one test, so the ids left over from the removal are the ones
 * the picker must receive at the end.
 */
import {act, fireEvent, screen, waitFor} from '@testing-library/react-native';
import {store} from '@/app/store';
import {navigate} from '@/base/navigate';
import {actionsMenuOption} from '@/shared/menu/operations/menuOption';
import {backend, runBackend} from '@/testing/backend';
import {blank, frontParams, openScreens, renderNavigation} from '@/testing/navigation';
import {startOverAt} from '@/testing/session';
import {settled} from '@/testing/waiting';
import MenuListInOption from './MenuListInOption';

const {dispatch, getState} = store;

runBackend();

test('an option can be removed from single items, and the item picker only opens with the present items', async () => {
  await startOverAt(backend, {situation: 'menu-troubles', email: 'owner@example.com'});
  await dispatch(actionsMenuOption.getMenuOption(1001));
  // A function, so each call reads the backend's present items and sees the removal.
  const items = () => backend.world.menus.get(1001)?.items ?? [];
  const option = getState().menuOption.value?.data.find(({id}) =>
    items().some(({optionIds}) => optionIds.includes(id)),
  );
  const linked = () => items().flatMap(({id, optionIds}) => (optionIds.includes(option?.id ?? '') ? [id] : []));
  const [removed, ...others] = linked();

  renderNavigation({home: blank, menuListInOption: MenuListInOption, selectMultipleMenu: blank});
  await act(async () => navigate('menuListInOption', {menuProperty: option}));
  fireEvent.press(await screen.findByTestId(`menuListInOption_remove${removed}`));
  expect(linked()).toContain(removed);
  // The screen passes the cancel button first and the removing button second, hence index 1.
  await act(async () => getState().customAlert.buttons?.[1]?.onPress?.());
  await waitFor(() => expect(linked()).toEqual(others));

  // Waits for earlier requests to end, so that the failure below hits the load started by the add
  // button.
  await waitFor(() => expect(backend.isIdle()).toBe(true));
  backend.fail({operation: 'getMenuPropertyById', status: 500});
  fireEvent.press(screen.getByTestId('menuListInOption_add'));
  await act(() => settled(backend, 50));
  expect(openScreens()).not.toContain('selectMultipleMenu');
  expect(getState().errorPopup.apiError).toBeDefined();
  fireEvent.press(screen.getByTestId('menuListInOption_add'));
  await waitFor(() => expect(frontParams()).toMatchObject({menuIds: others}));
});
