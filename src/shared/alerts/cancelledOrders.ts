import {navigate} from '@/base/navigate';
import {hasPermissionForManaged} from '@/store/permissionSelectors';
import {ALL_BRANCHES} from '@/store/state/branch';
import {eventPopup} from '@/store/state/popup';
import type {AppThunk, RootState} from '@/store/types';

import {eventNotification} from './state/notification';

export const mayOpenHistory = (state: RootState) => hasPermissionForManaged(state, 'ONLINEORDER_HISTORY');

/**
 * What tells of cancelled orders leads to them, in the history: `businessIds` are their shops, `since` is when the first one
 * was cancelled. Kitchen staff, who may not see that, come to the page of each order that a notice tells of, one after the other.
 */
export const openCancelled =
  (businessIds: readonly (number | undefined)[], since: number): AppThunk =>
  (_, getState) => {
    const {orderId, restaurantId} = getState().notification.cancelNotification[0]?.data ?? {};
    if (orderId && !mayOpenHistory(getState())) {
      return navigate('orderDetail', {orderId, businessId: restaurantId, showsCancelled: true});
    }
    const [only, ...others] = new Set(businessIds);
    const businessId = others.length > 0 ? ALL_BRANCHES : only;
    navigate('orderHistory', {status: 'CANCELED', businessId, since});
  };

/** Staff have read of these: no notice needs to tell of them any more, nor the popup, unless it counts others, too. */
export const dismissCancelNotifications =
  (orderIds: readonly (number | undefined)[]): AppThunk =>
  (dispatch, getState) => {
    const {notification, popup} = getState();
    const unseen = notification.cancelNotification.filter(({data}) => !orderIds.includes(data?.orderId));
    if (unseen.length === notification.cancelNotification.length) return;
    dispatch(eventNotification.updateCancelNotification(unseen));
    if (popup.cancelled.count <= orderIds.length) dispatch(eventPopup.takeBackCancelled());
  };
