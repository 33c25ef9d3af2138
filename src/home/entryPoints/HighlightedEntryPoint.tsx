/*
 * Chooses between two pairs of cards, one for campaigns and one for advertisements in each, and
 * reloads the campaign data when the page gets the focus. Cloud kitchens and marts get no cards.
 */
import {StyleSheet, View} from 'react-native';

import {BUSINESS_TYPE} from '@/base/constants/businesses';
import {useHighlightEntryPoint, useRecommendCampaignEnabled} from '@/config/flags';
import {actionsCampaign} from '@/shared/campaigns/operations/campaign';
import {useHasPermission} from '@/store/currentReaders';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {useIsMart} from '@/store/mart';
import {useRestaurantId} from '@/store/useRestaurant';
import {Space} from '@/ui/tokens';

import {useRefetchOnFocus} from '../useRefetchOnFocus';
import {AdsBanner} from './AdsBanner';
import {AdsIconBanner} from './AdsIconBanner';
import {CampaignBanner} from './CampaignBanner';
import {CampaignIconBanner} from './CampaignIconBanner';

/** Reloads the campaigns that the shop can join: it may have joined one on another page. */
function useCampaignLoads() {
  const dispatch = useAppDispatch();
  const shopId = useRestaurantId();
  const areRecommendationsOn = useRecommendCampaignEnabled();
  const mayJoin = useHasPermission('PROMOTION_EDIT');
  const {getParentCampaigns, getRecommendedCampaigns} = actionsCampaign;
  // Does nothing without the permission. The shop and the permission are dependencies, because a
  // change of either makes the loaded campaigns out of date.
  useRefetchOnFocus(async () => mayJoin && dispatch(getParentCampaigns()), [shopId, mayJoin]);
  // The flag and the permission are joined into one value, so the second load depends on their
  // result and not on each of them.
  const needsRecommendations = areRecommendationsOn && mayJoin;
  useRefetchOnFocus(
    async () => needsRecommendations && dispatch(getRecommendedCampaigns()),
    [shopId, needsRecommendations],
  );
}

/** Two cards that open the campaigns and the advertisements. A feature flag chooses their look. */
export function HighlightedEntryPoint() {
  const isCloudKitchen = useAppSelector(state => state.businessType === BUSINESS_TYPE.CLOUD_KITCHEN);
  const isMart = useIsMart();
  // Any value other than 'ICON' gives the picture cards. Both cards follow the same value, so the
  // two looks never mix.
  const look = useHighlightEntryPoint();
  // Has to stay above the early return, because its hooks must run in each render. The loads
  // therefore don't depend on whether the cards show.
  useCampaignLoads();
  if (isCloudKitchen || isMart) return null;
  return (
    <View style={styles.row}>
      {look === 'ICON' ? <CampaignIconBanner /> : <CampaignBanner />}
      {look === 'ICON' ? <AdsIconBanner /> : <AdsBanner />}
    </View>
  );
}

const styles = StyleSheet.create({
  row: {flexDirection: 'row', gap: Space.S8},
});
