/*
 * Tests how the menu editing forms behave when the data on the server changes under them or a
 * response gets lost. Each test starts with a fresh backend, a filled store and rendered screens,
 * then opens a form, types into it and saves through test IDs. A colleague is played by changing
 * the backend's world directly, behind the back of the app, and results are read from that same
 * world. The tables of cases hold functions rather than values, because records must be looked up
 * at the moment a step runs. Lost responses and refused requests come from faults that are set on
 * the backend before the save.
 */
import {act, fireEvent, screen, waitFor} from '@testing-library/react-native';
import {store} from '@/app/store';
import {goBack, navigate} from '@/base/navigate';
import {t} from '@/i18n/i18n';
import {actionsErrorPopup} from '@/services/api/operations/errorPopup';
import {findMenuItemById} from '@/shared/menu/menuLists';
import {actionsMenu} from '@/shared/menu/operations/menu';
import {actionsMenuOption} from '@/shared/menu/operations/menuOption';
import type {MenuGroup} from '@/shared/menu/state/menu';
import {actionsAlert} from '@/store/operations/alert';
import {backend, runBackend} from '@/testing/backend';
import {blank, openScreens, renderNavigation} from '@/testing/navigation';
import {startOverAt} from '@/testing/session';
import {settled} from '@/testing/waiting';
import '@/ui/DraggableRows'; // Loaded before the tests, since it is large: on a busy computer, a test would time out.
import type {Fault} from '../../../backend/server/faults';
import type {MenuDiscount} from '../../../backend/world/menuDiscounts';
import CreateMultiChannel from './channels/screens/CreateMultiChannel/CreateMultiChannel';
import ManageMultiChannel from './channels/screens/ManageMultiChannel/ManageMultiChannel';
import EditMenu from './editor/screens/EditMenu/EditMenu';
import EditOption from './editor/screens/EditOption/EditOption';
import EditProperty from './editor/screens/EditProperty/EditProperty';
import MenuListInOption from './editor/screens/MenuListInOption/MenuListInOption';
import EditMenuGroup from './list/screens/EditMenuGroup/EditMenuGroup';
import SelectMultipleMenu from './list/screens/SelectMultipleMenu/SelectMultipleMenu';
import SortMenu from './list/screens/SortMenu/SortMenu';
import SortMenuGroups from './list/screens/SortMenuGroups/SortMenuGroups';

const {dispatch, getState} = store;

runBackend();

// The order matters. The world is reset first, then given a pickup price and a discount, and only
// then fetched into the store, so that the store holds both. The screens come last because several
// cases pass records from the store as route parameters.
beforeEach(async () => {
  await startOverAt(backend, {situation: 'quiet-morning', email: 'owner@example.com'});
  Object.assign(first(menu().items), {selfPickupPrice: 50});
  menu().discounts.push(discount());
  await dispatch(actionsMenu.getMenuGroup(1001));
  await dispatch(actionsMenuOption.getMenuOption(1001));
  await renderNavigation({
    home: blank,
    editMenu: EditMenu,
    editOption: EditOption,
    editProperty: EditProperty,
    editMenuGroup: EditMenuGroup,
    sortMenu: SortMenu,
    sortMenuGroups: SortMenuGroups,
    menuListInOption: MenuListInOption,
    selectMultipleMenu: SelectMultipleMenu,
    multiChannel: blank,
    manageMultiChannel: ManageMultiChannel,
    createMultiChannel: CreateMultiChannel,
  });
});

/**
 * Looks the menu up at each call and returns the live object of the backend, so a change to the
 * result is a change on the server. Code that needs the state of a certain moment has to copy it
 * first.
 */
const menu = () => {
  const found = backend.world.menus.get(1001);
  if (!found) throw new Error('The shop has no menu');
  return found;
};
/**
 * Throws on an empty or undefined list, so a wrong assumption about the test data stops the test
 * there instead of letting undefined reach a comparison.
 */
function first<Entry>(entries: readonly Entry[] | undefined): Entry {
  const [entry] = entries ?? [];
  if (entry === undefined) throw new Error('There is none');
  return entry;
}
/**
 * Runs from one second ago until ten days ahead (864,000,000 ms), so it is active during the test.
 * It belongs to the first item, which the world must already have when this is called.
 */
