/*
 * Shows the promotion page of the current shop in a web view.
 */
import type {Screen} from '@/base/screen';
import {OMXWebview} from '@/shared/web-page/OMXWebview';
import {useAppSelector} from '@/store/hooks';
import {useRestaurantPart} from '@/store/useRestaurant';

import {promotionUrl} from '../../managerUrls';
import {useMarkCampaignsSeen} from '../../useMarkCampaignsSeen';

const OMXPromotion: Screen = () => {
  // Unlike the campaign screen, this one has no params to check, so each visit counts as seeing
  // the pending campaigns.
  useMarkCampaignsSeen(true);
  const shopId = useRestaurantPart(shop => shop?.id);
  return <OMXWebview testID="promotionWebview" url={useAppSelector(state => promotionUrl(state, shopId))} />;
};

export default OMXPromotion;
