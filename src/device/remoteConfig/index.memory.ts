import type {RemoteConfigService} from './types';

type Listener = {onChanged: (keys: string[]) => void; onError: (error: Error) => void};

/** The platform as tests control it: its values, or the `failure` that requests get. */
export const platform = {
  values: {} as Record<string, string>,
  /** The values that the device has kept from the app's last run. */
  lastRun: {} as Record<string, string>,
  failure: undefined as Error | undefined,
  listeners: new Set<Listener>(),
  /** Changes values and notifies the app, as the platform does. */
  change(values: Record<string, string>) {
    Object.assign(platform.values, values);
    for (const {onChanged} of platform.listeners) onChanged(Object.keys(values));
  },
};

let active: Record<string, string> = {};

/** Has nothing to fetch, since tests set `platform.values`. */
async function fetchNow() {
  if (platform.failure) throw platform.failure;
}

async function activate() {
  const isNew = JSON.stringify(platform.values) !== JSON.stringify(active);
  active = {...platform.values};
  return isNew;
}

export const remoteConfigService: RemoteConfigService = {
  restore: async () => {
    active = {...platform.lastRun, ...active};
  },
  fetchAndActivate: async () => {
    await fetchNow();
    await activate();
  },
  fetchNow,
  lastFetchStatus: () => (platform.failure ? 'failure' : 'success'),
  activate,
  getAll: () => active,
  subscribe: (onChanged, onError) => {
    const listener = {onChanged, onError};
    platform.listeners.add(listener);
    return () => platform.listeners.delete(listener);
  },
};
