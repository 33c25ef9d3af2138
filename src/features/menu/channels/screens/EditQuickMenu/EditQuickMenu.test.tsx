/*
 * Tests the form for quick menus together with the real screens that may lie below it, the item
 * editor and the quick menu selection. Input goes through the rendered fields, while results are
 * checked in the test backend's menu, the store and the list of open screens. The cases cover
 * saving, repeated saves after failures, questions about unsaved input, combos, sales channels and
 * deep links. `beforeEach` signs in and loads the partners first, since `presets` takes the items
 * for the form from the store.
 */
import {act, fireEvent, screen, waitFor} from '@testing-library/react-native';
import {store} from '@/app/store';
import {goBack, navigate, openRoute} from '@/base/navigate';
import EditMenu from '@/features/menu/editor/screens/EditMenu/EditMenu';
import {t} from '@/i18n/i18n';
import {actionsPartnerMenu} from '@/shared/menu/operations/partnerMenu';
import {actionsComboPromotionPage} from '@/shared/promotions/state/comboPromotionPage';
import {actionsChain} from '@/store/operations/chain';
import {eventRestaurant} from '@/store/state/restaurant';
import {backend, runBackend} from '@/testing/backend';
import {blank, frontParams, openScreens, renderNavigation} from '@/testing/navigation';
import {flagsOn, startOverAt} from '@/testing/session';
import {settled} from '@/testing/waiting';
import AddQuickMenu from '../AddQuickMenu/AddQuickMenu';
import EditQuickMenu from './EditQuickMenu';

const {dispatch, getState} = store;
const SHOP = 1001;

runBackend();

// The order matters: the session must exist before the partners load, and their requests should be
// finished before a test makes an operation fail.
beforeEach(async () => {
  await startOverAt(backend, {situation: 'quiet-morning', email: 'owner@example.com'});
  await dispatch(actionsPartnerMenu.getPartners({userId: 101, businessId: SHOP}));
  await settled(backend, 50);
  renderNavigation({
    home: blank,
    editMenu: EditMenu,
    editQuickMenu: EditQuickMenu,
    addQuickMenu: AddQuickMenu,
    comboPromotionForm: blank,
  });
});

/**
 * Reads the menu that the backend holds, not the app's copy, so the checks show what was really
 * saved.
 */
const menu = () => backend.world.menus.get(SHOP) ?? {groups: [], items: [], channels: []};
/**
 * Finds items by their link to a quick menu, not by name. An undefined id would match the items
 * that have no such link.
 */
const createdItems = (partnerItemId?: string) => menu().items.filter(item => item.partnerItemId === partnerItemId);
const presets = () => getState().partnerMenu.value[0]?.menus ?? [];
/**
 * Waits for the backend to settle after the press, so a save has finished its requests before the
 * next line checks the result.
 */
const press = async (testID: string) => {
  fireEvent.press(await screen.findByTestId(testID));
  await act(() => settled(backend, 50));
};
/**
 * Hidden elements are included because some tests type into the item editor while the form covers
 * it.
 */
const type = (testID: string, text: string) =>
  fireEvent.changeText(screen.getByTestId(testID, {includeHiddenElements: true}), text);
/**
 * Presses the first group that isn't a recommended one. A second press deselects it again.
 */
const pressGroup = () => press(`editQuickMenu_group_${menu().groups.find(({recommended}) => !recommended)?.id}`);
const closeAlert = () => act(async () => getState().customAlert.buttons?.[0]?.onPress?.());

/**
 * Opens the given screen and then the form on top of it, with the first quick menu. Waiting for
 * the save button makes sure that the form has finished loading.
 */
async function openOver(below: 'editMenu' | 'addQuickMenu', params: {popTo?: string} = {}) {
  await act(async () => navigate(below, {}));
  await act(() => settled(backend, 50));
  await act(async () => navigate('editQuickMenu', {...params, quickMenuItems: presets().slice(0, 1)}));
  await screen.findByTestId('editQuickMenu_save');
}

