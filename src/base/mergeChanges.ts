import {type Entries, fieldOf, toEntries, toEntriesByFormKey} from './listEntries';
import {isPlainRecord} from './shape';

// Merges what the user has changed in a form with what others have changed on the server since the form was opened. It
// compares the request that the form would send (`edited`) with earlier ones, and with the server's record written as
// such a request (`newest`). A clash: the user and others have changed the same value.

type PlainRecord = Record<string, unknown>;

/** A missing field equals an undefined one: neither is sent to the server. */
export function hasEqualContent(one: unknown, other: unknown): boolean {
  if (Object.is(one, other)) return true;
  if (Array.isArray(one) && Array.isArray(other)) {
    return one.length === other.length && one.every((entry, index) => hasEqualContent(entry, other[index]));
  }
  if (!isPlainRecord(one) || !isPlainRecord(other)) return false;
  return Object.keys({...one, ...other}).every(key => hasEqualContent(one[key], other[key]));
}

/** All versions of a request, or of a value in it. */
type Versions = {
  /** The value when the form was opened, and in each request that the form has tried to send since. */
  earlier: readonly unknown[];
  /** The value in the form now. */
  edited: unknown;
  /** The value on the server now. */
  newest: unknown;
  onClash: () => void;
};

/** Returns the form's value if the user has changed it, else the server's. */
function pickVersion({earlier, edited, newest, onClash}: Versions): unknown {
  const isUntouched = earlier.every(value => hasEqualContent(value, edited));
  if (isUntouched) return newest;
  // The server may have this value from the form itself: an earlier save has arrived, and only its response was lost.
  const isFromThisForm = [...earlier, edited].some(value => hasEqualContent(value, newest));
  if (!isFromThisForm) onClash();
  return edited;
}

function mergeRecords(earlier: readonly unknown[], edited: PlainRecord, newest: PlainRecord, onClash: () => void) {
  const merged: PlainRecord = {};
  for (const key of Object.keys({...newest, ...edited})) {
    const earlierValues = earlier.map(record => fieldOf(record, key));
    const value = merge({earlier: earlierValues, edited: edited[key], newest: newest[key], onClash});
    if (value !== undefined) merged[key] = value;
  }
  return merged;
}

/**
 * Returns the keys in the order of `first`. A key that only `other` has comes right after its predecessor in `other`.
 */
function joinKeys(first: string[], other: string[]): string[] {
  const joined = [...first];
  for (const [index, key] of other.entries()) {
    if (joined.includes(key)) continue;
    const predecessor = other[index - 1];
    const position = predecessor === undefined ? 0 : joined.indexOf(predecessor) + 1;
    joined.splice(position, 0, key);
  }
  return joined;
}

/** Returns the keys of all entries: in the form's order if the user has sorted the list, else in the server's. */
function sortKeys(earlier: Entries[], edited: Entries, newest: Entries, onClash: () => void): string[] {
  // Entries that only some versions have were added or deleted, and don't show whether the list was sorted.
  const versions = [...earlier, edited, newest];
  const commonKeys = (entries: Entries) => [...entries.keys()].filter(key => versions.every(other => other.has(key)));
  const newestOrder = commonKeys(newest);
  const chosenOrder = pickVersion({
    earlier: earlier.map(commonKeys),
    edited: commonKeys(edited),
    newest: newestOrder,
    onClash,
  });
  const hasUserSorted = !hasEqualContent(chosenOrder, newestOrder);
  const editedKeys = [...edited.keys()];
  const newestKeys = [...newest.keys()];
  return hasUserSorted ? joinKeys(editedKeys, newestKeys) : joinKeys(newestKeys, editedKeys);
}

/**
 * Merges a list entry by entry. If the list was [A, B], the user has made it [B, A, C], and others [A, B, D], the
 * result is [B, D, A, C].
 * - Entries that the user or others have added are in the result.
 * - Entries that the user or others have deleted aren't, even if the other side has changed them.
 * - But if nothing is left, although neither side has emptied the list, the form's list stays, and this is a clash.
 */
function mergeLists(earlier: readonly unknown[], edited: unknown[], newest: unknown[], onClash: () => void): unknown[] {
  const earlierLists = earlier.map(list => (Array.isArray(list) ? list : []));
  const earlierEntries = earlierLists.map(list => toEntries(list));
  const editedEntries = toEntries(edited);
  const newestEntries = toEntriesByFormKey(newest, [...earlierLists.flat(), ...edited]);

  const merged: unknown[] = [];
  for (const key of sortKeys(earlierEntries, editedEntries, newestEntries, onClash)) {
    const entry = merge({
      earlier: earlierEntries.map(entries => entries.get(key)),
      edited: editedEntries.get(key),
      newest: newestEntries.get(key),
      onClash,
    });
    const isDeletedOnServer = !newestEntries.has(key) && earlierEntries.every(entries => entries.has(key));
    if (entry !== undefined && !isDeletedOnServer) merged.push(entry);
  }
  const isEmptiedByMerge = merged.length === 0 && edited.length > 0 && newest.length > 0;
  if (!isEmptiedByMerge) return merged;
  onClash();
  return edited;
}

function merge(versions: Versions): unknown {
  const {earlier, edited, newest, onClash} = versions;
  if (Array.isArray(edited) && Array.isArray(newest)) return mergeLists(earlier, edited, newest, onClash);
  if (isPlainRecord(edited) && isPlainRecord(newest)) return mergeRecords(earlier, edited, newest, onClash);
  return pickVersion(versions);
}

/** Groups of fields that only make sense together, such as a discount's kind (baht or per cent) and its amount. */
export type FieldGroups<Request> = readonly (readonly (keyof Request)[])[];

/**
 * Returns the request that saves the user's changes, and keeps those of others: values that the user has changed come
 * from `edited`, all others from `newest`.
 * - `earlier`: the request of the unchanged form, and each request that the form has tried to send.
 * - `edited`: the request of the form as it is now.
 * - `newest`: the server's record, written as a request.
 * - `together`: groups of fields. If the user has changed one field, the whole group comes from `edited`.
 * - `onClash`: called if the user and others have changed the same value. The user's value is in the result, unless
 *   others have deleted the whole entry of a list.
 */
export function mergeChanges<Request>(
  earlier: readonly Request[],
  edited: Request,
  newest: Request,
  together: FieldGroups<Request> = [],
  onClash = () => {},
): Request {
  // `merge` keeps the server's value of a field that the user hasn't changed. If another field of its group has
  // changed, the form's value must stay instead: write it into `newest`.
  let newestWithGroups = newest;
  for (const fields of together) {
    const groupOf = (request: Request) => Object.fromEntries(fields.map(field => [field, request[field]]));
    const group = pickVersion({
      earlier: earlier.map(groupOf),
      edited: groupOf(edited),
      newest: groupOf(newest),
      onClash,
    });
    newestWithGroups = Object.assign({}, newestWithGroups, group);
  }
  return merge({earlier, edited, newest: newestWithGroups, onClash}) as Request;
}
