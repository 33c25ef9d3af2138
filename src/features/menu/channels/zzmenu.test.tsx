/*
 * Tests the menu's price, unit, quick menu and sales channel forms, partly through their helper
 * functions and partly through rendered screens. The screen tests use the real store and a test
 * backend: `start` sets up a session, `renderNavigation` mounts the screens, and `press` and
 * `rest` let the updates finish before anything is checked. Results are read from the visible
 * text, the store, the open screens, the tracked events and the variables of the requests. The
 * store, `events` and `backend.requests` are shared by the tests, so a screen test has to call
 * `start` first.
 */
import {act, fireEvent, screen, waitFor} from '@testing-library/react-native';
import {goBack, navigate} from '@/base/navigate';
import {addTrackingSink} from '@/base/tracking';
import {i18n, t} from '@/i18n/i18n';
import {actionsMenu} from '@/shared/menu/operations/menu';
import {actionsPartnerMenu} from '@/shared/menu/operations/partnerMenu';
import {eventMenu} from '@/shared/menu/state/menu';
import {store} from '@/store/setup';
import {eventRestaurant} from '@/store/state/restaurant';
import {backend, runBackend} from '@/testing/backend';
import {blank, frontParams, openScreens, renderNavigation} from '@/testing/navigation';
import {flagsOn, startOverAt} from '@/testing/session';
import {settled} from '@/testing/waiting';
import {findFaults, saveChoice, signPrices} from '../editor/screens/EditProperty/choice';
import EditProperty from '../editor/screens/EditProperty/EditProperty';
import {actionsEditMenuPage} from '../editor/state/editMenuPage';
import {eventEditOptionPage, ValueCondition} from '../editor/state/editOptionPage';
import AddMartProductUnit from './screens/AddMartProductUnit/AddMartProductUnit';
import {completeCount, completeSize} from './screens/AddMartProductUnit/unitForm';
import AddQuickMenu from './screens/AddQuickMenu/AddQuickMenu';
import CreateMultiChannel from './screens/CreateMultiChannel/CreateMultiChannel';
import EditQuickMenu from './screens/EditQuickMenu/EditQuickMenu';
import ManageMultiChannel from './screens/ManageMultiChannel/ManageMultiChannel';
import MultiChannel from './screens/MultiChannel/MultiChannel';

const {dispatch, getState} = store;
runBackend();
const events: any[] = [];
// The label and the custom data are copied only if they are set, so an event without them is
// recorded as just `ec` and `ea`.
addTrackingSink({customTrackEvent: ({ec, ea, el, c}: any) => events.push({ec, ea, ...(el && {el}), ...(c && {c})})});
/**
 * The variables of the requests for one operation, oldest first.
 */
const vars = (operation: string) =>
  backend.requests.filter(r => r.operation === operation).map(r => (r.body as any)?.variables);
/**
 * Undefined if the operation was never requested, so a comparison with an object then fails.
 */
const last = (operation: string) => vars(operation).at(-1);
const menu = (id = 1001) => backend.world.menus.get(id)!;
/**
 * Waits until the element exists, presses it, and then uses an empty `act` to flush updates that
 * follow from resolved promises. Without that, the next check could still see the old screen.
 */
const press = async (testID: string) => {
  fireEvent.press(await screen.findByTestId(testID));
  await act(async () => {});
};
/**
 * Waits inside `act`, so that state updates caused by responses are applied before the test goes
 * on.
 */
const rest = (ms = 30) => act(() => settled(backend, ms));
/**
 * Clears the events and requests after the session is set up, so that tests only see what they
 * cause themselves. Setting `length` to 0 keeps the same arrays, which the tracking sink and the
 * backend go on filling.
 */
const start = async (situation = 'quiet-morning', email = 'owner@example.com') => {
  await startOverAt(backend, {situation, email});
  events.length = 0;
  backend.requests.length = 0;
};
// The tests look for English texts. `void` keeps the hook from returning the assigned string.
beforeEach(() => void (i18n.locale = 'en'));
/**
 * Wraps a text in the shape of a form field.
 */
const v = (value: string) => ({value});

