import {execPromise} from '@/base/execPromise';
import {fireAndForget} from '@/base/fireAndForget';
import {isServerUnavailable} from '@/services/graphql/errors';
import {actionsMenu} from '@/shared/menu/operations/menu';
import {isPseudoGroupId} from '@/shared/menu/pseudoGroups';
import {eventMenu} from '@/shared/menu/state/menu';
import {selectUserId} from '@/store/selectUserId';
import type {AppThunk} from '@/store/types';

/** Loads the items that customers order most. */
export const loadPopularPicks =
  (businessId: number): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const businessChecker = getState().restaurant.value?.businessInformation.checker;
    const userId = selectUserId(getState());
    await execPromise(dispatch(actionsMenu.getPopularMenuPick({userId, businessId, businessChecker, size: 6})));
  };

/**
 * Reloads the menu when its tab gets the focus, since colleagues may have changed it. Only fails if the
 * groups or items don't load since the server is unavailable.
 */
export const visitMenu =
  (businessId: number): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const userId = selectUserId(getState());
    if (!userId) return;
    const {isTabLoaded, expandedMenuGroups, popularPicks} = getState().menu;
    const openGroupRequests = expandedMenuGroups.map(id =>
      execPromise(dispatch(actionsMenu.getMenuItemByGroupId(businessId, id))),
    );
    const [groups = [], failure] = await execPromise(dispatch(actionsMenu.getMenuGroup(businessId)));
    if (groups.length > 0) dispatch(eventMenu.setIsTabLoaded(true));
    // After the first visit, only reloads the popular items if the menu has some.
    const mayHavePopularPicks = !isTabLoaded || popularPicks.length > 0;
    if (mayHavePopularPicks) void dispatch(loadPopularPicks(businessId));
    const uncategorizedRequest = execPromise(dispatch(actionsMenu.getMenuItemsUncategory({userId, businessId})));
    const itemResults = await Promise.all([...openGroupRequests, uncategorizedRequest]);
    const itemFailures = itemResults.map(([, itemFailure]) => itemFailure);
    const failureToShow = [failure, ...itemFailures].find(isServerUnavailable);
    if (failureToShow) throw failureToShow;
  };

/** Updates the items in the open groups. If a request fails, the items of its group stay as they were. */
export const refreshOpenGroups =
  (businessId: number): AppThunk =>
  (dispatch, getState) => {
    for (const id of getState().menu.expandedMenuGroups) {
      if (!isPseudoGroupId(id)) fireAndForget(dispatch(actionsMenu.refreshMenuItems(businessId, id)));
    }
  };
