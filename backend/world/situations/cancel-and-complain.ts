/*
 * Builds two sets of orders for shop 1001. The first set is recent and differs in type, age and
 * the way it was accepted. The second set is made of delivered orders, each with a complaint that
 * has gone through a different list of steps. Both sets rest on `take`, which places an order and
 * has it accepted a minute later; `deliver` then carries such an order on to the customer, since a
 * complaint here follows a delivery.
 */
import {complain, type Step} from '../complaints';
import {
  accept,
  customerOrders,
  driverDelivers,
  driverIsFound,
  driverPicksUp,
  type NewOrder,
  type Order,
  readyToPickUp,
} from '../orders';
import {picture} from '../picture';
import type {Situation, World} from '../world';

/** The government pays a part of the order, so the shop's limits for cancellations don't apply. */
const halfHalf = (order: Order) => ({
  options: {
    halfHalfEnabled: true,
    autoAcceptType: order.autoAcceptType,
    customerPreferredLang: 'TH',
    isFirstTimePlaceOrderRestaurant: false,
  },
});

const situation: Situation = {
  title: 'Orders to cancel, each by its own rules, and complaints at every step of an appeal',
  arrange(world: World) {
    // The customer's name says what the order is for.
    const place = (minutes: number, customer: string, order: Partial<NewOrder> = {}) => {
      // `order` comes last, so it can replace the business as well as add a customer type or
      // rarities.
      const placed = world.ago(minutes, () => customerOrders(world, {businessId: 1001, ...order}));
      placed.customer.name = customer;
      return placed;
    };
    const take = (minutes: number, customer: string, order: Partial<NewOrder> = {}) => {
      // Placed one minute before it is accepted: `take(30, …)` places the order 31 minutes ago.
      const placed = place(minutes + 1, customer, order);
      return world.ago(minutes, () => accept(world, placed.id, 'สมชาย'));
    };

    place(2, 'New delivery');
    place(2, 'New pick-up', {customerType: 'PICKUP'});
    place(2, 'New, shared with the state', {rarities: halfHalf});
    take(1, 'Accepted delivery');
    take(1, 'Accepted by the app').autoAcceptType = 'CLIENT';
    take(30, 'Accepted too long ago');
    take(1, 'Accepted, shared with the state', {rarities: halfHalf});
    take(1, 'Accepted pick-up', {customerType: 'PICKUP'});
    take(1, 'At a table', {customerType: 'DINE_IN'});

    // Counts down from the acceptance. For 5 hours, the order is accepted 300 minutes ago, ready
    // at 290, has a driver at 285, is picked up at 280 and delivered at 260.
    const deliver = (hours: number) => {
      const {id} = take(hours * 60, 'Complained');
      world.ago(hours * 60 - 10, () => readyToPickUp(world, id));
      world.ago(hours * 60 - 15, () => driverIsFound(world, id));
      world.ago(hours * 60 - 20, () => driverPicksUp(world, id));
      world.ago(hours * 60 - 40, () => driverDelivers(world, id));
      return id;
    };
    const photos = [picture('🍛', '#ffe9d6'), picture('🥡', '#e4f3ff')];
    const cases: [hours: number, steps: Step[]][] = [
      [90, ['DEDUCT_REVENUE', 'APPEALABLE', 'APPEAL_EXPIRED']],
      [80, ['DEDUCT_REVENUE', 'APPEALABLE', 'APPEAL', 'APPEAL_REJECT']],
      [70, ['DEDUCT_REVENUE', 'APPEALABLE', 'APPEAL', 'APPEAL_PARTIAL_PASS']],
      [60, ['DEDUCT_REVENUE', 'APPEALABLE', 'APPEAL', 'APPEAL_PASS']],
      [20, ['COMPENSATE_COUPON']],
      [10, ['DEDUCT_REVENUE', 'APPEALABLE', 'APPEAL']],
      [5, ['DEDUCT_REVENUE', 'APPEALABLE']],
    ];
    for (const [hours, steps] of cases) {
      const id = deliver(hours);
      const complaint = {guilt: '[A1] 2.3 ได้อาหารไม่ครบ', note: 'ลูกค้าแจ้งว่าไม่ได้รับข้าวเหนียว 1 ถุง', photos};
      // The complaint comes 20 minutes after the delivery: for 5 hours, 240 minutes ago against
      // 260.
      world.ago(hours * 60 - 60, () => complain(world, id, complaint, steps));
    }
  },
};

export default situation;
