/*
 * Marks three businesses as barred from delivery and gives one of them an overdue fee; the flag is
 * explicitly false for all others.
 */
import type {Situation} from '../world';

const situation: Situation = {
  title: 'Suspended shops: the restaurant lacks a licence, the mart has not paid, a branch is gone too',
  arrange(world) {
    for (const business of world.businesses) {
      business.businessInformation.deliveryDisallowed = [1001, 2002, 3001].includes(business.id);
      if (business.id === 3001) {
        // Due 60 days ago, in milliseconds like `world.now()`.
        business.unpaidFee = {outstandingBalance: 1250.5, dueTime: world.now() - 60 * 86_400_000};
      }
    }
  },
};

export default situation;
