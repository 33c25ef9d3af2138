import type {UnknownAction} from '@reduxjs/toolkit';

import {fireAndForget} from '@/base/fireAndForget';
import {createSameUserCheck} from '@/services/api/sessionEnd';
import {retryWithBackoff} from '@/services/graphql/retryWithBackoff';
import type {AppThunk} from '@/store/types';

/**
 * Returns an operation that runs `load`. If that fails, the operation fails, too, and `load` is retried in the
 * background. `setIsError` creates the action that stores whether the load has failed. The error stays until a retry
 * has worked or the operation is called again, so it shows only once.
 */
export function loadWithRetry<Result>(
  setIsError: (isError: boolean) => UnknownAction,
  load: AppThunk<Promise<Result>>,
): () => AppThunk<Promise<Result>> {
  let newestCall = 0;
  return () => async dispatch => {
    const call = ++newestCall;
    const isSameUser = createSameUserCheck();
    const isWanted = () => call === newestCall && isSameUser();
    const loadOnce = async () => {
      const result = await dispatch(load);
      dispatch(setIsError(false));
      return result;
    };
    dispatch(setIsError(false));
    try {
      return await loadOnce();
    } catch (failure) {
      if (isWanted()) {
        dispatch(setIsError(true));
        fireAndForget(retryWithBackoff(failure, loadOnce, isWanted));
      }
      throw failure;
    }
  };
}
