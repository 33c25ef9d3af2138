import type {UnknownAction} from '@reduxjs/toolkit';

import {fireAndForget} from '@/base/fireAndForget';
import {createSameUserCheck} from '@/services/api/sessionEnd';
import {retryWithBackoff} from '@/services/graphql/retryWithBackoff';
import type {AppThunk} from '@/store/types';

/**
 * For a list that staff lack pages without: when it fails to load, it is asked for until it comes. It stays marked as failed
 * meanwhile: the notice of that isn't raised anew by each attempt.
 */
export function askUntilThere<Answer>(
  setIsError: (isError: boolean) => UnknownAction,
  load: AppThunk<Promise<Answer>>,
): () => AppThunk<Promise<Answer>> {
  let latest = 0;
  return () => async dispatch => {
    const own = ++latest;
    const isSameUser = createSameUserCheck();
    const isWanted = () => own === latest && isSameUser();
    const ask = async () => {
      const answer = await dispatch(load);
      dispatch(setIsError(false));
      return answer;
    };
    dispatch(setIsError(false));
    try {
      return await ask();
    } catch (failure) {
      if (isWanted()) {
        dispatch(setIsError(true));
        fireAndForget(retryWithBackoff(failure, ask, isWanted));
      }
      throw failure;
    }
  };
}
