import {createAction} from '@reduxjs/toolkit';

import type {ShortOnlineOrderDetailFieldsFragment} from '@/services/graphql/types.generated';

/** An order as the order lists hold it. */
export type ListedOrder = ShortOnlineOrderDetailFieldsFragment;

// The two changes of an order that more slices than the order lists follow.
export const updateOrder = createAction<ListedOrder | undefined>('order/updateOrder');
export const readOrder = createAction<number>('order/readOrder');
