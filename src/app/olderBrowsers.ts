// Adds functions that the app uses, and that Safari 16 and the last Chrome for Windows 7 lack.

URL.canParse ??= (url, base) => {
  try {
    return Boolean(new URL(url, base));
  } catch {
    return false;
  }
};

const mutatingMethods = {toReversed: 'reverse', toSpliced: 'splice'} as const;
for (const [name, mutatingMethod] of Object.entries(mutatingMethods)) {
  if (name in Array.prototype) continue;
  // oxlint-disable-next-line no-extend-native -- as the language itself does it by now
  Object.defineProperty(Array.prototype, name, {
    value(this: unknown[], ...args: unknown[]) {
      const copy = [...this];
      Reflect.apply(copy[mutatingMethod], copy, args);
      return copy;
    },
  });
}
