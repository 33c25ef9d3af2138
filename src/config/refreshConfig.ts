import {fireAndForget} from '@/base/fireAndForget';
import {getStore} from '@/store/current';

import {actionsConfig} from './operations/config';
import {getRemoteConfigValue} from './remoteConfig';

type Timer = ReturnType<typeof setInterval>;

let timer: Timer | undefined;

/**
 * On terminals, starts a timer that loads the gateway's configuration every minute, if the platform has turned this on.
 * The caller clears the timer at the sign-out.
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
