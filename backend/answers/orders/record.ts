/*
 * Turns a stored order into the record that the API returns, without changing the order.
 * `orderRecord` joins the results of `dishFields`, `priceFields` and `timeFields` with its own
 * fields and lets the order's `rarities` have the last word. Dishes go to one of two lists,
 * depending on whether they have options, and in cloud kitchen orders each also gets a restaurant
 * and that restaurant's status. The exported helpers give the preview of an edit the same dish
 * format and delivery fee.
 */
import {names} from '../../world/businesses';
import {
  type Entry,
  findBusiness,
  foodPrice,
  isCancelled,
  isElectronic,
  type Order,
  type OrderStatus,
  type PromotionEntry,
  total,
  unitPrice,
} from '../../world/orders';
import {picture} from '../../world/picture';
import type {World} from '../../world/world';

/**
 * Comes on top of `total`, which doesn't contain it.
 */
const DELIVERY_FEE = 25;
/** The restaurants that share a cloud kitchen. */
const KITCHENS = ['ครัวไทย', 'ครัวญี่ปุ่น'];

const isKitchenOrder = ({customerType}: Order) => customerType === 'CLOUD_KITCHEN';

/**
 * Cloud kitchen and self-delivery orders pay the fee too. `orderRecord` also takes a fee above 0
 * as the sign that the order has an address and a distance.
 */
export const deliveryFee = ({customerType}: Order) =>
  customerType === 'PICKUP' || customerType === 'DINE_IN' ? 0 : DELIVERY_FEE;

/**
 * `itemId` must be a number written as text: "42" gives 42 here and stays "42" in `menuItemGid`.
 * Two dishes at 60 have a unit price of 60 and a total of 120. The group fields stay null unless
 * `inItsKitchen` fills them.
 */
const entryRecord = (entry: Entry) => ({
  name: entry.name,
  quantity: entry.quantity,
  menuItemId: Number(entry.itemId),
  menuItemGid: entry.itemId,
  memo: entry.memo,
  memoOriginal: entry.memo,
  memoTranslated: entry.translatedMemo ?? '',
  unitPrice: unitPrice(entry),
  originalPrice: unitPrice(entry),
  totalPrice: unitPrice(entry) * entry.quantity,
  totalOriginalPrice: unitPrice(entry) * entry.quantity,
  selfMenuPromotionId: null,
  selfMenuPromotionGid: null,
  groupName: null,
  groupStatus: null,
});

function revenueChannel(order: Order) {
  // Tested first, so an electronic payment gets this label whatever `payment` says. What is
  // neither electronic nor a bank transfer counts as cash.
  if (isElectronic(order)) return names('โอนเข้าบัญชีร้าน', 'Paid to your bank account');
  return order.payment === 'BANK_TRANSFER' ? names('โอนเงิน', 'Bank transfer') : names('เงินสด', 'Cash');
}

/** Returns the dishes without options. `structured` returns the others. */
const plain = (entries: Entry[]) => entries.filter(({options}) => options.length === 0).map(entryRecord);

/**
 * Adds the options to the same record that `plain` makes. Each dish is in exactly one of the two
 * lists, in its original sequence, and the price of a choice is given under two names.
 */
const structured = (entries: Entry[]) =>
  entries
    .filter(({options}) => options.length > 0)
    .map(entry => ({
      ...entryRecord(entry),
      basePrice: entry.basePrice,
      options: entry.options.map(option => ({
        name: option.code,
        displayName: option.name,
        values: option.choices.map(({id, code, name, price}) => ({
          name: code,
          displayName: name,
          unitPrice: price,
          additionalPrice: price,
          gid: id,
        })),
      })),
    }));

export const entryLists = (entries: Entry[]) => ({items: plain(entries), structuredOrderItems: structured(entries)});

/**
 * The fixed fields come after the spread, so they win over fields of the same name in the item.
 * Three items at 40 instead of 50 give totals of 120 and 150.
 */
export const promotionLists = (items: PromotionEntry[]) =>
  items.map(item => ({
    ...item,
    memo: '',
    memoOriginal: '',
    memoTranslated: '',
    totalPrice: item.unitPrice * item.quantity,
    totalOriginalPrice: item.originalPrice * item.quantity,
    groupName: null,
    groupStatus: null,
  }));

/**
 * Built from the amount alone: 20 gives "฿20 off from ฿50". The minimum stands both in `info` and
 * in the two texts, which must agree.
 */
