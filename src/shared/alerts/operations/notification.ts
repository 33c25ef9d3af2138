import type {AppThunk, RootState} from '@/store/types';

import {eventNotification, type NotificationEntry} from '../state/notification';

const {updateLocalNotification, updateCancelNotification} = eventNotification;

const removeNewOrders =
  (isRemoved: (state: RootState, entry: NotificationEntry) => boolean): AppThunk =>
  (dispatch, getState) => {
    const {localNotification} = getState().notification;
    dispatch(updateLocalNotification(localNotification.filter(entry => !isRemoved(getState(), entry))));
  };

/**
 * Changes the notices above the tab bar. Names with "local" are about new orders, and names with "manual open" about
 * shops that were closed by force.
 */
export const actionsNotification = {
  addLocalNotification: (entry: NotificationEntry) => eventNotification.addLocalNotification(entry),

  /** Also removes the order from the new orders. */
  addCancelNotification:
    (entry: NotificationEntry): AppThunk =>
    dispatch => {
      dispatch(actionsNotification.removeLocalNotificationByOrderId(entry.data?.orderId));
      dispatch(eventNotification.addCancelNotification(entry));
    },

  addManualOpenNotification: (entry: NotificationEntry | NotificationEntry[]) =>
    eventNotification.addManualOpenNotification(entry),
  removeManualOpenNotification: (restaurantId?: number) => eventNotification.removeManualOpenNotification(restaurantId),
  addSignedContractNotification: () => eventNotification.addSignedContractNotification(),
  /** For the notice of new orders. */
  setShowNotification: (isShown: boolean) => eventNotification.setShowNotification(isShown),
  setShowCancelNotification: (isShown: boolean) => eventNotification.setShowCancelNotification(isShown),
  setShowManualOpenNotification: (isShown: boolean) => eventNotification.setShowManualOpenNotification(isShown),
  /** Unused. */
  shiftLocalNotification: () => eventNotification.shiftLocalNotification(),
  /** Unused. */
  shiftCancelNotification: () => eventNotification.shiftCancelNotification(),
  /** Unused. */
  shiftManualOpenNotification: () => eventNotification.shiftManualOpenNotification(),
  resetLocalNotification: () => eventNotification.resetLocalNotification(),
  resetCancelNotification: () => eventNotification.resetCancelNotification(),
  /** Unused. */
  resetManualOpenNotification: () => eventNotification.resetManualOpenNotification(),
  resetSignedContractNotification: () => eventNotification.resetSignedContractNotification(),
  setShowSignedContractNotification: (isShown: boolean) => eventNotification.setShowSignedContractNotification(isShown),

  removeLocalNotificationByOrderId: (orderId?: number) => removeNewOrders((_, {data}) => data?.orderId === orderId),
  removeLocalNotifications: removeNewOrders,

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
