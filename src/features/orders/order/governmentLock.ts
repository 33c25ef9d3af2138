import type {ListedOrder} from '@/store/listedOrder';

type Order = Pick<ListedOrder, 'governmentCampaign'>;

/** True until the customer and the shop have confirmed a government campaign's order. It can't be changed before. */
export function isLocked(order?: Order): boolean {
  const campaign = order?.governmentCampaign;
  return Boolean(campaign?.campaignType) && !(campaign?.customerConfirmTime && campaign.restaurantConfirmTime);
}

export const useIsDisableUpdateOrderStatus = isLocked;
