/*
 * Answers the GraphQL queries and mutations for a shop's promotions. A request names a shop or a
 * promotion. `businessFor` or `businessesOf` resolves the shop for the user, the stored lists are
 * read through `promotionsOf` or `menuFor`, and the record functions shape most results.
 * `My.promotion` passes on just the shop's id, and the `PromotionQueries` resolvers take it as
 * their first argument. Mutations that create, edit or delete ask for the `EDIT` right before they
 * store anything, while those that only switch a state do not.
 */
import {makeBundle, makeCombo, suggestedBundles} from '../../world/bundles';
import {menuFor, type SentItem} from '../../world/menuChanges';
import {itemOf, type SentTerms, termsFrom} from '../../world/menuDiscounts';
import {partnersOf} from '../../world/partners';
import {
  type DeliveryPromotion,
  deliveryTab,
  find,
  keepDeliveryPromotion,
  keepOrderDiscount,
  type OrderDiscount,
  orderDiscountTab,
  type PromotionTab,
  promotionsOf,
  remove,
} from '../../world/promotions';
import {businessesOf, businessFor} from '../access';
import {itemRecord} from '../menu/record';
import {type PageInput, pageOf} from '../page';
import {type Context, type GraphqlAnswers, Refusal} from '../types';
import {comboRecord, deliveryRecord, orderDiscountRecord} from './record';

// The kinds of promotions, and their names in the gateway's schema:
// - Delivery promotions: `selfPromotion…` changes the shop's own promotions. `roamlyPromotions` lists all promotions,
//   and `qxPromotion…` marks them as out of stock.
// - Order discounts: `minimumPurchasePromotions…`.
// - Menu discounts: `selfMenuPromotion`. Combos and bundles are new menu items with such a discount.

/** Permission to create, change and delete promotions. All staff can switch them on and off. */
const EDIT = 'PROMOTION_EDIT';

/**
 * Mutations get their whole input in one argument named `in`, so their resolvers unpack `{in: …}`
 * first.
 */
interface In<T> {
  in: T;
}

/**
 * Also the value that `My.promotion` hands to the `PromotionQueries` resolvers.
 */
interface Shop {
  businessId: string;
}

interface PromotionId extends Shop {
  promotionId: string;
}

/**
 * The optional fields get their defaults in `deliveryFields`. Create and update share that
 * function, so a field left out of an update is reset and doesn't keep its stored value.
 */
interface SentDeliveryPromotion extends Shop {
  promotionId?: string;
  title: string;
  description?: string;
  discountedPrice: number;
  fullPrice: number;
  limitPerPromotion?: number;
  limitPerUser?: number;
  photoUrl?: DeliveryPromotion['photo'];
  startDate: number;
  endDate: number;
}

/**
 * Grouped as the app sends it. `orderDiscountFields` flattens `info` and `date` into the stored
 * form, and the mutations handle `quota` themselves.
 */
interface SentOrderDiscount {
  title: OrderDiscount['title'];
  promotionType: OrderDiscount['discountType'];
  info: Pick<OrderDiscount, 'discount' | 'minimumAmount' | 'percentageAmount' | 'maxDiscount'>;
  /**
   * The used count is left out because the client doesn't set it: create starts it at 0, and
   * update keeps the stored one.
   */
  quota: Omit<OrderDiscount['quota'], 'usedQuota'>;
  date: Pick<OrderDiscount, 'daysOfWeek' | 'timePeriods'> & {startDate: number; endDate?: number | null};
}

interface SentItemWithDiscount {
  restaurantId: number;
  menuItem: SentItem;
  selfMenuPromotion: SentTerms;
}

/** Returns the shop's promotions. */
const promotionsFor = (context: Context, {businessId}: Shop, right?: string) =>
  promotionsOf(context.world, businessFor(context, businessId, right).id);

/** Returns a delivery promotion that the shop may change. */
function ownPromotion(context: Context, named: PromotionId): DeliveryPromotion {
  const promotion = find(promotionsFor(context, named).delivery, named.promotionId);
  // The shop can't edit, switch or delete these promotions. The `qxPromotion…` mutations call
  // `find` directly and skip this check, because the shop can still mark such promotions as out of
  // stock.
  if (promotion.createdBy === 'ROAMLY') {
    throw new Refusal(403, 'The delivery service has made this promotion');
  }
  return promotion;
}

