import {skipToken} from '@reduxjs/toolkit/query';
import {useEffect, useEffectEvent} from 'react';

import {isE2E} from '@/base/build';
import {navigate} from '@/base/navigate';
import {useFeatureFlagEnabled} from '@/config/flags';
import {useToday} from '@/i18n/useToday';
import {selectNoticeRequest, useGetNoticePopupQuery} from '@/shared/gp-notices/noticePopup';
import {shouldShowNextGpPopup} from '@/shared/gp-notices/shouldShowNextGpPopup';
import {useAppSelector} from '@/store/hooks';
import {useMightHaveNewOrder} from '@/store/mightHaveNewOrder';
import {useIsScreenVisible} from '@/ui/useIsScreenVisible';
import {usePopupPause} from './usePopupPause';
import {useReturnedFrom} from './useReturnedFrom';

/** Delay between a notice and the next queued popup. The next notice opens after half a second, so before the popup. */
const POPUP_PAUSE_MS = 1000;

/**
 * Opens the platform's notices about new commission rates while this screen is in front. Returns the query that loads
 * them.
 */
export function useGetAllNoticePopup() {
  const isOn = useFeatureFlagEnabled('dpq.omx-app.gp-increase-popup.allowed-version');
  const isAllowed = useAppSelector(({storage}) => storage.increaseGpPopupEnabled);
  const putOffDates = useAppSelector(({storage}) => storage.seenNoticePopupIdDate);
  const request = useAppSelector(selectNoticeRequest);
  const hasRequest = request.userId > 0 && request.popupInput.businessIds.length > 0;
  const query = useGetNoticePopupQuery(isOn && isAllowed && !isE2E() && hasRequest ? request : skipToken);
  const {currentData: notices, isUninitialized, refetch} = query;
  const isScreenVisible = useIsScreenVisible();
  const mightHaveNewOrder = useMightHaveNewOrder();
  const takeReturnedFrom = useReturnedFrom();
  const pausePopups = usePopupPause('notices');

  // The screen may stay open for weeks, so this refetches every day.
  const today = useToday();
  const reload = useEffectEvent(() => isUninitialized || refetch());
  useEffect(() => void reload(), [today]);

  useEffect(() => {
    if (!isScreenVisible || !notices || mightHaveNewOrder) return;
    // Staff who have just closed the notices don't see them again at once.
    const isBackFromNotices = takeReturnedFrom() === 'increaseGpNotice';
    const dueNotices = notices.filter(notice => shouldShowNextGpPopup(putOffDates, notice));
    if (isBackFromNotices || dueNotices.length === 0) return;
    pausePopups(POPUP_PAUSE_MS);
    navigate('increaseGpNotice', {popupData: dueNotices});
  }, [notices, putOffDates, isScreenVisible, mightHaveNewOrder, takeReturnedFrom, pausePopups]);
  return query;
}
