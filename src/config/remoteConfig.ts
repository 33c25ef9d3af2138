import {getStore} from '@/store/current';
import {useAppSelector} from '@/store/hooks';

import {type RemoteKey, type RemoteValues, remoteConfigDefaults} from './remoteKeys/all';

/**
 * Returns the value of a remote setting, the texts "true" and "false" as booleans. In components, use
 * `useRemoteConfigValue`.
 */
export function getRemoteConfigValue<Key extends RemoteKey>(key: Key): RemoteValues[Key];
export function getRemoteConfigValue(key: RemoteKey): RemoteValues[RemoteKey] {
  const value = getStore().getState().remoteConfig[key] ?? remoteConfigDefaults[key];
  if (value === 'true') return true;
  if (value === 'false') return false;
  return value;
}

/** Returns the value of a remote setting, and draws the component again when it changes. */
export const useRemoteConfigValue = <Key extends RemoteKey>(key: Key): RemoteValues[Key] =>
  useAppSelector(state => state.remoteConfig[key]);
