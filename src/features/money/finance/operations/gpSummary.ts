import {execPromise} from '@/base/execPromise';
import {isRecord} from '@/base/shape';
import type {AppThunk} from '@/store/types';
import {eventGpSummary} from '../state/gpBilling';

/** Unused. */
export const actionsGpSummary = {
  /** Loads the GP summary. Never throws. After a failure, the store ignores `undefined`, and keeps its summary. */
  getGPSummayReport:
    (restaurantId: number): AppThunk =>
    async (dispatch, _getState, {api}) => {
      dispatch(eventGpSummary.setGPSummaryFetching(true));
      const [summary] = await execPromise(api.getGPSummayReport(restaurantId));
      dispatch(eventGpSummary.setGPSummary(isRecord(summary) ? summary : undefined));
      dispatch(eventGpSummary.setGPSummaryFetching(false));
    },
};
