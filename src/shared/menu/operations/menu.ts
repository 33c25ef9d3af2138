/*
 * Gathers the menu thunks from the neighbouring modules into one object, so that callers dispatch
 * loading, changes and approval through the single name `actionsMenu`.
 */
import {approveMenu} from './approveMenu';
import {menuGroupChanges} from './menuGroupChanges';
import {menuGroupLoading} from './menuGroupLoading';
import {menuItemChanges} from './menuItemChanges';
import {menuItemLoading} from './menuItemLoading';
import {updateMenuStatus} from './menuItemStatus';
import {getPopularMenuPick} from './popularPicks';

export const actionsMenu = {
  ...menuGroupLoading,
  ...menuItemLoading,
  getPopularMenuPick,
  ...menuGroupChanges,
  ...menuItemChanges,
  updateMenuStatus,
  approveMenu,
};
