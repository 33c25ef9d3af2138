import {Refusal} from '../answers/types';
import type {Business} from './businesses';
import type {MenuItem} from './menus';
import type {World} from './world';

// Orders, and the actions that change them. Most actions check and change the status, and tell the shop's devices.

export type CustomerType = 'DELIVERY' | 'PICKUP' | 'SELF_DELIVERY' | 'CLOUD_KITCHEN' | 'DINE_IN';

export type OrderStatus =
  | 'CREATED'
  | 'PENDING_ACCEPT'
  | 'PENDING_ADD'
  | 'IN_PROGRESS'
  | 'DRIVER_CONFIRMED'
  | 'DRIVER_ARRIVED'
  | 'READY_TO_PICK_UP'
  | 'READY_TO_CALL_ROAMLY'
  | 'FINDING_DRIVER'
  | 'DRIVER_MATCHED'
  | 'DELIVERING'
  | 'FINISH'
  | 'CANCELED_TIMEOUT'
  | 'CANCELED_VENDOR'
  | 'CANCELED_OWNER'
  | 'CANCELED_CUSTOMER';

export interface Choice {
  id: string;
  code: string;
  name: string;
  price: number;
}

/** A dish in an order. */
export interface Entry {
  itemId: string;
  name: string;
  quantity: number;
  memo: string;
  translatedMemo?: string;
  /** Price of one piece without its options. */
  basePrice: number;
  options: {code: string; name: string; choices: Choice[]}[];
}

/** A line of the order that is on no menu: a wish such as "no cutlery", or a fee for the box. */
export interface Extra {
  name: string;
  price: number;
  note?: string;
}

/** A dish that customers get at a special price through a promotion of the delivery service. */
export interface PromotionEntry {
  promotionId: number;
  name: string;
  quantity: number;
  /** Number of pieces that the promotion reserves for the order. */
  reservedQuotaQuantity: number;
  unitPrice: number;
  originalPrice: number;
  hasOption: boolean;
  options: {id: string; name: string; values: {id: string; name: string; additionalPrice: number}[]}[];
  usageId: string;
  /** Minimum price of all other dishes of the order. */
  minimumPurchase: number;
}

/** Fields that few orders have. In the server's responses, these fields replace the order's normal fields. */
interface Rarities {
  /** The customer loses a coupon if the food costs less than `minimumPurchase`. */
  coupons?: {code: string; minimumPurchase: number; category: string}[];
  minimumPurchasePromotions?: {title: string; info: {minimumAmount: number}}[];
  /** Also sent in the order's messages. */
  governmentCampaign?: {campaignType: 'KLK' | 'YCYD'; restaurantConfirmTime: number};
  [field: string]: unknown;
}

export interface Order {
  id: number;
  /** Order number. Staff use its last four characters. */
  code: string;
  businessId: number;
  customerType: CustomerType;
  status: OrderStatus;
  history: {status: OrderStatus; time: number}[];
  customer: {id: number; name: string; phoneNumber: string; isNew: boolean};
  entries: Entry[];
  /** Dine-in only: the dishes of the table's latest addition. The next addition moves these dishes to `entries`. */
  addedEntries: Entry[];
  extras: Extra[];
  promotionItems: PromotionEntry[];
  discount: number;
  payment: string;
  paid: boolean;
  /** Staff can't edit the order now, since the customer's card can't be charged again yet. */
  isEditClosed?: boolean;
  /**
   * State of the additional payment if an edit has made an order with electronic payment more expensive. Null: no such
   * payment is open.
   */
  unpaidEdit: 'WAITING' | 'FAILED' | null;
  driver: {name: string; phoneNumber: string} | null;
  acceptedBy: string | null;
  autoAcceptType: 'CLIENT' | 'SERVER' | null;
  reject: {reason: string; description: string} | null;
  tableLabel: string | null;
  isTest: boolean;
  isRead: boolean;
  placedTime: number;
  updatedTime: number;
  acceptedTime: number | null;
  readyTime: number | null;
  driverConfirmedTime: number | null;
  driverArrivedTime: number | null;
  finishedTime: number | null;
  cancelledTime: number | null;
  cancellationReadTime: number | null;
  printedTime: number | null;
  /** Returns the rare fields of the order, or of an edited copy of the order: coupons depend on the price. */
  rarities?: (order: Order) => Rarities;
}

