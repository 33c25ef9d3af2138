import {isPlainObject} from '@reduxjs/toolkit';
import {shallowEqual, useDispatch, useSelector} from 'react-redux';

import type {AppDispatch, RootState} from './types';

export const useAppDispatch = useDispatch.withTypes<AppDispatch>();

const hasEntries = (value: unknown) => Array.isArray(value) || isPlainObject(value);

/**
 * Compares lists and records entry by entry. Other objects, such as dates, only equal themselves: `shallowEqual` would
 * call any two dates equal.
 */
const isSameSelection = (before: unknown, after: unknown) =>
  hasEntries(before) && hasEntries(after) ? shallowEqual(before, after) : Object.is(before, after);

/** The selector may build a new record or list: the component only renders again if one of its entries has changed. */
export function useAppSelector<Selected>(selector: (state: RootState) => Selected): Selected {
  return useSelector(selector, isSameSelection);
}
