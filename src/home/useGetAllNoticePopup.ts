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
import {usePopupHold} from './usePopupHold';
import {useReturnedFrom} from './useReturnedFrom';

/** The next notice opens half a second after the last one has closed. */
const BETWEEN_NOTICES = 1000;

/** Opens what the platform has to say about its commission, while this screen is in front. */
export function useGetAllNoticePopup() {
  const isOn = useFeatureFlagEnabled('dpq.omx-app.gp-increase-popup.allowed-version');
  const isAllowed = useAppSelector(({storage}) => storage.increaseGpPopupEnabled);
  const seen = useAppSelector(({storage}) => storage.seenNoticePopupIdDate);
  const request = useAppSelector(selectNoticeRequest);
  const isAsked = isOn && isAllowed && !isE2E() && request.userId > 0 && request.popupInput.businessIds.length > 0;
  const query = useGetNoticePopupQuery(isAsked ? request : skipToken);
  const {currentData: notices, isUninitialized, refetch} = query;
  const isScreenVisible = useIsScreenVisible();
  const isBusy = useMightHaveNewOrder();
  const takeLeftFor = useReturnedFrom();
  const holdPopups = usePopupHold('notices');

  // A home stands open for weeks.
  const askAnew = useEffectEvent(() => isUninitialized || refetch());
  const today = useToday();
  useEffect(() => void askAnew(), [today]);

  useEffect(() => {
    if (!isScreenVisible || !notices || isBusy) return;
    const isBackFromNotices = takeLeftFor() === 'increaseGpNotice';
    const popupData = notices.filter(notice => shouldShowNextGpPopup(seen, notice));
    if (isBackFromNotices || popupData.length === 0) return;
    holdPopups(BETWEEN_NOTICES);
    navigate('increaseGpNotice', {popupData});
  }, [notices, seen, isScreenVisible, isBusy, takeLeftFor, holdPopups]);
  return query;
}
