/*
 * Checks the simulated backend without a browser. Staff actions are called directly, while events
 * from customers, drivers and the platform mostly come through `outside`. Each test creates its
 * own world, so orders and listeners don't carry over between tests.
 */
import type {WorldEvent} from '../answers/types';
import {accept, customerOrders, readyToPickUp} from './orders';
import {outside} from './outside';
import {createWorld, shelf, situations} from './world';

test.each(situations)('the situation $name starts, and its orders changed their status one after another', ({name}) => {
  const world = createWorld(name);
  for (const {history, code} of world.orders) {
    const times = history.map(({time}) => time);
    // The code stands on both sides so that a failure shows which order is wrong. `toSorted`
    // copies, which leaves the history's times in their actual order for the comparison.
    expect([code, times]).toEqual([code, times.toSorted((a, b) => a - b)]);
    expect(times.at(-1)).toBeLessThanOrEqual(Date.now());
  }
});

test('each change of an order sends one event, which has an alert only if staff did not make the change', () => {
  const world = createWorld('quiet-morning');
  const heard: WorldEvent[] = [];
  const stop = world.listen(event => heard.push(event));
  const {id} = customerOrders(world, {businessId: 1001});
  accept(world, id, 'สมชาย');
  // The refused second acceptance must not send an event either: the list below has just one for
  // IN_PROGRESS.
  expect(() => accept(world, id, 'สมชาย')).toThrow('is IN_PROGRESS');
  outside.cancelByPlatform?.run(world, {orderId: String(id)});
  expect(heard.map(event => event.kind === 'order' && [event.orderStatus, event.userIds, !!event.alert])).toEqual([
    ['CREATED', [101, 103], true],
    ['IN_PROGRESS', [101, 103], false],
    ['CANCELED_VENDOR', [101, 103], true],
  ]);

  // The situation places its orders while `tell` is silent, so the count stays at three. The
  // listener itself survives the reset, which is why it has to be stopped separately.
  world.reset('busy-lunch');
  expect(heard).toHaveLength(3);
  stop();
  customerOrders(world, {businessId: 1001});
  expect(heard).toHaveLength(3);
});

test('the events of a campaign order contain the campaign', () => {
  const world = createWorld('rare-orders');
  const heard: WorldEvent[] = [];
  world.listen(event => heard.push(event));
  // The situation's orders are told apart by the memo of their first entry.
  const order = world.orders.find(({entries}) => entries[0]?.memo === 'Campaign, customer confirmed');
  accept(world, order?.id ?? 0, null);
  expect(heard).toMatchObject([{governmentCampaign: {type: 'KLK', restaurantConfirmTime: 0}}]);
});

test("the control page's actions deliver an order, and then refuse to deliver it again", () => {
  const world = createWorld('quiet-morning');
  // Passes no order id, so the action itself has to find an order that it fits.
  const press = (name: string) => outside[name]?.run(world, {}).status;
  outside.order?.run(world, {customerType: 'DELIVERY'});
  // This situation starts without orders, so the first one is the order just placed.
  const id = world.orders[0]?.id ?? 0;
  accept(world, id, null);
  expect(press('findDriver')).toBe('DRIVER_CONFIRMED');
  readyToPickUp(world, id);
  expect(['arrive', 'pickUp', 'deliver'].map(press)).toEqual(['READY_TO_PICK_UP', 'DELIVERING', 'FINISH']);
  // After FINISH no order is left that could be delivered, so the action throws instead of
  // returning a status.
  expect(() => press('deliver')).toThrow('no order to which this can happen');
});

test("the control page's actions also deliver self-delivery and cloud-kitchen orders", () => {
  const world = createWorld('quiet-morning');
  const press = (name: string) => outside[name]?.run(world, {}).status;
  outside.order?.run(world, {customerType: 'SELF_DELIVERY'});
  expect(['accept', 'pickUp', 'deliver'].map(press)).toEqual(['IN_PROGRESS', 'DELIVERING', 'FINISH']);

  outside.order?.run(world, {businessId: '4001'});
  expect(['accept', 'kitchensReady'].map(press)).toEqual(['IN_PROGRESS', 'READY_TO_CALL_ROAMLY']);
  // Index 1, because the finished self-delivery order is still in the list at index 0.
  readyToPickUp(world, world.orders[1]?.id ?? 0);
  expect(['findDriver', 'pickUp', 'deliver'].map(press)).toEqual(['DRIVER_MATCHED', 'DELIVERING', 'FINISH']);
});

test('a reset removes all changes, also in the records of features', () => {
  const world = createWorld('quiet-morning');
  const notes = shelf(() => ['fresh']);
  notes(world).push('used');
  customerOrders(world, {businessId: 1001});
  // Keeps the old array, to show below that the reset replaces it rather than emptying it.
  const {users} = world;
  world.reset('quiet-morning');
  // `shelf` keys its records by `world.beginning`. The reset puts a new object there, so `make`
  // runs again and 'used' is gone.
  expect([notes(world), world.orders]).toEqual([['fresh'], []]);
  expect(world.users).not.toBe(users);
  // Names are compared with the list of situations before anything is loaded, so a path to another
  // module is refused.
  expect(() => world.reset('../world')).toThrow('No situation');
});
