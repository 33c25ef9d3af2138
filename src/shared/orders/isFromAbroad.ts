import {getRemoteConfigValue} from '@/config/remoteConfig';
import {remoteConfigDefaults} from '@/config/remoteKeys/all';

/** Whether an order came by an app of visitors from abroad. A pattern that can't be read is replaced by the built-in one. */
export function isFromAbroad(appPlatform: string | null | undefined): boolean {
  const isNamedBy = (pattern: unknown) => new RegExp(String(pattern)).test(appPlatform ?? '');
  try {
    return isNamedBy(getRemoteConfigValue('foreignerAppPlatformRegex'));
  } catch {
    return isNamedBy(remoteConfigDefaults.foreignerAppPlatformRegex);
  }
}
