/*
 * Puts a shop into the store as the managed one and loads its permissions. Two flags decide which
 * of these comes first, and whether a failed permission request keeps the shop from being stored.
 * `isOutdated` is asked right before the shop is stored, so callers can still cancel the change at
 * that point.
 */
import {errorReports} from '@/base/errorReports';
import {execPromise} from '@/base/execPromise';
import {getRefactorShowErrorPopupLogicEnabled, isFeatureFlagEnabled} from '@/config/flags';

import {branchOfBusiness} from '../branchOfBusiness';
import type {Business} from '../business';
import {permissionNamespaceApi} from '../permissionNamespace';
import {selectUserId} from '../selectUserId';
import {eventRestaurant} from '../state/restaurant';
import type {AppThunk} from '../types';
import {actionsBranch} from './branch';

/** Loads what the user may do in a namespace, or takes what is known unless told to fetch. */
export const loadPermissions =
  (namespaceId: string, forceRefetch = false): AppThunk<Promise<string[]>> =>
  (dispatch, getState) =>
    dispatch(
      permissionNamespaceApi.endpoints.getPermissionNamespace.initiate(
        {userId: selectUserId(getState()) || 0, id: namespaceId},
        {subscribe: false, forceRefetch},
      ),
    ).unwrap();

/** Makes a business the one being managed, unless that is outdated once its permissions have come. */
export const manageBusiness =
  (business: Business, isOutdated = () => false): AppThunk<Promise<void>> =>
  async dispatch => {
    errorReports.setBusiness({id: String(business.id), name: business.businessInformation.name.primary});

    const fetchPermissions = async () => {
      // A shop without a namespace has nothing to request, and is stored all the same.
      if (!business.namespace?.id) return;
      await dispatch(loadPermissions(business.namespace.id));
    };
    const store = () => {
      if (isOutdated()) return;
      dispatch(eventRestaurant.setRestaurant(business));
      if (business.id) dispatch(actionsBranch.update(branchOfBusiness(business)));
    };

    if (!getRefactorShowErrorPopupLogicEnabled()) {
      // If this rejects, `store` doesn't run, so the previous shop stays the managed one.
      await fetchPermissions();
      store();
    } else if (isFeatureFlagEnabled('dpq.omx-app.fix-deeplink-no-permission.allowed-version')) {
      // `execPromise` hands back a failure instead of throwing it, so the shop is stored even
      // without its permissions.
      await execPromise(fetchPermissions());
      store();
    } else {
      // Nothing is awaited before this, so a failed request still rejects, but can't keep the shop
      // out of the store.
      store();
      await fetchPermissions();
    }
  };
