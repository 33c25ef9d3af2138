import type {PermissionName, PermissionStatus, Permissions} from './types';

const statusOf: Record<PermissionState | NotificationPermission, PermissionStatus> = {
  granted: 'granted',
  denied: 'blocked', // Browsers don't ask again.
  prompt: 'denied',
  default: 'denied',
};

async function query(name: 'camera' | 'geolocation') {
  try {
    return statusOf[(await navigator.permissions.query({name})).state];
  } catch {
    // Older versions of Firefox can't report the camera permission, so the app asks for it.
    return 'denied';
  }
}

async function check(name: PermissionName): Promise<PermissionStatus> {
  if (name === 'photos') return 'granted'; // The browser's file chooser is the user's consent.
  if (name === 'notifications') return 'Notification' in window ? statusOf[Notification.permission] : 'unavailable';
  return query(name === 'location' ? 'geolocation' : name);
}

async function request(name: PermissionName): Promise<PermissionStatus> {
  const status = await check(name);
  if (status !== 'denied') return status;
  try {
    if (name === 'notifications') return statusOf[await Notification.requestPermission()];
    if (name === 'camera') {
      const stream = await navigator.mediaDevices.getUserMedia({video: true});
      for (const track of stream.getTracks()) track.stop();
    }
    if (name === 'location') {
      await new Promise((resolve, reject) => navigator.geolocation.getCurrentPosition(resolve, reject));
    }
    return 'granted';
  } catch (failure) {
    // The device has no camera, which is no refusal by the user.
    if (failure instanceof DOMException && failure.name === 'NotFoundError') return 'granted';
    return check(name);
  }
}

export const permissions: Permissions = {
  check,
  request: async names => {
    const results: PermissionStatus[] = [];
    for (const name of names) results.push(await request(name));
    return results;
  },
};
