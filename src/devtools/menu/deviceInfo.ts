import {PixelRatio} from 'react-native';

import {execPromise} from '@/base/execPromise';
import {withinTime} from '@/base/withinTime';
import {analytics} from '@/device/analytics';
import {facts} from '@/device/facts';
import {signer} from '@/device/signer';
import {i18n} from '@/i18n/i18n';

const TIMEOUT_MS = 3000;

/** Returns undefined if reading fails or takes too long. */
async function readInTime<Value>(reading: Promise<Value>): Promise<Value | undefined> {
  const [value] = await execPromise(withinTime(reading, TIMEOUT_MS, 'The device does not answer'));
  return value;
}

/**
 * Returns whether the device is rooted: "Yes", "No", "Unsupported", or the raw state if it has no name here. Undefined
 * if the device can't check this, or if reading fails.
 */
async function readRooted() {
  if (!signer.root) return undefined;
  const [state, constants] = await Promise.all([readInTime(signer.root.check()), readInTime(signer.root.constants())]);
  if (!constants || state == null) return undefined;
  const names = new Map([
    [constants.ROOT_STATE_NO, 'No'],
    [constants.ROOT_STATE_YES, 'Yes'],
    [constants.ROOT_STATE_UNSUPPORTED, 'Unsupported'],
  ]);
  return names.get(state) ?? state;
}

export async function buildDeviceInfo() {
  const [uniqueId, manufacturer, userAgent, instanceId, rooted] = await Promise.all([
    readInTime(facts.uniqueId()),
    readInTime(facts.manufacturer()),
    readInTime(facts.userAgent()),
    readInTime(analytics.instanceId()),
    readRooted(),
  ]);
  return {
    UniqueIdSync: uniqueId ?? '',
    Brand: facts.brand,
    Model: facts.model,
    DeviceId: facts.hardwareId,
    SystemName: facts.systemName,
    SystemVersion: facts.osVersion,
    BundleId: facts.appId,
    BuildNumber: facts.buildNumber,
    Version: facts.appVersion,
    ReadableVersion: `${facts.appVersion}.${facts.buildNumber}`,
    I18n: {locale: i18n.locale},
    PixelRatio: PixelRatio.get(),
    FontScale: PixelRatio.getFontScale(),
    Platform: {OS: facts.os, Version: facts.osVersion},
    Manufacturer: manufacturer ?? '',
    UserAgent: userAgent ?? '',
    InstanceId: instanceId ?? '',
    Rooted: rooted,
  };
}
