/*
 * Fills shop 1001 with four families of promotions: discounts on dishes, promotions at the
 * counter, sets on the delivery service and discounts on whole orders. Each family has its own
 * function, which takes its dates from `periods` and so spreads its promotions over running,
 * coming and past ones. Three of the functions share a pattern: a local `add` holds the defaults,
 * and each call names just what differs. The long runs of similar entries are there to make lists
 * that don't fit on a short page.
 */
import {makeBundle, makeCombo, suggestedBundles} from '../bundles';
import {names} from '../businesses';
import {menuFor} from '../menuChanges';
import {addDiscount} from '../menuDiscounts';
import {picture, pictureOf} from '../picture';
import {
  type CounterPromotion,
  type DeliveryPromotion,
  keepCounterPromotion,
  keepDeliveryPromotion,
  keepOrderDiscount,
  type OrderDiscount,
} from '../promotions';
import type {Situation, World} from '../world';

// Functions called `keep…` save a promotion.

const SHOP = 1001;
/**
 * Milliseconds, because it is added to timestamps.
 */
const DAY = 86_400_000;

/** Periods for each tab of the promotions list. `staying` has no end. */
function periods(now: number) {
  // Local midnight. Whole days are counted from here, and the `- 1` ends a period on the last
  // millisecond of a day. So `running` ends with the 19th day after today, and `over` ended with
  // the 11th day before today.
  const today = new Date(now).setHours(0, 0, 0, 0);
  return {
    running: {startDate: today - 10 * DAY, endDate: today + 20 * DAY - 1},
    staying: {startDate: today - 10 * DAY, endDate: null},
    coming: {startDate: today + 3 * DAY, endDate: today + 20 * DAY - 1},
    over: {startDate: today - 40 * DAY, endDate: today - 10 * DAY - 1},
  };
}

/**
 * Gives the first six dishes one discount each, in different states, then builds a bundle and a
 * combo from the first suggested pair.
 */
function discountMenuItems(world: World) {
  const menu = menuFor(world, SHOP);
  const {running, staying, coming, over} = periods(world.now());
  const terms = {discountType: 'AMOUNT', discountAmount: 10, quota: 0, limitPerOrder: 0, limitPerUser: 0} as const;
  // Only the type and the amount differ from `terms`; the quota and the limits are taken over.
  const percent = {...terms, discountType: 'PERCENTAGE', discountAmount: 15} as const;
  // Falls back to an empty id when the menu has fewer dishes than the calls below expect.
  const item = (index: number) => menu.items[index]?.id ?? '';

  addDiscount(world, menu, item(0), {...terms, ...staying, enable: true});
  addDiscount(world, menu, item(1), {...percent, ...running, enable: true, quota: 100, limitPerOrder: 2});
  // Set on the returned discount, after it was added.
  addDiscount(world, menu, item(2), {...percent, ...running, enable: true}).outOfStock = true;
  addDiscount(world, menu, item(3), {...terms, ...coming, enable: true});
  // Switched off by hand although its period is running, unlike the next one, which is switched on
  // but over.
  addDiscount(world, menu, item(4), {...terms, ...running, enable: false});
  addDiscount(world, menu, item(5), {...percent, ...over, enable: true});

  // Without a suggestion, or with fewer than two items in it, neither the bundle nor the combo is
  // made. The dish discounts above stay.
  const [bundle] = suggestedBundles(world, SHOP);
  const [dish, drink] = bundle?.items ?? [];
  if (bundle && dish && drink) {
    // The price is the plain sum of both parts; the discount is passed separately. The picture is
    // that of the dish, if it has one.
    const set = {restaurantId: SHOP, price: dish.price + drink.price, photoId: dish.image?.id};
    const title = `${dish.name.primary} + ${drink.name.primary}`;
    makeBundle(
      world,
      {...set, name: names(`[เซตสุดฮิต] ${title}`, '')},
      {...terms, ...staying, enable: true},
      bundle.bundleId,
    );
    makeCombo(
      world,
      {...set, name: names(`[คอมโบสดชื่น] ${title}`, '')},
      {...percent, ...staying, enable: true},
      'คอมโบสดชื่น',
    );
  }
}

/** Promotions at the shop's counter. */
const kinds = [
  {
    promotionType: 'OFFLINE',
    name: 'ลดท้ายบิลหน้าร้าน 10%',
    type: 'PER_BILL',
    discountType: 'PERCENTAGE',
    discountAmount: 10,
  },
  {promotionType: 'OFFLINE', name: 'เมนูแนะนำราคาเดียว', type: 'PER_MENU', discountType: 'REPLACE', discountAmount: 49},
  {promotionType: 'CRM', name: 'แลก 10 แต้ม รับน้ำเปล่า', type: 'MENU', discountType: 'EMPTY', point: 10},
  {
    promotionType: 'CRM',
    name: 'แลก 50 แต้ม ลด 30 บาท',
    type: 'BILL',
    discountType: 'AMOUNT',
    discountAmount: 30,
    point: 50,
  },
] satisfies Partial<CounterPromotion>[];

/**
 * Adds three promotions for each kind: one without an end, one running and one that is over. With
 * four kinds that makes twelve.
 */
