import {execPromise} from '@/base/execPromise';
import {loadFirstPages} from '@/base/pagedLists';
import {showFailure} from '@/base/showFailure';
import {isRefused} from '@/services/graphql/errors';
import {getGraphqlSdk} from '@/services/graphql/sdk';
import {selectUserId} from '@/store/selectUserId';
import type {AppThunk} from '@/store/types';
import {whileFetching} from '@/store/whileFetching';

import {
  type DealCoupon,
  eventDealHistory,
  eventDealStatistic,
  eventRedemptionDetail,
  isSameFilter,
} from '../state/deal';
import {
  type CouponFilter,
  type CouponPage,
  type Day,
  loadCouponPage,
  toHistoryInput,
  toPeriodInput,
} from './couponPages';
import {redeemCoupon} from './redeemCoupon';

const {setDealHistoryFetching, setNextDealHistory, resetNextDealHistory} = eventDealHistory;

/** `earlier`: the coupons of the pages before. */
const storePage =
  (filter: CouponFilter, earlier: DealCoupon[], {data, nextPage}: CouponPage): AppThunk =>
  dispatch => {
    dispatch(eventDealHistory.setDealHistory([...earlier, ...data]));
    dispatch(nextPage ? setNextDealHistory({...filter, nextPagination: nextPage}) : resetNextDealHistory());
  };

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

      // The store replaces the filter at each load, and the list at each change, so compare them by identity.
      const getHistory = () => getState().deal.dealHistory;
      const itemsBefore = getHistory().value.items;
      const isNewestRequest = () => getHistory().newestFilter === dealInput;
      const hasListChanged = () => getHistory().value.items !== itemsBefore;

      const loadPage = (token?: string) => loadCouponPage(userId, toHistoryInput(filter, token ? {token} : undefined));
      const [page, failure] = await execPromise(loadFirstPages(loadPage, () => itemsBefore.length));
      if (!isNewestRequest()) return;
      if (page && hasListChanged()) {
        // Load the list again: the response may lack the change, such as a redemption.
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
    const [page, failure] = await execPromise(loadCouponPage(userId, toHistoryInput(filter, {token})));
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
      const [response, failure] = await whileFetching(dispatch, eventRedemptionDetail.setRedemptionDetailFetching, () =>
        execPromise(getGraphqlSdk().getDealDetail({userId, dealDetailInput: {businessId, uri}})),
      );
      // Staff have opened another shop or scanned another code.
      if (getState().deal.redemptionDetail.value !== before) return;
      // The server refuses codes that aren't coupons of this shop. The dialog tells staff, so this isn't a failure.
      if (failure && !isRefused(failure)) throw failure;
      dispatch(eventRedemptionDetail.setRedemptionDetail(response?.my.dealDetail));
    },

  setRedemptionDetail:
    (coupon: DealCoupon): AppThunk =>
    dispatch => {
      dispatch(eventRedemptionDetail.setRedemptionDetail(coupon));
    },

  /** Redeems a coupon, and stores it as `redemptionDetail`: an empty record if that fails. */
  confirmRedeemDeal:
    (couponId: string, businessId: number): AppThunk<Promise<void>> =>
    async (dispatch, getState) => {
      const userId = selectUserId(getState());
      if (!userId) return;
      const before = getState().deal;
      const [coupon, failure] = await whileFetching(dispatch, eventRedemptionDetail.setRedemptionDetailFetching, () =>
        execPromise(redeemCoupon(userId, businessId, couponId)),
      );
      showFailure(failure);

      const {dealHistory, redemptionDetail} = getState().deal;
      const isSameList = isSameFilter(dealHistory.newestFilter, before.dealHistory.newestFilter);
      if (coupon && isSameList) {
        // A reload may have added the coupon already.
        const others = dealHistory.value.items.filter(deal => deal.couponId !== couponId);
        dispatch(eventDealHistory.setDealHistory([coupon, ...others]));
      }
      const isSameScan = redemptionDetail.value === before.redemptionDetail.value;
      if (isSameScan) dispatch(eventRedemptionDetail.setRedemptionDetail(coupon ?? {}));
    },
};
