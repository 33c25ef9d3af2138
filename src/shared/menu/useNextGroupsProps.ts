import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {useNextPageProps} from '@/ui/useNextPageProps';

import {actionsMenu} from './operations/menu';
import type {MenuGroup} from './state/menu';

/** Returns list props that load the next page of menu groups. `onMore` gets the new groups. */
export function useNextGroupsProps(businessId: number | undefined, onMore?: (groups: MenuGroup[]) => void) {
  const dispatch = useAppDispatch();
  // Pass the stored groups, and not the rows of the list: new rows at each render would look like a changed list.
  const loaded = useAppSelector(({menu}) => menu.value.groups);
  return useNextPageProps(loaded, async () => {
    if (businessId === undefined) return;
    const groups = await dispatch(actionsMenu.loadMoreMenuGroup(businessId));
    onMore?.(groups);
  });
}
