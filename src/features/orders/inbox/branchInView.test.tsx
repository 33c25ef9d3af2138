/*
 * Checks that the order list follows the chosen branch and not the managed shop. Each test manages
 * the SIAM shop, opens the list through the navigation and picks a row in the list of branches. It
 * then looks at the texts shown, or at the screen that a press opens and the shopId that it gets.
 */
import {act, fireEvent, screen} from '@testing-library/react-native';
import {store} from '@/app/store';
import {navigate} from '@/base/navigate';
import type {AnyScreen} from '@/base/screen';
import {i18n} from '@/i18n/i18n';
import {actionsNamespace} from '@/shared/namespaces/operations/namespace';
import {actionsChain} from '@/store/operations/chain';
import {actionsRestaurant} from '@/store/operations/restaurant';
import {ALL_BRANCHES} from '@/store/state/branch';
import {backend, runBackend} from '@/testing/backend';
import {blank, frontParams, openScreens, renderNavigation} from '@/testing/navigation';
import {flagsOn, startOverAt} from '@/testing/session';
import {settled} from '@/testing/waiting';
import {accept, customerOrders} from '../../../../backend/world/orders';
import OrderList from './screens/OrderList/OrderList';

const order: AnyScreen = OrderList;
const {dispatch, getState} = store;
const SIAM = 2001;
const ARI = 2002;

runBackend();
// The tests look for English texts, so the language must be fixed before the first render.
beforeAll(() => void (i18n.locale = 'en'));
beforeEach(async () => {
  await startOverAt(backend, {situation: 'quiet-morning', email: 'chain@example.com'});
  await dispatch(actionsNamespace.getPermissionsInNamespaces());
});

/**
 * Waits inside act, so that what the backend's answers change is rendered before the next check.
 */
const settle = () => act(() => settled(backend, 50));

/** Opens the order list from the home of a branch, and chooses another one. `row`: its row in the list of branches. */
async function openOrdersOfBranch(row: number) {
  // The managed shop is SIAM whichever row is chosen. With row 2, the managed shop and the chosen
  // branch differ, which is the case that matters here.
  const home = getState().chain.value?.data.find(({id}) => id === SIAM);
  if (home) await dispatch(actionsRestaurant.set(home));
  renderNavigation({home: blank, order, acceptOrderSetting: blank, notificationSound: blank});
  act(() => navigate('order'));
  await settle();
  fireEvent.press(screen.getByTestId('orderList_selectBranch'));
  const [choice] = screen.getAllByTestId(`reportBranch_${row}`);
  act(() => void (choice && fireEvent.press(choice)));
  await settle();
}

/**
 * Sets the flag of every business, so a shop that isn't listed is switched off and nothing carries
 * over from an earlier call. Await the result before opening the list: the change is made in the
 * backend's world, and the store has to catch up.
 */
const setAutoAccept = (accepting: number[]) => {
  for (const {id, businessSetting} of backend.world.businesses) businessSetting.autoAccept = accepting.includes(id);
  return dispatch(actionsChain.update());
};

// Row 0 stands for all branches, row 1 for SIAM and row 2 for ARI. Rows 2 and 3 of this table
// prove that the managed shop doesn't decide: with ARI chosen, the text is missing if only SIAM
// accepts, and shown if only ARI does. In the last case, one accepting shop isn't enough for all
// branches.
it.each([
  {row: 1, accepting: [SIAM], says: true, shopId: SIAM},
  {row: 2, accepting: [SIAM], says: false, shopId: ARI},
  {row: 2, accepting: [ARI], says: true, shopId: ARI},
  {row: 0, accepting: [SIAM], says: false, shopId: ALL_BRANCHES},
])(
  'The list says whether the chosen branch accepts orders automatically, and opens its sound settings: %j',
  async ({row, accepting, says, shopId}) => {
    await setAutoAccept(accepting);
    await openOrdersOfBranch(row);
    expect(screen.queryByText('Auto-accept orders mode') !== null).toBe(says);
    fireEvent.press(screen.getByTestId('settings_notificationSound'));
    expect([openScreens(), frontParams()]).toEqual(['main home order notificationSound', {shopId}]);
  },
);

it('The list leads to the auto-accept setting of the chosen branch, but not if all branches are chosen', async () => {
  await setAutoAccept(backend.world.businesses.map(({id}) => id));
  await openOrdersOfBranch(2);
  fireEvent.press(screen.getByText('Auto-accept setting'));
  expect([openScreens(), frontParams()]).toEqual(['main home order acceptOrderSetting', {shopId: ARI}]);
  // Opening the setting of ARI must not change the managed shop.
  expect(getState().restaurant.value?.id).toBe(SIAM);

  // The helper renders the navigation again, so the first one is removed beforehand.
  screen.unmount();
  await openOrdersOfBranch(0);
  // Throws if the text is missing, so this is a check too: the mode is shown, but without the
  // link.
  screen.getByText('Auto-accept orders mode');
  expect(screen.queryByText('Auto-accept setting')).toBeNull();
});

// Each row holds one argument, itself a list of flags: the first run has none, the second has one.
it.each([[[]], [['revised-order-item']]])(
  'The row of an unpaid order names its branch if staff have chosen another one (%j)',
  async flags => {
    for (const flag of flags) flagsOn.add(flag);
    const unpaid = {businessId: SIAM, customerType: 'SELF_DELIVERY', payment: 'BANK_TRANSFER'} as const;
    accept(backend.world, customerOrders(backend.world, unpaid).id, null);
    await openOrdersOfBranch(2);
    expect(screen.getByText(/สาขาสยาม/)).toBeTruthy();
  },
);
