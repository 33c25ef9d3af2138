import type {RemoteConfigService} from './types';

type Listener = {onChanged: (keys: string[]) => void; onError: (error: Error) => void};

/** The platform's side, for tests: what it has set, and what it answers instead while it is out of order. */
export const platform = {
  values: {} as Record<string, string>,
  /** What the app found there before its start. */
  lastRun: {} as Record<string, string>,
  failure: undefined as Error | undefined,
  listeners: new Set<Listener>(),
  /** Changes settings and tells the app, like the live channel. */
  change(values: Record<string, string>) {
    Object.assign(platform.values, values);
    for (const {onChanged} of platform.listeners) onChanged(Object.keys(values));
  },
};

let active: Record<string, string> = {};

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
