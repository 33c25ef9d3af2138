import {customTrackEvent} from '@/base/tracking';
import {userLog} from '@/base/userLog';
import {withinTime} from '@/base/withinTime';
import {facts} from '@/device/facts';
import {notifications} from '@/device/notifications';
import {reachability} from '@/device/reachability';
import {volume} from '@/device/volume';

const readSilentSwitch = () =>
  new Promise<boolean>(resolve => {
    const stop = volume.subscribeSilentSwitch(value => {
      resolve(value);
      // The first call can come before `subscribeSilentSwitch` has returned `stop`.
      queueMicrotask(() => stop());
    });
  });

/** `method`: the iPhone's silent switch, or Android's ringer mode. */
async function readSystemSettings() {
  if (facts.os === 'ios') return {method: await readSilentSwitch()};
  if (facts.os !== 'android') return {};
  const [method, {isOptimized, manager}] = await Promise.all([
    volume.ringerMode(),
    notifications.batteryRestrictions(),
  ]);
  return {method, batteryOptimize: isOptimized, powerManagerInfo: manager};
}

async function readSoundStatus() {
  const [volumes, permission, netinfo, systemSettings] = await Promise.all([
    volume.read(),
    notifications.settings(),
    reachability.read(),
    readSystemSettings(),
  ]);
  return {sound: {...volumes, ...systemSettings}, permission, netinfo};
}

export type SoundStatus = Awaited<ReturnType<typeof readSoundStatus>>;

let pendingStatus: Promise<SoundStatus> | undefined;

/** In the background, iOS may never report its silent switch. */
const TIMEOUT_MS = 3000;

/** Returns the settings that decide whether staff can hear this device. Calls at the same time share one result. */
export function getSoundStatus(): Promise<SoundStatus> {
  pendingStatus ??= withinTime(readSoundStatus(), TIMEOUT_MS, 'The device does not tell its volume').finally(
    () => (pendingStatus = undefined),
  );
  return pendingStatus;
}

/** Writes the sound status to the activity log and the tracking, unless the device doesn't tell it. */
export function recordSoundStatus(name: string, action: string, tag = `${name} Volume`) {
  getSoundStatus().then(
    status => {
      userLog.record(tag, JSON.stringify(status));
      customTrackEvent({ec: `${name}Volume`, ea: action, ev: JSON.stringify(status.sound)});
    },
    () => {},
  );
}
