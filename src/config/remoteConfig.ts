import {getStore} from '@/store/current';
import {useAppSelector} from '@/store/hooks';

import {type RemoteKey, type RemoteValues, remoteConfigDefaults} from './remoteKeys/all';

/** A remote setting as it is now, for code outside components. */
export function getRemoteConfigValue<Key extends RemoteKey>(key: Key): RemoteValues[Key];
export function getRemoteConfigValue(key: RemoteKey): RemoteValues[RemoteKey] {
  const value = getStore().getState().remoteConfig[key] ?? remoteConfigDefaults[key];
  if (value === 'true') return true;
  return value === 'false' ? false : value;
}

/** A remote setting, for components, which are drawn again when it changes. */
export const useRemoteConfigValue = <Key extends RemoteKey>(key: Key): RemoteValues[Key] =>
  useAppSelector(state => state.remoteConfig[key]);
