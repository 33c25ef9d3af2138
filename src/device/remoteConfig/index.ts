import {
  activate,
  ensureInitialized,
  fetchAndActivate,
  fetchConfig,
  getAll,
  getRemoteConfig,
  onConfigUpdate,
} from '@react-native-firebase/remote-config';

import type {RemoteConfigService} from './types';

export const remoteConfigService: RemoteConfigService = {
  restore: () => ensureInitialized(getRemoteConfig()),
  fetchAndActivate: async () => {
    await fetchAndActivate(getRemoteConfig());
  },
  fetchNow: async () => {
    const config = getRemoteConfig();
    const {settings} = config;
    config.settings = {...settings, minimumFetchIntervalMillis: 0};
    try {
      await fetchConfig(config);
    } finally {
      config.settings = settings;
    }
  },
  lastFetchStatus: () => getRemoteConfig().lastFetchStatus,
  activate: async () => activate(getRemoteConfig()),
  getAll: () =>
    Object.fromEntries(
      Object.entries(getAll(getRemoteConfig()))
        .filter(([, value]) => value.getSource() === 'remote')
        .map(([key, value]) => [key, value.asString()]),
    ),
  subscribe: (onChanged, onError) =>
    onConfigUpdate(getRemoteConfig(), {
      next: update => onChanged([...update.getUpdatedKeys()]),
      error: onError,
      complete: () => {},
    }),
};
