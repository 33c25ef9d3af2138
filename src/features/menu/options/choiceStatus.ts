import {execPromise} from '@/base/execPromise';
import {fireAndForget} from '@/base/fireAndForget';
import {getUnavailableOptionEnabled} from '@/config/flags';
import type {TGenPropertyValueStatusInput} from '@/services/graphql/enums';
import {requestWithRetry} from '@/services/graphql/retryWithBackoff';
import {actionsMenu} from '@/shared/menu/operations/menu';
import {actionsMenuOption} from '@/shared/menu/operations/menuOption';
import {eventMenu} from '@/shared/menu/state/menu';
import type {LoadedMenuOption} from '@/shared/menu/state/menuOption';
import {isManagedShop} from '@/store/failIfShopChanges';
import {selectUserId} from '@/store/selectUserId';
import type {AppThunk} from '@/store/types';

/**
 * Returns the items that customers can't order once another choice of this option is switched off. Empty if enough
 * choices are left.
 */
export const getBlockedItems =
  ({id, min, values, menuItems}: LoadedMenuOption): AppThunk<Promise<NonNullable<LoadedMenuOption['menuItems']>>> =>
  async (dispatch, getState) => {
    const availableCount = values.filter(({outOfStock}) => !outOfStock).length;
    const areEnoughLeft = availableCount > min;
    const userId = selectUserId(getState());
    const businessId = getState().restaurant.value?.id;
    if (!getUnavailableOptionEnabled() || areEnoughLeft || !userId || !businessId) return [];
    // The list of options doesn't have the items. Only a request for the single option returns them.
    const [loaded] = await execPromise(dispatch(actionsMenuOption.getMenuPropertyById({userId, businessId, id})));
    // If the items fail to load, a missing warning is better than a switch that doesn't work.
    return loaded?.menuItems ?? menuItems ?? [];
  };

/** Reloads the items with this option in open groups. Only the server knows whether customers can order them now. */
const reloadItemsWith =
  (optionId: string): AppThunk =>
  (dispatch, getState) => {
    const {menu, menuOption, restaurant} = getState();
    const option = menuOption.value?.data.find(({id}) => id === optionId);
    const businessId = restaurant.value?.id;
    if (!businessId || !option || option.min <= 0 || !getUnavailableOptionEnabled()) return;
    const linkedGroupIds = option.menuItems?.flatMap(({menuGroupIds}) => menuGroupIds) ?? [];
    // If the items of the option aren't known, reloads all open groups.
    const groupIds = menu.expandedMenuGroups.filter(id => linkedGroupIds.length === 0 || linkedGroupIds.includes(id));
    for (const groupId of groupIds) {
      // Without this token, a next page in flight is dropped, since it may be stale.
      dispatch(eventMenu.updateNextMenuItemByGroupId({groupId, next: undefined}));
      const load = () => dispatch(actionsMenu.getMenuItemByGroupId(businessId, groupId));
      fireAndForget(requestWithRetry(load, () => isManagedShop(businessId)));
    }
  };

/** Changes the status of a choice. If this fails, the error popup shows it. */
export const setChoiceStatus =
  (option: LoadedMenuOption, id: string, status: TGenPropertyValueStatusInput): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    await dispatch(actionsMenuOption.switchChoice(getState().restaurant.value?.id, option.id, {id, status}));
    dispatch(reloadItemsWith(option.id));
  };
