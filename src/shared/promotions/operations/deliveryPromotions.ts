/*
 * Creates, edits, switches and deletes delivery promotions through GraphQL, and offers this
 * together with the list operations as one object. The store changes only after the server has
 * answered: new statuses and choices are written into it directly, while created, edited and
 * deleted promotions come in through a reload. Creating and editing may need a second request for
 * the status. That one goes through trySwitch with the same shop, so a failed switch doesn't make
 * the saved form look unsaved.
 */
import {execPromise} from '@/base/execPromise';
import {fireAndForget} from '@/base/fireAndForget';
import {TGenRoamlyPromotionStatus, TGenRoamlyPromotionStatusFilter} from '@/services/graphql/enums';
import {getGraphqlSdk} from '@/services/graphql/sdk';
import {deleteRecord} from '@/store/deleteRecord';
import {required} from '@/store/serverAnswer';
import type {AppThunk} from '@/store/types';

import {
  type DeliveryPromotionForm,
  mapCreateUpdateqxPromotionToNPS,
  mapCreateUpdateStatusqxPromotionToNPS,
  withSavedForm,
} from '../deliveryPromotionForm';
import {eventPromotion, type RoamlyPromotion, type RoamlyPromotionOptions} from '../state/promotion';
import {createLatestRequestCheck} from './createLatestRequestCheck';
import {
  countActive,
  loadNextPage,
  readRoamlyPromotion,
  readRoamlyPromotions,
  reloadList,
  reloadListAndCount,
  updateListedStatus,
} from './deliveryPromotionLists';
import {
  requireShopVariables,
  type Shop,
  selectManagedShopId,
  whilePromotionsBusy,
  whileShopPromotionsBusy,
} from './whileShopPromotionsBusy';

const NO_SHOP = 'restaurant not found';

/** Switches a promotion on or off. */
const updateSelfPromotionStatus = (promotionId: string, status: TGenRoamlyPromotionStatus, forShop?: Shop) =>
  whileShopPromotionsBusy(forShop, NO_SHOP, async ({businessInformation}, {dispatch}) => {
    // This request takes the codes of the tabs.
    const {Active, Inactive} = TGenRoamlyPromotionStatusFilter;
    // Every status but Available is sent as Inactive, so passing OutOfStock here would switch the
    // promotion off. For sold-out promotions there is setRoamlyPromotionStatus.
    const response = await getGraphqlSdk().updateSelfPromotionStatus({
      in: {
        businessId: businessInformation.publicId,
        promotionId,
        status: status === TGenRoamlyPromotionStatus.Available ? Active : Inactive,
      },
    });
    const switched = required(response.selfPromotionUpdateStatus);
    // Comes before the reload, which could otherwise take this change for one made in the meantime
    // and load the list again.
    dispatch(updateListedStatus(promotionId, status));
    // Neither reload is awaited, so the caller gets its result while list and count are still
    // loading.
    fireAndForget(dispatch(reloadList()));
    fireAndForget(dispatch(countActive()));
    return switched;
  });

/** Returns true if the status was changed. If not, reloads the list, to show the right status. */
const trySwitch =
  (promotionId: string, status: TGenRoamlyPromotionStatus, shop: Shop): AppThunk<Promise<boolean>> =>
  async dispatch => {
    const [, failure] = await execPromise(dispatch(updateSelfPromotionStatus(promotionId, status, shop)));
    // Only a failure needs a reload here, since a successful switch has already started one. If
    // this reload fails too, the result is still false.
    if (failure) await execPromise(dispatch(reloadList()));
    return !failure;
  };

/**
 * Load and change the shop's own promotions on the delivery service, which the server calls "self", "roamly" or "qx".
 */
