import type {Business, BusinessMode, BusinessUiMode} from './business';
import {getStore} from './current';
import type {Permission} from './permission';

/** "FOOD" includes marts. `businesses`: all shops of the user by default. */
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
  /** The user's permissions in each namespace (a group of shops). */
  permissionsNamespace: readonly {id: string; permissions?: readonly string[] | null}[];
  permission: Permission;
};

/** Returns the shops where the user has the permission. */
export function businessesFilterPermission({businesses, permissionsNamespace, permission}: Filter): Business[] {
  const permittedNamespaces = new Set(
    permissionsNamespace.filter(({permissions}) => permissions?.includes(permission)).map(({id}) => id),
  );
  return businesses.filter(({namespace}) => namespace && permittedNamespaces.has(namespace.id));
}
