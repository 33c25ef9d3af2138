import {dealState} from '@/base/constants/promotions';
import {execPromise} from '@/base/execPromise';
import {loadFirstPages} from '@/base/pagedLists';
import {showFailure} from '@/base/showFailure';
import {withinTime} from '@/base/withinTime';
import {formatDate} from '@/i18n/dates';
import {Locale} from '@/i18n/locale';
import {isRefused} from '@/services/graphql/errors';
import {requestWithRetry} from '@/services/graphql/retryWithBackoff';
import {getGraphqlSdk} from '@/services/graphql/sdk';
import type {DealInput, PageInput} from '@/services/graphql/types.generated';
import {selectUserId} from '@/store/selectUserId';
import {required} from '@/store/serverAnswer';
import type {AppThunk} from '@/store/types';
import {whileFetching} from '@/store/whileFetching';

import {
  type DealCoupon,
  eventDealHistory,
  eventDealStatistic,
  eventRedemptionDetail,
  isSameFilter,
  type NextDeals,
} from '../state/deal';

type Day = Date | string;
type Filter = Omit<NextDeals, 'nextPagination'>;

const {setDealHistoryFetching, setNextDealHistory, resetNextDealHistory} = eventDealHistory;
const {setRedemptionDetail, setRedemptionDetailFetching} = eventRedemptionDetail;

const toPeriodInput = (businessIds: number[], startDate?: Day, endDate?: Day) => ({
  businessIds,
  startDate: formatDate(startDate, 'YYYY-MM-DD', Locale.EN),
  endDate: formatDate(endDate, 'YYYY-MM-DD', Locale.EN),
});

const toHistoryInput = ({state, restaurantIds, startDate, endDate}: Filter, page?: PageInput) => ({
  ...toPeriodInput(restaurantIds, startDate, endDate),
  states: [state],
  ...(page && {page}),
});

type Page = {data: DealCoupon[]; nextPage?: string | null};

async function loadPage(userId: number, dealInput: DealInput): Promise<Page> {
  const {deals, nextPage} = required((await getGraphqlSdk().getDealHistory({userId, dealInput})).my.dealHistory);
  return {data: required(deals), nextPage};
}

/** `earlier`: the coupons of the pages before. */
const storePage =
  (filter: Filter, earlier: DealCoupon[], {data, nextPage}: Page): AppThunk =>
  dispatch => {
    dispatch(eventDealHistory.setDealHistory([...earlier, ...data]));
    dispatch(nextPage ? setNextDealHistory({...filter, nextPagination: nextPage}) : resetNextDealHistory());
  };

const REDEEMED = dealState.REDEMPTION;

/**
 * How far the device's clock may differ from the server's clock. The search for a redemption begins this much earlier,
 * and ends this much later.
 */
const MAX_CLOCK_ERROR_MS = 10 * 60_000;

/**
 * Returns the coupon if it was redeemed since staff pressed the button. An earlier redemption doesn't count, since the
 * customer has had that meal.
 */
async function findRedeemed(userId: number, businessId: number, couponId: string, pressedAt: Date) {
  let isSearching = true;
  const earliest = pressedAt.getTime() - MAX_CLOCK_ERROR_MS;
  const filter = {state: REDEEMED, restaurantIds: [businessId], startDate: new Date(earliest)};
  const loadRedeemed = () => {
    const endDate = new Date(Date.now() + MAX_CLOCK_ERROR_MS);
    return loadPage(userId, toHistoryInput({...filter, endDate}));
  };
  const search = requestWithRetry(loadRedeemed, () => isSearching);
  const [page] = await execPromise(withinTime(search, 10_000, 'The search took too long'));
  isSearching = false;
  return page?.data.find(deal => deal.couponId === couponId && (deal.redemptionTime ?? Infinity) > earliest);
}

/** Redeems a coupon, and returns it with the code that the shop notes down. */
async function redeem(userId: number, businessId: number, couponId: string): Promise<DealCoupon> {
  const pressedAt = new Date();
  const redeemDealInput = {businessId, couponId};
  const [response, failure] = await execPromise(
    getGraphqlSdk().redeemDeal({redeemDealInput}, {showDefaultAlert: false}),
  );
  let coupon = response?.dealRedeem;
  // Without a response, the server may have redeemed the coupon all the same.
  const mayBeRedeemed = !coupon && !isRefused(failure);
  if (mayBeRedeemed) coupon = await findRedeemed(userId, businessId, couponId, pressedAt);
  if (coupon?.orderState === REDEEMED) return coupon;
  throw failure ?? new Error(`Coupon ${couponId} was not redeemed`);
}

