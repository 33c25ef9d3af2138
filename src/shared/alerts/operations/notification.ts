import type {AppThunk, RootState} from '@/store/types';

import {eventNotification, type NotificationEntry} from '../state/notification';

const {updateLocalNotification, updateCancelNotification, ...sliceActions} = eventNotification;

const removeNewOrders =
  (isRemoved: (state: RootState, entry: NotificationEntry) => boolean): AppThunk =>
  (dispatch, getState) => {
    const state = getState();
    const kept = state.notification.localNotification.filter(entry => !isRemoved(state, entry));
    dispatch(updateLocalNotification(kept));
  };

/**
 * Changes the notices above the tab bar. Names with "local" are about new orders, and names with "manual open" about
 * shops that were closed by force.
 */
export const actionsNotification = {
  ...sliceActions,

  /** Also removes the order from the new orders. */
  addCancelNotification:
    (entry: NotificationEntry): AppThunk =>
    dispatch => {
      dispatch(actionsNotification.removeLocalNotificationByOrderId(entry.data?.orderId));
      dispatch(eventNotification.addCancelNotification(entry));
    },

  removeLocalNotifications: removeNewOrders,
  removeLocalNotificationByOrderId: (orderId?: number) => removeNewOrders((_, {data}) => data?.orderId === orderId),
  /** Without an id, removes nothing. */
  removeLocalNotificationByRestaurantId: (restaurantId?: number) =>
    removeNewOrders((_, {data}) => Boolean(restaurantId) && data?.restaurantId === restaurantId),

  /** Unused. */
  removeCancelNotificationByRestaurantId:
    (restaurantId?: number): AppThunk =>
    (dispatch, getState) => {
      if (!restaurantId) return;
      const {cancelNotification} = getState().notification;
      dispatch(updateCancelNotification(cancelNotification.filter(({data}) => data?.restaurantId !== restaurantId)));
    },
};
