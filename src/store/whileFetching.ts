import type {UnknownAction} from '@reduxjs/toolkit';

import type {AppDispatch} from './types';

/** Keeps the `isFetching` flag of a slice set during `work`, and clears it also after a failure. */
export async function whileFetching<Result>(
  dispatch: AppDispatch,
  setFetching: (isFetching: boolean) => UnknownAction,
  work: () => Promise<Result>,
): Promise<Result> {
  dispatch(setFetching(true));
  try {
    return await work();
  } finally {
    dispatch(setFetching(false));
  }
}
