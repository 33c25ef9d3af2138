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

/** An item that is made for its discount, as a hot set or a combo. */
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
    // The server has put it into the group of its kind by itself.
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
    // The discount tells nothing else of its item.
    photo: item.menuItem,
    untouched: stored => ({restaurantId, ...toTerms(stored), name: readPromotionFields(stored).name}),
    save: made => (made ? updateItem(made, restaurantId, item) : create),
    reload: () => async dispatch => {
      dispatch(bundleListChanged());
      return dispatch(actionsPromotion.getSMPPromotion());
    },
  });
}

/** Makes the item and its discount, once, for the form with this `useId()`, and tells a failure. */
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
