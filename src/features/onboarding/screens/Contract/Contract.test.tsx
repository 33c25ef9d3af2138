/*
 * Tests the contract list together with the real status screen; the other destinations are blank
 * screens, so only the route and its parameters count. The cases cover a rejected contract, the
 * address at which a document opens, and the order for a point-of-sale system. The last table
 * calls `contractRows` directly, without rendering.
 */
import {act, fireEvent, screen} from '@testing-library/react-native';

import {goBack, openRoute} from '@/base/navigate';
import {opened} from '@/device/links/index.memory';
import {i18n} from '@/i18n/i18n';
import {backend, runBackend} from '@/testing/backend';
import {blank, frontParams, openScreens, renderNavigation} from '@/testing/navigation';
import {startOverAt} from '@/testing/session';
import {settled} from '@/testing/waiting';
import {contract, moneyOf} from '../../../../../backend/world/money';
import {subscribeToPos} from '../../../../../backend/world/posSubscriptions';

import ContractStatus from '../ContractStatus/ContractStatus';
import Contract from './Contract';
import {contractRows, getContractState} from './contractRows';

runBackend();
beforeAll(() => void (i18n.locale = 'en'));

const settle = () => act(() => settled(backend, 50));
const front = () => openScreens().split(' ').at(-1);

/**
 * `arrange` runs after the fresh start and before the screen opens, so the first load already
 * finds the arranged contracts.
 */
async function open(arrange: () => void) {
  await startOverAt(backend);
  arrange();
  renderNavigation({
    homepage: blank,
    contract: Contract,
    contractStatus: ContractStatus,
    resubmitContract: blank,
    omxWebview: blank,
    posSubscriptionDetail: blank,
    posSubscriptionStatus: blank,
  });
  await act(async () => openRoute('contract'));
  await settle();
}
const money = () => moneyOf(backend.world, 1001);

test('a rejected contract shows the reasons, can be submitted again, and lists its steps', async () => {
  // An empty reason counts as no rejection, so the signature is the only item and gets number 1.
  const reject_reasons = {signature_rejected_reason: 'Not yours', bank_account_copy_rejected_reason: ''};
  await open(() => {
    money().contracts = [
      contract(1001, 'gp-contract', 'acct_rejected', {reject_reasons, resubmitPage: 'contract'}),
      contract(1001, 'OTHER', 'cancelled'),
    ];
  });
  expect(screen.getByText('Rejected >')).toBeTruthy();
  expect(screen.getByText('1. Signature - Not yours')).toBeTruthy();
  fireEvent.press(screen.getByTestId('contract_button'));
  expect([front(), frontParams()]).toEqual(['resubmitContract', {url: expect.stringContaining('contract')}]);
  act(goBack);

  fireEvent.press(screen.getByTestId('contract_0'));
  expect(front()).toBe('contractStatus');
  // A contract has seven steps, and `acct_rejected` adds its own as the eighth. No step counts as
  // reached, because that state belongs to none of the steps' lists.
  expect(screen.getAllByTestId(/^step_[a-z_]+$/)).toHaveLength(8);
  expect(screen.queryAllByTestId(/_reached$/)).toHaveLength(0);
});

test('a document opens at its newest address, or at the address in the list if the server fails', async () => {
  await open(() => {
    money().contracts = [contract(1001, 'gp-contract', 'approved', {downloadPage: 'old'})];
  });
  // `opened` is shared by the whole file, so it is emptied before this test counts its entries.
  opened.length = 0;
  money().contracts = [contract(1001, 'gp-contract', 'approved', {downloadPage: 'new'})];
  fireEvent.press(screen.getByTestId('contract_button'));
  await settle();
  backend.fail({operation: 'getAllEpaymentStatus', message: '500 Busy'});
  // This address never arrives, because the request fails. The button falls back to the address
  // from the previous load, which ends in "new"; "newest" wouldn't match the pattern.
  money().contracts = [contract(1001, 'gp-contract', 'approved', {downloadPage: 'newest'})];
  fireEvent.press(screen.getByTestId('contract_button'));
  await settle();
  expect(opened).toEqual([expect.stringMatching(/new$/), expect.stringMatching(/new$/)]);
});

// With hardware, the button opens the contract and the row opens the order's progress. Without it,
// both lead to the details.
test.each([
  [true, 'View contract', 'omxWebview', 'posSubscriptionStatus'],
  [false, 'View detail', 'posSubscriptionDetail', 'posSubscriptionDetail'],
])('the buttons for an ordered point-of-sale system, with hardware: %s', async (hasHardware, text, byButton, byRow) => {
  await open(() => subscribeToPos(backend.world, 1001, 'APPROVED', {hasHardware}));
  expect(screen.getByText('Waiting for delivery')).toBeTruthy();
  fireEvent.press(screen.getByText(text));
  expect(front()).toBe(byButton);
  act(goBack);
  fireEvent.press(screen.getByTestId('contract_0'));
  expect(front()).toBe(byRow);
});

// The newest status that isn't a draft becomes the last row, so "ACTIVE DRAFT" gives ACTIVE.
// Contracts that are undefined or null give no rows, even with an active order.
test.each([
  ['DRAFT', undefined, []],
  ['DRAFT', [], []],
  ['ACTIVE DRAFT', [], ['ACTIVE']],
  ['CREATED VERIFIED', [{state: 'waiting'}], ['waiting', 'VERIFIED']],
  ['ACTIVE', null, []],
])('the rows for the status history %s and the contracts %j', (history, contracts, expected) => {
  const logs = history.split(' ').map((status, index) => ({status, createdTime: index + 1}));
  expect(contractRows(contracts, logs, true).map(getContractState)).toEqual(expected);
});
