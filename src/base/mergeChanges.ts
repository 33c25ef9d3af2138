import {isPlainRecord} from './shape';

type PlainRecord = Record<string, unknown>;
type Entries = Map<string, unknown>;

const fieldOf = (entry: unknown, key: string) => (isPlainRecord(entry) ? entry[key] : undefined);

/** What is missing says the same as what is undefined: neither is sent. */
export function isSame(one: unknown, other: unknown): boolean {
  if (Object.is(one, other)) return true;
  if (Array.isArray(one) && Array.isArray(other)) {
    return one.length === other.length && one.every((entry, index) => isSame(entry, other[index]));
  }
  if (!isPlainRecord(one) || !isPlainRecord(other)) return false;
  return Object.keys({...one, ...other}).every(key => isSame(one[key], other[key]));
}

type Values = {
  /** All that the form has stood for: what it was filled with, and what it tried to save since. */
  held: readonly unknown[];
  edited: unknown;
  latest: unknown;
  onClash: () => void;
};

/** The form's value where it has touched it, else the newest one. */
function pick({held, edited, latest, onClash}: Values): unknown {
  if (held.every(value => isSame(value, edited))) return latest;
  // No clash where the server has what the form has sent before: that try did arrive, and only its answer was lost.
  if (![...held, edited].some(value => isSame(value, latest))) onClash();
  return edited;
}

function mergeRecords(held: readonly unknown[], edited: PlainRecord, latest: PlainRecord, onClash: () => void) {
  const merged: PlainRecord = {};
  for (const key of Object.keys({...latest, ...edited})) {
    const before = held.map(record => fieldOf(record, key));
    const value = merge({held: before, edited: edited[key], latest: latest[key], onClash});
    if (value !== undefined) merged[key] = value;
  }
  return merged;
}

const idOf = (entry: unknown) => fieldOf(entry, 'id');
/** In several languages, the first one counts. */
const nameOf = (entry: unknown) => fieldOf(fieldOf(entry, 'name'), 'primary') ?? fieldOf(entry, 'name');

/** An entry is known by its id, else by its name; without either, an entry that says something else is another one. */
const keyOf = (entry: unknown) => JSON.stringify(idOf(entry) ?? nameOf(entry) ?? entry);

/** The entries by what they are known by. Two that are called alike are told apart by their turn. */
function byKey(list: readonly unknown[], toKey = keyOf): Entries {
  const entries: Entries = new Map();
  for (const entry of list) {
    const key = toKey(entry);
    let turn = 1;
    while (entries.has(`${turn} ${key}`)) turn++;
    entries.set(`${turn} ${key}`, entry);
  }
  return entries;
}

/** The newest entries by what the form knows them by. One to which the server has given a new id is known by its name. */
function findAgain(latest: readonly unknown[], held: readonly unknown[]): Entries {
  const ids = new Set(held.map(idOf));
  const named = held.filter(entry => nameOf(entry) !== undefined);
  return byKey(latest, entry => {
    const same = ids.has(idOf(entry)) ? entry : named.find(other => nameOf(other) === nameOf(entry));
    return keyOf(same ?? entry);
  });
}

/** The names in the first order; those that only the other list has follow whom they follow there. */
function joinOrders(first: string[], other: string[]): string[] {
  const joined = [...first];
  for (const [index, name] of other.entries()) {
    if (!joined.includes(name)) joined.splice(joined.indexOf(other[index - 1] as string) + 1, 0, name);
  }
  return joined;
}

function mergeLists(held: readonly unknown[], edited: unknown[], latest: unknown[], onClash: () => void): unknown[] {
  const lists = held.map(list => (Array.isArray(list) ? list : []));
  const before = lists.map(list => byKey(list));
  const [own, now] = [byKey(edited), findAgain(latest, [...lists.flat(), ...edited])];
  const inAll = (list: Entries) =>
    [...list.keys()].filter(name => [...before, own, now].every(other => other.has(name)));
  const order = pick({held: before.map(inAll), edited: inAll(own), latest: inAll(now), onClash});
  const [first, other] = isSame(order, inAll(now)) ? [now, own] : [own, now];
  const merged = joinOrders([...first.keys()], [...other.keys()]).flatMap(name => {
    const values = {held: before.map(list => list.get(name)), edited: own.get(name), latest: now.get(name), onClash};
    const entry = merge(values);
    // An entry that others have deleted stays deleted, also where the form has changed it.
    const isGone = !now.has(name) && before.every(list => list.has(name));
    return entry === undefined || isGone ? [] : [entry];
  });
  if (merged.length > 0 || edited.length === 0 || latest.length === 0) return merged;
  // The form has deleted some entries, and others have deleted the rest: together that would leave an empty list.
  onClash();
  return edited;
}

function merge(values: Values): unknown {
  const {held, edited, latest, onClash} = values;
  if (Array.isArray(edited) && Array.isArray(latest)) return mergeLists(held, edited, latest, onClash);
  if (isPlainRecord(edited) && isPlainRecord(latest)) return mergeRecords(held, edited, latest, onClash);
  return pick(values);
}

/** Lists of fields of which none means anything without the others, such as the kind of a discount and its number. */
export type Together<Request> = readonly (readonly (keyof Request)[])[];

/**
 * What a form sends, when others may have changed its record since it was opened: all that it left as it was comes from
 * the newest record. Each value is the request as it would be for a record: `held` as the form was filled with it, and as
 * it tried to save it since; `edited` and `latest` as it is now in the form, and on the server. Once the form has touched
 * one field of those that go `together`, all of them are its own. `onClash` hears that others have changed the same.
 */
export function mergeChanges<Request>(
  held: readonly Request[],
  edited: Request,
  latest: Request,
  together: Together<Request> = [],
  onClash = () => {},
): Request {
  let now = latest;
  for (const fields of together) {
    const of = (request: Request) => Object.fromEntries(fields.map(field => [field, request[field]]));
    now = Object.assign({}, now, pick({held: held.map(of), edited: of(edited), latest: of(latest), onClash}));
  }
  return merge({held, edited, latest: now, onClash}) as Request;
}
