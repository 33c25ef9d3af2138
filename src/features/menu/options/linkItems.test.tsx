/*
 * Runs the item picker from the header of an option to the saved links, with the real store and a
 * test backend. The setup loads the options before it renders, since the small host screen only
 * reads them from the store. The tests then press through the picker and compare the links in
 * `backend.world`, which change only once a save has reached the backend. Warnings are read from
 * the alert state and answered through their handlers.
 */
import {act, fireEvent, screen, waitFor} from '@testing-library/react-native';
import {store} from '@/app/store';
import {navigate} from '@/base/navigate';
import {t} from '@/i18n/i18n';
import {actionsMenuOption} from '@/shared/menu/operations/menuOption';
import {useAppSelector} from '@/store/hooks';
import {backend, runBackend} from '@/testing/backend';
import {blank, openScreens, renderNavigation} from '@/testing/navigation';
import {flagsOn, startOverAt} from '@/testing/session';
import {settled} from '@/testing/waiting';
import SelectMultipleMenu from '../list/screens/SelectMultipleMenu/SelectMultipleMenu';
import {ExpandedHeader} from './ExpandedHeader';

const {dispatch, getState} = store;

runBackend();

/**
 * Shows nothing until the store has an option, and passes on the newest record after each change.
 */
function OpenOption() {
  const option = useAppSelector(({menuOption}) => menuOption.value?.data[0]);
  return option ? <ExpandedHeader index={0} item={option} /> : null;
}

/** The first option is sold out, so its items can't be ordered. */
beforeEach(async () => {
  await startOverAt(backend, {situation: 'menu-troubles', email: 'owner@example.com'});
  flagsOn.add('manage-unavailable-required-option');
  // `OpenOption` doesn't load anything itself, so the header would be missing without this.
  await dispatch(actionsMenuOption.getMenuOption(1001));
  await renderNavigation({manageMenu: OpenOption, searchOption: blank, selectMultipleMenu: SelectMultipleMenu});
});

const menu = () => {
  const found = backend.world.menus.get(1001);
  if (!found) throw new Error('The shop has no menu');
  return found;
};
/**
 * Reads the backend's records and not the store, so it shows what was really saved.
 */
const linkedIds = () =>
  menu()
    .items.filter(({optionIds}) => optionIds.includes(menu().options[0]?.id ?? ''))
    .map(({id}) => id);

async function press(testID: string | RegExp) {
  fireEvent.press(await screen.findByTestId(testID));
  // Lets promises that the press has started continue, and their state updates happen inside
  // `act`.
  await act(async () => {});
}

/**
 * Button 0 cancels and button 1 confirms, in the order that `showUnavailablePopup` gives them.
 */
const pressAlertButton = (index: number) => act(async () => getState().customAlert.buttons?.[index]?.onPress?.());
const waitUntilClosed = () => waitFor(() => expect(openScreens()).not.toContain('selectMultipleMenu'));

test('adding an item to a sold out option shows a warning, and then keeps the other items', async () => {
  const before = linkedIds();
  const [group] = menu().groups;
  // An item that already has the option would be deselected by the press, and removing needs no
  // warning.
  const added = group?.itemIds.find(id => !before.includes(id)) ?? '';
  await press(/^expandedHeader_link/);
  await press(`menuGroup_${group?.id}`);
  await press(`selectMultipleMenu_item${added}`);
  await press('selectMultipleMenu_save');
  // The option already has items, so the warning comes at the save and not when the picker opens.
  expect(getState().customAlert.title).toBe(t('menuOption.addMenuToOption.unavailable.title'));
  // Nothing may be sent before staff confirm.
  expect(linkedIds()).toEqual(before);
  await pressAlertButton(1);
  await waitUntilClosed();
  // Sorted on both sides, because only the set of items matters.
  expect(linkedIds().toSorted()).toEqual([...before, added].toSorted());
});

test('removing an item needs no warning, and a failed save keeps the selection', async () => {
  const [removed, ...others] = linkedIds();
  await press(/^expandedHeader_link/);
  await press(`menuGroup_${menu().groups.find(({itemIds}) => itemIds.includes(removed ?? ''))?.id}`);
  // The item is selected when the picker opens, so this press deselects it.
  await press(`selectMultipleMenu_item${removed}`);
  backend.fail({operation: 'updateSelectAllMenuInGroup', status: 500});
  await press('selectMultipleMenu_save');
  await act(() => settled(backend, 50));
  expect(linkedIds()).toContain(removed);
  // Saves again without a new selection. The item is only removed if the picker has kept the first
  // one.
  await press('selectMultipleMenu_save');
  await waitUntilClosed();
  expect(linkedIds()).toEqual(others);
});

test('an item from which a colleague has removed the option stays without it, even if its whole group is selected', async () => {
  const group = menu().groups.find(({itemIds}) => itemIds.length > 1);
  const optionId = menu().options[0]?.id ?? '';
  const inGroup = menu().items.filter(({id}) => group?.itemIds.includes(id));
  // Gives the option to the whole group, so that the picker opens with all its items selected.
  for (const item of inGroup) item.optionIds = [optionId];
  await press(/^expandedHeader_link/);
  await screen.findByTestId(`menuGroup_${group?.id}`);
  // The picker must have loaded the links before the colleague's change below, or it would open
  // without the item selected.
  await act(() => settled(backend, 50));
  const [itemWithoutOption, ...others] = inGroup;
  // Stands for the colleague. The save reads the option again and merges, so this removal must
  // survive.
  if (itemWithoutOption) itemWithoutOption.optionIds = [];
  await press('selectMultipleMenu_save');
  await waitUntilClosed();
  // For a group of three items this expects [0, 1, 1].
  expect([itemWithoutOption, ...others].map(item => item?.optionIds.length)).toEqual([0, ...others.map(() => 1)]);
});

test('the picker does not open if staff have gone to another screen meanwhile', async () => {
  const respond = backend.hold({operation: 'getMenuPropertyById'});
  await press(/^expandedHeader_link/);
  // Leaves while the items are still loading. `failIfPageChanges` then has to stop
  // `openItemPicker` before it navigates.
  act(() => navigate('searchOption'));
  respond();
  await act(() => settled(backend, 50));
  expect(openScreens()).toBe('main manageMenu searchOption');
});

test('the picker does not open if the items of the option fail to load', async () => {
  backend.fail({operation: 'getMenuPropertyById', status: 500});
  await press(/^expandedHeader_link/);
  // Without this wait, the check below would pass before the request has even failed.
  await waitFor(() => expect(backend.isIdle()).toBe(true));
  expect(openScreens()).not.toContain('selectMultipleMenu');
});
