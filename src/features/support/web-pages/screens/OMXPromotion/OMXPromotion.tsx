import type {Screen} from '@/base/screen';
import {OMXWebview} from '@/shared/web-page/OMXWebview';
import {useAppSelector} from '@/store/hooks';

import {promotionPage} from '../../managerPages';
import {useSeenPendingCampaigns} from '../../useSeenPendingCampaigns';

/** The shop's own promotions. */
const OMXPromotion: Screen = () => {
  useSeenPendingCampaigns(true);
  return <OMXWebview testID="promotionWebview" url={useAppSelector(promotionPage)} />;
};

export default OMXPromotion;
