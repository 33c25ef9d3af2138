import {execPromise} from '@/base/execPromise';
import {fireAndForget} from '@/base/fireAndForget';
import {settleOrTimeOut} from '@/base/settleOrTimeOut';
import {markFailureHandled, showFailureWithTitle} from '@/base/showFailure';
import {getFixCreateMenuItemDeprecatedEnabled} from '@/config/flags';
import {t} from '@/i18n/i18n';
import {THandleErrorResponse} from '@/services/graphql/errors';
import {getGraphqlSdk} from '@/services/graphql/sdk';
import type {
  CreateMenuGroupInput,
  CreateMenuInput,
  CreateMenusInput,
  DeleteMenuGroupInput,
  DeleteMenuInput,
  MenuItemSeqInMenuGroupUpdateMutation,
  SelfMenuPromotionInput,
  SortMenuItemInMenuGroupInput,
  UpdateAllMenuGroupInput,
  UpdateMenuGroupInput,
  UpdateMenuInput,
  UpdateMenuItemStatusInput,
} from '@/services/graphql/types.generated';
import {PromotionType} from '@/shared/promotions/kinds';
import {actionsPromotion} from '@/shared/promotions/operations/promotion';
import {baseApi} from '@/store/baseApi';
import type {Business} from '@/store/business';
import {deleteRecord} from '@/store/deleteRecord';
import {isManagedShop} from '@/store/failIfShopChanges';
import {actionsAlert} from '@/store/operations/alert';
import {actionsChain} from '@/store/operations/chain';
import {actionsImage, imageForm, type SentPhoto} from '@/store/operations/image';
import {requireUserId} from '@/store/requireUserId';
import type {ResponsePart} from '@/store/responsePart';
import {selectUserId} from '@/store/selectUserId';
import {required} from '@/store/serverAnswer';
import {eventRestaurant} from '@/store/state/restaurant';
import type {AppThunk} from '@/store/types';
import {whileFetching} from '@/store/whileFetching';
import {holdsMenuOf} from '../heldMenu';
import {changeCachedMenuList} from '../menuListApi';
import {getGroupById, getMenuItemsIndex} from '../menuLists';
import {eventMenu, type LoadedMenuItem, type MenuGroup} from '../state/menu';
import {eventMenuStatistics} from '../state/menuStatistics';
import {eventSearchMenuItems} from '../state/searchMenuItems';
import {actionsMenuLoading, asUnloadedGroup, missingUserMessage} from './actionsMenuLoading';
import {whileItemIsBusy} from './whileItemIsBusy';

/** Returns the mutations that save items. A feature flag selects the version; both return the same fields. */
function itemMutations() {
  const sdk = getGraphqlSdk();
  const usesV2 = getFixCreateMenuItemDeprecatedEnabled();
  return usesV2
    ? {
        create: sdk.menuItemCreateV2,
        createSome: sdk.menuItemsCreateV2,
        createDiscounted: sdk.menuItemWithSelfMenuPromotionCreateV2,
        update: sdk.menuItemUpdateV2,
        updateDiscounted: sdk.menuItemWithSelfMenuPromotionUpdateV2,
        updateStatus: sdk.menuItemUpdateStatusV2,
      }
    : {
        create: sdk.menuItemCreate,
        createSome: sdk.menuItemsCreate,
        createDiscounted: sdk.menuItemWithSelfMenuPromotionCreate,
        update: sdk.menuItemUpdate,
        updateDiscounted: sdk.menuItemWithSelfMenuPromotionUpdate,
        updateStatus: sdk.menuItemUpdateStatus,
      };
}

const silent = {showDefaultAlert: false};

const changeItemCount =
  (difference: number): AppThunk =>
  (dispatch, getState) => {
    const {value} = getState().menuStatistics;
    if (!value) return;
    const numberOfMenuItems = value.numberOfMenuItems + difference;
    dispatch(eventMenuStatistics.setMenuStatistics({...value, numberOfMenuItems}));
  };

