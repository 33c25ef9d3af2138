import {fireAndForget} from '@/base/fireAndForget';
import {getStore} from '@/store/current';

import {actionsConfig} from './operations/config';
import {getRemoteConfigValue} from './remoteConfig';

type Timer = ReturnType<typeof setInterval>;

let timer: Timer | undefined;

/**
 * Loads the gateway's configuration every minute on terminals, if the platform has turned this on. The caller must
 * clear the returned timer at the sign-out. A second call replaces the first timer.
 */
export function refreshConfigSunmi(hasBuiltInPrinter: boolean): Timer | undefined {
  clearInterval(timer);
  timer = undefined;
  if (getRemoteConfigValue('refreshConfigDisable') || !hasBuiltInPrinter) return undefined;
  timer = setInterval(() => {
    fireAndForget(getStore().dispatch(actionsConfig.getConfig()));
  }, 60_000);
  return timer;
}
