import {useFocusEffect} from '@react-navigation/native';
import {useCallback, useRef} from 'react';

import {fireAndForget} from '@/base/fireAndForget';
import {holdsGroupsOf} from '@/shared/menu/heldMenu';
import {actionsMenu} from '@/shared/menu/operations/menu';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {useShopIfManaged} from '@/store/OneShop';

/**
 * Loads the menu groups when a screen opens, since colleagues may have changed them, and again if the store has lost
 * them. Not at each focus: a reload only gets the first pages, and could drop a new group, which comes last.
 */
export function useLoadMenuGroups() {
  const dispatch = useAppDispatch();
  const businessId = useShopIfManaged()?.id;
  const hasGroups = useAppSelector(state => holdsGroupsOf(state, businessId) && state.menu.value.groups.length > 0);
  const hasLoaded = useRef(false);
  useFocusEffect(
    useCallback(() => {
      if (!businessId || (hasGroups && hasLoaded.current)) return;
      hasLoaded.current = true;
      fireAndForget(dispatch(actionsMenu.getMenuGroup(businessId)));
    }, [dispatch, businessId, hasGroups]),
  );
  return {businessId, hasGroups};
}
