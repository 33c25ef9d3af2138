import {GovernmentCampaignType} from '@/shared/orders/orderKinds';
import type {OrderToPrint} from './printOrder';

type Campaign = {type: GovernmentCampaignType; isConfirmed: boolean};

/**
 * Returns the government's co-payment campaign of the order, or undefined if there is none. `isConfirmed`: the customer
 * and the restaurant have confirmed the order.
 */
export function getGovernmentCampaign({
  governmentCampaign,
}: Pick<OrderToPrint, 'governmentCampaign'>): Campaign | undefined {
  const type = Object.values(GovernmentCampaignType).find(known => known === governmentCampaign?.campaignType);
  if (!type) return undefined;
  const {customerConfirmTime, restaurantConfirmTime} = governmentCampaign ?? {};
  return {type, isConfirmed: Boolean(customerConfirmTime && restaurantConfirmTime)};
}
