import type {PermissionName, PermissionStatus, Permissions} from './types';

/** What the user answers, and what was asked. */
export const answers: Partial<Record<PermissionName, PermissionStatus>> = {};
export const asked: PermissionName[] = [];

export const permissions: Permissions = {
  check: async name => answers[name] ?? 'granted',
  request: async names => {
    asked.push(...names);
    return names.map(name => answers[name] ?? 'granted');
  },
};
