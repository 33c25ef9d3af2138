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

/** Loads what the user may do in a namespace, or takes what is known unless told to fetch. */
export const loadPermissions =
  (namespaceId: string, forceRefetch = false): AppThunk<Promise<string[]>> =>
  (dispatch, getState) =>
    dispatch(
      namespacePermissionsApi.endpoints.getPermissionNamespace.initiate(
        {userId: selectUserId(getState()) || 0, id: namespaceId},
        {subscribe: false, forceRefetch},
      ),
    ).unwrap();

let lastChoice: symbol | undefined;

/** Somebody chooses what to manage. Gives whether that is outdated: the last choice stands, whichever answer comes first. */
export function beginShopChoice(): () => boolean {
  const own = Symbol();
  lastChoice = own;
  return () => lastChoice !== own;
}

const setManaged =
  (business: Business): AppThunk =>
  dispatch => {
    errorReports.setBusiness({id: String(business.id), name: business.businessInformation.name.primary});
    dispatch(eventRestaurant.setRestaurant(business));
    if (business.id) dispatch(actionsBranch.update(branchOfBusiness(business)));
  };

/**
 * Makes a business the one being managed, unless that is outdated once its permissions have come. Where they can't be
 * loaded the shop opens all the same, and its home asks for them again.
 */
export const switchToBusiness =
  (business: Business, isOutdated = beginShopChoice()): AppThunk<Promise<void>> =>
  async dispatch => {
    const isStillSignedIn = createSameUserCheck();
    if (business.namespace?.id) await execPromise(dispatch(loadPermissions(business.namespace.id)));
    if (isOutdated() || !isStillSignedIn()) return;
    dispatch(setManaged(business));
  };

/** For the way back to a business: at once, as the next press may change something there. Its permissions follow. */
export const manageAtOnce =
  (business: Business): AppThunk =>
  dispatch => {
    beginShopChoice();
    dispatch(setManaged(business));
    if (business.namespace?.id) fireAndForget(dispatch(loadPermissions(business.namespace.id)));
  };
