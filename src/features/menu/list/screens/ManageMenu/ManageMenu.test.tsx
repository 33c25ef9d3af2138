/*
 * Runs the manage menu screen with the real store and navigation against a simulated backend.
 * Tests change the backend's menu directly, as a colleague would on another device, or make
 * requests fail or wait, and then check what the screen draws. `menu` and `dish` return the
 * backend's own objects, so changing one changes what the next request brings, and reading one
 * shows what the server has stored. Each test starts from a new session. Where something must not
 * appear, the test first waits for the backend to settle, since an early look would prove nothing.
 */
import {createBottomTabNavigator} from '@react-navigation/bottom-tabs';
import {act, fireEvent, screen, waitFor} from '@testing-library/react-native';
import {store} from '@/app/store';
import {goBack, navigationRef, openRoute} from '@/base/navigate';
import type {AnyScreen} from '@/base/screen';
import {picker} from '@/device/photos/index.memory';
import {i18n, t} from '@/i18n/i18n';
import {PopularPicksId, UncategorizedId} from '@/shared/menu/pseudoGroups';
import {eventMenu} from '@/shared/menu/state/menu';
import {actionsChain} from '@/store/operations/chain';
import {eventRestaurant} from '@/store/state/restaurant';
import {eventStorage} from '@/store/state/storage';
import {backend, runBackend} from '@/testing/backend';
import {blank, frontParams, openScreens, renderNavigation} from '@/testing/navigation';
import {flagsOn, startOverAt} from '@/testing/session';
import {settled, stopTimers, until} from '@/testing/waiting';
import ManageMenu from './ManageMenu';

const {dispatch, getState} = store;
const Tabs = createBottomTabNavigator();

runBackend();
// Several tests compare English titles, such as "Unable to sell this menu".
beforeAll(() => void (i18n.locale = 'en'));
// The last tests stop the timers. Restoring them here works even if such a test fails halfway.
afterEach(() => void jest.useRealTimers());
beforeEach(async () => {
  await startOverAt(backend, {situation: 'menu-troubles', email: 'owner@example.com'});
  dispatch(eventStorage.updateStorage({key: 'visibleTutorialMenu', value: true}));
});

/**
 * Looked up at each call, because each test starts over with a new session. The fallback is a
 * fresh object, so changes to it would be lost.
 */
const menu = () => backend.world.menus.get(1001) ?? {groups: [], items: [], options: []};

/** Returns an item by the index of its group, and its own index there. */
function dish(groupIndex: number, index: number) {
  // The index follows the current order on the server. After a `reverse`, the same numbers lead to
  // another item, so keep the item or its ID before reordering.
  const id = menu().groups[groupIndex]?.itemIds[index];
  const found = menu().items.find(item => item.id === id);
  if (!found) throw new Error('There is no such dish');
  return found;
}

/**
 * Waits for the element to appear, so a press can directly follow a step that loads something.
 */
const press = async (testID: string) => fireEvent.press(await screen.findByTestId(testID));

/**
 * Opens the screen and then the given groups, one after the other. The other routes are blank:
 * tests need only see that they were reached. An undefined ID finds no header, so the test fails
 * here.
 */
async function open(...groups: (string | undefined)[]) {
  await renderNavigation({manageMenu: ManageMenu, editMenu: blank, searchMenu: blank, sortMenu: blank});
  for (const id of groups) await press(`menuGroup_${id}`);
}

const sellAgain = (choice: {status: string}) => void Object.assign(choice, {status: 'AVAILABLE'});

/** Waits for the switch of an item, and returns whether it is on. */
const isSwitchOn = async (id: string) => (await screen.findByTestId(`menuItem_switch${id}`)).props.value;
/**
 * The event carries no value, so the new state has to follow from the item and not from the event.
 */
const pressSwitch = async (id: string) => fireEvent(await screen.findByTestId(`menuItem_switch${id}`), 'valueChange');

