import type {MenuGroup} from '@/shared/menu/state/menu';

/** An item (`gid`) and its groups, from the screen that opened the picker. The picker may not have loaded it yet. */
export type KnownItem = {gid: string; menuGroupIds: string[]};

/** A group whose items are all selected. `menuGids`: the items that the picker knows. */
export type FullMenuGroup = {menuGroupId: string; numberOfItems: number; menuGids: string[]};

/** The known items of a group. `isComplete`: these are all items of the group. */
export type GroupItems = {group: MenuGroup; ids: string[]; isComplete: boolean};

/** `ids`: the selected items, except those in `fullGroups`. */
export type Selection = {ids: string[]; fullGroups: FullMenuGroup[]};

export const addIds = (selectedIds: string[], ids: string[]): string[] => [...new Set([...selectedIds, ...ids])];

export function removeIds(selectedIds: string[], ids: string[]): string[] {
  const removed = new Set(ids);
  return selectedIds.filter(id => !removed.has(id));
}

type Sources = {
  known: KnownItem[];
  hasNextPage: boolean;
  /** The ids of all items in the group. Undefined until these ids are loaded. */
  allIds?: string[];
};

/**
 * Returns the known items of a group, from the first of these sources that is there:
 * - all items, if the store has loaded the whole group
 * - `allIds`, and the items in the store
 * - the items from the screen that opened the picker, and those in the store
 */
export function toGroupItems(group: MenuGroup, {known, hasNextPage, allIds}: Sources): GroupItems {
  const {id, menuGids, numberOfItems} = group;
  // If staff add an item to a group that isn't loaded, `menuGids` contains only the new item. So the group only counts
  // as loaded if `menuGids` has as many items as the group.
  const isLoaded = menuGids.length > 0 && menuGids.length >= numberOfItems && !hasNextPage;
  if (isLoaded) return {group, ids: menuGids, isComplete: true};
  const knownIds = known.filter(({menuGroupIds}) => menuGroupIds.includes(id)).map(({gid}) => gid);
  return {group, ids: addIds(menuGids, allIds ?? knownIds), isComplete: allIds !== undefined};
}

/** Returns the known items of a group that are selected. */
export function findSelectedIds(selectedIds: string[], {ids}: GroupItems): string[] {
  const selectedSet = new Set(selectedIds);
  return ids.filter(id => selectedSet.has(id));
}

export function isGroupSelected(selectedIds: string[], items: GroupItems): boolean {
  const selectedCount = findSelectedIds(selectedIds, items).length;
  const totalCount = items.isComplete ? items.ids.length : items.group.numberOfItems;
  return selectedCount > 0 && selectedCount === totalCount;
}

/** Splits the selected items into whole groups and single items. */
export function splitSelection(selectedIds: string[], groups: GroupItems[]): Selection {
  const fullGroups = groups
    .filter(items => isGroupSelected(selectedIds, items))
    .map(items => ({
      menuGroupId: items.group.id,
      numberOfItems: items.group.numberOfItems,
      menuGids: findSelectedIds(selectedIds, items),
    }));
  const idsInFullGroups = fullGroups.flatMap(({menuGids}) => menuGids);
  return {ids: removeIds(selectedIds, idsInFullGroups), fullGroups};
}
