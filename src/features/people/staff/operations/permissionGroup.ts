import {getGraphqlSdk} from '@/services/graphql/sdk';
import type {PermissionGroupsQuery} from '@/services/graphql/types.generated';
import {required} from '@/store/serverAnswer';
import type {AppThunk} from '@/store/types';

import {eventPermissionGroup} from '../state/permissionGroup';

export const actionsPermissionGroup = {
  /** Loads everything that a role can allow. */
  getAllPermissions: (): AppThunk<Promise<PermissionGroupsQuery['permissions']>> => async dispatch => {
    const groups = required((await getGraphqlSdk().permissionGroups()).permissions);
    dispatch(eventPermissionGroup.setPermisionGroups(groups));
    return groups;
  },
};
