import {promotionType as promotionPlatform} from '@/base/constants/promotions';
import {execPromise} from '@/base/execPromise';
import {findInPages, loadAllPages} from '@/base/pagedLists';
import {read} from '@/base/shape';
import type {API} from '@/services/api/client';
import {getGraphqlSdk} from '@/services/graphql/sdk';
import type {
  CoreMenuItemFieldsInListFragment,
  CreateMenuComboPromotionItemInput,
} from '@/services/graphql/types.generated';
import {isManagedShop} from '@/store/failIfShopChanges';
import {readForUpdate} from '@/store/operations/newestRecord';
import {accepted, required} from '@/store/serverAnswer';
import type {AppThunk} from '@/store/types';
import {reloadBundleLists} from '../bundleLists';
import {type PromotionDetailStatus, PromotionStatus, PromotionType, SMPSubtype} from '../kinds';
import {menuDiscountsSchema, promotionRecordSchema} from '../restRecords';
import {eventPromotion, type RestPromotion} from '../state/promotion';
import {createLatestRequestCheck} from './createLatestRequestCheck';
import {type Shop, selectShownTabKey, whilePromotionsBusy, whileShopPromotionsBusy} from './whileShopPromotionsBusy';

const NO_SHOP = 'restaurantId not found';

/** Loads the discounts on menu items of the selected tab, without bundles. */
const getSMPPromotion = () =>
  whileShopPromotionsBusy(undefined, NO_SHOP, async (shop, {api, dispatch, getState}) => {
    const isWanted = createLatestRequestCheck('menu discounts', () => selectShownTabKey(getState()));
    const {status} = getState().promotion.ui;
    const load = async () =>
      read(menuDiscountsSchema, await api.getSMPPromotion(shop.id, status, SMPSubtype.ITEM_DISCOUNT));
    const [list, failure] = await execPromise(load());
    if (isWanted()) {
      dispatch(eventPromotion.setHasFailed({[PromotionType.SMP]: !list?.data}));
      if (list?.data) dispatch(eventPromotion.setSmpPromotionItems(list.data));
    }
    if (!list) throw failure;
    return list;
  });

/** The server has a list for each status and subtype. Returns a function for each, which loads the list. */
function menuDiscountLoaders(shop: Pick<Shop, 'id'>, api: API) {
  const load = async (status: PromotionStatus, subtype: SMPSubtype) => {
    const {data} = read(menuDiscountsSchema, await api.getSMPPromotion(shop.id, status, subtype));
    return {data: data ?? []};
  };
  return Object.values(PromotionStatus).flatMap(status =>
    Object.values(SMPSubtype).map(subtype => () => load(status, subtype)),
  );
}

/** Reloads the discounts on single items, and the list of bundles. */
export const reloadMenuDiscounts = (): AppThunk<Promise<void>> => async dispatch => {
  await execPromise(dispatch(getSMPPromotion()));
  dispatch(reloadBundleLists());
};

const toSeconds = (time: number | null | undefined) => time && Math.floor(time / 1000);

/** Adds a new combo to the store's `value.selfMenuPromotions`, which no screen reads. */
const addToUnusedList =
  (restaurantId: number, item: CoreMenuItemFieldsInListFragment): AppThunk =>
  (dispatch, getState) => {
    const discount = item.appliedSelfMenuPromotion ?? item.incomingSelfMenuPromotion;
    const {value, ui} = getState().promotion;
    const isActiveTabShown = ui.status === PromotionStatus.Active && isManagedShop(restaurantId);
    if (!discount || !value || !isActiveTabShown) return;
    const newCombo = {
      ...discount,
      title: item.name.primary,
      startDate: toSeconds(discount.startDate),
      endDate: toSeconds(discount.endDate),
      type: promotionPlatform.KELVRA,
      published: true,
      new: true,
    };
    const selfMenuPromotions = [newCombo, ...(value.selfMenuPromotions ?? [])];
    dispatch(eventPromotion.setPromotion({...value, selfMenuPromotions}));
  };

/** Load and change discounts on menu items. */
export const menuDiscounts = {
  getSMPPromotion,

  /** Returns all discounts on menu items from the server. */
  readSMPPromotions: (forShop?: Pick<Shop, 'id'>) =>
    whileShopPromotionsBusy(forShop, NO_SHOP, async (shop, {api}) => loadAllPages(...menuDiscountLoaders(shop, api))),

  /**
   * Creates a discount on a menu item. Shows no failure: only the response may be lost, so the caller first checks
   * whether the server has the discount.
   */
  createSMPPromotion: (body: object, forShop?: Shop) =>
    whileShopPromotionsBusy(forShop, NO_SHOP, async (shop, {api, dispatch}) => {
      const created = read(promotionRecordSchema, await api.createSMPPromotion(shop.id, body));
      await execPromise(dispatch(getSMPPromotion()));
      return created;
    }),

  /** Returns undefined if the discount was deleted. The server has lists only, so this searches all of them. */
  readSMPPromotion: (id: RestPromotion['id'], forShop?: Shop) =>
    whileShopPromotionsBusy(forShop, NO_SHOP, async (shop, {api}) =>
      findInPages(menuDiscountLoaders(shop, api), promotion => String(promotion.id) === String(id)),
    ),

  /** Saves a discount on a menu item. The caller shows a failure, since the message may belong to a field. */
  updateSMPPromotion: (promotionId: RestPromotion['id'], body: object, forShop?: Shop) =>
    whileShopPromotionsBusy(forShop, NO_SHOP, async (shop, {api, dispatch}) => {
      const updated = read(promotionRecordSchema, await api.updateSMPPromotion(shop.id, promotionId, body));
      await dispatch(reloadMenuDiscounts());
      return updated;
    }),

  /** Switches a discount on or off. The server needs the whole record, with other names for its limits. */
  switchSMPPromotion:
    (promotionId: RestPromotion['id'], enable: boolean, forShop?: Shop): AppThunk<Promise<RestPromotion>> =>
    async dispatch => {
      const newest = await dispatch(readForUpdate(menuDiscounts.readSMPPromotion(promotionId, forShop)));
      const {limitedPerOrder: limitPerOrder, limitedPerUser: limitPerUser} = newest;
      const body = {...newest, limitPerOrder, limitPerUser, enable};
      return dispatch(menuDiscounts.updateSMPPromotion(promotionId, body, forShop));
    },

  /** Marks a discount on a menu item as sold out, or as available. `restaurantId`: the public id. */
  setSMPPromotionStatus: (
    restaurantId: string,
    selfMenuPromotionId: RestPromotion['id'],
    status: PromotionDetailStatus,
  ) =>
    whilePromotionsBusy(async ({dispatch}) => {
      const change = {restaurantId, selfMenuPromotionId, status};
      const response = await getGraphqlSdk().updateSelfMenuPromotionStatus({in: change});
      accepted(response.updateSelfMenuPromotionStatus);
      await dispatch(reloadMenuDiscounts());
      return response;
    }),

  /**
   * Creates a combo: an item made of a dish and items of a partner brand, with a discount. The caller shows a failure.
   */
  createComboPromotion: (restaurantId: number, combo: Omit<CreateMenuComboPromotionItemInput, 'restaurantId'>) =>
    whilePromotionsBusy(async ({dispatch}) => {
      const response = await getGraphqlSdk().menuItemCreateComboPromotion(
        {in: {restaurantId, ...combo}},
        {showDefaultAlert: false},
      );
      dispatch(addToUnusedList(restaurantId, required(response.menuItemCreateComboPromotion?.menuItem)));
      return response;
    }),
};
