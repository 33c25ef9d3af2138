import {act, render, renderHook, screen} from '@testing-library/react-native';
import type {ReactNode} from 'react';
import {use} from 'react';
import {Text} from 'react-native';
import {Provider} from 'react-redux';
import {store} from '@/app/store';
import {isE2E} from '@/base/build';
import {ORDER_STATUS_STATE} from '@/features/orders/order/orderStates';
import {eventOrders} from '@/features/orders/order/state/orders';
import {useCurrentOrderState, useOrderList} from '@/features/orders/order/useOrderList';
import type {TGenOrderState} from '@/services/graphql/enums';
import type {BusinessMode} from '@/store/business';
import type {ListedOrder} from '@/store/listedOrder';
import {eventBusinessType} from '@/store/state/businessType';
import {CountUpTimerContext, CountUpTimerProvider} from './countUpTimer';
import {useCurrentOrderTab} from './useCurrentOrderTab';

jest.mock('@/base/build', () => ({...jest.requireActual('@/base/build'), isE2E: jest.fn(() => false)}));

const wrapper = ({children}: {children: ReactNode}) => <Provider store={store}>{children}</Provider>;

beforeEach(() => {
  store.dispatch({type: 'RESET'});
});

it.each<[string, BusinessMode, string | undefined, TGenOrderState, TGenOrderState]>([
  ['CREATED', 'FOOD', undefined, 'CREATED', 'CREATED'],
  ['IN_PROGRESS', 'FOOD', undefined, 'IN_PROGRESS_WITH_READY_TO_PICKUP', 'IN_PROGRESS_WITH_READY_TO_PICKUP'],
  ['DELIVERING', 'FOOD', 'DRIVER_MATCHED', 'DELIVER_TO_CUSTOMER', 'DELIVER_TO_CUSTOMER'],
  ['DELIVERING', 'CLOUD_KITCHEN', undefined, 'FINDING_DRIVER', 'DELIVER_TO_CUSTOMER'],
  ['DELIVERING', 'CLOUD_KITCHEN', 'DRIVER_MATCHED', 'DRIVER_MATCHED', 'DELIVER_TO_CUSTOMER'],
  ['DELIVERING', 'CLOUD_KITCHEN', 'DELIVER_TO_CUSTOMER', 'DELIVER_TO_CUSTOMER', 'DELIVER_TO_CUSTOMER'],
  ['FINISH', 'FOOD', undefined, 'FINISH', 'FINISH'],
])('the tab %s of a %s business with the filter %s shows the list %s', (tab, mode, filter, shown, loaded) => {
  store.dispatch(eventBusinessType.setBusinessType(mode));
  for (const [id, status] of ORDER_STATUS_STATE.entries()) {
    store.dispatch(eventOrders.setOrders({status, orders: [{id} as ListedOrder]}));
  }
  const useReaders = () => ({tab: useCurrentOrderTab(), list: useOrderList(), state: useCurrentOrderState()});
  const {result} = renderHook(useReaders, {wrapper});
  if (filter) act(() => result.current.tab[1](filter));
  act(() => result.current.tab[1](tab));
  expect(result.current.list).toEqual([[{id: ORDER_STATUS_STATE.indexOf(shown)}], false]);
  expect(result.current.state).toBe(loaded);
  act(() => void store.dispatch(eventOrders.isFetching({status: shown, isFetching: true})));
  expect(result.current.list[1]).toBe(true);
});

it.each([
  [false, ['3000', '3000']],
  [true, ['0', '0']],
])('one clock moves all rows (in end-to-end tests: %s)', (isTest, expected) => {
  jest.mocked(isE2E).mockReturnValue(isTest);
  jest.useFakeTimers({now: 0});
  const Row = () => <Text>{use(CountUpTimerContext)}</Text>;
  const {unmount} = render(
    <CountUpTimerProvider>
      <Row />
      <Row />
    </CountUpTimerProvider>,
  );
  act(() => jest.advanceTimersByTime(3500));
  expect(screen.getAllByText(/\d/).map(({props}) => String(props.children))).toEqual(expected);
  expect(jest.getTimerCount()).toBe(isTest ? 0 : 1);
  unmount();
  expect(jest.getTimerCount()).toBe(0);
  jest.useRealTimers();
});
