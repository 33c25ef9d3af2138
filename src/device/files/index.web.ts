import {createStore, del, get, keys, set, update} from 'idb-keyval';

import type {Files} from './types';

// The browser's own database, one entry a file.
const database = createStore('files', 'files');

export const files: Files = {
  documents: 'file:///documents/',
  external: 'file:///documents/',
  makeFolder: async () => {},
  list: async folder => {
    const paths = await keys<string>(database);
    return paths
      .filter(path => path.startsWith(folder))
      .map(path => path.slice(folder.length))
      .filter(name => !name.includes('/'));
  },
  read: async path => (await get<string>(path, database)) ?? null,
  write: (path, text) => set(path, text, database),
  append: (path, text) => update<string>(path, (before = '') => before + text, database),
  remove: path => del(path, database),
};
