import {GovernmentCampaignType} from '@/shared/orders/orderKinds';
import type {PrintOrder} from './printOrder';

type Campaign = {type: GovernmentCampaignType; isConfirmed: boolean};

/** The government's co-payment campaign that the order belongs to, and whether the restaurant has confirmed it. */
export function getGovernmentCampaign({
  governmentCampaign,
}: Pick<PrintOrder, 'governmentCampaign'>): Campaign | undefined {
  const type = Object.values(GovernmentCampaignType).find(known => known === governmentCampaign?.campaignType);
  if (!type) return undefined;
  const {customerConfirmTime, restaurantConfirmTime} = governmentCampaign ?? {};
  return {type, isConfirmed: Boolean(customerConfirmTime && restaurantConfirmTime)};
}