/** `count`: how many items were requested. The statistics rise by it, even if the server has created fewer. */
const storeNewItems =
  (businessId: number | undefined, items: LoadedMenuItem[], count = 1): AppThunk =>
  (dispatch, getState) => {
    if (holdsMenuOf(getState(), businessId)) dispatch(eventMenu.setMenuGroupAndMenuItem({menus: items, isNew: true}));
    if (businessId !== undefined && isManagedShop(businessId)) dispatch(changeItemCount(count));
  };

/** Changes an item in the search results, and in the cached list for the search on the device. */
const updateSearchedItem =
  (change: Pick<LoadedMenuItem, 'id'> & Partial<LoadedMenuItem>): AppThunk =>
  (dispatch, getState) => {
    const updateIn = <Item extends {id: string}>(items: Item[]) =>
      items.map(item => (item.id === change.id ? {...item, ...change} : item));
    const {results} = getState().searchMenuItems;
    if (results.some(({id}) => id === change.id)) {
      dispatch(eventSearchMenuItems.setSearchMenuItemsResults({data: updateIn(results)}));
    }
    dispatch(changeCachedMenuList(updateIn));
  };

const storeItem =
  (businessId: number, item: LoadedMenuItem): AppThunk =>
  (dispatch, getState) => {
    if (holdsMenuOf(getState(), businessId)) dispatch(eventMenu.setMenuGroupAndMenuItem({menus: [item]}));
    if (isManagedShop(businessId)) dispatch(updateSearchedItem(item));
  };

/**
 * Returns the item if it is suspended, and staff mark it as "sold out today". The item must stay suspended, since "sold
 * out today" would put it on sale again tomorrow.
 */
const readSuspended =
  ({id, restaurantId, status}: UpdateMenuItemStatusInput): AppThunk<Promise<LoadedMenuItem | undefined>> =>
  async (_dispatch, getState) => {
    const userId = selectUserId(getState());
    if (status !== 'SOLD_OUT_TODAY' || !userId) return undefined;
    const variables = {userId, businessId: restaurantId, menuId: String(id)};
    const [response] = await settleOrTimeOut(getGraphqlSdk().getMenuItemById(variables, silent));
    const item = response?.my.business?.menu?.item;
    return item?.availableStatus === 'SUSPENDED' ? item : undefined;
  };

/** `names`: the items that couldn't be changed. Without them, the alert is unclear once staff have left the page. */
const showStatusFailure =
  (error: unknown, names?: string): AppThunk =>
  dispatch => {
    const withNames = (title: string) => (names ? `${names}: ${title}` : title);
    if (error instanceof THandleErrorResponse && error.errorMessage.includes('cannot set during the suspended time')) {
      markFailureHandled(error);
      dispatch(
        actionsAlert.setCustomAlert(
          withNames(t('menu.suspendErrorModal.title')),
          t('menu.suspendErrorModal.description'),
          [{text: t('menu.suspendErrorModal.ok')}],
        ),
      );
    } else {
      showFailureWithTitle(withNames(t('common.errorPopup.title')), error);
    }
  };

