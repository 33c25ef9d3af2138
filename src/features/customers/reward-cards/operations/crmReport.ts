import {getGraphqlSdk} from '@/services/graphql/sdk';
import type {GetCrmReportFieldsFragment, GetCrmReportQueryVariables} from '@/services/graphql/types.generated';
import {required} from '@/store/serverAnswer';
import type {AppThunk} from '@/store/types';

import {eventCrmReport, isSameQuestion} from '../state/crmReport';

export const actionsCRMReport = {
  /** Loads what the members of a shop redeemed in a period. */
  getCRMReport:
    (question: GetCrmReportQueryVariables): AppThunk<Promise<GetCrmReportFieldsFragment>> =>
    async (dispatch, getState) => {
      dispatch(eventCrmReport.ask(question));
      const report = required((await getGraphqlSdk().getCRMReport(question)).my?.crmReport);
      if (isSameQuestion(getState().crmReport.question, question)) dispatch(eventCrmReport.setCRMReport(report));
      return report;
    },
};
