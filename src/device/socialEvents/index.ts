import {NativeModules} from 'react-native';

import type {SocialEvents} from './types';

type Module = {
  logEvent: (name: string, valueToSum: number, params: object | null) => void;
  getConstants: () => {AppEvents: Record<string, string | undefined>};
};

/** Returns the social network's native module, which isn't part of this repository. */
const findModule = (): Module | undefined => NativeModules.FBAppEventsLogger;

export const socialEvents: SocialEvents = {
  logEvent: (name, params) => findModule()?.logEvent(name, 0, params),
  logStandardEvent: name => {
    const module = findModule();
    const event = module?.getConstants().AppEvents[name];
    if (event) module?.logEvent(event, 0, null);
  },
  setAutoLog: isOn => NativeModules.FBSettings?.setAutoLogAppEventsEnabled(isOn),
};
