/*
 * Checks that the native `files` can write a log to Android's external storage. The fake classes
 * share `stored`, where at first only the outer folder exists, and they refuse to write to a
 * missing entry. So the test passes only if each folder and file is created through its parent.
 */
import type {Files} from './types';

/** Android's external storage: the contents of its files, by address; null for a folder. */
const stored = new Map<string, string | null>([['file:///outer/files/', null]]);

class Entry {
  constructor(readonly uri: string) {}
  get name() {
    return this.uri.split('/').filter(Boolean).at(-1) ?? '';
  }
  get exists() {
    return stored.has(this.uri);
  }
  get parentDirectory() {
    return new Directory(this.uri.replace(/[^/]+\/?$/, ''));
  }
  /** Android denies access to a file or folder that doesn't exist. */
  protected check() {
    if (!this.exists) throw new Error(`Missing permission for ${this.uri}`);
  }
}

class File extends Entry {
  get size() {
    // An empty file has size 0, a missing one null, as on Android.
    return stored.get(this.uri)?.length ?? null;
  }
  async text() {
    return stored.get(this.uri);
  }
  write(text: string, {append = false} = {}) {
    this.check();
    stored.set(this.uri, (append ? stored.get(this.uri) : '') + text);
  }
}

class Directory extends Entry {
  /**
   * A missing folder can't create itself: the check throws before anything is stored.
   */
  create() {
    this.check();
  }
  createDirectory(name: string) {
    this.check();
    stored.set(`${this.uri}${name}/`, null);
  }
  createFile(name: string) {
    this.check();
    stored.set(this.uri + name, '');
    return new File(this.uri + name);
  }
}

const mockFileSystem = {File, Directory, Paths: {document: {uri: 'file:///documents/'}}};
jest.mock('expo-file-system', () => mockFileSystem);
jest.mock('@react-native-firebase/app', () => ({FilePath: {EXTERNAL_DIRECTORY: '/outer/files'}}));

it('a log can be written to the external storage, which service staff read over a cable', async () => {
  // The module reads its folders while it loads, so it is loaded here, after the mocked values are
  // set.
  const {files}: {files: Files} = jest.requireActual('./index.ts');
  const folder = `${files.external}log/`;
  const file = `${folder}20261223.log`;
  // The fake returns null for the missing file, which `size` must turn into 0.
  expect(await files.size(file)).toBe(0);
  await files.makeFolder(folder);
  await files.append(file, 'one,');
  await files.append(file, 'two,');
  expect(await files.read(file)).toBe('one,two,');
  // Without `append`, a write replaces both earlier parts.
  await files.write(file, 'all');
  expect(await files.read(file)).toBe('all');
});
