// What Safari 16 and the last Chrome for Windows 7 lack, and the app uses.

URL.canParse ??= (url, base) => {
  try {
    return Boolean(new URL(url, base));
  } catch {
    return false;
  }
};

const changes = {toReversed: 'reverse', toSpliced: 'splice'} as const;
for (const [name, change] of Object.entries(changes)) {
  if (name in Array.prototype) continue;
  // oxlint-disable-next-line no-extend-native -- as the language itself does it by now
  Object.defineProperty(Array.prototype, name, {
    value(this: unknown[], ...how: unknown[]) {
      const copy = [...this];
      Reflect.apply(copy[change], copy, how);
      return copy;
    },
  });
}
