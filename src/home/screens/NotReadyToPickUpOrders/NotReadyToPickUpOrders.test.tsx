/*
 * Checks the list of unready orders against a test backend and the app's own store. Two tests open
 * the page by navigation and look at the requests, the store and the route in front. The last one
 * renders nothing and dispatches the operations itself, to control what happens between a request
 * and its response.
 */
import {act, fireEvent, screen} from '@testing-library/react-native';
import {store} from '@/app/store';
import {navigate} from '@/base/navigate';
import type {AnyScreen} from '@/base/screen';
import {actionsRestaurant} from '@/store/operations/restaurant';
import {backend, runBackend} from '@/testing/backend';
import {blank, frontParams, renderNavigation} from '@/testing/navigation';
import {startOverAt} from '@/testing/session';
import {sendDelayed, settled} from '@/testing/waiting';

import {actionsNotReadyToPickUpOrders} from '../../operations/notReadyToPickUpOrders';
import NotReadyToPickUpOrders from './NotReadyToPickUpOrders';

const notReadyToPickUpOrders: AnyScreen = NotReadyToPickUpOrders;
const {dispatch, getState} = store;

runBackend();

const DAY = 86_400_000;
const thisWeek = () => ({startDate: Date.now() - 7 * DAY, endDate: Date.now()});
const listed = () => getState().notReadyToPickUpOrders.value.orders.map(({foodOrder}) => foodOrder?.id);
const asked = (operation: string) => backend.requests.filter(request => request.operation === operation).length;

async function open(params?: object) {
  await startOverAt(backend, {situation: 'full-morning'});
  // Drops the requests of the session start, so that `asked` counts what the page itself sends.
  backend.requests.length = 0;
  renderNavigation({manageBranch: blank, notReadyToPickUpOrders, orderDetail: blank});
  await act(async () => navigate('notReadyToPickUpOrders', params));
}

it('The page lists the orders of the period, and opens them read-only', async () => {
  await open(thisWeek());
  const [first] = await screen.findAllByTestId(/^orderItem_/);
  const [id] = listed();
  // `findAllByTestId` rejects if no row appears, so the fallback just satisfies the type check.
  fireEvent.press(first ?? screen.root);
  expect(frontParams()).toEqual({orderId: id, businessId: 1001, readonly: true});
  await act(() => settled(backend, 50));
});

// Neither case gives a readable time: a missing date and a word like "soon" both become NaN, and
// the page then skips its load.
it.each([[undefined], [{startDate: 'soon', endDate: 'later'}]])(
  'A link with the params %j sends no request',
  async params => {
    await open(params);
    await screen.findByText('ไม่มีข้อมูล');
    expect(asked('getNotReadyToPickUpOrders')).toBe(0);
  },
);

it('A late response for an earlier list is dropped', async () => {
  await startOverAt(backend, {situation: 'full-morning'});
  const period = {startDate: '0', endDate: String(Date.now())};
  const ids = await dispatch(actionsNotReadyToPickUpOrders.getOrderIds(period));
  // The ids are loaded beforehand, so that the reset below falls between the request for the
  // orders and the handling of its response.
  const late = await sendDelayed(backend, 'getOrdersByIds', () =>
    dispatch(actionsNotReadyToPickUpOrders.getOrders(ids)),
  );
  dispatch(actionsNotReadyToPickUpOrders.reset());
  await expect(late()).rejects.toThrow('Another list');
  expect(listed()).toEqual([]);
  // Without a shop in the store, the operation rejects. The page avoids this by checking the
  // shop's id first.
  dispatch(actionsRestaurant.reset());
  await expect(dispatch(actionsNotReadyToPickUpOrders.getOrderIds(period))).rejects.toThrow('business id not found');
});
