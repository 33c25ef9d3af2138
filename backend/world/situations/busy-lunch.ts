import {
  accept,
  cancelByOwner,
  customerAddsItems,
  customerCancels,
  customerOrders,
  driverArrives,
  driverDelivers,
  driverIsFound,
  driverPicksUp,
  finish,
  kitchensAreReady,
  type NewOrder,
  platformCancels,
  readyToPickUp,
  sendOff,
  timeRunsOut,
} from '../orders';
import type {Situation, World} from '../world';

type Step = (world: World, id: number) => unknown;

const take: Step = (world, id) => accept(world, id, 'สมชาย');
const refuse: Step = (world, id) => cancelByOwner(world, id, 'OUT_OF_STOCK', 'วัตถุดิบหมด');

/** Places an order and runs the steps, one every four minutes. The last step was a minute ago. */
function lives(world: World, order: NewOrder, steps: Step[]) {
  const minutes = 1 + steps.length * 4;
  const {id} = world.ago(minutes, () => customerOrders(world, order));
  for (const [index, step] of steps.entries()) {
    world.ago(minutes - 4 * (index + 1), () => step(world, id));
  }
}

const situation: Situation = {
  title: 'A busy lunch: orders of every kind, in every status',
  // Without this value, the campaign card on the home page has no page to open.
  remoteValues: {campaignDeeplinksEnabled: true},
  arrange(world) {
    const delivery = {businessId: 1001};
    lives(world, delivery, [take, readyToPickUp, driverIsFound, driverArrives, driverPicksUp, driverDelivers]);
    lives(world, delivery, [take, driverIsFound, driverArrives, driverPicksUp]);
    lives(world, delivery, [take, readyToPickUp]);
    lives(world, delivery, [take, driverIsFound, driverArrives]);
    lives(world, delivery, [take, driverIsFound]);
    lives(world, delivery, [take]);
    lives(world, delivery, [customerCancels]);
    lives(world, delivery, [timeRunsOut]);
    lives(world, delivery, [take, platformCancels]);
    lives(world, delivery, [refuse]);

    const pickup: NewOrder = {businessId: 1001, customerType: 'PICKUP'};
    lives(world, pickup, [take, readyToPickUp, finish]);
    lives(world, pickup, [take, readyToPickUp]);

    const table: NewOrder = {businessId: 1001, customerType: 'DINE_IN', payment: 'CASH'};
    lives(world, table, [take, customerAddsItems]);
    lives(world, table, [take]);

    const ownDriver: NewOrder = {businessId: 1001, customerType: 'SELF_DELIVERY', payment: 'BANK_TRANSFER'};
    lives(world, ownDriver, [take, sendOff]);
    lives(world, ownDriver, [take]);

    const kitchen = {businessId: 4001};
    lives(world, kitchen, [take, kitchensAreReady, readyToPickUp, driverIsFound, driverPicksUp, driverDelivers]);
    lives(world, kitchen, [take, kitchensAreReady, readyToPickUp, driverIsFound, driverPicksUp]);
    lives(world, kitchen, [take, kitchensAreReady, readyToPickUp, driverIsFound]);
    lives(world, kitchen, [take, kitchensAreReady, readyToPickUp]);
    lives(world, kitchen, [take, kitchensAreReady]);
    lives(world, kitchen, [take]);

    for (const businessId of [2001, 2002, 3001]) {
      lives(world, {businessId}, [take, readyToPickUp]);
    }
    for (const businessId of [1001, 1001, 2001, 2003, 3001, 4001]) {
      lives(world, {businessId}, []);
    }
  },
};

export default situation;
