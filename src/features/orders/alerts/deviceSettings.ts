import {facts} from '@/device/facts';
import {notifications} from '@/device/notifications';
import {power} from '@/device/power';
import type {PowerState} from '@/device/power/types';
import {reachability} from '@/device/reachability';
import type {Network} from '@/device/reachability/types';
import {volume} from '@/device/volume';
import type {RingerMode, Volumes} from '@/device/volume/types';
import {dateLib} from '@/i18n/dates';
import {i18n} from '@/i18n/i18n';

type Settings = {
  deviceModel: string;
  systemVersion: string;
  appVersion: string;
  /** When the app began to gather these settings. */
  updatedTime: string;
  connection?: Network;
  permission?: object;
  sound: Partial<Volumes> & {silentMode?: boolean; method?: RingerMode};
  powerState?: PowerState;
  appLocale: string;
};

/**
 * The settings that decide whether the device can ring. The device reports them one by one. Afterwards, only the
 * connection and the silent switch stay up to date: all others are read once per start of the app.
 */
let settings: Settings | undefined;

function startGathering(): Settings {
  const gathered: Settings = {
    deviceModel: facts.model,
    systemVersion: facts.osVersion,
    appVersion: facts.appVersion,
    updatedTime: dateLib().format('YYYY-MM-DDTHH:mm:ss'),
    sound: facts.os === 'ios' ? {} : {silentMode: false},
    appLocale: i18n.locale,
  };
  const whenKnown = <Value>(result: Promise<Value>, set: (value: Value) => void) => void result.then(set, () => {});

  reachability.watch(network => (gathered.connection = network));
  whenKnown(notifications.settings(), permission => (gathered.permission = permission));
  whenKnown(power.state(), state => (gathered.powerState = state));
  whenKnown(volume.read(), volumes => Object.assign(gathered.sound, volumes));
  if (facts.os === 'ios') volume.subscribeSilentSwitch(isSilent => (gathered.sound.silentMode = isSilent));
  if (facts.os === 'android') whenKnown(volume.ringerMode(), method => (gathered.sound.method = method));
  return gathered;
}

const isComplete = ({sound, permission, powerState, connection}: Settings) =>
  sound.silentMode !== undefined && Boolean(permission && powerState && connection);

const CHECK_PAUSE_MS = 500;
const MAX_CHECKS = 12;

const pause = () => new Promise(resolve => setTimeout(resolve, CHECK_PAUSE_MS));

/** Returns the settings after half a second. If some are still missing, waits for them, but six seconds at most. */
export async function settingInfoAsync(): Promise<Settings> {
  settings ??= startGathering();
  for (let check = 1; check <= MAX_CHECKS; check++) {
    await pause();
    if (isComplete(settings)) break;
  }
  return settings;
}
