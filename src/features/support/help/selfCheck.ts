import {useEffect, useRef, useState} from 'react';

import {execPromise} from '@/base/execPromise';
import {isVersionAllowed} from '@/base/version';
import {getNetinfoInternetReachable} from '@/config/flags';
import {facts} from '@/device/facts';
import {notifications} from '@/device/notifications';
import {push} from '@/device/push';
import {reachability} from '@/device/reachability';
import {volume} from '@/device/volume';
import {hasNewRelease} from '@/shared/appStore/newRelease';
import {getStore} from '@/store/current';
import {useOnAppForeground} from '@/ui/useOnAppForeground';

/** What has to be right for a device to ring when an order comes. */
const checks = {
  sound: async () => {
    const {media, notification} = await volume.read();
    return media !== 0 && (facts.os !== 'android' || notification !== 0);
  },
  notification: () => notifications.isAllowed(),
  /** Other systems ring without it. */
  googleService: async () => facts.os !== 'android' || push.isSupported(),
  networking: async () => {
    const {isConnected, isInternetReachable} = await reachability.read();
    return Boolean(getNetinfoInternetReachable() ? isInternetReachable : isConnected);
  },
  versionApp: async () => {
    const {versionCurrentIos, versionCurrentAndroid} = getStore().getState().config.value?.omxConfig ?? {};
    const current = facts.os === 'ios' ? versionCurrentIos : versionCurrentAndroid;
    return Boolean(current) && (isVersionAllowed(current) || !(await hasNewRelease()));
  },
};

export type Check = keyof typeof checks;
type Results = {[Name in Check]?: boolean};

/** Long enough to be seen: people repeat a runCheck that seems to have done nothing. */
const SPINNER_TIME = 3000;

/**
 * Runs the checks at once, again on request, and when staff are back: they may have put something right. Each tells its
 * result as soon as it is there.
 */
export function useSelfCheck() {
  const [isRunning, setIsRunning] = useState(true);
  const [results, setResults] = useState<Results>({});
  const isMounted = useRef(false);

  useEffect(() => {
    isMounted.current = true;
    return () => {
      isMounted.current = false;
    };
  }, []);

  useEffect(() => {
    if (!isRunning) return undefined;
    const runCheck = async (name: Check) => {
      const [isPassed = false] = await execPromise(checks[name]());
      if (isMounted.current) setResults(before => ({...before, [name]: isPassed}));
    };
    const timer = setTimeout(() => {
      for (const name of Object.keys(checks) as Check[]) void runCheck(name);
      setIsRunning(false);
    }, SPINNER_TIME);
    return () => clearTimeout(timer);
  }, [isRunning]);

  const run = () => setIsRunning(true);
  useOnAppForeground(run);
  return {isRunning, results, run};
}
