import {act, fireEvent, screen} from '@testing-library/react-native';
import {store} from '@/app/store';
import {navigate} from '@/base/navigate';
import {AsyncOrderBottomSheetType, eventAsyncOrder} from '@/features/orders/order/state/asyncOrder';
import {blank, openScreens, renderNavigation} from '@/testing/navigation';

import {UpdateOrderInfoBottomSheet} from './UpdateOrderInfoBottomSheet';

const {IN_PROGRESS, EDITED, CANCEL_ORDER_OUTSYNCED} = AsyncOrderBottomSheetType;

test.each([
  {type: IN_PROGRESS, front: 'editOrder'},
  {type: EDITED, front: 'orderDetail'},
  {type: CANCEL_ORDER_OUTSYNCED, front: 'orderDetail'},
])('the sheet about "$type" leaves "$front" in front', ({type, front}) => {
  renderNavigation({orderDetail: blank, editOrder: UpdateOrderInfoBottomSheet});
  act(() => navigate('editOrder'));
  act(() => void store.dispatch(eventAsyncOrder.showBottomSheet(type)));
  fireEvent.press(screen.getByText('เข้าใจแล้ว'));
  expect([openScreens().split(' ').at(-1), store.getState().asyncOrder.bottomSheetType]).toEqual([front, undefined]);
});
