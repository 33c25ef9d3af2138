/*
 * Drives the editor as staff would, with the app's real store and a simulated backend, and then
 * checks what the backend holds. A test opens the screen, presses and types by test id, waits
 * until the editor closes, and reads the menu again. Backend world and store are shared by the
 * tests, so both start over before each one. Faults and held responses have to be set up before
 * the step that sends the request.
 */
import {act, fireEvent, screen, waitFor} from '@testing-library/react-native';
import type {ComponentProps} from 'react';
import {store} from '@/app/store';
import {goBack, navigate} from '@/base/navigate';
import {backgroundTimer} from '@/device/backgroundTimer';
import {t} from '@/i18n/i18n';
import {actionsMenu} from '@/shared/menu/operations/menu';
import {businessSelectors} from '@/store/businessSelectors';
import {actionsRestaurant} from '@/store/operations/restaurant';
import {eventRestaurant} from '@/store/state/restaurant';
import {backend, runBackend} from '@/testing/backend';
import {blank, openScreens, renderNavigation} from '@/testing/navigation';
import {startOverAt} from '@/testing/session';
import {endTimers, settled} from '@/testing/waiting';
import {CustomAlert} from '@/ui/CustomAlert';
import {actionsDefaultMenuMartPhoto} from '../../operations/defaultMenuMartPhoto';
import EditMenu from './EditMenu';

const {dispatch, getState} = store;

runBackend();

// The promise is returned so that Jest waits for the new session before a test starts.
beforeEach(() => startOverAt(backend, {situation: 'menu-troubles', email: 'owner@example.com'}));

/**
 * Looks the menu up at each call, since starting over can bring another world. The error gives a
 * clear reason if the shop is missing, and spares the callers a check for undefined.
 */
const menu = () => {
  const found = backend.world.menus.get(1001);
  if (!found) throw new Error('The shop has no menu');
  return found;
};
const itemCalled = (name: string) => menu().items.find(item => item.name.primary === name);

/**
 * The alert is rendered beside the editor so that tests can find its texts and press its buttons.
 */
const WithAlerts = (props: ComponentProps<typeof EditMenu>) => (
  <>
    <EditMenu {...props} />
    <CustomAlert />
  </>
);

/**
 * Ready once the save button is there. Without an id the editor starts with a new item.
 */
async function open(params: Parameters<typeof navigate<'editMenu'>>[1] = {}) {
  await renderNavigation({home: blank, editMenu: WithAlerts, order: blank});
  await act(async () => navigate('editMenu', params));
  await screen.findByTestId('editMenu_save');
}

/**
 * The empty async act lets promise callbacks that the press has set off finish before the test
 * goes on.
 */
const press = async (testID: string) => {
  fireEvent.press(await screen.findByTestId(testID));
  await act(async () => {});
};
/**
 * The blur ends the input, as when staff leave the field. Tests that need the focus to stay call
 * changeText directly.
 */
const type = (testID: string, text: string) => {
  fireEvent.changeText(screen.getByTestId(testID), text);
  fireEvent(screen.getByTestId(testID), 'blur');
};
const waitUntilClosed = () => waitFor(() => expect(openScreens()).not.toContain('editMenu'));

test('an item opens after three seconds, even if the partner brands have not loaded', async () => {
  // The spy shows when the three-second timer has been set. Ending timers before that would leave
  // the editor waiting.
  const waits = jest.spyOn(backgroundTimer, 'setTimeout');
  const respond = backend.hold({operation: 'getPartnerComboPromotionConfig'});
  // Not awaited yet: the promise can't resolve until the timer below has ended, because the
  // response is held back.
  const isOpen = open({id: menu().items[0]?.id});
  await waitFor(() => expect(waits.mock.calls.some(([, delay]) => delay === 3000)).toBe(true));
  act(() => endTimers(3000));
  await isOpen;
  expect(screen.getByTestId('editMenu_name').props.value).toBe(menu().items[0]?.name.primary);
  respond();
  waits.mockRestore();
});

