/*
 * Checks what the lists and rows of the inbox read from the store and the shared timer: which list
 * a tab shows and loads, how the time advances, and when the row of a read order is highlighted.
 * Events are dispatched straight to the real store in place of server replies, and the hooks are
 * rendered inside its provider. In the highlight cases the order of the actions matters, since the
 * same prices in another order can give another result.
 */
import type {UnknownAction} from '@reduxjs/toolkit';
import {act, render, renderHook, screen} from '@testing-library/react-native';
import type {ReactNode} from 'react';
import {use} from 'react';
import {Text} from 'react-native';
import {Provider} from 'react-redux';
import {store} from '@/app/store';
import {isE2E} from '@/base/build';
import {ORDER_STATUS_STATE} from '@/features/orders/order/orderStates';
import {eventOrderDetail} from '@/features/orders/order/state/orderDetail';
import {eventOrders} from '@/features/orders/order/state/orders';
import {eventStatusOrderList} from '@/features/orders/order/state/statusOrderList';
import {useCurrentOrderState, useOrderList} from '@/features/orders/order/useOrderList';
import type {TGenOrderState} from '@/services/graphql/enums';
import {fillMissingLists} from '@/shared/orders/fillMissingLists';
import type {OrderDetail} from '@/shared/orders/orderRecord';
import {rememberTicket} from '@/shared/printing/lastTickets';
import type {BusinessMode} from '@/store/business';
import {useAppSelector} from '@/store/hooks';
import type {ListedOrder} from '@/store/listedOrder';
import {eventBusinessType} from '@/store/state/businessType';
import {listedOrder} from '@/testing/listedOrder';
import {useIsOrderUnread} from './components/row/useIsOrderUnread';
import {CountUpTimerContext, CountUpTimerProvider} from './countUpTimer';
import {useCurrentOrderTab} from './useCurrentOrderTab';

// Only `isE2E` is replaced, and it gives false until a test sets it. Jest hoists this call above
// the imports, so the timer's module gets the mock too.
jest.mock('@/base/build', () => ({...jest.requireActual('@/base/build'), isE2E: jest.fn(() => false)}));

const wrapper = ({children}: {children: ReactNode}) => <Provider store={store}>{children}</Provider>;

// All tests share one store, so orders, tabs and filters of one test would otherwise leak into the
// next.
beforeEach(() => {
  store.dispatch({type: 'RESET'});
});

// The columns are the tab, business type, filter, list shown and list state loaded. Only a cloud
// kitchen heeds the filter: DRIVER_MATCHED changes its shown list, while a FOOD business stays on
// DELIVER_TO_CUSTOMER. Without a filter, a cloud kitchen shows FINDING_DRIVER.
it.each<[string, BusinessMode, string | undefined, TGenOrderState, TGenOrderState]>([
  ['CREATED', 'FOOD', undefined, 'CREATED', 'CREATED'],
  ['IN_PROGRESS', 'FOOD', undefined, 'IN_PROGRESS_WITH_READY_TO_PICKUP', 'IN_PROGRESS_WITH_READY_TO_PICKUP'],
  ['DELIVERING', 'FOOD', 'DRIVER_MATCHED', 'DELIVER_TO_CUSTOMER', 'DELIVER_TO_CUSTOMER'],
  ['DELIVERING', 'CLOUD_KITCHEN', undefined, 'FINDING_DRIVER', 'DELIVER_TO_CUSTOMER'],
  ['DELIVERING', 'CLOUD_KITCHEN', 'DRIVER_MATCHED', 'DRIVER_MATCHED', 'DELIVER_TO_CUSTOMER'],
  ['DELIVERING', 'CLOUD_KITCHEN', 'DELIVER_TO_CUSTOMER', 'DELIVER_TO_CUSTOMER', 'DELIVER_TO_CUSTOMER'],
  ['FINISH', 'FOOD', undefined, 'FINISH', 'FINISH'],
])('The tab %s of a %s business with the filter %s shows the list %s', (tab, mode, filter, shown, loaded) => {
  store.dispatch(eventBusinessType.setBusinessType(mode));
  // Each list gets one order, whose id is the list's position: the third list holds order 2. The
  // id on screen thus tells which list is shown.
  for (const [id, status] of ORDER_STATUS_STATE.entries()) {
    store.dispatch(eventOrders.setOrders({status, orders: [listedOrder({id})]}));
  }
  const useReaders = () => ({tab: useCurrentOrderTab(), list: useOrderList(), state: useCurrentOrderState()});
  const {result} = renderHook(useReaders, {wrapper});
  // The same setter takes the name of a filter or of a tab. The tab is set last, so the filter has
  // to outlast that change.
  if (filter) act(() => result.current.tab[1](filter));
  act(() => result.current.tab[1](tab));
  expect(result.current.list).toMatchObject([[{id: ORDER_STATUS_STATE.indexOf(shown)}], false]);
  expect(result.current.state).toBe(loaded);
  // The spinner must follow the list that is shown, which in a cloud kitchen can differ from the
  // one that is loaded.
  act(() => void store.dispatch(eventOrders.isFetching({status: shown, isFetching: true})));
  expect(result.current.list[1]).toBe(true);
});