it('switches items off and on, and shows the status from the server after a refusal', async () => {
  const [plates] = menu().groups;
  const basil = dish(0, 0);
  await open(plates?.id);
  await pressSwitch(basil.id);
  // Switching off first asks for how long, and nothing is sent before this choice. Switching on
  // further down needs no such answer.
  await press('manageMenu_soldOut');
  await waitFor(() => expect(basil.menuStatus).toBe('SOLD_OUT_TODAY'));
  await waitFor(async () => expect(await isSwitchOn(basil.id)).toBe(false));
  await pressSwitch(basil.id);
  await waitFor(async () => expect(await isSwitchOn(basil.id)).toBe(true));

  // The server refuses to sell an item with set hours. The switch must then return to off and not
  // stay where the press would have put it.
  const fixed = menu().items.find(({hasSetHours}) => hasSetHours);
  await pressSwitch(fixed?.id ?? '');
  await waitFor(() => expect(getState().customAlert.title).toBe('Unable to sell this menu'));
  expect(await isSwitchOn(fixed?.id ?? '')).toBe(false);
});

it.each([
  ['chain', 'chain@example.com', ['สาขาสยาม']],
  ['quiet-morning', 'owner@example.com', []],
])('names the branch if the user has several shops: %s', async (situation, email, names) => {
  // Replaces the session from `beforeEach`, so it has to come before the screen opens.
  await startOverAt(backend, {situation, email});
  const [shop] = getState().chain.value?.data ?? [];
  await dispatch(actionsChain.getBusinessById(shop?.id ?? 0));
  await open();
  // The second row expects no branch name, so there is no element to wait for.
  await act(() => settled(backend, 20));
  expect(screen.queryAllByTestId('manageMenu_branch').map(({props}) => props.children)).toEqual(names);
});

it('shows a message if there is no menu yet', async () => {
  // Emptied before the screen opens, so that the first load already brings an empty menu.
  Object.assign(menu(), {groups: [], items: []});
  await open();
  expect(await screen.findByText('No menu group yet, please create one first')).toBeTruthy();
});

it.each([
  ['the items without a group', 'getMenuItemsUncategory'],
  ['the groups', 'getMenuGroups'],
])('shows that %s failed to load, and loads them again', async (_, operation) => {
  // Tells whether the header for items without a group and the header of the first group are
  // drawn, in this order.
  const shown = () =>
    [UncategorizedId, menu().groups[0]?.id].map(id => Boolean(screen.queryByTestId(`menuGroup_${id}`)));
  // Only the first request fails, so the press on "Try again" gets an answer.
  backend.fail({operation, status: 500});
  await open();
  const tryAgain = await screen.findByText(new RegExp(t('common.try_again')));
  // The two parts load separately. At least one header has to be missing, whichever request
  // failed.
  expect(shown()).toContain(false);
  fireEvent.press(tryAgain);
  await waitFor(() => expect(shown()).toEqual([true, true]));
  expect(screen.queryByText(new RegExp(t('common.try_again')))).toBeNull();
});

it('shows "Try again" if the items of an open group fail to reload', async () => {
  await open(menu().groups[0]?.id);
  const {id} = dish(0, 0);
  expect(await isSwitchOn(id)).toBe(true);
  // Leaving the screen and coming back makes it reload the open group.
  await act(async () => openRoute('searchMenu'));
  // Changed while the screen is in the background. The switch going off at the end proves that the
  // retry brought new data.
  dish(0, 0).menuStatus = 'SUSPENDED';
  // Set after the first load, so the failure meets the reload. The items are already drawn by
  // then, and the error appears as a line among them.
  backend.fail({operation: 'getMenuItemsByGroupId', status: 503});
  act(goBack);
  fireEvent.press(await screen.findByTestId('tryAgainLine'));
  await waitFor(async () => expect(await isSwitchOn(id)).toBe(false));
  expect(screen.queryByTestId('tryAgainLine')).toBeNull();
});

