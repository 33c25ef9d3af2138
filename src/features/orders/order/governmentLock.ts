import type {ListedOrder} from '@/store/listedOrder';

type Order = Pick<ListedOrder, 'governmentCampaign'>;

/** An order that the government pays a part of stays as it is until both the customer and the shop have confirmed it. */
export function isLocked(order?: Order): boolean {
  const campaign = order?.governmentCampaign;
  return Boolean(campaign?.campaignType) && !(campaign?.customerConfirmTime && campaign.restaurantConfirmTime);
}

export const useIsDisableUpdateOrderStatus = isLocked;
