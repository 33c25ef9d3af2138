import {promotionType as promotionPlatform} from '@/base/constants/promotions';
import {execPromise} from '@/base/execPromise';
import {findInPages, loadAllPages} from '@/base/pagedLists';
import {read} from '@/base/shape';
import type {API} from '@/services/api/client';
import {getGraphqlSdk} from '@/services/graphql/sdk';
import type {CreateMenuComboPromotionItemInput} from '@/services/graphql/types.generated';
import {deleteRecord} from '@/store/deleteRecord';
import {isManagedShop} from '@/store/failIfShopChanges';
import {actionsImage, imageForm, type SentPhoto} from '@/store/operations/image';
import {readForUpdate} from '@/store/operations/newestRecord';
import {accepted, required} from '@/store/serverAnswer';
import type {AppThunk} from '@/store/types';
import {reloadBundleLists} from '../bundleLists';
import {
  isCRMPromotion,
  isOfflinePromotion,
  type PromotionDetailStatus,
  PromotionStatus,
  PromotionType,
  SMPSubtype,
} from '../kinds';
import {counterPromotionsSchema, menuDiscountsSchema, promotionRecordSchema} from '../restRecords';
import {eventPromotion, type RestPromotion} from '../state/promotion';
import {createLatestRequestCheck} from './createLatestRequestCheck';
import {type Shop, selectShownTabKey, whilePromotionsLoad, withShop} from './shop';

const NO_SHOP = 'restaurantId not found';

/** Loads the store-front promotions and the rewards of the selected tab. */
const getPromotion = () =>
  withShop(undefined, NO_SHOP, async (shop, {api, dispatch, getState}) => {
    const isWanted = createLatestRequestCheck('counter promotions', () => selectShownTabKey(getState()));
    const isActive = getState().promotion.ui.status === PromotionStatus.Active;
    const load = async () => read(counterPromotionsSchema, await api.getPromotion(shop.id, isActive));
    const [lists, failure] = await execPromise(load());
    if (isWanted()) {
      dispatch(eventPromotion.setHasFailed({[PromotionType.Offline]: !lists, [PromotionType.CRM]: !lists}));
      if (lists) dispatch(eventPromotion.setPromotion(lists));
    }
    if (!lists) throw failure;
    return lists;
  });

