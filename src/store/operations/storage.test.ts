/*
 * Runs the settings thunks and the helpers `saveStorage` and `getStorage` against the real store
 * and `stored`, the in-memory content of the device storage. A `RESET` without clearing `stored`
 * plays the part of an app restart: the store forgets its settings, and `getStorageValues` has to
 * bring them back from the device.
 */
import {store} from '@/app/store';
import {storage} from '@/device/storage';
import {stored} from '@/device/storage/index.memory';
import {getStorage, saveStorage} from '../deviceStorage';
import {areSettingsRead} from '../state/storage';
import {storageState} from '../storageState';
import {actionsStorage} from './storage';

const settings = () => store.getState().storage;
const {dispatch} = store;

beforeEach(() => {
  stored.clear();
  dispatch({type: 'RESET'});
});
// Without this, the rejecting spies on `storage` would also break the tests that run after the one
// that sets them.
afterEach(() => jest.restoreAllMocks());

test('A new installation has the default settings, before and after the settings are read', async () => {
  // The values are equal before and after the read, so only `areSettingsRead` can tell the two
  // states apart.
  expect([areSettingsRead(store.getState()), settings()]).toEqual([false, storageState]);
  await dispatch(actionsStorage.getStorageValues());
  expect([areSettingsRead(store.getState()), settings()]).toEqual([true, storageState]);
});

test('Settings come back after a restart', async () => {
  await dispatch(actionsStorage.set('tooltip_email', 'YES'));
  await dispatch(actionsStorage.set('popup_start_gp', {7: false}));
  await dispatch(actionsStorage.set('lastDoNotShowReadyToPickupConfirmationTime', '2025-01-01'));
  // `set` stores JSON, so the quotes belong to the stored text.
  expect(stored.get('tooltip_email')).toBe('"YES"');
  expect(settings().lastDoNotShowReadyToPickupConfirmationTime).toBe('2025-01-01');
  // Written past `set`: a text that isn't JSON comes back as it is, while the text 'null' comes
  // back as the value null.
  stored.set('restaurantLogoFilename', 'logo_17.jpeg');
  stored.set('newDesignPopup', 'null');

  dispatch({type: 'RESET'});
  await dispatch(actionsStorage.getStorageValues());
  // `lastDoNotShowReadyToPickupConfirmationTime` isn't expected here, though it was set: only keys
  // that `storageState` has are read from the device.
  expect(settings()).toEqual({
    ...storageState,
    tooltip_email: 'YES',
    popup_start_gp: {7: false},
    restaurantLogoFilename: 'logo_17.jpeg',
    newDesignPopup: null,
  });

  await dispatch(actionsStorage.remove('tooltip_email'));
  expect(settings().tooltip_email).toBeNull();
  expect(stored.has('tooltip_email')).toBe(false);
});

test('A setting gets its default value if its stored record or list is damaged', async () => {
  // Each record is damaged in its own way: a record in place of a list, JSON that is cut off, a
  // bare number, and null, which `typeof` also calls an object.
  stored.set('newBadgeIds', '{"0":"a"}');
  stored.set('holidayKey', '{"songkran":{"7":fal');
  stored.set('insightAlert', '7');
  stored.set('popup_start_gp', 'null');
  await dispatch(actionsStorage.getStorageValues());
  expect(settings()).toEqual(storageState);
});

test('A failed write keeps the old value and throws, and a failed read returns the defaults', async () => {
  await dispatch(actionsStorage.set('popup_start_gp', {7: false}));
  jest.spyOn(storage, 'setItem').mockRejectedValue(new Error('full'));
  jest.spyOn(storage, 'getItem').mockRejectedValue(new Error('broken'));
  // `set` writes to the device first and dispatches afterwards, so a rejected write never reaches
  // the store.
  await expect(dispatch(actionsStorage.set('popup_start_gp', {}))).rejects.toThrow('full');
  expect(settings().popup_start_gp).toEqual({7: false});
  await expect(saveStorage('client_id', 'a')).rejects.toThrow('full');

  // A failed read replaces the whole slice with the defaults, so even `{7: false}` is gone from
  // the store.
  await dispatch(actionsStorage.getStorageValues());
  expect(settings()).toEqual(storageState);
  await expect(getStorage('client_id', 'none')).resolves.toBe('none');
});

test('saveStorage stores a text as it is, and any other value as JSON', async () => {
  await saveStorage('client_id', 'a-b');
  await saveStorage('createdOrderIds', ['1']);
  // No quotes here, unlike the '"YES"' that `actionsStorage.set` writes for a text.
  expect(stored.get('client_id')).toBe('a-b');
  await expect(getStorage('client_id')).resolves.toBe('a-b');
  await expect(getStorage('createdOrderIds', [])).resolves.toEqual(['1']);
  await expect(getStorage('endpoint', 'default')).resolves.toBe('default');
});
