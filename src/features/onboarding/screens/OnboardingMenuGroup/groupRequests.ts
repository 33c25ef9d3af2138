import {execPromise} from '@/base/execPromise';
import {mergeChanges} from '@/base/mergeChanges';
import {showFailure} from '@/base/showFailure';
import {isServerUnavailable, THandleErrorResponse} from '@/services/graphql/errors';
import {holdsMenuOf} from '@/shared/menu/heldMenu';
import {actionsMenu} from '@/shared/menu/operations/menu';
import {eventMenu, type MenuGroup} from '@/shared/menu/state/menu';
import {readForUpdate} from '@/store/operations/newestRecord';
import type {AppThunk} from '@/store/types';
import {
  type GroupRow,
  hasFaults,
  linkSavedGroups,
  noteUnconfirmedNames,
  toMenuGroupsInput,
  toRows,
  withFaults,
} from './groupRows';

/** Loads the menu groups. If the store has the menu of another shop, removes that first. */
export const loadGroups =
  (businessId: number): AppThunk<Promise<MenuGroup[]>> =>
  async (dispatch, getState) => {
    if (!holdsMenuOf(getState(), businessId)) dispatch(eventMenu.resetMenuState(businessId));
    return dispatch(actionsMenu.getMenuGroup(businessId));
  };

/** Saves what the user has changed in the rows. Keeps the changes of other devices. */
export const saveGroups =
  (rows: GroupRow[], businessId: number): AppThunk<Promise<MenuGroup[]>> =>
  async dispatch => {
    const newestGroups = await dispatch(readForUpdate(actionsMenu.readMenuGroups(businessId)));
    const linkedRows = linkSavedGroups(rows, newestGroups);
    const groupsBeforeEdit = linkedRows.flatMap(({menuGroup}) => menuGroup ?? []);

    const unedited = toMenuGroupsInput(toRows(groupsBeforeEdit), businessId);
    const edited = toMenuGroupsInput(linkedRows, businessId);
    const newest = toMenuGroupsInput(toRows(newestGroups), businessId);
    const merged = mergeChanges([unedited], edited, newest);
    return dispatch(actionsMenu.updateMultipleMenuGroup(merged, {showDefaultAlert: false}));
  };

/** Returns the rows after a failed save, with errors at taken names. Shows other failures in the error popup. */
export const explainFailure =
  (rows: GroupRow[], businessId: number, failure: unknown): AppThunk<Promise<GroupRow[]>> =>
  async dispatch => {
    if (isServerUnavailable(failure)) {
      showFailure(failure);
      // The server may have saved groups with these names. The next try looks for them.
      return noteUnconfirmedNames(rows);
    }
    const isRefused = failure instanceof THandleErrorResponse;
    const [groups] = isRefused ? await execPromise(dispatch(actionsMenu.readMenuGroups(businessId))) : [];
    const marked = withFaults(rows, groups);
    if (!hasFaults(marked)) showFailure(failure);
    return marked;
  };
