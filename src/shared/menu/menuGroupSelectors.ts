import {createSelector} from '@reduxjs/toolkit';

import type {RootState} from '@/store/types';

import {isPseudoGroupId, PopularPicksId, UncategorizedId} from './pseudoGroups';
import type {MenuGroup} from './state/menu';

const selectAllGroups = (state: RootState) => state.menu.value.groups;

const selectServerGroups = createSelector([selectAllGroups], groups => groups.filter(({gid}) => !isPseudoGroupId(gid)));

/** Returns the server's groups without those that the platform recommends. */
const withoutPseudoAndRecommended = (groups: MenuGroup[]) =>
  groups.filter(({gid, recommended}) => !isPseudoGroupId(gid) && !recommended);

/** Select the menu groups. "Uncat" stands for both groups that the app creates itself. */
export const menuGroupSelectors = {
  getMenuGroupsWithUncat: selectAllGroups,
  getMenuGroups: selectServerGroups,
  getNonEmptyMenuGroups: createSelector([selectServerGroups], groups =>
    groups.filter(group => group.numberOfItems > 0),
  ),
  getMenuGroupsWithoutUncatAndRecommend: createSelector([selectAllGroups], withoutPseudoAndRecommended),
  filterMenuGroupsWithoutUncatAndRecommend: withoutPseudoAndRecommended,
  /** All groups. Those that the app creates come first. */
  sortMenuGroupUncatAndPopularPicks: createSelector([selectAllGroups, selectServerGroups], (all, serverGroups) => [
    ...all.filter(({gid}) => gid === UncategorizedId),
    ...all.filter(({gid}) => gid === PopularPicksId),
    ...serverGroups,
  ]),
};
