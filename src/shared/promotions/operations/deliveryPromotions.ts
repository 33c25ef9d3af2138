import {execPromise} from '@/base/execPromise';
import {fireAndForget} from '@/base/fireAndForget';
import {findInPages, loadAllPages, loadFirstPages} from '@/base/pagedLists';
import {TGenRoamlyPromotionStatus, TGenRoamlyPromotionStatusFilter} from '@/services/graphql/enums';
import {getGraphqlSdk} from '@/services/graphql/sdk';
import type {GetRoamlyPromotionsQueryVariables} from '@/services/graphql/types.generated';
import {deleteRecord} from '@/store/deleteRecord';
import {required} from '@/store/serverAnswer';
import type {AppThunk, RootState} from '@/store/types';
import {whileFetching} from '@/store/whileFetching';

import {
  type DeliveryPromotionForm,
  mapCreateUpdateqxPromotionToNPS,
  mapCreateUpdateStatusqxPromotionToNPS,
  withForm,
} from '../deliveryPromotionForm';
import {PromotionType} from '../kinds';
import {eventPromotion, type RoamlyPromotion, type RoamlyPromotionOptions} from '../state/promotion';
import {createLatestRequestCheck} from './createLatestRequestCheck';
import {
  requireShopVariables,
  type Shop,
  selectManagedShopId,
  selectShownTabKey,
  whilePromotionsLoad,
  withShop,
} from './shop';

const NO_SHOP = 'restaurant not found';

async function loadPage(variables: GetRoamlyPromotionsQueryVariables) {
  return required((await getGraphqlSdk().getRoamlyPromotions(variables)).my.promotion?.roamlyPromotions);
}

const pagesOf =
  (shop: ReturnType<typeof requireShopVariables>, status: GetRoamlyPromotionsQueryVariables['status']) =>
  async (token?: string) => {
    const {items: data, nextPage} = await loadPage({...shop, status, token});
    return {data, nextPage};
  };

/** Reloads the list of the selected tab, with as many pages as it already has. */
const getRoamlyPromotion = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  const shop = requireShopVariables(getState());
  const load = async () => {
    const isWanted = createLatestRequestCheck('delivery promotions', () => selectShownTabKey(getState()));
    const readPage = pagesOf(shop, getState().promotion.ui.status);
    const getList = () => getState().promotion.roamlyPromotions.items;
    const listBefore = getList();
    const [page, failure] = await execPromise(loadFirstPages(readPage, () => listBefore.length));
    if (!isWanted()) return;
    // If staff have changed the list since the request, the response is stale.
    if (page && getList() !== listBefore) return dispatch(getRoamlyPromotion());
    dispatch(eventPromotion.setHasFailed({[PromotionType.ROAMLY]: !page}));
    if (!page) throw failure;
    dispatch(eventPromotion.setPromotionFilterVisible(page.data.length > 0));
    dispatch(eventPromotion.setRoamlyPromotionItems(page.data));
    dispatch(eventPromotion.setRoamlyPromotionNextPage(page.nextPage ?? ''));
  };
  await dispatch(whilePromotionsLoad(load));
};

const loadMoreRoamlyPromotion = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  const shop = requireShopVariables(getState());
  const load = async () => {
    const {ui, roamlyPromotions} = getState().promotion;
    const {nextPage: token} = roamlyPromotions;
    if (!token) return;
    const tab = selectShownTabKey(getState());
    const page = await loadPage({...shop, status: ui.status, token});
    // The page may not follow the last row of a reloaded list.
    const isTabChanged = selectShownTabKey(getState()) !== tab;
    const isListReloaded = getState().promotion.roamlyPromotions.nextPage !== token;
    if (isTabChanged || isListReloaded) return;
    dispatch(eventPromotion.appendRoamlyPromotions(page.items));
    dispatch(eventPromotion.setRoamlyPromotionNextPage(page.nextPage ?? ''));
  };
  await dispatch(whilePromotionsLoad(load));
};

