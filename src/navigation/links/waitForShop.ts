import {createSameUserCheck} from '@/services/api/sessionEnd';
import {businessSelectors} from '@/store/businessSelectors';
import {getStore} from '@/store/current';
import {actionsPopup} from '@/store/operations/popup';
import type {RootState} from '@/store/types';

import {actionsDeeplink} from '../operations/deeplink';

// Lets the page of a link wait until the user is signed in and, if the page needs a shop, has chosen one. Staff choose
// it in a dialog, which is called the chooser here.

/** Milliseconds until the chooser opens, and until popups show again after it. */
const CHOOSER_DELAY = 500;

/** Set while a page waits for a session or a shop. Only one page can wait: a newer one replaces it. */
let currentWait: {stop: () => void} | undefined;

/** True if the page can't open yet, since a session or a shop is missing. */
export function mustWait(state: RootState, needsShop: boolean) {
  if (!state.apiToken.accessToken) return true;
  const isShopOpen = Boolean(state.restaurant.value);
  if (isShopOpen) return false;
  // If the user has both restaurants and cloud kitchens, the list is empty until staff choose between them. A shop may
  // be open before that choice, since a notice can open one.
  const hasShopList = businessSelectors.businessList(state).length > 0;
  return needsShop || !hasShopList;
}

/** Opens the dialog in which staff choose the page's shop, and blocks popups, which would cover it. */
function showChooser(isStillWaiting: () => boolean) {
  const {dispatch} = getStore();
  dispatch(actionsPopup.setDisable(true, 'link'));
  setTimeout(() => isStillWaiting() && dispatch(actionsDeeplink.setDeeplinkVisible(true)), CHOOSER_DELAY);
}

export function hideChooser() {
  const {dispatch} = getStore();
  dispatch(actionsDeeplink.resetDeeplink());
  setTimeout(() => {
    // A newer link may be waiting by then, and needs the block.
    if (!currentWait) dispatch(actionsPopup.setDisable(false, 'link'));
  }, CHOOSER_DELAY);
}

/** Calls `onReady` once `mustWait` is false. */
export function waitUntilReady(needsShop: boolean, onReady: () => void) {
  const {getState, subscribe} = getStore();
  const isForThisUser = createSameUserCheck();
  const stop = subscribe(() => {
    if (mustWait(getState(), needsShop)) return;
    // Unsubscribe first: the next steps change the store again.
    stop();
    currentWait = undefined;
    hideChooser();
    if (isForThisUser()) onReady();
  });
  const thisWait = {stop};
  currentWait = thisWait;
  if (needsShop) showChooser(() => currentWait === thisWait);
}

/** Stops the wait of an older page. Returns true if a page was waiting. */
export function stopWaiting() {
  const wasWaiting = currentWait !== undefined;
  currentWait?.stop();
  currentWait = undefined;
  return wasWaiting;
}
