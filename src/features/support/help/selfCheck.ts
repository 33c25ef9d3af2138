import {useEffect, useEffectEvent, useState} from 'react';

import {execPromise} from '@/base/execPromise';
import {isRecord} from '@/base/shape';
import {useUnmountCheck} from '@/base/useUnmountCheck';
import {isVersionAllowed} from '@/base/version';
import {withinTime} from '@/base/withinTime';
import {getNetinfoInternetReachable} from '@/config/flags';
import {facts} from '@/device/facts';
import {notifications} from '@/device/notifications';
import {push} from '@/device/push';
import {reachability} from '@/device/reachability';
import {volume} from '@/device/volume';
import {api} from '@/services/api/client';
import {statusOf} from '@/services/api/failure';
import {hasNewRelease} from '@/shared/appStore/newRelease';
import {getStore} from '@/store/current';
import {useOnAppForeground} from '@/ui/useOnAppForeground';

/** Checks the possible reasons why the device doesn't ring for new orders. Each check returns true if all is well. */
const checks = {
  sound: async () => {
    const {media, notification} = await volume.read();
    return media !== 0 && (facts.os !== 'android' || notification !== 0);
  },
  notification: () => notifications.isAllowed(),
  googleService: async () => facts.os !== 'android' || push.isSupported(),
  networking: async () => {
    const {isConnected, isInternetReachable} = await reachability.read();
    if (!(getNetinfoInternetReachable() ? isInternetReachable : isConnected)) return false;
    // The Wi-Fi may have no internet, or respond with its sign-in page. An error response comes from the server.
    const [configuration, failure] = await execPromise(withinTime(api.config(), 5000, 'No response'));
    return isRecord(configuration) || statusOf(failure) !== undefined;
  },
  versionApp: async () => {
    const {versionCurrentIos, versionCurrentAndroid} = getStore().getState().config.value?.omxConfig ?? {};
    const newestVersion = facts.os === 'ios' ? versionCurrentIos : versionCurrentAndroid;
    if (!newestVersion) return false;
    const isUpToDate = isVersionAllowed(newestVersion);
    return isUpToDate || !(await hasNewRelease());
  },
};

export type Check = keyof typeof checks;
type Results = {[Name in Check]?: boolean};

/** Time with a spinner before the checks run. Without it, nothing would seem to happen. */
const SPINNER_MS = 3000;

/** Also runs the checks when staff come back to the app, since they may have changed a setting. */
export function useSelfCheck() {
  const [isSpinning, setIsSpinning] = useState(true);
  const [results, setResults] = useState<Results>({});
  const isUnmounted = useUnmountCheck();

  const runCheck = useEffectEvent(async (name: Check) => {
    const [isPassed = false] = await execPromise(checks[name]());
    if (!isUnmounted()) setResults(before => ({...before, [name]: isPassed}));
  });

  useEffect(() => {
    if (!isSpinning) return undefined;
    const timer = setTimeout(() => {
      // The check of the network can take seconds. Its last result may be wrong by now.
      setResults({});
      for (const name of Object.keys(checks) as Check[]) void runCheck(name);
      setIsSpinning(false);
    }, SPINNER_MS);
    return () => clearTimeout(timer);
  }, [isSpinning]);

  const run = () => setIsSpinning(true);
  useOnAppForeground(run);
  return {isSpinning, results, run};
}
