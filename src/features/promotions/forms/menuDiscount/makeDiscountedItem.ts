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
import {recordToRequest} from './makeMenuDiscount';

/** A bundle or a combo: a new menu item with its discount. */
type DiscountedItem = {menuItem: MenuItemInput; selfMenuPromotion: SelfMenuPromotionInput};

const updateItem =
  (
    existing: RestPromotion,
    restaurantId: number,
    {menuItem, selfMenuPromotion}: DiscountedItem,
  ): AppThunk<Promise<unknown>> =>
  async (dispatch, getState) => {
    const id = String(existing.menuItemId);
    const {menuGroupIds} = await dispatch(actionsMenu.getSingleMenuItemById(id, restaurantId));
    // Keeps the menu group of bundles or combos, to which the server has added the new item.
    const groupIds = new Set([...menuGroupIds, ...(menuItem.menuGroupIds ?? [])]);
    const menu = {...menuItem, id, restaurantId, menuGroupIds: [...groupIds]};
    const discount = {...selfMenuPromotion, id: String(existing.id), restaurantId, menuItemId: id};
    return dispatch(actionsMenu.updatePromotionMenu({userId: requireUserId(getState()), menu}, discount));
  };

function createOnce(formId: string, restaurantId: number, item: DiscountedItem, create: () => Promise<unknown>) {
  const {restaurantId: _shop, menuItemId: _item, refKey: _key, endDate, ...terms} = item.selfMenuPromotion;
  return createRecordOnce<RestPromotion, object, unknown>({
    formId,
    read: () => actionsPromotion.readSMPPromotions({id: restaurantId}),
    edited: {restaurantId, ...terms, ...(!terms.noExpired && {endDate}), name: item.menuItem.name.primary},
    // `createRecordOnce` compares `edited` with the stored discounts, which only contain the name of the item. `photo`,
    // here the whole item, is only compared with earlier tries.
    photo: item.menuItem,
    toRequest: record => ({restaurantId, ...recordToRequest(record), name: readPromotionFields(record).name}),
    save: existing => (existing ? updateItem(existing, restaurantId, item) : create),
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
    formId: string,
    restaurantId: number,
    item: DiscountedItem,
    create: () => Promise<unknown>,
  ): AppThunk<Promise<unknown>> =>
  async dispatch => {
    try {
      return await dispatch(createOnce(formId, restaurantId, item, create));
    } catch (failure) {
      showFailure(failure);
      throw failure;
    }
  };
