/*
 * Runs the lending operations against the shared store and a test backend, and checks what ends up
 * in the store and which page opens. Each test starts from the same situation with empty device
 * storage. Data flows from a dispatched operation through the backend into `coLending`, `pdpa`,
 * `popup` or `storage`, where the expectations read it. Some operations write without being
 * awaited, so tests wait with `until` before they look at such a result.
 */
import {store} from '@/app/store';
import {getCurrentRoute, navigate} from '@/base/navigate';
import {stored} from '@/device/storage/index.memory';
import {dateLib} from '@/i18n/dates';
import {actionsPopup} from '@/store/operations/popup';
import {actionsStorage} from '@/store/operations/storage';
import {backend, runBackend} from '@/testing/backend';
import {startOverAt} from '@/testing/session';
import {sendDelayed, until} from '@/testing/waiting';
import {bankDecides} from '../../../../../backend/world/loans';

import {type BannerState, getCoLendBannerState2, getConsentStatus} from '../bannerState';
import {consentKeys} from '../consentKeys';
import {actionsCoLending} from './coLending';

// Both route reads in `set` get the same name by default, so it takes the user to be still on the
// consent page and navigates.
jest.mock('@/base/navigate', () => ({
  ...jest.requireActual('@/base/navigate'),
  getCurrentRoute: jest.fn(() => 'colendingDataSharing'),
  navigate: jest.fn(),
}));

const {dispatch, getState} = store;
const {dataSharingKey, termOfServiceKey} = consentKeys;
const getLending = () => getState().coLending;

runBackend();
beforeEach(async () => {
  // The device storage is emptied before `getStorageValues` reads it, so that dismissals from an
  // earlier test don't reach the store.
  stored.clear();
  jest.mocked(navigate).mockClear();
  await startOverAt(backend, {situation: 'money-matters'});
  await dispatch(actionsStorage.getStorageValues());
});

/**
 * Combines the same two inputs as `selectBankLoanStatus`, but takes the first candidate, so the
 * bank's offer has to come first in the answer. Before anything is loaded, the candidate is
 * `undefined`.
 */
const bannerState = () => {
  const [candidate] = getLending().loanBorrowerCandidate.valueV2?.loanBorrowerCandidates ?? [];
  return getCoLendBannerState2(candidate, getConsentStatus(dataSharingKey, getState().pdpa.status));
};

test("an application goes from the data sharing to the bank, then to the bank's terms", async () => {
  await dispatch(actionsCoLending.getLoanBorrowerCandidate2());
  expect(bannerState()).toBe('NEW');

  await dispatch(actionsCoLending.update(dataSharingKey));
  const {latestConsent} = getLending().dataSharingConsent.value ?? {};
  await dispatch(actionsCoLending.set(latestConsent?.id ?? 0, dataSharingKey));
  expect(navigate).toHaveBeenCalledWith('colendingConsentAccepted');
  // `set` doesn't wait for the new consent status, so the banner state may change only after its
  // promise has resolved.
  await until(() => bannerState() === 'WAIT_FOR_PROCESS');

  // This changes only the backend. The store learns of the decision through the next load.
  bankDecides(backend.world, 1001);
  const response = await dispatch(actionsCoLending.getLoanBorrowerCandidate2());
  expect(bannerState()).toBe('PROCESSED');

  const candidateId = response?.my.loanBorrowerCandidateV2?.loanBorrowerCandidates[0]?.id ?? '';
  // A candidate id that doesn't match shop 1001 gives an `errorStatus` instead of an exception,
  // and nothing is written to the store.
  const refused = await dispatch(actionsCoLending.acceptCorviBkConsent('bank-2001', 1001));
  expect(refused.createCorviBKConsent?.errorStatus).toBe('BUSINESS_MISMATCH');
  expect(getLending().termOfService.acceptedConsent).toBeUndefined();
  await dispatch(actionsCoLending.acceptCorviBkConsent(candidateId, 1001));
  expect(getLending().termOfService.acceptedConsent).toMatchObject({key: termOfServiceKey});
});

