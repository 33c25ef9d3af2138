import {navigate} from '@/base/navigate';
import {hasPermissionForManaged} from '@/store/permissionSelectors';
import {ALL_BRANCHES} from '@/store/state/branch';
import {eventPopup} from '@/store/state/popup';
import type {AppThunk, RootState} from '@/store/types';

import {eventNotification} from './state/notification';

export const mayOpenHistory = (state: RootState) => hasPermissionForManaged(state, 'ONLINEORDER_HISTORY');

/**
 * Opens the history with the cancelled orders of these shops, from the day of `since` until today.
 * If staff may not see the history, opens the first cancelled order that has a notice.
 */
export const openCancelled =
  (businessIds: readonly (number | undefined)[], since: number): AppThunk =>
  (_, getState) => {
    const state = getState();
    const {orderId, restaurantId} = state.notification.cancelNotification[0]?.data ?? {};
    if (!mayOpenHistory(state) && orderId) {
      return navigate('orderDetail', {orderId, businessId: restaurantId, showsCancelled: true});
    }
    const [firstId, ...otherIds] = new Set(businessIds);
    const businessId = otherIds.length > 0 ? ALL_BRANCHES : firstId;
    navigate('orderHistory', {status: 'CANCELED', businessId, since});
  };

/** Removes the notices of cancelled orders that staff have read, and the popup about them if it counts no others. */
export const dismissCancelNotifications =
  (orderIds: readonly (number | undefined)[]): AppThunk =>
  (dispatch, getState) => {
    const {notification, popup} = getState();
    const unread = notification.cancelNotification.filter(({data}) => !orderIds.includes(data?.orderId));
    if (unread.length === notification.cancelNotification.length) return;
    dispatch(eventNotification.updateCancelNotification(unread));
    // The popup knows how many orders it counts, but not which.
    const countsOtherOrders = popup.cancelledOrders.count > orderIds.length;
    if (!countsOtherOrders) dispatch(eventPopup.removeCancelledOrders());
  };