const discount = (): MenuDiscount => ({
  id: 7,
  itemId: first(menu().items).id,
  isBundle: false,
  used: 0,
  outOfStock: false,
  startDate: Date.now() - 1000,
  endDate: Date.now() + 864_000_000,
  discountType: 'AMOUNT',
  discountAmount: 5,
  quota: 0,
  limitPerOrder: 0,
  limitPerUser: 0,
  enable: true,
});
const channel = () => {
  const found = menu().channels.find(({type}) => type === 'CUSTOM');
  if (!found) throw new Error('The shop has no channel of its own');
  return found;
};
/**
 * A channel in the shape that the channel screens take as a parameter. The top level is a copy, so
 * a new name or image assigned to the channel on the server later does not show up in it.
 */
const listedChannel = () => ({...channel(), numberOfItems: 0, menus: []});

/** Two items that don't have the first option. */
const itemsWithoutOption = () => menu().items.slice(-2);

const press = async (testID: string) => {
  fireEvent.press(await screen.findByTestId(testID));
  // Buttons ignore a second press that follows too soon.
  await act(() => settled(backend, 60));
};
/**
 * The blur follows the change as it does when staff leave a field, for fields that take over their
 * text at that moment. The empty act lets pending promises and state updates finish before the
 * next step.
 */
const type = async (testID: string, text: string) => {
  const field = await screen.findByTestId(testID);
  fireEvent.changeText(field, text);
  fireEvent(field, 'blur');
  await act(async () => {});
};

const option = () => first(menu().options);
/**
 * Saves the choice only into the open option form. The server learns of the new name when the
 * option itself is saved with editOption_save.
 */
const renameChoice = async (name: string) => {
  await press('editOption_choice0');
  await type('editProperty_name', name);
  await press('editProperty_save');
};
/** At every save, the server gives the choices new ids. */
const renewChoices = () => {
  // Adds a digit, so '12' becomes '120'. After this, no id that a form loaded earlier matches a
  // choice on the server.
  for (const choice of option().values) choice.id += '0';
};

/**
 * One form with a colleague's change and an edit by staff. The test supplies the waiting between
 * the steps, so open only has to start the navigation.
 */
type EditCase = {
  open: () => void;
  /** What a colleague changes on the server while the form is open. */
  changeByColleague: () => void;
  edit: () => Promise<void>;
  save: string;
  /** The records on the server after the save, and what they should be. */
  expected: () => [actual: unknown, expected: unknown];
};

const itemCase: EditCase = {
  open: () => navigate('editMenu', {id: first(menu().items).id}),
  // Touches fields that the name edit leaves alone, and also two other places that belong to the
  // item: its membership in a group and its discount. A save that sent back everything the form
  // had loaded would undo these.
  changeByColleague() {
    const {options, items, groups, discounts} = menu();
    const item = first(items);
    Object.assign(item, {
      price: 99,
      menuStatus: 'SOLD_OUT_TODAY',
      description: {primary: 'เผ็ด', thai: '', english: ''},
      optionIds: [options[2]?.id ?? ''],
      image: items[3]?.image,
    });
    groups[2]?.itemIds.push(item.id);
    first(discounts).enable = false;
  },
  edit: () => type('editMenu_name', 'ชื่อใหม่'),
  save: 'editMenu_save',
  expected() {
    const {options, items, groups, discounts} = menu();
    const [item, , , other] = items;
    // Joins the item with its group membership and the state of its discounts, since those live
    // outside the item's record, so that one comparison covers them all.
    const actual = {
      ...item,
      isInGroup: groups[2]?.itemIds.includes(item?.id ?? ''),
      runs: discounts.map(d => d.enable),
    };
    return [
      actual,
      {
        name: {primary: 'ชื่อใหม่'},
        price: 99,
        selfPickupPrice: 50,
        menuStatus: 'SOLD_OUT_TODAY',
        description: {primary: 'เผ็ด'},
        optionIds: [options[2]?.id],
        image: {id: other?.image?.id},
        isInGroup: true,
        runs: [false],
      },
    ];
  },
};

/** The items of the group when the sort page was opened. */
let itemIdsAtOpening: string[] = [];
/**
 * Loads the items of the group into the store before navigating, because reverseItems finds them
 * there by id.
 */
function openItemOrder() {
  const {id = '', itemIds = []} = menu().groups[1] ?? {};
  // A copy is needed: the colleague's change alters the same array in place, and the expected
  // order is worked out from the order before it.
  itemIdsAtOpening = [...itemIds];
  void dispatch(actionsMenu.getMenuItemByGroupId(1001, id)).then(() => navigate('sortMenu', {groupId: id}));
}
/**
 * Hands the new order straight to the list's handler instead of imitating a drag. The rows come
 * from the ids at opening, so they still include an item that the colleague has removed since.
 */
