import {createAction} from '@reduxjs/toolkit';

import type {ShortOnlineOrderDetailFieldsFragment} from '@/services/graphql/types.generated';

/** An order as the order lists hold it. */
export type ListedOrder = ShortOnlineOrderDetailFieldsFragment;

// The order lists and the order search both handle these actions.

/** An order has changed. `payload`: its newest record. */
export const updateOrder = createAction<ListedOrder | undefined>('order/updateOrder');

/** Removes the mark `new` of an order. `payload`: its id. */
export const readOrder = createAction<number>('order/readOrder');