const promotion = (discount: number) => ({
  promotionId: 70,
  title: `ลด ${discount} บาท`,
  type: 'FIXED_DISCOUNT',
  applied: true,
  info: {discount, minimumAmount: 50, discountPercentage: null},
  subsidies: [{type: 'RESTAURANT', amount: discount}],
  displayTitle: {th: `ลด ${discount} บาท เมื่อสั่งครบ 50 บาท`, en: `฿${discount} off from ฿50`},
});

/**
 * Returns a function for `map` that gives dishes to the cloud kitchen's two restaurants in turn. Until both are ready,
 * the first one is a step ahead. `before`: number of dishes from another list, which come first.
 */
const inItsKitchen = ({status}: Order, before = 0) => {
  const statuses = kitchenStatuses(status);
  return <Item extends object>(item: Item, index: number) => {
    // `before` keeps the turns going across both lists. After three dishes with options, which go
    // to restaurants 0, 1 and 0, two plain dishes go to 1 and 0. Starting at 0 again would give
    // the first restaurant two dishes in a row.
    const kitchen = (before + index) % KITCHENS.length;
    return {...item, groupName: KITCHENS[kitchen] ?? null, groupStatus: statuses[kitchen] ?? null};
  };
};

/**
 * The pair follows the sequence of `KITCHENS`. While the order is new, the second restaurant has
 * no status yet. The default also covers orders that have ended, so a cancelled one shows both
 * restaurants as ready.
 */
function kitchenStatuses(status: OrderStatus): [first: string, second: string | null] {
  switch (status) {
    case 'CREATED':
      return ['PENDING_ACCEPT', null];
    case 'IN_PROGRESS':
      return ['PENDING_DELIVERY', 'PENDING_ACCEPT'];
    default:
      return ['READY_TO_CALL_ROAMLY', 'READY_TO_CALL_ROAMLY'];
  }
}

/**
 * Set empty fields to null: if a field is missing, the GraphQL response contains an invented value, such as 0 or a text
 * made from the field's name.
 */
export function orderRecord(world: World, order: Order) {
  const business = findBusiness(world, order.businessId);
  const {uiMode, branch} = business.businessInformation;
  const isKitchen = isKitchenOrder(order);
  // A cloud kitchen order shows up as a delivery with its own source, while `customerType` keeps
  // the stored value. `updatePending` compares with null, so an order without an unpaid edit needs
  // null there: undefined would count as pending. The spread of `rarities` has to stay last, or
  // the usual fields would replace the unusual ones.
  return {
    id: order.id,
    restaurantId: order.businessId,
    business: {id: order.businessId, branch},
    orderId: order.code,
    orderStatus: order.status,
    orderType: isKitchen ? 'DELIVERY' : order.customerType,
    customerType: order.customerType,
    orderSource: isKitchen ? 'CLOUD_KITCHEN' : 'APP',
    restaurantType: uiMode === 'MART' ? 'MART' : 'DPQ',
    deliveryMode: order.customerType === 'PICKUP' ? 'SELF_PICK_UP' : 'NORMAL',
    appPlatform: 'ROAMLY',
    qxQueueNo: null,
    customer: {id: order.customer.id, name: order.customer.name, phoneNumber: order.customer.phoneNumber},
    options: {
      halfHalfEnabled: false,
      autoAcceptType: order.autoAcceptType,
      customerPreferredLang: 'TH',
      isFirstTimePlaceOrderRestaurant: order.customer.isNew,
    },

    ...dishFields(order),
    ...priceFields(order),

    new: !order.isRead,
    read: order.isRead,
    updatePending: order.unpaidEdit !== null,
    tableLabel: order.tableLabel,
    // Until both restaurants are ready, one of them is a step behind.
    pendingOrders: isKitchen ? Number(order.status === 'CREATED' || order.status === 'IN_PROGRESS') : 0,
    totalOrders: isKitchen ? KITCHENS.length : 0,
    driver: order.driver && {...order.driver, profilePicture: picture('🛵', '#dff5e3')},
    distanceInMeters: deliveryFee(order) > 0 ? 2300 : null,
    deliveryInformation:
      deliveryFee(order) > 0
        ? {
            streetAddress: '12/3 ซอยสุขุมวิท 26',
            subDistrict: 'คลองตัน',
            district: 'คลองเตย',
            city: 'กรุงเทพมหานคร',
            province: 'กรุงเทพมหานคร',
            country: 'ไทย',
            zipCode: '10110',
            coordinate: {latitude: 13.7251, longitude: 100.5702},
          }
        : null,

    acceptedBy: order.acceptedBy,
    rejectReason: order.reject?.reason ?? null,
    rejectDescription: order.reject?.description ?? null,
    ...timeFields(order),
    // Unusual fields of this order replace those above.
    ...order.rarities?.(order),
  };
}