/** Returns an order discount that the shop may change. Searches all shops of the user: the request only has its id. */
function ownOrderDiscount(context: Context, id: string) {
  // Ids arrive as strings and are stored as numbers, so "17" matches 17. Text that isn't a number
  // becomes NaN, which equals nothing, and the request ends in the 404 below.
  const business = businessesOf(context).find(candidate =>
    promotionsOf(context.world, candidate.id).orderDiscounts.some(promotion => promotion.id === Number(id)),
  );
  // A promotion of a shop outside the user's own list gives the same answer as an id that doesn't
  // exist.
  if (!business) {
    throw new Refusal(404, `No promotion ${id}`);
  }
  const promotion = find(promotionsOf(context.world, business.id).orderDiscounts, id);
  if (promotion.paidBy === 'ROAMLY') {
    throw new Refusal(403, 'The delivery service has made this promotion');
  }
  // The shop's id goes along because callers need it to store the promotion, and the update also
  // needs it to ask for the `EDIT` right.
  return {businessId: business.id, promotion};
}

/**
 * Has just the fields that the shop can set. The id, creator, claim count, published state and
 * options are absent, so create must add them and update must take them from the stored promotion.
 * A description of spaces alone becomes an empty text, and a missing limit becomes 0.
 */
const deliveryFields = (sent: SentDeliveryPromotion) => ({
  title: sent.title,
  detail: sent.description?.trim() ?? '',
  photo: sent.photoUrl ?? null,
  fullPrice: sent.fullPrice,
  unitPrice: sent.discountedPrice,
  quota: sent.limitPerPromotion ?? 0,
  limitPerUser: sent.limitPerUser ?? 0,
  startDate: sent.startDate,
  endDate: sent.endDate,
});

/**
 * Spreading `date` also copies `endDate`, which can be undefined here. Both callers therefore set
 * `endDate` again after this spread, and that order must stay.
 */
const orderDiscountFields = ({title, promotionType, info, date}: SentOrderDiscount) => ({
  ...info,
  ...date,
  title,
  discountType: promotionType,
});

/** Inputs for a new menu item with its discount. */
const itemWithDiscount = (context: Context, {restaurantId, menuItem, selfMenuPromotion}: SentItemWithDiscount) => ({
  item: {...menuItem, restaurantId: businessFor(context, restaurantId, EDIT).id},
  terms: termsFrom(selfMenuPromotion),
});

