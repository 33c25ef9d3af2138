import {showFailure} from '@/base/showFailure';
import type {MenuItemInput, SelfMenuPromotionInput} from '@/services/graphql/types.generated';
import {actionsMenu} from '@/shared/menu/operations/menu';
import {reloadBundleLists} from '@/shared/promotions/bundleLists';
import {actionsPromotion} from '@/shared/promotions/operations/promotion';
import type {RestPromotion} from '@/shared/promotions/state/promotion';
import {createRecordOnce} from '@/store/operations/newRecord';
import {requireUserId} from '@/store/requireUserId';
import type {AppThunk} from '@/store/types';

import {readPromotionFields} from '../list/records';
import {recordToRequest} from './menuDiscount/makeMenuDiscount';

// The server creates a bundle or a combo with one request: a new menu item and its discount. If the response gets lost,
// the next try finds the discount on the server, and updates it and its item instead of creating them twice.

type ItemAndDiscount = {menuItem: MenuItemInput; selfMenuPromotion: SelfMenuPromotionInput};

const updateCreated =
  (
    discount: RestPromotion,
    restaurantId: number,
    {menuItem, selfMenuPromotion}: ItemAndDiscount,
  ): AppThunk<Promise<unknown>> =>
  async (dispatch, getState) => {
    const itemId = String(discount.menuItemId);
    const createdItem = await dispatch(actionsMenu.getSingleMenuItemById(itemId, restaurantId));
    // The server has put the created item into the menu group of bundles or combos. Keep the item in this group.
    const menuGroupIds = [...new Set([...createdItem.menuGroupIds, ...(menuItem.menuGroupIds ?? [])])];
    const itemInput = {...menuItem, id: itemId, restaurantId, menuGroupIds};
    const discountInput = {...selfMenuPromotion, id: String(discount.id), restaurantId, menuItemId: itemId};
    return dispatch(
      actionsMenu.updatePromotionMenu({userId: requireUserId(getState()), menu: itemInput}, discountInput),
    );
  };

/** Returns the fields by which a discount on the server is recognised: its terms, and the name of its item. */
function toComparable(restaurantId: number, {menuItem, selfMenuPromotion}: ItemAndDiscount) {
  const {discountType, discountAmount, startDate, endDate, noExpired, quota, limitPerOrder, limitPerUser, enable} =
    selfMenuPromotion;
  return {
    restaurantId,
    name: menuItem.name.primary,
    discountType,
    discountAmount,
    startDate,
    ...(!noExpired && {endDate}),
    noExpired,
    quota,
    limitPerOrder,
    limitPerUser,
    enable,
  };
}

const createOnce = (formId: string, restaurantId: number, request: ItemAndDiscount, create: () => Promise<unknown>) =>
  createRecordOnce<RestPromotion, object, unknown>({
    formId,
    read: () => actionsPromotion.readSMPPromotions({id: restaurantId}),
    edited: toComparable(restaurantId, request),
    toRequest: discount => ({restaurantId, ...recordToRequest(discount), name: readPromotionFields(discount).name}),
    // `photo` is for input that can't be compared with records. If it has changed since the earlier try, the created
    // record is updated. This concerns the whole item here, since the fields above only contain its name.
    photo: request.menuItem,
    save(created) {
      if (created) return updateCreated(created, restaurantId, request);
      return () => create();
    },
    reload: () => async dispatch => {
      dispatch(reloadBundleLists());
      return dispatch(actionsPromotion.getSMPPromotion());
    },
  });

/**
 * Creates a menu item with its discount. Shows a failure, and throws it again.
 * - `formId`: the `useId()` of the form.
 * - `create`: sends the request that creates both.
 */
export const makeItemWithDiscount =
  (
    formId: string,
    restaurantId: number,
    request: ItemAndDiscount,
    create: () => Promise<unknown>,
  ): AppThunk<Promise<unknown>> =>
  async dispatch => {
    try {
      return await dispatch(createOnce(formId, restaurantId, request, create));
    } catch (failure) {
      showFailure(failure);
      throw failure;
    }
  };
