import type {MenuGroup} from '@/shared/menu/state/menu';

/** An item and its groups, as the screen below the picker knows them. It may not be loaded. */
export type KnownItem = {gid: string; menuGroupIds: string[]};

/** A group whose items are all selected, even those that aren't loaded. */
export type FullMenuGroup = {menuGroupId: string; numberOfItems: number; menuGids: string[]};

/** The known items of a group. `isComplete`: the group has no others. */
export type GroupItems = {group: MenuGroup; ids: string[]; isComplete: boolean};

/** Adds ids at the end of the selection. */
export const tick = (ticked: string[], ids: string[]): string[] => [...new Set([...ticked, ...ids])];

export function untick(ticked: string[], ids: string[]): string[] {
  const gone = new Set(ids);
  return ticked.filter(id => !gone.has(id));
}

type Sources = {
  /** Items that the screen below the picker knows. */
  known: KnownItem[];
  hasNextPage: boolean;
  /** The ids of all items, if they were loaded. */
  allIds?: string[];
};

export function toGroupItems(group: MenuGroup, {known, hasNextPage, allIds}: Sources): GroupItems {
  const {id, menuGids, numberOfItems} = group;
  // Before a group is loaded, it may only list an item that staff have just added.
  const isLoaded = menuGids.length > 0 && menuGids.length >= numberOfItems && !hasNextPage;
  if (isLoaded) return {group, ids: menuGids, isComplete: true};
  const knownIds = known.filter(({menuGroupIds}) => menuGroupIds.includes(id)).map(({gid}) => gid);
  return {group, ids: tick(menuGids, allIds ?? knownIds), isComplete: allIds !== undefined};
}

/** Returns the known items of a group that are selected. */
export function findTickedIds(ticked: string[], {ids}: GroupItems): string[] {
  const tickedIds = new Set(ticked);
  return ids.filter(id => tickedIds.has(id));
}

export function isGroupTicked(ticked: string[], items: GroupItems): boolean {
  const tickedCount = findTickedIds(ticked, items).length;
  const totalCount = items.isComplete ? items.ids.length : items.group.numberOfItems;
  return tickedCount > 0 && tickedCount === totalCount;
}

/** Splits the selection into whole groups, and the single items that none of them has. */
export function toChoice(ticked: string[], groups: GroupItems[]): {ids: string[]; fullGroups: FullMenuGroup[]} {
  const fullGroups = groups
    .filter(items => isGroupTicked(ticked, items))
    .map(items => ({
      menuGroupId: items.group.id,
      numberOfItems: items.group.numberOfItems,
      menuGids: findTickedIds(ticked, items),
    }));
  const covered = fullGroups.flatMap(({menuGids}) => menuGids);
  return {ids: untick(ticked, covered), fullGroups};
}
