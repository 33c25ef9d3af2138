type Done = (error: null, answer?: unknown) => void;

class EmptyFile {
  exists = true;
  constructor(readonly uri: string) {}
  validatePath() {}
  write() {}
  listAsRecords() {
    return [];
  }
}

/** Native modules for the app's storage. `stored`: the values, also those of the secure storage. */
export function storage(stored: Record<string, string>) {
  const read = (key: string) => [key, stored[key] ?? null];
  return {
    ExpoSecureStore: {
      getValueWithKeyAsync: async (key: string) => stored[key] ?? null,
      setValueWithKeyAsync: async (value: string, key: string) => void (stored[key] = value),
    },
    FileSystem: {FileSystemDirectory: EmptyFile, FileSystemFile: EmptyFile, documentDirectory: 'file:///documents'},
    RNCAsyncStorage: {
      getAllKeys: (done: Done) => done(null, Object.keys(stored)),
      multiGet: (keys: string[], done: Done) => done(null, keys.map(read)),
      multiSet: (pairs: [string, string][], done: Done) => done(null, Object.assign(stored, Object.fromEntries(pairs))),
      multiRemove(keys: string[], done: Done) {
        for (const key of keys) delete stored[key];
        done(null);
      },
    },
  };
}
