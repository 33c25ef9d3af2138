import * as SecureStore from 'expo-secure-store';

import type {Keychain} from './types';

// Lets the app read its secrets while an iPhone is locked: it fetches orders in the background then.
const options = {keychainAccessible: SecureStore.AFTER_FIRST_UNLOCK};

export const keychain: Keychain = {
  get: key => SecureStore.getItemAsync(key, options),
  set: (key, value) => SecureStore.setItemAsync(key, value, options),
  remove: key => SecureStore.deleteItemAsync(key, options),
};
