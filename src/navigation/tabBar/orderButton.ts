import {APPROVED} from '@/shared/finance/contractStates';
import type {Business} from '@/store/business';
import {selectMightHaveNewOrder} from '@/store/mightHaveNewOrder';
import type {RootState} from '@/store/types';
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

/** Returns the notices of the managed shop's new orders that staff haven't looked at. */
export const selectNewOrderNotices = ({notification, restaurant}: RootState) =>
  notification.localNotification.filter(({data}) => data && data.restaurantId === restaurant.value?.id);

/** True if the order button has to explain card payments before it opens the orders. */
export function mustExplainEPayment(state: RootState, shopId: number | undefined): boolean {
  // If new orders wait, one press must open them.
  if (!shopId || selectMightHaveNewOrder(state)) return false;
  const isContractApproved = APPROVED.includes(state.ePayment.value.gpContractStatus?.state ?? '');
  const wasPopupClosed = state.storage.popup_today_order[shopId] === false;
  return isContractApproved && !wasPopupClosed;
}
