/*
 * Keeps three independent parts of the deal screens' state: a paged list of coupons, a statistic,
 * and the coupon of a scanned code. For the list and the statistic, the filter is stored before
 * the response is awaited, so that a response can be compared with `newestFilter`, and a changed
 * filter empties the old value at once. Responses without data leave the state as it is. A change
 * of shop puts all three parts back to their empty state.
 */
import {combineReducers, createSlice, type PayloadAction} from '@reduxjs/toolkit';

import type {DealDetailsFragment, DealInput, GetDealStatisticQuery} from '@/services/graphql/types.generated';
import {fieldSetters} from '@/store/fieldSetters';
import type {ResponsePart} from '@/store/responsePart';
import {shopChanged} from '@/store/shopChanged';

export type DealCoupon = DealDetailsFragment;
export type DealStatistic = ResponsePart<GetDealStatisticQuery, ['my', 'dealStatistic']>;

/** The request for the next page: the filter of the list, and the server's token. */
export type NextPageRequest = {
  state: number;
  restaurantIds: number[];
  startDate?: Date | string;
  endDate?: Date | string;
  nextPagination: string;
};

/**
 * Compares the JSON texts, so a field that is undefined equals a missing one, and a Date equals
 * its ISO string. The order of the keys counts, so filters should be built in the same way.
 */
export const isSameFilter = (one?: DealInput, other?: DealInput) => JSON.stringify(one) === JSON.stringify(other);

type HistoryState = {
  value: {items: DealCoupon[]; next?: NextPageRequest};
  isFetching: boolean;
  /** Filter of the newest request. Responses to earlier requests are stale, and are dropped. */
  newestFilter?: DealInput;
  hasFailed: boolean;
};
const noHistory: HistoryState = {value: {items: []}, isFetching: false, hasFailed: false};
const historyFields = fieldSetters<HistoryState>();

const dealHistory = createSlice({
  name: 'dealHistory',
  initialState: noHistory,
  reducers: {
    /** Clears the list if the filter changes, so that it never shows the coupons of another filter. */
    setDealHistoryFilter(state, {payload}: PayloadAction<DealInput>) {
      // Sharing `noHistory.value` is possible because reducers write to Immer drafts: a later
      // `value.items = …` makes a copy and leaves the constant empty.
      if (!isSameFilter(state.newestFilter, payload)) state.value = noHistory.value;
      state.newestFilter = payload;
    },
    // Replaces the whole list and doesn't append, so a further page must arrive joined to the
    // earlier ones. An empty array empties the list; null or undefined keeps it.
    setDealHistory({value}, {payload}: PayloadAction<DealCoupon[] | null | undefined>) {
      if (payload) value.items = payload;
    },
    // Null doesn't remove an old token. After the last page, `resetNextDealHistory` has to do
    // that.
    setNextDealHistory({value}, {payload}: PayloadAction<NextPageRequest | null | undefined>) {
      if (payload) value.next = payload;
    },
    resetNextDealHistory({value}) {
      delete value.next;
    },
    setDealHistoryFetching: historyFields.set('isFetching'),
    setDealHistoryFailed: historyFields.set('hasFailed'),
  },
  // This also forgets `newestFilter`, so no filter counts as the same until the next one is set.
  extraReducers: builder => builder.addCase(shopChanged, () => noHistory),
});

type StatisticState = {value: DealStatistic; isFetching: boolean; newestFilter?: DealInput};
const noStatistic: StatisticState = {value: {}, isFetching: false};
const statisticFields = fieldSetters<StatisticState>();

const dealStatistic = createSlice({
  name: 'dealStatistic',
  initialState: noStatistic,
  reducers: {
    setDealStatisticFilter(state, {payload}: PayloadAction<DealInput>) {
      if (!isSameFilter(state.newestFilter, payload)) state.value = {};
      state.newestFilter = payload;
    },
    setDealStatistic: statisticFields.setIfGiven('value'),
    setDealStatisticFetching: statisticFields.set('isFetching'),
  },
  extraReducers: builder => builder.addCase(shopChanged, () => noStatistic),
});

/** `value`: the coupon of the scanned code, or an empty record. */
type RedemptionState = {value: DealCoupon; isFetching: boolean};
/**
 * A function, unlike `noHistory`, because each reset needs a `value` with a new identity, even if
 * the old one was empty too.
 */
const createNoRedemption = (): RedemptionState => ({value: {}, isFetching: false});
const redemptionFields = fieldSetters<RedemptionState>();

const redemptionDetail = createSlice({
  name: 'redemptionDetail',
  initialState: createNoRedemption(),
  reducers: {
    setRedemptionDetail: redemptionFields.setIfGiven('value'),
    setRedemptionDetailFetching: redemptionFields.set('isFetching'),
  },
  // The new `value` tells `getRedemptionDetail` that its response belongs to the earlier shop.
  extraReducers: builder => builder.addCase(shopChanged, () => createNoRedemption()),
});

export const eventDealHistory = dealHistory.actions;
export const eventDealStatistic = dealStatistic.actions;
export const eventRedemptionDetail = redemptionDetail.actions;

export default combineReducers({
  dealHistory: dealHistory.reducer,
  dealStatistic: dealStatistic.reducer,
  redemptionDetail: redemptionDetail.reducer,
});
