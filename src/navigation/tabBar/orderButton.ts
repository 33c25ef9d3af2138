import type {Business} from '@/store/business';
import {ETodayOrderButton} from '@/ui/tabRoutes';

/** What the order button does for a business, by how far its way onto the delivery service has come. */
export function todayOrderButton(business: Business | undefined, isTestMode: boolean): ETodayOrderButton {
  if (!business) return ETodayOrderButton.Empty;
  if (business.showTodayOrder || isTestMode) return ETodayOrderButton.ShowTodayOrder;
  if (!business.menuApproved) return ETodayOrderButton.Empty;
  return business.businessInformation.inServiceRegion
    ? ETodayOrderButton.NotDisplayOnRoamly
    : ETodayOrderButton.OutOfServiceRegion;
}
