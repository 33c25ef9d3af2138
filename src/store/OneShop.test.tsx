import {act, screen, waitFor} from '@testing-library/react-native';
import {Text} from 'react-native';
import {store} from '@/app/store';
import {goBack, navigate, openRoute} from '@/base/navigate';
import {backend, runBackend} from '@/testing/backend';
import {blank, renderNavigation} from '@/testing/navigation';
import {startOverAt} from '@/testing/session';

import {useHasPermission} from './currentReaders';
import {useIsMart} from './mart';
import {ShopInView, useShopIfManaged} from './OneShop';
import {actionsRestaurant} from './operations/restaurant';
import {namespacePermissionsApi} from './permissionNamespace';
import {selectUserId} from './selectUserId';
import {ALL_BRANCHES} from './state/branch';
import {useRestaurant} from './useRestaurant';

runBackend();

const Page = () => (
  <Text testID="read">{[useRestaurant()?.id, useIsMart(), useHasPermission('MENU_EDIT'), useShopIfManaged()?.id]}</Text>
);

/** What the page reads, and the shop being managed. */
const read = () => [
  ...screen.getByTestId('read', {includeHiddenElements: true}).props.children,
  store.getState().restaurant.value?.id,
];

it('a screen stays with its shop, and manages it again when staff come back from another one', async () => {
  await startOverAt(backend, {email: 'chain@example.com'});
  const {dispatch, getState} = store;
  const [shop, other] = getState().chain.value?.data ?? [];
  if (!shop || !other) throw new Error('The chain has no two shops');
  const mart = {
    ...other,
    namespace: {id: 'other'},
    businessInformation: {...other.businessInformation, uiMode: 'MART' as const},
  };
  const query = {userId: selectUserId(getState()) ?? 0, id: 'other'};
  await dispatch(namespacePermissionsApi.util.upsertQueryData('getPermissionNamespace', query, ['CRM_CRM']));

  renderNavigation({share: Page, order: blank});
  expect(read()).toEqual([undefined, false, false, undefined, undefined]);
  await act(() => dispatch(actionsRestaurant.set(shop)));
  expect(read()).toEqual([shop.id, false, true, shop.id, shop.id]);

  await act(() => dispatch(actionsRestaurant.set(mart)));
  await act(async () => openRoute('order'));
  expect(read()).toEqual([shop.id, false, true, undefined, other.id]);
  // At once: the next press may save.
  act(() => goBack());
  expect(read()).toEqual([shop.id, false, true, shop.id, shop.id]);
});

it.each([
  ['chain@example.com', 2002, 2002],
  ['chain@example.com', ALL_BRANCHES, undefined],
  // Somebody else's.
  ['chain@example.com', 1001, undefined],
  ['owner@example.com', ALL_BRANCHES, 1001],
])('speaks of the branch in view, with its rights: %s, %s', async (email, name, shown) => {
  await startOverAt(backend, {email});
  const [own] = store.getState().chain.value?.data ?? [];
  if (own) await store.dispatch(actionsRestaurant.set(own));
  const Branch = () => (
    <ShopInView name={name}>
      <Page />
    </ShopInView>
  );
  renderNavigation({order: Branch, share: Page});
  const expected = [shown, false, shown !== undefined, shown === own?.id ? shown : undefined, own?.id];
  await waitFor(() => expect(read()).toEqual(expected));
  // A page that it opens is about the same one, and the home below stays where it is.
  act(() => navigate('share', {shopId: name}));
  const [page] = screen.getAllByTestId('read').slice(-1);
  expect([...(page?.props.children ?? []), store.getState().restaurant.value?.id]).toEqual(expected);
});