async function reverseItems() {
  const list = await screen.findByTestId('sortPage_list');
  fireEvent(
    list,
    'setData',
    itemIdsAtOpening.toReversed().map(id => findMenuItemById(getState().menu.value.items, id)),
  );
}

const editCases: Record<string, EditCase> = {
  'renaming an item': itemCase,
  'raising the discount of an item': {
    ...itemCase,
    // Changes other fields of the same discount record. The amount typed by staff and both limits
    // set by the colleague must end up together in it.
    changeByColleague: () => Object.assign(first(menu().discounts), {quota: 30, limitPerUser: 2}),
    edit: () => type('discount_amount_field', '10'),
    expected: () => [menu().discounts, [{id: 7, discountAmount: 10, quota: 30, limitPerUser: 2}]],
  },
  'renaming an option': {
    open: () => navigate('editOption', {menuProperty: first(getState().menuOption.value?.data)}),
    changeByColleague() {
      const {values} = first(menu().options);
      Object.assign(first(values), {additionalPrice: 12, status: 'SUSPENDED'});
      // The new choice is a copy of the first one with its own id and name. The option had three
      // choices, so four are expected after the save, the new one last.
      values.push({...first(values), id: '1', name: {primary: 'ใหม่', thai: '', english: ''}});
    },
    edit: () => type('editOption_primaryName', 'ชื่อใหม่'),
    save: 'editOption_save',
    expected: () => [
      first(menu().options),
      {
        name: {primary: 'ชื่อใหม่'},
        values: [{additionalPrice: 12, status: 'SUSPENDED'}, {}, {}, {name: {primary: 'ใหม่'}}],
      },
    ],
  },
  'renaming a choice': {
    open: () => navigate('editOption', {menuProperty: first(getState().menuOption.value?.data)}),
    // The second choice changes, the last one disappears and then all ids are renewed. The renamed
    // choice therefore has to be recognized without its id, and the removed one must not come
    // back: two of three remain.
    changeByColleague() {
      const [, second] = option().values;
      if (second) Object.assign(second, {additionalPrice: 12, name: {...second.name, thai: 'ไทย'}});
      option().values.pop();
      renewChoices();
    },
    edit: () => renameChoice('ใหญ่'),
    save: 'editOption_save',
    expected: () => [option().values, [{name: {primary: 'ใหญ่'}}, {additionalPrice: 12, name: {thai: 'ไทย'}}]],
  },
  'adding an item to an option': {
    open: () => navigate('menuListInOption', {menuProperty: first(menu().options)}),
    // Empty because the colleague acts inside edit, at a point where the selection page is already
    // open.
    changeByColleague: () => {},
    async edit() {
      const [one, two] = itemsWithoutOption();
      await press('menuListInOption_add');
      // The colleague gives the option to one item while staff pick the other. If the save
      // replaced the whole set of items with the selection, the first item would lose the option
      // again.
      one?.optionIds.push(first(menu().options).id);
      await press(`menuGroup_${menu().groups.find(({itemIds}) => itemIds.includes(two?.id ?? ''))?.id}`);
      await press(`selectMultipleMenu_item${two?.id}`);
    },
    save: 'selectMultipleMenu_save',
    expected: () => [
      itemsWithoutOption().map(({optionIds}) => optionIds.includes(first(menu().options).id)),
      [true, true],
    ],
  },
  'renaming a group': {
    open: () => navigate('editMenuGroup', {item: getState().menu.value.groups[1]}),
    changeByColleague: () => Object.assign(menu().groups[1] ?? {}, {useSellingTime: true, endSellingTime: 600}),
    edit: () => type('editMenuGroup_name', 'ชื่อใหม่'),
    save: 'editMenuGroup_save',
    expected: () => [menu().groups[1], {name: {primary: 'ชื่อใหม่'}, useSellingTime: true, endSellingTime: 600}],
  },
  'sorting the groups': {
    open: () => navigate('sortMenuGroups'),
    changeByColleague: () => Object.assign(menu().groups[1] ?? {}, {name: {primary: 'ชื่อใหม่'}, endSellingTime: 600}),
    // Keeps the first group in place and reverses the rest, so the group at index 1, which the
    // colleague changed, is expected at the end of the list.
    async edit() {
      const [recommended, ...others] = getState().menu.value.groups;
      const sorted: (MenuGroup | undefined)[] = [recommended, ...others.toReversed()];
      fireEvent(await screen.findByTestId('sortPage_list'), 'setData', sorted);
    },
    save: 'sortPage_save',
    expected: () => [menu().groups.at(-1), {name: {primary: 'ชื่อใหม่'}, endSellingTime: 600}],
  },
  'sorting the items of a group': {
    open: openItemOrder,
    // Removes the second item. With a, b, c at opening, staff sort to c, b, a while the server has
    // a, c; the result must be c, a, without b.
    changeByColleague: () => void menu().groups[1]?.itemIds.splice(1, 1),
    edit: reverseItems,
    save: 'sortPage_save',
    expected: () => [menu().groups[1]?.itemIds, itemIdsAtOpening.toReversed().filter(id => id !== itemIdsAtOpening[1])],
  },
  'changing a price of a sales channel': {
    open: () => navigate('manageMultiChannel', {multiChannel: listedChannel()}),
    // Changes the second price and appends one for another item. Staff change the first, so of the
    // four prices expected, the third is the only one nobody touched.
    changeByColleague() {
      const {prices} = channel();
      Object.assign(prices[1] ?? {}, {price: 77});
      prices.push({itemId: menu().items[5]?.id ?? '', price: 88, active: true});
    },
    edit: () => type(`manageMultiChannel_price${first(channel().prices).itemId}`, '66'),
    save: 'manageMultiChannel_save',
    expected: () => [channel().prices, [{price: 66}, {price: 77}, {}, {price: 88}]],
  },
  'renaming a sales channel': {
    open: () => navigate('createMultiChannel', {multiChannel: listedChannel()}),
    changeByColleague: () => Object.assign(channel(), {image: first(menu().items).image}),
    edit: () => type('createMultiChannel_name', 'ชื่อใหม่'),
    save: 'createMultiChannel_next',
    expected: () => [channel(), {name: 'ชื่อใหม่', image: {id: first(menu().items).image?.id}}],
  },
};

