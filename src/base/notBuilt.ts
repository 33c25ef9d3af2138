/** Stands in for an operation that other code already calls. `notBuilt.test.ts` lists them all; the list only shrinks. */
export function notBuilt(name: string): Promise<never> {
  return Promise.reject(new Error(`${name} is not built yet`));
}

/** Stands in for a component that the app mounts already. It draws nothing; the same test lists it. */
export const notBuiltComponent =
  <Props = object>(_name: string) =>
  (_props: Props) =>
    null;
