import {combineReducers, createSlice, type PayloadAction} from '@reduxjs/toolkit';

import type {DealDetailsFragment, DealInput, GetDealStatisticQuery} from '@/services/graphql/types.generated';

import {anotherShop} from '@/store/anotherShop';
import type {AnswerPart} from '@/store/answerPart';
import {fieldSetters} from '@/store/fieldSetters';

export type DealCoupon = DealDetailsFragment;
export type DealStatistic = AnswerPart<GetDealStatisticQuery, ['my', 'dealStatistic']>;

/** The filter of the list beside the server's token, so that the next page is asked for the same filter. */
export type NextDeals = {
  state: number;
  restaurantIds: number[];
  startDate?: Date | string;
  endDate?: Date | string;
  nextPagination: string;
};

export const isSameFilter = (one?: DealInput, other?: DealInput) => JSON.stringify(one) === JSON.stringify(other);

type HistoryState = {
  value: {items: DealCoupon[]; next?: NextDeals};
  isFetching: boolean;
  /** What was asked for last: only its answer counts. */
  asked?: DealInput;
  /** Whether that brought no list. */
  hasFailed: boolean;
};
const noHistory: HistoryState = {value: {items: []}, isFetching: false, hasFailed: false};
const history = fieldSetters<HistoryState>();

const dealHistory = createSlice({
  name: 'dealHistory',
  initialState: noHistory,
  reducers: {
    /** The list of another filter must not stand under this one's name. */
    askDealHistory(state, {payload}: PayloadAction<DealInput>) {
      if (!isSameFilter(state.asked, payload)) state.value = noHistory.value;
      state.asked = payload;
    },
    setDealHistory({value}, {payload}: PayloadAction<DealCoupon[] | null | undefined>) {
      if (payload) value.items = payload;
    },
    setNextDealHistory({value}, {payload}: PayloadAction<NextDeals | null | undefined>) {
      if (payload) value.next = payload;
    },
    resetNextDealHistory({value}) {
      delete value.next;
    },
    setDealHistoryFetching: history.set('isFetching'),
    setDealHistoryFailed: history.set('hasFailed'),
  },
  extraReducers: builder => builder.addCase(anotherShop, () => noHistory),
});

type StatisticState = {value: DealStatistic; isFetching: boolean; asked?: DealInput};
const noStatistic: StatisticState = {value: {}, isFetching: false};
const statistic = fieldSetters<StatisticState>();

const dealStatistic = createSlice({
  name: 'dealStatistic',
  initialState: noStatistic,
  reducers: {
    askDealStatistic(state, {payload}: PayloadAction<DealInput>) {
      if (!isSameFilter(state.asked, payload)) state.value = {};
      state.asked = payload;
    },
    setDealStatistic: statistic.setIfGiven('value'),
    setDealStatisticFetching: statistic.set('isFetching'),
  },
  extraReducers: builder => builder.addCase(anotherShop, () => noStatistic),
});

/** The coupon behind a scanned code; an empty record when there is none. */
type RedemptionState = {value: DealCoupon; isFetching: boolean};
const noRedemption: RedemptionState = {value: {}, isFetching: false};
const redemption = fieldSetters<RedemptionState>();

const redemptionDetail = createSlice({
  name: 'redemptionDetail',
  initialState: noRedemption,
  reducers: {
    setRedemptionDetail: redemption.setIfGiven('value'),
    setRedemptionDetailFetching: redemption.set('isFetching'),
  },
  extraReducers: builder => builder.addCase(anotherShop, () => ({value: {}, isFetching: false})),
});

export const eventDealHistory = dealHistory.actions;
export const eventDealStatistic = dealStatistic.actions;
export const eventRedemptionDetail = redemptionDetail.actions;

export default combineReducers({
  dealHistory: dealHistory.reducer,
  dealStatistic: dealStatistic.reducer,
  redemptionDetail: redemptionDetail.reducer,
});
