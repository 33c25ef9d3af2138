import {navigate} from '@/base/navigate';
import {getStore} from '@/store/current';
import {actionsPopup} from '@/store/operations/popup';
import {PopupName} from '@/store/state/popup';

/**
 * Opens the shop's menu, and answers whether it is there. Shops with the point-of-sale product keep theirs in its own
 * app: a popup leads them to it.
 */
export function openMenu(): boolean {
  const {dispatch, getState} = getStore();
  const hasOwnMenuApp = getState().restaurant.value?.mxEnabled === true;
  if (hasOwnMenuApp) dispatch(actionsPopup.showPopupFromAction(PopupName.manageMenuOnPosManagerModal));
  else navigate('manageMenu');
  return !hasOwnMenuApp;
}
