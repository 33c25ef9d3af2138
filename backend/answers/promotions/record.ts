/*
 * Turns stored promotions and partners into the records that the app receives, without changing
 * the stored objects. `discountRecord` is the base for menu discounts, and `itemDiscountRecord`
 * adds the GraphQL names on top of it. Delivery promotions and order discounts have their own
 * shapes. Statuses of menu discounts and delivery promotions are worked out from the clock at each
 * call, while that of an order discount follows its switch alone.
 */
import {
  type DiscountTerms,
  discountedPrice,
  discountStatus,
  itemOf,
  type MenuDiscount,
} from '../../world/menuDiscounts';
import type {Menu} from '../../world/menus';
import type {Partner} from '../../world/partners';
import {type DeliveryPromotion, deliveryTab, type OrderDiscount} from '../../world/promotions';

/** `discountPrice`: the reduced price. */
const prices = (originalPrice: number, terms: DiscountTerms) => ({
  originalPrice,
  discountPrice: discountedPrice(originalPrice, terms),
});

/** The discount of a menu item, as REST sends it. */
export function discountRecord(menu: Menu, discount: MenuDiscount) {
  // Takes out the fields that the app shouldn't get or gets under another name. Everything left in
  // `terms` is sent, so a field added to `MenuDiscount` reaches the app unless it is also taken
  // out here.
  const {itemId, isBundle: _isBundle, outOfStock: _outOfStock, limitPerOrder, limitPerUser, ...terms} = discount;
  // Throws if the item is gone, so a discount must not outlive its menu item.
  const item = itemOf(menu, itemId);
  // A discount without an end has no `endDate` in the JSON, which leaves out undefined, and has
  // `noExpired` instead. An item without a pick-up price uses its normal price for both channels.
  // A quota of 0 means no limit.
  return {
    ...terms,
    endDate: discount.endDate ?? undefined,
    noExpired: discount.endDate === null,
    promotionType: 'SMP',
    restaurantId: item.restaurantId,
    menuItemId: itemId,
    name: item.name.primary,
    description: item.description.primary,
    photo: item.image,
    delivery: prices(item.price, discount),
    selfPickup: prices(item.selfPickupPrice ?? item.price, discount),
    status: discountStatus(discount, Date.now()),
    unlimitedQuota: discount.quota === 0,
    limitedPerOrder: limitPerOrder,
    limitedPerUser: limitPerUser,
  };
}

/** The same discount for GraphQL, where some fields have other names. */
export function itemDiscountRecord(menu: Menu, discount: MenuDiscount | undefined) {
  if (!discount) {
    return null;
  }
  const record = discountRecord(menu, discount);
  // The order of the spreads matters, as later fields replace those of the record. With a quota of
  // 50 and 12 used, `availableQuota` is 38; with a quota of 0 it stays 0. A sold-out discount
  // still counts as active.
  return {
    ...record,
    // The prices for deliveries are also fields of the record itself.
    ...record.delivery,
    title: record.name,
    photoId: record.photo?.id ?? null,
    menuItemGlobalId: discount.itemId,
    refKey: '',
    itemRefKey: discount.itemId,
    limitPerOrder: discount.limitPerOrder,
    limitPerUser: discount.limitPerUser,
    availableQuota: discount.quota && discount.quota - discount.used,
    active: record.status === 'AVAILABLE' || record.status === 'OUT_OF_STOCK',
  };
}

/**
 * Rounds down, so 1999 becomes 1. Null stays null.
 */
const seconds = (time: number | null) => time && Math.floor(time / 1000);

/** Status of a delivery promotion, by its tab. */
const deliveryStatus = {ACTIVE: 'AVAILABLE', COMING_SOON: 'COMING_SOON', INACTIVE: 'UNAVAILABLE'} as const;

/**
 * For a full price of 100 and a unit price of 80, `discountPrice` is 20, whereas `prices` would
 * give 80. Being out of stock shows only on a promotion that is otherwise available: an upcoming
 * one stays COMING_SOON. `startDate` and `endDate` are sent in seconds, but `activeAfter` keeps
 * the stored unit.
 */
export function deliveryRecord(promotion: DeliveryPromotion) {
  const {fullPrice, unitPrice, options: _options, outOfStock, ...record} = promotion;
  const status = deliveryStatus[deliveryTab(promotion, Date.now())];
  // Here `discountPrice` is the size of the discount.
  const price = {fullPrice, unitPrice, discountPrice: fullPrice - unitPrice};
  const channel = {...price, salesChannelAvailable: true};
  return {
    ...record,
    ...price,
    startDate: seconds(promotion.startDate),
    endDate: seconds(promotion.endDate),
    promotionType: 'ROAMLY',
    status: status === 'AVAILABLE' && outOfStock ? 'OUT_OF_STOCK' : status,
    limitPerOrder: 0,
    activeAfter: promotion.startDate,
    information: null,
    delivery: channel,
    selfPickup: channel,
    offline: {...channel, salesChannelAvailable: false},
  };
}

/**
 * Groups the flat stored fields again, much as the app sends them. `isEditable` has to agree with
 * `ownOrderDiscount`, which refuses promotions paid by 'ROAMLY'.
 */
export const orderDiscountRecord = (promotion: OrderDiscount) => ({
  promotionId: promotion.id,
  title: promotion.title,
  promotionType: 'MINIMUM_PURCHASE_PROMOTION',
  status: promotion.isOn ? 'ACTIVE' : 'INACTIVE',
  info: {
    discountType: promotion.discountType,
    minimumAmount: promotion.minimumAmount,
    discount: promotion.discount,
    percentageAmount: promotion.percentageAmount,
    maxDiscount: promotion.maxDiscount,
  },
  quota: promotion.quota,
  date: {
    startDate: promotion.startDate,
    endDate: promotion.endDate,
    daysOfWeek: promotion.daysOfWeek,
    timePeriods: promotion.timePeriods,
  },
  subsidies: [{source: promotion.paidBy, amount: 100}],
  isNoExpired: promotion.endDate === null,
  isEditable: promotion.paidBy === 'RESTAURANT',
});

/** Thai names of the partners, for the names of combos. */
const thaiNames: Record<string, string> = {Sodchuen: 'สดชื่น', Nomdee: 'นมดี'};

/**
 * A partner without an entry in `thaiNames` appears under its own name in the Thai texts too.
 * `keywordMenuGroup.th` is more than a display text: new combos are created with it.
 */
export const comboRecord = ({name, bannerImage}: Partner) => {
  const thai = thaiNames[name] ?? name;
  return {
    partnerName: name,
    name: {th: `คอมโบกับ${thai}`, en: `Combo with ${name}`},
    description: {th: `ขายคู่กับ${thai} เพิ่มยอดต่อออเดอร์`, en: `Sell more with each order, together with ${name}`},
    keywordItem: {th: thai, en: name},
    keywordMenuItem: {th: `[คอมโบ${thai}]`, en: `[${name} combo]`},
    keywordMenuGroup: {th: `คอมโบ${thai}`, en: `${name} combos`},
    logoImage: bannerImage.smallUrl,
    popupImage: bannerImage.largeUrl,
    popupHeaderText: {th: `จับคู่กับ${thai}`, en: `Team up with ${name}`},
    popupBodyText: {th: 'เลือกเมนูของคุณ แล้วเลือกเครื่องดื่ม', en: 'Choose a dish of yours, then a drink.'},
    additionalMenuDescription: {th: `เสิร์ฟพร้อม${thai}`, en: `Served with ${name}`},
    enabled: true,
  };
};
