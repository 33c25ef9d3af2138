type Entry = {id: string; gid?: string};

/** -1 when there is none. */
export const getMenuItemsIndex = (items: readonly Entry[], id: string) =>
  items.findIndex(item => item.id === id || item.gid === id);

export const findMenuItemById = <Item extends Entry>(items: readonly Item[], id: string): Item | null =>
  items[getMenuItemsIndex(items, id)] ?? null;

export const getMenuGroupIndex = getMenuItemsIndex;
export const getGroupById = findMenuItemById;

/**
 * The items of a group with those first that staff have just `made`, the newest at the head. The server has each at its end
 * when it is made: those that lie otherwise by now have been sorted.
 */
export function justMadeFirst<Item extends Entry>(
  items: readonly Item[],
  made: readonly {id: string; groupIds: string[]}[],
  groupId: string,
): Item[] {
  const newItems = made
    .filter(({groupIds}) => groupIds.includes(groupId))
    .flatMap(({id}) => findMenuItemById(items, id) ?? []);
  const firstMoved = newItems.findIndex((item, index) => item !== items.at(-1 - index));
  const unmoved = firstMoved < 0 ? newItems : newItems.slice(0, firstMoved);
  return [...unmoved, ...items.slice(0, items.length - unmoved.length)];
}

/** Of entries with one id the first stays. */
export function withoutRepeats<Item extends {id: string}>(items: readonly Item[]): Item[] {
  const seen = new Set<string>();
  return items.filter(({id}) => {
    if (seen.has(id)) return false;
    seen.add(id);
    return true;
  });
}

/** A new list, without the value when it was there, else with it at the end. */
export function toggleListValue<Value>(list: readonly Value[], value: Value): Value[] {
  const position = list.indexOf(value);
  return position < 0 ? [...list, value] : list.filter((_, index) => index !== position);
}
