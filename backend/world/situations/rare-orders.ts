/*
 * Places one order for each rare case, mostly in shop 1001. The helpers at the top turn an order
 * into the fields that are special about it, and `place` hands such a helper to the new order as
 * its `rarities`. They read the order's current state, such as its price, status or payment, so
 * their result can change as the order moves on. What can't be expressed in this way is set on the
 * order itself after a step. Steps run at fixed times: placed 30 minutes ago, accepted 25 minutes
 * ago, and so on.
 */
import {names} from '../businesses';
import {
  accept,
  cancelByOwner,
  customerOrders,
  driverDelivers,
  driverIsFound,
  driverPicksUp,
  foodPrice,
  kitchensAreReady,
  type NewOrder,
  type Order,
  type PromotionEntry,
  platformCancels,
  readyToPickUp,
  subtotal,
  total,
} from '../orders';
import {picture} from '../picture';
import {keepDeliveryPromotion} from '../promotions';
import type {Situation, World} from '../world';

// Functions that take an order return its `rarities`: rare fields that replace those of its normal record.

const inBothLanguages = (th: string, en: string) => ({th, en});

/**
 * A fixed discount: factor, maximum and actual amount are the same number. `coupon('GOODS', 20)`
 * has the code GOODS20 and needs food for at least 100.
 */
const coupon = (category: 'GOODS' | 'DELIVERY', discount: number) => ({
  type: 'FIXED',
  factor: discount,
  sourceOfFund: 'RESTAURANT',
  code: `${category}${discount}`,
  title:
    category === 'GOODS'
      ? inBothLanguages('ส่วนลดค่าอาหาร', 'Food discount')
      : inBothLanguages('ส่วนลดค่าส่ง', 'Delivery discount'),
  minimumPurchase: 100,
  maximumDiscount: discount,
  discountPosition: 'SUBTOTAL',
  cashAdvancement: null,
  subsidies: [{type: 'RESTAURANT', amount: discount, subsidyAmount: discount}],
  firstTimePlaceIdOrder: false,
  category,
  applied: true,
  discountAmount: discount,
});

/** For an order with these coupons. */
const couponOf =
  (...coupons: ReturnType<typeof coupon>[]) =>
  (order: Order) => {
    // An edit of the order can make it too cheap for a coupon.
    const held = coupons.filter(({minimumPurchase}) => foodPrice(order) >= minimumPurchase);
    // An empty list is still returned, so the record says that there are no coupons. The discount
    // fields are left out and keep their normal values.
    if (held.length === 0) {
      return {coupons: held};
    }
    const sum = (some: typeof coupons) => some.reduce((all, {discountAmount}) => all + discountAmount, 0);
    // Only the food coupon lowers the price. With GOODS 20 and DELIVERY 15, `couponDiscount` is 35
    // and `restaurantDiscount` is 20, so a total of 150 becomes 130.
    const restaurantDiscount = sum(held.filter(({category}) => category === 'GOODS'));
    return {
      coupons: held,
      couponApplied: true,
      couponDiscount: sum(held),
      restaurantDiscount,
      totalPrice: total(order) - restaurantDiscount,
    };
  };