it('shows no error if the server refuses to list the items', async () => {
  // A refusal comes as a message without a status. Trying again wouldn't help staff who lack the
  // permission, so no retry is offered.
  backend.fail({operation: 'getMenuItemsUncategory', message: '403 Forbidden'});
  await open();
  await act(() => settled(backend, 50));
  expect(screen.queryByText(new RegExp(t('common.try_again')))).toBeNull();
});

// With a new array of rows, the list would call `onEndReached`, and load failing groups without end.
it('keeps its rows while more groups load', async () => {
  await open(menu().groups[0]?.id);
  // Rows may rightly change while the first load is running, so the comparison starts after it.
  await waitFor(() => expect(getState().menu.isFetching).toBe(false));
  const rows = () => screen.getByTestId('groupedMenu').props.data;
  const before = rows();
  // An empty list could stay the same for other reasons and would prove nothing.
  expect(before.length).toBeGreaterThan(0);
  // Sets only the loading flag, without a request, so nothing but the flag could cause new rows.
  act(() => void dispatch(eventMenu.isFetching(true)));
  // `toBe` compares identity: a new array with equal rows would fail.
  expect(rows()).toBe(before);
});

it('adds a photo to an item without one', async () => {
  const itemWithoutPhoto = dish(0, 0);
  // Removed before the screen loads, because the photo button is drawn only for items without a
  // photo.
  itemWithoutPhoto.image = null;
  await open(menu().groups[0]?.id);
  await press(`menuItem_photo${itemWithoutPhoto.id}`);
  await waitFor(() => expect(dish(0, 0).image).not.toBeNull());
  await waitFor(() => expect(screen.queryByTestId(`menuItem_photo${itemWithoutPhoto.id}`)).toBeNull());
  // One press may open the picker only once.
  expect(picker.asked).toHaveLength(1);
});

it('leads from an item to its sold out option, and shows the item as available once staff have switched the option on', async () => {
  flagsOn.add('manage-unavailable-required-option');
  // The item itself is available. What blocks it is the first option of the menu, which has too
  // few choices left.
  const blocked = menu().items.find(
    ({optionIds, menuStatus}) => menuStatus === 'AVAILABLE' && optionIds.includes(menu().options[0]?.id ?? ''),
  );
  const group = menu().groups.find(({itemIds}) => itemIds.includes(blocked?.id ?? ''));
  // This option still has enough choices.
  const noodles = menu().options.find(({id, values}) => id !== menu().options[0]?.id && values.length > 1);
  if (!blocked || !noodles?.values[0]) throw new Error('The menu has no other option');
  // One choice is needed and at least two exist, so one sold out choice leaves enough. With 3
  // choices, 2 remain for a minimum of 1, and this option must not block the item.
  noodles.min = 1;
  noodles.values[0].status = 'SOLD_OUT_TODAY';
  // The set keeps the option from being listed twice if the item already has it.
  blocked.optionIds = [...new Set([...blocked.optionIds, noodles.id])];
  await open(group?.id);
  expect(await isSwitchOn(blocked.id)).toBe(false);
  await pressSwitch(blocked.id);
  // The pattern allows a single quoted name at the start, so a message that also listed the second
  // option would fail.
  await screen.findByText(/^"[^"]*" is a required option/);
  await press('modal_confirm_button');
  // Confirming leads to the options tab, where the switch of this choice can be pressed.
  const [choice] = menu().options[0]?.values ?? [];
  fireEvent(await screen.findByTestId(`optionList_switch${choice?.id}`), 'valueChange');
  await waitFor(() => expect(choice?.status).toBe('AVAILABLE'));
  await press('manageMenu_menuTab');
  // Nobody touched the item's own status. Its switch goes on because the option no longer blocks
  // it.
  await waitFor(async () => expect(await isSwitchOn(blocked.id)).toBe(true));
});