// The colleague's change comes after the form has settled, so the form holds old data when it is
// saved. A change made earlier would simply be loaded and prove nothing.
test.each(Object.entries(editCases))("%s does not undo a colleague's change", async (_, form) => {
  await act(async () => form.open());
  await act(() => settled(backend, 20));
  form.changeByColleague();
  await form.edit();
  await press(form.save);
  const [actual, expected] = form.expected();
  // Fields that are left out of the expected object are not compared, but arrays must have the
  // same length. An empty object therefore stands for a record that must exist, whatever it holds.
  expect(actual).toMatchObject(expected as object);
});

const openItem = {open: itemCase.open, save: itemCase.save};
const openOption = {
  open: () => navigate('editOption', {menuProperty: first(getState().menuOption.value?.data)}),
  save: 'editOption_save',
};

/**
 * Here staff and the colleague change things that cannot simply be merged. The expected state is
 * that after the second save, when staff have seen the alert and insist.
 */
const conflicts: Record<string, EditCase> = {
  'the order of the items in a group': {
    open: openItemOrder,
    save: 'sortPage_save',
    // Moves the first item to the end: a, b, c becomes b, c, a. The items stay the same and only
    // their order differs, so both sides have sorted the same list.
    changeByColleague: () => void menu().groups[1]?.itemIds.push(menu().groups[1]?.itemIds.shift() ?? ''),
    edit: reverseItems,
    expected: () => [menu().groups[1]?.itemIds, itemIdsAtOpening.toReversed()],
  },
  'the amount and the type of a discount': {
    ...openItem,
    changeByColleague: () => Object.assign(first(menu().discounts), {discountType: 'PERCENTAGE', discountAmount: 10}),
    edit: () => type('discount_amount_field', '8'),
    expected: () => [menu().discounts, [{id: 7, discountType: 'AMOUNT', discountAmount: 8}]],
  },
  'a discount and the price that it lowers': {
    ...openItem,
    // The edits are in different records but depend on each other: an amount of 8 off is more than
    // the new price of 6. After the second save, the pickup price of 50 from the form is back,
    // along with the new discount.
    changeByColleague: () => Object.assign(first(menu().items), {price: 6, selfPickupPrice: 6}),
    edit: () => type('discount_amount_field', '8'),
    expected: () => [
      [first(menu().items), first(menu().discounts)],
      [{selfPickupPrice: 50}, {discountAmount: 8}],
    ],
  },
  'a price and a new discount on it': {
    open() {
      // Empties the list before the form opens, so that the discount the colleague adds is unknown
      // to the form. Its amount of 40 was set beside another price than the 45 that staff type.
      menu().discounts.length = 0;
      itemCase.open();
    },
    save: itemCase.save,
    changeByColleague: () => menu().discounts.push({...discount(), discountAmount: 40}),
    edit: () => type('editMenu_onlinePrice', '45'),
    expected: () => [
      [first(menu().items), first(menu().discounts)],
      [{price: 45}, {discountAmount: 40}],
    ],
  },
  'a choice that was also sold out meanwhile': {
    ...openOption,
    // Both rename the first choice, which is the conflict. The sold-out status and the price of
    // the second choice don't clash with the edit, so they must survive even the second save.
    changeByColleague() {
      Object.assign(first(option().values), {name: {primary: 'เล็ก'}, status: 'SOLD_OUT_TODAY'});
      Object.assign(option().values[1] ?? {}, {additionalPrice: 12});
    },
    edit: () => renameChoice('ใหญ่'),
    expected: () => [option().values, [{name: {primary: 'ใหญ่'}, status: 'SOLD_OUT_TODAY'}, {additionalPrice: 12}, {}]],
  },
  'a choice that also has a new id': {
    ...openOption,
    // The conflict about the name must be noticed although the ids no longer match, and the second
    // save must still replace the choice rather than add one: three are expected.
    changeByColleague() {
      Object.assign(first(option().values), {name: {primary: 'เล็ก'}});
      renewChoices();
    },
    edit: () => renameChoice('ใหญ่'),
    expected: () => [option().values, [{name: {primary: 'ใหญ่'}}, {}, {}]],
  },
  'the number of choices to take, and the choices themselves': {
    ...openOption,
    open() {
      // The colleague deletes this choice later, so the suspended status expected at the end can
      // only come from what the form had loaded.
      Object.assign(option().values[2] ?? {}, {status: 'SUSPENDED'});
      openOption.open();
    },
    changeByColleague() {
      // Leaves only the first choice, while staff raise how many must be taken to 2. The second
      // save brings the deleted choices back, yet keeps the colleague's status on the one that
      // remained.
      option().values.splice(1);
      Object.assign(first(option().values), {status: 'SOLD_OUT_TODAY'});
      renewChoices();
    },
    async edit() {
      await press('editOption_mostToChoose');
      await press('editOption_max_more');
      await press('editOption_min_more');
    },
    expected: () => [option(), {min: 2, values: [{status: 'SOLD_OUT_TODAY'}, {}, {status: 'SUSPENDED'}]}],
  },
};

