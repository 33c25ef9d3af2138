export type PermissionName = 'camera' | 'location' | 'photos' | 'notifications';
/** `limited`: granted in part. `denied`: the app can still ask. `blocked`: users can only grant it in the settings. */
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

export type Permissions = {
  check: (name: PermissionName) => Promise<PermissionStatus>;
  /** Returns the statuses in the same order. */
  request: (names: readonly PermissionName[]) => Promise<PermissionStatus[]>;
};
