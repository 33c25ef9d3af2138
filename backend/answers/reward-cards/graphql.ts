/*
 * Answers the requests for a shop's reward card setup, and merges in the answers about members and
 * points from `./members`. Both mutations here ask for a right, but not the same one.
 */
import {rewardCardOf, rewardCards, type SentTerms, setUpRewardCard} from '../../world/rewardCards';
import {businessFor} from '../access';
import type {Context, GraphqlAnswers} from '../types';
import {counterAnswers, memberAnswers} from './members';

interface In<T> {
  in: T & {restaurantId: string};
}

const answers: GraphqlAnswers = {
  My: {
    ...memberAnswers,
    // Null means that the shop has no reward card yet.
    crmSetting: (_: unknown, {restaurantId}: {restaurantId: string}, context: Context) =>
      rewardCards(context.world).get(businessFor(context, restaurantId).id) ?? null,
  },
  Mutation: {
    ...counterAnswers,
    crmSettingUpdate: (_: unknown, {in: {restaurantId, ...terms}}: In<SentTerms>, context: Context) =>
      setUpRewardCard(context.world, businessFor(context, restaurantId, 'CRM_CRM').id, terms),

    crmFeaturedUpdate: (_: unknown, {in: sent}: In<{crmFeatured: boolean}>, context: Context) => {
      const card = rewardCardOf(context.world, businessFor(context, sent.restaurantId, 'CRM_SETTING').id);
      // Changes the card in place, so `rewardCardOf` must return the stored one.
      card.crmFeatured = sent.crmFeatured;
      return card;
    },
  },
};

export default answers;
