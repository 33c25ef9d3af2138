import {useFocusEffect} from '@react-navigation/native';
import {useCallback} from 'react';

import {fireAndForget} from '@/base/fireAndForget';
import {holdsGroupsOf} from '@/shared/menu/heldMenu';
import {actionsMenu} from '@/shared/menu/operations/menu';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {useListedShop} from '@/store/OneShop';

/** Has the groups of the menu loaded where no other screen did so before: links open screens by themselves. */
export function useGroupsThere() {
  const dispatch = useAppDispatch();
  const businessId = useListedShop()?.id;
  const isThere = useAppSelector(state => holdsGroupsOf(state, businessId) && state.menu.value.groups.length > 0);
  useFocusEffect(
    useCallback(() => {
      if (businessId && !isThere) fireAndForget(dispatch(actionsMenu.getMenuGroup(businessId)));
    }, [dispatch, businessId, isThere]),
  );
  return {businessId, isThere};
}
