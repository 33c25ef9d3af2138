import {execPromise} from '@/base/execPromise';
import {permissions} from '@/device/permissions';
import type {PermissionName} from '@/device/permissions/types';
import {isThaiLocale, t} from '@/i18n/i18n';

import {askForSettings} from './photos/cameraAccess';

/** What the app asks the user for. Web pages and remote settings know the members by their names here. */
export const AppPermission = {Camera: 'camera', Location: 'location', Storage: 'photos'} as const satisfies Record<
  string,
  PermissionName
>;
export type AppPermission = (typeof AppPermission)[keyof typeof AppPermission];

const names = {
  camera: () => t('common.permissionMessage.CAMERA'),
  location: () => t('common.permissionMessage.ACCESS_FINE_LOCATION'),
  photos: () => t('common.permissionMessage.WRITE_EXTERNAL_STORAGE'),
};

/** Whether the user grants them all. Never fails. */
export async function requestAppPermission(wanted: AppPermission | AppPermission[]): Promise<boolean> {
  const [statuses] = await execPromise(permissions.request([wanted].flat()));
  return statuses?.every(status => status === 'granted') ?? false;
}

/** The same for what a press needs: whoever has refused reads where to allow it. */
export async function requestPermissionWithAlert(wanted: AppPermission | AppPermission[]): Promise<boolean> {
  const isGranted = await requestAppPermission(wanted);
  if (!isGranted) tellNoAccess([wanted].flat());
  return isGranted;
}

function join(words: string[]): string {
  const last = words.at(-1) ?? '';
  const others = words.slice(0, -1);
  if (!others.length) return last;
  if (others.length === 1) return others[0] + (isThaiLocale() ? 'และ' : ' and ') + last;
  return isThaiLocale() ? `${others.join(' ')} และ${last}` : `${others.join(', ')}, and ${last}`;
}

/** Tells which access is missing. */
export const permissionMessage = (missing: AppPermission[]) =>
  t('common.permissionMessage.message', {value: join(missing.map(name => names[name]()))});

/** The same, and leads to where it can be given. */
export const tellNoAccess = (missing: AppPermission[], onAnswer?: () => void) =>
  askForSettings(permissionMessage(missing), onAnswer);