/** Counts the running and the upcoming promotions, but only the first page of each. */
const getActiveRoamlyPromotionCount = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  const shop = requireShopVariables(getState());
  await whileFetching(dispatch, eventPromotion.setRoamlyPromotionFetching, async () => {
    const isWanted = createLatestRequestCheck('number of delivery promotions', () => selectManagedShopId(getState()));
    let count = 0;
    for (const status of [TGenRoamlyPromotionStatusFilter.Active, TGenRoamlyPromotionStatusFilter.ComingSoon]) {
      const [response] = await execPromise(getGraphqlSdk().getRoamlyPromotions({...shop, status}));
      count += response?.my.promotion?.roamlyPromotions?.items.length ?? 0;
    }
    if (isWanted()) dispatch(eventPromotion.setNumberOfActiveRoamlyPromotion(count));
  });
};

function pagesOfAllTabs(state: RootState, publicId: string) {
  const shop = requireShopVariables(state, publicId);
  return Object.values(TGenRoamlyPromotionStatusFilter).map(status => pagesOf(shop, status));
}

/** Returns all promotions of a shop from the server. */
const readRoamlyPromotions =
  (publicId: string): AppThunk<Promise<RoamlyPromotion[]>> =>
  async (_dispatch, getState) =>
    loadAllPages(...pagesOfAllTabs(getState(), publicId));

/** Returns undefined if the promotion was deleted. The server has lists only, so this searches all of them. */
const readRoamlyPromotion =
  (promotionId: string, publicId: string): AppThunk<Promise<RoamlyPromotion | undefined>> =>
  async (_dispatch, getState) =>
    findInPages(pagesOfAllTabs(getState(), publicId), ({id}) => id === promotionId);

const reloadListAndCount = (): AppThunk<Promise<void>> => async dispatch => {
  await execPromise(dispatch(getRoamlyPromotion()));
  await execPromise(dispatch(getActiveRoamlyPromotionCount()));
};

const updateListedStatus =
  (promotionId: string, status: TGenRoamlyPromotionStatus): AppThunk =>
  (dispatch, getState) => {
    const {items} = getState().promotion.roamlyPromotions;
    const changed = items.map(item => (item.id === promotionId ? {...item, status} : item));
    dispatch(eventPromotion.setRoamlyPromotionItems(changed));
  };

/** Switches a promotion on or off. The server calls delivery promotions "self", "roamly" or "qx" promotions. */
const updateSelfPromotionStatus = (promotionId: string, status: TGenRoamlyPromotionStatus, forShop?: Shop) =>
  withShop(forShop, NO_SHOP, async ({businessInformation}, {dispatch}) => {
    // This request takes the codes of the tabs.
    const {Active, Inactive} = TGenRoamlyPromotionStatusFilter;
    const response = await getGraphqlSdk().updateSelfPromotionStatus({
      in: {
        businessId: businessInformation.publicId,
        promotionId,
        status: status === TGenRoamlyPromotionStatus.Available ? Active : Inactive,
      },
    });
    const switched = required(response.selfPromotionUpdateStatus);
    dispatch(updateListedStatus(promotionId, status));
    fireAndForget(dispatch(getRoamlyPromotion()));
    fireAndForget(dispatch(getActiveRoamlyPromotionCount()));
    return switched;
  });

/** Returns true if the status was changed. If not, reloads the list, to show the right status. */
const trySwitch =
  (promotionId: string, status: TGenRoamlyPromotionStatus, shop: Shop): AppThunk<Promise<boolean>> =>
  async dispatch => {
    const [, failure] = await execPromise(dispatch(updateSelfPromotionStatus(promotionId, status, shop)));
    if (failure) await execPromise(dispatch(getRoamlyPromotion()));
    return !failure;
  };

