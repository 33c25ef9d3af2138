import {ORDER_STATUS} from '@/base/constants/orders';
import {isCooking} from '@/shared/orders/orderEnd';
import type {OrderDetail} from '@/shared/orders/orderRecord';

type Order = Pick<OrderDetail, 'orderStatus' | 'governmentCampaign'>;

/** A new order of which the government pays a part. */
export const isOrderCreatedHalfHalf = ({orderStatus, governmentCampaign}: Order) =>
  orderStatus === ORDER_STATUS.CREATED && Boolean(governmentCampaign?.campaignType);

/** An accepted one for which the customer or the shop still has to confirm the payment, each in a wallet app. */
export const isWaitingConfirmOrderFromGovernment = ({orderStatus, governmentCampaign: campaign}: Order) =>
  isCooking(orderStatus) &&
  Boolean(campaign?.campaignType) &&
  !(campaign?.customerConfirmTime && campaign.restaurantConfirmTime);
