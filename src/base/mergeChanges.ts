import {isPlainRecord} from './shape';

type PlainRecord = Record<string, unknown>;

/** The entries of a list by their keys, see `toEntries`. */
type Entries = Map<string, unknown>;

const fieldOf = (entry: unknown, key: string) => (isPlainRecord(entry) ? entry[key] : undefined);

/** True if both have the same content. A missing field equals one that is undefined, since neither is sent. */
export function isSame(one: unknown, other: unknown): boolean {
  if (Object.is(one, other)) return true;
  if (Array.isArray(one) && Array.isArray(other)) {
    return one.length === other.length && one.every((entry, index) => isSame(entry, other[index]));
  }
  if (!isPlainRecord(one) || !isPlainRecord(other)) return false;
  return Object.keys({...one, ...other}).every(key => isSame(one[key], other[key]));
}

/** The versions of one value, and the callback for a conflict. */
type Versions = {
  /** As it was when the form was filled, and as the form has tried to save it since. */
  earlier: readonly unknown[];
  /** As it is in the form. */
  edited: unknown;
  /** As it is on the server. */
  latest: unknown;
  onClash: () => void;
};

/** Returns the form's value if the user has changed it there, else the server's. */
function pick({earlier, edited, latest, onClash}: Versions): unknown {
  const isUntouched = earlier.every(value => isSame(value, edited));
  if (isUntouched) return latest;
  // If the server has a value that the form has sent, an earlier save did arrive, and only its response was lost.
  const isFromThisForm = [...earlier, edited].some(value => isSame(value, latest));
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
/** A name in several languages counts by its `primary` text. */
const nameOf = (entry: unknown) => fieldOf(fieldOf(entry, 'name'), 'primary') ?? fieldOf(entry, 'name');

/** Identifies an entry by its id, else by its name, else by its whole content. */
const keyOf = (entry: unknown) => JSON.stringify(idOf(entry) ?? nameOf(entry) ?? entry);

/** Returns the entries by their keys. Entries with the same key are numbered: "1 …" is the first one, "2 …" the second. */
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
 * Returns the server's entries by the keys that they have in the form. If the server has given an entry a new id, its name
 * tells which of the `known` entries it is.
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

/** Returns the keys in the order of `first`. Each key that only `other` has follows the key before it there. */
function joinOrders(first: string[], other: string[]): string[] {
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

  // Whose order counts is decided by the entries that all versions have.
  const versions = [...earlierEntries, editedEntries, latestEntries];
  const commonKeys = (entries: Entries) => [...entries.keys()].filter(key => versions.every(other => other.has(key)));
  const latestOrder = commonKeys(latestEntries);
  const order = pick({
    earlier: earlierEntries.map(commonKeys),
    edited: commonKeys(editedEntries),
    latest: latestOrder,
    onClash,
  });
  const [editedKeys, latestKeys] = [[...editedEntries.keys()], [...latestEntries.keys()]];
  const keys = isSame(order, latestOrder) ? joinOrders(latestKeys, editedKeys) : joinOrders(editedKeys, latestKeys);

  const merged: unknown[] = [];
  for (const key of keys) {
    const entry = merge({
      earlier: earlierEntries.map(entries => entries.get(key)),
      edited: editedEntries.get(key),
      latest: latestEntries.get(key),
      onClash,
    });
    // An entry that was deleted on the server stays deleted, even if the user has changed it in the form.
    const isDeletedOnServer = !latestEntries.has(key) && earlierEntries.every(entries => entries.has(key));
    if (entry !== undefined && !isDeletedOnServer) merged.push(entry);
  }
  if (merged.length > 0 || edited.length === 0 || latest.length === 0) return merged;
  // The form has deleted some entries, and somebody else the others. Together that would leave an empty list.
  onClash();
  return edited;
}

function merge(versions: Versions): unknown {
  const {earlier, edited, latest, onClash} = versions;
  if (Array.isArray(edited) && Array.isArray(latest)) return mergeLists(earlier, edited, latest, onClash);
  if (isPlainRecord(edited) && isPlainRecord(latest)) return mergeRecords(earlier, edited, latest, onClash);
  return pick(versions);
}

/** Groups of fields that only make sense together, such as the kind of a discount (baht or per cent) and its amount. */
export type Together<Request> = readonly (readonly (keyof Request)[])[];

/**
 * Returns the request with which a form saves a record that somebody else may have changed since the form was filled. Values
 * that the user has changed in the form come from `edited`, all others from `latest`.
 * - `earlier`: the request for the record as the form was filled with it, then each request that the form has tried to send.
 * - `edited`: the request for the values in the form.
 * - `latest`: the request for the record as it is on the server.
 * - `together`: groups of fields. If the user has changed one field of a group, the whole group comes from `edited`.
 * - `onClash`: called if somebody else has changed a value that the user has changed, too.
 */
export function mergeChanges<Request>(
  earlier: readonly Request[],
  edited: Request,
  latest: Request,
  together: Together<Request> = [],
  onClash = () => {},
): Request {
  let merged = latest;
  for (const fields of together) {
    const groupOf = (request: Request) => Object.fromEntries(fields.map(field => [field, request[field]]));
    const group = pick({earlier: earlier.map(groupOf), edited: groupOf(edited), latest: groupOf(latest), onClash});
    merged = Object.assign({}, merged, group);
  }
  return merge({earlier, edited, latest: merged, onClash}) as Request;
}
