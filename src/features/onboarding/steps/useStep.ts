import {useNavigationState} from '@react-navigation/native';
import {useEffect} from 'react';

import {useAppDispatch} from '@/store/hooks';
import type {AppThunk} from '@/store/types';
import {eventOnboarding} from '../state/onboarding';
import {
  trackOnboardingAddMenu,
  trackOnboardingAutoCall,
  trackOnboardingBasicInfo,
  trackOnboardingDeliveryTime,
  trackOnboardingLocation,
  trackOnboardingMenuGroup,
  trackOnboardingSetting,
} from './trackers';

/** The parts of the shortest progress bar. Longer ones add the delivery hours (1 part), the menu (2 parts), or both. */
const MIN_LENGTH = 4;

/** How many parts each step fills, in bars of 4, 5, 6 and 7 parts. */
const steps = new Map([
  ['onboardingBasicInfo', {litParts: [1, 1, 1, 1], tracker: trackOnboardingBasicInfo}],
  ['onboardingDeliveryTime', {litParts: [2, 2, 2, 2], tracker: trackOnboardingDeliveryTime}],
  ['onboardingAutoCall', {litParts: [2, 3, 2, 3], tracker: trackOnboardingAutoCall}],
  ['onboardingLocation', {litParts: [3, 4, 3, 4], tracker: trackOnboardingLocation}],
  ['onboardingSetting', {litParts: [4, 5, 4, 5], tracker: trackOnboardingSetting}],
  ['onboardingMenuGroup', {litParts: [0, 0, 5, 6], tracker: trackOnboardingMenuGroup}],
  ['onboardingAddMenu', {litParts: [0, 0, 6, 7], tracker: trackOnboardingAddMenu}],
]);

/** Shows a progress bar for the steps that the shop needs, with its first part lit. */
export const startProgressBar =
  ({skipsHours, skipsMenu}: {skipsHours: boolean; skipsMenu: boolean}): AppThunk =>
  dispatch => {
    const length = MIN_LENGTH + (skipsHours ? 0 : 1) + (skipsMenu ? 0 : 2);
    dispatch(eventOnboarding.setStep(Array.from({length}, (_, index) => index === 0)));
  };

const updateProgressBar =
  (litParts: number[]): AppThunk =>
  (dispatch, getState) => {
    const {step: parts} = getState().onboarding.value;
    const litCount = litParts[parts.length - MIN_LENGTH] ?? 0;
    dispatch(eventOnboarding.setStep(parts.map((_, index) => index < litCount)));
  };

/**
 * Updates the progress bar, and tracks an impression, whenever another step comes to the front. Steps that are open
 * below the one in front do this, too. So `onboardingLocation` doesn't need this hook, and an impression may be tracked
 * several times.
 */
export function useStep() {
  const dispatch = useAppDispatch();
  const routeInFront = useNavigationState(({routes}) => routes.at(-1)?.name ?? '');
  useEffect(() => {
    const step = steps.get(routeInFront);
    if (!step) return;
    step.tracker.impress();
    dispatch(updateProgressBar(step.litParts));
  }, [dispatch, routeInFront]);
}