export const deliveryPromotions = {
  getRoamlyPromotion: reloadList,
  loadMoreRoamlyPromotion: loadNextPage,
  getActiveRoamlyPromotionCount: countActive,
  updateSelfPromotionStatus,
  readRoamlyPromotions,
  readRoamlyPromotion,

  /** Loads the options that customers have with a promotion. `publicId`: the managed shop's by default. */
  getRoamlyPromotionOptions:
    (promotionId: string, publicId?: string): AppThunk<Promise<RoamlyPromotionOptions | undefined>> =>
    async (dispatch, getState) => {
      const shop = requireShopVariables(getState(), publicId);
      const load = async () => {
        // The options of all promotions share one place in the store, hence one name for all
        // requests. If B is opened while A is loading and B answers first, A's late answer isn't
        // stored, though A's caller still receives it.
        const isWanted = createLatestRequestCheck('promotion options', () => selectManagedShopId(getState()));
        const {my} = await getGraphqlSdk().getRoamlyPromotionOptions({...shop, promotionId});
        const options = required(my.promotion).roamlyPromotionOptions?.options;
        // A promotion without options empties the stored list, so the options of the previous
        // promotion don't remain.
        if (isWanted()) dispatch(eventPromotion.setRoamlyPromotionItemsOptions(options ?? []));
        return options;
      };
      return dispatch(whilePromotionsBusy(load));
    },

  /** The server switches new promotions on. If the form says "off", a second request switches the promotion off. */
  createSelfPromotion: (form: DeliveryPromotionForm, forShop?: Shop) =>
    whileShopPromotionsBusy(forShop, NO_SHOP, async (shop, {dispatch}) => {
      const {publicId: businessId} = shop.businessInformation;
      const selfPromotion = {businessId, ...mapCreateUpdateqxPromotionToNPS(form)};
      const response = await getGraphqlSdk().createSelfPromotion({in: {selfPromotion}});
      const created = required(response.selfPromotionCreate);
      const status = mapCreateUpdateStatusqxPromotionToNPS(form.published);
      // Available is what the server has set already, so only list and count are loaded. For any
      // other status, trySwitch needs the id from the answer. If the switch fails, the creation
      // still succeeds, and the promotion stays on.
      if (status === TGenRoamlyPromotionStatus.Available) await dispatch(reloadListAndCount());
      else await dispatch(trySwitch(required(created.promotionId), status, shop));
      return created;
    }),

  /** Returns the record as it is on the server after the change. */
  updateSelfPromotion: (promotionId: string, form: DeliveryPromotionForm, previous: RoamlyPromotion, forShop?: Shop) =>
    whileShopPromotionsBusy(forShop, NO_SHOP, async (shop, {dispatch}): Promise<RoamlyPromotion> => {
      const {publicId: businessId} = shop.businessInformation;
      const response = await getGraphqlSdk().updateSelfPromotion({
        in: {selfPromotion: {businessId, promotionId, ...mapCreateUpdateqxPromotionToNPS(form)}},
      });
      required(response.selfPromotionUpdate);

      const newStatus = mapCreateUpdateStatusqxPromotionToNPS(form.published, form.status);
      let savedStatus = newStatus;
      // The status is compared with the one before the edit, so an unchanged status costs no
      // second request. In the other branch trySwitch takes care of the list, whether the switch
      // works or not.
      if (newStatus === previous.status) {
        await execPromise(dispatch(reloadList()));
        fireAndForget(dispatch(countActive()));
      } else {
        const isSwitched = await dispatch(trySwitch(promotionId, newStatus, shop));
        // Without the switch the old status still holds: if an Available promotion couldn't be
        // switched off, the fallback below says Available.
        if (!isSwitched) savedStatus = previous.status;
      }
      // Searches the server and not the list in the store, which holds only the loaded pages of
      // one tab and may have lost the promotion through its new status.
      const [stored] = await execPromise(dispatch(readRoamlyPromotion(promotionId, businessId)));
      // If the read failed or found nothing, the result is built from the previous record and the
      // form. The status comes last, so it overrides whatever status that record has.
      return stored ?? {...withSavedForm(previous, form), status: savedStatus};
    }),

  deleteRoamlyPromotion: (promotionId: string, forShop?: Shop) =>
    whileShopPromotionsBusy(forShop, NO_SHOP, async ({businessInformation}, {dispatch}) => {
      const {publicId: businessId} = businessInformation;
      await deleteRecord(async options => {
        const response = await getGraphqlSdk().deleteSelfPromotion({in: {businessId, promotionId}}, options);
        // The deletion counts as done only if the answer names a promotion. An empty or null id is
        // turned into undefined, so it is treated like a missing one.
        required(response.selfPromotionDelete?.promotionId || undefined);
      });
      await dispatch(reloadListAndCount());
      return {success: true};
    }),

  /** Marks a promotion as sold out, or as available. `businessId`: the public id. */
  setRoamlyPromotionStatus: (businessId: string, promotionId: string, status: TGenRoamlyPromotionStatus) =>
    whilePromotionsBusy(async ({dispatch}) => {
      const {Available, OutOfStock} = TGenRoamlyPromotionStatus;
      // There are just two outcomes: every status but OutOfStock is sent as "not sold out" and
      // then listed as Available.
      const outOfStock = status === OutOfStock;
      const response = await getGraphqlSdk().setRoamlyPromotionOutOfStock({in: {businessId, outOfStock, promotionId}});
      const changed = required(response.qxPromotionUpdateStatusOutOfStock);
      // No reload follows, so the entry changes in place and the count isn't loaded again.
      dispatch(updateListedStatus(promotionId, outOfStock ? OutOfStock : Available));
      return changed;
    }),

  /**
   * Marks a choice of a promotion's option as sold out, or as available. Also resolves if the request fails: the user
   * has seen the failure. `businessId`: the managed shop's public id by default.
   */
  qxPromotionOptionUpdateStatusOutOfStock:
    (change: {
      choiceId: string;
      promotionId: string;
      outOfStock: boolean;
      businessId?: string;
    }): AppThunk<Promise<void>> =>
    async (dispatch, getState) => {
      const businessId = change.businessId ?? getState().restaurant.value?.businessInformation?.publicId;
      if (!businessId) throw new Error('businessId is not found');
      // `businessId` comes after the spread, so the default also replaces one that is undefined in
      // `change`.
      const [response] = await execPromise(
        getGraphqlSdk().qxPromotionOptionUpdateStatusOutOfStock({in: {...change, businessId}}),
      );
      const changedChoice = response?.qxPromotionOptionUpdateStatusOutOfStock?.choice;
      if (!changedChoice) return;
      // The options are read after the answer, so options that were loaded during the request
      // aren't overwritten with older ones. The server's version replaces the whole choice, not
      // just its sold-out mark.
      const options = getState().promotion.roamlyPromotionOptions.map(option => ({
        ...option,
        choices: option.choices.map(choice => (choice.id === change.choiceId ? changedChoice : choice)),
      }));
      dispatch(eventPromotion.setRoamlyPromotionItemsOptions(options));
    },
};
