import {showFailure} from '@/base/showFailure';
import type {MenuItemInput, SelfMenuPromotionInput} from '@/services/graphql/types.generated';
import {actionsMenu} from '@/shared/menu/operations/menu';
import {bundleListChanged} from '@/shared/promotions/bundleLists';
import {actionsPromotion} from '@/shared/promotions/operations/promotion';
import type {RestPromotion} from '@/shared/promotions/state/promotion';
import {createRecordOnce} from '@/store/operations/newRecord';
import {requireUserId} from '@/store/requireUserId';
import type {AppThunk} from '@/store/types';

import {readPromotionFields} from '../../list/records';
import {toTerms} from './makeMenuDiscount';

/** A bundle or a combo: a new menu item with its discount. */
type DiscountedItem = {menuItem: MenuItemInput; selfMenuPromotion: SelfMenuPromotionInput};

const updateItem =
  (
    made: RestPromotion,
    restaurantId: number,
    {menuItem, selfMenuPromotion}: DiscountedItem,
  ): AppThunk<Promise<unknown>> =>
  async (dispatch, getState) => {
    const id = String(made.menuItemId);
    const {menuGroupIds} = await dispatch(actionsMenu.getSingleMenuItemById(id, restaurantId));
    // Keeps the menu group of bundles or combos, to which the server has added the new item.
    const groupIds = new Set([...menuGroupIds, ...(menuItem.menuGroupIds ?? [])]);
    const menu = {...menuItem, id, restaurantId, menuGroupIds: [...groupIds]};
    const discount = {...selfMenuPromotion, id: String(made.id), restaurantId, menuItemId: id};
    return dispatch(actionsMenu.updatePromotionMenu({userId: requireUserId(getState()), menu}, discount));
  };

function createOnce(form: string, restaurantId: number, item: DiscountedItem, create: () => Promise<unknown>) {
  const {restaurantId: _shop, menuItemId: _item, refKey: _key, endDate, ...terms} = item.selfMenuPromotion;
  return createRecordOnce<RestPromotion, object, unknown>({
    form,
    read: () => actionsPromotion.readSMPPromotions({id: restaurantId}),
    edited: {restaurantId, ...terms, ...(!terms.noExpired && {endDate}), name: item.menuItem.name.primary},
    // The server's record only contains the name of the item, so other changes of the item aren't found there. `photo`
    // is compared with the earlier tries instead.
    photo: item.menuItem,
    toRequest: stored => ({restaurantId, ...toTerms(stored), name: readPromotionFields(stored).name}),
    save: made => (made ? updateItem(made, restaurantId, item) : create),
    reload: () => async dispatch => {
      dispatch(bundleListChanged());
      return dispatch(actionsPromotion.getSMPPromotion());
    },
  });
}

/**
 * Creates a menu item with its discount, once for each form (`useId()`), even after a lost response. Shows a failure,
 * and throws it again.
 */
export const makeDiscountedItem =
  (
    form: string,
    restaurantId: number,
    item: DiscountedItem,
    create: () => Promise<unknown>,
  ): AppThunk<Promise<unknown>> =>
  async dispatch => {
    try {
      return await dispatch(createOnce(form, restaurantId, item, create));
    } catch (failure) {
      showFailure(failure);
      throw failure;
    }
  };
