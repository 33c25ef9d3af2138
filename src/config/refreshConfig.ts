import {fireAndForget} from '@/base/fireAndForget';
import {getStore} from '@/store/current';

import {actionsConfig} from './operations/config';
import {getRemoteConfigValue} from './remoteConfig';

type Timer = ReturnType<typeof setInterval>;

let timer: Timer | undefined;

/**
 * Fetches the gateway's configuration every minute on terminals with a built-in printer, if the platform asks for it.
 * There is one such timer at most, however often people sign in; whoever starts it ends it when they sign out.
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
