import {getRemoteConfigValue} from '@/config/remoteConfig';
import {remoteConfigDefaults} from '@/config/remoteKeys/all';

import {readPattern} from './readPattern';

/** True if `appPlatform`, the app in which the customer has ordered, is one for visitors from abroad. */
export const isFromAbroad = (appPlatform: string | null | undefined): boolean =>
  readPattern(getRemoteConfigValue('foreignerAppPlatformRegex'), remoteConfigDefaults.foreignerAppPlatformRegex).test(
    appPlatform ?? '',
  );
