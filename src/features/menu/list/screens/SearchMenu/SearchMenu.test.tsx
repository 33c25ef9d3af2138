/*
 * Tests the search page for menu items, both with the search on the server and with the flag for
 * the search on the device. Most tests type a text, wait for a name in the first row, and then
 * check the store, the requests or the page. The text and the results live in the store, where
 * other pages can replace them, so some tests do just that and expect the page to recover. The
 * large menu gives enough matches for a second page of results.
 */
import {act, fireEvent, screen, waitFor} from '@testing-library/react-native';
import {store} from '@/app/store';
import {goBack, openRoute} from '@/base/navigate';
import {remoteConfigDefaults} from '@/config/remoteKeys/all';
import {eventRemoteConfig} from '@/config/state/remoteConfig';
import {i18n} from '@/i18n/i18n';
import {actionsMenu} from '@/shared/menu/operations/menu';
import {actionsSearchMenuItems} from '@/shared/menu/operations/searchMenuItems';
import {eventSearchMenuItems} from '@/shared/menu/state/searchMenuItems';
import {eventRestaurant} from '@/store/state/restaurant';
import {backend, runBackend} from '@/testing/backend';
import {blank, frontParams, renderNavigation} from '@/testing/navigation';
import {flagsOn, startOverAt} from '@/testing/session';
import {settled} from '@/testing/waiting';
import {mapUpdateMenuItemInput} from '../../itemUpdate';
import SearchMenu from './SearchMenu';

const {dispatch, getState} = store;

runBackend();
beforeAll(() => void (i18n.locale = 'en'));
beforeEach(() => startOverAt(backend, {situation: 'large-menu', email: 'owner@example.com'}));

const open = () => renderNavigation({searchMenu: SearchMenu, editMenu: blank});
const type = (text: string) => fireEvent.changeText(screen.getByTestId('searchMenu_updateSearch'), text);
const waitForResult = (name: string) =>
  waitFor(() => expect(screen.getByTestId('searchMenu_itemName0')).toHaveTextContent(name));
/**
 * Counts only requests without a `query` in their body. The operation is compared first, so the
 * bodies of other requests are not looked at.
 */
const countSearches = () =>
  backend.requests.filter(({operation, body}) => operation === 'getSearchMenuItems' && !('query' in body)).length;
/**
 * Finds the switch anew at each call, so that a check after a change reads the props of the
 * current render.
 */
function firstSwitch() {
  const [first] = screen.getAllByTestId(/^menuItem_switch/);
  if (!first) throw new Error('There is no switch');
  return first;
}

it('searches on the server until the device has the menu, and then on the device', async () => {
  flagsOn.add('search-menu-local');
  // Holds back the items of the menu, so that the first search has to go to the server.
  const respond = backend.hold({operation: 'getMenuItems'});
  // A text that another page has left in the store must not make this page claim that there are no
  // results.
  dispatch(eventSearchMenuItems.setSearch('left over'));
  await open();
  expect(screen.queryByText('No results found')).toBeNull();
  // Counted after the page has opened, so that only the typed searches make a difference.
  const before = countSearches();
  type('ข้าวผัดกุ้ง');
  await waitForResult('ข้าวผัดกุ้ง');
  expect(countSearches()).toBe(before + 1);

  // Now the device gets the menu. The next search must find its item without another request, so
  // the count stays where it was.
  respond();
  await act(() => settled(backend, 50));
  // The English text has to find the item although the row shows its Thai name.
  type('crispy pork larb');
  await waitForResult('ลาบหมูกรอบ');
  expect(countSearches()).toBe(before + 1);
  fireEvent.press(screen.getByTestId('searchMenu_item0'));
  expect(frontParams()).toMatchObject({item: {name: {primary: 'ลาบหมูกรอบ'}}});
});

it('finds the last item of a menu that is too large for the device, even if the check of its size fails', async () => {
  flagsOn.add('search-menu-local');
  // Lowers the limit to 300 items, which this menu exceeds. As the check of the size keeps
  // failing, the page can't learn this from the server.
  const config = {...remoteConfigDefaults.searchMenuLocalConfig, maximumSearchLocalMenuItems: 300};
  const remoteConfigValue = JSON.stringify(config);
  dispatch(eventRemoteConfig.updateRemoteConfig({key: 'searchMenuLocalConfig', remoteConfigValue}));
  backend.fail({operation: 'isMenuItemCountExceeding', status: 503, times: 99});
  await open();
  await act(() => settled(backend, 50));
  // The last item is the one that would be missing if the device searched only the first part of
  // the menu.
  const last = backend.world.menus.get(1001)?.items.at(-1)?.name.primary ?? '';
  type(last);
  await waitFor(() => expect(screen.getByTestId('searchMenu_itemName0')).toHaveTextContent(last));
});

