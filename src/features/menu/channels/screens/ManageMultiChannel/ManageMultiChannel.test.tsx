/*
 * Runs the channel screens together against a simulated backend: the list, the form for name and
 * photo, the item picker and the price form. Each test starts from the same situation with the
 * list open, works through test IDs, and then compares the backend's records or the open screens.
 * Several tests make a request fail or lose its response, to show that saving again neither
 * duplicates a channel nor drops what staff entered.
 */
import {act, fireEvent, screen, waitFor} from '@testing-library/react-native';
import {store} from '@/app/store';
import {goBack, navigate, openRoute} from '@/base/navigate';
import SelectMultipleMenu from '@/features/menu/list/screens/SelectMultipleMenu/SelectMultipleMenu';
import {backend, runBackend} from '@/testing/backend';
import {blank, openScreens, renderNavigation} from '@/testing/navigation';
import {startOverAt} from '@/testing/session';
import {settled} from '@/testing/waiting';
import {imagePicker} from '@/ui/photos/pickPhoto';
import CreateMultiChannel from '../CreateMultiChannel/CreateMultiChannel';
import MultiChannel from '../MultiChannel/MultiChannel';
import ManageMultiChannel from './ManageMultiChannel';

// No real picker opens. A test that needs a photo sets the result before it presses the photo
// button.
jest.mock('@/ui/photos/pickPhoto', () => ({imagePicker: jest.fn()}));

runBackend();

// The session and the backend start over before the screens render, so no test sees the channels
// or input of an earlier one.
beforeEach(async () => {
  await startOverAt(backend, {situation: 'quiet-morning', email: 'owner@example.com'});
  renderNavigation({
    home: blank,
    multiChannel: MultiChannel,
    createMultiChannel: CreateMultiChannel,
    selectMultipleMenu: SelectMultipleMenu,
    manageMultiChannel: ManageMultiChannel,
  });
  await act(async () => navigate('multiChannel'));
});

/**
 * Looks the menu up at each call, so an expectation after a save sees the current records.
 */
const menu = () => backend.world.menus.get(1001) ?? {channels: [], groups: []};
const channelCalled = (name: string) => menu().channels.find(channel => channel.name === name);
/**
 * Waits for the element first, then for the backend to settle, so the next line can check the
 * result of the press.
 */
const press = async (testID: string) => {
  fireEvent.press(await screen.findByTestId(testID));
  await act(() => settled(backend, 50));
};
const type = (testID: string, text: string) => fireEvent.changeText(screen.getByTestId(testID), text);
/**
 * Compares the whole stack, so a form that is still open above the list fails the test.
 */
const waitForList = () => waitFor(() => expect(openScreens()).toBe('main home multiChannel'));

test('a new channel is created once, even if saving its items fails at first', async () => {
  await act(async () => navigate('createMultiChannel', {}));
  // The name is still empty, so the picker must not open.
  await press('createMultiChannel_next');
  expect(openScreens()).not.toContain('selectMultipleMenu');
  type('createMultiChannel_name', 'งานวัด');
  jest.mocked(imagePicker).mockResolvedValue('data:image/jpeg;base64,/9j/4AAQ');
  await press('createMultiChannel_photo');
  await press('createMultiChannel_next');
  // Nothing is selected yet, so the picker must not go on to the prices.
  await press('selectMultipleMenu_save');
  expect(openScreens()).not.toContain('manageMultiChannel');

  const [group] = menu().groups;
  const [first, second] = group?.itemIds ?? [];
  await press(`menuGroup_${group?.id}`);
  // The second item is picked before the first on purpose: the saved prices must follow the order
  // of selection, not that of the group.
  await press(`selectMultipleMenu_item${second}`);
  await press(`selectMultipleMenu_item${first}`);
  await press('selectMultipleMenu_save');
  type(`manageMultiChannel_price${second}`, '12.5');

  // Creating the channel works, but saving its items doesn't. The channel then exists without
  // prices, and the next save has to fill it instead of creating another.
  backend.fail({operation: 'menuOfMultiChannelUpdate', status: 500});
  await press('manageMultiChannel_save');
  expect(channelCalled('งานวัด')?.prices).toEqual([]);
  await press('manageMultiChannel_save');
  await waitForList();
  // `toMatchObject` also compares the length of an array, so a second channel with this name would
  // fail here.
  expect(menu().channels.filter(({name}) => name === 'งานวัด')).toMatchObject([{image: {id: expect.anything()}}]);
  expect(channelCalled('งานวัด')?.prices).toMatchObject([{itemId: second, price: 12.5}, {itemId: first}]);
});

