/*
 * Turns a chosen shop into the `branch` state, together with the permissions that staff have
 * there. The permissions are looked up by namespace in what the store already holds, so they must
 * be loaded before the branch is chosen.
 */
import {type BranchChoice, branchOfBusiness} from '../branchOfBusiness';
import {eventBranch} from '../state/branch';
import type {AppThunk, RootState} from '../types';

type Namespaces = NonNullable<RootState['namespace']['permissionsInNamespaces']['value']>['data'];

export const getPermissionsByNamespaceId = ({
  permissionsInNamespaces,
  namespaceId,
}: {
  permissionsInNamespaces: Namespaces;
  namespaceId: string;
}) => permissionsInNamespaces.find(({id}) => id === namespaceId)?.permissions ?? [];

export const actionsBranch = {
  /** Chooses the branch whose orders staff look at. */
  update:
    ({id, name, publicId, namespaceId}: BranchChoice): AppThunk =>
    (dispatch, getState) => {
      // Until the permissions are loaded the list is empty, and the branch gets `[]`. It isn't
      // corrected later by itself: `update` has to run again.
      const permissionsInNamespaces = getState().namespace.permissionsInNamespaces.value?.data ?? [];
      const permissions = namespaceId ? getPermissionsByNamespaceId({permissionsInNamespaces, namespaceId}) : [];
      dispatch(eventBranch.update({id, name, publicId, namespaceId, permissions}));
    },

  /** Chooses all branches. */
  reset: (): AppThunk => dispatch => {
    dispatch(eventBranch.reset());
  },

  /** Unused. */
  resetBranchToCurrentRestaurant: (): AppThunk => (dispatch, getState) => {
    const business = getState().restaurant.value;
    // With no managed shop, the present branch stays.
    if (business?.id) dispatch(actionsBranch.update(branchOfBusiness(business)));
  },
};
