/*
 * Checks how a page holds on to its shop while the managed one changes, with a real store,
 * navigation and a test backend. The page shows the ids from both hooks, and `shops` puts the
 * store's managed id behind them, so each expectation reads held, listed, managed.
 */
import {act, screen} from '@testing-library/react-native';
import {Text} from 'react-native';

import {goBack, openRoute} from '@/base/navigate';
import {backend, runBackend} from '@/testing/backend';
import {blank, renderNavigation} from '@/testing/navigation';
import {startOverAt} from '@/testing/session';

import {actionsRestaurant} from './operations/restaurant';
import {store} from './setup';
import {useHeldShop, useListedShop} from './useHeldShop';

runBackend();

const Page = () => <Text testID="held">{[useHeldShop()?.id, useListedShop()?.id]}</Text>;

/**
 * The shop has to be in the loaded chain, so `startOverAt` comes first. An unknown id dispatches
 * nothing.
 */
const manage = (id: number) => {
  const shop = store.getState().chain.value?.data.find(business => business.id === id);
  return act(async () => shop && store.dispatch(actionsRestaurant.set(shop)));
};
/**
 * Includes hidden elements, because the page is still read while "share" covers it.
 */
const shops = () => [
  ...screen.getByTestId('held', {includeHiddenElements: true}).props.children,
  store.getState().restaurant.value?.id,
];

it('a page stays with its shop, and manages it again when staff come back from another one', async () => {
  await startOverAt(backend, {email: 'chain@example.com'});
  renderNavigation({page: Page, share: blank});
  expect(shops()).toEqual([undefined, undefined, undefined]);
  await manage(2001);
  expect(shops()).toEqual([2001, 2001, 2001]);
  await manage(2002);
  expect(shops()).toEqual([2001, undefined, 2002]);

  await act(async () => openRoute('share'));
  expect(shops()).toEqual([2001, undefined, 2002]);
  await act(async () => goBack());
  expect(shops()).toEqual([2001, 2001, 2001]);
});
