import {Platform} from 'react-native';
import {
  checkMultiple,
  checkNotifications,
  PERMISSIONS,
  type Permission,
  requestMultiple,
  requestNotifications,
} from 'react-native-permissions';

import type {PermissionName, PermissionStatus, Permissions} from './types';

const {ANDROID, IOS} = PERMISSIONS;

type PlatformNames = [Permission, ...Permission[]];

/** The system's names of each permission. If there are several, one granted permission is enough. */
const platformNames: Record<Exclude<PermissionName, 'notifications'>, PlatformNames> = Platform.OS === 'ios'
  ? {camera: [IOS.CAMERA], location: [IOS.LOCATION_WHEN_IN_USE], photos: [IOS.PHOTO_LIBRARY]}
  : {
      camera: [ANDROID.CAMERA],
      // Some versions of Android ignore a request for the precise location alone. Users may grant only the approximate
      // location, and only some of their photos.
      location: [ANDROID.ACCESS_FINE_LOCATION, ANDROID.ACCESS_COARSE_LOCATION],
      photos:
        Number(Platform.Version) >= 33
          ? [ANDROID.READ_MEDIA_IMAGES, ANDROID.READ_MEDIA_VISUAL_USER_SELECTED]
          : [ANDROID.WRITE_EXTERNAL_STORAGE],
    };

function combineStatuses(
  names: PlatformNames,
  statuses: Partial<Record<Permission, PermissionStatus>>,
): PermissionStatus {
  return names.some(name => statuses[name] === 'granted') ? 'granted' : (statuses[names[0]] ?? 'unavailable');
}

export const permissions: Permissions = {
  check: async name =>
    name === 'notifications'
      ? (await checkNotifications()).status
      : combineStatuses(platformNames[name], await checkMultiple(platformNames[name])),
  request: async names => {
    const requestedNames = names.flatMap(name => (name === 'notifications' ? [] : platformNames[name]));
    const statuses = requestedNames.length ? await requestMultiple(requestedNames) : {};
    const notifications = names.includes('notifications')
      ? (await requestNotifications(['alert', 'badge', 'sound'])).status
      : 'unavailable';
    return names.map(name =>
      name === 'notifications' ? notifications : combineStatuses(platformNames[name], statuses),
    );
  },
};
