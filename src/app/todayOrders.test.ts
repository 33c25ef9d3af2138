/*
 * Checks what happens to new orders when the app changes between background and foreground. Each
 * row sets the platform, the stored ids and the server's count, calls the handler once, and
 * compares two results: whether today's orders open, and which ids remain stored.
 */
import {isRouteOpen} from '@/base/navigate';
import {facts} from '@/device/facts';
import {stored} from '@/device/storage/index.memory';
import {actionsOrder} from '@/features/orders/order/operations/order';
import {openTodaysOrders} from '@/features/orders/order/todaysOrders';
import {eventAppReady} from '@/store/state/appReady';
import {eventBusinessType} from '@/store/state/businessType';
import {store} from './store';
import {handleOpenTodayOrderPage} from './todayOrders';

jest.mock('@/base/navigate', () => ({
  ...jest.requireActual('@/base/navigate'),
  isRouteOpen: jest.fn(),
}));
jest.mock('@/features/orders/order/todaysOrders', () => ({openTodaysOrders: jest.fn()}));

type Case = {
  os?: 'ios';
  state?: 'background';
  business?: 'CLOUD_KITCHEN';
  ids?: string;
  created?: number;
  /** A screen that is open, in front or below others. */
  open?: string;
  opens: boolean;
  /** The stored ids afterwards. */
  left: string;
};

// Ids remain if the handler returns early, as with a count of 0 or an open order screen. They are
// forgotten after the orders open, and also on the way to the background, where nothing opens.
it.each<Case>([
  {opens: true, left: '[]'},
  {ids: '[]', opens: false, left: '[]'},
  {ids: '[]', os: 'ios', opens: true, left: '[]'},
  {created: 0, opens: false, left: '["7"]'},
  {open: 'order', opens: false, left: '["7"]'},
  {open: 'orderDetail', opens: false, left: '["7"]'},
  {business: 'CLOUD_KITCHEN', opens: false, left: '["7"]'},
  {state: 'background', opens: false, left: '[]'},
])(
  'the return to the app opens the orders, or not: %j',
  async ({os, state, business, ids = '["7"]', created = 2, open, opens, left}) => {
    jest.mocked(openTodaysOrders).mockClear();
    jest.mocked(isRouteOpen).mockImplementation(name => name === open);
    jest.spyOn(actionsOrder, 'updateCount').mockReturnValue(async () => ({CREATED: created, CANCELED: 0}));
    facts.os = os ?? 'android';
    stored.set('createdOrderIds', ids);
    // The handler waits for the main menu before it asks for the count, so the menu has to be
    // ready first.
    store.dispatch(eventAppReady.setMainMenuReady(true));
    store.dispatch(eventBusinessType.setBusinessType(business ?? 'FOOD'));

    await handleOpenTodayOrderPage(state ?? 'active');
    expect(jest.mocked(openTodaysOrders).mock.calls).toEqual(opens ? [[{resetBranch: true}]] : []);
    expect(stored.get('createdOrderIds')).toBe(left);
  },
);
