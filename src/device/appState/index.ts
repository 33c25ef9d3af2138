import {type AppStateStatus, AppState as PlatformAppState} from 'react-native';

import type {AppState, AppStateName} from './types';

const named = (state: AppStateStatus | null): AppStateName =>
  state === 'background' || state === 'inactive' ? state : 'active';

export const appState: AppState = {
  current: () => named(PlatformAppState.currentState),
  subscribe: listener => {
    const subscription = PlatformAppState.addEventListener('change', state => listener(named(state)));
    return () => subscription.remove();
  },
};