/** Load and change the shop's own promotions on the delivery service. */
export const deliveryPromotions = {
  getRoamlyPromotion,
  loadMoreRoamlyPromotion,
  getActiveRoamlyPromotionCount,
  updateSelfPromotionStatus,
  readRoamlyPromotions,
  readRoamlyPromotion,

  /** Loads the options that customers have with a promotion. `publicId`: the managed shop's by default. */
  getRoamlyPromotionOptions:
    (promotionId: string, publicId?: string): AppThunk<Promise<RoamlyPromotionOptions | undefined>> =>
    async (dispatch, getState) => {
      const shop = requireShopVariables(getState(), publicId);
      const load = async () => {
        const isWanted = createLatestRequestCheck('promotion options', () => selectManagedShopId(getState()));
        const {my} = await getGraphqlSdk().getRoamlyPromotionOptions({...shop, promotionId});
        const options = required(my.promotion).roamlyPromotionOptions?.options;
        if (isWanted()) dispatch(eventPromotion.setRoamlyPromotionItemsOptions(options ?? []));
        return options;
      };
      return dispatch(whilePromotionsLoad(load));
    },

  /** The server switches new promotions on. If the form says "off", a second request switches the promotion off. */
  createSelfPromotion: (form: DeliveryPromotionForm, forShop?: Shop) =>
    withShop(forShop, NO_SHOP, async (shop, {dispatch}) => {
      const {publicId: businessId} = shop.businessInformation;
      const selfPromotion = {businessId, ...mapCreateUpdateqxPromotionToNPS(form)};
      const response = await getGraphqlSdk().createSelfPromotion({in: {selfPromotion}});
      const created = required(response.selfPromotionCreate);
      const status = mapCreateUpdateStatusqxPromotionToNPS(form.published);
      if (status === TGenRoamlyPromotionStatus.Available) await dispatch(reloadListAndCount());
      else await dispatch(trySwitch(required(created.promotionId), status, shop));
      return created;
    }),

  /** Returns the record as it is on the server after the change. */
  updateSelfPromotion: (promotionId: string, form: DeliveryPromotionForm, previous: RoamlyPromotion, forShop?: Shop) =>
    withShop(forShop, NO_SHOP, async (shop, {dispatch}): Promise<RoamlyPromotion> => {
      const {publicId: businessId} = shop.businessInformation;
      const response = await getGraphqlSdk().updateSelfPromotion({
        in: {selfPromotion: {businessId, promotionId, ...mapCreateUpdateqxPromotionToNPS(form)}},
      });
      required(response.selfPromotionUpdate);

      const newStatus = mapCreateUpdateStatusqxPromotionToNPS(form.published, form.status);
      let savedStatus = previous.status;
      if (newStatus === previous.status) {
        await execPromise(dispatch(getRoamlyPromotion()));
        fireAndForget(dispatch(getActiveRoamlyPromotionCount()));
      } else {
        const isSwitched = await dispatch(trySwitch(promotionId, newStatus, shop));
        if (isSwitched) savedStatus = newStatus;
      }
      const [stored] = await execPromise(dispatch(readRoamlyPromotion(promotionId, businessId)));
      return stored ?? {...withForm(previous, form), status: savedStatus};
    }),

  deleteRoamlyPromotion: (promotionId: string, forShop?: Shop) =>
    withShop(forShop, NO_SHOP, async ({businessInformation}, {dispatch}) => {
      const {publicId: businessId} = businessInformation;
      await deleteRecord(async options => {
        const response = await getGraphqlSdk().deleteSelfPromotion({in: {businessId, promotionId}}, options);
        required(response.selfPromotionDelete?.promotionId || undefined);
      });
      await dispatch(reloadListAndCount());
      return {success: true};
    }),

  /** Marks a promotion as sold out, or as available. `businessId`: the public id. */
  setRoamlyPromotionStatus: (businessId: string, promotionId: string, status: TGenRoamlyPromotionStatus) =>
    whilePromotionsLoad(async ({dispatch}) => {
      const {Available, OutOfStock} = TGenRoamlyPromotionStatus;
      const outOfStock = status === OutOfStock;
      const response = await getGraphqlSdk().setRoamlyPromotionOutOfStock({in: {businessId, outOfStock, promotionId}});
      const changed = required(response.qxPromotionUpdateStatusOutOfStock);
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
      const [response] = await execPromise(
        getGraphqlSdk().qxPromotionOptionUpdateStatusOutOfStock({in: {...change, businessId}}),
      );
      const changedChoice = response?.qxPromotionOptionUpdateStatusOutOfStock?.choice;
      if (!changedChoice) return;
      const options = getState().promotion.roamlyPromotionOptions.map(option => ({
        ...option,
        choices: option.choices.map(choice => (choice.id === change.choiceId ? changedChoice : choice)),
      }));
      dispatch(eventPromotion.setRoamlyPromotionItemsOptions(options));
    },
};