// Each row gives what a colleague changes after the screen has loaded, and whether the item is
// still blocked then.
it.each([
  ['it stays off with a sold out option, even if the list of options failed to load', () => {}, true],
  [
    'it goes on if a colleague has switched the option on again',
    () => menu().options[0]?.values.forEach(sellAgain),
    false,
  ],
])('a press on the switch of an item loads the item: %s', async (_, change, isBlocked) => {
  flagsOn.add('manage-unavailable-required-option');
  // Fails often enough to outlast retries, so the options can only be known from the items
  // themselves.
  backend.fail({operation: 'getMenuProperties', status: 503, times: 99});
  const [group] = menu().groups;
  const blocked = menu().items.find(
    ({id, optionIds, menuStatus}) =>
      menuStatus === 'AVAILABLE' && group?.itemIds.includes(id) && optionIds.includes(menu().options[0]?.id ?? ''),
  );
  await open(group?.id);
  expect(await isSwitchOn(blocked?.id ?? '')).toBe(false);
  // Comes after the switch was drawn as off. Only loading the item again at the press can reveal
  // the change.
  change();
  await pressSwitch(blocked?.id ?? '');
  await act(() => settled(backend, 50));
  // A blocked item stays off and shows the popup; a free one goes on without it.
  expect([await isSwitchOn(blocked?.id ?? ''), Boolean(screen.queryByTestId('modal_confirm_button'))]).toEqual([
    !isBlocked,
    isBlocked,
  ]);
});

it('shows the items if another screen opens it with params, and stays as it was after a press on its tab', async () => {
  // A tab navigator keeps the screen mounted while another tab is in front, so the chosen inner
  // tab survives the change.
  const Home = () => (
    <Tabs.Navigator>
      <Tabs.Screen name="manageMenu" component={ManageMenu as AnyScreen} />
      <Tabs.Screen name="settings" component={blank} />
    </Tabs.Navigator>
  );
  renderNavigation({home: Home});
  await press('manageMenu_optionTab');
  const comeBy = (params?: object) => {
    act(() => navigationRef.navigate('settings'));
    act(() => navigationRef.navigate('manageMenu', params));
    return screen.queryByTestId('groupedMenu') !== null;
  };
  // The visits run from left to right and build on each other. The first has no params and stays
  // on the options, the second has params, though empty, and shows the items, and the third stays
  // on the items.
  expect([comeBy(), comeBy({}), comeBy()]).toEqual([false, true, true]);
});

it('opens no popup if staff have gone to another screen meanwhile', async () => {
  flagsOn.add('manage-unavailable-required-option');
  const [group] = menu().groups;
  const blocked = menu().items.find(({id, optionIds}) => group?.itemIds.includes(id) && optionIds.length > 0);
  await open(group?.id);
  // The answer is held back until `respond` is called, which leaves time to go to another screen.
  const respond = backend.hold({operation: 'getMenuItemById'});
  await pressSwitch(blocked?.id ?? '');
  act(() => openRoute('searchMenu'));
  respond();
  // The item leaves this list when its request is done. Looking earlier would miss a popup that
  // comes late.
  await act(() => until(() => getState().menu.statusChangeFetchingMenuIds.length === 0));
  // The menu screen now lies behind another one, and a popup there would be hidden from a normal
  // query.
  expect(screen.queryByTestId('modal_confirm_button', {includeHiddenElements: true})).toBeNull();
});

it('reloads the menu after another screen has cleared it, and keeps the groups open', async () => {
  const [plates] = menu().groups;
  await open(plates?.id);
  const basil = dish(0, 0);
  await press(`manageMenu_item${basil.id}`);
  expect(frontParams()).toMatchObject({item: {id: basil.id}});
  // Clears the groups in the store while the editor is in front, so coming back finds no menu.
  act(() => void dispatch(eventMenu.setMenuGroups([])));
  act(goBack);
  // The item appears without another press on its group, so the group is still open.
  await screen.findByTestId(`manageMenu_item${basil.id}`);
  await screen.findByTestId(`menuGroup_${UncategorizedId}`);
});

