/*
 * Places one order for each of the last 600 minutes and moves the older ones further along, so
 * that the thresholds below decide how many orders end in each state.
 */
import {accept, customerOrders, driverDelivers, driverIsFound, driverPicksUp, readyToPickUp} from '../orders';
import type {Situation} from '../world';

const situation: Situation = {
  title: 'Several hundred orders: long lists in every tab and a long history',
  arrange(world) {
    for (let minutes = 600; minutes > 0; minutes--) {
      const {id} = world.ago(minutes, () => customerOrders(world, {businessId: 1001}));
      // The newest 150 orders stay unaccepted, the next 150 are only accepted, 100 more have a
      // driver, and the oldest 200 are delivered.
      if (minutes > 150) {
        world.ago(minutes - 1, () => accept(world, id, 'สมชาย'));
      }
      if (minutes > 300) {
        world.ago(minutes - 10, () => readyToPickUp(world, id));
        world.ago(minutes - 11, () => driverIsFound(world, id));
      }
      // The order of 500 minutes ago is picked up 485 and delivered 465 minutes ago.
      if (minutes > 400) {
        world.ago(minutes - 15, () => driverPicksUp(world, id));
        world.ago(minutes - 35, () => driverDelivers(world, id));
      }
    }
  },
};

export default situation;
