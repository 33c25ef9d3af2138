/*
 * Keeps the summary and the cancellation details of a merchant performance response in one Redux
 * slice, written together from the same payload.
 */
import {createSlice, type PayloadAction} from '@reduxjs/toolkit';

import type {MerchantPerformanceQuery} from '@/services/graphql/types.generated';

import type {ResponsePart} from '@/store/responsePart';

type Performance = ResponsePart<MerchantPerformanceQuery, ['my', 'merchantPerformance']>;

type State = {summary?: Performance['summaryMetric']; cancellation?: Performance['cancelDetails']};

const initialState: State = {};

/** Unused: nothing fills it. */
const slice = createSlice({
  name: 'metric',
  initialState,
  reducers: {
    setMetricSummary(state, {payload}: PayloadAction<Performance | null | undefined>) {
      // A missing response leaves the earlier values in place; `reset` is what clears them.
      if (!payload) return;
      state.summary = payload.summaryMetric;
      state.cancellation = payload.cancelDetails;
    },
    reset: () => initialState,
  },
});

export const eventMetric = slice.actions;
export default slice.reducer;
