import type {Keychain} from './types';

// Browsers have no keychain. The session storage ends with the tab, so nobody stays signed in on a shared computer.
const name = (key: string) => `keychain/${key}`;

export const keychain: Keychain = {
  get: async key => sessionStorage.getItem(name(key)),
  set: async (key, value) => sessionStorage.setItem(name(key), value),
  remove: async key => sessionStorage.removeItem(name(key)),
};
