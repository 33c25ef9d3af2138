import {errorReports} from '@/base/errorReports';
import {execPromise} from '@/base/execPromise';
import {fireAndForget} from '@/base/fireAndForget';
import {createSameUserCheck} from '@/services/api/sessionEnd';

import {branchOfBusiness} from '../branchOfBusiness';
import type {Business} from '../business';
import {namespacePermissionsApi} from '../permissionNamespace';
import {selectUserId} from '../selectUserId';
import {eventRestaurant} from '../state/restaurant';
import type {AppThunk} from '../types';
import {actionsBranch} from './branch';

/** Returns the user's permissions in a namespace, by default from the query cache if it has them. */
export const loadPermissions =
  (namespaceId: string, forceRefetch = false): AppThunk<Promise<string[]>> =>
  (dispatch, getState) =>
    dispatch(
      namespacePermissionsApi.endpoints.getPermissionNamespace.initiate(
        {userId: selectUserId(getState()) || 0, id: namespaceId},
        {subscribe: false, forceRefetch},
      ),
    ).unwrap();

let newestChoice: symbol | undefined;

/**
 * Call this when staff choose a shop, which takes a moment to open. Returns a function that is true once staff have
 * chosen a shop again. Then don't open the first one any more.
 */
export function beginShopChoice(): () => boolean {
  const choice = Symbol();
  newestChoice = choice;
  return () => newestChoice !== choice;
}

/** Makes a shop the managed shop and the chosen branch. */
const setManaged =
  (business: Business): AppThunk =>
  dispatch => {
    errorReports.setBusiness({id: String(business.id), name: business.businessInformation.name.primary});
    dispatch(eventRestaurant.setRestaurant(business));
    if (business.id) dispatch(actionsBranch.update(branchOfBusiness(business)));
  };

/**
 * Makes a shop the managed shop, once the user's permissions are loaded. If this load fails, the shop opens anyway, and
 * the load is retried in the background. `isOutdated`: returns true if staff have chosen another shop meanwhile. By
 * default, this call is a new choice, so a shop that is still loading doesn't open any more.
 */
export const switchToBusiness =
  (business: Business, isOutdated = beginShopChoice()): AppThunk<Promise<void>> =>
  async dispatch => {
    const isSameUser = createSameUserCheck();
    if (business.namespace?.id) await execPromise(dispatch(loadPermissions(business.namespace.id)));
    if (isOutdated() || !isSameUser()) return;
    dispatch(setManaged(business));
  };

/**
 * Like `switchToBusiness`, but doesn't wait for the permissions: staff are back on a page of this shop, and may save at
 * once.
 */
export const manageAtOnce =
  (business: Business): AppThunk =>
  dispatch => {
    // If another shop is still loading, this keeps it from opening.
    beginShopChoice();
    dispatch(setManaged(business));
    if (business.namespace?.id) fireAndForget(dispatch(loadPermissions(business.namespace.id)));
  };
