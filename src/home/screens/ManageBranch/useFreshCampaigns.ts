/*
 * Reloads the recommended campaigns when the home regains focus after staff left it for the
 * campaign page, provided that the feature is on and they may edit promotions.
 */
import {useFocusEffect} from '@react-navigation/native';
import {useCallback} from 'react';

import {fireAndForget} from '@/base/fireAndForget';
import {useRecommendCampaignEnabled} from '@/config/flags';
import {actionsCampaign} from '@/shared/campaigns/operations/campaign';
import {usePermissions} from '@/store/currentReaders';
import {useAppDispatch} from '@/store/hooks';

import {useLeftFor} from '../../useLeftFor';

/** Whoever comes back from the campaigns may have joined one: others are recommended then. */
export function useFreshCampaigns() {
  const dispatch = useAppDispatch();
  const isOn = useRecommendCampaignEnabled();
  const mayJoin = usePermissions().currentData.includes('PROMOTION_EDIT');
  const takeLeftFor = useLeftFor();

  useFocusEffect(
    useCallback(() => {
      // The effect also runs again if the flag or the permission changes while the home has focus.
      const isBack = takeLeftFor() === 'omxCampaign';
      if (isBack && isOn && mayJoin) fireAndForget(dispatch(actionsCampaign.getRecommendedCampaigns()));
    }, [dispatch, isOn, mayJoin, takeLeftFor]),
  );
}
