import type {Business} from '@/store/business';
import {ETodayOrderButton} from '@/ui/tabRoutes';

/** Returns what the order button does. That depends on how far the shop has come in joining the delivery service. */
export function getOrderButtonAction(business: Business | undefined, isTestMode: boolean): ETodayOrderButton {
  if (!business) return ETodayOrderButton.Empty;
  if (business.showTodayOrder || isTestMode) return ETodayOrderButton.ShowTodayOrder;
  if (!business.menuApproved) return ETodayOrderButton.Empty;
  return business.businessInformation.inServiceRegion
    ? ETodayOrderButton.NotDisplayOnRoamly
    : ETodayOrderButton.OutOfServiceRegion;
}
