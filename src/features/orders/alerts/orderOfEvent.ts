import {withinTime} from '@/base/withinTime';
import {actionsOrderDetail} from '@/features/orders/inbox/operations/orderDetail';
import type {OrderDetail} from '@/shared/orders/orderRecord';
import {getStore} from '@/store/current';

import type {IncomingMessage} from './incomingMessage';

export const idsOf = ({data}: IncomingMessage) => ({
  businessId: Number(data?.businessId),
  orderId: Number(data?.orderId),
});

/** Also files the order into its list. */
export const loadOrder = (message: IncomingMessage) =>
  getStore().dispatch(actionsOrderDetail.getOnlineOrderDetailById(idsOf(message)));

/** How long an order waits for its details before it rings or prints without them. */
const PATIENCE = 5000;

/** Fails when the details take too long. Nobody may miss the order for that. */
export const inTime = (details: Promise<OrderDetail | undefined>) =>
  withinTime(details, PATIENCE, 'The details take too long');