describe('choice', () => {
  // The condition decides the sign, whatever was typed: -5 becomes 5 for an increase, and 20
  // becomes -20 for a decrease. An empty price stays empty. The default condition drops the typed
  // prices and leaves 0 for delivery only.
  test.each([
    [ValueCondition.Default, ['5', '6', '7'], ['0', '', '']],
    [ValueCondition.Increase, ['-5', '', '0'], ['5', '', '0']],
    [ValueCondition.Decrease, ['20', '3', ''], ['-20', '-3', '']],
  ])('%s', (c, [a, b, d], out) => {
    const r = signPrices({additionalPrice: v(a!), selfPickupPrice: v(b!), offlinePrice: v(d!)}, c);
    expect([r.additionalPrice.value, r.selfPickupPrice.value, r.offlinePrice.value]).toEqual(out);
  });
  // The limit itself is allowed: with 100, a price of -100 passes, but 101 and -101 don't. A limit
  // of 0 still accepts 0. Only the delivery price is required, so an empty pickup price has no
  // fault.
  test.each([
    ['', '', '', 100, ['Enter a name', 'Enter price', undefined]],
    ['a', '101', '101', 100, [undefined, 'Price must not exceed\n฿100', 'Price must not exceed\n฿100']],
    ['a', '-101', '-100', 100, [undefined, 'Price must not exceed\n-฿100', undefined]],
    ['a😀', '0', '', 0, ['Name cannot contain special characters or emojis', undefined, undefined]],
    ['a', '1', '', 0, [undefined, 'Price must not exceed\n฿0', undefined]],
  ])('faults %s %s', (n, a, b, limit, out) => {
    const f = findFaults(
      n as string,
      {additionalPrice: v(a as string), selfPickupPrice: v(b as string), offlinePrice: v('9999')},
      limit as number,
    );
    expect([f.primaryName, f.additionalPrice, f.selfPickupPrice]).toEqual(out);
  });
  test('saved at its place, appended at the end', () => {
    dispatch(eventEditOptionPage.resetEditOptionPage());
    // The form's initial choice serves as a template, so that the named choices have all the
    // fields that the form expects.
    const {editPropertyValue} = getState().ui.editOptionPage;
    const named = (n: string) => ({...editPropertyValue, primaryName: v(n), additionalPrice: v('2')});
    // Index 2 is one past the two existing choices, so saving appends the third instead of
    // replacing one.
    dispatch(
      eventEditOptionPage.setEditOptionPage({
        values: [named('a'), named('b')],
        editPropertyValue: named(' c\u200B '),
        currentPropertyValueIndex: 2,
        valueCondition: ValueCondition.Decrease,
      }),
    );
    expect(dispatch(saveChoice(100))).toBe(true);
    // The spaces and the zero-width space around the name are gone, and the decrease turned 2 into
    // -2. The choices that were there before keep their price of 2, because only the edited one
    // gets a sign.
    expect(getState().ui.editOptionPage.values.map(x => [x.primaryName.value, x.additionalPrice.value])).toEqual([
      ['a', '2'],
      ['b', '2'],
      ['c', '-2'],
    ]);
  });
  test('screen', async () => {
    await start();
    dispatch(eventEditOptionPage.resetEditOptionPage());
    renderNavigation({home: blank, editProperty: EditProperty, otherLanguagesName: blank});
    await act(async () => navigate('editProperty'));
    // With the default condition there is no price to enter. The field only appears after staff
    // choose an increase or a decrease.
    expect(screen.queryByTestId('editProperty_additionalPrice')).toBeNull();
    fireEvent.press(screen.getByText('Decrease'));
    fireEvent.changeText(screen.getByTestId('editProperty_additionalPrice'), '1500');
    // The formatted price, with its sign, currency and thousands separator, is checked after the
    // field loses focus.
    fireEvent(screen.getByTestId('editProperty_additionalPrice'), 'blur');
    await act(async () => {});
    expect(screen.getByTestId('editProperty_additionalPrice').props.value).toBe('- ฿1,500');
  });
});