export const isElectronic = ({payment}: Order) => payment !== 'CASH' && payment !== 'BANK_TRANSFER';

export const isCancelled = ({status}: Order) => status.startsWith('CANCELED');

export const unitPrice = (entry: Entry) =>
  entry.basePrice + entry.options.flatMap(option => option.choices).reduce((sum, choice) => sum + choice.price, 0);

export const subtotal = (entries: Entry[]) =>
  entries.reduce((sum, entry) => sum + unitPrice(entry) * entry.quantity, 0);

/** Price of all dishes, before discounts. */
export const foodPrice = (order: Order) =>
  subtotal([...order.entries, ...order.addedEntries]) +
  order.promotionItems.reduce((sum, {unitPrice, quantity}) => sum + unitPrice * quantity, 0);

export const total = (order: Order) =>
  foodPrice(order) + order.extras.reduce((sum, extra) => sum + extra.price, 0) - order.discount;

export const shortCode = ({code}: Order) => code.slice(-4);

export function findBusiness(world: World, id: number): Business {
  const business = world.businesses.find(candidate => candidate.id === id);
  if (!business) {
    throw new Refusal(404, `No business ${id}`);
  }
  return business;
}

export function findOrder(world: World, id: number): Order {
  const order = world.orders.find(candidate => candidate.id === id);
  if (!order) {
    throw new Refusal(404, `No order ${id}`);
  }
  return order;
}

const customers = ['สุดา', 'James', 'ปิยะ', 'Yuki', 'อรทัย', 'กิตติ', 'Emma', 'นภา'];
const payments = ['CASH', 'ROAMLY_WALLET', 'CREDIT_CARD'];

export interface NewOrder {
  businessId: number;
  customerType?: CustomerType;
  /** By default some dishes from the menu, different ones for each order. */
  entries?: Entry[];
  payment?: string;
  memo?: string;
  isTest?: boolean;
  promotionItems?: PromotionEntry[];
  rarities?: Order['rarities'];
}

/** Places an order. If the server accepts the shop's orders, it is accepted at once. */
export function customerOrders(
  world: World,
  {businessId, customerType, entries, payment, memo, isTest, promotionItems = [], rarities}: NewOrder,
): Order {
  const business = findBusiness(world, businessId);
  const id = world.nextId();
  const placedTime = world.now();
  const method = payment ?? payments[id % payments.length] ?? 'CASH';
  const {autoAccept, autoAcceptType} = business.businessSetting;
  const order: Order = {
    id,
    code: `RM-${new Date(placedTime).toISOString().slice(2, 10).replaceAll('-', '')}-${String(id).slice(-4)}`,
    businessId,
    customerType:
      customerType ?? (business.businessInformation.uiMode === 'CLOUD_KITCHEN' ? 'CLOUD_KITCHEN' : 'DELIVERY'),
    status: 'CREATED',
    history: [{status: 'CREATED', time: placedTime}],
    customer: {
      id: 9000 + (id % customers.length),
      name: isTest ? 'ออเดอร์ทดสอบ' : (customers[id % customers.length] ?? ''),
      phoneNumber: `08${String(id).padStart(8, '0')}`,
      isNew: id % 4 === 0,
    },
    entries: entries ?? someDishes(world, businessId, id, memo),
    addedEntries: [],
    extras: [],
    promotionItems,
    discount: id % 5 === 0 ? 10 : 0,
    payment: method,
    paid: method !== 'CASH' && method !== 'BANK_TRANSFER',
    unpaidEdit: null,
    driver: null,
    acceptedBy: null,
    autoAcceptType: autoAccept ? (autoAcceptType === 'SERVER' ? 'SERVER' : 'CLIENT') : null,
    reject: null,
    tableLabel: customerType === 'DINE_IN' ? `A${(id % 9) + 1}` : null,
    isTest: isTest ?? false,
    isRead: false,
    placedTime,
    updatedTime: placedTime,
    acceptedTime: null,
    readyTime: null,
    driverConfirmedTime: null,
    driverArrivedTime: null,
    finishedTime: null,
    cancelledTime: null,
    cancellationReadTime: null,
    printedTime: null,
    rarities,
  };
  world.orders.push(order);
  const shop = business.businessInformation.name.primary;
  tellAbout(world, order, {title: `ออเดอร์ใหม่ ${shortCode(order)}`, body: `${shop} ฿${total(order)}`});
  if (order.autoAcceptType === 'SERVER') {
    accept(world, id, null);
  }
  return order;
}

