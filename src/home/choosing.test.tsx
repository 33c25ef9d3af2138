/*
 * Checks how a choice of a mode or a branch, or the arrival of a first shop, turns into the
 * managed shop and an open page. The tests drive the app's store and the choosing screens, with
 * blank pages where a choice can lead. They delay, hold back or fail answers of the test backend
 * to try out awkward orders of events. The results are mostly read from two places: the open
 * screens as one string, and the id of the managed shop in the store.
 */
import {act, fireEvent, screen, waitFor} from '@testing-library/react-native';
import {actionsInitApp} from '@/app/operations/initApp';
import {store} from '@/app/store';
import {goBack, navigate} from '@/base/navigate';
import type {AnyScreen} from '@/base/screen';
import {t} from '@/i18n/i18n';
import {actionsDeeplink} from '@/navigation/operations/deeplink';
import {actionsNamespace} from '@/shared/namespaces/operations/namespace';
import {actionsChain} from '@/store/operations/chain';
import {renewBusinesses} from '@/store/operations/renewBusinesses';
import {backend, runBackend} from '@/testing/backend';
import {blank, openScreens, renderNavigation} from '@/testing/navigation';
import {signInAt} from '@/testing/session';
import {settled} from '@/testing/waiting';

import {registerUserAndShopsLoad} from './loadUserAndShops';
import ChainRestaurant from './screens/ChainRestaurant/ChainRestaurant';
import MainMenu from './screens/MainMenu/MainMenu';
import SelectedMode from './screens/SelectedMode/SelectedMode';

const chainRestaurant: AnyScreen = ChainRestaurant;
const selectedMode: AnyScreen = SelectedMode;
const screens = {homepage: blank, deliveryDisallowedDetail: blank};
/**
 * Undefined as long as no shop is managed.
 */
const managed = () => store.getState().restaurant.value?.id;

runBackend();

beforeEach(async () => {
  backend.reset('two-modes');
  await signInAt(backend, 'chain@example.com');
});

it('The home only opens once its shop is the managed shop', async () => {
  await store.dispatch(actionsChain.update());
  // Collects the open screens at each change of the store, so that a home that opens too early is
  // caught even if the final state is right.
  const opened: unknown[] = [];
  renderNavigation({selectedMode, chainRestaurant, ...screens});
  const stop = store.subscribe(() => void opened.push(openScreens()));
  // The delay widens the time between the press and the answer, in which the home must stay
  // closed.
  backend.fail({operation: 'permissionNamespace', delay: 300});
  fireEvent.press(screen.getByTestId('selectMode_cloudKitchen'));
  await waitFor(() => expect(openScreens()).toBe('main selectedMode homepage manageBranch'));
  // Ends the recording once the home is open: a later change of the store would record the longer
  // list of screens and fail the last check.
  stop();
  expect([managed(), store.getState().branch.id, store.getState().businessType]).toEqual([4001, 4001, 'CLOUD_KITCHEN']);
  expect(opened.every(names => names === 'main selectedMode')).toBe(true);
});

it('If the user chooses twice, the last choice opens, also after slow responses', async () => {
  await store.dispatch(actionsChain.update());
  renderNavigation({selectedMode, chainRestaurant, ...screens});
  // Two answers are held back, so that the next choices are pressed while an earlier one is still
  // waiting.
  const responses = [1, 2].map(() => backend.hold({operation: 'permissionNamespace'}));
  fireEvent.press(screen.getByTestId('selectMode_cloudKitchen'));
  fireEvent.press(screen.getByTestId('selectMode_chainRestaurant'));
  const [left, chosen] = await screen.findAllByTestId('chainRestaurant_branch_item');
  if (left) fireEvent.press(left);
  if (chosen) fireEvent.press(chosen);
  for (const respond of responses) respond();
  await waitFor(() => expect(openScreens()).toBe('main selectedMode chainRestaurant homepage manageBranch'));
  // Leaves time for late answers to arrive. Without this wait, a shop that is replaced after the
  // home has opened would go unnoticed.
  await act(() => settled(backend, 50));
  // The branch of the last press, 2002, has to win over both the cloud kitchen and the branch
  // pressed before it.
  expect([managed(), store.getState().businessType]).toEqual([2002, 'FOOD']);
});

it('A chosen shop does not open if the user has gone on to another page', async () => {
  store.dispatch(actionsChain.updateBusinessType('FOOD'));
  await store.dispatch(actionsChain.update());
  renderNavigation({chainRestaurant, order: blank, ...screens});
  const respond = backend.hold({operation: 'permissionNamespace'});
  const [branch] = screen.getAllByTestId('chainRestaurant_branch_item');
  if (branch) fireEvent.press(branch);
  // The user leaves while the answer is still held back, so the answer arrives on another page.
  await act(async () => navigate('order'));
  respond();
  await act(() => settled(backend, 50));
  // The choice is dropped as a whole: no home opens above the order, and the shop doesn't become
  // the managed one either.
  expect([openScreens(), managed()]).toEqual(['main chainRestaurant order', undefined]);
});

