import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {useNextPageProps} from '@/ui/useNextPageProps';

import {actionsMenu} from './operations/menu';
import type {MenuGroup} from './state/menu';

/** The further groups of a menu, for a list of them, as `useNextPageProps` gives them. `onMore` gets those that have come. */
export function useNextGroupsProps(businessId: number | undefined, onMore?: (groups: MenuGroup[]) => void) {
  const dispatch = useAppDispatch();
  // What lists draw of them is made anew each time.
  const loaded = useAppSelector(({menu}) => menu.value.groups);
  return useNextPageProps(loaded, async () => {
    if (businessId === undefined) return;
    const groups = await dispatch(actionsMenu.loadMoreMenuGroup(businessId));
    onMore?.(groups);
  });
}
