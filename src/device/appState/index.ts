/*
 * Translates React Native's app states and events into the app's own three states and a yes or no
 * for the focus.
 */
import {type AppStateStatus, Platform, AppState as PlatformAppState} from 'react-native';

import type {AppState, AppStateName} from './types';

/**
 * Null and the platform's other states, such as "unknown" while iOS starts, count as active.
 */
const toStateName = (state: AppStateStatus | null): AppStateName =>
  state === 'background' || state === 'inactive' ? state : 'active';

export const appState: AppState = {
  current: () => toStateName(PlatformAppState.currentState),
  subscribe: listener => {
    const subscription = PlatformAppState.addEventListener('change', state => listener(toStateName(state)));
    return () => subscription.remove();
  },
  subscribeFocus: listener => {
    // Only Android has these events.
    if (Platform.OS !== 'android') return () => {};
    const blur = PlatformAppState.addEventListener('blur', () => listener(false));
    const focus = PlatformAppState.addEventListener('focus', () => listener(true));
    // Both subscriptions must go, or the listener would still get half of the events.
    return () => {
      blur.remove();
      focus.remove();
    };
  },
};
