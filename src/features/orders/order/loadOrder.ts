import {tryAgain} from '@/base/tryAgain';
import {withinTime} from '@/base/withinTime';
import {rememberUser} from '@/services/api/sessionEnd';
import {isAway} from '@/services/graphql/errors';
import {clockSetting, knownOrder, type OrderIds} from '@/shared/orders/knownOrders';
import type {OrderDetail} from '@/shared/orders/orderRecord';
import {getStore} from '@/store/current';
import {actionsOrderDetail} from './operations/orderDetail';

type Answer = Promise<OrderDetail | undefined>;

/** When this device was last without the server, as far as it has tried. Before the app started it was away, too. */
let latestAbsence = Date.now();

export const wasAwayAt = (time: number) => time <= latestAbsence;

/** How far this device's clock is ahead of the server's. An event comes soon after its order was placed, and never before. */
let ahead: number | undefined;

/** Of the clock. With another one the comparison begins anew. */
let setting = 0;

const isSetting = (other = 0) => Math.abs(other - setting) < 1000;

function noteSetting() {
  const now = clockSetting();
  if (isSetting(now)) return;
  setting = now;
  ahead = undefined;
}

function compareClocks({id, orderPlacedTime, acceptedTime}: OrderDetail) {
  noteSetting();
  const {arrival, since = 0, setting: before} = knownOrder(id);
  if (arrival === 'event' && orderPlacedTime && isSetting(before))
    ahead = Math.min(ahead ?? Number.POSITIVE_INFINITY, since - orderPlacedTime);
  // It may have waited for its payment. What it tells by now has happened, too.
  if (ahead !== undefined) ahead = Math.min(ahead, Date.now() - Math.max(orderPlacedTime ?? 0, acceptedTime ?? 0));
}

/** A time of the server. Nothing until an order has come that compares the clocks. */
export function onThisClock(time: number): number | undefined {
  noteSetting();
  return ahead === undefined ? undefined : time + ahead;
}

/** Also files the order into its list. Staff who have it open go on with it meanwhile, unless they wait for this. */
export async function loadOrder({orderId, businessId}: OrderIds, isUnasked = true): Answer {
  try {
    const wanted = {orderId, businessId, isUnasked};
    const order = await getStore().dispatch(actionsOrderDetail.getOnlineOrderDetailById(wanted));
    if (order) compareClocks(order);
    return order;
  } catch (failure) {
    if (isAway(failure)) latestAbsence = Date.now();
    throw failure;
  }
}

/** For a minute: fast at first, since most of what goes wrong is over at once. */
const PAUSES = [500, 1000, 1500, 2000, 6000, 12_000, 18_000, 20_000];

/**
 * The order of an event. The server may not know it yet, or not give it now: then it is asked again. Never fails, and
 * gives nothing when that doesn't help. `answer`: the first one. `isWanted`: whether to ask on.
 */
export async function findOrder<Known = OrderDetail>(
  ids: OrderIds,
  answer?: Promise<Known | undefined>,
  isWanted = rememberUser(),
): Promise<Known | OrderDetail | undefined> {
  const ask = async () => {
    const order = await loadOrder(ids);
    if (!order) throw new Error('The server does not know the order yet');
    return order;
  };
  const order = await (answer ?? loadOrder(ids)).catch(() => undefined);
  return order ?? tryAgain(ask, PAUSES, isWanted).catch(() => undefined);
}

/** How long an order waits for its details before it rings or prints without them. */
const PATIENCE = 5000;

/** Fails when the details take too long. Nobody may miss the order for that. */
export const inTime = <Details>(details: Promise<Details>) =>
  withinTime(details, PATIENCE, 'The details take too long');