it.each([
  [false, ['3000', '3000']],
  [true, ['0', '0']],
])('All rows share one timer, which stands still in end-to-end tests (%s)', (isTest, expected) => {
  jest.mocked(isE2E).mockReturnValue(isTest);
  // The clock starts at 0, so the time that a row shows equals the milliseconds that have passed.
  jest.useFakeTimers({now: 0});
  const Row = () => <Text>{use(CountUpTimerContext)}</Text>;
  const {unmount} = render(
    <CountUpTimerProvider>
      <Row />
      <Row />
    </CountUpTimerProvider>,
  );
  // Ticks come at 1000, 2000 and 3000 ms, so after 3500 ms the rows show 3000. In end-to-end tests
  // no interval starts and they keep the first value, 0.
  act(() => jest.advanceTimersByTime(3500));
  expect(screen.getAllByText(/\d/).map(({props}) => String(props.children))).toEqual(expected);
  // Two rows but one timer. After unmounting the count must be 0, or the interval would outlive
  // the provider.
  expect(jest.getTimerCount()).toBe(isTest ? 0 : 1);
  unmount();
  expect(jest.getTimerCount()).toBe(0);
  jest.useRealTimers();
});

describe('The row of an order that staff have read', () => {
  const status = 'IN_PROGRESS_WITH_READY_TO_PICKUP';
  // Builds order 7 at a given price. Staff first read it at 100; 120 is an edit, and 150 comes
  // after the table has ordered more.
  const at = (totalPrice: number, changes: Partial<ListedOrder> = {}) =>
    listedOrder({id: 7, orderStatus: 'IN_PROGRESS', business: {id: 1}, new: false, totalPrice, ...changes});
  // `list` replaces the whole list, `hear` updates the one order, and `read` stores the order's
  // details as its page does.
  const list = (...order: Parameters<typeof at>) => eventOrders.setOrders({status, orders: [at(...order)]});
  const hear = (...order: Parameters<typeof at>) => eventOrders.updateOrder(at(...order));
  const read = (...order: Parameters<typeof at>) => eventOrderDetail.setOnlineOrderDetail(at(...order) as OrderDetail);
  const unpaid = {updatePending: true};
  const adding = {orderStatus: 'PENDING_ADD'};
  // Takes the order from the list as the store keeps it, not as it was dispatched, because the
  // store may add to it or ignore an older price.
  const useRow = () =>
    useIsOrderUnread(useAppSelector(({orders}) => orders.inProgressWithReadyToPickup.items[0]) ?? at(0));

  // A changed price highlights the row, except while a payment is pending or when the table itself
  // has ordered more. In the last case the price goes from 100 to 120 by a colleague, then to 150
  // by the table: the first step still counts, so the row stays highlighted. In the case of the
  // older list, loading begins before the edit, so its price of 100 must not count against the 120
  // that staff have read.
  it.each<[boolean, string, UnknownAction[]]>([
    [true, 'a colleague has edited the order', [list(120)]],
    [
      true,
      'a rider is found after such an edit',
      [hear(120), eventOrders.readOrder(7), hear(120, {driverArrivedTime: 1})],
    ],
    [
      true,
      'staff look at another branch after such an edit',
      [list(120), eventOrders.keepOrdersOf({status, businessIds: [2]}), list(120)],
    ],
    [false, 'staff have read the order after the edit, or have edited it themselves', [hear(120), read(120)]],
    [
      false,
      'an older list comes after staff have read the edited order',
      [
        eventOrders.isFetching({status, isFetching: true}),
        hear(120),
        read(120),
        eventOrders.setOrders({status, orders: [at(100)], load: 1}),
      ],
    ],
    [false, 'the customer still has to pay for an edit', [list(120, unpaid)]],
    [false, 'the customer has not paid for an edit in the end', [list(120, unpaid), list(100)]],
    [true, 'the customer has paid for an edit', [list(120, unpaid), read(120, unpaid), list(120)]],
    [false, 'the table has ordered more', [hear(150, adding), hear(150)]],
    [
      false,
      'the table has ordered more, which only changes the price once it is accepted',
      [hear(100, adding), hear(150)],
    ],
    [true, 'the table has ordered more after an edit by a colleague', [hear(120), hear(150, adding), hear(150)]],
  ])('is highlighted: %s, if %s', (isUnread, _, actions) => {
    // On the tabs FINISH and DELIVERING the hook gives false whatever the price is.
    store.dispatch(eventStatusOrderList.setStatusOrderList('IN_PROGRESS'));
    // Each case starts with the order listed and read at 100, so its own actions are measured
    // against that price.
    for (const action of [list(100), read(100), ...actions]) store.dispatch(action);
    expect(renderHook(useRow, {wrapper}).result.current).toBe(isUnread);
  });

  it('is not highlighted if the change has a ticket', () => {
    // Remembers a ticket for order 7 at this price, without printing one.
    const print = (price: number) => rememberTicket(fillMissingLists(at(price) as OrderDetail));
    print(100);
    // The ticket shows 100 and the row 120, so the kitchen doesn't know the edit yet. Once a
    // ticket with 120 is remembered, the highlight goes, although staff haven't read the order
    // again.
    for (const action of [list(100), read(100), list(120)]) store.dispatch(action);
    expect(renderHook(useRow, {wrapper}).result.current).toBe(true);
    print(120);
    expect(renderHook(useRow, {wrapper}).result.current).toBe(false);
  });
});
