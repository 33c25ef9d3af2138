/** Creates a native module with these members. All others are functions that return `result`, also with `new`. */
export const fakeModule = (result: unknown, members: object = {}): object => {
  const otherMember = function () {
    return result;
  };
  return new Proxy(members, {
    get(_, name) {
      if (name in members) return Reflect.get(members, name);
      if (name === 'getConstants') return () => ({});
      // If the module had a `then`, `await` would take it for a promise, and never end.
      return typeof name === 'symbol' || name === 'then' ? undefined : otherMember;
    },
  });
};