/** Returns up to three dishes from the menu. Which ones, and how many, only depends on `seed`. */
function someDishes(world: World, businessId: number, seed: number, memo = ''): Entry[] {
  const onSale = (world.menus.get(businessId)?.items ?? []).filter(item => item.menuStatus === 'AVAILABLE');
  const count = Math.min(onSale.length, 1 + (seed % 3));
  return Array.from({length: count}, (_, index) => onSale[(seed * 3 + index * 2) % onSale.length])
    .filter((item, index, all): item is MenuItem => item !== undefined && all.indexOf(item) === index)
    .map((item, index) => ({
      itemId: item.id,
      name: item.name.primary,
      quantity: 1 + ((seed + index) % 2),
      memo: index === 0 ? memo || (seed % 3 === 0 ? 'ไม่ใส่ผัก' : '') : '',
      basePrice: item.price,
      options: (world.menus.get(businessId)?.options ?? [])
        .filter(option => item.optionIds.includes(option.id))
        .map(option => ({
          code: option.code,
          name: option.name.primary,
          choices: option.values
            .filter((_, choice) => choice === seed % option.values.length)
            .map(({id, code, name, additionalPrice}) => ({id, code, name: name.primary, price: additionalPrice})),
        })),
    }));
}

/** Tells all devices of the shop the order's status. `alert`: only for changes that staff didn't make themselves. */
export function tellAbout(
  world: World,
  order: Order,
  alert?: {title: string; body: string},
  orderStatus: string = order.status,
) {
  const campaign = order.rarities?.(order).governmentCampaign;
  world.tell({
    kind: 'order',
    userIds: staffOf(world, order.businessId),
    orderId: order.id,
    businessId: order.businessId,
    orderStatus,
    customerType: order.customerType,
    autoAcceptType: order.autoAcceptType ?? undefined,
    cloudKitchen: order.customerType === 'CLOUD_KITCHEN',
    governmentCampaign: campaign && {
      type: campaign.campaignType,
      restaurantConfirmTime: campaign.restaurantConfirmTime,
    },
    alert,
  });
}

/** Ids of all users who work at the business. */
export function staffOf(world: World, businessId: number): number[] {
  const {namespaceId} = findBusiness(world, businessId);
  return world.namespaces
    .filter(namespace => namespace.id === namespaceId)
    .flatMap(namespace => namespace.employees)
    .filter(employee => employee.businessIds?.includes(businessId) ?? true)
    .map(employee => employee.userId);
}

/** Changes the order's status to `to`. Throws the server's refusal if the present status isn't in `from`. */
function move(world: World, order: Order, from: OrderStatus[], to: OrderStatus, changes: Partial<Order> = {}) {
  if (!from.includes(order.status)) {
    throw new Refusal(400, `Order ${order.id} is ${order.status} and can't become ${to}`);
  }
  const time = world.now();
  Object.assign(order, changes, {status: to, updatedTime: time});
  order.history.push({status: to, time});
}

// Actions of staff

export function accept(world: World, id: number, by: string | null): Order {
  const order = findOrder(world, id);
  move(world, order, ['CREATED', 'PENDING_ACCEPT'], 'IN_PROGRESS', {
    acceptedTime: world.now(),
    acceptedBy: by,
    isRead: true,
  });
  // The messages of cloud kitchens have a special status. The app prints their tickets when it gets this status.
  tellAbout(world, order, undefined, order.customerType === 'CLOUD_KITCHEN' ? 'CK_IN_PROGRESS' : order.status);
  return order;
}

