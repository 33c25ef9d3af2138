/*
 * Saves, deletes and discounts menu items on the server, then brings the local copies in line. An
 * item can be in several places: the menu state, the search results and the cached menu list; the
 * number of items is kept in the statistics. Methods that create items pass through storeNewItems,
 * and those that update them through storeItem. Both helpers test two things separately: whether
 * the store holds that shop's menu, and whether the shop is the managed one, to which the search
 * lists and the count belong.
 */
import {fireAndForget} from '@/base/fireAndForget';
import {getFixCreateMenuItemDeprecatedEnabled} from '@/config/flags';
import {getGraphqlSdk} from '@/services/graphql/sdk';
import type {
  CreateMenuInput,
  CreateMenusInput,
  DeleteMenuInput,
  SelfMenuPromotionInput,
  UpdateMenuInput,
} from '@/services/graphql/types.generated';
import {PromotionType} from '@/shared/promotions/kinds';
import {actionsPromotion} from '@/shared/promotions/operations/promotion';
import {baseApi} from '@/store/baseApi';
import type {Business} from '@/store/business';
import {deleteRecord} from '@/store/deleteRecord';
import {isManagedShop} from '@/store/failIfShopChanges';
import {actionsImage, imageForm, type SentPhoto} from '@/store/operations/image';
import {requireUserId} from '@/store/requireUserId';
import {selectUserId} from '@/store/selectUserId';
import {required} from '@/store/serverAnswer';
import type {AppThunk} from '@/store/types';
import {holdsMenuOf} from '../heldMenu';
import {changeCachedMenuList} from '../menuListApi';
import {getMenuItemsIndex} from '../menuLists';
import {eventMenu, type LoadedMenuItem} from '../state/menu';
import {eventMenuStatistics} from '../state/menuStatistics';
import {eventSearchMenuItems} from '../state/searchMenuItems';
import {missingUserMessage} from './missingUserMessage';
import {getPopularMenuPick} from './popularPicks';

/** Returns the mutations that save items. A feature flag selects the version; both return the same fields. */
function itemMutations() {
  const sdk = getGraphqlSdk();
  // Read on each call, so a changed flag applies from the next request on.
  const usesV2 = getFixCreateMenuItemDeprecatedEnabled();
  return usesV2
    ? {
        create: sdk.menuItemCreateV2,
        createSome: sdk.menuItemsCreateV2,
        createDiscounted: sdk.menuItemWithSelfMenuPromotionCreateV2,
        update: sdk.menuItemUpdateV2,
        updateDiscounted: sdk.menuItemWithSelfMenuPromotionUpdateV2,
      }
    : {
        create: sdk.menuItemCreate,
        createSome: sdk.menuItemsCreate,
        createDiscounted: sdk.menuItemWithSelfMenuPromotionCreate,
        update: sdk.menuItemUpdate,
        updateDiscounted: sdk.menuItemWithSelfMenuPromotionUpdate,
      };
}

/**
 * Request options for the methods that leave the error message to their caller.
 */
const silent = {showDefaultAlert: false};

/**
 * Adjusts the stored count without asking the server again: 41 items and a difference of 3 give
 * 44, and -1 gives 40. While no statistics are loaded there is nothing to adjust, so it does
 * nothing.
 */
const changeItemCount =
  (difference: number): AppThunk =>
  (dispatch, getState) => {
    const {value} = getState().menuStatistics;
    if (!value) return;
    const numberOfMenuItems = value.numberOfMenuItems + difference;
    dispatch(eventMenuStatistics.setMenuStatistics({...value, numberOfMenuItems}));
  };

/** `count`: how many items are new. The response may lack some of their records. */
const storeNewItems =
  (businessId: number | undefined, items: LoadedMenuItem[], count = 1): AppThunk =>
  (dispatch, getState) => {
    if (holdsMenuOf(getState(), businessId)) dispatch(eventMenu.setMenuGroupAndMenuItem({menus: items, isNew: true}));
    // Uses `count` rather than items.length: if three items were created but only two records came
    // back, two are stored and the count still rises by three.
    if (businessId !== undefined && isManagedShop(businessId)) dispatch(changeItemCount(count));
  };

