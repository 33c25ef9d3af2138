/*
 * Runs orders through `updatePending` on the app's real store and checks the toast text and the
 * stored entries. `see` feeds in one state of order 7 at a time, so successive calls within a test
 * act as successive server updates. Each test starts from a reset store, and navigation is mocked.
 */
import {store} from '@/app/store';
import {getCurrentRoute, navigate} from '@/base/navigate';
import {t} from '@/i18n/i18n';
import type {OrderDetail} from '@/shared/orders/orderRecord';
import {eventToast} from '@/ui/state/toast';
import {actionsOrderUpdatePending} from './orderUpdatePending';

jest.mock('@/base/navigate', () => ({getCurrentRoute: jest.fn(() => 'order'), navigate: jest.fn()}));

const {dispatch, getState} = store;
const FAILED = () => t('order.editOrder.toast.editFail', {value: '1234'});
const DONE = () => t('order.editOrder.toast.editSuccess', {value: '1234'});

/** Returns the text of the toast for this state of the order. */
function see(updatePending: boolean, epaymentStatus: string | null) {
  // Without this, the text of an earlier toast could pass for a new one.
  dispatch(eventToast.closeToast());
  const order = {id: 7, orderId: 'RM-1-1234', business: {id: 1001}, updatePending, epaymentStatus} as OrderDetail;
  dispatch(actionsOrderUpdatePending.updatePending(order));
  return getState().toast.text;
}
const entries = () => getState().orderUpdatePending.orderPendings;

beforeEach(() => {
  dispatch({type: 'RESET'});
});

it('staff read once that a payment has failed, and how the edit has ended', () => {
  expect([see(false, null), entries()]).toEqual([undefined, []]);
  expect(see(true, 'WAITING')).toBeUndefined();
  expect(see(true, 'FAILED')).toBe(FAILED());
  expect(see(true, 'FAILED')).toBeUndefined();
  // This overwrites the stored `FAILED`, so another failure would show a toast again.
  expect(see(true, 'WAITING')).toBeUndefined();
  expect(see(false, 'COMPLETED')).toBe(DONE());
  getState().toast.onPress?.();
  expect(navigate).toHaveBeenCalledWith('orderDetail', {orderId: 7, businessId: 1001});
});

it('a finished edit stays as it is until staff have seen the result', () => {
  expect(see(true, 'FAILED')).toBe(FAILED());
  see(false, 'COMPLETED');
  // The stored entry has `updatePending` false, so the call returns before it shows or stores
  // anything.
  expect(see(true, 'FAILED')).toBeUndefined();
  expect(entries()).toEqual([{id: 7, updatePending: false, epaymentStatus: 'COMPLETED'}]);
  dispatch(actionsOrderUpdatePending.removeUpdatePendingById(7));
  // Once removed, the order counts as unknown, so the same failure is new again.
  expect(see(true, 'FAILED')).toBe(FAILED());
});

it("no toast shows while an order's page is open, but the edit is stored", () => {
  // Replaces the mock's default route, 'order'.
  jest.mocked(getCurrentRoute).mockReturnValue('orderDetail');
  expect(see(true, 'FAILED')).toBeUndefined();
  expect(entries()).toHaveLength(1);
});
