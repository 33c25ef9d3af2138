import {execPromise} from '@/base/execPromise';
import {fireAndForget} from '@/base/fireAndForget';
import {findInPages, loadAllPages, loadFirstPages} from '@/base/pagedLists';
import {getGraphqlSdk} from '@/services/graphql/sdk';
import type {
  CreatePromotionInput,
  GetMinimumPurchasePromotionQueryVariables,
  UpdatePromotionInput,
} from '@/services/graphql/types.generated';
import {required} from '@/store/serverAnswer';
import type {AppThunk, RootState} from '@/store/types';

import {PromotionStatus, PromotionType} from '../kinds';
import {hasEnded, insertByAmount, orderDiscountTabOf} from '../minimumPurchase';
import {promotionTabOf} from '../promotionTabOf';
import {eventPromotion, type MinimumPurchasePromotion} from '../state/promotion';
import {createLatestRequestCheck} from './createLatestRequestCheck';
import {
  requireShopVariables,
  selectManagedShopId,
  selectShownTabKey,
  whilePromotionsBusy,
} from './whileShopPromotionsBusy';

const PAGE_SIZE = 20;
const LIST = 'order discounts';

async function loadPage(variables: GetMinimumPurchasePromotionQueryVariables) {
  const {my} = await getGraphqlSdk().getMinimumPurchasePromotion(variables);
  return required(my.promotion?.minimumPurchasePromotions?.data);
}

/** Returns a function that loads a page of order discounts. `token`: the page number. */
const pagesOf =
  (shop: ReturnType<typeof requireShopVariables>, status: PromotionStatus) =>
  async (token = '1') => {
    const pageNumber = Number(token);
    const data = await loadPage({...shop, pageNumber, status});
    return {data, nextPage: data.length < PAGE_SIZE ? undefined : String(pageNumber + 1)};
  };

const selectList = ({promotion}: RootState) => promotion.minimumPurchasePromotions.data;
const setHasFailed = (hasFailed: boolean) =>
  eventPromotion.setHasFailed({[PromotionType.MINIMUM_PURCHASE_PROMOTION]: hasFailed});

/** Reloads the list of the selected tab, with as many pages as it already has. */
const reloadList = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  const shop = requireShopVariables(getState());
  const load = async () => {
    const isWanted = createLatestRequestCheck(LIST, () => selectShownTabKey(getState()));
    const readPage = pagesOf(shop, getState().promotion.ui.status);
    const listBefore = selectList(getState());
    const [page, failure] = await execPromise(loadFirstPages(readPage, () => listBefore.length));
    if (!isWanted()) return;
    // If staff have changed the list since the request, the response is stale.
    if (page && selectList(getState()) !== listBefore) return dispatch(reloadList());
    dispatch(setHasFailed(!page));
    if (!page) throw failure;
    const newIds = new Set(listBefore.filter(promotion => promotion.new).map(({promotionId}) => promotionId));
    const list = page.data.map(promotion =>
      newIds.has(promotion.promotionId) ? {...promotion, new: true} : promotion,
    );
    dispatch(eventPromotion.setMinimumPurchasePromotionData(list));
  };
  await dispatch(whilePromotionsBusy(load));
};

const loadNextPage = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  const shop = requireShopVariables(getState());
  const load = async () => {
    const isWanted = createLatestRequestCheck(LIST, () => selectShownTabKey(getState()), {isNextPage: true});
    // If staff have removed promotions, the last page in the list is incomplete, and is loaded again.
    const nextPage = String(Math.floor(selectList(getState()).length / PAGE_SIZE) + 1);
    const readPage = pagesOf(shop, getState().promotion.ui.status);
    const [page, failure] = await execPromise(readPage(nextPage));
    if (!isWanted()) return;
    dispatch(setHasFailed(!page));
    if (!page) throw failure;
    const list = selectList(getState());
    const listedIds = new Set(list.map(({promotionId}) => promotionId));
    const added = page.data.filter(({promotionId}) => !listedIds.has(promotionId));
    dispatch(eventPromotion.setMinimumPurchasePromotionData([...list, ...added]));
  };
  await dispatch(whilePromotionsBusy(load));
};

/** Counts the running and upcoming order discounts, and finds out whether there are any at all. */
const getActiveMinimumPurchasePromotionCount = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  const shop = requireShopVariables(getState());
  const isWanted = createLatestRequestCheck('number of order discounts', () => selectManagedShopId(getState()));
  const countOf = async (status: PromotionStatus) => {
    const {my} = await getGraphqlSdk().getNumberOfMinimumPurchasePromotion({...shop, pageNumber: 1, status});
    return required(my.promotion?.minimumPurchasePromotions?.numberOfEntities);
  };
  const count = (await countOf(PromotionStatus.Active)) + (await countOf(PromotionStatus.ComingSoon));
  if (isWanted()) dispatch(eventPromotion.setNumberOfActiveMinPro(count));
  const hasAny = count > 0 || (await countOf(PromotionStatus.Inactive)) > 0;
  if (isWanted()) dispatch(eventPromotion.setHasOrderDiscounts(hasAny));
};