test('opening an item that a colleague has deleted shows a single alert', async () => {
  // Rendered without the alert component, so the test reads the alert from the store instead.
  renderNavigation({home: blank, editMenu: EditMenu});
  // The item leaves the backend but its id stays at hand, as in a list that a colleague's phone
  // loaded earlier.
  const deletedItem = menu().items.shift();
  await act(async () => navigate('editMenu', {id: deletedItem?.id}));
  await waitUntilClosed();
  const {customAlert, errorPopup} = getState();
  // An empty apiError shows that the general error popup didn't open on top of the alert.
  expect([customAlert.title, customAlert.message, errorPopup.apiError]).toEqual([t('error.gone.title'), '', undefined]);
});

test('missing input is marked, and then the new item is created once, with its discount', async () => {
  await open();
  // The form is still empty here, so the name, the price and the group are all reported at once.
  await press('editMenu_save');
  expect(screen.getByText(t('menu.errorMenuTitle'))).toBeTruthy();
  for (const fault of ['menu.error_menu_name_required', 'menu.errorRequirePrice'] as const) {
    expect(screen.getByText(t(fault))).toBeTruthy();
  }
  expect(screen.getByText(`*${t('menu.error_add_groups_required')}`)).toBeTruthy();
  fireEvent.press(screen.getByText(t('common.ok')));

  type('editMenu_name', 'ข้าวผัดคุณยาย');
  type('editMenu_onlinePrice', '120.50');
  const group = menu().groups.find(({recommended, isLocked}) => !recommended && !isLocked);
  await press(`editMenu_group_${group?.id}`);
  await press('discount_add');
  type('discount_percentage_field', '12.5');

  const before = menu().items.length;
  // Two presses without a wait between them. The count may grow by one, not two.
  await Promise.all([press('editMenu_save'), press('editMenu_save')]);
  await waitUntilClosed();
  expect(menu().items).toHaveLength(before + 1);
  expect(itemCalled('ข้าวผัดคุณยาย')).toMatchObject({price: 120});
  // The form in the store is empty again after closing, so the next new item doesn't inherit this
  // name.
  expect(getState().ui.editMenuPage.primaryName.value).toBe('');
});

test('an item gets one discount, even if the first save is refused, and can be deleted', async () => {
  const item = menu().items.find(({isLocked, partnerItemId}) => !isLocked && !partnerItemId);
  // The name of another item, which the backend refuses for this one.
  const taken = menu().items.find(({id}) => id !== item?.id)?.name.primary ?? '';
  await open({id: item?.id});
  await press('discount_add');
  type('editMenu_name', taken);
  await press('editMenu_save');
  fireEvent.press(await screen.findByText(t('common.ok')));
  type('editMenu_name', 'ชื่อใหม่');
  await press('editMenu_save');
  await waitUntilClosed();
  expect(itemCalled('ชื่อใหม่')?.id).toBe(item?.id);
  // The discount was added before the refused save, so a second save could create it twice.
  const discounts = menu().discounts.filter(({itemId}) => itemId === item?.id);
  expect(discounts).toHaveLength(1);

  // Opens the editor again in the navigation that is already rendered, now with the renamed item.
  await act(async () => navigate('editMenu', {id: item?.id}));
  await press('editMenu_delete');
  fireEvent.press(await screen.findByText(t('menu.delete.ok')));
  await waitUntilClosed();
  expect(itemCalled('ชื่อใหม่')).toBeUndefined();
});

test('the self-pickup price is locked until the settings of the shop have loaded', async () => {
  // Fails up to 99 times, so automatic retries can't load the settings before endFault is called.
  const endFault = backend.fail({operation: 'getDPQInFormation', drop: true, times: 99});
  await open();
  const canWrite = () => screen.getByTestId('editMenu_selfPickupPrice').props.editable;
  await screen.findByTestId('tryAgainLine');
  expect([canWrite(), screen.queryByText(t('menu.fetchoMenuChannelTips.enable'))]).toEqual([false, null]);
  endFault();
  await press('tryAgainLine');
  // The settings arrive some time after the press on "Try again", so the tick and the check are
  // repeated together until the price can be edited.
  await waitFor(() => {
    fireEvent.press(screen.getByTestId('editMenu_selfPickup'));
    expect(canWrite()).toBe(true);
  });
});

