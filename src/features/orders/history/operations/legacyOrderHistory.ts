/*
 * Fetches order pages and statistics and stores them under the first day of their range. Each
 * request picks one of two endpoints, depending on whether the user's shop is a cloud kitchen. A
 * stored page carries its own `next` function, so loading more needs only the day: it finds the
 * page in the store, calls `next` and appends the result. A list must therefore be loaded before
 * its further pages.
 */
import * as v from '@badrap/valita';
import {read} from '@/base/shape';
import {isCloudKitchen} from '@/features/orders/order/operations/orderLists';
import {formatDate} from '@/i18n/dates';
import {Locale} from '@/i18n/locale';
import type {Page} from '@/services/api/unusedPaths';
import {orderFromRest} from '@/shared/orders/orderRecord';
import type {DateRange} from '@/store/state/dateRange';
import type {AppThunk} from '@/store/types';
import {whileFetching} from '@/store/whileFetching';
import {toServerDay} from '../days';
import type {LegacyPage} from '../state/legacyOrderHistory';
import {eventOrderHistory} from '../state/orderHistory';

// Unused: loads the order history over REST, as `orderHistory.ts` does over GraphQL. "CK" means cloud kitchen.

const legacyPage = v.object({orders: v.array(orderFromRest)});

/** Reads a page of the REST interface. `next` loads the next page. */
function readLegacyPage(page: Page): LegacyPage {
  const {next} = page;
  // Wraps `next` instead of calling it, so a further page is requested only on demand. That page
  // goes through this function too, which gives it the same checks and a wrapped `next` of its
  // own. On the last page, `next` stays undefined.
  return {...read(legacyPage, page), next: next && (async () => readLegacyPage(await next()))};
}

/** Builds the query of a REST request, such as "date=2026/12/29&date=2026/12/31&orderStatus=FINISH". */
function legacyQuery({startDate, endDate}: DateRange, filters: Record<string, string[]>): string {
  // The first `date` is the start and the second the end, so a range of one day names that day
  // twice.
  const date = [startDate, endDate].map(day => formatDate(day, 'YYYY/MM/DD', Locale.EN));
  // Each value becomes a parameter of its own, and an empty filter adds none: with the statuses
  // FINISH and CANCELED and no customer type, the query has two `orderStatus` parameters and no
  // `customerType`.
  return Object.entries({date, ...filters})
    .flatMap(([name, values]) => values.map(value => `${name}=${value}`))
    .join('&');
}

/** Loads the first page of a range, and puts it into the store. */
const loadList =
  (range: DateRange, filters: Record<string, string[]>): AppThunk<Promise<void>> =>
  (dispatch, getState, {api}) =>
    whileFetching(dispatch, eventOrderHistory.setHistoryFetching, async () => {
      const query = legacyQuery(range, filters);
      const page = await (isCloudKitchen(getState()) ? api.orderCKHistory(query) : api.orderHistory(query));
      // Only the first day counts for the key: the ranges 1 to 5 December and 1 to 31 December
      // share one entry.
      dispatch(eventOrderHistory.legacySetHistory({date: toServerDay(range.startDate), page: readLegacyPage(page)}));
    });

export const legacyOrderHistory = {
  legacyUpdate: (range: DateRange, orderStatus: string[], customerType: string[]): AppThunk<Promise<void>> =>
    loadList(range, {orderStatus, customerType}),

  legacyUpdateWithId: (
    range: DateRange,
    businessId: number,
    orderStatus: string[],
    customerType: string[],
  ): AppThunk<Promise<void>> => loadList(range, {businessId: [String(businessId)], orderStatus, customerType}),

  legacyUpdateStatistic:
    (range: DateRange): AppThunk<Promise<void>> =>
    async (dispatch, getState, {api}) => {
      try {
        const statistics = await (isCloudKitchen(getState())
          ? api.orderCKHistoryStatistic(range)
          : api.orderHistoryStatistic(range));
        dispatch(eventOrderHistory.legacySetHistoryStatistic({date: toServerDay(range.startDate), statistics}));
      } catch (failure) {
        // Also ends the list's loading state, even if the list is still loading.
        dispatch(eventOrderHistory.setHistoryFetching(false));
        // Thrown again so that the caller still learns of the failure.
        throw failure;
      }
    },

  legacyUpdateStatisticWithId:
    (range: DateRange, businessId: number): AppThunk<Promise<void>> =>
    async (dispatch, getState, {api}) => {
      const statistics = await (isCloudKitchen(getState())
        ? api.orderCKHistoryStatisticWithId(range, businessId)
        : api.orderHistoryStatisticWithId(range, businessId));
      dispatch(eventOrderHistory.legacySetHistoryStatistic({date: toServerDay(range.startDate), statistics}));
    },

  legacyLoadMore:
    (day: Date | string): AppThunk<Promise<void>> =>
    async (dispatch, getState) => {
      // The key is fixed before the request, so the new page goes to the same list that `next`
      // came from.
      const date = toServerDay(day);
      const next = getState().orderHistory.value.legacy.items[date]?.next;
      if (!next) return;
      await whileFetching(dispatch, eventOrderHistory.setHistoryFetching, async () => {
        dispatch(eventOrderHistory.legacyAppendHistory({date, page: await next()}));
      });
    },

  /** Marks a cancelled order as read. */
  legacyRead:
    ({startDate}: DateRange, orderId: number): AppThunk<Promise<void>> =>
    async (dispatch, getState, {api}) => {
      const response = await (isCloudKitchen(getState())
        ? api.updateOrderCKCancelledRead(orderId)
        : api.updateOrderCancelledRead(orderId));
      // The server answers with the order itself, which is read in the same way as the orders of a
      // page.
      dispatch(
        eventOrderHistory.legacyReadOrderCancel({date: toServerDay(startDate), order: read(orderFromRest, response)}),
      );
    },
};
