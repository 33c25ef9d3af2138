import {useEffect} from 'react';

import {fireAndForget} from '@/base/fireAndForget';
import {notifications} from '@/device/notifications';
import {t} from '@/i18n/i18n';
import {getStore} from '@/store/current';
import {alertedOrders} from './newOrder';

/** The title that the page has without new orders. */
let pageTitle = '';
/** The title while there are new orders, otherwise empty. */
let alertTitle = '';

/** Shows the text as the tab's title. An empty text gives the page its own title back. */
function setTabTitle(text: string) {
  // The page may have changed its title during the alert.
  if (document.title !== alertTitle) pageTitle = document.title;
  const title = text || pageTitle;
  if (document.title === title) return;
  document.title = title;
  // Read the title again, since browsers remove needless spaces.
  alertTitle = text && document.title;
}

const NOTIFICATION_ID = 'newOrders';
let alertedCount = 0;

/**
 * Shows in the tab's title how many orders ring or have a notice. If another tab is in front, also shows a notification
 * for a new order. Removes both when no order rings or has a notice any more.
 */
function updateTabAlert() {
  const count = alertedOrders().length;
  const hasNewOrder = count > alertedCount;
  const hasEnded = count === 0 && alertedCount > 0;
  alertedCount = count;
  setTabTitle(count > 0 ? t('notification.order.incoming.title', {count}) : '');
  // If the last notification stayed, browsers would replace it without alerting staff again.
  if (hasNewOrder || hasEnded) fireAndForget(notifications.hide(NOTIFICATION_ID));
  if (hasNewOrder && document.hidden) {
    const title = t('notification.order.incoming.button');
    fireAndForget(notifications.show({id: NOTIFICATION_ID, channelId: '', title, body: ''}));
  }
}

/** Alerts staff to new orders if another tab is in front. Returns the function that ends this. */
export function followTabAlert() {
  // Browsers may run the timers of a hidden page only once a minute. Each new order changes the store, so staff are
  // alerted at once. The end of a ringing doesn't change the store, so also check every second.
  const stopWatchingStore = getStore().subscribe(updateTabAlert);
  const timer = setInterval(updateTabAlert, 1000);
  // Otherwise the notification would stay after the page is closed or reloaded.
  const hideNotification = () => fireAndForget(notifications.hide(NOTIFICATION_ID));
  window.addEventListener('pagehide', hideNotification);
  return () => {
    stopWatchingStore();
    clearInterval(timer);
    window.removeEventListener('pagehide', hideNotification);
  };
}

export const useTabAlert = () => useEffect(followTabAlert, []);
