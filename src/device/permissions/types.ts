export type PermissionName = 'camera' | 'location' | 'photos' | 'notifications';
export type PermissionStatus = 'granted' | 'limited' | 'denied' | 'blocked' | 'unavailable';

/** The user has refused the access: only the system's settings can give it now. */
export class NotAllowed extends Error {
  constructor(
    readonly access: Exclude<PermissionName, 'notifications'>,
    cause?: unknown,
  ) {
    super(`No access to ${access}`, {cause});
  }
}

/** What the user lets the app do. */
export type Permissions = {
  check: (name: PermissionName) => Promise<PermissionStatus>;
  /** Asks for all at once; the answers come in the order of the names. */
  request: (names: readonly PermissionName[]) => Promise<PermissionStatus[]>;
};
