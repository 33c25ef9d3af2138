import type {ListedOrder} from '@/store/listedOrder';

type Order = Pick<ListedOrder, 'governmentCampaign'>;

/** True if the order belongs to a government campaign, and the customer or the shop still has to confirm it. */
export function awaitsConfirmation(order?: Order): boolean {
  const campaign = order?.governmentCampaign;
  return Boolean(campaign?.campaignType) && !(campaign?.customerConfirmTime && campaign.restaurantConfirmTime);
}

/** True if staff can't change the order's status yet. Not a hook, in spite of its name. */
export const useIsDisableUpdateOrderStatus = awaitsConfirmation;
