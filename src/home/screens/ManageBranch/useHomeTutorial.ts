import {useIsFocused} from '@react-navigation/native';
import {useEffect, useRef, useState} from 'react';

import {navigate} from '@/base/navigate';
import {isBranchTutorialDue} from '@/features/popups/tutorials/branchTutorial';
import {useAppSelector} from '@/store/hooks';
import {useMightHaveNewOrder} from '@/store/mightHaveNewOrder';
import {isOnboardingDue} from '@/store/operations/restaurant';

import type {usePopupPause} from '../../usePopupPause';

/** Delay between the end of the tutorial and the next popup. */
const POPUP_DELAY_MS = 1000;

/**
 * Opens the tutorial of the home once on each device, before any popup, and only while no new order waits for staff. In
 * a new shop, the tutorial comes after the onboarding: call `noteOnboardingSeen` then.
 */
export function useHomeTutorial(pausePopups: ReturnType<typeof usePopupPause>) {
  const isFocused = useIsFocused();
  const mightHaveNewOrder = useMightHaveNewOrder();
  const [hasSeenOnboarding, setHasSeenOnboarding] = useState(false);
  const isDue = useAppSelector(state => isBranchTutorialDue(state) && (hasSeenOnboarding || !isOnboardingDue(state)));
  // The device also stores that the tutorial was shown, but storing may fail.
  const wasShown = useRef(false);
  useEffect(() => {
    if (!isFocused || !isDue || wasShown.current) return;
    // Also while a new order waits: the tutorial comes before any popup.
    pausePopups(POPUP_DELAY_MS);
    if (mightHaveNewOrder) return;
    wasShown.current = true;
    navigate('tutorialManageBranch');
  }, [isFocused, isDue, mightHaveNewOrder, pausePopups]);
  return {noteOnboardingSeen: () => setHasSeenOnboarding(true)};
}
