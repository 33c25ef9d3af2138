import {isPlainRecord} from './shape';

type PlainRecord = Record<string, unknown>;

/** Entries of a list by key, see `toEntries`. */
type Entries = Map<string, unknown>;

const fieldOf = (entry: unknown, key: string) => (isPlainRecord(entry) ? entry[key] : undefined);

/** True if the content is the same. A missing field equals an undefined one: neither is sent to the server. */
export function hasEqualContent(one: unknown, other: unknown): boolean {
  if (Object.is(one, other)) return true;
  if (Array.isArray(one) && Array.isArray(other)) {
    return one.length === other.length && one.every((entry, index) => hasEqualContent(entry, other[index]));
  }
  if (!isPlainRecord(one) || !isPlainRecord(other)) return false;
  return Object.keys({...one, ...other}).every(key => hasEqualContent(one[key], other[key]));
}

type Versions = {
  /** The value when the form was filled, and in each request that the form has tried to send since. */
  earlier: readonly unknown[];
  /** The value in the form. */
  edited: unknown;
  /** The value on the server. */
  latest: unknown;
  onClash: () => void;
};

/** Returns the form's value if the user has changed it, else the server's. */
function pickVersion({earlier, edited, latest, onClash}: Versions): unknown {
  const isUntouched = earlier.every(value => hasEqualContent(value, edited));
  if (isUntouched) return latest;
  // The server may have this value from the form itself: an earlier save has arrived, and only its response was lost.
  const isFromThisForm = [...earlier, edited].some(value => hasEqualContent(value, latest));
  if (!isFromThisForm) onClash();
  return edited;
}

function mergeRecords(earlier: readonly unknown[], edited: PlainRecord, latest: PlainRecord, onClash: () => void) {
  const merged: PlainRecord = {};
  for (const key of Object.keys({...latest, ...edited})) {
    const earlierValues = earlier.map(record => fieldOf(record, key));
    const value = merge({earlier: earlierValues, edited: edited[key], latest: latest[key], onClash});
    if (value !== undefined) merged[key] = value;
  }
  return merged;
}

const idOf = (entry: unknown) => fieldOf(entry, 'id');
/** A name in several languages is compared by its `primary` text. */
const nameOf = (entry: unknown) => fieldOf(fieldOf(entry, 'name'), 'primary') ?? fieldOf(entry, 'name');

/** Identifies an entry by its id, else by its name, else by its whole content. */
const keyOf = (entry: unknown) => JSON.stringify(idOf(entry) ?? nameOf(entry) ?? entry);

/** Returns the entries by key. A number in front tells entries with the same key apart: "1 …", "2 …". */
function toEntries(list: readonly unknown[], toKey = keyOf): Entries {
  const entries: Entries = new Map();
  for (const entry of list) {
    const key = toKey(entry);
    let number = 1;
    while (entries.has(`${number} ${key}`)) number++;
    entries.set(`${number} ${key}`, entry);
  }
  return entries;
}

/**
 * Returns the server's entries by the keys that they have in the form. An entry with a new id is recognised by its
 * name.
 */
function toKnownEntries(latest: readonly unknown[], known: readonly unknown[]): Entries {
  const knownIds = new Set(known.map(idOf));
  const named = known.filter(entry => nameOf(entry) !== undefined);
  return toEntries(latest, entry => {
    if (knownIds.has(idOf(entry))) return keyOf(entry);
    const namesake = named.find(other => nameOf(other) === nameOf(entry));
    return keyOf(namesake ?? entry);
  });
}

/**
 * Returns the keys in the order of `first`. A key that only `other` has comes right after its predecessor in `other`.
 */
function joinKeys(first: string[], other: string[]): string[] {
  const joined = [...first];
  for (const [index, key] of other.entries()) {
    if (!joined.includes(key)) joined.splice(joined.indexOf(other[index - 1] as string) + 1, 0, key);
  }
  return joined;
}

function mergeLists(earlier: readonly unknown[], edited: unknown[], latest: unknown[], onClash: () => void): unknown[] {
  const earlierLists = earlier.map(list => (Array.isArray(list) ? list : []));
  const earlierEntries = earlierLists.map(list => toEntries(list));
  const editedEntries = toEntries(edited);
  const latestEntries = toKnownEntries(latest, [...earlierLists.flat(), ...edited]);

  // Whether the user has sorted the list shows in the entries that all versions contain.
  const allVersions = [...earlierEntries, editedEntries, latestEntries];
  const commonKeys = (entries: Entries) =>
    [...entries.keys()].filter(key => allVersions.every(other => other.has(key)));
  const latestSorting = commonKeys(latestEntries);
  const sorting = pickVersion({
    earlier: earlierEntries.map(commonKeys),
    edited: commonKeys(editedEntries),
    latest: latestSorting,
    onClash,
  });
  const [editedKeys, latestKeys] = [[...editedEntries.keys()], [...latestEntries.keys()]];
  const keys = hasEqualContent(sorting, latestSorting)
    ? joinKeys(latestKeys, editedKeys)
    : joinKeys(editedKeys, latestKeys);

  const merged: unknown[] = [];
  for (const key of keys) {
    const entry = merge({
      earlier: earlierEntries.map(entries => entries.get(key)),
      edited: editedEntries.get(key),
      latest: latestEntries.get(key),
      onClash,
    });
    // An entry that is deleted on the server stays deleted, even if the user has changed it in the form.
    const isDeletedOnServer = !latestEntries.has(key) && earlierEntries.every(entries => entries.has(key));
    if (entry !== undefined && !isDeletedOnServer) merged.push(entry);
  }
  if (merged.length > 0 || edited.length === 0 || latest.length === 0) return merged;
  // The user has deleted some entries, and somebody else the others. Together that would leave an empty list.
  onClash();
  return edited;
}

function merge(versions: Versions): unknown {
  const {earlier, edited, latest, onClash} = versions;
  if (Array.isArray(edited) && Array.isArray(latest)) return mergeLists(earlier, edited, latest, onClash);
  if (isPlainRecord(edited) && isPlainRecord(latest)) return mergeRecords(earlier, edited, latest, onClash);
  return pickVersion(versions);
}

/** Groups of fields that only make sense together, such as a discount's kind (baht or per cent) and its amount. */
export type FieldGroups<Request> = readonly (readonly (keyof Request)[])[];

/**
 * Returns the request with which a form saves a record that somebody else may have changed since. Values that the user
 * has changed come from `edited`, all others from `latest`.
 * - `earlier`: the request for the record as the form was opened with it, and each request that the form has tried to
 *   send.
 * - `edited`: the request for the values in the form.
 * - `latest`: the request for the record on the server.
 * - `together`: groups of fields. If the user has changed one field, the whole group comes from `edited`.
 * - `onClash`: called if the user and somebody else have changed the same value.
 */
export function mergeChanges<Request>(
  earlier: readonly Request[],
  edited: Request,
  latest: Request,
  together: FieldGroups<Request> = [],
  onClash = () => {},
): Request {
  let merged = latest;
  for (const fields of together) {
    const groupOf = (request: Request) => Object.fromEntries(fields.map(field => [field, request[field]]));
    const group = pickVersion({
      earlier: earlier.map(groupOf),
      edited: groupOf(edited),
      latest: groupOf(latest),
      onClash,
    });
    merged = Object.assign({}, merged, group);
  }
  return merge({earlier, edited, latest: merged, onClash}) as Request;
}