/** Adds a promotion of the delivery service, and returns its dish for an order. */
function sellSet(world: World): PromotionEntry {
  // The position decides the id, the surcharge and the stock: 11 costs nothing extra, 12 costs 5,
  // and 13 costs 10 and is sold out.
  const drinks = ['ชาเย็น', 'น้ำมะนาว', 'โอเลี้ยง'];
  const drink = {id: '1', name: 'เครื่องดื่ม'};
  const set = {name: 'ชุดคู่หู', unitPrice: 99, fullPrice: 120};
  keepDeliveryPromotion(world, 1001, {
    id: 72,
    createdBy: 'ROAMLY',
    creationTime: world.now(),
    startDate: world.now() - 86_400_000,
    endDate: null,
    title: set.name,
    detail: 'เสิร์ฟพร้อมเครื่องดื่ม',
    photo: {largeUrl: picture('🍛'), smallUrl: picture('🍛')},
    fullPrice: set.fullPrice,
    unitPrice: set.unitPrice,
    quota: 0,
    claim: 0,
    limitPerUser: 0,
    published: true,
    outOfStock: false,
    options: [
      {
        id: drink.id,
        name: names(drink.name, 'Drink'),
        type: 'RADIO',
        min: 1,
        max: 1,
        choices: drinks.map((name, index) => ({
          id: `1${index + 1}`,
          name: names(name, name),
          additionalPrice: index * 5,
          outOfStock: index === 2,
        })),
      },
    ],
  });
  // What the customer ordered from the promotion saved above. Its promotion id, option id and
  // choice 11 must stay the same as there.
  return {
    promotionId: 72,
    name: set.name,
    quantity: 1,
    reservedQuotaQuantity: 2,
    unitPrice: set.unitPrice,
    originalPrice: set.fullPrice,
    hasOption: true,
    options: [{...drink, values: [{id: '11', name: 'ชาเย็น', additionalPrice: 0}]}],
    usageId: 'U72',
    minimumPurchase: 40,
  };
}

/**
 * Used for the check, the record and both titles, so these can't drift apart.
 */
const PROMOTION_MINIMUM = 140;

/**
 * Food for exactly 140 already earns the discount: a total of 140 becomes 110. Below that, the
 * empty list says that no promotion applies.
 */
const promotion = (order: Order) =>
  foodPrice(order) < PROMOTION_MINIMUM
    ? {minimumPurchasePromotions: []}
    : {
        isPromotionApplied: true,
        restaurantDiscount: 30,
        restaurantPromotionDiscount: 30,
        totalPrice: total(order) - 30,
        minimumPurchasePromotions: [
          {
            promotionId: 71,
            title: 'ลด 30 บาท',
            type: 'FIXED_DISCOUNT',
            applied: true,
            info: {discount: 30, minimumAmount: PROMOTION_MINIMUM, discountPercentage: null},
            subsidies: [{type: 'RESTAURANT', amount: 30}],
            displayTitle: inBothLanguages(
              `ลด 30 บาท เมื่อสั่งครบ ${PROMOTION_MINIMUM} บาท`,
              `฿30 off from ฿${PROMOTION_MINIMUM}`,
            ),
          },
        ],
      };

/** The government pays a part of the price. The customer confirms this by paying, then the restaurant confirms it. */
const campaign =
  (campaignType: 'KLK' | 'YCYD', {isConfirmed = false} = {}) =>
  (order: Order) => ({
    payment: {method: 'GOVERNMENT_WALLET', epayment: true},
    paymentMethodRevenueReceived: names('ถุงเงิน', 'Tung Ngern'),
    governmentCampaign: {
      campaignType,
      refId: `REF-${order.id}`,
      transactionRefId: `TX-${order.id}`,
      customerConfirmTime: order.paid ? order.placedTime + 1000 : 0,
      restaurantConfirmTime: isConfirmed ? order.placedTime + 2000 : 0,
      cancellationTime: order.cancelledTime ?? 0,
      orderConfirmTime: order.acceptedTime ?? 0,
    },
  });

/** The government's part and the platform's (the coupon) reach the restaurant in separate payments. */
const campaignWithCoupon = (order: Order) => ({
  ...campaign('KLK', {isConfirmed: true})(order),
  ...couponOf({...coupon('GOODS', 20), subsidies: [{type: 'ROAMLY', amount: 20, subsidyAmount: 20}]})(order),
  restaurantDiscount: 0,
  revenueAmount: total(order),
  epaymentRevenueAmount: 20,
});

/**
 * Rarities replace a field as a whole, so all options are listed here, and `changes` replaces
 * single ones.
 */
