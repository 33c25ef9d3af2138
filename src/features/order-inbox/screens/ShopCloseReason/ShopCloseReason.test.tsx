/*
 * Checks which guideline text the screen shows and which cancellation quota it hands on. Each case
 * signs in at a running backend, loads the businesses, puts a changed copy of one order into the
 * store, presses a choice and reads the params of the screen in front.
 */
import {fireEvent, screen} from '@testing-library/react-native';

import {i18n} from '@/i18n/i18n';
import type {AnyScreen} from '@/navigation/screen';
import {baseApi} from '@/store/baseApi';
import {actionsChain} from '@/store/operations/chain';
import {store} from '@/store/setup';
import {blank, frontParams, renderNavigation} from '@/testing/navigation';
import {signInAt} from '@/testing/session';

import {type Backend, startBackend} from '../../../../../backend/start';
import {getOrderDetail} from '../../orderRecord';
import {eventOrderDetail} from '../../state/orderDetail';
import ShopCloseReason from './ShopCloseReason';

const shopCloseReason: AnyScreen = ShopCloseReason;
let backend: Backend;

beforeAll(async () => {
  i18n.locale = 'en';
  backend = await startBackend();
});
afterAll(async () => {
  store.dispatch(baseApi.util.resetApiState());
  await backend.stop();
});

// With a count of 2 on the business, only the order in progress without half-half is to hand on a
// quota, '3/5'.
it.each([
  ['IN_PROGRESS', false, 'Conversation guidelines', '3/5'],
  ['IN_PROGRESS', true, 'Conversation guideline', undefined],
  ['CANCELED_OWNER', false, 'Conversation guideline', undefined],
])('counts the cancelled order of status %s (half-half: %s)', async (orderStatus, halfHalfEnabled, guide, count) => {
  const business = backend.world.businesses.find(({id}) => id === 1001);
  // Set before the sign-in and the update, so that the loaded business already carries the count.
  Object.assign(business ?? {}, {cancelAfterAcceptCount: 2});
  await signInAt(backend);
  await store.dispatch(actionsChain.update());
  const order = await getOrderDetail({userId: 101, businessId: 1001, orderId: 5005});
  const options = {...order.options, halfHalfEnabled};
  // Status and option differ only in the store's copy; the backend keeps its order.
  store.dispatch(eventOrderDetail.setOnlineOrderDetail({...order, orderStatus, options}));

  renderNavigation({shopCloseReason, temporarilyClosed: blank});
  // Throws if the text is missing, so this is a check. A string has to match the whole text: the
  // singular doesn't pass for the plural.
  screen.getByText(guide);
  fireEvent.press(screen.getByTestId('shopCloseReason_closeMoreDay'));
  expect(frontParams()).toMatchObject({popTo: 'order', businessId: 1001, genId: 'ID5005', cancelQuota: count});
});
