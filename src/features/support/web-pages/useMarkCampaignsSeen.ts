import {useEffect} from 'react';

import {fireAndForget} from '@/base/fireAndForget';
import {getRemoteConfigValue} from '@/config/remoteConfig';
import {actionsCampaign} from '@/shared/campaigns/operations/campaign';
import {useAppDispatch} from '@/store/hooks';

/** Whoever sees the campaigns that wait for them needs no notice of them for some days. */
export function useMarkCampaignsSeen(areSeen: boolean) {
  const dispatch = useAppDispatch();
  useEffect(() => {
    if (!areSeen || !getRemoteConfigValue('pendingCampaignsToastEnabled')) return;
    fireAndForget(dispatch(actionsCampaign.markSeenPendingCampaigns()));
  }, [areSeen, dispatch]);
}
