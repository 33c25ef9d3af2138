import {useEffect} from 'react';

import {fireAndForget} from '@/base/fireAndForget';
import {isRouteOpen, navigate} from '@/base/navigate';
import {appState} from '@/device/appState';
import type {AppStateName} from '@/device/appState/types';
import {onAppStateGoingBackground} from '@/shared/alerts/backgroundNotices';
import {getStore} from '@/store/current';

import {handleOpenTodayOrderPage} from './todayOrders';

/** Opens the terms and conditions when the user comes back to the app without having accepted them. */
function handleTermsCondition(state: AppStateName) {
  const mustAccept = getStore().getState().termsCondition.value?.shouldShow;
  if (mustAccept && state === 'active' && !isRouteOpen('termsCondition')) navigate('termsCondition');
}

export const followAppState = () =>
  appState.subscribe(state => {
    // In the background, this warns that staff may miss orders.
    fireAndForget(onAppStateGoingBackground(state));
    handleTermsCondition(state);
    // In the foreground, this opens today's orders if there are new ones.
    fireAndForget(handleOpenTodayOrderPage(state));
  });

export function AppStateListener() {
  useEffect(followAppState, []);
  return null;
}
