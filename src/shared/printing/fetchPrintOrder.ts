import {withinTime} from '@/base/withinTime';
import {mapOrderDetailToBff} from '@/shared/orders/mapOrderDetailToBff';
import {getOrderDetail} from '@/shared/orders/orderRecord';
import type {PrintOrder} from './printOrder';

/** As long as the other requests of the app may take: the printer waits meanwhile, and everybody else for it. */
const LIMIT = 25_000;

/** Nobody has asked for it: a failure shows no popup. */
export const fetchPrintOrder = async (wanted: Parameters<typeof getOrderDetail>[0]): Promise<PrintOrder> =>
  mapOrderDetailToBff(await withinTime(getOrderDetail(wanted, true), LIMIT, 'The order takes too long'));