it('shows the items of a grocery shop, even if it has shown the options of a restaurant before', async () => {
  const restaurant = getState().restaurant.value;
  if (!restaurant) throw new Error('No shop is managed');
  await open();
  // Leaves the options tab chosen before the shop changes its kind. The screen must not hold on to
  // that choice.
  await press('manageMenu_optionTab');
  // The copy changes only `uiMode`, so any difference on screen comes from the kind of shop.
  const businessInformation = {...restaurant.businessInformation, uiMode: 'MART' as const};
  act(() => void dispatch(eventRestaurant.setRestaurant({...restaurant, businessInformation})));
  expect(await screen.findByTestId(`menuGroup_${menu().groups[0]?.id}`)).toBeTruthy();
});

it('also loads the items without a group if only "Try again" has loaded the menu', async () => {
  // The first load of the groups fails, so the press on "Try Again" is what brings the menu. The
  // items without a group must follow from it too.
  backend.fail({operation: 'getMenuGroups', status: 500});
  await open();
  fireEvent.press(await screen.findByText('Try Again'));
  await screen.findByTestId(`menuGroup_${menu().groups[0]?.id}`);
  expect(await screen.findByTestId(`menuGroup_${UncategorizedId}`)).toBeTruthy();
});

it('shows "Try again" in a group whose items have failed to load', async () => {
  // Both failures have to be used up before the press, or the second would meet the retry.
  for (let tries = 0; tries < 2; tries++) backend.fail({operation: 'getMenuItemsByGroupId', status: 500});
  await open(menu().groups[0]?.id);
  fireEvent.press(await screen.findByText('Try Again'));
  expect(await screen.findByTestId(`manageMenu_item${dish(0, 0).id}`)).toBeTruthy();
});

