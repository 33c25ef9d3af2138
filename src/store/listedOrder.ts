import {createAction} from '@reduxjs/toolkit';

import type {ShortOnlineOrderDetailFieldsFragment} from '@/services/graphql/types.generated';

/** An order as the order lists hold it. */
export type ListedOrder = ShortOnlineOrderDetailFieldsFragment;

// These are no actions of a slice, since two slices handle them: the order lists, and the results of the order search.
export const updateOrder = createAction<ListedOrder | undefined>('order/updateOrder');
export const readOrder = createAction<number>('order/readOrder');