it('shows "Try again" after a failed search, and not that there are no results', async () => {
  await open();
  // Set after the page has opened, so that the typed search is the one that fails.
  backend.fail({operation: 'getSearchMenuItems', status: 500});
  type('ข้าวผัดกุ้ง');
  const retry = await screen.findByText('Try Again');
  expect(screen.queryByText('No results found')).toBeNull();
  fireEvent.press(retry);
  // Checked before the new answer is awaited: the message has to go as soon as the search starts
  // again.
  expect(screen.queryByText('Try Again')).toBeNull();
  await waitForResult('ข้าวผัดกุ้ง');
});

it.each([true, false])(
  'shows its results again after another page has searched (search on the device: %s)',
  async isLocal => {
    if (isLocal) flagsOn.add('search-menu-local');
    await open();
    type('ข้าวผัดกุ้ง');
    await waitForResult('ข้าวผัดกุ้ง');
    await act(async () => openRoute('editMenu'));
    // Does what another page with a search would do: it replaces the shared text and then the
    // shared results.
    act(() => void dispatch(eventSearchMenuItems.setSearch('ลาบ')));
    await act(() => dispatch(actionsSearchMenuItems.getSearchMenu(1001, 'ลาบ')));
    await act(() => settled(backend, 600));
    // Makes sure that the results were really replaced. Otherwise the checks after the return
    // would prove nothing.
    expect(getState().searchMenuItems.results[0]?.name.primary).toMatch(/^ลาบ/);
    await act(async () => goBack());
    // The text has to be back at once, while the results may take longer. Until they arrive, the
    // page must not say that there are none.
    expect(screen.getByTestId('searchMenu_updateSearch').props.value).toBe('ข้าวผัดกุ้ง');
    expect(screen.queryByText('No results found')).toBeNull();
    await waitForResult('ข้าวผัดกุ้ง');
  },
);

it('shows its results again after a visit to another shop', async () => {
  await open();
  type('ข้าวผัดกุ้ง');
  await waitForResult('ข้าวผัดกุ้ง');
  const shop = getState().restaurant.value;
  if (!shop) throw new Error('No shop is managed');
  await act(async () => openRoute('editMenu'));
  // Only the id differs, which is enough for the app to treat it as another shop.
  act(() => void dispatch(eventRestaurant.setRestaurant({...shop, id: 2001})));
  await act(async () => goBack());
  await waitForResult('ข้าวผัดกุ้ง');
  expect(screen.getByTestId('searchMenu_updateSearch').props.value).toBe('ข้าวผัดกุ้ง');
});

it('keeps all results, and so the scroll position, when an item is switched', async () => {
  await open();
  type('ข้าวผัด');
  await waitFor(() => expect(getState().searchMenuItems.results).toHaveLength(20));
  // Asks for the second page, which brings the results from 20 to 40.
  fireEvent(screen.getByTestId('searchMenu_results'), 'endReached');
  await waitFor(() => expect(getState().searchMenuItems.results).toHaveLength(40));
  fireEvent(firstSwitch(), 'valueChange');
  fireEvent.press(await screen.findByTestId('searchMenu_suspended'));
  await screen.findByText('Suspended');
  // Waits until the requests after the switch are done. If the page then fetched only its first
  // results again, the list would shrink from 40 to 20, and staff would lose their place.
  await act(() => settled(backend, 50));
  expect(getState().searchMenuItems.results).toHaveLength(40);
});

it.each([true, false])('switches an item, and shows its saved changes (search on the device: %s)', async isLocal => {
  if (isLocal) flagsOn.add('search-menu-local');
  await open();
  type('ข้าวผัดกุ้งแห้ง');
  await waitForResult('ข้าวผัดกุ้งแห้ง');
  // Switching off only opens the dialog. The item changes once a duration is chosen there.
  fireEvent(firstSwitch(), 'valueChange');
  fireEvent.press(await screen.findByTestId('searchMenu_suspended'));
  await screen.findByText('Suspended');
  // Looks the item up in the backend, which shows that the change was saved and not just drawn.
  const dish = backend.world.menus.get(1001)?.items.find(({menuStatus}) => menuStatus === 'SUSPENDED');
  expect(dish?.name.primary).toBe('ข้าวผัดกุ้งแห้ง');
  // Switching on again asks nothing, so no press in a dialog follows.
  fireEvent(firstSwitch(), 'valueChange');
  await waitFor(() => expect(firstSwitch().props.value).toBe(true));

  // Renames the item through the store and not through the page. Both the row and the stored
  // result must then have the new name, without a new search being typed.
  const menuItem = await dispatch(actionsMenu.getSingleMenuItemById(dish?.id ?? '', 1001));
  const requireData = {userId: 101, businessId: 1001, menuId: menuItem.id};
  const newMenuItem = {name: {primary: 'ข้าวผัดกุ้งแห้งพิเศษ'}};
  await act(() => dispatch(actionsMenu.updateMenu(mapUpdateMenuItemInput({requireData, menuItem, newMenuItem}))));
  await waitForResult('ข้าวผัดกุ้งแห้งพิเศษ');
  expect(getState().searchMenuItems.results[0]?.name.primary).toBe('ข้าวผัดกุ้งแห้งพิเศษ');
});
