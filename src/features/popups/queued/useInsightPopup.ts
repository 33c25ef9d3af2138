import {useEffect} from 'react';

import {EVENT_ACTION} from '@/base/tracking';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {actionsPopup} from '@/store/operations/popup';
import {trackInsight} from '../cards/trackers';

/**
 * Returns the advice for a popup. If the user has left the screen of the advice before the popup shows, closes the
 * popup.
 */
export function useInsightPopup(impression: string) {
  const dispatch = useAppDispatch();
  const alert = useAppSelector(state => state.insightAlert.value);
  useEffect(() => {
    if (alert) trackInsight(impression, EVENT_ACTION.impress, alert.tracking);
    else dispatch(actionsPopup.close());
  }, [alert, dispatch, impression]);
  return {
    alert,
    trackClick: (button: string) => trackInsight(button, EVENT_ACTION.click, alert?.tracking),
    close: () => dispatch(actionsPopup.close()),
  };
}
