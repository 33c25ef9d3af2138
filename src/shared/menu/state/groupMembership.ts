import type {LoadedMenuItem, MenuGroup} from './menu';

/**
 * An item created since the app started. The server lists new items at the end of their groups, but the app shows them
 * at the top, until staff sort the group.
 * - `groupIds`: the groups with the item at the top
 * - `sortedGroupIds`: the groups that staff have sorted since the item was added
 */
export type CreatedItem = {id: string; groupIds: string[]; sortedGroupIds: string[]};

export function removeFromGroup(group: MenuGroup, id: string) {
  if (!group.menuGids.includes(id)) return;
  group.menuGids = group.menuGids.filter(menuGid => menuGid !== id);
  // Groups that the app creates itself, such as "Uncategorized", have the count 0. It must not become negative.
  group.numberOfItems = Math.max(group.numberOfItems - 1, 0);
}

/**
 * Updates a group after an item was saved:
 * - If `menuGroupIds` is empty, nothing changes.
 * - If the item has left the group, removes the item.
 * - If the item was added to the group, adds it at the top. `menuGids` doesn't tell this, since it lacks the items
 *   whose page isn't loaded yet. `oldItem`, the item before the change, does.
 */
export function updateMembership(group: MenuGroup, {id, menuGroupIds}: LoadedMenuItem, oldItem?: LoadedMenuItem) {
  if (menuGroupIds.length === 0) return;
  if (!menuGroupIds.includes(group.id)) {
    removeFromGroup(group, id);
    return;
  }
  const wasInGroup = group.menuGids.includes(id) || oldItem?.menuGroupIds.includes(group.id);
  if (wasInGroup) return;
  group.menuGids.unshift(id);
  group.numberOfItems++;
}

/** Updates the groups that show a created item at the top, after the item was saved. */
export function updateCreatedItems(createdItems: CreatedItem[], {id, menuGroupIds}: LoadedMenuItem, isNew = false) {
  if (isNew) {
    createdItems.unshift({id, groupIds: menuGroupIds, sortedGroupIds: []});
    return;
  }
  const createdItem = createdItems.find(created => created.id === id);
  if (!createdItem || menuGroupIds.length === 0) return;
  createdItem.sortedGroupIds = createdItem.sortedGroupIds.filter(groupId => menuGroupIds.includes(groupId));
  createdItem.groupIds = menuGroupIds.filter(groupId => !createdItem.sortedGroupIds.includes(groupId));
}
