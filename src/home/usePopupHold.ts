import {useFocusEffect} from '@react-navigation/native';
import {useCallback, useEffect, useRef} from 'react';

import {useAppDispatch} from '@/store/hooks';
import {actionsPopup} from '@/store/operations/popup';

/** So that a popup doesn't fall onto the screen that is still closing. */
const RELEASE_DELAY = 500;

/**
 * Gives what holds back the queued popups while something opens over the home. They may go on when the home is in front
 * again, whichever way the other screen has gone, and at the latest when the home closes.
 */
export function usePopupHold(holder: string) {
  const dispatch = useAppDispatch();
  const releaseDelay = useRef(RELEASE_DELAY);
  const releaseTimer = useRef<ReturnType<typeof setTimeout>>(undefined);

  const release = useCallback(() => void dispatch(actionsPopup.setDisable(false, holder)), [dispatch, holder]);

  useFocusEffect(
    useCallback(() => {
      releaseTimer.current = setTimeout(release, releaseDelay.current);
      return () => clearTimeout(releaseTimer.current);
    }, [release]),
  );
  useEffect(() => release, [release]);

  return useCallback(
    (delay = RELEASE_DELAY) => {
      releaseDelay.current = delay;
      // The home may have come to the front just now, and still be there while the other screen is drawn.
      clearTimeout(releaseTimer.current);
      dispatch(actionsPopup.setDisable(true, holder));
    },
    [dispatch, holder],
  );
}