test('staff can save quick menus in place of a typed item name, and nothing asks about that name', async () => {
  const [first, second] = presets();
  await openOver('editMenu');
  await act(async () => type('editMenu_name', 'soda'));
  // Neither a price nor a group is set yet, so this save is refused with an alert and must create
  // nothing.
  await press('editQuickMenu_save');
  expect(createdItems(first?.id)).toEqual([]);
  await closeAlert();

  type(`editQuickMenu_${first?.id}_onlinePrice`, '25.5');
  await pressGroup();
  // The detour through the selection adds a second item. The price typed for the first one has to
  // survive it, as the last check of the test shows.
  await press('editQuickMenu_more');
  await press(`addQuickMenu_item${second?.id}`);
  await press('addQuickMenu_next');
  await press('addQuickMenu_confirm');
  type(`editQuickMenu_${second?.id}_onlinePrice`, '30');
  await press('editQuickMenu_save');
  // The editor below closes too, although a name was typed there.
  await waitFor(() => expect(openScreens()).toBe('main home'));
  expect([createdItems(first?.id), createdItems(second?.id)]).toMatchObject([[{price: 25.5}], [{price: 30}]]);
});

test('after a lost response, a second save corrects the created items instead of creating them again', async () => {
  const [first] = presets();
  await openOver('addQuickMenu');
  await pressGroup();
  const price = `editQuickMenu_${first?.id}_onlinePrice`;
  type(price, '25');
  // With `lose`, the backend carries out the request but the app gets no answer. The item
  // therefore exists after the error.
  backend.fail({operation: 'menuItemsCreate', lose: true});
  await press('editQuickMenu_save');
  await waitFor(() => expect(getState().errorPopup.apiError).toBeTruthy());
  expect(createdItems(first?.id)).toMatchObject([{price: 25}]);
  // The new price shows that the second save reached the created item. The expected list has one
  // entry, so a duplicate would fail the test.
  type(price, '30');
  await press('editQuickMenu_save');
  expect([createdItems(first?.id), openScreens()]).toMatchObject([[{price: 30}], 'main home']);
});

test('a second save after a failure does not change another item with the same name', async () => {
  const [first] = presets();
  const [group, other] = menu().groups.filter(({recommended}) => !recommended);
  const own = menu().items.find(({id}) => other?.itemIds.includes(id));
  if (!own || !first) throw new Error('The menu is too small');
  // Gives one of the shop's own items the name and price of the quick menu, so a search by these
  // values would find the wrong item.
  Object.assign(own, {name: {...own.name, primary: first.name.primary}, price: 25});
  // `own` is the backend's live object. Without a deep copy, the later check would compare the
  // object with itself and miss a change.
  const before = structuredClone(own);
  await openOver('addQuickMenu');
  type(`editQuickMenu_${first.id}_onlinePrice`, '25');
  await press(`editQuickMenu_group_${group?.id}`);
  // Unlike `lose`, `drop` leaves nothing created.
  backend.fail({operation: 'menuItemsCreate', drop: true});
  await press('editQuickMenu_save');
  // Moves the selection from the first group to the one with the shop's own item, so that even the
  // group matches at the second save.
  await press(`editQuickMenu_group_${group?.id}`);
  await press(`editQuickMenu_group_${other?.id}`);
  await press('editQuickMenu_save');
  expect([menu().items.find(({id}) => id === own.id), createdItems(first.id)]).toEqual([before, []]);
  expect(getState().errorPopup.apiError).toBeTruthy();
});

test('the form asks before typed prices are lost', async () => {
  const [first] = presets();
  await openOver('addQuickMenu');
  // Nothing has been typed yet, so going back closes the form without a question.
  await act(async () => goBack());
  expect(openScreens()).toBe('main home addQuickMenu');
  await act(async () => navigate('editQuickMenu', {quickMenuItems: presets().slice(0, 1)}));
  await screen.findByTestId('editQuickMenu_save');
  await act(async () => type(`editQuickMenu_${first?.id}_onlinePrice`, '25'));
  await act(async () => goBack());
  expect([openScreens(), getState().customAlert.title]).toEqual([
    'main home addQuickMenu editQuickMenu',
    t('back_confirm.title'),
  ]);
});

// Each row has the presses to make before the save and the screens that should be open at the end.
// The marks of a refused save must not count as input, and two presses on the same group cancel
// each other.
test.each([
  ['closes without input', [], 'main home addQuickMenu'],
  ['asks about a selected group', [pressGroup], 'main home addQuickMenu editQuickMenu'],
  ['closes with a group that was deselected again', [pressGroup, pressGroup], 'main home addQuickMenu'],
])('after a refused save, the form %s', async (_, presses, end) => {
  await openOver('addQuickMenu');
  for (const pressInput of presses) await pressInput();
  await press('editQuickMenu_save');
  await closeAlert();
  await act(async () => goBack());
  expect(openScreens()).toBe(end);
});