test.each(Object.entries(conflicts))(
  'a conflict with a colleague about %s shows an alert, and the next save works',
  async (_, form) => {
    await act(async () => form.open());
    await act(() => settled(backend, 20));
    form.changeByColleague();
    await form.edit();
    // Cloned because menu() returns the live object, which would equal itself whatever the save
    // did. It is taken after the edit, so it includes the colleague's change.
    const before = structuredClone(menu());
    await press(form.save);
    expect([getState().customAlert.title, menu()]).toEqual([t('error.changed.title'), before]);
    // The same button again, with no further input: the alert must not block the form for good.
    await press(form.save);
    const [actual, expected] = form.expected();
    expect(actual).toMatchObject(expected as object);
  },
);

/** Saves, but the response is lost. */
async function loseResponse(request: Fault, save: string) {
  backend.fail({...request, lose: true});
  await press(save);
  await waitFor(() => expect(getState().errorPopup.apiError).toBeTruthy());
  act(() => dispatch(actionsErrorPopup.resetApiError()));
  await act(() => settled(backend, 20));
}

/**
 * The operation names the request whose response is lost; saved reads the value from the server to
 * show that the request itself did arrive.
 */
type LostResponseCase = {open: () => void; operation: string; save: string; field: string; saved: () => unknown};

const lostResponses: Record<string, LostResponseCase> = {
  'the price of an item': {
    ...openItem,
    operation: 'menuItemWithSelfMenuPromotionUpdate',
    field: 'editMenu_onlinePrice',
    saved: () => first(menu().items).price,
  },
  'the name of an option': {
    ...openOption,
    operation: 'menuPropertyUpdate',
    field: 'editOption_primaryName',
    saved: () => option().name.primary,
  },
  'the name of a group': {
    open: () => navigate('editMenuGroup', {item: getState().menu.value.groups[1]}),
    save: 'editMenuGroup_save',
    operation: 'menugroupUpdate',
    field: 'editMenuGroup_name',
    saved: () => menu().groups[1]?.name.primary,
  },
  'the name of a sales channel': {
    open: () => navigate('createMultiChannel', {multiChannel: listedChannel()}),
    save: 'createMultiChannel_next',
    operation: 'multiChannelUpdate',
    field: 'createMultiChannel_name',
    saved: () => channel().name,
  },
};

