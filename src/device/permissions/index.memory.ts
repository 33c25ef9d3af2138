import type {PermissionName, PermissionStatus, Permissions} from './types';

/** The user's decisions. Permissions that are missing here are granted. */
export const answers: Partial<Record<PermissionName, PermissionStatus>> = {};
/** The permissions that the user was asked for. */
export const asked: PermissionName[] = [];

export const permissions: Permissions = {
  check: async name => answers[name] ?? 'granted',
  request: async names => {
    asked.push(...names);
    return names.map(name => answers[name] ?? 'granted');
  },
};
