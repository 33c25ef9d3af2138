import {fireEvent, screen, waitFor} from '@testing-library/react-native';

import type {AnyScreen} from '@/navigation/screen';
import {actionsChain} from '@/store/operations/chain';
import {store} from '@/store/setup';
import {backend, runBackend} from '@/testing/backend';
import {blank, openScreens, renderNavigation} from '@/testing/navigation';
import {signInAt} from '@/testing/session';

import ChainRestaurant from './screens/ChainRestaurant/ChainRestaurant';
import SelectedMode from './screens/SelectedMode/SelectedMode';

const chainRestaurant: AnyScreen = ChainRestaurant;
const selectedMode: AnyScreen = SelectedMode;
const screens = {homepage: blank, deliveryDisallowedDetail: blank};
const managed = () => store.getState().restaurant.value?.id;

runBackend();

beforeEach(async () => {
  backend.reset('two-modes');
  await signInAt(backend, 'chain@example.com');
});

it('opens the home only when its shop is there, and takes no second choice meanwhile', async () => {
  await store.dispatch(actionsChain.update());
  const opened: unknown[] = [];
  renderNavigation({selectedMode, chainRestaurant, ...screens});
  const stop = store.subscribe(() => void opened.push(openScreens()));
  backend.fail({operation: 'permissionNamespace', delay: 300});
  fireEvent.press(screen.getByTestId('selectMode_cloudKitchen'));
  fireEvent.press(screen.getByTestId('selectMode_chainRestaurant'));
  await waitFor(() => expect(openScreens()).toBe('main selectedMode homepage manageBranch'));
  stop();
  expect([managed(), store.getState().branch.id, store.getState().businessType]).toEqual([4001, 4001, 'CLOUD_KITCHEN']);
  expect(opened.every(names => names === 'main selectedMode')).toBe(true);
});

it.each([
  [true, 'deliveryDisallowedDetail'],
  [false, 'homepage manageBranch'],
])('a branch whose delivery may be stopped opens what the server says (%s)', async (isStopped, expected) => {
  const branch = backend.world.businesses.find(({id}) => id === 2002);
  if (branch) branch.businessInformation.deliveryDisallowed = true;
  store.dispatch(actionsChain.updateBusinessType('FOOD'));
  await store.dispatch(actionsChain.update());
  if (branch) branch.businessInformation.deliveryDisallowed = isStopped;

  renderNavigation({chainRestaurant, ...screens});
  fireEvent.press(screen.getByText(String(branch?.businessInformation.branch.primary)));
  await waitFor(() => expect(openScreens()).toBe(`main chainRestaurant ${expected}`));
  expect(managed()).toBe(2002);
});