/** Changes an item in the search results, and in the cached list for the search on the device. */
export const updateSearchedItem =
  (change: Pick<LoadedMenuItem, 'id'> & Partial<LoadedMenuItem>): AppThunk =>
  (dispatch, getState) => {
    // Generic because the two lists hold different item types. Fields in `change` win, and fields
    // it leaves out keep their value, so a caller can pass just an id and the fields that differ.
    const updateIn = <Item extends {id: string}>(items: Item[]) =>
      items.map(item => (item.id === change.id ? {...item, ...change} : item));
    const {results} = getState().searchMenuItems;
    // Without a match, the results keep their array, and nothing that depends on them has to
    // update.
    if (results.some(({id}) => id === change.id)) {
      dispatch(eventSearchMenuItems.setSearchMenuItemsResults({data: updateIn(results)}));
    }
    dispatch(changeCachedMenuList(updateIn));
  };

/**
 * Counterpart of storeNewItems for an item that already exists: it isn't marked as new, and the
 * count stays the same.
 */
const storeItem =
  (businessId: number, item: LoadedMenuItem): AppThunk =>
  (dispatch, getState) => {
    if (holdsMenuOf(getState(), businessId)) dispatch(eventMenu.setMenuGroupAndMenuItem({menus: [item]}));
    if (isManagedShop(businessId)) dispatch(updateSearchedItem(item));
  };

