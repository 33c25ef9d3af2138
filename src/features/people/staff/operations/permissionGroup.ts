/*
 * Fetches the permission groups from the server, puts them into the store and also returns them to
 * the caller.
 */
import {getGraphqlSdk} from '@/services/graphql/sdk';
import type {PermissionGroupsQuery} from '@/services/graphql/types.generated';
import {required} from '@/store/serverAnswer';
import type {AppThunk} from '@/store/types';

import {eventPermissionGroup} from '../state/permissionGroup';

export const actionsPermissionGroup = {
  /** Loads all permissions that a role can have. */
  getAllPermissions: (): AppThunk<Promise<PermissionGroupsQuery['permissions']>> => async dispatch => {
    const groups = required((await getGraphqlSdk().permissionGroups()).permissions);
    // Runs only after the answer has arrived, so a failed request leaves the stored groups as they
    // were.
    dispatch(eventPermissionGroup.setPermisionGroups(groups));
    return groups;
  },
};