test('"Try again" loads the contracts, without which there is no self-pickup price', async () => {
  // The request for the contracts fails at opening, and the field has to appear after a single
  // press on "Try again".
  backend.fail({operation: 'gpContracts', drop: true});
  await open();
  await screen.findByTestId('tryAgainLine');
  expect(screen.queryByTestId('editMenu_selfPickup')).toBeNull();
  await press('tryAgainLine');
  await screen.findByTestId('editMenu_selfPickup');
});

describe('the sales channels of a shop', () => {
  // A function, because this block is read before beforeEach has set up the world. The menu can be
  // looked up only inside a running test.
  const channel = () => `editMenu_channel_${menu().channels[0]?.id}`;
  // Opens a new item that is complete except for the sales channels, whose request fails as the
  // caller says. The fault is spread last, so it can replace the 99 repeats. The caller gets the
  // function that ends the fault.
  const openWithout = async (fault: Omit<Parameters<typeof backend.fail>[0], 'operation'>) => {
    const shop = getState().restaurant.value;
    if (shop) dispatch(eventRestaurant.setRestaurant({...shop, posEnabled: true}));
    const endFault = backend.fail({operation: 'getMultiChannel', times: 99, ...fault});
    await open();
    type('editMenu_name', 'ข้าวผัดคุณยาย');
    type('editMenu_storeFront', '50');
    await press(`editMenu_group_${menu().groups.find(({recommended, isLocked}) => !recommended && !isLocked)?.id}`);
    return endFault;
  };

  test('must load before a new item can be saved', async () => {
    const endFault = await openWithout({status: 500});
    await press('editMenu_save');
    fireEvent.press(await screen.findByText(t('common.ok')));
    // The refused save must not create anything. The typed name survives the reload of the
    // channels, and the second save creates the item.
    expect(itemCalled('ข้าวผัดคุณยาย')).toBeUndefined();
    endFault();
    await press('tryAgainLine');
    await screen.findByTestId(channel());
    await press('editMenu_save');
    await waitUntilClosed();
    expect(itemCalled('ข้าวผัดคุณยาย')).toBeDefined();
  });

  // The delivery price follows the channel while it is ticked. Typing 200 makes it 200, unticking
  // brings back the item's own price, and ticking again restores the 200 that the channel entry
  // kept. The save then stores 200 for both the item and the channel.
  test('set the delivery price of an item while Roamly is selected', async () => {
    const [roamly] = menu().channels;
    const item = menu().items.find(({isLocked, partnerItemId}) => !isLocked && !partnerItemId);
    if (!roamly || !item) throw new Error('The menu has no dish or no channel');
    const shop = getState().restaurant.value;
    if (shop) dispatch(eventRestaurant.setRestaurant({...shop, posEnabled: true}));
    await open({id: item.id});
    await press(channel());
    type(`editMenu_channelPrice_${roamly.id}`, '200');
    const own = () => getState().ui.editMenuPage.onlinePrice.value;
    expect(own()).toBe('200');
    // The second press unticks Roamly, which asks first. Nothing changes until the confirmation
    // below.
    await press(channel());
    fireEvent.press(await screen.findByText(t('common.confirm')));
    expect(own()).toBe(String(item.price));
    await press(channel());
    await press('editMenu_save');
    await waitUntilClosed();
    expect([menu().items.find(({id}) => id === item.id)?.price, roamly.prices]).toEqual([
      200,
      [{itemId: item.id, price: 200, active: true}],
    ]);
  });

  // A 403 counts as an answer, unlike the 500 above: no retry line appears, and the item can be
  // saved without channels.
  test('are not needed if the server refuses to list them, and no error shows', async () => {
    await openWithout({status: 403});
    expect(screen.queryByTestId('tryAgainLine')).toBeNull();
    await press('editMenu_save');
    await waitUntilClosed();
    expect(itemCalled('ข้าวผัดคุณยาย')).toBeDefined();
  });
});

