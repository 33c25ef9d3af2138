import {selectAccessToken} from '@/services/api/state/apiToken';
import {useAppSelector} from '@/store/hooks';
import {useRestaurant} from '@/store/useRestaurant';

/** Whether an invitation to a campaign may show: after the terms that wait for consent. */
export function useIsCampaignToastAllowed(): boolean {
  const hasRestaurant = Boolean(useRestaurant()?.id);
  const hasNothingPending = useAppSelector(
    state => Boolean(selectAccessToken(state)) && state.campaign.pendingCampaigns.length === 0,
  );
  return hasRestaurant && hasNothingPending;
}
