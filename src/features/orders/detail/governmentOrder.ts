import {ORDER_STATUS} from '@/base/constants/orders';
import {isCooking} from '@/shared/orders/orderEnd';
import type {OrderDetail} from '@/shared/orders/orderRecord';

type Order = Pick<OrderDetail, 'orderStatus' | 'governmentCampaign'>;

/** True for a new order of a government campaign, which pays a part of the price ("half-half"). */
export const isOrderCreatedHalfHalf = ({orderStatus, governmentCampaign}: Order) =>
  orderStatus === ORDER_STATUS.CREATED && Boolean(governmentCampaign?.campaignType);

/** True for an accepted order of a campaign until both the customer and the shop have confirmed the payment. */
export const isWaitingConfirmOrderFromGovernment = ({orderStatus, governmentCampaign: campaign}: Order) =>
  isCooking(orderStatus) &&
  Boolean(campaign?.campaignType) &&
  !(campaign?.customerConfirmTime && campaign.restaurantConfirmTime);
