/*
 * Checks what the button of the order sheet does over different screens. Each case opens a screen
 * that renders the sheet, shows the sheet through the store, and presses its button.
 */
import {act, fireEvent, screen} from '@testing-library/react-native';
import {store} from '@/app/store';
import {openRoute} from '@/base/navigate';
import {AsyncOrderBottomSheetType, eventAsyncOrder} from '@/features/orders/order/state/asyncOrder';
import {blank, openScreens, renderNavigation} from '@/testing/navigation';

import {UpdateOrderInfoBottomSheet} from './UpdateOrderInfoBottomSheet';

const {IN_PROGRESS, EDITED, CANCEL_ORDER_OUTSYNCED} = AsyncOrderBottomSheetType;

// `front` is the screen expected after the press. An edited order leaves the edit screen, but not
// the chat.
test.each([
  {type: IN_PROGRESS, over: 'editOrder', front: 'editOrder'},
  {type: EDITED, over: 'editOrder', front: 'manageBranch'},
  {type: EDITED, over: 'salesforceChat', front: 'salesforceChat'},
  {type: CANCEL_ORDER_OUTSYNCED, over: 'orderDetail', front: 'manageBranch'},
])('the sheet "$type" over "$over" names the order. Its button leaves "$front" in front', ({type, over, front}) => {
  renderNavigation({homepage: blank, [over]: UpdateOrderInfoBottomSheet});
  act(() => openRoute(over));
  act(() => void store.dispatch(eventAsyncOrder.showBottomSheet(type, {id: 1, orderId: 'RM-5001'})));
  // The order `RM-5001` appears without its prefix, as `ID5001`.
  screen.getByText(/^ID5001 /);
  fireEvent.press(screen.getByText('เข้าใจแล้ว'));
  // The last name in `openScreens()` is the front screen. An undefined type means that the sheet
  // has closed.
  expect([openScreens().split(' ').at(-1), store.getState().asyncOrder.bottomSheetType]).toEqual([front, undefined]);
});
