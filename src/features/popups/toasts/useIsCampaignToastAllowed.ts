import {selectAccessToken} from '@/services/api/state/apiToken';
import {useAppSelector} from '@/store/hooks';
import {useRestaurant} from '@/store/useRestaurant';

/** True if invitations to campaigns may show. New terms that wait for the shop's consent come first. */
export function useIsCampaignToastAllowed(): boolean {
  const hasRestaurant = Boolean(useRestaurant()?.id);
  const hasNothingPending = useAppSelector(
    state => Boolean(selectAccessToken(state)) && state.campaign.pendingCampaigns.length === 0,
  );
  return hasRestaurant && hasNothingPending;
}
