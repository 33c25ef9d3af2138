import {useFocusEffect} from '@react-navigation/native';
import {useCallback, useRef} from 'react';

import {fireAndForget} from '@/base/fireAndForget';
import {holdsGroupsOf} from '@/shared/menu/heldMenu';
import {actionsMenu} from '@/shared/menu/operations/menu';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {useShopIfManaged} from '@/store/OneShop';

/**
 * Has the groups of the menu loaded when a screen opens, as colleagues change them, and where none are there. Not at each
 * look: of a long list only the first pages come anew, without a group that was just made from there.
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
