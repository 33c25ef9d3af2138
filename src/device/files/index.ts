import {Directory, File, Paths} from 'expo-file-system';
import {Platform} from 'react-native';

import {facts} from '../facts';
import type {Files} from './types';

const withSlash = (address: string) => (address.endsWith('/') ? address : `${address}/`);
const documents = withSlash(Paths.document.uri);

export const files: Files = {
  documents,
  external: Platform.OS === 'android' ? `file:///storage/emulated/0/Android/data/${facts.appId}/files/` : documents,
  makeFolder: async folder => new Directory(folder).create({intermediates: true, idempotent: true}),
  list: async folder => {
    const directory = new Directory(folder);
    return directory.exists ? directory.list().flatMap(entry => (entry instanceof File ? [entry.name] : [])) : [];
  },
  read: async path => {
    const file = new File(path);
    return file.exists ? file.text() : null;
  },
  write: async (path, text) => new File(path).write(text),
  append: async (path, text) => new File(path).write(text, {append: true}),
  remove: async path => {
    const file = new File(path);
    if (file.exists) file.delete();
  },
  exists: async path => new File(path).exists,
  size: async path => new File(path).size,
  readBase64: async path => {
    const file = new File(path);
    return file.exists ? file.base64() : null;
  },
  copy: async (from, to) => {
    await new File(from.includes('://') ? from : `file://${from}`).copy(new File(to), {overwrite: true});
  },
};
