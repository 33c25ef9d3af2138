import {dealState} from '@/base/constants/promotions';
import {execPromise} from '@/base/execPromise';
import {loadFirstPages} from '@/base/pagedLists';
import {showFailure} from '@/base/showFailure';
import {withinTime} from '@/base/withinTime';
import {formatDate} from '@/i18n/dates';
import {Locale} from '@/i18n/locale';
import {isRefused} from '@/services/graphql/errors';
import {askSurely} from '@/services/graphql/retryWithBackoff';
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

const period = (businessIds: number[], startDate?: Day, endDate?: Day) => ({
  businessIds,
  startDate: formatDate(startDate, 'YYYY-MM-DD', Locale.EN),
  endDate: formatDate(endDate, 'YYYY-MM-DD', Locale.EN),
});

const inputOf = ({state, restaurantIds, startDate, endDate}: Filter, page?: PageInput) => ({
  ...period(restaurantIds, startDate, endDate),
  states: [state],
  ...(page && {page}),
});

type Page = {data: DealCoupon[]; nextPage?: string | null};

async function askPage(userId: number, dealInput: DealInput): Promise<Page> {
  const {deals, nextPage} = required((await getGraphqlSdk().getDealHistory({userId, dealInput})).my.dealHistory);
  return {data: required(deals), nextPage};
}

/** Stores a page behind those that it follows. */
const storePage =
  (filter: Filter, earlier: DealCoupon[], {data, nextPage}: Page): AppThunk =>
  dispatch => {
    dispatch(eventDealHistory.setDealHistory([...earlier, ...data]));
    dispatch(nextPage ? setNextDealHistory({...filter, nextPagination: nextPage}) : resetNextDealHistory());
  };

const REDEEMED = dealState.REDEMPTION;

/** Milliseconds that a device's clock may be ahead of the server's. With too few, who has paid would get no meal. */
const CLOCK_ERROR = 10 * 60_000;

/**
 * Redeems a coupon, and gives it with the code that the shop notes down. Where the answer gets lost, the customer would wait
 * for a meal that counts as eaten: it is looked for among those that were redeemed since. One that was redeemed before the
 * press has had its meal at another counter.
 */
async function redeem(userId: number, businessId: number, couponId: string): Promise<DealCoupon> {
  const startDate = new Date();
  const redeemDealInput = {businessId, couponId};
  const [answer, failure] = await execPromise(getGraphqlSdk().redeemDeal({redeemDealInput}, {showDefaultAlert: false}));
  let coupon = answer?.dealRedeem;
  if (!coupon && !isRefused(failure)) {
    let isWanted = true;
    const look = () =>
      askPage(userId, inputOf({state: REDEEMED, restaurantIds: [businessId], startDate, endDate: new Date()}));
    const [page] = await execPromise(
      withinTime(
        askSurely(look, () => isWanted),
        10_000,
        'The customer waits',
      ),
    );
    isWanted = false;
    const earliest = startDate.getTime() - CLOCK_ERROR;
    coupon = page?.data.find(deal => deal.couponId === couponId && (deal.redemptionTime ?? Infinity) > earliest);
  }
  if (coupon?.orderState === REDEEMED) return coupon;
  throw failure ?? new Error(`Coupon ${couponId} was not redeemed`);
}

/** Coupons that customers have bought, and have a meal for at the shop. */
export const actionsDeal = {
  /** Loads the coupons of a state that came into it between two days, the newest first: as many as were there. */
  getDealHistory:
    (state: number, restaurantIds: number[], startDate?: Day, endDate?: Day): AppThunk<Promise<void>> =>
    async (dispatch, getState) => {
      const userId = selectUserId(getState());
      if (!userId) return;
      const filter = {state, restaurantIds, startDate, endDate};
      const dealInput = inputOf(filter);
      dispatch(eventDealHistory.askDealHistory(dealInput));
      dispatch(setDealHistoryFetching(true));
      const getItems = () => getState().deal.dealHistory.value.items;
      const held = getItems();
      const ask = (token?: string) => askPage(userId, inputOf(filter, token ? {token} : undefined));
      const [page, failure] = await execPromise(loadFirstPages(ask, () => held.length));
      if (getState().deal.dealHistory.asked !== dealInput) return;
      // What was redeemed here since is newer than the answer.
      if (page && getItems() !== held) {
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
    const [page, failure] = await execPromise(askPage(userId, inputOf(filter, {token})));
    const {value} = getState().deal.dealHistory;
    // Another list shows by now, or this page is in it already.
    if (value.next !== next) return;
    if (page) dispatch(storePage(filter, value.items, page));
    dispatch(setDealHistoryFetching(false));
    if (!page) throw failure;
  },

  /** Loads what the coupons of every state add up to between two days. */
  getDealStatistic:
    (businessIds: number[], startDate?: Day, endDate?: Day): AppThunk<Promise<void>> =>
    async (dispatch, getState) => {
      const userId = selectUserId(getState());
      if (!userId) return;
      const dealInput = period(businessIds, startDate, endDate);
      dispatch(eventDealStatistic.askDealStatistic(dealInput));
      dispatch(eventDealStatistic.setDealStatisticFetching(true));
      const [answer, failure] = await execPromise(getGraphqlSdk().getDealStatistic({userId, dealInput}));
      if (getState().deal.dealStatistic.asked !== dealInput) return;
      dispatch(eventDealStatistic.setDealStatistic(answer?.my.dealStatistic));
      dispatch(eventDealStatistic.setDealStatisticFetching(false));
      if (!answer) throw failure;
    },

  /** Looks up the coupon whose code was scanned. Clear the stored one before. */
  getRedemptionDetail:
    (businessId: number, uri: string): AppThunk<Promise<void>> =>
    async (dispatch, getState) => {
      const userId = selectUserId(getState());
      if (!userId) return;
      const before = getState().deal.redemptionDetail.value;
      const [answer, failure] = await whileFetching(dispatch, setRedemptionDetailFetching, () =>
        execPromise(getGraphqlSdk().getDealDetail({userId, dealDetailInput: {businessId, uri}})),
      );
      // Another code was scanned meanwhile.
      if (getState().deal.redemptionDetail.value !== before) return;
      // Only the server knows whether a code is one of its own.
      if (failure && !isRefused(failure)) throw failure;
      dispatch(setRedemptionDetail(answer?.my.dealDetail));
    },

  setRedemptionDetail:
    (coupon: DealCoupon): AppThunk =>
    dispatch => {
      dispatch(setRedemptionDetail(coupon));
    },

  /** Redeems a coupon. Afterwards the stored one is the redeemed one, or an empty record when it wasn't redeemed. */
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
      if (coupon && isSameFilter(dealHistory.asked, before.dealHistory.asked)) {
        // It may have been loaded anew meanwhile.
        const others = dealHistory.value.items.filter(deal => deal.couponId !== couponId);
        dispatch(eventDealHistory.setDealHistory([coupon, ...others]));
      }
      if (redemptionDetail.value !== before.redemptionDetail.value) return;
      dispatch(setRedemptionDetail(coupon ?? {}));
    },
};
