/*
 * Puts an order into the order detail state, mounts the page and checks what it shows, passes on
 * or opens. The order has to be in the store before the page mounts, because the page reads it
 * only then. The last case clears it instead and expects the page to close.
 */
import {act, fireEvent, screen, waitFor} from '@testing-library/react-native';
import {store} from '@/app/store';
import {goBack, openRoute} from '@/base/navigate';
import type {AnyScreen} from '@/base/screen';
import {opened} from '@/device/links/index.memory';
import {eventOrderDetail} from '@/features/orders/order/state/orderDetail';
import {openTodaysOrders} from '@/features/orders/order/todaysOrders';
import {i18n} from '@/i18n/i18n';
import {getOrderDetail} from '@/shared/orders/orderRecord';
import {backend, runBackend} from '@/testing/backend';
import {blank, frontParams, openScreens, renderNavigation} from '@/testing/navigation';
import {loadShopsAt} from '@/testing/session';
import {settled} from '@/testing/waiting';
import ShopCloseReason from './ShopCloseReason';

const shopCloseReason: AnyScreen = ShopCloseReason;

runBackend();
// The guide texts below are compared in English.
beforeAll(() => void (i18n.locale = 'en'));

it.each([
  ['IN_PROGRESS', false, 'Conversation guidelines', '3/5'],
  ['IN_PROGRESS', true, 'Conversation guideline', undefined],
  ['CANCELED_OWNER', false, 'Conversation guideline', undefined],
])(
  'The page counts the cancellation only if the order was in progress: status %s, half-half %s',
  async (orderStatus, halfHalfEnabled, guide, count) => {
    const business = backend.world.businesses.find(({id}) => id === 1001);
    // Changed before the shops are loaded, so that the store receives it. Two earlier
    // cancellations and this one make the 3 in "3/5".
    Object.assign(business ?? {}, {cancelAfterAcceptCount: 2});
    await loadShopsAt(backend);
    const order = await getOrderDetail({userId: 101, businessId: 1001, orderId: 5005});
    const options = {...order.options, halfHalfEnabled};
    store.dispatch(eventOrderDetail.setOnlineOrderDetail({...order, orderStatus, options}));

    renderNavigation({shopCloseReason, temporarilyClosed: blank});
    // `getByText` throws if the text is missing, so it needs no `expect`. It matches whole texts:
    // "guideline" does not pass for "guidelines".
    screen.getByText(guide);
    fireEvent.press(screen.getByTestId('shopCloseReason_closeMoreDay'));
    expect(frontParams()).toMatchObject({popTo: 'order', businessId: 1001, genId: 'ID5005', cancelQuota: count});
  },
);

it('Staff can still phone the customer after they have looked at new orders', async () => {
  await loadShopsAt(backend);
  const order = await getOrderDetail({userId: 101, businessId: 1001, orderId: 5005});
  store.dispatch(eventOrderDetail.setOnlineOrderDetail(order));
  renderNavigation({homepage: blank, shopCloseReason, order: blank});
  act(() => openRoute('shopCloseReason'));
  // Visiting the order list and coming back must not change whom the call button phones.
  act(() => openTodaysOrders());
  act(goBack);
  fireEvent.press(screen.getByTestId('shopCloseReason_call'));
  expect(opened).toEqual([`tel:${order.customer?.phoneNumber}`]);
  // Lets the backend work that is still under way end inside `act`, before the test finishes.
  await act(() => settled(backend, 10));
});

it('The page closes at once if a link opens it without an order', async () => {
  // The cases above leave an order in the shared store.
  store.dispatch(eventOrderDetail.resetOnlineOrderDetail());
  renderNavigation({homepage: blank, shopCloseReason});
  act(() => openRoute('shopCloseReason'));
  await waitFor(() => expect(openScreens()).toBe('main homepage manageBranch'));
});
