/*
 * Checks that an update built by `mapUpdateMenuItemInput` loses nothing. The first half sends one
 * through the store to the test backend and compares the stored item; the second only looks at the
 * returned input.
 */
import {store} from '@/app/store';
import {actionsMenu} from '@/shared/menu/operations/menu';
import {backend, runBackend} from '@/testing/backend';
import {startOverAt} from '@/testing/session';

import {mapUpdateMenuItemInput} from './itemUpdate';

const {dispatch} = store;

runBackend();

test('an update with a new photo keeps all other values of the item', async () => {
  await startOverAt(backend, {situation: 'quiet-morning', email: 'owner@example.com'});
  const [held, other] = backend.world.menus.get(1001)?.items ?? [];
  // Written into the backend's own item, so the app loads these values. Several differ from the
  // mapper's fallbacks, such as `nonVat`, so a field that isn't copied would show up.
  Object.assign(held ?? {}, {
    price: 60,
    selfPickupPrice: 55,
    offlinePrice: 0,
    offlineAvailable: false,
    nonVat: true,
    hideFromKelvra: true,
    menuStatus: 'SUSPENDED',
    unit: {unitId: '2', unitCount: 6, unitSize: 330},
  });
  // A copy, since the update may change the held object itself.
  const before = structuredClone(held);
  const menuId = held?.id ?? '';
  const menuItem = await dispatch(actionsMenu.getSingleMenuItemById(menuId, 1001));
  const requireData = {userId: 101, businessId: 1001, menuId};
  const newMenuItem = {photoId: other?.image?.id};
  await dispatch(actionsMenu.updateMenu(mapUpdateMenuItemInput({requireData, menuItem, newMenuItem})));
  expect(backend.world.menus.get(1001)?.items[0]).toEqual({...before, image: other?.image});

  // False, zero and empty values must win over the item's own, and an empty channel list must not
  // fall back to the item's channels.
  const change = {recommended: false, price: 0, name: {primary: ''}};
  expect(mapUpdateMenuItemInput({requireData, menuItem, newMenuItem: change, newChannels: []})).toMatchObject({
    menu: {recommended: false, price: 0, name: {primary: '', thai: before?.name.thai}, propertyIds: {length: 2}},
    channels: [],
  });
});
