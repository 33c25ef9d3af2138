import {type DateRange, eventDateRange} from '../state/dateRange';
import type {AppThunk} from '../types';

/** The days that the order history shows. */
export const actionsDateRange = {
  update:
    (range: DateRange): AppThunk =>
    dispatch => {
      dispatch(eventDateRange.setDateRange(range));
    },
};

export default actionsDateRange;
