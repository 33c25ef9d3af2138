import {execPromise} from '@/base/execPromise';
import {fireAndForget} from '@/base/fireAndForget';
import {getUnavailableOptionEnabled} from '@/config/flags';
import type {TGenPropertyValueStatusInput} from '@/services/graphql/enums';
import {askSurely} from '@/services/graphql/retryWithBackoff';
import {actionsMenu} from '@/shared/menu/operations/menu';
import {actionsMenuOption} from '@/shared/menu/operations/menuOption';
import {eventMenu} from '@/shared/menu/state/menu';
import type {LoadedMenuOption} from '@/shared/menu/state/menuOption';
import {isManagedShop} from '@/store/failIfShopChanges';
import {selectUserId} from '@/store/selectUserId';
import type {AppThunk} from '@/store/types';

/** The items that customers can't order any more without this choice, which is about to be switched off. */
export const getBlockedItems =
  ({id, min, values, menuItems}: LoadedMenuOption): AppThunk<Promise<NonNullable<LoadedMenuOption['menuItems']>>> =>
  async (dispatch, getState) => {
    const available = values.filter(({outOfStock}) => !outOfStock).length;
    const userId = selectUserId(getState());
    const businessId = getState().restaurant.value?.id;
    if (!getUnavailableOptionEnabled() || min < available || !userId || !businessId) return [];
    // The list knows them only of options whose own load has ended.
    const [loaded] = await execPromise(dispatch(actionsMenuOption.getMenuPropertyById({userId, businessId, id})));
    // A missing warning does less harm than a switch that doesn't work.
    return loaded?.menuItems ?? menuItems ?? [];
  };

/** Whether customers can order an item may depend on its options. Only the server can tell. */
const reloadItemsWith =
  (optionId: string): AppThunk =>
  (dispatch, getState) => {
    const {menu, menuOption, restaurant} = getState();
    const option = menuOption.value?.data.find(({id}) => id === optionId);
    const businessId = restaurant.value?.id;
    if (!businessId || !option || option.min <= 0 || !getUnavailableOptionEnabled()) return;
    const linkedGroupIds = option.menuItems?.flatMap(({menuGroupIds}) => menuGroupIds) ?? [];
    // Until the option's own load has ended, any item may have it.
    const groupIds = menu.expandedMenuGroups.filter(id => linkedGroupIds.length === 0 || linkedGroupIds.includes(id));
    for (const groupId of groupIds) {
      // Else a group with more to follow counts as loaded.
      dispatch(eventMenu.updateNextMenuItemByGroupId({groupId, next: undefined}));
      const load = () => dispatch(actionsMenu.getMenuItemByGroupId(businessId, groupId));
      fireAndForget(askSurely(load, () => isManagedShop(businessId)));
    }
  };

/** Switches a choice of an option. Fails with what the client has told already. */
export const setChoiceStatus =
  (option: LoadedMenuOption, id: string, status: TGenPropertyValueStatusInput): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    await dispatch(actionsMenuOption.switchChoice(getState().restaurant.value?.id, option.id, {id, status}));
    dispatch(reloadItemsWith(option.id));
  };
