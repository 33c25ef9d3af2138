import type {Business, BusinessMode, BusinessUiMode} from './business';
import {getStore} from './current';
import type {Permission} from './permission';

/** "FOOD" gives restaurants and marts, any other type only its own. Without a list, takes the user's businesses. */
export function filterBusinessesByType(
  type: BusinessMode | BusinessUiMode,
  businesses: readonly Business[] | undefined = getStore().getState().chain.value?.data,
): Business[] {
  if (!type || !businesses) return [];
  const modes: string[] = type === 'FOOD' ? ['FOOD', 'MART'] : [type];
  return businesses.filter(({businessInformation}) => modes.includes(businessInformation.uiMode));
}

type Filter = {
  businesses: readonly Business[];
  permissionsNamespace: readonly {id: string; permissions?: readonly string[] | null}[];
  permission: Permission;
};

/** The businesses in whose namespace the user has the permission. */
export function businessesFilterPermission({businesses, permissionsNamespace, permission}: Filter): Business[] {
  const granting = new Set(
    permissionsNamespace.filter(({permissions}) => permissions?.includes(permission)).map(({id}) => id),
  );
  return businesses.filter(({namespace}) => namespace && granting.has(namespace.id));
}