const answers: GraphqlAnswers = {
  My: {
    // Reads nothing yet. The shop is looked up when a resolver of `PromotionQueries` calls
    // `promotionsFor`.
    promotion: (_: unknown, {businessId}: Shop) => ({businessId}),
    // The set compares partners by identity, so a partner that two shops share appears once if
    // both lists hold the same object.
    comboPromotion: (_: unknown, _args: unknown, context: Context) =>
      [...new Set(businessesOf(context).flatMap(partnersOf))].map(comboRecord),
    bundleSuggestion: (_: unknown, {businessId}: {businessId: number}, context: Context) => {
      const {id} = businessFor(context, businessId);
      const menu = menuFor(context.world, id);
      const bundles = suggestedBundles(context.world, id);
      // The other fields of a bundle pass through as they are. Only its items become records,
      // which takes the shop's menu.
      return {bundles: bundles.map(bundle => ({...bundle, items: bundle.items.map(item => itemRecord(menu, item))}))};
    },
  },

  PromotionQueries: {
    minimumPurchasePromotions: (
      shop: Shop,
      {status, page}: {status: PromotionTab; page?: {number?: number; size?: number}},
      context: Context,
    ) => {
      // Pages count from 1 here, unlike the tokens of `pageOf`. Page 2 with size 20 is `slice(20,
      // 40)`, the 21st to the 40th promotion.
      const {number = 1, size = 20} = page ?? {};
      // The tab depends on the current time, so a promotion can change tabs without being edited.
      // `toSorted` works on a copy, and the lowest minimum amount comes first.
      const all = promotionsFor(context, shop)
        .orderDiscounts.filter(promotion => orderDiscountTab(promotion, context.world.now()) === status)
        .toSorted((a, b) => a.minimumAmount - b.minimumAmount);
      // The total is counted before the page is cut, so the app can work out the number of pages.
      // With 45 matches and size 20, page 3 has 5 entries and the total is still 45.
      return {
        data: all.slice((number - 1) * size, number * size).map(orderDiscountRecord),
        numberOfEntities: all.length,
      };
    },
    roamlyPromotions: (shop: Shop, {status, page}: {status: PromotionTab; page?: PageInput}, context: Context) => {
      const all = promotionsFor(context, shop).delivery.filter(
        promotion => deliveryTab(promotion, context.world.now()) === status,
      );
      // With 45 matches and the default size, the first page returns "after-20", the second
      // "after-40", and the third null.
      const {data, nextPage} = pageOf(all, page);
      return {items: data.map(deliveryRecord), nextPage};
    },
    roamlyPromotionOptions: (shop: Shop, {promotionId}: PromotionId, context: Context) => {
      const {options} = find(promotionsFor(context, shop).delivery, promotionId);
      // A promotion without options gives null, not an object with an empty list.
      return options.length > 0 ? {options} : null;
    },
  },

  Mutation: {
    selfPromotionCreate: (
      _: unknown,
      {in: {selfPromotion}}: In<{selfPromotion: SentDeliveryPromotion}>,
      context: Context,
    ) => {
      const {world} = context;
      // The creator 'OMX' is what lets `ownPromotion` accept this promotion later. It starts
      // published, in stock and without claims.
      const promotion = keepDeliveryPromotion(world, businessFor(context, selfPromotion.businessId, EDIT).id, {
        ...deliveryFields(selfPromotion),
        id: world.nextId(),
        createdBy: 'OMX',
        creationTime: world.now(),
        claim: 0,
        published: true,
        outOfStock: false,
        options: [],
      });
      return {promotionId: promotion.id};
    },
    selfPromotionUpdate: (
      _: unknown,
      {in: {selfPromotion}}: In<{selfPromotion: SentDeliveryPromotion & PromotionId}>,
      context: Context,
    ) => {
      // The promotion as it is stored.
      const held = ownPromotion(context, selfPromotion);
      // `ownPromotion` has looked up the shop without a right. This second lookup is the one that
      // demands `EDIT`, so it must come before the promotion is stored.
      const {id} = businessFor(context, selfPromotion.businessId, EDIT);
      // The sent fields come last and win. What `deliveryFields` doesn't set, such as `claim`,
      // `published` and `options`, stays as stored.
      keepDeliveryPromotion(context.world, id, {...held, ...deliveryFields(selfPromotion)});
      return {promotionId: held.id};
    },
    selfPromotionUpdateStatus: (
      _: unknown,
      {in: {status, ...named}}: In<PromotionId & {status: PromotionTab}>,
      context: Context,
    ) => {
      const held = ownPromotion(context, named);
      const {id} = businessFor(context, named.businessId);
      // Any status other than ACTIVE takes the promotion offline. Both directions also clear
      // `outOfStock`, so a promotion that was sold out is in stock again after a switch.
      keepDeliveryPromotion(context.world, id, {...held, published: status === 'ACTIVE', outOfStock: false});
      return {promotionId: held.id};
    },
    selfPromotionDelete: (_: unknown, {in: named}: In<PromotionId>, context: Context) => {
      const {id} = ownPromotion(context, named);
      // The `EDIT` right is checked here, as the list is fetched. `ownPromotion` must run first,
      // to refuse promotions of the delivery service.
      remove(promotionsFor(context, named, EDIT).delivery, id);
      return {promotionId: id};
    },
    qxPromotionUpdateStatusOutOfStock: (
      _: unknown,
      {in: {outOfStock, ...named}}: In<PromotionId & {outOfStock: boolean}>,
      context: Context,
    ) => {
      // Sets the flag on the found object and stores nothing afterwards, so this relies on `find`
      // returning the stored promotion and not a copy.
      find(promotionsFor(context, named).delivery, named.promotionId).outOfStock = outOfStock;
      return {businessId: named.businessId};
    },
    qxPromotionOptionUpdateStatusOutOfStock: (
      _: unknown,
      {in: {choiceId, outOfStock, ...named}}: In<PromotionId & {choiceId: string; outOfStock: boolean}>,
      context: Context,
    ) => {
      const {options} = find(promotionsFor(context, named).delivery, named.promotionId);
      // Choices are nested in options, but the request has only the choice's id. The search covers
      // all options of the promotion, and the first match counts.
      const choice = options.flatMap(({choices}) => choices).find(({id}) => id === choiceId);
      if (!choice) {
        throw new Refusal(404, `No choice ${choiceId}`);
      }
      choice.outOfStock = outOfStock;
      return {choice};
    },

    minimumPurchasePromotionsCreate: (
      _: unknown,
      {in: sent}: In<SentOrderDiscount & Shop & {isNoExpired?: boolean}>,
      context: Context,
    ) => {
      const {world} = context;
      // The end date is null if `isNoExpired` is set, even when a date is sent too, and also when
      // no date is sent. `paidBy` makes the promotion editable for `ownOrderDiscount`.
      const promotion = keepOrderDiscount(world, businessFor(context, sent.businessId, EDIT).id, {
        ...orderDiscountFields(sent),
        endDate: sent.isNoExpired ? null : (sent.date.endDate ?? null),
        quota: {...sent.quota, usedQuota: 0},
        id: world.nextId(),
        isOn: true,
        paidBy: 'RESTAURANT',
      });
      return orderDiscountRecord(promotion);
    },
    minimumPurchasePromotionsUpdate: (
      _: unknown,
      {in: sent}: In<SentOrderDiscount & {id: string}>,
      context: Context,
    ) => {
      const {businessId, promotion} = ownOrderDiscount(context, sent.id);
      // Demands the `EDIT` right, which `ownOrderDiscount` doesn't. The quota is merged and not
      // replaced: with a stored `usedQuota` of 7, new limits leave the 7 in place.
      const changed = keepOrderDiscount(context.world, businessFor(context, businessId, EDIT).id, {
        ...promotion,
        ...orderDiscountFields(sent),
        // An update can change the end date, but not add or remove it.
        endDate: promotion.endDate && (sent.date.endDate ?? promotion.endDate),
        quota: {...promotion.quota, ...sent.quota},
      });
      return orderDiscountRecord(changed);
    },
    minimumPurchasePromotionsUpdateStatus: (
      _: unknown,
      {in: {id, status}}: In<{id: string; status: PromotionTab}>,
      context: Context,
    ) => {
      const {businessId, promotion} = ownOrderDiscount(context, id);
      // Only INACTIVE switches the discount off. COMING_SOON switches it on just like ACTIVE, and
      // the dates stay the same.
      keepOrderDiscount(context.world, businessId, {...promotion, isOn: status !== 'INACTIVE'});
      return {void: null};
    },

    updateSelfMenuPromotionStatus: (
      _: unknown,
      {
        in: {restaurantId, selfMenuPromotionId, status},
      }: In<{restaurantId: string; selfMenuPromotionId: string; status: string}>,
      context: Context,
    ) => {
      const {discounts} = menuFor(context.world, businessFor(context, restaurantId).id);
      // Any other status text puts the discount back in stock.
      find(discounts, selfMenuPromotionId).outOfStock = status === 'OUT_OF_STOCK';
      return {success: true};
    },
    menuItemCreateComboPromotion: (
      _: unknown,
      {in: sent}: In<SentItemWithDiscount & {partnerName?: string}>,
      context: Context,
    ) => {
      const {item, terms} = itemWithDiscount(context, sent);
      // `item.restaurantId` is already the id that `itemWithDiscount` checked with the `EDIT`
      // right. The shop is looked up again only for its partners, whose names must match exactly.
      const partner = partnersOf(businessFor(context, item.restaurantId)).find(({name}) => name === sent.partnerName);
      if (!partner) {
        throw new Refusal(400, `No partner ${sent.partnerName}`);
      }
      // The Thai group name from `comboRecord` goes to `makeCombo`, for example "คอมโบสดชื่น" for
      // the partner Sodchuen.
      const saved = makeCombo(context.world, item, terms, comboRecord(partner).keywordMenuGroup.th);
      return {menuItem: itemRecord(menuFor(context.world, item.restaurantId), saved)};
    },
    menuItemBundlePromotionCreate: (
      _: unknown,
      {in: sent}: In<SentItemWithDiscount & {bundleId?: string}>,
      context: Context,
    ) => {
      const {item, terms} = itemWithDiscount(context, sent);
      return {menuItem: makeBundle(context.world, item, terms, sent.bundleId)};
    },
    menuItemBundlePromotionWithInitialMenusCreate: (
      _: unknown,
      {in: sent}: In<SentItemWithDiscount & {initialMenuItemIds: string[]}>,
      context: Context,
    ) => {
      const {item, terms} = itemWithDiscount(context, sent);
      const menu = menuFor(context.world, item.restaurantId);
      // Throws if an item doesn't exist.
      for (const id of sent.initialMenuItemIds) {
        itemOf(menu, id);
      }
      // Runs only after the loop has found each initial item, so an unknown id leaves no new
      // bundle behind.
      return {menuItem: makeBundle(context.world, item, terms)};
    },
  },
};

export default answers;
