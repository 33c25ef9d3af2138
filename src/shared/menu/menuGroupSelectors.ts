import {createSelector} from '@reduxjs/toolkit';

import type {RootState} from '@/store/types';

import {isPseudoGroupId, PopularPicksId, UncategorizedId} from './pseudoGroups';
import type {MenuGroup} from './state/menu';

const getMenuGroupsWithUncat = (state: RootState) => state.menu.value.groups;

const getMenuGroups = createSelector([getMenuGroupsWithUncat], groups =>
  groups.filter(({gid}) => !isPseudoGroupId(gid)),
);

const filterMenuGroupsWithoutUncatAndRecommend = (groups: MenuGroup[]) =>
  groups.filter(({gid, recommended}) => !isPseudoGroupId(gid) && !recommended);

/** Select the menu groups. "Uncat" and "PopularPicks" are two groups that the app creates itself. */
export const menuGroupSelectors = {
  getMenuGroupsWithUncat,
  getMenuGroups,
  getNonEmptyMenuGroups: createSelector([getMenuGroups], groups => groups.filter(group => group.numberOfItems > 0)),
  getMenuGroupsWithoutUncatAndRecommend: createSelector(
    [getMenuGroupsWithUncat],
    filterMenuGroupsWithoutUncatAndRecommend,
  ),
  filterMenuGroupsWithoutUncatAndRecommend,
  sortMenuGroupUncatAndPopularPicks: createSelector([getMenuGroupsWithUncat, getMenuGroups], (all, groups) => [
    ...all.filter(({gid}) => gid === UncategorizedId),
    ...all.filter(({gid}) => gid === PopularPicksId),
    ...groups,
  ]),
};