test.each(Object.entries(lostResponses))(
  '%s can be set back to the old value after lost responses',
  async (_, form) => {
    await act(async () => form.open());
    await act(() => settled(backend, 20));
    // Price fields show a currency sign, which is not part of what staff type or of the stored
    // number. For names, the replacement changes nothing.
    const before: string = screen.getByTestId(form.field).props.value.replace('฿', '');
    // The last round is the hard one. The form opened with the old value, so typing it again looks
    // like no change, while the server holds 78 from a save whose answer never came. It must be
    // sent, and the 78 must not be taken for a colleague's edit.
    for (const typed of ['77', '78', before]) {
      await type(form.field, typed);
      await loseResponse({operation: form.operation}, form.save);
      expect([getState().customAlert.title, String(form.saved())]).toEqual([undefined, typed]);
    }
  },
);

/**
 * The cases don't say which request their form sends, so the test sets a fault on each of these
 * and removes them all before the second try.
 */
const requests = [
  'menuItemWithSelfMenuPromotionUpdate',
  'menuPropertyUpdate',
  'menuItemInPropertyUpdate',
  'menugroupUpdate',
  'menuGroupUpdateAll',
  'menuItemSeqInMenuGroupUpdate',
  'menuOfMultiChannelUpdate',
  'multiChannelUpdate',
];

test.each(Object.entries(editCases))(
  '%s works on a second try after a lost response, without an alert about a conflict',
  async (_, form) => {
    await act(async () => form.open());
    await act(() => settled(backend, 20));
    await form.edit();
    const ends = requests.map(operation => backend.fail({operation, lose: true}));
    await press(form.save);
    await waitFor(() => expect(getState().errorPopup.apiError).toBeTruthy());
    // Remembered while the form is still open. Once the second save succeeds, the form closes and
    // this value changes.
    const screens = openScreens();
    await act(() => settled(backend, 20));
    for (const end of ends) end();
    act(() => dispatch(actionsErrorPopup.resetApiError()));
    await press(form.save);
    await waitFor(() => expect(openScreens()).not.toBe(screens));
    expect(getState().customAlert.title).toBeUndefined();
  },
);

test('the name form of a sales channel stays open below the item form, and continues with the saved name', async () => {
  const {name} = channel();
  await act(async () => navigate('createMultiChannel', {multiChannel: listedChannel()}));
  // The second round types the name that the form was opened with. It is saved only if the form
  // compares with the name stored in the first round, not with the one from its opening.
  for (const typed of ['ใหม่', name]) {
    await type('createMultiChannel_name', typed);
    await press('createMultiChannel_next');
    await waitFor(() => expect(openScreens()).toContain('manageMultiChannel'));
    expect(channel().name).toBe(typed);
    await act(async () => goBack());
  }
});

test('choices that are saved again after a lost response exist once, with their latest names', async () => {
  await act(async () => openOption.open());
  await act(() => settled(backend, 20));
  const names = option().values.map(({name}) => name.primary);
  await press('editOption_addChoice');
  await type('editProperty_name', 'ใหม่');
  await press('editProperty_save');
  await renameChoice('ใหญ่');
  await loseResponse({operation: 'menuPropertyUpdate'}, openOption.save);
  // The lost response held the ids of the stored choices, and now these ids change as well, so the
  // form knows neither. Matching by id alone would store the choices twice.
  renewChoices();
  await renameChoice(names[0] ?? '');
  await press(openOption.save);
  expect([getState().customAlert.title, openScreens()]).toEqual([undefined, 'main home']);
  // Compares the whole list in order, so a duplicate, a missing choice or a first choice that kept
  // its temporary name would fail.
  expect(option().values.map(({name}) => name.primary)).toEqual([...names, 'ใหม่']);
});

