import {withinTime} from '@/base/withinTime';
import {mapOrderDetailToBff} from '@/shared/orders/mapOrderDetailToBff';
import {getOrderDetail} from '@/shared/orders/orderRecord';
import type {PrintOrder} from './printOrder';

/** As long as the other requests of the app may take: the printer waits meanwhile, and everybody else for it. */
const LIMIT = 25_000;

export const fetchPrintOrder = async (wanted: Parameters<typeof getOrderDetail>[0]): Promise<PrintOrder> =>
  mapOrderDetailToBff(await withinTime(getOrderDetail(wanted), LIMIT, 'The order takes too long'));
