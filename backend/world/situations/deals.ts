/*
 * Sells coupons for three shops and moves them on to a final state, some redeemed, one cancelled
 * and one expired.
 */
import {buyCoupon, couponStates, move, redeemCoupon} from '../deals';
import type {Situation, World} from '../world';

/**
 * Minutes, the unit that `world.ago` takes.
 */
const DAY = 24 * 60;

/** Adds coupons in every state. The redeemed ones fill more than a page. */
function sellDeals(world: World, businessId: number) {
  for (let number = 0; number < 24; number++) {
    // Bought and redeemed at the same moment, 100 minutes apart: from now back to 2300 minutes
    // ago.
    world.ago(number * 100, () => redeemCoupon(world, businessId, buyCoupon(world, businessId, number).id));
  }
  for (const state of [couponStates.CANCEL, couponStates.EXPIRE]) {
    world.ago(DAY, () => move(world, buyCoupon(world, businessId), state));
  }
}

const situation: Situation = {
  title: "Deals: coupons in every state; the backend's page sells more, and tells what their codes say",
  remoteValues: {isVisibleDealQRCode: true},
  arrange(world) {
    for (const id of [1001, 2001, 2002]) sellDeals(world, id);
  },
};

export default situation;
