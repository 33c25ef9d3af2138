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

/** Returns the user's permissions in a namespace. Loads them if they aren't in the query cache, or with `forceRefetch`. */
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
 * Call this when staff choose a shop. Returns a function that is true once staff have made a newer choice: then don't open the
 * first shop any more.
 */
export function beginShopChoice(): () => boolean {
  const choice = Symbol();
  newestChoice = choice;
  return () => newestChoice !== choice;
}

const setManaged =
  (business: Business): AppThunk =>
  dispatch => {
    errorReports.setBusiness({id: String(business.id), name: business.businessInformation.name.primary});
    dispatch(eventRestaurant.setRestaurant(business));
    if (business.id) dispatch(actionsBranch.update(branchOfBusiness(business)));
  };

/**
 * Loads the user's permissions in a shop, then makes it the managed shop. Also if the permissions fail to load: their query
 * retries in the background. `isOutdated`: true if staff have chosen another shop meanwhile, so that this one doesn't open.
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
 * Makes a shop the managed shop at once, and loads the permissions afterwards. For the return to the page of a shop: staff may
 * press "save" there at once, and the change has to go to this shop.
 */
export const manageAtOnce =
  (business: Business): AppThunk =>
  dispatch => {
    beginShopChoice();
    dispatch(setManaged(business));
    if (business.namespace?.id) fireAndForget(dispatch(loadPermissions(business.namespace.id)));
  };
