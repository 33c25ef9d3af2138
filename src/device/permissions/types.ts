export type PermissionName = 'camera' | 'location' | 'photos' | 'notifications';
export type PermissionStatus = 'granted' | 'limited' | 'denied' | 'blocked' | 'unavailable';

/** What the user lets the app do. */
export type Permissions = {
  check: (name: PermissionName) => Promise<PermissionStatus>;
  /** Asks for all at once; the answers come in the order of the names. */
  request: (names: readonly PermissionName[]) => Promise<PermissionStatus[]>;
};
