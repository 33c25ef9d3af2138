/*
 * Wraps the REST calls for store-front promotions and rewards as thunks, most of them run through
 * a shared helper that supplies the shop and the API. Answers are checked against a schema before
 * use. Only `getPromotion` writes the lists to the store itself; the other methods return their
 * result to the caller, and creating a store-front promotion then triggers that same reload.
 */
import {execPromise} from '@/base/execPromise';
import {read} from '@/base/shape';
import {actionsImage, imageForm, type SentPhoto} from '@/store/operations/image';
import type {AppThunk} from '@/store/types';
import {isCRMPromotion, isOfflinePromotion, PromotionStatus, PromotionType} from '../kinds';
import {counterPromotionsSchema, promotionRecordSchema} from '../restRecords';
import {eventPromotion, type RestPromotion} from '../state/promotion';
import {createLatestRequestCheck} from './createLatestRequestCheck';
import {type Shop, selectShownTabKey, whileShopPromotionsBusy} from './whileShopPromotionsBusy';

const NO_SHOP = 'restaurantId not found';

/** Loads the store-front promotions and the rewards of the selected tab. */
const getPromotion = () =>
  whileShopPromotionsBusy(undefined, NO_SHOP, async (shop, {api, dispatch, getState}) => {
    // Must be created before the request starts, so that it can tell afterwards whether this
    // answer still belongs to the shown tab.
    const isWanted = createLatestRequestCheck('counter promotions', () => selectShownTabKey(getState()));
    const isActive = getState().promotion.ui.status === PromotionStatus.Active;
    // Wrapped in one async function so that a failed request and an answer that doesn't fit the
    // schema end up in the same `failure`.
    const load = async () => read(counterPromotionsSchema, await api.getPromotion(shop.id, isActive));
    const [lists, failure] = await execPromise(load());
    if (isWanted()) {
      // One answer carries both lists, so they fail or recover together. A success also clears an
      // earlier failure.
      dispatch(eventPromotion.setHasFailed({[PromotionType.Offline]: !lists, [PromotionType.CRM]: !lists}));
      if (lists) dispatch(eventPromotion.setPromotion(lists));
    }
    // Thrown even if the answer is outdated: the check protects the store, but the caller still
    // learns how its own request ended.
    if (!lists) throw failure;
    return lists;
  });

/** Load and change promotions at the counter: store-front promotions, and rewards of the reward card. */
export const counterPromotions = {
  getPromotion,

  /** Returns all store-front promotions or all rewards from the server, running or not. */
  readCounterPromotions: (kind: typeof PromotionType.Offline | typeof PromotionType.CRM, forShop?: Shop) =>
    whileShopPromotionsBusy(forShop, NO_SHOP, async (shop, {api}) => {
      const readLists = async (isActive: boolean) => {
        const lists = read(counterPromotionsSchema, await api.getPromotion(shop.id, isActive));
        // An answer may lack the list, which counts as empty and keeps the spread below from
        // failing.
        return (kind === PromotionType.CRM ? lists.crmPromotions : lists.offlinePromotions) ?? [];
      };
      // The server separates by `isActive`, so all promotions take two requests, sent in parallel.
      // If one fails, the whole call fails instead of returning half a list. Running promotions
      // come first: 2 running and 3 others give 5, with the running ones at index 0 and 1.
      const [running, others] = await Promise.all([readLists(true), readLists(false)]);
      return [...running, ...others];
    }),

  createOfflinePromotion: (body: object, forShop?: Shop) =>
    whileShopPromotionsBusy(forShop, NO_SHOP, async (shop, {api, dispatch}) => {
      const created = read(promotionRecordSchema, await api.createOfflinePromotion(shop.id, body));
      // `getPromotion` throws when loading fails. `execPromise` absorbs that, so a failed reload
      // doesn't make a successful creation look like a failure, which could lead staff to create
      // it twice.
      await execPromise(dispatch(getPromotion()));
      return created;
    }),

  // Unlike its store-front counterpart, this doesn't reload the lists, so the store lacks the new
  // reward until `getPromotion` runs.
  createCRMPromotion: (body: object, forShop?: Shop) =>
    whileShopPromotionsBusy(forShop, NO_SHOP, async (shop, {api}) =>
      read(promotionRecordSchema, await api.createCRMPromotion(shop.id, body)),
    ),

  /** Switches a store-front promotion or a reward on or off. The caller reloads the lists. */
  setActivePromotion: (promotion: RestPromotion, active: boolean, forShop?: Shop) =>
    whileShopPromotionsBusy(forShop, NO_SHOP, async (shop, {api}) => {
      // The kind decides the endpoint, and just the `active` field is sent. Other kinds reach the
      // error below, so the caller can't mistake them for switched.
      if (isOfflinePromotion(promotion)) {
        return read(promotionRecordSchema, await api.updateOfflinePromotion(shop.id, promotion.id, {active}));
      }
      if (isCRMPromotion(promotion)) {
        return read(promotionRecordSchema, await api.updateCRMPromotion(shop.id, promotion.id, {active}));
      }
      throw new Error(`No switch for promotions of the kind ${promotion.promotionType}`);
    }),

  /** Uploads a photo. Save its `id` as the promotion's `photoId`. `type`: a `PHOTO_UPLOAD_TYPE`. */
  uploadImage:
    (uri: string, type: string, forShop?: Shop): AppThunk<Promise<SentPhoto>> =>
    async (dispatch, getState) => {
      // This thunk doesn't use the shared helper, so it picks the shop and reports a missing one
      // itself. A shop passed in takes precedence over the one in the store.
      const shop = forShop ?? getState().restaurant.value;
      if (!shop) throw new Error(NO_SHOP);
      const form = await imageForm(uri, {type, description: 'promotion', restaurantId: String(shop.id)});
      return dispatch(actionsImage.uploadImage(form));
    },
};