test('a bundle whose group was deleted can get another group, and its new price also counts on Roamly', async () => {
  // Replaces the session from beforeEach, since this test needs a menu with a bundle.
  await startOverAt(backend, {situation: 'many-promotions', email: 'owner@example.com'});
  const set = menu().items.find(({id}) => menu().discounts.some(({itemId, isBundle}) => isBundle && itemId === id));
  // The first pass finds a group that contains the bundle, the second one that doesn't.
  const [own, other] = [true, false].map(isOwn =>
    menu().groups.find(({itemIds, recommended}) => !recommended && itemIds.includes(set?.id ?? '') === isOwn),
  );
  await open({id: set?.id});
  // While its own group exists, the bundle isn't offered another one.
  expect(screen.queryByTestId(`editMenu_group_${other?.id}`)).toBeNull();

  // Removes the group on the backend alone. The editor learns of it when it opens again below.
  menu().groups = menu().groups.filter(group => group !== own);
  const [roamly] = menu().channels;
  // Starts Roamly at 110, so that the 130 expected at the end can only come from this save.
  if (roamly) roamly.prices = [{itemId: set?.id ?? '', price: 110, active: true}];
  await open({id: set?.id});
  type('editMenu_onlinePrice', '130');
  await press(`editMenu_group_${other?.id}`);
  await press('editMenu_save');
  await waitUntilClosed();
  expect(menu().items.find(({id}) => id === set?.id)?.price).toBe(130);
  expect(roamly?.prices[0]?.price).toBe(130);
  expect(other?.itemIds).toContain(set?.id);
});

/** The name contains "/", which only other programs allow. */
test('a typo that staff correct at once changes neither the name of an item nor its English name', async () => {
  const item = menu().items.find(({isLocked, partnerItemId}) => !isLocked && !partnerItemId);
  if (!item) throw new Error('The menu has no dish');
  // The slash would be refused if staff typed it, but an unchanged name must still pass. The
  // English name shows whether the detour through the typo has erased it.
  const name = {...item.name, primary: 'กาแฟ ร้อน/เย็น', english: "Grandma's best"};
  item.name = name;
  await open({id: item.id});
  // One extra letter makes it a changed name, so the rule on special characters applies and the
  // error appears.
  type('editMenu_name', `${name.primary}ฟ`);
  await screen.findByText(t('error.special_character'));
  // On phones, a press on "Save" doesn't take the focus from the field.
  fireEvent.changeText(screen.getByTestId('editMenu_name'), name.primary);
  type('editMenu_onlinePrice', '77');
  await press('editMenu_save');
  await waitUntilClosed();
  expect(menu().items.find(({id}) => id === item.id)).toMatchObject({price: 77, name});
});

test.each([
  ['shows no error if only its response was lost', {lose: true}, 1, undefined],
  ['shows the error if the server has refused it', {status: 400}, 0, '400'],
])('a new discount %s', async (_, fault, count, code) => {
  // Needs an item without any discount, or the counts below would include older ones.
  const item = menu().items.find(({id, isLocked}) => !isLocked && menu().discounts.every(({itemId}) => itemId !== id));
  await open({id: item?.id});
  await press('discount_add');
  // The item itself is saved in both cases; just the request for its discount is hit. With a lost
  // response the backend has the discount, so the count is 1 and no error shows. With a 400 it has
  // none, and the error popup holds the code.
  backend.fail({path: 'restaurants/1001/self-menu-promotions', method: 'POST', ...fault});
  await press('editMenu_save');
  await waitUntilClosed();
  expect(menu().discounts.filter(({itemId}) => itemId === item?.id)).toHaveLength(count);
  expect(getState().errorPopup.apiError?.code).toBe(code);
});

