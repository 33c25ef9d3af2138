/*
 * Reads delivery promotions from GraphQL page by page, and keeps the shown list, its next-page
 * token and the number of active promotions in the store. A reload replaces list and token
 * together, loading more appends a page and moves the token on, and the two read functions return
 * promotions without touching the store. Reloading and counting drop responses that
 * createLatestRequestCheck reports as outdated, while loading more compares the tab and the token
 * itself.
 */
import {execPromise} from '@/base/execPromise';
import {findInPages, loadAllPages, loadFirstPages} from '@/base/pagedLists';
import {type TGenRoamlyPromotionStatus, TGenRoamlyPromotionStatusFilter} from '@/services/graphql/enums';
import {getGraphqlSdk} from '@/services/graphql/sdk';
import type {GetRoamlyPromotionsQueryVariables} from '@/services/graphql/types.generated';
import {required} from '@/store/serverAnswer';
import type {AppThunk, RootState} from '@/store/types';
import {whileFetching} from '@/store/whileFetching';
import {PromotionType} from '../kinds';
import {eventPromotion, type RoamlyPromotion} from '../state/promotion';
import {createLatestRequestCheck} from './createLatestRequestCheck';
import {
  requireShopVariables,
  selectManagedShopId,
  selectShownTabKey,
  whilePromotionsBusy,
} from './whileShopPromotionsBusy';

async function loadPage(variables: GetRoamlyPromotionsQueryVariables) {
  return required((await getGraphqlSdk().getRoamlyPromotions(variables)).my.promotion?.roamlyPromotions);
}

/**
 * Adapts loadPage to the paging helpers: the returned function takes the token of a page, or
 * nothing for the first one, and hands the items on as `data`. Shop and status are fixed here, so
 * one reader can't mix pages of two tabs.
 */
const pagesOf =
  (shop: ReturnType<typeof requireShopVariables>, status: GetRoamlyPromotionsQueryVariables['status']) =>
  async (token?: string) => {
    const {items: data, nextPage} = await loadPage({...shop, status, token});
    return {data, nextPage};
  };

/** Reloads the list of the selected tab, with as many pages as it already has. */
export const reloadList = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  const shop = requireShopVariables(getState());
  const load = async () => {
    const isWanted = createLatestRequestCheck('delivery promotions', () => selectShownTabKey(getState()));
    const readPage = pagesOf(shop, getState().promotion.ui.status);
    const getList = () => getState().promotion.roamlyPromotions.items;
    // Kept to be compared by identity after the request. updateListedStatus builds a new array, so
    // even one changed status counts as a change.
    const listBefore = getList();
    const [page, failure] = await execPromise(loadFirstPages(readPage, () => listBefore.length));
    // An outdated run ends quietly even if its request failed, so it neither sets the failure flag
    // nor throws. Call the check just once, since it also notes this response as shown.
    if (!isWanted()) return;
    // If staff have changed the list since the request, the response is stale.
    if (page && getList() !== listBefore) return dispatch(reloadList());
    // After a failure only this flag changes: the old items and their token stay in the store.
    dispatch(eventPromotion.setHasFailed({[PromotionType.ROAMLY]: !page}));
    if (!page) throw failure;
    dispatch(eventPromotion.setPromotionFilterVisible(page.data.length > 0));
    dispatch(eventPromotion.setRoamlyPromotionItems(page.data));
    dispatch(eventPromotion.setRoamlyPromotionNextPage(page.nextPage ?? ''));
  };
  await dispatch(whilePromotionsBusy(load));
};

export const loadNextPage = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  const shop = requireShopVariables(getState());
  const load = async () => {
    const {ui, roamlyPromotions} = getState().promotion;
    const {nextPage: token} = roamlyPromotions;
    if (!token) return;
    const tab = selectShownTabKey(getState());
    const page = await loadPage({...shop, status: ui.status, token});
    // If the list has changed meanwhile, drop this page: it may not continue the new list.
    const isTabChanged = selectShownTabKey(getState()) !== tab;
    // This also keeps a page from being appended twice. If two calls start with the same token,
    // the first to finish moves the token on, and the second then finds another token and drops
    // its copy.
    const isListReloaded = getState().promotion.roamlyPromotions.nextPage !== token;
    if (isTabChanged || isListReloaded) return;
    dispatch(eventPromotion.appendRoamlyPromotions(page.items));
    dispatch(eventPromotion.setRoamlyPromotionNextPage(page.nextPage ?? ''));
  };
  await dispatch(whilePromotionsBusy(load));
};

/** Counts the running and the upcoming promotions, but only the first page of each. */
export const countActive = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  const shop = requireShopVariables(getState());
  await whileFetching(dispatch, eventPromotion.setRoamlyPromotionFetching, async () => {
    // The scope is the shop alone, because the count is the same whichever tab is selected.
    const isWanted = createLatestRequestCheck('number of delivery promotions', () => selectManagedShopId(getState()));
    let count = 0;
    for (const status of [TGenRoamlyPromotionStatusFilter.Active, TGenRoamlyPromotionStatusFilter.ComingSoon]) {
      // A failed request adds nothing and doesn't stop the loop. If 4 promotions are running and
      // the request for the upcoming ones fails, the count is set to 4.
      const [response] = await execPromise(getGraphqlSdk().getRoamlyPromotions({...shop, status}));
      count += response?.my.promotion?.roamlyPromotions?.items.length ?? 0;
    }
    if (isWanted()) dispatch(eventPromotion.setNumberOfActiveRoamlyPromotion(count));
  });
};

/**
 * Gives one page reader for each value of the status filter, so a search doesn't depend on the
 * selected tab. Nothing is requested until a reader is called.
 */
function pagesOfAllTabs(state: RootState, publicId: string) {
  const shop = requireShopVariables(state, publicId);
  return Object.values(TGenRoamlyPromotionStatusFilter).map(status => pagesOf(shop, status));
}

/** Returns all promotions of a shop from the server. */
export const readRoamlyPromotions =
  (publicId: string): AppThunk<Promise<RoamlyPromotion[]>> =>
  async (_dispatch, getState) =>
    loadAllPages(...pagesOfAllTabs(getState(), publicId));

/** Returns undefined if the promotion was deleted. The server has lists only, so this searches all of them. */
export const readRoamlyPromotion =
  (promotionId: string, publicId: string): AppThunk<Promise<RoamlyPromotion | undefined>> =>
  async (_dispatch, getState) =>
    findInPages(pagesOfAllTabs(getState(), publicId), ({id}) => id === promotionId);

/**
 * Doesn't reject if either step fails, so callers can await it after a change on the server
 * without reporting that change as failed.
 */
export const reloadListAndCount = (): AppThunk<Promise<void>> => async dispatch => {
  await execPromise(dispatch(reloadList()));
  await execPromise(dispatch(countActive()));
};

/**
 * Changes the loaded list without a request. The promotion stays in the list even if its new
 * status belongs to another tab, until the next reload.
 */
export const updateListedStatus =
  (promotionId: string, status: TGenRoamlyPromotionStatus): AppThunk =>
  (dispatch, getState) => {
    const {items} = getState().promotion.roamlyPromotions;
    const changed = items.map(item => (item.id === promotionId ? {...item, status} : item));
    dispatch(eventPromotion.setRoamlyPromotionItems(changed));
  };
