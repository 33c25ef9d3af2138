import type {Keychain} from './types';

// A browser has no keychain. The session ends with the tab, so a shared computer keeps nobody signed in.
const name = (key: string) => `keychain/${key}`;

export const keychain: Keychain = {
  get: async key => sessionStorage.getItem(name(key)),
  set: async (key, value) => sessionStorage.setItem(name(key), value),
  remove: async key => sessionStorage.removeItem(name(key)),
};