test('an item editor below with other unsaved input stays open, and asks', async () => {
  const [first] = presets();
  await openOver('editMenu');
  // A price in the editor below is input that the quick menus don't replace, unlike the name in
  // the first test.
  await act(async () => type('editMenu_onlinePrice', '70'));
  type(`editQuickMenu_${first?.id}_onlinePrice`, '25');
  await pressGroup();
  await press('editQuickMenu_save');
  expect([openScreens(), getState().customAlert.title]).toEqual(['main home editMenu', t('back_confirm.title')]);
  // The question concerns just the editor: the quick menu has been saved once all the same.
  expect(createdItems(first?.id)).toHaveLength(1);
});

test('a combo gets the saved items, with the prices of the selected ways to sell', async () => {
  flagsOn.add('combo-promotion-multichannel-price');
  const [first] = presets();
  dispatch(actionsComboPromotionPage.setComboPromotionPage({partnerConfig: {partnerId: first?.partnerId} as never}));
  await openOver('addQuickMenu', {popTo: 'comboPromotionForm'});
  type(`editQuickMenu_${first?.id}_onlinePrice`, '25');
  // This press deselects selling online, which leaves no way to sell. The next save is refused,
  // although the price and the group are set.
  await press(`editQuickMenu_${first?.id}_online`);
  await pressGroup();
  await press('editQuickMenu_save');
  expect(createdItems(first?.id)).toEqual([]);
  await closeAlert();
  await press(`editQuickMenu_${first?.id}_offline`);
  await press('editQuickMenu_save');
  expect(frontParams()).toEqual({fromPage: 'addQuickMenu'});
  // The price was typed into the online field, yet it also becomes the offline price: 25 for both.
  expect(createdItems(first?.id)).toMatchObject([{price: 25, offlinePrice: 25}]);
  expect(getState().ui.comboPromotionPage.partnerMenu).toMatchObject([{price: {exact: 25}, offlineAvailable: true}]);
});

test('"Try again" loads the groups after a failure', async () => {
  backend.fail({operation: 'getMenuGroups', status: 500});
  await openOver('addQuickMenu');
  fireEvent.press(await screen.findByText(t('common.try_again')));
  await pressGroup();
  // One selected group in the store shows that the groups were loaded and can be pressed.
  expect(getState().ui.editQuickMenuPage.menuGroupIds.value).toHaveLength(1);
});

test.each([
  ['waits for the sales channels if the server is down', {status: 500}, true],
  ['opens without sales channels if the server refuses to list them', {status: 403}, false],
])('the form %s', async (_, fault, isAwaited) => {
  const shop = getState().restaurant.value;
  if (shop) dispatch(eventRestaurant.setRestaurant({...shop, posEnabled: true}));
  backend.fail({operation: 'getMultiChannel', ...fault});
  await act(async () => navigate('editQuickMenu', {quickMenuItems: presets().slice(0, 1)}));
  await act(() => settled(backend, 50));
  // The save button must be missing exactly when the form is expected to wait.
  expect(screen.queryByTestId('editQuickMenu_save') === null).toBe(isAwaited);
  if (!isAwaited) return;
  // The failure applies to one request, so the retry succeeds and the channel's field appears.
  fireEvent.press(screen.getByText(t('common.try_again')));
  await screen.findByTestId(`editQuickMenu_${presets()[0]?.id}_channel_${menu().channels[0]?.id}`);
});

test('the sales channels load again after a visit to another shop', async () => {
  // Changes the backend's shops first. The chain update then brings the setting into the store
  // before the form opens.
  for (const business of backend.world.businesses) business.posEnabled = true;
  await dispatch(actionsChain.update());
  const shop = getState().restaurant.value;
  if (!shop) throw new Error('No shop is managed');
  await act(async () => navigate('editQuickMenu', {quickMenuItems: presets().slice(0, 1)}));
  const channel = `editQuickMenu_${presets()[0]?.id}_channel_${menu().channels[0]?.id}`;
  await screen.findByTestId(channel);
  await act(async () => navigate('comboPromotionForm'));
  // Another shop becomes the managed one while a different screen covers the form. Going back must
  // restore the form's shop as well as its channels.
  await act(async () => void dispatch(eventRestaurant.setRestaurant({...shop, id: 1002})));
  await act(async () => goBack());
  await screen.findByTestId(channel);
  expect(getState().restaurant.value?.id).toBe(SHOP);
});

test('a deep link without items opens the list of quick menus', async () => {
  await act(async () => openRoute('editQuickMenu', {}));
  // The form itself must not remain among the open screens, or going back would lead to an empty
  // form.
  await waitFor(() => expect(openScreens()).toBe('main home addQuickMenu'));
});