function dishFields(order: Order) {
  const isKitchen = isKitchenOrder(order);
  // Joins the first dishes with those added later, so the main lists show the whole order. The
  // "oldest" and "latest" lists below show the two parts separately, and the "oldest" ones stay
  // empty until something has been added.
  const {items, structuredOrderItems} = entryLists([...order.entries, ...order.addedEntries]);
  // Dishes with options take the first turns, so the plain ones have to start at their number.
  return {
    items: isKitchen ? items.map(inItsKitchen(order, structuredOrderItems.length)) : items,
    structuredOrderItems: isKitchen ? structuredOrderItems.map(inItsKitchen(order)) : structuredOrderItems,
    additionalItems: order.extras.map(({name, price, note}) => ({
      name,
      price,
      note: note ?? '',
      groupName: null,
      groupStatus: null,
    })),
    promotionItems: promotionLists(order.promotionItems),
    oldestItems: order.addedEntries.length > 0 ? plain(order.entries) : [],
    oldestStructuredOrderItems: order.addedEntries.length > 0 ? structured(order.entries) : [],
    latestAddedItems: plain(order.addedEntries),
    latestStructuredOrderItems: structured(order.addedEntries),
  };
}

function priceFields(order: Order) {
  const food = foodPrice(order);
  const sum = total(order);
  const epayment = isElectronic(order);
  // With a total of 180 and a delivery fee of 25, the customer pays 205, but the revenue stays
  // 180. Tax and service charge are 0, which is why both subtotals are equal. The state of an
  // unpaid edit goes before COMPLETED, even if the order itself is paid; other orders that aren't
  // both electronic and paid have no e-payment status.
  return {
    subtotalPrice: food,
    subTotalWithVAT: food,
    totalPrice: sum,
    customerTotalPrice: sum + deliveryFee(order),
    selfDeliveryDriverFee: order.customerType === 'SELF_DELIVERY' ? DELIVERY_FEE : 0,
    roundingAmount: 0,
    vatAmount: 0,
    vatPercentage: 0,
    vatType: 'INCLUSIVE',
    serviceChargeAmount: 0,
    serviceChargePercentage: 0,
    restaurantDiscount: order.discount,
    isPromotionApplied: order.discount > 0,
    restaurantPromotionDiscount: order.discount,
    minimumPurchasePromotions: order.discount > 0 ? [promotion(order.discount)] : [],
    coupon: null,
    coupons: [],
    couponApplied: false,
    couponDiscount: 0,
    cashCouponSettlementType: null,
    governmentCampaign: null,
    voucherPartnerCode: null,
    adsInfo: null,
    isAdOrder: false,
    payment: {method: order.payment, epayment},
    paid: order.paid,
    epaymentStatus: order.unpaidEdit ?? (epayment && order.paid ? 'COMPLETED' : null),
    revenueAmount: sum,
    epaymentRevenueAmount: epayment ? sum : 0,
    revenueRecognitionState: order.status === 'FINISH' ? 'CAPTURED' : 'NOT_CAPTURED',
    paymentMethodRevenueReceived: revenueChannel(order),
    bankTransfer: null,
    bankTransferConfirmTime: null,
    claimed: false,
    claimedDetail: null,
  };
}

/**
 * Revenue is dated by the end of the order, whether finished or cancelled, so a running order has
 * no such time. The time of reading is shown only for cancelled orders, even if another one has it
 * stored.
 */
const timeFields = (order: Order) => ({
  createdTime: order.placedTime,
  orderPlacedTime: order.placedTime,
  updatedTime: order.updatedTime,
  acceptedTime: order.acceptedTime,
  driverConfirmedTime: order.driverConfirmedTime,
  driverArrivedTime: order.driverArrivedTime,
  orderReadyToPickUpTime: order.readyTime,
  orderReadyToPickUpUntilTime: null,
  revenueRecognitionTime: order.finishedTime ?? order.cancelledTime,
  orderCancellationTime: order.cancelledTime,
  cancellationReadTime: isCancelled(order) ? order.cancellationReadTime : null,
});
