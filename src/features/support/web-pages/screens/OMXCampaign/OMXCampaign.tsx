/*
 * Builds the address of the campaign page from the store, the route's params and the shop's id,
 * and shows it in a web view.
 */
import type {Screen} from '@/base/screen';
import {OMXWebview} from '@/shared/web-page/OMXWebview';
import {useAppSelector} from '@/store/hooks';
import {useRestaurantPart} from '@/store/useRestaurant';

import {campaignUrl} from '../../managerUrls';
import {useMarkCampaignsSeen} from '../../useMarkCampaignsSeen';

type Params = {page?: unknown; id?: unknown; source?: string};

/** The platform's campaigns for the shop, or one of them. */
const OMXCampaign: Screen<Params | undefined> = ({route: {params = {}}}) => {
  // Only the page of pending terms counts as seeing the campaigns. With another `page`, or without
  // params, the notices stay.
  useMarkCampaignsSeen(params.page === 'pendingTerms');
  const shopId = useRestaurantPart(shop => shop?.id);
  return <OMXWebview testID="campaignWebview" url={useAppSelector(state => campaignUrl(state, params, shopId))} />;
};

export default OMXCampaign;
