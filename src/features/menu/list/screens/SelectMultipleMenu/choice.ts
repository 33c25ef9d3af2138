import type {MenuGroup} from '@/shared/menu/state/menu';

/** An item whose groups the opener knows, loaded or not. */
export type KnownItem = {gid: string; menuGroupIds: string[]};

/** A group that was chosen with all its items, loaded or not. */
export type FullMenuGroup = {menuGroupId: string; numberOfItems: number; menuGids: string[]};

/** What the picker knows of a group's items. `isAll`: it has no others. */
export type GroupItems = {group: MenuGroup; ids: string[]; isAll: boolean};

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
  whole?: string[];
};

export function itemsOf(group: MenuGroup, {known, hasNextPage, whole}: Sources): GroupItems {
  const {id, menuGids, numberOfItems} = group;
  // A group that was never opened may hold just what staff have filed there meanwhile.
  const isLoaded = menuGids.length > 0 && menuGids.length >= numberOfItems && !hasNextPage;
  if (isLoaded) return {group, ids: menuGids, isAll: true};
  const others = whole ?? known.filter(({menuGroupIds}) => menuGroupIds.includes(id)).map(({gid}) => gid);
  return {group, ids: tick(menuGids, others), isAll: whole !== undefined};
}

/** The ticked items of a group, as far as the picker knows them. */
export function tickedIn(ticked: string[], {ids}: GroupItems): string[] {
  const all = new Set(ticked);
  return ids.filter(id => all.has(id));
}

export function isWhole(ticked: string[], items: GroupItems): boolean {
  const count = tickedIn(ticked, items).length;
  return count > 0 && count === (items.isAll ? items.ids.length : items.group.numberOfItems);
}

/** The choice as the opener gets it: whole groups by themselves, and the items that none of them holds. */
export function handOver(ticked: string[], all: GroupItems[]): {ids: string[]; fullGroups: FullMenuGroup[]} {
  const fullGroups = all
    .filter(items => isWhole(ticked, items))
    .map(items => ({
      menuGroupId: items.group.id,
      numberOfItems: items.group.numberOfItems,
      menuGids: tickedIn(ticked, items),
    }));
  const covered = fullGroups.flatMap(({menuGids}) => menuGids);
  return {ids: untick(ticked, covered), fullGroups};
}
