/*
 * Fills the world with orders that have stopped at different points of their life. Each call of
 * `placeAndRun` places one order in the past and then applies a list of steps to it, so the last
 * step in the list decides where the order stands now. The lists must follow the real course of an
 * order, because each step acts on what the earlier ones left. An empty list leaves a new order
 * that nobody has answered.
 */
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

/**
 * Steps get the id and not the order, so every step looks up the current order itself. Their
 * results are ignored.
 */
type Step = (world: World, id: number) => unknown;

const take: Step = (world, id) => accept(world, id, 'สมชาย');
const refuse: Step = (world, id) => cancelByOwner(world, id, 'OUT_OF_STOCK', 'วัตถุดิบหมด');

/** Places an order and runs the steps, one every four minutes. The last step was a minute ago. */
function placeAndRun(world: World, order: NewOrder, steps: Step[]) {
  // With two steps this gives 9: the order is placed 9 minutes ago, and the steps run 5 and 1
  // minutes ago. Without steps it gives 1, so the order is a minute old.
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
    placeAndRun(world, delivery, [take, readyToPickUp, driverIsFound, driverArrives, driverPicksUp, driverDelivers]);
    placeAndRun(world, delivery, [take, driverIsFound, driverArrives, driverPicksUp]);
    placeAndRun(world, delivery, [take, readyToPickUp]);
    placeAndRun(world, delivery, [take, driverIsFound, driverArrives]);
    placeAndRun(world, delivery, [take, driverIsFound]);
    placeAndRun(world, delivery, [take]);
    placeAndRun(world, delivery, [customerCancels]);
    placeAndRun(world, delivery, [timeRunsOut]);
    placeAndRun(world, delivery, [take, platformCancels]);
    placeAndRun(world, delivery, [refuse]);

    const pickup: NewOrder = {businessId: 1001, customerType: 'PICKUP'};
    placeAndRun(world, pickup, [take, readyToPickUp, finish]);
    placeAndRun(world, pickup, [take, readyToPickUp]);

    const table: NewOrder = {businessId: 1001, customerType: 'DINE_IN', payment: 'CASH'};
    placeAndRun(world, table, [take, customerAddsItems]);
    placeAndRun(world, table, [take]);

    const ownDriver: NewOrder = {businessId: 1001, customerType: 'SELF_DELIVERY', payment: 'BANK_TRANSFER'};
    placeAndRun(world, ownDriver, [take, sendOff]);
    placeAndRun(world, ownDriver, [take]);

    // Orders for this business pass through `kitchensAreReady` before `readyToPickUp`; the lists
    // for shop 1001 go without that step.
    const kitchen = {businessId: 4001};
    placeAndRun(world, kitchen, [take, kitchensAreReady, readyToPickUp, driverIsFound, driverPicksUp, driverDelivers]);
    placeAndRun(world, kitchen, [take, kitchensAreReady, readyToPickUp, driverIsFound, driverPicksUp]);
    placeAndRun(world, kitchen, [take, kitchensAreReady, readyToPickUp, driverIsFound]);
    placeAndRun(world, kitchen, [take, kitchensAreReady, readyToPickUp]);
    placeAndRun(world, kitchen, [take, kitchensAreReady]);
    placeAndRun(world, kitchen, [take]);

    for (const businessId of [2001, 2002, 3001]) {
      placeAndRun(world, {businessId}, [take, readyToPickUp]);
    }
    // Shop 1001 is listed twice on purpose: each entry adds one unanswered order.
    for (const businessId of [1001, 1001, 2001, 2003, 3001, 4001]) {
      placeAndRun(world, {businessId}, []);
    }
  },
};

export default situation;