function promoteAtTheCounter(world: World) {
  const {running, staying, over} = periods(world.now());
  const menuItemIds = (index: number) => [menuFor(world, SHOP).items[index]?.id ?? ''];
  for (const kind of kinds) {
    // The order of the spreads matters. The nulls come first, for kinds that have no amount or no
    // points; then the kind; then the call's own fields, which can replace defaults such as
    // `color`, `image` and `active`.
    const add = (
      fields: Pick<CounterPromotion, 'startDate' | 'endDate' | 'menuItemIds' | 'quota'> & Partial<CounterPromotion>,
    ) =>
      keepCounterPromotion(world, SHOP, {
        discountAmount: null,
        point: null,
        ...kind,
        id: world.nextId(),
        description: '',
        color: '4AA9B9ff',
        image: null,
        active: true,
        ...fields,
      });
    add({...staying, color: 'F45E28ff', menuItemIds: menuItemIds(0), quota: {limit: 0, used: 0}});
    // The `OFFLINE` kinds are switched off here in the middle of their period, while the `CRM`
    // kinds stay active.
    add({
      ...running,
      description: 'เฉพาะวันธรรมดา',
      image: pictureOf('P1', picture('🍛')),
      active: kind.promotionType === 'CRM',
      menuItemIds: menuItemIds(1),
      quota: {limit: 50, used: 12},
    });
    add({...over, menuItemIds: menuItemIds(2), quota: {limit: 100, used: 24}});
  }
}

/**
 * Ids start with that of the promotion, so they differ between promotions: promotion 57 gets
 * option 570 with choices 571 and 572. The customer must pick exactly one drink, and one of the
 * two is sold out.
 */
const drinks = (promotionId: number): DeliveryPromotion['options'] => [
  {
    id: `${promotionId}0`,
    name: names('เครื่องดื่ม', 'Drink'),
    type: 'RADIO',
    min: 1,
    max: 1,
    choices: [
      {id: `${promotionId}1`, name: names('ชาไทยเย็น', 'Thai iced tea'), additionalPrice: 10, outOfStock: false},
      {id: `${promotionId}2`, name: names('น้ำเปล่า', 'Water'), additionalPrice: 0, outOfStock: true},
    ],
  },
];

function promoteOnTheDeliveryService(world: World) {
  const {running, coming, over} = periods(world.now());
  const add = (title: string, changes: Partial<DeliveryPromotion>) => {
    // Taken before the object is built, because the ids of the drinks need it too.
    const id = world.nextId();
    return keepDeliveryPromotion(world, SHOP, {
      ...running,
      id,
      title,
      createdBy: 'OMX',
      creationTime: world.now(),
      detail: 'เสิร์ฟพร้อมน้ำซุป',
      photo: {largeUrl: picture('🍛'), smallUrl: picture('🍛')},
      fullPrice: 120,
      unitPrice: 99,
      quota: 0,
      claim: 0,
      limitPerUser: 0,
      published: true,
      outOfStock: false,
      options: drinks(id),
      ...changes,
    });
  };
  // Full prices go from 101 to 122, so each stays above the unit price of 99.
  for (let number = 1; number <= 22; number++) {
    add(`ชุดสุดคุ้ม ${number}`, {fullPrice: 100 + number});
  }
  add('ชุดครอบครัว', {outOfStock: true, quota: 100, claim: 42, limitPerUser: 2});
  add('ส่วนลดจาก Roamly', {createdBy: 'ROAMLY'});
  add('ชุดจาก Kelvra', {createdBy: 'KELVRA', photo: null, options: []});
  // A period is passed as the changes themselves: its two dates replace those of `running`.
  add('ชุดปีใหม่', coming);
  add('ชุดสงกรานต์', over);
  add('ชุดที่พักไว้', {published: false});
}

function discountOrders(world: World) {
  const {running, staying, coming, over} = periods(world.now());
  // Runs for the current period and is switched on, unless the changes say otherwise. The minimum
  // also goes into both titles, so it can't differ from them.
  const add = (minimumAmount: number, changes: Partial<OrderDiscount>) =>
    keepOrderDiscount(world, SHOP, {
      ...running,
      id: world.nextId(),
      title: {th: `ซื้อครบ ฿${minimumAmount} มีส่วนลด`, en: `A discount from ฿${minimumAmount}`},
      discountType: 'FIXED_DISCOUNT',
      minimumAmount,
      discount: 30,
      percentageAmount: 0,
      maxDiscount: 0,
      quota: {maxQuota: 0, maxDailyQuota: 0, maxUserQuota: 0, usedQuota: 0},
      daysOfWeek: [],
      timePeriods: [],
      isOn: true,
      paidBy: 'RESTAURANT',
      ...changes,
    });
  add(100, staying);
  add(300, {quota: {maxQuota: 50, maxDailyQuota: 10, maxUserQuota: 2, usedQuota: 12}});
  // Sets the fixed discount to 0, since the default of 30 would otherwise stay beside the
  // percentage.
  add(300, {discountType: 'RATIO_DISCOUNT', discount: 0, percentageAmount: 10, maxDiscount: 50});
  add(500, {daysOfWeek: ['SAT', 'SUN'], timePeriods: [{begin: '10:00:00', end: '14:00:00'}]});
  add(1500, {discount: 200, paidBy: 'ROAMLY'});
  add(200, coming);
  add(250, over);
  // Minimums from 110 to 540, all switched off. Together with the seven above, that makes 51
  // discounts.
  for (let number = 1; number <= 44; number++) {
    add(100 + 10 * number, {isOn: false});
  }
}

const situation: Situation = {
  title: 'Promotions of every kind and status, some of them in long lists',
  remoteValues: {
    minimumPurchasePromotionConfig: {
      enable: true,
      minFixedMinimumAmount: 100,
      minPercentageMinimumAmount: 0,
      highestDiscountFixedLimit: 60,
      highestDiscountPercentageLimit: 60,
      userQuotaChoices: [1, 2, 5, 10, 20],
      limitPromotion: 20,
      tooltipPercentageEnable: 50,
    },
  },
  arrange(world) {
    discountMenuItems(world);
    promoteAtTheCounter(world);
    promoteOnTheDeliveryService(world);
    discountOrders(world);
  },
};

export default situation;
