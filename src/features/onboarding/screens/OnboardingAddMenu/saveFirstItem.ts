import {isServerUnavailable} from '@/services/graphql/errors';
import {readItemsNamed} from '@/shared/menu/operations/itemsNamed';
import {actionsMenu} from '@/shared/menu/operations/menu';
import type {AppThunk} from '@/store/types';

import {eventOnboarding} from '../../state/onboarding';
import {type FirstItem, toItemInput} from './firstItem';

/**
 * Creates a shop's first menu item, or updates it if it exists. After a lost response, looks for the item by its name,
 * so that it isn't created twice. Throws if the save fails.
 */
export const saveFirstItem =
  (item: FirstItem, userId: number, restaurantId: number): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const lastTry = getState().onboarding.value.firstItems[restaurantId];
    // The user has come back, and changed nothing.
    if (lastTry?.isSaved && lastTry.item === item) return;

    const rememberItem = (outcome: {id?: string; unconfirmedName?: string; isSaved: boolean}) =>
      dispatch(eventOnboarding.setFirstItem({restaurantId, item, ...outcome}));
    // If the response got lost, the server may have created the item under this name.
    const [createdItem] = lastTry?.unconfirmedName
      ? await dispatch(readItemsNamed(restaurantId, lastTry.item.menuGroupIds, [lastTry.unconfirmedName]))
      : [];
    const id = lastTry?.id ?? createdItem?.id;
    const input = toItemInput(item, userId, restaurantId);
    const {createMenu, updateMenu} = actionsMenu;
    try {
      const save = id ? updateMenu({...input, menu: {...input.menu, id}}) : createMenu(input);
      const savedItem = await dispatch(save);
      rememberItem({id: savedItem.id, isSaved: true});
    } catch (failure) {
      const mayBeCreated = !id && isServerUnavailable(failure);
      const unconfirmedName = mayBeCreated ? (input.menu.name.primary ?? undefined) : undefined;
      rememberItem({id, unconfirmedName, isSaved: false});
      throw failure;
    }
  };
