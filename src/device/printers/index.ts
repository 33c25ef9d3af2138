import {DeviceEventEmitter, NativeModules, Platform} from 'react-native';

import type {IMinService, Printers, StarEvent, StarService, SunmiService} from './types';

/** Returns the native module of a printer, if the build contains it. No printer has a module for iOS. */
function findModule<Service>(name: 'IMinPrinter' | 'SunmiInnerPrinter' | 'StarPrinter'): Service | undefined {
  return Platform.OS === 'android' ? (NativeModules[name] ?? undefined) : undefined;
}

function listen<Event>(name: string, listener: (event: Event) => void) {
  if (Platform.OS !== 'android') return () => {};
  const subscription = DeviceEventEmitter.addListener(name, listener);
  return () => subscription.remove();
}

export const printers: Printers = {
  get imin() {
    return findModule<IMinService>('IMinPrinter');
  },
  get sunmi() {
    return findModule<SunmiService>('SunmiInnerPrinter');
  },
  get star() {
    return findModule<StarService>('StarPrinter');
  },
  onSunmiPresence: listener => {
    const stop = listen<{value?: unknown}>('HasPrinter', ({value}) => listener(value === true));
    // The system may create the module only when it is first read. The module then looks for its printer.
    findModule('SunmiInnerPrinter');
    return stop;
  },
  onStarEvent: listener => listen<StarEvent>('starPrntData', listener),
};
