/*
 * Runs the finance thunks on the app's own store against a test backend and checks what ends up in
 * the slices. Each test starts from the `money-matters` situation, which supplies values such as
 * the credit of 250. A test then adjusts the world, the flags or the backend's answers before it
 * dispatches.
 */
import {store} from '@/app/store';
import {backend, runBackend} from '@/testing/backend';
import {flagsOn, startOverAt} from '@/testing/session';
import {moneyOf} from '../../../../backend/world/money';

import {actionsAdsCredit} from './adsCredit';
import {actionsAdsStatus} from './adsStatus';
import {actionsBillingInfo} from './billingInfo';
import {actionsBNPL} from './bnpl';
import {actionsEpayment} from './epayment';

const {dispatch, getState} = store;

runBackend();
// The tests share one store, so state must not carry over: the second popup case expects an empty
// list after the first case has filled it.
beforeEach(() => startOverAt(backend, {situation: 'money-matters'}));

test('contracts, billing, advertising and the loan offer of a shop are loaded', async () => {
  await dispatch(actionsAdsCredit.update());
  await dispatch(actionsAdsStatus.update(1001));
  await dispatch(actionsBillingInfo.getBillingInfo(1001));
  await dispatch(actionsBNPL.getBnplFormOffer(1001));
  await dispatch(actionsEpayment.getAllEpaymentStatus('P1001'));
  const {adsCredit, adsStatus, billingInfo, bnpl, ePayment} = getState();
  // `toMatchObject` ignores fields that aren't named here, but array lengths count: `[{}, {}]`
  // demands exactly two contracts.
  expect([adsCredit, adsStatus, billingInfo, bnpl, ePayment]).toMatchObject([
    {value: 250},
    {value: {adStatus: 'ACTIVE', showAdCredit: true}},
    {value: {active: true, billingId: 'B1001'}},
    {value: {candidateId: 'later-1001'}},
    {value: {gpContract: {state: 'approved'}, gpContractStatus: {state: 'waiting'}, gpContractLists: [{}, {}]}},
  ]);
  expect([adsCredit, adsStatus, billingInfo, bnpl, ePayment].some(({isFetching}) => isFetching)).toBe(false);
});

test('an advertising credit that is used up is stored as 0', async () => {
  // This first load puts a credit above 0 into the store, so the 0 has to replace it. A thunk that
  // skipped falsy amounts would fail here.
  await dispatch(actionsAdsCredit.update());
  moneyOf(backend.world, 1001).adCredit = 0;
  await dispatch(actionsAdsCredit.update());
  expect(getState().adsCredit.value).toBe(0);
});

describe('a new contract version', () => {
  test.each([
    {flag: '', popups: ['gpContractVersion']},
    {flag: 'novate-gp-contract', popups: []},
  ])('opens a popup, unless the flag "$flag" lets the home open the contract', async ({flag, popups}) => {
    flagsOn.add(flag);
    await dispatch(actionsEpayment.getGPContractVersion());
    // The version is stored in both cases. The flag only decides about the popup.
    expect(getState().ePayment.value.gpContractVersion).toEqual({show_banner: true, force_show_banner: false});
    expect(getState().popup.list).toEqual(popups);
  });

  test('is rejected with an error if the server fails', async () => {
    backend.fail({operation: 'getGPContractVersion', status: 500});
    const loading = dispatch(actionsEpayment.getGPContractVersion());
    // Waiting for the rejection first ensures that the thunk has ended before the fetching flag is
    // checked.
    await expect(loading).rejects.toBeInstanceOf(Error);
    expect(getState().ePayment).toMatchObject({isGpContractVersionFetching: false, value: {checkAddendum: {}}});
  });
});
