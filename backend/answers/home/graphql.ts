/*
 * Answers queries about a shop's sales, cancellation rate and penalties, computed on request from
 * the orders in the world. `merchantPerformance` and `penalty` both take their rate from
 * `lastWeek`, so they judge a shop by the same seven days. Both resolve the shop through
 * `businessFor` first, while the sales query starts from `businessesOf` and narrows that list.
 * Nothing here changes the world.
 */
import {isCancelled, type Order, total} from '../../world/orders';
import {businessesOf, businessFor} from '../access';
import {countsBetween} from '../orders/lists';
import type {Context, GraphqlAnswers} from '../types';

interface SalesInput {
  startTime: number;
  endTime: number;
  filter: {businessIds?: string[] | null};
}

/**
 * In milliseconds, the unit that `world.now()` and `placedTime` need to have for the subtraction
 * in `lastWeek`.
 */
const WEEK = 7 * 86_400_000;

/** A shop that cancels more than this percentage of its orders gets a warning. */
const WARNING_ABOVE = 5;
/** Above this percentage, fewer customers see the shop. */
const PENALTY_ABOVE = 15;

/**
 * Rounds to one decimal: 1 of 3 orders gives 333 / 10 = 33.3. An empty `all` would give NaN, so
 * the caller has to rule that out.
 */
const percentage = (part: Order[], all: Order[]) => Math.round((1000 * part.length) / all.length) / 10;

/** Returns the orders of the last seven days, and how many of them were cancelled, in percent. */
function lastWeek({world}: Context, businessId: number) {
  const orders = world.orders.filter(order => order.businessId === businessId && order.placedTime > world.now() - WEEK);
  return {orders, cancelledPercent: orders.length === 0 ? 0 : percentage(orders.filter(isCancelled), orders)};
}

const answers: GraphqlAnswers = {
  My: {
    // Returns one total for all payment methods.
    getSalesByPaymentMethod: (_: unknown, {startTime, endTime, filter}: SalesInput, context: Context) => {
      // Ids of shops outside `businessesOf` are ignored. Without `businessIds` no shop matches, so
      // the total is 0.
      const ids = businessesOf(context)
        .filter(({businessInformation}) => filter.businessIds?.includes(businessInformation.publicId))
        .map(({id}) => id);
      const value = context.world.orders
        .filter(order => ids.includes(order.businessId) && countsBetween(order, startTime, endTime))
        .filter(({status}) => status === 'FINISH')
        .reduce((sum, order) => sum + total(order), 0);
      return {data: [{name: 'sales', columns: [], values: [], aggregate: {sum: [{name: 'sales', value}]}}]};
    },
    merchantPerformance: (_: unknown, {businessId}: {businessId: string}, context: Context) => {
      const {id} = businessFor(context, Number(businessId));
      const {orders, cancelledPercent} = lastWeek(context, id);
      // Null rates mean that there were no orders to judge, unlike a real 0 percent. Exactly 5
      // percent still passes, in line with the strict comparison in `penalty`.
      return {
        summaryMetric: {
          summary:
            orders.length === 0
              ? {cancellation: null, readyToPickUpRate: null, complainRate: null}
              : {
                  cancellation: {percentage: cancelledPercent, isPass: cancelledPercent <= WARNING_ABOVE},
                  readyToPickUpRate: {percentage: 92.5, isPass: true},
                  complainRate: {caseCount: 0, isPass: true},
                },
        },
        // A function, because this field has a date range of its own. It keeps the `id` resolved
        // above, and both ends of the range count.
        notReadyToPickUpOrders: ({request}: {request: {startDate: string; endDate: string}}) => ({
          foodOrderIds: context.world.orders
            .filter(({businessId: shop, status, readyTime}) => shop === id && status === 'FINISH' && !readyTime)
            .filter(({placedTime}) => placedTime >= Number(request.startDate) && placedTime <= Number(request.endDate))
            .map(order => order.id),
        }),
      };
    },
    penalty: (_: unknown, {businessId}: {businessId: string}, context: Context) => {
      const {cancelledPercent} = lastWeek(context, businessFor(context, Number(businessId)).id);
      const now = context.world.now();
      const penalty = {
        penaltyStartTime: now - WEEK / 2,
        penaltyEndTime: now + WEEK / 2,
        criteria: {metricName: 'CANCELLATION', penalty: {action: 'VISIBILITY_DEBOOST'}},
      };
      // At 8 percent the shop only gets the warning, at 20 percent the warning and the penalty.
      // Exactly 15 percent isn't penalised yet.
      return {
        activePenalty: {data: cancelledPercent > PENALTY_ABOVE ? [penalty] : []},
        penaltyWarnings: cancelledPercent > WARNING_ABOVE ? ['CANCELLATION'] : [],
      };
    },
  },
};

export default answers;
