import {useFocusEffect} from '@react-navigation/native';
import {useCallback, useEffect, useRef} from 'react';

import {useAppDispatch} from '@/store/hooks';
import {actionsPopup} from '@/store/operations/popup';

/**
 * Delay between the return to the home and the next queued popup. The page that staff have left is still closing at
 * first.
 */
const RESUME_DELAY_MS = 500;

/**
 * Returns `pausePopups(delay)`. Call it before the home opens another page by itself. The queued popups go on `delay`
 * milliseconds after the home has the focus again, or when the home unmounts. `holder`: the caller's name. Several
 * callers can pause the popups, and each one ends only its own pause.
 */
export function usePopupPause(holder: string) {
  const dispatch = useAppDispatch();
  const resumeDelay = useRef(RESUME_DELAY_MS);
  const resumeTimer = useRef<ReturnType<typeof setTimeout>>(undefined);

  const resume = useCallback(() => void dispatch(actionsPopup.setDisable(false, holder)), [dispatch, holder]);

  useFocusEffect(
    useCallback(() => {
      resumeTimer.current = setTimeout(resume, resumeDelay.current);
      return () => clearTimeout(resumeTimer.current);
    }, [resume]),
  );
  useEffect(() => resume, [resume]);

  return useCallback(
    (delay = RESUME_DELAY_MS) => {
      resumeDelay.current = delay;
      // If the home has just got the focus, its timer would end the pause before the other page is in front.
      clearTimeout(resumeTimer.current);
      dispatch(actionsPopup.setDisable(true, holder));
    },
    [dispatch, holder],
  );
}