/** Loads the discounts on menu items of the selected tab, without bundles. */
const getSMPPromotion = () =>
  withShop(undefined, NO_SHOP, async (shop, {api, dispatch, getState}) => {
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
const reloadMenuDiscounts = (): AppThunk<Promise<void>> => async dispatch => {
  await execPromise(dispatch(getSMPPromotion()));
  dispatch(reloadBundleLists());
};

const toSeconds = (time: number | null | undefined) => time && Math.floor(time / 1000);

/** For promotions of the REST interface: at the store front, of the reward card, and discounts on menu items. */
export const actionsRestPromotions = {
  getPromotion,
  getSMPPromotion,

  /** Returns all discounts on menu items from the server. */
  readSMPPromotions: (forShop?: Pick<Shop, 'id'>) =>
    withShop(forShop, NO_SHOP, async (shop, {api}) => loadAllPages(...menuDiscountLoaders(shop, api))),

  /** Returns all store-front promotions or all rewards from the server, running or not. */
  readCounterPromotions: (kind: typeof PromotionType.Offline | typeof PromotionType.CRM, forShop?: Shop) =>
    withShop(forShop, NO_SHOP, async (shop, {api}) => {
      const readLists = async (isActive: boolean) => {
        const lists = read(counterPromotionsSchema, await api.getPromotion(shop.id, isActive));
        return (kind === PromotionType.CRM ? lists.crmPromotions : lists.offlinePromotions) ?? [];
      };
      const [running, others] = await Promise.all([readLists(true), readLists(false)]);
      return [...running, ...others];
    }),

  createOfflinePromotion: (body: object, forShop?: Shop) =>
    withShop(forShop, NO_SHOP, async (shop, {api, dispatch}) => {
      const created = read(promotionRecordSchema, await api.createOfflinePromotion(shop.id, body));
      await execPromise(dispatch(getPromotion()));
      return created;
    }),

  createCRMPromotion: (body: object, forShop?: Shop) =>
    withShop(forShop, NO_SHOP, async (shop, {api}) =>
      read(promotionRecordSchema, await api.createCRMPromotion(shop.id, body)),
    ),

  /** Creates a discount on a menu item. The caller shows a failure, unless the discount was created all the same. */
  createSMPPromotion: (body: object, forShop?: Shop) =>
    withShop(forShop, NO_SHOP, async (shop, {api, dispatch}) => {
      const created = read(promotionRecordSchema, await api.createSMPPromotion(shop.id, body));
      await execPromise(dispatch(getSMPPromotion()));
      return created;
    }),

  /** Returns undefined if the discount was deleted. The server has lists only, so this searches all of them. */
  readSMPPromotion: (id: RestPromotion['id'], forShop?: Shop) =>
    withShop(forShop, NO_SHOP, async (shop, {api}) =>
      findInPages(menuDiscountLoaders(shop, api), promotion => String(promotion.id) === String(id)),
    ),

  /** Saves a discount on a menu item. The caller shows a failure, since the message may belong to a field. */
  updateSMPPromotion: (promotionId: RestPromotion['id'], body: object, forShop?: Shop) =>
    withShop(forShop, NO_SHOP, async (shop, {api, dispatch}) => {
      const updated = read(promotionRecordSchema, await api.updateSMPPromotion(shop.id, promotionId, body));
      await dispatch(reloadMenuDiscounts());
      return updated;
    }),

  /** Switches a discount on or off. The server needs the whole record, with other names for its limits. */
  switchSMPPromotion:
    (promotionId: RestPromotion['id'], enable: boolean, forShop?: Shop): AppThunk<Promise<RestPromotion>> =>
    async dispatch => {
      const newest = await dispatch(readForUpdate(actionsRestPromotions.readSMPPromotion(promotionId, forShop)));
      const {limitedPerOrder: limitPerOrder, limitedPerUser: limitPerUser} = newest;
      const body = {...newest, limitPerOrder, limitPerUser, enable};
      return dispatch(actionsRestPromotions.updateSMPPromotion(promotionId, body, forShop));
    },

  /** Switches a store-front promotion or a reward on or off. The caller reloads the lists. */
  setActivePromotion: (promotion: RestPromotion, active: boolean, forShop?: Shop) =>
    withShop(forShop, NO_SHOP, async (shop, {api}) => {
      if (isOfflinePromotion(promotion)) {
        return read(promotionRecordSchema, await api.updateOfflinePromotion(shop.id, promotion.id, {active}));
      }
      if (isCRMPromotion(promotion)) {
        return read(promotionRecordSchema, await api.updateCRMPromotion(shop.id, promotion.id, {active}));
      }
      throw new Error(`No switch for promotions of the kind ${promotion.promotionType}`);
    }),

  /** Succeeds even if the lists fail to reload afterwards. */
  deletePromotion: (promotionId: RestPromotion['id'], kind: string | null | undefined, forShop?: Shop) =>
    withShop(forShop, NO_SHOP, async (shop, {api, dispatch}) => {
      if (kind === PromotionType.SMP) {
        await deleteRecord(() => api.deleteSMPPromotion(shop.id, promotionId));
        await dispatch(reloadMenuDiscounts());
        return;
      }
      if (kind !== PromotionType.Offline && kind !== PromotionType.CRM) {
        throw new Error(`No deletion for promotions of the kind ${kind}`);
      }
      await deleteRecord(() =>
        kind === PromotionType.CRM
          ? api.deleteCRMPromotion(shop.id, promotionId)
          : api.deleteOfflinePromotion(shop.id, promotionId),
      );
      await execPromise(dispatch(getPromotion()));
    }),

  /** Marks a discount on a menu item as sold out, or as available. `restaurantId`: the public id. */
  setSMPPromotionStatus: (
    restaurantId: string,
    selfMenuPromotionId: RestPromotion['id'],
    status: PromotionDetailStatus,
  ) =>
    whilePromotionsLoad(async ({dispatch}) => {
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
    whilePromotionsLoad(async ({dispatch, getState}) => {
      const response = await getGraphqlSdk().menuItemCreateComboPromotion(
        {in: {restaurantId, ...combo}},
        {showDefaultAlert: false},
      );
      const item = required(response.menuItemCreateComboPromotion?.menuItem);
      const discount = item.appliedSelfMenuPromotion ?? item.incomingSelfMenuPromotion;
      const {value, ui} = getState().promotion;
      const isActiveTabShown = ui.status === PromotionStatus.Active && isManagedShop(restaurantId);
      if (discount && value && isActiveTabShown) {
        const newCombo = {
          ...discount,
          title: item.name.primary,
          startDate: toSeconds(discount.startDate),
          endDate: toSeconds(discount.endDate),
          type: promotionPlatform.KELVRA,
          published: true,
          new: true,
        };
        // No screen reads this list.
        const selfMenuPromotions = [newCombo, ...(value.selfMenuPromotions ?? [])];
        dispatch(eventPromotion.setPromotion({...value, selfMenuPromotions}));
      }
      return response;
    }),

  /** Uploads a photo. Save its `id` as the promotion's `photoId`. `type`: a `PHOTO_UPLOAD_TYPE`. */
  uploadImage:
    (uri: string, type: string, forShop?: Shop): AppThunk<Promise<SentPhoto>> =>
    async (dispatch, getState) => {
      const shop = forShop ?? getState().restaurant.value;
      if (!shop) throw new Error(NO_SHOP);
      const form = await imageForm(uri, {type, description: 'promotion', restaurantId: String(shop.id)});
      return dispatch(actionsImage.uploadImage(form));
    },
};
