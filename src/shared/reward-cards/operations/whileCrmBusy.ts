import type {AppThunk} from '@/store/types';
import {whileFetching} from '@/store/whileFetching';
import {eventCrm} from '../state/crm';

/** Keeps the flag `isFetching` set during `work`. */
export const whileCrmBusy =
  <Result>(work: () => Promise<Result>): AppThunk<Promise<Result>> =>
  dispatch =>
    whileFetching(dispatch, eventCrm.setCRMFetching, work);
