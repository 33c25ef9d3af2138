/*
 * Gives each existing branch of the chain a new order, an accepted one and a pick-up that is
 * ready. It then closes the last of these branches for an hour and adds the quiet branches, which
 * get a menu but no orders. The existing branches are collected first, so the added ones stay out
 * of the order loop.
 */
import {makeBranch} from '../businesses';
import {makeMenu} from '../menus';
import {accept, customerOrders, readyToPickUp} from '../orders';
import type {Situation} from '../world';

const quietBranches: [thai: string, english: string][] = [
  ['สาขาพระราม 9', 'Rama 9'],
  ['สาขาทองหล่อ', 'Thong Lo'],
  ['สาขารังสิต', 'Rangsit'],
  ['สาขานนทบุรี', 'Nonthaburi'],
  ['สาขาขอนแก่น', 'Khon Kaen'],
  ['สาขาหาดใหญ่', 'Hat Yai'],
  ['สาขาภูเก็ต', 'Phuket'],
];

const situation: Situation = {
  title: 'A chain at work: five branches with orders, one of them closed, and seven quiet ones',
  remoteValues: {campaignDeeplinksEnabled: true},
  arrange(world) {
    // Ids between 2000 and 3000 belong to the chain. `filter` makes a new array, so the later
    // `push` doesn't change it.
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
    for (const [index, branch] of quietBranches.entries()) {
      // Ids run from 2006 to 2012. They must not meet those of existing branches, because menus
      // are stored by business id.
      const business = makeBranch(2006 + index, branch);
      world.businesses.push(business);
      world.menus.set(business.id, makeMenu(business.id, business.card));
    }
  },
};

export default situation;