test('saving an item that a colleague has deleted shows an alert, and does not create it again', async () => {
  const {id} = first(menu().items);
  await act(async () => itemCase.open());
  // The form must have loaded the item before it is deleted; otherwise the test would be about
  // opening a missing item.
  await screen.findByTestId('editMenu_name');
  menu().items.shift();
  await itemCase.edit();
  await press(itemCase.save);
  await waitFor(() => expect(getState().customAlert.title).toBe(t('error.gone.title')));
  // The form stays open, so what staff typed is still there, and the id must not be in the menu
  // again.
  expect([openScreens(), menu().items.some(item => item.id === id)]).toEqual([
    expect.stringContaining('editMenu'),
    false,
  ]);
});

test("after a refused save that staff gave up, the next save does not undo a colleague's change", async () => {
  await act(async () => itemCase.open());
  // Takes the name of the second item, so the save is refused as a duplicate and the price of 77
  // never reaches the server.
  await type('editMenu_name', menu().items[1]?.name.primary ?? '');
  await type('editMenu_onlinePrice', '77');
  await press(itemCase.save);
  expect(getState().customAlert.title).toBe(t('menu.editMenu.alertDuplicateMenu.title'));
  await act(async () => goBack());
  // Calls the handler of the alert's second button directly, because the alert is kept in the
  // store and this test renders no dialog to press.
  await act(async () => getState().customAlert.buttons?.[1]?.onPress?.());
  act(() => dispatch(actionsAlert.resetCustomAlert()));

  await act(async () => itemCase.open());
  // The colleague picks the very price from the refused save. If the app still remembered that
  // attempt, it could take 77 for its own and put the old price back when only the description was
  // edited.
  Object.assign(first(menu().items), {price: 77});
  await type('editMenu_description', 'เผ็ด');
  await press(itemCase.save);
  expect(first(menu().items)).toMatchObject({price: 77, description: {primary: 'เผ็ด'}});
});

/**
 * A form for a record that doesn't exist yet. The tests call fill to complete it and find the
 * result by name, since the id is unknown until the server has stored it.
 */
type NewRecordCase = {
  open: () => void;
  fill: () => Promise<void>;
  nameField: string;
  save: string;
  operation: string;
  /** Changes the input after the lost response. */
  correct: () => Promise<void>;
  records: () => {name: {primary: string}}[];
  /**
   * Checked with objectContaining, which is partial only at its top level. Nested objects need a
   * matcher of their own or all their fields.
   */
  expected: object;
  /** Creates another record with the same name. */
  createByColleague: () => void;
};

const newName = {primary: 'ใหม่', thai: '', english: ''};

const newRecords: Record<string, NewRecordCase> = {
  'a new item with a discount': {
    open: () => navigate('editMenu', {}),
    async fill() {
      await type('editMenu_name', 'ใหม่');
      await type('editMenu_onlinePrice', '120');
      // Picks two groups in the reverse of their order in the menu.
      for (const {id} of menu().groups.slice(1, 3).toReversed()) await press(`editMenu_group_${id}`);
      await type('editMenu_description', 'เผ็ด');
      await press('discount_add');
      await type('discount_percentage_field', '12');
    },
    nameField: 'editMenu_name',
    save: 'editMenu_save',
    operation: 'menuItemWithSelfMenuPromotionCreate',
    // Both parts of the input change, the price and the discount. The first save has already
    // stored a discount, so the second one has to remove it.
    async correct() {
      await type('editMenu_onlinePrice', '90');
      await press('discount_close');
    },
    // Discounts are kept apart from items, so they are joined here by item id to let one expected
    // object cover both.
    records: () => menu().items.map(item => ({...item, discounts: menu().discounts.filter(d => d.itemId === item.id)})),
    expected: {price: 90, discounts: []},
    createByColleague: () => menu().items.push({...first(menu().items), id: '1', name: newName}),
  },
  'a new group with selling hours': {
    open: () => navigate('editMenuGroup', {}),
    async fill() {
      await type('editMenuGroup_name', 'ใหม่');
      fireEvent(screen.getByTestId('editMenuGroup_limitTime'), 'valueChange', true);
      // The keys complete the test IDs of the two time fields. The hours run past midnight, from
      // 22:00 to 02:00, so the end is smaller than the start.
      for (const [end, time] of Object.entries({startTime: '22:00', endTime: '02:00'})) {
        await press(`editMenuGroup_${end}`);
        fireEvent.press(await screen.findByText(time));
      }
    },
    nameField: 'editMenuGroup_name',
    save: 'editMenuGroup_save',
    operation: 'menugroupCreate',
    correct: async () => void fireEvent(screen.getByTestId('editMenuGroup_limitTime'), 'valueChange', false),
    records: () => menu().groups,
    expected: {useSellingTime: false},
    createByColleague: () => menu().groups.push({...first(menu().groups), id: '1', name: newName}),
  },
  'a new option with choices': {
    open: () => navigate('editOption', {}),
    async fill() {
      await type('editOption_primaryName', 'ใหม่');
      for (const choice of ['เล็ก', 'กลาง']) {
        await press('editOption_addChoice');
        await type('editProperty_name', choice);
        await press('editProperty_save');
      }
    },
    nameField: 'editOption_primaryName',
    save: 'editOption_save',
    operation: 'menuPropertyCreate',
    // Renames a choice that the lost save has already stored. Two choices are expected, so the old
    // name must be replaced and not kept beside the new one.
    correct: () => renameChoice('ใหญ่'),
    records: () => menu().options,
    expected: {
      values: [
        expect.objectContaining({name: {primary: 'ใหญ่', thai: '', english: ''}}),
        expect.objectContaining({name: {primary: 'กลาง', thai: '', english: ''}}),
      ],
    },
    createByColleague: () => menu().options.push({...option(), id: '1', name: newName}),
  },
};

