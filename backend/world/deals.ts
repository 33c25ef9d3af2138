import {Refusal} from '../answers/types';
import {findBusiness} from './orders';
import {shelf, type World} from './world';

/** The server's numbers for the states of a coupon. */
export const couponStates = {CANCEL: -7, PAID: 3, REDEMPTION: 4, EXPIRE: 5};

/** A deal that a customer has bought, to redeem at the shop. */
export interface Coupon {
  id: string;
  businessId: number;
  orderId: string;
  dealId: string;
  title: string;
  /** In satang. */
  price: number;
  state: number;
  boughtTime: number;
  stateTime: number;
  /** Shown to staff after they have redeemed the coupon. */
  code?: string;
}

/** The deals that customers can buy. Prices in satang. */
const dealsOnSale = [
  {dealId: '71', title: 'บุฟเฟต์มื้อเที่ยง 1 ท่าน', price: 199_00},
  {dealId: '72', title: 'ก๋วยเตี๋ยวเรือ 2 ชาม พร้อมน้ำเก๊กฮวยเย็น และขนมถ้วยสูตรโบราณของร้าน', price: 89_50},
];

/** `allCoupons(world)` returns the coupons of all shops. */
const allCoupons = shelf(() => [] as Coupon[]);

/** Sorted by the last change of state, the newest first. */
export const couponsOf = (world: World, businessIds: number[]) =>
  allCoupons(world)
    .filter(({businessId}) => businessIds.includes(businessId))
    .sort((a, b) => b.stateTime - a.stateTime);

/** `choice`: index in `dealsOnSale`. */
export function buyCoupon(world: World, businessId: number, choice = 0): Coupon {
  const deal = dealsOnSale[choice % dealsOnSale.length];
  if (!deal) throw new Refusal(404, 'No such deal');
  const id = world.nextId();
  const time = world.now();
  const coupon = {
    ...deal,
    id: String(id),
    orderId: `D${id}`,
    businessId: findBusiness(world, businessId).id,
    state: couponStates.PAID,
    boughtTime: time,
    stateTime: time,
  };
  allCoupons(world).push(coupon);
  return coupon;
}

/** Returns the text in the coupon's QR code. */
export const codeFor = ({id}: Coupon) => `https://deals.example/c/${id}`;

/** Ends a coupon: it is redeemed, cancelled or expired. */
export function move(world: World, coupon: Coupon, state: number): Coupon {
  if (coupon.state !== couponStates.PAID) throw new Refusal(409, 'The coupon can not be used any more');
  return Object.assign(coupon, {state, stateTime: world.now()});
}

export function redeemCoupon(world: World, businessId: number, couponId: string): Coupon {
  const coupon = couponsOf(world, [businessId]).find(({id}) => id === couponId);
  if (!coupon) throw new Refusal(404, `No coupon ${couponId}`);
  move(world, coupon, couponStates.REDEMPTION);
  return Object.assign(coupon, {code: `R${coupon.id}`});
}
