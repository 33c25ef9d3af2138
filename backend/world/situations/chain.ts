import {accept, customerOrders, readyToPickUp} from '../orders';
import type {Situation} from '../world';

const situation: Situation = {
  title: 'A chain at work: five branches with orders, one of them closed',
  arrange(world) {
    const branches = world.businesses.filter(({id}) => id > 2000 && id < 3000);
    for (const {id: businessId} of branches) {
      world.ago(3, () => customerOrders(world, {businessId}));
      const accepted = world.ago(12, () => customerOrders(world, {businessId}));
      world.ago(10, () => accept(world, accepted.id, 'มาลี'));
      const ready = world.ago(20, () => customerOrders(world, {businessId, customerType: 'PICKUP'}));
      world.ago(18, () => accept(world, ready.id, 'มาลี'));
      world.ago(5, () => readyToPickUp(world, ready.id));
    }
    const last = branches.at(-1);
    if (last) {
      last.deliveryStatus = {
        forceClose: true,
        forceOpen: false,
        allowedToPlaceOrder: false,
        forceStatusEndAt: world.now() + 3_600_000,
      };
    }
  },
};

export default situation;
