/*
 * Renders one probe page in a test navigator, and compares what the shop hooks return there with
 * the id of the managed shop in the store. The first test switches the managed shop while the
 * probe's screen stays mounted under another one, then goes back. The second puts the probe inside
 * `ShopProvider`, then opens it again by route param, and expects the same values both ways. Both
 * tests sign in first, since they take their shops from the chain list in the store.
 */
import {act, screen, waitFor} from '@testing-library/react-native';
import {Text} from 'react-native';
import {store} from '@/app/store';
import {goBack, navigate, openRoute} from '@/base/navigate';
import {backend, runBackend} from '@/testing/backend';
import {blank, renderNavigation} from '@/testing/navigation';
import {startOverAt} from '@/testing/session';

import {useHasPermission} from './currentReaders';
import {useIsMart} from './mart';
import {useShopIfManaged} from './OneShop';
import {actionsRestaurant} from './operations/restaurant';
import {namespacePermissionsApi} from './permissionNamespace';
import {ShopProvider} from './ShopProvider';
import {selectUserId} from './selectUserId';
import {ALL_BRANCHES} from './state/branch';
import {useRestaurant} from './useRestaurant';

runBackend();

/**
 * The values stay a raw array in the children, so `read` can tell `false` from `undefined`. As
 * rendered text, both would be empty.
 */
const Page = () => (
  <Text testID="read">{[useRestaurant()?.id, useIsMart(), useHasPermission('MENU_EDIT'), useShopIfManaged()?.id]}</Text>
);

/** Returns what the page shows, and the id of the managed shop. */
const read = () => [
  ...screen.getByTestId('read', {includeHiddenElements: true}).props.children,
  store.getState().restaurant.value?.id,
];

it('A screen keeps its shop, and makes it the managed shop again when staff come back from another shop', async () => {
  await startOverAt(backend, {email: 'chain@example.com'});
  const {dispatch, getState} = store;
  const [shop, other] = getState().chain.value?.data ?? [];
  if (!shop || !other) throw new Error('The chain has no two shops');
  // Differs from the first shop in mode and namespace, so a hook that reads the managed shop
  // instead of the page's shop gives another answer.
  const mart = {
    ...other,
    namespace: {id: 'other'},
    businessInformation: {...other.businessInformation, uiMode: 'MART' as const},
  };
  // Has to match the argument that `useLoadPermissions` builds, or the hooks would look at another
  // cache entry. The entry lacks MENU_EDIT.
  const query = {userId: selectUserId(getState()) ?? 0, id: 'other'};
  await dispatch(namespacePermissionsApi.util.upsertQueryData('getPermissionNamespace', query, ['CRM_CRM']));

  renderNavigation({share: Page, order: blank});
  // No shop is managed yet, so the screen has none to keep. It takes the first one that is set,
  // here `shop`.
  expect(read()).toEqual([undefined, false, false, undefined, undefined]);
  await act(() => dispatch(actionsRestaurant.set(shop)));
  expect(read()).toEqual([shop.id, false, true, shop.id, shop.id]);

  await act(() => dispatch(actionsRestaurant.set(mart)));
  await act(async () => openRoute('order'));
  // The probe still shows `shop` with its permission, but `useShopIfManaged` gives undefined,
  // since the managed id is now that of `other`.
  expect(read()).toEqual([shop.id, false, true, undefined, other.id]);
  // The managed shop changes at once, since staff may save something at once.
  act(() => goBack());
  expect(read()).toEqual([shop.id, false, true, shop.id, shop.id]);
});

it.each([
  ['chain@example.com', 2002, 2002],
  ['chain@example.com', ALL_BRANCHES, undefined],
  // A shop of another user.
  ['chain@example.com', 1001, undefined],
  ['owner@example.com', ALL_BRANCHES, 1001],
])('ShopProvider gives a page the branch with its permissions: user %s, branch %s', async (email, name, shown) => {
  await startOverAt(backend, {email});
  const [own] = store.getState().chain.value?.data ?? [];
  if (own) await store.dispatch(actionsRestaurant.set(own));
  const Branch = () => (
    <ShopProvider shopId={name}>
      <Page />
    </ShopProvider>
  );
  renderNavigation({order: Branch, share: Page});
  // The fourth value is only set when the shown shop is also the managed one. The last stays
  // `own`, because `ShopProvider` changes the context and not the store.
  const expected = [shown, false, shown !== undefined, shown === own?.id ? shown : undefined, own?.id];
  await waitFor(() => expect(read()).toEqual(expected));
  // A page that is opened with `shopId` shows the same branch. The managed shop stays as it is.
  act(() => navigate('share', {shopId: name}));
  // The first page stays mounted below the new one, so the last match is the page just opened.
  const [page] = screen.getAllByTestId('read').slice(-1);
  expect([...(page?.props.children ?? []), store.getState().restaurant.value?.id]).toEqual(expected);
});
