import type {UnknownAction} from '@reduxjs/toolkit';

import type {AppDispatch} from './types';

/** Raises a slice's busy flag for as long as the work takes, however it ends. */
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
