/** A native module of which only some members matter. All others are functions, or classes, with the same answer. */
export const fakeModule = (result: unknown, members: object = {}): object => {
  const others = function () {
    return result;
  };
  return new Proxy(members, {
    get(_, name) {
      if (name in members) return Reflect.get(members, name);
      if (name === 'getConstants') return () => ({});
      // With a `then`, `await` would take the module for a promise, and wait for ever.
      return typeof name === 'symbol' || name === 'then' ? undefined : others;
    },
  });
};
