/*
 * Thunks that set the shared report period, request its summary by e-mail, and load the sales
 * report. The period and the sales report end up in the store through `eventReport`, whereas
 * `sendReport` only hands its result to the caller.
 */
import {read} from '@/base/shape';
import type {API} from '@/services/api/client';
import {getGraphqlSdk} from '@/services/graphql/sdk';
import type {
  DataRangeSummaryReportRequest,
  SendDateRangeSummaryReportMutation,
} from '@/services/graphql/types.generated';

import type {ResponsePart} from '@/store/responsePart';
import {accepted} from '@/store/serverAnswer';
import type {AppThunk} from '@/store/types';
import {whileFetching} from '@/store/whileFetching';

import {eventReport, orderReportSchema, type ReportDate, type ReportSort} from '../state/report';

/**
 * Takes the request as a function, so that it starts inside `whileFetching`, and both loaders
 * share the flag and the check of the response.
 */
const loadSalesReport =
  (request: (api: API) => Promise<unknown>): AppThunk<Promise<void>> =>
  (dispatch, _getState, {api}) =>
    whileFetching(dispatch, eventReport.setReportFetching, async () => {
      // If the request fails, nothing is dispatched here and the previous report stays. The schema
      // check comes first because the reducer maps over both graphs to add them up.
      dispatch(eventReport.setOrderReport(read(orderReportSchema, await request(api))));
    });

export const actionsReports = {
  // Merges into the stored period: `{type: 1}` changes the type and keeps all dates.
  setDate:
    (date: Partial<ReportDate>): AppThunk<ReturnType<typeof eventReport.setDate>> =>
    dispatch =>
      dispatch(eventReport.setDate(date)),

  /** Requests an e-mail with a summary of the period. */
  sendReport:
    ({
      restaurantId,
      startDate,
      endDate,
    }: DataRangeSummaryReportRequest): AppThunk<
      Promise<ResponsePart<SendDateRangeSummaryReportMutation, ['sendDateRangeSummaryReport']>>
    > =>
    async () => {
      const response = await getGraphqlSdk().sendDateRangeSummaryReport({in: {restaurantId, startDate, endDate}});
      // A refusal by the server rejects the promise, so callers must handle it.
      return accepted(response.sendDateRangeSummaryReport);
    },

  /** Unused. Loads the sales report. */
  update: (body: object) => loadSalesReport(api => api.getReport(body)),

  /** Unused. Loads the sales report of one shop. */
  updateWithId: (businessId: number, body: object) => loadSalesReport(api => api.getReportWithId(businessId, body)),

  /** Unused. */
  setReportMenuSortType:
    (sort: ReportSort): AppThunk =>
    dispatch => {
      dispatch(eventReport.setReportSortType(sort));
    },
};
