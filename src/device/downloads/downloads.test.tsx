/*
 * Tests the native `saveFile` against a fake file system, which keeps contents by address in
 * `stored`. `save` sets the system and the permission, loads the module afresh, and returns its
 * result with what the share sheet received. The tests then compare the names and contents that
 * are left.
 */
import type {PermissionStatus} from '../permissions/types';
import type {SavedFile} from './types';

/** The files on the device, by address. Null: a file of another app, which this app can't see. */
const stored = new Map<string, string | null>();

class File {
  readonly uri: string;
  constructor(
    folder: Directory,
    readonly name: string,
  ) {
    this.uri = folder.uri + name;
  }
  get exists() {
    // An entry with null counts as missing here, though `write` fails on it. That is how a file of
    // another app behaves.
    return typeof stored.get(this.uri) === 'string';
  }
  write(text: string) {
    if (stored.get(this.uri) === null) throw new Error(`Missing permission for ${this.uri}`);
    stored.set(this.uri, text);
  }
  delete() {
    stored.delete(this.uri);
  }
}

class Directory {
  constructor(readonly uri: string) {}
  /**
   * Adds no entry yet: the file appears in `stored` only when `write` succeeds.
   */
  createFile(name: string) {
    return new File(this, name);
  }
}

const mockPlatform = {OS: 'android', Version: 34};
// Jest moves this call above the imports. The factory may use the constant because its name starts
// with `mock`.
jest.mock('react-native', () => ({Platform: mockPlatform}));
const mockFileSystem = {File, Directory, Paths: {document: new Directory('file:///documents/')}};
jest.mock('expo-file-system', () => mockFileSystem);

/** Saves a file on a device with this system and permission. Returns the result, and what the share sheet received. */
async function save(file: Partial<SavedFile>, device: {OS?: string; Version?: number; photos?: PermissionStatus} = {}) {
  Object.assign(mockPlatform, {OS: 'android', Version: 34}, device);
  // The module chooses its function for the system while it loads, so a new `OS` takes effect only
  // in a fresh copy.
  jest.resetModules();
  // This must follow the reset: an earlier answer would be set on a copy that the fresh module
  // doesn't use.
  require('../permissions/index.memory').answers.photos = device.photos;
  const isSaved: boolean = await jest
    .requireActual('./index.ts')
    .saveFile({name: 'report.pdf', data: 'AAAA', type: 'application/pdf', ...file});
  return {isSaved, shared: require('../sharing/index.memory').shared};
}

const names = () => [...stored.keys()].map(address => address.split('/').at(-1));

beforeEach(() => stored.clear());

it.each([
  {name: 'report.pdf', taken: ['report.pdf', 'report(1).pdf'], expected: 'report(2).pdf'},
  {name: 'a.b.pdf', taken: ['a.b.pdf'], expected: 'a(1).b.pdf'},
  {name: 'report', taken: ['report'], expected: 'report(1)'},
  {name: '../../secret/report.pdf', taken: [], expected: 'report.pdf'},
])('a file "$name" is saved as "$expected"', async ({name, taken, expected}) => {
  for (const other of taken) stored.set(`file:///external/Download/${other}`, 'other');
  expect(await save({name, data: 'data:application/pdf;base64,AAAA'})).toMatchObject({isSaved: true});
  // A map keeps the order of insertion, so the new file comes last.
  expect(names()).toEqual([...taken, expected]);
  expect([...stored.values()].at(-1)).toBe('AAAA');
});

it('a saved file does not replace a file of another app', async () => {
  // `report.pdf` looks free but its write throws, so the next try stores `report(1).pdf`. The null
  // entry must stay.
  stored.set('file:///external/Download/report.pdf', null);
  await save({});
  expect([...stored.values()]).toEqual([null, 'AAAA']);
});

it('saving fails on an older Android without the permission', async () => {
  await expect(save({}, {Version: 32, photos: 'denied'})).rejects.toMatchObject({access: 'photos'});
  expect(names()).toEqual([]);
});

it('on iOS a file goes to the share sheet, and its temporary copy is deleted', async () => {
  stored.set('file:///documents/printer.jpeg', 'logo');
  const {isSaved, shared} = await save({name: 'printer.jpeg', type: 'image/jpeg'}, {OS: 'ios'});
  expect(isSaved).toBe(true);
  // The logo already has the name, so the copy gets number 1. After sharing, only the logo is
  // left.
  expect(shared).toEqual([{file: 'file:///documents/printer(1).jpeg', type: 'image/jpeg'}]);
  expect([...stored]).toEqual([['file:///documents/printer.jpeg', 'logo']]);
});
