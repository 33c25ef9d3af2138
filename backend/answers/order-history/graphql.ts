/*
 * Lists and describes complaints about orders, and takes requests for a sales report. Both
 * complaint queries build on `summary`, keep to the user's own businesses and work out the appeal
 * status from the world's clock at each request. The report mutation sends nothing itself: it
 * stores the request on the user's record.
 */
import {appealableUntil, appealOf, type Complaint, complaintsIn} from '../../world/complaints';
import {total} from '../../world/orders';
import {businessesOf, businessFor, personOf} from '../access';
import {type PageInput, pageOf} from '../page';
import {type Context, type GraphqlAnswers, Refusal} from '../types';

// Customers' complaints, and the sales report by mail.

interface In<T> {
  in: T;
}

const summary = (complaint: Complaint, {world}: Context) => ({
  roamlyOrderId: complaint.order.code,
  guiltType: complaint.guilt,
  complainedTime: complaint.time,
  appealedStatus: appealOf(complaint, world.now()),
});

interface Report {
  restaurantId?: number | null;
  startDate: string;
  endDate: string;
}

const answers: GraphqlAnswers = {
  Mutation: {
    sendDateRangeSummaryReport: (_: unknown, {in: sent}: In<Report>, context: Context) => {
      const {restaurantId, startDate, endDate} = sent;
      // A missing, null or 0 `restaurantId` stands for all the user's businesses.
      const ids = restaurantId ? [restaurantId] : businessesOf(context).map(({id}) => id);
      // Throws if the user may not download a shop's report.
      const businessIds = ids.map(id => businessFor(context, id, 'REPORT_DOWNLOAD').id);
      // From 1 to 31 January this is 30; from 1 January to 1 February it is 31, the most that is
      // accepted. A date that can't be parsed gives NaN, which fails both comparisons, so the
      // condition below has to stay negated to refuse it.
      const days = (Date.parse(endDate) - Date.parse(startDate)) / 86_400_000;
      if (!(days >= 0 && days <= 31)) {
        throw new Refusal(400, `No report from ${startDate} to ${endDate}`);
      }
      // Comes after the checks, so a refused request leaves the previous one in place. An accepted
      // one replaces it.
      personOf(context).mailedReport = {businessIds, startDate, endDate};
      return {success: true};
    },
  },

  My: {
    complains: (_: unknown, {in: {publicId, page}}: In<{publicId: string; page?: PageInput}>, context: Context) => {
      const {id} = businessFor(context, publicId);
      const complaints = complaintsIn(context.world).filter(({order}) => order.businessId === id);
      const {data, nextPage} = pageOf(complaints, page);
      return {data: data.map(complaint => summary(complaint, context)), nextPage};
    },

    complainDetail: (_: unknown, {orderId}: {orderId: string}, context: Context) => {
      const ids = businessesOf(context).map(({id}) => id);
      // An order of somebody else's business gives null, just like an unknown code.
      const complaint = complaintsIn(context.world).find(
        ({order}) => order.code === orderId && ids.includes(order.businessId),
      );
      if (!complaint) {
        return null;
      }
      const {order, steps, photos, note} = complaint;
      const isAppealable = appealOf(complaint, context.world.now()) === 'APPEALABLE';
      return {
        ...summary(complaint, context),
        orderId: String(order.id),
        caseId: `CASE-${order.id}`,
        imageUrls: photos,
        noteToMerchant: note,
        merchantDeductedTime: steps.at(-1)?.time ?? null,
        revenueAmount: total(order),
        isAppealable,
        appealableUntil: appealableUntil(complaint),
        remedy: steps.map(({status, time, amount}) => ({status, actionTime: time, amount})),
      };
    },
  },
};

export default answers;
