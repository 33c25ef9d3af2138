import {toggleListValue} from '@/shared/menu/menuLists';
import type {MenuGroup} from '@/shared/menu/state/menu';

/** `ids`: the ticked items, in the order in which they were ticked. `wholeGroups`: what they load later is ticked too. */
export type Choice = {ids: string[]; wholeGroups: string[]};

/** An item whose groups the opener knows, loaded or not. */
export type KnownItem = {gid: string; menuGroupIds: string[]};

/** A group that was chosen with all its items, loaded or not. */
export type FullMenuGroup = {menuGroupId: string; numberOfItems: number; menuGids: string[]};

/** What the picker knows of a group: `isLoaded` with all its pages. */
export type GroupItems = {group: MenuGroup; known: string[]; isLoaded: boolean};

const union = (one: string[], other: string[]) => [...new Set([...one, ...other])];
const without = (ids: string[], others: string[]) => ids.filter(id => !others.includes(id));

export function itemsOf(group: MenuGroup, knownItems: KnownItem[], hasNextPage: boolean): GroupItems {
  const known = knownItems.filter(({menuGroupIds}) => menuGroupIds.includes(group.id)).map(({gid}) => gid);
  return {group, known, isLoaded: group.menuGids.length > 0 && !hasNextPage};
}

/** The ticked items of a group, as far as the picker knows them. */
export const tickedIn = ({ids}: Choice, {group, known, isLoaded}: GroupItems): string[] =>
  (isLoaded ? group.menuGids : union(group.menuGids, known)).filter(id => ids.includes(id));

export function isWhole(choice: Choice, items: GroupItems): boolean {
  const {id, numberOfItems} = items.group;
  return numberOfItems > 0 && (choice.wholeGroups.includes(id) || tickedIn(choice, items).length === numberOfItems);
}

/** Keeps the choice as it is when there is nothing to add. */
export function joinLoaded(choice: Choice, groups: MenuGroup[]): Choice {
  const loaded = groups.filter(({id}) => choice.wholeGroups.includes(id)).flatMap(({menuGids}) => menuGids);
  const ids = union(choice.ids, loaded);
  return ids.length === choice.ids.length ? choice : {...choice, ids};
}

/** No group is whole any more that had one of these. */
function untick({ids, wholeGroups}: Choice, removed: string[], all: GroupItems[]): Choice {
  const isTouched = ({group, known}: GroupItems) =>
    removed.some(id => group.menuGids.includes(id) || known.includes(id));
  const touched = all.filter(isTouched).map(({group}) => group.id);
  return {ids: without(ids, removed), wholeGroups: without(wholeGroups, touched)};
}

export const toggleItem = (choice: Choice, id: string, all: GroupItems[]): Choice =>
  choice.ids.includes(id) ? untick(choice, [id], all) : {...choice, ids: toggleListValue(choice.ids, id)};

export function toggleGroup(choice: Choice, items: GroupItems, all: GroupItems[]): Choice {
  const {id, menuGids} = items.group;
  if (!isWhole(choice, items)) return {ids: union(choice.ids, menuGids), wholeGroups: [...choice.wholeGroups, id]};
  const rest = untick(choice, tickedIn(choice, items), all);
  return {...rest, wholeGroups: without(rest.wholeGroups, [id])};
}

/** The choice as the opener gets it: whole groups by themselves, and the items that none of them holds. */
export function handOver(choice: Choice, all: GroupItems[]): {ids: string[]; fullGroups: FullMenuGroup[]} {
  const fullGroups = all
    .filter(items => isWhole(choice, items))
    .map(items => ({
      menuGroupId: items.group.id,
      numberOfItems: items.group.numberOfItems,
      menuGids: tickedIn(choice, items),
    }));
  const covered = fullGroups.flatMap(({menuGids}) => menuGids);
  return {ids: without(choice.ids, covered), fullGroups};
}
