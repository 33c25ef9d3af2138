/*
 * Reducers that keep pages of orders and statistics by day, which `orderHistory.ts` spreads into
 * its own slice. They rely on that slice's state having `value.legacy`. A day's first page is set,
 * further pages are appended to it, and a single order can be replaced in its place.
 */
import type {PayloadAction} from '@reduxjs/toolkit';

import type {OnlineOrderDetailFieldsFragment} from '@/services/graphql/types.generated';
import type {ByDay, ForDay} from './orderHistory';

// Unused: the part of the order history that `operations/legacyOrderHistory.ts` loads over REST.

type Order = OnlineOrderDetailFieldsFragment;

/** A page of the REST interface. */
export type LegacyPage = {orders: Order[]; next?: () => Promise<LegacyPage>};
export type LegacyHistory = {items: ByDay<LegacyPage>; statistics: ByDay<unknown>};

type State = {value: {legacy: LegacyHistory}};

export const legacyReducers = {
  legacySetHistory({value: {legacy}}: State, {payload}: PayloadAction<ForDay<{page: LegacyPage}>>) {
    legacy.items[payload.date] = payload.page;
  },
  legacyAppendHistory({value: {legacy}}: State, {payload}: PayloadAction<ForDay<{page: LegacyPage}>>) {
    const earlierOrders = legacy.items[payload.date]?.orders ?? [];
    // Spreads the new page first, so that `next` comes from it and not from the page before. Then
    // `orders` is overwritten with the earlier orders followed by the new ones.
    legacy.items[payload.date] = {...payload.page, orders: [...earlierOrders, ...payload.page.orders]};
  },
  legacyReadOrderCancel({value: {legacy}}: State, {payload}: PayloadAction<ForDay<{order: Order}>>) {
    const orders = legacy.items[payload.date]?.orders ?? [];
    const index = orders.findIndex(({id}) => id === payload.order.id);
    // `findIndex` returns -1 if the day or the order isn't loaded; nothing changes then.
    if (index >= 0) orders[index] = payload.order;
  },
  legacySetHistoryStatistic({value: {legacy}}: State, {payload}: PayloadAction<ForDay<{statistics: unknown}>>) {
    legacy.statistics[payload.date] = payload.statistics;
  },
};
