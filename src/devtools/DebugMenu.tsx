import {notBuiltComponent} from '@/base/notBuilt';

/** Servers, flags and logs to switch by hand. */
export const DebugMenu = notBuiltComponent('DebugMenu');
