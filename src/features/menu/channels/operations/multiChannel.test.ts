/*
 * Runs the sales channel operations on the app's store against a test backend and checks the state
 * they leave. Each test starts over from the same situation. The first is one long sequence in
 * which a channel is created, renamed, filled and deleted, so its steps can't be reordered. The
 * second holds back an answer to let other operations overtake it. The table at the end checks the
 * mapping alone, without the store.
 */
import {store} from '@/app/store';
import {actionsMenu} from '@/shared/menu/operations/menu';
import {backend, runBackend} from '@/testing/backend';
import {startOverAt} from '@/testing/session';
import {sendDelayed} from '@/testing/waiting';
import {mapMenuOfMultiChannel} from '../channelItem';
import {actionsMultiChannel} from './multiChannel';

const SHOP = 1001;
const {dispatch, getState} = store;
const channels = () => getState().multiChannel.value?.items ?? [];
const toInput = (name: string) => ({restaurantId: SHOP, name, delivery: true, takeAway: true, userId: 101});

runBackend();
beforeEach(() => startOverAt(backend, {situation: 'quiet-morning', email: 'owner@example.com'}));

test('a sales channel can be created, renamed, filled with items and deleted', async () => {
  const {multiChannel: created} = await dispatch(actionsMultiChannel.multiChannelCreate(toInput('ตลาด')));
  // A new channel is in the store even before the list was loaded. The load that follows must not
  // list it twice.
  expect(getState().multiChannel.value).toEqual({items: [created]});
  await dispatch(actionsMultiChannel.getMultiChannel(SHOP));
  expect(channels()).toMatchObject([
    {type: 'ROAMLY'},
    {type: 'CUSTOM', numberOfItems: 3, menus: []},
    {id: created?.id},
  ]);

  const id = created?.id ?? '';
  const {id: photoId} = await dispatch(
    actionsMultiChannel.uploadImage('data:image/jpeg;base64,/9j/4AAQ', 'MULTI_CHANNEL'),
  );
  await dispatch(actionsMultiChannel.multiChannelUpdate(id, {...toInput('งานวัด'), photoId}));
  expect(channels()[2]).toMatchObject({name: 'งานวัด', image: {id: photoId}});

  const [group] = await dispatch(actionsMenu.getMenuGroup(SHOP));
  await dispatch(actionsMenu.getMenuItemByGroupId(SHOP, group?.id ?? ''));
  const [one, two] = getState().menu.value.items;
  const input = {channelId: id, restaurantId: SHOP, userId: 101};
  const setItems = (...items: [itemId: string | undefined, price: number][]) => {
    const menus = items.map(([itemId = '', price]) => ({id: itemId, price, active: true}));
    return dispatch(actionsMultiChannel.menuOfMultiChannelUpdate({...input, menus}));
  };
  // The price of 0 has to be kept as a price, not taken for a missing one.
  await setItems([one?.id, 70], [two?.id, 0]);
  const menus = [{channel: {channelPrice: 70}}, {channel: {channelPrice: 0}, menu: {name: two?.name}}];
  expect(channels()[2]).toMatchObject({numberOfItems: 2, menus});
  await expect(dispatch(actionsMultiChannel.getMultiChannelById(SHOP, id))).resolves.toMatchObject({menus});
  // The items sent replace the former ones: the first item is left out here and has to be gone.
  await setItems([two?.id, 5]);
  expect(channels()[2]?.menus).toMatchObject([{channel: {menuId: two?.id}, menu: {name: two?.name}}]);

  await dispatch(actionsMultiChannel.deleteMultiChannel(id));
  expect(channels()).toHaveLength(2);
  // The first channel is the one of type ROAMLY. Deleting it is refused, and the list must stay as
  // it was.
  await expect(dispatch(actionsMultiChannel.deleteMultiChannel(channels()[0]?.id ?? ''))).rejects.toBeDefined();
  expect(channels()).toHaveLength(2);
});

test('the next page of sales channels is added to the list once, below a channel that was created meanwhile', async () => {
  // With the two channels that the shop starts with, these make 32.
  for (let index = 0; index < 30; index++)
    await dispatch(actionsMultiChannel.multiChannelCreate(toInput(`ร้าน ${index}`)));
  await dispatch(actionsMultiChannel.getMultiChannel(SHOP));
  // The answer waits until `respondLate` is called, so the next steps run while the page is still
  // on its way.
  const respondLate = await sendDelayed(backend, 'getMultiChannel', () =>
    dispatch(actionsMultiChannel.loadMoreMultiChannel(SHOP)),
  );
  // Asks for the same page during the first request, which must not add it twice.
  await dispatch(actionsMultiChannel.loadMoreMultiChannel(SHOP));
  const {multiChannel: created} = await dispatch(actionsMultiChannel.multiChannelCreate(toInput('ใหม่')));
  await respondLate();
  // 32 channels and the one created meanwhile make 33, with the newest on top.
  expect([channels().length, channels()[0]?.id]).toEqual([33, created?.id]);
  await dispatch(actionsMultiChannel.loadMoreMultiChannel(SHOP));
  expect(channels()).toHaveLength(33);
});

const menuItem = {id: '1', name: {primary: 'ชา'}};
/**
 * `active` is false here, to differ from the true that a new item gets.
 */
const stored = (channelPrice?: number) => ({channel: {menuId: '1', channelPrice, active: false}, menu: menuItem});

// A stored price of 0 wins over 9, as does a store front price of 0, because `??` passes over null
// and undefined only. With a null store front price the delivery price of 9 is used, and without
// either the result is 0.
test.each([
  [{stored: stored(0), menuItem: {...menuItem, price: {exact: 9}}}, 0, false],
  [{stored: stored(), menuItem: {...menuItem, price: {exact: 9}}}, 9, false],
  [{menuItem: {...menuItem, offlinePrice: {exact: 0}, price: {exact: 9}}}, 0, true],
  [{menuItem: {...menuItem, offlinePrice: null, price: {exact: 9}}}, 9, true],
  [{menuItem}, 0, true],
])('mapMenuOfMultiChannel: the item %j costs %d', (known, channelPrice, active) => {
  expect(mapMenuOfMultiChannel(known)).toMatchObject({channel: {menuId: '1', channelPrice, active}, menu: menuItem});
});
