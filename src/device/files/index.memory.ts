/*
 * Keeps files in a map from address to text. Folders exist only as the beginnings of addresses, so
 * `makeFolder` has nothing to do.
 */
import type {Files} from './types';

/** The contents of all files, by address. */
export const written = new Map<string, string>();

export const files: Files = {
  documents: 'file:///documents/',
  external: 'file:///external/',
  makeFolder: async () => {},
  list: async folder =>
    [...written.keys()]
      .filter(path => path.startsWith(folder))
      .map(path => path.slice(folder.length))
      .filter(name => !name.includes('/')),
  read: async path => written.get(path) ?? null,
  write: async (path, text) => void written.set(path, text),
  append: async (path, text) => void written.set(path, (written.get(path) ?? '') + text),
  remove: async path => void written.delete(path),
  exists: async path => written.has(path),
  // Counts UTF-8 bytes, not characters: "é" has size 2.
  size: async path => new Blob([written.get(path) ?? '']).size,
  readBase64: async path => (written.has(path) ? btoa(written.get(path) ?? '') : null),
  copy: async (from, to) => {
    const content = written.get(from);
    if (content === undefined) throw new Error(`No file ${from}`);
    written.set(to, content);
  },
};
