import {createContext, type ReactNode, use, useMemo, useState} from 'react';

import {dateLib} from '@/i18n/dates';
import type {DateRange} from '@/store/state/dateRange';

import type {CSOrderContactTopic, CSOrderStatus} from './supportOrders';

type FilterState<Value> = [Value, (value: Value) => void];

const none: CSOrderStatus[] = [];

const today = (): DateRange => ({
  startDate: dateLib().startOf('day').toDate(),
  endDate: dateLib().endOf('day').toDate(),
});

/** Returns yesterday and today: after midnight, shops may still cook orders of the evening before. */
export const sinceYesterday = (): DateRange => ({
  ...today(),
  startDate: dateLib().subtract(1, 'day').startOf('day').toDate(),
});

export const CSOrderTopicContext = createContext<CSOrderContactTopic>('NOT_SPECIFIED');
const CSOrderStatusFilterContext = createContext<FilterState<CSOrderStatus[]>>([none, () => {}]);
const CSOrderDateRangeFilterContext = createContext<FilterState<DateRange>>([today(), () => {}]);

export const useCSOrderTopicContext = () => use(CSOrderTopicContext);
export const useCSOrderStatusFilterContext = () => use(CSOrderStatusFilterContext);
export const useCSOrderDateRangeFilterContext = () => use(CSOrderDateRangeFilterContext);

type Props = {initialOrderStatuses?: CSOrderStatus[]; initialDateRange?: DateRange; children: ReactNode};

/** Holds the filters for a screen's list of orders for support. By default, the list shows all orders of today. */
export function CSOrdersFilterContextProvider({initialOrderStatuses = none, initialDateRange, children}: Props) {
  const [statuses, setStatuses] = useState(initialOrderStatuses);
  const [dateRange, setDateRange] = useState(() => initialDateRange ?? today());
  // Two contexts: a component that reads only one filter doesn't render again when the other one changes.
  const statusFilter = useMemo((): FilterState<CSOrderStatus[]> => [statuses, setStatuses], [statuses]);
  const dateRangeFilter = useMemo((): FilterState<DateRange> => [dateRange, setDateRange], [dateRange]);
  return (
    <CSOrderStatusFilterContext value={statusFilter}>
      <CSOrderDateRangeFilterContext value={dateRangeFilter}>{children}</CSOrderDateRangeFilterContext>
    </CSOrderStatusFilterContext>
  );
}