const withOptions = (order: Order, changes: object) => ({
  options: {
    halfHalfEnabled: false,
    autoAcceptType: order.autoAcceptType,
    customerPreferredLang: 'TH',
    isFirstTimePlaceOrderRestaurant: order.customer.isNew,
    ...changes,
  },
});

/**
 * Adds a service charge of 10% and then VAT of 7% on food and charge together. For food of 100,
 * the charge is 10, the VAT 7.70 and the total 117.70. `subTotalWithVAT` leaves the charge out and
 * is 107. The amounts aren't rounded.
 */
const withTaxes = (order: Order) => {
  const food = subtotal(order.entries);
  const [serviceChargeAmount, vatAmount] = [food * 0.1, food * 1.1 * 0.07];
  return {
    vatType: 'EXCLUSIVE',
    vatPercentage: 0.07,
    vatAmount,
    serviceChargePercentage: 0.1,
    serviceChargeAmount,
    subTotalWithVAT: food * 1.07,
    totalPrice: food + serviceChargeAmount + vatAmount,
  };
};

/**
 * The price already contains the VAT, so the total stays and only the share is worked out: 7 out
 * of 107.
 */
const withVatIncluded = (order: Order) => ({vatPercentage: 0.07, vatAmount: (total(order) * 7) / 107});

const foreigner = (order: Order) => ({
  appPlatform: 'MINI_PROGRAM',
  ...withOptions(order, {customerPreferredLang: 'EN'}),
});

/**
 * Says that this is a first order, whatever `customer.isNew` holds, because the changes come last
 * in `withOptions`.
 */
const advertised = (order: Order) => ({
  isAdOrder: true,
  adsInfo: {adId: 'AD-1'},
  deliveryMode: 'NO_RUSH',
  ...withOptions(order, {isFirstTimePlaceOrderRestaurant: true}),
});

/**
 * Claims the full total. The time of the claim is that of the order's last update.
 */
const claimed = (order: Order) => ({
  claimed: true,
  claimedDetail: {amount: total(order), reason: 'อาหารหกเสียหาย', requestedTime: order.updatedTime},
});

/**
 * Confirmed 30 seconds after the order was placed.
 */
const slip = (order: Order) => ({
  bankTransferConfirmTime: order.placedTime + 30_000,
  bankTransfer: {
    confirmTime: order.placedTime + 30_000,
    slipPath: `slips/${order.id}`,
    temporarySlipImageURL: picture('🧾', '#ffffff'),
  },
});

/**
 * The null must follow the spread, or the time from `slip` would replace it. Only the outer time
 * is cleared.
 */
const uncheckedSlip = (order: Order) => ({...slip(order), bankTransferConfirmTime: null});

const voucher = () => ({
  voucherPartnerCode: {code: 'PARTNER-2468', qrCodeUrl: picture('▦', '#ffffff'), policyText: 'ใช้ได้ครั้งเดียว'},
});

/** For an order that three restaurants cook together. The app shows the progress as "(1/3)". */
const inParts = (orderStatus: string) => (order: Order) =>
  order.status === 'IN_PROGRESS' ? {orderStatus, pendingOrders: 1, totalOrders: 3} : {};

/** The food is ready, but no rider has taken the order yet. */
const withoutRider = (order: Order) => (order.status === 'FINDING_DRIVER' ? {orderStatus: 'READY_TO_PICK_UP'} : {});

