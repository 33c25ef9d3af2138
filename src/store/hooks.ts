import {isPlainObject} from '@reduxjs/toolkit';
import {shallowEqual, useDispatch, useSelector} from 'react-redux';

import type {AppDispatch, RootState} from './types';

export const useAppDispatch = useDispatch.withTypes<AppDispatch>();

const hasEntries = (value: unknown) => Array.isArray(value) || isPlainObject(value);

/** Compares the entries of records and lists. Left alone, `shallowEqual` takes any two dates for the same. */
const isSameSelection = (before: unknown, after: unknown) =>
  hasEntries(before) && hasEntries(after) ? shallowEqual(before, after) : Object.is(before, after);

/** Selectors may build a new record of several fields: only a changed field draws the screen again. */
export function useAppSelector<Selected>(selector: (state: RootState) => Selected): Selected {
  return useSelector(selector, isSameSelection);
}
