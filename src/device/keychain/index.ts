import * as SecureStore from 'expo-secure-store';

import type {Keychain} from './types';

// A terminal fetches orders in the background right after a restart, before anybody unlocks it again.
const options = {keychainAccessible: SecureStore.AFTER_FIRST_UNLOCK};

export const keychain: Keychain = {
  get: key => SecureStore.getItemAsync(key, options),
  set: (key, value) => SecureStore.setItemAsync(key, value, options),
  remove: key => SecureStore.deleteItemAsync(key, options),
};
