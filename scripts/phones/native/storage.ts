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

/** What the app keeps from one start to the next. Its secrets have keys of their own. */
export function storage(kept: Record<string, string>) {
  const read = (key: string) => [key, kept[key] ?? null];
  return {
    ExpoSecureStore: {
      getValueWithKeyAsync: async (key: string) => kept[key] ?? null,
      setValueWithKeyAsync: async (value: string, key: string) => void (kept[key] = value),
    },
    FileSystem: {FileSystemDirectory: EmptyFile, FileSystemFile: EmptyFile, documentDirectory: 'file:///documents'},
    RNCAsyncStorage: {
      getAllKeys: (done: Done) => done(null, Object.keys(kept)),
      multiGet: (keys: string[], done: Done) => done(null, keys.map(read)),
      multiSet: (pairs: [string, string][], done: Done) => done(null, Object.assign(kept, Object.fromEntries(pairs))),
      multiRemove(keys: string[], done: Done) {
        for (const key of keys) delete kept[key];
        done(null);
      },
    },
  };
}