test("accepting the terms doesn't accept the data sharing", async () => {
  await dispatch(actionsCoLending.update(dataSharingKey));
  await dispatch(actionsCoLending.update(termOfServiceKey));
  await dispatch(actionsCoLending.set(getLending().termOfService.value?.latestConsent?.id ?? 0, termOfServiceKey));
  expect(getLending()).toMatchObject({
    dataSharingConsent: {value: {value: false, shouldShow: true}},
    termOfService: {value: {value: true, shouldShow: false}},
  });
  expect(navigate).toHaveBeenCalledWith('homepage');
});

test('a late response to a consent opens no page while an order is in front', async () => {
  // The consent has to be in the store first: without it, `set` returns before it compares the
  // routes, and the test would prove nothing.
  await dispatch(actionsCoLending.update(dataSharingKey));
  const respondLate = await sendDelayed(backend, 'acceptConsent', () =>
    dispatch(actionsCoLending.set(24, dataSharingKey)),
  );
  // `set` has already read its first route by now. The single `orderDetail` therefore goes to the
  // second read, after the response.
  jest.mocked(getCurrentRoute).mockReturnValueOnce('orderDetail');
  await respondLate();
  expect(navigate).not.toHaveBeenCalled();
});

test('a double press closes only one popup', async () => {
  dispatch(actionsPopup.show('loanStartRepaymentPopup'));
  dispatch(actionsPopup.show('holidayPopup'));
  const press = () => dispatch(actionsCoLending.setAcceptButton(1001, '7001'));
  // Both presses remember `loanStartRepaymentPopup` as the popup in front. The first response
  // closes it. The second then finds `holidayPopup` in front and leaves it open.
  await Promise.all([press(), press()]);
  expect(getState().popup.list).toEqual(['holidayPopup']);
});

describe('the toast with the loan offer', () => {
  // The reset comes first because `calculateLoanToastStatus` only ever sets the flag to true.
  // Without it, a toast from an earlier call would still count as shown.
  const isToastShown = (state: BannerState = 'PROCESSED') => {
    dispatch(actionsCoLending.resetColending());
    dispatch(actionsCoLending.calculateLoanToastStatus(1001, state));
    return getLending().loanBorrowerCandidate.toastVisible;
  };
  // `dimissLoanToast` can only record today, so the stored date is then replaced by one `daysAgo`
  // days back. The raised count stays.
  const dismissToast = async (daysAgo: number) => {
    dispatch(actionsCoLending.dimissLoanToast(1001));
    await until(() => getState().storage.loanToastLastDismissDate?.[1001] !== undefined);
    const date = dateLib().startOf('day').subtract(daysAgo, 'day').toISOString();
    await dispatch(actionsStorage.set('loanToastLastDismissDate', {1001: date}));
  };

  it("shows once the shop can apply in the bank's app", () => {
    expect([isToastShown('WAIT_FOR_PROCESS'), isToastShown()]).toEqual([false, true]);
  });

  // With at most 3 dismissals and a pause of 2 days, the fallbacks in `loanToast`: count 1 after 2
  // days fails, as 2 > 2 is false; count 2 after 3 days passes; count 3 has reached the maximum,
  // whatever the date.
  it('comes back three days after it was dismissed, but not after the third time', async () => {
    await dismissToast(2);
    expect(isToastShown()).toBe(false);
    await dismissToast(3);
    expect(isToastShown()).toBe(true);
    await dismissToast(3);
    expect(isToastShown()).toBe(false);
  });

  it('never comes back for a shop that has applied, but still shows for others', async () => {
    dispatch(actionsCoLending.acceptLoanToast(1001));
    // -1 stands in place of the count once the toast is accepted, and it blocks the toast
    // regardless of dates.
    await until(() => getState().storage.loanToastDismissCount?.[1001] === -1);
    expect(isToastShown()).toBe(false);
    // `isToastShown` has just left the flag false, so true can come only from shop 2001, which has
    // no count of its own.
    dispatch(actionsCoLending.calculateLoanToastStatus(2001, 'PROCESSED'));
    expect(getLending().loanBorrowerCandidate.toastVisible).toBe(true);
  });
});
