/*
 * Checks for many loads that data of one shop can't show up after staff have moved to another.
 * Each row names the backend operation to hold back, the slice that the load fills, and the thunk
 * that starts it. The test loads once to prove that the slice changes, sends the same load again
 * with a delayed response, switches shops, lets the response arrive, and expects the slice to be
 * as it was before any load.
 */
import {store} from '@/app/store';
import {actionsCoLending} from '@/features/money/lending/operations/coLending';
import {actionsPosContract} from '@/features/onboarding/operations/posContract';
import {actionsPosSubscription} from '@/features/onboarding/operations/posSubscription';
import {actionsShare} from '@/features/shop/profile/operations/share';
import {actionsCampaign} from '@/shared/campaigns/operations/campaign';
import {actionsOnboardingChecklist} from '@/shared/checklist/operations/onboardingChecklist';
import {actionsAdsCredit} from '@/shared/finance/operations/adsCredit';
import {actionsAdsStatus} from '@/shared/finance/operations/adsStatus';
import {actionsBillingInfo} from '@/shared/finance/operations/billingInfo';
import {actionsBNPL} from '@/shared/finance/operations/bnpl';
import {actionsEpayment} from '@/shared/finance/operations/epayment';
import {actionsOMXService} from '@/shared/shop/operations/omxService';
import type {AppThunk, RootState} from '@/store/types';
import {backend, runBackend} from '@/testing/backend';
import {startOverAt} from '@/testing/session';
import {sendDelayed} from '@/testing/waiting';
import {businessSelectors} from '../businessSelectors';
import {actionsRestaurant} from './restaurant';
import {actionsRestaurantPhotoSuggestion} from './restaurantPhotoSuggestion';

const {dispatch, getState} = store;

runBackend();
// The test needs a user with at least two shops, one to leave and one to open.
beforeEach(() => startOverAt(backend, {situation: 'money-matters', email: 'chain@example.com'}));

// The slice is compared as a whole, so operations that share one, such as those of `coLending`,
// each get their own row. Thunks that take no id ignore the one they are offered. To cover a new
// load, add a row with its operation, slice and thunk.
it.each<[string, keyof RootState, (id: number) => AppThunk<Promise<unknown>>]>([
  ['getDPQInFormation', 'omxService', id => actionsOMXService.getOMXService(id)],
  [
    'getRestaurntSuggestionPhoto',
    'restaurantPhotoSuggestion',
    id => actionsRestaurantPhotoSuggestion.getSuggestion(id),
  ],
  ['getPromote', 'share', id => actionsShare.update(id)],
  ['getFrames', 'share', id => actionsShare.getShareTemplates(id)],
  ['activeCredits', 'adsCredit', id => actionsAdsCredit.update(`P${id}`)],
  ['adStatus', 'adsStatus', id => actionsAdsStatus.update(id)],
  ['getBusiness', 'billingInfo', id => actionsBillingInfo.getBillingInfo(id)],
  ['bnplFormOffer', 'bnpl', id => actionsBNPL.getBnplFormOffer(id)],
  ['getAllEpaymentStatus', 'ePayment', id => actionsEpayment.getAllEpaymentStatus(`P${id}`)],
  ['getGPContractVersion', 'ePayment', () => actionsEpayment.getGPContractVersion()],
  ['getCoLendingCandidate', 'coLending', () => actionsCoLending.getLoanBorrowerCandidate()],
  ['loanBorrowerCandidateV2', 'coLending', () => actionsCoLending.getLoanBorrowerCandidate2()],
  [
    'findOutstandingBalanceByBusinessID',
    'coLending',
    businessId => actionsCoLending.getOutstandingBalance({businessId}),
  ],
  ['getShouldShowCashLoan', 'coLending', id => actionsCoLending.showCashLoanToolTipV2(`P${id}`)],
  ['getLoanQtOverdueOffer', 'coLending', id => actionsCoLending.getOverdueOffers(id)],
  ['parentCampaigns', 'campaign', () => actionsCampaign.getParentCampaigns()],
  ['recommendedCampaigns', 'campaign', () => actionsCampaign.getRecommendedCampaigns()],
  ['getHighlightedParentCampaign', 'campaign', () => actionsCampaign.getHighlightedParentCampaign()],
  ['getPosContract', 'posContract', id => actionsPosContract.getPosContract(`P${id}`)],
  ['getPosSubscriptionStatus', 'posSubscription', id => actionsPosSubscription.getPosSubscriptionStatus(`P${id}`)],
  [
    'getPosSubscriptionRegistration',
    'posSubscription',
    id => actionsPosSubscription.getPosSubscriptionRegistration(`P${id}`),
  ],
  ['getBusinessChecklist', 'onboardingChecklist', () => actionsOnboardingChecklist.getOnboardingChecklist()],
])("A late response to %s doesn't appear in the next shop", async (operation, slice, load) => {
  const [left, next] = businessSelectors.allBusinessList(getState());
  // Stops with a clear message if the list is too short, and lets TypeScript treat both shops as
  // defined below.
  if (!left || !next) throw new Error('The chain has no two shops');
  await dispatch(actionsRestaurant.set(left));
  // Taken after the first shop is set but before the load, so it holds what the slice looks like
  // in a shop with nothing loaded.
  const empty = getState()[slice];
  await dispatch(load(left.id));
  // Without this check, a load that stores nothing would pass the test without proving anything.
  expect(getState()[slice]).not.toEqual(empty);
  // The request has to leave while the first shop is still managed. Its response waits until
  // `late` is called, after the switch.
  const late = await sendDelayed(backend, operation, () => dispatch(load(left.id)));
  await dispatch(actionsRestaurant.set(next));
  // Whether the outdated load resolves or rejects doesn't matter here, only what it leaves in the
  // store.
  await late().catch(() => {});
  // This fails if the late response is stored, and also if the switch leaves behind the data of
  // the first, completed load.
  expect(getState()[slice]).toEqual(empty);
});
