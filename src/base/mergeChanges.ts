import {isPlainRecord} from './shape';

/** What is missing says the same as what is undefined: neither is sent. */
function isSame(one: unknown, other: unknown): boolean {
  if (Object.is(one, other)) return true;
  if (Array.isArray(one) && Array.isArray(other)) {
    return one.length === other.length && one.every((entry, index) => isSame(entry, other[index]));
  }
  if (!isPlainRecord(one) || !isPlainRecord(other)) return false;
  return Object.keys({...one, ...other}).every(key => isSame(one[key], other[key]));
}

function mergeRecords(
  opened: Record<string, unknown>,
  edited: Record<string, unknown>,
  latest: Record<string, unknown>,
) {
  const merged: Record<string, unknown> = {};
  for (const key of Object.keys({...latest, ...edited})) {
    const value = merge(opened[key], edited[key], latest[key]);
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
function byName(list: unknown[]): Map<string, unknown> {
  const entries = new Map<string, unknown>();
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

function mergeLists(opened: unknown[], edited: unknown[], latest: unknown[]): unknown[] {
  const [before, own, now] = [byName(opened), byName(edited), byName(latest)];
  const common = (one: Map<string, unknown>, other: Map<string, unknown>) =>
    [...one.keys()].filter(name => other.has(name));
  const isSorted = !isSame(common(before, own), common(own, before));
  const names = isSorted ? joinOrders([...own.keys()], [...now.keys()]) : joinOrders([...now.keys()], [...own.keys()]);
  return names.flatMap(name => {
    // Gone is gone, also where the form has changed it.
    if (before.has(name) && !now.has(name)) return [];
    const entry = merge(before.get(name), own.get(name), now.get(name));
    return entry === undefined ? [] : [entry];
  });
}

function merge(opened: unknown, edited: unknown, latest: unknown): unknown {
  if (isSame(opened, edited)) return latest;
  if (isSame(opened, latest)) return edited;
  if (Array.isArray(edited) && Array.isArray(latest)) {
    return mergeLists(Array.isArray(opened) ? opened : [], edited, latest);
  }
  if (isPlainRecord(edited) && isPlainRecord(latest)) {
    return mergeRecords(isPlainRecord(opened) ? opened : {}, edited, latest);
  }
  return edited;
}

/**
 * What a form sends, when others may have changed its record since it was opened: all that it left as it was comes from
 * the newest record. Each of the three is the request as it would be for the record as opened, as edited, and as it is
 * now.
 */
export const mergeChanges = <Request>(opened: Request, edited: Request, latest: Request): Request =>
  merge(opened, edited, latest) as Request;

/** The fields that a form has changed, for a record of which each stands alone. */
export const changedFields = <Request extends object>(opened: Request, edited: Request): Partial<Request> =>
  mergeChanges<Partial<Request>>(opened, edited, {});
