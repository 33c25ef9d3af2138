import {combineReducers, createSlice, type PayloadAction} from '@reduxjs/toolkit';

import type {DealDetailsFragment, GetDealStatisticQuery} from '@/services/graphql/types.generated';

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

type HistoryState = {value: {items: DealCoupon[]; next?: NextDeals}; isFetching: boolean};
const noHistory: HistoryState = {value: {items: []}, isFetching: false};

const dealHistory = createSlice({
  name: 'dealHistory',
  initialState: noHistory,
  reducers: {
    setDealHistory({value}, {payload}: PayloadAction<DealCoupon[] | null | undefined>) {
      if (payload) value.items = payload;
    },
    setNextDealHistory({value}, {payload}: PayloadAction<NextDeals | null | undefined>) {
      if (payload) value.next = payload;
    },
    resetNextDealHistory({value}) {
      delete value.next;
    },
    setDealHistoryFetching: fieldSetters<HistoryState>().set('isFetching'),
  },
});

type StatisticState = {value: DealStatistic; isFetching: boolean};
const noStatistic: StatisticState = {value: {}, isFetching: false};
const statistic = fieldSetters<StatisticState>();

const dealStatistic = createSlice({
  name: 'dealStatistic',
  initialState: noStatistic,
  reducers: {setDealStatistic: statistic.keep('value'), setDealStatisticFetching: statistic.set('isFetching')},
});

/** The coupon behind a scanned code; an empty record when there is none. */
type RedemptionState = {value: DealCoupon; isFetching: boolean};
const noRedemption: RedemptionState = {value: {}, isFetching: false};
const redemption = fieldSetters<RedemptionState>();

const redemptionDetail = createSlice({
  name: 'redemptionDetail',
  initialState: noRedemption,
  reducers: {
    setRedemptionDetail: redemption.keep('value'),
    setRedemptionDetailFetching: redemption.set('isFetching'),
  },
});

export const eventDealHistory = dealHistory.actions;
export const eventDealStatistic = dealStatistic.actions;
export const eventRedemptionDetail = redemptionDetail.actions;

export default combineReducers({
  dealHistory: dealHistory.reducer,
  dealStatistic: dealStatistic.reducer,
  redemptionDetail: redemptionDetail.reducer,
});
