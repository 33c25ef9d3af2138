/*
 * Tests the menu picker as staff use it: through navigation, with the real store and a simulated
 * backend. Each test opens the picker with its own parameters, presses or types, and then checks
 * the rows by their test ids. Some tests first change the backend's menu, which must happen before
 * the picker opens and loads it.
 */
import {act, fireEvent, screen, waitFor} from '@testing-library/react-native';
import {store} from '@/app/store';
import {navigate, openRoute} from '@/base/navigate';
import {t} from '@/i18n/i18n';
import {backend, runBackend} from '@/testing/backend';
import {blank, openScreens, renderNavigation} from '@/testing/navigation';
import {flagsOn, startOverAt} from '@/testing/session';
import SelectMenu from './SelectMenu';

const {getState} = store;

runBackend();

/**
 * Throws if the shop has no menu, so that a wrong test setup fails here with a clear message.
 */
const menuOf = (id: number) => {
  const menu = backend.world.menus.get(id);
  if (!menu) throw new Error(`Shop ${id} has no menu`);
  return menu;
};

async function open(params: Parameters<typeof navigate<'selectMenu'>>[1]) {
  await renderNavigation({home: blank, selectMenu: SelectMenu});
  await act(async () => navigate('selectMenu', params));
}

/**
 * The empty `act` lets promises and state updates that the press started finish before the next
 * step.
 */
async function press(testID: string) {
  fireEvent.press(await screen.findByTestId(testID));
  await act(async () => {});
}

/**
 * Gives the test ids in the order of the screen, or an empty array if none matches. The prefix
 * becomes part of a regular expression.
 */
const shown = (prefix: string) => screen.queryAllByTestId(new RegExp(`^${prefix}`)).map(({props}) => props.testID);

test('the picker shows the menu of the given branch, and a second press chooses no other item', async () => {
  await startOverAt(backend, {email: 'chain@example.com'});
  // Must differ from the shop of the session. Otherwise the test would pass even if the picker
  // ignored `restaurant`.
  const branch = backend.world.businesses.find(({id}) => id > 2000 && id !== getState().restaurant.value?.id);
  const [group] = menuOf(branch?.id ?? 0).groups;
  // This promise never settles, so the first choice is still in progress when the second item is
  // pressed.
  const onSelectMenu = jest.fn(() => new Promise(() => {}));
  await open({restaurant: branch, onSelectMenu});
  await press(`menuGroup_${group?.id}`);
  await press(`selectMenu_item${group?.itemIds[0]}`);
  await press(`selectMenu_item${group?.itemIds[1]}`);
  expect(onSelectMenu.mock.calls).toEqual([[expect.objectContaining({id: group?.itemIds[0]})]]);

  // Closing the picker must also empty the menu in the store, so that the branch's menu doesn't
  // stay behind for other pages.
  await act(async () => openRoute('home'));
  await waitFor(() => expect(getState().menu.value.groups).toEqual([]));
});

describe('a menu with items of all kinds', () => {
  beforeEach(() => startOverAt(backend, {situation: 'quiet-morning', email: 'owner@example.com'}));

  test('the picker can hide partner items, bundles, and items that are neither delivered nor picked up', async () => {
    flagsOn.add('filter-partner-menu-group');
    const {groups, items} = menuOf(1001);
    const [first, bundles] = groups;
    const [partner, bundle, dineIn, other] = items;
    if (!first || !bundles || !partner || !bundle || !dineIn || !other) throw new Error('The menu is too small');
    partner.partnerItemId = '1';
    bundle.name = {...bundle.name, primary: '[เซตสุดฮิต] 1'};
    Object.assign(dineIn, {deliveryAvailable: false, selfPickupAvailable: false});
    // The first three items are each hidden for a different reason: partner item, bundle name, no
    // delivery or pickup. Only `other` may remain.
    first.itemIds = [partner.id, bundle.id, dineIn.id, other.id];
    bundles.name = {...bundles.name, primary: 'เซตสุดฮิต'};

    await open({onSelectMenu: jest.fn(), noPartnerItem: true, onlyDelivery: true});
    await press(`menuGroup_${first.id}`);
    await screen.findByTestId(`selectMenu_item${other.id}`);
    expect(shown('selectMenu_item')).toEqual([`selectMenu_item${other.id}`]);
    expect(shown('menuGroup_')).not.toContain(`menuGroup_${bundles.id}`);
  });

  test('a group is shown as empty if `checkDisplayMenu` hides all of its items', async () => {
    await open({onSelectMenu: jest.fn(), checkDisplayMenu: () => undefined});
    await press(`menuGroup_${menuOf(1001).groups[0]?.id}`);
    expect(await screen.findByText(t('menu.noItemInThisGroup'))).toBeTruthy();
  });

  test('the search shows the results for the newest text, even if an older response comes later', async () => {
    const [first, second] = menuOf(1001).items;
    await open({onSelectMenu: jest.fn()});
    const type = async (text: string) => fireEvent.changeText(await screen.findByTestId('selectMenu_search'), text);
    const respond = backend.hold({operation: 'getSearchMenuItems'});
    await type(first?.name.primary ?? '');
    // Wait until the first search is sent. Typing again within the pause of 500 ms would cancel
    // it, and no older response would exist.
    await waitFor(() => expect(backend.requests.some(({operation}) => operation === 'getSearchMenuItems')).toBe(true));
    await type(second?.name.primary ?? '');
    await screen.findByTestId(`selectMenu_item${second?.id}`);
    // Releases the response to the first text after the result for the second is already on the
    // screen.
    respond();
    await type('nothing like this');
    expect(await screen.findByText(t('menu.notfound'))).toBeTruthy();
    // An empty text brings back the menu groups in place of the results.
    await type('');
    expect(await screen.findByTestId(`menuGroup_${menuOf(1001).groups[0]?.id}`)).toBeTruthy();
  });

  test('the search finds nothing if `checkDisplayMenu` hides all results', async () => {
    const [item] = menuOf(1001).items;
    await open({onSelectMenu: jest.fn(), checkDisplayMenu: () => undefined});
    fireEvent.changeText(await screen.findByTestId('selectMenu_search'), item?.name.primary ?? '');
    expect(await screen.findByText(t('menu.notfound'))).toBeTruthy();
    // Proves that the server did find items, so the message above comes from the filter and not
    // from an empty response.
    expect(getState().searchMenuItems.results.length).toBeGreaterThan(0);
  });

  test('a picker that a link has opened closes at once', async () => {
    await renderNavigation({home: blank, selectMenu: SelectMenu});
    // The handler is a text here, not a function, so the picker has nobody to give the item to and
    // leaves.
    await act(async () => openRoute('selectMenu', {onSelectMenu: 'x'}));
    expect(openScreens()).toBe('main home');
  });
});