it.each([
  ['the user has no shop', () => backend.world.businesses.splice(0), 'error.contactCustomerSupportButton'],
  ['the server fails', () => backend.fail({operation: 'getBusinesses', status: 503}), 'error.try_again'],
] as const)('The main menu has the right button if %s', async (_case, arrange, button) => {
  // Has to run before the shops load, as it changes what that load gets: an empty list or a
  // failure.
  arrange();
  await store.dispatch(actionsChain.update());
  renderNavigation({mainMenu: MainMenu});
  expect(screen.getByText(t(button))).toBeTruthy();
});

it('The main menu opens the first shop that the user gets', async () => {
  registerUserAndShopsLoad(actionsInitApp.initMainMenu);
  // `splice(0)` empties the backend's list in place and returns the removed shops, one of which
  // comes back later.
  const shops = backend.world.businesses.splice(0);
  await store.dispatch(actionsInitApp.initMainMenu());
  renderNavigation({mainMenu: MainMenu});
  // `getByText` throws if the text is missing, so this line is itself a check.
  screen.getByText(t('error.loading.title'));
  backend.world.businesses.push(...shops.filter(({id}) => id === 4001));
  // From here on, the count covers the renewal and what follows from it, not the first load.
  backend.requests.length = 0;
  await act(() => store.dispatch(renewBusinesses()));
  await waitFor(() => expect(managed()).toBe(4001));
  await act(() => settled(backend, 50));
  // Waiting for requests to settle first makes this an exact count: a further load of the shops
  // would fail the test.
  expect(backend.requests.filter(({operation}) => operation === 'getBusinesses')).toHaveLength(2);
});

it.each([
  [true, 'deliveryDisallowedDetail'],
  [false, 'homepage manageBranch'],
])(
  'A press on a branch checks on the server whether its delivery is still blocked (%s)',
  async (isStopped, expected) => {
    const branch = backend.world.businesses.find(({id}) => id === 2002);
    if (branch) branch.businessInformation.deliveryDisallowed = true;
    store.dispatch(actionsChain.updateBusinessType('FOOD'));
    await store.dispatch(actionsChain.update());
    // Changed after the load, so the store still holds a blocked branch. In the case `false`, the
    // home can then only open if the press has asked the server again.
    if (branch) branch.businessInformation.deliveryDisallowed = isStopped;

    renderNavigation({chainRestaurant, ...screens});
    fireEvent.press(screen.getByText(String(branch?.businessInformation.branch.primary)));
    await waitFor(() => expect(openScreens()).toBe(`main chainRestaurant ${expected}`));
    // A branch becomes the managed shop even if its delivery is blocked; just the page differs.
    expect(managed()).toBe(2002);
  },
);

it('If the user gets shops of a second group, the button "Employee" asks for the group', async () => {
  await signInAt(backend, 'owner@example.com');
  await store.dispatch(actionsChain.update());
  await store.dispatch(actionsNamespace.getNamespace());
  renderNavigation({chainRestaurant, employeeAndRoleManage: blank});
  const [own, second] = backend.world.namespaces;
  // Copies the staff of the first group into the second, so that the signed-in owner belongs to
  // both.
  second?.employees.push(...(own?.employees ?? []));
  await act(() => store.dispatch(renewBusinesses()));
  await act(() => settled(backend, 50));
  fireEvent.press(screen.getByTestId('chainRestaurant_employee'));
  // Without a choice, the staff of the first group would open.
  expect(openScreens()).toBe('main chainRestaurant');
  // The name of the second group on the page shows that the user is offered the choice.
  expect(screen.getAllByText(String(second?.name))).not.toHaveLength(0);
});

it('The choice of a branch for a link shows on the page where the link came, but not above an order', async () => {
  store.dispatch(actionsChain.updateBusinessType('FOOD'));
  await store.dispatch(actionsChain.update());
  renderNavigation({chainRestaurant, settings: blank, orderDetail: blank});
  // Hidden elements count too, so `false` means that the choice isn't rendered at all, not just
  // that another page covers it.
  const isAsked = () => screen.queryAllByTestId('deeplinkModal_branch', {includeHiddenElements: true}).length > 0;
  const go = (step: () => void) => act(async () => step());
  await go(() => navigate('settings'));
  await go(() => void store.dispatch(actionsDeeplink.setDeeplinkVisible(true)));
  expect(isAsked()).toBe(true);
  await go(() => navigate('orderDetail', {orderId: 1, businessId: 2001}));
  expect(isAsked()).toBe(false);
  await go(goBack);
  // The order page held the choice back without dropping it: the request is still in the store and
  // shows again on the way back.
  expect(isAsked()).toBe(true);
  await go(goBack);
  expect(isAsked()).toBe(true);
});
