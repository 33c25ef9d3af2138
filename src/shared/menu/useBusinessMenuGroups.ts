import {useIsFocused} from '@react-navigation/native';
import {useEffect} from 'react';

import {fireAndForget} from '@/base/fireAndForget';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import type {AppThunk} from '@/store/types';

import {holdsGroupsOf, holdsMenuOf} from './heldMenu';
import {menuGroupSelectors} from './menuGroupSelectors';
import {actionsMenu} from './operations/menu';
import {eventMenu, type MenuGroup} from './state/menu';

const noGroups: MenuGroup[] = [];

const loadMenuOf =
  (businessId: number): AppThunk =>
  dispatch => {
    dispatch(eventMenu.resetMenuState(businessId));
    fireAndForget(dispatch(actionsMenu.getMenuGroup(businessId)));
  };

/**
 * Called when the picker unmounts. Keeps the menu of the managed shop, and only closes its groups. Removes the menu of
 * any other shop.
 */
const cleanUpStoredMenu = (): AppThunk => (dispatch, getState) => {
  const isManagedShopsMenu = holdsMenuOf(getState(), getState().restaurant.value?.id);
  dispatch(isManagedShopsMenu ? eventMenu.resetToggleExpandMenuGroup() : eventMenu.resetMenuState());
};

/** Returns the menu groups of a shop for a picker, and loads them if the store doesn't hold them. */
export function useBusinessMenuGroups(businessId: number | undefined): MenuGroup[] {
  const dispatch = useAppDispatch();
  const groups = useAppSelector(state =>
    holdsGroupsOf(state, businessId) ? menuGroupSelectors.getMenuGroups(state) : noGroups,
  );
  // The store holds only one menu. Two pickers on top of each other would replace it again and again, so only the
  // picker with the focus loads its menu.
  const isFocused = useIsFocused();
  const isMissing = isFocused && groups.length === 0;

  useEffect(() => {
    if (businessId !== undefined && isMissing) dispatch(loadMenuOf(businessId));
  }, [dispatch, businessId, isMissing]);
  useEffect(() => () => dispatch(cleanUpStoredMenu()), [dispatch]);

  return groups;
}
