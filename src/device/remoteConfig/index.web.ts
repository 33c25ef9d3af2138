import {developmentBackend} from '../developmentBackend';
import type {RemoteConfigService} from './types';

type Values = Record<string, string>;

const address = process.env.EXPO_PUBLIC_REMOTE_CONFIG || `${developmentBackend}remote-config`;

let fetched: Values = {};
let active: Values = {};
let status = 'no_fetch_yet';

async function fetchNow() {
  try {
    const response = await fetch(address, {cache: 'no-store', signal: AbortSignal.timeout(60_000)});
    if (!response.ok) throw new Error(`The remote configuration answered ${response.status}`);
    fetched = await response.json();
    status = 'success';
  } catch (error) {
    status = 'failure';
    throw error;
  }
}

const changedKeys = () => Object.keys({...fetched, ...active}).filter(key => fetched[key] !== active[key]);

async function activate() {
  const hasChanges = changedKeys().length > 0;
  active = fetched;
  return hasChanges;
}

export const remoteConfigService: RemoteConfigService = {
  // The browser version stores no values, so there are none from the last run.
  restore: async () => {},
  fetchAndActivate: async () => {
    await fetchNow();
    await activate();
  },
  fetchNow,
  lastFetchStatus: () => status,
  activate,
  getAll: () => active,
  subscribe: (onChanged, onError) => {
    const updates = new EventSource(`${address}/updates`);
    const refetch = () => void fetchNow().then(() => onChanged(changedKeys()), onError);
    updates.onmessage = refetch;
    // The first connection needs no fetch if the app's start has just fetched the values. After a reconnect, fetch the
    // changes that were missed.
    let isFirst = true;
    updates.onopen = () => {
      if (!isFirst || status !== 'success') refetch();
      isFirst = false;
    };
    // Most errors only mean that the browser reconnects.
    updates.onerror = () => {
      if (updates.readyState === EventSource.CLOSED) onError(new Error('The remote configuration sends no updates'));
    };
    return () => updates.close();
  },
};
