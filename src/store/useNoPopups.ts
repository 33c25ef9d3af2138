import {useEffect, useId} from 'react';

import {useAppDispatch} from './hooks';
import {actionsPopup} from './operations/popup';

/** Queued popups wait as long as the calling screen is open, in front or below others. */
export function useNoPopups() {
  const dispatch = useAppDispatch();
  const holder = useId();
  useEffect(() => {
    dispatch(actionsPopup.setDisable(true, holder));
    return () => void dispatch(actionsPopup.setDisable(false, holder));
  }, [dispatch, holder]);
}
