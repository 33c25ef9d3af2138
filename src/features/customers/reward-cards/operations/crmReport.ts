/*
 * Fetches the redemption report for a filter and puts it into the store, where the filter also
 * marks the newest request.
 */
import {getGraphqlSdk} from '@/services/graphql/sdk';
import type {GetCrmReportFieldsFragment, GetCrmReportQueryVariables} from '@/services/graphql/types.generated';
import {required} from '@/store/serverAnswer';
import type {AppThunk} from '@/store/types';

import {eventCrmReport, isSameFilter} from '../state/crmReport';

/** Loads what the members of a shop redeemed in a period. */
export const actionsCRMReport = {
  getCRMReport:
    (filter: GetCrmReportQueryVariables): AppThunk<Promise<GetCrmReportFieldsFragment>> =>
    async (dispatch, getState) => {
      dispatch(eventCrmReport.setFilter(filter));
      const report = required((await getGraphqlSdk().getCRMReport(filter)).my?.crmReport);
      // A report that arrives after the filter has changed is not stored, but its caller still
      // gets it.
      if (isSameFilter(getState().crmReport.filter, filter)) dispatch(eventCrmReport.setCRMReport(report));
      return report;
    },
};
