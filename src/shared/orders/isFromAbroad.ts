import {getRemoteConfigValue} from '@/config/remoteConfig';
import {remoteConfigDefaults} from '@/config/remoteKeys/all';

import {readPattern} from './readPattern';

/** Whether an order came by an app of visitors from abroad. */
export const isFromAbroad = (appPlatform: string | null | undefined): boolean =>
  readPattern(getRemoteConfigValue('foreignerAppPlatformRegex'), remoteConfigDefaults.foreignerAppPlatformRegex).test(
    appPlatform ?? '',
  );