/** Change the menu on the server, then in the store, if that still holds the menu of the shop. */
export const menuChanges = {
  /** Approves the menu of the managed shop, if its onboarding is complete and its GP contract is enabled. */
  approveMenu: (): AppThunk<Promise<Business | undefined>> => async (dispatch, getState) => {
    const business = getState().restaurant.value;
    const isReady = business?.onboardingSuccess && business.businessInformation?.grossProfitInformation?.enabled;
    if (!isReady || business.menuApproved) return;
    const change = {businessId: business.id, menuApproved: true};
    required((await getGraphqlSdk().menuApproveUpdate({in: change}, silent)).menuApproveUpdate);
    const managed = getState().restaurant.value;
    const isStillManaged = managed?.id === business.id;
    const approved = {...(isStillManaged ? managed : business), menuApproved: true};
    dispatch(actionsChain.updateBusinessInChain(approved));
    // Not with `actionsRestaurant.set`: this would also change the branch that the order list shows.
    if (isStillManaged) dispatch(eventRestaurant.setRestaurant(approved));
    return approved;
  },

  /** The caller shows a failure, such as a name that is taken. */
  createMenu:
    (input: CreateMenuInput): AppThunk<Promise<LoadedMenuItem>> =>
    async dispatch => {
      const {menuItemCreate} = await itemMutations().create({in: input}, silent);
      const item = required(menuItemCreate?.menu);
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
      const items = created.data.flatMap(({menu}) => menu ?? []);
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

  updatePromotionMenu:
    (menuInput: UpdateMenuInput, selfMenuPromotion: SelfMenuPromotionInput): AppThunk<Promise<LoadedMenuItem>> =>
    async dispatch => {
      const response = await itemMutations().updateDiscounted({in: {menuInput, selfMenuPromotion}});
      const item = required(response.menuItemWithSelfMenuPromotionUpdate?.menuResponse?.menu);
      dispatch(storeItem(menuInput.menu.restaurantId, item));
      dispatch(baseApi.util.invalidateTags([{type: 'PromotionBundle', id: 'LIST'}]));
      return item;
    },

  /** Deletes the discount of an item. `shop`: the managed shop by default. */
  deletePromotion:
    (promotionId: string | number, menuItemId?: string, shop?: Business): AppThunk<Promise<void>> =>
    async (dispatch, getState) => {
      await dispatch(actionsPromotion.deletePromotion(promotionId, PromotionType.SMP, shop));
      if (menuItemId === undefined) return;
      const {items} = getState().menu.value;
      const index = getMenuItemsIndex(items, menuItemId);
      const item = items[index];
      const withoutDiscounts = {appliedSelfMenuPromotion: null, incomingSelfMenuPromotion: null};
      if (item) dispatch(eventMenu.setMenuByIndex({index, menu: {...item, ...withoutDiscounts}}));
      dispatch(updateSearchedItem({id: menuItemId, ...withoutDiscounts}));
    },

  /** Changes the status of an item, and shows a failure. `getFailedNames`: returns the items' names for the alert. */
  updateMenuStatus:
    (input: UpdateMenuItemStatusInput, getFailedNames?: () => string): AppThunk<Promise<LoadedMenuItem>> =>
    async (dispatch, getState) => {
      const id = String(input.id);
      const switchItem = async (): Promise<LoadedMenuItem> => {
        const suspendedItem = await dispatch(readSuspended(input));
        if (suspendedItem) return suspendedItem;
        const response = await itemMutations().updateStatus({in: input}, silent);
        return required(response.menuItemUpdateStatus?.menu);
      };
      const [item, failure] = await execPromise(whileItemIsBusy(dispatch, id, switchItem));
      if (!item) {
        dispatch(showStatusFailure(failure, getFailedNames?.()));
        throw failure;
      }
      const {items} = getState().menu.value;
      const index = getMenuItemsIndex(items, id);
      dispatch(eventMenu.setMenuByIndex({index, menu: {...item, new: items[index]?.new}}));
      dispatch(updateSearchedItem(item));
      return item;
    },

  deleteMenuItem:
    (input: DeleteMenuInput): AppThunk<Promise<{id: string}>> =>
    async (dispatch, getState) => {
      // Fails if nobody is signed in.
      requireUserId(getState(), missingUserMessage);
      await deleteRecord(async options => {
        required((await getGraphqlSdk().menuItemDelete({in: input}, options)).menuItemDelete);
      });
      const id = String(input.id);
      const {restaurant, searchMenuItems} = getState();
      if (!isManagedShop(input.restaurantId)) return {id};
      const data = searchMenuItems.results.filter(item => item.id !== id);
      dispatch(eventSearchMenuItems.setSearchMenuItemsResults({data}));
      dispatch(changeCachedMenuList(menuList => menuList.filter(item => item.id !== id)));
      dispatch(eventMenu.removeMenuItem(id));
      dispatch(changeItemCount(-1));
      const picks = actionsMenuLoading.getPopularMenuPick({
        userId: selectUserId(getState()),
        businessId: input.restaurantId,
        businessChecker: restaurant.value?.businessInformation.checker,
        size: 6,
      });
      fireAndForget(dispatch(picks));
      return {id};
    },

  sortMenuItemsInMenuGroup:
    (
      input: SortMenuItemInMenuGroupInput,
    ): AppThunk<Promise<ResponsePart<MenuItemSeqInMenuGroupUpdateMutation, ['menuItemSeqInMenuGroupUpdate']>>> =>
    async dispatch => {
      const {menuItemSeqInMenuGroupUpdate} = await getGraphqlSdk().menuItemSeqInMenuGroupUpdate({in: input});
      const sorted = required(menuItemSeqInMenuGroupUpdate);
      const menuGids = input.items.map(({id}) => String(id));
      dispatch(eventMenu.sortMenuGids({groupId: String(input.menuGroupId), menuGids}));
      return sorted;
    },

  /** The caller shows a failure, such as a name that is taken. */
  createMenuGroup:
    (input: CreateMenuGroupInput): AppThunk<Promise<MenuGroup>> =>
    async (dispatch, getState) => {
      const {menuGroupCreate} = await getGraphqlSdk().menugroupCreate({in: input}, silent);
      const menuGroup = asUnloadedGroup(required(menuGroupCreate?.menuGroup));
      if (holdsMenuOf(getState(), input.menuGroup.restaurantId)) {
        dispatch(eventMenu.createUpdateMenuGroupById({groupId: menuGroup.id, menuGroup}));
      }
      return menuGroup;
    },

  /** The caller shows a failure, such as a name that is taken. */
  updateMenuGroup:
    (input: UpdateMenuGroupInput): AppThunk<Promise<MenuGroup>> =>
    async (dispatch, getState) => {
      const {menuGroupUpdate} = await getGraphqlSdk().menugroupUpdate({in: input}, silent);
      const changed = required(menuGroupUpdate?.menuGroup);
      const stored = getGroupById(getState().menu.value.groups, changed.id);
      const menuGroup = {...changed, menuGids: stored?.menuGids ?? []};
      if (holdsMenuOf(getState(), input.menuGroup.restaurantId)) {
        dispatch(eventMenu.createUpdateMenuGroupById({groupId: menuGroup.id, menuGroup}));
      }
      return menuGroup;
    },

  /** Creates, changes, sorts and deletes groups in one request. */
  updateMultipleMenuGroup:
    (input: UpdateAllMenuGroupInput, options?: typeof silent): AppThunk<Promise<MenuGroup[]>> =>
    (dispatch, getState) =>
      whileFetching(dispatch, eventMenu.isFetching, async () => {
        const {menuGroupUpdateAll} = await getGraphqlSdk().menuGroupUpdateAll({in: input}, options);
        const groups = required(menuGroupUpdateAll).menuGroups.map(asUnloadedGroup);
        if (holdsMenuOf(getState(), input.restaurantId)) {
          dispatch(eventMenu.setMenuGroups(groups));
          dispatch(eventMenu.setNextGroup(null));
        }
        return groups;
      }),

  /** The items of the group stay in the menu. */
  deleteMenuGroup:
    (id: string, restaurantId: DeleteMenuGroupInput['restaurantId']): AppThunk<Promise<{id: string}>> =>
    async dispatch => {
      await deleteRecord(async options => {
        required((await getGraphqlSdk().menuGroupDelete({in: {id, restaurantId}}, options)).menuGroupDelete);
      });
      dispatch(eventMenu.removemenuGroupById({id}));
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
      const form = await imageForm(uri, {type, description: 'multiChannel', restaurantId});
      return dispatch(actionsImage.uploadImage(form, onProgress));
    },
};
