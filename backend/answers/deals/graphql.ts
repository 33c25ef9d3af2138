import {type Coupon, codeFor, couponStates, couponsOf, redeemCoupon} from '../../world/deals';
import {findBusiness} from '../../world/orders';
import type {World} from '../../world/world';
import {businessFor} from '../access';
import {type PageInput, pageOf} from '../page';
import type {Context, GraphqlAnswers} from '../types';

interface In<T> {
  in: T;
}

// A coupon is a deal that a customer has bought. The world has prices in satang, and the app gets them in baht.

/** Request for coupons. */
interface CouponQuery {
  businessIds?: string[];
  states?: number[];
  /** As YYYY-MM-DD. */
  startDate: string;
  endDate: string;
  page?: PageInput;
}

const GP = 10;
const VAT = 7;

/** Parts of a coupon's price. In satang, so that their sum is exactly the price. */
function shares({price}: Coupon) {
  const gp = Math.round((price * GP) / 100);
  const vat = Math.round((gp * VAT) / 100);
  return {price, gp, vat, revenue: price - gp - vat};
}

const baht = (satang: number) => satang / 100;
const rates = {gpPercent: GP, vatPercent: VAT};

/** Returns a coupon as the app reads it. */
function couponRecord(world: World, coupon: Coupon) {
  const {price, gp, vat, revenue} = shares(coupon);
  const {name, branch} = findBusiness(world, coupon.businessId).businessInformation;
  // Time of the last change, if it led to this state.
  const timeOf = (state: number) => (coupon.state === state ? coupon.stateTime : null);
  return {
    businessId: coupon.businessId,
    businessName: name.primary,
    businessBranch: branch.primary,
    orderId: coupon.orderId,
    dealTitle: coupon.title,
    couponId: coupon.id,
    paymentMethod: 'CREDIT_CARD',
    orderState: coupon.state,
    creationTime: coupon.boughtTime,
    price: baht(price),
    dealId: coupon.dealId,
    code: coupon.code ?? null,
    redemptionTime: timeOf(couponStates.REDEMPTION),
    expirationTime: timeOf(couponStates.EXPIRE),
    refundTime: timeOf(couponStates.CANCEL),
    displayTime: coupon.stateTime,
    ...rates,
    gpPrice: baht(gp),
    gpVat: baht(vat),
    merchandisePrice: null,
    merchandiseVat: null,
    revenue: baht(revenue),
    voucherPartnerCode: null,
  };
}

/** As YYYY-MM-DD, the Swedish format. */
const dayOf = (time: number) => new Date(time).toLocaleDateString('sv');

/** Returns the coupons of these shops whose state has changed in this range of days. */
const couponsFor = (context: Context, {businessIds = [], startDate, endDate}: CouponQuery) =>
  couponsOf(
    context.world,
    businessIds.map(id => businessFor(context, id, 'DEAL_DEAL').id),
  ).filter(({stateTime}) => dayOf(stateTime) >= startDate && dayOf(stateTime) <= endDate);

const sum = (coupons: Coupon[]) => {
  const total = (part: keyof ReturnType<typeof shares>) =>
    baht(coupons.reduce((all, coupon) => all + shares(coupon)[part], 0));
  return {
    numberOfCoupons: coupons.length,
    price: total('price'),
    revenue: total('revenue'),
    gpPrice: total('gp'),
    gpVat: total('vat'),
  };
};

/** Sums up the coupons in one state, and lists the sums for each deal. */
function statistic(all: Coupon[], state: number) {
  const coupons = all.filter(coupon => coupon.state === state);
  const titles = [...new Set(coupons.map(({title}) => title))];
  return {
    state,
    ...sum(coupons),
    coupons: titles.map(title => ({title, ...rates, ...sum(coupons.filter(coupon => coupon.title === title))})),
  };
}

const answers: GraphqlAnswers = {
  My: {
    dealHistory: (_: unknown, {in: sent}: In<CouponQuery>, context: Context) => {
      const coupons = couponsFor(context, sent).filter(({state}) => sent.states?.includes(state));
      const {data, nextPage} = pageOf(coupons, sent.page, 10);
      return {deals: data.map(coupon => couponRecord(context.world, coupon)), nextPage};
    },
    dealStatistic: (_: unknown, {in: sent}: In<CouponQuery>, context: Context) => {
      const coupons = couponsFor(context, sent);
      const {CANCEL, PAID, REDEMPTION, EXPIRE} = couponStates;
      return {
        redemption: statistic(coupons, REDEMPTION),
        paid: statistic(coupons, PAID),
        cancel: statistic(coupons, CANCEL),
        expire: statistic(coupons, EXPIRE),
      };
    },
    // `uri`: the text in the coupon's QR code.
    dealDetail: (_: unknown, {in: {businessId, uri}}: In<{businessId: string; uri: string}>, context: Context) => {
      const coupons = couponsOf(context.world, [businessFor(context, businessId, 'DEAL_REDEEM').id]);
      const coupon = coupons.find(candidate => codeFor(candidate) === uri);
      return coupon ? couponRecord(context.world, coupon) : null;
    },
  },

  Mutation: {
    dealRedeem: (
      _: unknown,
      {in: {businessId, couponId}}: In<{businessId: string; couponId: string}>,
      context: Context,
    ) =>
      couponRecord(
        context.world,
        redeemCoupon(context.world, businessFor(context, businessId, 'DEAL_REDEEM').id, couponId),
      ),
  },
};

export default answers;