/** Change the menu's items on the server, then in the store. */
export const menuItemChanges = {
  /** The caller shows a failure, such as a name that is taken. */
  createMenu:
    (input: CreateMenuInput): AppThunk<Promise<LoadedMenuItem>> =>
    async dispatch => {
      const {menuItemCreate} = await itemMutations().create({in: input}, silent);
      const item = required(menuItemCreate?.menu);
      // The group ids beside the item take precedence over those inside it. An empty list counts
      // as an answer too; only null or undefined falls back to the item's own.
      const created = {...item, menuGroupIds: menuItemCreate?.menuGroupIds ?? item.menuGroupIds};
      dispatch(storeNewItems(input.menu.restaurantId, [created]));
      return created;
    },

  /** The caller shows a failure, such as a name that is taken. */
  updateMenu:
    (input: UpdateMenuInput): AppThunk<Promise<LoadedMenuItem>> =>
    async dispatch => {
      const {menuItemUpdate} = await itemMutations().update({in: input}, silent);
      const item = required(menuItemUpdate?.menu);
      dispatch(storeItem(input.menu.restaurantId, item));
      return item;
    },

  /** Creates items from the quick menus of a partner brand. The caller shows a failure. */
  createQuickMenuItems:
    (input: CreateMenusInput): AppThunk<Promise<{data: {menu?: LoadedMenuItem | null}[]}>> =>
    async dispatch => {
      const {menuItemsCreate} = await itemMutations().createSome({in: input}, silent);
      const created = required(menuItemsCreate);
      // Entries without a record are dropped here, but `created` still returns them to the caller.
      const items = created.data.flatMap(({menu}) => menu ?? []);
      // The shop is read from the first entry, so all entries must be for the same shop. With an
      // empty list the shop is undefined, and the count isn't touched.
      dispatch(storeNewItems(input.data[0]?.menu.restaurantId, items, input.data.length));
      return created;
    },

  /** Creates an item together with its discount. The caller shows a failure. */
  createPromotionMenu:
    (menuInput: CreateMenuInput, selfMenuPromotion: SelfMenuPromotionInput): AppThunk<Promise<LoadedMenuItem>> =>
    async dispatch => {
      const response = await itemMutations().createDiscounted({in: {menuInput, selfMenuPromotion}}, silent);
      const item = required(response.menuItemWithSelfMenuPromotionCreate?.menuResponse?.menu);
      dispatch(storeNewItems(menuInput.menu.restaurantId, [item]));
      return item;
    },

  // Saves an item together with its discount. Unlike the other saving methods here, it doesn't
  // pass `silent`, so the request keeps its default alert.
  updatePromotionMenu:
    (menuInput: UpdateMenuInput, selfMenuPromotion: SelfMenuPromotionInput): AppThunk<Promise<LoadedMenuItem>> =>
    async dispatch => {
      const response = await itemMutations().updateDiscounted({in: {menuInput, selfMenuPromotion}});
      const item = required(response.menuItemWithSelfMenuPromotionUpdate?.menuResponse?.menu);
      dispatch(storeItem(menuInput.menu.restaurantId, item));
      // Makes RTK Query treat the cached queries with this tag as outdated, so those in use load
      // again with the changed discount.
      dispatch(baseApi.util.invalidateTags([{type: 'PromotionBundle', id: 'LIST'}]));
      return item;
    },

  /** Deletes the discount of an item. `shop`: the managed shop by default. */
  deletePromotion:
    (promotionId: string | number, menuItemId?: string, shop?: Business): AppThunk<Promise<void>> =>
    async (dispatch, getState) => {
      await dispatch(actionsPromotion.deletePromotion(promotionId, PromotionType.SMP, shop));
      // Without an item id, only the promotion itself is deleted, and no stored item is changed.
      if (menuItemId === undefined) return;
      // Read after the deletion, because the index must fit the list as it is now; items may have
      // been added or removed during the request.
      const {items} = getState().menu.value;
      const index = getMenuItemsIndex(items, menuItemId);
      const item = items[index];
      const withoutDiscounts = {appliedSelfMenuPromotion: null, incomingSelfMenuPromotion: null};
      // An item that isn't loaded has no entry at its index, so this step is skipped. The search
      // lists are still updated below, since they can have items that the menu state lacks.
      if (item) dispatch(eventMenu.setMenuByIndex({index, menu: {...item, ...withoutDiscounts}}));
      dispatch(updateSearchedItem({id: menuItemId, ...withoutDiscounts}));
    },

  // Deletes on the server first, then removes the item from the search results, the cached list
  // and the menu, and lowers the count by one.
  deleteMenuItem:
    (input: DeleteMenuInput): AppThunk<Promise<{id: string}>> =>
    async (dispatch, getState) => {
      // Fails if nobody is signed in.
      requireUserId(getState(), missingUserMessage);
      await deleteRecord(async options => {
        required((await getGraphqlSdk().menuItemDelete({in: input}, options)).menuItemDelete);
      });
      // Stored ids are strings. With a numeric 12, the comparisons with '12' below would never
      // match, and the item would stay in the lists.
      const id = String(input.id);
      const {restaurant, searchMenuItems} = getState();
      // The lists and the count below are for the managed shop, so deleting an item of another
      // shop ends here.
      if (!isManagedShop(input.restaurantId)) return {id};
      const data = searchMenuItems.results.filter(item => item.id !== id);
      dispatch(eventSearchMenuItems.setSearchMenuItemsResults({data}));
      dispatch(changeCachedMenuList(menuList => menuList.filter(item => item.id !== id)));
      dispatch(eventMenu.removeMenuItem(id));
      dispatch(changeItemCount(-1));
      const picks = getPopularMenuPick({
        userId: selectUserId(getState()),
        businessId: input.restaurantId,
        businessChecker: restaurant.value?.businessInformation.checker,
        size: 6,
      });
      // The popular picks are requested again after the deletion, but the caller doesn't wait for
      // them: the id is returned right away.
      fireAndForget(dispatch(picks));
      return {id};
    },

  /** Uploads a photo. Save its `id` as the item's `photoId`. `businessId`: the managed shop by default. */
  uploadImage:
    (
      uri: string,
      type: string,
      onProgress?: (part: number) => void,
      businessId?: number,
    ): AppThunk<Promise<SentPhoto>> =>
    async (dispatch, getState) => {
      const restaurantId = String(businessId ?? getState().restaurant.value?.businessInformation.id);
      // The form must be complete before the upload starts, so this is awaited first. Only the
      // upload itself reports to `onProgress`.
      const form = await imageForm(uri, {type, description: 'multiChannel', restaurantId});
      return dispatch(actionsImage.uploadImage(form, onProgress));
    },
};
