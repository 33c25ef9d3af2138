import {useEffect} from 'react';

import {EVENT_ACTION} from '@/base/tracking';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {actionsPopup} from '@/store/operations/popup';
import {trackInsight} from '../cards/trackers';

/** Closes the popup if the user has left the screen of the advice before the popup shows. */
export function useInsightPopup(impressionEvent: string) {
  const dispatch = useAppDispatch();
  const advice = useAppSelector(state => state.insightAlert.value);
  useEffect(() => {
    if (advice) trackInsight(impressionEvent, EVENT_ACTION.impress, advice.tracking);
    else dispatch(actionsPopup.close());
  }, [advice, dispatch, impressionEvent]);
  return {
    advice,
    trackClick: (eventName: string) => trackInsight(eventName, EVENT_ACTION.click, advice?.tracking),
    close: () => dispatch(actionsPopup.close()),
  };
}
