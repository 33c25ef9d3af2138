/*
 * Keeps files as strings in IndexedDB, with the path as the key: texts as they are, fetched binary
 * files as data URLs. Folders are only the beginnings of keys. Binary content comes in through
 * `copy`, and `readBase64` later takes the Base64 part out of it.
 */
import {createStore, del, get, keys, set, update} from 'idb-keyval';

import type {Files} from './types';

// The browser's IndexedDB, with an entry for each file.
const database = createStore('files', 'files');

/** Returns a binary file as a data URL, the form in which binary files are stored here. */
async function fetchDataUrl(address: string): Promise<string> {
  const blob = await (await fetch(address)).blob();
  return new Promise((resolve, reject) => {
    const reader = new FileReader();
    reader.onload = () => resolve(String(reader.result));
    reader.onerror = () => reject(reader.error);
    reader.readAsDataURL(blob);
  });
}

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
  // `update` reads and writes in one transaction, so overlapping appends don't lose text. A
  // missing file starts empty.
  append: (path, text) => update<string>(path, (before = '') => before + text, database),
  remove: path => del(path, database),
  exists: async path => (await get<string>(path, database)) !== undefined,
  size: async path => new Blob([(await get<string>(path, database)) ?? '']).size,
  readBase64: async path => {
    const content = await get<string>(path, database);
    // `data:image/png;base64,AAAA` gives `AAAA`. A text without the marker gives null, as a
    // missing file does.
    return content?.split(';base64,')[1] ?? null;
  },
  // A source that isn't stored here, such as a picked picture, is fetched by its address.
  copy: async (from, to) => set(to, (await get<string>(from, database)) ?? (await fetchDataUrl(from)), database),
};
