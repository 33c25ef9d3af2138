/*
 * Tests the rules behind the loan banner without rendering it: the state of an application, the
 * reading of consents, and the priority against other notices. The first two are plain functions
 * that get their input directly. The priority needs a whole store, so those tests sign in to the
 * test backend and then change the loaded state by dispatching events.
 */
import {store} from '@/app/store';
import {eventEPayment} from '@/shared/finance/state/ePayment';
import type {Business} from '@/store/business';
import {eventRestaurant} from '@/store/state/restaurant';
import {backend, runBackend} from '@/testing/backend';
import {startOverAt} from '@/testing/session';

import {determineBannerPriority} from './bannerPriority';
import {getCoLendBannerState2, getConsentStatus, type LoanCandidate} from './bannerState';

const {dispatch, getState} = store;

// The columns are the status, the last action, the consent and the expected state. Without
// consent, even a processed application is NEW. An action other than CREATE or UPDATE, or a status
// without a mapping like OFFER_ACCEPTED, gives undefined.
test.each<
  [LoanCandidate['status'], LoanCandidate['latestActionCode'], boolean, ReturnType<typeof getCoLendBannerState2>]
>([
  ['NEW', 'CREATE', false, 'NEW'],
  ['NEW', 'CREATE', true, 'WAIT_FOR_PROCESS'],
  ['CANDIDATE_STATUS_WAIT_FOR_PROCESS', 'UPDATE', true, 'WAIT_FOR_PROCESS'],
  ['CANDIDATE_PROCESSED', 'UPDATE', false, 'NEW'],
  ['CANDIDATE_PROCESSED', 'UPDATE', true, 'PROCESSED'],
  ['CANDIDATE_PROCESSED', 'DELETE', true, undefined],
  ['CANDIDATE_PROCESSED', null, true, undefined],
  ['OFFER_ACCEPTED', 'CREATE', true, undefined],
])(
  'a candidate with the status %s, the last action %s and data sharing accepted (%s) is in the state %s',
  (status, latestActionCode, isAccepted, state) => {
    expect(getCoLendBannerState2({status, latestActionCode}, isAccepted)).toBe(state);
  },
);

test('a consent without an answer counts as not given', () => {
  expect([null, true, false].map(accepted => getConsentStatus('a', [{key: 'a', accepted}]))).toEqual([
    false,
    true,
    false,
  ]);
  // Here the list has no record at all for the key, whereas above the record exists with the
  // answer null.
  expect(getConsentStatus('b', [])).toBe(false);
});

describe('the priority of the loan banner', () => {
  runBackend();

  // Replaces top-level fields of the loaded shop and keeps the others. Without a loaded shop it
  // does nothing, so it must run after signing in.
  const change = (business: Partial<Business>) => {
    const shop = getState().restaurant.value;
    if (shop) dispatch(eventRestaurant.setRestaurant({...shop, ...business}));
  };
  const owe = (outstandingBalance: number) => change({gpSummary: {outstandingBalance}});
  // Needs both events, because the priority checks the flag and the state of the addendum.
  const addendum = (state: string) => {
    dispatch(eventEPayment.setCheckAddendum({shouldShowAddendum: true}));
    dispatch(eventEPayment.setEpayment({ePaymentAddendums: {state}}));
  };
  // Spreads the current settings, since `change` would otherwise replace the whole businessSetting
  // with this one entry.
  const campaign = () =>
    change({
      businessSetting: {
        ...getState().restaurant.value?.businessSetting,
        governmentCampaignSettings: {isSignupBannerEnabled: true},
      },
    });

  // The unpaid fee appears twice with the same balance, so the two rows differ just in the user's
  // permission.
  test.each<[string, string, () => unknown, 'low' | 'high']>([
    ['nothing', 'owner', () => {}, 'high'],
    ['a fee that is paid', 'owner', () => owe(0), 'high'],
    ['an unpaid fee', 'owner', () => owe(1), 'low'],
    ['an unpaid fee that staff may not see', 'cashier', () => owe(1), 'high'],
    ['a new contract', 'owner', () => dispatch(eventEPayment.setGPContractVersion({show_banner: true})), 'low'],
    ["the government's campaign", 'owner', campaign, 'low'],
    ['a rejected addendum', 'owner', () => addendum('ops_rejected'), 'low'],
    ['an addendum that waits for another service', 'owner', () => addendum('waiting_e_payment'), 'high'],
  ])('with %s, as the %s', async (_, user, arrange, priority) => {
    // Must finish before `arrange`, which edits the shop that signing in has loaded.
    await startOverAt(backend, {email: `${user}@example.com`});
    arrange();
    expect(determineBannerPriority(getState())).toBe(priority);
  });
});