// The client can't tell whether the server has carried out the request, so saving again must find
// the channel if it is there.
describe('a new channel whose response was lost', () => {
  // Stops at the price form with one item picked, and leaves the saving to the test.
  const createChannel = async (name: string) => {
    await act(async () => navigate('createMultiChannel', {}));
    type('createMultiChannel_name', name);
    const [group] = menu().groups;
    await press('createMultiChannel_next');
    await press(`menuGroup_${group?.id}`);
    await press(`selectMultipleMenu_item${group?.itemIds[0]}`);
    await press('selectMultipleMenu_save');
  };
  /** The picker still has the items selected. */
  const rename = async (name: string) => {
    // Pressing the name goes back to the form that is still open below, so the way forward leads
    // through the picker again.
    await press('manageMultiChannel_name');
    type('createMultiChannel_name', name);
    await press('createMultiChannel_next');
    await press('selectMultipleMenu_save');
  };

  // The columns are the title, the operation whose response is lost, and the new name. With
  // undefined, staff save again without renaming.
  test.each([
    ['is created once if staff save again', 'multiChannelCreate', undefined],
    ['gets the name that was entered last', 'multiChannelCreate', 'งานบุญ'],
    ['is created once if only the response about its items was lost', 'menuOfMultiChannelUpdate', 'งานบุญ'],
  ])('%s', async (_, operation, renamed) => {
    // The new channel comes after the existing ones. With 3 of them, `slice(3)` must hold exactly
    // one record.
    const others = menu().channels.length;
    await createChannel('งานวัด');
    backend.fail({operation, lose: true});
    await press('manageMultiChannel_save');
    if (renamed) await rename(renamed);
    await press('manageMultiChannel_save');
    await waitForList();
    expect(menu().channels.slice(others)).toMatchObject([{name: renamed ?? 'งานวัด', prices: [{}]}]);
  });

  test("does not change a colleague's channel with the same name", async () => {
    const colleagues = channelCalled('ตลาดนัดวันศุกร์');
    // Needs a copy: `colleagues` is the backend's own record, so a wrong change would alter both
    // sides of the comparison.
    const before = structuredClone(colleagues);
    await createChannel('ตลาดนัดวันศุกร์');
    backend.fail({operation: 'multiChannelCreate', drop: true});
    await press('manageMultiChannel_save');
    await press('manageMultiChannel_save');
    await waitForList();
    // Both channels must exist at the end. A channel that merely has the same name mustn't be
    // taken for the one whose creation failed.
    expect(menu().channels.filter(({name}) => name === 'ตลาดนัดวันศุกร์')).toMatchObject([before, {prices: [{}]}]);
  });
});

test('a channel keeps its items if they failed to load; it can be renamed, get other items, and be deleted', async () => {
  const channel = channelCalled('ตลาดนัดวันศุกร์');
  const before = channel?.prices ?? [];
  backend.fail({operation: 'getMultiChannelById', status: 500});
  await press(`multiChannel_${channel?.id}`);
  // The items haven't loaded, so the picker must not open, and the save button loads them again
  // instead of saving. If it saved, the empty list could replace the prices on the server.
  await press('manageMultiChannel_pick');
  await press('manageMultiChannel_save');
  expect([openScreens(), channel?.prices]).toEqual(['main home multiChannel manageMultiChannel', before]);

  await press('manageMultiChannel_name');
  type('createMultiChannel_name', 'วันเสาร์');
  await press('createMultiChannel_next');
  // The new name of an existing channel is saved by its own form, before the price form is saved.
  // `channel` is the backend's record, so it shows the change.
  expect(channel?.name).toBe('วันเสาร์');

  const [kept, dropped, ...others] = before.map(({itemId}) => itemId);
  type(`manageMultiChannel_price${kept}`, '7');
  const group = menu().groups.find(({itemIds}) => itemIds.includes(dropped ?? ''));
  await press('manageMultiChannel_pick');
  await press(`menuGroup_${group?.id}`);
  // The item is already selected in the picker, so this press removes it.
  await press(`selectMultipleMenu_item${dropped}`);
  await press('selectMultipleMenu_save');
  await press('manageMultiChannel_save');
  await waitForList();
  // The items that stay keep their order, and the price typed before the visit to the picker is
  // still sent.
  expect(channel?.prices.map(({itemId}) => itemId)).toEqual([kept, ...others]);
  expect(channel?.prices[0]?.price).toBe(7);

  await press(`multiChannel_${channel?.id}`);
  await press('manageMultiChannel_delete');
  // The button at index 1 of the alert is the one that deletes; index 0 cancels.
  await act(async () => store.getState().customAlert.buttons?.[1]?.onPress?.());
  await waitForList();
  expect(channelCalled('วันเสาร์')).toBeUndefined();
  expect(screen.queryByTestId(`multiChannel_${channel?.id}`)).toBeNull();
});

