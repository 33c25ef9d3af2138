/*
 * Checks which text and page belong to a contract's state, when the card stays away, and that a
 * failed load isn't taken for a missing contract. `openHome` prepares shop 1001 in the test
 * backend, loads it into the store through the app's own operations, and renders the card as the
 * only content of the home. The tables pair the state with `enabled`, because the card depends on
 * both.
 */
import {act, fireEvent, screen} from '@testing-library/react-native';
import {store} from '@/app/store';
import {t} from '@/i18n/i18n';
import {actionsEpayment} from '@/shared/finance/operations/epayment';
import {businessSelectors} from '@/store/businessSelectors';
import {actionsRestaurant} from '@/store/operations/restaurant';
import {backend, runBackend} from '@/testing/backend';
import {blank, openScreens, renderNavigation} from '@/testing/navigation';
import {loadShopsAt} from '@/testing/session';
import {contract, moneyOf} from '../../../backend/world/money';
import {findBusiness} from '../../../backend/world/orders';
import {OpenDelivery} from '../openDelivery/OpenDelivery';
import {GpContractStatus} from './GpContractStatus';

runBackend();

/** Opens the home of a shop whose contract has this state. `enabled`: true if the contract is in force. */
async function openHome(state: string, enabled: boolean) {
  backend.reset('quiet-morning');
  // The changes belong between the reset, which would undo them, and the load, which copies the
  // shop into the store.
  findBusiness(backend.world, 1001).businessInformation.grossProfitInformation = {enabled, mode: 'REAL'};
  moneyOf(backend.world, 1001).contracts = [contract(1001, 'gp-contract', state)];
  await loadShopsAt(backend);
  const [shop] = businessSelectors.allBusinessList(store.getState());
  if (shop) await store.dispatch(actionsRestaurant.set(shop));
  await store.dispatch(actionsEpayment.getAllEpaymentStatus('P1001'));
  renderNavigation({manageBranch: GpContractStatus, contract: blank, omxWebview: blank});
  // An empty `act` lets pending promises and the updates they cause finish before the test reads
  // the page.
  await act(async () => {});
}

// The first two rows show that a contract in force can still have a card, if its state is a
// rejection or a check. The spelling of the states, in capitals or not, is part of what is tested.
it.each([
  ['SALE_REJECTED', true, t('gp.gp_verify'), 'contract'],
  ['ops_rejected', true, t('gp.gp_reject'), 'contract'],
  ['pending_deposit', false, t('gp.gp_desposit_description'), 'contract'],
  ['APPROVED', false, t('gp.gpApprovedTitle'), 'omxWebview'],
])(
  'A contract in the state %s (in force: %s) shows "%s" and opens the page %s',
  async (state, enabled, text, route) => {
    await openHome(state, enabled);
    screen.getByText(text);
    fireEvent.press(screen.getByTestId('manageBranch_gpContract'));
    expect(openScreens()).toBe(`main manageBranch ${route}`);
  },
);

// `APPROVED` is in both tables: with `enabled` false it has a card, with true it has none.
it.each([
  ['APPROVED', true],
  ['SUSPENDED', false],
])('A contract in the state %s (in force: %s) shows nothing', async (state, enabled) => {
  await openHome(state, enabled);
  expect(screen.queryByTestId('manageBranch_gpContract')).toBeNull();
});

it('A shop is only invited to apply for a contract once it is known that it has none', async () => {
  backend.reset('quiet-morning');
  const shop = findBusiness(backend.world, 1001);
  Object.assign(shop, {menuApproved: false, onboardingSuccess: true});
  Object.assign(shop.businessInformation, {inServiceRegion: true, grossProfitInformation: {enabled: false}});
  moneyOf(backend.world, 1001).contracts = [];
  await loadShopsAt(backend);
  // The fault covers up to 99 requests, so that repeated attempts can't get through before
  // `endFault`.
  const endFault = backend.fail({operation: 'getAllEpaymentStatus', drop: true, times: 99});
  renderNavigation({manageBranch: OpenDelivery});
  const line = await screen.findByTestId('tryAgainLine');
  // As long as the load fails, the page offers another attempt and no application.
  expect(screen.queryByTestId('openDelivery_button')).toBeNull();
  endFault();
  fireEvent.press(line);
  // The new attempt gets the empty list of contracts, and now the invitation may appear.
  await screen.findByText(t('onboarding.signUpGp.title'));
});
