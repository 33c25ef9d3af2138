/*
 * Puts sets of loan offers and a consent into the real store, then checks two selectors together:
 * the page that the loan pin opens, and whether the pin shows. Testing them side by side covers
 * cases where they rest on different facts, such as hidden offers.
 */
import {store} from '@/app/store';
import type {LoanCandidate} from '@/features/money/lending/bannerState';
import {eventLoanBorrowerCandidate} from '@/shared/lending/state/coLending';
import {dataSharingKey, eventPdpa} from '@/store/state/pdpa';

import {selectIsLoanOffered, selectLoanPage} from './lenders';

/**
 * The defaults describe an open offer. Fields in `rest` come last and so override them.
 */
const offer = (partnerType: 'QT' | 'CORVI_BK', rest: Partial<LoanCandidate> = {}) =>
  ({id: partnerType, partnerType, status: 'NEW', latestActionCode: 'CREATE', ...rest}) as LoanCandidate;

const qt = offer('QT');
const bank = offer('CORVI_BK');
/**
 * This status still counts as open for the bank, but not for the platform, so the same change
 * gives opposite results below.
 */
const processed = {status: 'CANDIDATE_PROCESSED'} as const;

// Columns: name, offers, consent, expected page, expected visibility. With one offer hidden, a
// single open offer is left for the pin's variant, yet the page is still the choice of lender,
// because the hidden bank offer counts there.
it.each<[string, LoanCandidate[], boolean, string | undefined, boolean]>([
  ['no offer', [], true, undefined, false],
  ['an offer of the platform', [qt], false, 'colendingQTOnboarding', true],
  ['a processed offer of the platform', [offer('QT', processed)], true, undefined, false],
  ['an offer of the bank, without consent', [bank], false, 'colendingDescription', true],
  ['a processed offer of the bank', [offer('CORVI_BK', processed)], true, 'colendingDescription', true],
  ['a withdrawn offer of the bank', [offer('CORVI_BK', {latestActionCode: 'DELETE'})], true, undefined, false],
  ['both offers, without consent', [qt, bank], false, 'colendingPartnerSelection', true],
  ['both offers', [qt, bank], true, 'colendingPartnerSelection', true],
  [
    'both offers, one of them hidden',
    [qt, offer('CORVI_BK', {hideBanner: true})],
    true,
    'colendingPartnerSelection',
    true,
  ],
])('The loan pin opens the right page with %s', (_, loanBorrowerCandidates, accepted, page, isOffered) => {
  // The cases share one store, so each sets both the offers and the consent anew.
  store.dispatch(eventLoanBorrowerCandidate.setLoanBorrowerCandidateV2({loanBorrowerCandidates}));
  store.dispatch(eventPdpa.setPdpaStatus([{id: 1, key: dataSharingKey, accepted}]));
  expect([selectLoanPage(store.getState()), selectIsLoanOffered(store.getState())]).toEqual([page, isOffered]);
});