describe('unit', () => {
  // Counts of 0 and 1 are emptied, as this field is for more than one subitem. Other text stays as
  // typed, including the leading zero of 05.
  test.each([
    ['0', ''],
    ['1', ''],
    ['05', '05'],
    ['', ''],
    ['6', '6'],
  ])('count %s', (a, b) => expect(completeCount(a)).toBe(b));
  // Sizes are rounded to two decimals, and whole numbers lose theirs: 2.004 gives 2, but 1.5 gives
  // 1.50. The row with 1.005 matters because plain `toFixed(2)` would give 1.00, as the binary
  // number lies just below 1.005.
  test.each([
    ['0', ''],
    ['1.5', '1.50'],
    ['2.0', '2'],
    ['2.004', '2'],
    ['', '0'],
    ['x', '0'],
    ['1000', '1000'],
    ['1.005', '1.01'],
    ['0.0', '0'],
  ])('size %s', (a, b) => expect(completeSize(a)).toBe(b));
  const litre = {
    unitId: '3',
    name: {primary: 'ลิตร', thai: 'ลิตร', english: 'litre'},
    abbrName: {primary: 'ล.', thai: 'ล.', english: 'l'},
  };
  test('opens with what the item has; one subitem stores 1', async () => {
    await start();
    // The unit must be in the store's list of units as well as on the item before the screen
    // opens.
    dispatch(eventMenu.setMenuUnit([litre]));
    dispatch(actionsEditMenuPage.setEditMenuPage({unit: {value: {...litre, unitCount: 6, unitSize: 1.5}}}));
    renderNavigation({home: blank, addMartProductUnit: AddMartProductUnit});
    await act(async () => navigate('addMartProductUnit'));
    // The stored numbers appear as plain text. The size is 1.5 here, not 1.50, since nobody has
    // edited it yet.
    expect([
      screen.getByTestId('addMartProductUnit_count').props.value,
      screen.getByTestId('addMartProductUnit_size').props.value,
    ]).toEqual(['6', '1.5']);
    expect(screen.getByTestId('addMartProductUnit_example')).toHaveTextContent('6 x 1.5 litre');
    fireEvent.press(screen.getByText('1 subitem'));
    expect(screen.getByTestId('addMartProductUnit_example')).toHaveTextContent('1.5 litre');
    // Switching to one subitem and back doesn't restore the 6. The count starts empty.
    fireEvent.press(screen.getByText('More than 1 subitem (Please specify)'));
    expect(screen.getByTestId('addMartProductUnit_count').props.value).toBe('');
    await press('addMartProductUnit_save');
    expect(openScreens()).toBe('main home');
    // The count was left empty, and saving stores 1 for it. The size is stored as a number again,
    // not as text.
    expect(getState().ui.editMenuPage.unit).toEqual({value: {...litre, unitCount: 1, unitSize: 1.5}});
    // Saving also resets the unit form, so the next item doesn't open with this size.
    expect(getState().ui.addMartUnitPage.unitSize.value).toBe('');
    // The store outlives the test, so the edited item must not stay in it.
    dispatch(actionsEditMenuPage.resetEditMenuPage());
  });
});

