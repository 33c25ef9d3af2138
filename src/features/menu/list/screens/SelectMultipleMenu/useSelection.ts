import {useState} from 'react';

import {hasEqualContent} from '@/base/mergeChanges';
import {useOneAtATime} from '@/base/useOneAtATime';
import {actionsMenu} from '@/shared/menu/operations/menu';
import type {MenuGroup} from '@/shared/menu/state/menu';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {addIds, type GroupItems, isGroupSelected, type KnownItem, removeIds, toGroupItems} from './selection';

/** Returns two functions: one returns the known items of a group, the other loads the ids of all its items. */
function useGroupItems(businessId: number | undefined, knownItems: KnownItem[]) {
  const dispatch = useAppDispatch();
  const paging = useAppSelector(({menu}) => menu.nextMenuItems);
  const [allIdsByGroup, setAllIdsByGroup] = useState<Record<string, string[]>>({});
  const getGroupItems = (group: MenuGroup) => {
    const hasNextPage = Boolean(paging.find(({groupId}) => groupId === group.id)?.next);
    return toGroupItems(group, {known: knownItems, hasNextPage, allIds: allIdsByGroup[group.id]});
  };
  const loadAllIds = async ({group: {id: groupId}, ids, isComplete}: GroupItems) => {
    if (isComplete || businessId === undefined) return ids;
    const items = await dispatch(actionsMenu.readMenuItems(businessId, groupId));
    const allIds = items.map(({id}) => id);
    setAllIdsByGroup(others => ({...others, [groupId]: allIds}));
    return allIds;
  };
  return [getGroupItems, loadAllIds] as const;
}

type Opening = {
  businessId: number | undefined;
  /** The ids of the items that are selected at first. */
  initialIds: string[];
  /** The same items, with their groups. */
  knownItems: KnownItem[];
};

/** Keeps which items are selected, and whether staff have changed this since the last save. */
export function useSelection({businessId, initialIds, knownItems}: Opening) {
  const [getGroupItems, loadAllIds] = useGroupItems(businessId, knownItems);
  const [selectedIds, setSelectedIds] = useState(initialIds);
  const [savedIds, setSavedIds] = useState(initialIds);
  // Selects a group by the ids of all its items, so that staff can deselect single ones.
  const [toggleGroup, isLoadingGroup] = useOneAtATime(async (items: GroupItems) => {
    if (isGroupSelected(selectedIds, items)) {
      setSelectedIds(removeIds(selectedIds, items.ids));
      return;
    }
    const ids = await loadAllIds(items);
    setSelectedIds(current => addIds(current, ids));
  });
  return {
    selectedIds,
    setSelectedIds,
    isChanged: !hasEqualContent([...selectedIds].sort(), [...savedIds].sort()),
    markAsSaved: () => setSavedIds(selectedIds),
    getGroupItems,
    toggleGroup,
    isLoadingGroup,
  };
}
