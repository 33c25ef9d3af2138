/*
 * Checks that a time from the server is converted to this device's clock, even after that clock
 * has been moved.
 */
import {note} from '@/shared/orders/knownOrders';
import {backend, runBackend} from '@/testing/backend';
import {startOverAt} from '@/testing/session';
import {customerOrders} from '../../../../backend/world/orders';
import {loadOrder, onThisClock} from './loadOrder';

runBackend();
afterEach(() => void jest.restoreAllMocks());

it('tells when something happened by the clock here, also once that was put forward', async () => {
  await startOverAt(backend, {situation: 'quiet-morning'});
  // Kept before the mock, so that orders still get the true time as their placedTime.
  const trueTime = Date.now;
  /** An event has just told of it. */
  const hear = async () => {
    const order = customerOrders(backend.world, {businessId: 1001});
    order.placedTime = trueTime();
    const ids = {orderId: order.id, businessId: 1001};
    note(ids, {arrival: 'event'});
    await loadOrder(ids);
    return order.placedTime;
  };
  await hear();
  jest.spyOn(Date, 'now').mockImplementation(() => trueTime() + 300_000);
  const difference = (onThisClock(await hear()) ?? 0) - trueTime();
  // About 300,000 ms / 10,000 is 30; the rounding leaves almost five seconds for delays.
  expect(Math.round(difference / 10_000)).toBe(30);
});
