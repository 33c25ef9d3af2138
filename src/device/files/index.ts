import {FilePath} from '@react-native-firebase/app';
import {Directory, File, Paths} from 'expo-file-system';

import type {Files} from './types';

const withSlash = (address: string) => (address.endsWith('/') ? address : `${address}/`);
const documents = withSlash(Paths.document.uri);

// Only Android has this folder. Reading the constant creates the folder, so the app doesn't have to.
const externalFolder = FilePath.EXTERNAL_DIRECTORY;

/** Returns the file. In Android's external storage, writing to a missing file fails: only the folder can create it. */
function findOrCreate(path: string) {
  const file = new File(path);
  return file.exists ? file : file.parentDirectory.createFile(file.name, null);
}

export const files: Files = {
  documents,
  external: externalFolder ? `file://${externalFolder}/` : documents,
  makeFolder: async folder => {
    const directory = new Directory(folder);
    if (!directory.exists) directory.parentDirectory.createDirectory(directory.name);
  },
  list: async folder => {
    const directory = new Directory(folder);
    return directory.exists ? directory.list().flatMap(entry => (entry instanceof File ? [entry.name] : [])) : [];
  },
  read: async path => {
    const file = new File(path);
    return file.exists ? file.text() : null;
  },
  write: async (path, text) => findOrCreate(path).write(text),
  append: async (path, text) => findOrCreate(path).write(text, {append: true}),
  remove: async path => {
    const file = new File(path);
    if (file.exists) file.delete();
  },
  exists: async path => new File(path).exists,
  // On Android, the size of a missing file is null, although the package's types say otherwise.
  size: async path => new File(path).size || 0,
  readBase64: async path => {
    const file = new File(path);
    return file.exists ? file.base64() : null;
  },
  copy: async (from, to) => {
    await new File(from.includes('://') ? from : `file://${from}`).copy(new File(to), {overwrite: true});
  },
};