const findNamed = ({records}: NewRecordCase, name: string) => records().filter(record => record.name.primary === name);

describe.each(Object.entries(newRecords))('%s', (_, form) => {
  // Runs after the general setup and leaves the form filled in but not saved, so each test decides
  // what happens to the first save.
  beforeEach(async () => {
    await act(async () => form.open());
    await act(() => settled(backend, 20));
    await form.fill();
  });
  const saveAgain = async () => {
    await press(form.save);
    await act(() => settled(backend, 20));
    // Being back on the home screen without an alert is the sign that the form accepted the save
    // as done.
    expect([getState().customAlert.title, openScreens()]).toEqual([undefined, 'main home']);
  };

  it('is saved if the network sends the request twice and the server refuses the second one', async () => {
    // The first request may have only the hash of its query, and fail. Then the second one has the text.
    backend.fail({operation: form.operation, repeat: true, times: 2});
    await saveAgain();
    expect([findNamed(form, 'ใหม่').length, getState().errorPopup.apiError]).toEqual([1, undefined]);
  });

  it('exists once if staff save again after a lost response', async () => {
    // The search is no help: it doesn't find new items at once, and may be down.
    backend.fail({operation: 'getSearchMenuItems', status: 503, times: 9});
    await loseResponse({operation: form.operation}, form.save);
    const stored = findNamed(form, 'ใหม่');
    await saveAgain();
    // The length of 1 shows that the lost save did create the record. The second comparison shows
    // that saving again neither added one nor altered it.
    expect([stored.length, findNamed(form, 'ใหม่')]).toEqual([1, stored]);
  });

  it('can be corrected after a lost response', async () => {
    await loseResponse({operation: form.operation}, form.save);
    await form.correct();
    await saveAgain();
    // An array with one element, so it also fails if the correction created a second record
    // instead of changing the first.
    expect(findNamed(form, 'ใหม่')).toEqual([expect.objectContaining(form.expected)]);
  });

  // Guards against treating the second form as a retry of the first: the name is the same, but the
  // record is new. Renamed, it must be added, and the earlier record must keep its name.
  it('stays if the next new record is refused for the same name, and then saved with another name', async () => {
    await press(form.save);
    await act(async () => form.open());
    await act(() => settled(backend, 20));
    await form.fill();
    await press(form.save);
    act(() => dispatch(actionsErrorPopup.resetApiError()));
    await type(form.nameField, 'อีกอัน');
    await press(form.save);
    expect([findNamed(form, 'ใหม่').length, findNamed(form, 'อีกอัน').length]).toEqual([1, 1]);
  });

  it("does not change a colleague's record with the same name", async () => {
    backend.fail({operation: form.operation, drop: true});
    await press(form.save);
    act(() => dispatch(actionsErrorPopup.resetApiError()));
    form.createByColleague();
    // Taken before the second save and cloned, since the records may be live objects of the
    // backend. Its length of 1 shows that the dropped request stored nothing and the match is the
    // colleague's.
    const stored = structuredClone(findNamed(form, 'ใหม่'));
    await press(form.save);
    expect([stored.length, findNamed(form, 'ใหม่')]).toEqual([1, stored]);
    // The form must still be open: closing it would tell staff that their record was saved.
    expect(openScreens()).not.toBe('main home');
  });
});
