import {isCancelled, type Order, total} from '../../world/orders';
import {businessesOf, businessFor} from '../access';
import type {Context, GraphqlAnswers} from '../types';

interface SalesInput {
  startTime: number;
  endTime: number;
  filter: {businessIds?: string[] | null};
}

const WEEK = 7 * 86_400_000;

const percentage = (part: Order[], all: Order[]) => Math.round((1000 * part.length) / all.length) / 10;

const answers: GraphqlAnswers = {
  My: {
    getSalesByPaymentMethod: (_: unknown, {startTime, endTime, filter}: SalesInput, context: Context) => {
      const ids = businessesOf(context)
        .filter(({businessInformation}) => filter.businessIds?.includes(businessInformation.publicId))
        .map(({id}) => id);
      const value = context.world.orders
        .filter(
          ({businessId, placedTime}) => ids.includes(businessId) && placedTime >= startTime && placedTime <= endTime,
        )
        .filter(order => order.status === 'FINISH')
        .reduce((sum, order) => sum + total(order), 0);
      return {data: [{name: 'sales', columns: [], values: [], aggregate: {sum: [{name: 'sales', value}]}}]};
    },
    merchantPerformance: (_: unknown, {businessId}: {businessId: string}, context: Context) => {
      const {id} = businessFor(context, Number(businessId));
      const orders = context.world.orders.filter(
        order => order.businessId === id && order.placedTime > context.world.now() - WEEK,
      );
      const cancelled = percentage(orders.filter(isCancelled), orders);
      return {
        summaryMetric: {
          summary:
            orders.length === 0
              ? {cancellation: null, readyToPickUpRate: null, complainRate: null}
              : {
                  cancellation: {percentage: cancelled, isPass: cancelled <= 5},
                  readyToPickUpRate: {percentage: 92.5, isPass: true},
                  complainRate: {caseCount: 0, isPass: true},
                },
        },
      };
    },
  },
};

export default answers;
