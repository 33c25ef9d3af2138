/** Returns the entries except null, or an empty list for null. Servers send both, even if the schema forbids it. */
export const withoutNulls = <Entry>(entries: readonly (Entry | null)[] | null): Entry[] =>
  (entries ?? []).filter(entry => entry !== null);

const isRecordOrNull = (value: unknown) => value === null || (typeof value === 'object' && !Array.isArray(value));

/**
 * Removes null from lists of records, at any depth and in place, since code reads fields of each entry. Null stays
 * where the position counts: in lists of texts or numbers, and in a list within a list, such as a row of a table. So
 * [{a: 1}, null] becomes [{a: 1}], and ['x', null] stays.
 */
export function removeNullEntries<Value>(value: Value): Value {
  removeNullsWithin(value, false);
  return value;
}

function removeNullsWithin(value: unknown, isInList: boolean) {
  if (typeof value !== 'object' || value === null) return;
  const isList = Array.isArray(value);
  if (isList && !isInList && value.includes(null) && value.every(isRecordOrNull)) {
    value.splice(0, value.length, ...value.filter(entry => entry !== null));
  }
  for (const part of Object.values(value)) removeNullsWithin(part, isList);
}