const changeListAndCount =
  (change: (list: MinimumPurchasePromotion[], tab: PromotionStatus) => MinimumPurchasePromotion[]): AppThunk =>
  (dispatch, getState) => {
    const {minimumPurchasePromotions, ui} = getState().promotion;
    dispatch(eventPromotion.setMinimumPurchasePromotionData(change(minimumPurchasePromotions.data, ui.status)));
    fireAndForget(dispatch(getActiveMinimumPurchasePromotionCount()));
  };

/**
 * Changes a promotion in the list, and removes it if it now belongs to another tab. An ended promotion stays in the
 * inactive tab, whatever its status.
 */
const changeListed = (id: string | number, change: (promotion: MinimumPurchasePromotion) => MinimumPurchasePromotion) =>
  changeListAndCount((list, tab) => {
    const isChanged = ({promotionId}: MinimumPurchasePromotion) => promotionId === id;
    const staysInTab = (promotion: MinimumPurchasePromotion) =>
      hasEnded(promotion) || orderDiscountTabOf(promotion) === tab;
    return list
      .map(promotion => (isChanged(promotion) ? change(promotion) : promotion))
      .filter(promotion => !isChanged(promotion) || staysInTab(promotion));
  });

/** Load and change order discounts: money off orders above a minimum amount. */
export const minimumPurchase = {
  getMinimumPurchasePromotionList: reloadList,
  loadMoreMinimumPurchasePromotionList: loadNextPage,
  getActiveMinimumPurchasePromotionCount,

  /** Unused. */
  getPromotionCurrentStatus:
    (promotion: Pick<MinimumPurchasePromotion, 'date' | 'status'>): AppThunk<PromotionStatus> =>
    () =>
      orderDiscountTabOf(promotion),

  /** Returns all order discounts in these tabs from the server. */
  readMinimumPurchasePromotions:
    (publicId: string, tabs: PromotionStatus[]): AppThunk<Promise<MinimumPurchasePromotion[]>> =>
    async (_dispatch, getState) => {
      const shop = requireShopVariables(getState(), publicId);
      return loadAllPages(...tabs.map(tab => pagesOf(shop, tab)));
    },

  /** Returns undefined if the discount was deleted. The server has lists only, so this searches all of them. */
  readMinimumPurchasePromotion:
    (
      id: MinimumPurchasePromotion['promotionId'],
      publicId: string,
    ): AppThunk<Promise<MinimumPurchasePromotion | undefined>> =>
    async (_dispatch, getState) => {
      const shop = requireShopVariables(getState(), publicId);
      const tabs = Object.values(PromotionStatus).map(tab => pagesOf(shop, tab));
      return findInPages(tabs, ({promotionId}) => promotionId === id);
    },

  /** Creates an order discount. */
  createMinimumPurchasePromotionList: (input: CreatePromotionInput) =>
    whilePromotionsBusy(async ({dispatch, getState}) => {
      const isShownShop = () => getState().restaurant.value?.businessInformation?.publicId === input.businessId;
      // With an outdated count of 0, the app would suggest to create a first order discount.
      if (isShownShop()) dispatch(eventPromotion.setNumberOfActiveMinPro(undefined));
      const response = await getGraphqlSdk().minimumPurchasePromotionsCreate({in: input});
      const created = required(response.minimumPurchasePromotionsCreate);
      const ownTab = promotionTabOf(created.date.startDate);
      const isSortable = typeof created.info.minimumAmount === 'number';
      const canBeListed = isShownShop() && isSortable;
      dispatch(
        changeListAndCount((list, tab) => (canBeListed && tab === ownTab ? insertByAmount(list, created) : list)),
      );
      return response;
    }),

  /** Returns true if the status was changed. If not, the user has seen the failure. */
  updateMinimumPurchasePromotionStatus: ({promotionId: id}: MinimumPurchasePromotion, status: PromotionStatus) =>
    whilePromotionsBusy(async ({dispatch}): Promise<boolean> => {
      const [response] = await execPromise(getGraphqlSdk().minimumPurchasePromotionsUpdateStatus({id, status}));
      if (!response?.minimumPurchasePromotionsUpdateStatus) return false;
      dispatch(changeListed(id, promotion => ({...promotion, status})));
      return true;
    }),

  updateMinimumPurchasePromotion: (input: UpdatePromotionInput) =>
    whilePromotionsBusy(async ({dispatch}) => {
      const response = await getGraphqlSdk().minimumPurchasePromotionsUpdate({in: input});
      const updated = required(response.minimumPurchasePromotionsUpdate);
      dispatch(changeListed(input.id, () => updated));
      return updated;
    }),
};
