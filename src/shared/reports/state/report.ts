import * as v from '@badrap/valita';
import {combineReducers, createSlice, type PayloadAction} from '@reduxjs/toolkit';

import {REPORT_DATE} from '@/base/constants/dates';
import {number, withFallback} from '@/base/shape';

/** The period that all reports share. `startDate` and `endDate` date from when staff have chosen the period. */
export type ReportDate = {
  type: (typeof REPORT_DATE)[keyof typeof REPORT_DATE];
  startDate: Date;
  endDate: Date;
  /** The last range that staff have picked day by day. */
  customStartDate: Date;
  customEndDate: Date;
};

const graph = withFallback(v.array(number()), []);

/** The sales report (unused). Only the two graphs are checked, to add them up. */
export const orderReportSchema = v.object({cashGraph: graph, epaymentGraph: graph}).rest(v.unknown());

type OrderReport = v.Infer<typeof orderReportSchema>;

/** How the menu items in the sales report are sorted. */
export type ReportSort = Record<string, unknown>;

type ReportState = {
  isFetching: boolean;
  date: ReportDate;
  orderReport: Partial<OrderReport> & {totalGraph?: number[]};
  sort: ReportSort;
};

const oneDayAgo = new Date(Date.now() - 24 * 60 * 60 * 1000);

const initialState: ReportState = {
  isFetching: false,
  date: {
    type: REPORT_DATE.yesterday,
    startDate: oneDayAgo,
    endDate: oneDayAgo,
    customStartDate: oneDayAgo,
    customEndDate: oneDayAgo,
  },
  orderReport: {},
  sort: {},
};

const slice = createSlice({
  name: 'report',
  initialState,
  reducers: {
    setDate(state, {payload}: PayloadAction<Partial<ReportDate>>) {
      Object.assign(state.date, payload);
    },
    /** Unused. */
    setOrderReport(state, {payload}: PayloadAction<OrderReport>) {
      const {cashGraph, epaymentGraph} = payload;
      const totalGraph = epaymentGraph.map((epayment, index) => (cashGraph[index] ?? 0) + epayment);
      state.orderReport = {...payload, totalGraph};
    },
    /** Unused. */
    setReportSortType(state, {payload}: PayloadAction<ReportSort | null | undefined>) {
      if (payload) state.sort = payload;
    },
    /** Unused. */
    setReportFetching(state, {payload}: PayloadAction<boolean>) {
      state.isFetching = payload;
    },
  },
});

export const eventReport = slice.actions;
export default combineReducers({value: slice.reducer});
