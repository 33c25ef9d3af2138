/*
 * Forwards calls to the AppsFlyer package, which is imported at the first call and not at the
 * app's start. Each method waits for that import, so a failed import rejects the call.
 */
import type {Attribution} from './types';

const load = async () => (await import('react-native-appsflyer')).default;

let stopListening = () => {};

export const attribution: Attribution = {
  start: async ({key, iosAppId}) => {
    const service = await load();
    await service.initSdk({
      devKey: key,
      appId: iosAppId,
      isDebug: false,
      onInstallConversionDataListener: true,
      onDeepLinkListener: false,
      timeToWaitForATTUserAuthorization: 10,
    });
  },
  onLink: async listener => {
    const service = await load();
    // Without this, the old listener would get each link, too.
    stopListening();
    stopListening = service.onAppOpenAttribution(({data}) => listener({...data}));
  },
  logEvent: async (name, params) => {
    await (await load()).logEvent(name, params);
  },
  setStopped: async isStopped => (await load()).stop(isStopped),
};
