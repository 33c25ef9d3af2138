import {isPlainRecord} from './shape';

type PlainRecord = Record<string, unknown>;
type Entries = Map<string, unknown>;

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
  // What the newest record shows may also be the form's own, from a try that did arrive.
  if (![...held, edited].some(value => isSame(value, latest))) onClash();
  return edited;
}

function mergeRecords(held: readonly unknown[], edited: PlainRecord, latest: PlainRecord, onClash: () => void) {
  const merged: PlainRecord = {};
  for (const key of Object.keys({...latest, ...edited})) {
    const before = held.map(record => (isPlainRecord(record) ? record[key] : undefined));
    const value = merge({held: before, edited: edited[key], latest: latest[key], onClash});
    if (value !== undefined) merged[key] = value;
  }
  return merged;
}

/** An entry is known by its id, else by its name; without either, an entry that says something else is another one. */
function nameOf(entry: unknown): string {
  const {id, name} = isPlainRecord(entry) ? entry : {};
  return JSON.stringify(id ?? name ?? entry);
}

/** The entries by what they are known by. Two that are called alike are told apart by their turn. */
function byName(list: unknown[]): Entries {
  const entries: Entries = new Map();
  for (const entry of list) {
    const name = nameOf(entry);
    let turn = 1;
    while (entries.has(`${turn} ${name}`)) turn++;
    entries.set(`${turn} ${name}`, entry);
  }
  return entries;
}

/** The names in the first order; those that only the other list has follow whom they follow there. */
function joinOrders(first: string[], other: string[]): string[] {
  const joined = [...first];
  const known = new Set(first);
  for (const [index, name] of other.entries()) {
    if (known.has(name)) continue;
    known.add(name);
    joined.splice(index === 0 ? 0 : joined.indexOf(other[index - 1] as string) + 1, 0, name);
  }
  return joined;
}

function mergeLists(held: readonly unknown[], edited: unknown[], latest: unknown[], onClash: () => void): unknown[] {
  const before = held.map(list => byName(Array.isArray(list) ? list : []));
  const [own, now] = [byName(edited), byName(latest)];
  const inAll = (list: Entries) =>
    [...list.keys()].filter(name => [...before, own, now].every(other => other.has(name)));
  const order = pick({held: before.map(inAll), edited: inAll(own), latest: inAll(now), onClash});
  const [first, other] = isSame(order, inAll(now)) ? [now, own] : [own, now];
  const merged = joinOrders([...first.keys()], [...other.keys()]).flatMap(name => {
    const values = {held: before.map(list => list.get(name)), edited: own.get(name), latest: now.get(name), onClash};
    const entry = merge(values);
    // Gone is gone, also where the form has changed it.
    const isGone = !now.has(name) && before.every(list => list.has(name));
    return entry === undefined || isGone ? [] : [entry];
  });
  if (merged.length > 0 || edited.length === 0 || latest.length === 0) return merged;
  // Each has left something, but not the same.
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
  let [own, now]: unknown[] = [edited, latest];
  for (const fields of together) {
    const of = (request: Request) => Object.fromEntries(fields.map(field => [field, request[field]]));
    const group = pick({held: held.map(of), edited: of(edited), latest: of(latest), onClash});
    [own, now] = [Object.assign({}, own, group), Object.assign({}, now, group)];
  }
  return merge({held, edited: own, latest: now, onClash}) as Request;
}

/** The fields that a form has changed, for a record of which each stands alone. */
export const changedFields = <Request extends object>(held: readonly Request[], edited: Request): Partial<Request> =>
  mergeChanges<Partial<Request>>(held, edited, {});
