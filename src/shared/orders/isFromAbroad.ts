import {getRemoteConfigValue} from '@/config/remoteConfig';
import {remoteConfigDefaults} from '@/config/remoteKeys/all';

import {readPattern} from './readPattern';

/** True if the customer has ordered in an app for visitors from abroad. */
export const isFromAbroad = (appPlatform: string | null | undefined): boolean =>
  readPattern(getRemoteConfigValue('foreignerAppPlatformRegex'), remoteConfigDefaults.foreignerAppPlatformRegex).test(
    appPlatform ?? '',
  );
