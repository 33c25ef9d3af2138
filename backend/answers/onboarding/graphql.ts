/*
 * Answers three queries under `My` about one business: its POS contract, its POS subscription and
 * its checklist. Each resolver passes the requested id through `businessFor` first and then reads
 * the world with the business that comes back. A business without a subscription gets null from
 * both POS queries, not an error.
 */
import {checklistOf} from '../../world/checklist';
import {billingOf} from '../../world/money';
import {posPackages, posSubscriptions} from '../../world/posSubscriptions';
import {businessFor} from '../access';
import type {Context, GraphqlAnswers} from '../types';

const answers: GraphqlAnswers = {
  My: {
    posContract: (_: unknown, {businessId}: {businessId: string}, context: Context) => {
      const subscription = posSubscriptions(context.world).get(businessFor(context, businessId).id);
      return subscription ? {isSigningRequired: subscription.hasNewTerms} : null;
    },
    posSubscriptionRegistration: (_: unknown, {businessId}: {businessId: string}, context: Context) => {
      const business = businessFor(context, businessId);
      const subscription = posSubscriptions(context.world).get(business.id);
      if (!subscription) {
        return null;
      }
      const {id, hasHardware, history} = subscription;
      // The history is read from oldest to newest: its last entry gives the current status and
      // update time, its first the creation time. If it is empty, all three are undefined.
      const latest = history.at(-1);
      const {billingId, invoiceAddress} = billingOf(business);
      return {
        id,
        businessId,
        status: latest?.status,
        creationTime: history[0]?.createdTime,
        updateTime: latest?.createdTime,
        billingInfo: {...invoiceAddress, billingId, phoneNo: invoiceAddress.phone},
        hwSubscriptionPackage: hasHardware ? posPackages.hardware : null,
        swSubscriptionPackage: posPackages.software,
        allowToChangeSwPackage: true,
        allowToChangeSwPackageDuration: 30,
        statusLogs: history,
      };
    },
    checklist: (
      _: unknown,
      {businessId, checklistGroup}: {businessId: number; checklistGroup?: string | null},
      context: Context,
    ) => {
      // Runs before the group is tested, so the id is looked up even when the answer is null.
      const business = businessFor(context, businessId);
      // No shop has growth missions yet.
      if (checklistGroup === 'GROWTH') {
        return null;
      }
      const details = checklistOf(context.world, business);
      const done = details.filter(({checked}) => checked).length;
      // With 3 of 5 details checked this gives false, 3 and 5. An empty checklist counts as done,
      // since 0 equals 0.
      return {checked: done === details.length, currentChecked: done, totalChecklist: details.length, details};
    },
  },
};

export default answers;
