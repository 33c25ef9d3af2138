/*
 * Answers two fields: the marketplace is shown without a notice, and campaign registration leads
 * to the "government" page.
 */
import type {Context, GraphqlAnswers} from '../types';

const answers: GraphqlAnswers = {
  My: {
    shouldShowMarketplace: () => ({shouldShowMarketplace: true, needNotify: false}),
  },
  GovernmentCampaignSettings: {
    registrationUrl: (_settings: unknown, _arguments: unknown, {pageUrl}: Context) => pageUrl('government'),
  },
};

export default answers;