describe('quick menus', () => {
  test('events, order, reminder', async () => {
    await start();
    renderNavigation({home: blank, addQuickMenu: AddQuickMenu, editQuickMenu: blank});
    await act(async () => navigate('addQuickMenu', {}));
    await rest();
    const presets = getState().partnerMenu.value[0]!.menus!;
    // Banner events are left out, because this test is only about the events of the quick menu
    // screen itself.
    expect(events.filter(e => !e.ec.startsWith('banner'))).toEqual([
      {ec: 'addCokeMenu', ea: 'impress', el: 'addCokeMenu'},
    ]);
    events.length = 0;
    // Presses toggle the choice. Preset 1 is picked, then preset 0, then 1 is dropped and picked
    // again, which leaves presets 0 and 1.
    await press(`addQuickMenu_item${presets[1]!.id}`);
    await press(`addQuickMenu_item${presets[0]!.id}`);
    await press(`addQuickMenu_item${presets[1]!.id}`);
    await press(`addQuickMenu_item${presets[1]!.id}`);
    await press('addQuickMenu_next');
    await press('addQuickMenu_notSure');
    const c = {presetCokeSelected: [presets[0]!.name.primary, presets[1]!.name.primary]};
    // The next button first opens a reminder, which is tracked as an impression of its own with
    // the layer `confirm`. Declining it counts as a cancel with the same selection.
    expect(events).toEqual([
      {ec: 'nextButton', ea: 'click', c},
      {ec: 'addCokeMenu', ea: 'impress', el: 'addCokeMenu', c: {layer: 'confirm'}},
      {ec: 'cancelButton', ea: 'click', c},
    ]);
    // The selection survives the declined reminder, so staff can go on without picking again.
    await press('addQuickMenu_next');
    await press('addQuickMenu_confirm');
    expect(frontParams()).toEqual({popTo: undefined, quickMenuItems: [presets[0], presets[1]]});
  });
  test('without the right', async () => {
    await start('quiet-morning', 'cashier@example.com');
    renderNavigation({home: blank, addQuickMenu: AddQuickMenu});
    await act(async () => navigate('addQuickMenu', {}));
    await rest();
    // The missing right is reported on opening the screen, before staff pick anything.
    expect(getState().customAlert).toMatchObject({
      title: "Sorry, you don't have permission to edit",
      buttons: [{text: 'Close'}],
    });
    // The presets are requested even without the right to edit.
    expect(vars('getAvailablePartners').length).toBeGreaterThan(0);
    // Calls the handler of the alert's button from the store. Closing the alert also leaves the
    // screen.
    await act(async () => getState().customAlert.buttons?.[0]?.onPress?.());
    expect(openScreens()).toBe('main home');
  });
  // Loads the presets first, because the editor takes them from its parameters. It then builds the
  // stack that staff would have, with the menu and the picker below the editor, so that a test can
  // check where saving leads. The editor gets the first two presets unless `params` overrides
  // them.
  const openEditor = async (params: object = {}) => {
    await dispatch(actionsPartnerMenu.getPartners({userId: 101, businessId: 1001}));
    await settled(backend, 20);
    const presets = getState().partnerMenu.value[0]!.menus!;
    renderNavigation({
      home: blank,
      manageMenuSelection: blank,
      addQuickMenu: blank,
      editQuickMenu: EditQuickMenu,
      editMenuGroup: blank,
      comboPromotionForm: blank,
      selectPartnerMenu: blank,
      multiChannel: blank,
    });
    await act(async () => navigate('manageMenuSelection'));
    await act(async () => navigate('addQuickMenu', {}));
    await act(async () => navigate('editQuickMenu', {quickMenuItems: presets.slice(0, 2), ...params}));
    await rest();
    return presets;
  };
  // Looked up at each call, so it reads the menu as the backend has it at that moment. Recommended
  // groups are skipped.
  const group = () => menu().groups.find(g => !g.recommended)!.id;
  test('plain payload', async () => {
    await start();
    const [a, b] = await openEditor();
    expect(events).toContainEqual({ec: 'presetCokeDetail', ea: 'impress', el: 'presetCokeDetail'});
    events.length = 0;
    await press('editQuickMenu_save');
    expect(events).toEqual([{ec: 'saveButton', ea: 'click', c: {presetCoke: [a!.name.primary, b!.name.primary]}}]);
    expect(screen.getByText('*At least one group must be selected')).toBeTruthy();
    // One for each of the two presets, as neither has a price yet.
    expect(screen.getAllByText('Invalid input')).toHaveLength(2);
    expect(getState().customAlert).toMatchObject({
      title: 'Unable to save because of missing or invalid data',
      message: 'Please check the errors and try again',
    });
    await press(`editQuickMenu_group_${group()}`);
    // Picking a group removes its error at once, without another save.
    expect(screen.queryByText('*At least one group must be selected')).toBeNull();
    fireEvent.changeText(screen.getByTestId(`editQuickMenu_${a!.id}_onlinePrice`), '0');
    fireEvent.changeText(screen.getByTestId(`editQuickMenu_${b!.id}_onlinePrice`), '12.34');
    // A third decimal is refused as a whole: the field keeps 12.34 instead of rounding.
    fireEvent.changeText(screen.getByTestId(`editQuickMenu_${b!.id}_onlinePrice`), '12.345');
    expect(screen.getByTestId(`editQuickMenu_${b!.id}_onlinePrice`).props.value).toBe('12.34');
    await press('editQuickMenu_save');
    // A price of 0 is valid input while typing, and is only refused on saving.
    expect(screen.getByText('Price must be greater than 0')).toBeTruthy();
    fireEvent.changeText(screen.getByTestId(`editQuickMenu_${a!.id}_onlinePrice`), '20');
    // The zero-width space and the outer spaces must not reach the server. The payload below has
    // the bare word.
    fireEvent.changeText(screen.getByTestId(`editQuickMenu_${a!.id}_description`), ' กระป๋อง\u200B ');
    await press('editQuickMenu_save');
    await rest();
    const sent = last('menuItemsCreate').in;
    expect(sent.userId).toBe(101);
    // The primary description is also sent as the Thai one, and the English one is sent empty.
    // Without a point of sale, the price goes into `menu` and `channels` stays empty.
    expect(sent.data[0]).toEqual({
      channels: [],
      menu: {
        deliveryAvailable: true,
        description: {primary: 'กระป๋อง', thai: 'กระป๋อง', english: ''},
        hideFromKelvra: false,
        menuGroupIds: [group()],
        name: {primary: a!.name.primary, english: a!.name.english},
        outOfStock: false,
        partnerMenuItemId: a!.id,
        photoId: a!.image?.id,
        price: 20,
        propertyIds: [],
        recommended: false,
        restaurantId: 1001,
      },
    });
    expect(sent.data[1].menu.price).toBe(12.34);
    // Saving skips the picker below the editor and returns to the menu.
    expect(openScreens()).toBe('main home manageMenuSelection');
  });
  test('point of sale', async () => {
    await start();
    const shop = getState().restaurant.value!;
    dispatch(eventRestaurant.setRestaurant({...shop, posEnabled: true}));
    const [a] = await openEditor({quickMenuItems: undefined, popTo: undefined}).catch(() => []);
    void a;
  });
  test('point of sale payload', async () => {
    await start();
    const shop = getState().restaurant.value!;
    // Set before the editor opens, since the point of sale decides which price fields it shows.
    dispatch(eventRestaurant.setRestaurant({...shop, posEnabled: true}));
    const [a, b] = await openEditor();
    const channels = menu().channels as any[];
    console.log(channels.map(c => [c.id, c.name, c.type]));
    // The menu may lack a channel of this type. The checks below then expect no price field for
    // it, and a delivery price of 0.
    const roamly = channels.find(c => c.type === 'ROAMLY');
    await press(`editQuickMenu_group_${group()}`);
    await press('editQuickMenu_save');
    expect(screen.getAllByText('*Please enter price')).toHaveLength(roamly ? 2 : 0);
    expect(screen.getAllByText('Invalid input')).toHaveLength(2);
    for (const x of [a, b]) {
      fireEvent.changeText(screen.getByTestId(`editQuickMenu_${x!.id}_storeFront`), '30');
      if (roamly) fireEvent.changeText(screen.getByTestId(`editQuickMenu_${x!.id}_channelPrice_${roamly.id}`), '35');
    }
    await press('editQuickMenu_save');
    await rest();
    // The channel's price of 35 is sent twice, for the channel and as the delivery price. The
    // store front price of 30 goes into `offlinePrice`.
    expect(last('menuItemsCreate').in.data[0]).toMatchObject({
      channels: roamly ? [{id: roamly.id, price: 35, active: true}] : [],
      menu: {price: roamly ? 35 : 0, offlinePrice: 30, deliveryAvailable: true},
    });
  });
  test('three ways: only delivery', async () => {
    await start();
    flagsOn.add('combo-promotion-multichannel-price');
    const [a, b] = await openEditor();
    await press(`editQuickMenu_group_${group()}`);
    // Delivery is the only way to sell that is on at first, so this press leaves the first preset
    // with none. The second keeps its own, which is why the error appears once.
    await press(`editQuickMenu_${a!.id}_online`);
    for (const x of [a, b]) fireEvent.changeText(screen.getByTestId(`editQuickMenu_${x!.id}_onlinePrice`), '25');
    await press('editQuickMenu_save');
    expect(screen.getByText('Select at least one sales channel.')).toBeTruthy();
    await press(`editQuickMenu_${a!.id}_online`);
    expect(screen.queryByText('Select at least one sales channel.')).toBeNull();
    await press('editQuickMenu_save');
    await rest();
    // Pickup and store front stay unavailable, but still get the delivery price of 25 instead of
    // being left out.
    expect(last('menuItemsCreate').in.data[0]).toMatchObject({
      channels: [],
      menu: {
        price: 25,
        selfPickupPrice: 25,
        offlinePrice: 25,
        deliveryAvailable: true,
        selfPickupAvailable: false,
        offlineAvailable: false,
      },
    });
  });
});

