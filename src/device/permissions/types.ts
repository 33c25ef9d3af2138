export type PermissionName = 'camera' | 'location' | 'photos' | 'notifications';
export type PermissionStatus = 'granted' | 'limited' | 'denied' | 'blocked' | 'unavailable';

/** The user has refused access. They can grant it in the system's settings. */
export class NotAllowed extends Error {
  constructor(
    readonly access: Exclude<PermissionName, 'notifications'>,
    cause?: unknown,
  ) {
    super(`No access to ${access}`, {cause});
  }
}

/** The user's permissions for the app. */
export type Permissions = {
  check: (name: PermissionName) => Promise<PermissionStatus>;
  /** Asks the user for permissions. Returns their statuses in the same order. */
  request: (names: readonly PermissionName[]) => Promise<PermissionStatus[]>;
};