export function readyToPickUp(world: World, id: number): Order {
  const order = findOrder(world, id);
  if (order.driverArrivedTime || order.status === 'DELIVERING') {
    // The app recognises this error by its text.
    throw new Refusal(400, 'Cannot set ready to pickup time after the driver arrived');
  }
  // For an order from a cloud kitchen, the search for a driver begins only now.
  const next = order.customerType === 'CLOUD_KITCHEN' ? 'FINDING_DRIVER' : 'READY_TO_PICK_UP';
  move(world, order, ['IN_PROGRESS', 'DRIVER_CONFIRMED', 'READY_TO_CALL_ROAMLY'], next, {readyTime: world.now()});
  tellAbout(world, order);
  return order;
}

export function finish(world: World, id: number): Order {
  const order = findOrder(world, id);
  if (order.customerType === 'DELIVERY' || order.customerType === 'CLOUD_KITCHEN') {
    throw new Refusal(400, `Order ${id} is finished by its driver`);
  }
  move(world, order, ['IN_PROGRESS', 'READY_TO_PICK_UP', 'DELIVERING'], 'FINISH', {
    finishedTime: world.now(),
    paid: true,
  });
  tellAbout(world, order);
  return order;
}

/** Finishes a cloud-kitchen order that got stuck in another status. */
export function forceFinish(world: World, id: number): Order {
  const order = findOrder(world, id);
  if (order.status === 'FINISH' || isCancelled(order)) {
    throw new Refusal(400, `Order ${id} is over`);
  }
  move(world, order, [order.status], 'FINISH', {finishedTime: world.now()});
  tellAbout(world, order);
  return order;
}

export function cancelByOwner(world: World, id: number, reason: string, description: string): Order {
  const order = findOrder(world, id);
  const wasAccepted = order.acceptedTime !== null;
  move(
    world,
    order,
    ['CREATED', 'PENDING_ACCEPT', 'PENDING_ADD', 'IN_PROGRESS', 'DRIVER_CONFIRMED', 'READY_TO_PICK_UP'],
    'CANCELED_OWNER',
    // Staff have cancelled the order themselves, so the cancellation counts as read.
    {cancelledTime: world.now(), cancellationReadTime: world.now(), reject: {reason, description}},
  );
  if (wasAccepted) {
    findBusiness(world, order.businessId).cancelAfterAcceptCount += 1;
  }
  tellAbout(world, order);
  return order;
}

export function readCancellation(world: World, id: number): Order {
  const order = findOrder(world, id);
  if (!isCancelled(order)) {
    throw new Refusal(400, `Order ${id} is not cancelled`);
  }
  order.cancellationReadTime ??= world.now();
  return order;
}

export function acceptAddedItems(world: World, id: number): Order {
  const order = findOrder(world, id);
  move(world, order, ['PENDING_ADD'], 'IN_PROGRESS');
  tellAbout(world, order);
  return order;
}

/** The restaurant's own driver leaves with the order. */
export function sendOff(world: World, id: number): Order {
  const order = findOrder(world, id);
  if (order.customerType !== 'SELF_DELIVERY') {
    throw new Refusal(400, `Order ${id} is not delivered by the restaurant`);
  }
  move(world, order, ['IN_PROGRESS', 'READY_TO_PICK_UP'], 'DELIVERING');
  tellAbout(world, order);
  return order;
}

// Actions of customers, drivers and the platform

export function customerCancels(world: World, id: number): Order {
  return cancelFromOutside(world, id, 'CANCELED_CUSTOMER', ['CREATED', 'PENDING_ACCEPT'], 'ลูกค้ายกเลิกออเดอร์');
}

/** Cancels an order that staff didn't accept in time. */
export function timeRunsOut(world: World, id: number): Order {
  return cancelFromOutside(world, id, 'CANCELED_TIMEOUT', ['CREATED', 'PENDING_ACCEPT'], 'ร้านไม่ได้รับออเดอร์ในเวลาที่กำหนด');
}

export function platformCancels(world: World, id: number): Order {
  const order = findOrder(world, id);
  if (order.status === 'FINISH' || isCancelled(order)) {
    throw new Refusal(400, `Order ${id} is over`);
  }
  return cancelFromOutside(world, id, 'CANCELED_VENDOR', [order.status], 'ระบบยกเลิกออเดอร์');
}

