import {appKeys} from './app';
import {homeKeys} from './home';
import {menuKeys} from './menu';
import {orderKeys} from './order';
import {promotionKeys} from './promotion';
import {unusedKeys} from './unused';

/** The settings that the platform can change without a release. Its other keys are ignored. */
export const remoteKeys = {...orderKeys, ...homeKeys, ...promotionKeys, ...menuKeys, ...appKeys, ...unusedKeys};

export type RemoteKey = keyof typeof remoteKeys;
export type RemoteValues = {[Key in RemoteKey]: (typeof remoteKeys)[Key]['default']};

export const isValidRemoteConfigKey = (key: unknown): key is RemoteKey =>
  typeof key === 'string' && Object.hasOwn(remoteKeys, key);

// `fromEntries` loses the types of the keys.
export const remoteConfigDefaults = Object.fromEntries(
  Object.entries(remoteKeys).map(([key, setting]) => [key, setting.default]),
) as RemoteValues;
