type Entry = {id: string; gid?: string};

/** Returns the index of the item with this `id` or `gid`, or -1. */
export const getMenuItemsIndex = (items: readonly Entry[], id: string) =>
  items.findIndex(item => item.id === id || item.gid === id);

export const findMenuItemById = <Item extends Entry>(items: readonly Item[], id: string): Item | null =>
  items[getMenuItemsIndex(items, id)] ?? null;

// The same for groups.
export const getMenuGroupIndex = getMenuItemsIndex;
export const getGroupById = findMenuItemById;

/**
 * Moves new items of a group from the end, where the server lists them, to the top: [a, b, new1, new2] becomes
 * [new2, new1, a, b]. Stops at an item that isn't at the end any more, since staff have sorted the group.
 * `created`: newest first.
 */
export function withNewItemsFirst<Item extends Entry>(
  items: readonly Item[],
  created: readonly {id: string; groupIds: string[]}[],
  groupId: string,
): Item[] {
  const newestFirst = created
    .filter(({groupIds}) => groupIds.includes(groupId))
    .flatMap(({id}) => findMenuItemById(items, id) ?? []);
  let count = 0;
  while (count < newestFirst.length && newestFirst[count] === items.at(-1 - count)) count++;
  return [...newestFirst.slice(0, count), ...items.slice(0, items.length - count)];
}

/** Keeps the first entry of each id. */
export function withoutRepeats<Item extends {id: string}>(items: readonly Item[]): Item[] {
  const seen = new Set<string>();
  return items.filter(({id}) => {
    if (seen.has(id)) return false;
    seen.add(id);
    return true;
  });
}

/** Returns a new list without the value, or with the value at the end if it was missing. */
export function toggleListValue<Value>(list: readonly Value[], value: Value): Value[] {
  const position = list.indexOf(value);
  return position < 0 ? [...list, value] : list.filter((_, index) => index !== position);
}
