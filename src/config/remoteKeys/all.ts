import {appKeys} from './app';
import {homeKeys} from './home';
import {menuKeys} from './menu';
import {orderKeys} from './order';
import {promotionKeys} from './promotion';

/** Everything that the platform can change by remote configuration. A key that isn't here is never taken over. */
export const remoteKeys = {...orderKeys, ...homeKeys, ...promotionKeys, ...menuKeys, ...appKeys};

export type RemoteKey = keyof typeof remoteKeys;
export type RemoteValues = {[Key in RemoteKey]: (typeof remoteKeys)[Key]['default']};

export const isValidRemoteConfigKey = (key: unknown): key is RemoteKey =>
  typeof key === 'string' && Object.hasOwn(remoteKeys, key);

// `fromEntries` forgets which keys it was given.
export const remoteConfigDefaults = Object.fromEntries(
  Object.entries(remoteKeys).map(([key, setting]) => [key, setting.default]),
) as RemoteValues;
