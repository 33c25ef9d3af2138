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

/** The other screens go on with the menu of the business being managed, all groups closed. */
const resetForOtherScreens = (): AppThunk => (dispatch, getState) => {
  const isManaged = holdsMenuOf(getState(), getState().restaurant.value?.id);
  dispatch(isManaged ? eventMenu.resetToggleExpandMenuGroup() : eventMenu.resetMenuState());
};

/**
 * The groups of a menu for a picker, loaded where the store hasn't got them. The picker keeps the menu of the business
 * that it was opened for, whichever is managed.
 */
export function useBusinessMenuGroups(businessId: number | undefined): MenuGroup[] {
  const dispatch = useAppDispatch();
  const groups = useAppSelector(state =>
    holdsGroupsOf(state, businessId) ? menuGroupSelectors.getMenuGroups(state) : noGroups,
  );
  // The store holds one menu: a picker that lies below another one would take it away from that.
  const isFocused = useIsFocused();
  const isMissing = isFocused && groups.length === 0;

  useEffect(() => {
    if (businessId !== undefined && isMissing) dispatch(loadMenuOf(businessId));
  }, [dispatch, businessId, isMissing]);
  useEffect(() => () => dispatch(resetForOtherScreens()), [dispatch]);

  return groups;
}
