/*
 * Answers the queries and mutations about orders: paged lists, details of one order, the preview
 * of an edit and the changes of status. Whatever concerns a single order goes through `orderFor`
 * before the order is shown or changed, while lists come from `./lists`, which keeps to the user's
 * businesses. The old mutations and their V2 forms wrap the same small actions and differ only in
 * how they respond. Orders go out in the shape that `orderRecord` gives them.
 */
import {canBePaid, type Edit, editedOrder, editOrder, lostBy} from '../../world/edits';
import {
  accept,
  acceptAddedItems,
  cancelByOwner,
  customerOrders,
  finish,
  foodPrice,
  forceFinish,
  isCancelled,
  type Order,
  readCancellation,
  readyToPickUp,
  total,
  unitPrice,
} from '../../world/orders';
import {businessesOf, businessFor, orderFor, personOf} from '../access';
import {type Context, type GraphqlAnswers, Refusal} from '../types';
import {
  countOrders,
  type History,
  ordersBetween,
  pastOrders,
  type Range,
  type RecentOrders,
  recentOrders,
  statistics,
} from './lists';
import {deliveryFee, entryLists, orderRecord, promotionLists} from './record';

interface In<T> {
  in: T;
}
type WithId = In<{id: number}>;
type Paged = {pageToken?: string | null};

const answer = (context: Context, order: Order) => ({foodOrder: orderRecord(context.world, order)});

const PAGE = 20;

type Comparison = (a: Order, b: Order) => number;
/**
 * The id decides between orders placed in the same millisecond. Without it they would compare as
 * equal, and `orderPage` would skip those that tie with the last order of a page.
 */
const oldestFirst: Comparison = (a, b) => a.placedTime - b.placedTime || a.id - b.id;
const latestFirst: Comparison = (a, b) => oldestFirst(b, a);

/** Returns the orders after the one whose id is the token. Indexes would change when orders leave the list. */
function orderPage(context: Context, orders: Order[], {pageToken}: Paged, compare: Comparison) {
  // Searched among all orders, not just in `orders`: the last one shown may have left the list
  // since, but its time and id still mark where to go on. A token that fits no order leads back to
  // the first page.
  const last = context.world.orders.find(({id}) => String(id) === pageToken);
  const rest = last ? orders.filter(order => compare(order, last) > 0) : orders;
  const page = rest.slice(0, PAGE);
  // Of 45 orders the first page has 20 and the id of the 20th as token; the third has 5 and null.
  // If exactly 20 are left, the token is null too, so no empty page follows.
  return {
    data: page.map(order => answer(context, order)),
    nextPage: rest.length > PAGE ? String(page.at(-1)?.id) : null,
  };
}

/**
 * Changes the order and returns the one to show. Actions find orders by id in the whole world and
 * don't check access, so the resolver must do that first.
 */
type Action<T extends {id: number}> = (context: Context, sent: T) => Order;

/** Resolver for the old mutations. They respond with the order that `action` has changed. */
const resolverFor =
  <T extends {id: number}>(action: Action<T>) =>
  (_: unknown, {in: sent}: In<T>, context: Context) => {
    // The result isn't used: the call stands here as the access check and must come before the
    // action.
    orderFor(context, sent.id);
    return answer(context, action(context, sent));
  };

/** Resolver for the "V2" mutations. With `isSlow`, they only respond that the change will show later. */
const resolverV2For =
  <T extends {id: number}>(action: Action<T>) =>
  (_: unknown, {in: sent}: In<T>, context: Context) => {
    orderFor(context, sent.id);
    // Runs even if the world is slow. The order has then changed already, and just the response
    // holds it back.
    const order = action(context, sent);
    return context.world.isSlow
      ? {__typename: 'OrderUpdatedPartialSuccessResponse', message: 'The order will change within a few minutes'}
      : {__typename: 'OrderUpdatedSuccessResponse', ...answer(context, order)};
  };

const take: Action<{id: number}> = (context, {id}) => accept(context.world, id, personOf(context).name);
const makeReady: Action<{id: number}> = ({world}, {id}) => readyToPickUp(world, id);
const complete: Action<{id: number}> = ({world}, {id}) => finish(world, id);
const cancel: Action<{id: number; rejectReason?: string; rejectDescription?: string}> = ({world}, sent) =>
  cancelByOwner(world, sent.id, sent.rejectReason ?? '', sent.rejectDescription ?? '');
/**
 * Splits off `id`, so that `changes` holds nothing but the edit.
 */
const edit: Action<Edit & {id: number}> = ({world}, {id, ...changes}) => editOrder(world, id, changes);

