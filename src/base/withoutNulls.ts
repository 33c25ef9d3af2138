/** Returns a server's list without null entries, or an empty list for null. Both occur even where the schema forbids them. */
export const withoutNulls = <Entry>(entries: readonly (Entry | null)[] | null): Entry[] =>
  (entries ?? []).filter(entry => entry !== null);

const isRecordOrNull = (value: unknown) => value === null || (typeof value === 'object' && !Array.isArray(value));

/**
 * Removes null entries from all lists of records in a response, in place: code reads fields of each entry, and would crash.
 * Other lists keep theirs, since the position may count. So do lists within lists (`isRow`), such as the rows of a table.
 */
export function dropEmptyEntries<Value>(value: Value, isRow = false): Value {
  if (typeof value !== 'object' || value === null) return value;
  const isList = Array.isArray(value);
  if (isList && !isRow && value.includes(null) && value.every(isRecordOrNull)) {
    value.splice(0, value.length, ...value.filter(entry => entry !== null));
  }
  for (const part of Object.values(value)) dropEmptyEntries(part, isList);
  return value;
}
