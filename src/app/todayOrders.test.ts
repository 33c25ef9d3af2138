import {getCurrentRoute, navigate} from '@/base/navigate';
import {facts} from '@/device/facts';
import {stored} from '@/device/storage/index.memory';
import {actionsOrder} from '@/features/orders/order/operations/order';
import {eventAppReady} from '@/store/state/appReady';
import {eventBusinessType} from '@/store/state/businessType';
import {store} from './store';
import {handleOpenTodayOrderPage} from './todayOrders';

jest.mock('@/base/navigate', () => ({
  ...jest.requireActual('@/base/navigate'),
  navigate: jest.fn(),
  getCurrentRoute: jest.fn(),
}));

type Case = {
  os?: 'ios';
  state?: 'background';
  business?: 'CLOUD_KITCHEN';
  ids?: string;
  created?: number;
  route?: string;
  opens: boolean;
  /** What is left of the list. */
  left: string;
};

it.each<Case>([
  {opens: true, left: '[]'},
  {ids: '[]', opens: false, left: '[]'},
  {ids: '[]', os: 'ios', opens: true, left: '[]'},
  {created: 0, opens: false, left: '["7"]'},
  {route: 'orderDetail', opens: false, left: '["7"]'},
  {business: 'CLOUD_KITCHEN', opens: false, left: '["7"]'},
  {state: 'background', opens: false, left: '[]'},
])('back in the app with %j', async ({os, state, business, ids = '["7"]', created = 2, route = '', opens, left}) => {
  jest.mocked(navigate).mockClear();
  jest.mocked(getCurrentRoute).mockReturnValue(route);
  jest.spyOn(actionsOrder, 'updateCount').mockReturnValue(async () => ({CREATED: created, CANCELED: 0}));
  facts.os = os ?? 'android';
  stored.set('createdOrderIds', ids);
  store.dispatch(eventAppReady.setMainMenuReady(true));
  store.dispatch(eventBusinessType.setBusinessType(business ?? 'FOOD'));

  await handleOpenTodayOrderPage(state ?? 'active');
  expect(jest.mocked(navigate).mock.calls).toEqual(opens ? [['order', {resetBranch: true}]] : []);
  expect(stored.get('createdOrderIds')).toBe(left);
});