/** Price before the discount, with the delivery fee. */
const priceBeforeDiscount = (order: Order) => total(order) + order.discount + deliveryFee(order);

const answers: GraphqlAnswers = {
  My: {
    // `sent` is used twice, as the filter and for its page token. The comparison must fit the
    // order in which the list arrives: `recentOrders` gives the oldest first, `pastOrders` and
    // `ordersBetween` the latest.
    recentOrders: (_: unknown, {in: sent}: In<RecentOrders & Paged>, context: Context) =>
      orderPage(context, recentOrders(context, sent), sent, oldestFirst),
    ordersHistory: (_: unknown, {in: sent}: In<History & Paged>, context: Context) =>
      orderPage(context, pastOrders(context, sent), sent, latestFirst),
    // Unlike `ordersHistory`, this includes orders that are still running. `orderStatuses` is
    // passed on under the name that `ordersBetween` filters by.
    ordersForSupport: (_: unknown, {in: sent}: In<Range & Paged & {orderStatuses?: string[]}>, context: Context) =>
      orderPage(context, ordersBetween(context, {...sent, orderStates: sent.orderStatuses}), sent, latestFirst),
    // Picks from the orders the user can see, so other ids are left out without an error. The
    // sequence of `ids` has no effect on the result.
    ordersByIds: (_: unknown, {in: sent}: In<{businessId?: number; ids: number[]} & Paged>, context: Context) =>
      orderPage(
        context,
        recentOrders(context, {businessId: sent.businessId}).filter(({id}) => sent.ids.includes(id)),
        sent,
        oldestFirst,
      ),
    // Looks anywhere in the last four characters of the code: if it ends in 4821, then "82" and
    // "21" match, but "481" doesn't. An empty text matches every order.
    searchOrdersByShortId: (
      _: unknown,
      {in: sent}: In<{businessId?: number; shortId: string} & Paged>,
      context: Context,
    ) =>
      orderPage(
        context,
        recentOrders(context, {businessId: sent.businessId}).filter(({code}) => code.slice(-4).includes(sent.shortId)),
        sent,
        oldestFirst,
      ),
    orderCount: (_: unknown, {businessIds}: {businessIds?: number[]}, context: Context) =>
      countOrders(context, businessIds ?? businessesOf(context).map(({id}) => id)),

    ordersStatistics: (_: unknown, {in: sent}: In<Range>, context: Context) => statistics(context, sent),

    orderStatusChangedTime: (
      _: unknown,
      {orderId, newOrderStatus}: {orderId: number; newOrderStatus: string},
      context: Context,
    ) => {
      // If the order had this status more than once, the latest time counts. Milliseconds become
      // whole seconds, rounded down: 5999 gives 5. A status it never had gives null.
      const entry = orderFor(context, orderId).history.findLast(({status}) => status === newOrderStatus);
      return {changedTime: entry ? Math.floor(entry.time / 1000) : null};
    },

    getEditOrderSummary: (_: unknown, {in: sent}: In<Edit & {orderId: number}>, context: Context) => {
      const order = orderFor(context, sent.orderId);
      // The old prices below are still read from `order`, so `editedOrder` must leave it unchanged
      // and return a separate order.
      const edited = editedOrder(context.world, order, sent);
      const lost = lostBy(order, edited);
      // `rarities`: fields that few orders have.
      const firstCoupon = order.rarities?.(order).coupons?.[0];
      // A lost dish is reported only if the edit asks for its promotion; without `promotionItems`
      // in the request, that list is empty. The totals leave out the discount: a total of 180
      // after a discount of 20, with a delivery fee of 25, gives 225.
      return {
        unavailableMinimumPurchasePromotions: lost.promotions.map(({title, info}) => ({
          name: title,
          minimumPurchase: info.minimumAmount,
        })),
        unavailableCoupons: lost.coupons.map(({code, ...coupon}) => ({...coupon, name: code})),
        unavailablePromotionItems: lost.dishes
          .filter(({promotionId}) => sent.promotionItems?.some(item => item.promotionId === promotionId))
          .map(({name, minimumPurchase}) => ({name, minimumPurchase, isExcludePromotion: true})),
        isValidEditPrice: canBePaid(context.world, order, edited),
        minimumPurchase: firstCoupon?.minimumPurchase ?? 0,
        oldSubTotalPrice: foodPrice(order),
        newSubTotalPrice: foodPrice(edited),
        oldTotalPriceWithDeliveryFee: priceBeforeDiscount(order),
        newTotalPriceWithDeliveryFee: priceBeforeDiscount(edited),
        ...entryLists(edited.entries),
        additionalItems: edited.extras.map(({name, price}) => ({name, unitPrice: price})),
        promotionItems: promotionLists(edited.promotionItems),
      };
    },
  },

  Business: {
    // Any object will do: `BusinessOrder` has resolvers for all its fields.
    order: ({id}: {id: number}) => ({businessId: id}),
  },
  BusinessOrder: {
    onlineOrderDetail: (_: unknown, {id}: {id: number}, context: Context) => {
      // Tested first so that an unknown id gives `foodOrder: null` and never reaches `orderFor`.
      const isKnown = context.world.orders.some(order => order.id === id);
      return {foodOrder: isKnown ? orderRecord(context.world, orderFor(context, id)) : null};
    },
    rtpBarcode: (_: unknown, {id}: {id: number}, context: Context) => `RTP-${orderFor(context, id).code}`,
    compensation: (_: unknown, {id}: {id: number}, context: Context) => {
      const order = orderFor(context, id);
      return isCancelled(order)
        ? {source: 'CS', requestor: order.status, reason: order.reject?.description ?? ''}
        : null;
    },
  },

  PreChat: {
    reportRider: (_: unknown, {foodOrderId}: {foodOrderId: number}, context: Context) =>
      supportData(orderFor(context, foodOrderId)),
    reportClaim: (_: unknown, {foodOrderId}: {foodOrderId: number}, context: Context) => {
      const order = orderFor(context, foodOrderId);
      // Pairs each entry with the one before it: CREATED, then IN_PROGRESS gives null to CREATED
      // and CREATED to IN_PROGRESS.
      return {
        orderStatusLog: order.history.map(({status, time}, index, log) => ({
          oldStatus: log[index - 1]?.status ?? null,
          newStatus: status,
          changedTime: time,
        })),
        data: supportData(order),
      };
    },
  },

  Mutation: {
    orderStatusMarkInProgress: resolverFor(take),
    orderStatusMarkReadyToPickUp: resolverFor(makeReady),
    orderStatusMarkFinish: resolverFor(complete),
    orderStatusMarkCanceledOwner: resolverFor(cancel),
    updateFoodOrderItem: resolverFor(edit),
    orderStatusMarkInProgressV2: resolverV2For(take),
    orderStatusMarkReadyToPickUpV2: resolverV2For(makeReady),
    orderStatusMarkFinishV2: resolverV2For(complete),
    orderStatusMarkCanceledOwnerV2: resolverV2For(cancel),
    updateFoodOrderItemV2: resolverV2For(edit),

    dineInOrderAcceptAddItems: (_: unknown, {in: {id}}: WithId, context: Context) => {
      orderFor(context, id);
      return {data: answer(context, acceptAddedItems(context.world, id))};
    },
    cloudKitchenOrderForceFinish: (_: unknown, {in: {id}}: WithId, context: Context) => {
      orderFor(context, id);
      forceFinish(context.world, id);
      return {};
    },
    orderMarkAsRead: (_: unknown, {in: {id}}: WithId, context: Context) => {
      // Sets the flag on the object that `orderFor` returns, so that must be the world's own
      // order; on a copy the change would be lost. `orderMarkAsPrint` relies on the same.
      orderFor(context, id).isRead = true;
      return {};
    },
    orderMarkAsPrint: (_: unknown, {in: {id}}: WithId, context: Context) => {
      const order = orderFor(context, id);
      order.printedTime = context.world.now();
      return {printTime: order.printedTime};
    },
    cancelledOrderMarkAsRead: (_: unknown, {in: {id}}: WithId, context: Context) => {
      orderFor(context, id);
      return {data: answer(context, readCancellation(context.world, id))};
    },
    createTestOrder: (_: unknown, {in: sent}: In<{businessId?: number}>, context: Context) => {
      // Without an id the user's first business is taken, which is missing if the user has none.
      const business = sent.businessId ? businessFor(context, sent.businessId) : businessesOf(context)[0];
      if (!business) {
        throw new Refusal(403, 'No business to test');
      }
      // Lists show this order only while the user is in testing mode, because `ordersIn` compares
      // `isTest` with that setting.
      const order = customerOrders(context.world, {businessId: business.id, isTest: true});
      return {data: answer(context, order)};
    },
  },
};

/**
 * Can stand below `answers` because resolvers run only once the module has loaded. All values are
 * texts, and an order without a driver gets an empty name.
 */
const supportData = (order: Order) => [
  {key: 'orderId', value: order.code},
  {key: 'restaurantId', value: String(order.businessId)},
  {key: 'riderName', value: order.driver?.name ?? ''},
  {
    key: 'items',
    value: order.entries.map(entry => `${entry.quantity} × ${entry.name} ฿${unitPrice(entry)}`).join(', '),
  },
];

export default answers;
