import {promotionType as promotionSource} from '@/base/constants/promotions';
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
import {bundleListChanged} from '../bundleLists';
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

/** Loads what is on at the counter: store-front promotions and the items of the reward card. */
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

/** The lists of all discounts on menu items: of single dishes and of hot sets, by status. None comes in pages. */
const menuDiscountLists = (shop: Pick<Shop, 'id'>, api: API) =>
  Object.values(PromotionStatus).flatMap(status =>
    Object.values(SMPSubtype).map(subtype => async () => ({
      data: read(menuDiscountsSchema, await api.getSMPPromotion(shop.id, status, subtype)).data ?? [],
    })),
  );

/** A bundle is a discount on a menu item, too. */
const reloadMenuDiscounts = (): AppThunk<Promise<void>> => async dispatch => {
  await execPromise(dispatch(getSMPPromotion()));
  dispatch(bundleListChanged());
};

const toSeconds = (time: number | null | undefined) => time && Math.floor(time / 1000);

/** Store-front promotions, the items of the reward card, and discounts on menu items. */
export const actionsRestPromotions = {
  getPromotion,
  getSMPPromotion,

  /** All discounts on menu items, whatever their status. */
  readSMPPromotions: (forShop?: Pick<Shop, 'id'>) =>
    withShop(forShop, NO_SHOP, async (shop, {api}) => loadAllPages(...menuDiscountLists(shop, api))),

  /** All of one kind that the shop has at the counter, running or not. */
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

  /** The caller tells a failure: the discount may be there all the same. */
  createSMPPromotion: (body: object, forShop?: Shop) =>
    withShop(forShop, NO_SHOP, async (shop, {api, dispatch}) => {
      const created = read(promotionRecordSchema, await api.createSMPPromotion(shop.id, body));
      await execPromise(dispatch(getSMPPromotion()));
      return created;
    }),

  /** A discount on a menu item as the server has it now; nothing where it is gone. It can't be asked for by itself. */
  readSMPPromotion: (id: RestPromotion['id'], forShop?: Shop) =>
    withShop(forShop, NO_SHOP, async (shop, {api}) =>
      findInPages(menuDiscountLists(shop, api), promotion => String(promotion.id) === String(id)),
    ),

  /** The caller says what went wrong: the server's refusals belong to fields of the form. */
  updateSMPPromotion: (promotionId: RestPromotion['id'], body: object, forShop?: Shop) =>
    withShop(forShop, NO_SHOP, async (shop, {api, dispatch}) => {
      const updated = read(promotionRecordSchema, await api.updateSMPPromotion(shop.id, promotionId, body));
      await dispatch(reloadMenuDiscounts());
      return updated;
    }),

  /** The server wants the whole discount each time: its terms go back as others have set them by now. */
  switchSMPPromotion:
    (promotionId: RestPromotion['id'], enable: boolean, forShop?: Shop): AppThunk<Promise<RestPromotion>> =>
    async dispatch => {
      const newest = await dispatch(readForUpdate(actionsRestPromotions.readSMPPromotion(promotionId, forShop)));
      const {limitedPerOrder: limitPerOrder, limitedPerUser: limitPerUser} = newest;
      const body = {...newest, limitPerOrder, limitPerUser, enable};
      return dispatch(actionsRestPromotions.updateSMPPromotion(promotionId, body, forShop));
    },

  /** The lists stay as they are: the caller reloads them. */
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

  /** Once the promotion is gone the deletion has succeeded, whatever becomes of the lists. */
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

  /** Marks a discount as sold out, or as available again. The restaurant goes by its public id. */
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

  /** Makes one menu item of a dish and a partner's items, together with its discount. The caller tells a failure. */
  createComboPromotion: (restaurantId: number, combo: Omit<CreateMenuComboPromotionItemInput, 'restaurantId'>) =>
    whilePromotionsLoad(async ({dispatch, getState}) => {
      const response = await getGraphqlSdk().menuItemCreateComboPromotion(
        {in: {restaurantId, ...combo}},
        {showDefaultAlert: false},
      );
      const item = required(response.menuItemCreateComboPromotion?.menuItem);
      const discount = item.appliedSelfMenuPromotion ?? item.incomingSelfMenuPromotion;
      const {value, ui} = getState().promotion;
      if (discount && value && ui.status === PromotionStatus.Active && isManagedShop(restaurantId)) {
        const listed = {
          ...discount,
          title: item.name.primary,
          startDate: toSeconds(discount.startDate),
          endDate: toSeconds(discount.endDate),
          type: promotionSource.KELVRA,
          published: true,
          new: true,
        };
        const selfMenuPromotions = [listed, ...(value.selfMenuPromotions ?? [])];
        dispatch(eventPromotion.setPromotion({...value, selfMenuPromotions}));
      }
      return response;
    }),

  /** `type`: what the photo is for, a `PHOTO_UPLOAD_TYPE`. The promotion names the answer's `id`. */
  uploadImage:
    (uri: string, type: string, forShop?: Shop): AppThunk<Promise<SentPhoto>> =>
    async (dispatch, getState) => {
      const shop = forShop ?? getState().restaurant.value;
      if (!shop) throw new Error(NO_SHOP);
      const form = await imageForm(uri, {type, description: 'promotion', restaurantId: String(shop.id)});
      return dispatch(actionsImage.uploadImage(form));
    },
};