function cancelFromOutside(world: World, id: number, to: OrderStatus, from: OrderStatus[], description: string) {
  const order = findOrder(world, id);
  move(world, order, from, to, {cancelledTime: world.now(), reject: {reason: 'OTHER', description}});
  tellAbout(world, order, {title: `ออเดอร์ ${shortCode(order)} ถูกยกเลิก`, body: description});
  return order;
}

export function customerPays(world: World, id: number): Order {
  const order = findOrder(world, id);
  if (order.paid && !order.unpaidEdit) {
    throw new Refusal(400, `Order ${id} is paid`);
  }
  order.paid = true;
  order.unpaidEdit = null;
  order.updatedTime = world.now();
  tellAbout(world, order);
  return order;
}

/** A customer at a table orders more dishes. Staff must accept this addition. */
export function customerAddsItems(world: World, id: number): Order {
  const order = findOrder(world, id);
  if (order.customerType !== 'DINE_IN') {
    throw new Refusal(400, `Order ${id} is not eaten here`);
  }
  move(world, order, ['IN_PROGRESS'], 'PENDING_ADD', {
    entries: [...order.entries, ...order.addedEntries],
    addedEntries: someDishes(world, order.businessId, world.nextId()),
  });
  tellAbout(world, order, {title: `โต๊ะ ${order.tableLabel} สั่งเพิ่ม`, body: `ออเดอร์ ${shortCode(order)}`});
  return order;
}

/** All kitchens of a cloud-kitchen order have finished their dishes, so staff can call a driver. */
export function kitchensAreReady(world: World, id: number): Order {
  const order = findOrder(world, id);
  if (order.customerType !== 'CLOUD_KITCHEN') {
    throw new Refusal(400, `Order ${id} is not cooked in a cloud kitchen`);
  }
  move(world, order, ['IN_PROGRESS'], 'READY_TO_CALL_ROAMLY');
  tellAbout(world, order);
  return order;
}

export function driverIsFound(world: World, id: number): Order {
  const order = findOrder(world, id);
  const time = world.now();
  const changes = {driver: {name: 'อนันต์ ขับดี', phoneNumber: '0891234567'}, driverConfirmedTime: time};
  if (order.status === 'READY_TO_PICK_UP') {
    // Keep the status: staff must see that the food is ready.
    Object.assign(order, changes, {updatedTime: time});
  } else {
    const next = order.customerType === 'CLOUD_KITCHEN' ? 'DRIVER_MATCHED' : 'DRIVER_CONFIRMED';
    move(world, order, ['IN_PROGRESS', 'FINDING_DRIVER'], next, changes);
  }
  tellAbout(world, order);
  return order;
}

export function driverArrives(world: World, id: number): Order {
  const order = findOrder(world, id);
  const driverArrivedTime = world.now();
  if (!order.driver) {
    throw new Refusal(400, `Order ${id} has no driver`);
  }
  if (order.status === 'READY_TO_PICK_UP' || order.status === 'DRIVER_MATCHED') {
    Object.assign(order, {driverArrivedTime, updatedTime: driverArrivedTime});
  } else {
    move(world, order, ['DRIVER_CONFIRMED'], 'DRIVER_ARRIVED', {driverArrivedTime});
  }
  tellAbout(world, order);
  return order;
}

export function driverPicksUp(world: World, id: number): Order {
  const order = findOrder(world, id);
  if (order.customerType === 'SELF_DELIVERY') {
    return sendOff(world, id);
  }
  if (!order.driver) {
    throw new Refusal(400, `Order ${id} has no driver`);
  }
  move(world, order, ['DRIVER_CONFIRMED', 'DRIVER_ARRIVED', 'READY_TO_PICK_UP', 'DRIVER_MATCHED'], 'DELIVERING');
  tellAbout(world, order);
  return order;
}

export function driverDelivers(world: World, id: number): Order {
  const order = findOrder(world, id);
  move(world, order, ['DELIVERING'], 'FINISH', {finishedTime: world.now(), paid: true});
  tellAbout(world, order);
  return order;
}
