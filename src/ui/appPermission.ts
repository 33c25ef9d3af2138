import {execPromise} from '@/base/execPromise';
import {permissions} from '@/device/permissions';
import type {PermissionName} from '@/device/permissions/types';
import {isThaiLocale, t} from '@/i18n/i18n';
import {getStore} from '@/store/current';
import {actionsAlert} from '@/store/operations/alert';

import {openSettings} from './openSettings';

/** Permissions of the phone. Never change them: web pages and remote settings contain the keys, links the values. */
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

/** Requests permissions. Returns true if the user grants all of them. Never rejects. */
export async function requestAppPermission(wanted: AppPermission | AppPermission[]): Promise<boolean> {
  const [statuses] = await execPromise(permissions.request([wanted].flat()));
  return statuses?.every(status => status === 'granted') ?? false;
}

/** Like `requestAppPermission`, but after a refusal an alert offers to open the settings. */
export async function requestPermissionWithAlert(wanted: AppPermission | AppPermission[]): Promise<boolean> {
  const isGranted = await requestAppPermission(wanted);
  if (!isGranted) alertMissingPermissions([wanted].flat());
  return isGranted;
}

/** Joins words to a list, such as "Camera, Location, and Photos". */
function joinWords(words: string[]): string {
  const last = words.at(-1) ?? '';
  const others = words.slice(0, -1);
  if (!others.length) return last;
  if (others.length === 1) return others[0] + (isThaiLocale() ? 'และ' : ' and ') + last;
  return isThaiLocale() ? `${others.join(' ')} และ${last}` : `${others.join(', ')}, and ${last}`;
}

/** The text that says which permissions are missing. */
export const permissionMessage = (missing: AppPermission[]) =>
  t('common.permissionMessage.message', {value: joinWords(missing.map(name => names[name]()))});

/** Offers to open the settings, the only way to allow a permission after a refusal. Both buttons call `onAnswer`. */
export function alertMissingPermissions(missing: AppPermission[], onAnswer?: () => void) {
  const accept = () => {
    openSettings();
    onAnswer?.();
  };
  getStore().dispatch(
    actionsAlert.setCustomAlert('', permissionMessage(missing), [
      {text: t('common.cancel'), onPress: onAnswer},
      {text: t('common.permission.setting'), onPress: accept},
    ]),
  );
}