it('does not open the editor for a locked item', async () => {
  const locked = menu().items.find(({isLocked}) => isLocked);
  const [plates, soups] = menu().groups;
  // Opens the first two groups, so that the locked item is drawn and can be pressed.
  await open(plates?.id, soups?.id);
  await press(`manageMenu_item${locked?.id}`);
  expect(getState().customAlert.title).toMatch(/^Sorry, you don't have permission/);
  // The menu screen is still the last one open, so no editor came on top.
  expect(openScreens()).toMatch(/manageMenu$/);
});

it('shows at each visit how colleagues have renamed and sorted the groups, and sorted the items', async () => {
  const [plates] = menu().groups;
  // Takes only test IDs with a digit after the prefix and reduces them to that number:
  // "menuGroup_12" becomes "12". Groups and items thus form one list in the order drawn.
  const drawn = () =>
    screen.getAllByTestId(/^(menuGroup_|manageMenu_item)\d/).map(({props}) => props.testID.replace(/\D/g, ''));
  await open(plates?.id);
  await screen.findByTestId(`manageMenu_item${dish(0, 0).id}`);
  // A request still under way could otherwise bring the new order before the screen is left.
  await until(backend.isIdle);
  act(() => openRoute('searchMenu'));
  // Reverses the server's own array. `plates` still refers to the same group, though its index has
  // changed.
  menu().groups.reverse();
  plates?.itemIds.reverse();
  Object.assign(plates ?? {}, {name: {primary: 'จานเด็ด', thai: '', english: ''}});
  act(goBack);
  await screen.findByText('จานเด็ด');
  // Only the open group contributes its items after its own ID; the closed groups contribute just
  // theirs.
  const expected = menu().groups.flatMap(group => (group === plates ? [group.id, ...group.itemIds] : group.id));
  // The list renders its last rows later.
  await waitFor(() => expect(drawn().slice(0, 7)).toEqual(expected.slice(0, 7)));
});

it('reloads the popular items when staff open their group', async () => {
  const [first] = menu().items;
  // Fills only missing photos. With one missing, the popular group would show the photo prompt,
  // which has no header to press.
  for (const item of menu().items) item.image ??= dish(1, 0).image;
  await open();
  await screen.findByTestId(`menuGroup_${PopularPicksId}`);
  await until(backend.isIdle);
  // Removed after the first load is done, so the item can only vanish through the reload that the
  // press starts.
  menu().items.splice(0, 1);
  await press(`menuGroup_${PopularPicksId}`);
  await waitFor(() => expect(screen.queryByTestId(`popularPicks_photo${first?.id}`)).toBeNull());
});

/**
 * The entries are functions because `it.each` reads this table when the file loads, before a
 * session has given the backend its menu.
 */
const tabs = {
  items: {
    opened: () => [`menuGroup_${menu().groups[0]?.id}`],
    switchId: () => `menuItem_switch${dish(0, 0).id}`,
    operation: 'getMenuItemsByGroupId',
    // Besides the status, this changes what would move rows: a longer description, another item's
    // status and the order. The screen may show only the switch going off.
    changeByColleague() {
      // A longer description would move the rows below.
      Object.assign(dish(0, 0), {menuStatus: 'SOLD_OUT_TODAY', description: {primary: 'เผ็ดมาก'}});
      dish(0, 1).menuStatus = 'TERMINATED';
      menu().groups[0]?.itemIds.reverse();
    },
  },
  options: {
    // An option has to be unfolded before the switches of its choices are drawn.
    opened: () => ['manageMenu_optionTab', `optionList_option${menu().options[1]?.id}`],
    switchId: () => `optionList_switch${menu().options[1]?.values[0]?.id}`,
    operation: 'getMenuProperties',
    changeByColleague() {
      Object.assign(menu().options[1]?.values[0] ?? {}, {status: 'SOLD_OUT_TODAY'});
      // The new order on the server must not reach the screen during a refresh in front.
      menu().options.reverse();
    },
  },
};

it.each(Object.entries(tabs))(
  'in front, the tab with the %s shows every five minutes what colleagues have sold out, and no row moves',
  async (_, {opened, switchId, operation, changeByColleague}) => {
    // Comes before the screen renders, so that the screen's timer is one the test can move
    // forward.
    stopTimers();
    const settle = () => act(() => settled(backend, 20));
    // 5 × 60 × 1000 milliseconds.
    const passFiveMinutes = () => act(() => jest.advanceTimersByTime(300_000));
    renderNavigation({manageMenu: ManageMenu, searchMenu: blank});
    await settle();
    for (const testID of opened()) {
      fireEvent.press(screen.getByTestId(testID));
      await settle();
    }
    // Taken before the colleague's change, which reverses the order: afterwards the same indexes
    // would lead to another switch.
    const switchTestID = switchId();
    const shown = () => ({
      isOn: screen.getByTestId(switchTestID).props.value,
      rows: screen
        .getAllByTestId(/^(menuGroup_|menuItem_switch|menu_sort|optionList_(option|switch)|tryAgain)/)
        .map(({props}) => props.testID),
    });
    const before = shown();
    expect(before.isOn).toBe(true);
    // Requests up to here belong to opening the screen. The check at the end looks only at those
    // that follow.
    const requestCount = backend.requests.length;
    changeByColleague();

    // A failed refresh goes unnoticed. The rows compared include "Try again" lines, so showing one
    // would fail here.
    backend.fail({operation, status: 503});
    passFiveMinutes();
    await settle();
    expect(shown()).toEqual(before);

    // Holding the answer shows the screen during the request: no row may vanish or give way to a
    // loading state.
    const respond = backend.hold({operation});
    passFiveMinutes();
    expect(shown()).toEqual(before);
    respond();
    await settle();
    // The switch is the only difference, so the rows kept their number and order.
    expect(shown()).toEqual({...before, isOn: false});
    // The new description isn't shown yet, as it would push the rows below it while staff may be
    // about to press one.
    expect(screen.queryByText('เผ็ดมาก')).toBeNull();

    act(() => openRoute('searchMenu'));
    passFiveMinutes();
    await settle();
    // Three spans of five minutes passed but only two requests were sent, the failed one and the
    // held one. Behind another screen the refresh rests.
    expect(backend.requests.slice(requestCount).map(request => request.operation)).toEqual([operation, operation]);
  },
);
