import {createSelector} from '@reduxjs/toolkit';

import type {RootState} from '@/store/types';

import {isPseudoGroupId, PopularPicksId, UncategorizedId} from './pseudoGroups';
import type {MenuGroup} from './state/menu';

const selectAllGroups = (state: RootState) => state.menu.value.groups;

const selectServerGroups = createSelector([selectAllGroups], groups => groups.filter(({gid}) => !isPseudoGroupId(gid)));

/** Returns the server's groups without those that the platform recommends. */
const withoutPseudoAndRecommended = (groups: MenuGroup[]) =>
  groups.filter(({gid, recommended}) => !isPseudoGroupId(gid) && !recommended);

/** Select menu groups. The app creates two groups itself: "Uncategorized" and "Popular picks". */
export const menuGroupSelectors = {
  /** All groups, also the app's own. */
  getMenuGroupsWithUncat: selectAllGroups,
  /** The server's groups. */
  getMenuGroups: selectServerGroups,
  getNonEmptyMenuGroups: createSelector([selectServerGroups], groups =>
    groups.filter(group => group.numberOfItems > 0),
  ),
  getMenuGroupsWithoutUncatAndRecommend: createSelector([selectAllGroups], withoutPseudoAndRecommended),
  filterMenuGroupsWithoutUncatAndRecommend: withoutPseudoAndRecommended,
  /** All groups. The app's own come first. */
  sortMenuGroupUncatAndPopularPicks: createSelector([selectAllGroups, selectServerGroups], (all, serverGroups) => [
    ...all.filter(({gid}) => gid === UncategorizedId),
    ...all.filter(({gid}) => gid === PopularPicksId),
    ...serverGroups,
  ]),
};
