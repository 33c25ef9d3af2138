import {navigate} from '@/base/navigate';
import {getStore} from '@/store/current';
import {actionsPopup} from '@/store/operations/popup';
import {PopupName} from '@/store/state/popup';

/**
 * Opens the menu of the managed shop. Returns false for shops with MX, the platform's cash register: a popup sends them
 * to its own app.
 */
export function openMenu(): boolean {
  const {dispatch, getState} = getStore();
  const hasOwnMenuApp = getState().restaurant.value?.mxEnabled === true;
  if (hasOwnMenuApp) dispatch(actionsPopup.showPopupFromAction(PopupName.manageMenuOnPosManagerModal));
  else navigate('manageMenu');
  return !hasOwnMenuApp;
}
