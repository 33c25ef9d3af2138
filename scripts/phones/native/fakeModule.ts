/** Creates a native module with these members. Any other member is a function, or a class, that returns `result`. */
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
