import {getStore} from '@/store/current';
import {useAppSelector} from '@/store/hooks';

import {type RemoteKey, type RemoteValues, remoteConfigDefaults} from './remoteKeys/all';

/**
 * Returns the value of a remote setting. In components, use `useRemoteConfigValue`, which doesn't turn the texts "true"
 * and "false" into booleans.
 */
export function getRemoteConfigValue<Key extends RemoteKey>(key: Key): RemoteValues[Key];
export function getRemoteConfigValue(key: RemoteKey): RemoteValues[RemoteKey] {
  const value = getStore().getState().remoteConfig[key] ?? remoteConfigDefaults[key];
  if (value === 'true') return true;
  if (value === 'false') return false;
  return value;
}

export const useRemoteConfigValue = <Key extends RemoteKey>(key: Key): RemoteValues[Key] =>
  useAppSelector(state => state.remoteConfig[key]);