test('a typo that staff correct at once does not change the English description', async () => {
  const item = menu().items.find(({isLocked, partnerItemId}) => !isLocked && !partnerItemId);
  // Gives the item a known pair of texts before the editor reads it.
  Object.assign(item ?? {}, {description: {primary: 'เผ็ด', thai: 'เผ็ด', english: 'Hot as hell'}});
  await open({id: item?.id});
  const english = () => screen.getByTestId('editMenu_englishDescription').props.value;
  // A name that every object has isn't taken for an earlier text.
  type('editMenu_description', 'constructor');
  expect(english()).toBe('');
  // A text not seen before has no English partner, so the field empties. Restoring the first text
  // then brings its partner back.
  type('editMenu_description', 'เผ็ดม');
  expect(english()).toBe('');
  type('editMenu_description', 'เผ็ด');
  expect(english()).toBe('Hot as hell');
});

test('saving an item does not put it on sale again if it was switched off meanwhile', async () => {
  const item = menu().items.find(({isLocked, hasSetHours}) => !isLocked && !hasSetHours);
  const group = menu().groups.find(({itemIds}) => itemIds.includes(item?.id ?? ''));
  // Groups and items are loaded into the store first, as on the way through the menu list.
  await dispatch(actionsMenu.getMenuGroup(1001));
  await dispatch(actionsMenu.getMenuItemByGroupId(1001, group?.id ?? ''));
  await open({id: item?.id});
  // The status changes after the form has opened, so the form was filled while the item still had
  // its earlier one. Saving the new name must not send that back.
  const switchOff = actionsMenu.updateMenuStatus({id: item?.id ?? '', restaurantId: 1001, status: 'SOLD_OUT_TODAY'});
  await act(() => dispatch(switchOff));
  type('editMenu_name', 'ชื่อใหม่');
  await press('editMenu_save');
  await waitUntilClosed();
  expect(itemCalled('ชื่อใหม่')?.menuStatus).toBe('SOLD_OUT_TODAY');
});

test.each(['group', 'channel'])('the form does not ask about a %s that was changed and changed back', async kind => {
  const item = menu().items.findLast(({isLocked, partnerItemId}) => !isLocked && !partnerItemId);
  const groups = menu().groups.filter(({recommended, isLocked}) => !recommended && !isLocked);
  // Puts the item into all the groups that can be chosen, so the first press on a group removes it
  // and the second adds it again.
  for (const {itemIds} of groups) if (item && !itemIds.includes(item.id)) itemIds.push(item.id);
  const shop = getState().restaurant.value;
  if (shop) dispatch(eventRestaurant.setRestaurant({...shop, posEnabled: true}));
  await open({id: item?.id});
  const box = `editMenu_${kind}_${kind === 'group' ? groups[0]?.id : menu().channels.at(-1)?.id}`;
  await press(box);
  // Going back with a change keeps the editor open. After the second press on the box the form
  // equals its start, and going back closes it.
  act(goBack);
  expect(openScreens()).toContain('editMenu');
  await press(box);
  act(goBack);
  await waitUntilClosed();
});

test('the groups reload when the editor opens, and a group that staff create from there stays in the list', async () => {
  // Loads the groups under their old names. The rename below happens on the backend alone, so the
  // new name can appear only after a reload.
  await dispatch(actionsMenu.getMenuGroup(1001));
  const {groups} = menu();
  const group = groups.find(({recommended, isLocked}) => !recommended && !isLocked);
  if (!group) throw new Error('The menu has no group');
  group.name = {primary: 'เมนูพิเศษ', thai: '', english: ''};
  // Adds fifty groups with the ids 9000 to 9049. Each gets its own itemIds array, because the
  // spread would otherwise share one among them.
  for (let id = 9000; id < 9050; id++) groups.push({...group, id: String(id), itemIds: []});
  await open();
  const box = `editMenu_group_${group.id}`;
  await waitFor(() => expect(screen.getByTestId(box)).toHaveTextContent('เมนูพิเศษ'));
  await press(box);

  // The editor stays mounted below the order while the new group is created.
  act(() => navigate('order'));
  const menuGroup = {restaurantId: 1001, name: {primary: 'ของหวาน'}};
  const made = await act(() => dispatch(actionsMenu.createMenuGroup({menuGroup})));
  act(goBack);
  await act(() => settled(backend, 60));
  expect(screen.getByTestId(`editMenu_group_${made.id}`)).toBeTruthy();
  // The new group is listed but not ticked, and the earlier choice is kept.
  expect(getState().ui.editMenuPage.menuGroupIds.value).toEqual([group.id]);
});

