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

/** The shortest bar: longer ones have the delivery hours, the two steps of the menu, or all three. */
const SHORTEST = 4;

/** How many parts of the bar each step lights, in bars of 4, 5, 6 and 7 parts. */
const steps = new Map([
  ['onboardingBasicInfo', {lit: [1, 1, 1, 1], tracker: trackOnboardingBasicInfo}],
  ['onboardingDeliveryTime', {lit: [2, 2, 2, 2], tracker: trackOnboardingDeliveryTime}],
  ['onboardingAutoCall', {lit: [2, 3, 2, 3], tracker: trackOnboardingAutoCall}],
  ['onboardingLocation', {lit: [3, 4, 3, 4], tracker: trackOnboardingLocation}],
  ['onboardingSetting', {lit: [4, 5, 4, 5], tracker: trackOnboardingSetting}],
  ['onboardingMenuGroup', {lit: [0, 0, 5, 6], tracker: trackOnboardingMenuGroup}],
  ['onboardingAddMenu', {lit: [0, 0, 6, 7], tracker: trackOnboardingAddMenu}],
]);

const lightBar =
  (lit: number[]): AppThunk =>
  (dispatch, getState) => {
    const {step} = getState().onboarding.value;
    const count = lit[step.length - SHORTEST] ?? 0;
    dispatch(eventOnboarding.setStep(step.map((_, index) => index < count)));
  };

/**
 * Lights the bar in the header up to the step in front, and tracks that it was seen. The step in front needn't be the
 * caller: the map leaves this to those that lie under it.
 */
export function useStep() {
  const dispatch = useAppDispatch();
  const front = useNavigationState(({routes}) => routes.at(-1)?.name ?? '');
  useEffect(() => {
    const step = steps.get(front);
    if (!step) return;
    step.tracker.impress();
    dispatch(lightBar(step.lit));
  }, [dispatch, front]);
}
