import type {AppState, AppStateName} from './types';

const listeners = new Set<(state: AppStateName) => void>();
let current: AppStateName = 'active';

/** Brings the app to the foreground or the background, as the user would. */
export function moveTo(state: AppStateName) {
  current = state;
  for (const listener of listeners) listener(state);
}

export const appState: AppState = {
  current: () => current,
  subscribe: listener => {
    listeners.add(listener);
    return () => void listeners.delete(listener);
  },
  subscribeFocus: () => () => {},
};