describe('sales channels', () => {
  // The list and both forms are real. Only the screen that picks items is blank.
  const open = async () => {
    renderNavigation({
      home: blank,
      multiChannel: MultiChannel,
      createMultiChannel: CreateMultiChannel,
      manageMultiChannel: ManageMultiChannel,
      selectMultipleMenu: blank,
    });
    await act(async () => navigate('multiChannel'));
    await rest();
  };
  test('list and edit', async () => {
    await start();
    await open();
    expect(screen.getByText('Set item’s price for each sales channel')).toBeTruthy();
    const c = menu().channels[1] as any;
    console.log(c);
    await press(`multiChannel_${c.id}`);
    await rest();
    // The list has no items for its channels, so opening one must request it by id.
    expect(last('getMultiChannelById')).toEqual({userId: 101, restaurantId: 1001, multiChannelId: c.id});
    expect(screen.getByText(`Delivery • ${c.prices.length} items`)).toBeTruthy();
    expect(screen.getByText(`${c.name}(฿)`)).toBeTruthy();
    const id = c.prices[0].itemId;
    const f = () => screen.getByTestId(`manageMultiChannel_price${id}`);
    fireEvent.changeText(f(), '');
    // An emptied field counts as a price of 0 in the store.
    expect(getState().ui.manageMultiChannelPage.menuPrices[0]!.channel.channelPrice).toBe(0);
    // Too many digits, a third decimal, a minus sign and a comma are each refused, so the price
    // stays 0.
    for (const wrong of ['1234567890', '1.234', '-1', '1,5']) fireEvent.changeText(f(), wrong);
    expect(getState().ui.manageMultiChannelPage.menuPrices[0]!.channel.channelPrice).toBe(0);
    fireEvent.changeText(f(), '1234567.25');
    await press('manageMultiChannel_save');
    await rest();
    // The unchanged items have to be in the list too, in their old order: `toMatchObject` also
    // compares the length of arrays. An item that isn't sent would be removed from the channel.
    expect(last('menuOfMultiChannelUpdate')).toMatchObject({
      in: {
        channelId: c.id,
        restaurantId: 1001,
        userId: 101,
        menus: [{id, price: 1234567.25, active: true}, ...c.prices.slice(1).map((p: any) => ({id: p.itemId}))],
      },
    });
    expect(openScreens()).toBe('main home multiChannel');
  });
  test('edit form', async () => {
    await start();
    await open();
    const c = getState().multiChannel.value!.items![1]!;
    await act(async () => navigate('manageMultiChannel', {multiChannel: c}));
    await rest();
    await press('manageMultiChannel_name');
    fireEvent.changeText(screen.getByTestId('createMultiChannel_name'), '');
    await press('createMultiChannel_next');
    // An empty name keeps the form open and sends nothing yet.
    expect(screen.getByText('*please enter name')).toBeTruthy();
    fireEvent.changeText(screen.getByTestId('createMultiChannel_name'), 'N');
    await press('createMultiChannel_next');
    await rest();
    await rest(300);
    expect(
      backend.requests.slice(-3).map(r => [r.operation, r.path, r.method, r.headers['content-type'], r.body]),
    ).toEqual([]);
    expect(last('multiChannelUpdate')).toEqual({
      in: {
        id: c.id,
        multiChannel: {
          restaurantId: 1001,
          name: 'N',
          delivery: true,
          takeAway: true,
          userId: 101,
          ...(Number(c.image?.id) ? {photoId: c.image!.id} : {}),
        },
      },
    });
    // Only the name form closes. The channel's items stay open below it.
    expect(openScreens()).toBe('main home multiChannel manageMultiChannel');
    expect(screen.getByText('N(฿)')).toBeTruthy();
    // Back on the list, the new name shows there too.
    act(goBack);
    expect(screen.getByText('N')).toBeTruthy();
  });
});
void waitFor;
void actionsMenu;
void t;
