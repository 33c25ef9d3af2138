import {act, screen} from '@testing-library/react-native';
import {Text} from 'react-native';
import {store} from '@/app/store';
import {goBack, openRoute} from '@/base/navigate';
import {backend, runBackend} from '@/testing/backend';
import {blank, renderNavigation} from '@/testing/navigation';
import {startOverAt} from '@/testing/session';

import {useMay} from './currentReaders';
import {useIsMart} from './mart';
import {useListedShop} from './OneShop';
import {actionsRestaurant} from './operations/restaurant';
import {permissionNamespaceApi} from './permissionNamespace';
import {selectUserId} from './selectUserId';
import {useRestaurant} from './useRestaurant';

runBackend();

const Page = () => (
  <Text testID="read">{[useRestaurant()?.id, useIsMart(), useMay('MENU_EDIT'), useListedShop()?.id]}</Text>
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
  const asker = {userId: selectUserId(getState()) ?? 0, id: 'other'};
  await dispatch(permissionNamespaceApi.util.upsertQueryData('getPermissionNamespace', asker, ['CRM_CRM']));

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
