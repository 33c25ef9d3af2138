import type {MenuGroup} from '@/shared/menu/state/menu';

/** An item whose groups the opener knows, loaded or not. */
export type KnownItem = {gid: string; menuGroupIds: string[]};

/** A group that was chosen with all its items, loaded or not. */
export type FullMenuGroup = {menuGroupId: string; numberOfItems: number; menuGids: string[]};

/** What the picker knows of a group's items. `isAll`: it has no others. */
export type GroupItems = {group: MenuGroup; ids: string[]; isComplete: boolean};

/** The ids stay in the order in which they were ticked. */
export const tick = (ticked: string[], ids: string[]): string[] => [...new Set([...ticked, ...ids])];

export function untick(ticked: string[], ids: string[]): string[] {
  const gone = new Set(ids);
  return ticked.filter(id => !gone.has(id));
}

type Sources = {
  /** Items that the opener knows. */
  known: KnownItem[];
  hasNextPage: boolean;
  /** All that the group had when it was asked for as a whole. */
  allIds?: string[];
};

export function toGroupItems(group: MenuGroup, {known, hasNextPage, allIds}: Sources): GroupItems {
  const {id, menuGids, numberOfItems} = group;
  // A group that was never opened may hold just what staff have filed there meanwhile.
  const isLoaded = menuGids.length > 0 && menuGids.length >= numberOfItems && !hasNextPage;
  if (isLoaded) return {group, ids: menuGids, isComplete: true};
  const knownIds = known.filter(({menuGroupIds}) => menuGroupIds.includes(id)).map(({gid}) => gid);
  return {group, ids: tick(menuGids, allIds ?? knownIds), isComplete: allIds !== undefined};
}

/** The ticked items of a group, as far as the picker knows them. */
export function findTickedIds(ticked: string[], {ids}: GroupItems): string[] {
  const tickedIds = new Set(ticked);
  return ids.filter(id => tickedIds.has(id));
}

export function isGroupTicked(ticked: string[], items: GroupItems): boolean {
  const tickedCount = findTickedIds(ticked, items).length;
  const totalCount = items.isComplete ? items.ids.length : items.group.numberOfItems;
  return tickedCount > 0 && tickedCount === totalCount;
}

/** The choice as the opener gets it: whole groups by themselves, and the items that none of them holds. */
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
