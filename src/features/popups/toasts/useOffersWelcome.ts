import {useAdvertisingVisible} from '@/app/toasts/rules';
import {selectAccessToken} from '@/services/api/state/apiToken';
import {useAppSelector} from '@/store/hooks';
import {useRestaurant} from '@/store/useRestaurant';

/** Whether an invitation to a campaign may show: after the orders, and after the terms that wait for consent. */
export function useOffersWelcome(): boolean {
  const isVisible = useAdvertisingVisible();
  const hasRestaurant = Boolean(useRestaurant()?.id);
  const hasNothingPending = useAppSelector(
    state => Boolean(selectAccessToken(state)) && state.campaign.pendingCampaigns.length === 0,
  );
  return isVisible && hasRestaurant && hasNothingPending;
}
