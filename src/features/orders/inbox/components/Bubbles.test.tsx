/*
 * Checks when the advertisement bubble is visible above the order list. The test changes the store
 * step by step, looking after each change, then closes the bubble and renders it anew. The steps
 * build on each other, so their order matters.
 */
import {act, fireEvent, screen} from '@testing-library/react-native';
import {store} from '@/app/store';
import {eventOrders} from '@/features/orders/order/state/orders';
import {eventStatusOrderList} from '@/features/orders/order/state/statusOrderList';
import {eventAdsCredit} from '@/shared/finance/state/adsCredit';
import {backend, runBackend} from '@/testing/backend';
import {listedOrder} from '@/testing/listedOrder';
import {renderNavigation} from '@/testing/navigation';
import {startOverAt} from '@/testing/session';

import {Bubbles} from './Bubbles';

runBackend();

const isShown = () => screen.queryByTestId('orderList_floatingAds') !== null;
/**
 * Dispatches inside act, so the result tells what is shown after the change.
 */
const change = (action: Parameters<typeof store.dispatch>[0]) => {
  act(() => void store.dispatch(action));
  return isShown();
};

it('The advertisement hides where it would cover the buttons of orders and, once closed, for the whole day', async () => {
  await startOverAt(backend, {situation: 'full-morning'});
  const {unmount} = renderNavigation({order: Bubbles});
  await act(async () => {});
  const tab = eventStatusOrderList.setStatusOrderList;
  // The credit must not be 0, which would hide the bubble by itself.
  expect(change(eventAdsCredit.setAdsCreditValue(100))).toBe(true);
  const orders = [listedOrder({orderStatus: 'IN_PROGRESS'})];
  expect(change(eventOrders.setOrders({status: 'WAITING_PAYMENT', orders}))).toBe(false);
  // The unpaid order is still in the store, but on the FINISH tab it no longer hides the bubble.
  expect([change(tab('IN_PROGRESS')), change(tab('FINISH'))]).toEqual([false, true]);

  await act(async () => fireEvent.press(screen.getByTestId('orderList_adsClose')));
  // A new mount loses the component's own state, so the bubble stays hidden only if the closing
  // was stored.
  unmount();
  renderNavigation({order: Bubbles});
  expect(isShown()).toBe(false);
});
