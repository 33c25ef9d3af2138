import {useEffect} from 'react';

import {fireAndForget} from '@/base/fireAndForget';
import {getRemoteConfigValue} from '@/config/remoteConfig';
import {actionsCampaign} from '@/shared/campaigns/operations/campaign';
import {useAppDispatch} from '@/store/hooks';

/** Hides the notices about pending campaigns for some days, since staff see the campaigns here. */
export function useMarkCampaignsSeen(showsPendingCampaigns: boolean) {
  const dispatch = useAppDispatch();
  useEffect(() => {
    if (!showsPendingCampaigns || !getRemoteConfigValue('pendingCampaignsToastEnabled')) return;
    fireAndForget(dispatch(actionsCampaign.markSeenPendingCampaigns()));
  }, [showsPendingCampaigns, dispatch]);
}
