import {Platform} from 'react-native';
import {
  check,
  checkNotifications,
  PERMISSIONS,
  type Permission,
  requestMultiple,
  requestNotifications,
} from 'react-native-permissions';

import type {PermissionName, Permissions} from './types';

const {ANDROID, IOS} = PERMISSIONS;

const platformNames: Record<Exclude<PermissionName, 'notifications'>, Permission> = Platform.OS === 'ios'
  ? {camera: IOS.CAMERA, location: IOS.LOCATION_WHEN_IN_USE, photos: IOS.PHOTO_LIBRARY}
  : {
      camera: ANDROID.CAMERA,
      location: ANDROID.ACCESS_FINE_LOCATION,
      photos: Number(Platform.Version) >= 33 ? ANDROID.READ_MEDIA_IMAGES : ANDROID.WRITE_EXTERNAL_STORAGE,
    };

export const permissions: Permissions = {
  check: async name => (name === 'notifications' ? (await checkNotifications()).status : check(platformNames[name])),
  request: async names => {
    const asked = names.flatMap(name => (name === 'notifications' ? [] : [platformNames[name]]));
    const answers = asked.length ? await requestMultiple(asked) : undefined;
    const notifications = names.includes('notifications')
      ? (await requestNotifications(['alert', 'badge', 'sound'])).status
      : 'unavailable';
    return names.map(name =>
      name === 'notifications' ? notifications : (answers?.[platformNames[name]] ?? 'unavailable'),
    );
  },
};
