import {Refusal} from '../answers/types';
import {
  type Entry,
  type Extra,
  findBusiness,
  findOrder,
  foodPrice,
  isElectronic,
  type Order,
  type PromotionEntry,
  tellAbout,
  total,
} from './orders';
import type {World} from './world';

/** A dish as the app sends it. */
interface SentItem {
  name: string;
  quantity: number;
  memo?: string | null;
  menuItemGid?: string | null;
  /** Options and their values are sent by key. */
  options?: ({key: string; values: ({key: string} | null)[]} | null)[] | null;
}

/** The whole order after the edit. Dishes with options are in `structuredOrderItems`, the others in `items`. */
export interface Edit {
  items?: SentItem[] | null;
  structuredOrderItems?: SentItem[] | null;
  additionalItems?: {name: string; price?: number | null; unitPrice?: number | null}[] | null;
  promotionItems?:
    | (Pick<PromotionEntry, 'promotionId' | 'quantity'> & {options?: PromotionEntry['options'] | null})[]
    | null;
}

/** Returns an edited copy of the order. Only extras have the price that the app sends. */
export function editedOrder(world: World, order: Order, edit: Edit): Order {
  const entries = [...(edit.items ?? []), ...(edit.structuredOrderItems ?? [])].map(item => priced(world, order, item));
  const extras: Extra[] = (edit.additionalItems ?? []).map(({name, price, unitPrice}) => ({
    name,
    price: price ?? unitPrice ?? 0,
  }));
  const promotionItems = (edit.promotionItems ?? []).flatMap(({promotionId, quantity, options}) => {
    // The dish as it is in the order.
    const held = order.promotionItems.find(item => item.promotionId === promotionId);
    return held ? {...held, quantity, options: options ?? []} : [];
  });
  // Without promotion dishes, since the price of all others decides which promotion dishes stay.
  const edited = {...order, entries, addedEntries: [], extras, promotionItems: []};
  const priceOfOtherDishes = foodPrice(edited);
  return {
    ...edited,
    promotionItems: promotionItems.filter(({minimumPurchase}) => priceOfOtherDishes >= minimumPurchase),
  };
}

/** Returns the promotions and coupons that the customer would lose, since the food would cost too little for them. */
export function lostBy(order: Order, edited: Order) {
  // `rarities` returns the coupons and promotions for an order's present price.
  const {coupons = [], minimumPurchasePromotions = []} = order.rarities?.(order) ?? {};
  const remaining = edited.rarities?.(edited) ?? {};
  const isKept = (promotionId: number) => edited.promotionItems.some(item => item.promotionId === promotionId);
  return {
    coupons: coupons.filter(({code}) => !remaining.coupons?.some(coupon => coupon.code === code)),
    promotions: minimumPurchasePromotions.filter(
      ({title}) => !remaining.minimumPurchasePromotions?.some(promotion => promotion.title === title),
    ),
    dishes: order.promotionItems.filter(({promotionId}) => !isKept(promotionId)),
  };
}

/** True if the price is within the shop's limit, and the customer can pay more if it has risen. */
export function canBePaid(world: World, order: Order, edited: Order): boolean {
  const {deliveryCartSize} = findBusiness(world, order.businessId).businessInformation;
  const takeAwayLimit = deliveryCartSize?.[isElectronic(order) ? 'tvw' : 'cash'] ?? Infinity;
  const limit = order.customerType === 'DINE_IN' ? Infinity : takeAwayLimit;
  const canPayMore = order.payment !== 'MOBILE_BANKING';
  return total(edited) <= limit && (canPayMore || total(edited) <= total(order));
}

function priced(world: World, order: Order, sent: SentItem): Entry {
  const menu = world.menus.get(order.businessId);
  const item = menu?.items.find(({id, name}) =>
    sent.menuItemGid ? id === sent.menuItemGid : name.primary === sent.name,
  );
  if (!item) {
    throw new Refusal(400, `"${sent.name}" is not on the menu`);
  }
  const chosen = (sent.options ?? []).flatMap(option => option?.values.map(value => [option.key, value?.key]) ?? []);
  return {
    itemId: item.id,
    name: item.name.primary,
    quantity: sent.quantity,
    memo: sent.memo ?? '',
    basePrice: item.price,
    options: (menu?.options ?? [])
      .filter(option => item.optionIds.includes(option.id))
      .map(option => ({
        code: option.code,
        name: option.name.primary,
        choices: option.values
          .filter(value => chosen.some(([key, choice]) => key === option.code && choice === value.code))
          .map(({id, code, name, additionalPrice}) => ({id, code, name: name.primary, price: additionalPrice})),
      })),
  };
}

/** Throws if the customer can't pay the new price. */
export function editOrder(world: World, id: number, edit: Edit): Order {
  const order = findOrder(world, id);
  if (!['IN_PROGRESS', 'READY_TO_PICK_UP', 'DRIVER_CONFIRMED', 'DRIVER_ARRIVED'].includes(order.status)) {
    throw new Refusal(400, `Order ${id} is ${order.status} and can't be edited`);
  }
  const edited = editedOrder(world, order, edit);
  if (total(edited) <= 0 || !canBePaid(world, order, edited)) {
    throw new Refusal(400, `The customer can't pay ฿${total(edited)} for order ${id}`);
  }
  // If an order that was paid electronically gets more expensive, the customer still has to pay the rest.
  const unpaidEdit = isElectronic(order) && total(edited) > total(order) ? 'WAITING' : null;
  Object.assign(order, edited, {unpaidEdit, updatedTime: world.now()});
  tellAbout(world, order);
  return order;
}
