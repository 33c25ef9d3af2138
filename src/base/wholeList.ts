/** A list from a server that leaves lists out, or puts empty entries in, whatever its schema says. */
export const wholeList = <Entry>(entries: readonly (Entry | null)[] | null): Entry[] =>
  (entries ?? []).filter(entry => entry !== null);
