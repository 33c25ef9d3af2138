import {customTrackEvent} from '@/base/tracking';
import {userLog} from '@/base/userLog';
import {withinTime} from '@/base/withinTime';
import {facts} from '@/device/facts';
import {notifications} from '@/device/notifications';
import {reachability} from '@/device/reachability';
import {volume} from '@/device/volume';

/** The silent switch of iOS as it is now. */
const isSilent = () =>
  new Promise<boolean>(resolve => {
    const stop = volume.subscribeSilentSwitch(value => {
      resolve(value);
      queueMicrotask(() => stop());
    });
  });

async function readOfSystem() {
  if (facts.os === 'ios') return {method: await isSilent()};
  if (facts.os !== 'android') return {};
  const [method, {isOptimized, manager}] = await Promise.all([volume.ringerMode(), notifications.batteryRules()]);
  return {method, batteryOptimize: isOptimized, powerManagerInfo: manager};
}

async function read() {
  const [volumes, permission, netinfo, ofSystem] = await Promise.all([
    volume.read(),
    notifications.settings(),
    reachability.read(),
    readOfSystem(),
  ]);
  return {sound: {...volumes, ...ofSystem}, permission, netinfo};
}

export type SoundStatus = Awaited<ReturnType<typeof read>>;

let reading: Promise<SoundStatus> | undefined;

/** In the background iOS may keep its silent switch to itself. What waits for the answer has to go on. */
const PATIENCE = 3000;

/** Whether the device could be heard, and why not. Many orders at once share one reading. */
export function getSoundStatus(): Promise<SoundStatus> {
  reading ??= withinTime(read(), PATIENCE, 'The device does not tell its volume').finally(() => (reading = undefined));
  return reading;
}

/** Notes it in the activity log and the tracking, once it is there. */
export function recordDeviceVolume(name: string, action: string, tag = `${name} Volume`) {
  getSoundStatus().then(
    status => {
      userLog.record(tag, JSON.stringify(status));
      customTrackEvent({ec: `${name}Volume`, ea: action, ev: JSON.stringify(status.sound)});
    },
    () => {},
  );
}