/** Coupons with which customers get a meal at the shop. They have paid for it on the platform. */
export const actionsDeal = {
  /**
   * Loads the newest coupons that got this state between two days. If the list already has more pages, reloads them
   * all.
   */
  getDealHistory:
    (state: number, restaurantIds: number[], startDate?: Day, endDate?: Day): AppThunk<Promise<void>> =>
    async (dispatch, getState) => {
      const userId = selectUserId(getState());
      if (!userId) return;
      const filter = {state, restaurantIds, startDate, endDate};
      const dealInput = toHistoryInput(filter);
      dispatch(eventDealHistory.setDealHistoryFilter(dealInput));
      dispatch(setDealHistoryFetching(true));
      const getItems = () => getState().deal.dealHistory.value.items;
      const itemsBefore = getItems();
      const loadOnePage = (token?: string) => loadPage(userId, toHistoryInput(filter, token ? {token} : undefined));
      const [page, failure] = await execPromise(loadFirstPages(loadOnePage, () => itemsBefore.length));
      const isNewestRequest = getState().deal.dealHistory.newestFilter === dealInput;
      if (!isNewestRequest) return;
      // Load the list again: the response may lack the change, such as a redemption.
      const hasListChanged = getItems() !== itemsBefore;
      if (page && hasListChanged) {
        await dispatch(actionsDeal.getDealHistory(state, restaurantIds, startDate, endDate));
        return;
      }
      if (page) dispatch(storePage(filter, [], page));
      dispatch(eventDealHistory.setDealHistoryFailed(!page));
      dispatch(setDealHistoryFetching(false));
      if (!page) throw failure;
    },

  loadMoreDealHistory: (): AppThunk<Promise<void>> => async (dispatch, getState) => {
    const userId = selectUserId(getState());
    const {next} = getState().deal.dealHistory.value;
    if (!userId || !next?.nextPagination) return;
    const {nextPagination: token, ...filter} = next;
    dispatch(setDealHistoryFetching(true));
    const [page, failure] = await execPromise(loadPage(userId, toHistoryInput(filter, {token})));
    const {value} = getState().deal.dealHistory;
    // The list has been replaced meanwhile, or another call has added this page.
    if (value.next !== next) return;
    if (page) dispatch(storePage(filter, value.items, page));
    dispatch(setDealHistoryFetching(false));
    if (!page) throw failure;
  },

  /** Loads the count and revenue of the coupons of each state, between two days. */
  getDealStatistic:
    (businessIds: number[], startDate?: Day, endDate?: Day): AppThunk<Promise<void>> =>
    async (dispatch, getState) => {
      const userId = selectUserId(getState());
      if (!userId) return;
      const dealInput = toPeriodInput(businessIds, startDate, endDate);
      dispatch(eventDealStatistic.setDealStatisticFilter(dealInput));
      dispatch(eventDealStatistic.setDealStatisticFetching(true));
      const [response, failure] = await execPromise(getGraphqlSdk().getDealStatistic({userId, dealInput}));
      if (getState().deal.dealStatistic.newestFilter !== dealInput) return;
      dispatch(eventDealStatistic.setDealStatistic(response?.my.dealStatistic));
      dispatch(eventDealStatistic.setDealStatisticFetching(false));
      if (!response) throw failure;
    },

  /** Loads the coupon of a scanned code (`uri`). Clear the stored coupon first: a refused code doesn't replace it. */
  getRedemptionDetail:
    (businessId: number, uri: string): AppThunk<Promise<void>> =>
    async (dispatch, getState) => {
      const userId = selectUserId(getState());
      if (!userId) return;
      const before = getState().deal.redemptionDetail.value;
      const [response, failure] = await whileFetching(dispatch, setRedemptionDetailFetching, () =>
        execPromise(getGraphqlSdk().getDealDetail({userId, dealDetailInput: {businessId, uri}})),
      );
      // Staff have opened another shop or scanned another code.
      if (getState().deal.redemptionDetail.value !== before) return;
      // The server refuses codes that aren't coupons of this shop. The dialog tells staff, so this isn't a failure.
      if (failure && !isRefused(failure)) throw failure;
      dispatch(setRedemptionDetail(response?.my.dealDetail));
    },

  setRedemptionDetail:
    (coupon: DealCoupon): AppThunk =>
    dispatch => {
      dispatch(setRedemptionDetail(coupon));
    },

  /** Redeems a coupon, and stores it as `redemptionDetail`: an empty record if that fails. */
  confirmRedeemDeal:
    (couponId: string, businessId: number): AppThunk<Promise<void>> =>
    async (dispatch, getState) => {
      const userId = selectUserId(getState());
      if (!userId) return;
      const before = getState().deal;
      const [coupon, failure] = await whileFetching(dispatch, setRedemptionDetailFetching, () =>
        execPromise(redeem(userId, businessId, couponId)),
      );
      showFailure(failure);

      const {dealHistory, redemptionDetail} = getState().deal;
      if (coupon && isSameFilter(dealHistory.newestFilter, before.dealHistory.newestFilter)) {
        // A reload may have added the coupon already.
        const others = dealHistory.value.items.filter(deal => deal.couponId !== couponId);
        dispatch(eventDealHistory.setDealHistory([coupon, ...others]));
      }
      if (redemptionDetail.value !== before.redemptionDetail.value) return;
      dispatch(setRedemptionDetail(coupon ?? {}));
    },
};