test('the form keeps its shop if a notice leads to another shop, and manages its own shop again afterwards', async () => {
  await startOverAt(backend, {situation: 'chain', email: 'chain@example.com'});
  const [shop, next] = businessSelectors.allBusinessList(getState());
  if (!shop || !next) throw new Error('The chain has no two shops');
  // Makes the first shop the current one before the editor opens, since the form belongs to the
  // shop it was opened for.
  await dispatch(actionsRestaurant.set(shop));
  const menuThere = backend.world.menus.get(shop.id);
  const group = menuThere?.groups.find(({recommended}) => !recommended);
  await open();
  type('editMenu_name', 'ข้าวมันไก่คุณยาย');
  type('editMenu_onlinePrice', '50');
  await press(`editMenu_group_${group?.id}`);
  // A copy of the second shop in grocery mode, so a form that followed the switch would visibly
  // change.
  const mart = {...next, businessInformation: {...next.businessInformation, uiMode: 'MART' as const}};
  await act(async () => dispatch(actionsRestaurant.set(mart)));
  act(() => navigate('order'));
  // Items of a grocery shop have no options, but this form belongs to the restaurant.
  expect(screen.getByTestId('editMenu_addOption', {includeHiddenElements: true})).toBeTruthy();
  await act(async () => goBack());
  // Returning to the editor makes its own shop current again, so the save below reaches that
  // shop's menu.
  expect(getState().restaurant.value?.id).toBe(shop.id);
  await press('editMenu_save');
  await waitUntilClosed();
  expect(menuThere?.items.filter(({name}) => name.primary === 'ข้าวมันไก่คุณยาย')).toHaveLength(1);
});

test('an item whose photo is uploading has a photo, and a photo of the platform replaces the upload', async () => {
  await startOverAt(backend, {email: 'mart@example.com'});
  await open();
  // Holds the upload open, so the first save happens while the photo has no response yet.
  const respond = backend.hold({path: 'photos'});
  await press('editMenu_changePhoto');
  // The name is missing and gets its error. The photo doesn't, because a running upload counts as
  // one.
  await press('editMenu_save');
  expect(screen.getByText(t('martMenu.error_menu_name_required'))).toBeTruthy();
  expect(screen.queryByText(t('martMenu.requiredImage'))).toBeNull();

  fireEvent.press(screen.getByText(t('common.ok')));
  await act(async () => dispatch(actionsDefaultMenuMartPhoto.getPhoto('นม')));
  const [suggestion] = screen.getAllByTestId(/^editMenu_photo_/);
  if (suggestion) fireEvent.press(suggestion);
  // Keeps the object itself. The toBe at the end compares identity, so a late upload that rewrote
  // the photo would fail the test even with equal content.
  const {photo} = getState().ui.editMenuPage;
  expect(photo).toMatchObject({selectedDefaultPhotoId: expect.any(String)});
  respond();
  await act(() => settled(backend, 20));
  expect(getState().ui.editMenuPage.photo).toBe(photo);
});

test('an item is saved with the photo whose upload ends after a press on "Save"', async () => {
  const item = menu().items.find(({isLocked, partnerItemId}) => !isLocked && !partnerItemId);
  // Read before the save, because the backend may change the item in place.
  const photoBefore = item?.image?.id;
  await open({id: item?.id});
  const respond = backend.hold({path: 'photos'});
  await press('editMenu_changePhoto');
  // The save is pressed while the upload is still held, so it has to wait for the photo.
  await press('editMenu_save');
  // Leaves for another screen in the meantime. The upload then ends while the editor is hidden.
  await act(async () => void navigate('order'));
  respond();
  await act(() => settled(backend, 20));
  // The editor waits below the order.
  expect(openScreens()).toBe('main home editMenu order');
  // Coming back is enough: the editor finishes the save and closes without another press.
  await act(async () => goBack());
  await waitUntilClosed();
  expect(menu().items.find(({id}) => id === item?.id)?.image?.id).not.toBe(photoBefore);
});