test('an item that is removed and added again gets its price back', async () => {
  const channel = channelCalled('ตลาดนัดวันศุกร์');
  const [{itemId} = {itemId: ''}] = channel?.prices ?? [];
  await press(`multiChannel_${channel?.id}`);
  type(`manageMultiChannel_price${itemId}`, '333');
  const group = menu().groups.find(({itemIds}) => itemIds.includes(itemId));
  // The first round removes the item and the second adds it again. Nothing is saved in between, so
  // the typed 333 must be remembered by the form.
  for (const isThere of [false, true]) {
    await press('manageMultiChannel_pick');
    await press(`menuGroup_${group?.id}`);
    await press(`selectMultipleMenu_item${itemId}`);
    await press('selectMultipleMenu_save');
    expect(screen.queryByTestId(`manageMultiChannel_price${itemId}`) !== null).toBe(isThere);
  }
  await press('manageMultiChannel_save');
  await waitForList();
  expect(channel?.prices.find(price => price.itemId === itemId)?.price).toBe(333);
});

test('a channel without items closes without asking', async () => {
  const [channel] = menu().channels;
  // Empties the record before the screen opens, so the form loads an empty list. That must not
  // count as unsaved input.
  if (channel) channel.prices = [];
  await press(`multiChannel_${channel?.id}`);
  expect(openScreens()).toContain('manageMultiChannel');
  await act(async () => goBack());
  await waitForList();
});

test('the form asks before a typed price is lost, but not if the old price is back', async () => {
  const channel = channelCalled('ตลาดนัดวันศุกร์');
  const [{itemId, price} = {itemId: '', price: 0}] = channel?.prices ?? [];
  await press(`multiChannel_${channel?.id}`);
  type(`manageMultiChannel_price${itemId}`, '7');
  await act(async () => goBack());
  expect(openScreens()).toContain('manageMultiChannel');
  // Typing the stored price again makes the form equal to what was loaded, so going back needs no
  // question.
  type(`manageMultiChannel_price${itemId}`, String(price));
  await act(async () => goBack());
  await waitForList();
});

test('the form asks before the typed name of a new channel is lost', async () => {
  await act(async () => navigate('createMultiChannel', {}));
  type('createMultiChannel_name', 'งานวัด');
  await act(async () => goBack());
  expect(openScreens()).toContain('createMultiChannel');
  // The button at index 1 discards the name and lets the form close.
  await act(async () => store.getState().customAlert.buttons?.[1]?.onPress?.());
  await waitForList();
});

test('the form of a channel whose items failed to save asks before another photo is lost', async () => {
  const pickPhoto = async (uri: string) => {
    // Holds for one call only, so each pick gets its own photo.
    jest.mocked(imagePicker).mockResolvedValueOnce(uri);
    await press('createMultiChannel_photo');
  };
  await act(async () => navigate('createMultiChannel', {}));
  type('createMultiChannel_name', 'งานวัด');
  await pickPhoto('data:image/jpeg;base64,/9j/4AAQ');
  await press('createMultiChannel_next');
  const [group] = menu().groups;
  await press(`menuGroup_${group?.id}`);
  await press(`selectMultipleMenu_item${group?.itemIds[0]}`);
  await press('selectMultipleMenu_save');
  // The channel is created with its name and first photo; only its items fail. From then on the
  // form has to compare with that photo.
  backend.fail({operation: 'menuOfMultiChannelUpdate', status: 500});
  await press('manageMultiChannel_save');

  await press('manageMultiChannel_name');
  await pickPhoto('data:image/jpeg;base64,/9j/4BBQ');
  await act(async () => goBack());
  expect(openScreens()).toContain('createMultiChannel');
  // Picking the photo that was saved undoes the change, so this time the form closes without
  // asking.
  await pickPhoto('data:image/jpeg;base64,/9j/4AAQ');
  await act(async () => goBack());
  await waitForList();
});

// Neither a channel nor a pending one is given, so there is nothing to show and the screen
// redirects.
test('a deep link without a channel opens the list of channels', async () => {
  await act(async () => openRoute('manageMultiChannel', {}));
  await waitFor(() => expect(openScreens()).toBe('main home multiChannel'));
});