const situation: Situation = {
  title: 'Rare orders: coupons, campaigns, taxes, claims … one of each, named in the note of its first dish',
  arrange(world: World) {
    // A customer places an order. `memo`: the note of its first dish.
    const place = (memo: string, rarities: Order['rarities'], order: Partial<NewOrder> = {}) =>
      world.ago(30, () => customerOrders(world, {businessId: 1001, payment: 'CASH', memo, rarities, ...order}));
    // Staff accept it five minutes later.
    const take = (order: Order) => world.ago(25, () => accept(world, order.id, 'สมชาย'));
    // Takes the order all the way to its delivery 5 minutes ago, one step every five minutes, and
    // returns it.
    const finish = (order: Order) => {
      take(order);
      world.ago(20, () => readyToPickUp(world, order.id));
      world.ago(15, () => driverIsFound(world, order.id));
      world.ago(10, () => driverPicksUp(world, order.id));
      world.ago(5, () => driverDelivers(world, order.id));
      return order;
    };

    take(place('Food coupon', couponOf(coupon('GOODS', 20))));
    take(place('Food and delivery coupon', couponOf(coupon('DELIVERY', 15), coupon('GOODS', 20))));
    take(
      place('Coupon in its old form', order => ({
        coupon: coupon('GOODS', 20),
        couponApplied: true,
        couponDiscount: 20,
        restaurantDiscount: 20,
        totalPrice: total(order) - 20,
      })),
    );
    // Called once, so the promotion is saved once, and both orders below share its dish.
    const promotionItems = [sellSet(world)];
    take(place('Promotion with its own dish', promotion, {promotionItems}));
    // Both helpers set the discount and the price, and the later spread would win with 30 alone.
    // So the sum of 20 and 30 is written out: a total of 150 becomes 100.
    const couponAndPromotion = (order: Order) => ({
      ...couponOf(coupon('GOODS', 20))(order),
      ...promotion(order),
      restaurantDiscount: 50,
      totalPrice: total(order) - 50,
    });
    take(place('Coupon and promotion', couponAndPromotion, {promotionItems}));

    // Marks the order as paid, which gives the campaign a time for the customer's confirmation. It
    // returns the order, so it fits between `place` and `take`; where it is left out, that time
    // stays 0.
    const pay = (order: Order) => {
      order.paid = true;
      return order;
    };
    pay(place('Campaign, customer confirmed', campaign('KLK')));
    place('Campaign, customer not yet', campaign('YCYD'));
    take(place('Campaign, accepted before the customer confirmed', campaign('KLK')));
    take(pay(place('Campaign, restaurant not yet', campaign('YCYD'))));
    take(pay(place('Campaign, confirmed by both', campaign('KLK', {isConfirmed: true}))));
    take(pay(place('Campaign and coupon', campaignWithCoupon)));
    // Never paid, so the customer's confirmation stays 0. Once the order is cancelled, the
    // campaign also gets its cancellation time.
    const failed = take(place('Campaign, cancelled for want of a payment', campaign('KLK')));
    world.ago(20, () => platformCancels(world, failed.id));
    // Not accepted, so it stays a new order.
    place('Half-half', order => withOptions(order, {halfHalfEnabled: true}));

    take(place('VAT and service charge on top', withTaxes));
    take(place('Customer from abroad', foreigner));
    take(place('Through an advertisement, no hurry, first order here', advertised));
    take(place('In a hurry', () => ({deliveryMode: 'RUSH'})));
    take(place('From the point of sale', () => ({restaurantType: 'POS'})));
    take(place('Partner voucher', voucher));
    take(place('Paid by bank transfer, with slip', slip, {customerType: 'SELF_DELIVERY', payment: 'BANK_TRANSFER'}));

    // The extras are set on the order that `accept` returns and replace its list. Just one of
    // them, the box, costs something; another carries a remark.
    const wishes = take(place('No cutlery, sauces with a remark, and a free text', undefined));
    wishes.extras = [
      {name: 'ไม่รับช้อนส้อมพลาสติก', price: 0},
      {name: 'รับเครื่องปรุง', price: 0, note: 'น้ำปลาเยอะ ๆ'},
      {name: 'ค่ากล่อง', price: 5},
    ];
    take(place('Edit that the customer still pays for', undefined, {payment: 'CREDIT_CARD'})).unpaidEdit = 'WAITING';
    take(place('Edit whose payment failed', undefined, {payment: 'CREDIT_CARD'})).unpaidEdit = 'FAILED';
    // The limit is 10 minutes after the order was placed. It was placed 30 minutes ago, so the
    // limit passed 20 minutes ago.
    take(place('Too late to mark it ready', order => ({orderReadyToPickUpUntilTime: order.placedTime + 600_000})));

    finish(place('Delivered, then claimed', claimed));
    // The claim is part of the order from the start, so it needs no step of its own after the
    // cancellation.
    const cancelled = take(place('Cancelled by the platform, then claimed', claimed));
    world.ago(4, () => platformCancels(world, cancelled.id));

    const unexplained = take(place('Cancelled without a reason while the rider was on the way', undefined));
    // The rider is found before the cancellation, so the order is cancelled with a rider on the
    // way.
    world.ago(20, () => driverIsFound(world, unexplained.id));
    // Cleared after the cancellation, on the order that it returns.
    world.ago(4, () => platformCancels(world, unexplained.id)).reject = null;

    const disputed = take(place('Cancelled by support, who says that the shop was closed', undefined));
    world.ago(20, () => driverIsFound(world, disputed.id));
    // Replaces the reason as a whole, with a text in the words of support.
    world.ago(4, () => platformCancels(world, disputed.id)).reject = {reason: 'OTHER', description: 'ร้านปิด'};

    const kitchen = {businessId: 4001, payment: 'ROAMLY_WALLET'};
    place('From two kitchens', undefined, kitchen);
    take(place('From two kitchens, accepted', undefined, kitchen));
    // Accepted 25 minutes ago, cooked at 22 and marked ready at 20, with no driver after that. The
    // special status shows only while the order is in `FINDING_DRIVER`.
    const waiting = take(place('From two kitchens, and no rider in sight', withoutRider, kitchen));
    world.ago(22, () => kitchensAreReady(world, waiting.id));
    world.ago(20, () => readyToPickUp(world, waiting.id));

    take(place('VAT within the price', withVatIncluded));
    take(place('Slip that nobody has checked yet', uncheckedSlip, {payment: 'BANK_TRANSFER'}));
    // Set on the accepted order, as no step here leads to this state.
    take(place('Card that can be charged anew only later', undefined, {payment: 'CREDIT_CARD'})).isEditClosed = true;
    take(place('Paid in a way that allows no edits', undefined, {payment: 'WECHAT_PAY'}));
    take(place('Through an app for travellers', () => ({appPlatform: 'MINI_PROGRAM'})));
    // The note stands on the first dish, so its translation goes there too. An order without
    // entries is left alone.
    const [dishWithRemark] = take(place('No peanuts, please', undefined)).entries;
    if (dishWithRemark) dishWithRemark.translatedMemo = 'ไม่ใส่ถั่วลิสง';
    const unhurried = take(place('Ready, and its rider takes his time', () => ({deliveryMode: 'NO_RUSH'})));
    world.ago(20, () => readyToPickUp(world, unhurried.id));
    // The rider is found five minutes after the food was ready, and no pick-up follows.
    world.ago(15, () => driverIsFound(world, unhurried.id));
    // Staff accept the order first and cancel it five minutes later.
    const givenUp = take(place('Half-half, cancelled', order => withOptions(order, {halfHalfEnabled: true})));
    world.ago(20, () => cancelByOwner(world, givenUp.id, 'CANNOT_SCANNED', ''));
    // One pick-up order for each status. The special status shows only while the order is in
    // `IN_PROGRESS`; otherwise the normal record stays.
    for (const status of ['PENDING_ACCEPT', 'PENDING_DELIVERY', 'PENDING_PICK_UP']) {
      take(place(`In three parts: ${status}`, inParts(status), {customerType: 'PICKUP'}));
    }
    take(place('Paid from a bank account, which can not be charged again', undefined, {payment: 'MOBILE_BANKING'}));
  },
};

export default situation;
